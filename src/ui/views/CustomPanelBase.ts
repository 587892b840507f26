/*
 * Keeps a registry of loaded panels by PANEL_NAME: a panel enters it in onResourceLoaded and
 * leaves it in onDestroy, so isOpen and B_HAVE_VIEWS need only look at the map's keys.
 */
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { PanelBase } from './PanelBase';

/** Base of the game's panels: they are known by their display names while they are there. */
export class CustomPanelBase extends PanelBase {
  static readonly views = new Map<string, CustomPanelBase[]>();
  PANEL_NAME = '';

  static isOpen(panelName: string): boolean {
    return CustomPanelBase.views.has(panelName);
  }
  static get B_HAVE_VIEWS(): boolean {
    return CustomPanelBase.views.size > 0;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { views } = CustomPanelBase;
    views.set(this.PANEL_NAME, [...(views.get(this.PANEL_NAME) ?? []), this]);
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_CLOSE_ALL_PANEL]: () => this.close() });
  }

  override onDestroy(): void {
    const { views } = CustomPanelBase;
    const others = views.get(this.PANEL_NAME)?.filter((panel) => panel !== this);
    // An emptied list goes together with its key, because isOpen and B_HAVE_VIEWS test for keys
    // and not for list lengths.
    if (others?.length) views.set(this.PANEL_NAME, others);
    else if (others) views.delete(this.PANEL_NAME);
    super.onDestroy();
  }
}
