/*
 * Builds the developers' list of test actions and opens it in the picker. Each row pairs a label
 * with a callback that calls a manager, opens a panel or leads to a further menu, and building the
 * list runs none of them. Rows that are meant for repeated taps leave the menu open, while the
 * others run once it has closed. Small helpers cover the recurring shapes: paired plus and minus
 * rows, rows refused during a battle, boolean switches, and callbacks that show a tip on success.
 */
import { _GameContext } from '../../battle/runtime/_GameContext';
import { mgrGameStage } from '../../battle/stage/mgrGameStage';
import { Condition } from '../../config/Condition';
import { Const } from '../../config/Const';
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { PLAY_METHOD } from '../../config/PLAY_METHOD';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { DAY_S } from '../../core/helpers/calendar';
import { mgrAccount } from '../../login/mgrAccount';
import { mgrGame } from '../../login/mgrGame';
import { mgrWorldBoss } from '../../modes/worldBoss/mgrWorldBoss';
import { hostPage } from '../../platform/engine/hostPage';
import { mgrProp } from '../../props/mgrProp';
import { mgrPlayMethod } from '../../role/mgrPlayMethod';
import { mgrRole } from '../../role/mgrRole';
import { mgrVip } from '../../shop/vip/mgrVip';
import { mgrFiringRange } from '../../training/mgrFiringRange';
import type { PickerRow } from '../../ui/dialogs/PickerBase';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { ViewManager } from '../../ui/views/ViewManager';
import { mgrWuhun } from '../../wuhun/mgrWuhun';
import { mgrAsset } from '../assets/mgrAsset';
import { askForImport } from '../clipboardImport';
import { addOneOfEach, removeAll } from '../itemTools';
import { mgrDebug } from '../mgrDebug';
import { entry, openMenu, pickRow, staying } from '../openMenu';
import * as account from './accountEntries';
import * as battles from './battleEntries';
import * as things from './itemEntries';

/**
 * Both steps are in seconds, because they share forthAndBack and its callbacks with DAY_S.
 */
const HALF_HOUR_S = 1800;
const FIVE_MINUTES_S = 300;

/**
 * The rows are built anew for each opening. mgrDebug.showDebugEnters imports this module on demand
 * and calls this function, so a static import of it from there would put the entries into the main
 * download.
 */
export function openGmMenu(): void {
  openMenu('测试入口', gmEntries());
}

/** Developers find an entry by its place, so a new one goes to the end. */
export function gmEntries(): PickerRow[] {
  // One row object stands in the list twice, the second time just above the rows that shift the
  // launch time. It leaves the menu open, so the time can be looked up between two shifts.
  const showLaunch = staying('显示服务器开服时间', () => mgrAccount.showServerStartTime());
  // Takes signed seconds, as forthAndBack passes them. The arrow keeps mgrAccount as the receiver,
  // which a bare method reference would lose.
  const moveLaunch = (timeS: number) => mgrAccount.debugServerStartTimeAdd(timeS);
  return [
    entry('显示debug', () => {
      hostPage.showStatistics();
      flip(Const, 'GAME_LAYER_DEBUG');
    }),
    entry('打开战斗日志', () => flip(Const, 'FIGHT_LOG_DEBUG', 'DETECTION_DEBUG')),
    entry('导入存档', () => askForImport(false)),
    entry('导入角色存档', () => askForImport(true)),
    entry('导出存档', () => mgrAccount.debugExportRecord()),
    entry('导出角色存档', () => mgrAccount.debugExportRoleRecord()),
    entry('重置存档', account.askToReset),
    ...forthAndBack('服务器天±1', DAY_S, account.moveClock),
    ...forthAndBack('服务器小时±0.5', HALF_HOUR_S, account.moveClock),
    ...forthAndBack('服务器±5分钟', FIVE_MINUTES_S, account.moveClock),
    staying('重置服务器时间', account.resetClock),
    entry('打开添加物品弹窗', () => ViewManager.openPanel(Panels.PanelPickerAddItem)),
    entry('解锁所有功能', () => mgrPlayMethod._debugUnlockAll()),
    entry('十倍攻击血量(可重复叠加)', () => {
      // Multiplies whatever is there, so the effect stacks: starting from 1, two taps give 100 and
      // three give 1000.
      _GameContext.attackHpScale *= 10;
      MsgHandler.sendMsg('MSG_ROLE_TEN');
    }),
    entry('清除倍攻', () => {
      // Sets the scale to 1 instead of dividing by ten, so a single tap undoes any number of
      // earlier ones.
      _GameContext.attackHpScale = 1;
      mgrRole.setRoleDataDirty(true);
    }),
    entry('加速3倍', () => toggleTimeScale(3)),
    entry('加速5倍', () => toggleTimeScale(5)),
    staying('增加加速使用次数1', () => mgrGame.addGameSpeedAdCount()),
    entry('切换达人/正常', () => account.toggleRemoteSwitch(db.COP_DB_ID.b_douyin_material, '达人开关')),
    entry('添加装备', () => mgrDebug.addEquipment()),
    entry('添加符文', () => mgrDebug.addRune()),
    entry('一键添加所有符文', () => addOneOfEach(Object.keys(db.get_rune_db()), '符文添加成功')),
    entry('切换当前最新关卡', battles.pickLatestStage),
    entry('无敌', () => flip(mgrFiringRange, 'bRoleInvincible')),
    betweenRuns('房间配置', battles.pickRoom),
    entry('靶场', () => mgrDebug.enterFiringRange()),
    betweenRuns('玩家靶场', () => mgrDebug.enterPlayerFiringRange()),
    entry('添加所有宝石', () => addOneOfEach(Object.keys(db.get_gemstone_db()), '宝石添加成功')),
    entry('蓄力无cd', () => flip(mgrDebug, 'bDebugXuliNoCd')),
    entry('PanelTestLabelAtlas', () => ViewManager.openPanel(Panels.PanelTestLabelAtlas)),
    entry('永久倍速', () => account.addSpeedAds()),
    entry('永久自动使用技能', () => mgrGame._debugSetForeverProp()),
    entry('清理装备', () => mgrDebug.clearEquipment()),
    entry('清理宠物', () => mgrDebug.clearPet()),
    entry('清理宝石', () => removeAll(Object.keys(db.get_gemstone_db()), '宝石清理成功')),
    entry('清理材料', things.clearMaterials),
    entry('清理符文', () => removeAll(Object.keys(db.get_rune_db()), '符文清理成功')),
    entry('资源释放相关', () => mgrAsset.openAssetDebug()),
    entry('获得指定品级宠物', things.pickPetOfQuality),
    entry('获得指定满级宠物', things.pickGrownPet),
    entry('设置当前职业', pickProfession),
    entry('解锁新功能', () => mgrPlayMethod.tryPlayUnlockPlayMethod(PLAY_METHOD.WORLD_BOSS)),
    entry('解锁条件展示', () =>
      Condition.tryAnalysisCondition(db.get_from_play_method_db(PLAY_METHOD.SEAL)?.unlockCondition),
    ),
    entry('转职成功流程', () => showProfessionTrial(true)),
    entry('转职失败流程', () => showProfessionTrial(false)),
    entry('正态分布', () => ViewManager.openPanel(Panels.PanelDebugNormalDistribution)),
    entry('vip等级+1', () => mgrVip.debugAddVipLevel(telling('成功'))),
    entry('vip等级重置', () => mgrVip.debugResetVipLevel(telling('成功'))),
    staying('等级加10', () => mgrRole.hasNextLevel() && mgrRole.debugAddLevel(telling('成功'))),
    staying('觉醒加1', () => mgrRole.debugAddAwakeningLevel(1, telling('成功'))),
    staying('觉醒减1', () => mgrRole.debugAddAwakeningLevel(-1, telling('成功'))),
    entry('一键满级', () => mgrRole.debugSetMaxLevel(telling('一键满级成功'))),
    entry('添加指定等级装备', () => mgrDebug.addFixLevelEquipment()),
    entry('世界boss界面', () => mgrWorldBoss.openPanelWorldBoss()),
    entry('韧性扣除打印开关', () => flip(_GameContext, 'bDebugLogCostToughness')),
    entry('尝试解锁道具', () => mgrProp.tryUnlockProp('prop_3')),
    betweenRuns('进入获客关卡', () => battles.startTrial('1', 98001)),
    betweenRuns('进入获客关卡2', () => battles.startTrial('2', 1)),
    entry('打开订阅', () => ViewManager.openPanel(Panels.PanelSubscribe)),
    entry('切换cdk 开关', () => account.toggleRemoteSwitch(db.COP_DB_ID.b_show_cdk, 'cdk开关')),
    betweenRuns('创建角色', account.createRole),
    staying('增加武魂熟练度等级', () => mgrWuhun.debugAddWuHunProficienLevel()),
    entry('增加武魂熟练度等级最大', () => mgrWuhun.debugAddWuHunProficienLevelMax()),
    entry('重置武魂熟练度等级', () => mgrWuhun.debugResetProficientLevel()),
    entry('打印伤害', battles.pickLoggedHurtType),
    entry('进入武魂抽奖', () => ViewManager.openPanel(Panels.PanelWuHunLottery)),
    entry('直接运行当前关卡1', battles.pickSimulation),
    entry('切换渠道', account.pickChannel),
    showLaunch,
    entry('下载验证数据', battles.pickVerifyUpload),
    entry('战斗验证', battles.askForVerifyTask),
    betweenRuns('测试2', () =>
      mgrDebug.preloadStageRes(1, () =>
        mgrGameStage.startMainStage({ stageId: 1, multiple: 1, enterCallback: null, bFirstGame: false }),
      ),
    ),
    entry('验证上一场战斗', () => console.error('没有快照信息，跑一次关卡就有了')),
    showLaunch,
    staying('重置服务器开服时间', () => mgrAccount.debugServerStartTimeReset()),
    ...forthAndBack('服务器开服天±30', 30 * DAY_S, moveLaunch),
    ...forthAndBack('服务器开服天±7', 7 * DAY_S, moveLaunch),
    ...forthAndBack('服务器开服天±1', DAY_S, moveLaunch),
    ...forthAndBack('服务器开服小时±0.5', HALF_HOUR_S, moveLaunch),
    ...forthAndBack('服务器开服分钟±5分钟', FIVE_MINUTES_S, moveLaunch),
    entry('设置宠物元素', things.pickPetElements),
    entry('神之赐福', () => ViewManager.openPanel(Panels.PanelDivineBlessing)),
  ];
}

/** The menu also opens over a battle, which would go on behind whatever the entry has put in its place. */
function betweenRuns(name: string, callback: () => void): PickerRow {
  // The stage is asked when the callback runs, not when the list is built, so a battle that began
  // or ended in the meantime is taken into account. During a battle the callback is dropped, not
  // postponed: the developer has to leave the battle and tap again.
  return entry(name, () => (mgrGameStage.isBusy() ? mgrTip.showMsgTip('请先退出战斗') : callback()));
}

/** Two entries: one with a plus and one with a minus in place of the name's "±". */
function forthAndBack(name: string, timeS: number, move: (timeS: number) => void): PickerRow[] {
  // For '服务器小时±0.5' and 1800 this gives '服务器小时+0.5', which calls move(1800), and '服务器小时-0.5',
  // which calls move(-1800). A name without "±" would give two rows with the same label. Both rows
  // keep the menu open, so larger shifts are made by repeated taps.
  return [
    staying(name.replace('±', '+'), () => move(timeS)),
    staying(name.replace('±', '-'), () => move(-timeS)),
  ];
}

/**
 * NoInfer makes the compiler take Name from the listed names alone and then check that the owner
 * has a boolean under each of them. A misspelt switch therefore fails to compile instead of adding
 * a new property.
 */
function flip<Name extends string>(owner: Record<NoInfer<Name>, boolean>, ...names: Name[]): void {
  // Each switch is inverted on its own and not set to a common value: if the first is on and the
  // second off, one call leaves the first off and the second on.
  for (const name of names) owner[name] = !owner[name];
}

/**
 * Makes the completion callback that the managers' debug methods take. The tip appears only when
 * they report success; a failure shows nothing from here.
 */
function telling(tip: string): (ok: boolean) => void {
  return (ok) => ok && mgrTip.showMsgTip(tip);
}

function toggleTimeScale(scale: number): void {
  // Choosing the current scale again returns to 0, and another scale replaces it directly. From 0,
  // the taps 3, 5, 5 give 3, 5 and 0.
  mgrDebug.gameTimeScale = mgrDebug.gameTimeScale === scale ? 0 : scale;
}

/**
 * Opens a second menu in place of the first, which has closed by then. The label is the
 * profession's name, but what goes to mgrRole is the id of the same row.
 */
function pickProfession(): void {
  pickRow(
    '职业',
    db.get_role_profession_db(),
    ({ name }) => name,
    ({ id }) => mgrRole.debugSetProfession(id, telling('设置职业成功')),
  );
}

/**
 * Shows the outcome of a profession trial without one having been played: the argument alone
 * decides between success and failure, and nothing here changes the role.
 */
function showProfessionTrial(bProfessionSuc: boolean): void {
  // The previous profession is a fixed id and not the role's own, so the panel gets the same
  // starting point whichever profession the role has.
  const context = { bPlayAnim: true, bProfessionSuc, prevProfessionId: 'profession_1_1' };
  ViewManager.openPanel(Panels.PanelProfession, context);
}
