/*
 * Keeps the map of worn pieces, keyed by part, and is the front through which other code reads and
 * changes pieces. The work on them sits in neighbouring modules, whose functions are hung on the
 * class as static fields. State comes in from the role record, the `EQUIP_UPDATE` push and replies
 * to commands. Replacing the worn map raises a change flag for the attribute sums and marks two
 * cached red point answers stale; bag changes touch the red points alone. Code that alters a worn
 * piece must end with `setEquipmentDataDirty(true)`, or the sums and red points stay at the former
 * state.
 */
import { _GameLogicFunc } from '../battle/runtime/_GameLogicFunc';
import type { ATTACK_ATTRIBUTE_TYPE, EQUIPMENT_PART } from '../config/Const';
import { db } from '../config/db';
import type { Row } from '../config/tables';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { Cached } from '../core/Cached';
import { ChangeFlag } from '../core/ChangeFlag';
import { links } from '../core/links';
import { kept, type RoleRecordOf } from '../core/managers/managerRecord';
import { type PushHandlers, WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { ITEM_EXTENSIONS } from '../items/itemExtensions';
import type { ItemUuid } from '../items/itemTypes';
import { mgrItems } from '../items/mgrItems';
import { SERVER_2_CLIENT_CMD } from '../net/SERVER_CMDS';
import type { Attributes } from '../role/attributeSums';
import { ownRole } from '../role/ownRole';
import type { EquipmentData, WornEquipments } from './EquipmentData';
import * as sums from './equipmentAttributes';
import { entryPoolOf, makeEquipment, randomEquipmentId } from './equipmentGenerator';
import { BAG_SIZE, canWear, fillableHoles, piecesInBag, topEnhanceLevel } from './forgeRules';
import * as reworking from './reworking';
import * as smithing from './smithing';
import * as wearing from './wearing';
import { weaponElementOf, weaponEntryIdsOf } from './wornSums';

declare module '../net/Protocol' {
  interface Pushes {
    EQUIP_UPDATE: { quality2Amount: Record<number, number>; haveHoleEquipments: number };
  }
  interface RoleRecords {
    /**
     * `lastCountedUuid` is part of the record but not listed in `recordFields`, so its type is
     * added by hand.
     */
    mgrEquipment: RoleRecordOf<typeof mgrEquipment> & { lastCountedUuid: number };
  }
}

/** The pieces that the role wears, and all that is done to pieces. Those that he does not wear lie in the item store. */
export class mgrEquipment extends WillResetRecordManager {
  /**
   * Must equal the key in `RoleRecords` above; `onInit` also registers with the item store under
   * it.
   */
  static override readonly RECORD_KEY: string = 'mgrEquipment';

  /**
   * A part with nothing on it may be absent or hold an empty value, so readers have to test before
   * use.
   */
  static wearedEquipments: WornEquipments = {};
  /** The server counts the pieces ever obtained by quality, those with holes, and the attempts to open one. */
  static quality2Amount: Record<number, number> = {};
  static haveHoleEquipments = 0;
  /**
   * The `EQUIP_UPDATE` push carries no value for this counter and leaves it as it stands.
   */
  static openHoleCounter = 0;
  /** The limits of the one-key break-down; 0 is no limit. */
  static levelLimit = 0;
  static qualityLimit = 0;

  /**
   * Has a single consumer, since reading it through `isEquipmentDataDirty` also lowers it. The red
   * points have their own caches and do not look at it.
   */
  private static readonly changed = new ChangeFlag();
  /**
   * `canWear` is asked first, so the fight power is compared only for pieces the role could put
   * on, and the search ends at the first better one. The answer rests on the bag, the worn pieces
   * and the role, so a change to these has to reach `setRedPointDirty`.
   */
  private static readonly betterPiece = new Cached(() =>
    piecesInBag(ownRole).some(
      (piece) => canWear(ownRole, piece.itemId) && wearing.getFightPowerChange(piece) > 0,
    ),
  );
  /** The uuids of the worn pieces that could take a gem now. */
  private static readonly wantingGems = new Cached((): ItemUuid[] =>
    mgrEquipment
      .getWornPieces()
      .flatMap((piece) => (fillableHoles(ownRole, piece).length ? piece.param.uuid : [])),
  );

  /**
   * The change flag and the two caches are left out because they are derived: `loadRecord` renews
   * them after the kept fields have come in.
   */
  static override readonly recordFields = kept(this, {
    wearedEquipments: 'serverRole',
    quality2Amount: 'serverRole',
    haveHoleEquipments: 'serverRole',
    openHoleCounter: 'serverRole',
    levelLimit: 'serverRole',
    qualityLimit: 'serverRole',
  });

  protected static override readonly pushes: PushHandlers = {
    // Each push replaces both values, and a field left out counts as empty. A push with only
    // `haveHoleEquipments: 3` sets that to 3 and empties `quality2Amount`, so the two must be sent
    // together.
    [SERVER_2_CLIENT_CMD.EQUIP_UPDATE]: ({ quality2Amount = {}, haveHoleEquipments = 0 }) =>
      Object.assign(mgrEquipment, { quality2Amount, haveHoleEquipments }),
  };

  static override onInit(): void {
    mgrItems.registerCombineConfigFunc(this.RECORD_KEY, this, ITEM_EXTENSIONS.mgrEquipment);
  }

  static override onLoad(): void {
    super.onLoad();
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: this.onItemAmountChanged });
  }

  /**
   * The fields have to be loaded before the flag goes up, as whoever reacts to it reads the worn
   * pieces from them.
   */
  static override loadRecord(): void {
    super.loadRecord();
    this.setEquipmentDataDirty(true);
  }

  /**
   * The settings are read from row 1; callers must be ready for null.
   */
  static get baseConfig(): Row<'epuip_base_config_db'> | null {
    return db.get_from_epuip_base_config_db(1);
  }

  /**
   * Raising the flag also marks the red points stale, as a changed outfit alters which bag pieces
   * are better and which holes want gems. Lowering it with `false` leaves the red points alone.
   */
  static setEquipmentDataDirty(flag: boolean): void {
    this.changed.set(flag);
    if (flag) this.setRedPointDirty();
  }

  /** Asking takes the flag down: only the role's attribute sums may ask. */
  static isEquipmentDataDirty(): boolean {
    // After one change the first call gives true and the next gives false, so a second asker would
    // rob the sums of the news.
    return this.changed.take();
  }

  /**
   * Replaces the whole map instead of merging: a part missing from `worn` counts as bare
   * afterwards.
   */
  static _refreshWearedEquipments(worn: WornEquipments): void {
    this.wearedEquipments = worn;
    this.setEquipmentDataDirty(true);
  }

  /** Takes over a worn piece that a command of this manager has changed. */
  static _putOn(piece: EquipmentData): void {
    // The part comes from the item's table row, and an id without a row leaves the map untouched.
    // No flag is raised here; the caller does so once the piece is in place, as `applyReply` does.
    const part = db.get_from_equipment_db(piece.itemId)?.part;
    if (part) this.wearedEquipments[part] = piece;
  }

  // ---- pieces ----

  static getWearedEquipments(): WornEquipments {
    // This is the live map, not a copy. Writing to it directly would change the outfit without
    // raising the flag.
    return this.wearedEquipments;
  }

  /**
   * Drops the empty parts, so callers can read `param` without a test.
   */
  static getWornPieces(): EquipmentData[] {
    return Object.values(this.wearedEquipments).filter(Boolean);
  }

  static getWearedEquipmentByPart(part: EQUIPMENT_PART): EquipmentData | undefined {
    return this.wearedEquipments[part];
  }

  /** The piece may be worn or in the bag. */
  static getEquipmentData(itemId: string, uuid: ItemUuid | undefined): EquipmentData | null {
    // The row names the part, so just one worn piece has to be compared. An id that is not
    // equipment gives null.
    const equipment = db.get_from_equipment_db(itemId);
    if (!equipment) return null;
    const worn = this.wearedEquipments[equipment.part];
    // The uuid decides, not the part alone: if piece A is worn and piece B of the same part is
    // asked for, the search goes on to the item store.
    if (worn && worn.param.uuid === uuid) return worn;
    return mgrItems.getItemByItemIdUUID(itemId, uuid) as EquipmentData | null;
  }

  /**
   * Unlike `getEquipmentData` this never looks in the bag. An unknown id or a bare part gives
   * false.
   */
  static isEquipmentWeared(itemId: string, uuid: ItemUuid | undefined): boolean {
    const part = db.get_from_equipment_db(itemId)?.part;
    const worn = part && this.wearedEquipments[part];
    return !!worn && worn.param.uuid === uuid;
  }

  /**
   * A quality without an entry in the server's counts gives 0.
   */
  static getQuality2Amount(quality: number): number {
    return this.quality2Amount[quality] ?? 0;
  }

  static getHaveHoleEquipments(): number {
    return this.haveHoleEquipments;
  }

  /** The best quality in the bag. */
  static getMaxEquipmentQuality(): number {
    // The leading 0 covers an empty bag, for which `Math.max` would otherwise give -Infinity. Worn
    // pieces do not count.
    return Math.max(0, ...piecesInBag(ownRole).map(({ param }) => param?.quality ?? 0));
  }

  static getMaxGridAmount(): number {
    return BAG_SIZE;
  }

  /**
   * Adds up amounts, not list entries: two entries with amounts 1 and 2 use 3 places.
   */
  static getUsedGridAmount(): number {
    return piecesInBag(ownRole).reduce((sum, { amount }) => sum + amount, 0);
  }

  static getLevelLimit(): number {
    return this.levelLimit;
  }

  static getQualityLimit(): number {
    return this.qualityLimit;
  }

  // ---- new pieces ----

  /** Makes a piece without storing it. What is left out is rolled. */
  static addEquipment(
    itemId: string,
    quality: number,
    entryIds?: readonly string[] | null,
    mainValue?: number | null,
    holeAmount?: number | null,
  ): EquipmentData | undefined {
    return makeEquipment({ itemId, quality, entryIds, mainValue, holeAmount });
  }

  static readonly getEquipmentIdByLevelPart = randomEquipmentId;
  static readonly getCanUseEquipmentEntryIds = entryPoolOf;

  // ---- what they give ----

  static readonly getBaseAttributeRange = sums.mainValueRange;
  static readonly getEnhancePercent = sums.enhanceFactor;
  static readonly getEnhanceNextPercent = sums.nextEnhanceFactor;
  static readonly getEquipmentBaseAttr = sums.baseAttributes;
  static readonly getEquipmentNextLevelBaseAttr = sums.nextBaseAttributes;
  static readonly getEquipmentEntryAttr = sums.entryAttributes;
  static readonly getEquipmentEnchantAttr = sums.enchantAttributes;
  static readonly getEquipmentFinalAttr = sums.finalAttributes;
  static readonly getEquipmentShowAttr = sums.showAttributes;
  static readonly getEquipmentShowBaseAttr = sums.showBaseAttributes;
  static readonly getCurEquipmentEntryIds = weaponEntryIdsOf;

  static getEquipmentBaseAttrByPart(part: EQUIPMENT_PART): Attributes {
    return this.ofWorn(part, sums.baseAttributes);
  }

  static getEquipmentFinalAttrByPart(part: EQUIPMENT_PART): Attributes {
    return this.ofWorn(part, sums.finalAttributes);
  }

  static getEquipmentShowAttrByPart(part: EQUIPMENT_PART): Attributes {
    return this.ofWorn(part, sums.showAttributes);
  }

  /**
   * Turns an empty list into null, so callers test for null and not for length.
   */
  static getWeaponEntryIds(): string[] | null {
    const entryIds = weaponEntryIdsOf(this.wearedEquipments);
    return entryIds.length ? entryIds : null;
  }

  static getWeaponAttributeType(): ATTACK_ATTRIBUTE_TYPE | null {
    return weaponElementOf(this.wearedEquipments);
  }

  /**
   * Works on the map passed in, not on the role's own.
   */
  static getClothingIds(worn: WornEquipments, big: boolean) {
    return _GameLogicFunc.mgrEquipment_getClothingIds(worn, big);
  }

  // ---- red points ----

  /** A piece in the bag can be worn and would raise the fight power. */
  static isHaveRedPoint(): boolean {
    return this.betterPiece.value;
  }

  static isHaveWaredEquipCanInlay(): boolean {
    // A piece is listed once however many of its holes can be filled, so the length counts pieces,
    // not holes.
    return this.wantingGems.value.length > 0;
  }

  /**
   * The uuid alone decides. The list is built from worn pieces, so one in the bag gives false.
   */
  static isShowInlayRedPoint(_itemId: string, uuid: ItemUuid): boolean {
    return this.wantingGems.value.includes(uuid);
  }

  /**
   * Renews the gem answer only; the search for a better piece keeps its cached result.
   */
  static refreshInlayRedPointData(): void {
    this.wantingGems.markStale();
  }

  /**
   * Marks both answers stale instead of working them out here, which would mean going through the
   * bag on each change.
   */
  static override setRedPointDirty(): void {
    super.setRedPointDirty();
    this.betterPiece.markStale();
    this.wantingGems.markStale();
  }

  /**
   * Only equipment and gems bear on the two red points, so other items are passed over. The method
   * is handed over as a plain function in `onLoad`; naming the class keeps it independent of
   * `this`.
   */
  static onItemAmountChanged({ itemId }: { itemId: string }): void {
    if (db.get_from_equipment_db(itemId, true) || db.get_from_gemstone_db(itemId, true))
      mgrEquipment.setRedPointDirty();
  }

  // ---- wearing, locking, breaking down ----

  static readonly isCanWearEquipment = wearing.isCanWearEquipment;
  /**
   * A result above 0 means that the piece is better than what is worn; `betterPiece` relies on
   * that sign.
   */
  static readonly getFightPowerChange = wearing.getFightPowerChange;
  static readonly wearEquipment = wearing.wearEquipment;
  static readonly unWearAllEquipment = wearing.unWearAllEquipment;
  static readonly changeEquipmentLockState = wearing.changeEquipmentLockState;
  static readonly breakEquipment = wearing.breakEquipment;
  static readonly setLevelLimit = wearing.setLevelLimit;
  static readonly setQualityLimit = wearing.setQualityLimit;

  // ---- enhancing, holes, gems ----

  static readonly getMaxEnhanceLvl = topEnhanceLevel;
  static readonly getEnhanceLvl = smithing.getEnhanceLvl;
  static readonly getHistoryMaxEnhanceLvl = smithing.getHistoryMaxEnhanceLvl;
  static readonly enhance = smithing.enhance;
  static readonly getGemstoneSlotState = smithing.getGemstoneSlotState;
  static readonly getCanOpenHoleIdx = smithing.getCanOpenHoleIdx;
  static readonly getOpenHoleCanUseConsumes = smithing.getOpenHoleCanUseConsumes;
  static readonly getHoleBreakLeftCount = smithing.getHoleBreakLeftCount;
  static readonly openHole = smithing.openHole;
  static readonly repairHole = smithing.repairHole;
  static readonly getEquipCanInlayIdxs = smithing.getEquipCanInlayIdxs;
  static readonly isHaveEquipCanInlay = smithing.isHaveEquipCanInlay;
  static readonly inlayGemstone = smithing.inlayGemstone;
  static readonly tryTakeOffGemstone = smithing.tryTakeOffGemstone;

  // ---- recasting, refining, sealing, blasphemy, enchanting, corruption ----

  static readonly isEquipmentRecastMax = reworking.isEquipmentRecastMax;
  static readonly isEquipmentCanRecast = reworking.isEquipmentCanRecast;
  static readonly getRecastCost = reworking.getRecastCost;
  static readonly recastEquipment = reworking.recastEquipment;
  static readonly isEquipmentCanRefine = reworking.isEquipmentCanRefine;
  static readonly getRefineCost = reworking.getRefineCost;
  static readonly refineEquipment = reworking.refineEquipment;
  static readonly isEquipmentCanSeal = reworking.isEquipmentCanSeal;
  static readonly getSealCost = reworking.getSealCost;
  static readonly sealEquipment = reworking.sealEquipment;
  static readonly isEquipmentCanBlasphemy = reworking.isEquipmentCanBlasphemy;
  static readonly blasphemyEquipment = reworking.blasphemyEquipment;
  static readonly isEquipmentCanReBlasphemy = reworking.isEquipmentCanReBlasphemy;
  static readonly reBlasphemyEquipment = reworking.reBlasphemyEquipment;
  static readonly confirmBlasphemyEntry = reworking.confirmBlasphemyEntry;
  static readonly isCanEnchant = reworking.isCanEnchant;
  static readonly getEnchantSlotAmount = reworking.getEnchantSlotAmount;
  static readonly getEnchantSlotUnlockLvl = reworking.getEnchantSlotUnlockLvl;
  static readonly isCanEnchantBySlotIdx = reworking.isCanEnchantBySlotIdx;
  static readonly getEnchantVaildEntryIds = reworking.getEnchantVaildEntryIds;
  static readonly enchant = reworking.enchant;
  static readonly isCanCorrupt = reworking.isCanCorrupt;
  static readonly getCorruptCost = reworking.getCorruptCost;
  static readonly corrupt = reworking.corrupt;

  /**
   * Shared by the by-part getters. A bare part gives an empty set of attributes, so callers can go
   * through the result without a null test.
   */
  private static ofWorn(part: EQUIPMENT_PART, sum: (piece: EquipmentData) => Attributes): Attributes {
    const worn = this.wearedEquipments[part];
    return worn ? sum(worn) : {};
  }
}

/**
 * `typeof` is needed because the class itself, with its static members, is the manager; there is
 * no instance.
 */
declare module '../core/links' {
  interface Links {
    mgrEquipment: typeof mgrEquipment;
  }
}
// Runs when this module is first loaded, so code that goes through `links` depends on that having
// happened.
links.mgrEquipment = mgrEquipment;
