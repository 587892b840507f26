import type { ATTRIBUTE } from '../../config/Const';
import type { EntryLogicRow, EntryRow } from '../actors/awaited';
import type { BuffShowParams } from '../actors/BuffShowParams';
import type { FightActor } from '../actors/fight/FightActor';
import type { FightParams } from '../actors/fight/FightParams';
import type { SkillBase } from '../skills/SkillBase';
import type { SkillSystem } from '../skills/SkillSystem';
import type { BuffSystem } from './BuffSystem';

/** Creation data; its parameters replace those of the entry row as a whole. */
export interface EntryData {
  entryId: string;
  params?: readonly string[];
  CD?: number;
}

/** A timed or endless effect with layers on a fighter. */
export class BuffBase {
  /** Its key in the container. */
  UUID: string;
  readonly entryId: string;
  readonly buffName: string;
  readonly entryCfg: EntryRow;
  readonly logicCfg: EntryLogicRow;
  entryData: EntryData | undefined;
  readonly buffSystem: BuffSystem;
  owner: FightActor | undefined;
  /** The fighter who caused it, set by its creator right after creation. */
  attackSource: FightActor | undefined;
  readonly childEntryIds: string[] = [];
  maxLevel = 0;
  /** Seconds left; −1 is endless, 0 or less is over. */
  life = 0;
  maxLife = 0;
  /** What each layer lives on after the life has run out. */
  subGap = 0.3;
  bDebuff = false;
  bDestroyed = false;
  readonly buffParams: BuffShowParams[] = [];
  onHitBeforeWeight = 0;

  constructor(entryId: string, buffSystem: BuffSystem, buffName: string) {
    this.UUID = '';
    this.entryId = entryId;
    this.buffSystem = buffSystem;
    this.buffName = buffName;
    throw new Error('unbuilt');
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
  get bAlive(): boolean {
    return this.life > 0 || this.life === -1;
  }

  /** The layers, always kept between `getMinLayer` and `getMaxLevel`. */
  get level(): number {
    throw new Error('unbuilt');
  }
  set level(_value: number) {
    throw new Error('unbuilt');
  }
  addLayer(_count: number): void {
    throw new Error('unbuilt');
  }
  getMaxLevel(): number {
    throw new Error('unbuilt');
  }
  getMinLayer(): number {
    throw new Error('unbuilt');
  }
  setAddMaxLevel(_source: string, _value: number): void {
    throw new Error('unbuilt');
  }
  getAddMaxLevel(_source: string): number {
    throw new Error('unbuilt');
  }
  setMinLayer(_source: string, _value: number): void {
    throw new Error('unbuilt');
  }

  setParam(_data?: EntryData): void {
    throw new Error('unbuilt');
  }
  setOwner(owner: FightActor | undefined): boolean {
    this.owner = owner;
    return true;
  }
  update(_dt: number): void {
    throw new Error('unbuilt');
  }
  destroy(): void {
    throw new Error('unbuilt');
  }
  applyEntry(_entryId: string): void {
    throw new Error('unbuilt');
  }
  clearEntry(): void {
    throw new Error('unbuilt');
  }
  isHaveChildEntry(entryId: string): boolean {
    return this.childEntryIds.includes(entryId);
  }
  getBuffParams(_index: number): BuffShowParams {
    throw new Error('unbuilt');
  }
  getShowBuffParams(): BuffShowParams[] {
    return this.buffParams;
  }

  // What classes provide or override.

  init(): void {}
  /** Reads the parameters; runs at creation and at every refresh. */
  onSetParam(): void {}
  /** After the layer count has changed. */
  onSetLevel(): void {}
  updateShowBuffParams(): void {}
  getAttributeAddValue(_name: ATTRIBUTE, _base: number): number {
    return 0;
  }
  getSkillAttributeAddValue(_name: ATTRIBUTE, _skill: SkillBase, _base: number): number {
    return 0;
  }
  getAbsoluteAvoidance(_x: unknown): number {
    return 0;
  }
  getHurtReduce(_x: unknown): number {
    return 0;
  }
  getAmplifyDamage(): number {
    return 0;
  }
  getSkillAmplifyDamage(_x: unknown): number {
    return 0;
  }
  getVulnerable(): number {
    return 0;
  }
  getCdFast(_skillKey: string): number {
    return 0;
  }
  getArmorMaxAdd(): number {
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
  onHitBeforeEffect(_attacker: FightActor, _fightParams: FightParams): boolean {
    return false;
  }
  onDeathBeforeEffect(_attacker: FightActor, _fightParams: FightParams): void {}
  onApplyEntry(_entryId: string): void {}
  onClearEntry(): void {}
}
