/*
 * Starts the general managers one after another and then fills the slots of FrameworkAdapter with
 * functions that forward to them or give a fixed answer. General code can reach these services
 * through the slots without importing them, and a later assignment can put other functions in
 * their place, as the game's own initializer does. Strings also get a method that translates them.
 */
import { ChannelManager } from '../../channel/ChannelManager';
import { channelModules } from '../../channel/channelModules';
import { type AdapterSlots, FrameworkAdapter } from '../../core/FrameworkAdapter';
import { TaskManager } from '../../core/flow/TaskManager';
import { I18nManager } from '../../core/managers/I18nManager';
import { RecordManager } from '../../core/managers/RecordManager';
import { convertScreenPosToFguiPos } from '../../core/scene/nodes';
import { ItemManager } from '../../items/ItemManager';
import { AdManager } from '../../net/AdManager';
import { AluManager } from '../../net/AluManager';
import { CopManager } from '../../net/CopManager';
import { NativeBridge } from '../../net/NativeBridge';
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import { StatisticalManager } from '../../net/StatisticalManager';
import { flags } from '../../platform/engine/flags';
import { screen } from '../../platform/engine/screen';
import { Rect } from '../../platform/math/Rect';
import { Guide } from '../../ui/feedback/Guide';
import { GuideManager } from '../../ui/feedback/GuideManager';
import { TipManager } from '../../ui/feedback/TipManager';
import { ViewManager } from '../../ui/views/ViewManager';

declare global {
  // Types only: the method exists once adapterFrameworkManager has run, and calling it earlier
  // throws.
  interface String {
    /** The text in the current language. */
    i18n_lang(): string;
  }
}

/** What notch and gesture bar leave free, in UI coordinates. */
function safeAreaRect(): Rect {
  const { width, height } = ViewManager;
  if (flags.harmony) {
    // The margins are fixed: 1600 by 720 gives (50, 0, 1500, 670), and 720 by 1600 gives (0, 50,
    // 720, 1500).
    return width > height ? new Rect(50, 0, width - 100, height - 50) : new Rect(0, 50, width, height - 100);
  }
  const area = screen.safeArea;
  // A missing area, or one that ends at or before zero, counts as unknown, and the whole view is
  // taken as free.
  if (!area || area.xMax <= 0 || area.yMax <= 0) return new Rect(0, 0, width, height);
  // Screen y grows upwards and UI y downwards, so the top edge is yMax and the height comes out
  // positive.
  const topLeft = convertScreenPosToFguiPos({ x: area.x, y: area.yMax });
  const bottomRight = convertScreenPosToFguiPos({ x: area.xMax, y: area.y });
  return new Rect(topLeft.x, topLeft.y, bottomRight.x - topLeft.x, bottomRight.y - topLeft.y);
}

/**
 * Building the table calls no manager; they are reached only when a slot is called.
 */
const FRAMEWORK_SLOTS: AdapterSlots = {
  ItemManager_addItemAmount: () => ItemManager.addItemAmount(),
  ItemManager_subItemAmount: () => ItemManager.subItemAmount(),
  ItemManager_getItemAmount: () => ItemManager.getItemAmount(),
  ItemManager_addItems: () => ItemManager.addItems(),
  ItemManager_subItems: () => ItemManager.subItems(),
  ItemManager_openItemBox: () => ItemManager.openItemBox(),
  ItemManager_openItemBoxs: () => ItemManager.openItemBoxs(),
  ItemManager_isBoxContentEnabeld: () => true,
  Itemmanager_convertItems: (items) => ItemManager.convertItems(items),
  RecordManager_getData: (key) => RecordManager.getData(key),
  RecordManager_setData: (key, value) => RecordManager.setData(key, value),
  TipManager_showMsgTip: (text, startPos) => TipManager.showMsgTip(text, startPos),
  TipManager_alertPrompt: (...args) => TipManager.alertPrompt(...args),
  TipManager_alertPrompt2: (...args) => TipManager.alertPrompt2(...args),
  TipManager_alertPrompt3: (...args) => TipManager.alertPrompt3(...args),
  TipManager_showPicker: (...args) => TipManager.showPicker(...args),
  getSafeAreaRect: safeAreaRect,
  GuideManager_hasGuideRunning: () => GuideManager.hasGuideRunning(),
  Guide_new: (guideId) => new Guide(guideId),
  TaskManager_new: () => new TaskManager(),
  ChannelManager_getExitGamePromptTexts: () => [],
  PanelBase_isShadowEnabled: () => true,
  // The framework's answer is a constant one ad left; Initializer replaces it with a count taken
  // from the ad event's item.
  AdManager_getRemainCount: () => 1,
  AdManager_reduceRemainCount: () => {},
  AdManager_getSkipCount: () => 0,
  AdManager_reduceSkipCount: () => {},
  GLoader3D_checkTextureNameHasPremultipliedAlpha: () => null,
  GLoader3D_checkTextureNamesHasPremultipliedAlpha: () => null,
  I18nManager_isEnabled: () => I18nManager.isEnabled(),
  I18nManager_getI18nText: (text) => I18nManager.getI18nText(text),
  I18nManager_getCurrLanguage: () => I18nManager.getCurrLanguage(),
};

/** Brings up the layer of general services, which never calls the game but through `FrameworkAdapter`. */
export class FrameworkInitializer {
  static init(): void {
    FrameworkAdapter.init();
    // The managers' passes run in this order, and the SDK bridge must stand before the channel asks it anything.
    CopManager.init();
    RecordManager.init();
    NativeBridge.init();
    TipManager.init();
    AluManager.init();
    ItemManager.init();
    GuideManager.init();
    SdkBridgeQVSDKV7.init();
    I18nManager.init();
    ChannelManager.init();
    for (const [name, type] of channelModules) ChannelManager.reigsterModuleClass(name, type);
    StatisticalManager.init();
    AdManager.init();
    // The slots are filled last, so the init calls above can't count on the functions assigned
    // here.
    FrameworkInitializer.adapterFrameworkManager();
  }

  static adapterFrameworkManager(): void {
    // Overwrites slots of the same name, so it must run before the game puts in its own.
    Object.assign(FrameworkAdapter, FRAMEWORK_SLOTS);
    // Not enumerable by default, so a for-in loop over a string doesn't show it. Without
    // configurable, running this a second time would throw, as the function is a new one.
    Object.defineProperty(String.prototype, 'i18n_lang', {
      configurable: true,
      // A method and not an arrow function, since this must be the string it is called on.
      value(this: string) {
        return I18nManager.getI18nText(String(this));
      },
    });
  }
}
