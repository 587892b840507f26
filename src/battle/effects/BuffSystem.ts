import type { ATTRIBUTE } from '../../config/Const';
import { db } from '../../config/db';
import type { FightActor } from '../actors/fight/FightActor';
import type { FightParams } from '../actors/fight/FightParams';
import { KeyOrderedMap, type Place } from '../actors/KeyOrderedMap';
import type { _GameContext } from '../runtime/_GameContext';
import { BuffBase, type EntryData } from './BuffBase';

export type BuffClass = new (entryId: string, buffSystem: BuffSystem, buffName: string) => BuffBase;
/** Where a value comes from: [entry id, contribution]. */
export type AttributeTrace = [entryId: string, value: number][];

/** The buffs that sit on one fighter. Every walk follows the order of their keys. */
export class BuffSystem {
  static readonly registedBuffClass: Record<string, BuffClass> = {};
  static registerBuffClass(name: string, type: BuffClass): void {
    BuffSystem.registedBuffClass[name] = type;
  }

  private readonly buffs = new KeyOrderedMap<BuffBase>();
  /** The buffs that `getBuffByEntryId` finds; only `update` adds to them. */
  private readonly buffCache = new Map<string, BuffBase>();
  private readonly entryLogicBuffs: BuffBase[] = [];
  /** Whether any buff so far overrides `getHpMaxAdd`, or `getCdFast`: every step asks for both sums. */
  private bHpMaxAdd = false;
  private bCdFast = false;

  constructor(readonly actor: FightActor) {}

  get bCallerValid(): boolean {
    return this.actor.bCallerValid;
  }
  get gameContext(): _GameContext {
    return this.actor.gameContext;
  }

  // Making, finding, removing. The makers answer the buff's key, or nothing when its row or class is missing.

  createBuff(entryId: string, owner?: FightActor, data?: EntryData): string | undefined {
    const buff = this.build(entryId, owner, data);
    if (buff) this.store(buff);
    return buff?.UUID;
  }

  /** A buff already under the key only takes the parameters again. */
  createBuffWithUUID(
    entryId: string,
    owner: FightActor | undefined,
    uuid: string | number,
    data?: EntryData,
  ): string | undefined {
    const key = String(uuid);
    const known = this.buffs.get(key);
    if (known) {
      known.setParam(data);
      return key;
    }
    const buff = this.build(entryId, owner, data);
    if (!buff) return undefined;
    buff.UUID = key;
    this.store(buff);
    return key;
  }

  /** The first buff of the entry, live or expired, or a new one. */
  createUniqueBuff(entryId: string, owner?: FightActor, data?: EntryData): string | undefined {
    for (const place of this.buffs.places) if (place.value?.entryId === entryId) return place.key;
    return this.createBuff(entryId, owner, data);
  }

  private build(entryId: string, owner?: FightActor, data?: EntryData): BuffBase | undefined {
    const entry = db.get_from_entry(entryId);
    const script = entry && db.get_from_entry_logic(entry.logic)?.script;
    if (!script) return undefined;
    if (!Object.hasOwn(BuffSystem.registedBuffClass, script)) {
      console.error(`entryId:${entryId}  script:${script} not exist!`);
      return undefined;
    }
    const buff = new BuffSystem.registedBuffClass[script](entryId, this, script);
    buff.life = -1;
    buff.init();
    buff.setParam(data);
    buff.setOwner(owner);
    return buff;
  }

  private store(buff: BuffBase): void {
    this.buffs.set(buff.UUID, buff);
    if (buff.getHpMaxAdd !== BuffBase.prototype.getHpMaxAdd) this.bHpMaxAdd = true;
    if (buff.getCdFast !== BuffBase.prototype.getCdFast) this.bCdFast = true;
    // Attributes that the buff read while it was being made have been cached without what it adds.
    buff.markAttributes();
  }

  getBuff<T extends BuffBase = BuffBase>(uuid: string | number): T | undefined {
    return this.buffs.get(uuid) as T | undefined;
  }
  /** Finds a buff from the first update after its creation until the update that ends it. */
  getBuffByEntryId<T extends BuffBase = BuffBase>(entryId: string): T | undefined {
    return this.buffCache.get(entryId) as T | undefined;
  }
  /** The live buffs of a logic id, in one list that the next call refills. */
  getBuffsByEntryLogicId<T extends BuffBase = BuffBase>(logicId: string): readonly T[] {
    const found = this.entryLogicBuffs;
    found.length = 0;
    for (const { value: buff } of this.buffs.places) {
      if (buff?.bAlive && buff.logicCfg.id === logicId) found.push(buff);
    }
    return found as T[];
  }
  getBuffAmountByName(name: string): number {
    let amount = 0;
    for (const { value: buff } of this.buffs.places) if (buff?.bAlive && buff.buffName === name) amount++;
    return amount;
  }

  removeBuff(uuid: string | number): void {
    this.buffs.get(uuid)?.destroy();
    this.buffs.delete(uuid);
  }
  /** Ends a buff between two updates. If it stayed stored, it would take layers although it can hold none. */
  dispel(buff: BuffBase): void {
    this.removeBuff(buff.UUID);
    this.uncache(buff.entryId);
  }
  private cache(buff: BuffBase): void {
    const last = this.buffCache.get(buff.entryId);
    if (last) last.bCached = false;
    this.buffCache.set(buff.entryId, buff);
    buff.bCached = true;
  }
  private uncache(entryId: string): void {
    const buff = this.buffCache.get(entryId);
    if (buff) buff.bCached = false;
    this.buffCache.delete(entryId);
  }
  /** Forgets all buffs without ending them: their marks and effects stay as they are. */
  clearBuff(): void {
    this.buffs.clear();
    this.buffCache.clear();
  }
  destroy(): void {
    this.forEachBuff((buff) => void buff.destroy());
    this.buffs.clear();
    this.buffCache.clear();
  }

  update(dt: number): boolean {
    for (const place of this.buffs.places) {
      const buff = this.buffs.at(place);
      if (!buff) continue;
      if (buff.bAlive && buff.isCanEffect()) buff.update(dt);
      if (buff.bAlive) {
        if (!buff.bCached) this.cache(buff);
      } else {
        this.removeBuff(place.key);
        this.uncache(buff.entryId);
      }
    }
    return true;
  }

  /** Every buff, expired ones included, until the callback answers true. */
  forEachBuff(callback: (buff: BuffBase) => unknown): void {
    for (const place of this.buffs.places) {
      const buff = this.buffs.at(place);
      if (buff && callback(buff) === true) return;
    }
  }

  // Sums over the live buffs.

  getAttribute(name: ATTRIBUTE, base = 0, trace?: AttributeTrace): number {
    let sum = base;
    for (const { value: buff } of this.buffs.places) {
      if (!buff?.bAlive || !buff.isCanEffect()) continue;
      const add = buff.getAttributeAddValue(name, base);
      sum += add;
      if (add !== 0) trace?.push([buff.entryId, add]);
    }
    return sum;
  }
  getAmplifyDamage(): number {
    let sum = 1;
    for (const { value: buff } of this.buffs.places) if (buff?.bAlive) sum += buff.getAmplifyDamage();
    return sum;
  }
  getHpMaxAdd(): number {
    let sum = 0;
    if (!this.bHpMaxAdd) return sum;
    for (const { value: buff } of this.buffs.places) if (buff?.bAlive) sum += buff.getHpMaxAdd();
    return sum;
  }
  getCdFast(skillKey: string): number {
    let sum = 0;
    if (!this.bCdFast) return sum;
    for (const { value: buff } of this.buffs.places) if (buff?.bAlive) sum += buff.getCdFast(skillKey);
    return sum;
  }

  // Hooks of the damage pipeline; buffs that have expired but are still stored take part.

  onAttackBeforeEffect(target: FightActor, fightParams: FightParams): void {
    for (const place of this.buffs.places) this.buffs.at(place)?.onAttackBeforeEffect(target, fightParams);
  }
  /** Asks the buffs by falling weight; the first true cancels the hit. */
  onHitBeforeEffect(attacker: FightActor, fightParams: FightParams): boolean {
    let { places } = this.buffs;
    if (places.some(isWeighted)) places = [...places].sort(byWeight);
    for (const place of places) {
      if (this.buffs.at(place)?.onHitBeforeEffect(attacker, fightParams)) return true;
    }
    return false;
  }
  onDeathBeforeEffect(attacker: FightActor, fightParams: FightParams): void {
    for (const place of this.buffs.places) this.buffs.at(place)?.onDeathBeforeEffect(attacker, fightParams);
  }
}

const weightOf = (place: Place<BuffBase>): number => place.value?.onHitBeforeWeight ?? 0;
const isWeighted = (place: Place<BuffBase>): boolean => weightOf(place) !== 0;
const byWeight = (a: Place<BuffBase>, b: Place<BuffBase>): number => weightOf(b) - weightOf(a);
