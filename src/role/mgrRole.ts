import type { BatchData } from '../battle/runtime/PlayerSnapShot';
import { QVMath } from '../battle/runtime/QVMath';
import { ATTACK_ATTRIBUTE_TYPE, DETECTION_GROUP, EQUIPMENT_PART } from '../config/Const';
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
import { mgrGodCard } from '../shop/mgrGodCard';
import { mgrVip } from '../shop/mgrVip';
import { mgrTip } from '../ui/feedback/mgrTip';
import { type AttributePair, type Attributes, addPairs, sumPairs } from './attributeSums';
import { fightPowerOf } from './fightPower';
import { mgrEntry } from './mgrEntry';
import { mgrRoleSkin } from './mgrRoleSkin';
import { mgrTalent } from './mgrTalent';
import { mgrTitle } from './mgrTitle';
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

interface StatSource {
  /** Asking takes the source's flag down. */
  hasChanged(): boolean;
  attributes?(): Attributes[];
}

/** All that makes the hero stronger, in the order of the sum. A feature that does so adds its row. */
const STAT_SOURCES: readonly StatSource[] = [
  { hasChanged: () => mgrRole.isRoleDataDirty(), attributes: () => [mgrRole.getRoleData().attributes] },
  {
    hasChanged: () => mgrEquipment.isEquipmentDataDirty(),
    attributes: () =>
      Object.values(EQUIPMENT_PART).map((part) => mgrEquipment.getEquipmentFinalAttrByPart(part)),
  },
  { hasChanged: () => mgrTitle.isTitleDataDirty(), attributes: () => [mgrTitle.getTitleAttributes()] },
  { hasChanged: () => mgrRoleSkin.isSkinDataDirty(), attributes: () => [mgrRoleSkin.getSkinAttributes()] },
  { hasChanged: () => mgrProp.isPropDataDirty(), attributes: () => [mgrProp.getAllPropSpeAttr()] },
  { hasChanged: () => mgrGodCard.isGodCardDataDirty(), attributes: () => [mgrGodCard.getBenefits()] },
  { hasChanged: () => mgrVip.isVipDataDirty(), attributes: () => [mgrVip.getBenefits()] },
  { hasChanged: () => mgrTalent.isTalentDataDirty() },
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
    const attributes: Attributes = {};
    db.foreach_from_role_level_db(
      (_tier, _level, { awakeningLevel, level, attributeNames, attributeValues }) => {
        const pairs = zip(attributeNames, attributeValues);
        if (awakeningLevel < this.awakeningLevel) addPairs(attributes, pairs);
        else if (awakeningLevel === this.awakeningLevel && level > 0 && level <= this.level) {
          const free = (level - 1) % 3;
          addPairs(
            attributes,
            this.extraObtainedLevels.includes(level) ? pairs : pairs.slice(free, free + 1),
          );
        }
      },
    );
    const awakening = db.get_from_role_awakening_db(this.awakeningLevel);
    if (awakening) addPairs(attributes, zip(awakening.reinAttributeNames, awakening.reinAttributeValues));
    return { attributes };
  }

  static setRoleDataDirty(flag: boolean): void {
    this.changed.set(flag);
  }

  static isRoleDataDirty(): boolean {
    return this.changed.take();
  }

  /** Asks every source, also behind the first that has changed. */
  static isBatchDataDirty(): boolean {
    return STAT_SOURCES.map((source) => source.hasChanged()).includes(true);
  }

  static getInitialBaseData(level: number): BatchData['baseData'] {
    const defaults = Object.values(db.get_role_attribute_db()).map((row) => [
      row.attributeId,
      row.defaultValue ?? 0,
    ]);
    return {
      ...Object.fromEntries(defaults),
      DETECTION_GROUP: DETECTION_GROUP.ROLE,
      TARGET_DETECTION_GROUP: DETECTION_GROUP.ENEMY,
      PREFAB_URL: '',
      LEVEL: level,
    };
  }

  static getRoleEntryIds(): string[] {
    return [
      ...mgrTalent.getTalentEntryIds(mgrTalent.getLearnedTalents()),
      ...mgrProp.getPropEntryIds(),
      ...this.getProfessionEntryIds(),
      ...mgrEquipment.getCurEquipmentEntryIds(mgrEquipment.getWearedEquipments()),
      ...mgrWorldBoss.getRoleEntry(),
    ];
  }

  /** Always the same record: read it, and keep a copy of what must not change. */
  static getBatchData(): BatchData {
    if (!this.isBatchDataDirty()) return this.dataBatch;
    const baseData = this.getInitialBaseData(this.level);
    const entryIds = this.getRoleEntryIds();
    addPairs(baseData, STAT_SOURCES.flatMap((source) => source.attributes?.() ?? []).flatMap(Object.entries));
    mgrEntry.calcFinalAttributes({ baseData, entryIds });
    addPairs(baseData, Object.entries(this.huoKeSpeAttrs));
    for (const [name, value] of Object.entries(baseData)) {
      if (typeof value === 'number') baseData[name] = QVMath.roundToPrecision(value);
    }
    Object.assign(baseData, {
      WEAPON_ATTRIBUTE: mgrEquipment.getWeaponAttributeType() ?? ATTACK_ATTRIBUTE_TYPE.NONE,
    });
    return Object.assign(this.dataBatch, { baseData, entryIds });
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

function zip(names: readonly string[], values: readonly number[]): AttributePair[] {
  return names.map((name, i) => [name, values[i]]);
}

links.mgrRole = mgrRole;
