/*
 * Draws one line of the entry editor, with an empty name if the id has no row.
 */
import { db } from '../../config/db';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { type Choice, ChoiceRowBase } from './ChoiceRowBase';

@view
export class CustomEntryItem extends bound(ChoiceRowBase, 'ui://firingRange/CustomEntryItem', {
  CC_labelEntryName: GTextField,
}) {
  @CustomComponentBase.requireResourceLoaded
  fillData(choice: Choice): void {
    this.labelEntryName.text = db.get_from_entry(choice.id)?.name ?? '';
    // Rows of a virtual list are reused, so each fill must also replace the choice that a click
    // toggles.
    this.showChoice(choice);
  }
}
