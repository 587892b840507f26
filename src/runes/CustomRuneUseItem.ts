/*
 * Shows one resonance hole as filled, empty or locked, and passes on the clicks it gets. The
 * button sends the hole's index, by which PanelRuneMain selects the hole and refills. The cell
 * click opens the card of the rune inside, but only while this hole is the selected one. Both
 * handlers read what the last fillData stored.
 */
import { db } from '../config/db';
import { Panels } from '../config/Panels';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { onCellClick } from '../items/itemCell';
import { GButton } from '../platform/toolkit/GButton';
import { GTextField } from '../platform/toolkit/GTextField';
import { mgrTip } from '../ui/feedback/mgrTip';
import { bound, FLAG, own, pages, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import { ViewManager } from '../ui/views/ViewManager';
import { CustomRuneItem } from './CustomRuneItem';
import { mgrRuneExtraction } from './mgrRuneExtraction';
import { RUNES } from './runeFamily';

/**
 * The pages of `ctrlType`.
 */
const LOOK = { filled: 0, empty: 1, locked: 2 } as const;

/** One hole of the resonance. */
@view
export class CustomRuneUseItem extends bound(
  CustomComponentBase,
  'ui://panelRuneExtraction/CustomRuneUseItem',
  {
    CC_ctrlType: pages(3),
    CC_ctrlSelect: FLAG,
    CC_labelName: GTextField,
    CC_labelUnlockDesc: GTextField,
    CC_runeItem: own(() => CustomRuneItem),
    CC_buttonClick: [GButton, 'onClickHole'],
  },
) {
  private runeId: string | undefined;
  private index = 0;
  private bSelected = false;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // The handler reads the fields at click time, so this one registration serves every later
    // fillData.
    onCellClick(this, () => this.showCard());
  }

  @CustomComponentBase.requireResourceLoaded
  fillData(runeId: string | undefined, index: number, selectedIndex: number): void {
    const bOpen = mgrRuneExtraction.isResonanceHoleUnlocked(index);
    this.runeId = runeId;
    this.index = index;
    this.bSelected = index === selectedIndex;

    // The lock outranks the rune: a closed hole shows as locked even when a runeId is given.
    this.ctrlType.selectedIndex = bOpen ? (runeId ? LOOK.filled : LOOK.empty) : LOOK.locked;
    this.ctrlSelect.selectedPage = `${this.bSelected}`;
    this.labelName.text = RUNES.rowOf(runeId)?.name ?? '';
    this.runeItem.fillData(runeId ?? '');
    this.labelUnlockDesc.text = `${db.get_from_rune_resonance_hole_unlock_db(index)?.needProfessionLvl ?? ''}转`;
    // The point needs all three: an open hole, no rune given, and no category under the index.
    mgrTip.addRedPoint(this, bOpen && !runeId && !mgrRuneExtraction.getRuneCategoryByIndex(index) ? 1 : 0);
  }

  onClickHole(): void {
    MsgHandler.sendMsg(MESSAGE.MSG_CHANGE_USED_RUNE_HOLD_INDEX, { index: this.index });
  }

  private showCard(): void {
    // With hole 1 selected, a click on hole 0 opens no card, whatever rune it holds.
    if (!this.runeId || !this.bSelected) return;
    ViewManager.openPanel(Panels.PanelRuneResonance, {
      index: 0,
      runeId: this.runeId,
      bOnlyOne: true,
      bShowButton: true,
      bCanUnequip: true,
      bShowAsEquipped: true,
    });
  }
}
