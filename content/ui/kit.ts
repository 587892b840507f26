import type { ChildForm, ComponentForm, ScrollForm } from '../../src/platform/toolkit/PackageForm';
import { COLOR, type KeyColor } from './skin';

export { COLOR } from './skin';

type Box = NonNullable<ChildForm['box']>;
type More = Partial<ChildForm>;

/** A text that shrinks rather than leave its box. Light on dark, in the middle of its height. */
export const text = (name: string, words: string, box: Box, more: More = {}): ChildForm => ({
  name,
  kind: 'text',
  text: words,
  box,
  fontSize: 28,
  color: COLOR.text,
  auto: 'shrink',
  ...more,
});
/** A text in the middle of its box. */
export const centred = (name: string, words: string, box: Box, more: More = {}): ChildForm =>
  text(name, words, box, { align: 'center', ...more });

/** Lines are broken, and the box takes the height that they need. */
export const richText = (name: string, words: string, box: Box, more: More = {}): ChildForm => ({
  name,
  kind: 'richtext',
  text: words,
  box,
  fontSize: 26,
  color: COLOR.text,
  leading: 8,
  auto: 'height',
  ...more,
});

/** A picture of the common look. */
export const image = (picture: string, box: Box, more: More = {}): ChildForm => ({
  kind: 'image',
  src: `ui://base/${picture}`,
  box,
  ...more,
});

/** The smallest screen; a full panel is drawn for it and grows from there. */
export const SCREEN: [number, number] = [720, 1280];

/** A picture as large as the largest screen; a smaller one shows its middle. */
export const backdrop = (src: string): ChildForm => ({
  kind: 'image',
  src,
  box: [-120, -200, 960, 1680],
  follow: 'center',
});

/** For views that bind a GButton. */
export const button = (
  name: string,
  words: string,
  box: Box,
  color: KeyColor = 'Gold',
  more: More = {},
): ChildForm => ({ name, src: `ui://base/Button${color}`, text: words, box, ...more });

/** Looks the same, for views that bind a GLabel and take its clicks. */
export const labelButton = (
  name: string,
  words: string,
  box: Box,
  color: KeyColor = 'Gold',
  more: More = {},
): ChildForm => ({ name, src: `ui://base/LabelButton${color}`, text: words, box, ...more });

/** The common frame of a dialog, with its title on a ribbon; it fills the component. */
export const frame = (title: string, size: readonly [number, number]): ChildForm => ({
  name: 'frame',
  src: 'ui://base/Frame',
  text: title,
  box: [0, 0, size[0], size[1]],
  follow: 'fill',
});

/** Scrolls up and down; a thin bar in the last 14 units of the width tells when there is more to see. */
export const WITH_BAR: ScrollForm = { type: 'vertical', bars: 'auto', verticalBar: 'ui://base/ScrollBar' };

/** The child "body" comes up a little and fades in, and goes the same way. The shade behind it does not move. */
export const POP: ComponentForm['transitions'] = {
  in: {
    tracks: [
      { target: 'body', prop: 'alpha', from: 0, to: 1, for: 0.15 },
      { target: 'body', prop: 'scale', from: 0.85, to: 1, for: 0.25, ease: 'backOut' },
    ],
  },
  out: {
    tracks: [
      { target: 'body', prop: 'alpha', from: 1, to: 0, for: 0.12 },
      { target: 'body', prop: 'scale', from: 1, to: 0.92, for: 0.12 },
    ],
  },
};

interface DialogPlan extends Omit<ComponentForm, 'size'> {
  size: [number, number];
  title: string;
}
/** A dialog in the common frame. Its own children begin below the title, at y 70; views find them by name all the same. */
export const dialog = ({ title, size, children = [], ...more }: DialogPlan): ComponentForm => ({
  size,
  transitions: POP,
  opaque: false,
  children: [
    {
      name: 'body',
      box: [0, 0, ...size],
      pivot: [0.5, 0.5],
      follow: 'fill',
      children: [frame(title, size), ...children],
    },
  ],
  ...more,
});
