/*
 * Binds the tab button of the entry workshop to its layout.
 */
import { bound, view } from '../../../ui/view';
import { WorkshopTabBase } from '../WorkshopTabBase';

@view
export class CustomEntryPage extends bound(WorkshopTabBase, 'ui://equipmentAttr/CustomEntryPage') {}
