/*
 * One row of the miracle wheel's rate list: it finds the prize by `turnId` and leaves the drawing
 * to `showRate`.
 */
import { bound, view } from '../../../ui/view';
import { RateRowBase } from '../rates/RateRowBase';
import { MIRACLE_WHEEL, slotOf } from './twinWheels';

@view
export class CustomShopWheelDetail extends bound(RateRowBase, 'ui://wheel/CustomShopWheelDetail') {
  fillData(round: number, turnId: number, ratio: number, index: number): void {
    this.showRate(slotOf(MIRACLE_WHEEL, round, turnId), ratio, index);
  }
}
