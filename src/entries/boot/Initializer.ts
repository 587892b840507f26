/*
 * Brings up the client step by step: storage, the framework layer, the network, the game's
 * managers and last the view classes. Some of the framework's services, such as items, tips and
 * records, are switched off on the way. The slots of FrameworkAdapter are then pointed at the
 * game's counterparts, so that framework code reaches these without being changed.
 */
import { db } from '../../config/db';
import { type AdapterSlots, FrameworkAdapter } from '../../core/FrameworkAdapter';
import { RecordManager } from '../../core/managers/RecordManager';
import { Storage } from '../../core/record/Storage';
import { ItemManager } from '../../items/ItemManager';
import { mgrItems } from '../../items/mgrItems';
import { AdManager } from '../../net/AdManager';
import { AluManager } from '../../net/AluManager';
import { mgrNetworkWebSocket } from '../../net/mgrNetworkWebSocket';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { TipManager } from '../../ui/feedback/TipManager';
import { _AutoExportView } from '../../ui/views/_AutoExportView';
import { FrameworkInitializer } from './FrameworkInitializer';
import { gameManagers } from './gameManagers';

const NO_ADDING = '网络游戏，无法通过客户端直接添加物品！';
const NO_TAKING = '网络游戏，无法通过客户端直接扣除物品！';
const NO_BOXES = '游戏内置mgrItem未实现itemBox，请勿在framework渠道功能中配置box相关信息';

/**
 * The warning is given at each call, not here; the caller gets no value and no exception.
 */
function refuse(text: string): () => void {
  return () => console.warn(text);
}

/**
 * Returns a new empty list at each call, so that callers which expect a list can go on.
 */
function refuseList(text: string): () => never[] {
  return () => {
    console.warn(text);
    return [];
  };
}

/** Only the server changes items: what the framework's modules would grant, the server grants itself. */
const GAME_SLOTS: Partial<AdapterSlots> = {
  ItemManager_addItemAmount: refuse(NO_ADDING),
  ItemManager_subItemAmount: refuse(NO_TAKING),
  ItemManager_getItemAmount: (itemId) => mgrItems.getItemAmount(itemId),
  ItemManager_addItems: refuseList(NO_ADDING),
  ItemManager_subItems: refuse(NO_TAKING),
  ItemManager_openItemBox: refuseList(NO_BOXES),
  ItemManager_openItemBoxs: refuseList(NO_BOXES),
  RecordManager_getData: (key) => Storage.getData(key),
  RecordManager_setData: (key, value) => Storage.setData(key, value),
  TipManager_showMsgTip: (text, startPos) => mgrTip.showMsgTip(text, startPos),
  TipManager_alertPrompt: (title, content, button, callback) =>
    mgrTip.alertPrompt(title, content, button, callback),
  TipManager_alertPrompt2: (title, content, button1, button2, callback1, callback2) =>
    mgrTip.alertPrompt2(title, content, button1, button2, callback1, callback2),
  TipManager_alertPrompt3: () => mgrTip.showMsgTip('游戏内置mgrTip未实现alertPrompt3接口！'),
  TipManager_showPicker: () => mgrTip.showMsgTip('游戏内置mgrTip未实现showPicker接口！'),
  // An unknown ad event has 0 left and one without a counting item has 1; otherwise the amount
  // held of that item decides.
  AdManager_getRemainCount(adEventId) {
    const event = db.get_from_ad_event_db(adEventId);
    if (!event) return 0;
    return event.remainCountItemId ? mgrItems.getItemAmount(event.remainCountItemId) : 1;
  },
  AdManager_reduceRemainCount: refuse('网络游戏，无法通过客户端直接扣除广告剩余！'),
};

/** Registers everything; nothing is loaded yet. */
export class Initializer {
  static init(): void {
    Storage.init();
    FrameworkInitializer.init();
    // The game has services of its own in their place.
    for (const manager of [ItemManager, TipManager, AluManager, RecordManager]) manager.setEnabled(false);
    AdManager.setbCustomAdEnabled(false);
    mgrNetworkWebSocket.init();
    // Must come after FrameworkInitializer.init, which assigns the same slots and would undo
    // these. The managers started below already find the game's functions in place.
    Initializer.adapterFrameworkManager();
    for (const manager of gameManagers) manager.init();
    _AutoExportView.registerViewClass();
  }

  static adapterFrameworkManager(): void {
    // Slots that GAME_SLOTS leaves out, such as getSafeAreaRect, keep the framework's function.
    Object.assign(FrameworkAdapter, GAME_SLOTS);
  }
}
