/*
 * Shows one attribute with its lock mark, and can let the row come in after a delay that grows
 * with its index. fillData may run again while that delay is pending, so it stops the old timer
 * before it sets the visibility anew.
 */
import { db } from '../../config/db';
import { Timer } from '../../core/flow/Timer';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

/** A flat attribute and a percent one share each of these names. */
const SHARED_NAMES: readonly string[] = ['攻击', '防御', '血量'];
/**
 * Seconds between the entrances of two neighbouring rows: the row with index 3 waits 0.24 s.
 */
const ENTER_GAP_S = 0.08;

/** One attribute that the blessing can lock. */
@view
export class CustomDivineBlessingWordItem extends bound(
  CustomComponentBase,
  'ui://divineBlessing/CustomDivineBlessingWordItem',
  {
    CC_buttonSelect: [GButton, 'onClickWord'],
    CC_compNode: GComponent,
    CC_ctrlSelect: pages(2),
    CC_textWord: GTextField,
  },
) {
  private press: (() => void) | undefined;
  private entering: Timer | undefined;

  /** @param bEnter the rows come in one after the other, by their index */
  fillData(
    word: string,
    bLocked: boolean,
    index: number,
    bEnter: boolean,
    press: (word: string) => void,
  ): void {
    this.press = () => press(word);
    this.ctrlSelect.selectedIndex = Number(bLocked);
    this.textWord.text = textOf(word);
    // A pending entrance would otherwise still play on a row that has since been filled without
    // one.
    this.entering?.stop();
    this.compNode.visible = !bEnter;
    if (bEnter) this.entering = Timer.callLater(ENTER_GAP_S * index, () => this.enter(), this.node);
  }

  onClickWord(): void {
    this.press?.();
  }

  private enter(): void {
    this.compNode.visible = true;
    this.getTransition('enter')?.play();
  }
}

function textOf(word: string): string {
  // A word without a row in the table gives an empty text.
  const { name = '', bPercent = false } = db.get_from_role_attribute_db(word) ?? {};
  // '攻击' reads '固定攻击' when flat and '百分比攻击' when percent; a name outside SHARED_NAMES stands as it
  // is.
  return SHARED_NAMES.includes(name) ? `${bPercent ? '百分比' : '固定'}${name}` : name;
}
