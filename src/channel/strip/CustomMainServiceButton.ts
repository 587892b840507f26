/*
 * Ties the customer-service entry to its layout; CustomMainChannel handles its clicks.
 */
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

@view
export class CustomMainServiceButton extends bound(
  CustomComponentBase,
  'ui://main/CustomMainServiceButton',
) {}
