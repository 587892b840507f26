/*
 * Clips a component's content with a mask node and arranges scroll bars, header and footer around
 * it. The constructor moves the owner's container into the mask and listens for touches; `setup`
 * then reads the settings and makes the parts. `resize` works out how much can be seen and how far
 * the content reaches beyond it, then `placeParts` puts everything in place and ends in `moved`,
 * which passes the scroll position on to the bars and the page controller. The handling of the
 * drag itself is inherited from `ScrollMotion`.
 */
import { Mask } from '../../platform/engine/Mask';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { Transform2D } from '../../platform/engine/Transform2D';
import type { BlockReader } from '../../platform/toolkit/BlockReader';
import { SCROLL_BARS, SCROLL_FLAG, SCROLL_TYPE } from '../../platform/toolkit/blocksOf';
import type { GController } from '../../platform/toolkit/GController';
import type { GObject } from '../../platform/toolkit/GObject';
import { GScrollBar } from '../../platform/toolkit/GScrollBar';
import { PartNode } from '../../platform/toolkit/PartNode';
import { ScrollMotion } from '../../platform/toolkit/ScrollMotion';
import { UIPackage } from '../../platform/toolkit/UIPackage';
import { GEvent } from './GEvent';
import { GInputProcessor } from './GInputProcessor';
import { GUIConfig } from './GUIConfig';

/** Moves the content of a component behind its view. */
export class GScrollPane extends ScrollMotion {
  readonly maskNode: SceneNode;
  header: GObject | undefined;
  footer: GObject | undefined;
  pageController: GController | undefined;
  pageMode = false;
  private scrollType: number = SCROLL_TYPE.vertical;
  private barDisplay: number = SCROLL_BARS.visible;
  private margin = { top: 0, bottom: 0, left: 0, right: 0 };
  private vertical: GScrollBar | undefined;
  private horizontal: GScrollBar | undefined;
  /**
   * The footer is stretched along this axis whenever the pane is laid out.
   */
  private refreshAxis: 'x' | 'y' = 'y';

  constructor(owner: ScrollMotion['owner']) {
    super(owner);
    const node = new PartNode('ScrollPane');
    node.layer = GUIConfig.defaultUILayer;
    node.addComponent(Transform2D).setAnchorPoint(0, 1);
    node.addComponent(Mask);
    this.maskNode = node;
    // The mask becomes the owner's first child, so the bars that `makeBar` appends later are drawn
    // above the content.
    owner.node.insertChild(node, 0);
    node.addChild(owner.container);
    owner.on(GEvent.TOUCH_BEGIN, this.onTouchBegin, this);
    owner.on(GEvent.TOUCH_MOVE, this.onTouchMove, this);
    owner.on(GEvent.TOUCH_END, this.onTouchEnd, this);
    // Read once, while the pane is built: switching the wheel on later doesn't reach panes that
    // exist already.
    if (GInputProcessor.EnableMouseWheelEvent) owner.on(GEvent.MOUSE_WHEEL, this.onMouseWheel, this);
  }

  /**
   * The reads must keep their order and number, as each one moves the reader on to the next value.
   */
  setup(reader: BlockReader): void {
    this.scrollType = reader.byte();
    this.barDisplay = reader.byte() || SCROLL_BARS.visible;
    const flags = reader.int32();
    // The flags can only switch an effect off; without them the inherited value stays.
    if (flags & SCROLL_FLAG.noTouch) this.touchEffect = false;
    if (flags & SCROLL_FLAG.noBounce) this.bouncebackEffect = false;
    if (reader.bool()) {
      // The properties are evaluated as written, so top, bottom, left, right is also the order of
      // the stored numbers.
      this.margin = {
        top: reader.int32(),
        bottom: reader.int32(),
        left: reader.int32(),
        right: reader.int32(),
      };
    }
    this.refreshAxis = this.scrollType === SCROLL_TYPE.horizontal ? 'x' : 'y';
    // Both addresses are read even if no bar is wanted, because those of header and footer come
    // after them.
    const verticalUrl = reader.string() || GUIConfig.verticalScrollBar;
    const horizontalUrl = reader.string() || GUIConfig.horizontalScrollBar;
    if (this.barDisplay !== SCROLL_BARS.hidden) {
      if (this.scrollType !== SCROLL_TYPE.horizontal) this.vertical = this.makeBar(verticalUrl, true);
      if (this.scrollType !== SCROLL_TYPE.vertical) this.horizontal = this.makeBar(horizontalUrl, false);
    }
    this.header = this.makeEnd(reader.string(), 'header');
    this.footer = this.makeEnd(reader.string(), 'footer');
    this.ownerResized();
  }

  /**
   * Without an address, or if it yields something other than a scroll bar, the pane goes on
   * without that bar, whereas `makeEnd` throws when nothing can be created.
   */
  private makeBar(url: string | undefined, vertical: boolean): GScrollBar | undefined {
    const bar = url ? UIPackage.createObjectFromURL(url) : undefined;
    if (!(bar instanceof GScrollBar)) return undefined;
    bar.setScrollPane(this, vertical);
    this.owner.node.addChild(bar.node);
    return bar;
  }

  /** Header and footer lie behind the content. */
  private makeEnd(url: string | undefined, part: 'header' | 'footer'): GObject | undefined {
    if (!url) return undefined;
    const end = UIPackage.createObjectFromURL(url);
    if (!end) throw new Error(`cannot create scrollPane ${part} from ${url}`);
    // Index 0 lies before the container. The footer is made second and so ends up behind the
    // header.
    this.maskNode.insertChild(end.node, 0);
    return end;
  }

  /**
   * Takes a point in the owner's coordinates and asks bars, header and footer first, each in its
   * own coordinates. Elsewhere the owner itself is hit, with the right and bottom edges excluded:
   * at width 100, x = 99 hits and x = 100 doesn't.
   */
  hitTest(x: number, y: number): GObject | undefined {
    const parts = [this.vertical, this.horizontal, this.header, this.footer];
    for (const part of parts) {
      if (!part?.node?.activeInHierarchy) continue;
      const at = this.owner.localToGlobal(x, y);
      const local = part.globalToLocal(at.x, at.y);
      const hit = part.hitTest(local.x, local.y);
      if (hit) return hit;
    }
    const { width, height } = this.owner;
    return x >= 0 && y >= 0 && x < width && y < height ? this.owner : undefined;
  }

  protected resize(): void {
    const { owner, margin, vertical, horizontal, view, content, overlap } = this;
    const barWidth = vertical?.width ?? 0;
    const barHeight = horizontal?.height ?? 0;
    view.x = Math.max(0, owner.width - margin.left - margin.right - barWidth);
    view.y = Math.max(0, owner.height - margin.top - margin.bottom - barHeight);
    // With automatic bars an axis counts as scrolling only if the content exceeds the view, which
    // has already given up the bar's place. Owner 100 wide, bar 10: the view is 90, and if the
    // height fits, the mask gets 90 + 10 = 100.
    const onDemand = this.barDisplay === SCROLL_BARS.auto;
    const scrollsX = this.scrollType !== SCROLL_TYPE.vertical && !(onDemand && content.x <= view.x);
    const scrollsY = this.scrollType !== SCROLL_TYPE.horizontal && !(onDemand && content.y <= view.y);
    // The share of the content that is in view: 200 of 800 gives 0.25. Empty content gives 0
    // instead of a division by zero.
    vertical?.setDisplayPerc(content.y === 0 ? 0 : Math.min(1, view.y / content.y));
    horizontal?.setDisplayPerc(content.x === 0 ? 0 : Math.min(1, view.x / content.x));
    // A bar that isn't needed leaves its place to the content.
    this.maskNode.transform2D!.setContentSize(
      view.x + (scrollsY ? 0 : barWidth),
      view.y + (scrollsX ? 0 : barHeight),
    );
    // Rounded up, so that a fraction at the end can still be reached: content 250.4 in a view of
    // 200 gives 51. An axis that the type excludes gets 0.
    overlap.x = this.scrollType === SCROLL_TYPE.vertical ? 0 : Math.ceil(Math.max(0, content.x - view.x));
    overlap.y = this.scrollType === SCROLL_TYPE.horizontal ? 0 : Math.ceil(Math.max(0, content.y - view.y));
    this.clampPosition();
    if (this.footer) {
      if (this.refreshAxis === 'y') this.footer.height = view.y;
      else this.footer.width = view.x;
    }
    this.placeParts(scrollsX, scrollsY);
    if (this.pageMode) this.updatePage();
  }

  private placeParts(scrollsX: boolean, scrollsY: boolean): void {
    const { owner, margin, vertical, horizontal } = this;
    // Distances from the owner's pivot to its left and top edges. The mask's node counts y
    // upwards, the bars count it downwards, hence the changed sign: a 100 by 200 owner with pivot
    // 0.5 has its mask at y = 100 less the margin, its vertical bar at y = -100.
    const left = -owner.pivotX * owner.width;
    const top = owner.pivotY * owner.height;
    this.maskNode.setPosition(left + margin.left, top - margin.top);
    if (vertical) {
      vertical.height = owner.height;
      vertical.setPosition(left + owner.width - vertical.width, -top);
      vertical.visible = scrollsY;
    }
    if (horizontal) {
      horizontal.width = owner.width;
      horizontal.setPosition(left, -top + owner.height - horizontal.height);
      horizontal.visible = scrollsX;
    }
    this.moved();
  }

  protected override moved(): void {
    this.vertical?.setScrollPerc(this.percY);
    this.horizontal?.setScrollPerc(this.percX);
    if (this.pageMode) this.updatePage();
  }

  private updatePage(): void {
    const { pageController, view } = this;
    if (!pageController) return;
    const across = this.scrollType === SCROLL_TYPE.horizontal;
    const length = across ? view.x : view.y;
    // The nearest page: position 460 with pages of 300 is 1.53 and selects page 2. A view without
    // length is passed over, since the division would give no usable index.
    if (length) pageController.selectedIndex = Math.round((across ? this.posX : this.posY) / length);
  }
}
