import { mgrDailyEnegry } from '../../activities/mgrDailyEnegry';
import { mgrGameStage } from '../../battle/stage/mgrGameStage';
import { mgrVerifyBattle } from '../../battle/stage/mgrVerifyBattle';
import { mgrChannel } from '../../channel/mgrChannel';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { mgrSound } from '../../core/managers/mgrSound';
import { mgrUUID } from '../../core/managers/mgrUUID';
import type { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import { mgrDivineBlessing } from '../../equipment/mgrDivineBlessing';
import { mgrEquipment } from '../../equipment/mgrEquipment';
import { mgrItems } from '../../items/mgrItems';
import { mgrProp } from '../../items/mgrProp';
import { mgrGame } from '../../login/mgrGame';
import { mgrRank } from '../../modes/mgrRank';
import { mgrSecretRealm } from '../../modes/mgrSecretRealm';
import { mgrWorldBoss } from '../../modes/mgrWorldBoss';
import { mgrPet } from '../../pets/mgrPet';
import { mgrPlayMethod } from '../../role/mgrPlayMethod';
import { mgrRole } from '../../role/mgrRole';
import { mgrRoleSkin } from '../../role/mgrRoleSkin';
import { mgrTalent } from '../../role/mgrTalent';
import { mgrTitle } from '../../role/mgrTitle';
import { mgrGodCard } from '../../shop/mgrGodCard';
import { mgrShop } from '../../shop/mgrShop';
import { mgrVip } from '../../shop/mgrVip';
import { mgrPanelQueue } from '../../ui/feedback/mgrPanelQueue';
import { mgrTip } from '../../ui/feedback/mgrTip';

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
  mgrChannel,
  mgrDailyEnegry,
  mgrDivineBlessing,
  mgrEquipment,
  mgrGame,
  mgrGameStage,
  mgrGameTimer,
  mgrGodCard,
  mgrItems,
  mgrPanelQueue,
  mgrPet,
  mgrPlayMethod,
  mgrProp,
  mgrRank,
  mgrRole,
  mgrRoleSkin,
  mgrSecretRealm,
  mgrShop,
  mgrSound,
  mgrTalent,
  mgrTip,
  mgrTitle,
  mgrUUID,
  mgrVerifyBattle,
  mgrVip,
  mgrWorldBoss,
};

export const gameManagers = ORDER.flatMap((name) => BUILT[name] ?? []);
