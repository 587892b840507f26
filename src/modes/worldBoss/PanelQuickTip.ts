/*
 * Popup with a tick box: a tap flips bNotAgain, and the text of that boolean, 'true' or 'false',
 * names the page that ctrlGou shows.
 */
import { GButton } from '../../platform/toolkit/GButton';
import { bound, FLAG, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';

/** Explains the quick attack. Nothing opens it. */
@view
export class PanelQuickTip extends bound(PopupBase, 'ui://worldBoss/PanelQuickTip', {
  CC_ctrlGou: FLAG,
  CC_buttonGou: [GButton, 'onClickGou'],
}) {
  bNotAgain = false;

  onClickGou(): void {
    this.bNotAgain = !this.bNotAgain;
    this.ctrlGou.selectedPage = `${this.bNotAgain}`;
  }
}
