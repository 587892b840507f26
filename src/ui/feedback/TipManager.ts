/*
 * Offers message tips, prompts with one to three buttons, and a picker. Each of these entries asks
 * checkEnabled first and does nothing while that is false. Messages go through one shared
 * MsgTipLine, which spaces them out; prompts and pickers are opened directly as panels. Once
 * onLoad has run, SHOW_MSG_TIP on the message bus leads to showMsgTip as well.
 */
import { Panels } from '../../config/Panels';
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { Manager } from '../../core/managers/Manager';
import type { PromptCallback } from '../dialogs/PanelPrompt';
import type { PickerContext } from '../dialogs/PickerBase';
import { ViewManager } from '../views/ViewManager';
import type { Panel, ViewContext } from '../views/viewTypes';
import type { CustomMsgTip, MsgTip } from './CustomMsgTip';
import { MsgTipLine } from './MsgTipLine';

/** The framework's own tips. The game switches them off and shows those of `mgrTip`. */
export class TipManager extends Manager {
  /**
   * Seconds between two messages. It must stay above line, because static fields are set in order
   * and line reads it.
   */
  static readonly MSG_TIP_GAP = 0.3;
  private static readonly line = new MsgTipLine(TipManager.MSG_TIP_GAP, (tip) =>
    ViewManager.createCustom<CustomMsgTip>('CustomMsgTip', tip),
  );

  static override onLoad(): void {
    super.onLoad();
    // The bus hands over the text alone, so such a tip has no start position or colours of its
    // own.
    MsgHandler.registerListeners(TipManager, {
      [BaseMsg.SHOW_MSG_TIP]: (text) => TipManager.showMsgTip(text),
    });
  }

  static showMsgTip(
    text: string,
    startPosition?: MsgTip['startPosition'],
    color?: MsgTip['color'],
    strokeColor?: MsgTip['strokeColor'],
  ): void {
    // A message that arrives while the tips are off is dropped, not kept for later.
    if (TipManager.checkEnabled()) TipManager.line.add({ text, startPosition, color, strokeColor });
  }
  static alertPrompt(
    title: string,
    content: string,
    button: string,
    callback?: PromptCallback,
    more?: ViewContext,
  ) {
    return TipManager.prompt(title, content, [button], [callback], more);
  }
  static alertPrompt2(
    title: string,
    content: string,
    button1: string,
    button2: string,
    callback1?: PromptCallback,
    callback2?: PromptCallback,
    more?: ViewContext,
  ) {
    return TipManager.prompt(title, content, [button1, button2], [callback1, callback2], more);
  }
  /**
   * Buttons and callbacks belong together by their index; with no callbacks given the list is
   * empty.
   */
  static alertPrompt3(
    title: string,
    content: string,
    btnTexts: readonly [string, string, string],
    callbacks: readonly PromptCallback[] = [],
    more?: ViewContext,
  ) {
    return TipManager.prompt(title, content, btnTexts, callbacks, more);
  }
  static showPicker(title: string, location: PickerContext['location'], datas: PickerContext['datas']): void {
    if (TipManager.checkEnabled()) ViewManager.openPanel(Panels.PanelPicker, { title, location, datas });
  }

  private static prompt(
    title: string,
    content: string,
    btnTexts: readonly string[],
    callbacks: readonly PromptCallback[],
    more?: ViewContext,
  ): Panel | undefined {
    if (!TipManager.checkEnabled()) return undefined;
    // The named fields come after the spread, so an entry of the same name in more cannot replace
    // them.
    return ViewManager.openPanel(Panels.PanelPrompt, { ...more, title, content, btnTexts, callbacks });
  }
}

/**
 * Declares the types of these entries and assigns nothing.
 */
declare module '../../core/FrameworkAdapter' {
  namespace FrameworkAdapter {
    let TipManager_alertPrompt: typeof TipManager.alertPrompt;
    let TipManager_alertPrompt2: typeof TipManager.alertPrompt2;
    let TipManager_alertPrompt3: (...args: Parameters<typeof TipManager.alertPrompt3>) => void;
    let TipManager_showPicker: typeof TipManager.showPicker;
  }
}
