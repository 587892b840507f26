/*
 * Shows an action with its key and asks for a new one on a click. The row does not listen to the
 * keyboard: it changes its button to a prompt and calls waitForKey, and whoever supplied that
 * fills the row again afterwards.
 */
import { db } from '../../config/db';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

@view
export class CustomKeyBindingItem extends bound(
  CustomComponentBase,
  'ui://firingRange/CustomKeyBindingItem',
  {
    CC_labelKeyName: GTextField,
    CC_labelKeyValue: GTextField,
    CC_buttonChange: [GButton, 'onClickChange'],
  },
) {
  private waitForKey: (() => void) | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(action: string, key: string, waitForKey: () => void): void {
    this.waitForKey = waitForKey;
    this.labelKeyName.text = db.get_from_key_binding_db(action, true)?.name ?? action;
    this.labelKeyValue.text = key;
    // This also takes away the prompt that onClickChange puts on the button, which otherwise
    // stays.
    this.buttonChange.title = '修改';
  }

  onClickChange(): void {
    this.buttonChange.title = '请输入新的按键';
    this.waitForKey?.();
  }
}
