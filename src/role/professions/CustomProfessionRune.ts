/*
 * Draws one rune hole of a core and opens the rune picker when it is tapped. `fillData` asks
 * `mgrRole` for the state of the hole, paints lock, condition, rune and red point from it, and
 * stores core and index in `hole`. `onClickHole` works from that stored pair, so a fill has to
 * come first.
 */
import { Panels } from '../../config/Panels';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { CustomRuneItem } from '../../runes/CustomRuneItem';
import { RUNES } from '../../runes/runeFamily';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, own, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { mgrRole } from '../mgrRole';

/** One hole of a core. */
@view
export class CustomProfessionRune extends bound(
  CustomComponentBase,
  'ui://panelProfession/CustomProfessionRune',
  {
    CC_ctrlUnlcok: pages(2),
    CC_ctrlUse: pages(2),
    CC_itemRune: own(() => CustomRuneItem),
    CC_labelName: GTextField,
    CC_labelUnlock: GTextField,
    CC_buttonClick: [GButton, 'onClickHole'],
  },
) {
  private hole = { coreId: '', index: 0 };

  @CustomComponentBase.requireResourceLoaded
  fillData(coreId: string, index: number): void {
    this.hole = { coreId, index };
    const bOpen = mgrRole.isRuneHoleUnlocked(coreId, index);
    const needed = mgrRole.getRuneHoleUnlockCondition(coreId, index);
    const rune = RUNES.rowOf(mgrRole.getRuneHole(coreId, index));
    this.ctrlUnlcok.selectedIndex = bOpen ? 0 : 1;
    // The condition is written whether or not the hole is open: awakening 2 and level 10 read as
    // `2觉10级`.
    this.labelUnlock.text = needed ? `${needed.awakeningLevel}觉${needed.level}级` : '';
    this.ctrlUse.selectedIndex = rune ? 0 : 1;
    this.itemRune.fillData(rune?.id ?? '');
    this.labelName.text = rune?.name ?? '';
    // A locked hole counts 0, whatever `isHoleHaveRuneInstall` would say.
    mgrTip.addRedPoint(this.buttonClick, bOpen && mgrRole.isHoleHaveRuneInstall(coreId, index) ? 1 : 0, -44);
  }

  onClickHole(): void {
    const { coreId, index } = this.hole;
    // The lock is checked again at the tap, so a hole that has opened since the last fill works
    // without a new one.
    if (mgrRole.isRuneHoleUnlocked(coreId, index))
      ViewManager.openPanel(Panels.PanelChangeRune, { coreId, index });
    else mgrTip.showMsgTip('孔位未解锁');
  }
}
