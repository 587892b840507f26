import { game_getAttributeName, game_getAttributeValueDesc } from '../config/attributes';
import { GTextField } from '../platform/toolkit/GTextField';
import { bound, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';

@view
export class CustomRoleSkinAtt extends bound(CustomComponentBase, 'ui://roleSkin/CustomRoleSkinAtt', {
  CC_label1: GTextField,
  CC_label2: GTextField,
}) {
  /** Without an attribute the row is blank. */
  @CustomComponentBase.requireResourceLoaded
  fillData(attributeId: string, value: number): void {
    this.label1.text = (attributeId && game_getAttributeName(attributeId)) || '';
    this.label2.text = attributeId ? `+${game_getAttributeValueDesc(attributeId, value)}` : '';
  }
}
