/*
 * Shows the player's VIP progress together with the benefits and gift of one level, which the
 * arrows change. The browsed level is the panel's only state of its own; everything else is read
 * from mgrVip and the table at each refresh. Arrows, claims and a new day all end in that refresh,
 * so no handler updates single parts.
 */
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { clamp } from '../../core/helpers/values';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { CustomItem } from '../../items/CustomItem';
import { mgrAccount } from '../../login/mgrAccount';
import { ccIsValid } from '../../platform/engine/validity';
import { GButton } from '../../platform/toolkit/GButton';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GProgressBar } from '../../ui/controls/GProgressBar';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { bound, FLAG, listOf, pages, view } from '../../ui/view';
import { PageBase } from '../../ui/views/PageBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { AD_CHANNEL, adChannelPage } from '../adChannel';
import { benefitsOfLevel } from './benefitTexts';
import { CustomVIPOnePrivilege } from './CustomVIPOnePrivilege';
import { mgrVip } from './mgrVip';

/**
 * The bar's maximum where the level has no levelUpExp.
 */
const ENDLESS_BAR = 9999;
const lit = (text: string | number): string => `[color=#54e3f4]${text}[/color]`;

/** The player's level, and the benefits and the gift of each level up to the next. */
@view
export class PanelVip extends bound(PageBase, 'ui://vip/PanelVip', {
  CC_buttonBack: [GButton, 'onClickClose'],
  CC_buttonDaily: [GButton, 'onClickDaily'],
  CC_buttonGift: [GButton, 'onClickGift'],
  CC_buttonLeft: [GButton, 'onClickLeft'],
  CC_buttonRight: [GButton, 'onClickRight'],
  CC_ctrlBGiftDone: pages('false', 'true', 'none'),
  CC_ctrlBMax: FLAG,
  CC_ctrlBNoAd: FLAG,
  CC_ctrlChannel: AD_CHANNEL,
  CC_labelLevel: GTextField,
  CC_labelNextTip: GRichTextField,
  CC_labelProgress: GTextField,
  CC_labelTitle: GTextField,
  CC_listBenefits: listOf(() => CustomVIPOnePrivilege),
  CC_listGift: listOf(() => CustomItem),
  CC_loaderLevel: GLoader,
  CC_progressExp: GProgressBar,
}) {
  override PANEL_NAME = 'vip界面';
  /**
   * The level being looked at, which may differ from the player's own.
   */
  private browsedLevel = 1;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.browsedLevel = mgrVip.getVipLevel();
    this.ctrlBNoAd.selectedPage = mgrAccount.isNoAd() ? 'true' : 'false';
    this.ctrlChannel.selectedPage = adChannelPage();
    this.refresh();
    // Runs after refresh, which fills the rows to be animated. A place without a row object is
    // skipped.
    for (let i = 0; i < this.listBenefits.numItems; i++)
      this.listBenefits.rowOf<CustomVIPOnePrivilege>(i)?.playInAnim(i);
    mgrGameTimer.onEachNextDay(() => this.refresh(), this.node);
  }

  refresh(): void {
    this.showProgress();
    this.showBrowsedLevel();
    this.buttonDaily.visible = !mgrVip.isObtainedReward();
  }

  onClickLeft(): void {
    this.browse(-1);
  }

  onClickRight(): void {
    this.browse(1);
  }

  onClickGift(): void {
    // The panel may be gone when the answer arrives, so it is checked before being redrawn.
    mgrVip.tryObtainGift(this.browsedLevel, () => ccIsValid(this) && this.refresh());
  }

  onClickDaily(): void {
    mgrVip.obtainReward(() => ccIsValid(this) && this.refresh());
  }

  private browse(step: number): void {
    // Keeps the level from 1 to the highest: a step back from 1 stays at 1.
    this.browsedLevel = clamp(this.browsedLevel + step, 1, mgrVip.getMaxVipLevel());
    this.refresh();
  }

  private showProgress(): void {
    const level = mgrVip.getVipLevel();
    const adCount = mgrVip.getAdCount();
    // A missing row gives undefined for both, which the lines below allow for.
    const { icon, levelUpExp } = db.get_from_vip_db(level, true) ?? {};
    this.labelLevel.text = String(level);
    this.loaderLevel.url = icon;
    this.ctrlBMax.selectedPage = level === mgrVip.getMaxVipLevel() ? 'true' : 'false';
    // Uses || so that a levelUpExp of 0 counts as none, just like a missing one; the label then
    // shows Max.
    this.progressExp.max = levelUpExp || ENDLESS_BAR;
    this.progressExp.value = adCount;
    this.labelProgress.text = `${adCount}/${levelUpExp || 'Max'}`;
    // With a levelUpExp of 50 and a count of 12, the tip names 38 more.
    const lacking = lit((levelUpExp ?? 0) - adCount);
    const deed = mgrAccount.isNoAd() ? `再造物${lacking}次` : `再观看${lacking}个视频`;
    this.labelNextTip.text = `${deed}，可晋升至${lit(`VIP${level + 1}`)}`;
  }

  private showBrowsedLevel(): void {
    const level = this.browsedLevel;
    const { giftRewards = [], giftAdCount = 0, giftAdEventId = '' } = db.get_from_vip_db(level, true) ?? {};
    this.labelTitle.text = `VIP${level}权益`;
    this.buttonLeft.visible = level > 1;
    // Allows a look one level ahead: a player at 3 can move from 3 to 4, but on 4 the arrow is
    // hidden. It is hidden on the highest level too.
    this.buttonRight.visible = level <= mgrVip.getVipLevel() && level < mgrVip.getMaxVipLevel();
    this.listBenefits.fill(benefitsOfLevel(level), (row, [key, value]) => row.fillData(key, value));
    this.listGift.fill(giftRewards, (cell, [itemId, amount]) =>
      cell.fillData({
        itemId,
        amount,
        fOnClick: () => ViewManager.openPanel(Panels.PanelItemDetail, { itemId }),
      }),
    );
    this.buttonGift.title = `${mgrVip.getGiftAdCount(level)}/${giftAdCount}`;
    const bOffered = mgrVip.isGiftCanObtain(level);
    // Reported only while the gift can be taken, and again at each refresh in that state.
    if (bOffered) this.onAdUiShow(giftAdEventId);
    // 'false' stands for a gift that can be taken now, 'true' for one unlocked but not to be
    // taken, 'none' for one still locked.
    const other = mgrVip.isGiftUnlock(level) ? 'true' : 'none';
    this.ctrlBGiftDone.selectedPage = bOffered ? 'false' : other;
  }
}
