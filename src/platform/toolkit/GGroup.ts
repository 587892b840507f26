/*
 * Keeps a set of sibling objects together and takes its own size and place from them. Changes to
 * members only mark the bounds as old; the work is done when somebody reads width or height or
 * calls ensureBounds. Moving the group moves its members by the same distance. The busy flag
 * separates the two directions, so that a move made by the group itself isn't answered by another.
 */
import { Rect } from '../math/Rect';
import type { BlockReader } from './BlockReader';
import { GObject } from './GObject';

/** Children of one component that are moved, hidden and lined up together. They stay children of the component. */
export class GGroup extends GObject {
  layout: 'none' | 'column' | 'row' = 'none';
  lineGap = 0;
  columnGap = 0;
  private readonly members: GObject[] = [];
  /**
   * The bounds no longer match the members.
   */
  private old = false;
  private busy = false;

  override setup_beforeAdd(reader: BlockReader): void {
    super.setup_beforeAdd(reader);
    const { layout, gap = 0 } = reader.form;
    if (layout === 'column' || layout === 'row') this.layout = layout;
    [this.lineGap, this.columnGap] = typeof gap === 'number' ? [gap, gap] : gap;
  }

  addMember(member: GObject): void {
    if (this.members.includes(member)) return;
    this.members.push(member);
    member.group = this;
    member.refreshActive();
    this.old = true;
  }
  removeMember(member: GObject): void {
    const index = this.members.indexOf(member);
    if (index >= 0) this.members.splice(index, 1);
    member.group = undefined;
    member.refreshActive();
    this.old = true;
  }
  memberMoved(): void {
    if (!this.busy) this.old = true;
  }

  override get width(): number {
    this.ensureBounds();
    return this._width;
  }
  /**
   * An override with a getter alone would hide the inherited setter, so it is passed on here.
   */
  override set width(value: number) {
    super.width = value;
  }
  override get height(): number {
    this.ensureBounds();
    return this._height;
  }
  override set height(value: number) {
    super.height = value;
  }

  /** Lines the shown members up and takes their bounds; costs nothing while none has changed. */
  ensureBounds(): void {
    if (!this.old || this.busy) return;
    this.busy = true;
    // Cleared before the lining up; moves made meanwhile don't set it again, as memberMoved does
    // nothing while busy.
    this.old = false;
    const shown = this.members.filter((member) => !member.isDisposed && member.isShown);
    if (this.layout !== 'none') this.lineUp(shown);
    const bounds = boundsOf(shown);
    if (shown.length) {
      // Runs while busy, so handlePositionChanged leaves the members where they are.
      this.setPosition(bounds.x, bounds.y);
      this.setSize(bounds.width, bounds.height);
    } else this.setSize(0, 0);
    this.busy = false;
  }

  /** Lines the shown members up in the middle of the parent's width. */
  moveToMiddle(): void {
    // Must come first: the shift is measured from x, which may be out of date until the bounds are
    // taken.
    this.ensureBounds();
    this.x = (this.parent!.width - this.width) / 2;
  }

  override refreshActive(): void {
    super.refreshActive();
    for (const member of this.members) member.refreshActive();
  }

  /** Where listeners wait for touches, the whole area is hit. */
  override hitTest(x: number, y: number): GObject | undefined {
    const listens =
      this.hasListener('fui_touch_begin') ||
      this.hasListener('fui_click') ||
      this.hasListener('fui_touch_end');
    return listens ? super.hitTest(x, y) : undefined;
  }

  protected override handlePositionChanged(dx: number, dy: number): void {
    // During construction the members keep the places that their own forms gave them.
    if (this.busy || this.underConstruct) return;
    this.busy = true;
    for (const member of this.members) member.setPosition(member.x + dx, member.y + dy);
    this.busy = false;
  }
  protected override _ended(): void {
    for (const member of this.members) member.group = undefined;
  }

  private lineUp(shown: readonly GObject[]): void {
    let at = this.layout === 'row' ? this.x : this.y;
    for (const member of shown) {
      if (this.layout === 'row') {
        // Works by the left edge, so a pivot doesn't matter. With the group at x 10, widths 30 and
        // 20 and a gap of 5, the left edges come to 10 and 45.
        member.x += at - member.left;
        at += member.width + this.columnGap;
      } else {
        member.y += at - member.top;
        at += member.height + this.lineGap;
      }
    }
  }
}

/**
 * With no objects the results are infinite, so the caller uses them only when a member is shown.
 */
function boundsOf(objects: readonly GObject[]): Rect {
  const x = Math.min(...objects.map((o) => o.left));
  const y = Math.min(...objects.map((o) => o.top));
  const right = Math.max(...objects.map((o) => o.left + o.width));
  const bottom = Math.max(...objects.map((o) => o.top + o.height));
  return new Rect(x, y, right - x, bottom - y);
}
