/*
 * Shows the description, progress and state of the first executing task that mgrTask lists for one
 * story series. Loading unlocks the series, and each update reads the task afresh, so nothing is
 * stored here.
 */
import { GTextField } from '../../../platform/toolkit/GTextField';
import { GProgressBar } from '../../../ui/controls/GProgressBar';
import { bound, pages, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import { mgrTask } from './mgrTask';

const SERIES_ID = 'Main_01';

/** One line with the main story's present task. No screen places it. */
@view
export class CustomMainTask extends bound(CustomComponentBase, 'ui://mainFight/CustomMainTask', {
  CC_labelTitle: GTextField,
  CC_progressBar: GProgressBar,
  state: pages('executing', 'finished'),
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    mgrTask.unlockSeriesTask(SERIES_ID);
  }

  override update(): void {
    const [taskId] = mgrTask.getSeriesExecutingTaskIds(SERIES_ID);
    if (!taskId) {
      // With no task left to show, the line hides itself and keeps its last text.
      this.visible = false;
      return;
    }
    this.labelTitle.text = mgrTask.getTaskDesc(taskId);
    // The order matters: the current count goes to value and the target to max.
    [this.progressBar.value, this.progressBar.max] = mgrTask.getTaskProgress(taskId);
    this.state.selectedPage = mgrTask.isTaskExecuting(taskId) ? 'executing' : 'finished';
  }
}
