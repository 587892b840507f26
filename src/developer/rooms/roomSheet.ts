import type { MapActorRecord, RoomJson } from '../../battle/runtime/RoomJson';
import { monstersOf } from '../../battle/runtime/stageRooms';
import { ACTOR_CATEGORY } from '../../config/Const';
import { db } from '../../config/db';
import { pDistance } from '../../core/helpers/geometry';
import { loadPrefab } from '../../core/scene/assets';
import { Skeleton } from '../../platform/engine/Skeleton';
import type { GameRemoteRouter } from '../saveLink/GameRemoteRouter';
import { ROOM_SHEET, type SheetRow } from '../saveLink/saveMessages';

/** What a boss adds to the time that a room takes. */
const BOSS_S = 1.3;

/** The length of the clip "appear" by the monster's prefab; none for a prefab without a skeleton. */
type AppearLengths = ReadonlyMap<string, number>;

/** Writes what the designers want to know of a room into its rows of their sheet. */
export function updateRoomSheet(
  router: GameRemoteRouter,
  { id, room }: { id: number; room: RoomJson },
  done: () => void,
): void {
  router.registerRouter('readExcel', (sheet) => {
    loadAppearLengths(room, (lengths) => {
      const figures = Object.entries(figuresOf(room, lengths));
      const rows = (sheet?.rows ?? [])
        .filter(({ rowNumber, data }) => String(data[`C${rowNumber}`]) === String(id))
        .flatMap(({ rowNumber }) =>
          figures.map(([column, value]): SheetRow => ({ rowNumber, data: { [column + rowNumber]: value } })),
        );
      if (rows.length) router.sendMsgToServer({ route: 'writeExcel', data: { ...ROOM_SHEET, rows } });
      done();
    });
  });
  router.sendMsgToServer({ route: 'readExcel', data: ROOM_SHEET });
}

const rowOf = ({ actorResData: { prefabUrl } }: MapActorRecord) =>
  prefabUrl ? db.get_from_monster_prefab_db(prefabUrl) : undefined;

/** By column: the monsters' extra ids, the seconds that the room takes apart from its fights, and its boss. */
function figuresOf(room: RoomJson, lengths: AppearLengths) {
  const monsters = monstersOf(room);
  const boss = monsters.findLast((monster) => rowOf(monster)?.category === ACTOR_CATEGORY.BOSS);
  const bossInfo = boss ? `${boss.id};${boss.actorResData.prefabUrl}` : '';
  console.log('bossInfo', bossInfo);
  return {
    G: monsters.flatMap((monster) => rowOf(monster)?.extraId || []).join(';'),
    H: walkingS(room, !boss) + waitingS(room, lengths) + (boss ? BOSS_S : 0),
    I: bossInfo,
  };
}

function walkingS({ pathPoints: { startPos, endPos }, fightPoses }: RoomJson, bToExit: boolean): number {
  const stops = [startPos, ...fightPoses, ...(bToExit ? [endPos] : [])].filter(Boolean);
  const way = stops.slice(1).reduce((sum, stop, i) => sum + pDistance(stops[i], stop), 0);
  return way / db.get_from_role_attribute_db('SPEED')!.defaultValue!;
}

/** Each wave takes as long as its last monster needs to come out. */
function waitingS({ fightPoses }: RoomJson, lengths: AppearLengths): number {
  const readyAfter = (monster: MapActorRecord): number => {
    const length = lengths.get(monster.actorResData.prefabUrl ?? '');
    if (length === undefined) return 0;
    const duration = (monster.delayTime ?? 0) + length * (rowOf(monster)?.appearProgress ?? 0);
    console.log('appear duration: ', duration);
    return duration;
  };
  return fightPoses
    .flatMap(({ waves }) => waves)
    .reduce((sum, wave) => sum + Math.max(...wave.map(readyAfter)), 0);
}

function loadAppearLengths(room: RoomJson, done: (lengths: AppearLengths) => void): void {
  const paths = new Set(monstersOf(room).flatMap(({ actorResData }) => actorResData.prefabUrl ?? []));
  const lengths = new Map<string, number>();
  let left = paths.size;
  if (!left) done(lengths);
  for (const path of paths) {
    loadPrefab(path, (node) => {
      const data = node?.getComponentInChildren(Skeleton)?.skeletonData;
      if (data) lengths.set(path, data.durationOf('appear'));
      else console.error('spine加载失败! ', path);
      node?.destroy();
      if (--left === 0) done(lengths);
    });
  }
}
