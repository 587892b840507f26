/*
 * Shows an item by handing its data to one of three faces: equipment, pet or anything else. A fill
 * first clears what the previous one left, its visible face, waiting timer and running pop, and
 * then shows the item at once or after a delay. Faces are kept and hidden rather than destroyed,
 * so a cell can be refilled with another category. Details open from the completed record that the
 * last fill stored.
 */
import { db } from '../config/db';
import { Timer } from '../core/flow/Timer';
import { CustomEquipmentItem } from '../equipment/CustomEquipmentItem';
import type { EquipmentData } from '../equipment/EquipmentData';
import { CustomNormalPetItem } from '../pets/CustomNormalPetItem';
import { stopTweensByTag, tween } from '../platform/engine/Tween';
import type { GObject } from '../platform/toolkit/GObject';
import { bound, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import { CustomNormalItem } from './CustomNormalItem';
import { completeCellData, type ItemCellData } from './itemCell';
import { openItemDetail } from './openItemDetail';

const POP_TAG = 'pop';
const WAITING_SCALE = 0.4;

/** Shows any item, by the face that belongs to its category. */
@view
export class CustomItem extends bound(CustomComponentBase, 'ui://itemEff/CustomItem') {
  cellData: ItemCellData | undefined;
  idx: number | undefined;
  /** The faces by their classes. Each is made at its first use. */
  private readonly faces = new Map<unknown, GObject>();
  /**
   * Taken at the first fill, before the cell shrinks to wait. Later fills return to it, since they
   * may find the cell at the waiting scale or halfway through its pop.
   */
  private restingScale: [x: number, y: number] | undefined;
  private delayedFill: Timer | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(data: ItemCellData): void {
    this.cellData = completeCellData(data);
    this.idx = data.idx;
    // All faces are hidden here, so that `show` only has to reveal the right one.
    for (const child of this.children) child.visible = false;
    // Without this, the former item would still appear when its delay ran out and cover the new
    // one.
    this.delayedFill?.stop();
    stopTweensByTag(POP_TAG, this);
    this.restingScale ??= [this.scaleX, this.scaleY];
    this.setScale(...this.restingScale);
    // A delay of 0 counts as none.
    if (data.showDelayTime) this.popIn(data, data.showDelayTime);
    else this.show(data);
  }

  /** A reward as tables write it. Without one the cell is hidden. */
  showPair(pair: readonly [itemId: string, amount: number] | undefined): void {
    this.visible = !!pair;
    if (pair) this.fillData({ itemId: pair[0], amount: pair[1] });
  }

  /** @param bOhter the piece is not the role's own: its details are those of the cell's record */
  showDetail(bOhter = false, { bNotShowGo = true }: { bNotShowGo?: boolean } = {}): void {
    const { cellData } = this;
    // Cells that show a drop chance or a material need open no details, nor does a cell that was
    // never filled.
    if (cellData?.type !== 'item') return;
    const { itemId, param } = cellData;
    openItemDetail(cellData, {
      equipment: {
        bOhter,
        bNotShowCur: true,
        bNotShowEquip: true,
        ...(bOhter && { equipmentData: { itemId, amount: 1, param } }),
      },
      rune: { bShowButton: false },
      other: { bNotShowGo },
    });
  }

  /**
   * Until the delay is over the cell is small and has no visible face; the growing and the showing
   * then start together.
   */
  private popIn(data: ItemCellData, delayS: number): void {
    const grow = (): void => {
      tween<GObject>(this).tag(POP_TAG).to(0.2, { scaleX: 1, scaleY: 1 }, { easing: 'backOut' }).start();
      this.show(data);
    };
    this.setScale(WAITING_SCALE, WAITING_SCALE);
    this.delayedFill = Timer.callLater(delayS, grow, this.node);
  }

  private show(data: ItemCellData): void {
    const { itemId, amount = 0, param, bCompare, idx, bGrey, bWeard, fOnClick, bSimple } = data;
    const item = db.get_from_item_db(itemId);
    // An unknown item leaves the cell empty, because `fillData` has already hidden the faces.
    if (!item) return;
    const stack = { itemId, amount, param };
    if (item.category === 'EQUIPMENT') {
      const piece: EquipmentData = stack;
      this.face(CustomEquipmentItem).fillData(piece, bCompare, idx, bGrey, bWeard, fOnClick, bSimple);
    } else if (item.category === 'PET') this.face(CustomNormalPetItem).fillData(stack, false, fOnClick);
    else this.face(CustomNormalItem).fillData(data);
  }

  /**
   * The class itself is the key, so each class has at most one face in a cell. A new face goes to
   * the bottom, beneath whatever else the cell holds.
   */
  private face<T extends GObject>(Face: new () => T): T {
    let face = this.faces.get(Face) as T | undefined;
    if (!face) {
      face = new Face();
      this.faces.set(Face, face);
      this.addChildAt(face, 0);
    }
    face.visible = true;
    return face;
  }
}
