import type { ACTOR_CATEGORY, ATTACK_ATTRIBUTE_TYPE, HURT_TYPE } from '../../../config/Const';
import type {
  Actor,
  BOX,
  EffectParams,
  EffSpine,
  FightActor,
  FightParams,
  ItemStack,
  LifeEffect,
  MonsterBase,
} from './awaited';
import { BattleField, type Point } from './BattleField';

export interface BulletConfig {
  name: string;
  category?: ACTOR_CATEGORY;
  id?: string | number;
  parent?: any;
  uuid?: number;
  skillSource?: any;
  hitPrefab?: string;
  breakRatio?: number;
  repelDistance?: number;
  factor?: number;
  penetrationNum?: number;
  attackAttributeType?: ATTACK_ATTRIBUTE_TYPE;
  hitFunc?: (...args: any[]) => unknown;
  targetPos?: Point;
  bIgnoreFadeIn?: boolean;
}

/** What fighters make and take back: bullets, field objects, records, effects, loot, throws. */
export abstract class BattleServices extends BattleField {
  static readonly registedFightActorClass: Record<string, new (...args: any[]) => FightActor> = {};
  static readonly registedLinkActorClass: Record<string, new (...args: any[]) => Actor> = {};
  static registerFightActorClass(_name: string, _type: new (...args: any[]) => FightActor): void {
    throw new Error('unbuilt');
  }
  static registerLinkActorClass(_key: string, _type: new (...args: any[]) => Actor): void {
    throw new Error('unbuilt');
  }

  /** Everything won so far: one entry per item id, or one per piece for items with a uuid. */
  accumulateDropItems: ItemStack[] = [];
  /** The hero's damage by hurt type. */
  damageInfo: Partial<Record<HURT_TYPE, number>> = {};

  createBullet(
    _pos: Point,
    _config: BulletConfig,
    _baseAttribute: Record<string, any>,
    _entryIds: readonly any[],
    _attackSource?: FightActor,
  ): FightActor {
    throw new Error('unbuilt');
  }
  addLinkActor(_owner: Actor, _key: string, _extra?: any): Actor {
    throw new Error('unbuilt');
  }
  /** Puts a fresh actor on the field: controller, layer, resources, active, mapped. */
  initActorShow(_actor: Actor): void {
    throw new Error('unbuilt');
  }
  addProp(_owner: Actor, _pos: Point, _propId: string, _propSkill: any): Actor {
    throw new Error('unbuilt');
  }
  addSheep(_monster: MonsterBase, _life: number): Actor {
    throw new Error('unbuilt');
  }

  getFightParamsFromPool(): FightParams {
    throw new Error('unbuilt');
  }
  putFightParams(_params: FightParams): void {
    throw new Error('unbuilt');
  }
  getEffParamsFromPool(): EffectParams {
    throw new Error('unbuilt');
  }
  putEffParams(_params: EffectParams): void {
    throw new Error('unbuilt');
  }

  addDropItem(_source: Actor, _item: ItemStack, _target: Point, _delay: number, _extra?: any): void {
    throw new Error('unbuilt');
  }
  dropItemMultiple(_monster: MonsterBase): void {
    throw new Error('unbuilt');
  }
  /** Answers how long the burst takes, in seconds. */
  dropBoxMultiple(_box: BOX, _holder: any): number {
    throw new Error('unbuilt');
  }
  addAccumulateDropItems(_items: readonly ItemStack[]): void {
    throw new Error('unbuilt');
  }
  addKillMonsterIdx(_idx: number): void {
    throw new Error('unbuilt');
  }
  getBoxDropPet(_items: readonly ItemStack[]): ItemStack | undefined {
    throw new Error('unbuilt');
  }
  addThrowItem(
    _thrower: Actor,
    _offset: Point,
    _target: Point,
    _propId: string,
    _star: number,
    _onLanding: () => void,
  ): void {
    throw new Error('unbuilt');
  }

  // Presentation: in a logic-only run the calls below do nothing and answer nothing.

  addEffect(_params: EffectParams): LifeEffect | undefined {
    throw new Error('unbuilt');
  }
  addSpineEff(_params: EffectParams): EffSpine | undefined {
    throw new Error('unbuilt');
  }
  recycleLifeEffect(_effect: LifeEffect, _prefab: string): void {
    throw new Error('unbuilt');
  }
  getLifeEffParamPool(): Record<string, LifeEffect[]> {
    throw new Error('unbuilt');
  }
  showHurtValue(
    _actor: Actor,
    _value: number,
    _hurtTypes: HURT_TYPE[],
    _attackAttributeType?: ATTACK_ATTRIBUTE_TYPE,
  ): void {
    throw new Error('unbuilt');
  }
  clearAllHurtAnimations(): void {
    throw new Error('unbuilt');
  }
  setOnlyShowSpeHurtValue(_flag: boolean): void {
    throw new Error('unbuilt');
  }
  addShadow(_duration: number, _opacity: number, _fadeOutTime = 0.3): void {
    throw new Error('unbuilt');
  }
  addSMonsterShadow(_monster: MonsterBase, _duration = 1): Actor | undefined {
    throw new Error('unbuilt');
  }
  addScreenBreak(_duration: number, _opacity: number): Actor | undefined {
    throw new Error('unbuilt');
  }
  getBagPos(): Point {
    throw new Error('unbuilt');
  }
  getCenterPos(): Point {
    throw new Error('unbuilt');
  }
}
