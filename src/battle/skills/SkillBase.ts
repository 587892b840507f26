import type { ABNORMAL_STATE, ATTRIBUTE, CONTROL_STATE } from '../../config/Const';
import type { Row } from '../../config/tables';
import type { BuffShowParams } from '../actors/BuffShowParams';
import type { FightActor } from '../actors/fight/FightActor';
import type { FightParams } from '../actors/fight/FightParams';
import type { BTNode } from '../actors/tree/BTNode';
import type { EntryData } from '../effects/BuffBase';
import type { BuffSystem } from '../effects/BuffSystem';
import type { GameController } from '../runtime/GameController';
import type { SkillSystem } from './SkillSystem';

/** Every behaviour that a fighter carries into battle and that is not a buff. */
export class SkillBase {
  /** Its key in the system. */
  UUID: string;
  readonly entryId: string;
  readonly entryCfg: Row<'entry'>;
  readonly logicCfg: Row<'entry_logic'>;
  entryData: EntryData | undefined;
  readonly skillSystem: SkillSystem;
  /** Seconds gathered towards the cooldown. */
  cdTimer = 0;
  _bActive = false;
  activeTimer = 0;
  /** Seconds; 0 is open-ended. */
  activeDuration = 0;
  isValid = true;
  buffParams: BuffShowParams[] = [];
  /** The branch that the skill added to its fighter's tree. */
  root: BTNode | undefined;
  onHitBeforeWeight = 0;
  onDeathBeforeWeight = 0;

  constructor(entryId: string, skillSystem: SkillSystem) {
    this.UUID = '';
    this.entryId = entryId;
    this.skillSystem = skillSystem;
    throw new Error('unbuilt');
  }

  get actor(): FightActor {
    return this.skillSystem.actor;
  }
  get buffSystem(): BuffSystem {
    return this.actor.buffSystem;
  }
  get controller(): GameController {
    return this.actor.controller;
  }
  get params(): readonly string[] {
    throw new Error('unbuilt');
  }
  get CD(): number {
    throw new Error('unbuilt');
  }
  get cdFast(): number {
    throw new Error('unbuilt');
  }
  get cd(): number {
    throw new Error('unbuilt');
  }
  get bCanTrigger(): boolean {
    throw new Error('unbuilt');
  }
  get bCallerValid(): boolean {
    throw new Error('unbuilt');
  }

  isActive(): boolean {
    return this._bActive;
  }
  setActive(_active: boolean, _duration: number): void {
    throw new Error('unbuilt');
  }
  getBuffParams(_slot: number): BuffShowParams {
    throw new Error('unbuilt');
  }
  getShowBuffParams(): BuffShowParams[] {
    return this.buffParams;
  }
  /** [left, whole], in seconds. */
  getCDProgress(): [number, number] {
    throw new Error('unbuilt');
  }
  getActiveProgress(): [number, number] {
    throw new Error('unbuilt');
  }
  setParam(_data?: EntryData): void {
    throw new Error('unbuilt');
  }
  resetCd(): void {
    this.cdTimer = 0;
  }
  update(_dt: number): void {
    throw new Error('unbuilt');
  }
  updateTimer(_dt: number): void {
    throw new Error('unbuilt');
  }
  destroy(): void {
    throw new Error('unbuilt');
  }

  // What classes provide or override.

  init(): void {}
  onSetParam(): void {}
  createAITree(): void {}
  triggerSkill(..._args: any[]): any {}
  isCanTrigger(..._args: any[]): boolean {
    return true;
  }
  onActiveChange(): void {}
  updateShowBuffParams(): void {}
  onUpdate(_dt: number): void {}
  clearSkillEff(): void {}
  /** An answer that changes must be marked with the fighter's `markPropertyDirty`. */
  getAttributeAddValue(_name: ATTRIBUTE, _base: number): number {
    return 0;
  }
  getAttributeAddValueMultiply(_name: ATTRIBUTE): number {
    return 0;
  }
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
