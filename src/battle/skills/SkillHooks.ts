import type { ABNORMAL_STATE, CONTROL_STATE } from '../../config/Const';
import type { FightActor } from '../actors/fight/FightActor';
import type { FightParams } from '../actors/fight/FightParams';

/** What the battle asks of a skill. A class overrides what it answers; the others are not even called. */
export abstract class SkillHooks {
  init(): void {}
  onSetParam(): void {}
  /** A skill that takes over its fighter's body adds its branch here. */
  createAITree(): void {}
  /** Starts a skill that others ask for. */
  triggerSkill(): boolean {
    console.log('triggerSkill', this.constructor.name);
    return true;
  }
  isCanTrigger(): boolean {
    return true;
  }
  onActiveChange(): void {}
  updateShowBuffParams(): void {}
  onUpdate(_dt: number): void {}
  clearSkillEff(): void {}
  onNormalAttackBeforeEffect(_target: FightActor, _fightParams: FightParams): void {}
  onAbnormalAttackBefore(_target: FightActor, _fightParams: FightParams): void {}
  onAttackBeforeEffect(_target: FightActor, _fightParams: FightParams): void {}
  /** Sees the factors that all skills have pushed. */
  onAttackBeforeEffect_2(_target: FightActor, _fightParams: FightParams): void {}
  onAttackAfterEffect(_target: FightActor, _fightParams: FightParams): void {}
  /** For each answer the blow falls once more, with the answer's values in place of its own. */
  onAttackExtraAttacks(_target: FightActor, _fightParams: FightParams): readonly Partial<FightParams>[] {
    return [];
  }
  onAttackAnimAfterEffect(): void {}
  onBreakAfterEffect(_target: FightActor, _fightParams: FightParams): void {}
  onKillAfterEffect(_target: FightActor, _fightParams: FightParams): void {}
  onParryAfterEffect(_attacker: FightActor, _fightParams: FightParams): void {}
  isInvincible(_attacker: FightActor, _fightParams: FightParams): boolean {
    return false;
  }
  /** True cancels the hit. */
  onHitBeforeEffect(_attacker: FightActor, _fightParams: FightParams): boolean {
    return false;
  }
  onHitAfterEffect(_attacker: FightActor, _fightParams: FightParams): void {}
  onDeathBeforeEffect(_attacker: FightActor, _fightParams: FightParams): void {}
  onAddAbnormalAfter(_state: ABNORMAL_STATE, _target: FightActor): void {}
  /** True refuses the control. */
  onAddControlBefore(_state: CONTROL_STATE, _attacker: FightActor): boolean {
    return false;
  }
}
