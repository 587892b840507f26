/*
 * Opens the picker with title, rows and location packed into one context, and leaves the behaviour
 * to PickerBase. The entry in Contexts gives that context its type under the panel's name.
 */
import { Panels } from '../../config/Panels';
import { bound, view } from '../view';
import { ViewManager } from '../views/ViewManager';
import { PickerBase, type PickerContext, type PickerRow } from './PickerBase';

declare module '../view' {
  interface Contexts {
    PanelPicker: PickerContext;
  }
}

@view
export class PanelPicker extends bound(PickerBase, 'ui://base/PanelPicker') {
  static open(title: string, location: PickerContext['location'], datas: readonly PickerRow[]): void {
    ViewManager.openPanel(Panels.PanelPicker, { title, datas, location });
  }
}
