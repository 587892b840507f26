import { frame } from '../engine/frame';
import { guard } from '../engine/guard';
import { BlockReader } from './BlockReader';
import { scrollBlock } from './blocksOf';
import { GComponent } from './GComponent';
import type { GObject } from './GObject';
import { GUIObjectFactory } from './GUIObjectFactory';
import { plainRow } from './layoutOf';
import type { ChildForm } from './PackageForm';
import { type PointerEvent, UI_EVENT } from './uiEvents';

export type ListLayout = 'column' | 'row' | 'grid';
type Size = { width: number; height: number };

/**
 * Rows made from one component, or from several. Every row has an item; a virtual list makes only the rows in view
 * and uses them again for other items.
 */
export class GList<Row = any> extends GComponent {
  /** Fills a row; it may also give the row another size. */
  itemRenderer: ((index: number, row: Row) => void) | undefined;
  /** The row component of an item, when it isn't the same for all. */
  itemProvider: ((index: number) => string) | undefined;
  /** Address of the row component. */
  defaultItem = '';
  layout: ListLayout = 'column';
  /** Rows side by side in a grid; 0: as many as fit. */
  columnCount = 0;
  /** Lines that leave room lie in the middle of the width. */
  centred = false;
  lineGap = 0;
  columnGap = 0;

  private _virtual = false;
  private count = 0;
  /** The size of each item's row when it was last in view. */
  private sizes: (Size | undefined)[] = [];
  private estimate: Size | undefined;
  /** The rows in view, by item. */
  private readonly rows = new Map<number, GObject>();
  private readonly pool = new Map<string, GObject[]>();
  private readonly urls = new WeakMap<GObject, string>();
  private places: { x: number; y: number }[] = [];
  private busy = false;
  private layoutOld = false;

  // ---- building ----

  override setup_beforeAdd(reader: BlockReader): void {
    super.setup_beforeAdd(reader);
    const { form } = reader;
    if (form.layout === 'row' || form.layout === 'grid') this.layout = form.layout;
    this.centred = form.align === 'center';
    this.columnCount = form.columns ?? 0;
    const { gap = 0 } = form;
    [this.lineGap, this.columnGap] = typeof gap === 'number' ? [gap, gap] : gap;
    this.defaultItem = form.row ?? '';
    this._virtual = form.virtual ?? false;
    const scroll = form.scroll ?? (this.layout === 'row' ? 'horizontal' : 'vertical');
    if (scroll !== 'none') this.addScrollPane(new BlockReader({ 7: scrollBlock(scroll) }));
    if (form.rows) this.placeRows(form.rows);
  }

  private placeRows(rows: NonNullable<ChildForm['rows']>): void {
    this.count = rows.length;
    rows.forEach((form, index) => {
      const row = this.takeRow(index, form.src ?? this.defaultItem);
      if (form.name) row.name = form.name;
      if (form.text !== undefined) row.text = form.text;
      if (form.icon !== undefined) row.icon = form.icon;
      this.rows.set(index, row);
    });
    this.layOut();
  }

  // ---- items ----

  get virtual(): boolean {
    return this._virtual;
  }
  /** Only the rows in view are made from now on. */
  setVirtual(): void {
    if (this._virtual) return;
    this._virtual = true;
    this.dropRows();
    this.numItems = 0;
  }

  get numItems(): number {
    return this.count;
  }
  /**
   * Renders at once, also when the number is the same. A sibling that is named like the list, with "None" behind it,
   * shows only while there are no items.
   */
  set numItems(value: number) {
    const count = Math.max(0, Math.floor(value) || 0);
    this.count = count;
    const none = this.parent?.getChild(`${this.name}None`);
    if (none) none.visible = !count;
    if (this.sizes.length > count) this.sizes.length = count;
    for (const [index, row] of [...this.rows]) if (index >= count) this.putBack(index, row);
    this.render(true);
  }
  /** Shows one row for each item. */
  fill<T>(items: readonly T[], render: (row: Row, item: T, index: number) => void): void {
    this.itemRenderer = (index, row) => render(row, items[index], index);
    this.numItems = items.length;
  }
  /** Renders the rows in view again. */
  refresh(): void {
    this.render(true);
  }

  /** The row that shows an item now, or none. */
  rowOf<T extends GObject = GObject>(index: number): T | undefined {
    return this.rows.get(index) as T | undefined;
  }
  /** The item that a row shows; −1 when it is no row of this list. */
  indexOf(row: GObject | undefined): number {
    for (const [index, known] of this.rows) if (known === row) return index;
    return -1;
  }
  childIndexToItemIndex(childIndex: number): number {
    return this.indexOf(this.getChildAt(childIndex));
  }
  itemIndexToChildIndex(index: number): number {
    const row = this.rows.get(index);
    return row ? this.getChildIndex(row) : -1;
  }

  /** Adds one more row to a plain list. */
  addItem<T extends GObject = GObject>(url = this.defaultItem): T {
    const index = this.count++;
    const row = this.takeRow(index, url);
    this.rows.set(index, row);
    this.boundsChanged();
    return row as T;
  }

  // ---- scrolling and size ----

  scrollToView(index: number, animated = false, first = false): void {
    this.ensureLayout();
    const place = this.places[index];
    if (!place || !this.scrollPane) return;
    this.scrollPane.scrollToView({ ...place, ...this.sizeOf(index) }, animated, first);
  }
  scrollTop(animated = false): void {
    this.scrollPane?.scrollTo(0, 0, animated);
  }
  /** Takes the height, or in a row the width, that shows the first so many items, or all. */
  resizeToFit(count = this.count): void {
    const across = this.layout === 'row';
    // Rows that come into view now may be larger or smaller than thought.
    for (let turn = 0; turn < 20; turn++) {
      this.ensureLayout();
      let length = 0;
      for (let i = 0; i < Math.min(count, this.count); i++) {
        const place = this.places[i];
        const size = this.sizeOf(i);
        length = Math.max(length, across ? place.x + size.width : place.y + size.height);
      }
      if (length === (across ? this.width : this.height)) return;
      if (across) this.width = length;
      else this.height = length;
    }
  }

  // ---- rows ----

  private render(all: boolean): void {
    if (this.busy || this.isDisposed) return;
    this.busy = true;
    if (this._virtual) this.renderView(all);
    else {
      for (let i = 0; i < this.count; i++) this.show(i);
      this.layOut();
    }
    this.busy = false;
  }

  /** Rows may turn out larger or smaller than thought, so the view is filled until nothing is missing. */
  private renderView(all: boolean): void {
    if (this.count && !this.estimate) this.measureFirst();
    const fresh = new Set<number>();
    for (let turn = 0; turn < 50; turn++) {
      this.layOut();
      const [from, to] = this.range();
      for (const [index, row] of [...this.rows]) if (index < from || index >= to) this.putBack(index, row);
      let changed = false;
      for (let i = from; i < to; i++) {
        if (this.rows.has(i) && (!all || fresh.has(i))) continue;
        fresh.add(i);
        const before = this.sizeOf(i);
        this.show(i);
        const after = this.sizeOf(i);
        if (before.width !== after.width || before.height !== after.height) changed = true;
      }
      if (!changed) break;
    }
    this.layOut();
    this.order();
  }

  private measureFirst(): void {
    const row = this.takeRow(0, this.urlOf(0));
    this.estimate = { width: row.width, height: row.height };
    this.giveBack(row);
  }

  private show(index: number): void {
    const url = this.urlOf(index);
    let row = this.rows.get(index);
    if (row && this.urls.get(row) !== url) {
      this.putBack(index, row);
      row = undefined;
    }
    if (!row) {
      row = this.takeRow(index, url);
      this.rows.set(index, row);
    }
    guard(() => this.itemRenderer?.(index, row as Row));
    if (this.rows.get(index) === row && !row.isDisposed) {
      this.sizes[index] = { width: row.width, height: row.height };
    }
  }

  private urlOf(index: number): string {
    return this.itemProvider?.(index) ?? this.defaultItem;
  }

  private takeRow(index: number, url: string): GObject {
    let row = this.pool.get(url)?.pop();
    if (!row) {
      row = GUIObjectFactory.fromUrl(url) ?? GUIObjectFactory.fromItem(plainRow(this._width));
      row.touchable = true;
      row.onClick(this.clickRow, this);
      this.urls.set(row, url);
    }
    this.addChildAt(row, this._virtual ? this.numChildren : index);
    return row;
  }
  private clickRow(event: PointerEvent): void {
    for (const row of this.rows.values()) {
      if (row.node === event.currentNode) {
        this.emit(UI_EVENT.CLICK_ITEM, row, event);
        return;
      }
    }
  }

  private putBack(index: number, row: GObject): void {
    this.rows.delete(index);
    if (!row.isDisposed) this.giveBack(row);
  }
  private giveBack(row: GObject): void {
    this.removeChild(row);
    const url = this.urls.get(row) ?? '';
    const kept = this.pool.get(url);
    if (kept) kept.push(row);
    else this.pool.set(url, [row]);
  }
  private dropRows(): void {
    for (const [index, row] of [...this.rows]) this.putBack(index, row);
    this.sizes = [];
    this.estimate = undefined;
  }

  /** Children in the order of their items, so that a child's index says which row comes where. */
  private order(): void {
    const wanted = [...this.rows].sort((a, b) => a[0] - b[0]);
    wanted.forEach(([, row], at) => {
      if (this.children[at] !== row) this.setChildIndex(row, at);
    });
  }

  // ---- places ----

  private sizeOf(index: number): Size {
    return this.sizes[index] ?? this.estimate ?? { width: 0, height: 0 };
  }

  private layOut(): void {
    this.layoutOld = false;
    const { lineGap, columnGap, layout } = this;
    const places: { x: number; y: number }[] = [];
    if (!this._virtual) {
      for (const [index, row] of this.rows) this.sizes[index] = { width: row.width, height: row.height };
    }
    const viewWidth = this.scrollPane?.viewWidth || this._width;
    let x = 0;
    let y = 0;
    let line = 0;
    let inLine = 0;
    let right = 0;
    for (let i = 0; i < this.count; i++) {
      const size = this.sizeOf(i);
      if (layout === 'grid') {
        const full = this.columnCount ? inLine >= this.columnCount : x + size.width > viewWidth + 0.5;
        if (inLine && full) {
          x = 0;
          y += line + lineGap;
          line = 0;
          inLine = 0;
        }
      }
      places.push({ x, y });
      right = Math.max(right, x + size.width);
      if (layout === 'column') y += size.height + lineGap;
      else x += size.width + columnGap;
      if (layout !== 'column') line = Math.max(line, size.height);
      inLine++;
    }
    if (this.centred && layout !== 'column') this.centre(places, viewWidth);
    this.places = places;
    const height = layout === 'column' ? Math.max(0, y - (this.count ? lineGap : 0)) : y + line;
    const { busy } = this;
    this.busy = true;
    for (const [index, row] of this.rows) {
      const place = places[index];
      row.setCorner(place.x, place.y);
    }
    this.scrollPane?.setContentSize(right, height);
    this.busy = busy;
  }

  private centre(places: { x: number; y: number }[], viewWidth: number): void {
    let shift = 0;
    for (let i = places.length - 1; i >= 0; i--) {
      const bEndsLine = places[i].y !== places[i + 1]?.y;
      if (bEndsLine) shift = Math.max(0, viewWidth - places[i].x - this.sizeOf(i).width) / 2;
      places[i].x += shift;
    }
  }

  /** The items whose rows are in view, from the first up to but without the last. */
  private range(): [number, number] {
    const pane = this.scrollPane;
    if (!pane) return [0, this.count];
    const across = this.layout === 'row';
    const at = across ? pane.posX : pane.posY;
    const view = across ? pane.viewWidth : pane.viewHeight;
    const start = (i: number) => (across ? this.places[i].x : this.places[i].y);
    const end = (i: number) => start(i) + (across ? this.sizeOf(i).width : this.sizeOf(i).height);
    let from = 0;
    let last = this.count;
    // Ends never come earlier than those of lines before, so the first one in view is found by halving.
    while (from < last) {
      const middle = (from + last) >> 1;
      if (at > 0 && end(middle) <= at) from = middle + 1;
      else last = middle;
    }
    let to = from;
    while (to < this.count && start(to) < at + view) to++;
    // Pulled beyond its end, the list has no item in view.
    if (this.layout === 'grid' && from < this.count)
      while (from > 0 && start(from - 1) === start(from)) from--;
    return [from, to];
  }

  /** Lines the rows up now, for one who needs their places in the frame in which a row was resized. */
  ensureLayout(): void {
    if (this.layoutOld && !this.busy && !this.isDisposed) this.layOut();
  }

  /** A row was resized outside the renderer: lined up again when somebody asks, or with the frame. */
  override boundsChanged(): void {
    if (this.busy || this.layoutOld) return;
    this.layoutOld = true;
    frame.events.once('after-update', this.ensureLayout, this);
  }
  override _scrolled(): void {
    if (this._virtual) this.render(false);
  }
  protected override handleSizeChanged(): void {
    super.handleSizeChanged();
    if (this.busy || this.underConstruct) return;
    if (this._virtual) this.render(false);
    else this.layOut();
  }
  protected override _ended(): void {
    super._ended();
    for (const rows of this.pool.values()) for (const row of rows) row.dispose();
    this.pool.clear();
    this.rows.clear();
    frame.events.off('after-update', this.ensureLayout, this);
  }
}
