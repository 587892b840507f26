import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { Timer } from '../../core/flow/Timer';
import { equal } from '../../core/helpers/values';
import { mgrPanelQueue } from './mgrPanelQueue';

export interface GotItem {
  itemId: string;
  amount: number;
  param?: any;
}

/** Grants of one frame share a dialog. */
const GATHER_S = 0.016;

/** Groups that wait for their dialog. */
const gotItemQueue: GotItem[][] = [];
/** True from handing a group on until its dialog has closed. */
let bShowingGotItem = false;

export const isShowingGotItem = (): boolean => bShowingGotItem || gotItemQueue.length > 0;

export function dropWaitingGotItems(): void {
  gotItemQueue.length = 0;
}

/** Joins the last group that waits. */
export function addGotItem(itemId: string, amount: number, param?: any): void {
  const group = gotItemQueue.at(-1);
  const same = group?.find((item) => item.itemId === itemId && equal(item.param, param));
  if (same) same.amount += amount;
  else if (group) group.push({ itemId, amount, param });
  else gotItemQueue.push([{ itemId, amount, param }]);
  Timer.callLater(GATHER_S, showNext);
}

/** Shows these items as a group of their own. They are copied, since later grants add to the last group. */
export function addGotItems(items: readonly GotItem[]): void {
  if (!items.length) return;
  gotItemQueue.push(items.map((item) => ({ ...item })));
  showNext();
}

function showNext(): void {
  if (bShowingGotItem) return;
  const items = gotItemQueue.shift();
  if (!items) return;
  bShowingGotItem = true;
  if (db.get_from_item_db(items[0].itemId)) {
    mgrPanelQueue.tryAddPanel('GOTITEM', Panels.PanelGetItemDialog, { items }, onDialogClosed);
  } else onDialogClosed();
}

function onDialogClosed(): void {
  MsgHandler.sendMsg(MESSAGE.MSG_GOT_ITEM_PANEL_CLOSE);
  bShowingGotItem = false;
  showNext();
}
