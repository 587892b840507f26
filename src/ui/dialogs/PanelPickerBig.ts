/*
 * Offers a list of rows in a panel with its own close button, on top of the filling and placing
 * that PickerBase does.
 */
import { Panels } from '../../config/Panels';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../view';
import { ViewManager } from '../views/ViewManager';
import { PickerBase, type PickerContext, type PickerRow } from './PickerBase';

declare module '../view' {
  interface Contexts {
    PanelPickerBig: PickerContext;
  }
}

@view
export class PanelPickerBig extends bound(PickerBase, 'ui://base/PanelPickerBig', {
  CC_buttonClose: [GTextField, 'onClickClose'],
}) {
  static open(title: string, location: PickerContext['location'], datas: readonly PickerRow[]): void {
    ViewManager.openPanel(Panels.PanelPickerBig, { title, datas, location });
  }

  /**
   * PickerBase asks this before the row's callback runs; a row without the flag closes the panel.
   */
  protected override staysOpen(row: PickerRow): boolean {
    return !!row.bBanClose;
  }
}
