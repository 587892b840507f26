/*
 * Binds the children of a dialog about the shop's box levels: a level label, two lists and three
 * buttons. The close handler is inherited from the base class, so there is no logic of its own
 * here.
 */
import { GButton } from '../../../platform/toolkit/GButton';
import { GComponent } from '../../../platform/toolkit/GComponent';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { bound, listOf, view } from '../../../ui/view';
import { CustomPanelBase } from '../../../ui/views/CustomPanelBase';

/** Nothing opens it, and only its close button acts. */
@view
export class PanelChessShopDetail extends bound(CustomPanelBase, 'ui://shop/PanelChessShopDetail', {
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_buttonLeft: GButton,
  CC_buttonRight: GButton,
  CC_labelLevel: GTextField,
  CC_listBlue: listOf(() => GComponent),
  CC_listPurple: listOf(() => GComponent),
}) {
  override PANEL_NAME = '商店宝箱等级详情';
}
