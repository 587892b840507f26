/*
 * Describes a charge for `ChargeCast` and adds a pause after it through `recovery`.
 */
import { ATTACK_TYPE } from '../../../config/Const';
import type { BTNode } from '../../actors/tree/BTNode';
import { param } from '../param';
import { type Charge, ChargeCast } from './ChargeCast';

/** A charge belly first, after which the monster has to catch its breath. */
export class SkillMonsterRouDanChongJi extends ChargeCast {
  @param(7) gapTime = 0;
  protected override readonly bNeedsRoom = true;
  protected readonly row: Charge = {
    runClip: 'skill3',
    brakeClip: 'skill3_1',
    effect: { prefab: 'game/effMonsterAtk/boss_02_skill3_d', anim: 'skill3' },
    attackType: ATTACK_TYPE.SINGLE,
  };

  protected override recovery(): BTNode[] {
    // Lets the clip before it play out first. The resting clip loops, so `gapTime` alone decides
    // how long the pause lasts.
    return [this.until(0), this.once(() => this.play('skill3_2', { loop: true })), this.hold(this.gapTime)];
  }
}
