/*
 * Ties values and visibility of an object to the selected page of a controller. `attachGears`
 * builds the gears from a form, registers them with their controllers through the constructors and
 * applies each at once. A `ValueGear` moves values in both directions through the table of slots:
 * `apply` writes the page's value to the object, `store` takes the object's present one. A
 * `ShowGear` only decides whether the object is shown.
 */
import { Color } from '../math/Color';
import type { GController } from './GController';
import type { GObject } from './GObject';
import type { GearForm, GearsForm } from './PackageForm';

/** What a gear keeps for each page, by slot; controls name the slot when a value of theirs changes. */
export const GEAR_SLOT = { position: 1, size: 2, look: 3, color: 4, text: 6, icon: 7 } as const;
type SlotName = keyof typeof GEAR_SLOT;

/**
 * What `read` returns has to be a value that `write` accepts, because stored values are later
 * written back.
 */
interface Slot {
  read(object: GObject): unknown;
  write(object: GObject, value: any): void;
}

const SLOTS: Readonly<Record<SlotName, Slot>> = {
  position: {
    read: (o) => [o.x, o.y],
    write: (o, [x, y]) => o.setPosition(x, y),
  },
  size: {
    read: (o) => [o.width, o.height],
    write: (o, [width, height]) => o.setSize(width, height),
  },
  look: {
    read: (o) => ({ alpha: o.alpha, rotation: o.rotation, greyed: o.greyed, touchable: o.touchable }),
    // Assigns only the entries present, so a page that names just `alpha` leaves rotation as the
    // page before left it.
    write: (o, look) => Object.assign(o, look),
  },
  color: {
    read: (o) =>
      [o.getProp('Color'), o.getProp('OutlineColor')].map((c) => (c instanceof Color ? c.clone() : c)),
    write: (o, [color, outline]) => {
      // An absent colour is skipped, so a page with a single colour leaves the outline alone.
      if (color) o.setProp('Color', color);
      if (outline) o.setProp('OutlineColor', outline);
    },
  },
  text: { read: (o) => o.text, write: (o, value) => (o.text = value) },
  icon: { read: (o) => o.icon, write: (o, value) => (o.icon = value) },
};

export interface Gear {
  apply(): void;
}

/** Keeps one value of an object for each page of a controller. */
export class ValueGear implements Gear {
  private readonly pages = new Map<string, unknown>();
  /**
   * The value shared by the pages that have none of their own.
   */
  private rest: unknown;

  constructor(
    private readonly owner: GObject,
    private readonly controller: GController,
    private readonly slot: SlotName,
    form: GearForm<unknown>,
  ) {
    for (const [page, value] of Object.entries(form.pages)) this.pages.set(page, storedValue(slot, value));
    // Has to be read before the first `apply`, while the object still has its original value.
    this.rest = SLOTS[slot].read(owner);
    controller.gears.push(this);
  }

  apply(): void {
    const page = this.controller.selectedPage;
    // Asked with `has`, so a page whose stored value is undefined does not fall back to `rest`.
    const value = this.pages.has(page) ? this.pages.get(page) : this.rest;
    // Writing runs the object's setters, which notify the gears themselves; the flag marks these
    // changes as coming from a gear.
    this.owner.gearLocked = true;
    SLOTS[this.slot].write(this.owner, value);
    this.owner.gearLocked = false;
  }
  /** Stores the present value for the page now shown. */
  store(): void {
    const value = SLOTS[this.slot].read(this.owner);
    const page = this.controller.selectedPage;
    // With an entry for page "a" only, a change made on "b" goes to `rest` and so shows on "c" as
    // well.
    if (this.pages.has(page)) this.pages.set(page, value);
    else this.rest = value;
  }
}

/** Shows an object on some pages only. */
export class ShowGear implements Gear {
  constructor(
    private readonly owner: GObject,
    private readonly tests: { controller: GController; pages: readonly string[] }[],
    private readonly any: boolean,
  ) {
    for (const { controller } of tests) controller.gears.push(this);
  }

  apply(): void {
    const holds = (test: { controller: GController; pages: readonly string[] }) =>
      test.pages.includes(test.controller.selectedPage);
    // With two tests of which one holds, the object is shown if `any` is set and hidden if not.
    this.owner.shownByGears = this.any ? this.tests.some(holds) : this.tests.every(holds);
  }
}

/** Attaches the gears of a child; those of controllers that are missing are left out. */
export function attachGears(owner: GObject, form: GearsForm): void {
  // The controllers belong to the parent, so the object has to be added to it first; without a
  // parent nothing is attached.
  const controllerOf = (name: string) => owner.parent?.findController(name);
  const tests = [form.show, form.show2].flatMap((show) => {
    const controller = show && controllerOf(show[0]);
    // The first entry names the controller and the others its pages: ["tab", "0", "2"] tests for
    // page "0" or "2" of "tab".
    return controller ? [{ controller, pages: show.slice(1) }] : [];
  });
  if (tests.length) new ShowGear(owner, tests, form.any ?? false).apply();
  for (const slot of Object.keys(GEAR_SLOT) as SlotName[]) {
    const controller = form[slot] && controllerOf(form[slot].by);
    if (!controller) continue;
    const gear = new ValueGear(owner, controller, slot, form[slot]!);
    // Indexed by slot number, so the array has gaps; a text gear sits at 6.
    (owner.gears ??= [])[GEAR_SLOT[slot]] = gear;
    gear.apply();
  }
}

function storedValue(slot: SlotName, value: unknown): unknown {
  if (slot !== 'color') return value;
  // One colour or a list both end as a list: "#ff0000" becomes one red `Color`, which `write`
  // takes as the main colour.
  return [value].flat().map((text) => Color.fromHex(String(text)));
}
