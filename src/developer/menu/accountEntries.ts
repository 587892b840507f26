import { mgrGameStage } from '../../battle/stage/mgrGameStage';
import { CHANNEL_ID } from '../../config/Const';
import { Panels } from '../../config/Panels';
import { Timer } from '../../core/flow/Timer';
import { mgrAccount, ROLE_TYPE } from '../../login/mgrAccount';
import { FOREVER_UPPER_SPEED_LEVEL2_AD_COUNT, mgrGame } from '../../login/mgrGame';
import { CopManager } from '../../net/CopManager';
import { request } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { Server } from '../../net/Server';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { ViewManager } from '../../ui/views/ViewManager';
import { entry, openMenu } from '../openMenu';

declare module '../../net/Protocol' {
  interface Protocol {
    server_time_add(param: { time: number }): void;
    server_time_reset(param: Empty): void;
  }
}

/** The link takes only so many commands in a second. */
const SEND_GAP_S = 0.2;

export function moveClock(timeS: number): void {
  request(
    CLIENT_2_SERVER_CMD.SERVER_TIME_ADD,
    { time: timeS },
    { failTip: '操作失败', onOk: () => Server.showServerTime() },
  );
}

export function resetClock(): void {
  request(
    CLIENT_2_SERVER_CMD.SERVER_TIME_RESET,
    {},
    { failTip: '操作失败', onOk: () => mgrTip.showMsgTip('服务器时间已重置') },
  );
}

export function askToReset(): void {
  mgrTip.alertPrompt2('提示', '是否确定重置存档 ? ', '确定', '算了', () => mgrAccount.debugResetAllData());
}

/** The server makes the new role the current one, so the managers must not go on with the old. */
export function createRole(): void {
  mgrAccount.createRole(ROLE_TYPE.NORMAL, (ok) => {
    if (!ok) return;
    mgrGameStage.abandonRun();
    ViewManager.openPanel(Panels.PanelChangeRoleLoading);
  });
}

export function pickChannel(): void {
  // A numeric enumeration also holds its names, under their numbers.
  const channels = Object.entries(CHANNEL_ID).filter(([, id]) => typeof id === 'number');
  openMenu(
    '切换渠道',
    channels.map(([name, id]) => entry(name, () => mgrAccount.debugChangeChannel(Number(id)))),
  );
}

/** This also sets every other remote switch back to its table's value. */
export function toggleRemoteSwitch(id: string, name: string): void {
  const bOn = !CopManager.getBooleanValue(id);
  mgrTip.showMsgTip(`${bOn ? '打开' : '关闭'}${name}`);
  CopManager.setRemoteCops({ [id]: String(bOn) });
}

/** One after the other, since a second one is not sent while the first is pending. */
export function addSpeedAds(count = FOREVER_UPPER_SPEED_LEVEL2_AD_COUNT): void {
  mgrGame.addGameSpeedAdCount((ok) => {
    if (ok && count > 1) Timer.callLater(SEND_GAP_S, () => addSpeedAds(count - 1));
  });
}
