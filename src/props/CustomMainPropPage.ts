/*
 * Keeps the slots, the grid and the total bonus in step with `mgrProp`, and carries a held prop
 * from the grid to a slot. A cell's long press arrives as `MSG_REPLACE_PROP_START`; `startDrag`
 * then makes an icon, the moves of that finger shift it, and its release leads through `drop` to
 * `mgrProp.replace`. `drag` is the state they share: it names the one finger that counts, holds
 * the grid still and marks the slots as targets. The messages for a replaced, unequipped or raised
 * prop lead back to `fillData`.
 */
import { ATTRIBUTE } from '../config/Const';
import { db } from '../config/db';
import { ERROR_CODE } from '../config/ERROR_CODE';
import { Panels } from '../config/Panels';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import type { Point } from '../platform/math/points';
import { GButton } from '../platform/toolkit/GButton';
import { GComponent } from '../platform/toolkit/GComponent';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { GEvent } from '../ui/controls/GEvent';
import { GGraph } from '../ui/controls/GGraph';
import { FguiTools } from '../ui/FguiTools';
import { GuideManager } from '../ui/feedback/GuideManager';
import { bound, listOf, own, pages, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import { ViewManager } from '../ui/views/ViewManager';
import { CustomPropItem, type PropPress } from './CustomPropItem';
import { mgrProp } from './mgrProp';
import { bonusName, bonusText } from './propTexts';

const PROP_PAGE = 0;
const DRAG_ICON_SIDE = 120;
/** The finger would hide the icon. */
const DRAG_ICON_OFFSET: Point = { x: -30, y: -50 };

const SLOT = own(() => CustomPropItem);

/** The four slots above all props that are in none. A prop that is held for a moment can be dragged onto a slot. */
@view
export class CustomMainPropPage extends bound(CustomComponentBase, 'ui://mainProp/CustomMainPropPage', {
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_buttonPropPage: [GButton, 'onClickPropPage'],
  CC_buttonStarShop: [GButton, 'onClickStarShop'],
  CC_ctrlPropPage: pages(2),
  CC_labelSpeName: GTextField,
  CC_labelSpeValue: GTextField,
  CC_listProp: listOf(() => CustomPropItem),
  CC_nodeBlack: GGraph,
  CC_nodePropItem1: SLOT,
  CC_nodePropItem2: SLOT,
  CC_nodePropItem3: SLOT,
  CC_nodePropItem4: SLOT,
  CC_nodePropPage: GComponent,
}) {
  /**
   * Remembered so that a refill caused by a message stays on the page last chosen.
   */
  private pageIndex = PROP_PAGE;
  /** Its icon is a child of the page, and goes with it. */
  private drag: { propId: string; touchId: number; icon: GLoader } | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.fillData();
    this.nodePropPage.getTransition('in')?.play();
    const refill = (): void => this.fillData();
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_REPLACE_PROP_START]: (press: PropPress) => this.startDrag(press),
      [MESSAGE.MSG_REPLACE_PROP_SUC]: refill,
      [MESSAGE.MSG_UNEQUIP_PROP_SUC]: refill,
      [MESSAGE.MSG_PROP_UP_STAR_SUC]: refill,
    });
    // Capturing the touch at its start keeps its moves and its end coming to this page, wherever
    // the finger goes.
    this.on(GEvent.TOUCH_BEGIN, (event: GEvent) => event.captureTouch());
    this.on(GEvent.TOUCH_MOVE, ({ touchId, pos }: GEvent) => {
      // With no drag the right side is undefined, which equals no touch id, so other touches and
      // second fingers move nothing.
      if (touchId === this.drag?.touchId) this.moveIcon(this.drag.icon, pos);
    });
    this.on(GEvent.TOUCH_END, ({ touchId, pos }: GEvent) => {
      if (touchId === this.drag?.touchId) this.drop(this.drag.propId, pos);
    });
  }

  /** A guide may begin or end at any time, and keeps the grid still. */
  override update(): void {
    // While an icon is carried the finger must not scroll the grid as well.
    const pane = this.listProp?.scrollPane;
    if (pane) pane.touchEffect = !this.drag && !GuideManager.hasGuideRunning();
  }

  setCurPage(pageIndex: number): void {
    this.pageIndex = pageIndex;
    this.fillData();
  }

  @CustomComponentBase.requireResourceLoaded
  fillData(): void {
    // Any page but `PROP_PAGE` is merely switched to; the grid and slots are not filled for it.
    this.ctrlPropPage.selectedIndex = this.pageIndex;
    if (this.pageIndex === PROP_PAGE) this.fillPropData();
  }

  fillPropData(): void {
    // Gives 1 for a locked prop and 0 for an unlocked one, so it serves both as a condition and as
    // a sort key. Sort ids 2 locked, 1 locked, 2 unlocked come out as 1 locked, 2 unlocked, 2
    // locked.
    const lacking = (propId: string): number => Number(!mgrProp.isUnlock(propId));
    const props = Object.values(db.get_prop_db())
      .filter(({ propId }) => lacking(propId) || !mgrProp.isUsing(propId))
      .sort((a, b) => a.sortId - b.sortId || lacking(a.propId) - lacking(b.propId));
    this.listProp.fill(props, (cell, { propId }) => cell.fillData(propId));
    this.listProp.scrollTop();
    this.fillSlots();
    this.labelSpeName.text = bonusName();
    this.labelSpeValue.text = bonusText(mgrProp.getAllPropSpeAttr()[ATTRIBUTE.FINAL_DAMAGE_INCREASE] ?? 0);
  }

  onClickClose(): void {
    ViewManager.closePanel(Panels.PanelMainProp);
  }
  onClickPropPage(): void {
    this.setCurPage(PROP_PAGE);
  }
  onClickStarShop(): void {
    ViewManager.openPanel(Panels.PanelPropShop);
  }

  private get slots(): CustomPropItem[] {
    return [this.nodePropItem1, this.nodePropItem2, this.nodePropItem3, this.nodePropItem4];
  }

  private fillSlots(): void {
    const slotted = mgrProp.getUsingPropIds();
    this.slots.forEach((cell, i) => {
      // Slots take no long press, so nothing can be lifted out of them.
      cell.setBCanLongPress(false);
      cell.setGuideIndex(i);
      // Past the end of the list the id is undefined and the slot shows as empty: with two ids,
      // slots 2 and 3 are empty.
      cell.fillData(slotted[i], i, true, this.drag?.propId);
    });
  }

  private startDrag({ propId, pos, touchId }: PropPress): void {
    // A second finger may finish a long press during a drag. Taking it would overwrite `drag` and
    // leave the first icon on the page with nothing to remove it.
    if (this.drag) return;
    MsgHandler.sendMsg(MESSAGE.MSG_GUIDE_PROP_DRAG);
    ViewManager.triggerViewEvent(this, null, 'dragStart');
    const icon = new GLoader();
    icon.setSize(DRAG_ICON_SIDE, DRAG_ICON_SIDE);
    // The pivot is also the anchor, so `setPosition` places the centre of the icon. A finger at
    // local (300, 400) puts that centre at (270, 350).
    icon.setPivot(0.5, 0.5, true);
    icon.touchable = false;
    icon.url = db.get_from_prop_star_db(propId, mgrProp.getStar(propId))?.icon;
    this.addChild(icon);
    this.moveIcon(icon, pos);
    // Must be set before the two calls below: `fillSlots` reads it to mark the targets, and
    // `update` to stop the grid at once.
    this.drag = { propId, touchId, icon };
    this.nodeBlack.visible = true;
    this.fillSlots();
    this.update();
  }

  private moveIcon(icon: GLoader, finger: Point): void {
    const { x, y } = this.globalToLocal(finger.x, finger.y);
    icon.setPosition(x + DRAG_ICON_OFFSET.x, y + DRAG_ICON_OFFSET.y);
  }

  private drop(propId: string, finger: Point): void {
    this.drag?.icon.dispose();
    // Cleared before the refill, or the slots would be filled as targets again.
    this.drag = undefined;
    this.nodeBlack.visible = false;
    this.fillData();
    const idx = this.slots.findIndex((slot) => FguiTools.isGlobalPosInCom(slot, finger));
    if (idx < 0) {
      MsgHandler.sendMsg(MESSAGE.GUIDE_PROP_CHANGE_FAIL);
      return;
    }
    // This page listens to the message too, so an accepted replacement refills it. After any other
    // code it stays as filled above.
    mgrProp.replace(propId, idx, (_, code) => {
      if (code === ERROR_CODE.SUCCESS) MsgHandler.sendMsg(MESSAGE.MSG_REPLACE_PROP_SUC);
    });
    ViewManager.triggerViewEvent(this, null, 'dragEnd');
    MsgHandler.sendMsg(MESSAGE.GUIDE_PROP_CHANGE_SUCC);
  }
}
