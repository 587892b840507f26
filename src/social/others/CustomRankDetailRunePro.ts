/*
 * Shows one hole of a core with its rune and name, or as empty, and passes a tap on to `openRune`.
 */
import { db } from '../../config/db';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, own, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { CustomRankDetailRuneItem } from './CustomRankDetailRuneItem';
import { openRune } from './openRune';

/** A hole of another player's core. */
@view
export class CustomRankDetailRunePro extends bound(
  CustomComponentBase,
  'ui://rankDetail/CustomRankDetailRunePro',
  {
    CC_ctrlUse: pages(2),
    CC_itemRune: own(() => CustomRankDetailRuneItem),
    CC_labelName: GTextField,
    CC_buttonChange: [GButton, 'onClickChange'],
  },
) {
  /**
   * Kept for the tap, which comes after filling. It is also overwritten when the hole is empty, so
   * that no earlier rune is opened.
   */
  private runeId: string | null | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(runeId?: string | null): void {
    this.runeId = runeId;
    // Page 0 is for a hole with a rune, page 1 for an empty one.
    this.ctrlUse.selectedIndex = runeId ? 0 : 1;
    if (!runeId) return;
    this.itemRune.fillData(runeId);
    this.labelName.text = db.get_from_rune_db(runeId)?.name ?? '';
  }

  onClickChange(): void {
    openRune(this.runeId);
  }
}
