/*
 * Binds the shared attribute group to its own layout and picks the BASE category; the base class
 * does the rest.
 */
import { ATTRIBUTE_CATEGORY } from '../../config/Const';
import { bound, view } from '../../ui/view';
import { AttributeGroupBase } from './AttributeGroupBase';

@view
export class CustomAttributeDetailGBase extends bound(
  AttributeGroupBase,
  'ui://panelRoleAttributeDetail/CustomAttributeDetailGBase',
) {
  protected get category(): ATTRIBUTE_CATEGORY {
    return ATTRIBUTE_CATEGORY.BASE;
  }
}
