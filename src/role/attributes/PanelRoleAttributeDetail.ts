import { bound, listOf, view } from '../../ui/view';
import { PanelBase } from '../../ui/views/PanelBase';
import { AttributeGroupBase } from './AttributeGroupBase';

/** The hero's summed attributes. The layout places the three groups, and they fill themselves. */
@view
export class PanelRoleAttributeDetail extends bound(
  PanelBase,
  'ui://panelRoleAttributeDetail/PanelRoleAttributeDetail',
  {
    CC_list: listOf(() => AttributeGroupBase),
  },
) {
  PANEL_NAME = '属性详情界面';

  override useOpenTween(): boolean {
    return true;
  }
  override isClickShadowClose(): boolean {
    return true;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.list.resizeToFit();
  }
}
