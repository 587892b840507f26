/*
 * Draws one piece of equipment as a square cell with its picture, levels, gems, lock, shine and an
 * arrow for the change in fight power. Both fill methods go through `show`, which keeps the piece
 * and its marks; `refill` uses these to draw the cell again after a level-up or a change of the
 * lock. Pieces of other players take the same path, but are not measured against the own role.
 */
import { EQUIPMENT_GEMSTONE_SLOT_STATE, EQUIPMENT_LOCK_STATE } from '../config/Const';
import { db } from '../config/db';
import type { Row } from '../config/tables';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { frameEffectOf, onCellClick } from '../items/itemCell';
import { Color } from '../platform/math/Color';
import { GComponent } from '../platform/toolkit/GComponent';
import { GGroup } from '../platform/toolkit/GGroup';
import { GImage } from '../platform/toolkit/GImage';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { bound, pages, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import type { EquipmentData, GemstoneSlot } from './EquipmentData';
import { levelRowOf } from './equipmentAttributes';
import { mgrEquipment } from './mgrEquipment';

/** Pieces from this level on show no arrow. */
const FIRST_UNCOMPARED_LEVEL = 7;
const LOCK_PAGE = { locked: 1, noMark: 2 };

/** The marks of holes that cannot hold a gem; the others show theirs, or that they are empty. */
const HOLE_MARKS: Readonly<Partial<Record<EQUIPMENT_GEMSTONE_SLOT_STATE, string>>> = {
  [EQUIPMENT_GEMSTONE_SLOT_STATE.close]: 'lock',
  [EQUIPMENT_GEMSTONE_SLOT_STATE.breaked]: 'break',
  [EQUIPMENT_GEMSTONE_SLOT_STATE.corruption_breaked]: 'corruption',
};

function markOf(slot: GemstoneSlot): string | undefined {
  const hole = HOLE_MARKS[slot.state];
  // A closed hole gives "gemstoneQualityCube_lock" and an open one without a gem
  // "gemstoneQualityCube_null"; only an open hole with a gem goes on to the gem's own mark.
  return hole || !slot.gemstoneId ? `ui://itemEff/gemstoneQualityCube_${hole ?? 'null'}` : gemMarkOf(slot);
}

/**
 * Yields undefined for an empty hole or an unknown gem, which hides the mark. For another player's
 * piece this is used directly, so closed and empty holes show nothing there.
 */
function gemMarkOf({ gemstoneId }: GemstoneSlot): string | undefined {
  const gem = gemstoneId && db.get_from_gemstone_db(gemstoneId);
  return gem ? db.get_from_universal_quality_db(gem.quality)?.equipGemstoneQualityCube : undefined;
}

/** What a cell says beside the piece itself. */
interface Marks {
  /** The piece belongs to another player: nothing of the own role is shown. */
  bOther?: boolean;
  bCompare?: boolean;
  bGrey?: boolean;
  bWeard?: boolean;
  bSimple?: boolean;
}

/** One piece of equipment as a square cell. */
@view
export class CustomEquipmentItem extends bound(CustomComponentBase, 'ui://itemEff/CustomEquipmentItem', {
  /** Whether wearing the piece would raise the fight power. */
  bUp: pages('none', 'true', 'false'),
  CC_buttonLock: [GImage, 'onClickLock'],
  CC_buttonUnlock: [GImage, 'onClickLock'],
  CC_ctrlCurEquipment: pages(2),
  CC_ctrlLock: pages(2),
  CC_ctrlUsed: pages(2),
  CC_groupStone: GGroup,
  CC_labelEnhanceLevel: GTextField,
  CC_labelWearLevel: GTextField,
  CC_loadEffLiZi: GLoader,
  CC_loaderIcon: GLoader,
  CC_loaderKuang: GLoader,
  CC_nodeClick: GComponent,
  CC_nodeStone1: GLoader,
  CC_nodeStone2: GLoader,
  CC_nodeStone3: GLoader,
  CC_nodeStone4: GLoader,
}) {
  /**
   * The piece last shown successfully; the lock buttons and `refill` work on it.
   */
  equipmentData: EquipmentData | undefined;
  idx: number | undefined;
  /**
   * Kept so that a redraw uses the same options as the fill before it.
   */
  private marks: Marks = {};
  private fOnClick: (() => void) | null | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // The callback is looked up at the moment of the tap, so this one registration serves every
    // later fill.
    onCellClick(this.nodeClick, () => this.fOnClick?.());
    // The role's level can decide whether the piece may be worn, and with it the colour of the
    // wear level.
    MsgHandler.registerListeners(this, { [MESSAGE.ROLE_LEVEL_UP]: this.refill });
  }

  /**
   * @param bGrey marks it as selected
   * @param bSimple leaves out the lock and the shine
   */
  @CustomComponentBase.requireResourceLoaded
  fillData(
    piece: EquipmentData | null | undefined,
    bCompare = true,
    idx?: number,
    bGrey = false,
    bWeard = false,
    fOnClick?: (() => void) | null,
    bSimple = false,
  ): void {
    // Index and callback change only together with the piece. When nothing could be shown, the
    // cell keeps the old picture and the old callback that belongs to it.
    if (this.show(piece, { bCompare, bGrey, bWeard, bSimple })) Object.assign(this, { idx, fOnClick });
  }

  @CustomComponentBase.requireResourceLoaded
  fillDataOther(piece: EquipmentData | null | undefined, fOnClick?: (() => void) | null): void {
    if (this.show(piece, { bOther: true })) this.fOnClick = fOnClick;
  }

  onClickLock(): void {
    const piece = this.equipmentData;
    // The cell is redrawn only after the change is reported as done, and then from the record as
    // it is by that time.
    if (piece)
      mgrEquipment.changeEquipmentLockState(piece.itemId, piece.param.uuid, (ok) => ok && this.refill());
  }

  /** A reply replaces the record of a worn piece, so it is read again. */
  @CustomComponentBase.requireResourceLoaded
  private refill(): void {
    const { equipmentData: held, marks } = this;
    // Another player's piece is not looked up among the own ones. If the lookup finds nothing, the
    // held piece is drawn again.
    const fresh = held && !marks.bOther && mgrEquipment.getEquipmentData(held.itemId, held.param.uuid);
    this.show(fresh || held, marks);
  }

  /** Without a piece, only the arrow is hidden. */
  private show(piece: EquipmentData | null | undefined, marks: Marks): boolean {
    // Cleared before anything else, so a reused cell can't keep the arrow of its former piece when
    // the method returns early.
    this.bUp.selectedPage = 'none';
    const equipment = piece?.param && db.get_from_equipment_db(piece.itemId);
    if (!equipment) return false;
    this.equipmentData = piece;
    this.marks = marks;
    const { bOther = false, bCompare, bGrey, bWeard, bSimple } = marks;
    const { lockState, gemstoneSlots, quality, bCorruptioned } = piece.param;
    // The lock is shown only on an own piece in a full cell.
    const bLocked = !bOther && !bSimple && lockState === EQUIPMENT_LOCK_STATE.lock;
    this.ctrlLock.selectedIndex = bLocked ? LOCK_PAGE.locked : LOCK_PAGE.noMark;
    this.ctrlCurEquipment.selectedIndex = bGrey ? 1 : 0;
    this.ctrlUsed.selectedIndex = bWeard ? 1 : 0;
    this.showLevels(piece, bOther);
    this.showGems(gemstoneSlots.map(bOther ? gemMarkOf : markOf));
    this.showPicture(piece, equipment);
    this.showShine(bSimple ? undefined : frameEffectOf(quality), bCorruptioned && !bOther);
    // The conditions are in order of cost: the change in power is computed only for a cell that
    // compares and a level below 7. Another player's piece has no `bCompare` and so gets no arrow.
    const change =
      bCompare && equipment.level < FIRST_UNCOMPARED_LEVEL && mgrEquipment.getFightPowerChange(piece);
    // A change of 120 selects "true" and one of -30 "false"; 0 leaves the page at "none".
    if (change) this.bUp.selectedPage = `${change > 0}`;
    return true;
  }

  private showLevels({ itemId, param }: EquipmentData, bOther: boolean): void {
    this.labelEnhanceLevel.text = `+${param.enhanceLvl}`;
    this.labelEnhanceLevel.visible =
      (bOther ? param.enhanceLvl : mgrEquipment.getEnhanceLvl(itemId, param.uuid)) > 0;
    // A missing level row is treated like the table's own word for "none", and both leave the
    // label empty.
    const wearLevel = levelRowOf(itemId)?.equipLevel ?? '无';
    this.labelWearLevel.text = wearLevel === '无' ? '' : wearLevel;
    // Red warns that the own role cannot wear the piece; for another player's piece the question
    // is not asked.
    this.labelWearLevel.color = Color.fromHex(
      bOther || mgrEquipment.isCanWearEquipment(itemId) ? '#FFFFFF' : '#ff4949',
    );
  }

  private showGems(urls: readonly (string | undefined)[]): void {
    [this.nodeStone1, this.nodeStone2, this.nodeStone3, this.nodeStone4].forEach((mark, i) => {
      // A piece with fewer than four slots leaves the remaining addresses undefined, which clears
      // and hides those marks.
      mark.url = urls[i];
      mark.visible = !!mark.url;
    });
    // Hidden marks change the extent of the group, so it is brought up to date after the loop.
    this.groupStone.ensureBounds();
  }

  /** A loader tints only a picture, and the shine may be a component. */
  private showShine(url: string | undefined, bRed: boolean): void {
    const { loadEffLiZi: shine } = this;
    // The address is set before the children are tinted, because they belong to the component that
    // it brings in. For a plain picture there is no component and the loop does nothing.
    shine.url = url;
    shine.color = Color.fromHex(bRed ? '#FF0000' : '#FFFFFF');
    for (const glint of shine.component?.children ?? []) glint.setProp('Color', shine.color);
  }

  /** A weapon with a skill looks like that skill's. */
  private showPicture({ param }: EquipmentData, equipment: Row<'equipment_db'>): void {
    // Falls back to the equipment's own icon when the piece is no weapon, carries no skill, or its
    // skill has no row.
    const skill = equipment.part === 'WEAPON' && param.skillId && db.get_from_weapon_skill_db(param.skillId);
    const frames = db.get_from_universal_quality_db(param.quality);
    this.loaderIcon.url = (skill || equipment).icon;
    // The frame follows the quality of this particular piece, with a separate picture for a
    // blessed one; an unknown quality leaves the frame empty.
    this.loaderKuang.url = param.bGodBless ? frames?.qualityBgFromItemGodBless : frames?.qualityBgFromItem;
  }
}
