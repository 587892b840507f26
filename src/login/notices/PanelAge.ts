/*
 * Shows the text handed over in the panel's context, and closes when its button is pressed.
 */
import { GButton } from '../../platform/toolkit/GButton';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { bound, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';

declare module '../../ui/view' {
  interface Contexts {
    PanelAge: { ageLevelInfo: string };
  }
}

@view
export class PanelAge extends bound(CustomPanelBase, 'ui://base/PanelAge', {
  cc_labeContent: GRichTextField,
  cc_button1: [GButton, 'onClickButton1'],
}) {
  override PANEL_NAME = 'PanelAge';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Filled in after the base class has handled the load; a missing text gives an empty label.
    this.labeContent.text = this.context.ageLevelInfo ?? '';
  }

  onClickButton1(): void {
    console.log('PanelAge.onClickButton1');
    this.close();
  }
}
