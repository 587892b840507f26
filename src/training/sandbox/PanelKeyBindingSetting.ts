/*
 * Edits a working copy of the key bindings. A row's button marks its action as waiting, and the
 * next MSG_DEBUG_KEY_DOWN gives it that key. `edit` replaces the copy, ends the waiting and
 * redraws the rows, whether opening, resetting or a key press calls it.
 */
import type { KeyBindings } from '../../battle/runtime/KEY_BINDING';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { GButton } from '../../platform/toolkit/GButton';
import { bound, listOf, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import { mgrFiringRange } from '../mgrFiringRange';
import { CustomKeyBindingItem } from './CustomKeyBindingItem';

@view
export class PanelKeyBindingSetting extends bound(
  CustomPanelBase,
  'ui://firingRange/PanelKeyBindingSetting',
  {
    CC_list: listOf(() => CustomKeyBindingItem),
    cc_buttonClose: [GButton, 'onClickClose'],
    cc_buttonReset: [GButton, 'onClickReset'],
    cc_buttonSave: [GButton, 'onClickSave'],
  },
) {
  /** A copy, which only saving puts in force. */
  curUsingKeyBindingSetting: KeyBindings = {};
  /** The action that gets the next key; empty for none. */
  waitChangeKey = '';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, { MSG_DEBUG_KEY_DOWN: (key: string) => this.onKeyDown(key) });
    this.list.setVirtual();
    this.edit(mgrFiringRange.curUsingKeyBindingSetting);
  }

  onClickReset(): void {
    this.edit(mgrFiringRange.defaultKeyBindingSetting);
  }

  onClickSave(): void {
    mgrFiringRange.saveKeyBindingSetting(this.curUsingKeyBindingSetting);
    this.close();
  }

  private onKeyDown(key: string): void {
    // Keys are ignored while no action waits. There is no check for a key already in use, so two
    // actions may share one.
    if (this.waitChangeKey) this.edit({ ...this.curUsingKeyBindingSetting, [this.waitChangeKey]: key });
  }

  private edit(bindings: KeyBindings | null): void {
    // Spreading leaves the manager's own object untouched, and turns null into an empty set of
    // bindings.
    this.curUsingKeyBindingSetting = { ...bindings };
    this.waitChangeKey = '';
    this.list.fill(Object.entries(this.curUsingKeyBindingSetting), (row, [action, key]) =>
      row.fillData(action, key, () => {
        this.waitChangeKey = action;
      }),
    );
  }
}
