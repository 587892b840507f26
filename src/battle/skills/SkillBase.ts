import type { ABNORMAL_STATE, ATTRIBUTE, CONTROL_STATE } from '../../config/Const';
import { db } from '../../config/db';
import type { Row } from '../../config/tables';
import type { BuffShowParams } from '../actors/BuffShowParams';
import type { FightActor } from '../actors/fight/FightActor';
import type { FightParams } from '../actors/fight/FightParams';
import type { RoleBase } from '../actors/heroes/RoleBase';
import type { BTNode } from '../actors/tree/BTNode';
import type { AttributeAdds, EntryData } from '../effects/BuffBase';
import type { BuffSystem } from '../effects/BuffSystem';
import { CTools_server } from '../runtime/CTools_server';
import type { MonsterBase } from '../runtime/controller/awaited';
import type { GameController } from '../runtime/GameController';
import type { DeclaredParam } from './param';
import type { SkillSystem } from './SkillSystem';

const NO_ADDS: AttributeAdds = {};

/**
 * Every behaviour that a fighter carries into battle and that is not a buff. A class mostly declares:
 * its parameters with `@param(i)`, what it `adds` to attributes and how it `scales` them.
 */
export class SkillBase {
  /** Its key in the system. */
  UUID: string;
  readonly entryId: string;
  readonly entryCfg: Row<'entry'>;
  readonly logicCfg: Row<'entry_logic'>;
  entryData: EntryData | undefined;
  readonly skillSystem: SkillSystem;
  /** Seconds gathered towards the cooldown. */
  cdTimer: number;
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

  /** Filled by `@param`. */
  readonly declaredParams: DeclaredParam[] = [];
  /**
   * What it adds to attributes, and by how much more it multiplies them. The base marks these attributes
   * whenever the parameters are set, the active state changes or the skill ends; other changes are marked
   * with `markAttributes`.
   */
  protected adds: AttributeAdds = NO_ADDS;
  protected scales: AttributeAdds = NO_ADDS;

  constructor(entryId: string, skillSystem: SkillSystem) {
    this.skillSystem = skillSystem;
    this.UUID = String(this.actor.gameContext.UUID.getUUID(this.constructor.name));
    this.entryId = entryId;
    this.entryCfg = db.get_from_entry(entryId)!;
    this.logicCfg = db.get_from_entry_logic(this.entryCfg.logic)!;
    this.cdTimer = this.cd;
  }

  get actor(): FightActor {
    return this.skillSystem.actor;
  }
  /** The fighter of a skill that only heroes carry. */
  get role(): RoleBase {
    return this.skillSystem.actor as RoleBase;
  }
  /** The fighter of a skill that only monsters carry. */
  get monster(): MonsterBase {
    return this.skillSystem.actor;
  }
  get buffSystem(): BuffSystem {
    return this.actor.buffSystem;
  }
  get controller(): GameController {
    return this.actor.controller;
  }
  get params(): readonly string[] {
    return this.entryData?.params ?? this.entryCfg.params;
  }
  get CD(): number {
    return this.entryData?.CD || this.entryCfg.CD || 0;
  }
  get cdFast(): number {
    return 1 + this.buffSystem.getCdFast(this.UUID);
  }
  get cd(): number {
    return this.CD / this.cdFast;
  }
  get bCanTrigger(): boolean {
    return this.cdTimer >= this.cd;
  }
  get bCallerValid(): boolean {
    return Boolean(this.skillSystem?.actor?.bCallerValid);
  }

  isActive(): boolean {
    return this._bActive;
  }
  setActive(active: boolean, duration = 0): void {
    if (active) {
      this.activeTimer = 0;
      this.activeDuration = duration;
    }
    this._bActive = active;
    this.markAttributes();
    this.onActiveChange();
  }

  getBuffParams(slot: number): BuffShowParams {
    this.buffParams[slot] ??= this.actor.getBuffParamsFromPool();
    return this.buffParams[slot];
  }
  getShowBuffParams(): BuffShowParams[] {
    return this.buffParams;
  }
  /** [left, whole], in seconds. */
  getCDProgress(): [number, number] {
    const { cd } = this;
    return [cd - this.cdTimer, cd];
  }
  getActiveProgress(): [number, number] {
    return [this.activeDuration - this.activeTimer, this.activeDuration];
  }

  setParam(data?: EntryData): void {
    this.entryData = data;
    this.cdTimer = this.cd - (this.entryCfg.firstCD || 0);
    this.readParams();
    this.markAttributes();
    this.onSetParam();
  }
  resetCd(): void {
    this.cdTimer = 0;
  }

  update(dt: number): void {
    this.updateShowBuffParams();
    this.onUpdate(dt);
    this.updateTimer(dt);
  }
  /** The cooldown stands still while a timed active state lasts. */
  updateTimer(dt: number): void {
    if (this._bActive && this.activeDuration > 0) {
      this.activeTimer = CTools_server.clamp(this.activeTimer + dt, 0, this.activeDuration);
      if (this.activeTimer < this.activeDuration) return;
      this.setActive(false);
    }
    if (this.CD <= 0) return;
    const { cd } = this;
    if (this.cdTimer !== cd) this.cdTimer = CTools_server.clamp(this.cdTimer + dt, 0, cd);
  }

  destroy(): void {
    this.clearSkillEff();
    this.isValid = false;
    if (this.root) this.actor.removeLogicNode(this.root);
    this.controller.skillProcessSystem?.removeProcessesOf(this);
    for (const record of this.buffParams) if (record) this.actor.putBuffParams(record);
    this.buffParams.length = 0;
    this.setActive(false);
    this.skillSystem.deleteSkillCache(this);
  }

  // For the classes.

  /** Another skill of the same fighter, with the operations of its own class. */
  protected skillOf(logicId: string): any {
    return this.skillSystem.getSkillByEntryLogicId(logicId);
  }
  /** To be called when an answer of `adds` or `scales` changes. */
  protected markAttributes(): void {
    for (const name in this.adds) this.actor.markPropertyDirty(name);
    for (const name in this.scales) this.actor.markPropertyDirty(name);
  }
  /** Fills the declared fields; whoever changes `params` by itself calls it again. */
  protected readParams(): void {
    const { params } = this;
    const fields = this as unknown as Record<PropertyKey, unknown>;
    for (const { name, index, read } of this.declaredParams) fields[name] = read(params[index]);
  }

  // What classes override.

  init(): void {}
  onSetParam(): void {}
  /** A skill with a timeline adds its branch here; `addBranch` does it. */
  createAITree(): void {}
  triggerSkill(..._args: any[]): any {
    console.log('triggerSkill', this.constructor.name);
    return true;
  }
  isCanTrigger(..._args: any[]): boolean {
    return true;
  }
  onActiveChange(): void {}
  updateShowBuffParams(): void {}
  onUpdate(_dt: number): void {}
  clearSkillEff(): void {}
  getAttributeAddValue(name: ATTRIBUTE, base: number): number {
    return this.adds[name]?.(base) ?? 0;
  }
  getAttributeAddValueMultiply(name: ATTRIBUTE): number {
    return this.scales[name]?.(0) ?? 0;
  }
  onNormalAttackBeforeEffect(_target: FightActor, _fightParams: FightParams): void {}
  onAbnormalAttackBefore(_target: FightActor, _fightParams: FightParams): void {}
  onAttackBeforeEffect(_target: FightActor, _fightParams: FightParams): void {}
  /** Sees the factors that all skills have pushed. */
  onAttackBeforeEffect_2(_target: FightActor, _fightParams: FightParams): void {}
  onAttackAfterEffect(_target: FightActor, _fightParams: FightParams): void {}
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
