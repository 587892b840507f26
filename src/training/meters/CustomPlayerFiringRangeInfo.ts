/*
 * Makes a timed test out of the damage meter. The base class gathers the hits, and the first of
 * them starts the countdown. update writes the seconds left and, once none remain, pauses the game
 * logic and leaves the battle. getInfo hands out the figures as a result.
 */
import type { GameController } from '../../battle/runtime/GameController';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import { DamageMeterBase } from './DamageMeterBase';

const TEST_S = 60;

export interface DamageTestResult {
  damageTotal: number;
  damagePerSecond: number;
  /** Seconds of battle time. */
  passTime: number;
}

declare module '../../ui/view' {
  interface Contexts {
    CustomPlayerFiringRangeInfo: { gameController: GameController };
  }
}

/** The damage test's meter. It counts down from the first hit, and ends the battle when the time is up. */
@view
export class CustomPlayerFiringRangeInfo extends bound(
  DamageMeterBase,
  'ui://gamePlayerFiring/CustomPlayerFiringRangeInfo',
  { CC_labelCountDown: GTextField },
) {
  /**
   * Set before exitGame is called, so that later updates cannot end the battle a second time.
   */
  bSettlement = false;

  get bStartCountDown(): boolean {
    return this.comboCount > 0;
  }

  /** The seconds that are left. */
  get baseTime(): number {
    return TEST_S - this.passTime;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.labelCountDown.text = '0';
  }

  override update(dt: number): void {
    super.update(dt);
    if (this.bSettlement || !this.bStartCountDown) return;
    // Rounded down, so 59.9 reads 59 and the label shows 0 during the last second, while the test
    // still runs. An update that comes late, with -0.02 left, would give -1 without the lower
    // bound.
    this.labelCountDown.text = String(Math.max(0, Math.floor(this.baseTime)));
    if (this.baseTime > 0) return;
    this.bSettlement = true;
    const { gameController: battle } = this.context;
    battle.bGameLogicPause = true;
    battle.exitGame();
  }

  /**
   * The figures are those of the moment of the call. passTime can be slightly over 60, and the
   * rate is divided by that same time.
   */
  getInfo(): DamageTestResult {
    const { damageTotal, damagePerSecond, passTime } = this;
    return { damageTotal, damagePerSecond, passTime };
  }
}
