import { Panels } from '../../config/Panels';
import { GList } from '../../platform/toolkit/GList';
import { GTextField } from '../../platform/toolkit/GTextField';
import { view } from '../view';
import { ViewManager } from '../views/ViewManager';
import { PickerBase, type PickerContext, type PickerRow } from './PickerBase';

@view(
  'ui://base/PanelPickerBig',
  { CC_buttonClose: [GTextField, 'onClickClose'], CC_labelTitle: GTextField, CC_listItems: GList },
  { rows: { CC_listItems: 'ui://base/CustomPickerItemBig' } },
)
export class PanelPickerBig extends PickerBase {
  declare buttonClose: GTextField;

  static open(title: string, location: PickerContext['location'], datas: readonly PickerRow[]): void {
    ViewManager.openPanel(Panels.PanelPickerBig, { title, datas, location });
  }

  protected override staysOpen(row: PickerRow): boolean {
    return !!row.bBanClose;
  }
  onClickClose(): void {
    this.close();
  }
}
