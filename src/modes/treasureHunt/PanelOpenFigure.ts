/*
 * Lets the player tap a figure open and then claims it. The results are known before the first
 * tap; the tap count alone decides how many of them the marks and the figure's look give away. The
 * fifth tap plays the shattering and, after a short delay, sends the command through the manager,
 * whose callback closes the panel.
 */
import { Timer } from '../../core/flow/Timer';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { Skeleton } from '../../platform/engine/Skeleton';
import { stopTweensOf, tween } from '../../platform/engine/Tween';
import { GComponent } from '../../platform/toolkit/GComponent';
import { placePrefab } from '../../ui/showSkeleton';
import { bound, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import { RESULT_CHILDREN } from './figureResults';
import { qualityOf } from './huntRules';
import { mgrTreasureHunt } from './mgrTreasureHunt';

/**
 * A `_debugUrl` in the context replaces the prefab path that is otherwise built from the figure's
 * category.
 */
declare module '../../ui/view' {
  interface Contexts {
    PanelOpenFigure: { _debugUrl?: string };
  }
}

const RESULTS = [1, 2, 3, 4] as const;

/** The prefab's children: its skeleton, the figure's look in each of five qualities, and five bursts. */
const FIRST_FIGURE = 1;
const FIRST_BURST = 6;

/** Four taps uncover the figure's quality, and the fifth shatters it. */
@view
export class PanelOpenFigure extends bound(CustomPanelBase, 'ui://panelSeekTreasure/PanelOpenFigure', {
  ...RESULT_CHILDREN,
  CC_nodeSpine: GComponent,
}) {
  override PANEL_NAME = '石像界面';
  /**
   * Read once, when the panel is created. The marks and the look both draw on this reference, not
   * on the manager's current field.
   */
  private readonly inHand = mgrTreasureHunt.getFigureData();
  private figure: SceneNode | undefined;
  private taps = 0;

  override useOpenTween(): boolean {
    return true;
  }

  override getShadowAlpha(): number {
    return 0.88;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    placePrefab(
      this.context._debugUrl ?? `game/figure/figure${this.inHand?.category}`,
      this.nodeSpine,
      (figure) => {
        this.figure = figure;
        // The prefab may arrive after the first taps, so its look has to catch up with the count.
        this.showResults();
      },
    );
    this.showResults();
    this.onClick(() => this.onTap());
  }

  private onTap(): void {
    // The count stops at 5. Further taps during the shattering would otherwise send the claim
    // again.
    if (this.taps > RESULTS.length) return;
    this.taps++;
    this.showResults();
    // A quick tap can interrupt a shake, so the tilt is reset before the next one starts.
    stopTweensOf(this.nodeSpine);
    this.nodeSpine.rotation = 0;
    if (this.taps <= RESULTS.length) {
      const shake = tween(this.nodeSpine)
        .to(0.1, { rotation: 8 })
        .to(0.2, { rotation: -8 })
        .to(0.1, { rotation: 0 });
      tween(this.nodeSpine).repeat(2, shake).start();
      return;
    }
    this.figure?.children[0].getComponent(Skeleton)?.setAnimation(0, 'posui', false);
    // Closes on failure as well, so that a refused claim does not trap the player here.
    Timer.callLater(0.6, () => mgrTreasureHunt.openFigure(() => this.close()), this.node);
  }

  private showResults(): void {
    const seen = this.inHand?.results.slice(0, this.taps) ?? [];
    for (const n of RESULTS) this[`b${n}State`].selectedPage = `${seen[n - 1] ?? 'lock'}`;
    // With results true, false, true, true, the second tap gives quality 1 and child 1 + 1 = 2.
    // The fourth gives child 1 + 3 = 4, and the fifth the burst 6 + 3 = 9.
    const shown = (this.taps > RESULTS.length ? FIRST_BURST : FIRST_FIGURE) + qualityOf(seen);
    this.figure?.children.forEach((child, i) => {
      // Child 0 is the skeleton, which stays active under every look.
      child.active = i === 0 || i === shown;
    });
  }
}
