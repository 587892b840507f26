import { PanelBase } from './PanelBase';

/** Base of the game's panels: they know each other by display name. */
export class CustomPanelBase extends PanelBase {
  static readonly views = new Map<string, CustomPanelBase[]>();
  PANEL_NAME = '';
  createTime = 0;

  static isOpen(panelName: string): boolean {
    return CustomPanelBase.views.has(panelName);
  }
  static get B_HAVE_VIEWS(): boolean {
    return CustomPanelBase.views.size > 0;
  }
  /** Loaded less than half a second ago. */
  isNew(): boolean {
    throw new Error('unbuilt');
  }
}
