/*
 * Reloads the player's data behind a progress bar and then opens the first screen.
 * `onResourceLoaded` queues the save, framework, game data and SDK version steps, `update` moves
 * the bar, and a full bar leads through `onProgressFull` to `startGame`. That ends in the firing
 * range when the context asks for it, else in `openFirstScreen`, which is handed `startFeedStage`
 * as the way into a fight after a feed launch.
 */
import { mgrGameStage } from '../battle/stage/mgrGameStage';
import { TaskManager } from '../core/flow/TaskManager';
import { Timer } from '../core/flow/Timer';
import { links } from '../core/links';
import { SdkBridgeQVSDKV7 } from '../net/SdkBridgeQVSDKV7';
import { Server } from '../net/Server';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { mgrRank } from '../social/ranks/mgrRank';
import { startSandboxStage } from '../training/entrances';
import { bound, pages, view } from '../ui/view';
import { ViewManager } from '../ui/views/ViewManager';
import { openFirstScreen } from './firstScreen';
import { LoadingPanelBase } from './LoadingPanelBase';
import {
  addFrameworkStep,
  addGameDataStep,
  addGameSaveStep,
  addSdkVersionStep,
  addStep,
  TICK_S,
} from './loadingSteps';
import { mgrAccount } from './mgrAccount';
import { mgrGame } from './mgrGame';

declare module '../ui/view' {
  interface Contexts {
    PanelChangeRoleLoading: { bFiringRange?: boolean };
  }
}

/** Loads the player's data anew, after the server has switched the role or the player the server. */
@view
export class PanelChangeRoleLoading extends bound(LoadingPanelBase, 'ui://load/PanelChangeRoleLoading', {
  CC_buttonAge: [GLoader, 'onClickAge'],
  CC_labelAuthor: GTextField,
  CC_ctrlAge: pages(1),
  CC_loaderLogo: GLoader,
}) {
  override PANEL_NAME = '角色更换加载界面';

  override isHideAllBottomPanel(): boolean {
    return true;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    mgrRank.clearAllCache();
    // Asked before the steps run, since they load the role and would change the answer.
    if (!mgrAccount.isCurRoleLoaded()) Server.bChangingPlayer = true;
    this.buttonAge.visible = false;
    this.labelAuthor.text = '';
    const tasks = new TaskManager('PanelChangeRoleLoading', true);
    addGameSaveStep(tasks);
    addFrameworkStep(tasks);
    addGameDataStep(tasks);
    addStep(tasks, '游戏数据检查');
    addSdkVersionStep(tasks);
    this.runSteps(tasks);
  }

  override update(dt: number): void {
    super.update(dt);
    this.fillLoadingProgress(dt);
  }

  startGame(): void {
    // The panel outlives this call by a tick, so a second call must not start the game again.
    if (this.bStarted) return;
    this.bStarted = true;
    links._ActorClassRegister.init();
    // Set up ahead of the branch below, so that the panel closes itself in the firing range case
    // too, where `closeAllPanels` is not reached.
    Timer.callLater(TICK_S, () => this.close(true), this.node);
    mgrGame.updateAdInGuideByCop();
    if (this.context.bFiringRange) {
      startSandboxStage();
      return;
    }
    ViewManager.closeAllPanels();
    openFirstScreen(startFeedStage);
  }

  onClickAge(): void {
    console.log('PanelChangeRoleLoading.onClickAge');
  }

  protected override onProgressFull(): void {
    this.startGame();
  }
}

function startFeedStage(): void {
  // `getSelectStage` below reads this selection, so it has to come first. A player whose current
  // stage is 2 starts stage 2.
  mgrGameStage.selectStage(mgrGameStage.curStage);
  mgrGameStage.startMainStage({
    stageId: mgrGameStage.getSelectStage(),
    bFirstGame: true,
    multiple: 1,
    enterCallback: () => SdkBridgeQVSDKV7.reportChannelFeedSceneLoaded(),
  });
}
