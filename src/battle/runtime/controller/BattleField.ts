import { ACTOR_TYPE } from '../../../config/Const';
import { Rect } from '../../../platform/math/Rect';
import { QVMath } from '../QVMath';
import { ActorList } from './ActorList';
import type {
  Actor,
  BOX,
  CameraSystem,
  CollisionSystem,
  DropItem,
  LifeEffect,
  LogicNode,
  MonsterBase,
  ParabolaSystem,
  PathfindingSystem,
  Pet,
  QuadTreeActors,
  Role,
  RoleFriend,
  RoomJson,
  ZuZhouWaWa,
} from './awaited';
import { BattleClock } from './BattleClock';
import { type FieldClassName, isA } from './fieldClasses';

export type ActorMap<T> = Record<number, T>;

/** Where the actors of one class are kept beside the map of all; an actor is of the first kind that fits. */
interface ActorKind {
  name: FieldClassName;
  map?: ActorMap<Actor> | Map<number, Actor>;
  list?: ActorList<Actor>;
}

const TREE_ORDER = Object.values(ACTOR_TYPE);

/** Everything that stands on the field: the maps that know it and the trees that move it. */
export abstract class BattleField extends BattleClock {
  roomJson!: RoomJson;
  role: Role | undefined;
  roleFriend: RoleFriend | undefined;
  pet: Pet | undefined;

  /** The screen's centre as a headless node, through which skills convert points. */
  logicRoot!: LogicNode;
  logicCollisionDetectionSystem!: CollisionSystem;
  simulateParabolaSystem!: ParabolaSystem;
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
  readonly enemies = new ActorList<MonsterBase>();
  readonly boxes = new ActorList<BOX>();
  protected readonly drops = new ActorList<DropItem>();
  protected readonly dolls = new ActorList<ZuZhouWaWa>();

  private readonly kinds: readonly ActorKind[] = [
    { name: 'MonsterBase', map: this.enemiesMap, list: this.enemies },
    { name: 'LifeEffect', map: this.effMap },
    { name: 'BOX', map: this.boxesMap, list: this.boxes },
    { name: 'DropItem', list: this.drops },
    { name: 'DianHuoHua', map: this.huoHuasMap },
    { name: 'YanWuDan', map: this.yanWuDanMap },
    { name: 'ZuZhouWaWa', map: this.zuZhouWaWaMap, list: this.dolls },
    { name: 'ZhiYuTuTeng', map: this.zhiYuTuTengMap },
    { name: 'FengBaoQiZhi', map: this.fengBaoQiZhiMap },
    { name: 'BaiGui', map: this.baiGuiMap },
  ];

  quadTrees: Record<ACTOR_TYPE, QuadTreeActors> | undefined;
  /** Whether each actor that a tree visited stands in view. */
  readonly curVisibleActorStates = new Map<number, boolean>();
  /** Set for each room by the camera; the others are the visible one, grown on every side. */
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
    if (debuger.enable && actor.type !== ACTOR_TYPE.EFFECT_DYNAMIC) {
      debuger.insertFrameEvent(`mapActor:${actor.uuid}:${actor.constructor.name}|${actor.x},${actor.y}`);
    }
    // The ally is mapped by its loading and again by the first room: a tree lists an actor once.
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
  protected createQuadTrees(create: (rect: Rect) => QuadTreeActors): void {
    const { x, y, width, height } = this.roomJson.map;
    const trees = {} as Record<ACTOR_TYPE, QuadTreeActors>;
    for (const type of TREE_ORDER) trees[type] = create(new Rect(x - width / 2, y - height / 2, width, height));
    this.quadTrees = trees;
  }

  tryLoadRes(): void {
    if (this.quadTrees) for (const type of TREE_ORDER) this.quadTrees[type].tryLoadRes(this.cacheResRect);
  }

  updateVisibleActors(): void {
    const { quadTrees, curVisibleActorStates: states } = this;
    if (!quadTrees) return;
    states.forEach(this.markUnseen);
    for (const type of TREE_ORDER) {
      quadTrees[type].tryUpdate(this.updateRect, this.visibleRect, this._curTime_, this.sysLazyIndex, states);
    }
    states.forEach(this.dropUnseen);
  }

  /** Hidden actors farther out run in one step of six each. */
  updateInvisibleActors(): void {
    const { quadTrees, lazyUpdateRect, _curTime_, sysLazyIndex } = this;
    quadTrees?.DYNAMIC.tryUpdateLazy(lazyUpdateRect, _curTime_, sysLazyIndex);
    quadTrees?.EFFECT_DYNAMIC.tryUpdateLazy(lazyUpdateRect, _curTime_, sysLazyIndex);
  }

  protected forgetAllActors(): void {
    for (const uuid in this.actorsMap) delete this.actorsMap[uuid];
    for (const { map, list } of this.kinds) {
      if (map instanceof Map) map.clear();
      else for (const uuid in map) delete map[uuid as unknown as number];
      list?.clear();
    }
    this.curVisibleActorStates.clear();
  }

  protected forEachActor(visit: (actor: Actor) => void): void {
    QVMath.forEachMap(this.actorsMap, (_, actor) => visit(actor));
  }

  private readonly markUnseen = (_seen: boolean, uuid: number): void => {
    this.curVisibleActorStates.set(uuid, false);
  };

  private readonly dropUnseen = (seen: boolean, uuid: number): void => {
    if (seen) return;
    const actor = this.actorsMap[uuid];
    if (actor) actor.active = false;
    this.curVisibleActorStates.delete(uuid);
  };

  private kindOf(actor: Actor): ActorKind | undefined {
    return this.kinds.find(({ name }) => isA(actor, name));
  }
}
