/*
 * Turns a hand-built room in an authoring scene into a room file and can draw a test path through
 * it. update polls two switches each frame. An export measures the room, collects its nodes into
 * mapJsonData and starts the navigation build, and saveNavigationData then sends the file. A path
 * can be drawn only once navigation data exists.
 */
import type { MeshPolygon } from '../../battle/collision/navmesh/MeshPolygon';
import type { PathfindingSystem } from '../../battle/collision/navmesh/PathfindingSystem';
import type { MapActorRecord, RoomJson } from '../../battle/runtime/RoomJson';
import type { ACTOR_CATEGORY } from '../../config/Const';
import { db } from '../../config/db';
import { Component } from '../../platform/engine/Component';
import { registerComponent } from '../../platform/engine/componentRegistry';
import type { Graphics } from '../../platform/engine/Graphics';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { stored } from '../../platform/engine/stored';
import type { Rect } from '../../platform/math/Rect';
import { GameRemoteRouter } from '../saveLink/GameRemoteRouter';
import { ComponentMonster } from './components/ComponentMonster';
import { ComponentMonsterGenerator } from './components/ComponentMonsterGenerator';
import { MapAttackRangeShow } from './components/MapAttackRangeShow';
import {
  childrenOf,
  fightPosesOf,
  frameOf,
  mapActorOf,
  mapOf,
  NO_COMPONENT,
  partOf,
  pathPointsOf,
  resDataOf,
  sceneryOf,
} from './roomRecords';
import { roomTool } from './roomTool';

export { ROAD_NODE_TYPE } from './ROAD_NODE_TYPE';

/**
 * Categories whose extra fields come from ComponentMonster. GENERATOR is left out because it reads
 * another component.
 */
const FIGHTERS: readonly string[] = ['MONSTER', 'BOSS', 'ELITE'];

/**
 * The index is optional because doors are recorded without one.
 */
type WaveMember = MapActorRecord & { idx?: number };

/** The older layout of a room's file, whose groups of actors are `waves`. The battle reads only `fightPoses`. */
interface MapEditerJson extends Omit<RoomJson, 'map'> {
  map: RoomJson['map'] | null;
  waves: WaveMember[][];
}

/** Stands in an authoring scene beside a room, and exports the room when its switch is set. */
export class MapEditerController extends roomTool(Component) {
  @stored override graphics: Graphics | null = null;
  /** An instance of a room's prefab; its first child is the background. */
  @stored root: SceneNode | null = null;
  @stored roomId = '1';
  /** The ends of the test path. */
  @stored pathNode1: SceneNode | null = null;
  @stored pathNode2: SceneNode | null = null;
  /** Each of the two switches acts once, and goes off again. */
  @stored bDrawPath = false;
  @stored bExport = false;

  mapJsonData: MapEditerJson | undefined;

  override update(): void {
    if (this.bExport) {
      // Cleared before the work starts, so an export that throws is not repeated on every frame.
      this.bExport = false;
      this.tryStart();
    }
    const { pathfindingSystem: paths, pathNode1, pathNode2 } = this;
    // A path switch set too early stays on until there is navigation data, and is acted on then.
    if (paths?.navigationData && this.bDrawPath) {
      this.bDrawPath = false;
      // With either end missing, an empty path is passed on.
      this.drawPath(pathNode1 && pathNode2 ? paths.findPath(pathNode1.position, pathNode2.position) : []);
    }
  }

  tryStart(): void {
    const { root } = this;
    console.log('开始！');
    if (!root?.childCount) {
      console.error('MapEditerController: root 里没有房间');
      return;
    }
    // The order matters: saveNavigationData sends nothing while mapJsonData is unset, so the
    // room's data is collected before the navigation build starts.
    this.measureRoom(root, root.children[0]);
    this.generateRoomBaseData(root);
    this.generateNavigationData();
  }

  generateRoomBaseData(room: SceneNode): void {
    const bg = partOf(room, 'bg');
    // Runs before the waves are read, so scenery takes its places in bgZIndex first and doors
    // found in the waves continue the count.
    const actors = sceneryOf(room, () => ++this.bgZIndex);
    // Starts over with each export, so the first uid handed out is 1 every time.
    let monsterUid = 0;
    this.mapJsonData = {
      map: bg ? mapOf(bg) : null,
      waves: childrenOf(partOf(room, 'actors')).map((wave) =>
        childrenOf(wave).flatMap((node, idx) => this.memberOf(node, idx) ?? []),
      ),
      actors,
      pathPoints: pathPointsOf(room),
      roadPath: this.generateRoad(room),
      navigation: null,
      fightPoses: fightPosesOf(room, () => ++monsterUid, wavesOf),
    };
  }

  protected override saveNavigationData(polygons: readonly MeshPolygon[]): void {
    super.saveNavigationData(polygons);
    const row = db.get_from_room_module_db(this.roomId);
    if (!row || !this.mapJsonData) return;
    const data = { filePath: `${row.filePath}.json`, data: this.mapJsonData };
    // Nothing is sent if there is no router at this moment; unlike ComponentGameEditor, this does
    // not wait for a link.
    GameRemoteRouter.instance?.sendMsgToServer({ route: 'keepInFile', data });
  }

  protected areaOf(paths: PathfindingSystem): Rect {
    return paths.getMapRect();
  }

  /** A member's node is named "<category>_<id>". */
  private memberOf(node: SceneNode, idx: number): WaveMember | undefined {
    // 'MONSTER_12' gives category MONSTER and id '12', and anything after a second underscore is
    // ignored. The cast checks nothing, so an unknown category passes through as it is written.
    const [category, id] = node.name.split('_') as [ACTOR_CATEGORY, string?];
    // A node without an id is left out of its wave, but idx counts the nodes: if the second of
    // three is left out, the others keep 0 and 2.
    if (id === undefined) return undefined;
    if (category === 'DOOR') return mapActorOf(node, category, ++this.bgZIndex);
    const { x, y } = node;
    const member = { category, id, actorResData: resDataOf(node), x, y, idx, ...frameOf(node) };
    if (category !== 'GENERATOR' && !FIGHTERS.includes(category)) return member;
    const fields = category === 'GENERATOR' ? generatorFieldsOf(node) : fighterFieldsOf(node);
    // The member is still exported: spreading null adds no fields, so it only lacks those of the
    // component.
    if (!fields) console.error(NO_COMPONENT);
    return { ...member, ...fields };
  }
}

/** A group that holds its monsters itself is a fight position with one wave. */
function wavesOf(group: SceneNode): SceneNode[][] {
  const children = childrenOf(group);
  const monsters = children.filter((node) => node.getComponent(ComponentMonster));
  // Monsters directly in the group form one wave, and its other children are ignored. Without any,
  // a group with MapAttackRangeShow makes each child a wave of all that child's nodes: children
  // holding 2 and 3 nodes give waves of 2 and 3. A group with neither gives one empty wave.
  return !monsters.length && group.getComponent(MapAttackRangeShow) ? children.map(childrenOf) : [monsters];
}

function fighterFieldsOf(node: SceneNode): Partial<MapActorRecord> | null {
  const monster = node.getComponent(ComponentMonster);
  return monster && { state: monster.state, delayTime: monster.delayTime };
}

function generatorFieldsOf(node: SceneNode): Partial<MapActorRecord> | null {
  const generator = node.getComponent(ComponentMonsterGenerator);
  // The prefab and the source node may be unset; their fields are then undefined and the rest is
  // still recorded.
  return (
    generator && {
      _g_monsterPrefabPath: generator.monsterPrefab?.path,
      _g_monsterX: generator.fromNode?.x,
      _g_monsterY: generator.fromNode?.y,
      _g_monsterAmount: generator.amount,
      _g_monsterFirstGap: generator.firstGap,
      _g_monsterTimeGap: generator.timeGap,
      _g_monsterState: generator.state,
      _g_monsterCategory: generator.monsterCategory as ACTOR_CATEGORY,
      _g_monsterId: generator.monsterId,
      _g_relateKey: generator.relateKey,
    }
  );
}

registerComponent('MapEditerController', MapEditerController);
