import { CustomPanelBase } from '../ui/views/CustomPanelBase';
import { PanelStype } from '../ui/views/PanelStype';

/** A page of the main screen: it fills the screen and hides what lies beneath. */
export class PagePanelBase extends CustomPanelBase {
  override _getPanelStyle(): PanelStype {
    return PanelStype.full;
  }

  override isHideAllBottomPanel(): boolean {
    return true;
  }
}
