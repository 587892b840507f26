/*
 * Ties the slot's logic to its drawing, which supplies the background that debug colours fill.
 */
import { GGraph } from '../../ui/controls/GGraph';
import { bound, view } from '../../ui/view';
import { CustomChannelSlotBase } from './CustomChannelSlotBase';

@view
export class CustomChannelSlot extends bound(CustomChannelSlotBase, 'ui://channel/CustomChannelSlot', {
  cc_graphBg: GGraph,
}) {}
