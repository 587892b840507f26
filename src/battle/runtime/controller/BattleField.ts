import { ACTOR_TYPE } from '../../../config/Const';
import { Rect } from '../../../platform/math/Rect';
import type { Actor } from '../../actors/Actor';
import type { Pet } from '../../actors/heroes/Pet';
import type { Role } from '../../actors/heroes/Role';
import type { RoleFriend } from '../../actors/heroes/RoleFriend';
import type { BOX } from '../../actors/map/BOX';
import type { DropItem } from '../../actors/map/DropItem';
import type { MonsterBase } from '../../actors/monsters/MonsterBase';
import type { LogicSparkCollisionDetectionSystem } from '../../collision/LogicSparkCollisionDetectionSystem';
import type { PathfindingSystem } from '../../collision/navmesh/PathfindingSystem';
import { QuadTreeActors } from '../../collision/QuadTreeActors';
import type { SimulateParabolaSystem } from '../../collision/SimulateParabolaSystem';
import type { FengBaoQiZhi } from '../../effects/fieldobjects/FengBaoQiZhi';
import type { ZoneObject } from '../../effects/fieldobjects/ZoneObject';
import type { ZuZhouWaWa } from '../../effects/fieldobjects/ZuZhouWaWa';
import type { LifeEffect } from '../../view/effects/LifeEffect';
import type { CameraSystem } from '../CameraSystem';
import type { LogicNode } from '../LogicNode';
import type { RoomJson } from '../RoomJson';
import { ActorList } from './ActorList';
import { BattleClock } from './BattleClock';
import { type FieldClasses, isA } from './fieldClasses';

export type ActorMap<T> = Record<number, T>;

/** Where the actors of one class are kept beside the map of all; an actor is of the first kind that fits. */
interface ActorKind {
  name: keyof FieldClasses;
  map?: ActorMap<Actor> | Map<number, Actor>;
  list?: ActorList<Actor>;
}

const TREE_ORDER = Object.values(ACTOR_TYPE);

/** Everything that stands on the field: the maps that know it and the trees that move it. */
export abstract class BattleField extends BattleClock {
  roomJson!: RoomJson;
  /** There from the first room on. */
  role!: Role;
  roleFriend: RoleFriend | undefined;
  pet: Pet | undefined;

  /** The screen's centre as a headless node, through which skills convert points. */
  logicRoot!: LogicNode;
  logicCollisionDetectionSystem!: LogicSparkCollisionDetectionSystem;
  simulateParabolaSystem!: SimulateParabolaSystem;
  pathfindingSystem!: PathfindingSystem;
  cameraSystem!: CameraSystem;

  /** Keyed by uuid. Whole numbers walk in rising order, which is the order of creation. */
  readonly actorsMap: ActorMap<Actor> = {};
  readonly enemiesMap: ActorMap<MonsterBase> = {};
  readonly effMap: ActorMap<LifeEffect> = {};
  readonly boxesMap: ActorMap<BOX> = {};
  readonly huoHuasMap = new Map<number, Actor>();
  readonly yanWuDanMap: ActorMap<Actor> = {};
  readonly zuZhouWaWaMap: ActorMap<ZuZhouWaWa> = {};
  readonly zhiYuTuTengMap: ActorMap<Actor> = {};
  readonly fengBaoQiZhiMap: ActorMap<Actor> = {};
  readonly baiGuiMap: ActorMap<Actor> = {};

  /** The same actors as in their maps, for the walks that every step makes. */
  protected readonly actors = new ActorList<Actor>();
  readonly enemies = new ActorList<MonsterBase>();
  readonly boxes = new ActorList<BOX>();
  protected readonly drops = new ActorList<DropItem>();
  protected readonly dolls = new ActorList<ZuZhouWaWa>();
  readonly smokes = new ActorList<ZoneObject>();
  readonly totems = new ActorList<ZoneObject>();
  readonly banners = new ActorList<FengBaoQiZhi>();

  private readonly kinds: readonly ActorKind[] = [
    { name: 'MonsterBase', map: this.enemiesMap, list: this.enemies },
    { name: 'LifeEffect', map: this.effMap },
    { name: 'BOX', map: this.boxesMap, list: this.boxes },
    { name: 'DropItem', list: this.drops },
    { name: 'DianHuoHua', map: this.huoHuasMap },
    { name: 'YanWuDan', map: this.yanWuDanMap, list: this.smokes },
    { name: 'ZuZhouWaWa', map: this.zuZhouWaWaMap, list: this.dolls },
    { name: 'ZhiYuTuTeng', map: this.zhiYuTuTengMap, list: this.totems },
    { name: 'FengBaoQiZhi', map: this.fengBaoQiZhiMap, list: this.banners },
    { name: 'BaiGui', map: this.baiGuiMap },
  ];

  quadTrees: Record<ACTOR_TYPE, QuadTreeActors> | undefined;
  /** The camera sets these for each room. The last three are the visible one, grown on every side. */
  readonly visibleRect = new Rect();
  readonly updateRect = new Rect();
  readonly cacheResRect = new Rect();
  readonly lazyUpdateRect = new Rect();
  readonly updateExRange = 360;
  readonly cacheExRange = 720;
  readonly lazyUpdateRange = 7200;

  mapActor(actor: Actor): void {
    const { debuger } = this.gameContext;
    this.actorsMap[actor.uuid] = actor;
    this.actors.add(actor);
    if (debuger.enable && actor.type !== ACTOR_TYPE.EFFECT_DYNAMIC) {
      debuger.insertFrameEvent(`mapActor:${actor.uuid}:${actor.constructor.name}|${actor.x},${actor.y}`);
    }
    // The ally is mapped when he is loaded and again by the first room, but a tree lists an actor only once.
    const tree = this.quadTrees?.[actor.type as ACTOR_TYPE];
    void actor.runTimeRect;
    if (tree && actor.quadTreeNode?.root !== tree) tree.insert(actor);
    const kind = this.kindOf(actor);
    if (kind?.map instanceof Map) kind.map.set(actor.uuid, actor);
    else if (kind?.map) kind.map[actor.uuid] = actor;
    kind?.list?.add(actor);
  }

  /** The trees call it for actors that they drop; it leaves the trees alone. */
  unmapActor(actor: Actor): void {
    delete this.actorsMap[actor.uuid];
    actor.bInView = false;
    this.actors.delete(actor);
    const kind = this.kindOf(actor);
    if (kind?.map instanceof Map) kind.map.delete(actor.uuid);
    else if (kind?.map) delete kind.map[actor.uuid];
    kind?.list?.delete(actor);
  }

  getHuoHuaNum(): number {
    return this.huoHuasMap.size;
  }
  getBaiGuiNum(): number {
    return Object.keys(this.baiGuiMap).length;
  }

  /** One tree for each type of actor, over the map of the room. */
  protected createQuadTrees(): void {
    const { x, y, width, height } = this.roomJson.map;
    const trees = {} as Record<ACTOR_TYPE, QuadTreeActors>;
    for (const type of TREE_ORDER) {
      trees[type] = new QuadTreeActors(null, new Rect(x - width / 2, y - height / 2, width, height));
    }
    this.quadTrees = trees;
  }

  tryLoadRes(): void {
    if (this.quadTrees) for (const type of TREE_ORDER) this.quadTrees[type].tryLoadRes(this.cacheResRect);
  }

  updateVisibleActors(): void {
    const { quadTrees, updateRect, visibleRect, _curTime_, sysLazyIndex } = this;
    if (!quadTrees) return;
    for (const type of TREE_ORDER)
      quadTrees[type].tryUpdate(updateRect, visibleRect, _curTime_, sysLazyIndex);
    for (const actor of this.actors.items) {
      // Who was not visited has left the update area.
      if (actor.bVisited) actor.bVisited = false;
      else if (actor.bInView) actor.active = actor.bInView = false;
    }
  }

  /** Hidden actors farther out run in one step of six each. */
  updateInvisibleActors(): void {
    const { quadTrees, lazyUpdateRect, _curTime_, sysLazyIndex } = this;
    quadTrees?.DYNAMIC.tryUpdateLazy(lazyUpdateRect, _curTime_, sysLazyIndex);
    quadTrees?.EFFECT_DYNAMIC.tryUpdateLazy(lazyUpdateRect, _curTime_, sysLazyIndex);
  }

  protected forgetAllActors(): void {
    const { actors, actorsMap } = this;
    for (const { map, list } of [...this.kinds, { map: actorsMap, list: actors }]) {
      if (map instanceof Map) map.clear();
      else if (map) for (const uuid of Object.keys(map)) delete map[Number(uuid)];
      list?.clear();
    }
  }

  /** Leaves out actors that are removed during the walk, and those that are added. */
  protected forEachActor(visit: (actor: Actor) => void): void {
    for (const actor of this.actors.items) if (this.actorsMap[actor.uuid] === actor) visit(actor);
  }

  private kindOf(actor: Actor): ActorKind | undefined {
    return this.kinds.find(({ name }) => isA(actor, name));
  }
}
