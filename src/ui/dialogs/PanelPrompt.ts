import { GGroup } from '../../platform/toolkit/GGroup';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GLabel } from '../controls/GLabel';
import { bound, view } from '../view';
import { CustomPanelBase } from '../views/CustomPanelBase';
import { FguiViewLayer } from '../views/FguiViewLayer';

/** A true answer keeps the prompt open. */
export type PromptCallback = (() => unknown) | null | undefined;

interface PromptContext {
  /** Handed in by all callers, and not shown. */
  title?: string;
  content?: string;
  btnTexts?: readonly string[];
  /** One for each button. */
  callbacks?: readonly PromptCallback[];
  bAboveAll?: boolean;
}

declare module '../view' {
  interface Contexts {
    PanelPrompt: PromptContext;
  }
}

/** A question or notice with up to two buttons. Without a button it stays until the program closes it. */
@view
export class PanelPrompt extends bound(CustomPanelBase, 'ui://base/PanelPrompt', {
  CC_groupLayout: GGroup,
  cc_button1: [GLabel, 'onClickButton1'],
  cc_button2: [GLabel, 'onClickButton2'],
  cc_labeContent: GTextField,
}) {
  override PANEL_NAME = '通用提示';

  override getFguiViewLayer(): FguiViewLayer {
    return this.context.bAboveAll ? FguiViewLayer.tip : super.getFguiViewLayer();
  }
  override survivesCloseAll(): boolean {
    return !!this.context.bAboveAll;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { content, btnTexts, callbacks } = this.context;
    this.labeContent.text = content || '内容';
    [this.button1, this.button2].forEach((button, i) => {
      const text = btnTexts?.[i];
      button.visible = !!text;
      if (text) button.title = text;
      // A button that only closes is drawn as the way back when the other one does something.
      const bBack = !callbacks?.[i] && !!callbacks?.some(Boolean);
      button.getController('way')!.selectedPage = bBack ? 'back' : 'on';
    });
    this.groupLayout.moveToMiddle();
  }

  onClickButton1(): void {
    this.answer(0);
  }
  onClickButton2(): void {
    this.answer(1);
  }
  private answer(index: number): void {
    if (!this.context.callbacks?.[index]?.()) this.close();
  }
}
