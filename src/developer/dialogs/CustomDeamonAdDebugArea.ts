/*
 * A label that is filled once from its context when the resources are loaded, and placed at the
 * middle of the view's lower edge.
 */
import { GTextField } from '../../platform/toolkit/GTextField';
import { GTransition } from '../../platform/toolkit/GTransition';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { ViewManager } from '../../ui/views/ViewManager';

declare module '../../ui/view' {
  interface Contexts {
    CustomDeamonAdDebugArea: { adEventId?: string; ownerViewName?: string };
  }
}

/** Names the guard ad that is kept open for the panel on top. */
@view
export class CustomDeamonAdDebugArea extends bound(CustomComponentBase, 'ui://base/CustomDeamonAdDebugArea', {
  CC_labelInfo: GTextField,
  CC_transIn: GTransition,
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // The defaults stand in for undefined only. An absent field shows as empty brackets, so the
    // label still tells which of the two is missing.
    const { adEventId = '', ownerViewName = '' } = this.context;
    this.labelInfo.text = `守护广告：[${adEventId}]\n所属面板：[${ownerViewName}]`;
    this.setPosition(ViewManager.width / 2, ViewManager.height);
  }
}
