/*
 * Draws one line of the monster's editor: the name of a state, the layers that the monster has,
 * and an input for the layers to add.
 */
import { db } from '../../config/db';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import type { Choice } from './ChoiceRowBase';
import { type EditedNumber, NumberRowBase } from './NumberRowBase';

@view
export class CustomMonsterEntryItem extends bound(NumberRowBase, 'ui://firingRange/CustomMonsterEntryItem', {
  CC_labelEntryName: GTextField,
}) {
  @CustomComponentBase.requireResourceLoaded
  fillData(choice: Choice, layers: EditedNumber): void {
    this.labelEntryName.text = db.get_from_entry(choice.id)?.name ?? '';
    this.showChoice(choice);
    this.showNumber(layers);
  }
}
