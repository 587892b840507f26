import { CustomPanelBase } from './CustomPanelBase';

/** A dialog that grows into place, and that a tap beside it closes. */
export class PopupBase extends CustomPanelBase {
  override useOpenTween(): boolean {
    return true;
  }
  override isClickShadowClose(): boolean {
    return true;
  }
}
