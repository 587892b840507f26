import type { GameController } from '../battle/runtime/GameController';
import type { PlayerSnapShot } from '../battle/runtime/PlayerSnapShot';
import { ChannelManager } from '../channel/ChannelManager';
import { db } from '../config/db';
import { Panels } from '../config/Panels';
import { BaseMsg } from '../core/bus/BaseMsg';
import { MsgHandler } from '../core/bus/MsgHandler';
import { TaskManager } from '../core/flow/TaskManager';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import type { ItemUuid } from '../items/itemTypes';
import { assets } from '../platform/engine/assets';
import { flags } from '../platform/engine/flags';
import { input } from '../platform/engine/input';
import { KEY } from '../platform/engine/keys';
import { enterSandbox, startDamageTestWithoutResult } from '../training/entrances';
import { pickEquipmentToAdd } from '../training/sandbox/pickEquipmentToAdd';
import { GuideManager } from '../ui/feedback/GuideManager';
import { ViewManager } from '../ui/views/ViewManager';
import { type ClipboardResult, importClipboard } from './clipboardImport';
import { debugSnapshot } from './debugSnapshot';
import * as items from './itemTools';
import { entry, openMenu } from './openMenu';

const MODIFIERS = [
  { key: 'CTRL_LEFT', flag: 'bPressedCtrl', prefix: 'ctrl+' },
  { key: 'ALT_LEFT', flag: 'bPressedAlt', prefix: 'alt+' },
  { key: 'SHIFT_LEFT', flag: 'bPressedShift', prefix: 'shift+' },
] as const;

/** The developers' switches, their ways into the GM menu, and the relay that makes a message of every key. */
export class mgrDebug extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrDebug';

  // No load resets any of these: they hold until the game is closed.
  static bPressedCtrl = false;
  static bPressedAlt = false;
  static bPressedShift = false;
  /** 0 leaves the speed of battles to the player. */
  static gameTimeScale = 0;
  static bDebugXuliNoCd = false;
  static logHurtTypes: string[] = [];
  /** The rooms of an automatic export, and the place of the one whose turn it is. */
  static roomModuleIds: number[] = [];
  static roomModuleIdx = 0;
  /** The pet whose elements were opened last. */
  static curPetId: string | null = null;
  static curPetUuid: ItemUuid | null = null;
  static gameController: GameController | undefined;
  static readonly loadedJsonDict: Record<number, true> = {};
  /** A setting: the machine in the local network that runs the developers' file-write service. */
  static fileWriteHost = '';

  static override onLoad(): void {
    super.onLoad();
    this.registerKeyboardListener();
    MsgHandler.registerListeners(this, {
      [BaseMsg.SDK_GET_CLIPBOARD_DATA_RESULT]: this.onMsgGetClipboardData,
      [BaseMsg.SDK_CHECK_DEBUG_WHITE_USER_RESULT]: this.onMsgCheckDebugWhiteUser,
      MSG_NETWORK_RESPONSE: this.onMsgNetworkResponse,
    });
  }

  // ---- the menus ----

  /** The callers check the white list. The entries are a download of their own, which players never fetch. */
  static showDebugEnters(): void {
    import('./menu/gmMenu').then(
      ({ openGmMenu }) => openGmMenu(),
      (error) => console.error('测试入口加载失败!', error),
    );
  }

  static showDouyinMaterialEntries(): void {
    openMenu('游戏内', [entry('添加物品', () => ViewManager.openPanel(Panels.PanelPickerAddItem))]);
  }

  // ---- keys ----

  static registerKeyboardListener(): void {
    input.events.on('key-down', this.onSystemKeyDown, this);
    input.events.on('key-up', this.onSystemkeyUp, this);
  }

  static onSystemKeyDown(code: number): void {
    if (!this.takeModifier(code, true)) this.onKeyDown(this._genKeyDesc(code));
  }

  static onSystemkeyUp(code: number): void {
    if (!this.takeModifier(code, false)) this.onKeyUp(this._genKeyDesc(code));
  }

  /** As "ctrl+shift+a", "1" or "ARROW_UP". */
  static _genKeyDesc(code: number): string {
    const prefixes = MODIFIERS.filter(({ flag }) => this[flag]).map(({ prefix }) => prefix);
    const name = Object.keys(KEY).find((key) => KEY[key] === code) ?? '';
    return prefixes.join('') + name.replace(/^(?:KEY|NUM|DIGIT)_(.*)/, (_, rest) => rest.toLowerCase());
  }

  static onKeyDown(key: string): void {
    console.log('onKeyDown', key);
    if (ChannelManager.bDebugWhiteUser) {
      if (key === 'ctrl+g') skipGuides();
      if (key === 'ctrl+e') this.showDebugEnters();
    }
    MsgHandler.sendMsg('MSG_DEBUG_KEY_DOWN', key);
  }

  static onKeyUp(key: string): void {
    MsgHandler.sendMsg('MSG_DEBUG_KEY_UP', key);
  }

  // ---- messages ----

  static onMsgCheckDebugWhiteUser({ isWhiteUser }: { isWhiteUser: boolean }): void {
    if (isWhiteUser) this.showDebugEnters();
  }

  static onMsgGetClipboardData(result: ClipboardResult): void {
    importClipboard(result);
  }

  static onMsgNetworkResponse(response?: { responseData?: { cmd?: string } }): void {
    if (response?.responseData) console.log('onMsgNetworkResponse', response.responseData.cmd);
    else console.log('onMsgNetworkResponse unknown cmd:', response);
    // A native shell's log shows no objects.
    if (flags.native) console.log(JSON.stringify(response));
  }

  // ---- items ----

  static addEquipment(callback?: () => void): void {
    pickEquipmentToAdd(callback);
  }

  static addFixLevelEquipment(): void {
    items.pickLevelOfEquipment();
  }

  static addRune(callback?: () => void): void {
    items.pickRune(callback);
  }

  static clearEquipment(callback?: () => void): void {
    items.removeAll(Object.keys(db.get_equipment_db()), '装备清理成功', callback);
  }

  static clearPet(callback?: () => void): void {
    items.removeAll(Object.keys(db.get_pet_db()), '宠物清理成功', callback);
  }

  // ---- stages ----

  static enterFiringRange(): void {
    enterSandbox();
  }

  static enterPlayerFiringRange(): void {
    startDamageTestWithoutResult();
  }

  /** A room is queued once in a run of the game, even if its files have been released since. */
  static preloadStageRes(stageId: number, callback: () => void): void {
    const tasks = new TaskManager('test_preload_res2222', true);
    for (const { id, readPath, prefab } of roomsOf(stageId)) {
      if (this.loadedJsonDict[id]) continue;
      this.loadedJsonDict[id] = true;
      tasks.addResource(readPath, 'json', readPath, true);
      tasks.addResource(prefab, 'prefab', prefab, true);
    }
    tasks.start(() => callback());
  }

  /** Calls back only for a file that does not load. */
  static generateRoomJson(stageId: number, callback: () => void): void {
    for (const { id, readPath } of roomsOf(stageId)) {
      assets.load(readPath, 'json', (error) => {
        if (!error) return;
        console.error('快速战斗-地图json加载失败:', id);
        callback();
      });
    }
  }

  static createPlayerSnapShot(): PlayerSnapShot {
    return debugSnapshot();
  }

  private static takeModifier(code: number, bPressed: boolean): boolean {
    const modifier = MODIFIERS.find(({ key }) => KEY[key] === code);
    if (modifier) this[modifier.flag] = bPressed;
    return !!modifier;
  }
}

export function roomsOf(stageId: number) {
  const ids = db.get_from_stage_db(stageId, true)?.roomModules ?? [];
  return ids.flatMap((id) => db.get_from_room_module_db(id) ?? []);
}

function skipGuides(): void {
  MsgHandler.sendMsg('MSG_CANCEL_GUIDE');
  for (const id of Object.keys(db.get_guide_db())) GuideManager.manualMarkComplete(Number(id));
}
