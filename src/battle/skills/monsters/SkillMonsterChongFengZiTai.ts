/*
 * Changes how a ChargeCast ends: the brake clip leads into a looping lying pose, and after a wait
 * the monster plays its standing clip.
 */
import type { BTNode } from '../../actors/tree/BTNode';
import { param } from '../param';
import { type Charge, ChargeCast } from './ChargeCast';

/** A charge at whose end the monster falls over. */
export class SkillMonsterChongFengZiTai extends ChargeCast {
  @param(7) fallTime = 0;
  protected readonly row: Charge = {
    runClip: 'skill1_1',
    brakeClip: 'skill1_2',
    effect: { prefab: 'game/effMonsterAtk/mon_09_skill_d', anim: 'skill' },
  };

  protected override brake(): void {
    const lie = () => this.monster.setAnimation('downidle', true, this.monster.RAPID, true);
    this.monster.setAnimation(this.row.brakeClip, false, this.monster.RAPID, false, lie);
  }

  protected override recovery(): BTNode[] {
    // The wait starts together with the brake clip, so it includes the fall itself.
    return [this.hold(this.fallTime), this.once(() => this.play('stand', { force: true })), this.until(0)];
  }
}
