/*
 * Shows a hole with a rune but no name, and passes a tap on to `openRune`.
 */
import { GButton } from '../../platform/toolkit/GButton';
import { bound, own, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { CustomRankDetailRuneItem } from './CustomRankDetailRuneItem';
import { openRune } from './openRune';

/** A hole of another player's resonance. No page shows those. */
@view
export class CustomRankDetailRuneRes extends bound(
  CustomComponentBase,
  'ui://rankDetail/CustomRankDetailRuneRes',
  {
    CC_ctrlType: pages(2),
    CC_runeItem: own(() => CustomRankDetailRuneItem),
    CC_buttonClick: [GButton, 'onClickRune'],
  },
) {
  /**
   * Remembered for the tap; null and undefined both mean an empty hole.
   */
  private runeId: string | null | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(runeId?: string | null): void {
    this.runeId = runeId;
    // The page is switched in both cases, while the rune item is refilled only when there is a
    // rune to draw.
    this.ctrlType.selectedIndex = runeId ? 0 : 1;
    if (runeId) this.runeItem.fillData(runeId);
  }

  onClickRune(): void {
    openRune(this.runeId);
  }
}
