/*
 * Opens the detail of a rune, or shows a tip when the hole is empty.
 */
import { Panels } from '../../config/Panels';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { ViewManager } from '../../ui/views/ViewManager';

/** Called when another player's hole is tapped. */
export function openRune(runeId: string | null | undefined): void {
  if (runeId) ViewManager.openPanel(Panels.PanelRankRoleRuneDetail, { runeId });
  else mgrTip.showMsgTip('该玩家此处未装配符文');
}
