import { links } from '../../core/links';
import type { GGraph } from '../controls/GGraph';
import { FguiViewBase } from './FguiViewBase';
import { FguiViewLayer } from './FguiViewLayer';
import { PanelStype } from './PanelStype';
import type { PanelCallback } from './viewTypes';

const unbuilt = (): never => {
  throw new Error('unbuilt');
};

/** Base of the panels: `ViewManager.openPanel` makes, places and opens them. */
export class PanelBase extends FguiViewBase {
  static shadowAlpha = 0.62;
  override readonly viewType: string = 'PanelBase';
  graphShadow: GGraph | undefined;
  bOpening = false;
  /** From the first `close` on, for good. */
  bClosing = false;
  fOnClose: (() => void) | undefined;

  static setShadowAlpha(alpha: number): void {
    PanelBase.shadowAlpha = alpha;
  }

  // ---- for panels to override ----

  _getPanelStyle(): PanelStype {
    return PanelStype.dialog;
  }
  getFguiViewLayer(): FguiViewLayer {
    return FguiViewLayer.panel;
  }
  isShadowEnabled(): boolean {
    return unbuilt();
  }
  getShadowAlpha(): number {
    return PanelBase.shadowAlpha;
  }
  isClickShadowClose(): boolean {
    return false;
  }
  isAllowClickShadowCloseWhenOpening(): boolean {
    return true;
  }
  /** Hides every panel below this one. */
  isHideAllBottomPanel(): boolean {
    return false;
  }
  /** A full panel then reaches under the notch. */
  isIgnoreSafeArea(): boolean {
    return false;
  }
  /** Grows into place when its package has no transition "in". */
  useOpenTween(): boolean {
    return false;
  }
  /** Seconds until the advertisement that belongs to this panel. */
  getDeamonAdDealy(): number {
    return 0;
  }

  get style(): PanelStype {
    return this._getPanelStyle();
  }

  open(_immediately?: boolean, _onOpened?: PanelCallback, _onOpening?: PanelCallback): void {
    unbuilt();
  }
  close(_immediately?: boolean): void {
    unbuilt();
  }
  onClose(callback: (() => void) | undefined): this {
    this.fOnClose = callback;
    return this;
  }
  adapterResolution(): void {
    unbuilt();
  }
  show(): void {
    this.visible = true;
  }
  hide(): void {
    this.visible = false;
  }
  onAdUiShow(_adEventId: string): void {
    unbuilt();
  }
}

links.PanelBase = PanelBase;
