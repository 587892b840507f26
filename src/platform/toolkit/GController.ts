import type { GComponent } from './GComponent';
import type { Gear } from './gears';

/** Named pages of a component; children show, move or colour themselves by the page that is shown. */
export class GController<Page extends string = string> {
  /** Called after each change of the page. */
  onChanged: ((controller: GController) => void) | undefined;
  readonly gears: Gear[] = [];
  private index = 0;

  constructor(
    readonly name: string,
    readonly pages: string[],
    readonly parent?: GComponent,
  ) {}

  get selectedIndex(): number {
    return this.index;
  }
  /** An index without a page leaves the page as it is. */
  set selectedIndex(index: number) {
    if (index === this.index || !Number.isInteger(index) || index < 0 || index >= this.pages.length) return;
    this.index = index;
    for (const gear of this.gears) gear.apply();
    this.onChanged?.(this);
  }
  get selectedPage(): Page {
    return (this.pages[this.index] ?? '') as Page;
  }
  /** A name without a page leaves the page as it is. */
  set selectedPage(name: Page) {
    this.selectedIndex = this.pages.indexOf(String(name));
  }
  hasPage(name: string): boolean {
    return this.pages.includes(name);
  }
}
