/*
 * Shows one attribute as icon, name and formatted value, all looked up by the attribute's id.
 */
import { game_getAttributeValueDesc } from '../../config/attributes';
import { db } from '../../config/db';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

@view
export class CustomAttributeDetailItem extends bound(
  CustomComponentBase,
  'ui://panelRoleAttributeDetail/CustomAttributeDetailItem',
  {
    CC_labelName: GTextField,
    CC_labelValue: GTextField,
    CC_loaderIcon: GLoader,
  },
) {
  /**
   * The value arrives with its ratios already applied by the group. An id without a table row
   * leaves icon and name empty, while the value is still formatted from the id.
   */
  @CustomComponentBase.requireResourceLoaded
  fillData(attributeId: string, value: number): void {
    const attribute = db.get_from_role_attribute_db(attributeId);
    this.loaderIcon.url = attribute?.icon;
    this.labelName.text = attribute?.name ?? '';
    this.labelValue.text = game_getAttributeValueDesc(attributeId, value);
  }
}
