/*
 * Presents an unlocked prop, then sends its icon to its place before the panel goes. `close` is
 * overridden to run the flight first, and the real close follows from the end of the tween.
 */
import { db } from '../config/db';
import { tween } from '../platform/engine/Tween';
import { GButton } from '../platform/toolkit/GButton';
import { GComponent } from '../platform/toolkit/GComponent';
import { GLoader } from '../platform/toolkit/GLoader';
import type { GObject } from '../platform/toolkit/GObject';
import { GTextField } from '../platform/toolkit/GTextField';
import { bound, view } from '../ui/view';
import { PanelStype } from '../ui/views/PanelStype';
import { PopupBase } from '../ui/views/PopupBase';
import { mgrProp } from './mgrProp';

declare module '../ui/view' {
  interface Contexts {
    /** The icon flies to the layout's own spot, whatever the target. */
    PanelPropUnlock: { propId: string; target?: GObject };
  }
}

const FLIGHT_S = 1;

/** Announces a new prop, once. */
@view
export class PanelPropUnlock extends bound(PopupBase, 'ui://panelPropUnlock/PanelPropUnlock', {
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_labelDesc: GTextField,
  CC_labelName: GTextField,
  CC_loaderIcon: GLoader,
  CC_nodeProp: GComponent,
  CC_nodeTip: GComponent,
}) {
  override PANEL_NAME = '道具解锁界面';
  private bFlying = false;

  override _getPanelStyle(): PanelStype {
    return PanelStype.full;
  }
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { propId } = this.context;
    // The icon comes from the row of star 1, but the general description is kept in the row of
    // star 0.
    this.loaderIcon.url = db.get_from_prop_star_db(propId, 1)?.icon;
    this.labelName.text = db.get_from_prop_db(propId)?.name ?? '';
    this.labelDesc.text = db.get_from_prop_star_db(propId, 0)?.desc ?? '';
  }

  /** However it is closed, the icon first flies to where the props are kept. */
  @PopupBase.requireResourceLoaded
  override close(immediately = false): void {
    // A second close during the flight would start another tween and close twice.
    if (this.bFlying) return;
    this.bFlying = true;
    if (!this.nodeTip) {
      super.close(immediately);
      return;
    }
    this.nodeTip.visible = false;
    // Noted before the flight, so it does not depend on the tween reaching its end.
    mgrProp.setPropShowed(this.context.propId);
    this.getTransition('fadeOut')?.play();
    // The position is used unconverted, which fits as long as the icon and `nodeProp` share a
    // parent. The flight takes its full second even if `immediately` is true.
    const { x, y } = this.nodeProp;
    tween<GObject>(this.loaderIcon)
      .to(FLIGHT_S, { x, y }, { easing: 'sineOut' })
      .call(() => super.close(immediately))
      .start();
  }
}
