/*
 * Binds the shared attribute group to its own layout and picks the SPECIAL category, by which the
 * base filters the table.
 */
import { ATTRIBUTE_CATEGORY } from '../../config/Const';
import { bound, view } from '../../ui/view';
import { AttributeGroupBase } from './AttributeGroupBase';

@view
export class CustomAttributeDetailGSpecial extends bound(
  AttributeGroupBase,
  'ui://panelRoleAttributeDetail/CustomAttributeDetailGSpecial',
) {
  protected get category(): ATTRIBUTE_CATEGORY {
    return ATTRIBUTE_CATEGORY.SPECIAL;
  }
}
