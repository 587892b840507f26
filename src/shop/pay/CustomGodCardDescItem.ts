/*
 * Shows one attribute of a card as a line of text, with the value put into the attribute's own
 * description.
 */
import { flooredPercentText } from '../../config/attributes';
import { db } from '../../config/db';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

/** One benefit of a privilege card. */
@view
export class CustomGodCardDescItem extends bound(CustomComponentBase, 'ui://pay/CustomGodCardDescItem', {
  CC_labelDesc: GRichTextField,
}) {
  @CustomComponentBase.requireResourceLoaded
  fillData(key: string, value: number): void {
    const { desc = '', bPercent } = db.get_from_role_attribute_db(key) ?? {};
    // A string pattern replaces the first '%value' alone, so a description can show its value
    // once. An unknown key gives an empty line.
    this.labelDesc.text = desc.replace('%value', bPercent ? flooredPercentText(value) : String(value));
  }
}
