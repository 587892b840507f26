import { GOD_CARD_LEVEL, ITEM_ID } from '../../config/Const';
import { db } from '../../config/db';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { ChangeFlag } from '../../core/ChangeFlag';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import type { Attributes } from '../../role/attributeSums';
import { ownRole } from '../../role/ownRole';
import { godCardBenefits, godCardLevelOf } from '../privilegeSums';

declare module '../../net/Protocol' {
  interface RoleRecords {
    mgrGodCard: RoleRecordOf<typeof mgrGodCard>;
  }
}

/** The privilege cards: a player has the level of the best one that he owns. */
export class mgrGodCard extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrGodCard';

  /** As the server counts them. */
  static todayAdCount = 0;
  private static readonly changed = new ChangeFlag();

  static override readonly recordFields = kept(this, { todayAdCount: 'serverRole' });

  static override onLoad(): void {
    super.onLoad();
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: ({ itemId }) => {
        if (itemId === ITEM_ID.GOD_CARD_1 || itemId === ITEM_ID.GOD_CARD_2) this.changed.raise();
      },
    });
    this.changed.raise();
  }

  static isGodCardDataDirty(): boolean {
    return this.changed.take();
  }

  static getGodCardLevel(): GOD_CARD_LEVEL {
    return godCardLevelOf(ownRole);
  }

  /** With the first card only after the day's share of ads. */
  static isFreeAd(): boolean {
    const level = this.getGodCardLevel();
    if (level !== GOD_CARD_LEVEL.level1) return level === GOD_CARD_LEVEL.level2;
    return this.todayAdCount >= db.get_from_gad_card_base_config_db(1)!.freeAdCount;
  }

  static getBenefits(level?: GOD_CARD_LEVEL): Attributes {
    return godCardBenefits(ownRole, level || undefined);
  }

  /** The highest speed level of a battle that the player may choose. */
  static getMainGameSpeed(): number {
    return this.getBenefits().MAIN_GAME_SPEED ?? 0;
  }

  static getEnergyUpLimitAddValue(): number {
    return this.getBenefits().ENERGY_UP_LIMIT_ADD_VALUE ?? 0;
  }

  static getEnergyRecoverSpeedAddRatio(): number {
    return this.getBenefits().ENERGY_RECOVER_SPEED_ADD_RATIO ?? 0;
  }

  static getStageRewardMaxMultiple(): number {
    return this.getBenefits().MAX_MULTIPLE ?? 1;
  }
}
