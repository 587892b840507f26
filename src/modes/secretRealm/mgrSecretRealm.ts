import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import type { ItemStack } from '../../items/itemTypes';
import { request } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';

declare module '../../net/Protocol' {
  interface Protocol {
    SECRET_REALM_DOUBLE_REWARD(): { rewards: ItemStack[] };
  }
  interface RoleRecords {
    mgrSecretRealm: RoleRecordOf<typeof mgrSecretRealm>;
  }
}

export interface SecretRealm {
  stageId: number;
  /** Of the offer, in seconds of the server's clock. */
  startTime: number;
  /** Entered already. */
  bTriggered?: boolean;
}

/** The bonus stage that the server may offer after a main stage. */
export class mgrSecretRealm extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrSecretRealm';

  static curSecretRealmInfo: SecretRealm | null = null;

  static override readonly recordFields = kept(this, { curSecretRealmInfo: 'serverRole' });

  static syncSecretRealmInfo(realm: SecretRealm | null | undefined): void {
    this.curSecretRealmInfo = realm || null;
  }

  /** After the ad for it. Calls back with nothing when the server refuses. */
  static obtainDoubleRewards(callback: (rewards?: ItemStack[]) => void): void {
    request(CLIENT_2_SERVER_CMD.SECRET_REALM_DOUBLE_REWARD, null, {
      exclusive: true,
      onOk: ({ rewards }) => callback(rewards),
      onFail: () => callback(),
    });
  }
}
