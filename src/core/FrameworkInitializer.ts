/*
 * Starts the framework's parts in a fixed order and then fills the slots of `FrameworkAdapter`
 * with the framework's own answers. Many slots forward to an entry of `frameworkParts`; the others
 * return constants or go straight to `I18nManager`, `TaskManager`, `Guide` or the view's size. At
 * the first start the slots are filled only after the parts' `init` calls, so those calls can't
 * count on them. `Initializer` runs this first and then lays the game's answers over some of the
 * same slots.
 */
import { flags } from '../platform/engine/flags';
import { screen } from '../platform/engine/screen';
import { Rect } from '../platform/math/Rect';
import { FrameworkAdapter } from './FrameworkAdapter';
import { AFTER_MODULES, BEFORE_MODULES, channelModules, frameworkParts } from './frameworkParts';
import { I18nManager } from './I18nManager';
import { links } from './links';
import { convertScreenPosToFguiPos } from './nodes';
import { TaskManager } from './TaskManager';

type Slots = Partial<Omit<typeof FrameworkAdapter, 'prototype'>>;
type PartName = keyof typeof frameworkParts;

/** Hands a slot's call on to a part's operation, found at each call. */
function to(part: PartName, operation: string): (...args: any[]) => any {
  // The operation is called as a member, which keeps the part as its `this`. An absent part
  // therefore fails when the slot is used, not when the table is built.
  return (...args) => frameworkParts[part][operation](...args);
}

/** What notch and gesture bar leave free, in UI coordinates. */
function safeAreaRect(): Rect {
  const { width, height } = links.ViewManager;
  if (flags.harmony) {
    // A 1280 by 720 view loses 50 at the left, right and bottom, leaving x from 50 to 1230 and y
    // from 0 to 670.
    return width > height ? new Rect(50, 0, width - 100, height - 50) : new Rect(0, 50, width, height - 100);
  }
  const area = screen.safeArea;
  // An area whose far edge is at or below zero counts as unknown, and the whole view is given out.
  if (!area || area.xMax <= 0 || area.yMax <= 0) return new Rect(0, 0, width, height);
  // Screen y grows upwards and UI y downwards, so the top edge comes from `yMax` and the bottom
  // one from `y`.
  const topLeft = convertScreenPosToFguiPos({ x: area.x, y: area.yMax });
  const bottomRight = convertScreenPosToFguiPos({ x: area.xMax, y: area.y });
  return new Rect(topLeft.x, topLeft.y, bottomRight.x - topLeft.x, bottomRight.y - topLeft.y);
}

const FRAMEWORK_SLOTS: Slots = {
  ItemManager_addItemAmount: to('ItemManager', 'addItemAmount'),
  ItemManager_subItemAmount: to('ItemManager', 'subItemAmount'),
  ItemManager_getItemAmount: to('ItemManager', 'getItemAmount'),
  ItemManager_addItems: to('ItemManager', 'addItems'),
  ItemManager_subItems: to('ItemManager', 'subItems'),
  ItemManager_openItemBox: to('ItemManager', 'openItemBox'),
  ItemManager_openItemBoxs: to('ItemManager', 'openItemBoxs'),
  ItemManager_isBoxContentEnabeld: () => true,
  Itemmanager_convertItems: to('ItemManager', 'convertItems'),
  RecordManager_getData: to('RecordManager', 'getData'),
  RecordManager_setData: to('RecordManager', 'setData'),
  TipManager_showMsgTip: to('TipManager', 'showMsgTip'),
  TipManager_alertPrompt: to('TipManager', 'alertPrompt'),
  TipManager_alertPrompt2: to('TipManager', 'alertPrompt2'),
  TipManager_alertPrompt3: to('TipManager', 'alertPrompt3'),
  TipManager_showPicker: to('TipManager', 'showPicker'),
  getSafeAreaRect: safeAreaRect,
  GuideManager_hasGuideRunning: to('GuideManager', 'hasGuideRunning'),
  Guide_new: (guideId) => new frameworkParts.Guide(guideId),
  TaskManager_new: () => new TaskManager(),
  ChannelManager_getExitGamePromptTexts: () => [],
  PanelBase_isShadowEnabled: () => true,
  // Constants, so the two empty `reduce` calls leave them as they are. `Initializer` replaces the
  // remaining-count pair but not the skip pair.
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
    for (const name of BEFORE_MODULES) frameworkParts[name]?.init();
    // Channel classes are registered before the `AFTER_MODULES` parts start. Unlike the loops
    // around it, this line needs its part to exist.
    for (const [name, type] of channelModules) frameworkParts.ChannelManager.reigsterModuleClass(name, type);
    for (const name of AFTER_MODULES) frameworkParts[name]?.init();
    FrameworkInitializer.adapterFrameworkManager();
  }

  static adapterFrameworkManager(): void {
    Object.assign(FrameworkAdapter, FRAMEWORK_SLOTS);
    // Each call makes a new function, so without `configurable` a second start in the same process
    // would throw a TypeError here.
    Object.defineProperty(String.prototype, 'i18n_lang', {
      configurable: true,
      value(this: string) {
        return I18nManager.getI18nText(String(this));
      },
    });
  }
}
