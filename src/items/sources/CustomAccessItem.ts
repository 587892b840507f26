/*
 * Shows one source of an item as a cell with a name, a lock state and a button that leads there.
 * fillData has to run first: it remembers the source and its panel, and a click does nothing until
 * then.
 */
import type { ACCESS } from '../../config/Const';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, FLAG, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import type { PanelItemDetail } from '../PanelItemDetail';
import { isSourceLocked, sourceOf } from './itemSources';
import { mgrAccess } from './mgrAccess';

/** One place where an item comes from. */
@view
export class CustomAccessItem extends bound(CustomComponentBase, 'ui://panelItemDetail/CustomAccessItem', {
  CC_buttonGo: [GButton, 'onClickGo'],
  CC_ctrlUnlock: FLAG,
  CC_labelName: GTextField,
}) {
  private shown: { kind: ACCESS; param: string; panel: PanelItemDetail } | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(kind: ACCESS, param: string, panel: PanelItemDetail): void {
    this.shown = { kind, param, panel };
    this.labelName.text = mgrAccess.getAccessDesc(kind, param);
    // The controller's pages are named by the texts 'true' and 'false', and a locked source
    // selects 'false'.
    this.ctrlUnlock.selectedPage = `${!isSourceLocked(kind)}`;
    this.buttonGo.visible = !panel.context.bNotShowGo && !sourceOf(kind)?.bNoButton;
  }

  onClickGo(): void {
    if (!this.shown) return;
    const { kind, param, panel } = this.shown;
    // The result is false for a locked source and for WATCH_AD. The panel then stays open and
    // fOnJump is not called.
    if (!mgrAccess.showAccessWay(kind, param, panel.context)) return;
    panel.context.fOnJump?.();
    panel.close();
  }
}
