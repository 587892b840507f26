/*
 * Shows one row of the pet wheel's rates. The count joins the words only above one: 3 adds x3.
 */
import { bound, view } from '../../../ui/view';
import { RateRowBase } from '../rates/RateRowBase';

@view
export class CustomPetWheelDetail extends bound(RateRowBase, 'ui://petWheel/CustomPetWheelDetail') {
  fillData(itemId: string, itemCount: number, text: string, ratio: number, index: number): void {
    this.showRate({ itemId, itemCount, words: itemCount > 1 ? `${text}x${itemCount}` : text }, ratio, index);
  }
}
