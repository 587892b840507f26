/*
 * Extends a blast with a second state, a patch of ground that strikes the enemies on it in ticks
 * and may add layers of an abnormal state. A subclass supplies the `ground` row, whose places
 * `setParams` turns into amounts, so it must run before the blast. Entering the blast leads
 * straight on to the ground, which ends itself when `restTime` is used up. Subclasses add work for
 * each step through `onGround`.
 */
import type { ABNORMAL_STATE } from '../../../config/Const';
import type { FightActor } from '../../actors/fight/FightActor';
import { BlastObject } from './BlastObject';
import type { ParamPlace, PropSkill } from './PropObject';

/** What sets one kind of soaked ground apart from the other. */
export interface GroundRow {
  clip: string;
  baseWidth: number;
  baseHeight: number;
  /** Which parameters hold range size, damage factor, seconds, layers of the blast and `layerChance`. */
  size: ParamPlace;
  ratio: ParamPlace;
  duration: ParamPlace;
  blastLayers: ParamPlace;
  layerChance: ParamPlace;
  abnormal: ABNORMAL_STATE;
  /** The name of the random draw for `layerChance`. */
  draw: string;
}

const TICK_S = 1;

/** Blasts, then leaves ground that strikes whoever stands on it once a second. */
export abstract class GroundObject extends BlastObject {
  readonly state_ground = 2;
  groundRangeSize = 0;
  groundRatio = 0;
  groundDuration = 0;
  blastLayers = 0;
  layerChance = 0;
  private tickTime = 0;
  protected abstract readonly ground: GroundRow;

  override setParams(propSkill: PropSkill): void {
    super.setParams(propSkill);
    const { ground } = this;
    this.groundRangeSize = this.param(...ground.size);
    // Scaled once here, so a ratio of 0.4 with a `copyDamage` of 1.5 makes every tick strike with
    // 0.6.
    this.groundRatio = this.param(...ground.ratio) * this.copyDamage;
    this.groundDuration = this.param(...ground.duration);
    this.blastLayers = this.param(...ground.blastLayers);
    this.layerChance = this.param(...ground.layerChance);
    this.fitTo(this.groundRangeSize, ground.baseWidth);
  }

  override loadBaseData(): void {
    super.loadBaseData();
    this.category = 'EFFECT_BACK';
  }

  override createFSM(): void {
    super.createFSM();
    this.addState(this.state_ground, this.inGround, this.exeGround);
  }

  protected get groundXRange(): number {
    return 2 * this.groundRangeSize;
  }
  protected get groundYRange(): number {
    // Keeps the proportions of the base picture: a range size of 150 with a base of 150 by 66
    // gives 300 across and 300 / 150 * 66 = 132 in height.
    return (this.groundXRange / this.ground.baseWidth) * this.ground.baseHeight;
  }

  protected override inBoom(): void {
    super.inBoom();
    this.setFSMState(this.state_ground);
  }

  /**
   * Left empty because `inBoom` already moves on, and the ground's own step decides when the
   * object ends.
   */
  protected override exeBoom(): void {}

  protected override afterHit(enemy: FightActor): void {
    if (this.blastLayers > 0) this.addLayers(enemy, this.blastLayers);
  }

  protected inGround(): void {
    this.setAnimation(this.ground.clip, true, 1, true);
    this.restTime = this.groundDuration;
  }

  protected exeGround(dt: number): void {
    this.restTime -= dt;
    this.tickTime += dt;
    // The surplus is dropped: with steps of 0.3 the tick comes at 1.2, and the count restarts from
    // 0, not 0.2.
    if (this.tickTime > TICK_S) {
      this.tickTime = 0;
      this.tick();
    }
    this.onGround();
    // Comes last, so a tick that falls due in the final step still strikes.
    if (this.restTime <= 0) this.destroy();
  }

  /** Runs in every step, before the ground may end. */
  protected onGround(): void {}

  private tick(): void {
    for (const enemy of this.enemiesInBox(this.groundXRange, this.groundYRange)) {
      if (!enemy.isCanSearch()) continue;
      this.hit(enemy, this.groundRatio);
      // Drawn separately for each enemy: with a chance of 0.3, a draw of 0.2 adds a layer and a
      // draw of 0.3 does not.
      if (this.gameContext.qvMath.random(this.ground.draw) < this.layerChance) this.addLayers(enemy, 1);
    }
  }

  private addLayers(enemy: FightActor, layers: number): void {
    this.actor.addAbnormalDebuffToEnemy(this.ground.abnormal, enemy, layers);
  }
}
