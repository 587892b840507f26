import type { ChildForm, ScrollForm } from '../../src/platform/toolkit/PackageForm';
import { COLOR } from './skin';

// For what is composed by hand, such as the battle's screen or a banner: each child names its own box.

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

/** Scrolls up and down; a thin bar in the last 14 units of the width tells when there is more to see. */
export const WITH_BAR: ScrollForm = { type: 'vertical', bars: 'auto', verticalBar: 'ui://base/ScrollBar' };
