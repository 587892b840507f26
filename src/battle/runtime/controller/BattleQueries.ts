import { type ACTOR_CATEGORY, MONSTER_STATE } from '../../../config/Const';
import type { XY } from '../../../platform/math/points';
import { Vec2 } from '../../../platform/math/Vec2';
import type { Actor } from '../../actors/Actor';
import type { FightActor } from '../../actors/fight/FightActor';
import type { RoleBase } from '../../actors/heroes/RoleBase';
import type { BOX } from '../../actors/map/BOX';
import type { MonsterBase } from '../../actors/monsters/MonsterBase';
import { CTools_server } from '../CTools_server';
import { QVMath } from '../QVMath';
import type { PathPoint } from '../RoomJson';
import { BattleField } from './BattleField';

export type MonsterFilter = (monster: MonsterBase) => boolean;

const SAFE_MARGIN = 300;
const DOLL_DISTANCE = 200;
const MAX_DISTANCE = 10000;
const RIGHT: Readonly<Vec2> = new Vec2(1, 0);

const PRIORITY: Partial<Record<ACTOR_CATEGORY, number>> = { BOSS: 2, WORLD_BOSS: 2, ELITE: 1 };

/** What fighters, skills and bullets ask of the field. Every "first" and every tie follows the uuids. */
export abstract class BattleQueries extends BattleField {
  /** The targets in reach at the last search; every search fills the list anew. */
  protected readonly searchedEnemies: MonsterBase[] = [];
  private readonly linePoint = new Vec2();

  /** Distance between the centres less half of b's width; it can be negative. */
  calcFightActorDis(a: Actor, b: Actor): number {
    return distanceOf(a, b) - b.width / 2;
  }

  getEnemiesByRange(
    pos: Readonly<XY>,
    range: number,
    bInCamera = false,
    filter?: MonsterFilter,
  ): MonsterBase[] {
    return this.collectEnemies(pos, range, bInCamera, filter, []);
  }

  getEnemiesByRangeXAndY(
    { x, y }: Readonly<XY>,
    width: number,
    height: number,
    bInCamera = false,
    filter?: MonsterFilter,
  ): MonsterBase[] {
    return this.enemies.items.filter(
      (enemy) =>
        Math.abs(x - enemy.x) - enemy.width / 2 < width / 2 &&
        Math.abs(y - enemy.y) < height / 2 &&
        this.isTarget(enemy, bInCamera, filter),
    );
  }

  /** Bosses before elites before the rest; the first of equals. */
  getEnemyByPriority(
    pos: Readonly<XY>,
    range: number,
    bInCamera = false,
    filter?: MonsterFilter,
  ): MonsterBase | undefined {
    const rank = (enemy: MonsterBase) => PRIORITY[enemy.category as ACTOR_CATEGORY] ?? 0;
    let best: MonsterBase | undefined;
    for (const enemy of this.collectEnemies(pos, range, bInCamera, filter, this.searchedEnemies)) {
      if (!best || rank(enemy) > rank(best)) best = enemy;
    }
    return best;
  }

  /** The weakest fighter in reach, or the nearest when `bLowHp` is false. An angle of 0 looks all round. */
  findAttackEnemy(
    actor: Actor,
    range: number,
    angle = 0,
    bInCamera = false,
    filter?: MonsterFilter,
    bLowHp = true,
  ): MonsterBase | undefined {
    const found = this.collectEnemies(actor, range, bInCamera, filter, this.searchedEnemies);
    let nearest: MonsterBase | undefined;
    let shortest = MAX_DISTANCE;
    let kept = 0;
    for (const enemy of found) {
      if (angle > 0 && !this.isInSearchAngle(actor, enemy, angle)) continue;
      found[kept++] = enemy;
      const distance = this.calcFightActorDis(actor, enemy);
      if (distance < shortest) {
        shortest = distance;
        nearest = enemy;
      }
    }
    found.length = kept;
    return nearest && bLowHp ? this.getLowHpEnemy(nearest, found) : nearest;
  }

  /** Lowest share of hp, then lowest hp; `start` wins ties, then the earlier one. */
  getLowHpEnemy<T extends FightActor>(start: T | undefined, list: readonly T[]): T | undefined {
    let weakest = start;
    let lowest = start?.hpRatio ?? 0;
    for (const actor of list) {
      const ratio = actor.hpRatio;
      if (!weakest || ratio < lowest || (ratio === lowest && actor.hp < weakest.hp)) {
        weakest = actor;
        lowest = ratio;
      }
    }
    return weakest;
  }

  getEnemyByHpAndDis<T extends FightActor>(actor: FightActor, list: readonly T[]): T | undefined {
    const targets = list.filter((target) => target.isCanSearch());
    let nearest: T | undefined;
    let shortest = MAX_DISTANCE;
    for (const target of targets) {
      const distance = this.calcFightActorDis(actor, target);
      if (distance < shortest) {
        shortest = distance;
        nearest = target;
      }
    }
    return nearest && this.getLowHpEnemy(nearest, targets);
  }

  /** Whether the target lies within the angle of the horizontal, on either side. */
  isInSearchAngle(actor: Actor, target: Actor, angle: number): boolean {
    if (angle === 0) return true;
    const direction = Math.abs(this.calcTargetAngle(actor, target));
    return direction <= angle || direction >= 180 - angle;
  }

  /** Signed degrees from straight right to the target. */
  calcTargetAngle(actor: Actor, target: Actor): number {
    return CTools_server.getAngleBetweenDirectionAndCompareDir(actor.position, target.position, RIGHT);
  }

  isHaveEnemyAlive(): boolean {
    for (const enemy of this.enemies.items) {
      if (!enemy.bDead || enemy.getFSMState() === MONSTER_STATE.explode_pet) return true;
    }
    return false;
  }

  getEnemyByRangeX(x1: number, x2: number): MonsterBase[] {
    return this.enemies.items.filter((enemy) => !enemy.bDead && enemy.active && enemy.x > x1 && enemy.x < x2);
  }

  /** Left or right of x, wherever the monsters hit less hard. */
  findSafePos(x: number): number {
    const left = x - DOLL_DISTANCE;
    const right = x + DOLL_DISTANCE;
    const edge = this.roomJson.map.width / 2;
    if (left < -edge) return right;
    if (right > edge) return left;
    const attack = (from: number, to: number) =>
      this.getEnemyByRangeX(from, to).reduce((sum, enemy) => sum + enemy.ATTACK, 0);
    return attack(left, x) < attack(x, right) ? left : right;
  }

  /** A limit of 0 means any distance. */
  getNearestBox(pos: Readonly<XY>, limit: number): BOX | undefined {
    let nearest: BOX | undefined;
    let shortest = Number.POSITIVE_INFINITY;
    for (const box of this.boxes.items) {
      if (!box.bCallerValid || box.bOpened || box.bInBoom) continue;
      const distance = QVMath.distance(pos.x, pos.y, box.x, box.y);
      if (distance < shortest) {
        shortest = distance;
        nearest = box;
      }
    }
    return limit > 0 && shortest > limit ? undefined : nearest;
  }

  isHaveBoxNotOpened(): boolean {
    return this.boxes.items.some((box) => box.bCallerValid);
  }

  isHaveDropItemFly(): boolean {
    return this.drops.items.some((drop) => !drop.logicFinishFlag);
  }

  /** For the health bars; none in a logic-only run. */
  getAllShowFightActors(): MonsterBase[] {
    return this.enemies.items.filter((enemy) => enemy.active && enemy.resNode);
  }

  /** The fighter that the monster should chase: a doll that draws it, else the nearer hero. */
  findRole(monster: MonsterBase): FightActor | undefined {
    let nearest: FightActor | undefined;
    let shortest = Number.POSITIVE_INFINITY;
    for (const doll of this.dolls.items) {
      if (!doll.isActorInRange(monster)) continue;
      const distance = distanceOf(monster, doll);
      if (nearest && distance >= shortest) continue;
      shortest = distance;
      nearest = doll;
    }
    if (nearest) return nearest;
    const hero = this.role?.isCanSearch() ? this.role : undefined;
    const ally = this.roleFriend?.isCanSearch() ? this.roleFriend : undefined;
    if (!hero || !ally) return hero ?? ally;
    return distanceOf(monster, ally) < distanceOf(monster, hero) ? ally : hero;
  }

  /** The ally when only the hero is dead; otherwise the hero. */
  getCurFightingRole(): RoleBase {
    const { role, roleFriend } = this;
    return roleFriend && role?.bDead && !roleFriend.bDead ? roleFriend : role;
  }

  /** Whether the point is walkable and well inside the room. */
  isPosInMapSafeRect(pos: Readonly<XY>): boolean {
    const { map } = this.roomJson;
    if (Math.abs(pos.x - map.x) > map.width / 2 - SAFE_MARGIN) return false;
    if (Math.abs(pos.y - map.y) > map.height / 2 - SAFE_MARGIN) return false;
    const polygon = this.pathfindingSystem.findPolygon(pos);
    return !!polygon && !polygon.bObstacle;
  }

  getPathPointData(name: string): PathPoint | undefined {
    return this.roomJson.pathPoints[name];
  }

  /** The point beside the enemy, on the attacker's side. This and the next two overwrite one point. */
  findEnemyInFrontPos(attacker: FightActor, enemy: FightActor, distance?: number): XY {
    const gap = reach(attacker, enemy, distance);
    const { x, y } = enemy.position;
    return this.linePoint.set(x > attacker.position.x ? x - gap : x + gap, y);
  }

  /** The point beyond the enemy, on the line from the attacker through it. */
  findEnemyInLinePos(attacker: FightActor, enemy: FightActor, distance?: number): XY {
    return this.pointOnLine(attacker, enemy, reach(attacker, enemy, distance));
  }

  /** The point short of the enemy, on the same line. */
  findEnemyInLinePos2(attacker: FightActor, enemy: FightActor, distance?: number): XY {
    return this.pointOnLine(attacker, enemy, -reach(attacker, enemy, distance));
  }

  /** Moves only the part of a step that lies in the window, both in seconds of the movement. */
  tryMoveWithCheckDt(
    passed: number,
    dt: number,
    [start, end]: readonly number[],
    guard: (() => boolean) | undefined | null,
    move: (dt: number) => void,
  ): void {
    const now = passed + dt;
    if ((passed < start && start <= now) || (start === 0 && passed === 0)) {
      if (!guard || guard()) move(now - start);
    } else if (passed <= end && end < now) {
      move(end - passed);
    } else if (start <= now && now <= end) {
      move(dt);
    }
  }

  tryDoFuncSpecialTimes(
    attempt: () => unknown,
    between: (() => void) | undefined | null,
    times: number,
    onFailure?: () => void,
  ): void {
    for (let i = 0; i < times; i++) {
      if (attempt()) return;
      between?.();
    }
    onFailure?.();
  }

  /** Fills `out` with the targets in reach. */
  private collectEnemies(
    pos: Readonly<XY>,
    range: number,
    bInCamera: boolean,
    filter: MonsterFilter | undefined,
    out: MonsterBase[],
  ): MonsterBase[] {
    const { x, y } = pos;
    let count = 0;
    for (const enemy of this.enemies.items) {
      const at = enemy.position;
      const reached = range + enemy.width / 2;
      // The distance is cut to 5 decimals, so the cheap test leaves it a margin.
      if (Math.abs(at.x - x) > reached + 1 || Math.abs(at.y - y) > reached + 1) continue;
      if (QVMath.distance(x, y, at.x, at.y) < reached && this.isTarget(enemy, bInCamera, filter))
        out[count++] = enemy;
    }
    // Cut only now: a list that is emptied first loses its storage and grows a new one in every search.
    out.length = count;
    return out;
  }

  private isTarget(enemy: MonsterBase, bInCamera: boolean, filter: MonsterFilter | undefined): boolean {
    return (
      (!filter || filter(enemy)) &&
      enemy.isCanSearch() &&
      (!bInCamera || this.cameraSystem.isActorInCamera(enemy))
    );
  }

  private pointOnLine(attacker: FightActor, enemy: FightActor, beyond: number): XY {
    const distance = distanceOf(attacker, enemy);
    const ratio = distance > 0 ? beyond / distance : 0;
    return this.linePoint.set(
      enemy.x + (enemy.x - attacker.x) * ratio,
      enemy.y + (enemy.y - attacker.y) * ratio,
    );
  }
}

function distanceOf(a: Actor, b: Actor): number {
  const from = a.position;
  const to = b.position;
  return QVMath.distance(from.x, from.y, to.x, to.y);
}

function reach(attacker: FightActor, enemy: FightActor, distance = attacker.RANGE - 0.1): number {
  return distance + enemy.width / 2;
}
