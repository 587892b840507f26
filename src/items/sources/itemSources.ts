/*
 * Describes for each kind of source its name, the feature that may lock it, where it leads and,
 * for some, a test of whether it is open. Lookups go through sourceOf, so an unknown kind counts
 * as neither locked nor open. Locked and open are separate questions: isSourceLocked looks only at
 * `feature`, while isSourceOpen prefers the entry's own `isOpen` and falls back on the lock only
 * without one.
 */
import { mgrDailyEnegry } from '../../activities/welfare/mgrDailyEnegry';
import { mgrGameStage } from '../../battle/stage/mgrGameStage';
import { type ACCESS, type LOTTERY_CATEGORY, SHOP_CATEGORY } from '../../config/Const';
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import type { PLAY_METHOD } from '../../config/PLAY_METHOD';
import type { PanelMainRole } from '../../home/PanelMainRole';
import { mgrAccount } from '../../login/mgrAccount';
import { mgrChaosDungeons } from '../../modes/dungeons/mgrChaosDungeons';
import { mgrElementDungeons } from '../../modes/dungeons/mgrElementDungeons';
import { mgrTeamStage } from '../../modes/tower/mgrTeamStage';
import { mgrWorldBoss } from '../../modes/worldBoss/mgrWorldBoss';
import type { PanelMainProp } from '../../props/PanelMainProp';
import { mgrPlayMethod } from '../../role/mgrPlayMethod';
import { mgrPayCurrency } from '../../shop/pay/mgrPayCurrency';
import { mgrPayShop } from '../../shop/pay/mgrPayShop';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { ViewManager } from '../../ui/views/ViewManager';

export interface ItemSource {
  /**
   * A function serves names that depend on the param or on the player's state. It may give
   * undefined, which getAccessDesc turns into an empty text.
   */
  name: string | ((param: string) => string | undefined);
  /** While it is locked, the source's cell is too, and its way is barred. */
  feature?: PLAY_METHOD;
  /** @param itemId the item whose details the player comes from */
  go?(param: string, itemId: string | undefined): void;
  /** The source's cell has no button. */
  bNoButton?: boolean;
  /** Open sources are listed first. Without a check of its own a source is open unless its feature is locked. */
  isOpen?(param: string): boolean;
}

/**
 * Also serves as the list of params that the general shop panel is opened with, so a new shop
 * needs its entry here to be reachable as well as named.
 */
const SHOP_NAMES: ReadonlyMap<string, string> = new Map([
  ['GOLD', '微晶商店'],
  ['DIAMOND', '血晶商店'],
  ['VIP', 'VIP商店'],
  ['STAR', '星尘商店'],
  ['BOX', '宝箱商店'],
  ['FIRE_PHOENIX', '火凤商店'],
  ['WHEEL', '奇迹转盘'],
  ['CHILING', '赤翎商城'],
  ['DIVINE_BLESSING', '祭品商城'],
]);
/**
 * The inner type checks the keys against LOTTERY_CATEGORY, while the outer one lets a plain string
 * be looked up.
 */
const LOTTERY_NAMES: ReadonlyMap<string, string> = new Map<LOTTERY_CATEGORY, string>([
  ['SKIN', '幸运转盘'],
  ['WUHUN', '神武现世'],
  ['PET', '灵宠契约'],
  ['SKIN2', '冥王现世'],
]);
const PROP_LOTTERY_PAGE = 1;
const FIRST_GIFT_DAYS = 3;

const isUnlocked = (feature: PLAY_METHOD): boolean => mgrPlayMethod.isPlayMethodUnlocked(feature);
/**
 * Makes isSourceOpen false even for a source that no feature locks. It does not bar the way, since
 * showAccessWay asks only about the lock.
 */
const never = (): boolean => false;
/**
 * A function, so that the account's state is read at each use and not once when the module loads.
 */
const adName = (): string => (mgrAccount.isNoAd() ? '任意造物' : '观看任意广告');

/**
 * The Record type demands an entry for each ACCESS kind, so a new kind does not compile until it
 * is described here.
 */
export const ITEM_SOURCES: Readonly<Record<ACCESS, ItemSource>> = {
  SHOP: {
    name: (param) => SHOP_NAMES.get(param),
    feature: 'SHOP',
    go(param) {
      // The star shop has a panel of its own and is picked out before the general one. A param
      // without a shop opens nothing and gives no message.
      if (param === SHOP_CATEGORY.STAR) ViewManager.openPanel(Panels.PanelPropShop);
      else if (SHOP_NAMES.has(param)) ViewManager.openPanel(Panels.PanelMainShop, { param });
    },
  },
  STAGE: {
    name: '主线探索',
    go: () => ViewManager.openPanel(Panels.PanelStage),
    // The param is the stage's number as text: '12' asks about stage 12.
    isOpen: (param) => mgrGameStage.isStageUnlock(Number(param)),
  },
  ELEMENT: {
    name: '元素秘境',
    feature: 'ELEMENT_DUNGEONS',
    go: () => ViewManager.openPanel(Panels.PanelStageElement),
    // An `isOpen` replaces the check of `feature` in isSourceOpen, so the feature is tested again
    // here. Without that, an unlocked stage would count as open while the whole mode is still
    // locked.
    isOpen: (param) => isUnlocked('ELEMENT_DUNGEONS') && mgrElementDungeons.isStageUnlock(Number(param)),
  },
  CHAOS: {
    name: '混沌秘境',
    feature: 'CHAOS_DUNGEONS',
    go: () => ViewManager.openPanel(Panels.PanelStageChaos),
    isOpen: (param) => isUnlocked('CHAOS_DUNGEONS') && mgrChaosDungeons.isStageUnlock(Number(param)),
  },
  TREASURE_HUNT: {
    name: '寻宝',
    feature: 'EXPLORE',
    go: () => ViewManager.openPanel(Panels.PanelSeekTreasure),
  },
  WATCH_AD: { name: adName, go: () => mgrTip.showMsgTip(adName()), bNoButton: true },
  GEMSTONEMERGE: { name: '宝石合成', go: () => ViewManager.openPanel(Panels.PanelGemstoneMerge) },
  PROP_LOTTERY: {
    name: '道具抽奖',
    feature: 'SHOP',
    go() {
      // A panel that is already open is turned to the lottery page, not opened a second time.
      const open = ViewManager.getPanelByViewName<PanelMainProp>(Panels.PanelMainProp);
      if (open) open.setPageIndex(PROP_LOTTERY_PAGE);
      else ViewManager.openPanel(Panels.PanelMainProp, { pageIndex: PROP_LOTTERY_PAGE });
    },
    isOpen: () => isUnlocked('PROP'),
  },
  MATERIAL_MERGE: {
    name: '材料合成',
    go(_, itemId) {
      // Searches the recipes backwards, from the result to the ingredient. If A merges into B, a
      // player who comes from B gets the details of A with its merge shown. The first matching row
      // counts, and without one nothing opens.
      const merge = Object.values(db.get_item_merge_db()).find((row) => row.mergedItemId === itemId);
      if (merge) ViewManager.openPanel(Panels.PanelItemDetail, { itemId: merge.itemId, bShowMerge: true });
    },
  },
  EQUIP_BREAK: {
    name: (param) => (param === 'CURRUPTION' ? '腐化装备分解' : '装备分解'),
    go() {
      const open = ViewManager.getPanelByViewName<PanelMainRole>(Panels.PanelMainRole);
      if (open) open.setPageIndex('equipment');
      else ViewManager.openPanel(Panels.PanelMainRole);
    },
  },
  PET_RELEASE: {
    name: '宠物放生',
    feature: 'PET',
    go: () => ViewManager.openPanel(Panels.PanelPetRelease),
  },
  RUNE_MERGE: { name: '符文合成', go: () => ViewManager.openPanel(Panels.PanelRuneMerge) },
  WORLD_BOSS: { name: '世界boss', feature: 'WORLD_BOSS', go: () => mgrWorldBoss.openPanelWorldBoss() },
  DAILY_GIFT: {
    name: '福利礼包',
    // The right side runs only when `ok` is false, so a successful claim shows no tip from here.
    go: () => mgrDailyEnegry.doGetEnegry((ok) => ok || mgrTip.showMsgTip('福利礼包已领取')),
  },
  FIRST_GIFT: {
    name: '首充礼包',
    feature: 'FIRST_CHARGE_GIFT',
    go() {
      // With 0, 1 or 2 days obtained the gift panel opens; from 3 on there is only the tip.
      if (mgrPayShop.getFirstChargeGiftObtainDays() < FIRST_GIFT_DAYS)
        ViewManager.openPanel(Panels.PanelFirstChargeGift);
      else mgrTip.showMsgTip('首充奖励已领取');
    },
  },
  PAY_SHOP: { name: '充值商城', go: () => mgrPayCurrency.tryShowCurrencyPanel() },
  PRIVILEGE_SHOP: { name: '特权商城', feature: 'PRIVILEGE_SHOP', go: () => mgrPayCurrency.tryShowPayPanel() },
  PROP_MAX_CONVERT: { name: '道具满级转换', bNoButton: true, isOpen: never },
  GOD_DEMON_TOWER: {
    name: '神魔塔',
    go: () => mgrTeamStage.tryOpenPanelTeamStage(),
    isOpen: () => isUnlocked('GOD_DEMON_TOWER'),
  },
  LOTTERY: {
    name: (param) => LOTTERY_NAMES.get(param),
    feature: 'WISH_LOTTERY',
    go: (param) => ViewManager.openPanel(Panels.PanelLottery, { param }),
  },
  PAY_SPEND: { name: '累消福利', go: () => mgrPayCurrency.tryShowPayPanel({ page: 'page5' }), isOpen: never },
  PET_ELEMENT_MERGE: {
    name: '基石合成',
    go: () => ViewManager.openPanel(Panels.PanelPetEleMerge),
    isOpen: never,
  },
};

/** None for a kind that this build does not know. */
export function sourceOf(kind: string): ItemSource | undefined {
  // Asking for own keys keeps a kind such as 'constructor' from finding what plain objects
  // inherit.
  return Object.hasOwn(ITEM_SOURCES, kind) ? ITEM_SOURCES[kind as ACCESS] : undefined;
}

/**
 * False also for an unknown kind and for a source without a feature, so "not locked" does not
 * prove that the source exists.
 */
export function isSourceLocked(kind: string): boolean {
  const feature = sourceOf(kind)?.feature;
  return !!feature && !isUnlocked(feature);
}

export function isSourceOpen(kind: string, param: string): boolean {
  const source = sourceOf(kind);
  // The fallback applies only where there is no `isOpen`; a false from it stands. PROP_MAX_CONVERT
  // has no feature and so is not locked, yet it is not open.
  return !!source && (source.isOpen?.(param) ?? !isSourceLocked(kind));
}
