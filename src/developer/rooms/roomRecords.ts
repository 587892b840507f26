/** Reads the nodes of a room's prefab into the records of its file. Inactive nodes count for nothing. */
import type {
  ActorResData,
  FightPos,
  MapActorRecord,
  RoadSegment,
  RoomJson,
} from '../../battle/runtime/RoomJson';
import { SparkPolygonCollider2D } from '../../battle/view/colliders/SparkPolygonCollider2D';
import { type ACTOR_CATEGORY, ACTOR_COMPONENT_TYPE } from '../../config/Const';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { Sprite } from '../../platform/engine/Sprite';
import type { XY } from '../../platform/math/points';
import { ComponentMonster } from './components/ComponentMonster';
import { MapAttackRangeShow } from './components/MapAttackRangeShow';
import { DEFAULT_FIGHT_RANGE } from './components/RangeGuide';
import { ROAD_NODE_TYPE } from './ROAD_NODE_TYPE';

export const NO_COMPONENT = '没有componentMonster';

type Maybe = SceneNode | null | undefined;

/**
 * A missing node has no children, so the readers below need no check for a part that the room
 * lacks. An inactive node hides all that is below it as well.
 */
export const childrenOf = (node: Maybe): SceneNode[] => node?.children.filter(({ active }) => active) ?? [];

/**
 * The first active child of that name; an inactive namesake before it is passed over.
 */
export const partOf = (room: SceneNode, name: string): SceneNode | undefined =>
  childrenOf(room).find((child) => child.name === name);

/**
 * The list of components is new for each record, because mapActorOf adds to it.
 */
export const resDataOf = ({ name, prefabPath }: SceneNode): ActorResData => ({
  name,
  prefabUrl: prefabPath,
  components: [],
});

export const frameOf = ({ scaleX, scaleY, width, height, transform2D }: SceneNode) => ({
  scaleX,
  scaleY,
  width,
  height,
  anchorX: transform2D?.anchorX ?? 0,
  anchorY: transform2D?.anchorY ?? 0,
});

export function mapOf(bg: SceneNode): RoomJson['map'] {
  const { width, height, anchorX } = frameOf(bg);
  // x is moved to the middle of the picture: at x = -1000 with a width of 2000 and an anchorX of 0
  // it becomes 0. y is taken as it stands, whatever the vertical anchor.
  return { width, height, x: bg.x + (0.5 - anchorX) * width, y: bg.y };
}

/** A picture of the room's own prefab, or an instance of another prefab. */
export function mapActorOf(node: SceneNode, category: ACTOR_CATEGORY, zIndex: number): MapActorRecord {
  const actorResData = resDataOf(node);
  // Without a prefab path the picture itself is recorded, by the path of its sprite frame less the
  // "/spriteFrame" part. A node without a sprite gets an empty url.
  if (!node.prefabPath) {
    const url = node.getComponent(Sprite)?.spriteFrame?.path.replace('/spriteFrame', '') ?? '';
    actorResData.prefabUrl = '';
    actorResData.components.push({ type: ACTOR_COMPONENT_TYPE.SPRITE, data: { url } });
  }
  // Adds the position of the layer that holds the node, so the node must have a parent. The
  // layer's scale does not count.
  const [x, y] = [node.x + node.parent!.x, node.y + node.parent!.y];
  return { category, id: '', actorResData, x, y, zIndex, ...frameOf(node) };
}

export function sceneryOf(room: SceneNode, nextZIndex: () => number): MapActorRecord[] {
  const layer = (name: string, category: ACTOR_CATEGORY) =>
    childrenOf(partOf(room, name)).map((node) => mapActorOf(node, category, nextZIndex()));
  // The background draws its numbers first, so with a rising counter the foreground ends up above
  // it.
  return [...layer('bg', 'BACKGROUND'), ...layer('foreground', 'FOREGROUND')];
}

/**
 * Positions stay relative to the "decorate" node.
 */
export function decorationsOf(room: SceneNode, nextUid: () => number): MapActorRecord[] {
  return childrenOf(partOf(room, 'decorate')).map((node) => ({
    uid: nextUid(),
    category: 'DECORATE',
    id: '',
    actorResData: resDataOf(node),
    x: node.x,
    y: node.y,
    scaleX: node.scaleX,
  }));
}

/**
 * Waves without monsters and positions without waves are left out.
 * @param wavesOf the monsters' nodes of a position, wave by wave
 */
export function fightPosesOf(
  room: SceneNode,
  nextUid: () => number,
  wavesOf = (position: SceneNode) => childrenOf(position).map(childrenOf),
): FightPos[] {
  return childrenOf(partOf(room, 'actors')).flatMap((position) => {
    const { name, x, y } = position;
    const range = position.getComponent(MapAttackRangeShow)?.range ?? DEFAULT_FIGHT_RANGE;
    // A uid is drawn before the node is checked, so a node without a monster uses one up: of three
    // nodes from 5 on, with the second invalid, the others get 5 and 7.
    const waves = wavesOf(position)
      .map((wave) => wave.flatMap((node) => monsterOf(node, position, nextUid()) ?? []))
      .filter((wave) => wave.length);
    return waves.length ? [{ name, x, y, range, waves }] : [];
  });
}

/**
 * Logs a node without a usable monster id and returns undefined, which the caller drops from the
 * wave.
 */
function monsterOf(node: SceneNode, position: SceneNode, uid: number): MapActorRecord | undefined {
  const monster = node.getComponent(ComponentMonster);
  if (!monster?.monsterId) {
    if (monster) console.error('没有设置monsterId', node.name);
    else console.error(NO_COMPONENT);
    return undefined;
  }
  // Climbs from the monster to its position and adds up the offsets: a position at (100, 50), a
  // wave at (10, 0) and a monster at (5, -20) give (115, 30). The node must lie below the
  // position, at whatever depth, or the climb would run past the root.
  let { x, y } = position;
  for (let part = node; part !== position; part = part.parent!) {
    x += part.x;
    y += part.y;
  }
  const { monsterId: id, state, delayTime } = monster;
  return {
    uid,
    category: null,
    id,
    actorResData: resDataOf(node),
    x,
    y,
    scaleX: node.scaleX,
    state,
    delayTime,
  };
}

export function pathPointsOf(room: SceneNode): RoomJson['pathPoints'] {
  const points: RoomJson['pathPoints'] = {};
  for (const { name, x, y } of childrenOf(partOf(room, 'pathPoints'))) {
    // The first node of a name wins. Object.hasOwn keeps names such as "toString" from counting as
    // taken.
    if (Object.hasOwn(points, name)) console.error('pathPoints出现重复的节点名', name);
    else points[name] = { name, x, y };
  }
  return points;
}

/**
 * Null means that the road node is missing or has no active children. If it has some but none is a
 * road point, the segment comes back with no elements.
 */
export function roadOf(room: SceneNode, nextUid: () => number): RoadSegment | null {
  const nodes = childrenOf(partOf(room, 'roadPath'));
  if (!nodes.length) return null;
  const points = nodes.filter(({ name }) => name.includes('roadPoint'));
  // All uids are drawn before the elements are made, since each element also names its successor.
  // With 7, 8 and 9 the middle one links to 7 and 9, and the outer ends get 0, so 0 must not be a
  // uid.
  const uids = points.map(nextUid);
  const elements = points.map(({ x, y }, i) => ({
    uid: uids[i],
    type: ROAD_NODE_TYPE.road_point,
    pos: { x, y },
    lastUid: uids[i - 1] ?? 0,
    nextUid: uids[i + 1] ?? 0,
  }));
  return { type: ROAD_NODE_TYPE.road_segment, elements };
}

/** The corners of every collider on or below the node. Only a collider's own position counts: no turn, no scale. */
export function outlinesUnder(node: Maybe): XY[][] {
  // No node means no outlines, which leaves the whole map walkable.
  if (!node) return [];
  const own = node
    .getComponents(SparkPolygonCollider2D)
    .map(({ points }) => points.map(({ x, y }) => ({ x: node.x + x, y: node.y + y })));
  return [...own, ...childrenOf(node).flatMap(outlinesUnder)];
}
