import { GAME_LOADING_TYPE } from '../../config/Const';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GProgressBar } from '../../ui/controls/GProgressBar';
import { barStepsIn } from '../../ui/loadingBar';
import { bound, pages, view } from '../../ui/view';
import { FguiViewBase } from '../../ui/views/FguiViewBase';
import { FguiViewLayer } from '../../ui/views/FguiViewLayer';
import { PanelBase } from '../../ui/views/PanelBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { mgrGameStage } from '../stage/mgrGameStage';

/** The real load fills the bar up to here; the rest hides the battle's first moments. */
const LOADED = 50;
const FULL = 100;

/** A tenth of the way in each step, and the last bit at once. */
function approach(shown: number, target: number): number {
  return target - shown < 1 ? target : 0.9 * shown + 0.1 * target;
}

declare module '../../ui/view' {
  interface Contexts {
    PanelGameLoading: {
      type: GAME_LOADING_TYPE;
      /** Runs on the way in when all is loaded, on the way out when the bar is full. */
      callback?: (() => void) | null;
      /** On the way in the panel stays until the battle below can be seen. */
      isBattleShown?: () => boolean;
    };
  }
}

/** Covers the way into a battle, and the way back from it. */
@view
export class PanelGameLoading extends bound(PanelBase, 'ui://gameLoading/PanelGameLoading', {
  CC_ctrlBg: pages(2),
  CC_labelProgress: GTextField,
  CC_progressBar: GProgressBar,
}) {
  /** Whether the battle's list of resources is there, so that the bar can follow it. */
  bUpdaterRunning = false;
  private _loadingProgress = 0;
  private _outLoadingProgress = 0;

  override getFguiViewLayer(): FguiViewLayer {
    return FguiViewLayer.tip;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.ctrlBg.selectedIndex = this.context.type;
    if (this.context.type !== GAME_LOADING_TYPE.in) return;
    FguiViewBase.remPackageNoneReferenced();
    this.startLoading();
  }

  /** The battle already runs below: on a slow device the bar takes more steps a frame, lest it hide it. */
  override update(dt: number): void {
    const bOut = this.context.type === GAME_LOADING_TYPE.out;
    for (let steps = barStepsIn(dt); steps > 0 && !this.bClosing; steps--) {
      if (bOut) this.fillOutLoadingProgress();
      else if (this.bUpdaterRunning) this.fillLoadingProgress();
    }
  }

  fillLoadingProgress(): void {
    const tasks = mgrGameStage.roomActorTaskManager;
    const share = tasks?.taskCount ? tasks.completedTaskCount / tasks.taskCount : 1;
    const shown = approach(this._loadingProgress, share * (this._loadingProgress < LOADED ? LOADED : FULL));
    this._loadingProgress = shown;
    this.setProgress(shown);
    if (shown >= LOADED) this.callBack();
    if (shown === FULL && this.context.isBattleShown?.() !== false) this.close();
  }

  /** Measures nothing: it gives the screen below some time to build itself. */
  fillOutLoadingProgress(): void {
    this._outLoadingProgress = approach(this._outLoadingProgress, FULL);
    this.setProgress(this._outLoadingProgress);
    if (this._outLoadingProgress < FULL) return;
    FguiViewBase.preloadPackageNoneReferenced();
    this.callBack();
    const panels = ViewManager.getPanels();
    for (const panel of panels.slice(0, panels.indexOf(this))) panel.uncover();
    this.close();
  }

  setProgress(percent: number): void {
    this.labelProgress.text = `正在努力加载...${percent.toFixed(2)}%`;
    this.progressBar.value = Math.max(percent, 0.001);
  }

  private startLoading(): void {
    const follow = (): void => {
      this.bUpdaterRunning = true;
    };
    const { roomTaskManager, roomActorTaskManager } = mgrGameStage;
    if (roomTaskManager) {
      roomTaskManager.start(() => mgrGameStage.generateRoomJson(follow));
      return;
    }
    follow();
    roomActorTaskManager?.start();
  }

  private callBack(): void {
    const { callback } = this.context;
    this.context.callback = null;
    callback?.();
  }
}
