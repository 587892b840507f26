/*
 * Shows one level's three attributes and lets the player earn the two extras. The owner fills the
 * item with a level and a callback; the item reads the hero's progress from the role manager and
 * offers a single button for the way that applies. A click hands the work to the manager, and its
 * answer refills the item before the owner is told.
 */
import { type ATTRIBUTE, FREE_TYPE } from '../../config/Const';
import { db } from '../../config/db';
import { AD_EVENT_DB_ID } from '../../config/ids/AD_EVENT_DB_ID';
import { AdManager } from '../../net/AdManager';
import { GButton } from '../../platform/toolkit/GButton';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { AD_CHANNEL, adChannelPage } from '../../shop/adChannel';
import { GProgressBar } from '../../ui/controls/GProgressBar';
import { bound, FLAG, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { freeGainIndexOf } from '../levelRules';
import { mgrRole } from '../mgrRole';

/**
 * An attribute without an entry here leaves the loader's present picture in place.
 */
const ICONS: Readonly<Record<string, string | undefined>> = {
  ATTACK: 'ui://panelRoleLevelAd/attack',
  DEFENSE: 'ui://panelRoleLevelAd/defense',
  HP: 'ui://panelRoleLevelAd/hp',
  FINAL_DAMAGE_INCREASE: 'ui://panelRoleLevelAd/finalDamage',
} satisfies Partial<Record<ATTRIBUTE, string>>;

/**
 * The four buttons share one handler, since the way of earning is not decided by which of them was
 * tapped.
 */
const OBTAIN = [GButton, 'onClickObtain'] as const;

/** One level: the attribute that came with it, the two extras, and the button that earns those. */
@view
export class CustomLevelAdItem extends bound(CustomComponentBase, 'ui://panelRoleLevelAd/CustomLevelAdItem', {
  CC_buttonDesktop: OBTAIN,
  CC_buttonDiamond: OBTAIN,
  CC_buttonShare: OBTAIN,
  CC_buttonWatchAd: OBTAIN,
  CC_bWatchAdCtrl: FLAG,
  CC_ctrlChannel: AD_CHANNEL,
  CC_labelAttribute1: GTextField,
  CC_labelAttribute2: GTextField,
  CC_labelAttribute3: GTextField,
  CC_labelLevel: GTextField,
  CC_loaderAttribute1: GLoader,
  CC_loaderAttribute2: GLoader,
  CC_loaderAttribute3: GLoader,
  CC_lockCtrl: FLAG,
  CC_progressLevel: GProgressBar,
}) {
  level = 0;
  private callback: (() => void) | undefined;

  /** @param callback hears of every attempt to get the extras */
  @CustomComponentBase.requireResourceLoaded
  fillData(level: number, callback?: () => void): void {
    // Kept for the click, which needs both to ask for the extras and to refill the item.
    this.level = level;
    this.callback = callback;
    const bReached = level <= mgrRole.getLevel();
    const bObtained = mgrRole.isLevelExtraObtianed(level);
    this.labelLevel.text = `Lv.${level}`;
    // Full only once the hero is past this level: at hero level 7, item 6 shows 100 and item 7
    // shows 0, though item 7 is already unlocked.
    this.progressLevel.value = mgrRole.getLevel() > level ? 100 : 0;
    this.progressLevel.visible = level <= mgrRole.getMaxLevel();
    // The page names are the words true and false, so the booleans are turned into text.
    this.lockCtrl.selectedPage = `${!bReached}`;
    this.bWatchAdCtrl.selectedPage = `${bObtained}`;
    this.ctrlChannel.selectedPage = adChannelPage();
    this.showGains();

    const way = mgrRole.getExtraObtainType(mgrRole.getAwakeningLevel(), level);
    const ways = { WATCH_AD: this.buttonWatchAd, SHARE: this.buttonShare, DESKTOP: this.buttonDesktop };
    // Paying with diamonds takes precedence over whatever way the level would otherwise offer.
    const offered = mgrRole.isLevelUpUseDiamond() ? this.buttonDiamond : ways[way];
    // Every button is set on each fill, so one left visible by an earlier fill is hidden again.
    for (const button of [this.buttonDiamond, ...Object.values(ways)]) button.visible = button === offered;
    // Levels not yet reached, or with their extras already taken, do not report an ad offer.
    if (way === FREE_TYPE.WATCH_AD && bReached && !bObtained)
      AdManager.onAdUiShow(AD_EVENT_DB_ID.reward_obtain_level_attribute);
  }

  onClickObtain(): void {
    mgrRole.obtainExtraAttributes(this.level, () => {
      // Refilling rereads the manager, so the obtained state is current on this item before the
      // owner's callback runs.
      this.fillData(this.level, this.callback);
      this.callback?.();
    });
  }

  private showGains(): void {
    const { attributeNames = [], attributeValues = [] } = mgrRole.getRoleLevelCfg(this.level) ?? {};
    const free = freeGainIndexOf(this.level);
    // The free attribute goes to the first place and the others keep their table order. Level 5
    // has free index 1, which gives the order 1, 0, 2.
    const order = [free, ...[0, 1, 2].filter((index) => index !== free)];
    ([1, 2, 3] as const).forEach((place, i) => {
      const [attribute, value] = [attributeNames[order[i]], attributeValues[order[i]] ?? 0];
      const bPercent = db.get_from_role_attribute_db(attribute, true)?.bPercent;
      const loader = this[`loaderAttribute${place}`];
      loader.url = ICONS[attribute] ?? loader.url;
      // Ratios are stored as fractions, so 0.125 reads 12.50%; plain values lose their decimals,
      // so 40.7 reads 40.
      this[`labelAttribute${place}`].text = bPercent
        ? `${(100 * value).toFixed(2)}%`
        : String(Math.floor(value));
    });
  }
}
