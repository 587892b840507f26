import { FguiViewBase } from './FguiViewBase';
import type { Panel } from './viewTypes';

/** Base of the widgets: rows, cells, pages. */
export class CustomComponentBase extends FguiViewBase {
  override readonly viewType: string = 'CustomComponentBase';

  /** The panel that the widget lies in. */
  getPanel<P = Panel>(): P | undefined {
    let holder = this.parent;
    while (holder && !('viewType' in holder && holder.viewType === 'PanelBase')) holder = holder.parent;
    return (holder ?? undefined) as P | undefined;
  }
}
