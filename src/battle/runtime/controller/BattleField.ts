import type { DETECTION_GROUP } from '../../../config/Const';
import type {
  Actor,
  BOX,
  CameraSystem,
  Collider,
  CollisionSystem,
  FightActor,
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
} from './awaited';
import { BattleClock } from './BattleClock';

export interface Point {
  x: number;
  y: number;
}

export type ActorMap<T> = Record<number, T>;
export type MonsterFilter = (monster: MonsterBase) => boolean;

/** Everything that stands on the field, and the questions that fighters ask of it. */
export abstract class BattleField extends BattleClock {
  /** Attack shapes by name, kept for the life of the program. */
  static readonly shapes: Record<string, Collider> = {};

  roomJson!: RoomJson;
  role: Role | undefined;
  roleFriend: RoleFriend | undefined;
  pet: Pet | undefined;

  logicRoot!: LogicNode;
  logicCollisionDetectionSystem!: CollisionSystem;
  simulateParabolaSystem!: ParabolaSystem;
  pathfindingSystem!: PathfindingSystem;
  cameraSystem!: CameraSystem;
  quadTrees: Record<string, QuadTreeActors> | undefined;

  /** All maps are keyed by uuid and walk in rising uuid, which is the order of creation. */
  actorsMap: ActorMap<Actor> = {};
  enemiesMap: ActorMap<MonsterBase> = {};
  effMap: ActorMap<LifeEffect> = {};
  boxesMap: ActorMap<BOX> = {};
  huoHuasMap = new Map<number, Actor>();
  yanWuDanMap: ActorMap<Actor> = {};
  zuZhouWaWaMap: ActorMap<Actor> = {};
  zhiYuTuTengMap: ActorMap<Actor> = {};
  fengBaoQiZhiMap: ActorMap<Actor> = {};
  baiGuiMap: ActorMap<Actor> = {};

  mapActor(_actor: Actor): void {
    throw new Error('unbuilt');
  }
  unmapActor(_actor: Actor): void {
    throw new Error('unbuilt');
  }
  getHuoHuaNum(): number {
    throw new Error('unbuilt');
  }
  getBaiGuiNum(): number {
    throw new Error('unbuilt');
  }

  /** Distance between the centres less half of b's width; it can be negative. */
  calcFightActorDis(_a: Actor, _b: Actor): number {
    throw new Error('unbuilt');
  }
  getEnemiesByRange(
    _pos: Point,
    _range: number,
    _bInCamera?: boolean,
    _filter?: MonsterFilter,
  ): MonsterBase[] {
    throw new Error('unbuilt');
  }
  getEnemiesByRangeXAndY(
    _pos: Point,
    _width: number,
    _height: number,
    _bInCamera?: boolean,
    _filter?: MonsterFilter,
  ): MonsterBase[] {
    throw new Error('unbuilt');
  }
  getEnemyByPriority(
    _pos: Point,
    _range: number,
    _bInCamera?: boolean,
    _filter?: MonsterFilter,
  ): MonsterBase | undefined {
    throw new Error('unbuilt');
  }
  /** The weakest fighter in reach, or the nearest when `bLowHp` is false. An angle of 0 looks all round. */
  findAttackEnemy(
    _actor: FightActor,
    _range: number,
    _angle?: number,
    _bInCamera?: boolean,
    _filter?: MonsterFilter,
    _bLowHp = true,
  ): MonsterBase | undefined {
    throw new Error('unbuilt');
  }
  getLowHpEnemy<T extends FightActor>(_start: T | undefined, _list: readonly T[]): T | undefined {
    throw new Error('unbuilt');
  }
  getEnemyByHpAndDis<T extends FightActor>(_actor: FightActor, _list: readonly T[]): T | undefined {
    throw new Error('unbuilt');
  }
  isInSearchAngle(_actor: Actor, _target: Actor, _angle: number): boolean {
    throw new Error('unbuilt');
  }
  calcTargetAngle(_actor: Actor, _target: Actor): number {
    throw new Error('unbuilt');
  }
  isHaveEnemyAlive(): boolean {
    throw new Error('unbuilt');
  }
  getEnemyByRangeX(_x1: number, _x2: number): MonsterBase[] {
    throw new Error('unbuilt');
  }
  findSafePos(_x: number): number {
    throw new Error('unbuilt');
  }
  /** A limit of 0 means any distance. */
  getNearestBox(_pos: Point, _limit: number): BOX | undefined {
    throw new Error('unbuilt');
  }
  isHaveBoxNotOpened(): boolean {
    throw new Error('unbuilt');
  }
  isHaveDropItemFly(): boolean {
    throw new Error('unbuilt');
  }
  getAllShowFightActors(): MonsterBase[] {
    throw new Error('unbuilt');
  }
  /** The fighter that the monster should chase. */
  findRole(_monster: MonsterBase): FightActor | undefined {
    throw new Error('unbuilt');
  }
  getCurFightingRole(): Role {
    throw new Error('unbuilt');
  }
  isPosInMapSafeRect(_pos: Point): boolean {
    throw new Error('unbuilt');
  }
  getPathPointData(_name: string): (Point & { name: string }) | undefined {
    throw new Error('unbuilt');
  }

  /** The three answer one shared point that the next call overwrites. */
  findEnemyInFrontPos(_attacker: FightActor, _enemy: FightActor, _distance?: number): Point {
    throw new Error('unbuilt');
  }
  findEnemyInLinePos(_attacker: FightActor, _enemy: FightActor, _distance?: number): Point {
    throw new Error('unbuilt');
  }
  findEnemyInLinePos2(_attacker: FightActor, _enemy: FightActor, _distance?: number): Point {
    throw new Error('unbuilt');
  }
  /** Moves only the part of a step that lies in the window, both in seconds of the movement. */
  tryMoveWithCheckDt(
    _passed: number,
    _dt: number,
    _window: readonly number[],
    _guard: (() => boolean) | undefined | null,
    _move: (dt: number) => void,
  ): void {
    throw new Error('unbuilt');
  }
  tryDoFuncSpecialTimes(
    _attempt: () => unknown,
    _between: (() => void) | undefined,
    _times: number,
    _onFailure?: () => void,
  ): void {
    throw new Error('unbuilt');
  }

  static getCollisionShape(_name: string): Collider | undefined {
    throw new Error('unbuilt');
  }
  tryDetectionWithShape(
    _group: DETECTION_GROUP,
    _pos: Point,
    _direction: number,
    _shape: string,
    _scalePercent: number,
    _onHit: (actors: FightActor[]) => void,
  ): void {
    throw new Error('unbuilt');
  }
  tryDetection(_group: DETECTION_GROUP, _collider: Collider, _onHit: (actors: FightActor[]) => void): void {
    throw new Error('unbuilt');
  }
}
