/*
 * Turns touches and the grey state into pages of the controller "button". The touch listeners are
 * added only when that controller exists, which is why press and release may use it unchecked.
 * Title and icon from the form are set later, after the button has been added.
 */
import { Color } from '../math/Color';
import type { BlockReader } from './BlockReader';
import type { GController } from './GController';
import { TitledComponent } from './TitledComponent';
import { UI_EVENT } from './uiEvents';

/** Its controller "button" shows the page "down" while it is pressed, and "disabled" while it is greyed. */
export class GButton extends TitledComponent {
  private state: GController | undefined;

  protected override constructExtension(reader: BlockReader): void {
    super.constructExtension(reader);
    this.state = this.getController('button');
    if (!this.state) return;
    this.on(UI_EVENT.TOUCH_BEGIN, this.press, this);
    this.on(UI_EVENT.TOUCH_END, this.release, this);
    this.on(UI_EVENT.ROLL_OUT, this.release, this);
  }
  override setup_afterAdd(reader: BlockReader): void {
    super.setup_afterAdd(reader);
    // An empty text or icon still replaces the present one; an empty colour or a font size of 0
    // does not.
    const { text, icon, color, fontSize } = reader.form;
    if (text !== undefined) this.title = text;
    if (icon !== undefined) this.icon = icon;
    if (color) this.titleColor = Color.fromHex(color);
    if (fontSize) this.titleFontSize = fontSize;
  }

  private press(): void {
    if (!this.isGrey) this.state!.selectedPage = 'down';
  }
  private release(): void {
    // Also serves a change of the grey state, so a button that is no longer grey returns to "up".
    this.state!.selectedPage = this.isGrey && this.state!.hasPage('disabled') ? 'disabled' : 'up';
  }
  protected override handleGreyedChanged(): void {
    if (this.state?.hasPage('disabled')) this.release();
    else super.handleGreyedChanged();
  }
}
