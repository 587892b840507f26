/*
 * Binds the shared attribute group to its own layout and picks the ADVANCED category; filling and
 * sizing happen in the base.
 */
import { ATTRIBUTE_CATEGORY } from '../../config/Const';
import { bound, view } from '../../ui/view';
import { AttributeGroupBase } from './AttributeGroupBase';

@view
export class CustomAttributeDetailGAdvance extends bound(
  AttributeGroupBase,
  'ui://panelRoleAttributeDetail/CustomAttributeDetailGAdvance',
) {
  protected get category(): ATTRIBUTE_CATEGORY {
    return ATTRIBUTE_CATEGORY.ADVANCED;
  }
}
