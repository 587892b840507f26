import { Panels } from '../../config/Panels';
import { GList } from '../../platform/toolkit/GList';
import { GTextField } from '../../platform/toolkit/GTextField';
import { view } from '../view';
import { ViewManager } from '../views/ViewManager';
import { PickerBase, type PickerContext, type PickerRow } from './PickerBase';

@view(
  'ui://base/PanelPicker',
  { CC_labelTitle: GTextField, CC_listItems: GList },
  { rows: { CC_listItems: 'ui://base/CustomPickerItem' } },
)
export class PanelPicker extends PickerBase {
  static open(title: string, location: PickerContext['location'], datas: readonly PickerRow[]): void {
    ViewManager.openPanel(Panels.PanelPicker, { title, datas, location });
  }
}
