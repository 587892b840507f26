/*
 * Shows one hole of a piece and decides where a tap on it leads. A fill stores a reference and an
 * index, not the hole itself, and the hole is looked up again on each use, so a tap goes by the
 * state at that moment and not by what was drawn. An open hole leads to the gem dialog, and a shut
 * one to a tip or to nothing.
 */
import { EQUIPMENT_GEMSTONE_SLOT_STATE as STATE } from '../../../config/Const';
import { db } from '../../../config/db';
import { Panels } from '../../../config/Panels';
import { MESSAGE } from '../../../core/bus/MESSAGE';
import { MsgHandler } from '../../../core/bus/MsgHandler';
import { GButton } from '../../../platform/toolkit/GButton';
import { GComponent } from '../../../platform/toolkit/GComponent';
import { GLoader } from '../../../platform/toolkit/GLoader';
import { mgrTip } from '../../../ui/feedback/mgrTip';
import { bound, pages, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import { ViewManager } from '../../../ui/views/ViewManager';
import type { EquipmentRef, GemstoneSlot } from '../../EquipmentData';
import { pieceOf } from '../references';

const REPAIR_ITEM_ID = '204';
const SMOKE = '2d/animNode/prefab/517_ui_fuhua_smoke';
/**
 * Page numbers of ctrlState, so they have to keep the order of the pages in the component.
 */
const LOOK = { gem: 0, empty: 1, closed: 2, broken: 3, corrupted: 4 };

/** The holes that take no gem: how they look, and what a tap on them says. */
const SHUT: Readonly<Partial<Record<STATE, { look: number; tip?: string }>>> = {
  [STATE.close]: { look: LOOK.closed, tip: '未开孔！' },
  [STATE.breaked]: { look: LOOK.broken },
  [STATE.corruption_breaked]: { look: LOOK.corrupted, tip: '已腐化！' },
};

/** One gem hole of the piece on the inlay page. */
@view
export class CustomInlaySlot extends bound(CustomComponentBase, 'ui://blacksmith/CustomInlaySlot', {
  CC_buttonClick: [GButton, 'onClickHole'],
  CC_buttonRepair: [GButton, 'onClickRepair'],
  CC_ctrlSelect: pages(2),
  CC_ctrlState: pages(5),
  CC_loaderGemStone: GLoader,
  CC_nodeHoleEffect: GComponent,
}) {
  private equipment: EquipmentRef | null = null;
  private index = 0;

  /**
   * Undefined without a piece, with a reference that leads to none, or with an index past the
   * piece's slots.
   */
  private get hole(): GemstoneSlot | undefined {
    return pieceOf(this.equipment)?.param.gemstoneSlots[this.index];
  }

  /** @param markedIndex the hole that is punched next */
  fillData(equipment: EquipmentRef | null, index: number, markedIndex: number): void {
    this.equipment = equipment;
    this.index = index;
    // A missing hole counts as closed, so the holes of an empty page get look 2.
    const { state = STATE.close, gemstoneId } = this.hole ?? {};
    // The state wins over the gem: a broken hole gets look 3 even while it names a gem. Only a
    // state that is not in SHUT goes on to look 0 with a gem or 1 without.
    const look = SHUT[state]?.look ?? (gemstoneId ? LOOK.gem : LOOK.empty);
    // This has to be read before the new look is set, as the controller still holds the look of
    // the last fill. Going from 4 to 1 passes null, going from 1 to 4 passes the smoke, and 4 to 4
    // makes no call, so a refill does not start the effect again.
    const bSmoked = this.ctrlState.selectedIndex === LOOK.corrupted;
    if (bSmoked !== (look === LOOK.corrupted))
      mgrTip.showLocalEffect(bSmoked ? null : SMOKE, this.nodeHoleEffect);
    this.ctrlState.selectedIndex = look;
    // A marked index of −1 matches no hole.
    this.ctrlSelect.selectedIndex = Number(!!equipment && index === markedIndex);
    this.loaderGemStone.url = gemstoneId && db.get_from_item_db(gemstoneId)?.icon;
  }

  onClickHole(): void {
    const { equipment, hole } = this;
    if (!equipment || !hole) {
      mgrTip.showMsgTip('请选择装备');
      return;
    }
    const shut = SHUT[hole.state];
    if (shut?.tip) mgrTip.showMsgTip(shut.tip);
    // A broken hole has no tip and ends here in silence. Without this return the gem dialog would
    // open for a hole that takes no gem.
    if (shut) return;
    ViewManager.openPanel(Panels.PanelGemstoneSelect, {
      equipmentData: equipment,
      slotIdx: this.index,
      // The forge listens for this message and fills itself again, so the hole needs no link to
      // the screen.
      changeCallback: () => MsgHandler.sendMsg(MESSAGE.MSG_REFRESH_BLACKSMITH),
    });
  }

  onClickRepair(): void {
    ViewManager.openPanel(Panels.PanelInlayRepair, {
      equipData: this.equipment,
      holeIndex: this.index,
      useItemId: REPAIR_ITEM_ID,
    });
  }
}
