/*
 * Uses PickerItemBase unchanged, with a different component of the base package.
 */
import { bound, view } from '../view';
import { PickerItemBase } from './PickerItemBase';

@view
export class CustomPickerItemBig extends bound(PickerItemBase, 'ui://base/CustomPickerItemBig') {}
