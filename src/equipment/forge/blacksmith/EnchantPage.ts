/*
 * Runs a choice in two steps: first a base, which the screen holds as its chosen piece, then a
 * material, which this page holds itself. The one list serves both, offering bases until a base is
 * shown and materials from then on. Changes to either end in a fill of the screen, which sets the
 * shown base, then checks the material while it builds the list, and draws the page last. The slot
 * index can also be set from outside, by the screen.
 */
import { EQUIPMENT_LOCK_STATE } from '../../../config/Const';
import { ERROR_CODE } from '../../../config/ERROR_CODE';
import { PLAY_METHOD } from '../../../config/PLAY_METHOD';
import { mgrTip } from '../../../ui/feedback/mgrTip';
import type { EquipmentData, EquipmentRef } from '../../EquipmentData';
import { partRowOf, qualityRowOf } from '../../equipmentAttributes';
import { mgrEquipment } from '../../mgrEquipment';
import { isNamedBy, pieceOf, refOf } from '../references';
import { ForgePage } from './ForgePage';

/**
 * Page numbers of ctrlEnchantType.
 */
const LOOK = { noBase: 0, noMaterial: 1, ready: 2 };
/** Entry rows of this page take no taps. */
const PAGE_INDEX = 4;

const isLocked = ({ param }: EquipmentData) => param.lockState === EQUIPMENT_LOCK_STATE.lock;

/** Fills a slot of the shown piece, the base, with an entry of another piece, which is used up. */
export class EnchantPage extends ForgePage {
  readonly lock = PLAY_METHOD.ENCHANTMENT;
  override readonly fightPowerOffsetY = 150;
  protected override readonly corruptedTip = '装备已腐化，不可附魔';
  /**
   * Held as a reference, so it can outlive the piece it names. It is dropped when the list is
   * built, if the piece is gone or locked, and by the screen when another base is chosen.
   */
  material: EquipmentRef | null = null;
  /** With −1 the next fill picks the first free slot. */
  curSelectEnchantEntryIndex = -1;

  get tab() {
    return this.screen.buttonEnchantPage;
  }

  /** While there is a base, only its material is taken off. */
  override takeOff(): void {
    // The base stays on the page here. It leaves through the cancel button, which goes straight to
    // the screen's chooseEquipment.
    if (this.shown) this.chooseMaterial(null);
    else {
      this.curSelectEnchantEntryIndex = -1;
      super.takeOff();
    }
  }

  /**
   * Unlike the other pages' default, a press without a base gives no tip. A press without a
   * material ends quietly in operate.
   */
  override onClickOperate(): void {
    if (this.shown) this.operate(this.shown);
  }

  protected lists(piece: EquipmentData): boolean {
    return !!qualityRowOf(piece)?.bEnchant;
  }

  /** Once there is a base, the list holds the materials for it. */
  protected override offered(bases: EquipmentData[], candidates: readonly EquipmentData[]): EquipmentData[] {
    const { shown: base } = this;
    // The player may have locked the material meanwhile, from its details.
    const material = pieceOf(this.material);
    // This has to come before the filter, which leaves the current material out: a locked one that
    // is dropped here can then appear in the list again. It also comes before show, which picks
    // its look by the material.
    if (!material || isLocked(material)) this.material = null;
    // Materials are drawn from all candidates and not from the bases, since a piece that cannot be
    // enchanted may still serve as a material.
    const offered = base ? candidates.filter((piece) => this.isMaterialFor(base, piece)) : bases;
    this.screen.nodeEnchantMaterialTip.visible = !!base && offered.length === 0;
    return offered;
  }

  protected override pick(piece: EquipmentData): void {
    if (!this.shown) {
      // A new base must not inherit the slot of the last one. The reset comes first because
      // super.pick fills the screen at once when it accepts the piece, and that fill replaces −1
      // with a free slot.
      this.curSelectEnchantEntryIndex = -1;
      this.screen.listEquipmentBag.scrollTop();
      super.pick(piece);
    } else if (isLocked(piece)) mgrTip.showMsgTip('装备已锁定，请解锁后作为材料');
    else this.chooseMaterial(refOf(piece));
  }

  protected showNoPiece(): void {
    this.screen.ctrlEnchantType.selectedIndex = LOOK.noBase;
    this.showLowestQuality(this.screen.labelEnchantEquipTip, 'enchantUnlcokQuality');
  }

  protected show(base: EquipmentData): void {
    const { screen } = this;
    const material = pieceOf(this.material);
    screen.ctrlEnchantType.selectedIndex = material ? LOOK.ready : LOOK.noMaterial;
    screen.labelEnchantPartTip.text = `【${partRowOf(base.itemId)?.name ?? ''}】`;
    this.showInCell(screen.nodeEnchantBaseEquipment, base);
    this.showSlots(base);
    if (material) this.showMaterial(material);
  }

  protected operate({ equipmentId, uuid }: EquipmentRef): void {
    // The slot is kept for the answer, as the player may tap another one meanwhile and the flash
    // belongs to the slot that was sent.
    const { material, curSelectEnchantEntryIndex: slot } = this;
    if (!material) return;
    const answer = this.answering({
      [ERROR_CODE.SUCCESS]: () => this.showEnchanted(slot),
      [ERROR_CODE.NOT_FOUND]: '请先选择装备',
      [ERROR_CODE.MATERIAL_INVAILD]: '材料无效',
      [ERROR_CODE.PART_UNUSUAL]: '材料部位不匹配',
      [ERROR_CODE.LOCKED]: '槽位未解锁',
      [ERROR_CODE.INVALID_IDX]: '不存在的索引',
      [ERROR_CODE.ALREADY_CORRUPTED]: '装备已腐化',
      [ERROR_CODE.NOT_ENCHANTABLE]: '装备不可附魔',
      [ERROR_CODE.NONE_VAILD_ENTRY]: '消耗的装备无可附魔的词条',
    });
    mgrEquipment.enchant(equipmentId, uuid, slot, material.equipmentId, material.uuid, answer);
  }

  /**
   * A material is of the base's part, is neither the base nor the material already chosen, is not
   * worn, and has a quality with an enchant cost. Locked pieces pass and stay in the list; pick
   * turns them away with a tip.
   */
  private isMaterialFor(base: EquipmentRef, piece: EquipmentData): boolean {
    return (
      partRowOf(piece.itemId) === partRowOf(base.equipmentId) &&
      !isNamedBy(base, piece) &&
      !isNamedBy(this.material, piece) &&
      !mgrEquipment.isEquipmentWeared(piece.itemId, piece.param.uuid) &&
      !!qualityRowOf(piece)?.costEnchant.length
    );
  }

  private chooseMaterial(material: EquipmentRef | null): void {
    this.material = material;
    this.screen.fillData();
  }

  private showSlots(base: EquipmentData): void {
    const { itemId, param } = base;
    const slots = Array.from({ length: mgrEquipment.getEnchantSlotAmount(itemId, param.uuid) }, (_, i) => i);
    // What counts is historyMaxEnhanceLvl and not the current level. With unlock levels 0, 5 and
    // 10, a history of 5 and slot 0 filled, slot 1 is the first free one.
    const isFree = (slot: number) =>
      mgrEquipment.getEnchantSlotUnlockLvl(itemId, param.uuid, slot) <= param.historyMaxEnhanceLvl &&
      !param.enchantEntryIds[slot];
    // Only a negative index is replaced, so a slot that the player chose survives later fills. If
    // no slot is free, slot 0 is marked.
    if (this.curSelectEnchantEntryIndex < 0) this.curSelectEnchantEntryIndex = slots.find(isFree) ?? 0;
    this.screen.listEnchantBaseAttr.fill(slots, (row, slot) =>
      row.fillData(base, slot, slot === this.curSelectEnchantEntryIndex, true),
    );
  }

  private showMaterial(material: EquipmentData): void {
    const { screen } = this;
    // The cost follows the quality of the material, not that of the base.
    screen.nodeEnchantCost.fillData(qualityRowOf(material)?.costEnchant ?? []);
    screen.listEnchantCostAttr.fill(material.param.entrys, (row, entry, index) =>
      row.fillData(entry, material, index, PAGE_INDEX),
    );
    this.showInCell(screen.nodeEnchantCostEquipment, material);
  }

  private showEnchanted(slot: number): void {
    mgrTip.showMsgTip('附魔成功');
    // Cleared before strike, which fills the screen, so the page no longer draws the piece that
    // was used up. The flash comes after that fill, over the row as it now stands. The slot index
    // is left alone.
    this.material = null;
    this.strike(true);
    this.flash(this.screen.listEnchantBaseAttr.rowOf(slot));
  }
}
