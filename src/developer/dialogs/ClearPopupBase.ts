import { CustomPanelBase } from '../../ui/views/CustomPanelBase';

/** An editor that leaves in sight what it edits. A tap beside it closes it. */
export class ClearPopupBase extends CustomPanelBase {
  override getShadowAlpha(): number {
    return 0;
  }

  override isClickShadowClose(): boolean {
    return true;
  }
}
