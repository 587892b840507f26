import { bound, view } from '../../../ui/view';
import { PopupBase } from '../../../ui/views/PopupBase';

/** Only the developer menu opens it. The wheel itself is a page of `PanelLottery`. */
@view
export class PanelWuHunLottery extends bound(PopupBase, 'ui://wuHunLottery/PanelWuHunLottery') {
  override PANEL_NAME = 'PanelWuHunLottery';
}
