/*
 * Shows one message over the screen and disposes of itself when its transition ends. The text and
 * colours are taken from the context on loading; play then chooses the place and starts the
 * transition, so the tip's removal depends on that call.
 */
import type { Color } from '../../platform/math/Color';
import type { Point } from '../../platform/math/points';
import { GImage } from '../../platform/toolkit/GImage';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GTransition } from '../../platform/toolkit/GTransition';
import { bound, view } from '../view';
import { CustomComponentBase } from '../views/CustomComponentBase';
import { ViewManager } from '../views/ViewManager';
import { isShowingGotItem } from './gotItemTips';

/** From the screen's middle to above the title of the largest dialog with items that were won. */
const PRIZES_REACH = 360;

export interface MsgTip {
  text: string;
  /** The tip's middle, on the tip layer. */
  startPosition?: Point | null;
  color?: Readonly<Color> | null;
  strokeColor?: Readonly<Color> | null;
}

declare module '../view' {
  interface Contexts {
    CustomMsgTip: MsgTip;
  }
}

/** One floating message. It goes by itself. */
@view
export class CustomMsgTip extends bound(CustomComponentBase, 'ui://base/CustomMsgTip', {
  cc_richTextMsg: GTextField,
  cc_spriteBg: GImage,
  cc_transIn: GTransition,
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { text, color, strokeColor } = this.context;
    this.richTextMsg.text = text;
    // Without a colour the one drawn in the resource stays.
    if (color) this.richTextMsg.color = color;
    if (strokeColor) this.richTextMsg.strokeColor = strokeColor;
  }

  @CustomComponentBase.requireResourceLoaded
  play(): void {
    const { startPosition } = this.context;
    if (startPosition) this.setCenter(startPosition.x, startPosition.y);
    else this.setCorner((ViewManager.width - this.width) / 2, this.usualY());
    this.transIn.play(() => this.dispose());
  }

  /**
   * The choice is made when the tip is played. On a height of 1280 the usual top is 576; while won
   * items are shown, a tip 40 high goes to 640 - 360 - 40 = 240.
   */
  private usualY(): number {
    const { height } = ViewManager;
    return isShowingGotItem() ? height / 2 - PRIZES_REACH - this.height : height * 0.45;
  }
}
