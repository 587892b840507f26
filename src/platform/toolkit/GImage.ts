import type { SceneNode } from '../engine/SceneNode';
import type { SpriteFrame } from '../engine/SpriteFrame';
import { Transform2D } from '../engine/Transform2D';
import { Color } from '../math/Color';
import type { BlockReader } from './BlockReader';
import { type DisplayImage, FILL_METHOD, type FillOrigin, type Flip, newDisplayImage } from './displayImage';
import { GObject, type ObjectProp } from './GObject';
import { GEAR_SLOT } from './gears';
import { MissingPicture } from './MissingPicture';
import { PartNode } from './PartNode';
import { items } from './packages';

/** A picture of a package. */
export class GImage extends GObject {
  protected readonly display: DisplayImage;
  private readonly displayNode: SceneNode;
  /**
   * Made when a named picture is first not found, then kept and used again.
   */
  private missing: MissingPicture | undefined;
  private _url: string | undefined;

  constructor() {
    super();
    // A component's hit test passes over untouchable children, so a picture doesn't catch touches
    // meant for what lies below it.
    this.touchable = false;
    // A flip turns the display's node about its middle, so the picture has a node of its own.
    const node = new PartNode('image');
    node.addComponent(Transform2D);
    this.node.addChild(node);
    this.displayNode = node;
    this.display = newDisplayImage(node);
  }

  override constructFromResource(): void {
    const item = this.packageItem;
    if (!item) return;
    // The item's own size wins; a 0 there falls back to the original size of the sprite frame, and
    // without one to 0.
    this.setSize(
      item.width || (item.spriteFrame?.originalSize.width ?? 0),
      item.height || (item.spriteFrame?.originalSize.height ?? 0),
    );
    this.show(item.spriteFrame, item.name);
  }
  override setup_beforeAdd(reader: BlockReader): void {
    super.setup_beforeAdd(reader);
    const { form } = reader;
    if (form.color) this.color = Color.fromHex(form.color);
    if (form.flip) this.display.flip = form.flip;
    // Origin, direction and amount are read only together with a method; left out, they mean from
    // the left, clockwise and full.
    if (form.fillMethod) {
      this.display.fillMethod = FILL_METHOD[form.fillMethod];
      this.display.fillOrigin = form.fillOrigin ?? 'left';
      this.display.fillClockwise = form.fillClockwise ?? true;
      this.display.fillAmount = form.fillAmount ?? 1;
    }
    // Comes after the fill settings, because show looks at the fill method before it chooses
    // slicing.
    if (form.url) this.url = form.url;
  }

  get spriteFrame(): SpriteFrame | null {
    return this.display.spriteFrame;
  }
  set spriteFrame(value: SpriteFrame | null) {
    // The empty name keeps a null frame from counting as a missing picture.
    this.show(value ?? undefined, '');
  }
  /** The address of another picture of a loaded package. */
  get url(): string | undefined {
    return this._url;
  }
  set url(value: string | undefined) {
    this._url = value;
    const item = value ? items.get(value) : undefined;
    this.show(item?.spriteFrame, value ?? '');
  }
  override get icon(): string | undefined {
    return this._url;
  }
  override set icon(value: string | undefined) {
    this.url = value;
    // Only this setter tells the icon gear; setting url directly does not.
    this.notifyGear(GEAR_SLOT.icon);
  }

  get color(): Readonly<Color> {
    return this.display.color;
  }
  set color(value: Readonly<Color>) {
    this.display.color = value;
    this.notifyGear(GEAR_SLOT.color);
  }
  get flip(): Flip {
    return this.display.flip;
  }
  set flip(value: Flip) {
    this.display.flip = value;
  }
  get fillMethod(): number {
    return this.display.fillMethod;
  }
  set fillMethod(value: number) {
    this.display.fillMethod = value;
  }
  get fillOrigin(): FillOrigin {
    return this.display.fillOrigin;
  }
  set fillOrigin(value: FillOrigin) {
    this.display.fillOrigin = value;
  }
  get fillClockwise(): boolean {
    return this.display.fillClockwise ?? false;
  }
  set fillClockwise(value: boolean) {
    this.display.fillClockwise = value;
  }
  get fillAmount(): number {
    return this.display.fillAmount;
  }
  set fillAmount(value: number) {
    this.display.fillAmount = value;
  }

  override getProp(prop: ObjectProp): any {
    // Colour is handled here, in getProp and in setProp alike; other properties go to the base
    // class.
    return prop === 'Color' ? this.color : super.getProp(prop);
  }
  override setProp(prop: ObjectProp, value: any): void {
    if (prop === 'Color') this.color = value;
    else super.setProp(prop, value);
  }

  protected show(picture: SpriteFrame | undefined, name: string): void {
    this.display.spriteFrame = picture ?? null;
    // One inset other than 0 is enough for slicing, but a fill method takes precedence.
    if (picture?.insets.some(Boolean) && !this.display.fillMethod) this.display.type = 'sliced';
    const bare = !picture && !!name;
    if (bare || this.missing) (this.missing ??= new MissingPicture(this.node)).show(bare ? name : '', this);
  }
  protected override handleSizeChanged(): void {
    super.handleSizeChanged();
    this.placeDisplay();
  }
  protected override handleAnchorChanged(): void {
    this.placeDisplay();
  }
  protected override handleGreyedChanged(): void {
    this.display.grayscale = this.isGrey;
  }
  private placeDisplay(): void {
    const { displayNode, _width: width, _height: height } = this;
    displayNode.transform2D!.setContentSize(width, height);
    // Keeps the middle of the display on the middle of the object, with y pointing up in the node
    // tree. At 100 by 40, a pivot of 0, 0 gives 50, −20, and a pivot of 0.5, 0.5 gives 0, 0.
    displayNode.setPosition((0.5 - this.pivotX) * width, (this.pivotY - 0.5) * height);
    this.missing?.resize(this);
  }
}
