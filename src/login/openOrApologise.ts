import type { Panels } from '../config/Panels';
import { mgrTip } from '../ui/feedback/mgrTip';
import { ViewManager } from '../ui/views/ViewManager';
import type { ViewContext } from '../ui/views/viewTypes';

/** For a button whose panel this build may lack: a press is never left without an answer. */
export function openOrApologise(panel: Panels, context?: ViewContext): void {
  if (ViewManager.isPanelViewName(panel)) ViewManager.openPanel(panel, context);
  else mgrTip.showMsgTip('暂未开放，敬请期待');
}
