import { db } from '../../config/db';
import { CTools_server } from './CTools_server';
import type { MonsterResultInfo, PlayerSnapShot, StageData } from './PlayerSnapShot';
import type { MapActorRecord, RoomJson } from './RoomJson';

const BLOODLINE_PREFAB = 'game/monster/mon14_d';

/** Answers with the room file, or with nothing when it does not load. */
export type RoomLoader = (path: string, answer: (room: RoomJson | null | undefined) => void) => void;

/** All monster records of a room in the order in which the server counts them. */
export function monstersOf(room: RoomJson): MapActorRecord[] {
  return (room.fightPoses ?? []).flatMap((position) => position.waves.flat());
}

/**
 * Puts copies of the stage's rooms, one after another, into the stage record, each monster with the
 * server's decision. `done` gets the room module that did not load, or null.
 */
export function loadStageRooms(
  stageData: StageData,
  snapshot: PlayerSnapShot,
  load: RoomLoader,
  done: (failedRoomId: number | null) => void,
): void {
  const roomIds = db.get_from_stage_db(stageData.stageId)?.roomModules ?? [];
  const next = (roomIdx: number): void => {
    if (roomIdx >= roomIds.length) {
      done(null);
      return;
    }
    const roomId = roomIds[roomIdx];
    const path = db.get_from_room_module_db(roomId)?.readPath;
    console.log('快速战斗-加载房间json:', roomId, path);
    load(path ?? '', (file) => {
      if (!file) {
        done(roomId);
        return;
      }
      const room = CTools_server.deepClone(file);
      attachResults(room, snapshot.allRoomMonsterInfos?.[roomIdx], roomIdx);
      stageData.roomJsons.push(room);
      next(roomIdx + 1);
    });
  };
  next(0);
}

function attachResults(room: RoomJson, results: MonsterResultInfo[] | undefined, roomIdx: number): void {
  for (const [i, monster] of monstersOf(room).entries()) {
    const result = results?.[i];
    if (!result) {
      console.log('怪物数据异常2', roomIdx, i);
      continue;
    }
    monster.monsterResultInfo = CTools_server.deepClone(result);
    if (result.bBloodline) monster.actorResData.prefabUrl = BLOODLINE_PREFAB;
  }
}
