/*
 * Turns an address into content and fits it into the object's rectangle. Setting `url` first
 * clears what is shown, then looks the address up: what is at hand appears at once, the rest
 * through a callback that checks whether the loader still wants it. Pictures and built objects
 * share one content node, which `place` fits and aligns again when the content, fit, size or pivot
 * changes. A package loaded on the way is reported through `onPackageHeld`, and reported again by
 * `release` when the content is cleared or the loader ends.
 */
import { assets } from '../engine/assets';
import type { SceneNode } from '../engine/SceneNode';
import type { SpriteFrame } from '../engine/SpriteFrame';
import { Transform2D } from '../engine/Transform2D';
import { Color } from '../math/Color';
import type { BlockReader } from './BlockReader';
import { type DisplayImage, FILL_METHOD, type FillOrigin, newDisplayImage } from './displayImage';
import { GComponent } from './GComponent';
import { GObject, type ObjectProp } from './GObject';
import { GUIObjectFactory } from './GUIObjectFactory';
import { GEAR_SLOT } from './gears';
import { MissingPicture } from './MissingPicture';
import type { PackageItem } from './PackageItem';
import { PartNode } from './PartNode';
import { packageNameOf } from './packages';
import { UIPackage } from './UIPackage';

/** How the content fits: as it is, whole inside, over the whole area, or stretched. */
export type LoaderFit = 'none' | 'scale' | 'cover' | 'stretch';

/** Shows a picture, a movie clip or a component by its address, or a picture of the resources by its path. */
export class GLoader extends GObject {
  /** Called when a package comes into use for the sake of a loader, and when it is no longer needed. */
  static onPackageHeld: ((packageName: string, held: boolean) => void) | undefined;
  /** What a remote picture without an ending is taken for. Browsers see it by themselves. */
  remoteExtension = '';
  /**
   * Both alignments are read in `place`, as the share of the free space that lies before the
   * content: 0, one half or 1.
   */
  align: 'left' | 'center' | 'right' = 'center';
  verticalAlign: 'top' | 'center' | 'bottom' = 'center';

  private _url: string | undefined;
  private _fit: LoaderFit = 'none';
  private readonly _color = new Color();
  private content: SceneNode | undefined;
  private display: DisplayImage | undefined;
  private _component: GObject | undefined;
  private missing: MissingPicture | undefined;
  /**
   * Set only when this loader had the package loaded; an address found in a package already there
   * leaves it empty.
   */
  private heldPackage: string | undefined;
  /**
   * Kept apart from the display, which is not made before the first picture; `showPicture` hands
   * the values over then.
   */
  private readonly fill = { method: 0, origin: 'left' as FillOrigin, clockwise: true, amount: 1 };

  override setup_beforeAdd(reader: BlockReader): void {
    super.setup_beforeAdd(reader);
    const { form } = reader;
    // Without a fit in the form the content is scaled, while a loader made in code starts with
    // 'none'.
    this._fit = form.fit ?? 'scale';
    if (form.color) this.color = Color.fromHex(form.color);
    if (form.fillMethod) {
      this.fill.method = FILL_METHOD[form.fillMethod];
      this.fill.origin = form.fillOrigin ?? 'left';
      this.fill.clockwise = form.fillClockwise ?? true;
      this.fill.amount = form.fillAmount ?? 1;
    }
    // Comes last: a picture at hand is shown during the assignment, and a new display takes over
    // the fill values at that moment.
    const url = form.url ?? form.icon;
    if (url) this.url = url;
  }

  /** "ui://package/item", a resource path, or "http…"; empty shows nothing. */
  get url(): string | undefined {
    return this._url;
  }
  set url(value: string | undefined | null) {
    // Null and the empty string both become undefined, so clearing an empty address again counts
    // as no change.
    const url = value || undefined;
    if (url === this._url) return;
    this._url = url;
    this.clear();
    if (url) this.load(url);
    this.notifyGear(GEAR_SLOT.icon);
  }
  override get icon(): string | undefined {
    return this._url;
  }
  override set icon(value: string | undefined) {
    this.url = value;
  }

  get spriteFrame(): SpriteFrame | null {
    return this.display?.spriteFrame ?? null;
  }
  /** A picture that is at hand. */
  set spriteFrame(value: SpriteFrame | null) {
    // With no address left, the answer to a load still under way no longer matches and cannot
    // replace this picture.
    this._url = undefined;
    this.clear();
    if (value) this.showPicture(value);
  }
  get texture(): SpriteFrame | null {
    return this.spriteFrame;
  }
  set texture(value: SpriteFrame | null) {
    this.spriteFrame = value;
  }
  /** The component that an address gave. */
  get component(): GComponent | undefined {
    // The field also holds what a movie clip address gave; whatever is not a GComponent counts as
    // none here.
    return this._component instanceof GComponent ? this._component : undefined;
  }

  get fit(): LoaderFit {
    return this._fit;
  }
  set fit(value: LoaderFit) {
    this._fit = value;
    this.place();
  }
  get color(): Readonly<Color> {
    return this._color;
  }
  set color(value: Readonly<Color>) {
    this._color.copy(value);
    if (this.display) this.display.color = this._color;
    this.notifyGear(GEAR_SLOT.color);
  }
  get fillMethod(): number {
    return this.fill.method;
  }
  set fillMethod(value: number) {
    this.fill.method = value;
    if (this.display) this.display.fillMethod = value;
  }
  get fillAmount(): number {
    return this.fill.amount;
  }
  set fillAmount(value: number) {
    this.fill.amount = value;
    if (this.display) this.display.fillAmount = value;
  }

  override getProp(prop: ObjectProp): any {
    return prop === 'Color' ? this.color : super.getProp(prop);
  }
  override setProp(prop: ObjectProp, value: any): void {
    if (prop === 'Color') this.color = value;
    else super.setProp(prop, value);
  }

  private load(url: string): void {
    if (url.startsWith('ui://')) {
      const item = UIPackage.getItemByURL(url);
      if (item) this.showItem(item);
      else this.loadPackageOf(url);
      return;
    }
    // The ending is taken off before it is added, so 'icons/star' and 'icons/star/spriteFrame'
    // both ask for 'icons/star/spriteFrame'.
    const path = `${url.replace(/\/spriteFrame$/, '')}/spriteFrame`;
    const held = assets.get(path, 'spriteFrame');
    if (held) {
      this.showPicture(held);
      return;
    }
    assets.load(path, 'spriteFrame', (_error, picture) => {
      // The answer may come after the loader was disposed or given another address; a late picture
      // must not cover the newer content.
      if (this.isDisposed || this._url !== url) return;
      if (picture) this.showPicture(picture);
      else this.showMissing(url);
    });
  }

  private loadPackageOf(url: string): void {
    const name = packageNameOf(url);
    // If the package is already there, the lookup in `load` has failed in it, so there is nothing
    // to wait for.
    if (!name || UIPackage.getByName(name)) {
      this.showMissing(url);
      return;
    }
    UIPackage.loadPackageAndDependPackageFromResource('fgui', name, () => {
      if (this.isDisposed || this._url !== url) return;
      // Noted only after the check above, so an answer that comes too late takes no hold. The hold
      // stays even if the package turns out to lack the item.
      this.heldPackage = name;
      GLoader.onPackageHeld?.(name, true);
      const item = UIPackage.getItemByURL(url);
      if (item) this.showItem(item);
      else this.showMissing(url);
    });
  }

  private showItem(item: PackageItem): void {
    if (item.kind === 'image') {
      if (item.spriteFrame) this.showPicture(item.spriteFrame);
      else this.showMissing(item.name);
      return;
    }
    // Items of other kinds leave the loader empty, without the missing picture.
    if (item.kind !== 'component' && item.kind !== 'movieclip') return;
    const made = GUIObjectFactory.fromItem(item);
    this._component = made;
    // The object's node goes straight under the content node, so grey is passed on here and in
    // `handleGreyedChanged`.
    if (this.isGrey) made.greyed = true;
    this.contentNode().addChild(made.node);
    this.place();
  }

  private showPicture(picture: SpriteFrame): void {
    if (!this.display) {
      this.display = newDisplayImage(this.contentNode());
      this.display.fillMethod = this.fill.method;
      this.display.fillOrigin = this.fill.origin;
      this.display.fillClockwise = this.fill.clockwise;
      this.display.fillAmount = this.fill.amount;
      this.display.color = this._color;
      this.display.grayscale = this.isGrey;
    }
    this.display.spriteFrame = picture;
    this.place();
  }

  private showMissing(name: string): void {
    (this.missing ??= new MissingPicture(this.node)).show(name, this);
  }

  /**
   * The display stays for the next picture and loses only its present one, while a built object is
   * disposed, since each address builds its own. The package is released last, after its content
   * has been taken down.
   */
  private clear(): void {
    if (this.display) this.display.spriteFrame = null;
    this._component?.dispose();
    this._component = undefined;
    this.missing?.show('', this);
    this.release();
  }
  private release(): void {
    if (this.heldPackage) GLoader.onPackageHeld?.(this.heldPackage, false);
    this.heldPackage = undefined;
  }

  private contentNode(): SceneNode {
    if (!this.content) {
      this.content = new PartNode('content');
      this.content.addComponent(Transform2D);
      this.node.insertChild(this.content, 0);
    }
    return this.content;
  }

  /**
   * Example for a 200 by 100 loader and a 100 by 100 picture: the factors are 2 and 1. 'scale'
   * takes 1, leaving 100 free across, so centred content starts at x 50; 'cover' takes 2, giving
   * 200 by 200 and y -50, so it overlaps equally above and below.
   */
  private place(): void {
    const { content, _component: component } = this;
    const own = component ?? this.display?.spriteFrame?.originalSize;
    if (!content || !own) return;
    const { _width: width, _height: height } = this;
    // An own size of zero keeps the factor 1 instead of dividing by zero.
    let scaleX = own.width ? width / own.width : 1;
    let scaleY = own.height ? height / own.height : 1;
    if (this._fit === 'none') scaleX = scaleY = 1;
    else if (this._fit === 'scale') scaleX = scaleY = Math.min(scaleX, scaleY);
    else if (this._fit === 'cover') scaleX = scaleY = Math.max(scaleX, scaleY);
    const w = own.width * scaleX;
    const h = own.height * scaleY;
    const x = (this.align === 'left' ? 0 : this.align === 'right' ? 1 : 0.5) * (width - w);
    const y = (this.verticalAlign === 'top' ? 0 : this.verticalAlign === 'bottom' ? 1 : 0.5) * (height - h);
    // From the top left corner with y down to the node's space, whose origin is the pivot and
    // whose y points up.
    const left = x - this.pivotX * width;
    const top = this.pivotY * height - y;
    if (component) {
      content.setPosition(left, top);
      content.setScale(scaleX, scaleY);
    } else {
      // The node may still carry the scale of an earlier component; a picture is sized through its
      // content size instead.
      content.setScale(1, 1);
      content.transform2D!.setContentSize(w, h);
      // A picture is placed by its middle, a component by its top left corner.
      content.setPosition(left + w / 2, top - h / 2);
    }
  }

  /** Buttons inside the component that it shows are hit as such. */
  override hitTest(x: number, y: number): GObject | undefined {
    const { content, _component: component } = this;
    if (content && component) {
      // Undoes what `place` did: with pivot 0 and a 100 by 50 component scaled to fill 200 by 100,
      // the point (50, 30) becomes (25, 15) inside it.
      const innerX = (x - this.pivotX * this._width - content.x) / content.scaleX;
      const innerY = (y - this.pivotY * this._height + content.y) / content.scaleY;
      const hit = component.hitTest(innerX, innerY);
      // A hit on the bare component counts as a hit on the loader, which the base decides.
      if (hit && hit !== component) return hit;
    }
    return super.hitTest(x, y);
  }

  protected override handleSizeChanged(): void {
    super.handleSizeChanged();
    this.place();
    this.missing?.resize(this);
  }
  protected override handleAnchorChanged(): void {
    // The node's origin lies on the pivot, so a moved pivot would shift the content if it were not
    // placed again.
    this.place();
  }
  protected override handleGreyedChanged(): void {
    if (this.display) this.display.grayscale = this.isGrey;
    if (this._component) this._component.greyed = this.isGrey;
  }
  protected override _ended(): void {
    // A new address releases through `clear`; this covers a loader that ends while it still holds
    // a package.
    this.release();
  }
}
