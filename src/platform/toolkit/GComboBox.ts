/*
 * Steps through a list of texts and shows the current one as the button's title. Taps,
 * selectedIndex and value all meet in the selectedIndex setter, which keeps index and title
 * together; only a tap emits STATUS_CHANGED.
 */
import type { BlockReader } from './BlockReader';
import { GButton } from './GButton';
import { UI_EVENT } from './uiEvents';

/** Shows one of several texts. A tap goes on to the next one. */
export class GComboBox extends GButton {
  items: readonly string[] = [];
  values: readonly string[] = [];
  private index = -1;

  override setup_afterAdd(reader: BlockReader): void {
    super.setup_afterAdd(reader);
    const { items, values } = reader.form;
    this.items = items ?? [];
    this.values = values ?? [];
    if (this.items.length) this.selectedIndex = 0;
    this.onClick(this.next, this);
  }

  get selectedIndex(): number {
    return this.index;
  }
  set selectedIndex(value: number) {
    if (value === this.index) return;
    this.index = value;
    this.title = this.items[value] ?? '';
  }
  get value(): string | undefined {
    return this.values[this.index];
  }
  set value(value: string | undefined) {
    // An unknown value gives −1, which empties the title.
    this.selectedIndex = value === undefined ? -1 : this.values.indexOf(value);
  }

  private next(): void {
    if (this.items.length < 2) return;
    // With three items, index 2 goes to 0; from −1 the first tap shows item 0.
    this.selectedIndex = (this.index + 1) % this.items.length;
    this.emit(UI_EVENT.STATUS_CHANGED, this);
  }
}
