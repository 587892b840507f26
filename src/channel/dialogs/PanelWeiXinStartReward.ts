import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';

/** Tells a player who has never come through the side bar what it earns. */
@view
export class PanelWeiXinStartReward extends bound(PopupBase, 'ui://channelPanel/PanelWeiXinStartReward', {
  CC_labelRewardAmount: GTextField,
}) {}
