/*
 * Gathers the host's answers about the channel in static records, builds the feature modules from
 * a config table, and turns the back key into an exit or a prompt. `init` subscribes to the
 * messages that carry the answers and then requests the base information; the setters store an
 * answer and announce it through `MsgHandler`. Module classes have to be registered by name before
 * `onLoad`, which pairs them with the table's rows. A slot names its module by id, and its events
 * are looked up here and passed on to that module.
 */
import { db } from '../config/db';
import { BaseMsg } from '../core/bus/BaseMsg';
import { MsgHandler } from '../core/bus/MsgHandler';
import { FrameworkAdapter } from '../core/FrameworkAdapter';
import { Manager } from '../core/managers/Manager';
import { SdkBridgeQVSDKV7 } from '../net/SdkBridgeQVSDKV7';
import { flags } from '../platform/engine/flags';
import { input } from '../platform/engine/input';
import { KEY } from '../platform/engine/keys';
import { ccIsValid } from '../platform/engine/validity';
import type { GObject } from '../platform/toolkit/GObject';
import { ViewManager } from '../ui/views/ViewManager';
import type { Panel } from '../ui/views/viewTypes';
import { ChannelName } from './ChannelName';
import { defaultBaseChannelInfo, defaultChannelInfo } from './channelDefaults';
import type { ChannelModuleBase } from './modules/ChannelModuleBase';

export { ChannelName };

/** A place on a screen where a module may show itself. */
export interface ChannelSlot extends Pick<GObject, 'node' | 'width' | 'data' | 'isDisposed'> {
  getModuleId(): string | null;
  getOwnerViewName(): string | null;
}

/**
 * The constructor gets the id of the table row, which is also the key that the module is found by.
 */
export type ChannelModuleClass = new (moduleId: string) => ChannelModuleBase;

const RECORD_KEY = 'ChannelManager';
/** How one version of the engine reports the back key on Android. */
const ANDROID_3_8_BACK = 8;

/**
 * Reads the name at each call, so the tests made from it follow an answer that arrives long after
 * this class was set up.
 */
const isNamed = (name: ChannelName) => (): boolean => ChannelManager.channelInfo.channelName === name;

/** Knows the channel that the game is published in, owns its feature modules, and answers the back key. */
export class ChannelManager extends Manager {
  protected static override readonly bIndispensable = true;

  /** Both stay the same objects for the whole run. Only the host's answers write them. */
  static readonly baseChannelInfo = defaultBaseChannelInfo();
  static readonly channelInfo = defaultChannelInfo();
  static bBaseChannelInfoReceiced = false;
  static bReceivedChannelInfoResult = false;
  static bDebugWhiteUser = false;
  static numQQGroup = 0;
  /** Slots show their bounds, and why they are hidden. */
  static DEBUG_VIEW = !flags.BUILD;

  /**
   * Read once, in `onLoad`; a class registered later gets no module.
   */
  static readonly moduleClassName_2_moduleClass = new Map<string, ChannelModuleClass>();
  /**
   * Undefined until `onLoad`, which is how `getModule` tells "not built yet" (null) from "no such
   * id" (undefined).
   */
  static modules: Map<string, ChannelModuleBase> | undefined;
  private static __back_prompt_dialog: Panel | undefined;

  static readonly isChannel4399 = isNamed(ChannelName.game4399);
  static readonly isChannelBaidu = isNamed(ChannelName.baidu);
  static readonly isChannelFunHeadline = isNamed(ChannelName.funheadline);
  static readonly isChannelPlatformToutiao = isNamed(ChannelName.toutiao);
  static readonly isChannelPlatformDouyin = isNamed(ChannelName.douyin);
  static readonly isChannelIqiyi = isNamed(ChannelName.iqiyi);
  static readonly isChannelKaixin = isNamed(ChannelName.kaixin);
  static readonly isChannelOppo = isNamed(ChannelName.oppo);
  static readonly isChannelQQ = isNamed(ChannelName.qq);
  static readonly isChannelVivo = isNamed(ChannelName.vivo);
  static readonly isChannelWeixin = isNamed(ChannelName.weixin);
  static readonly isChannelXiaomi = isNamed(ChannelName.xiaomi);
  static readonly isChannelUc = isNamed(ChannelName.uc);
  static readonly isChannelHuawei = isNamed(ChannelName.huawei);
  static readonly isChannelKuaiShou = isNamed(ChannelName.kuaishou);
  static readonly isChannelBiliBili = isNamed(ChannelName.bilibili);

  static override init(): void {
    super.init();
    // Comes before the request at the end, so that even an immediate answer would find its
    // listener.
    MsgHandler.registerListeners(this, {
      [BaseMsg.SDK_LIFE_CYCLE]: ({ lifeCycle }) => lifeCycle === 'onBackPressed' && this.onClickBack(),
      [BaseMsg._qvframework_inner_ChannelManager_setChannelInfo]: this.setChannelInfo,
      [BaseMsg._qvframework_inner_ChannelManager_setBaseChannelInfo]: this.setBaseChannelInfo,
      [BaseMsg._qvframework_inner_ChannelManager_setDebugWhiteUser]: this.setDebugWhiteUser,
      [BaseMsg._qvframework_inner_ChannelManager_setNumQQGroup]: this.setNumQQGroup,
    });
    this.registerKeyboardListener();
    SdkBridgeQVSDKV7.requestBaseChannelInfo();
  }

  /** The modules live as long as the program: a second set would claim every reward twice. */
  static override onLoad(): void {
    if (this.modules) return;
    this.modules = new Map();
    for (const { id, moduleClassName } of Object.values(db.get_channel_module_db())) {
      // A row with id `shortcut` and class `ChannelModuleShortcut` becomes
      // `modules.get('shortcut')`. A row whose class is not registered costs a warning and nothing
      // more; the other rows are still built.
      const moduleClass = this.moduleClassName_2_moduleClass.get(moduleClassName);
      if (typeof moduleClass === 'function') this.modules.set(id, new moduleClass(id));
      else console.warn(`ChannelManager module[${moduleClassName}] class not found!`);
    }
  }

  static override saveRecord(): void {
    // The record carries no fields: what this class knows comes from the host's messages and the
    // config table.
    FrameworkAdapter.RecordManager_setData(RECORD_KEY, {});
  }

  /** Checks the three tables' form, and warns of views that their rows name in vain. */
  static override _runInspection(): boolean {
    // The columns that the slot and trigger tables have in common.
    const ratio = { moduleId: 'S', viewName: 'S', ratioCopId: 'S', ratioCopIndex: 'I' };
    const results = [
      this._inspectionDb('channel_module_db', 'm', {
        id: 'S',
        name: 'S',
        moduleClassName: 'S',
        slotMode: 'I',
        slotUiViewName: 'S',
        rewards: 'SIA',
        panelViewName: 'S',
      }),
      this._inspectionDb('channel_slot_db', 'mm', ratio),
      this._inspectionDb('channel_trigger_db', 'ma', { ...ratio, viewEventUrl: 'S', condition: 'S' }),
    ];
    // The array has already run all three checks, so one broken table does not hide the findings
    // in another. Rows of a malformed table are not searched for view names.
    if (!results.every(Boolean)) return false;
    // An empty view name is allowed and skipped. The slot's view must be a custom view and the
    // panel's a panel, so one row can add up to two names.
    const missing = Object.values(db.get_channel_module_db()).flatMap(({ slotUiViewName, panelViewName }) => [
      ...(slotUiViewName && !ViewManager.isCustomViewName(slotUiViewName) ? [slotUiViewName] : []),
      ...(panelViewName && !ViewManager.isPanelViewName(panelViewName) ? [panelViewName] : []),
    ]);
    for (const name of missing) console.warn(`ChannelManager view[${name}] not found!`);
    return !missing.length;
  }

  // ---- the channel ----

  static getChannelName(): string {
    // An empty name counts as none, hence `||` and not `??`.
    return this.channelInfo.channelName || ChannelName.debug;
  }

  /** Unlike the other tests it goes by the base information. */
  static isChannelHeadline(): boolean {
    return this.baseChannelInfo.channelName === 'headline';
  }

  static getCustomerServiceInfo(): string {
    return this.channelInfo.customerServiceInfo || '';
  }

  static isPayIdEnabled(payId: string | number): boolean {
    const { isPayEnabled, payInfo } = this.channelInfo;
    // The id's presence as a key decides, whatever its value. `hasOwn` keeps inherited names such
    // as `toString` from passing, and `String` makes 1 and '1' the same id.
    return !!isPayEnabled && Object.hasOwn(payInfo, String(payId));
  }

  // ---- modules and their slots ----

  static reigsterModuleClass(className: string, moduleClass: ChannelModuleClass): void {
    this.moduleClassName_2_moduleClass.set(className, moduleClass);
  }

  /** Null until the modules are built. */
  static getModule<Module extends ChannelModuleBase>(moduleId: string | null): Module | null | undefined {
    // The type parameter is the caller's word: nothing checks at run time that the module found is
    // of that class.
    return this.modules ? (this.modules.get(moduleId ?? '') as Module | undefined) : null;
  }

  /** Works even when the module is switched off. */
  static triggerModule(moduleId: string, triggerIndex: number | null = null): void {
    this.getModule(moduleId)?.trigger(triggerIndex);
  }

  /**
   * Gives the reason why the slot is hidden, or null if it may show. A module that is not found is
   * a reason too, so slots stay hidden until `onLoad` has run.
   */
  static checkSlotEnabled(slot: ChannelSlot, bSkipRatio?: boolean): string | null {
    const module = this.getModule(slot.getModuleId());
    return module ? module.checkSlotEnabled(slot, bSkipRatio) : '模块未找到';
  }

  static isSlotEnabled(slot: ChannelSlot, bSkipRatio?: boolean): boolean {
    return !this.checkSlotEnabled(slot, bSkipRatio);
  }

  /**
   * Like the other slot events below, it is dropped without a word when the module is not found,
   * and nothing here repeats it later.
   */
  static onSlotLoad(slot: ChannelSlot): void {
    this.getModule(slot.getModuleId())?.onSlotLoad(slot);
  }

  static onSlotDestroy(slot: ChannelSlot): void {
    this.getModule(slot.getModuleId())?.onSlotDestroy(slot);
  }

  static onSlotFocus(slot: ChannelSlot): void {
    this.getModule(slot.getModuleId())?.onSlotFocus(slot);
  }

  static onSlotUnFocus(slot: ChannelSlot): void {
    this.getModule(slot.getModuleId())?.onSlotUnFocus(slot);
  }

  static isShowDebugSlotView(): boolean {
    return this.DEBUG_VIEW;
  }

  // ---- the back key ----

  /** Leaves through the host's own dialog, or opens and closes the game's. */
  static onClickBack(): void {
    // Until the channel information has come, `isThirdExit` may still be a mere default, so the
    // key is ignored.
    if (!this.bReceivedChannelInfoResult) return;
    if (this.channelInfo.isThirdExit) {
      SdkBridgeQVSDKV7.thirdExitGame();
      return;
    }
    // The dialog's buttons, or a reload, may have closed it meanwhile.
    const open = this.__back_prompt_dialog;
    // Forgotten in either case: a prompt still open is closed just below, and one already gone
    // must not use up this press. The press after a close therefore opens a new prompt.
    this.__back_prompt_dialog = undefined;
    if (ccIsValid(open) && !open.bClosing) {
      open.close();
      return;
    }
    // Each text that the adapter leaves empty is replaced by its own default below, independently
    // of the others.
    const [title, content, stay, leave] = FrameworkAdapter.ChannelManager_getExitGamePromptTexts();
    this.__back_prompt_dialog = FrameworkAdapter.TipManager_alertPrompt2(
      title || '提示',
      content || '是否退出游戏',
      stay || '取消',
      leave || '退出游戏',
      null,
      () => SdkBridgeQVSDKV7.thirdExitGame(),
    );
  }

  private static registerKeyboardListener(): void {
    if (flags.browser) {
      console.warn("ChannelManager.registerKeyboardListener browser can't register.");
      return;
    }
    const isBack = (code: number): boolean => code === KEY.MOBILE_BACK || code === KEY.ESCAPE;
    // Matches 3.8 and 3.8.1 but not 3.80 or 3.9. Elsewhere code 8 must not count as back, as it is
    // an ordinary key code.
    const bOddBackKey = flags.android && /^3\.8(\.|$)/.test(flags.engineVersion);
    input.events.on('key-down', (code: number) => {
      if (isBack(code) || (bOddBackKey && code === ANDROID_3_8_BACK)) this.onClickBack();
    });
    input.events.on('key-pressing', (code: number) => {
      if (isBack(code)) this.onClickBack();
    });
  }

  // ---- what the host says ----

  private static setChannelInfo(info: object): void {
    // Writes into the existing object, so whoever holds `channelInfo` sees the change. Only null
    // and undefined keep the old value; false, 0 and an empty text replace it.
    merge(this.channelInfo, info);
    MsgHandler.sendMsg(BaseMsg.SDK_CHANNEL_INFO_RESULT);
    this.bReceivedChannelInfoResult = true;
  }

  private static setBaseChannelInfo(info: object): void {
    this.bBaseChannelInfoReceiced = true;
    // Merged before the message goes out, so its listeners read the new values.
    merge(this.baseChannelInfo, info);
    MsgHandler.sendMsg(BaseMsg.SDK_BASE_CHANNEL_INFO_CHANGED);
  }

  private static setDebugWhiteUser(isWhiteUser: boolean): void {
    this.bDebugWhiteUser = isWhiteUser;
    MsgHandler.sendMsg(BaseMsg.SDK_CHECK_DEBUG_WHITE_USER_RESULT, { isWhiteUser });
  }

  private static setNumQQGroup(numQQGroup: number): void {
    // Stored as well as sent, so code that starts listening later can still read the number.
    this.numQQGroup = numQQGroup;
    MsgHandler.sendMsg(BaseMsg.SDK_GET_QQ_GROUP_NUM_RESULT, { numQQGroup });
  }
}

/** What the host leaves out keeps its value. */
function merge(record: Record<string, unknown>, news: object): void {
  for (const [field, value] of Object.entries(news)) record[field] = value ?? record[field];
}
