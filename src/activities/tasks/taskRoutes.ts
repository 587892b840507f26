/*
 * Maps a kind of task to the action that takes the player where it can be done. Most routes open a
 * panel or switch the main page, and those for lockable features first pass through behind(),
 * which shows a tip while the feature is locked. The table is partial, so a caller has to expect
 * undefined for a kind without a route.
 */
import { type E_BASE_TASK_MESSEGE, ITEM_ID, LOTTERY_CATEGORY, MAIN_PAGE } from '../../config/Const';
import { Panels } from '../../config/Panels';
import { PLAY_METHOD } from '../../config/PLAY_METHOD';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { mgrTeamStage } from '../../modes/tower/mgrTeamStage';
import { mgrPlayMethod } from '../../role/mgrPlayMethod';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { ViewManager } from '../../ui/views/ViewManager';

/** The item that pays for taps in the treasure hunt. */
const HUNT_ENERGY = '41';

/** Answers false when it has only shown a tip. */
type Route = (param?: string) => unknown;

/**
 * Returns false so that a route can hand the result straight on as its own answer.
 */
function tip(text: string): false {
  mgrTip.showMsgTip(text);
  return false;
}

const toMainPage = (page: MAIN_PAGE) =>
  MsgHandler.sendMsg(MESSAGE.MSG_CHANGE_MAIN_PAGE, { page, param: null });
const toStages = () => ViewManager.openPanel(Panels.PanelStage);
const toTreasureHunt = () => ViewManager.openPanel(Panels.PanelSeekTreasure);
const toWheel = (param: LOTTERY_CATEGORY) => ViewManager.openPanel(Panels.PanelLottery, { param });

/**
 * Takes go as a function so that nothing opens before the unlock check has passed.
 */
function behind(feature: PLAY_METHOD, go: () => void, lockedTip = '玩法尚未解锁'): unknown {
  return mgrPlayMethod.isPlayMethodUnlocked(feature) ? go() : tip(lockedTip);
}

/** Where the player goes to work on each kind of task. The other kinds lead nowhere. */
export const TASK_ROUTES: { readonly [K in E_BASE_TASK_MESSEGE]?: Route } = {
  SIGN: () => ViewManager.openPanel(Panels.PanelSevenDaySignIn),
  // Item '41' leads to the treasure hunt if that is unlocked, and energy leads to the stages. Any
  // other item, or none, ends at the role page.
  CONSUME_ITEM(itemId) {
    if (itemId === HUNT_ENERGY) return behind(PLAY_METHOD.EXPLORE, toTreasureHunt);
    return itemId === ITEM_ID.ENERGY ? toStages() : toMainPage(MAIN_PAGE.ROLE);
  },
  JOIN_MAIN_STAGE: toStages,
  JOIN_CHAOS_DUNGEONS: () =>
    behind(PLAY_METHOD.CHAOS_DUNGEONS, () => ViewManager.openPanel(Panels.PanelStageChaos)),
  JOIN_ELEMENT_DUNGEONS: () =>
    behind(PLAY_METHOD.ELEMENT_DUNGEONS, () => ViewManager.openPanel(Panels.PanelStageElement)),
  OPEN_PROP_BOX: () => toMainPage(MAIN_PAGE.SHOP),
  OPEN_WEAPON_BOX: () => toMainPage(MAIN_PAGE.SHOP),
  // There is no place to go to, so the answer is always false.
  WATCH_AD_VIDEO: () => tip('请看任意视频'),
  LOTTERY_PET: () => toWheel(LOTTERY_CATEGORY.PET),
  JOIN_TEAM_STAGE: () => mgrTeamStage.tryOpenPanelTeamStage(),
  // Replaces the general locked tip with the feature's own description, which is fetched on each
  // call, even when the feature is unlocked.
  TREASURE_HUNT_BLOCK: () =>
    behind(PLAY_METHOD.EXPLORE, toTreasureHunt, mgrPlayMethod.getPlayMethodDesc(PLAY_METHOD.EXPLORE)),
  LOTTERY_BOX: (param) => ViewManager.openPanel(Panels.PanelMainShop, { param }),
  LOTTERY_SOUL: () => toWheel(LOTTERY_CATEGORY.WUHUN),
  LOTTERY_SKIN1: () => toWheel(LOTTERY_CATEGORY.SKIN),
  LOTTERY_SKIN2: () => toWheel(LOTTERY_CATEGORY.SKIN2),
};
