import { FrameworkAdapter } from '../../core/FrameworkAdapter';
import { CustomPanelBase } from './CustomPanelBase';
import { ViewManager } from './ViewManager';

/** The height for which a page's layout is drawn. */
const LEAST_HEIGHT = 1280;

/** A dialog that is laid out as a page, and hides what lies beneath. */
export class PageDialogBase extends CustomPanelBase {
  override isHideAllBottomPanel(): boolean {
    return true;
  }

  /** It lies in the middle like any dialog, and is as high as it can be there without reaching under a notch. */
  override adapterResolution(): void {
    const { y, yMax } = FrameworkAdapter.getSafeAreaRect();
    const margin = Math.max(0, y, ViewManager.height - yMax);
    this.setSize(this.width, Math.max(LEAST_HEIGHT, ViewManager.height - 2 * margin));
    super.adapterResolution();
  }
}
