import { bound, listOf, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { AttributeGroupBase } from './AttributeGroupBase';

/** The hero's summed attributes. The layout places the three groups, and they fill themselves. */
@view
export class PanelRoleAttributeDetail extends bound(
  PopupBase,
  'ui://panelRoleAttributeDetail/PanelRoleAttributeDetail',
  {
    CC_list: listOf(() => AttributeGroupBase),
  },
) {
  override PANEL_NAME = '属性详情界面';
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.list.resizeToFit();
  }
}
