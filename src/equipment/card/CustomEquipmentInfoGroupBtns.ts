/*
 * Offers to wear, change or break down the piece of a card. It holds no piece itself: clicks go to
 * the card, which checks and sends them.
 */
import { GButton } from '../../platform/toolkit/GButton';
import { GuideManager } from '../../ui/feedback/GuideManager';
import { bound, FLAG, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { ViewManager } from '../../ui/views/ViewManager';
import type { CustomEquipmentDetail } from './CustomEquipmentDetail';

/** The guide that teaches the player to break pieces down. */
const BREAK_GUIDE = 220;

@view
export class CustomEquipmentInfoGroupBtns extends bound(
  CustomComponentBase,
  'ui://equipment/CustomEquipmentInfoGroupBtns',
  {
    CC_buttonBreak: [GButton, 'onClickBreak'],
    CC_buttonChange: [GButton, 'onClickWear'],
    CC_buttonWear: [GButton, 'onClickWear'],
    CC_ctrlShowBreak: FLAG,
    CC_ctrlShowBtns: pages('wear', 'change'),
  },
) {
  /**
   * Undefined until filled; clicks then reach no card.
   */
  private card: CustomEquipmentDetail | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(card: CustomEquipmentDetail, bHaveWear: boolean): void {
    this.card = card;
    // Both buttons do the same; the page depends on whether something is already worn.
    this.ctrlShowBtns.selectedPage = bHaveWear ? 'change' : 'wear';
    this.ctrlShowBreak.selectedPage = `${GuideManager.isGuideReached(BREAK_GUIDE)}`;
  }

  onClickBreak(): void {
    this.card?.clickButtonBreak();
  }

  onClickWear(): void {
    this.card?.clickButtonWear();
    // Sent right after the request, whatever its outcome, so listeners must not take it as proof
    // of success.
    ViewManager.triggerViewEvent(this, null, 'doWear');
  }
}
