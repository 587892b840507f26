/*
 * Lets the player pick a floor of the tower and fight it alone or open a room for it. Opening
 * selects a floor, fills the list from the top down and starts the countdown to the daily reset;
 * taps then change selectedLevel, which both ways of fighting use. Progress and help counts stay
 * in mgrTeamStage, whose update message redraws list and labels. A room is made through a single
 * RoomRequest, which is given up when the player fights alone or the panel goes.
 */
import { flooredPercentText } from '../../config/attributes';
import { Panels } from '../../config/Panels';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { Timer } from '../../core/flow/Timer';
import { formatTime } from '../../core/helpers/timeTexts';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { mgrNetworkWebSocket } from '../../net/mgrNetworkWebSocket';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GTextField } from '../../platform/toolkit/GTextField';
import { UI_EVENT } from '../../platform/toolkit/uiEvents';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, listOf, view } from '../../ui/view';
import { PageBase } from '../../ui/views/PageBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { CustomTeamStageItem } from './CustomTeamStageItem';
import type { CustomTeamStageTopItem } from './CustomTeamStageTopItem';
import { mgrTeamStage, NO_HELPS_LEFT } from './mgrTeamStage';
import { RoomRequest } from './rooms/RoomRequest';

type Row = CustomTeamStageItem | CustomTeamStageTopItem;

/**
 * Stands in the list for the roof and must never be the number of a real floor.
 */
const TOWER_TOP = 99999;
/**
 * Half a second, so that a countdown in whole seconds does not visibly skip one.
 */
const CLOCK_S = 0.5;

/** The tower's floors from its top down, and the ways to fight one: alone, in an own room, or in another's. */
@view
export class PanelTeamStage extends bound(PageBase, 'ui://teamStage/PanelTeamStage', {
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_buttonNum: [GButton, 'onClickNum'],
  CC_buttonReturn: [GButton, 'onClickReturn'],
  CC_buttonShop: [GComponent, 'onClickShop'],
  CC_buttonSingle: [GButton, 'onClickSingle'],
  CC_buttonTeam: [GButton, 'onClickTeam'],
  CC_labelReturn: GTextField,
  CC_labelTime: GTextField,
  CC_labelTodayCount: GTextField,
  CC_labelTodayMax: GTextField,
  CC_list: listOf<Row>(() => CustomTeamStageItem),
}) {
  override PANEL_NAME = '神魔塔界面';
  selectedLevel = 0;
  private creating: RoomRequest | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const unlocked = mgrTeamStage.getAllUnlockLevels();
    // Prefers the first open floor not yet passed today, then the first open one, then 0. With 1,
    // 2 and 3 open and 1 passed, that is 2; with all three passed it is 1.
    this.selectedLevel = unlocked.find((level) => !mgrTeamStage.isTodayPassed(level)) ?? unlocked[0] ?? 0;
    // getAllLevels builds a new array at each call, so reversing it in place changes nobody else's
    // data.
    const levels = [TOWER_TOP, ...mgrTeamStage.getAllLevels().reverse()];
    this.list.setVirtual();
    // Index 0 is the roof and gets its own component; the other rows share the floor's.
    this.list.itemProvider = (index) => `ui://teamStage/CustomTeamStage${index ? '' : 'Top'}Item`;
    this.list.fill(levels, (row, level) => {
      const bTop = level === TOWER_TOP;
      // The roof is given levels[1], the highest floor, because it lights up when that one is
      // open.
      row.fillData(bTop ? levels[1] : level, bTop, this.selectedLevel);
    });
    this.list.on(UI_EVENT.CLICK_ITEM, (row: Row) => this.onClickRow(row));
    this.list.scrollToView(levels.indexOf(this.selectedLevel));

    this.refresh();
    Timer.callLoop(CLOCK_S, () => this.refreshTime(), this.node);
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_TEAM_STAGE_INFO_UPDATE]: this.refresh });
    this.creating = new RoomRequest(this, () => this.showRoom());
  }

  override onDestroy(): void {
    // A room that is still being made must not bring up its dialog after this panel has gone.
    this.creating?.cancel();
    super.onDestroy();
  }

  onClickSingle(): void {
    // Fighting alone gives up the room that is being made, so its dialog does not come up over the
    // battle.
    this.creating?.cancel();
    mgrTeamStage.start(this.selectedLevel);
  }

  onClickTeam(): void {
    // The pending request is asked about first, as it may already hold a connection and would then
    // get the wrong tip. A connection without a pending request is left from another room and has
    // to end before a new one is made.
    if (this.creating?.bPending) mgrTip.showMsgTip('正在创建房间，请稍后');
    else if (mgrNetworkWebSocket.isConnected()) mgrTip.showMsgTip('尚未断开房间，不能创建房间，请稍后重试');
    else this.creating?.begin(() => mgrTeamStage.doCreateRoom(this.selectedLevel));
  }

  onClickNum(): void {
    if (mgrTeamStage.isCanHelp()) ViewManager.openPanel(Panels.PanelTeamNum);
    else mgrTip.showMsgTip(NO_HELPS_LEFT);
  }

  onClickReturn(): void {
    ViewManager.openPanel(Panels.PanelTeamHelp);
  }

  onClickShop(): void {
    ViewManager.openPanel(Panels.PanelTeamShop);
  }

  /** An invitation may have opened the dialog meanwhile. */
  private showRoom(): void {
    if (ViewManager.isPanelOpeningAndNotClose(Panels.PanelInviteRoom))
      console.log('PanelTeamStage.onMsgNetworkGamePlayerJoinResult 已打开邀请房间界面');
    else ViewManager.openPanel(Panels.PanelInviteRoom);
  }

  private onClickRow({ level, bTowerTop }: Row): void {
    // The roof carries the number of the highest floor, so without the flag a tap on it would
    // select that floor.
    if (bTowerTop || level === this.selectedLevel) return;
    if (!mgrTeamStage.isLevelUnlock(level)) {
      mgrTip.showMsgTip('尚未解锁');
      return;
    }
    this.selectedLevel = level;
    // The labels do not depend on the selection, so redrawing the rows is enough.
    this.list.refresh();
  }

  private refresh(): void {
    this.labelReturn.text = `通关奖励+${flooredPercentText(mgrTeamStage.getHelpCountRewardUpRatio())}`;
    this.labelTodayCount.text = String(mgrTeamStage.getRemainHelpCount());
    this.labelTodayMax.text = `/${mgrTeamStage.baseConfig.helpDayCount}`;
    // The rows show what is passed and open, which an update may have changed along with the
    // counts.
    this.list.refresh();
    this.refreshTime();
  }

  private refreshTime(): void {
    // Read once and used twice, so that the reset and the remaining time refer to the same moment.
    const now = mgrGameTimer.getRealWorldTime();
    this.labelTime.text = formatTime(mgrGameTimer.getDailyResetTime(now) - now, '%H:%M:%S');
  }
}
