import { builtInSetup } from '../battle/runtime/FiringPreset';
import { mgrGameStage } from '../battle/stage/mgrGameStage';
import { GAME_MODE } from '../config/Const';
import { Panels } from '../config/Panels';
import { mgrAccount, ROLE_TYPE } from '../login/mgrAccount';
import { Server } from '../net/Server';
import { mgrTip } from '../ui/feedback/mgrTip';
import { ViewManager } from '../ui/views/ViewManager';
import type { DamageTestResult } from './meters/CustomPlayerFiringRangeInfo';
import { mgrFiringRange } from './mgrFiringRange';

const TITLE = '靶场';
const STAGE = { damageTest: 99991, damageTestWithoutResult: 99998, sandbox: 99999 };

/** The players' damage test of sixty seconds, from the main screen and back to it. */
export function startDamageTest(): void {
  runDamageTest(STAGE.damageTest, (result) =>
    ViewManager.openPanel(Panels.PanelFiringRangeSettlement, result)?.onClose(returnToMain),
  );
}

/** The developer menu's damage test. */
export function startDamageTestWithoutResult(): void {
  runDamageTest(STAGE.damageTestWithoutResult, returnToMain);
}

/** The developer menu's way into the sandbox. The first visit makes the default preset and its role. */
export function enterSandbox(): void {
  mgrFiringRange.loadKeyBindingSettings();
  mgrFiringRange.bRoleInvincible = true;
  noteOwnRole();
  if (mgrFiringRange.hasDefaultPreset()) enterPreset(mgrFiringRange.getDefaultFiringPresetUid());
  else mgrFiringRange.setNewFiringRangePreset(builtInSetup(), enterPreset);
}

/** Loads the preset's role and starts the sandbox with him. A battle that runs is given up only once the server has switched. */
export function enterPreset(uid: number, entered?: () => void): void {
  noteOwnRole();
  mgrAccount.switchRole(uid, (ok) => {
    if (!ok) return;
    mgrGameStage.cleanCurStageData();
    ViewManager.openPanel(Panels.PanelChangeRoleLoading, { bFiringRange: true });
    entered?.();
  });
}

/** Called by the loading screen, once the preset's role is loaded. */
export function startSandboxStage(): void {
  mgrGameStage.startOtherStage({
    stageId: STAGE.sandbox,
    mode: GAME_MODE.FIRING_RANGE,
    title: TITLE,
    multiple: 1,
    endCallback: leaveSandbox,
  });
}

function noteOwnRole(): void {
  if (mgrAccount.getCurrentRole()?.type !== ROLE_TYPE.FIRING_RANGE)
    mgrFiringRange.lastNormalRoleId = mgrAccount.getCurRoleId();
}

function leaveSandbox(): void {
  mgrAccount.switchRole(mgrFiringRange.lastNormalRoleId, (ok) => {
    if (!ok) {
      // A battle ends only once, so its exit cannot be tapped again.
      if (!Server.bEnded) mgrTip.alertPrompt('提示', '退出靶场失败', '重试', leaveSandbox);
      return;
    }
    ViewManager.closeAllPanels();
    ViewManager.enterScene('SceneEmpty');
    ViewManager.openPanel(Panels.PanelChangeRoleLoading);
    mgrGameStage.cleanCurStageData();
  });
}

function runDamageTest(stageId: number, onEnd: (result: DamageTestResult) => void): void {
  if (mgrGameStage.isBusy()) return;
  mgrGameStage.startOtherStage({
    stageId,
    mode: GAME_MODE.PLAYER_FIRING_RANGE,
    title: TITLE,
    multiple: 1,
    endCallback: (_, result) => onEnd(result as DamageTestResult),
  });
}

function returnToMain(): void {
  mgrGameStage.endChangeScene(() => ViewManager.openPanel(Panels.PanelMain));
}
