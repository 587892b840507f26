import { Color } from '../platform/math/Color';
import { GImage } from '../platform/toolkit/GImage';
import { bound, view } from '../ui/view';
import { FguiViewLayer } from '../ui/views/FguiViewLayer';
import { PanelBase } from '../ui/views/PanelBase';

const DOTS = 12;
/** The colours of the head and of the dots that trail it; all others are dark. */
const LIT = ['#5FA1AF', '#5FA1AF', '#5FA1AF', '#8ba3a8ff'].map((text) => Color.fromHex(text));
const DARK = Color.fromHex('#484848');

const DOT_IMAGES: Record<`CC_node${number}`, typeof GImage> = Object.fromEntries(
  Array.from({ length: DOTS }, (_, i) => [`CC_node${i + 1}`, GImage]),
);

/** A turning ring over the game while the server takes its time. Only the link opens and closes it. */
@view
export class PanelTimeout extends bound(PanelBase, 'ui://base/PanelTimeout', DOT_IMAGES) {
  PANEL_NAME = 'PanelTimeout';
  /** The dot at the head, with its way to the next. */
  private phase = 0;

  override getFguiViewLayer(): FguiViewLayer {
    return FguiViewLayer.tip;
  }

  override update(dt: number): void {
    super.update(dt);
    this.phase = (this.phase + DOTS * dt) % DOTS;
    const head = Math.floor(this.phase);
    for (let i = 0; i < DOTS; i++) this[`node${i + 1}`].color = LIT[(head - i + DOTS) % DOTS] ?? DARK;
  }
}
