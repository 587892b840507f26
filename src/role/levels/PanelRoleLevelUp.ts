/*
 * Previews the gains of the next level and takes that level in one of two ways. The plain button
 * asks mgrRole at once, while the other button first has earnExtras complete an ad, a share or a
 * shortcut, and then asks with extras. Both ways end in levelUp, which closes the panel on success
 * and shows a tip on failure. Two flags keep the ways from overlapping: one is held while an ad is
 * pending, the other while a level-up request is.
 */
import { ChannelManager } from '../../channel/ChannelManager';
import { flooredPercentText } from '../../config/attributes';
import { FREE_TYPE, ITEM_ID } from '../../config/Const';
import { db } from '../../config/db';
import { AD_EVENT_DB_ID } from '../../config/ids/AD_EVENT_DB_ID';
import { COP_DB_ID } from '../../config/ids/COP_DB_ID';
import { mgrAccount } from '../../login/mgrAccount';
import { mgrGame } from '../../login/mgrGame';
import { CopManager } from '../../net/CopManager';
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import { GButton } from '../../platform/toolkit/GButton';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GLabel } from '../../ui/controls/GLabel';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, FLAG, pages, view } from '../../ui/view';
import { PanelBase } from '../../ui/views/PanelBase';
import { earnExtras } from '../levelExtras';
import { freeGainIndexOf } from '../levelRules';
import { mgrRole } from '../mgrRole';

const AD_EVENT = AD_EVENT_DB_ID.reward_level_up_all_get;

/** One level more: with one of its attributes, or with all three for an ad, a share or a shortcut. */
@view
export class PanelRoleLevelUp extends bound(PanelBase, 'ui://levelUp/PanelRoleLevelUp', {
  CC_buttonAdLevelUp: [GButton, 'onClickAdLevelUp'],
  CC_buttonClose: [GButton, 'onClickClose'],
  // The server sells no level for diamonds, so a tap does nothing.
  CC_buttonDiamondLevelUp: GButton,
  CC_buttonLevelUp: [GButton, 'onClickLevelUp'],
  CC_ctrlBCostDiamond: FLAG,
  CC_freeTypeCtrl: pages('WATCH_AD', 'WATCH_AD_TAPTAP', 'SHARE', 'DESKTOP'),
  CC_labelLevel: GTextField,
  CC_loaderCostIcon: GLoader,
  CC_nodeAttribute1: GLabel,
  CC_nodeAttributeAd1: GLabel,
  CC_nodeAttributeAd2: GLabel,
  CC_nodeAttributeAd3: GLabel,
}) {
  PANEL_NAME = '角色升级';
  /** A second tap meanwhile would take a second level, or report a failure that is none. */
  private bAsking = false;
  /** A plain level-up meanwhile would waste the ad, or the ticket that spares it. */
  private bAwaitingAd = false;
  /**
   * Remembers that onResourceLoaded showed the host's list, so that onDestroy hides it only then.
   * It stays false if the panel goes before its resources are loaded.
   */
  private bShowsMoreGames = false;

  override useOpenTween(): boolean {
    return true;
  }
  override getShadowAlpha(): number {
    return 0.8;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const level = mgrRole.getLevel() + 1;
    this.labelLevel.text = String(level);
    showGain(this.nodeAttribute1, level, freeGainIndexOf(level));
    [this.nodeAttributeAd1, this.nodeAttributeAd2, this.nodeAttributeAd3].forEach((node, index) => {
      showGain(node, level, index);
    });

    const way = nextWay();
    if (way === FREE_TYPE.WATCH_AD) this.onAdUiShow(AD_EVENT);
    // The value of the way doubles as the page's name. Only an ad for an account with isNoAd gets
    // a page of its own.
    this.freeTypeCtrl.selectedPage =
      way === FREE_TYPE.WATCH_AD && mgrAccount.isNoAd() ? 'WATCH_AD_TAPTAP' : way;
    this.ctrlBCostDiamond.selectedPage = `${mgrRole.isLevelUpUseDiamond()}`;
    this.loaderCostIcon.url = db.get_from_item_db(ITEM_ID.DIAMOND)?.icon;
    this.buttonDiamondLevelUp.title = String(mgrGame.baseConfig.roleLevelUpCostDiamond);

    this.bShowsMoreGames =
      ChannelManager.channelInfo.isSupportChannelMoreGame &&
      CopManager.getNumberValue(COP_DB_ID.a_channel_more_game, 1) !== 0;
    if (this.bShowsMoreGames) SdkBridgeQVSDKV7.showChannelMoreGame('list');
  }

  override onDestroy(): void {
    if (this.bShowsMoreGames) SdkBridgeQVSDKV7.hideChannelMoreGame();
    super.onDestroy();
  }

  onClickLevelUp(): void {
    // Only the pending ad is checked here, because levelUp itself turns away a tap during a
    // request.
    if (!this.bAwaitingAd) this.levelUp(false);
  }

  onClickAdLevelUp(): void {
    if (this.bAsking || this.bAwaitingAd) return;
    const way = nextWay();
    // Set before earnExtras is called, so that a callback running within that call is not
    // overwritten. Only an ad blocks the plain button; a share or a shortcut leaves it usable.
    this.bAwaitingAd = way === FREE_TYPE.WATCH_AD;
    earnExtras(way, {
      adEventId: AD_EVENT,
      adFailTip: '视频触发失败！',
      onEarned: () => {
        // Cleared on both outcomes, as otherwise neither button would respond again.
        this.bAwaitingAd = false;
        this.levelUp(true);
      },
      onMissed: () => {
        this.bAwaitingAd = false;
      },
    });
  }

  private levelUp(bWithExtras: boolean): void {
    if (this.bAsking) return;
    this.bAsking = true;
    mgrRole.tryLevelUp(bWithExtras, (ok) => {
      // After a success the flag stays set, so a tap while the panel closes takes no further
      // level. After a failure it is released for another try.
      this.bAsking = ok;
      if (ok) this.close();
      else mgrTip.showMsgTip('升级失败');
    });
  }
}

function nextWay(): FREE_TYPE {
  return mgrRole.getExtraObtainType(mgrRole.getAwakeningLevel(), mgrRole.getLevel() + 1);
}

function showGain(node: GLabel, level: number, index: number): void {
  const row = mgrRole.getRoleLevelCfg(level, true);
  // A level without a row, or with fewer attributes than the index asks for, hides the label
  // instead of showing an empty gain.
  const attribute = row?.attributeNames[index];
  node.visible = !!attribute;
  if (!attribute) return;
  const value = row.attributeValues[index];
  node.getController('CATEGORY')!.selectedPage = attribute;
  // The value stands as it is, such as "+5", unless the attribute's own row marks it as a
  // percentage.
  node.title = `+${db.get_from_role_attribute_db(attribute)?.bPercent ? flooredPercentText(value) : value}`;
}
