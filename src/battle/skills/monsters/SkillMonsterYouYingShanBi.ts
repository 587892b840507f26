import { MONSTER_STATE, SKILL_TYPE } from '../../../config/Const';
import type { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import type { BTNode } from '../../actors/tree/BTNode';
import { MonsterCast } from './MonsterCast';

const VANISH_S = 0.1;

/**
 * Dodges one of the hero's slashes or weapon skills, leaves a shadow behind and answers with the cross slash.
 * His basic attacks have no `skillType`, so they always land.
 */
export class SkillMonsterYouYingShanBi extends MonsterCast {
  /** Whether the monster has dodged, so that the cast is due. */
  private bHitSkill = false;

  override isCanTrigger(): boolean {
    return this.bCanTrigger && this.bHitSkill;
  }

  override onHitBeforeEffect(_attacker: FightActor, { skillType }: FightParams): boolean {
    if (this.monster.curSkillId || !this.bCanTrigger) return false;
    if (skillType !== SKILL_TYPE.BASE && skillType !== SKILL_TYPE.MAIN_WEAPON) return false;
    this.bHitSkill = true;
    this.monster.setFSMState(MONSTER_STATE.skill);
    return true;
  }

  protected steps(): BTNode[] {
    const vanish = () => {
      this.bHitSkill = false;
      this.resetCd();
      this.controller.presentation?.moveToShadowLayer(this.monster);
      if (this.faceEnemy()) this.play('skill2', { loop: true });
    };
    const answer = () => {
      this.controller.addSMonsterShadow(this.monster);
      const slash = this.skillOf('SKILL_MONSTER_GAO_KONG_SHI_ZI_ZHAN');
      if (slash) slash.bCanImmediately = true;
      this.finish(slash);
    };
    return [this.once(vanish), this.hold(VANISH_S, VANISH_S), this.once(answer)];
  }
}
