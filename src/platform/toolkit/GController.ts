import type { GComponent } from './GComponent';
import type { Gear } from './gears';

/** Named pages of a component; children show, move or colour themselves by the page that is shown. */
export class GController<Page extends string = string> {
  /** Called after each change of the page. */
  onChanged: ((controller: GController) => void) | undefined;
  readonly gears: Gear[] = [];
  private index = 0;
  private previous = 0;
  /** Given no pages, as in placeholder layouts, it takes over each page that it is asked for. */
  private readonly open: boolean;

  constructor(
    readonly name: string,
    readonly pages: string[],
    readonly parent?: GComponent,
  ) {
    this.open = !pages.length;
  }

  get pageCount(): number {
    return this.pages.length;
  }
  get selectedIndex(): number {
    return this.index;
  }
  /** An index without a page leaves the page as it is. */
  set selectedIndex(index: number) {
    if (this.open && Number.isInteger(index) && index >= 0 && index < 100) {
      while (this.pages.length <= index) this.pages.push('');
    }
    if (index === this.index || !Number.isInteger(index) || index < 0 || index >= this.pages.length) return;
    this.previous = this.index;
    this.index = index;
    for (const gear of this.gears) gear.apply();
    this.onChanged?.(this);
  }
  get selectedPage(): Page {
    return (this.pages[this.index] ?? '') as Page;
  }
  /** A name without a page leaves the page as it is. */
  set selectedPage(name: Page) {
    const text = String(name);
    let index = this.pages.indexOf(text);
    if (index < 0 && this.open) {
      index = this.pages.indexOf('');
      if (index < 0) index = this.pages.length;
      this.pages[index] = text;
    }
    this.selectedIndex = index;
  }
  get previousIndex(): number {
    return this.previous;
  }
  get previousPage(): string {
    return this.pages[this.previous] ?? '';
  }
  hasPage(name: string): boolean {
    return this.open || this.pages.includes(name);
  }
}
