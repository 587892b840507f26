import type { TaskManager } from '../core/flow/TaskManager';
import { format } from '../core/helpers/format';
import { GTextField } from '../platform/toolkit/GTextField';
import { GProgressBar } from '../ui/controls/GProgressBar';
import { barStepsIn } from '../ui/loadingBar';
import { withChildren } from '../ui/view';
import { CustomPanelBase } from '../ui/views/CustomPanelBase';

/** The share of its remaining way that the bar goes in each step. */
const EASE = 0.1;

/** A panel that shows how far its list of steps has come. */
export class LoadingPanelBase extends withChildren(CustomPanelBase, {
  cc_progressBar: GProgressBar,
  cc_labelProgress: GTextField,
}) {
  taskManager: TaskManager | undefined;
  bStarted = false;
  /** The percentage shown. */
  protected _loadingProgress = 0;

  setProgress(percent: number, label: string): void {
    this.labelProgress.text = format('%s%d%%', label, Math.trunc(percent))!;
    this.progressBar.value = Math.max(0.001, percent);
  }

  /** Called in every frame. The bar eases up, and falls at once when steps are added. */
  fillLoadingProgress(dt: number): void {
    if (!this.taskManager) return;
    const { completedTaskCount, taskCount } = this.taskManager;
    const target = (completedTaskCount / taskCount) * 100;
    for (let steps = barStepsIn(dt); steps > 0; steps--) {
      const eased = (1 - EASE) * this._loadingProgress + EASE * target;
      this._loadingProgress = target - eased < 1 ? target : eased;
    }
    const step = this.taskManager.getTaskName(Math.min(taskCount - 1, completedTaskCount));
    this.setProgress(this._loadingProgress, `${step}：`);
    if (this._loadingProgress === 100) this.onProgressFull();
  }

  protected onProgressFull(): void {}

  /** The list ends with the panel. */
  protected runSteps(tasks: TaskManager): void {
    this.taskManager = tasks;
    this._loadingProgress = 0;
    tasks.start(null, this.node);
  }
}
