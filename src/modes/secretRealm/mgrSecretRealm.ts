/*
 * Keeps the role's current realm offer, tells whether it still holds, and takes it from the start
 * request through the battle to the settlement. The UI polls getSecretRealm and calls startStage.
 * The server's reply replaces the record and leads to run, which hands the battle to runMode, and
 * the settlement's reply replaces the record again.
 */
import { mgrGameStage } from '../../battle/stage/mgrGameStage';
import { GAME_MODE } from '../../config/Const';
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { formatTime } from '../../core/helpers/timeTexts';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import type { ItemStack } from '../../items/itemTypes';
import { request } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { ViewManager } from '../../ui/views/ViewManager';
import { type RunEnd, runMode } from '../runMode';

declare module '../../net/Protocol' {
  interface Protocol {
    secret_realm_start(param: { stageId: number }): SecretRealm;
    secret_realm_end(param: RealmEnd): {
      curSecretRealmInfo: SecretRealm | null;
      rewards: ItemStack[];
      bWin: boolean;
    };
    SECRET_REALM_DOUBLE_REWARD(): { rewards: ItemStack[] };
  }
  interface RoleRecords {
    mgrSecretRealm: RoleRecordOf<typeof mgrSecretRealm>;
  }
}

interface RealmEnd extends Pick<RunEnd, 'wuHunUseCount' | 'killRoomMonsterIdxes'> {
  stageId: number;
  rewards: ItemStack[];
  multiple: number;
}

export interface SecretRealm {
  /** The row that names the realm. Its `withStageId` is the stage that is fought. */
  stageId: number;
  /** When the offer began, in seconds of the server's clock. */
  startTime: number;
  /** The realm is no longer on offer. */
  bTriggered?: boolean;
}

/** The bonus stage that the server may offer after a main stage. */
export class mgrSecretRealm extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrSecretRealm';

  static curSecretRealmInfo: SecretRealm | null = null;

  static override readonly recordFields = kept(this, { curSecretRealmInfo: 'serverRole' });

  static get baseConfig() {
    return db.get_from_secret_realm_base_config_db(1)!;
  }

  /** None unless one is on offer. */
  static getSecretRealm(): SecretRealm | null {
    // With exactly 0 seconds left the offer still stands. Below that it is treated like none,
    // though the record keeps it.
    const realm = this.curSecretRealmInfo;
    return realm && !realm.bTriggered && this.getRemainTime(realm) >= 0 ? realm : null;
  }

  static getCountdown(realm: SecretRealm): string {
    // Rounded up, so 0.2 seconds left still count as one second, and zero appears when the time is
    // really over.
    return formatTime(Math.ceil(this.getRemainTime(realm)), '%M:%S');
  }

  static syncSecretRealmInfo(realm: SecretRealm | null | undefined): void {
    this.curSecretRealmInfo = realm || null;
  }

  static startStage(): void {
    const realm = this.getSecretRealm();
    if (!realm) {
      mgrTip.showMsgTip('秘境已过期');
      return;
    }
    if (mgrGameStage.isBusy()) return;
    request(
      CLIENT_2_SERVER_CMD.SECRET_REALM_START,
      { stageId: realm.stageId },
      {
        exclusive: true,
        failTip: '开始失败',
        onOk: (_, { data }) => {
          // The reply may carry no data: the record is then cleared, and the run goes on with the
          // stage that was asked for.
          this.syncSecretRealmInfo(data);
          this.run(data?.stageId ?? realm.stageId);
        },
      },
    );
  }

  /** Called when the player has seen the ad for it. Calls back with nothing when the server refuses. */
  static obtainDoubleRewards(callback: (rewards?: ItemStack[]) => void): void {
    request(CLIENT_2_SERVER_CMD.SECRET_REALM_DOUBLE_REWARD, null, {
      exclusive: true,
      persistent: true,
      onOk: ({ rewards }) => callback(rewards),
      onFail: () => callback(),
    });
  }

  private static getRemainTime({ startTime }: SecretRealm): number {
    // With a duration of 300 and a start at 1000, a clock at 1250 leaves 50 seconds, and at 1310
    // the result is -10.
    return this.baseConfig.duration - (mgrGameTimer.getRealWorldTime() - startTime);
  }

  /** The stage manager brings the main screen back if it cannot start the battle. */
  private static run(stageId: number): void {
    const row = db.get_from_stage_db(stageId);
    // Asked again because a battle may have begun while the request was under way. It has to come
    // before the panels close: runMode returns silently when busy, which would leave the player on
    // an empty scene.
    if (!row || mgrGameStage.isBusy()) return;
    ViewManager.closeAllPanels();
    ViewManager.enterScene('SceneEmpty');
    runMode({
      stageId: row.withStageId,
      mode: GAME_MODE.ADVENTURE,
      title: row.name,
      command: CLIENT_2_SERVER_CMD.SECRET_REALM_END,
      failTip: '结算失败',
      // Reports the id of the offer, not of the stage that was fought. runMode can call this twice
      // for one run, to note the settlement and to send it, so it must have no side effects.
      payload: ({ drops, wuHunUseCount, killRoomMonsterIdxes }) => ({
        stageId,
        rewards: drops,
        wuHunUseCount,
        killRoomMonsterIdxes,
        multiple: 1,
      }),
      take: ({ curSecretRealmInfo, rewards, bWin }) => {
        this.syncSecretRealmInfo(curSecretRealmInfo);
        // This stageId takes the place of the fought stage's in the settlement dialog, so that it
        // names the realm.
        return { stageId, accumulateDropItems: rewards, bWin };
      },
      goBack: () => ViewManager.openPanel(Panels.PanelMain),
    });
  }
}
