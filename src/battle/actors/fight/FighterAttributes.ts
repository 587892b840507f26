import type { ATTACK_ATTRIBUTE_TYPE, ATTRIBUTE } from '../../../config/Const';
import type { BuffBase } from '../../effects/BuffBase';
import type { BuffSystem } from '../../effects/BuffSystem';
import type { SkillBase } from '../../skills/SkillBase';
import type { SkillSystem } from '../../skills/SkillSystem';
import { Actor } from '../Actor';
import type { LogicCollider, LogicNode } from '../awaited';
import type { BuffShowParams } from '../BuffShowParams';
import type { Point } from '../Point';
import type { RenderNode } from '../RenderNode';
import type { BTNode } from '../tree/BTNode';
import type { AttributeRecord, Attributes, AttributeValue } from './attributes';
import type { ShieldRecord } from './ShieldRecord';

export interface FighterAttributes extends Attributes {}

/** A fighter's attributes, gauges and entries. */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the getters are made from one table
export abstract class FighterAttributes extends Actor {
  _baseAttribute: AttributeRecord | undefined;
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
  shields: ShieldRecord[] = [];
  logicColliders: LogicCollider[] = [];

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

  // Attributes.

  /** Base, buffs and skills combined; `base` counts only when nothing is cached. */
  getAttribute(_name: ATTRIBUTE, _base: number): number {
    throw new Error('unbuilt');
  }
  /** Keeps values already cached: `clearAttributeCache` drops them. */
  setBaseAttribute(_record: AttributeRecord): void {
    throw new Error('unbuilt');
  }
  updateBaseAttribute(_name: ATTRIBUTE, _value: AttributeValue): void {
    throw new Error('unbuilt');
  }
  getBaseAttribute(): AttributeRecord {
    throw new Error('unbuilt');
  }
  getBaseAttributeByKey(_name: ATTRIBUTE): any {
    throw new Error('unbuilt');
  }
  /** Sources are attributes or plain keys such as "hp". */
  registerDependency(_key: string, _source: string, _dependent: string): void {
    throw new Error('unbuilt');
  }
  unregisterDependency(_key: string, _source: string, _dependent: string): void {
    throw new Error('unbuilt');
  }
  /** To be called whenever an addition or multiplier of the attribute begins, changes or ends. */
  markPropertyDirty(_source: string): void {
    throw new Error('unbuilt');
  }
  clearAttributeCache(): void {
    throw new Error('unbuilt');
  }
  clearAllCaches(): void {
    throw new Error('unbuilt');
  }

  // Gauges.

  get hp(): number {
    throw new Error('unbuilt');
  }
  set hp(_value: number) {
    throw new Error('unbuilt');
  }
  get mp(): number {
    throw new Error('unbuilt');
  }
  set mp(_value: number) {
    throw new Error('unbuilt');
  }
  get hpRatio(): number {
    throw new Error('unbuilt');
  }
  get bDead(): boolean {
    throw new Error('unbuilt');
  }
  get bShowBloodBar(): boolean {
    return !this.bDead;
  }
  get bloodHeight(): number {
    return this.height;
  }
  get anger(): number {
    throw new Error('unbuilt');
  }
  set anger(_value: number) {
    throw new Error('unbuilt');
  }
  get isAngerFull(): boolean {
    throw new Error('unbuilt');
  }
  get moHuaValue(): number {
    throw new Error('unbuilt');
  }
  set moHuaValue(_value: number) {
    throw new Error('unbuilt');
  }
  get isMoHuaFull(): boolean {
    throw new Error('unbuilt');
  }
  get toughness(): number {
    throw new Error('unbuilt');
  }
  set toughness(_value: number) {
    throw new Error('unbuilt');
  }
  get stanceValue(): number {
    throw new Error('unbuilt');
  }
  set stanceValue(_value: number) {
    throw new Error('unbuilt');
  }
  get balanceValue(): number {
    throw new Error('unbuilt');
  }
  set balanceValue(_value: number) {
    throw new Error('unbuilt');
  }
  get thunderboltImprint(): number {
    throw new Error('unbuilt');
  }
  set thunderboltImprint(_value: number) {
    throw new Error('unbuilt');
  }
  get sparkImprint(): number {
    throw new Error('unbuilt');
  }
  set sparkImprint(_value: number) {
    throw new Error('unbuilt');
  }
  /** Writing copies the given vector into the fighter's own. */
  get dir(): Point | undefined {
    throw new Error('unbuilt');
  }
  set dir(_value: Readonly<Point> | undefined) {
    throw new Error('unbuilt');
  }
  getShield(): number {
    throw new Error('unbuilt');
  }
  addShild(_value: number, _useWeight: number): number | undefined {
    throw new Error('unbuilt');
  }
  /** Answers the damage left after the shields. */
  useShild(_damage: number): number {
    throw new Error('unbuilt');
  }

  // Entries: the fighter's buffs and skills.

  createEntries(_entryIds: readonly string[]): void {
    throw new Error('unbuilt');
  }
  createEntryWithUUID(_entryId: string, _uuid: string | number): string | null | undefined {
    throw new Error('unbuilt');
  }
  getEntryObj(_entryId: string, _uuid?: string | number): BuffBase | SkillBase | null {
    throw new Error('unbuilt');
  }
  createEntry(_data: { entryId: string; params?: readonly string[] }): string | null | undefined {
    throw new Error('unbuilt');
  }
  createUniqueEntry(_entryId: string): string | null | undefined {
    throw new Error('unbuilt');
  }
  removeEntry(_entryId: string): void {
    throw new Error('unbuilt');
  }
  clearEntries(): void {
    throw new Error('unbuilt');
  }
  /** Adds a skill's branch to the fighter's tree and activates it. */
  addLogicNode(_node: BTNode): void {
    throw new Error('unbuilt');
  }
  removeLogicNode(_node: BTNode): void {
    throw new Error('unbuilt');
  }

  // Icons of the battle screen.

  getBuffParamsFromPool(): BuffShowParams {
    throw new Error('unbuilt');
  }
  putBuffParams(_record: BuffShowParams): void {
    throw new Error('unbuilt');
  }
  getAllShowBuffParams(): BuffShowParams[] {
    throw new Error('unbuilt');
  }

  // Life.

  override loadBaseData(): void {
    throw new Error('unbuilt');
  }
  override setLogicNode(_node: LogicNode): void {
    throw new Error('unbuilt');
  }
  override setResNode(_node: RenderNode | undefined): void {
    throw new Error('unbuilt');
  }
  /** The first headless collider. */
  get collider(): LogicCollider {
    return this.logicColliders[0];
  }
}
