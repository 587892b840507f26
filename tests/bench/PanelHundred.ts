/*
 * Makes a panel class and the package form that describes it from one list of names, so that each
 * binding finds a child of the same name. BINDINGS feeds the class and HUNDRED the package.
 */
import { GButton } from '../../src/platform/toolkit/GButton';
import { GImage } from '../../src/platform/toolkit/GImage';
import { GLoader } from '../../src/platform/toolkit/GLoader';
import { GTextField } from '../../src/platform/toolkit/GTextField';
import type { ChildForm, PackageForm } from '../../src/platform/toolkit/PackageForm';
import { GGraph } from '../../src/ui/controls/GGraph';
import { GLabel } from '../../src/ui/controls/GLabel';
import { GRichTextField } from '../../src/ui/controls/GRichTextField';
import { type Binding, bound, view } from '../../src/ui/view';
import { CustomPanelBase } from '../../src/ui/views/CustomPanelBase';

/**
 * The kind goes into the form and the binding into the class, so both halves of a pair must fit.
 * Repeats set the mix: of 100 children 30 are text, 20 are graphs and 10 are of each other kind.
 */
const KINDS: readonly (readonly [kind: ChildForm['kind'], binding: Binding])[] = [
  ['text', GTextField],
  ['text', GTextField],
  ['text', GTextField],
  ['image', GImage],
  ['graph', GGraph],
  ['graph', [GGraph, 'onClickAny']],
  ['loader', GLoader],
  ['button', [GButton, 'onClickAny']],
  ['label', GLabel],
  ['richtext', GRichTextField],
];
/**
 * The kinds take turns: CC_button13 gets KINDS[3], an image.
 */
const names = Array.from({ length: 100 }, (_, i) => [`CC_button${i}`, KINDS[i % KINDS.length]] as const);

/** Made in a loop, so the compiler knows none of them. */
const BINDINGS = Object.fromEntries(names.map(([name, [, binding]]) => [name, binding])) as Record<
  never,
  never
>;

/** A screen of a common size, for measuring: a hundred bound children of the usual kinds. */
@view
export class PanelHundred extends bound(CustomPanelBase, 'ui://hundred/PanelHundred', BINDINGS) {
  /**
   * KINDS refers to this method by a string, so a rename has to be made there too.
   */
  onClickAny(): void {}
}

/**
 * Ten children to a row: number 37 lies at x 7 * 70 = 490 and y 3 * 120 = 360. The last one ends
 * at 694 by 1144, inside the panel's 700 by 1200.
 */
export const HUNDRED: PackageForm = {
  name: 'hundred',
  items: [
    {
      name: 'PanelHundred',
      size: [700, 1200],
      children: names.map(([name, [kind]], i) => ({
        name,
        kind,
        ...(kind !== 'image' && kind !== 'loader' && kind !== 'graph' && { text: `第${i}项` }),
        box: [(i % 10) * 70, Math.floor(i / 10) * 120, 64, 64],
      })),
    },
  ],
};
