import type { ABNORMAL_STATE, ATTRIBUTE, CONTROL_STATE } from '../../config/Const';
import type { FightActor } from '../actors/fight/FightActor';
import type { FightParams } from '../actors/fight/FightParams';
import type { EntryData } from '../effects/BuffBase';
import type { AttributeTrace } from '../effects/BuffSystem';
import type { SkillBase } from './SkillBase';

export type SkillClass = new (entryId: string, skillSystem: SkillSystem) => SkillBase;

/** The skills of one fighter. */
export class SkillSystem {
  static readonly registedSkillClass: Record<string, SkillClass> = {};
  static registerSkillClass(name: string, type: SkillClass): void {
    SkillSystem.registedSkillClass[name] = type;
  }

  constructor(readonly actor: FightActor) {}

  // Making, finding, removing. The makers answer the skill's key, or nothing when its row or class is missing.

  createSkill(_entryId: string, _data?: EntryData): string | undefined {
    throw new Error('unbuilt');
  }
  createUniqueSkill(_entryId: string, _data?: EntryData): string | undefined {
    throw new Error('unbuilt');
  }
  createSkillWithUUID(_entryId: string, _uuid: string | number, _data?: EntryData): string | undefined {
    throw new Error('unbuilt');
  }
  getSkill<T extends SkillBase = SkillBase>(_uuid: string | number): T | undefined {
    throw new Error('unbuilt');
  }
  getSkillByEntryId<T extends SkillBase = SkillBase>(_entryId: string): T | undefined {
    throw new Error('unbuilt');
  }
  /** The first skill of the logic id, the same one at every call while it lives. */
  getSkillByEntryLogicId<T extends SkillBase = SkillBase>(_logicId: string): T | undefined {
    throw new Error('unbuilt');
  }
  deleteSkillCache(_skill: SkillBase): void {
    throw new Error('unbuilt');
  }
  removeSkill(_uuid: string | number): void {
    throw new Error('unbuilt');
  }
  clearSkill(): void {
    throw new Error('unbuilt');
  }
  destroy(): void {
    throw new Error('unbuilt');
  }
  update(_dt: number): boolean {
    throw new Error('unbuilt');
  }
  clearAllSkillEff(): void {
    throw new Error('unbuilt');
  }
  /** Calls back for every skill in key order until true is answered. */
  forEachSkill(_callback: (skill: SkillBase) => unknown): void {
    throw new Error('unbuilt');
  }

  // Attributes: the sum, and the product of (1 + answer).

  getAttribute(_name: ATTRIBUTE, _base?: number, _trace?: AttributeTrace): number {
    throw new Error('unbuilt');
  }
  getAttributeMultiply(_name: ATTRIBUTE, _trace?: AttributeTrace): number {
    throw new Error('unbuilt');
  }

  // Hooks of the damage pipeline, one for each of the skill's.

  onNormalAttackBeforeEffect(_target: FightActor, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  onAbnormalAttackBefore(_target: FightActor, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  onAttackBeforeEffect(_target: FightActor, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  onAttackBeforeEffect_2(_target: FightActor, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  onAttackAfterEffect(_target: FightActor, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  onAttackAnimAfterEffect(): void {
    throw new Error('unbuilt');
  }
  onBreakAfterEffect(_target: FightActor, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  onKillAfterEffect(_target: FightActor, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  onParryAfterEffect(_attacker: FightActor, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  isInvincible(_attacker: FightActor, _fightParams: FightParams): boolean {
    throw new Error('unbuilt');
  }
  onHitBeforeEffect(_attacker: FightActor, _fightParams: FightParams): boolean {
    throw new Error('unbuilt');
  }
  onHitAfterEffect(_attacker: FightActor, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  onDeathBeforeEffect(_attacker: FightActor, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  onAddAbnormalAfter(_state: ABNORMAL_STATE, _target: FightActor): void {
    throw new Error('unbuilt');
  }
  onAddControlBefore(_state: CONTROL_STATE, _attacker: FightActor): boolean {
    throw new Error('unbuilt');
  }
}
