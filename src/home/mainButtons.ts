import { mgrGameStage } from '../battle/stage/mgrGameStage';
import { Panels } from '../config/Panels';
import { PLAY_METHOD } from '../config/PLAY_METHOD';
import { mgrEquipment } from '../equipment/mgrEquipment';
import { mgrGemstone } from '../gems/mgrGemstone';
import { mgrGame } from '../login/mgrGame';
import { getUserInfoPage } from '../login/settings/userInfoPage';
import { mgrPet } from '../pets/mgrPet';
import { mgrProp } from '../props/mgrProp';
import { mgrRole } from '../role/mgrRole';
import { mgrRuneExtraction } from '../runes/mgrRuneExtraction';
import { mgrPetWheel } from '../shop/lottery/pet/mgrPetWheel';
import { mgrSkin2Wheel } from '../shop/lottery/skin2/mgrSkin2Wheel';
import { mgrWheel } from '../shop/lottery/twins/mgrWheel';
import { mgrWuHunLottery } from '../shop/lottery/twins/mgrWuHunLottery';
import { mgrTalent } from '../talents/mgrTalent';
import { startDamageTest } from '../training/entrances';
import { ViewManager } from '../ui/views/ViewManager';
import { type ButtonRows, COMING_LATER, ifUnlocked } from './ButtonBoard';
import type { PanelMain } from './PanelMain';

/** Those along the bottom, each with a child "lock". */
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
export type MainButton = (typeof MAIN_BUTTONS)[number];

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

const ON_LARGE_BUTTON = [-20, 20] as const;
/** At the corner of the picture that a card has at its left. */
const ON_CARD = [-160, 15] as const;

/** A feature brings its button to the screen by adding its row, and its red point by adding to `points`. */
export const mainButtonRows = (): ButtonRows<PanelMain, MainButton> => ({
  buttonShop: COMING_LATER,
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
    tap: () => ViewManager.openPanel(Panels.PanelMainRole),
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
    pointAt: ON_LARGE_BUTTON,
    tap: () => ViewManager.openPanel(Panels.PanelMainCamp),
  },
  buttonFighting: {
    // The rewards for first wins are taken on the stage screen, so their point comes with that.
    pointAt: ON_LARGE_BUTTON,
    tap: () => {
      if (!mgrGameStage.isBusy()) mgrGameStage.tryStartStage(mgrGameStage.curStage, 1);
    },
  },
  buttonLottery: {
    shownWith: PLAY_METHOD.WISH_LOTTERY,
    points: [
      () => mgrWheel.hasBoxRedPoint(),
      () => mgrWuHunLottery.hasBoxRedPoint(),
      () => mgrPetWheel.hasBoxRedPoint(),
      () => mgrSkin2Wheel.hasRedPoint(),
    ],
    tap: () => ViewManager.openPanel(Panels.PanelLottery),
  },
  buttonFiring: { shownWith: PLAY_METHOD.TARGET, tap: startDamageTest },
  buttonPlayerInfo: {
    points: [() => getUserInfoPage() > 0 && !mgrGame.isClickAuth()],
    pointAt: ON_CARD,
    tap: () => ViewManager.openPanel(Panels.PanelPlayerInfo),
  },
  buttonWarehouse: {
    shownWith: PLAY_METHOD.WAREHOUSE,
    tap: () => ViewManager.openPanel(Panels.PanelWarehouse),
  },
});
