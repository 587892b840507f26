import type { RecordFields } from '../core/managerRecord';
import { WillResetRecordManager } from '../core/WillResetRecordManager';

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

  protected static override readonly recordFields: RecordFields = {
    curSecretRealmInfo: ['serverRole', null],
  };

  static override onLoad(): void {
    super.onLoad();
    this.loadRecord();
  }

  static syncSecretRealmInfo(realm: SecretRealm | null | undefined): void {
    this.curSecretRealmInfo = realm || null;
  }
}
