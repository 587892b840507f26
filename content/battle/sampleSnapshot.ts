import type { MonsterResultInfo, PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import type { RoomJson } from '../../src/battle/runtime/RoomJson';
import { monstersOf } from '../../src/battle/runtime/stageRooms';
import { EQUIPMENT_PART } from '../../src/config/Const';
import { propTables } from '../tables/props';

const WEAPON = { itemId: 'equip_weapon_1', amount: 1, param: { skillId: 'weapon_skill_sheng_long_ji' } };

/** Slashes that gather blade energy, and the weapon's own skill. */
const HERO_ENTRIES = [
  'SkillTalentQiRen',
  'SkillTalentWuQiJingTong',
  'SkillTalentJuHeZhan',
  'SkillWeaponShengLongJi5',
  'SkillWeaponShengLongJiBing',
];

const PROP_STARS = { prop_1: 3, prop_3: 2, prop_4: 1, prop_16: 1 };

/** What the game server decides for the monsters of a room; here everyone drops some experience. */
export function monsterResults(room: RoomJson): MonsterResultInfo[] {
  return monstersOf(room).map((_, idx) => ({ idx, dropItems: [{ itemId: '6', amount: 10 }] }));
}

/** A player of some experience at the start of a stage, as the game server sends him; he uses all his props. */
export function sampleSnapshot(
  rooms: readonly RoomJson[],
  more: Partial<PlayerSnapShot> = {},
): PlayerSnapShot {
  const { propStarMap = PROP_STARS } = more;
  const propEntries = Object.entries(propStarMap).map(
    ([propId, star]) => propTables.prop_star_db![propId][star].entryId!,
  );
  return {
    battleId: 'sample',
    userId: 'player',
    stageId: 1,
    multiple: 1,
    bFirstGame: false,
    mode: 0,
    randomSeed: 20240501,
    roleBatchData: {
      baseData: {
        HP: 6000,
        MP: 100,
        MP_RECOVER_SPEED: 5,
        ATTACK: 120,
        DEFENSE: 20,
        SPEED: 260,
        RANGE: 100,
        SEARCH_RANGE: 10000,
        RAPID: 1,
        CRITICAL_RATIO: 0.2,
        CRITICAL_DAMAGE: 1.5,
        ANGER_LIMIT: 100,
        ANGER_GET_RATIO: 1,
        ATTACK_GET_ANGER: 10,
        MO_HUA_LIMIT: 100,
        DETECTION_GROUP: 1000,
        TARGET_DETECTION_GROUP: 1001,
      },
      entryIds: [...HERO_ENTRIES, ...propEntries],
    },
    roleProfession: 1,
    roleAwakeningLevel: 1,
    roleLevel: 10,
    wearedEquipments: { [EQUIPMENT_PART.WEAPON]: WEAPON },
    usingPropIds: Object.keys(propStarMap),
    propStarMap,
    propBaseConfig: { strengthenCost: 10 },
    gameSpeedType: 1,
    bAutoProp: false,
    screenWidth: 720,
    screenHeight: 1280,
    worldBossRoleEntry: [],
    worldBossCurBossEntries: [],
    allRoomMonsterInfos: rooms.map(monsterResults),
    playerCommands: {},
    ...more,
  };
}
