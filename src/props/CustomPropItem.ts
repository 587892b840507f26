/*
 * Shows one prop or slot and tells a tap from a long press. `onTouch` starts a press, `update`
 * adds up its time, and it ends in one of three ways: held long enough it sends
 * `MSG_REPLACE_PROP_START`, released as a click it may open the star panel, and otherwise it is
 * dropped. `press` is replaced through `setPress` alone, which resets the progress ring with it.
 * `fillData` sets the cell's role and content, and drops a press that was begun before.
 */
import { db } from '../config/db';
import { Panels } from '../config/Panels';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import type { Point } from '../platform/math/points';
import { GComponent } from '../platform/toolkit/GComponent';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { GTransition } from '../platform/toolkit/GTransition';
import type { GEvent } from '../ui/controls/GEvent';
import { GProgressBar } from '../ui/controls/GProgressBar';
import { FguiTools } from '../ui/FguiTools';
import { GuideManager } from '../ui/feedback/GuideManager';
import { mgrTip } from '../ui/feedback/mgrTip';
import { bound, pages, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import { ViewManager } from '../ui/views/ViewManager';
import { mgrProp } from './mgrProp';

/** The data of `MSG_REPLACE_PROP_START`. */
export interface PropPress {
  propId: string;
  /** Where the finger came down, in the root's space. */
  pos: Point;
  touchId: number;
}

/**
 * Page indices of `CC_stateCtrl`, so they must follow the order of the pages in the layout.
 * `closed` is for a slot, `locked` and `next` for props the player lacks.
 */
const STATE = { empty: 0, owned: 1, next: 2, closed: 3, locked: 5 } as const;
const LONG_PRESS_S = 0.5;

/** A prop in the grid, or a slot. A tap opens its stars; a long press in the grid lifts it. */
@view
export class CustomPropItem extends bound(CustomComponentBase, 'ui://mainProp/CustomPropItem', {
  CC_ctrlChange: pages(2),
  CC_ctrlProgress: pages(2),
  CC_labelLevel: GTextField,
  CC_labelMpCost: GTextField,
  CC_labelPropName: GTextField,
  CC_labelUnlcokTip: GTextField,
  CC_loaderProp: GLoader,
  CC_nodeClick: GComponent,
  CC_progressClick: GProgressBar,
  CC_stateCtrl: pages(6),
  CC_transSelect: GTransition,
}) {
  /** Guides find a cell by this or by `propId`. */
  guideIndex = -1;
  propId: string | undefined;
  /**
   * Undefined for a cell of the grid. Slot 0 is valid, so test against undefined and not for
   * truth.
   */
  private slotIdx: number | undefined;
  private bOpensPanel = true;
  private bCanLongPress = true;
  /** Set while a finger rests on the prop. That is a tap, unless it scrolls the grid or lifts the prop. */
  private press: (PropPress & { heldS: number }) | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.progressClick.max = LONG_PRESS_S;
    FguiTools.registerTouchHandler(this.nodeClick, (event) => this.onTouch(event));
    MsgHandler.registerListeners(this, {
      [MESSAGE.PROP_EQUIP_CHANGE]: () => {
        // `fillData` stores whatever it is given, so the slot and the panel flag are passed again,
        // or the defaults would turn a slot into a grid cell.
        if (this.propId) this.fillData(this.propId, this.slotIdx, this.bOpensPanel);
      },
      [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: () => this.showRedPoint(),
    });
  }

  setBCanLongPress(bCanLongPress: boolean): void {
    this.bCanLongPress = bCanLongPress;
  }

  setGuideIndex(index: number): void {
    this.guideIndex = index;
  }

  /** @param draggedPropId while there is one, a slot shows that it would take it */
  @CustomComponentBase.requireResourceLoaded
  fillData(propId?: string | null, slotIdx?: number, bOpensPanel = true, draggedPropId?: string): void {
    this.propId = propId || undefined;
    this.slotIdx = slotIdx;
    this.bOpensPanel = bOpensPanel;
    // A press begun before the refill belongs to the old content and must not lift or open the new
    // one.
    this.setPress(undefined);
    this.showRedPoint();
    if (slotIdx !== undefined && !mgrProp.isSlotUnlcok(slotIdx)) {
      this.stateCtrl.selectedIndex = STATE.closed;
      return;
    }

    const bTarget = !!draggedPropId && slotIdx !== undefined;
    this.ctrlChange.selectedIndex = Number(bTarget);
    if (bTarget) this.transSelect.playByPackage();
    else this.transSelect.stop();
    if (propId) this.showProp(propId);
    else this.stateCtrl.selectedIndex = STATE.empty;
  }

  override update(dt: number): void {
    const { press } = this;
    // In a slot the press is kept but not timed, so even a long hold there can still end as a tap.
    if (!press || !this.bCanLongPress) return;
    // Once the finger has strayed the press is gone for good: resting again does not revive it, as
    // a new one needs `BEGAN`.
    if (!FguiTools.isTap(press.touchId)) {
      this.setPress(undefined);
      return;
    }
    // `dt` is in seconds. With steps of 0.2 the sum goes 0.2, 0.4, 0.6, and the third step lifts
    // the prop.
    press.heldS += dt;
    this.progressClick.value = press.heldS;
    if (press.heldS < LONG_PRESS_S) return;
    // Cleared before the message goes out, so the release that ends the drag finds no press here
    // and opens no panel.
    this.setPress(undefined);
    const { propId, pos, touchId } = press;
    MsgHandler.sendMsg(MESSAGE.MSG_REPLACE_PROP_START, { propId, pos, touchId } satisfies PropPress);
  }

  private showProp(propId: string): void {
    const prop = db.get_from_prop_db(propId);
    const star = mgrProp.getStar(propId);
    // The default of -1 stands for an unknown cost, shown as `??`, while a real cost of 0 is shown
    // as 0.
    const { icon, needMp = -1 } = db.get_from_prop_star_db(propId, star) ?? {};
    const bNext = propId === nextToUnlock();
    this.labelPropName.text = prop?.name ?? '';
    this.loaderProp.url = icon;
    this.labelLevel.text = `${star}级`;
    this.labelMpCost.text = needMp >= 0 ? String(needMp) : '??';
    this.labelUnlcokTip.text = bNext ? (prop?.unlockDesc ?? '') : '';
    this.stateCtrl.selectedIndex = mgrProp.isUnlock(propId) ? STATE.owned : bNext ? STATE.next : STATE.locked;
  }

  private showRedPoint(): void {
    mgrTip.addRedPoint(this, Number(!!this.propId && mgrProp.isCanUpgradeStar(this.propId)), -24, 34);
  }

  private onTouch({ name, bClicked, pos: { x, y }, touchId }: GEvent): void {
    const { propId, press } = this;
    if (name === 'BEGAN') {
      // A locked prop gets no press, so it can be neither lifted nor opened. The coordinates are
      // copied, which keeps the starting point whatever happens to the event.
      if (propId && mgrProp.isUnlock(propId)) this.setPress({ propId, pos: { x, y }, touchId, heldS: 0 });
    } else if (name !== 'MOVED' && touchId === press?.touchId) {
      this.setPress(undefined);
      if (bClicked && this.bOpensPanel && !GuideManager.hasGuideRunning())
        ViewManager.openPanel(Panels.PanelPropUpLevel, { propId: press.propId });
    }
  }

  private setPress(press: CustomPropItem['press']): void {
    this.press = press;
    this.progressClick.value = 0;
    this.ctrlProgress.selectedIndex = Number(!!press && this.bCanLongPress);
  }
}

/**
 * The locked prop with the lowest sort id, or undefined once all are unlocked. `filter` makes a
 * new array, so sorting does not disturb the table.
 */
function nextToUnlock(): string | undefined {
  const lacking = Object.values(db.get_prop_db()).filter(({ propId }) => !mgrProp.isUnlock(propId));
  return lacking.sort((a, b) => a.sortId - b.sortId)[0]?.propId;
}
