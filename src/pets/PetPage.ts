import { GButton } from '../platform/toolkit/GButton';
import { withChildren } from '../ui/view';
import { CustomPanelBase } from '../ui/views/CustomPanelBase';
import { PanelStype } from '../ui/views/PanelStype';
import type { PetDone } from './PetData';

/** A full screen with a way back. */
export abstract class PetPage extends withChildren(CustomPanelBase, {
  CC_buttonClose: [GButton, 'onClickClose'],
}) {
  /** For an operation's answer, which may come when the page has gone. */
  protected readonly redrawOnSuccess: PetDone = (ok) => {
    if (ok && !this.bClosing) this.draw();
  };

  override _getPanelStyle(): PanelStype {
    return PanelStype.full;
  }
  override isHideAllBottomPanel(): boolean {
    return true;
  }

  onClickClose(): void {
    this.close();
  }

  protected abstract draw(): void;
}
