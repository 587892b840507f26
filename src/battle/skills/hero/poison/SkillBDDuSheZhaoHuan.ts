/*
 * Runs a timer in onUpdate and, when the gap has passed, places one snake at a sampled point near
 * the hero and hands it the rune's values.
 */
import { QuadTreeUniformSampler } from '../../../collision/QuadTreeUniformSampler';
import type { DuShe } from '../../../effects/fieldobjects/DuShe';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

const SUMMON_RADIUS = 100;

/** Summons poison snakes around the hero, one after the other. */
export class SkillBDDuSheZhaoHuan extends SkillBase {
  /** Seconds between two snakes. */
  @param(0) gap = 0;
  @param(1) factor = 0;
  @param(2) life = 0;
  @param(3) atkRange = 0;
  @param(4) attackGap = 0;
  @param(5) speedFactor = 0;

  passedTime = 0;
  private readonly quadTreeUniformSampler = new QuadTreeUniformSampler(SUMMON_RADIUS);

  override onUpdate(dt: number): void {
    this.passedTime += dt;
    if (this.passedTime < this.gap) return;
    // Reset before the search for a point, so a failed summon waits a whole gap again. Time beyond
    // the gap is dropped, so an update brings one snake at most.
    this.passedTime = 0;
    this.summon();
  }

  private summon(): void {
    const { actor, controller } = this;
    const point = this.quadTreeUniformSampler.takeSafePoint(actor, controller);
    // Without a point no snake is created.
    if (!point) return;
    const snake = controller.addLinkActor<DuShe>(actor, 'DuShe');
    snake?.setPosition(point.x, point.y);
    snake?.setParam(this.atkRange, this.life, this.factor, this.attackGap, this.speedFactor);
  }
}
