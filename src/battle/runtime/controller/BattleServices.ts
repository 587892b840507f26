/*
 * Creates what fighters put on the field, banks the loot they win and passes display requests on
 * to the presentation. Bullets and linked actors come from two static registries by key, while
 * boxes, bubbles, drops and thrown items come from `make`; each is then given its controller, set
 * up and mapped. Loot is banked before anything flies, so the result does not depend on the
 * animation. Fight and effect records circulate through two pools, and whoever puts one back must
 * let go of it. Without a `presentation`, the effect methods return their record to the pool
 * themselves.
 */
import {
  type ACTOR_CATEGORY,
  type ATTACK_ATTRIBUTE_TYPE,
  GAME_LAYER,
  type HURT_TYPE,
  ITEM_ID,
} from '../../../config/Const';
import { db } from '../../../config/db';
import type { XY } from '../../../platform/math/points';
import type { Actor } from '../../actors/Actor';
import type { EffectParams } from '../../actors/EffectParams';
import type { AttributeRecord } from '../../actors/fight/attributes';
import type { FightActor } from '../../actors/fight/FightActor';
import { FightParams } from '../../actors/fight/FightParams';
import type { BOX } from '../../actors/map/BOX';
import type { NpcDialogue } from '../../actors/map/NpcDialogue';
import type { MonsterBase } from '../../actors/monsters/MonsterBase';
import type { BulletBase } from '../../effects/bullets/BulletBase';
import type { PropObject } from '../../effects/fieldobjects/PropObject';
import type { Sheep } from '../../effects/fieldobjects/Sheep';
import type { SkillBase } from '../../skills/SkillBase';
import type { EffSpine } from '../../view/effects/EffSpine';
import type { LifeEffect } from '../../view/effects/LifeEffect';
import { type ClassOf, ClassRegistry } from '../ClassRegistry';
import type { ItemStack, MonsterResultInfo } from '../PlayerSnapShot';
import { BattleHits } from './BattleHits';
import type { BattlePresentation } from './BattlePresentation';
import { make } from './fieldClasses';

/**
 * What a bullet is built from. `createBullet` fills the gaps: the id falls back to the name, the
 * parent to the root, the category to 'NONE', and the missing numbers to 0.
 */
export interface BulletConfig {
  /** The key of the bullet's class. */
  name: string;
  category?: ACTOR_CATEGORY;
  id?: string | number;
  parent?: Actor['parent'];
  uuid?: number;
  skillSource?: SkillBase;
  hitPrefab?: string;
  /**
   * Ends up in the bullet's `breakValue`, unlike its neighbours, which keep their names.
   */
  breakRatio?: number;
  repelDistance?: number;
  factor?: number;
  penetrationNum?: number;
  attackAttributeType?: ATTACK_ATTRIBUTE_TYPE;
  hitFunc?: BulletBase['hitFunc'];
  targetPos?: XY;
  /**
   * Shows the bullet at its full opacity from the start instead of fading it in.
   */
  bIgnoreFadeIn?: boolean;
}

type PlacedProp = Actor & Pick<PropObject, 'setParams' | 'start'>;
type LootHolder = Actor & { monsterResultInfo?: MonsterResultInfo };

const FADE_IN_S = 0.3;
const ITEMS_PER_ROW = 6;
const ITEM_GAP = 60;
const BOX_BURST_S = 0.6;
const THROW_S = 0.5;
const THROW_GRAVITY = 6000;

/** What fighters make and take back: bullets, field objects, records, effects, loot, throws. */
export abstract class BattleServices extends BattleHits {
  /**
   * Static, so the registered classes are shared by all battles. A class has to be registered
   * before the first `create` with its key, or the caller gets nothing.
   */
  static readonly registedFightActorClass = new ClassRegistry<BulletBase>();
  static readonly registedLinkActorClass = new ClassRegistry<Actor>();
  static registerFightActorClass(name: string, type: ClassOf<BulletBase>): void {
    BattleServices.registedFightActorClass.register(name, type);
  }
  static registerLinkActorClass(key: string, type: ClassOf<Actor>): void {
    BattleServices.registedLinkActorClass.register(key, type);
  }

  /** None in a logic-only run. The battle's scene sets it before `init`. */
  presentation: BattlePresentation | undefined;
  /** Everything won so far: one entry per item id, or one per piece for items with a uuid. */
  accumulateDropItems: ItemStack[] = [];
  /** The hero's damage by hurt type. */
  damageInfo: Partial<Record<HURT_TYPE, number>> = {};
  private readonly fightParamsPool: FightParams[] = [];
  private readonly effParamsPool: EffectParams[] = [];

  /** Nothing when no class has the configured name. */
  createBullet<T extends BulletBase = BulletBase>(
    pos: Readonly<XY>,
    config: BulletConfig,
    baseAttribute: AttributeRecord,
    entryIds: readonly string[],
    attackSource?: FightActor,
  ): T | undefined {
    // `name` serves twice below: first as the key that finds the class, then as an argument for
    // the new bullet.
    const { name, category = 'NONE', id = name, parent = this.root, uuid = 0 } = config;
    const bullet = BattleServices.registedFightActorClass.create(name, name, category, id, parent, uuid) as
      | T
      | undefined;
    if (!bullet) return undefined;
    // The controller and all settings are in place before `init` and `createEntries`, so both can
    // rely on them. Mapping comes after the setup, so the field receives a finished bullet.
    bullet.controller = this.self;
    bullet.layer = GAME_LAYER.MAIN_GAME;
    bullet.setPosition(pos.x, pos.y);
    if (attackSource) bullet.attackSource = attackSource;
    bullet.skillSource = config.skillSource;
    bullet.hitPrefab = config.hitPrefab;
    bullet.breakValue = config.breakRatio ?? 0;
    bullet.repelDistance = config.repelDistance ?? 0;
    bullet.factor = config.factor ?? 0;
    bullet.penetrationNum = config.penetrationNum ?? 0;
    bullet.attackAttributeType = config.attackAttributeType!;
    bullet.hitFunc = config.hitFunc;
    bullet.targetPos = config.targetPos;
    bullet.setBaseAttribute(baseAttribute);
    bullet.init();
    bullet.createEntries(entryIds);
    bullet.tryLoadRes();
    bullet.active = true;
    bullet.tryUpdateZIndex();
    this.mapActor(bullet);
    // Fades from 0 to 1 in 0.3 seconds. A logic-only run skips the tween and leaves the opacity
    // alone.
    if (!config.bIgnoreFadeIn && !this.gameContext.bOnlyLogicMain) {
      bullet.opacityScale = 0;
      this.gameContext.tweenSystem.create(bullet).to(FADE_IN_S, { opacityScale: 1 }).start();
    }
    return bullet;
  }

  /** Nothing when no class has the key. */
  addLinkActor<T extends Actor = Actor>(owner: Actor, key: string, extra?: unknown): T | undefined {
    // The type parameter is not checked: the caller has to name the class that is registered under
    // this key.
    const actor = BattleServices.registedLinkActorClass.create(key, owner, this.root, extra);
    if (actor) this.initActorShow(actor);
    return actor as T | undefined;
  }

  /** Puts a fresh actor on the field. */
  initActorShow(actor: Actor): void {
    actor.controller = this.self;
    actor.layer = GAME_LAYER.MAIN_GAME;
    actor.init();
    actor.tryLoadRes();
    actor.active = true;
    this.mapActor(actor);
  }

  addProp<T extends PlacedProp = PlacedProp>(
    owner: Actor,
    pos: Readonly<XY>,
    propId: string,
    propSkill: Parameters<PlacedProp['setParams']>[0],
  ): T | undefined {
    console.log('掉落！');
    const prop = this.addLinkActor<T>(owner, propId);
    // The prop is already on the field by now; its place and parameters have to be set before
    // `start` gets it going.
    prop?.setPosition(pos.x, pos.y);
    prop?.setParams(propSkill);
    prop?.start();
    return prop;
  }

  addSheep(monster: MonsterBase, life: number): Sheep | undefined {
    console.log('掉落！');
    const sheep = this.addLinkActor<Sheep>(monster, 'Sheep');
    sheep?.start();
    sheep?.setLife(life);
    return sheep;
  }

  /** A treasure box that bursts out of the monster and holds its loot. */
  addBox(monster: MonsterBase): BOX | undefined {
    const box = make('BOX', monster, this.root);
    if (!box) return undefined;
    this.initActorShow(box);
    box.boom();
    return box;
  }

  /** A bubble that goes with its speaker; `life` in seconds, −1 for ever. */
  addNpcDialogue(speaker: Actor, offset: Readonly<XY>, text: string, life = -1): NpcDialogue | undefined {
    // The bubble hangs under the speaker's own parent, not under the root as the other actors made
    // here do.
    const bubble = make('NpcDialogue', speaker, speaker.parent, offset, text, life);
    if (bubble) this.initActorShow(bubble);
    return bubble;
  }

  // Pooled records: taken from the front, put back at the end.

  getFightParamsFromPool(): FightParams {
    // An empty pool is no error: a new record is made, and it joins the pool when it is put back.
    const params = this.fightParamsPool.shift() ?? new FightParams();
    params.bHit = undefined;
    return params;
  }

  /** Also books the hero's damage, so each of his blows has to come back here, and once. */
  putFightParams(params: FightParams): void {
    // Has to be read before `clear`. Two blows of 30 and 20 with the same hurt type add up to 50
    // under that type. Blows of the ally or the pet are not booked.
    if (params.attackSource && params.attackSource === this.role) {
      const type = params.originHurtType as HURT_TYPE;
      if (!type) console.error('putFightParams', 'originHurtType is null');
      this.damageInfo[type] = (this.damageInfo[type] ?? 0) + (params.attackValue ?? 0);
    }
    params.clear();
    // A record put back twice would stand in the pool twice, and two later blows would then write
    // into the same object.
    this.fightParamsPool.push(params);
  }

  getEffParamsFromPool(): EffectParams {
    // Both points exist from the start, because takers write into `pos.x` and `pos.y` directly.
    return this.effParamsPool.shift() ?? { offsetPos: { x: 0, y: 0 }, pos: { x: 0, y: 0 } };
  }

  putEffParams(params: EffectParams): void {
    // The two points are held here because the loop wipes every key, theirs included. They are
    // zeroed and put back, so the next taker finds them ready and no new objects are needed.
    const { offsetPos, pos } = params;
    for (const key in params) params[key as keyof EffectParams] = undefined as never;
    offsetPos.x = offsetPos.y = pos.x = pos.y = 0;
    params.offsetPos = offsetPos;
    params.pos = pos;
    this.effParamsPool.push(params);
  }

  // Loot.

  /** Takes the monster's loot: banked at once, and shown flying except for the experience. */
  dropItemMultiple(monster: LootHolder): void {
    // This is the monster's own `dropItems` array, so it is filtered into a new one and not
    // changed.
    const items = this.bankLoot(monster.monsterResultInfo);
    this.boomItems(
      monster,
      items.filter(({ itemId }) => itemId !== ITEM_ID.EXP),
    );
  }

  /** Takes the loot of a box, which shows all experience but the first. Answers how long the burst takes. */
  dropBoxMultiple(box: BOX, holder: { monsterResultInfo?: MonsterResultInfo }): number {
    const items = this.bankLoot(holder.monsterResultInfo);
    // For experience, A, experience, the burst shows A and the second experience. Without any
    // experience the index is -1, which matches no item, so everything is shown.
    const firstExp = items.findIndex(({ itemId }) => itemId === ITEM_ID.EXP);
    this.boomItems(
      box,
      items.filter((_, i) => i !== firstExp),
    );
    return BOX_BURST_S;
  }

  addDropItem(source: Actor, item: ItemStack, target: Readonly<XY>, delay: number, extra?: number): void {
    // An item unknown to the table does not appear on the field. Loot that came through `bankLoot`
    // has been counted by then all the same.
    if (!db.get_from_item_db(item.itemId)) return;
    const drop = make('DropItem', source, this.root, item);
    if (!drop) return;
    drop.category = 'NONE';
    this.initActorShow(drop);
    drop.setBoomParam(target, delay, extra);
    const { debuger } = this.gameContext;
    if (debuger.enable) debuger.insertFrameEvent(`addDropItem:${source.uuid}`);
  }

  addAccumulateDropItems(items: readonly ItemStack[]): void {
    for (const { itemId, amount, param } of items) {
      // An item with a uuid is not stacked: an amount of 3 becomes three entries of 1, which share
      // the same `param` object.
      if (param?.uuid) {
        for (let i = 0; i < amount; i++) this.accumulateDropItems.push({ itemId, amount: 1, param });
        continue;
      }
      // Experience also goes to the panel at once, provided there are a hero and a panel; the
      // banking below happens either way.
      if (itemId === ITEM_ID.EXP && this.role) this.panel?.addExp(this.role, amount);
      // Stacks by item id, so 5 and then 3 make one entry of 8. The first time a new object is
      // stored, so that later additions do not change the amount in the monster's loot.
      const banked = this.accumulateDropItems.find((stack) => stack.itemId === itemId);
      if (banked) banked.amount += amount;
      else this.accumulateDropItems.push({ itemId, amount });
    }
  }

  addKillMonsterIdx(idx: number): void {
    const { killRoomMonsterIdxes, roomIdx } = this.curStageData;
    // The room's list is made at its first kill. An index is entered once, however often it is
    // reported.
    const killed = (killRoomMonsterIdxes[roomIdx] ??= []);
    if (!killed.includes(idx)) killed.push(idx);
  }

  /** The pet of the best quality among the loot. */
  getBoxDropPet(items: readonly ItemStack[]): ItemStack | undefined {
    let best: ItemStack | undefined;
    for (const item of items) {
      if (!db.get_from_pet_db(item.itemId, true)) continue;
      // A missing quality counts as 0, and only a higher one replaces the best so far, so the
      // earlier of two equal pets stays.
      if (!best || (item.param?.quality ?? 0) > (best.param?.quality ?? 0)) best = item;
    }
    return best;
  }

  /** Throws a prop from the thrower's hand; it lands half a second later. */
  addThrowItem(
    thrower: Actor,
    offset: Readonly<XY>,
    target: Readonly<XY>,
    propId: string,
    star: number,
    onLanding: () => void,
  ): void {
    const item = make('ThrowItem', thrower, this.root, { propId, star });
    // Without an item nothing is thrown, and `onLanding` is not called.
    if (!item) return;
    item.category = 'NONE';
    this.initActorShow(item);
    // `forward` mirrors the offset: for a thrower at x 100 with an offset of 40, the item starts
    // at 140 when it is 1 and at 60 when it is -1.
    const x = thrower.x + thrower.forward * offset.x;
    const y = thrower.y + offset.y;
    item.setPosition(x, y);
    item.rotate();
    this.simulateParabolaSystem.createThrowItem(
      item,
      undefined,
      onLanding,
      x,
      y,
      target,
      THROW_S,
      THROW_GRAVITY,
    );
    const { debuger } = this.gameContext;
    if (debuger.enable) debuger.insertFrameEvent(`addThrowItem:${thrower.uuid}`);
  }

  /**
   * To be called once per monster: the kill index is protected against repeats, but the items
   * would be banked again. The kill is recorded even when the loot is empty.
   */
  private bankLoot(result: MonsterResultInfo | undefined): ItemStack[] {
    if (!result) return [];
    this.addKillMonsterIdx(result.idx);
    this.addAccumulateDropItems(result.dropItems);
    return result.dropItems;
  }

  /** Fans the items out below the source in rows of six, from the middle outwards. */
  boomItems(source: Actor, items: readonly ItemStack[]): void {
    // In the first row the x offsets run 30, -30, 90, -90, 150, -150, at 30 below the source. The
    // second row lacks the shift of 30 and runs 0, -60, 60, -120, 120, -180, at 90 below, so the
    // items of neighbouring rows are staggered.
    const { x, y } = source;
    items.forEach((item, i) => {
      const row = Math.floor(i / ITEMS_PER_ROW);
      const column = i % ITEMS_PER_ROW;
      const side = column % 2 === 0 ? 1 : -1;
      const target = {
        name: '',
        x: x + ITEM_GAP * Math.ceil(column / 2) * side + (row % 2 === 0 ? ITEM_GAP / 2 : 0),
        y: y - (ITEM_GAP / 2) * (2 * row + 1),
      };
      // Drawn for the first item too, although that one starts without delay, so each item uses up
      // one random number.
      const delay = 0.2 * this.gameContext.qvMath.random('掉落');
      this.addDropItem(source, item, target, i === 0 ? 0 : delay);
    });
  }

  // Presentation: in a logic-only run these do nothing and answer nothing.

  addEffect(params: EffectParams): LifeEffect | undefined {
    // Either way the caller gives the record away: to the presentation, or straight back to the
    // pool. It must not be used after this call.
    if (this.presentation) return this.presentation.addEffect(params);
    this.putEffParams(params);
    return undefined;
  }
  addSpineEff(params: EffectParams): EffSpine | undefined {
    if (this.presentation) return this.presentation.addSpineEff(params);
    this.putEffParams(params);
    return undefined;
  }
  recycleLifeEffect(effect: LifeEffect, prefab: string): void {
    this.presentation?.recycleLifeEffect(effect, prefab);
  }
  getLifeEffParamPool(): Record<string, LifeEffect[]> {
    // The fallback is a new empty object at each call, so what is written into it is not kept.
    return this.presentation?.getLifeEffParamPool() ?? {};
  }
  showHurtValue(
    actor: Actor,
    value: number,
    hurtTypes: HURT_TYPE[],
    attackAttributeType?: ATTACK_ATTRIBUTE_TYPE,
  ): void {
    this.presentation?.showHurtValue(actor, value, hurtTypes, attackAttributeType);
  }
  clearAllHurtAnimations(): void {
    this.presentation?.clearAllHurtAnimations();
  }
  setOnlyShowSpeHurtValue(flag: boolean): void {
    this.presentation?.setOnlyShowSpeHurtValue(flag);
  }
  addShadow(duration: number, opacity: number, fadeOutTime = 0.3): void {
    this.presentation?.addShadow(duration, opacity, fadeOutTime);
  }
  addSMonsterShadow(monster: MonsterBase, duration = 1): Actor | undefined {
    return this.presentation?.addSMonsterShadow(monster, duration);
  }
  addScreenBreak(duration: number, opacity: number): Actor | undefined {
    return this.presentation?.addScreenBreak(duration, opacity);
  }
  keepAtCenter(effect: Actor, lift = 0): void {
    this.presentation?.keepAtCenter(effect, lift);
  }
  getBagPos(): XY {
    // Callers get a point in any case: the origin when there is no presentation, as in
    // `getCenterPos`.
    return this.presentation?.getBagPos() ?? { x: 0, y: 0 };
  }
  getCenterPos(): XY {
    return this.presentation?.getCenterPos() ?? { x: 0, y: 0 };
  }
}
