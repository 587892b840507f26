/*
 * Starts local storage, the framework and the game's managers, and puts the game's own services
 * into the slots of `FrameworkAdapter`. Item changes asked for through the replaced slots end in a
 * console warning, while reads go to `mgrItems`, `Storage` and the ad event table. The slot
 * functions look up `links` and `db` when called, so the table of slots can be built before either
 * is filled.
 */
import { db } from '../config/db';
import { FrameworkAdapter } from './FrameworkAdapter';
import { FrameworkInitializer } from './FrameworkInitializer';
import { frameworkParts } from './frameworkParts';
import { gameManagers } from './gameManagers';
import { links } from './links';
import { Storage } from './Storage';

/** The game has services of its own in their place. */
const REPLACED = ['ItemManager', 'TipManager', 'AluManager', 'RecordManager'] as const;

const NO_ADDING = '网络游戏，无法通过客户端直接添加物品！';
const NO_TAKING = '网络游戏，无法通过客户端直接扣除物品！';
const NO_BOXES = '游戏内置mgrItem未实现itemBox，请勿在framework渠道功能中配置box相关信息';

function refuse(text: string): () => void {
  return () => console.warn(text);
}

function refuseList(text: string): () => never[] {
  // Callers get a new empty array at each refusal, so they can loop over the result without a null
  // check.
  return () => {
    console.warn(text);
    return [];
  };
}

/** Only the server changes items: what the framework's modules would grant, it grants itself. */
const GAME_SLOTS: Partial<Omit<typeof FrameworkAdapter, 'prototype'>> = {
  ItemManager_addItemAmount: refuse(NO_ADDING),
  ItemManager_subItemAmount: refuse(NO_TAKING),
  ItemManager_getItemAmount: (itemId) => links.mgrItems.getItemAmount(itemId),
  ItemManager_addItems: refuseList(NO_ADDING),
  ItemManager_subItems: refuse(NO_TAKING),
  ItemManager_openItemBox: refuseList(NO_BOXES),
  ItemManager_openItemBoxs: refuseList(NO_BOXES),
  RecordManager_getData: (key) => Storage.getData(key),
  RecordManager_setData: (key, value) => Storage.setData(key, value),
  // Passes on the text and the position only; a colour or stroke given to the slot is dropped.
  TipManager_showMsgTip: (text, startPos) => links.mgrTip.showMsgTip(text, startPos),
  TipManager_alertPrompt: (...args) => links.mgrTip.alertPrompt(...args),
  TipManager_alertPrompt2: (...args) => links.mgrTip.alertPrompt2(...args),
  TipManager_alertPrompt3: () => links.mgrTip.showMsgTip('游戏内置mgrTip未实现alertPrompt3接口！'),
  TipManager_showPicker: () => links.mgrTip.showMsgTip('游戏内置mgrTip未实现showPicker接口！'),
  // An event missing from the table has 0 left. One without a counting item answers 1 however
  // often it is used, and one with such an item answers the amount held, so 3 held means 3 left.
  AdManager_getRemainCount(adEventId) {
    const event = db.get_from_ad_event_db(adEventId);
    if (!event) return 0;
    return event.remainCountItemId ? links.mgrItems.getItemAmount(event.remainCountItemId) : 1;
  },
  AdManager_reduceRemainCount: refuse('网络游戏，无法通过客户端直接扣除广告剩余！'),
};

/** Registers everything; nothing is loaded yet. */
export class Initializer {
  static init(): void {
    Storage.init();
    FrameworkInitializer.init();
    for (const name of REPLACED) frameworkParts[name]?.setEnabled(false);
    frameworkParts.AdManager?.setbCustomAdEnabled(false);
    frameworkParts.mgrNetworkWebSocket?.init();
    // Must follow `FrameworkInitializer.init`, which writes the same slots and would put the
    // framework's versions back.
    Initializer.adapterFrameworkManager();
    for (const manager of gameManagers) manager.init();
    links._AutoExportView.registerViewClass();
  }

  static adapterFrameworkManager(): void {
    Object.assign(FrameworkAdapter, GAME_SLOTS);
  }
}
