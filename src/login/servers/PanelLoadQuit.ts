import { bound, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';

/** The login has gone to another device. Nothing closes this panel: the player leaves the game. */
@view
export class PanelLoadQuit extends bound(CustomPanelBase, 'ui://load/PanelLoadQuit') {
  override PANEL_NAME = '扫码成功退出界面';

  override useOpenTween(): boolean {
    return true;
  }
}
