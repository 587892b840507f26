import { COLLIDER_TYPE, Const, type DETECTION_GROUP } from '../../../config/Const';
import type { XY } from '../../../platform/math/points';
import { Vec2 } from '../../../platform/math/Vec2';
import type { FightActor } from '../../actors/fight/FightActor';
import type { LogicSparkBoxCollider2D } from '../../collision/LogicSparkBoxCollider2D';
import type { LogicSparkCircleCollider2D } from '../../collision/LogicSparkCircleCollider2D';
import type { LogicSparkCollider2D } from '../../collision/LogicSparkCollider2D';
import type { LogicSparkPolygonCollider2D } from '../../collision/LogicSparkPolygonCollider2D';
import { _GameContext } from '../_GameContext';
import { LogicNode } from '../LogicNode';
import { BattleQueries } from './BattleQueries';
import { isA } from './fieldClasses';

/** An entry of the attack-shape file, drawn for an attacker that looks right. */
export interface ShapeRecord {
  /** A `COLLIDER_TYPE`; any other gives no shape. */
  type: number;
  points?: XY[];
  radius?: number;
  width?: number;
  height?: number;
  /** Hits outside this band around the position are dropped. */
  rangeY?: readonly number[];
}

/** The list is the callback's own, to keep or to change. */
export type OnHit = (actors: FightActor[]) => void;

/** Who is touched by an attack shape or a collider. */
export abstract class BattleHits extends BattleQueries {
  /** Attack shapes by name, for all battles: each test places its shape anew. */
  static readonly shapes: Record<string, LogicSparkCollider2D> = {};
  private readonly _detectionLogicResults: LogicSparkCollider2D[] = [];

  static getCollisionShape(name: string): LogicSparkCollider2D | undefined {
    const { shapes } = BattleHits;
    if (!shapes[name]?.node?.isValid) {
      const shape = createShape(shapeRecord(name));
      if (!shape) return undefined;
      shapes[name] = shape;
    }
    return shapes[name];
  }

  /** Calls back once with each living fighter of the group that the shape touches, perhaps with none. */
  tryDetectionWithShape(
    group: DETECTION_GROUP,
    pos: Readonly<XY>,
    direction: number,
    shapeName: string,
    _scalePercent: number,
    onHit: OnHit,
  ): void {
    const shape = BattleHits.getCollisionShape(shapeName);
    if (!shape) {
      console.error('FIGHT 找不到攻击形状:', shapeName);
      return;
    }
    const { x, y } = pos;
    const node = shape.node!;
    node.active = true;
    node.setPosition(x, y);
    node.setScale(direction, 1, 1);
    const band = shapeRecord(shapeName)?.rangeY;
    onHit(
      band
        ? this.touched(group, shape, true, y + Math.min(...band), y + Math.max(...band))
        : this.touched(group, shape, true),
    );
    node.active = Const.DETECTION_DEBUG || this.gameContext.mgrFiringRange_bDrawAtkRange();
  }

  /** Calls back with the living fighters that the collider touches, in the test's order, repeats included. */
  tryDetection(group: DETECTION_GROUP, collider: LogicSparkCollider2D, onHit: OnHit): void {
    onHit(this.touched(group, collider, false));
  }

  private touched(
    group: DETECTION_GROUP,
    collider: LogicSparkCollider2D,
    bOnce: boolean,
    bottom = Number.NEGATIVE_INFINITY,
    top = Number.POSITIVE_INFINITY,
  ): FightActor[] {
    const results = this._detectionLogicResults;
    this.logicCollisionDetectionSystem.detectionWithGroup(collider, group, results);
    const hits: FightActor[] = [];
    for (const { Actor: fighter } of results) {
      if (!fighter || !isA(fighter, 'FightActor')) continue;
      if (fighter.bDead || !fighter.isCanSearch() || fighter.y < bottom || fighter.y > top) continue;
      if (!bOnce || !hits.includes(fighter)) hits.push(fighter);
    }
    return hits;
  }
}

function shapeRecord(name: string): ShapeRecord | undefined {
  const records = _GameContext.colliderShapeDatas;
  return Object.hasOwn(records, name) ? records[name] : undefined;
}

function createShape(record: ShapeRecord | undefined): LogicSparkCollider2D | undefined {
  const node = new LogicNode(0, 'LogicNode');
  switch (record?.type) {
    case COLLIDER_TYPE.POLYGON: {
      const polygon = node.addComponentByName('LogicSparkPolygonCollider2D') as LogicSparkPolygonCollider2D;
      polygon.points = record.points!.map(({ x, y }) => new Vec2(x, y));
      return polygon;
    }
    case COLLIDER_TYPE.CIRCLE: {
      const circle = node.addComponentByName('LogicSparkCircleCollider2D') as LogicSparkCircleCollider2D;
      circle.radius = record.radius!;
      return circle;
    }
    case COLLIDER_TYPE.BOX: {
      const box = node.addComponentByName('LogicSparkBoxCollider2D') as LogicSparkBoxCollider2D;
      box.width = record.width!;
      box.height = record.height!;
      return box;
    }
    default:
      return undefined;
  }
}
