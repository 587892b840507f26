import type { BatchData } from '../battle/runtime/PlayerSnapShot';
import { db } from '../config/db';
import { ChangeFlag } from '../core/ChangeFlag';
import { links } from '../core/links';
import { kept, type RoleRecordOf } from '../core/managers/managerRecord';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { mgrEquipment } from '../equipment/mgrEquipment';
import { mgrProp } from '../items/mgrProp';
import { mgrWorldBoss } from '../modes/mgrWorldBoss';
import type { Empty } from '../net/Protocol';
import { request } from '../net/request';
import { CLIENT_2_SERVER_CMD } from '../net/SERVER_CMDS';
import { mgrPet } from '../pets/mgrPet';
import { mgrGodCard } from '../shop/mgrGodCard';
import { mgrVip } from '../shop/mgrVip';
import { mgrTalent } from '../talents/mgrTalent';
import { mgrTip } from '../ui/feedback/mgrTip';
import { type AttributePair, type Attributes, addPairs, sumPairs } from './attributeSums';
import { batchOf, entryIdsOf, initialBaseData } from './batch';
import { fightPowerOf } from './fightPower';
import { levelAttributes } from './levelSums';
import { mgrRoleSkin } from './mgrRoleSkin';
import { mgrTitle } from './mgrTitle';
import { ownRole } from './ownRole';
import { type CoreRunes, professionEntryIds, professionPath } from './professions';

declare module '../net/Protocol' {
  interface Protocol {
    debug_role_reincarnation(param: Empty): {
      awakeningLevel: number;
      level: number;
      extraObtainedLevels: number[];
    };
  }
  interface RoleRecords {
    mgrRole: RoleRecordOf<typeof mgrRole>;
  }
}

/** Whether a source of the batch has changed; asking takes its flag down. A feature with a row in `batch.ts` adds its own. */
const CHANGE_FLAGS: readonly (() => boolean)[] = [
  () => mgrRole.isRoleDataDirty(),
  () => mgrEquipment.isEquipmentDataDirty(),
  () => mgrProp.isPropDataDirty(),
  () => mgrVip.isVipDataDirty(),
  () => mgrTalent.isTalentDataDirty(),
  () => mgrPet.isPetDataDirty(),
  () => mgrGodCard.isGodCardDataDirty(),
  () => mgrTitle.isTitleDataDirty(),
  () => mgrRoleSkin.isSkinDataDirty(),
];

/** The hero's own growth, and the sum of all that he brings to a battle. */
export class mgrRole extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrRole';

  /** Within the current awakening. */
  static level = 0;
  /** The levels of this awakening that give all three of their attributes. */
  static extraObtainedLevels: number[] = [];
  static awakeningLevel = 0;
  static profession: string | null = null;
  static core2runeIds: CoreRunes = {};

  private static huoKeSpeAttrs: Attributes = {};
  private static readonly dataBatch: BatchData = { baseData: {}, entryIds: [] };
  private static readonly changed = new ChangeFlag();

  static override readonly recordFields = kept(this, {
    level: 'serverRole',
    extraObtainedLevels: 'serverRole',
    awakeningLevel: 'serverRole',
    profession: 'serverRole',
    core2runeIds: 'serverRole',
  });

  static override onLoad(): void {
    super.onLoad();
    this.changed.raise();
  }

  static getLevel(): number {
    return this.level;
  }

  static getAwakeningLevel(): number {
    return this.awakeningLevel;
  }

  // ---- profession ----

  static getProfession(): string | null {
    return this.profession;
  }

  static getProfessionCategory(): string | undefined {
    return this.profession ? db.get_from_role_profession_db(this.profession)?.category : undefined;
  }

  /** The hero has this profession, or has grown out of it. */
  static isOverProfession(profession: string): boolean {
    return professionPath(this.profession).includes(profession);
  }

  static getProfessionEntryIds(): string[] {
    return professionEntryIds(this.profession, this.core2runeIds);
  }

  // ---- strength ----

  /** What levels and awakenings give. */
  static getRoleData(): { attributes: Attributes } {
    return { attributes: levelAttributes(ownRole) };
  }

  static setRoleDataDirty(flag: boolean): void {
    this.changed.set(flag);
  }

  static isRoleDataDirty(): boolean {
    return this.changed.take();
  }

  /** Asks every source, also behind the first that has changed. */
  static isBatchDataDirty(): boolean {
    return CHANGE_FLAGS.map((hasChanged) => hasChanged()).includes(true);
  }

  static getInitialBaseData(level: number): BatchData['baseData'] {
    return initialBaseData(level);
  }

  static resetBatchData(): void {
    Object.assign(this.dataBatch, { baseData: initialBaseData(this.level), entryIds: [] });
  }

  static getRoleEntryIds(): string[] {
    return [...entryIdsOf(ownRole), ...mgrWorldBoss.getRoleEntry()];
  }

  /** Always the same record: read it, and keep a copy of what must not change. */
  static getBatchData(): BatchData {
    if (!this.isBatchDataDirty()) return this.dataBatch;
    const lent = { entryIds: mgrWorldBoss.getRoleEntry(), attributes: this.huoKeSpeAttrs };
    return Object.assign(this.dataBatch, batchOf(ownRole, lent));
  }

  /** With the two maps: as it would be after one piece had taken the place of another. */
  static calcFightPower(
    { baseData }: BatchData,
    added?: Attributes | null,
    taken?: Attributes | null,
  ): number {
    if (!added && !taken) return fightPowerOf(baseData, this.getProfessionCategory());
    const losses = Object.entries(taken ?? {}).map(([name, value]): AttributePair => [name, -value]);
    const change = sumPairs([...Object.entries(added ?? {}), ...losses]);
    return fightPowerOf(addPairs({ ...baseData }, Object.entries(change)), this.getProfessionCategory());
  }

  // ---- the trial role, and the training ground ----

  static setHuoKeSpecialAttr(attributes: Attributes, bChanged = true): void {
    this.huoKeSpeAttrs = attributes;
    this.changed.set(bChanged);
  }

  static _refreshProfession(profession: string | null): void {
    this.profession = profession;
    this.changed.raise();
  }

  static _refreshCore2runeIds(core2runeIds: CoreRunes): void {
    this.core2runeIds = core2runeIds;
    this.changed.raise();
  }

  static _debugReincarnation(done?: (ok: boolean) => void): void {
    if (!db.get_from_role_awakening_db(this.awakeningLevel + 1, true)) {
      mgrTip.showMsgTip('已觉醒满级！');
      done?.(false);
      return;
    }
    request(
      CLIENT_2_SERVER_CMD.DEBUG_ROLE_REINCARNATION,
      {},
      {
        onOk: ({ awakeningLevel = this.awakeningLevel, level = this.level, extraObtainedLevels = [] }) => {
          Object.assign(this, { awakeningLevel, level, extraObtainedLevels });
          this.changed.raise();
        },
        done,
      },
    );
  }
}

links.mgrRole = mgrRole;
