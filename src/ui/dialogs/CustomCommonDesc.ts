import { GTextField } from '../../platform/toolkit/GTextField';
import { view } from '../view';
import { CustomComponentBase } from '../views/CustomComponentBase';

/** The description of a feature. */
@view('ui://base/CustomCommonDesc', { CC_labelFeatureDesc: GTextField })
export class CustomCommonDesc extends CustomComponentBase {
  declare labelFeatureDesc: GTextField;
  itemId = '';

  @CustomComponentBase.requireResourceLoaded
  fillData(text: string): void {
    this.labelFeatureDesc.text = text;
  }
  fillItemId(itemId: string): void {
    this.itemId = itemId;
  }
}
