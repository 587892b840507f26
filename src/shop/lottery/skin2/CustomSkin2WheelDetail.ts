/*
 * Looks up a skin wheel prize by its id and lets the inherited showRate fill the row with its
 * chance.
 */
import { db } from '../../../config/db';
import { bound, view } from '../../../ui/view';
import { RateRowBase } from '../rates/RateRowBase';

@view
export class CustomSkin2WheelDetail extends bound(RateRowBase, 'ui://skin2/CustomSkin2WheelDetail') {
  fillData(prizeId: number, ratio: number, index: number): void {
    this.showRate(db.get_from_skin2_wheel_reward_db(prizeId), ratio, index);
  }
}
