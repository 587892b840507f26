/*
 * Counts time and, at each full interval, asks the strike skill for one strike on a random enemy
 * in range.
 */
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Lightning ring: now and then a strike falls on an enemy nearby. */
export class SkillBDLeiDianZhiHuan extends SkillBase {
  @param(0) triggerInterval = 0;
  @param(1) range = 0;
  passedTime = 0;

  override onUpdate(dt: number): void {
    this.passedTime += dt;
    if (this.passedTime < this.triggerInterval) return;
    // Starts over even when no strike follows, so an interval without a target is not saved up.
    this.passedTime = 0;
    const hub = this.skillOf('SKILL_BD_LEI_JI');
    if (!hub) return;
    const { actor, controller } = this;
    const enemy = actor.gameContext.qvMath.randomOne(
      controller.getEnemiesByRange(actor, this.range),
      '雷电指环',
    );
    if (enemy) hub.triggerLeiJi(enemy);
  }
}
