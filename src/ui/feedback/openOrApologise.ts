import type { Panels } from '../../config/Panels';
import type { WithContext } from '../view';
import { ViewManager } from '../views/ViewManager';
import type { ViewContext } from '../views/viewTypes';
import { mgrTip } from './mgrTip';

export function apologise(): void {
  mgrTip.showMsgTip('暂未开放，敬请期待');
}

/** For a button whose panel this build may lack: a press is never left without an answer. */
export function openOrApologise<Name extends Panels>(panel: Name, ...context: WithContext<Name>): void {
  if (ViewManager.isPanelViewName(panel)) ViewManager.openPanelNamed(panel, context[0] as ViewContext);
  else apologise();
}
