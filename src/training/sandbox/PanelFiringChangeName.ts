/*
 * Shows the current name, takes a new one and lets the opener decide through `fOnChangeName`
 * whether it will do; saving closes the panel only on a yes.
 */
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GTextInput } from '../../ui/controls/GTextInput';
import { bound, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import { cleanText } from '../typedText';

declare module '../../ui/view' {
  interface Contexts {
    /** The callback answers whether it accepts the name. */
    PanelFiringChangeName: { oldName: string; fOnChangeName: (name: string) => boolean };
  }
}

@view
export class PanelFiringChangeName extends bound(CustomPanelBase, 'ui://firingRange/PanelFiringChangeName', {
  CC_labelOldName: GTextField,
  CC_labelNewName: GTextInput,
  cc_buttonClose: [GButton, 'onClickClose'],
  cc_buttonSave: [GButton, 'onClickSave'],
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.labelOldName.text = this.context.oldName;
  }

  onClickSave(): void {
    const name = cleanText(this.labelNewName.text);
    // The cleaned text goes back into the field, so a refused name stays on view exactly as the
    // callback saw it.
    this.labelNewName.text = name;
    if (this.context.fOnChangeName(name)) this.close();
  }
}
