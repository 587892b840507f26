/*
 * Draws one line of the attribute editor: the name, buttons to choose or drop the attribute, its
 * present value and an input for another.
 */
import { game_getAttributeName } from '../../config/attributes';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import type { Choice } from './ChoiceRowBase';
import { type EditedNumber, NumberRowBase } from './NumberRowBase';

@view
export class CustomFiringAttribute extends bound(NumberRowBase, 'ui://firingRange/CustomFiringAttribute', {
  CC_labelName: GTextField,
  CC_buttonAdd: [GButton, 'onClickAdd'],
  CC_buttonDelete: [GButton, 'onClickDelete'],
}) {
  @CustomComponentBase.requireResourceLoaded
  fillData(choice: Choice, value: EditedNumber): void {
    // Without a base value the line is still drawn, with "-" as its number; the log tells which
    // attribute lacks one.
    if (value.base === undefined) console.error('CustomFiringAttribute', choice.id);
    this.labelName.text = game_getAttributeName(choice.id) ?? '';
    this.showChoice(choice);
    this.showNumber(value);
  }
}
