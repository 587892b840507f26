/*
 * Keeps a text, shows it through two child labels and lets the player change it in a field opened
 * through `doors.typing`. What the player types comes back through `typed`, which cuts it, redraws
 * and emits `text-changed`; the `string` setter does the same for the program without the event
 * and passes the text on to an open field. `refresh` brings labels, sizes and visibility in line
 * with the stored values. An open field is the one sign of editing, and it is dropped when the
 * field reports its end.
 */
import { Camera } from '../engine/Camera';
import { Component } from '../engine/Component';
import { registerComponent } from '../engine/componentRegistry';
import { doors, type Typing, type TypingField } from '../engine/doors';
import { Label } from '../engine/Label';
import { Transform2D } from '../engine/Transform2D';
import { Rect } from '../math/Rect';
import { PartNode } from './PartNode';

/** Numbers, telephone numbers, numbers with a point. */
const NUMERIC_MODES = [2, 3, 5];

/** A text that the player can change. Subclasses may bring their own labels. */
export class EditBox extends Component {
  /** −1: no limit. */
  maxLength = -1;
  /**
   * A plain field: changing it redraws nothing until the next `refresh`, and an open field keeps
   * the value it was opened with.
   */
  password = false;
  /**
   * Null until the first `refresh` finds or makes them. A label set earlier is kept.
   */
  textLabel: Label | null = null;
  placeholderLabel: Label | null = null;
  private _string = '';
  private _placeholder = '';
  private _inputMode = 0;
  private field: TypingField | null = null;

  override onLoad(): void {
    this._registerEvent();
  }
  override onEnable(): void {
    this.refresh();
  }
  override onDisable(): void {
    this.endEditing();
  }

  get string(): string {
    return this._string;
  }
  /** For the program: no event is sent. */
  set string(value: string) {
    // Cut before comparing, so a text that is too long and cuts down to the present one counts as
    // no change.
    const text = this.cut(value);
    if (text === this._string) return;
    // Stored before the field is told: should the field report this text back, `typed` finds no
    // difference and sends no event.
    this._string = text;
    this.field?.setText(text);
    this.refresh();
  }
  get placeholder(): string {
    return this._placeholder;
  }
  set placeholder(value: string) {
    this._placeholder = value;
    this.refresh();
  }
  /** 0 any text with line breaks … 6 one line. */
  get inputMode(): number {
    return this._inputMode;
  }
  set inputMode(value: number) {
    this._inputMode = value;
    this.refresh();
  }
  /** The string as it is shown. */
  get shownString(): string {
    // Spreading counts whole code points, so a character made of two UTF-16 units gets one dot.
    return this.password ? '●'.repeat([...this._string].length) : this._string;
  }
  /** Whether the player is writing in it. */
  get focused(): boolean {
    return this.field !== null;
  }

  focus(): void {
    this.beginEditing();
  }
  beginEditing(): void {
    // A second call while a field is open does nothing, so there is one field and one
    // `editing-did-began` at a time.
    if (!this.enabledInHierarchy || this.focused) return;
    const { node } = this;
    this.field = doors.typing.open({
      text: this._string,
      placeholder: this._placeholder,
      maxLength: this.maxLength,
      password: this.password,
      // Fields of several lines cannot hide what is typed.
      multiline: this._inputMode === 0 && !this.password,
      numeric: NUMERIC_MODES.includes(this._inputMode),
      // A function, so the place is worked out anew at each call and can follow a box that has
      // moved.
      place: () => this.placeOnScreen(),
      onChange: (text) => this.typed(text),
      onReturn: () => node.emit('editing-return', this),
      onEnd: () => {
        // Cleared before the event, so listeners find `focused` false and can begin editing again.
        // A component that is no longer valid emits nothing.
        this.field = null;
        if (this.isValid) node.emit('editing-did-ended', this);
      },
    });
    node.emit('editing-did-began', this);
  }
  endEditing(): void {
    // Does not clear `field` itself; that is left to `onEnd`.
    this.field?.close();
  }

  /**
   * Needs a `Transform2D` on the node. Two opposite corners go from world to screen; without a
   * camera the world values serve as they are. The font grows with the box: size 20 in a box of
   * height 40 that is 80 high on screen gives 40. A height of 0 is divided as 1.
   */
  private placeOnScreen(): ReturnType<Typing['place']> {
    const transform = this.node.transform2D!;
    const { x, y, xMax, yMax } = transform.getBoundingBoxToWorld();
    const camera = Camera.rendering(this.node);
    const from = camera?.worldToScreen({ x, y }) ?? { x, y };
    const to = camera?.worldToScreen({ x: xMax, y: yMax }) ?? { x: xMax, y: yMax };
    const box = new Rect(from.x, from.y, to.x - from.x, to.y - from.y);
    return { box, fontSize: ((this.textLabel?.fontSize ?? 20) * box.height) / (transform.height || 1) };
  }

  private typed(value: string): void {
    const text = this.cut(value);
    if (text === this._string) return;
    this._string = text;
    this.refresh();
    // Sent last, so listeners read the new string and find the labels already updated.
    this.node.emit('text-changed', this);
  }

  /** Own handling of touches, for boxes outside the toolkit. */
  protected _registerEvent(): void {}

  protected refresh(): void {
    // Setters can run before the component has a node; there is nothing to draw on then.
    if (!this.node) return;
    // The labels come first, since sizing and showing need them to exist. Of the two, the text
    // shows when the string is not empty, the placeholder when it is.
    this._updateTextLabel();
    this._updatePlaceholderLabel();
    const transform = this.node.transform2D;
    if (transform) this._updateLabelPosition(transform.width, transform.height);
    if (this.textLabel) this.textLabel.node.active = this._string !== '';
    if (this.placeholderLabel) this.placeholderLabel.node.active = this._string === '';
  }
  protected _updateTextLabel(): void {
    this.textLabel ??= this.makeLabel('TEXT_LABEL');
    this.textLabel.text = this.shownString;
  }
  protected _updatePlaceholderLabel(): void {
    this.placeholderLabel ??= this.makeLabel('PLACEHOLDER_LABEL');
    this.placeholderLabel.text = this._placeholder;
  }
  protected _updateLabelPosition(width: number, height: number): void {
    for (const label of [this.textLabel, this.placeholderLabel])
      label?.node.transform2D?.setContentSize(width, height);
  }

  /** The child of that name, with a label; it is made when it is missing. */
  protected makeLabel(name: string): Label {
    // An existing child is reused, so repeated calls do not pile up nodes. A new one takes this
    // node's layer.
    let node = this.node.getChildByName(name);
    if (!node) {
      node = new PartNode(name);
      node.layer = this.node.layer;
      node.addComponent(Transform2D);
      this.node.addChild(node);
    }
    return node.getComponent(Label) ?? node.addComponent(Label);
  }

  /**
   * Counts code points, so the cut cannot split a surrogate pair. A limit of 3 turns "abcd" into
   * "abc", 0 leaves nothing, and any negative limit keeps the whole text.
   */
  private cut(value: string): string {
    return this.maxLength < 0 ? value : [...value].slice(0, this.maxLength).join('');
  }
}

registerComponent('EditBox', EditBox);
