import { GComponent } from '../../platform/toolkit/GComponent';
import type { GObject } from '../../platform/toolkit/GObject';
import { GuideManager } from '../../ui/feedback/GuideManager';
import { withChildren } from '../../ui/view';
import { FguiViewLayer } from '../../ui/views/FguiViewLayer';
import { PopupBase } from '../../ui/views/PopupBase';
import { ViewManager } from '../../ui/views/ViewManager';

/** What the cards leave free of the screen: at its sides, and in its height for the hint below them. */
const MARGIN = { sides: 8, height: 150 };
const MOST_SCALE = 1.15;

/** A dialog that consists of detail cards. */
export abstract class CardPanelBase extends withChildren(PopupBase, { CC_closeTip: GComponent }) {
  override getFguiViewLayer(): FguiViewLayer {
    return FguiViewLayer.tip;
  }
  override isClickShadowClose(): boolean {
    return !GuideManager.hasGuideRunning();
  }

  /** Cards never scroll: they are shown as large as the screen has room for, in its middle. */
  protected fitIn(cards: GObject): void {
    const scale = Math.min(
      MOST_SCALE,
      (ViewManager.width - MARGIN.sides) / cards.width,
      (ViewManager.height - MARGIN.height) / cards.height,
    );
    const height = cards.height * scale;
    cards.setScale(scale, scale);
    cards.setPosition(
      (this.width - cards.width * scale) / 2,
      (this.height - height - this.closeTip.height) / 2,
    );
    this.closeTip.y = cards.y + height;
    this.closeTip.visible = this.isClickShadowClose();
  }
}
