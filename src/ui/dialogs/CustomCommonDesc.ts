/*
 * Shows a text in its one bound label and remembers an item id. Filling in the text is guarded
 * because it touches the label; the id is merely stored.
 */
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../view';
import { CustomComponentBase } from '../views/CustomComponentBase';

/** The description of a feature. */
@view
export class CustomCommonDesc extends bound(CustomComponentBase, 'ui://base/CustomCommonDesc', {
  CC_labelFeatureDesc: GTextField,
}) {
  itemId = '';

  @CustomComponentBase.requireResourceLoaded
  fillData(text: string): void {
    this.labelFeatureDesc.text = text;
  }
  fillItemId(itemId: string): void {
    this.itemId = itemId;
  }
}
