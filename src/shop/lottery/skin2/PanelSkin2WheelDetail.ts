import { ownRole } from '../../../role/ownRole';
import { bound, listOf, view } from '../../../ui/view';
import { RateDialogBase } from '../rates/RateDialogBase';
import { ratesOf } from '../rates/rates';
import { CustomSkin2WheelDetail } from './CustomSkin2WheelDetail';
import { shownDrawOf, weightsOf } from './skin2Rules';

/** Shows the table's rates, also of prizes that are gone. The wheel's rules stand in the layout. */
@view
export class PanelSkin2WheelDetail extends bound(RateDialogBase, 'ui://skin2/PanelSkin2WheelDetail', {
  CC_list: listOf(() => CustomSkin2WheelDetail),
}) {
  override PANEL_NAME = '皮肤2抽奖详情';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const rates = ratesOf(weightsOf(shownDrawOf(ownRole)), ({ weight }) => weight);
    this.list.fill(rates, (row, { entry, ratio }, index) => row.fillData(entry.prizeId, ratio, index));
  }
}
