/*
 * One row of a limit list: it shows an option's name, keeps its value for the list's tap handler
 * to read, and marks itself when that value is the selected one.
 */
import { GTextField } from '../platform/toolkit/GTextField';
import { bound, FLAG, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';

export interface LimitOption<Value = number | string> {
  name: string;
  value: Value;
}

@view
export class CustomOneKeyBreakSettingItem extends bound(
  CustomComponentBase,
  'ui://mainRole/CustomOneKeyBreakSettingItem',
  {
    CC_ctrlSelected: FLAG,
    CC_labelTitle: GTextField,
  },
) {
  value: LimitOption['value'] = 0;

  @CustomComponentBase.requireResourceLoaded
  fillData({ name, value }: LimitOption, selectedValue: LimitOption['value']): void {
    this.value = value;
    this.labelTitle.text = name;
    // The comparison is strict, so 5 and '5' differ; its result is the page name, 'true' or
    // 'false'.
    this.ctrlSelected.selectedPage = `${value === selectedValue}`;
  }
}
