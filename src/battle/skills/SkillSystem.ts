import type { ABNORMAL_STATE, ATTRIBUTE, CONTROL_STATE } from '../../config/Const';
import type { FightActor } from '../actors/fight/FightActor';
import type { FightParams } from '../actors/fight/FightParams';
import type { EntryData } from '../effects/BuffBase';
import type { AttributeTrace } from '../effects/BuffSystem';
import type { SkillBase } from './SkillBase';

export type SkillClass = new (entryId: string, skillSystem: SkillSystem) => SkillBase;

/** The skills of one fighter. Until it is filled, a fighter simply has none. */
export class SkillSystem {
  static readonly registedSkillClass: Record<string, SkillClass> = {};
  static registerSkillClass(name: string, type: SkillClass): void {
    SkillSystem.registedSkillClass[name] = type;
  }

  constructor(readonly actor: FightActor) {}

  // Making, finding, removing. The makers answer the skill's key, or nothing when its row or class is missing.

  createSkill(_entryId: string, _data?: EntryData): string | undefined {
    return undefined;
  }
  createUniqueSkill(_entryId: string, _data?: EntryData): string | undefined {
    return undefined;
  }
  createSkillWithUUID(_entryId: string, _uuid: string | number, _data?: EntryData): string | undefined {
    return undefined;
  }
  getSkill<T extends SkillBase = SkillBase>(_uuid: string | number): T | undefined {
    return undefined;
  }
  getSkillByEntryId<T extends SkillBase = SkillBase>(_entryId: string): T | undefined {
    return undefined;
  }
  /** The first skill of the logic id, the same one at every call while it lives. */
  getSkillByEntryLogicId<T extends SkillBase = SkillBase>(_logicId: string): T | undefined {
    return undefined;
  }
  deleteSkillCache(_skill: SkillBase): void {}
  removeSkill(_uuid: string | number): void {}
  clearSkill(): void {}
  destroy(): void {}
  update(_dt: number): boolean {
    return true;
  }
  clearAllSkillEff(): void {}
  /** Calls back for every skill in key order until true is answered. */
  forEachSkill(_callback: (skill: SkillBase) => unknown): void {}

  // Attributes: the sum, and the product of (1 + answer).

  getAttribute(_name: ATTRIBUTE, _base?: number, _trace?: AttributeTrace): number {
    return 0;
  }
  getAttributeMultiply(_name: ATTRIBUTE, _trace?: AttributeTrace): number {
    return 1;
  }

  // Hooks of the damage pipeline, one for each of the skill's.

  onNormalAttackBeforeEffect(_target: FightActor, _fightParams: FightParams): void {}
  onAbnormalAttackBefore(_target: FightActor, _fightParams: FightParams): void {}
  onAttackBeforeEffect(_target: FightActor, _fightParams: FightParams): void {}
  onAttackBeforeEffect_2(_target: FightActor, _fightParams: FightParams): void {}
  onAttackAfterEffect(_target: FightActor, _fightParams: FightParams): void {}
  onAttackAnimAfterEffect(): void {}
  onBreakAfterEffect(_target: FightActor, _fightParams: FightParams): void {}
  onKillAfterEffect(_target: FightActor, _fightParams: FightParams): void {}
  onParryAfterEffect(_attacker: FightActor, _fightParams: FightParams): void {}
  isInvincible(_attacker: FightActor, _fightParams: FightParams): boolean {
    return false;
  }
  onHitBeforeEffect(_attacker: FightActor, _fightParams: FightParams): boolean {
    return false;
  }
  onHitAfterEffect(_attacker: FightActor, _fightParams: FightParams): void {}
  onDeathBeforeEffect(_attacker: FightActor, _fightParams: FightParams): void {}
  onAddAbnormalAfter(_state: ABNORMAL_STATE, _target: FightActor): void {}
  onAddControlBefore(_state: CONTROL_STATE, _attacker: FightActor): boolean {
    return false;
  }
}
