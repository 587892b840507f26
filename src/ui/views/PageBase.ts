import { CustomPanelBase } from './CustomPanelBase';
import { PanelStype } from './PanelStype';

/** A panel that fills the screen and hides what lies beneath. */
export class PageBase extends CustomPanelBase {
  override _getPanelStyle(): PanelStype {
    return PanelStype.full;
  }

  override isHideAllBottomPanel(): boolean {
    return true;
  }
}
