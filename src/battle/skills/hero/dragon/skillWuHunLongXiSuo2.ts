/*
 * Plays the roar and then puts the debuff on the enemies that can be searched, wherever they
 * stand. It works only in phase 1 and when the cooldown allows it.
 */
import { ensureBuff } from '../../../effects/ensureBuff';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** The dragon's roar: a weapon skill in phase 1 puts a debuff on every enemy. */
export class skillWuHunLongXiSuo2 extends SkillBase {
  @param(0) debuffEntryId = '';

  override isCanTrigger(): boolean {
    return this.bCanTrigger;
  }

  tryTriggerLongYin(): void {
    // Both checks come before resetCd, so a refused call costs no cooldown.
    if (!this.skillOf('SKILL_WU_HUN_LONG_XI')?.isInPhase1() || !this.isCanTrigger()) return;
    this.resetCd();
    const { actor } = this;
    const roar = actor.effect({
      prefab: '2d/animNode/prefab/517_skill_lx_01',
      life: 3,
      offsetY: actor.height / 2,
    });
    if (roar) roar.scaleX = actor.forward;
    this.playSound('longyin');
    for (const enemy of this.controller.enemies.items) {
      // The hero is passed as the source of the debuff.
      if (enemy.isCanSearch()) ensureBuff(enemy, this.debuffEntryId, { source: actor });
    }
  }
}
