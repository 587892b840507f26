/*
 * Gives the box page and the opening dialog their common draws: the table of six buttons, their
 * binding, their prices and the request. A tap reaches the screen's `onClickDraw`, `drawOfButton`
 * turns the tapped node into a table entry, and `drawBoxes` sends that entry's category and way to
 * `mgrBoxLottery`. The result returns to the screen through a single callback.
 */
import { showCost } from '../../items/costs';
import { heldAmountOf } from '../../items/heldAmount';
import type { ItemStack } from '../../items/itemTypes';
import { mgrItemRecover } from '../../items/mgrItemRecover';
import { AdManager } from '../../net/AdManager';
import { ccIsValid } from '../../platform/engine/validity';
import { GButton } from '../../platform/toolkit/GButton';
import type { GObject } from '../../platform/toolkit/GObject';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { type BOX_LOTTERY_CATEGORY, boxCostsOf } from './boxRules';
import { mgrBoxLottery } from './mgrBoxLottery';

// The box page and the opening dialog have the same six buttons.

export enum BoxPanelType {
  STONE_ONCE = 1,
  STONE_TEN,
  STONE_AD,
  RUNE_ONCE,
  RUNE_TEN,
  RUNE_AD,
}

/**
 * A further draw needs an entry here, its button in DRAW_BUTTONS and the matching node in both
 * layouts. The literal types let the screens use `this[draw.button]` with type checks.
 */
export const BOX_DRAWS = [
  { type: BoxPanelType.STONE_ONCE, category: 'GEMSTONE', way: 'one', button: 'buttonOneOpen1' },
  { type: BoxPanelType.STONE_TEN, category: 'GEMSTONE', way: 'ten', button: 'buttonTenOpen1' },
  { type: BoxPanelType.STONE_AD, category: 'GEMSTONE', way: 'ad', button: 'buttonAdOpen1' },
  { type: BoxPanelType.RUNE_ONCE, category: 'RUNE', way: 'one', button: 'buttonOneOpen2' },
  { type: BoxPanelType.RUNE_TEN, category: 'RUNE', way: 'ten', button: 'buttonTenOpen2' },
  { type: BoxPanelType.RUNE_AD, category: 'RUNE', way: 'ad', button: 'buttonAdOpen2' },
] as const;
export type BoxDraw = (typeof BOX_DRAWS)[number];
/**
 * Wider than BoxDraw: it names no button and admits the category PROP, which has no entry in the
 * table.
 */
export interface DrawPlan {
  category: BOX_LOTTERY_CATEGORY;
  way: 'one' | 'ten' | 'ad';
}
type DrawButtons = Record<BoxDraw['button'], GButton>;

/**
 * The handler is bound by its name, so a screen that spreads DRAW_BUTTONS has to provide
 * `onClickDraw`.
 */
const DRAW_BUTTON = [GButton, 'onClickDraw'] as const;
export const DRAW_BUTTONS = {
  CC_buttonAdOpen1: DRAW_BUTTON,
  CC_buttonAdOpen2: DRAW_BUTTON,
  CC_buttonOneOpen1: DRAW_BUTTON,
  CC_buttonOneOpen2: DRAW_BUTTON,
  CC_buttonTenOpen1: DRAW_BUTTON,
  CC_buttonTenOpen2: DRAW_BUTTON,
};

/**
 * The node must belong to one of the screen's six draw buttons. For another node the search gives
 * undefined despite the return type.
 */
export function drawOfButton(screen: DrawButtons, node: unknown): BoxDraw {
  return BOX_DRAWS.find(({ button }) => screen[button].node === node)!;
}

export function fillDrawButton(button: GButton, { category, way }: DrawPlan): void {
  const level = mgrBoxLottery.getConfig(category);
  if (!level) return;
  if (way === 'ad') {
    const counter = mgrBoxLottery.getAdCountItemId(category);
    // With 2 ads left of at most 5 the title reads "2/5".
    button.title = `${heldAmountOf(counter)}/${mgrItemRecover.getRecoverMaxAmount(counter)}`;
    // Reported on each refill, but only while there is an ad left to watch.
    if (mgrBoxLottery.hasAdCount(category)) AdManager.onAdUiShow(level.dailyAdEventId);
    return;
  }
  showCost(button, ...boxCostsOf(level, way === 'one' ? 1 : 10));
}

/**
 * Calls back once, with an empty list when nothing has come of it. What comes later, after an ad that was given up or
 * for a screen that has been closed, the player sees in the common dialog.
 */
export function drawBoxes(
  screen: GObject,
  { category, way }: DrawPlan,
  done: (itemDatas: ItemStack[]) => void,
): void {
  let bAwaited = true;
  const end = (itemDatas: ItemStack[]): void => {
    if (bAwaited && ccIsValid(screen)) done(itemDatas);
    else mgrTip.addGotItemTips(itemDatas);
    bAwaited = false;
  };
  // The ad draw reports a failure through a separate callback. Turning it into an empty list makes
  // all three ways end alike for the screen.
  if (way === 'ad') mgrBoxLottery.lotteryOnceAd(category, end, () => end([]));
  else if (way === 'one') mgrBoxLottery.lotteryOnce(category, end);
  else mgrBoxLottery.lotteryTen(category, end);
}
