import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { links } from '../../core/links';
import { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import { registerRichTextClick } from '../../core/scene/glossary';
import type { SceneNode } from '../../platform/engine/SceneNode';
import type { Texture } from '../../platform/engine/Texture';
import { ccIsValid } from '../../platform/engine/validity';
import type { Point } from '../../platform/math/points';
import type { GComponent } from '../../platform/toolkit/GComponent';
import type { GObject } from '../../platform/toolkit/GObject';
import type { GRichTextField } from '../controls/GRichTextField';
import type { PromptCallback } from '../dialogs/PanelPrompt';
import { ViewManager } from '../views/ViewManager';
import type { Panel } from '../views/viewTypes';
import { CustomFightPowerChange } from './CustomFightPowerChange';
import type { MsgTip } from './CustomMsgTip';
import { CustomRedPoint } from './CustomRedPoint';
import { CustomTextureTip } from './CustomTextureTip';
import * as ghosts from './ghosts';
import { addGotItem, addGotItems, dropWaitingGotItems, type GotItem, isShowingGotItem } from './gotItemTips';
import { burstItems, flyItem } from './itemFly';
import { MsgTipLine } from './MsgTipLine';
import { showAboveView, showInView, startEffectSweep } from './pinnedEffects';
import { showSettlementBanner } from './settlementBanner';
import { tipLayer } from './tipLayer';

const TIP_GAP_S = 1;

/** Short feedback on the screen, for every feature of the game. */
export class mgrTip extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrTip';

  private static readonly msgTips = new MsgTipLine(TIP_GAP_S);
  /** By the screen that asked for it, in the order of asking. */
  private static readonly fightPowerOffsetYs = new Map<string, number>();
  private static fightPowerChange: CustomFightPowerChange | undefined;
  /** Views that play an animation before they show what has come out. */
  private static readonly revealing = new Set<unknown>();
  private static readonly redPoints = new WeakMap<GComponent, CustomRedPoint>();

  static override onLoad(): void {
    super.onLoad();
    mgrTip.msgTips.clear();
    dropWaitingGotItems();
    startEffectSweep();
  }

  // ---- messages ----

  /** Shows one message a second, and none twice while it waits. The position is that of its middle. */
  static showMsgTip(
    text: string,
    startPosition?: MsgTip['startPosition'],
    color?: MsgTip['color'],
    strokeColor?: MsgTip['strokeColor'],
  ): void {
    const shown = links.mgrAccount?.isNoAd() ? String(text).replace('广告', '造物') : String(text);
    mgrTip.msgTips.add({ text: shown, startPosition, color, strokeColor });
  }
  static showTextureTip(texture: Texture): void {
    const tip = new CustomTextureTip();
    tipLayer()?.addChild(tip);
    tip.waitResourceLoaded(() => tip.setPosition(ViewManager.width - tip.width, 0));
    tip.fillData(texture);
  }

  // ---- questions ----

  /** A prompt without a button, which stays until the program closes it. */
  static alertPrompt0(title: string, content: string): Panel | undefined {
    return mgrTip.openPrompt(title, content, [], []);
  }
  static alertPrompt(
    title: string,
    content: string,
    button: string,
    callback?: PromptCallback,
  ): Panel | undefined {
    return mgrTip.openPrompt(title, content, [button], [callback]);
  }
  static alertPrompt2(
    title: string,
    content: string,
    button1: string,
    button2: string,
    callback1?: PromptCallback,
    callback2?: PromptCallback,
  ): Panel | undefined {
    return mgrTip.openPrompt(title, content, [button1, button2], [callback1, callback2]);
  }
  static alertPrompt3(
    title: string,
    content: string,
    btnTexts: readonly [string, string, string],
    callbacks: readonly PromptCallback[] = [],
  ): Panel | undefined {
    return mgrTip.openPrompt(title, content, btnTexts, callbacks);
  }
  /** A prompt above every other panel, which `closeAllPanels` leaves open. */
  static alertAboveAll(
    title: string,
    content: string,
    button?: string,
    callback?: PromptCallback,
  ): Panel | undefined {
    const btnTexts = button ? [button] : [];
    return ViewManager.openPanel(Panels.PanelPrompt, {
      title,
      content,
      btnTexts,
      callbacks: [callback],
      bAboveAll: true,
    });
  }
  private static openPrompt(
    title: string,
    content: string,
    btnTexts: readonly string[],
    callbacks: readonly PromptCallback[],
  ): Panel | undefined {
    return ViewManager.openPanel(Panels.PanelPrompt, { title, content, btnTexts, callbacks });
  }

  // ---- what the player has got ----

  static addGotItemTip(itemId: string, amount: number, param?: any): void {
    addGotItem(itemId, amount, param);
  }
  static addGotItemTips(items: readonly GotItem[]): void {
    addGotItems(items);
  }
  static addGotItemTipsInArr(
    items: readonly (readonly [itemId: string, amount: number, param?: any])[],
  ): void {
    addGotItems(items.map(([itemId, amount, param]) => ({ itemId, amount, param })));
  }
  static isShowingGotItem(): boolean {
    return isShowingGotItem();
  }

  static setRevealing(view: object, bRevealing: boolean): void {
    if (bRevealing) mgrTip.revealing.add(view);
    else mgrTip.revealing.delete(view);
  }
  /** Whether the player is still to see something that he has won. */
  static isOutcomeHidden(): boolean {
    return isShowingGotItem() || [...mgrTip.revealing].some((view) => ccIsValid(view));
  }

  /** Lifts the fight-power toast while a screen needs its place. Without an offset the lift ends. */
  static registerFightPowerOffsetY(key: string, offset?: number | null): void {
    if (offset === undefined || offset === null) mgrTip.fightPowerOffsetYs.delete(key);
    else mgrTip.fightPowerOffsetYs.set(key, offset);
  }
  static showFightPower(oldPower: number, newPower: number): void {
    if (!ccIsValid(mgrTip.fightPowerChange)) {
      mgrTip.fightPowerChange = new CustomFightPowerChange();
      tipLayer()?.addChild(mgrTip.fightPowerChange);
    }
    const [offset = 0] = mgrTip.fightPowerOffsetYs.values();
    mgrTip.fightPowerChange.fillData(oldPower, newPower, -offset);
  }
  static showSettlementSkeleton(success: boolean, offsetY = 0): void {
    showSettlementBanner(success, offsetY);
  }

  /** An icon flies from one point of the whole interface to another. */
  static itemFlyTo(icon: string, from: Point, to: Point, label: string, endScale?: Point): void {
    flyItem({ icon, from, to, label, endScale });
  }
  static boomItemFlyTo(icon: string, from: Point, to: Point, label: string, amount = 10): void {
    burstItems({ icon, from, to, label }, amount, false);
  }
  static boomJumpItemFlyTo(icon: string, from: Point, to: Point, label: string, amount = 10): void {
    burstItems({ icon, from, to, label }, amount, true);
  }

  // ---- red points ----

  /** One badge for each view. It is shown while the amount is above 0; who wants the number on it calls `fillData`. */
  static addRedPoint(
    target: GComponent | null | undefined,
    amount = 1,
    offsetX = -10,
    y = 10,
    scale = 1,
    bTween = false,
  ): CustomRedPoint | undefined {
    if (!ccIsValid(target) || !target.visible) return undefined;
    let badge = mgrTip.redPoints.get(target);
    if (!ccIsValid(badge)) {
      if (!(amount > 0)) return undefined;
      badge = new CustomRedPoint({ bTween });
      mgrTip.redPoints.set(target, badge);
      target.addChild(badge);
      badge.setPosition(target.width + offsetX, y);
    }
    badge.setScale(scale, scale);
    badge.visible = amount > 0;
    return badge;
  }

  // ---- items ----

  static showItemDetail(itemId: string, onJump?: () => void): void {
    ViewManager.openPanel(Panels.PanelItemDetail, { itemId, fOnJump: onJump });
  }
  /** Tells of the first item that is missing. */
  static checkCostEnough(
    costs: readonly (readonly [itemId: string, amount: number])[],
    onJump?: () => void,
  ): boolean {
    const missing = costs.find(([itemId, amount]) => amount > links.mgrItems.getItemAmount(itemId));
    if (missing) mgrTip.showItemNotEnought(missing[0], onJump);
    return !missing;
  }
  static showItemNotEnought(itemId: string, onJump?: () => void): void {
    ViewManager.openPanel(Panels.PanelItemDetail, { itemId, fOnJump: () => onJump?.() });
    mgrTip.showMsgTip(`【${db.get_from_item_db(itemId)?.name ?? ''}】不足！`);
  }
  /** Words of the glossary in the text open their description. */
  static showEntryDetail(label: GRichTextField): void {
    registerRichTextClick(label, (entryId) => {
      if (db.get_from_entry_desc_db(entryId)) ViewManager.openPanel(Panels.PanelEntryDesc, { entryId });
    });
  }

  // ---- effects ----

  /**
   * Shows an effect inside a view, in place of the one before. Without a prefab, it only removes that one.
   */
  static showLocalEffect(
    prefab: string | null | undefined,
    parent: GObject,
    offset?: Point,
    lifeS?: number,
    scale?: number,
  ): void {
    showInView(prefab, { parent, offset, lifeS, scale });
  }
  /** Shows an effect above all panels, at the place of a view. */
  static showEffect(prefab: string, parent: GObject, offset?: Point, lifeS?: number, scale?: number): void {
    showAboveView(prefab, { parent, offset, lifeS, scale });
  }
  static showSkeletonAnimation(path: string, at: Point, animation: string): void {
    ghosts.showSkeletonAnimation(path, at, animation);
  }
  static playNodeGhost(node: SceneNode): void {
    ghosts.playNodeGhost(node);
  }
  static playFguiGhost(object: GObject): void {
    ghosts.playFguiGhost(object);
  }
}

declare module '../../core/links' {
  interface Links {
    mgrTip: typeof mgrTip;
  }
}
links.mgrTip = mgrTip;
