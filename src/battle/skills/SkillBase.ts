import { type ATTACK_ATTRIBUTE_TYPE, type ATTRIBUTE, HURT_TYPE, type SOUND_ID } from '../../config/Const';
import { db } from '../../config/db';
import type { ROLE_BUFF_DB_ID } from '../../config/ids/ROLE_BUFF_DB_ID';
import type { Row } from '../../config/tables';
import type { XY } from '../../platform/math/points';
import type { BuffShowParams } from '../actors/BuffShowParams';
import type { SpineEffect, SpineEffectRequest } from '../actors/EffectParams';
import type { FightActor } from '../actors/fight/FightActor';
import type { FightParams } from '../actors/fight/FightParams';
import type { RoleBase } from '../actors/heroes/RoleBase';
import type { MonsterBase } from '../actors/monsters/MonsterBase';
import type { BTNode } from '../actors/tree/BTNode';
import type { AttributeAdds, BuffBase, EntryData } from '../effects/BuffBase';
import type { BuffSystem } from '../effects/BuffSystem';
import { CTools_server } from '../runtime/CTools_server';
import type { GameController } from '../runtime/GameController';
import type { Coupled, CoupledSkills } from './CoupledSkills';
import type { DeclaredParam } from './param';
import { SkillHooks } from './SkillHooks';
import type { SkillSystem } from './SkillSystem';

const NO_ADDS: AttributeAdds = {};

/**
 * Every behaviour that a fighter carries into battle and that is not a buff. A class mostly declares:
 * its parameters with `@param(i)`, what it `adds` to attributes and how it `scales` them.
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
  protected skillOf<Id extends keyof CoupledSkills>(logicId: Id): Coupled<Id> | undefined {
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

  /** Takes one draw of the battle; its name is part of the record that replays compare. */
  protected chance(name: string, probability: number): boolean {
    return this.actor.gameContext.qvMath.random(name) < probability;
  }

  /** The damage of an attack, multiplied by 1 + the value or, when straight, by the value. */
  protected addFactor(fightParams: FightParams, v: number, bStright = false): void {
    fightParams.factors.push({ k: this.entryId, v, bStright });
  }
  /** The same for a hit that the fighter takes. */
  protected addHitFactor(fightParams: FightParams, v: number, bStright = false): void {
    fightParams.hitFactors.push({ k: this.entryId, v, bStright });
  }

  /** A pooled record for one attack of the fighter, which gives it back; its `bHit` stays readable after that. */
  protected blow({ factor, hurtTypes, elements, at = this.actor, ...fields }: SkillBlow): FightParams {
    const fightParams = this.controller.getFightParamsFromPool();
    fightParams.attackSource = this.actor;
    fightParams.originHurtType = HURT_TYPE.SKILL;
    fightParams.position.x = at.x;
    fightParams.position.y = at.y;
    if (factor !== undefined) this.addFactor(fightParams, factor, true);
    if (hurtTypes) fightParams.hurtTypes.push(...hurtTypes);
    if (elements) fightParams.attackAttributeTypes.push(...elements);
    return Object.assign(fightParams, fields);
  }

  /**
   * The buff of an entry under its fixed key. One that the target carries already stays as it is, gains a
   * layer or takes its parameters again. Nothing for an entry that does not exist.
   */
  protected ensureBuff<T extends BuffBase = BuffBase>(
    target: FightActor,
    entryId: string,
    again: 'keep' | 'layer' | 'refresh' = 'keep',
    data?: EntryData,
  ): T | undefined {
    const uuid = entryId && db.get_from_entry(entryId, true)?.uuid;
    if (!uuid) return undefined;
    const { buffSystem } = target;
    const known = buffSystem.getBuff<T>(uuid);
    if (known) {
      if (again === 'layer') known.addLayer(1);
      else if (again === 'refresh') known.setParam(data);
      return known;
    }
    buffSystem.createBuffWithUUID(entryId, target, uuid, data);
    const buff = buffSystem.getBuff<T>(uuid);
    if (buff) buff.attackSource = this.actor;
    return buff;
  }

  protected playSound(id: SOUND_ID): void {
    this.actor.gameContext.mgrSound_play(id);
  }

  /** A skeletal effect on the fighter, turned like him; one that does not loop ends with its clip. */
  protected playEffect(request: SpineEffectRequest): SpineEffect | undefined {
    let effect: SpineEffect | undefined;
    const onEnd = request.loop ? undefined : () => effect?.destroy();
    effect = this.actor.spineEffect({ loop: false, onEnd, ...request });
    if (effect) effect.scaleX = this.actor.forward;
    return effect;
  }

  /** To be called from `updateShowBuffParams`. The two shares creep towards what is given. */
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

/** What a skill says of an attack; the source is its fighter. */
export interface SkillBlow
  extends Partial<
    Pick<
      FightParams,
      | 'attackType'
      | 'balance'
      | 'bCanCritical'
      | 'bMustCritical'
      | 'downDuration'
      | 'fixDamage'
      | 'originHurtType'
      | 'repelDistance'
      | 'shootCategory'
      | 'skillType'
      | 'stance'
      | 'toughness'
    >
  > {
  /** Multiplies the damage, under the entry's id. */
  factor?: number;
  hurtTypes?: readonly HURT_TYPE[];
  elements?: readonly ATTACK_ATTRIBUTE_TYPE[];
  /** Where the blow falls; default: where the fighter stands. */
  at?: Readonly<XY>;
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
