import { ITEM_ID } from '../../src/config/Const';
import { db } from '../../src/config/db';
import type { ItemStack } from './Call';
import type { Player, Players, Records } from './Players';

export function newEquipment(players: Players, itemId: string, quality = 1): ItemStack {
  const { part, level, skillId = '' } = db.get_from_equipment_db(itemId)!;
  const attribute = db.get_from_equipment_part_db(part)!.ATTRIBUTE;
  const row = db.get_from_equipment_level_db(level) as unknown as Record<string, [number, number]>;
  const [low, high] = row[attribute];
  return {
    itemId,
    amount: 1,
    param: {
      uuid: players.nextNumber(),
      quality,
      mainAttributeValue:
        ((low + high) / 2) * (db.get_from_equipment_quality_db(quality)?.attributeRatio ?? 1),
      entrys: [],
      gemstoneSlots: [],
      lockState: 0,
      enhanceLvl: 0,
      historyMaxEnhanceLvl: 0,
      bGodBless: false,
      skillId,
      enchantEntryIds: [],
      bSealed: false,
      bCorruptioned: false,
    },
  };
}

export function newProp(players: Players, propId: string): ItemStack {
  return { itemId: propId, amount: 1, param: { uuid: players.nextNumber(), star: 0 } };
}

/** Strong enough for the first two stages of the sample game. */
const START = { level: 10, equipmentLevel: 2, quality: 2, talents: ['talent_1', 'talent_2', 'talent_3'] };

/** Everything that a fresh hero has: plain equipment, his first talents, the props that nobody need unlock, and some coins. */
export function newRole(players: Players): Records {
  const itemDatas: Record<string, ItemStack[]> = {};
  db.foreach_from_item_db((itemId, { defaultAmount }) => {
    if (defaultAmount > 0) itemDatas[itemId] = [{ itemId, amount: defaultAmount, param: null }];
  });
  const propIds = Object.entries(db.get_prop_db()).flatMap(([id, row]) => (row.bDefaultUnlock ? [id] : []));
  for (const propId of propIds) itemDatas[propId] = [newProp(players, propId)];
  itemDatas[ITEM_ID.COIN] = [{ itemId: ITEM_ID.COIN, amount: 1000, param: null }];
  return {
    mgrItems: { itemDatas },
    mgrRole: {
      level: START.level,
      awakeningLevel: 0,
      profession: 'profession',
      extraObtainedLevels: [],
      core2runeIds: {},
    },
    mgrEquipment: {
      wearedEquipments: Object.fromEntries(
        Object.entries(db.get_equipment_db())
          .filter(([, { level }]) => level === START.equipmentLevel)
          .map(([itemId, { part }]) => [part, newEquipment(players, itemId, START.quality)]),
      ),
    },
    mgrProp: { usingPropIds: propIds.slice(0, 4), showedUnlockPropIds: propIds },
    mgrTalent: { learnedTalentIds: [...START.talents] },
    mgrGameStage: { curStageId: 1, stageRevengeCount: 0 },
    mgrGame: { gameSpeedType: 1 },
  };
}

export function newRoleEntry(id: number, type: number, createTime: number): Records {
  return {
    id,
    type,
    createTime,
    profession: 'profession',
    level: START.level,
    awakenLevel: 0,
    useSkinId: '',
  };
}

export function newPlayer(players: Players, openId: string, nowS: number): Player {
  const id = 1;
  return {
    openId,
    token: '',
    accountStorage: {
      mgrAccount: {
        curRoleId: id,
        roleList: [newRoleEntry(id, 0, nowS)],
        warehouseItems: {},
        warehouseLevel: 1,
      },
    },
    roleStorages: { [id]: newRole(players) },
    adEventId: null,
    battle: null,
  };
}
