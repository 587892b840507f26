import type { ATTRIBUTE, SOUND_ID } from '../../config/Const';
import { db } from '../../config/db';
import type { ROLE_BUFF_DB_ID } from '../../config/ids/ROLE_BUFF_DB_ID';
import type { Row } from '../../config/tables';
import type { BuffShowParams } from '../actors/BuffShowParams';
import type { SpineEffect, SpineEffectRequest } from '../actors/EffectParams';
import type { FightActor } from '../actors/fight/FightActor';
import type { FightParams } from '../actors/fight/FightParams';
import type { RoleBase } from '../actors/heroes/RoleBase';
import type { MonsterBase } from '../actors/monsters/MonsterBase';
import type { BTNode } from '../actors/tree/BTNode';
import type { AttributeAdds, EntryData } from '../effects/BuffBase';
import type { BuffSystem } from '../effects/BuffSystem';
import { type Blow, fillBlow } from '../effects/blow';
import { CTools_server } from '../runtime/CTools_server';
import type { GameController } from '../runtime/GameController';
import type { Coupled, CoupledSkills } from './CoupledSkills';
import { applyRule, type FactorHook, type FactorRule, hookOf } from './FactorRule';
import type { DeclaredParam } from './param';
import { SkillHooks } from './SkillHooks';
import type { SkillSystem } from './SkillSystem';

const NO_ADDS: AttributeAdds = {};
const NO_RULES: readonly FactorRule[] = [];

/**
 * Every behaviour that a fighter carries into battle and that is not a buff. A class mostly declares:
 * its parameters with `@param(i)`, what it `adds` to attributes, how it `scales` them and the
 * `factors` that it puts on blows.
 */
export class SkillBase extends SkillHooks {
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
  /** A class that also overrides the hook of a rule calls `super` where the rule is to act. */
  protected factors: readonly FactorRule[] = NO_RULES;

  constructor(entryId: string, skillSystem: SkillSystem) {
    super();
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
    return this.skillSystem.actor as MonsterBase;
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
    return this.actor.bCallerValid;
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
  getAttributeAddValue(name: ATTRIBUTE, base: number): number {
    return this.adds[name]?.(base) ?? 0;
  }
  getAttributeAddValueMultiply(name: ATTRIBUTE): number {
    return this.scales[name]?.(0) ?? 0;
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
    if (!this.actor.bOnlyLogicMain) this.updateShowBuffParams();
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

  /** Whether the hook does anything in this skill. */
  answers(hook: keyof SkillHooks): boolean {
    return this[hook] !== SkillBase.prototype[hook] || this.factors.some((rule) => hookOf(rule) === hook);
  }
  override onAttackBeforeEffect(target: FightActor, fightParams: FightParams): void {
    this.applyRules('onAttackBeforeEffect', target, fightParams);
  }
  override onAttackBeforeEffect_2(target: FightActor, fightParams: FightParams): void {
    this.applyRules('onAttackBeforeEffect_2', target, fightParams);
  }
  override onHitBeforeEffect(attacker: FightActor, fightParams: FightParams): boolean {
    this.applyRules('onHitBeforeEffect', attacker, fightParams);
    return false;
  }
  private applyRules(hook: FactorHook, other: FightActor, fightParams: FightParams): void {
    for (const rule of this.factors)
      if (hookOf(rule) === hook) applyRule(rule, this.entryId, other, fightParams);
  }

  destroy(): void {
    this.clearSkillEff();
    this.isValid = false;
    if (this.root) this.actor.removeLogicNode(this.root);
    this.controller.skillProcessSystem.removeProcessesOf(this);
    for (const record of this.buffParams) if (record) this.actor.putBuffParams(record);
    this.buffParams.length = 0;
    this.setActive(false);
    this.skillSystem.deleteSkillCache(this);
  }

  // For subclasses.

  /** Another skill of the same fighter, with the operations of its own class. */
  skillOf<Id extends keyof CoupledSkills>(logicId: Id): Coupled<Id> | undefined {
    return this.skillSystem.getSkillByEntryLogicId(logicId);
  }
  /** To be called when an answer of `adds` or `scales` changes. */
  markAttributes(): void {
    for (const name in this.adds) this.actor.markPropertyDirty(name);
    for (const name in this.scales) this.actor.markPropertyDirty(name);
  }
  /** Fills the declared fields; whoever changes `params` by itself calls it again. */
  protected readParams(): void {
    const { params } = this;
    const fields = this as unknown as Record<PropertyKey, unknown>;
    for (const { name, index, read } of this.declaredParams) fields[name] = read(params[index]);
  }

  /** Takes one draw of the battle; its name is part of the record that replays compare. */
  protected chance(name: string, probability: number): boolean {
    return this.actor.gameContext.qvMath.random(name) < probability;
  }

  /** A pooled record for one attack of the fighter; by default it falls where he stands and counts as a skill. */
  protected blow(blow: Blow): FightParams {
    const { actor } = this;
    return fillBlow(actor, { key: this.entryId, origin: 'SKILL', at: actor, ...blow });
  }

  protected playSound(id: SOUND_ID): void {
    this.actor.gameContext.mgrSound_play(id);
  }

  /** A skeletal effect on the fighter, turned like him; one that does not loop ends with its clip. */
  protected playEffect(request: SpineEffectRequest): SpineEffect | undefined {
    const effect = this.actor.spineEffect({ loop: false, ...request });
    if (effect) effect.scaleX = this.actor.forward;
    return effect;
  }

  /** To be called from `updateShowBuffParams`: the shown `rest` and `active` approach these step by step. */
  protected showIcon(
    id: ROLE_BUFF_DB_ID,
    { value = '', bActive = true, rest = 0, active = 0 }: SkillIcon,
    slot = 0,
  ): void {
    if (this.actor.bOnlyLogicMain) return;
    const record = this.getBuffParams(slot);
    record.id = id;
    record.value = String(value);
    record.bActive = bActive;
    record.restTimeProgress = creep(record.restTimeProgress, rest);
    record.restActiveProgress = creep(record.restActiveProgress, active);
    record.skillParams = this.params as string[];
  }
}

export interface SkillIcon {
  value?: string | number;
  /** Default: true. */
  bActive?: boolean;
  /** How far the skill is ready, and how much of its running effect is left: 0 to 1. */
  rest?: number;
  active?: number;
}

/** A tenth of the way at each update; the ends are reached at once. */
function creep(shown = 0, target: number): number {
  if (!(target > 0)) return 0;
  return target >= 1 ? 1 : 0.9 * shown + 0.1 * target;
}
