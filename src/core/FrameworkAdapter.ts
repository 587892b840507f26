import type { ItemPair } from '../config/fields';
import { screen } from '../platform/engine/screen';
import type { Point } from '../platform/math/points';
import { Rect } from '../platform/math/Rect';
import type { TaskManager } from './flow/TaskManager';

/** What start-up fills: all but the constants and the three calls that do nothing. */
export type AdapterSlots = Omit<
  typeof FrameworkAdapter,
  'prototype' | 'init' | `ITEM_CHANGE_REASON_${string}` | `TipManager_addGotItemTip${string}`
>;

/**
 * The slots through which the framework's modules reach the game without naming it.
 * Start-up fills them; one read before that holds nothing. Those that speak of a feature's classes
 * are declared beside these, in a `declare module`.
 */
export class FrameworkAdapter {
  /** Why the framework changes items. */
  static readonly ITEM_CHANGE_REASON_RECOVER = 1001;
  static readonly ITEM_CHANGE_REASON_CDK = 1002;
  static readonly ITEM_CHANGE_REASON_AD = 1003;
  static readonly ITEM_CHANGE_REASON_FOLLOW = 1004;
  static readonly ITEM_CHANGE_REASON_JUMP_GAME_REWARD = 1005;
  static readonly ITEM_CHANGE_REASON_LINK_SHARE = 1006;
  static readonly ITEM_CHANGE_REASON_SHORTCUT = 1007;
  static readonly ITEM_CHANGE_REASON_VIDEO_RECORDER = 1008;
  static readonly ITEM_CHANGE_REASON_SUBSCRIBE = 1009;
  static readonly ITEM_CHANGE_REASON_LAUNCH_REWARD = 1010;

  static ItemManager_addItemAmount: (itemId: string, amount: number, reason?: number) => void;
  static ItemManager_subItemAmount: (itemId: string, amount: number, reason?: number) => void;
  static ItemManager_getItemAmount: (itemId: string) => number;
  static ItemManager_addItems: (items: readonly ItemPair[], multiple?: number, reason?: number) => ItemPair[];
  static ItemManager_subItems: (items: readonly ItemPair[], multiple?: number, reason?: number) => void;
  static ItemManager_openItemBox: (boxId: string) => ItemPair[];
  static ItemManager_openItemBoxs: (boxIds: readonly string[]) => ItemPair[];
  static ItemManager_isBoxContentEnabeld: (entry: unknown) => boolean;
  static Itemmanager_convertItems: (items: ItemPair[]) => ItemPair[];

  static RecordManager_getData: (key: string) => any;
  static RecordManager_setData: (key: string, value: unknown) => void;

  static TipManager_showMsgTip: (text: string, startPos?: Point, color?: string, stroke?: string) => void;

  /** In UI coordinates. */
  static getSafeAreaRect: () => Rect = () =>
    screen.safeArea ?? new Rect(0, 0, screen.designWidth, screen.designHeight);
  static GuideManager_hasGuideRunning: () => boolean;
  static TaskManager_new: () => TaskManager;
  /** Up to four texts: title, question and the two buttons. */
  static ChannelManager_getExitGamePromptTexts: () => string[];
  static PanelBase_isShadowEnabled: (panel: unknown) => boolean;

  static AdManager_getRemainCount: (adEventId: string) => number;
  static AdManager_reduceRemainCount: (adEventId: string) => void;
  static AdManager_getSkipCount: () => number;
  static AdManager_reduceSkipCount: () => void;

  /** Null when the game cannot tell by the name. */
  static GLoader3D_checkTextureNameHasPremultipliedAlpha: (name: string) => boolean | null;
  static GLoader3D_checkTextureNamesHasPremultipliedAlpha: (names: readonly string[]) => boolean | null;

  static I18nManager_isEnabled: () => boolean;
  static I18nManager_getI18nText: (text: string) => string;
  static I18nManager_getCurrLanguage: () => string;

  static init(): void {}

  /** The game shows its own tips for what it grants. */
  static TipManager_addGotItemTip(_itemId: string, _amount: number): void {}

  static TipManager_addGotItemTips(_items: readonly ItemPair[]): void {}
}
