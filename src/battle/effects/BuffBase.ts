import type { ATTRIBUTE } from '../../config/Const';
import { db } from '../../config/db';
import type { Row } from '../../config/tables';
import type { BuffShowParams } from '../actors/BuffShowParams';
import type { FightActor } from '../actors/fight/FightActor';
import type { FightParams } from '../actors/fight/FightParams';
import { CTools_server } from '../runtime/CTools_server';
import type { Coupled, CoupledSkills } from '../skills/CoupledSkills';
import type { SkillSystem } from '../skills/SkillSystem';
import type { BuffSystem } from './BuffSystem';

/** Creation data; its parameters replace those of the entry row as a whole. */
export interface EntryData {
  entryId: string;
  params?: readonly string[];
  CD?: number;
}

/** Which parameters of the entry set a buff's life and layers; each number is a parameter's index. */
export interface BuffRules {
  /** The life in seconds; −1 makes the buff endless, and so does leaving out this rule. */
  life?: number;
  /** The carrier's `ABNORMAL_RESISTANCE` shortens the life. */
  resisted?: boolean;
  /** The most layers that the buff can have; it starts with one. */
  maxLevel?: number;
  subGap?: number;
  debuff?: boolean;
}

/** What a buff adds to each attribute, from the base value. */
export type AttributeAdds = Partial<Record<ATTRIBUTE, (base: number) => number>>;

const NO_ADDS: AttributeAdds = {};
export const DEFAULT_GAP_S = 0.3;

/**
 * A timed or endless effect with layers on a fighter. A class mostly declares: `rules` for its life and
 * layers, `adds` for attributes, `hitFactor` for damage taken; `num(i)` is its i-th parameter.
 */
export class BuffBase {
  static readonly rules: BuffRules = {};

  /** Its key in the container. */
  UUID: string;
  readonly entryId: string;
  readonly buffName: string;
  readonly entryCfg: Row<'entry'>;
  readonly logicCfg: Row<'entry_logic'>;
  entryData: EntryData | undefined;
  readonly buffSystem: BuffSystem;
  owner: FightActor | undefined;
  readonly childEntryIds: string[] = [];
  maxLevel = 0;
  maxLife = 0;
  /** When the life has run out, the buff loses one layer and lives on for this many seconds. */
  subGap = DEFAULT_GAP_S;
  bDebuff = false;
  /** Whether the buff still lives. Only `life` writes this; it is a field because every step reads it. */
  bAlive = false;
  /** Whether `getBuffByEntryId` finds this buff; a field for the same reason. */
  bCached = false;
  bDestroyed = false;
  readonly buffParams: BuffShowParams[] = [];
  onHitBeforeWeight = 0;

  /** The base marks these attributes whenever the buff begins, changes its layers or ends. */
  protected adds: AttributeAdds = NO_ADDS;
  private numbers: number[] = [];
  private _life = 0;
  private _level = 0;
  private _attackSource: FightActor | undefined;
  private readonly maxLevelAddInfo = new Map<string, number>();
  private readonly minLevelInfo = new Map<string, number>();

  constructor(entryId: string, buffSystem: BuffSystem, buffName: string) {
    this.UUID = String(buffSystem.gameContext.UUID.getUUID(buffName));
    this.entryId = entryId;
    this.entryCfg = db.get_from_entry(entryId)!;
    this.logicCfg = db.get_from_entry_logic(this.entryCfg.logic)!;
    this.buffSystem = buffSystem;
    this.buffName = buffName;
  }

  /** The fighter that carries it. */
  get actor(): FightActor {
    return this.buffSystem.actor;
  }
  get skillSystem(): SkillSystem {
    return this.actor.skillSystem;
  }
  get params(): readonly string[] {
    return this.entryData?.params ?? this.entryCfg.params;
  }

  /** Seconds left; −1 is endless. 0 ends the buff: it stays stored until the next pass, but adds nothing. */
  get life(): number {
    return this._life;
  }
  set life(seconds: number) {
    this._life = seconds;
    const bAlive = seconds > 0 || seconds === -1;
    if (bAlive === this.bAlive) return;
    this.bAlive = bAlive;
    this.markAttributes();
  }

  /** The fighter who caused it, set by its creator right after creation. */
  get attackSource(): FightActor | undefined {
    return this._attackSource;
  }
  set attackSource(source: FightActor | undefined) {
    this._attackSource = source;
    this.markAttributes();
    this.onSetSource();
  }

  /** The layers, always kept between `getMinLayer` and `getMaxLevel`. */
  get level(): number {
    return this._level;
  }
  set level(value: number) {
    const level = CTools_server.clamp(value, this.getMinLayer(), this.getMaxLevel());
    if (level === this._level) return;
    this._level = level;
    this.markAttributes();
    this.onSetLevel();
  }

  /** A new layer starts the full duration again, whatever the carrier resists. */
  addLayer(count: number): void {
    this.level += count;
    if (this.rules.life !== undefined) this.life = this.maxLife = this.duration;
  }

  getMaxLevel(): number {
    let max = this.maxLevel;
    for (const more of this.maxLevelAddInfo.values()) max += more;
    return max;
  }
  getMinLayer(): number {
    let min = 0;
    for (const floor of this.minLevelInfo.values()) min = Math.max(min, floor);
    return min;
  }
  /** Raises the layer limit by one value for each source. It takes effect at the next change of the level. */
  setAddMaxLevel(source: string, value: number): void {
    this.maxLevelAddInfo.set(source, value);
  }
  getAddMaxLevel(source: string): number {
    return this.maxLevelAddInfo.get(source) ?? 0;
  }
  setMinLayer(source: string, value: number): void {
    this.minLevelInfo.set(source, value);
  }

  setParam(data?: EntryData): void {
    this.entryData = data;
    this.numbers = this.params.map((text) => Number.parseFloat(text));
    this.onSetParam();
  }
  setOwner(owner: FightActor | undefined): boolean {
    this.owner = owner;
    return true;
  }

  update(dt: number): void {
    this.updateShowBuffParams();
    const life = this._life;
    if (!(life > 0)) return;
    if (life > dt) {
      this._life = life - dt;
      return;
    }
    // Never below 0: a long step could land on −1, which is endless.
    this.life = 0;
    if (this.level <= 0) return;
    this.level--;
    this.life = this.maxLife = this.subGap;
  }

  destroy(): void {
    this.bDestroyed = true;
    this.level = 0;
    this.maxLevel = 0;
    this.life = this.maxLife = 0;
    this.maxLevelAddInfo.clear();
    for (const record of this.buffParams) if (record) this.actor.putBuffParams(record);
    this.buffParams.length = 0;
  }

  markAttributes(): void {
    for (const name in this.adds) this.actor.markPropertyDirty(name);
  }

  applyEntry(entryId: string): void {
    this.childEntryIds.push(entryId);
    this.onApplyEntry(entryId);
  }
  clearEntry(): void {
    this.childEntryIds.length = 0;
    this.onClearEntry();
  }
  isHaveChildEntry(entryId: string): boolean {
    return this.childEntryIds.includes(entryId);
  }

  getBuffParams(index: number): BuffShowParams {
    this.buffParams[index] ??= this.actor.getBuffParamsFromPool();
    return this.buffParams[index];
  }
  getShowBuffParams(): BuffShowParams[] {
    return this.buffParams;
  }

  // For subclasses.

  protected get rules(): BuffRules {
    return (this.constructor as typeof BuffBase).rules;
  }
  /** A parameter as a number; `missing` replaces an absent or malformed one, so that NaN spreads nowhere. */
  protected num(index: number, missing = 0): number {
    const value = this.numbers[index];
    return value === undefined || Number.isNaN(value) ? missing : value;
  }
  /** A skill of the fighter who caused it. */
  protected skillOf<Id extends keyof CoupledSkills>(logicId: Id): Coupled<Id> | undefined {
    return this.attackSource?.skillSystem.getSkillByEntryLogicId(logicId);
  }
  /** The full life by the parameters. */
  protected get duration(): number {
    return this.rules.life === undefined ? -1 : this.num(this.rules.life);
  }
  /** The life that the carrier's resistance leaves; never −1 by chance, which would be endless. */
  protected resist(seconds: number): number {
    return seconds === -1 ? -1 : Math.max(0, seconds * (1 - this.actor.ABNORMAL_RESISTANCE));
  }
  /** Damage taken is multiplied by 1 + the answer; without one the hit stays as it is. */
  protected hitFactor(_attacker: FightActor, _fightParams: FightParams): number | undefined {
    return undefined;
  }

  // What subclasses override.

  init(): void {}

  /** Applies the rules; runs at creation and at every refresh. */
  onSetParam(): void {
    const { life, resisted, maxLevel, subGap, debuff } = this.rules;
    if (subGap !== undefined) this.subGap = this.num(subGap);
    if (debuff) this.bDebuff = true;
    if (maxLevel !== undefined) {
      this.maxLevel = this.num(maxLevel);
      this.level = 1;
    }
    this.life = resisted ? this.resist(this.duration) : this.duration;
    if (life !== undefined) this.maxLife = this.life;
    this.markAttributes();
  }

  /** After the layer count has changed. */
  onSetLevel(): void {}
  onSetSource(): void {}
  updateShowBuffParams(): void {}
  getAttributeAddValue(name: ATTRIBUTE, base: number): number {
    return this.adds[name]?.(base) ?? 0;
  }
  getAmplifyDamage(): number {
    return 0;
  }
  getCdFast(_skillKey: string): number {
    return 0;
  }
  getHpMaxAdd(): number {
    return 0;
  }
  isCanEffect(): boolean {
    return true;
  }
  onAttackBeforeEffect(_target: FightActor, _fightParams: FightParams): void {}
  /** True cancels the hit. */
  onHitBeforeEffect(attacker: FightActor, fightParams: FightParams): boolean {
    const v = this.hitFactor(attacker, fightParams);
    if (v !== undefined) fightParams.hitFactors.push({ k: this.entryId, v });
    return false;
  }
  onDeathBeforeEffect(_attacker: FightActor, _fightParams: FightParams): void {}
  onApplyEntry(_entryId: string): void {
    throw new Error('Method not implemented.');
  }
  onClearEntry(): void {
    throw new Error('Method not implemented.');
  }
}
