import { FrameworkAdapter } from '../../core/FrameworkAdapter';
import { links } from '../../core/links';
import { frame } from '../../platform/engine/frame';
import { guard } from '../../platform/engine/guard';
import { tween } from '../../platform/engine/Tween';
import { Color } from '../../platform/math/Color';
import type { Point } from '../../platform/math/points';
import { Rect } from '../../platform/math/Rect';
import type { GObject } from '../../platform/toolkit/GObject';
import { GRoot } from '../../platform/toolkit/GRoot';
import { GEvent } from '../controls/GEvent';
import { GGraph } from '../controls/GGraph';
import { GInputProcessor } from '../controls/GInputProcessor';
import { REACTION_MS } from '../controls/LastTap';
import { FguiViewBase } from './FguiViewBase';
import { FguiViewLayer } from './FguiViewLayer';
import { PanelStype } from './PanelStype';
import { ViewManager } from './ViewManager';
import type { PanelCallback } from './viewTypes';

const NEW_MS = 500;
const FADE_IN_S = 0.3;
const FADE_OUT_S = 0.2;
const CLEAR = new Color(0, 0, 0, 0);
const BLACK = new Color(0, 0, 0, 255);

/** Base of the panels: `ViewManager.openPanel` makes, places and opens them. */
export class PanelBase extends FguiViewBase {
  static shadowAlpha = 0.62;
  override readonly viewType: string = 'PanelBase';
  graphShadow: GGraph | undefined;
  bOpening = false;
  /** Set by the first `close`, for good. */
  bClosing = false;
  /** When the player has first seen it, by the engine's clock in ms. */
  createTime = Number.POSITIVE_INFINITY;
  fOnClose: (() => void) | undefined;
  /** Whether it comes by itself, and not after a tap that has called it. */
  bUncalled = false;
  private readonly shownAds = new Set<string>();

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
    return FrameworkAdapter.PanelBase_isShadowEnabled(this);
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
  survivesCloseAll(): boolean {
    return false;
  }
  /** Lets a full panel reach under the notch. */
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

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    frame.onceSeen(() => {
      this.createTime = frame.timeMs;
    });
    this.bUncalled ||= !GRoot.inst.node.getComponent(GInputProcessor)?.hasJustTouched();
    this.on(GEvent.TOUCH_BEGIN, (event: GEvent) => {
      if (!this.takesTap(event.pos)) event.cancelClick();
    });
    if (this.isShadowEnabled()) this.addShadow();
    this.adapterResolution();
  }

  private addShadow(): void {
    const shadow = new GGraph();
    shadow.drawRect(0, CLEAR, BLACK);
    shadow.alpha = 0;
    shadow.touchable = true;
    shadow.onClick(() => {
      if (!this.isClickShadowClose()) return;
      if (!this.bOpening || this.isAllowClickShadowCloseWhenOpening()) this.close();
    });
    this.addChildAt(shadow, 0);
    this.graphShadow = shadow;
  }

  /** Lays the panel out; again with every change of the window. */
  adapterResolution(): void {
    const { width: screenWidth, height: screenHeight } = ViewManager;
    if (this.style === PanelStype.full) {
      const area = this.isIgnoreSafeArea()
        ? new Rect(0, 0, screenWidth, screenHeight)
        : FrameworkAdapter.getSafeAreaRect();
      const left = Math.max(area.x, 0);
      const top = Math.max(area.y, 0);
      this.setPivot(0, 0, true);
      this.setSize(Math.min(area.xMax, screenWidth) - left, Math.min(area.yMax, screenHeight) - top);
      this.setPosition(left, top);
    } else this.setCenter(screenWidth / 2, screenHeight / 2);
    this.placeShadow();
  }

  /** Lays the shade over the whole screen, also beside the area in which panels lie. */
  protected placeShadow(): void {
    const { graphShadow } = this;
    if (!graphShadow) return;
    graphShadow.makeFullScreen();
    const { x, y } = ViewManager.margin;
    graphShadow.setPosition(-x - this.left, -y - this.top);
  }

  // ---- touches ----

  /** What has hidden it since it opened is gone. */
  uncover(): void {
    this.createTime = frame.timeMs;
    this.bUncalled = true;
  }

  /** First seen less than half a second ago. */
  isNew(): boolean {
    return frame.timeMs - this.createTime < NEW_MS;
  }

  /** Whether a tap at a place of the screen can be meant for what it shows there. */
  takesTap(at: Point): boolean {
    return this.isExpected() && !GRoot.inst.node.getComponent(GInputProcessor)?.isSecondTap(at);
  }

  /** A dialog may come by itself while a finger is on its way: such a tap is not meant for it. */
  private isExpected(): boolean {
    const bPage =
      this.isHideAllBottomPanel() || (this.style === PanelStype.full && !this.isClickShadowClose());
    return bPage || !this.bUncalled || frame.timeMs - this.createTime >= REACTION_MS;
  }

  // ---- opening and closing ----

  @FguiViewBase.requireResourceLoaded
  open(immediately = false, onOpened?: PanelCallback, onOpening?: PanelCallback): void {
    this.bOpening = true;
    onOpening?.(this);
    const opened = (): void => {
      this.bOpening = false;
      ViewManager.refreshPanelVisible();
      onOpened?.(this);
    };
    const transition = this.getTransition('in');
    if (!immediately && transition) {
      this.fadeShadow(this.getShadowAlpha(), FADE_IN_S);
      this.playOpenTransition();
      tween<GObject>(this).delay(transition.totalDuration).call(opened).start();
      return;
    }
    this.playIdleTransition();
    if (!immediately && this.useOpenTween()) {
      this.fadeShadow(this.getShadowAlpha(), FADE_IN_S);
      this.growIn(opened);
      return;
    }
    if (this.graphShadow) this.graphShadow.alpha = this.getShadowAlpha();
    opened();
  }

  /** The shade is as much larger as the panel is smaller, so it covers the screen all the while. */
  private growIn(done: () => void): void {
    const { left, top } = this;
    this.setPivot(0.5, 0.5);
    this.setPosition(left, top);
    this.setScale(0.5);
    this.graphShadow?.setPivot(0.5, 0.5);
    this.graphShadow?.setScale(2);
    tween<GObject>(this).to(FADE_IN_S, { scaleX: 1, scaleY: 1 }, { easing: 'backOut' }).call(done).start();
  }

  private fadeShadow(alpha: number, duration: number): void {
    if (this.graphShadow) tween<GObject>(this.graphShadow).to(duration, { alpha }).start();
  }

  /** Only the first call counts. The panel is gone when it returns, unless it has a closing transition. */
  @FguiViewBase.requireResourceLoaded
  close(immediately = false): void {
    if (this.bClosing) return;
    this.bClosing = true;
    this.touchable = false;
    ViewManager.refreshPanelVisible();
    const end = (): void => {
      guard(() => this.fOnClose?.());
      this.dispose();
    };
    if (immediately || !this.hasCloseTransition()) {
      end();
      return;
    }
    this.fadeShadow(0, FADE_OUT_S);
    this.playCloseTransition(end);
  }

  /** For a button that only closes. */
  onClickClose(): void {
    this.close();
  }

  hasOpenTransition(): boolean {
    return !!this.getTransition('in');
  }
  /** Goes over into "idle" at its end. */
  playOpenTransition(done?: () => void): void {
    const finish = (): void => {
      this.playIdleTransition();
      done?.();
    };
    const transition = this.getTransition('in');
    if (transition) transition.play(finish);
    else finish();
  }
  playIdleTransition(): void {
    this.getTransition('idle')?.playByPackage();
  }
  hasCloseTransition(): boolean {
    return !!this.getTransition('out');
  }
  playCloseTransition(done: () => void): void {
    const transition = this.getTransition('out');
    if (!transition) {
      done();
      return;
    }
    for (const name of ['in', 'idle']) this.getTransition(name)?.stop();
    transition.play(done);
  }

  /** Runs once, before the panel is disposed. */
  onClose(callback: (() => void) | undefined): this {
    this.fOnClose = callback;
    return this;
  }
  show(): void {
    this.visible = true;
  }
  hide(): void {
    this.visible = false;
  }
  /** Tells the statistics once that this panel offers an advertisement. */
  onAdUiShow(adEventId: string): void {
    if (this.shownAds.has(adEventId)) return;
    this.shownAds.add(adEventId);
    links.AdManager?.onAdUiShow(adEventId);
  }
}
