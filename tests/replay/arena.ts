/** Fights that no stage of the game has: any build against any monsters. */
import { type MonsterPlan, roomOf } from '../../content/battle/rooms';
import { sampleSnapshot } from '../../content/battle/sampleSnapshot';
import { _GameContext } from '../../src/battle/runtime/_GameContext';
import type { FriendInfo, PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import { QuickBattleSimulator } from '../../src/battle/runtime/QuickBattleSimulator';
import type { RoomJson } from '../../src/battle/runtime/RoomJson';
import { GAME_MODE } from '../../src/config/Const';
import { db } from '../../src/config/db';

/** The stage whose rooms the arena borrows; its monsters are as strong as those of the first stage. */
const ARENA_STAGE = 99999;
const FIRST_ROOM_ID = 9000;

export interface Build {
  /** The hero's weapon and props follow from their entries. */
  entryIds: string[];
  attributes?: Record<string, number>;
  bPet?: boolean;
}

export interface Foe extends Pick<MonsterPlan, 'prefab' | 'x' | 'y' | 'after'> {}

export interface FightPlan {
  name: string;
  seed: number;
  hero: Build;
  ally?: Build;
  bAutoProp?: boolean;
  /** The landscape whose arena is the ground. Left out, it is that of the first stage's way. */
  landscape?: string;
  /** Room by room, wave by wave. A boss ends the fight when he falls. */
  rooms: Foe[][][];
  /** By prefab, in place of the skills that these monsters have. */
  monsterSkills?: Record<string, string[]>;
  monsterHpScale?: number;
  worldBoss?: { phase: number; bossEntryIds: string[]; heroEntryIds: string[] };
  /** By entry, in place of the table's. */
  params?: Record<string, string[]>;
}

export interface Arena {
  snapshot: PlayerSnapShot;
  friendInfo: FriendInfo | null;
  /** By the path that the stage reads. */
  rooms: Record<string, RoomJson>;
  /** Puts the tables back as they were. */
  close(): void;
}

/** Changes the loaded tables so that the plan is a stage. */
export function openArena(plan: FightPlan): Arena {
  const undo: (() => void)[] = [];
  const change = <T extends object>(row: T, values: Partial<T>): void => {
    const before = { ...row };
    undo.unshift(() => Object.assign(row, before));
    Object.assign(row, values);
  };
  for (const [prefab, entryIds] of Object.entries(plan.monsterSkills ?? {})) {
    change(db.get_from_monster_prefab_db(prefab)!, { entryIds });
  }
  const { monsterHpScale: hpScale } = plan;
  if (hpScale) for (const row of Object.values(db.get_monster_prefab_db())) change(row, { hpScale });
  for (const [id, params] of Object.entries(plan.params ?? {})) change(db.get_from_entry(id)!, { params });

  const rooms = Object.fromEntries(
    plan.rooms.map((waves, i) => [`arena/${i}`, arenaRoom(waves, plan.landscape)]),
  );
  const roomModules = Object.keys(rooms).map((readPath, i) => {
    const id = FIRST_ROOM_ID + i;
    Object.assign(db.get_room_module_db(), { [id]: { id, readPath } });
    return id;
  });
  change(db.get_from_stage_db(ARENA_STAGE)!, { roomModules, bossBloodNum: 7 });

  const { worldBoss } = plan;
  const hero = outfit(plan.hero);
  const ally = plan.ally && outfit(plan.ally);
  const snapshot = sampleSnapshot(Object.values(rooms), {
    ...hero,
    battleId: plan.name,
    stageId: ARENA_STAGE,
    mode: worldBoss ? GAME_MODE.WORLD_BOSS : GAME_MODE.MAIN,
    randomSeed: plan.seed,
    bAutoProp: plan.bAutoProp ?? false,
    propStarMap: { ...ally?.propStarMap, ...hero.propStarMap },
    ...(worldBoss && {
      worldBossBaseConfig: db.get_from_world_boss_base_config_db(1)!,
      worldBossCurPhase: worldBoss.phase,
      worldBossCurBossEntries: worldBoss.bossEntryIds,
      worldBossRoleEntry: worldBoss.heroEntryIds,
    }),
  });
  const friendInfo = ally && {
    batchData: ally.roleBatchData,
    usingPropIds: ally.usingPropIds,
    profession: snapshot.roleProfession,
    equipmentDatas: ally.wearedEquipments,
  };
  const close = (): void => {
    for (const step of undo) step();
  };
  return { snapshot, friendInfo: friendInfo ?? null, rooms, close };
}

/** Runs with the arena open for every form of a battle that needs no page. */
export function inArena<T>(plan: FightPlan, run: (snapshot: PlayerSnapShot) => T): T {
  const { snapshot, friendInfo, rooms, close } = openArena(plan);
  const { loadJsonFun } = _GameContext;
  const { loadRoomJsons } = QuickBattleSimulator;
  _GameContext.loadJsonFun = (path, answer) => answer(rooms[path]);
  // No snapshot names an ally, so the game's own re-runs have none: here they are handed him.
  QuickBattleSimulator.loadRoomJsons = (stage, ...more) =>
    loadRoomJsons(Object.assign(stage, { friendInfo }), ...more);
  try {
    return run(snapshot);
  } finally {
    _GameContext.loadJsonFun = loadJsonFun;
    QuickBattleSimulator.loadRoomJsons = loadRoomJsons;
    close();
  }
}

function arenaRoom(waves: Foe[][], landscape?: string): RoomJson {
  const withRank = (foe: Foe): MonsterPlan => {
    const category = db.get_from_monster_prefab_db(foe.prefab)?.category;
    return { ...foe, id: category === 'MONSTER' ? 'monster' : category === 'ELITE' ? 'elite' : 'boss' };
  };
  return roomOf({
    width: 1920,
    background: `game/bg/${landscape ? `${landscape}/arena` : 'meadow/way'}`,
    fights: [{ x: -300, range: 300, waves: waves.map((wave) => wave.map(withRank)) }],
  });
}

/** What a snapshot says of a hero with this build. */
function outfit({ entryIds, attributes, bPet }: Build) {
  const logicOf = (id: string) => db.get_from_entry(id, true)?.logic;
  const logics = new Set(entryIds.map(logicOf));
  const fitting = (ids: readonly string[]) => ids.filter((id) => logics.has(logicOf(id))).length;
  const [weapon] = Object.values(db.get_weapon_skill_db())
    .filter((row) => fitting(row.entryIds.slice(0, 1)))
    .sort((a, b) => fitting(b.entryIds) - fitting(a.entryIds));
  const propStarMap: Record<string, number> = {};
  db.foreach_from_prop_star_db((propId, star, { entryId }) => {
    if (entryIds.includes(entryId)) propStarMap[propId] = Number(star);
  });
  const { baseData } = sampleSnapshot([]).roleBatchData;
  return {
    roleBatchData: { baseData: { ...baseData, ...attributes }, entryIds: [...entryIds] },
    wearedEquipments: { WEAPON: { itemId: 'equip_weapon_1', amount: 1, param: { skillId: weapon?.id } } },
    usingPropIds: Object.keys(propStarMap),
    propStarMap,
    followPet: bPet ? { itemId: 'pet_1', amount: 1, param: { uuid: 'pet' } } : null,
  };
}
