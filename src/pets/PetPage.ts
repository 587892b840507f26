import { GButton } from '../platform/toolkit/GButton';
import { withChildren } from '../ui/view';
import { PageBase } from '../ui/views/PageBase';
import type { PetDone } from './PetData';

/** A full screen with a way back. */
export abstract class PetPage extends withChildren(PageBase, {
  CC_buttonClose: [GButton, 'onClickClose'],
}) {
  /** The callback for an operation, whose answer may come when the page has gone. */
  protected readonly redrawOnSuccess: PetDone = (ok) => {
    if (ok && !this.bClosing) this.draw();
  };
  protected abstract draw(): void;
}
