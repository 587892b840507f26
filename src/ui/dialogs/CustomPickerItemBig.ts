import { GTextField } from '../../platform/toolkit/GTextField';
import { GGraph } from '../controls/GGraph';
import { view } from '../view';
import { PickerItemBase } from './PickerItemBase';

@view('ui://base/CustomPickerItemBig', { CC_buttonBg: [GGraph, 'onClickBg'], CC_labelName: GTextField })
export class CustomPickerItemBig extends PickerItemBase {}
