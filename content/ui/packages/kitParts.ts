/*
 * Generates the basic controls of the package `base`: keys in several colours, progress bars,
 * round and bare buttons, a slider and a scroll bar. Small factories vary one form by colour, by
 * type and by the presence of an icon, and the package object flattens their results into one list
 * beside the pictures of the skin. Names are assembled from the same parts, so a changed prefix or
 * colour name also changes the URL by which a control is found. The pressed look depends on a
 * controller named `button`, which the factories add.
 */
import type { ChildForm, ComponentForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { fade, picture, sheetFor } from '../pictures';
import { centred, image } from '../placed';
import { BAR_COLORS, type BarColor, COLOR, KEY_COLORS, type KeyColor, SKIN } from '../skin';

/** Drawn at a quarter of its size: it has no sharp edge. */
export const sheet = sheetFor('hall', {
  hall: [
    picture(
      240,
      420,
      `${fade('hall', '#3d2a47', '#271c31', '#17111d')}
      <radialGradient id="lamp"><stop offset="0" stop-color="#ffb866" stop-opacity="0.22"/><stop offset="1" stop-color="#ffb866" stop-opacity="0"/></radialGradient>
      <rect width="240" height="420" fill="url(#hall)"/><ellipse cx="120" cy="120" rx="120" ry="120" fill="url(#lamp)"/>`,
    ),
  ],
});

/**
 * Text colours chosen against each key's face. The `Record` type makes the compiler demand an
 * entry when a `KeyColor` is added.
 */
const KEY_TITLE: Readonly<Record<KeyColor, string>> = {
  Gold: COLOR.dark,
  Dark: COLOR.text,
  Red: '#fff3e0',
  Green: '#143a1d',
  Blue: '#fff3e0',
};
/**
 * The page names are repeated in the gears of `keyOf` and in `DIMS`; renaming one here without the
 * others would lose the pressed look.
 */
const PRESSED = { button: ['up', 'down'] };
/**
 * Fades a part to 0.7 while it is pressed, for buttons that have no second picture. It needs the
 * `button` controller on its component, as `buttonOf` provides.
 */
const DIMS: Partial<ChildForm> = {
  follow: 'fill',
  gears: { look: { by: 'button', pages: { down: { alpha: 0.7 } } } },
};

/** A label shows no press of its own: a view that takes its clicks makes it shrink. */
function keyOf(color: KeyColor, type: 'button' | 'label', bIcon: boolean): ComponentForm {
  // A label has no `button` controller, so its face carries no gear and is simply shown.
  const face = (picture: string, page: string) =>
    image(picture, [0, 0, 220, 84], {
      follow: 'fill',
      ...(type === 'button' && { gears: { show: ['button', page] } }),
    });
  // Start of the title. The width below is 204 less this value, so the right edge stays at 204:
  // 140 wide beside an icon, 188 without one.
  const left = bIcon ? 64 : 16;
  // Gold, for example, yields `ButtonGold`, `IconButtonGold`, `LabelButtonGold` and
  // `LabelIconButtonGold`.
  return {
    name: `${type === 'label' ? 'Label' : ''}${bIcon ? 'Icon' : ''}Button${color}`,
    type,
    size: [220, 84],
    pivot: [0.5, 0.5],
    ...(type === 'button' && { controllers: PRESSED }),
    children: [
      face(`key${color}`, 'up'),
      ...(type === 'button' ? [face(`key${color}Down`, 'down')] : []),
      ...(bIcon
        ? [
            {
              name: 'icon',
              kind: 'loader',
              box: [20, 15, 46, 46],
              follow: { middle: 'middle' },
            } satisfies ChildForm,
          ]
        : []),
      centred('title', '', [left, 6, 204 - left, 62], {
        fontSize: 32,
        bold: true,
        markup: true,
        color: KEY_TITLE[color],
        follow: 'fill',
      }),
    ],
  };
}

/**
 * Each key ends the name of a bar and each value says what its title shows; `undefined` leaves the
 * title out.
 */
const BAR_TITLES = { Percent: 'percent', Count: 'valueAndMax', Plain: undefined } as const;

/**
 * One colour gives three bars, such as `BarGoldPercent`, `BarGoldCount` and `BarGoldPlain`. The
 * fill is inset by 4 on each side, hence 292 by 20 inside 300 by 28.
 */
const barsOf = (color: BarColor): ComponentForm[] =>
  Object.entries(BAR_TITLES).map(([name, titleType]) => ({
    name: `Bar${color}${name}`,
    type: 'progress',
    titleType,
    size: [300, 28],
    children: [
      image('barBack', [0, 0, 300, 28], { follow: 'fill' }),
      image(`bar${color}`, [4, 4, 292, 20], { name: 'bar', follow: { top: 'top', bottom: 'bottom' } }),
      ...(titleType
        ? [
            centred('title', '', [8, 0, 284, 28], {
              fontSize: 20,
              bold: true,
              follow: 'fill',
              outline: [COLOR.ink, 3],
            }),
          ]
        : []),
    ],
  }));

const buttonOf = (name: string, children: ChildForm[]): ComponentForm => ({
  name,
  type: 'button',
  size: [76, 76],
  pivot: [0.5, 0.5],
  controllers: PRESSED,
  children,
});

/** The pictures and controls that the kit's pieces name. */
const kitParts: PackageForm = {
  name: 'base',
  items: [
    ...SKIN.images,
    ...sheet.images,
    ...KEY_COLORS.flatMap((color) =>
      [false, true].flatMap((bIcon) => [keyOf(color, 'button', bIcon), keyOf(color, 'label', bIcon)]),
    ),
    ...BAR_COLORS.flatMap(barsOf),
    buttonOf('ButtonClose', [image('close', [0, 0, 76, 76], DIMS)]),
    buttonOf('RoundButton', [
      image('disc', [0, 0, 76, 76], DIMS),
      { name: 'icon', kind: 'loader', box: [16, 14, 44, 44], ...DIMS },
    ]),
    buttonOf('ClearButton', [
      centred('title', '', [8, 4, 60, 64], { bold: true, color: COLOR.soft, ...DIMS }),
    ]),
    {
      name: 'Slider',
      type: 'slider',
      size: [300, 64],
      children: [
        image('barBack', [24, 18, 252, 28], { follow: 'width' }),
        image('barGold', [28, 22, 244, 20], { name: 'bar' }),
        image('knob', [0, 4, 56, 56], { name: 'grip' }),
      ],
    },
    {
      name: 'ScrollBar',
      type: 'scrollbar',
      size: [14, 200],
      children: [
        { name: 'grip', kind: 'graph', box: [4, 0, 6, 200], fill: '#ffd58a80', radius: 3, touchable: true },
      ],
    },
  ],
};
export default kitParts;
