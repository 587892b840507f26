/*
 * Fills one row of the attribute list with the name of an attribute and its gain.
 */
import { game_getAttributeName, game_getAttributeValueDesc } from '../../config/attributes';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

@view
export class CustomPetGeAtt extends bound(CustomComponentBase, 'ui://petGe/CustomPetGeAtt', {
  CC_label1: GTextField,
  CC_label2: GTextField,
}) {
  /** Without an attribute the row is blank. */
  @CustomComponentBase.requireResourceLoaded
  fillData(attribute: string, value: number): void {
    // An empty attribute skips the lookup, and a missing name also ends as an empty text.
    this.label1.text = (attribute && game_getAttributeName(attribute)) || '';
    // Tests the attribute, not the value, so a gain of 0 is still written out with its plus sign.
    this.label2.text = attribute ? `+${game_getAttributeValueDesc(attribute, value)}` : '';
  }
}
