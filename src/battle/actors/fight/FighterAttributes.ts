import {
  ACTOR_CATEGORY,
  ACTOR_TYPE,
  type ATTACK_ATTRIBUTE_TYPE,
  type ATTRIBUTE,
  type DETECTION_GROUP,
  ENTRY_CATEGORY,
  HURT_TYPE,
  RUNTIME_ENTRY_CATEGORY,
} from '../../../config/Const';
import { db } from '../../../config/db';
import type { XY } from '../../../platform/math/points';
import { LogicSparkCollider2D } from '../../collision/LogicSparkCollider2D';
import type { BuffBase, EntryData } from '../../effects/BuffBase';
import { type AttributeTrace, BuffSystem } from '../../effects/BuffSystem';
import { CTools_server } from '../../runtime/CTools_server';
import type { SkillBase } from '../../skills/SkillBase';
import { SkillSystem } from '../../skills/SkillSystem';
import { Actor } from '../Actor';
import type { ActorResLogicNode } from '../ActorResLogicNode';
import type { BuffShowParams } from '../BuffShowParams';
import type { BTNode } from '../tree/BTNode';
import { type AttributeRecord, type Attributes, type AttributeValue, defineAttributes } from './attributes';
import type { FightActor } from './FightActor';
import type { ShieldRecord } from './ShieldRecord';

const MAX_IMPRINT = 100;

const { clamp } = CTools_server;

/** Which entries added to an attribute, and which multiplied it, when it was last computed. */
export interface AttributeTraces {
  adds: AttributeTrace;
  factors: AttributeTrace;
}

export interface FighterAttributes extends Attributes {}

/** A fighter's attributes, gauges and entries. */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the getters are made from one table
export abstract class FighterAttributes extends Actor {
  _baseAttribute: AttributeRecord | undefined;
  /** Combined values by attribute, kept until `markPropertyDirty` drops them. */
  readonly attributeCache = new Map<string, number>();
  /** What made up each attribute's value; only heroes keep it. */
  readonly attributeTraces = new Map<string, AttributeTraces>();
  /** Source → dependent attribute → the keys under which it was registered. */
  private dependencies = new Map<string, Map<string, string[]>>();
  private readonly marked = new Set<string>();

  buffSystem!: BuffSystem;
  skillSystem!: SkillSystem;
  /** The list last given to `createEntries`. */
  curEntryIds: readonly string[] = [];

  attackAttributeType: ATTACK_ATTRIBUTE_TYPE = 'NONE';
  bChaos = false;
  bBloodline = false;
  bShiningBoss = false;
  lastAttackValue = 0;
  electricChainTransferCount = 0;
  logicColliders: LogicSparkCollider2D[] = [];

  _hp: number | undefined;
  _lastMaxHp = 0;
  _mp: number | undefined;
  _lastMaxMp = 0;
  shields: ShieldRecord[] = [];
  bInitedShield = false;
  private nextShieldUid = 1;
  private _anger = 0;
  private _moHuaValue = 0;
  private _toughness = -1;
  private _stanceValue = -1;
  private _balanceValue = -1;
  private _thunderboltImprint = 0;
  private _sparkImprint = 0;
  private _dir: XY | undefined;
  private readonly freeBuffParams: BuffShowParams[] = [];
  private bTouched = false;

  /** Every fighter is a `FightActor`: this class and `FighterBlows` are only its base classes. */
  protected get self(): FightActor {
    return this as unknown as FightActor;
  }

  // What concrete fighters override.

  recoverHp(_value: number, _bForce = false): void {}
  recoverMp(_value: number): void {}
  onHpChange(): void {}
  /** Buffs and skills stand still while this is false. */
  isCanUpdateEntry(): boolean {
    return true;
  }
  isInBreakToughness(): boolean {
    return false;
  }
  /** Whether others may choose this fighter as a target. */
  isCanSearch(): boolean {
    return true;
  }
  getDizzyAnim(): string {
    return 'dizzy';
  }
  abstract removeAllControl(): void;
  abstract updateEffects(dt: number): void;

  // Attributes.

  /** Base, buffs and skills combined; `base` counts only when nothing is cached. */
  getAttribute(name: ATTRIBUTE, base: number): number {
    const cached = this.attributeCache.get(name);
    if (cached !== undefined) return cached;
    const { buffSystem, skillSystem } = this;
    const traces = this.category === ACTOR_CATEGORY.ROLE ? this.emptyTraces(name) : undefined;
    const sum =
      buffSystem.getAttribute(name, base, traces?.adds) + skillSystem.getAttribute(name, base, traces?.adds);
    const value = sum * skillSystem.getAttributeMultiply(name, traces?.factors);
    this.attributeCache.set(name, value);
    return value;
  }
  private emptyTraces(name: ATTRIBUTE): AttributeTraces {
    let traces = this.attributeTraces.get(name);
    if (!traces) this.attributeTraces.set(name, (traces = { adds: [], factors: [] }));
    traces.adds.length = traces.factors.length = 0;
    return traces;
  }

  /** `ATTACK` as the buffs amplify it. */
  get damage(): number {
    return this.ATTACK * this.buffSystem.getAmplifyDamage();
  }

  /** Keeps values already cached: `clearAttributeCache` drops them. */
  setBaseAttribute(record: AttributeRecord): void {
    this._baseAttribute = record;
  }
  updateBaseAttribute(name: ATTRIBUTE, value: AttributeValue): void {
    const record = this._baseAttribute;
    if (!record) return;
    if (typeof value === 'object') record[name] = Object.assign(record[name] ?? {}, value);
    else record[name] = value;
    this.markPropertyDirty(name);
  }
  /** The record itself, not a copy. */
  getBaseAttribute(): AttributeRecord | undefined {
    return this._baseAttribute;
  }
  getBaseAttributeByKey<K extends ATTRIBUTE>(name: K): AttributeRecord[K] {
    return this._baseAttribute?.[name];
  }

  /** Marking the source then also marks the dependent. Sources are attributes or plain keys such as "hp". */
  registerDependency(key: string, source: string, dependent: string): void {
    let dependents = this.dependencies.get(source);
    if (!dependents) this.dependencies.set(source, (dependents = new Map()));
    const keys = dependents.get(dependent);
    if (!keys) dependents.set(dependent, [key]);
    else if (!keys.includes(key)) keys.push(key);
  }
  unregisterDependency(key: string, source: string, dependent: string): void {
    const dependents = this.dependencies.get(source);
    if (!dependents) {
      console.warn(`unregisterDependency: sourceProperty ${source} not found`);
      return;
    }
    const keys = dependents.get(dependent);
    if (!keys) {
      console.warn(`unregisterDependency: dependentProperty ${dependent} not found`);
      return;
    }
    const index = keys.indexOf(key);
    if (index >= 0) keys.splice(index, 1);
  }

  /** To be called whenever an addition to the attribute, or its multiplier, begins, changes or ends. */
  markPropertyDirty(source: string): void {
    this.markOnce(source);
    // `clear` allocates even for an empty set, and gauges are marked in every step.
    if (this.marked.size) this.marked.clear();
  }
  private markOnce(source: string): void {
    this.attributeCache.delete(source);
    const dependents = this.dependencies.get(source);
    if (!dependents) return;
    this.marked.add(source);
    for (const [dependent, keys] of dependents) {
      if (keys.length > 0 && !this.marked.has(dependent)) this.markOnce(dependent);
    }
  }
  clearAttributeCache(): void {
    this.attributeCache.clear();
  }
  clearAllCaches(): void {
    this.attributeCache.clear();
    this.dependencies.clear();
  }

  // Gauges.

  /** When the maximum changes, the value changes by the same difference, without limits. */
  get hp(): number {
    const max = this.HP;
    if (this._hp === undefined) this._hp = max;
    else if (max !== this._lastMaxHp) this._hp += max - this._lastMaxHp;
    this._lastMaxHp = max;
    return this._hp;
  }
  set hp(value: number) {
    if (value === this._hp) return;
    const { hp } = this;
    if (typeof value !== 'number' || Number.isNaN(value)) {
      console.error('扣血值异常');
      return;
    }
    const healed = value > hp ? hp + (value - hp) * (1 + this.RECOVER_HP_INCREASE_RATIO) : value;
    this._hp = clamp(healed, 0, this.HP);
    this.markPropertyDirty('hp');
    this.onHpChange();
    if (this.hp <= 0) this.removeAllControl();
  }

  get mp(): number {
    const max = this.MP;
    if (this._mp === undefined) this._mp = max;
    else if (max !== this._lastMaxMp) this._mp += max - this._lastMaxMp;
    this._lastMaxMp = max;
    return this._mp;
  }
  set mp(value: number) {
    const { mp } = this;
    if (typeof value !== 'number' || Number.isNaN(value)) {
      console.error('扣蓝值异常');
      return;
    }
    const restored = value > mp ? mp + (value - mp) * (1 + this.RECOVER_MP_INCREASE_RATIO) : value;
    this._mp = clamp(restored, 0, this.MP);
    this.markPropertyDirty('mp');
  }

  get hpRatio(): number {
    return this.hp / this.HP;
  }
  get bDead(): boolean {
    return this.hp <= 0;
  }
  get bShowBloodBar(): boolean {
    return !this.bDead;
  }
  get bloodHeight(): number {
    return this.height;
  }

  get anger(): number {
    return this._anger;
  }
  set anger(value: number) {
    this._anger = clamp(value, 0, this.ANGER_LIMIT);
  }
  get isAngerFull(): boolean {
    return this._anger >= this.ANGER_LIMIT;
  }
  get moHuaValue(): number {
    return this._moHuaValue;
  }
  set moHuaValue(value: number) {
    this._moHuaValue = clamp(value, 0, this.MO_HUA_LIMIT);
  }
  get isMoHuaFull(): boolean {
    return this._moHuaValue >= this.MO_HUA_LIMIT;
  }

  get toughness(): number {
    if (this._toughness === -1) this._toughness = this.TOUGHNESS || 0;
    return this._toughness;
  }
  set toughness(value: number) {
    this._toughness = clamp(value, 0, this.TOUGHNESS);
  }
  get stanceValue(): number {
    if (this._stanceValue === -1) this._stanceValue = this.STANCE || 0;
    return this._stanceValue;
  }
  set stanceValue(value: number) {
    this._stanceValue = clamp(value, 0, this.STANCE);
  }
  get balanceValue(): number {
    if (this._balanceValue === -1) this._balanceValue = this.BALANCE || 0;
    return this._balanceValue;
  }
  set balanceValue(value: number) {
    this._balanceValue = clamp(value, 0, this.BALANCE);
  }

  get thunderboltImprint(): number {
    return this._thunderboltImprint;
  }
  set thunderboltImprint(value: number) {
    this._thunderboltImprint = clamp(value, 0, MAX_IMPRINT);
  }
  get sparkImprint(): number {
    return this._sparkImprint;
  }
  set sparkImprint(value: number) {
    this._sparkImprint = clamp(value, 0, MAX_IMPRINT);
  }

  /** Writing copies the given vector into the fighter's own. */
  get dir(): XY | undefined {
    return this._dir;
  }
  set dir(value: Readonly<XY> | undefined) {
    if (!value) {
      this._dir = undefined;
      return;
    }
    this._dir ??= { x: 0, y: 0 };
    this._dir.x = value.x;
    this._dir.y = value.y;
  }

  getShield(): number {
    this.initShield();
    let total = 0;
    for (const shield of this.shields) total += shield.value;
    return total;
  }

  /** Answers the shield's uid; all shields together never exceed `HP`. */
  addShild(value: number, useWeight: number): number | undefined {
    if (!(value > 0)) return undefined;
    const room = this.HP - this.getShield();
    const amount = Math.min(value * (1 + this.SHIELD_INCREASE_RATIO), room);
    if (room <= 0) return undefined;
    const uid = this.nextShieldUid++;
    this.shields.push({ uid, value: amount, useWeight });
    this.shields.sort((a, b) => a.useWeight - b.useWeight);
    return uid;
  }

  /** Answers the damage left after the shields. */
  useShild(damage: number): number {
    this.initShield();
    const { shields } = this;
    let left = damage;
    while (left > 0 && shields.length > 0) {
      const last = shields[shields.length - 1];
      const absorbed = Math.min(last.value, left);
      left -= absorbed;
      last.value -= absorbed;
      if (last.value <= 0) shields.pop();
    }
    if (left < damage) this.controller.showHurtValue(this, damage - left, [HURT_TYPE.SHIELD]);
    return left;
  }

  private initShield(): void {
    if (this.bInitedShield) return;
    this.bInitedShield = true;
    if (this.SHIELD > 0) this.addShild(this.SHIELD, 0);
  }

  // Entries: the fighter's buffs and skills.

  createEntries(entryIds: readonly string[]): void {
    this.curEntryIds = entryIds;
    for (const id of entryIds) {
      const row = db.get_from_entry(id);
      if (row) this.createEntryWithUUID(id, row.uuid);
    }
  }

  /** Answers the key of the buff or skill. One that is already there only takes the parameters again. */
  createEntryWithUUID(entryId: string, uuid: string | number): string | null | undefined {
    switch (this.kindOf(entryId)) {
      case RUNTIME_ENTRY_CATEGORY.BUFF:
        return this.buffSystem.createBuffWithUUID(entryId, this.self, uuid);
      case RUNTIME_ENTRY_CATEGORY.SKILL:
        return this.skillSystem.createSkillWithUUID(entryId, uuid);
      case null:
        return null;
    }
    return undefined;
  }

  getEntryObj<T = BuffBase | SkillBase>(entryId: string, uuid?: string | number): T | null {
    const kind = this.kindOf(entryId);
    if (!kind) return null;
    const { buffSystem, skillSystem } = this;
    let found: unknown;
    if (kind === RUNTIME_ENTRY_CATEGORY.BUFF) {
      found = uuid ? buffSystem.getBuff(uuid) : buffSystem.getBuffByEntryId(entryId);
    } else {
      found = uuid ? skillSystem.getSkill(uuid) : skillSystem.getSkillByEntryId(entryId);
    }
    return (found as T | undefined) ?? null;
  }

  /** Makes a further buff or skill, without a fixed key. */
  createEntry(data: EntryData): string | null | undefined {
    switch (this.kindOf(data.entryId)) {
      case RUNTIME_ENTRY_CATEGORY.BUFF:
        return this.buffSystem.createBuff(data.entryId, this.self, data);
      case RUNTIME_ENTRY_CATEGORY.SKILL:
        return this.skillSystem.createSkill(data.entryId, data);
      case null:
        return null;
    }
    return undefined;
  }

  createUniqueEntry(entryId: string): string | null | undefined {
    switch (this.kindOf(entryId)) {
      case RUNTIME_ENTRY_CATEGORY.BUFF:
        return this.buffSystem.createUniqueBuff(entryId, this.self);
      case RUNTIME_ENTRY_CATEGORY.SKILL:
        return this.skillSystem.createUniqueSkill(entryId);
      case null:
        return null;
    }
    return undefined;
  }

  removeEntry(entryId: string): void {
    const kind = this.kindOf(entryId);
    if (!kind) return;
    const { uuid } = db.get_from_entry(entryId)!;
    if (kind === RUNTIME_ENTRY_CATEGORY.BUFF) this.buffSystem.removeBuff(uuid);
    else if (kind === RUNTIME_ENTRY_CATEGORY.SKILL) this.skillSystem.removeSkill(uuid);
  }

  clearEntries(): void {
    this.skillSystem.clearSkill();
    this.buffSystem.clearBuff();
  }

  /** Answers null for a missing row, which is reported, and for an entry that does nothing in battles. */
  private kindOf(entryId: string): RUNTIME_ENTRY_CATEGORY | null {
    const entry = db.get_from_entry(entryId, true);
    if (!entry) {
      console.error(`entryId:${entryId} not exist!`);
      return null;
    }
    const logic = db.get_from_entry_logic(entry.logic, true);
    if (!logic) {
      console.error(`entryId:${entryId}  logic:${entry.logic} not exist!`);
      return null;
    }
    return logic.category === ENTRY_CATEGORY.RUNTIME ? logic.runtimeCategory : null;
  }

  /** Adds a skill's branch to the fighter's tree and activates it. */
  addLogicNode(node: BTNode): void {
    this.root?.addChild(node);
    if (this.database) node.activate(this.database);
  }
  removeLogicNode(node: BTNode): void {
    this.root?.removeChild(node);
  }

  // Icons of the battle screen.

  getBuffParamsFromPool(): BuffShowParams {
    return (
      this.freeBuffParams.shift() ?? {
        id: '',
        value: '',
        restTimeProgress: 0,
        bActive: false,
        skillParams: [],
      }
    );
  }
  putBuffParams(record: BuffShowParams): void {
    this.freeBuffParams.push(record);
  }
  getAllShowBuffParams(): BuffShowParams[] {
    const all: BuffShowParams[] = [];
    this.skillSystem.forEachSkill((skill) => void all.push(...skill.getShowBuffParams()));
    this.buffSystem.forEachBuff((buff) => void all.push(...buff.getShowBuffParams()));
    return all;
  }

  // Life.

  override loadBaseData(): void {
    this.type = ACTOR_TYPE.DYNAMIC;
    this.buffSystem = new BuffSystem(this.self);
    this.skillSystem = new SkillSystem(this.self);
  }

  override init(): void {
    super.init();
    this.registerDependency('init1', 'BASE_HP_RATIO', 'HP');
    this.registerDependency('init2', 'FINAL_HP_RATIO', 'HP');
    this.registerDependency('init3', 'BASE_ATTACK_RATIO', 'ATTACK');
    this.registerDependency('init4', 'FINAL_ATTACK_RATIO', 'ATTACK');
    this.registerDependency('init5', 'BASE_DEFENSE_RATIO', 'DEFENSE');
    this.registerDependency('init6', 'FINAL_DEFENSE_RATIO', 'DEFENSE');
  }

  override update(dt: number): void {
    if (!this.bTouched) this.touchGauges();
    super.update(dt);
    // A monster that blows itself up is destroyed by its own tree.
    if (this._bDestoryed) return;
    this.updateEffects(dt);
    if (!this.isCanUpdateEntry()) return;
    this.buffSystem.update(dt);
    this.skillSystem.update(dt);
  }

  /**
   * The first reading of a gauge sets its value. The battle screen reads them in live runs only, so this
   * reads them all at one moment in every run.
   */
  private touchGauges(): void {
    this.bTouched = true;
    void [this.hp, this.mp, this.toughness, this.stanceValue, this.balanceValue, this.getShield()];
    void [this.ANGER_LIMIT, this.MO_HUA_LIMIT];
  }

  override destroy(): void {
    this.clearAllCaches();
    this.skillSystem?.destroy();
    this.buffSystem?.destroy();
    super.destroy();
  }

  override setLogicNode(node: ActorResLogicNode): void {
    this.logicColliders = node.getComponentsInChildren(LogicSparkCollider2D);
    for (const collider of this.logicColliders) {
      collider.system = this.controller.logicCollisionDetectionSystem;
      collider.Actor = this;
      collider.bInQudeTree = false;
      collider.setGroup(this.DETECTION_GROUP as DETECTION_GROUP);
    }
    super.setLogicNode(node);
  }
  /** The first headless collider. */
  get collider(): LogicSparkCollider2D | undefined {
    return this.logicColliders[0];
  }
}

defineAttributes(FighterAttributes.prototype);
