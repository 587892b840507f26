/*
 * Builds the list of game managers in one fixed order. `ORDER` alone decides the sequence, while
 * `BUILT` only maps names to the managers that exist, so its own alphabetical order has no effect.
 * Because the keys of `BUILT` are typed from `ORDER`, a manager whose name is missing there does
 * not compile. The list is put together once, when the module loads.
 */
import { mgrGameStage } from '../battle/stage/mgrGameStage';
import { mgrVerifyBattle } from '../battle/stage/mgrVerifyBattle';
import { mgrDivineBlessing } from '../equipment/mgrDivineBlessing';
import { mgrEquipment } from '../equipment/mgrEquipment';
import { mgrItems } from '../items/mgrItems';
import { mgrPanelQueue } from '../ui/feedback/mgrPanelQueue';
import { mgrTip } from '../ui/feedback/mgrTip';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrSound } from './mgrSound';
import { mgrUUID } from './mgrUUID';
import type { WillResetRecordManager } from './WillResetRecordManager';

/** The order of registration, and so of every pass. */
const ORDER = [
  'mgrUUID',
  'mgrChannel',
  'mgrTip',
  'mgrDebug',
  'mgrSound',
  'mgrPanelQueue',
  'mgrGameTimer',
  'mgrItems',
  'mgrBaseTask',
  'mgrItemRecover',
  'mgrAnnouncement',
  'mgrDrop',
  'mgrGame',
  'mgrRole',
  'mgrEquipment',
  'mgrProp',
  'mgrShop',
  'mgrGemstone',
  'mgrPlayMethod',
  'mgrStartReward',
  'mgrTalent',
  'mgrGameStage',
  'mgrWorldBoss',
  'mgrSecretRealm',
  'mgrSevenDaySignIn',
  'mgrDailyEnegry',
  'mgrVip',
  'mgrBoxLottery',
  'mgrTreasureHunt',
  'mgrChaosDungeons',
  'mgrElementDungeons',
  'mgrPet',
  'mgrFiringRange',
  'mgrRuneExtraction',
  'mgrPay',
  'mgrPayShop',
  'mgrPayCurrency',
  'mgrEmail',
  'mgrRank',
  'mgrWarOrder',
  'mgrTeamStage',
  'mgrWuhun',
  'mgrClothing',
  'mgrGodCard',
  'mgrGrowthFund',
  'mgrTitle',
  'mgrWheel',
  'mgrEntry',
  'mgrRoleSkin',
  'mgrAccess',
  'mgrPetWheel',
  'mgrVerifyBattle',
  'mgrWuHunLottery',
  'mgrRankPower',
  'mgrEquipmentWarehouse',
  'mgrPetSprint',
  'mgrOnlineReward',
  'mgrSpend',
  'mgrActivity',
  'mgrSkin2Wheel',
  'mgrCurrencyCost',
  'mgrSprintBaoshi',
  'mgrSprintRune',
  'mgrSprintTreasure',
  'mgrSprintSkin1',
  'mgrSprintWuhun',
  'mgrSprintXuejing',
  'mgrSprintSkin2',
  'mgrRechargeRecord',
  'mgrDivineBlessing',
] as const;

/** Those that are built; a new one adds its line here. */
const BUILT: Partial<Record<(typeof ORDER)[number], typeof WillResetRecordManager>> = {
  mgrDivineBlessing,
  mgrEquipment,
  mgrGameStage,
  mgrGameTimer,
  mgrItems,
  mgrPanelQueue,
  mgrSound,
  mgrTip,
  mgrUUID,
  mgrVerifyBattle,
};

/**
 * A name without an entry yields an empty array, which `flatMap` drops, so the list has no gaps.
 * `mgrChannel` and `mgrDebug` fall out in this way, and the result begins with `mgrUUID`,
 * `mgrTip`, `mgrSound`. Moving a name in `ORDER` moves its manager in every pass over this list.
 */
export const gameManagers = ORDER.flatMap((name) => BUILT[name] ?? []);
