import { HURT_TYPE } from '../../../../config/Const';
import type { DamageFactor } from '../../../actors/fight/DamageFactor';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Lightning strike: normal hits may call one, and other skills ask for theirs here. */
export class SkillBDLeiJi extends SkillBase {
  @param(0) baseTriggerRatio = 0;
  @param(1) factor = 0;

  /** Every hit takes the draw, also one that no strike can follow. */
  override onAttackAfterEffect(target: FightActor, fightParams: FightParams): void {
    const { hurtTypes, factors } = fightParams;
    const bNormal = hurtTypes.includes(HURT_TYPE.NORMAL_EFFECT) || hurtTypes.includes(HURT_TYPE.NORMAL);
    if (this.chance('雷击', this.getTriggerRatio()) && bNormal) this.triggerLeiJi(target, factors);
    else if (this.isCanTriggerByYaoZhan(fightParams)) this.triggerLeiJi(target, factors, hurtTypes);
  }

  triggerLeiJi(
    target: FightActor,
    factors?: readonly DamageFactor[],
    hurtTypes?: readonly HURT_TYPE[],
  ): void {
    const main = { k: this.entryId, v: this.factor, bStright: true };
    this.controller.skillBDLeiJiSystem.triggerLeiJi(this.actor, target, main, factors, hurtTypes);
  }

  getTriggerRatio(): number {
    return (
      this.baseTriggerRatio * (1 + (this.skillOf('SKILL_BD_LEI_DIAN_GUO_ZAI')?.getExtraTriggerRatio() ?? 0))
    );
  }

  /** With its seventh talent every hit of the demon blade strikes; a yes adds the talent's factor to the hit. */
  isCanTriggerByYaoZhan({ hurtTypes, factors }: FightParams): boolean {
    if (hurtTypes.includes(HURT_TYPE.LIGHTNING_HIT)) return false;
    if (!hurtTypes.includes(HURT_TYPE.YAO_ZHAN_MIE) && !hurtTypes.includes(HURT_TYPE.YAO_ZHAN)) return false;
    const talent = this.skillOf('SKILL_WU_HUN_YAO_DAO_TALENT7');
    if (talent) factors.push({ k: talent.entryId, v: talent.baseDamageRatio, bStright: true });
    return !!talent;
  }
}
