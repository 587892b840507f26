import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GGraph } from '../controls/GGraph';
import { view } from '../view';
import { PickerItemBase } from './PickerItemBase';

@view('ui://base/CustomPickerItem', {
  CC_buttonBg: [GGraph, 'onClickBg'],
  CC_labelName: GTextField,
  CC_loaderPic: GLoader,
})
export class CustomPickerItem extends PickerItemBase {
  declare loaderPic: GLoader;
}
