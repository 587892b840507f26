/*
 * Shows one rune that a core's hole can take and, on its button, puts it there. fillData keeps the
 * core, hole and rune that onClickUse later spreads into mgrRole.setRuneHole. The code that comes
 * back picks the reaction: success sends the message that closes the chooser, and a conflict asks
 * the player before the call is repeated.
 */
import { ERROR_CODE } from '../config/ERROR_CODE';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { GButton } from '../platform/toolkit/GButton';
import { GTextField } from '../platform/toolkit/GTextField';
import { mgrRole } from '../role/mgrRole';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { react } from '../ui/feedback/reactions';
import { bound, own, pages, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import { askToReplace } from './askToReplace';
import { CustomRuneItem } from './CustomRuneItem';
import { RUNES } from './runeFamily';

@view
export class CustomChooseRuneItem extends bound(
  CustomComponentBase,
  'ui://panelProfession/CustomChooseRuneItem',
  {
    CC_itemRune: own(() => CustomRuneItem),
    CC_labelName: GTextField,
    CC_labelDesc: GRichTextField,
    CC_ctrlUse: pages(2),
    CC_buttonUse: [GButton, 'onClickUse'],
  },
) {
  private choice: [coreId: string, index: number, runeId: string] | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(coreId: string, index: number, runeId: string, currentId: string | undefined): void {
    const rune = RUNES.rowOf(runeId);
    // An unknown rune leaves this undefined, which turns the button off even if the entry held a
    // known rune before.
    this.choice = rune && [coreId, index, runeId];
    this.itemRune.fillData(runeId);
    this.labelName.text = rune?.name ?? '';
    this.labelDesc.text = rune?.desc ?? '';
    // Page 0 is for the rune that the hole already holds, page 1 for a different one.
    this.ctrlUse.selectedIndex = runeId === currentId ? 0 : 1;
  }

  onClickUse(): void {
    const { choice } = this;
    if (!choice) return;
    // The first try passes false; only the callback given to askToReplace repeats it with true,
    // for the choice captured at the click.
    const place = (bUninstallOther: boolean): void =>
      mgrRole.setRuneHole(...choice, bUninstallOther, (code) =>
        react(code, {
          // The chooser closes when it hears this.
          [ERROR_CODE.SUCCESS]: () => MsgHandler.sendMsg(MESSAGE.MSG_CHANGE_RUNE),
          [ERROR_CODE.CONFLICT]: () => askToReplace('resonance', () => place(true)),
          [ERROR_CODE.SAME_CATEGORY]: '不能重复使用相同类型的符文',
          [ERROR_CODE.ALREADY_EQUIP]: '已装备相同符文',
          [ERROR_CODE.NO_ITEM]: '未找到符文',
          [ERROR_CODE.LOCKED]: '符文孔未解锁',
        }),
      );
    place(false);
  }
}
