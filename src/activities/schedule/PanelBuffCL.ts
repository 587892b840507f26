import { ACCESS, SHOP_CATEGORY } from '../../config/Const';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { CustomItem } from '../../items/CustomItem';
import { mgrAccess } from '../../items/sources/mgrAccess';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, own, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { spanText } from './activityTexts';
import { BUFF_REWARD, buffWindowOf } from './scheduleRules';

/** Tells of the weekend's buff, and leads to the shop that takes its coins. */
@view
export class PanelBuffCL extends bound(PopupBase, 'ui://buffCL/PanelBuffCL', {
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_buttonGo: [GButton, 'onClickGo'],
  CC_labelTime: GTextField,
  CC_nodeItem: own(() => CustomItem),
}) {
  override PANEL_NAME = '赤翎buff';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // On Sunday night the list still opens this panel, but the schedule's detail has no times any more.
    const { beginTime, endTime } = buffWindowOf(mgrGameTimer.getRealWorldTime());
    this.labelTime.text = spanText(beginTime, endTime, '%m月%d日');
    this.nodeItem.fillData({ ...BUFF_REWARD, fOnClick: () => mgrTip.showItemDetail(BUFF_REWARD.itemId) });
  }

  onClickGo(): void {
    this.onClickClose();
    mgrAccess.showAccessWay(ACCESS.SHOP, SHOP_CATEGORY.CHILING);
  }
}
