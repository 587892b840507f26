/*
 * Opens a panel with one text field and hands its text to a callback once the user confirms by
 * button or by line break. Both ways meet in `confirm`, which closes the panel first and calls
 * back second. Copying and pasting go through the SDK bridge, and a pasted text comes back later
 * as a message.
 */
import { Panels } from '../../config/Panels';
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import { GButton } from '../../platform/toolkit/GButton';
import { UI_EVENT } from '../../platform/toolkit/uiEvents';
import { GTextInput } from '../../ui/controls/GTextInput';
import { bound, view } from '../../ui/view';
import { ViewManager } from '../../ui/views/ViewManager';
import type { ClipboardResult } from '../clipboardImport';
import { ClearPopupBase } from './ClearPopupBase';

declare module '../../ui/view' {
  interface Contexts {
    PanelLabelEdit: { callback: (text: string) => void; pretext?: string };
  }
}

/** Asks for a text. Enter confirms it. */
@view
export class PanelLabelEdit extends bound(ClearPopupBase, 'ui://base/PanelLabelEdit', {
  CC_inputText: GTextInput,
  CC_buttonCopy: [GButton, 'onClickCopy'],
  CC_buttonPaste: [GButton, 'onClickPaste'],
  CC_buttonInput: [GButton, 'onClickSure'],
  CC_buttonSure: [GButton, 'onClickSure'],
  CC_buttonClose: [GButton, 'onClickClose'],
}) {
  override PANEL_NAME = '编辑器-文本输入';

  static open(callback: (text: string) => void, pretext?: string): void {
    ViewManager.openPanel(Panels.PanelLabelEdit, { callback, pretext });
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { inputText } = this;
    inputText.text = this.context.pretext ?? '';
    inputText.on(UI_EVENT.TEXT_CHANGE, () => {
      // Only the first line break is taken out, because `replace` with a string pattern stops
      // after one match: "a\nb\nc" is confirmed as "ab\nc".
      if (inputText.text.includes('\n')) this.confirm(inputText.text.replace('\n', ''));
    });
    inputText.requestFocus();
    MsgHandler.registerListeners(this, {
      [BaseMsg.SDK_GET_CLIPBOARD_DATA_RESULT]: ({ clipboardData }: ClipboardResult) => {
        inputText.text = clipboardData ?? '';
      },
    });
  }

  override close(bAtOnce?: boolean): void {
    // Before loading is done there is no bound field to empty.
    if (this.isResourceLoaded()) this.inputText.text = '';
    super.close(bAtOnce);
  }

  onClickCopy(): void {
    SdkBridgeQVSDKV7.setClipboardData(this.inputText.text);
  }

  onClickPaste(): void {
    SdkBridgeQVSDKV7.getClipboardData('{}');
  }

  onClickSure(): void {
    this.confirm(this.inputText.text);
  }

  private confirm(text: string): void {
    // A second confirmation while the panel closes is dropped, so the callback does not run twice.
    if (this.bClosing) return;
    this.close();
    // Closing has emptied the field by now, so the text must come in as an argument and not be
    // read here.
    this.context.callback(text);
  }
}
