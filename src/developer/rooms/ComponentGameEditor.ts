/*
 * Loads a room's prefab into the battle canvas, derives the room's data from its nodes and sends
 * that data to the save server. loadRoom has to finish first, since it fills the row and the data
 * that the export reads. The export key then generates the navigation data and exports once that
 * is done.
 */
import type { PathfindingSystem } from '../../battle/collision/navmesh/PathfindingSystem';
import type { RoomJson } from '../../battle/runtime/RoomJson';
import { ComponentGame } from '../../battle/view/ComponentGame';
import { db } from '../../config/db';
import type { Row } from '../../config/tables';
import { loadPrefab } from '../../core/scene/assets';
import { setLayer } from '../../core/scene/nodes';
import { registerComponent } from '../../platform/engine/componentRegistry';
import type { SceneNode } from '../../platform/engine/SceneNode';
import type { XY } from '../../platform/math/points';
import type { Rect } from '../../platform/math/Rect';
import { GameRemoteRouter } from '../saveLink/GameRemoteRouter';
import { drawDot, YELLOW } from './drawing';
import { decorationsOf, fightPosesOf, mapOf, partOf, pathPointsOf, sceneryOf } from './roomRecords';
import { updateRoomSheet } from './roomSheet';
import { roomTool } from './roomTool';

const EXPORT_KEY = '5';

/** The battle's canvas as the room editor has it: it shows a room's prefab and exports the room's file. */
export class ComponentGameEditor extends roomTool(ComponentGame) {
  roomModuleCfg: Row<'room_module_db'> | undefined;
  mapJsonData: RoomJson | undefined;
  private _exportCallback: (() => void) | undefined;

  /** A room that does not load is logged, and does not call back. */
  loadRoom(roomModuleId: number, done?: () => void): void {
    const row = db.get_from_room_module_db(roomModuleId) ?? undefined;
    // Work on the previous room is stopped and its data dropped before the new prefab arrives, so
    // the export key does nothing in between.
    this.stopBuild();
    this.roomModuleCfg = row;
    this.mapJsonData = undefined;
    if (!row) return;
    loadPrefab(row.prefab, (room) => {
      const bg = room && partOf(room, 'bg');
      if (!bg) console.error('GameRoot加载失败!', roomModuleId, row.prefab);
      // Loading takes time, and another loadRoom may have replaced the row meanwhile. If room 2 is
      // requested while room 1 is loading, room 1 arrives to find a different row and is destroyed
      // instead of covering room 2.
      if (!bg || !this.isValid || this.roomModuleCfg !== row) {
        room?.destroy();
        return;
      }
      this.measureRoom(room, bg);
      setLayer(room, this.root.layer);
      // The old room goes before the new one is added; the other way round, both would be
      // destroyed.
      this.root.destroyAllChildren();
      this.root.addChild(room);
      this.generateRoomBaseData(room);
      done?.();
    });
  }

  generateRoomBaseData(room: SceneNode): void {
    // Scenery, fight positions and decorations draw on one counter, so their uids do not collide.
    const nextUid = () => this.getUid();
    const scenery = sceneryOf(room, () => ++this.bgZIndex).map((actor) => ({ uid: nextUid(), ...actor }));
    this.mapJsonData = {
      map: mapOf(partOf(room, 'bg')!),
      fightPoses: fightPosesOf(room, nextUid),
      actors: [...scenery, ...decorationsOf(room, nextUid)],
      pathPoints: pathPointsOf(room),
      roadPath: this.generateRoad(room),
      navigation: null,
    };
  }

  /** Without a save server it does not call back. */
  exportMapInfo(done?: () => void): void {
    // Kept in a field, so a later export replaces the callback of one that is still waiting.
    this._exportCallback = done;
    GameRemoteRouter.whenLinked((router) => {
      // Read when the link is ready, not when the export was asked for, so the room shown at that
      // moment is the one sent. With no room loaded it ends without calling back.
      const { roomModuleCfg: row, mapJsonData: room } = this;
      if (!row || !room) return;
      router.sendMsgToServer({ route: 'keepInFile', data: { filePath: `${row.filePath}.json`, data: room } });
      updateRoomSheet(router, { id: row.id, room }, () => this._exportCallback?.());
    }, this.node);
  }

  markPoint(point: XY): void {
    if (this.graphics) drawDot(this.graphics, point, YELLOW);
  }

  protected override onKeyPressed(name: string): void {
    if (name === EXPORT_KEY && this.mapJsonData) this.generateNavigationData(() => this.exportMapInfo());
  }

  protected areaOf(paths: PathfindingSystem): Rect {
    return paths.getMapBox();
  }
}

registerComponent('ComponentGameEditor', ComponentGameEditor);
