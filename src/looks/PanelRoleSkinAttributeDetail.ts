/*
 * Binds a panel to its layout and supplies, through getBonus, the summed attributes of every owned
 * skin, worn or not.
 */
import type { Attributes } from '../role/attributeSums';
import { bound, view } from '../ui/view';
import { BonusPanelBase } from './BonusPanelBase';
import { mgrRoleSkin } from './mgrRoleSkin';

@view
export class PanelRoleSkinAttributeDetail extends bound(
  BonusPanelBase,
  'ui://panelRoleAttributeDetail/PanelRoleSkinAttributeDetail',
) {
  override PANEL_NAME = '角色皮肤属性加成界面';

  protected getBonus(): Attributes {
    return mgrRoleSkin.getSkinAttributes();
  }
}
