/*
 * Puts together the snapshot from which a client plays a battle: the role's sums, gear and props,
 * a seed, and the loot of every monster. `snapshotFor` reads the role's records through `call` and
 * has `decideMonsters` roll each room's drops in advance, so the loot is settled before the battle
 * begins. The features then add their shares to the finished object.
 */
import { ROOMS } from '../../content/battle/rooms';
import type { MonsterResultInfo, PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import { monstersOf } from '../../src/battle/runtime/stageRooms';
import type { StageStart } from '../../src/battle/stage/mgrGameStage';
import { ACTOR_CATEGORY, ATTRIBUTE, ITEM_ID } from '../../src/config/Const';
import { db } from '../../src/config/db';
import { wornBy } from '../../src/equipment/wornSums';
import type { ItemStack } from '../../src/items/itemTypes';
import { batchOf } from '../../src/role/batch';
import type { Call } from './Call';
import { rollBossLoot } from './drops';
import { rollEquipmentDrops } from './equipmentDrops';
import { allSnapshotShares } from './features';

export function snapshotFor(call: Call, start: StageStart): PlayerSnapShot {
  const { stageId, mode, multiple = 1, bFirstGame = false, screenWidth, screenHeight } = start;
  const role = roleOf(call);
  const { usingPropIds, stars } = propsOf(call);
  // One number makes both the battle's id and its seed. Number 3 on stage 5 gives 1 + (23,757 + 5)
  // = 23,763; the seed stays between 1 and 1,000,000.
  const number = call.players.nextNumber();
  const snapshot: PlayerSnapShot = {
    battleId: `battle_${number}`,
    userId: call.player.openId,
    stageId,
    multiple,
    bFirstGame,
    mode,
    randomSeed: 1 + ((number * 7919 + stageId) % 1_000_000),
    roleBatchData: batchOf(call.role),
    // The battle only uses it as a table's key.
    roleProfession: role.profession as unknown as number,
    roleAwakeningLevel: role.awakeningLevel,
    roleLevel: role.level,
    wearedEquipments: wornBy(call.role),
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
    allRoomMonsterInfos: roomsOf(stageId).map((path) => decideMonsters(call, start, path)),
    playerCommands: {},
  };
  // The shares come last because they get the filled snapshot and change it in place; their return
  // value is not used.
  for (const share of allSnapshotShares()) share(call, snapshot);
  return snapshot;
}

function roleOf(call: Call) {
  return call.record('mgrRole', { level: 1, awakeningLevel: 0, profession: 'profession' });
}

function propsOf(call: Call): { usingPropIds: (string | null)[]; stars: Record<string, number> } {
  const { usingPropIds } = call.record('mgrProp', { usingPropIds: [] });
  // Empty places are left out of the stars only. `usingPropIds` keeps its nulls, and a prop that
  // is not held counts as star 0.
  const held = usingPropIds.flatMap((id) => (id ? [id] : []));
  return {
    usingPropIds,
    stars: Object.fromEntries(held.map((id) => [id, call.itemsOf(id)[0]?.param?.star ?? 0])),
  };
}

function roomsOf(stageId: number): string[] {
  // A stage without a row has no rooms, and so no monsters. A room that is named must have its own
  // row.
  const modules = db.get_from_stage_db(stageId)?.roomModules ?? [];
  return modules.map((id) => db.get_from_room_module_db(id)!.readPath);
}

/** Everyone leaves the experience that his row names and half as many coins, and some leave equipment too. */
function decideMonsters(call: Call, start: StageStart, path: string): MonsterResultInfo[] {
  const expBonus = Number(batchOf(call.role).baseData.ROLE_EXP_BONUS ?? 0);
  // `idx` is the place in what `monstersOf` returns, so that order ties the loot to its monster.
  return monstersOf(ROOMS[path]).map(({ id, actorResData }, idx) => {
    const kind = db.get_from_monster_prefab_db(actorResData.prefabUrl ?? '', true)?.category;
    const { attributes = [] } = db.get_from_monster_db(start.stageId, id, true) ?? {};
    // A monster without a row or without this attribute has 0 experience. With 100 and a bonus of
    // 0.2 it leaves 120 experience and 50 coins, as coins take no bonus.
    const [, exp = 0] = attributes.find(([name]) => name === ATTRIBUTE.EXP) ?? [];
    const dropItems: ItemStack[] = [
      ...(kind === ACTOR_CATEGORY.BOSS ? rollBossLoot(call) : []),
      { itemId: ITEM_ID.EXP, amount: Math.round(exp * (1 + expBonus)) },
      { itemId: ITEM_ID.COIN, amount: Math.round(exp / 2) },
      ...rollEquipmentDrops(call, start, kind),
    ];
    return { idx, dropItems };
  });
}
