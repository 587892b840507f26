import type { ATTRIBUTE } from '../../config/Const';
import type { GameContext } from '../actors/awaited';
import type { FightActor } from '../actors/fight/FightActor';
import type { FightParams } from '../actors/fight/FightParams';
import type { BuffBase, EntryData } from './BuffBase';

export type BuffClass = new (entryId: string, buffSystem: BuffSystem, buffName: string) => BuffBase;
/** Where a value comes from: [entry id, contribution]. */
export type AttributeTrace = [entryId: string, value: number][];

/** The buffs that sit on one fighter. */
export class BuffSystem {
  static readonly registedBuffClass: Record<string, BuffClass> = {};
  static registerBuffClass(name: string, type: BuffClass): void {
    BuffSystem.registedBuffClass[name] = type;
  }

  constructor(readonly actor: FightActor) {}

  get bCallerValid(): boolean {
    return Boolean(this.actor?.bCallerValid);
  }
  get gameContext(): GameContext {
    return this.actor.gameContext;
  }

  // Making, finding, removing. The makers answer the buff's key, or nothing when its row or class is missing.

  createBuff(_entryId: string, _owner?: FightActor, _data?: EntryData): string | undefined {
    throw new Error('unbuilt');
  }
  /** A buff already under the key only takes the parameters again. */
  createBuffWithUUID(
    _entryId: string,
    _owner: FightActor | undefined,
    _uuid: string | number,
    _data?: EntryData,
  ): string | undefined {
    throw new Error('unbuilt');
  }
  createUniqueBuff(_entryId: string, _owner?: FightActor, _data?: EntryData): string | undefined {
    throw new Error('unbuilt');
  }
  getBuff<T extends BuffBase = BuffBase>(_uuid: string | number): T | undefined {
    throw new Error('unbuilt');
  }
  /** Found from the first update after its creation until the update that ends it. */
  getBuffByEntryId<T extends BuffBase = BuffBase>(_entryId: string): T | undefined {
    throw new Error('unbuilt');
  }
  /** The live buffs of a logic id, in one list that the next call refills. */
  getBuffsByEntryLogicId<T extends BuffBase = BuffBase>(_logicId: string): readonly T[] {
    throw new Error('unbuilt');
  }
  getBuffAmountByName(_name: string): number {
    throw new Error('unbuilt');
  }
  removeBuff(_uuid: string | number): void {
    throw new Error('unbuilt');
  }
  /** Forgets all buffs without ending them: marks and effects stay as they are. */
  clearBuff(): void {
    throw new Error('unbuilt');
  }
  destroy(): void {
    throw new Error('unbuilt');
  }
  update(_dt: number): boolean {
    throw new Error('unbuilt');
  }
  /** Calls back for every buff in key order, expired ones included, until true is answered. */
  forEachBuff(_callback: (buff: BuffBase) => unknown): void {
    throw new Error('unbuilt');
  }

  // Sums over the live buffs.

  getAttribute(_name: ATTRIBUTE, _base?: number, _trace?: AttributeTrace): number {
    throw new Error('unbuilt');
  }
  getHpMaxAdd(): number {
    throw new Error('unbuilt');
  }
  getCdFast(_skillKey: string): number {
    throw new Error('unbuilt');
  }
  getAmplifyDamage(): number {
    throw new Error('unbuilt');
  }

  // Hooks of the damage pipeline.

  onAttackBeforeEffect(_target: FightActor, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
  onHitBeforeEffect(_attacker: FightActor, _fightParams: FightParams): boolean {
    throw new Error('unbuilt');
  }
  onDeathBeforeEffect(_attacker: FightActor, _fightParams: FightParams): void {
    throw new Error('unbuilt');
  }
}
