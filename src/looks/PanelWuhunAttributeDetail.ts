/*
 * Binds a bonus panel to its own layout and feeds it, through getBonus, with the attributes that
 * mgrWuhun reports at the call.
 */
import type { Attributes } from '../role/attributeSums';
import { bound, view } from '../ui/view';
import { mgrWuhun } from '../wuhun/mgrWuhun';
import { BonusPanelBase } from './BonusPanelBase';

@view
export class PanelWuhunAttributeDetail extends bound(
  BonusPanelBase,
  'ui://panelRoleAttributeDetail/PanelWuhunAttributeDetail',
) {
  override PANEL_NAME = '武魂属性加成界面';

  protected getBonus(): Attributes {
    return mgrWuhun.getAttributes();
  }
}
