import { ROOMS } from '../../content/battle/rooms';
import type { BatchData, MonsterResultInfo, PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import { monstersOf } from '../../src/battle/runtime/stageRooms';
import type { StageStart } from '../../src/battle/stage/mgrGameStage';
import { ACTOR_CATEGORY, ITEM_ID } from '../../src/config/Const';
import { db } from '../../src/config/db';
import type { WornEquipments } from '../../src/equipment/EquipmentData';
import type { ItemStack } from '../../src/items/itemTypes';
import type { Call } from './Call';
import { allSnapshotShares } from './features';
import { newEquipment } from './newThings';

const HERO_GROUP = 1000;
const ENEMY_GROUP = 1001;

/** What the tables give a hero of this level with these things. */
export function attributesOf(call: Call): BatchData {
  const baseData: Record<string, any> = {};
  db.foreach_from_role_attribute_db((id, { defaultValue }) => {
    baseData[id] = defaultValue ?? 0;
  });
  const { level, awakeningLevel } = roleOf(call);
  Object.assign(baseData, {
    DETECTION_GROUP: HERO_GROUP,
    TARGET_DETECTION_GROUP: ENEMY_GROUP,
    PREFAB_URL: '',
    LEVEL: level,
    WEAPON_ATTRIBUTE: 'NONE',
  });
  const add = (attribute: string, value: number): void => {
    baseData[attribute] = (baseData[attribute] ?? 0) + value;
  };

  db.foreach_from_role_level_db((tier, n, { attributeNames, attributeValues }) => {
    const passed = Number(tier) < awakeningLevel;
    if (!passed && (Number(tier) > awakeningLevel || Number(n) > level)) return;
    attributeNames.forEach((name, i) => {
      if (passed || i === (Number(n) - 1) % attributeNames.length) add(name, attributeValues[i]);
    });
  });

  const { learnedTalentIds } = call.record('mgrTalent', { learnedTalentIds: [] });
  const entryIds = learnedTalentIds.flatMap((id) => db.get_from_talent_db(id)?.entryId || []);
  for (const { itemId, param } of Object.values(wornBy(call))) {
    const part = db.get_from_equipment_part_db(db.get_from_equipment_db(itemId)!.part)!;
    add(part.ATTRIBUTE, param.mainAttributeValue);
    const skill = param.skillId ? db.get_from_weapon_skill_db(param.skillId, true) : null;
    if (!skill) continue;
    entryIds.push(...skill.entryIds);
    baseData.WEAPON_ATTRIBUTE = skill.ATTACK_ATTRIBUTE_TYPE;
  }
  const { usingPropIds, stars } = propsOf(call);
  for (const id of usingPropIds) {
    const row = id && db.get_from_prop_star_db(id, stars[id] ?? 0, true);
    if (row) entryIds.push(row.entryId);
  }
  return { baseData, entryIds };
}

export function snapshotFor(call: Call, start: StageStart): PlayerSnapShot {
  const { stageId, mode, multiple = 1, bFirstGame = false, screenWidth, screenHeight } = start;
  const role = roleOf(call);
  const { usingPropIds, stars } = propsOf(call);
  const number = call.players.nextNumber();
  const snapshot: PlayerSnapShot = {
    battleId: `battle_${number}`,
    userId: call.player.openId,
    stageId,
    multiple,
    bFirstGame,
    mode,
    randomSeed: 1 + ((number * 7919 + stageId) % 1_000_000),
    roleBatchData: attributesOf(call),
    // The battle only uses it as a table's key.
    roleProfession: role.profession as unknown as number,
    roleAwakeningLevel: role.awakeningLevel,
    roleLevel: role.level,
    wearedEquipments: wornBy(call),
    usingPropIds,
    propStarMap: stars,
    propBaseConfig: db.get_from_prop_base_config_db(1),
    gameSpeedType: 1,
    bAutoProp: false,
    isShowDivineBlessing: false,
    screenWidth,
    screenHeight,
    accountCurrentRole: { id: call.account.curRoleId },
    worldBossRoleEntry: [],
    worldBossCurBossEntries: [],
    allRoomMonsterInfos: roomsOf(stageId).map((path) => decideMonsters(call, path)),
    playerCommands: {},
  };
  for (const share of allSnapshotShares()) share(call, snapshot);
  return snapshot;
}

function roleOf(call: Call) {
  return call.record('mgrRole', { level: 1, awakeningLevel: 0, profession: 'profession' });
}

function wornBy(call: Call): WornEquipments {
  return call.record('mgrEquipment', { wearedEquipments: {} }).wearedEquipments;
}

function propsOf(call: Call): { usingPropIds: (string | null)[]; stars: Record<string, number> } {
  const { usingPropIds } = call.record('mgrProp', { usingPropIds: [] });
  const held = usingPropIds.flatMap((id) => (id ? [id] : []));
  return {
    usingPropIds,
    stars: Object.fromEntries(held.map((id) => [id, call.itemsOf(id)[0]?.param?.star ?? 0])),
  };
}

function roomsOf(stageId: number): string[] {
  const modules = db.get_from_stage_db(stageId)?.roomModules ?? [];
  return modules.map((id) => db.get_from_room_module_db(id)!.readPath);
}

/** Everyone leaves some coins and experience; a boss drops a piece of equipment too. */
function decideMonsters(call: Call, path: string): MonsterResultInfo[] {
  return monstersOf(ROOMS[path]).map(({ actorResData }, idx) => {
    const kind = db.get_from_monster_prefab_db(actorResData.prefabUrl ?? '', true)?.category;
    const factor = kind === ACTOR_CATEGORY.BOSS ? 10 : kind === ACTOR_CATEGORY.ELITE ? 3 : 1;
    const dropItems: ItemStack[] = [
      { itemId: ITEM_ID.EXP, amount: 10 * factor },
      { itemId: ITEM_ID.COIN, amount: 5 * factor },
    ];
    if (kind === ACTOR_CATEGORY.BOSS) dropItems.push(anyEquipment(call));
    return { idx, dropItems };
  });
}

function anyEquipment({ players }: Call): ItemStack {
  const ids = Object.keys(db.get_equipment_db());
  const number = players.nextNumber();
  return newEquipment(players, ids[(number * 31) % ids.length], 1 + (number % 3));
}
