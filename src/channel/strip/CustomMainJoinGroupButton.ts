/*
 * Ties the join-group entry to its layout; CustomMainChannel handles its clicks.
 */
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

@view
export class CustomMainJoinGroupButton extends bound(
  CustomComponentBase,
  'ui://main/CustomMainJoinGroupButton',
) {}
