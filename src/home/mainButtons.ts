/*
 * Describes the main screen's buttons as data, so the screen needs no code of its own for each
 * one. A row names the feature that locks or shows its button, further conditions, the checks
 * behind its red point, the point's place and the action of a tap. All conditions are functions
 * over the managers and hold no state here, so they must be asked again to notice a change.
 * `ifUnlocked` ties a single check to a feature where the row as a whole is not enough.
 */
import { mgrActivity } from '../activities/schedule/mgrActivity';
import { mgrDailyEnegry } from '../activities/welfare/mgrDailyEnegry';
import { mgrOnlineReward } from '../activities/welfare/mgrOnlineReward';
import { mgrSevenDaySignIn } from '../activities/welfare/mgrSevenDaySignIn';
import { mgrGameStage } from '../battle/stage/mgrGameStage';
import { ACTIVITY_ID } from '../config/Const';
import { Panels } from '../config/Panels';
import { PLAY_METHOD } from '../config/PLAY_METHOD';
import { formatTime } from '../core/helpers/timeTexts';
import { mgrEquipment } from '../equipment/mgrEquipment';
import { mgrGemstone } from '../gems/mgrGemstone';
import { mgrAccount } from '../login/mgrAccount';
import { mgrGame } from '../login/mgrGame';
import { getUserInfoPage } from '../login/settings/userInfoPage';
import { mgrChaosDungeons } from '../modes/dungeons/mgrChaosDungeons';
import { mgrTeamStage } from '../modes/tower/mgrTeamStage';
import { mgrTreasureHunt } from '../modes/treasureHunt/mgrTreasureHunt';
import { mgrPet } from '../pets/mgrPet';
import { mgrProp } from '../props/mgrProp';
import { mgrRole } from '../role/mgrRole';
import { mgrRuneExtraction } from '../runes/mgrRuneExtraction';
import { mgrBoxLottery } from '../shop/boxes/mgrBoxLottery';
import { mgrPetWheel } from '../shop/lottery/pet/mgrPetWheel';
import { mgrSkin2Wheel } from '../shop/lottery/skin2/mgrSkin2Wheel';
import { mgrWheel } from '../shop/lottery/twins/mgrWheel';
import { mgrWuHunLottery } from '../shop/lottery/twins/mgrWuHunLottery';
import { mgrGodCard } from '../shop/pay/mgrGodCard';
import { mgrPayCurrency } from '../shop/pay/mgrPayCurrency';
import { mgrPayShop } from '../shop/pay/mgrPayShop';
import { mgrSpend } from '../shop/pay/mgrSpend';
import { mgrShop } from '../shop/store/mgrShop';
import { mgrGrowthFund } from '../shop/tracks/mgrGrowthFund';
import { mgrWarOrder } from '../shop/tracks/mgrWarOrder';
import { mgrVip } from '../shop/vip/mgrVip';
import { mgrEmail } from '../social/mail/mgrEmail';
import { mgrTalent } from '../talents/mgrTalent';
import { startDamageTest } from '../training/entrances';
import { mgrTip } from '../ui/feedback/mgrTip';
import { ViewManager } from '../ui/views/ViewManager';
import { type ButtonRows, ifUnlocked } from './ButtonBoard';
import type { PanelMain } from './PanelMain';

/** The buttons along the bottom, each with a child "lock". */
export const PAGE_BUTTONS = ['buttonShop', 'buttonRole', 'buttonProp', 'buttonExplore'] as const;

/** Every button that the main screen has a place for. */
export const MAIN_BUTTONS = [
  ...PAGE_BUTTONS,
  'buttonActivity',
  'buttonBuff1CL',
  'buttonEmail',
  'buttonEnergy',
  'buttonFighting',
  'buttonFiring',
  'buttonFirstPay',
  'buttonLottery',
  'buttonOnline',
  'buttonPay',
  'buttonPlayerInfo',
  'buttonSign',
  'buttonTask',
  'buttonTeam',
  'buttonVip',
  'buttonWarehouse',
] as const;
/**
 * Derived from the list, so a new name there is at once a valid key for the rows.
 */
export type MainButton = (typeof MAIN_BUTTONS)[number];

/**
 * Leads target names to buttons, and the two names need not resemble each other:
 * `functionWarOrderEnter` leads to `buttonTask`, whose row is shown with `WAR_ORDER`. A value must
 * be one of the button names above.
 */
export const MAIN_TARGETS = {
  functionPropEnter: 'buttonProp',
  functionShopEnter: 'buttonShop',
  functionWishLotteryEnter: 'buttonLottery',
  functionSignEnter: 'buttonSign',
  functionWarOrderEnter: 'buttonTask',
  functionTargetEnter: 'buttonFiring',
  functionButtonPay: 'buttonPay',
  functionTeamEnter: 'buttonTeam',
} as const;

/** A free good in one of these shops puts a red point on the shop's button. */
const MARKED_SHOPS = ['GOLD', 'DIAMOND', 'VIP'] as const;

/**
 * An x and y offset for `pointAt`, shared by the four bottom buttons and `buttonFighting`.
 */
const ON_LARGE_BUTTON = [-20, 20] as const;
/** At the corner of the picture that a card has at its left. */
const ON_CARD = [-160, 15] as const;

/** A feature brings its button to the screen by adding its row, and its red point by adding to `points`. */
export const mainButtonRows = (): ButtonRows<PanelMain, MainButton> => ({
  buttonShop: {
    lockedBy: PLAY_METHOD.SHOP,
    points: [
      ifUnlocked(PLAY_METHOD.SHOP, () => MARKED_SHOPS.some((category) => mgrShop.hasFreeGood(category))),
      () => mgrBoxLottery.hasBoxRedPoint(),
    ],
    pointAt: ON_LARGE_BUTTON,
    tap: () => ViewManager.openPanel(Panels.PanelMainShop),
  },
  buttonVip: {
    shownWith: PLAY_METHOD.FIRST_CHARGE_GIFT,
    points: [() => mgrVip.canObtain()],
    // The VIP level's badge has the right corner.
    pointAt: [-76, 10],
    // Chosen at the moment of the tap: level 0 leads to the unlocking panel, and from level 1 on
    // the VIP panel itself opens.
    tap: () => ViewManager.openPanel(mgrVip.getVipLevel() ? Panels.PanelVip : Panels.PanelVipUnlock),
  },
  buttonRole: {
    points: [
      () => mgrEquipment.isHaveRedPoint(),
      () => mgrRole.isCanLevelUp(),
      () => mgrRole.isCanAwaken(),
      ifUnlocked(PLAY_METHOD.TALENT, () => mgrTalent.isHaveTalentRedPoint()),
      () => mgrGemstone.haveGemstoneCanMerge(),
      () => mgrRuneExtraction.haveRuneCanMerge(),
      () => mgrPet.hasRedPoint(),
      () => mgrEquipment.isHaveWaredEquipCanInlay(),
      () => mgrRole.roleProfessionHasRedPoint(),
    ],
    pointAt: ON_LARGE_BUTTON,
    // No feature locks this row, so the talent check above has to be tied to its own feature. The
    // other checks are asked from the start.
    tap: () => ViewManager.openPanel(Panels.PanelMainRole),
  },
  buttonActivity: {
    shownWith: PLAY_METHOD.PRIVILEGE_SHOP,
    points: [() => mgrActivity.getAllActivityRedPoint()],
    tap: () => ViewManager.openPanel(Panels.PanelActivity),
  },
  buttonBuff1CL: {
    // The button depends on the running activity and not on an unlocked feature.
    shown: () => mgrActivity.isBuff1Active(),
    refresh: ({ labelBuff1CL }) => {
      // Without details of the activity the time counts as -1, which empties the label. A time of
      // exactly 0 is still written out.
      const leftS = mgrActivity.calcActivityDetail(ACTIVITY_ID.BUFF1_CL)?.leftTime ?? -1;
      labelBuff1CL.text = leftS < 0 ? '' : formatTime(leftS, '%H:%M:%S');
    },
    tap: () => ViewManager.openPanel(Panels.PanelBuffCL),
  },
  buttonProp: {
    lockedBy: PLAY_METHOD.PROP,
    points: [ifUnlocked(PLAY_METHOD.PROP, () => mgrProp.isHaveRedPoint())],
    pointAt: ON_LARGE_BUTTON,
    tap: () => ViewManager.openPanel(Panels.PanelMainProp),
  },
  buttonExplore: {
    lockedBy: PLAY_METHOD.EXPLORE,
    bOpenToDevelopers: true,
    points: [() => mgrTreasureHunt.hasRedPoint(), () => mgrChaosDungeons.hasRedPoint()],
    pointAt: ON_LARGE_BUTTON,
    // The two checks above are also those of the camp's own rows, so a red point here leads to a
    // marked signboard there. A new check in the camp needs its counterpart here to be seen from
    // the main screen.
    tap: () => ViewManager.openPanel(Panels.PanelMainCamp),
  },
  buttonFighting: {
    points: [() => mgrGameStage.isHaveRedPoint()],
    pointAt: ON_LARGE_BUTTON,
    tap: () => ViewManager.openPanel(Panels.PanelStage),
  },
  buttonTeam: {
    shownWith: PLAY_METHOD.GOD_DEMON_TOWER,
    // The manager opens the panel itself, so any condition on entering belongs there and not in
    // this row.
    tap: () => mgrTeamStage.tryOpenPanelTeamStage(),
  },
  buttonLottery: {
    shownWith: PLAY_METHOD.WISH_LOTTERY,
    points: [
      () => mgrWheel.hasBoxRedPoint(),
      () => mgrWuHunLottery.hasBoxRedPoint(),
      () => mgrPetWheel.hasBoxRedPoint(),
      () => mgrSkin2Wheel.hasRedPoint(),
    ],
    // One panel holds the way to several lotteries, so a point from one of the four checks above
    // is enough to mark the button.
    tap: () => ViewManager.openPanel(Panels.PanelLottery),
  },
  buttonFirstPay: {
    shownWith: PLAY_METHOD.FIRST_CHARGE_GIFT,
    // Turns false once the whole gift has been obtained, which the feature alone could not
    // express, as it stays unlocked.
    shown: () => !mgrPayShop.isFirstChargeGiftAllObtained(),
    points: [() => mgrPayShop.isCanFirstChargeGiftGetToday()],
    tap: () => ViewManager.openPanel(Panels.PanelFirstChargeGift),
  },
  buttonPay: {
    shownWith: PLAY_METHOD.PRIVILEGE_SHOP,
    points: [
      () => mgrPayShop.getRedPointAmount(),
      () => mgrGrowthFund.getRedPointAmount(),
      () => mgrGodCard.canObtain(),
      () => mgrSpend.hasRedPoint(),
    ],
    // Goes through the manager instead of opening a panel directly, unlike most rows here.
    tap: () => mgrPayCurrency.tryShowPayPanel(),
  },
  buttonEmail: {
    points: [() => mgrEmail.getRedPointAmount()],
    // The mails are requested first and the panel opens only on success. After a failure this
    // callback does nothing, so the player stays on the main screen.
    tap: () => mgrEmail.requestEmails((ok) => ok && ViewManager.openPanel(Panels.PanelEmail)),
  },
  buttonSign: {
    shownWith: PLAY_METHOD.SIGN,
    points: [() => mgrSevenDaySignIn.getRedPointAmount()],
    tap: () => ViewManager.openPanel(Panels.PanelSevenDaySignIn),
  },
  buttonTask: {
    shownWith: PLAY_METHOD.WAR_ORDER,
    points: [() => mgrWarOrder.getRedPointAmount()],
    // The feature can be unlocked while the war order's data is absent. The tap then shows a tip
    // instead of opening a panel that has nothing to show.
    tap: () =>
      mgrWarOrder.getWarOrderData()
        ? ViewManager.openPanel(Panels.PanelWarOrder)
        : mgrTip.showMsgTip('尚未解锁'),
  },
  buttonOnline: {
    // Depends on the account and not on a feature, so progress in the game does not bring this
    // button.
    shown: () => mgrAccount.isNoAd(),
    points: [() => mgrOnlineReward.isHaveRedPoint()],
    pointAt: ON_CARD,
    tap: () => ViewManager.openPanel(Panels.PanelOnlineReward),
  },
  buttonEnergy: {
    // Asked of the same manager that handles the tap, so the button appears only while that
    // manager says it can be shown.
    shown: () => mgrDailyEnegry.isCanShowEnergy(),
    // Acts at once through the manager; this row opens no panel.
    tap: () => mgrDailyEnegry.doGetEnegry(),
  },
  buttonFiring: { shownWith: PLAY_METHOD.TARGET, tap: startDamageTest },
  buttonPlayerInfo: {
    points: [() => getUserInfoPage() > 0 && !mgrGame.isClickAuth()],
    pointAt: ON_CARD,
    // The condition above governs only the red point. The tap opens the panel in either case.
    tap: () => ViewManager.openPanel(Panels.PanelPlayerInfo),
  },
  buttonWarehouse: {
    shownWith: PLAY_METHOD.WAREHOUSE,
    tap: () => ViewManager.openPanel(Panels.PanelWarehouse),
  },
});
