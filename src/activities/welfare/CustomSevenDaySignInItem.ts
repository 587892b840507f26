/*
 * Shows one day of the sign-in round with its normal and extra rewards, and passes clicks on to
 * the sign-in manager. fillData reads everything afresh from that manager, so calling it again is
 * how the cell follows a change. The cell itself keeps only the index of its day, which the click
 * handlers need.
 */
import { FREE_TYPE } from '../../config/Const';
import { CustomItem } from '../../items/CustomItem';
import type { Cost } from '../../items/costs';
import { AdManager } from '../../net/AdManager';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GTextField } from '../../platform/toolkit/GTextField';
import { AD_CHANNEL, adChannelPage } from '../../shop/adChannel';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { slideIn } from '../../ui/slideIn';
import { bound, FLAG, own, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { mgrSevenDaySignIn } from './mgrSevenDaySignIn';
import { E_SIGN_IN_STATE, SIGN_DAYS } from './signRules';

const ITEM = own(() => CustomItem);
/**
 * The order must match the numbers of E_SIGN_IN_STATE, because a state is used directly as an
 * index here.
 */
const LOOKS = ['lock', 'canObtain', 'obtained'] as const;

/** One day of the round. */
@view
export class CustomSevenDaySignInItem extends bound(
  CustomComponentBase,
  'ui://panelSevenDaySignIn/CustomSevenDaySignInItem',
  {
    CC_nodeContent: GComponent,
    CC_labelTitle: GTextField,
    CC_nodeItem1: ITEM,
    CC_nodeItem2: ITEM,
    CC_nodeExtra1: ITEM,
    CC_nodeExtra2: ITEM,
    CC_nodeExtra3: ITEM,
    CC_normalState: pages(...LOOKS),
    CC_specialState: pages(...LOOKS),
    CC_bNormalCursor: FLAG,
    CC_bSpecialCursor: FLAG,
    CC_bImportant: FLAG,
    CC_obtainCategory: pages<FREE_TYPE>('WATCH_AD', 'SHARE'),
    CC_ctrlChannel: AD_CHANNEL,
    CC_buttonNormal: [GButton, 'onClickNormal'],
    CC_buttonSpecial: [GButton, 'onClickSpecial'],
  },
) {
  private dayIndex = 0;

  /** @param day from 1 */
  @CustomComponentBase.requireResourceLoaded
  fillData(day: number): void {
    // The manager counts days from 0, so day 1 is index 0.
    const index = day - 1;
    const row = mgrSevenDaySignIn.getDayIndexCfg(index);
    // Leaves before dayIndex changes, so an unknown day keeps the old content and the old click
    // target together.
    if (!row) return;
    this.dayIndex = index;
    const signState = mgrSevenDaySignIn.getSignState(index);
    const extraState = mgrSevenDaySignIn.getExtraState(index);
    const extraType = mgrSevenDaySignIn.getExtraType(index);
    const cursor = mgrSevenDaySignIn.getCursorSignIdx();

    this.labelTitle.text = `第${day}天`;
    showRewards([this.nodeItem1, this.nodeItem2], row.signItems, signState);
    showRewards([this.nodeExtra1, this.nodeExtra2, this.nodeExtra3], row.extraItems, extraState);
    this.normalState.selectedPage = LOOKS[signState];
    this.specialState.selectedPage = LOOKS[extraState];
    this.bNormalCursor.selectedPage = `${index === cursor}`;
    // The extra cursor can't run ahead of the normal one: with cursor 3 and an extra cursor of 5
    // it sits at 3, with an extra cursor of 1 it sits at 1.
    this.bSpecialCursor.selectedPage = `${index === Math.min(cursor, mgrSevenDaySignIn.getExtraCursorSignIdx())}`;
    this.bImportant.selectedPage = `${day === SIGN_DAYS}`;
    this.obtainCategory.selectedPage = extraType;
    this.ctrlChannel.selectedPage = adChannelPage();
    // Called only when the extra reward is open and costs an advertisement. It runs again on each
    // refill while that holds.
    if (extraState === E_SIGN_IN_STATE.CanSign && extraType === FREE_TYPE.WATCH_AD)
      AdManager.onAdUiShow(row.adEventId);
  }

  @CustomComponentBase.requireResourceLoaded
  playInAnim(position: number): void {
    // Moves the inner content, not the cell itself. The last argument grows by 0.1 per position,
    // from 0.2 at position 0 to 0.8 at position 6.
    slideIn(this.nodeContent, 200, 0.1 * position + 0.2);
  }

  onClickNormal(): void {
    mgrSevenDaySignIn.doSignIn(this.dayIndex);
  }

  onClickSpecial(): void {
    mgrSevenDaySignIn.doExtraSignIn(this.dayIndex);
  }
}

/**
 * Goes by the cells, not the rewards, so a cell without a reward is given undefined and does not
 * keep an earlier item.
 */
function showRewards(cells: readonly CustomItem[], rewards: readonly Cost[], state: E_SIGN_IN_STATE): void {
  cells.forEach((cell, i) => {
    cell.showPair(rewards[i]);
    // Also called with 0 when nothing can be claimed, so that a refill passes on that change too.
    mgrTip.addRedPoint(cell, Number(state === E_SIGN_IN_STATE.CanSign), -20, 20);
  });
}
