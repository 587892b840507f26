import { PanelBase } from '../../ui/views/PanelBase';

/** A tap beside it closes it. Unlike a `PopupBase`, it is not counted among the open views of `CustomPanelBase`. */
export class LightDialog extends PanelBase {
  override isClickShadowClose(): boolean {
    return true;
  }
  override useOpenTween(): boolean {
    return true;
  }
}
