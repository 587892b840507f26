import type { Panels } from '../config/Panels';
import { mgrTip } from '../ui/feedback/mgrTip';
import type { WithContext } from '../ui/view';
import { ViewManager } from '../ui/views/ViewManager';
import type { ViewContext } from '../ui/views/viewTypes';

/** For a button whose panel this build may lack: a press is never left without an answer. */
export function openOrApologise<Name extends Panels>(panel: Name, ...context: WithContext<Name>): void {
  if (ViewManager.isPanelViewName(panel)) ViewManager.openPanelNamed(panel, context[0] as ViewContext);
  else mgrTip.showMsgTip('暂未开放，敬请期待');
}
