/*
 * Ties the shared track cell to the war order's layout and manager.
 */
import { bound, view } from '../../ui/view';
import { mgrWarOrder } from './mgrWarOrder';
import { TrackCellBase } from './TrackCellBase';

@view
export class CustomWarOrderItem extends bound(TrackCellBase, 'ui://warOrder/CustomWarOrderItem') {
  protected get manager() {
    return mgrWarOrder;
  }
}
