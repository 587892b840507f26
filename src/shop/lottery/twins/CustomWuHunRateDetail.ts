/*
 * One row of the martial-soul wheel's rate list: it finds the prize by `turnId` and leaves the
 * drawing to `showRate`.
 */
import { bound, view } from '../../../ui/view';
import { RateRowBase } from '../rates/RateRowBase';
import { SOUL_WHEEL, slotOf } from './twinWheels';

@view
export class CustomWuHunRateDetail extends bound(RateRowBase, 'ui://wuHunLottery/CustomWuHunRateDetail') {
  fillData(round: number, turnId: number, ratio: number, index: number): void {
    this.showRate(slotOf(SOUL_WHEEL, round, turnId), ratio, index);
  }
}
