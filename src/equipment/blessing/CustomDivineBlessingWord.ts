/*
 * Lists the attributes of a part and sends each accepted tap to the server as a complete new
 * selection. It keeps no selection of its own: the locked words come in with fillData, and a reply
 * goes to refreshCallBack, whose owner is expected to fill the list again.
 */
import type { EQUIPMENT_PART } from '../../config/Const';
import { SERVER_ERROR_CODE } from '../../net/SERVER_ERROR_CODE';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, listOf, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { CustomDivineBlessingWordItem } from './CustomDivineBlessingWordItem';
import { type BlessingSelection, mgrDivineBlessing } from './mgrDivineBlessing';

/** The attributes of one part; a tap locks or frees one. */
@view
export class CustomDivineBlessingWord extends bound(
  CustomComponentBase,
  'ui://divineBlessing/CustomDivineBlessingWord',
  { CC_listEntry: listOf(() => CustomDivineBlessingWordItem) },
) {
  /** Gets what the server holds after a change. */
  refreshCallBack: ((selection: Partial<BlessingSelection>) => void) | undefined;
  private part: EQUIPMENT_PART | undefined;

  fillData(part: EQUIPMENT_PART, words: readonly string[], locked: readonly string[]): void {
    // Only the first fill and a change of part play the entrance; after a lock or an unlock the
    // part is the same and the rows stay in place.
    const bEnter = part !== this.part;
    this.part = part;
    const press = (word: string) => this.toggle(part, locked, word);
    this.listEntry.fill(words, (row, word, i) => row.fillData(word, locked.includes(word), i, bEnter, press));
  }

  private toggle(part: EQUIPMENT_PART, locked: readonly string[], word: string): void {
    const { MAX_SELECT_COUNT } = mgrDivineBlessing;
    const bLocks = !locked.includes(word);
    // The limit stops new locks only: with 3 of 3 locked, a tap on a locked word still frees it.
    if (bLocks && locked.length >= MAX_SELECT_COUNT) {
      mgrTip.showMsgTip(`最多只能锁定${MAX_SELECT_COUNT}个词条`);
      return;
    }
    // With A and B locked, a tap on C sends A, B, C, and a tap on A sends B alone.
    const wanted = bLocks ? [...locked, word] : locked.filter((other) => other !== word);
    mgrDivineBlessing.setPartSelect(part, wanted, ({ code, data }) => {
      if (code === SERVER_ERROR_CODE.SUCCESS && data) this.refreshCallBack?.(data);
    });
  }
}
