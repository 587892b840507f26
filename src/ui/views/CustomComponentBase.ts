import { FguiViewBase } from './FguiViewBase';

/** Base of the widgets: rows, cells, pages. */
export class CustomComponentBase extends FguiViewBase {
  override readonly viewType: string = 'CustomComponentBase';
}
