/*
 * Ties the shared track row to the war order's manager and layout, and shows the level as a bare
 * number.
 */
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import { mgrWarOrder } from './mgrWarOrder';
import { TrackRowBase } from './TrackRowBase';

@view
export class CustomWarOrderRewardItem extends bound(TrackRowBase, 'ui://warOrder/CustomWarOrderRewardItem', {
  CC_labelLv: GTextField,
}) {
  protected get manager() {
    return mgrWarOrder;
  }

  protected showLevel(level: number): void {
    this.labelLv.text = String(level);
  }
}
