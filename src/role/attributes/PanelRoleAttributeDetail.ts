import { GList } from '../../platform/toolkit/GList';
import { bound, view } from '../../ui/view';
import { PanelBase } from '../../ui/views/PanelBase';

/** The hero's summed attributes. The layout places the three groups, and they fill themselves. */
@view
export class PanelRoleAttributeDetail extends bound(
  PanelBase,
  'ui://panelRoleAttributeDetail/PanelRoleAttributeDetail',
  {
    CC_list: GList,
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
