/*
 * Adds a picture loader to what PickerItemBase binds and does.
 */
import { GLoader } from '../../platform/toolkit/GLoader';
import { bound, view } from '../view';
import { PickerItemBase } from './PickerItemBase';

@view
export class CustomPickerItem extends bound(PickerItemBase, 'ui://base/CustomPickerItem', {
  CC_loaderPic: GLoader,
}) {}
