/*
 * Shows a newly opened feature with its icon, name and description, then flies the icon to the
 * feature's button. An ordinary close does not remove the panel: it asks `mgrPlayMethod` to end
 * the unlock, and the callback starts a wait for the target. From then on `update` drives
 * everything, first the search for the button and then the flight, both measured by the same
 * clock. The panel goes with `close(true)`, which skips these steps.
 */
import { CMD } from '../config/CMD';
import { SOUND_ID } from '../config/Const';
import { db } from '../config/db';
import { mgrSound } from '../core/managers/mgrSound';
import { tween } from '../platform/engine/Tween';
import { ccIsValid } from '../platform/engine/validity';
import type { Point } from '../platform/math/points';
import { GComponent } from '../platform/toolkit/GComponent';
import { GLoader } from '../platform/toolkit/GLoader';
import type { GObject } from '../platform/toolkit/GObject';
import { GTextField } from '../platform/toolkit/GTextField';
import { mgrProp } from '../props/mgrProp';
import { mgrPlayMethod } from '../role/mgrPlayMethod';
import { bound, view } from '../ui/view';
import { FguiViewLayer } from '../ui/views/FguiViewLayer';
import { PopupBase } from '../ui/views/PopupBase';
import { FIRST_PROP } from './mainGuides';

declare module '../ui/view' {
  interface Contexts {
    PanelUnlockNewPlayMethod: { playMethodId: string; bAutoOpenPanel: boolean; bImmediatelyOpen: boolean };
  }
}

const SHADE_FADE_S = 0.2;
/** A target that no screen registers must not hold up the notices behind this one. */
const LONGEST_WAIT_S = 3;
const FLIGHT_S = 0.5;
const LANDED_SCALE = 0.4;
const LANDED_ALPHA = 0.25;

/** Announces a new feature. When it is dismissed, the server hears of it and the icon flies to the feature's button. */
@view
export class PanelUnlockNewPlayMethod extends bound(PopupBase, 'ui://unlockNew/PanelUnlockNewPlayMethod', {
  CC_loaderIcon: GLoader,
  CC_labelName: GTextField,
  CC_labelDesc: GTextField,
  CC_buttonClose: GComponent,
}) {
  override PANEL_NAME = '新功能解锁';
  /** The icon waits for its target. */
  bWaitingPlay = false;
  private bDismissed = false;
  /**
   * `from` and `to` are in the panel's own coordinates; `to` is measured again while the target
   * lives.
   */
  private flight: { target: GObject; from: Point; to: Point } | undefined;
  /** Since the waiting or the flight began. */
  private passedS = 0;

  private get method() {
    return db.get_from_play_method_db(this.context.playMethodId);
  }

  override getFguiViewLayer(): FguiViewLayer {
    return FguiViewLayer.tip;
  }
  override getShadowAlpha(): number {
    return 0.85;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    mgrSound.playSound(SOUND_ID.new);
    // An unknown id leaves the icon unset, the texts empty and no commands to run. A text of
    // "A\nB\nC" gives the name "A" and the description "B\nC".
    const { icon, desc = '', cmds = [] } = this.method ?? {};
    // The text's first line is the feature's name.
    const [name, ...lines] = desc.split('\n');
    this.loaderIcon.url = icon;
    this.labelName.text = name;
    this.labelDesc.text = lines.join('\n');
    if (this.context.bAutoOpenPanel) CMD.exec(cmds);
  }

  @PopupBase.requireResourceLoaded
  override close(immediately = false): void {
    if (immediately) {
      super.close(true);
      return;
    }
    if (this.bDismissed) return;
    // Set before the request goes out, so a second tap during the wait for the answer cannot send
    // another.
    this.bDismissed = true;
    this.touchable = false;
    if (this.graphShadow) tween<GObject>(this.graphShadow).to(SHADE_FADE_S, { alpha: 0 }).start();
    mgrPlayMethod.endUnlockPlayMethod(this.context.playMethodId, () => this.onConfirmed());
  }

  override update(dt: number): void {
    this.passedS += dt;
    if (this.flight) this.fly(this.flight);
    else if (this.bWaitingPlay) this.lookForTarget();
  }

  private onConfirmed(): void {
    // The answer may come after the panel was closed at once by other means.
    if (this.isDisposed) return;
    // A feature without a target has nowhere for the icon to fly. `lookForTarget` relies on this
    // check when it reads the target without testing it.
    if (!this.method?.target) {
      this.close(true);
      return;
    }
    for (const child of this.children) child.visible = child === this.loaderIcon;
    mgrProp.tryUnlockProp(FIRST_PROP);
    this.bWaitingPlay = true;
    // The longest wait counts from the answer, not from the opening of the panel.
    this.passedS = 0;
  }

  /** Until a page has loaded, its registered button is the one of its last opening, which is gone. */
  private lookForTarget(): void {
    const target = mgrPlayMethod.getRegisteredObj(this.method!.target);
    if (!ccIsValid(target)) {
      if (this.passedS >= LONGEST_WAIT_S) this.close(true);
      return;
    }
    this.bWaitingPlay = false;
    // Without this reset a wait of 0.5 s or more would put the icon at its goal in the first step
    // of the flight.
    this.passedS = 0;
    this.getTransition('out')?.play();
    this.buttonClose.touchable = true;
    const from = { x: this.loaderIcon.x, y: this.loaderIcon.y };
    // `to` starts as `from`, so if the button vanishes before the first step the icon stays put
    // and the panel still closes on time.
    this.flight = { target, from, to: from };
  }

  private fly(flight: NonNullable<typeof this.flight>): void {
    const { target, from } = flight;
    // Measured at each step, so the icon follows a button that moves; once the button is gone, the
    // last known point serves.
    if (ccIsValid(target)) {
      const { x, y } = target.localToGlobal(target.width / 2, target.height / 2);
      flight.to = this.globalToLocal(x, y);
    }
    // Capped at 1 so a long frame cannot overshoot. After 0.25 s the share is 0.5, which gives a
    // scale of 0.7 and an alpha of 0.625.
    const share = Math.min(1, this.passedS / FLIGHT_S);
    const between = (start: number, end: number): number => start + (end - start) * share;
    this.loaderIcon.setPosition(between(from.x, flight.to.x), between(from.y, flight.to.y));
    this.loaderIcon.setScale(between(1, LANDED_SCALE));
    this.loaderIcon.alpha = between(1, LANDED_ALPHA);
    if (share === 1) this.close(true);
  }
}
