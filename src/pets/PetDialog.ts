import { CustomPanelBase } from '../ui/views/CustomPanelBase';

/** It pops up, and a tap beside it closes it. */
export abstract class PetDialog extends CustomPanelBase {
  override useOpenTween(): boolean {
    return true;
  }
  override isClickShadowClose(): boolean {
    return true;
  }
}
