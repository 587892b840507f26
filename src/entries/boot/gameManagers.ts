/*
 * Gathers the manager modules while it is being imported and exports them as one list in a fixed
 * order. Both checks run at import too, so a manager without a place or with a wrong record key
 * stops the program at once instead of failing later in play.
 */
import { subclassesIn } from '../../core/helpers/gather';
import { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';

/** A manager is registered by being there, in a file of its name. */
const modules = import.meta.glob(['../../**/mgr*.ts', '!**/*.test.ts'], { eager: true });

/** The order of registration, and so of every pass. */
const ORDER: readonly string[] = [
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
];

/** The game does not start these. */
const DORMANT: readonly string[] = ['mgrDailyTask', 'mgrPostbox', 'mgrTask'];

const built = subclassesIn(modules, WillResetRecordManager);
/**
 * Being listed as dormant only satisfies this check; such a manager is still left out of the
 * exported list. A new manager file must therefore be named in one of the two lists.
 */
const unplaced = Object.keys(built).filter((name) => !ORDER.includes(name) && !DORMANT.includes(name));
if (unplaced.length) throw new Error(`These managers have no place in the order: ${unplaced}`);

/**
 * A name in the order for which no manager was found adds nothing, so the list can be shorter than
 * `ORDER` but has no gaps.
 */
export const gameManagers = ORDER.flatMap((name) => built[name] ?? []);

// Under another key a manager would silently read the record of another, or none.
const misnamed = Object.keys(built).filter((name) => built[name].RECORD_KEY !== name);
if (misnamed.length) throw new Error(`The RECORD_KEY of these managers is not their name: ${misnamed}`);
