import { settleOwed } from '../battle/stage/settleRun';
import type { TaskManager } from '../core/flow/TaskManager';
import { Timer } from '../core/flow/Timer';
import { Global } from '../core/Global';
import { GameManager } from '../core/managers/GameManager';
import { Manager } from '../core/managers/Manager';
import { Storage } from '../core/record/Storage';
import { LOGIN_STATE } from '../net/loginStates';
import { request } from '../net/request';
import { SdkBridgeQVSDKV7 } from '../net/SdkBridgeQVSDKV7';
import { CLIENT_2_SERVER_CMD } from '../net/SERVER_CMDS';
import { Server } from '../net/Server';
import { mgrTip } from '../ui/feedback/mgrTip';
import { mgrAccount } from './mgrAccount';
import { dropTrialRole } from './trialRole';

// The steps that every load of a player's data is made of. The player reads their names.

export const TICK_S = 1 / 60;
const AGAIN_S = 1;

/** A step that is over when its work returns; without work it only shows its name. */
export function addStep(tasks: TaskManager, name: string, work?: () => void): void {
  tasks.addCall((done) => {
    work?.();
    done();
  }, name);
}

/** Ends with the save of the player's own role, however often it takes to ask. */
export function addGameSaveStep(tasks: TaskManager): void {
  tasks.addCall((done) => {
    Storage.refresh();
    const ask = (): void =>
      request(CLIENT_2_SERVER_CMD.REQUEST_GAME_SAVE, null, {
        bWhileLoading: true,
        onOk: (_, result) => {
          mgrAccount.handleGameSave(result);
          // A trial whose fight never began has left its role as the current one, in place of the player's own.
          dropTrialRole((bWasTrial) => {
            if (bWasTrial) askLater();
            // What the server has paid now is not in the save yet.
            else settleOwed((bPaid) => (bPaid ? ask() : done()));
          });
        },
        onFail: () => {
          if (Server.loginState === LOGIN_STATE.LOGINED)
            mgrTip.alertPrompt('警告', '获取游戏数据失败', '好的', ask);
          // A login that has ended tells the player why, and tells him again at every request.
          else askLater();
        },
      });
    const askLater = () =>
      Timer.callLater(AGAIN_S, () => {
        if (tasks.isRunning()) ask();
      });
    ask();
  }, '获取游戏数据');
}

export function addFrameworkStep(tasks: TaskManager): void {
  addStep(tasks, '加载框架', () => Manager.loadAllManagers());
}

export function addGameDataStep(tasks: TaskManager): void {
  addStep(tasks, '加载游戏数据', () => {
    Server.bChangingPlayer = false;
    GameManager.loadAllManagers();
  });
}

export function addSdkVersionStep(tasks: TaskManager): void {
  tasks.addCall((done) => {
    SdkBridgeQVSDKV7.setVersion(String(Global.BUILD_VERSION), Global.BUILD_CHANNEL, Global.BUILD_HASH);
    Timer.callLater(TICK_S, () => done());
  }, '初始化sdk');
}
