/*
 * Draws simple controls as component forms, for children that name no component. `skinOf` settles
 * the size first, from the child's box or a default for its kind, and hands it to that kind's
 * maker. The makers share a few part builders, which take colours, font and alignment from the
 * child's form and fall back to fixed ones. The part names, such as "title", "bar" and "grip",
 * also serve as references between parts.
 */
import type { ObjectKind } from './kinds';
import type { ChildForm, ComponentForm } from './PackageForm';

const FILL = '#a5652c';
const DARK = '#00000066';

type Skin = (form: ChildForm, width: number, height: number) => Omit<ComponentForm, 'name'>;

/**
 * `more` is spread last, so a caller can replace any of these defaults, even the kind.
 */
const title = (form: ChildForm, more: ChildForm = {}): ChildForm => ({
  name: 'title',
  kind: 'text',
  text: '',
  fontSize: form.fontSize ?? 26,
  color: form.color ?? '#ffffff',
  align: form.align ?? 'center',
  valign: form.valign ?? 'middle',
  auto: 'shrink',
  follow: 'fill',
  ...more,
});
/**
 * The form's own fill beats the `fill` argument, so a caller that needs a fixed colour must
 * overwrite it in the form. The corner is a quarter of the height up to 14: a height of 24 gives
 * 6, and 64 gives 14.
 */
const back = (form: ChildForm, width: number, height: number, fill = FILL): ChildForm => ({
  name: 'back',
  kind: 'graph',
  box: [0, 0, width, height],
  fill: form.fill ?? fill,
  line: form.line,
  radius: form.radius ?? Math.min(14, height / 4),
  follow: 'fill',
});
/**
 * A list, so that a form without an icon adds nothing when spread.
 */
const icon = (form: ChildForm, width: number, height: number): ChildForm[] =>
  form.icon === undefined
    ? []
    : [{ name: 'icon', kind: 'loader', fit: 'scale', box: [4, 4, width - 8, height - 8], follow: 'fill' }];

const SKINS: Partial<Record<ObjectKind, Skin>> = {
  // The gear's `by` names the controller declared here, and its page names must match too. "up"
  // has no entry.
  button: (form, width, height) => ({
    type: 'button',
    controllers: { button: ['up', 'down', 'disabled'] },
    children: [
      {
        ...back(form, width, height),
        gears: { look: { by: 'button', pages: { down: { alpha: 0.7 }, disabled: { alpha: 0.4 } } } },
      },
      ...icon(form, width, height),
      title(form, { box: [6, 2, width - 12, height - 4] }),
    ],
  }),
  // The backing is added only for a form with a fill. A prompt, even an empty one, turns the title
  // into an input that starts at the left.
  label: (form, width, height) => ({
    type: 'label',
    children: [
      ...(form.fill ? [back(form, width, height)] : []),
      ...icon(form, width, height),
      title(form, {
        box: [0, 0, width, height],
        ...(form.prompt === undefined ? {} : { kind: 'input', auto: 'none', align: form.align ?? 'left' }),
      }),
    ],
  }),
  // The track is always dark, so the form's fill colours the bar. The bar drops `follow`, which
  // would tie it to the full size. Text is 60% of the height but at least 12: a height of 24 gives
  // 14.4.
  progress: (form, width, height) => ({
    type: 'progress',
    children: [
      { ...back({ ...form, fill: DARK }, width, height) },
      { ...back(form, width, height, '#4caf50'), name: 'bar', follow: undefined },
      title(form, { box: [0, 0, width, height], fontSize: form.fontSize ?? Math.max(12, height * 0.6) }),
    ],
  }),
  // The grip is as wide as the slider is high, and starts at the right end: 300 by 32 puts it at x
  // 268. It follows the part named "bar", so that name must stay.
  slider: (form, width, height) => ({
    type: 'slider',
    children: [
      back({ ...form, fill: DARK }, width, height),
      { ...back(form, width, height), name: 'bar', follow: undefined },
      {
        name: 'grip',
        kind: 'graph',
        shape: 'ellipse',
        fill: '#ffffff',
        box: [width - height, 0, height, height],
        follow: { center: 'bar.right' },
        touchable: true,
      },
    ],
  }),
  combo: (form, width, height) => ({
    type: 'combo',
    children: [back(form, width, height), title(form, { box: [6, 0, width - 12, height] })],
  }),
  scrollbar: (_form, width, height) => ({
    type: 'scrollbar',
    children: [
      { name: 'bar', kind: 'graph', box: [0, 0, width, height], fill: '#00000033', follow: 'fill' },
      { name: 'grip', kind: 'graph', box: [0, 0, width, height], fill: '#ffffff99', touchable: true },
    ],
  }),
};

/**
 * Every kind in `SKINS` needs an entry here, because `skinOf` reads it without a check.
 */
const SIZES: Partial<Record<ObjectKind, [number, number]>> = {
  button: [200, 64],
  label: [200, 40],
  progress: [300, 24],
  slider: [300, 32],
  combo: [200, 48],
  scrollbar: [12, 200],
};

/** The look of a button, bar and the like whose component the package does not name. */
export function skinOf(kind: ObjectKind, form: ChildForm): ComponentForm | undefined {
  const skin = SKINS[kind];
  if (!skin) {
    // Without a skin, only a form that has `children` yields a component; an empty list is enough.
    // Its size falls back to 0 by 0.
    const { name = kind, children, opaque, scroll } = form;
    return (
      children && {
        name,
        size: sizeOf(form, [0, 0]),
        children,
        opaque,
        scroll: scroll === 'none' ? undefined : scroll,
      }
    );
  }
  const size = sizeOf(form, SIZES[kind]!);
  return { name: kind, size, ...skin(form, size[0], size[1]) };
}

/**
 * Width and height fall back separately, and a 0 in the box is kept.
 */
const sizeOf = (form: ChildForm, [width, height]: [number, number]): [number, number] => [
  form.box?.[2] ?? width,
  form.box?.[3] ?? height,
];
