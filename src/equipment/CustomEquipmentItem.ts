import { EQUIPMENT_GEMSTONE_SLOT_STATE, EQUIPMENT_LOCK_STATE } from '../config/Const';
import { db } from '../config/db';
import type { Row } from '../config/tables';
import { frameEffectOf, onCellClick } from '../items/itemCell';
import { Color } from '../platform/math/Color';
import { GComponent } from '../platform/toolkit/GComponent';
import { GGroup } from '../platform/toolkit/GGroup';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { mgrRole } from '../role/mgrRole';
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

function markOf({ state, gemstoneId }: GemstoneSlot): string | undefined {
  const hole = HOLE_MARKS[state];
  if (hole || !gemstoneId) return `ui://itemEff/gemstoneQualityCube_${hole ?? 'null'}`;
  const gem = db.get_from_gemstone_db(gemstoneId);
  return gem ? db.get_from_universal_quality_db(gem.quality)?.equipGemstoneQualityCube : undefined;
}

/** One piece of equipment as a square cell. */
@view
export class CustomEquipmentItem extends bound(CustomComponentBase, 'ui://itemEff/CustomEquipmentItem', {
  bUp: pages('none', 'true', 'false'),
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
  /** Whether wearing the piece would raise the fight power: "true", "false" or "none". */
  equipmentData: EquipmentData | undefined;
  idx: number | undefined;
  private fOnClick: (() => void) | null | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    onCellClick(this.nodeClick, () => this.fOnClick?.());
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
    this.bUp.selectedPage = 'none';
    const equipment = piece?.param && db.get_from_equipment_db(piece.itemId);
    if (!equipment) return;
    this.equipmentData = piece;
    this.idx = idx;
    this.fOnClick = fOnClick;
    const { lockState, gemstoneSlots, quality, bCorruptioned } = piece.param;
    const bLocked = !bSimple && lockState === EQUIPMENT_LOCK_STATE.lock;
    this.ctrlLock.selectedIndex = bLocked ? LOCK_PAGE.locked : LOCK_PAGE.noMark;
    this.ctrlCurEquipment.selectedIndex = Number(bGrey);
    this.ctrlUsed.selectedIndex = Number(bWeard);
    this.showLevels(piece);
    this.showGems(gemstoneSlots);
    this.showPicture(piece, equipment);
    this.loadEffLiZi.url = bSimple ? undefined : frameEffectOf(quality);
    this.loadEffLiZi.color = Color.fromHex(bCorruptioned ? '#FF0000' : '#FFFFFF');
    if (bCompare && equipment.level < FIRST_UNCOMPARED_LEVEL) this.compare(piece, equipment);
  }

  private showLevels({ itemId, param }: EquipmentData): void {
    this.labelEnhanceLevel.text = `+${param.enhanceLvl}`;
    this.labelEnhanceLevel.visible = mgrEquipment.getEnhanceLvl(itemId, param.uuid) > 0;
    const wearLevel = levelRowOf(itemId)?.equipLevel ?? '无';
    this.labelWearLevel.text = wearLevel === '无' ? '' : wearLevel;
    this.labelWearLevel.color = Color.fromHex(
      mgrEquipment.isCanWearEquipment(itemId) ? '#FFFFFF' : '#ff4949',
    );
  }

  private showGems(slots: readonly GemstoneSlot[]): void {
    [this.nodeStone1, this.nodeStone2, this.nodeStone3, this.nodeStone4].forEach((mark, i) => {
      mark.url = slots[i] && markOf(slots[i]);
      mark.visible = !!mark.url;
    });
    this.groupStone.ensureBounds();
  }

  /** A weapon with a skill looks like that skill's. */
  private showPicture({ param }: EquipmentData, equipment: Row<'equipment_db'>): void {
    const skill = equipment.part === 'WEAPON' && param.skillId && db.get_from_weapon_skill_db(param.skillId);
    const frames = db.get_from_universal_quality_db(param.quality);
    this.loaderIcon.url = (skill || equipment).icon;
    this.loaderKuang.url = param.bGodBless ? frames?.qualityBgFromItemGodBless : frames?.qualityBgFromItem;
  }

  private compare(piece: EquipmentData, { part }: Row<'equipment_db'>): void {
    const batch = mgrRole.getBatchData();
    const [gained, lost] = [
      mgrEquipment.getEquipmentShowAttr(piece),
      mgrEquipment.getEquipmentShowAttrByPart(part),
    ];
    const change = mgrRole.calcFightPower(batch, gained, lost) - mgrRole.calcFightPower(batch);
    if (change) this.bUp.selectedPage = `${change > 0}`;
  }
}
