/*
 * Binds a popup to its layout and adds no behaviour.
 */
import { bound, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';

@view
export class PanelUserInfoGuideWechat extends bound(PopupBase, 'ui://playerInfo/PanelUserInfoGuideWechat') {}
