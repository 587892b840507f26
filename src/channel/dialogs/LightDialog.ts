import { PanelBase } from '../../ui/views/PanelBase';

/** A dialog that asks for no decision: a tap beside it closes it. */
export class LightDialog extends PanelBase {
  override isClickShadowClose(): boolean {
    return true;
  }
  override useOpenTween(): boolean {
    return true;
  }
}
