import {
  type ATTACK_ATTRIBUTE_TYPE,
  EQUIPMENT_GEMSTONE_SLOT_STATE,
  type EQUIPMENT_PART,
} from '../config/Const';
import { db } from '../config/db';
import { ChangeFlag } from '../core/ChangeFlag';
import { links } from '../core/links';
import { kept, type RoleRecordOf } from '../core/managers/managerRecord';
import { type PushHandlers, WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { ITEM_EXTENSIONS } from '../items/itemExtensions';
import type { ItemUuid } from '../items/itemTypes';
import { mgrItems } from '../items/mgrItems';
import { SERVER_2_CLIENT_CMD } from '../net/SERVER_CMDS';
import type { Attributes } from '../role/attributeSums';
import { mgrRole } from '../role/mgrRole';
import type { EquipmentData, WornEquipments } from './EquipmentData';
import { finalAttributes, levelRowOf, showAttributes } from './equipmentAttributes';
import { weaponElementOf, weaponEntryIdsOf } from './wornSums';

declare module '../net/Protocol' {
  interface Pushes {
    EQUIP_UPDATE: { quality2Amount: Record<number, number>; haveHoleEquipments: number };
  }
  interface RoleRecords {
    mgrEquipment: RoleRecordOf<typeof mgrEquipment>;
  }
}

/** The pieces that the role wears, and what they give. All others lie in the item store. */
export class mgrEquipment extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrEquipment';

  static wearedEquipments: WornEquipments = {};
  /** The server counts the pieces ever obtained by quality, and those with holes. */
  static quality2Amount: Record<number, number> = {};
  static haveHoleEquipments = 0;
  private static readonly changed = new ChangeFlag();

  static override readonly recordFields = kept(this, {
    wearedEquipments: 'serverRole',
    quality2Amount: 'serverRole',
    haveHoleEquipments: 'serverRole',
  });

  protected static override readonly pushes: PushHandlers = {
    [SERVER_2_CLIENT_CMD.EQUIP_UPDATE]: ({ quality2Amount = {}, haveHoleEquipments = 0 }) =>
      Object.assign(mgrEquipment, { quality2Amount, haveHoleEquipments }),
  };

  static override onInit(): void {
    mgrItems.registerCombineConfigFunc(this.RECORD_KEY, this, ITEM_EXTENSIONS.mgrEquipment);
  }

  static override onLoad(): void {
    super.onLoad();
    this.changed.raise();
  }

  /** Asking takes the flag down: only the role's attribute sums may ask. */
  static isEquipmentDataDirty(): boolean {
    return this.changed.take();
  }

  static _refreshWearedEquipments(worn: WornEquipments): void {
    this.wearedEquipments = worn;
    this.changed.raise();
  }

  // ---- pieces ----

  static getWearedEquipments(): WornEquipments {
    return this.wearedEquipments;
  }

  static getWearedEquipmentByPart(part: EQUIPMENT_PART): EquipmentData | undefined {
    return this.wearedEquipments[part];
  }

  /** Worn or in the bag. */
  static getEquipmentData(itemId: string, uuid: ItemUuid | undefined): EquipmentData | null {
    const equipment = db.get_from_equipment_db(itemId);
    if (!equipment) return null;
    const worn = this.wearedEquipments[equipment.part];
    if (worn && worn.param.uuid === uuid) return worn;
    return mgrItems.getItemByItemIdUUID(itemId, uuid) as EquipmentData | null;
  }

  static getEnhanceLvl(itemId: string, uuid: ItemUuid): number {
    return this.getEquipmentData(itemId, uuid)?.param.enhanceLvl ?? 0;
  }

  static isCanWearEquipment(itemId: string): boolean {
    const level = levelRowOf(itemId);
    if (!level) return false;
    const ahead = mgrRole.getAwakeningLevel() - level.limitReinLvl;
    return ahead > 0 || (ahead === 0 && mgrRole.getLevel() >= level.limitLvl);
  }

  static getQuality2Amount(quality: number): number {
    return this.quality2Amount[quality] ?? 0;
  }

  static getHaveHoleEquipments(): number {
    return this.haveHoleEquipments;
  }

  /** Of those in the bag. */
  static getMaxEquipmentQuality(): number {
    const pieces = mgrItems.getItemsByFliter(({ itemId }) => db.get_from_equipment_db(itemId, true));
    return Math.max(0, ...pieces.map(({ param }) => param?.quality ?? 0));
  }

  static isHaveEquipCanInlay(): boolean {
    const inBag = mgrItems.getItemsByFliter(({ itemId }) => db.get_from_equipment_db(itemId, true));
    return [...(inBag as EquipmentData[]), ...Object.values(this.wearedEquipments)].some(canTakeGem);
  }

  // ---- what they give ----

  /** The entries of the weapon's skill. */
  static getCurEquipmentEntryIds(worn: WornEquipments): string[] {
    return weaponEntryIdsOf(worn);
  }

  static getWeaponEntryIds(): string[] | null {
    const entryIds = this.getCurEquipmentEntryIds(this.wearedEquipments);
    return entryIds.length ? entryIds : null;
  }

  static getWeaponAttributeType(): ATTACK_ATTRIBUTE_TYPE | null {
    return weaponElementOf(this.wearedEquipments);
  }

  static getEquipmentFinalAttrByPart(part: EQUIPMENT_PART): Attributes {
    const worn = this.wearedEquipments[part];
    return worn ? finalAttributes(worn) : {};
  }

  static getEquipmentShowAttr(piece: EquipmentData): Attributes {
    return showAttributes(piece);
  }

  static getEquipmentShowAttrByPart(part: EQUIPMENT_PART): Attributes {
    const worn = this.wearedEquipments[part];
    return worn ? showAttributes(worn) : {};
  }
}

/** It has a free open hole, and the bag a gem of a type that its part takes and that it lacks. */
function canTakeGem({ itemId, param: { gemstoneSlots } }: EquipmentData): boolean {
  const { opened, corruption_opened } = EQUIPMENT_GEMSTONE_SLOT_STATE;
  const bFree = gemstoneSlots.some(
    ({ gemstoneId, state }) => !gemstoneId && (state === opened || state === corruption_opened),
  );
  const part = bFree && db.get_from_equipment_db(itemId)?.part;
  if (!part) return false;
  const pool = db.get_from_equipment_part_db(part)?.gemstoneTypeIdPool ?? [];
  const inlaid = gemstoneSlots.map(
    ({ gemstoneId }) => gemstoneId && db.get_from_gemstone_db(gemstoneId)?.type,
  );
  return Object.entries(db.get_gemstone_db()).some(
    ([id, { type }]) => pool.includes(type) && !inlaid.includes(type) && mgrItems.getItemAmount(id) > 0,
  );
}

links.mgrEquipment = mgrEquipment;
