/*
 * Decides when the player's fight power has to be uploaded, and keeps what the server accepted for
 * the week. `isStale` compares the present power with the accepted one, and `sync` sends an empty
 * request, as the server finds the power itself and answers with it. That answer goes into the
 * record, which makes the two equal again until the power changes or a new week begins.
 */
import { db } from '../../config/db';
import type { Row } from '../../config/tables';
import { WEEK_S } from '../../core/helpers/calendar';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { SyncedRecordManager } from '../../core/managers/SyncedRecordManager';
import { request } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { mgrRole } from '../../role/mgrRole';
import { mgrRank, RANK_IDS } from './mgrRank';
import { firstPowerWeekS, powerWeekOf } from './rankRules';
import { rankWeekStartOf } from './weeks';

declare module '../../net/Protocol' {
  interface Protocol {
    rank_power_upload(param: Empty): { curPower: number; weekIdx: number; lastUpdateTime: number };
  }
  interface RoleRecords {
    mgrRankPower: RoleRecordOf<typeof mgrRankPower>;
  }
}

/** Has the server enter the fight power on the week's leaderboard whenever it has changed, but not too often. */
export class mgrRankPower extends SyncedRecordManager {
  static override readonly RECORD_KEY: string = 'mgrRankPower';

  /** By week: the power that the server has accepted. */
  static historyPower: Record<number, number> = {};
  static lastUpdateTime = 0;

  static override readonly recordFields = kept(this, {
    historyPower: 'serverRole',
    lastUpdateTime: 'serverRole',
  });

  static get baseConfig(): Row<'power_rank_base_config_db'> {
    return db.get_from_power_rank_base_config_db(1)!;
  }

  static getCurWeekIdx(): number {
    // This week turns at five in the morning, five hours after the one of `getWeekStartTime`. The
    // two must not be mixed: the first sorts the uploads, the second drives the countdown.
    return powerWeekOf(mgrGameTimer.getRealWorldTime());
  }

  static getFirstWeekResetTime(): number {
    return firstPowerWeekS();
  }

  static getWeekStartTime(): number {
    return rankWeekStartOf(mgrGameTimer.getRealWorldTime());
  }

  static getTimeToNextStage(): number {
    return this.getWeekStartTime() + WEEK_S - mgrGameTimer.getRealWorldTime();
  }

  protected static override isStale(): boolean {
    if (mgrGameTimer.getRealWorldTime() - this.lastUpdateTime < this.baseConfig.updateTime) return false;
    // A week without an upload counts as 0, so a new week uploads even an unchanged power: with
    // 1200 accepted last week, 0 differs from 1200.
    return (this.historyPower[this.getCurWeekIdx()] ?? 0) !== mgrRole.calcFightPower(mgrRole.getBatchData());
  }

  protected static override sync(done: () => void): void {
    request(
      CLIENT_2_SERVER_CMD.RANK_POWER_UPLOAD,
      {},
      {
        onOk: ({ curPower = 0, weekIdx = this.getCurWeekIdx(), lastUpdateTime }) => {
          // The other weeks are copied along, because the new object replaces the whole field.
          this.takeKept({ lastUpdateTime, historyPower: { ...this.historyPower, [weekIdx]: curPower } });
          // The cached board still has the old score and could pass as fresh for minutes.
          mgrRank.clearCacheByRankId(RANK_IDS.POWER);
        },
        done,
      },
    );
  }
}
