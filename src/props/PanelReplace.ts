/*
 * Lets the player choose the slot for one given prop, either by dragging its icon onto a slot or
 * by tapping the slot. Opening the panel fills the icon and the five cells from the tables and
 * from mgrProp. Both gestures end in the same equip step, which hands the choice to
 * mgrProp.replace; the code that comes back decides whether the panel closes or a text is shown.
 */
import { db } from '../config/db';
import { ERROR_CODE } from '../config/ERROR_CODE';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import type { Point } from '../platform/math/points';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { FguiTools } from '../ui/FguiTools';
import { react } from '../ui/feedback/reactions';
import { bound, own, view } from '../ui/view';
import { PopupBase } from '../ui/views/PopupBase';
import { CustomPropItem } from './CustomPropItem';
import { mgrProp } from './mgrProp';
import { LOCKED_TIP } from './propTexts';

declare module '../ui/view' {
  interface Contexts {
    PanelReplace: { propId: string };
  }
}

const SLOT = own(() => CustomPropItem);

/** Puts one prop into a slot: it is dragged there, or the slot is tapped. */
@view
export class PanelReplace extends bound(PopupBase, 'ui://mainProp/PanelReplace', {
  CC_labelPropName: GTextField,
  CC_loaderProp: GLoader,
  CC_nodePropItem1: SLOT,
  CC_nodePropItem2: SLOT,
  CC_nodePropItem3: SLOT,
  CC_nodePropItem4: SLOT,
  CC_nodePropItem5: SLOT,
}) {
  override PANEL_NAME = '替换道具界面';
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { loaderProp, context } = this;
    const { propId } = context;
    this.labelPropName.text = db.get_from_prop_db(propId)?.name ?? '';
    loaderProp.url = db.get_from_prop_star_db(propId, mgrProp.getStar(propId))?.icon;
    const { x, y } = loaderProp;
    // The resting place is read before any drag can move the icon. At the end of a drag the icon
    // goes back there, whether it hit a slot or not.
    FguiTools.registerDragHandler(loaderProp, ({ name, pos }) => {
      if (name !== 'ENDED') return;
      loaderProp.setPosition(x, y);
      this.drop(pos);
    });

    // The list can be shorter than the five cells, so later cells may be filled with undefined
    // instead of null.
    const slotted = mgrProp.getUsingPropIds();
    this.slots.forEach((cell, idx) => {
      cell.setBCanLongPress(false);
      cell.fillData(slotted[idx], idx, false, propId);
      cell.onClick(() => this.equip(idx));
    });
  }

  private get slots(): CustomPropItem[] {
    return [
      this.nodePropItem1,
      this.nodePropItem2,
      this.nodePropItem3,
      this.nodePropItem4,
      this.nodePropItem5,
    ];
  }

  private drop(finger: Point): void {
    // A drop beside the slots gives -1 and is ignored: nothing is sent and the panel stays open
    // for another try.
    const idx = this.slots.findIndex((slot) => FguiTools.isGlobalPosInCom(slot, finger));
    if (idx >= 0) this.equip(idx);
  }

  private equip(idx: number): void {
    // The fifth cell has index 4, which mgrProp refuses with INVALID_IDX because PROP_SLOTS is 4.
    mgrProp.replace(this.context.propId, idx, (_, code) =>
      react(code, {
        [ERROR_CODE.SUCCESS]: () => {
          MsgHandler.sendMsg(MESSAGE.MSG_REPLACE_PROP_SUC);
          // The reply may come after the panel has been disposed of in another way.
          if (!this.isDisposed) this.close();
        },
        [ERROR_CODE.ALREADY_EQUIP]: '道具已装备',
        [ERROR_CODE.LOCKED]: LOCKED_TIP,
        [ERROR_CODE.INVALID_IDX]: '栏位未开放',
      }),
    );
  }
}
