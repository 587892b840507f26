/*
 * Holds the skills of a fighter, builds them from their config rows and passes the battle's
 * questions on to them. Each skill is stored twice, under its key and under the logic id of its
 * entry, and two caches sit on top: the answer to a logic id and the list of skills that answer a
 * hook. Whatever adds or removes a skill has to keep all four in step and mark the skill's
 * attributes afterwards. Attribute walks combine the answers into a sum or a product; hook walks
 * call the skills one by one, and some stop at the first decisive answer.
 */
import type { ABNORMAL_STATE, ATTRIBUTE, CONTROL_STATE } from '../../config/Const';
import { db } from '../../config/db';
import type { FightActor } from '../actors/fight/FightActor';
import type { FightParams } from '../actors/fight/FightParams';
import { KeyOrderedMap, type Place } from '../actors/KeyOrderedMap';
import type { EntryData } from '../effects/BuffBase';
import type { AttributeTrace } from '../effects/BuffSystem';
import type { Coupled, CoupledSkills } from './CoupledSkills';
import type { SkillBase } from './SkillBase';
import type { SkillHooks } from './SkillHooks';

export type SkillClass = new (entryId: string, skillSystem: SkillSystem) => SkillBase;

type Places = readonly Place<SkillBase>[];

/**
 * One shared empty answer, so that a blow without extra attacks makes no new array.
 */
const NO_EXTRAS: readonly never[] = [];

/** The skills of one fighter. Every walk follows the order of their keys. */
export class SkillSystem {
  /**
   * Shared by all fighters and keyed by the script name of the logic row. Registering a name again
   * changes only the skills built afterwards.
   */
  static readonly registedSkillClass: Record<string, SkillClass> = {};
  static registerSkillClass(name: string, type: SkillClass): void {
    SkillSystem.registedSkillClass[name] = type;
  }

  private readonly skills = new KeyOrderedMap<SkillBase>();
  /**
   * The same skills grouped by the logic id of their entries; a skill must enter and leave this
   * together with `skills`.
   */
  private readonly skillsKeyMap = new Map<string, KeyOrderedMap<SkillBase>>();
  /** Null for a logic that the fighter lacks: debuffs ask for many of those in every step. */
  private readonly logicGetSkillCache = new Map<string, SkillBase | null>();
  /** The skills that override each hook: most override few, and every blow calls many. */
  private readonly answering = new Map<keyof SkillHooks, Places>();

  constructor(readonly actor: FightActor) {}

  // Making, finding, removing. The makers answer the skill's key, or nothing when its row or class is missing.

  createSkill(entryId: string, data?: EntryData): string | undefined {
    // Nothing is stored when the build fails. The skill goes under the UUID that it already has.
    const skill = this.build(entryId, data);
    if (skill) this.store(skill);
    return skill?.UUID;
  }

  /** The first skill of the entry, or a new one. */
  createUniqueSkill(entryId: string, data?: EntryData): string | undefined {
    // First in key order, which need not be the one created first; `data` is not used when one is
    // found.
    for (const place of this.skills.places) if (place.value?.entryId === entryId) return place.key;
    return this.createSkill(entryId, data);
  }

  /** A skill already under the key only takes the parameters again. */
  createSkillWithUUID(entryId: string, uuid: string | number, data?: EntryData): string | undefined {
    // A number and its text are the same key: 12 finds the skill stored under "12".
    const key = String(uuid);
    const known = this.skills.get(key);
    if (known) {
      // The object stays, with its state, and neither `init` nor `createAITree` runs again. The
      // entry id passed in is not compared with the skill's own.
      known.setParam(data);
      return key;
    }
    const skill = this.build(entryId, data);
    if (!skill) return undefined;
    // Has to come before `store`, which reads the UUID for both maps. While it is being built, the
    // skill still has its earlier one.
    skill.UUID = key;
    this.store(skill);
    return key;
  }

  /**
   * Makes a skill without storing it. A missing row or script ends quietly; only a script without
   * a registered class is reported.
   */
  private build(entryId: string, data?: EntryData): SkillBase | undefined {
    const entry = db.get_from_entry(entryId);
    const script = entry && db.get_from_entry_logic(entry.logic)?.script;
    if (!script) return undefined;
    // Only own keys count: a script named "toString" would otherwise find the method that every
    // plain object inherits.
    if (!Object.hasOwn(SkillSystem.registedSkillClass, script)) {
      console.error(`entryId:${entryId}  script:${script} not exist!`);
      return undefined;
    }
    const skill = new SkillSystem.registedSkillClass[script](entryId, this);
    // The order matters: the parameters are read after `init`, and the AI tree is added when they
    // are known. The skill is in none of the maps yet, so it cannot find itself by its key here.
    skill.init();
    skill.setParam(data);
    skill.createAITree();
    return skill;
  }

  private store(skill: SkillBase): void {
    const logicId = skill.entryCfg.logic;
    let ofLogic = this.skillsKeyMap.get(logicId);
    if (!ofLogic) this.skillsKeyMap.set(logicId, (ofLogic = new KeyOrderedMap()));
    ofLogic.set(skill.UUID, skill);
    // Only a cached "none" is dropped. A cached skill stays the answer even if the new key comes
    // before it: with "a" cached, adding "3" still answers "a".
    if (this.logicGetSkillCache.get(logicId) === null) this.logicGetSkillCache.delete(logicId);
    this.skills.set(skill.UUID, skill);
    // The lists were filtered from the earlier skills, so the new one would never be called.
    this.answering.clear();
    // Attributes that the skill read while it was being made have been cached without what it adds.
    skill.markAttributes();
  }

  getSkill<T extends SkillBase = SkillBase>(uuid: string | number): T | undefined {
    // The type is the caller's word; nothing checks that the skill is of that class.
    return this.skills.get(uuid) as T | undefined;
  }
  getSkillByEntryId<T extends SkillBase = SkillBase>(entryId: string): T | undefined {
    // Only the logic id counts from here on, so the answer may belong to another entry that shares
    // the logic.
    const logicId = db.get_from_entry(entryId)?.logic;
    return logicId === undefined ? undefined : this.getSkillByEntryLogicId<T>(logicId);
  }
  /** The first skill of the logic id, the same one at every call while it lives. */
  getSkillByEntryLogicId<Id extends keyof CoupledSkills>(logicId: Id): Coupled<Id> | undefined;
  getSkillByEntryLogicId<T extends SkillBase = SkillBase>(logicId: string): T | undefined;
  getSkillByEntryLogicId(logicId: string): SkillBase | undefined {
    const cached = this.logicGetSkillCache.get(logicId);
    // Three cases: undefined means not asked yet, null means known to be lacking, and anything
    // else is the skill.
    if (cached !== undefined) return cached ?? undefined;
    const first = this.skillsKeyMap.get(logicId)?.places[0]?.value;
    this.logicGetSkillCache.set(logicId, first ?? null);
    return first;
  }
  deleteSkillCache(skill: SkillBase): void {
    const logicId = skill.entryCfg.logic;
    // The end of another skill with the same logic leaves the answer alone. Once it is dropped,
    // the next lookup takes the first skill left in the group.
    if (this.logicGetSkillCache.get(logicId) === skill) this.logicGetSkillCache.delete(logicId);
  }

  removeSkill(uuid: string | number): void {
    const skill = this.skills.get(uuid);
    if (!skill) return;
    // Leaves its group before it ends, so that a fresh lookup by logic id made meanwhile finds the
    // next skill and does not cache this one again.
    this.skillsKeyMap.get(skill.entryCfg.logic)?.delete(uuid);
    // Still in `skills` while it ends: it can be found by its key, and what it adds still counts
    // until the next line.
    skill.destroy();
    this.skills.delete(uuid);
    this.answering.clear();
    // Attributes that the skill read while it ended have been cached with what it added.
    skill.markAttributes();
  }
  clearSkill(): void {
    const ended: SkillBase[] = [];
    // The block returns nothing, so the walk cannot be cut short by what `destroy` answers.
    this.forEachSkill((skill) => {
      skill.destroy();
      ended.push(skill);
    });
    this.skills.clear();
    this.skillsKeyMap.clear();
    this.answering.clear();
    // Marked only when the maps are empty, so that attributes computed from now on contain none of
    // the ended skills; the list is needed because the maps no longer know them.
    for (const skill of ended) skill.markAttributes();
    // Cleared last: a skill that ends may have looked up one that had ended before it.
    this.logicGetSkillCache.clear();
  }
  destroy(): void {
    this.clearSkill();
  }

  update(dt: number): boolean {
    for (const place of this.skills.places) this.skills.at(place)?.update(dt);
    return true;
  }
  clearAllSkillEff(): void {
    for (const place of this.skills.places) this.skills.at(place)?.clearSkillEff();
  }
  /** Calls back for every skill in key order until true is answered. */
  forEachSkill(callback: (skill: SkillBase) => unknown): void {
    for (const place of this.skills.places) {
      const skill = this.skills.at(place);
      // Only true itself stops the walk; other truthy answers, such as an object, do not.
      if (skill && callback(skill) === true) return;
    }
  }

  // Attributes: the sum, and the product of (1 + answer).

  getAttribute(name: ATTRIBUTE, base = 0, trace?: AttributeTrace): number {
    // Every skill gets the same base, not the running sum: with a base of 100, shares of 0.5 and
    // 0.2 give 50 + 20 = 70. The base itself is not part of the result.
    let sum = 0;
    for (const { value: skill } of this.skills.places) {
      const add = skill?.getAttributeAddValue(name, base);
      // Zero, undefined and NaN are all passed over, so they neither spoil the sum nor appear in
      // the trace.
      if (!skill || !add) continue;
      sum += add;
      trace?.push([skill.entryId, add]);
    }
    return sum;
  }
  getAttributeMultiply(name: ATTRIBUTE, trace?: AttributeTrace): number {
    let product = 1;
    for (const { value: skill } of this.skills.places) {
      if (!skill) continue;
      // The addition comes first, then `|| 0`: an answer of 0.5 gives 1.5, −1 gives 0, and NaN
      // gives 0 too, which makes the whole product 0. A skill that changes nothing has to answer
      // 0.
      const factor = 1 + skill.getAttributeAddValueMultiply(name) || 0;
      // Keeps skills without effect out of the trace.
      if (factor === 1) continue;
      product *= factor;
      trace?.push([skill.entryId, factor]);
    }
    return product;
  }

  // Hooks of the damage pipeline, one for each of the skill's.

  onNormalAttackBeforeEffect(target: FightActor, fightParams: FightParams): void {
    // All skills get the same `fightParams` object, so each sees what the ones before it have
    // changed. The other hooks that take it work alike.
    for (const place of this.placesOf('onNormalAttackBeforeEffect'))
      this.skills.at(place)?.onNormalAttackBeforeEffect(target, fightParams);
  }
  onAbnormalAttackBefore(target: FightActor, fightParams: FightParams): void {
    for (const place of this.placesOf('onAbnormalAttackBefore'))
      this.skills.at(place)?.onAbnormalAttackBefore(target, fightParams);
  }
  onAttackBeforeEffect(target: FightActor, fightParams: FightParams): void {
    for (const place of this.placesOf('onAttackBeforeEffect'))
      this.skills.at(place)?.onAttackBeforeEffect(target, fightParams);
  }
  onAttackBeforeEffect_2(target: FightActor, fightParams: FightParams): void {
    // A separate walk, not a second call inside the first one: a skill could otherwise miss the
    // factors of those that come after it.
    for (const place of this.placesOf('onAttackBeforeEffect_2'))
      this.skills.at(place)?.onAttackBeforeEffect_2(target, fightParams);
  }
  onAttackAfterEffect(target: FightActor, fightParams: FightParams): void {
    for (const place of this.placesOf('onAttackAfterEffect'))
      this.skills.at(place)?.onAttackAfterEffect(target, fightParams);
  }
  onAttackExtraAttacks(target: FightActor, fightParams: FightParams): readonly Partial<FightParams>[] {
    const places = this.placesOf('onAttackExtraAttacks');
    if (!places.length) return NO_EXTRAS;
    // The answers are joined in key order; a skill that answers two objects adds two blows.
    return places.flatMap((place) => this.skills.at(place)?.onAttackExtraAttacks(target, fightParams) ?? []);
  }
  onAttackAnimAfterEffect(): void {
    for (const place of this.placesOf('onAttackAnimAfterEffect'))
      this.skills.at(place)?.onAttackAnimAfterEffect();
  }
  onBreakAfterEffect(target: FightActor, fightParams: FightParams): void {
    for (const place of this.placesOf('onBreakAfterEffect'))
      this.skills.at(place)?.onBreakAfterEffect(target, fightParams);
  }
  onKillAfterEffect(target: FightActor, fightParams: FightParams): void {
    for (const place of this.placesOf('onKillAfterEffect'))
      this.skills.at(place)?.onKillAfterEffect(target, fightParams);
  }
  onParryAfterEffect(attacker: FightActor, fightParams: FightParams): void {
    for (const place of this.placesOf('onParryAfterEffect'))
      this.skills.at(place)?.onParryAfterEffect(attacker, fightParams);
  }
  onHitAfterEffect(attacker: FightActor, fightParams: FightParams): void {
    for (const place of this.placesOf('onHitAfterEffect'))
      this.skills.at(place)?.onHitAfterEffect(attacker, fightParams);
  }
  onAddAbnormalAfter(state: ABNORMAL_STATE, target: FightActor): void {
    for (const place of this.placesOf('onAddAbnormalAfter'))
      this.skills.at(place)?.onAddAbnormalAfter(state, target);
  }
  isInvincible(attacker: FightActor, fightParams: FightParams): boolean {
    // Skills after the first true are not asked, so none may count on this call for work of its
    // own.
    for (const place of this.placesOf('isInvincible'))
      if (this.skills.at(place)?.isInvincible(attacker, fightParams)) return true;
    return false;
  }
  onAddControlBefore(state: CONTROL_STATE, attacker: FightActor): boolean {
    for (const place of this.placesOf('onAddControlBefore'))
      if (this.skills.at(place)?.onAddControlBefore(state, attacker)) return true;
    return false;
  }
  /** Asks the skills by falling weight; the first true cancels the hit. */
  onHitBeforeEffect(attacker: FightActor, fightParams: FightParams): boolean {
    for (const place of byWeight(this.placesOf('onHitBeforeEffect'), 'onHitBeforeWeight'))
      if (this.skills.at(place)?.onHitBeforeEffect(attacker, fightParams)) return true;
    return false;
  }
  /** Asks the skills by falling weight, until one has saved the fighter. */
  onDeathBeforeEffect(attacker: FightActor, fightParams: FightParams): void {
    for (const place of byWeight(this.placesOf('onDeathBeforeEffect'), 'onDeathBeforeWeight')) {
      this.skills.at(place)?.onDeathBeforeEffect(attacker, fightParams);
      // The hook answers nothing, so the fighter himself is checked after each skill; the first
      // one is asked in any case.
      if (!this.actor.bDead) return;
    }
  }

  /**
   * Filters the skills once per hook and keeps the result until a skill is stored or removed. The
   * list is a copy, so a skill added during a walk over it is first called in the next walk.
   */
  private placesOf(hook: keyof SkillHooks): Places {
    // A fighter without skills gets the empty list at once, and no entry is cached for him.
    if (!this.skills.size) return this.skills.places;
    let places = this.answering.get(hook);
    if (!places) {
      places = this.skills.places.filter(({ value }) => value?.answers(hook));
      this.answering.set(hook, places);
    }
    return places;
  }
}

type Weight = 'onHitBeforeWeight' | 'onDeathBeforeWeight';

/** Equal weights keep their order. */
function byWeight(places: Places, weight: Weight): Places {
  // While no skill has a weight, the usual case costs neither a copy nor a sort.
  for (const { value } of places) {
    if (value?.[weight]) {
      // Sorts a copy, because the list itself is cached for the hook and has to stay in key order.
      // Weights of 0, 1 and 2 for a, b and c give c, b, a; a negative weight comes after those
      // without one.
      return [...places].sort((a, b) => (b.value?.[weight] ?? 0) - (a.value?.[weight] ?? 0));
    }
  }
  return places;
}
