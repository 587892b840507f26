/*
 * Shows one preset with its name, its marks for being in use and being the default, and three
 * buttons. The row decides nothing itself: each click is passed to the callbacks given to
 * fillData. The name and the default are looked up at that moment, so a renamed preset needs
 * another fillData before the row shows it.
 */
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { mgrFiringRange } from '../mgrFiringRange';

type PresetActions = Record<'changeName' | 'delete' | 'use', () => void>;

@view
export class CustomFiringPreset extends bound(CustomComponentBase, 'ui://firingRange/CustomFiringPreset', {
  CC_labelName: GTextField,
  CC_ctrlBUsing: pages(2),
  CC_ctrlBDefault: pages(2),
  CC_buttonChangeName: [GButton, 'onClickChangeName'],
  CC_buttonDelete: [GButton, 'onClickDelete'],
  CC_buttonUse: [GButton, 'onClickUse'],
}) {
  /**
   * Replaced on each fill, so the buttons act for the preset now shown. Before the first fill a
   * click does nothing.
   */
  private actions: PresetActions | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(presetUid: number, bUsing: boolean, actions: PresetActions): void {
    this.actions = actions;
    // A uid without a stored preset leaves the name empty.
    this.labelName.text = mgrFiringRange.getFiringRangePreset(presetUid)?.name ?? '';
    this.ctrlBUsing.selectedIndex = Number(bUsing);
    this.ctrlBDefault.selectedIndex = Number(presetUid === mgrFiringRange.getDefaultFiringPresetUid());
  }

  onClickChangeName(): void {
    this.actions?.changeName();
  }

  onClickDelete(): void {
    this.actions?.delete();
  }

  onClickUse(): void {
    this.actions?.use();
  }
}
