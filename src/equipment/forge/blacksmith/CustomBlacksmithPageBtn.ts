/*
 * Binds the shared workshop tab, lock look included, to the forge's own component.
 */
import { bound, view } from '../../../ui/view';
import { WorkshopTabBase } from '../WorkshopTabBase';

@view
export class CustomBlacksmithPageBtn extends bound(
  WorkshopTabBase,
  'ui://blacksmith/CustomBlacksmithPageBtn',
) {}
