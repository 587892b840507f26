import { bound, view } from '../../../src/ui/view';
import { KitBase } from './KitBase';

/** Holds a widget that is shown by itself. */
@view
export class PanelStand extends bound(KitBase, 'ui://kit/PanelStand') {}
