/*
 * Ties the shared track cell to the growth fund's layout and manager.
 */
import { bound, view } from '../../ui/view';
import { mgrGrowthFund } from './mgrGrowthFund';
import { TrackCellBase } from './TrackCellBase';

@view
export class CustomGrowthItem extends bound(TrackCellBase, 'ui://pay/CustomGrowthItem') {
  protected get manager() {
    return mgrGrowthFund;
  }
}
