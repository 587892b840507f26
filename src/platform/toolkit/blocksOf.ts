/*
 * Turns the readable entries of a form into numbered lists of plain values, the blocks that
 * controls read back by position. `blocksOf` serves children by their kind and `componentBlocks` a
 * component itself. Since the values carry no names, the order in each list is a contract with the
 * reading control, such as `TextBase.setup_beforeAdd`. Optional groups are led by a true or false
 * flag, and missing entries mostly get their defaults here.
 */
import { Color } from '../math/Color';
import type { Blocks } from './BlockReader';
import { COMPONENT_KIND, type ObjectKind } from './kinds';
import type { ChildForm, ComponentForm, ScrollForm } from './PackageForm';

/**
 * These numbers are positions in the lists of `TextBase`; a change on one side needs the same on
 * the other.
 */
const ALIGN = { left: 0, center: 1, right: 2 } as const;
const VALIGN = { top: 0, middle: 1, bottom: 2 } as const;
const AUTO_SIZE = { none: 0, both: 1, height: 2, shrink: 3 } as const;
export const SHAPE = { none: 0, rect: 1, ellipse: 2, polygon: 3, regular: 4 } as const;
export const SCROLL_TYPE = { horizontal: 0, vertical: 1, both: 2 } as const;
export const SCROLL_BARS = { visible: 1, auto: 2, hidden: 3 } as const;
const TITLE_TYPE = { percent: 0, valueAndMax: 1, value: 2, max: 3 } as const;

/** Flags of a scroll pane's settings. */
export const SCROLL_FLAG = { noTouch: 1, noBounce: 2 } as const;

const colorOf = (text: string | undefined, fallback = '#ffffff') => Color.fromHex(text ?? fallback);

/** The named entries of a child as the value lists that the controls read. */
export function blocksOf(form: ChildForm, kind: ObjectKind): Blocks {
  // Ready-made blocks win outright: named entries beside them are not merged in.
  if (form.blocks) return form.blocks;
  switch (kind) {
    case 'text':
    case 'richtext':
    case 'input':
      return { 4: inputBlock(form), 5: textBlock(form, kind), 6: [form.text] };
    case 'graph':
      return { 5: graphBlock(form) };
    case 'label':
      return { 6: labelBlock(form) };
    case 'progress':
      // The order is value, maximum, minimum; a bar without entries stands at 50 between 0 and
      // 100.
      return { 6: [COMPONENT_KIND.progress, form.value ?? 50, form.max ?? 100, form.min ?? 0] };
    default:
      return {};
  }
}

/** The component's own settings, as its control reads them. */
export function componentBlocks(form: ComponentForm): Blocks {
  return {
    6: [TITLE_TYPE[form.titleType ?? 'percent'], form.reverse ?? false],
    7: scrollBlock(form.scroll),
  };
}

export function scrollBlock(scroll: ScrollForm | ScrollForm['type']): unknown[] {
  // A bare type is short for a form with only that entry. With nothing given the result starts
  // with 1, 1, 0, false: vertical, visible bars, no flags, no margins.
  const form: ScrollForm = typeof scroll === 'string' ? { type: scroll } : (scroll ?? {});
  // Only an explicit false sets a flag; undefined leaves it off. Both off-switches together give 1
  // | 2 = 3.
  const flags =
    (form.touch === false ? SCROLL_FLAG.noTouch : 0) | (form.bounce === false ? SCROLL_FLAG.noBounce : 0);
  return [
    SCROLL_TYPE[form.type ?? 'vertical'],
    SCROLL_BARS[form.bars ?? 'visible'],
    flags,
    ...(form.margins ? [true, ...form.margins] : [false]),
    form.verticalBar,
    form.horizontalBar,
    form.header,
    form.footer,
  ];
}

/**
 * Entries have to stay in the order in which `TextBase` reads block 5. Two defaults depend on the
 * form: rich text reads markup and sits at the top unless told otherwise, and a box without its
 * third entry makes the text size itself both ways.
 */
function textBlock(form: ChildForm, kind: ObjectKind): unknown[] {
  return [
    form.font,
    form.fontSize ?? 24,
    colorOf(form.color),
    ALIGN[form.align ?? 'left'],
    VALIGN[form.valign ?? (kind === 'richtext' ? 'top' : 'middle')],
    form.leading ?? 3,
    form.letterSpacing ?? 0,
    form.markup ?? kind === 'richtext',
    AUTO_SIZE[form.auto ?? (form.box?.[2] === undefined ? 'both' : 'none')],
    form.underline ?? false,
    form.italic ?? false,
    form.bold ?? false,
    form.singleLine ?? false,
    ...(form.outline ? [true, colorOf(form.outline[0]), form.outline[1]] : [false]),
    ...(form.shadow ? [true, colorOf(form.shadow[0]), form.shadow[1], form.shadow[2]] : [false]),
    form.vars ?? false,
  ];
}

/**
 * Used as block 4 of texts and, after a flag, inside a label's block, so a change of its length
 * moves what follows there.
 */
const inputBlock = (form: ChildForm) => [
  form.prompt,
  undefined,
  form.maxLength ?? 0,
  0,
  form.password ?? false,
];

function graphBlock(form: ChildForm): unknown[] {
  // An explicit shape wins; otherwise points make a polygon, a non-zero `sides` a regular shape,
  // and the rest are rectangles. A radius of 8 is written as true, 8, 8, 8, 8, one for each
  // corner, and a polygon's points are preceded by their count.
  const shape = form.shape ?? (form.points ? 'polygon' : form.sides ? 'regular' : 'rect');
  return [
    SHAPE[shape],
    form.line?.[1] ?? 0,
    colorOf(form.line?.[0], '#000000'),
    colorOf(form.fill),
    ...(form.radius ? [true, form.radius, form.radius, form.radius, form.radius] : [false]),
    ...(shape === 'polygon' ? [form.points?.length ?? 0, ...(form.points ?? [])] : []),
    ...(shape === 'regular' ? [form.sides ?? 3, form.startAngle ?? 0, 0] : []),
  ];
}

function labelBlock(form: ChildForm): unknown[] {
  // Compared with undefined, so an empty prompt, a length of 0 or a password of false is enough to
  // write the input part.
  const hasInput = form.prompt !== undefined || form.maxLength !== undefined || form.password !== undefined;
  return [
    COMPONENT_KIND.label,
    form.text,
    form.icon,
    ...(form.color ? [true, colorOf(form.color)] : [false]),
    form.fontSize ?? 0,
    ...(hasInput ? [true, ...inputBlock(form)] : [false]),
    form.sound,
  ];
}
