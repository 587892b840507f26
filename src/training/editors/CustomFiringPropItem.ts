/*
 * Draws one line of the prop editor: the name, the star on a button that opens the choice of
 * stars, and buttons to add or drop the prop.
 */
import { db } from '../../config/db';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { mgrProp } from '../../props/mgrProp';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { type Choice, ChoiceRowBase } from './ChoiceRowBase';

@view
export class CustomFiringPropItem extends bound(ChoiceRowBase, 'ui://firingRange/CustomFiringPropItem', {
  CC_labelEntryName: GTextField,
  CC_buttonQuality: [GButton, 'onClickQuality'],
  CC_buttonAdd: [GButton, 'onClickAdd'],
  CC_buttonDelete: [GButton, 'onClickDelete'],
}) {
  /**
   * Replaced at each fill, so that a reused row picks the star of the prop it shows now.
   */
  private pickStar: (() => void) | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(choice: Choice, pickStar: () => void): void {
    this.pickStar = pickStar;
    this.labelEntryName.text = db.get_from_prop_db(choice.id)?.name ?? '';
    // A prop without data or star is shown as LV1.
    this.buttonQuality.title = `LV${mgrProp.getPropData(choice.id)?.param?.star ?? 1}`;
    this.showChoice(choice);
  }

  onClickQuality(): void {
    this.pickStar?.();
  }
}
