import type { ComponentForm } from '../../src/platform/toolkit/PackageForm';
import type { Glyph } from './glyphs';
import { CELL } from './itemCells';
import {
  at,
  byPage,
  column,
  filling,
  layers,
  type More,
  node,
  type Piece,
  padded,
  piece,
  pinned,
  row,
  type Size,
  sized,
  space,
  when,
  withController,
} from './layout';
import { backdrop, SCREEN, WITH_BAR } from './placed';
import { type BarColor, COLOR, type KeyColor } from './skin';

// What screens are made of; `layout.ts` places it. `npm run pictures -- KitDialog KitPage KitForm` shows every piece.
// The first argument is the child's name, or '' for what no view binds.

type Look = More & Size;

/** The room inside a dialog and on a page, and so the width of their lists' rows. */
export const DIALOG_WIDTH = 568;
export const PAGE_WIDTH = 672;
const HEAD = 112;
const FOOT = 128;
const PAGE_GAP = 16;
const GRID_GAP = 8;
export const PURSE: [number, number] = [212, 56];
export const COST: [number, number] = [184, 56];

const base = (name: string): string => `ui://base/${name}`;

// ---- texts ----

/** One line, which shrinks rather than leave its box. */
export const label = (name: string, words = '', look: Look = {}): Piece =>
  piece({
    name,
    kind: 'text',
    text: words,
    height: Math.round((look.fontSize ?? 28) * 1.45),
    fontSize: 28,
    color: COLOR.text,
    align: 'center',
    auto: 'shrink',
    markup: true,
    ...look,
  });
export const heading = (name: string, words = '', look: Look = {}): Piece =>
  label(name, words, { fontSize: 36, bold: true, color: COLOR.gold, ...look });
export const note = (name: string, words = '', look: Look = {}): Piece =>
  label(name, words, { fontSize: 24, color: COLOR.soft, ...look });
export const LEFT: Look = { align: 'left' };

/** One line of a GRichTextField, the only text whose words can differ in colour. It does not shrink. */
export const richLabel = (name: string, words = '', look: Look = {}): Piece =>
  label(name, words, { kind: 'richtext', auto: 'none', valign: 'middle', touchable: false, ...look });

/** A rich text with room for so many lines. */
export const paragraph = (name: string, words = '', lines = 2, look: Look = {}): Piece =>
  piece({
    name,
    kind: 'richtext',
    text: words,
    height: 40 * lines,
    fontSize: 26,
    color: COLOR.text,
    leading: 8,
    auto: 'height',
    ...look,
  });

/** A rich text of any length, which scrolls. */
export function article(name: string, words = '', size: Size = {}): Piece {
  const scroller: Piece = {
    place: (place) => {
      const children = paragraph(name, words).place({
        box: [0, 0, place.box[2] - 14, 40],
        holds: ['top', 'top'],
      });
      return piece({ children, scroll: WITH_BAR }).place(place);
    },
  };
  return sized(well(scroller), size);
}

/** A heading between two rules. */
export const section = (words: string, name = ''): Piece =>
  row([
    skin('rule', { height: 12 }),
    heading(name, words, { fontSize: 28, width: 30 * Math.max(4, words.length) }),
    skin('rule', { height: 12, flip: 'horizontal' }),
  ]);

/** Numbered lines that say how to do something. */
export const steps = (...texts: string[]): Piece =>
  column(
    texts.map((text, i) =>
      row([heading('', String(i + 1), { width: 36, fontSize: 30 }), label('', text, LEFT)]),
    ),
    { gap: 4 },
  );

/** "攻击 …… 120" */
export const stat = (caption: string, name: string, captionName = ''): Piece =>
  row([
    label(captionName, caption, { ...LEFT, color: COLOR.soft }),
    label(name, '', { align: 'right', bold: true }),
  ]);

/** "攻击  120 ➜ 135" */
export const change = (caption: string, before: string, after: string): Piece =>
  row([
    label('', caption, { ...LEFT, color: COLOR.soft }),
    label(before, '', { width: 130, bold: true }),
    glyph('arrow', 32),
    label(after, '', { width: 110, align: 'right', bold: true, color: COLOR.green }),
  ]);

/** A small picture and a few words beside it: a price, a countdown. `letters` is the room, in Chinese characters. */
export const signed = (sign: Piece, name: string, letters = 3, look: Look = {}): Piece =>
  row([sign, label(name, '', { ...LEFT, width: letters * (look.fontSize ?? 28), ...look })], { gap: 6 });

// ---- pictures ----

export const picture = (src: string, look: Look = {}): Piece => piece({ kind: 'image', src, ...look });
const skin = (name: string, look: Look = {}): Piece => picture(base(name), look);
export const glyph = (name: Glyph, side = 48, look: Look = {}): Piece =>
  skin(name, { width: side, height: side, ...look });

/** A loader, for a picture that the view or a table names. */
export const icon = (name: string, side = 64, look: Look = {}): Piece =>
  piece({ name, kind: 'loader', width: side, height: side, ...look });

/** An icon in the frame of its quality, both of them loaders. */
export const framedIcon = (frameName: string, iconName: string, side = CELL): Piece =>
  layers([icon(frameName, side), icon(iconName, Math.round(side * 0.78))]);

/** Light and ground for a figure or an effect; the child is the point that its feet stand on. */
export const pedestal = (name: string, height = 320): Piece =>
  layers([
    skin('glow', { width: height, height }),
    pinned(
      layers([
        skin('ground', { width: 260, height: 64 }),
        piece({ name, width: 0, height: 0, children: [] }),
      ]),
      [0.5, 1],
    ),
  ]);

/** Brings a controller along whose index is the number of stars that shine. */
export function stars(controller: string, most: number, side = 32): Piece {
  const pages = Array.from({ length: most + 1 }, (_, count) => String(count));
  const star = (from: string) =>
    layers([glyph('starOff', side), when(controller, pages.slice(Number(from)), glyph('star', side))]);
  return withController(controller, pages, row(pages.slice(1).map(star), { gap: 2 }));
}

/** Stands where a button stood: "已领取", "已售罄". */
export const stamp = (words: string, color: string = COLOR.green): Piece =>
  node(
    '',
    layers([skin('stamp', { color }), label('', words, { color, bold: true, width: 128, height: 56 })], {
      width: 148,
    }),
    { rotation: -8, touchable: false },
  );

/** What an empty list says. */
export const nothing = (name: string, words: string): Piece =>
  node(
    name,
    column([skin('emptyBag', { width: 120, height: 120 }), note('', words, { fontSize: 28, width: 420 })]),
    { touchable: false },
  );

/** Lies upon a list in `layers`, and shows while the list is empty. */
export const ifEmpty = (list: string, words: string): Piece => nothing(`${list}None`, words);

// ---- grounds ----

function upon(ground: Piece, inner: Piece, x: number, y = x): Piece {
  return layers([ground, padded(inner, x, y)], { width: undefined });
}
/** A raised plate, as wide as its room. */
export const card = (inner: Piece): Piece => upon(skin('plate'), inner, 20, 16);
/** A sunken field, as wide as its room. */
export const well = (inner: Piece): Piece => upon(skin('well'), inner, 16);
/** A well for five cells in a line. It reaches a little beyond the page's width, which they fill. */
export const shelf = (pieces: readonly Piece[]): Piece =>
  layers([padded(skin('well'), -10, -4), ...pieces], { width: PAGE_WIDTH, height: undefined });
/** A card that is lit on one page of a controller. */
export const choice = (controller: string, page: string, inner: Piece): Piece =>
  upon(layers([skin('plate'), when(controller, page, skin('plateOn'))]), inner, 20, 16);
/** Veils what it lies upon in `layers`, and says what opens it. */
export const locked = (name = '', words = ''): Piece =>
  node(
    '',
    layers(
      [
        skin('veil'),
        row([
          glyph('lock', 40),
          ...(name || words ? [label(name, words, { ...LEFT, width: words ? 28 * words.length : 200 })] : []),
        ]),
      ],
      { width: undefined, height: undefined },
    ),
    { touchable: false },
  );

/** Veils a reward that has been taken, which it lies upon in `layers`. */
export const taken = (): Piece =>
  node(
    '',
    layers([skin('veil', { alpha: 0.75 }), skin('tick', { width: 64, height: 64 })], {
      width: undefined,
      height: undefined,
    }),
    { touchable: false },
  );

// ---- buttons ----

export interface ButtonLook extends Look {
  /** Gold does what the screen is for, Dark is the other way, Green claims, Red destroys. */
  key?: KeyColor;
  /** For a view that binds a GLabel. */
  asLabel?: boolean;
}

/** With an `icon`, be it '', it has a picture beside its title: a price, or the sign of an ad. */
export function button(
  name: string,
  words: string,
  { key = 'Gold', asLabel, ...look }: ButtonLook = {},
): Piece {
  const kind = `${asLabel ? 'Label' : ''}${look.icon === undefined ? 'Button' : 'IconButton'}`;
  return piece({ name, src: base(kind + key), text: words, width: 256, height: 88, ...look });
}
/** For the rows of lists. */
export const SMALL: ButtonLook = { width: 168, height: 72, fontSize: 28 };
export const AD: ButtonLook = { key: 'Green', icon: base('ad') };

/** A round button with a sign on it. */
export const roundButton = (name: string, sign: Glyph, side = 72): Piece =>
  piece({ name, src: base('RoundButton'), icon: base(sign), width: side, height: side });

/** Makes a GButton of anything: it lies unseen upon the piece. */
export const tappable = (name: string, inner: Piece): Piece =>
  layers([inner, piece({ name, src: base('ClearButton') })], { width: inner.width, height: inner.height });

/** Brings the controller along. Each tab is a GButton, and is lit on its page. */
export function tabs(
  controller: string,
  entries: readonly (readonly [page: string, name: string, words: string])[],
  buttonUrl = base('ClearButton'),
): Piece {
  const tab = ([page, name, words]: (typeof entries)[number]) =>
    layers([
      skin('tab'),
      when(controller, page, skin('tabOn')),
      piece({
        name,
        src: buttonUrl,
        text: words,
        height: 76,
        gears: { color: { by: controller, pages: { [page]: COLOR.dark } } },
      }),
    ]);
  return withController(
    controller,
    entries.map(([page]) => page),
    row(entries.map(tab), { gap: 8 }),
  );
}

/** The pages of a controller that is on or off, in their order; `on` names the one that is on. */
interface TwoPages {
  pages?: readonly [string, string];
  on?: string;
}

function onOrOff(
  controller: string,
  { pages = ['false', 'true'], on = 'true' }: TwoPages,
  look: (bOn: boolean) => Piece,
): Piece {
  return byPage(controller, Object.fromEntries(pages.map((page) => [page, look(page === on)])));
}

/** A switch, which brings its controller along; the view turns it when the GButton is tapped. */
export const toggle = (name: string, controller: string, pages: TwoPages = {}): Piece =>
  tappable(
    name,
    padded(
      onOrOff(controller, pages, (bOn) => skin(bOn ? 'switchOn' : 'switchOff', { width: 116, height: 60 })),
      0,
      6,
    ),
  );

/** As `toggle`, but as a box to tick. */
export const checkBox = (name: string, controller: string, words: string, pages: TwoPages = {}): Piece =>
  tappable(
    name,
    row(
      [
        layers([
          skin('well', { width: 48, height: 48 }),
          onOrOff(controller, pages, (bOn) => (bOn ? skin('tick', { width: 40, height: 40 }) : space(40))),
        ]),
        label('', words, { ...LEFT, width: 30 * words.length, height: 64 }),
      ],
      { gap: 12 },
    ),
  );

/** A card with a caption at its left and a control at its right. */
export const setting = (caption: string, control: Piece): Piece =>
  card(row([label('', caption, { ...LEFT, fontSize: 30, bold: true, height: 72 }), control]));

// ---- figures that the player sets or watches ----

/** A GProgressBar, which writes its share, "3/10", or nothing. */
export const progress = (
  name: string,
  color: BarColor = 'Gold',
  title: 'Percent' | 'Count' | 'Plain' = 'Count',
): Piece => piece({ name, src: base(`Bar${color}${title}`), height: 28, value: 0 });

/** A bar whose view sets the `fillAmount` of an image. */
export const fillBar = (name: string, color: BarColor = 'Gold'): Piece =>
  layers([skin('barBack'), padded(skin(`fill${color}`, { name, fillMethod: 'horizontal' }), 4)], {
    height: 28,
  });

export const slider = (name: string): Piece => piece({ name, src: base('Slider'), height: 64 });

/** − 3 + */
export const stepper = (minus: string, amount: string, plus: string): Piece =>
  row([
    roundButton(minus, 'minus'),
    layers([skin('well'), label(amount, '1', { bold: true, width: 160, height: 64 })]),
    roundButton(plus, 'plus'),
  ]);

export const input = (name: string, prompt: string, look: Look = {}): Piece =>
  upon(
    skin('well'),
    piece({
      name,
      kind: 'input',
      prompt: `[color=#7d6c88]${prompt}[/color]`,
      height: 56,
      fontSize: 30,
      color: COLOR.text,
      singleLine: true,
      ...look,
    }),
    20,
    10,
  );

// ---- lists and items ----

/** A component of any package, in the size that it was drawn for: the `size` of its `widget`. */
export const part = (name: string, src: string, [width, height]: readonly [number, number]): Piece =>
  piece({ name, src, width, height });

/** A `subPage`, which takes the room that is left and grows with the screen. */
export const pane = (name: string, src: string): Piece => piece({ name, src });

/** Rows under each other. */
export const list = (name: string, rowUrl: string, look: Look = {}): Piece =>
  piece({ name, kind: 'list', row: rowUrl, gap: 12, scroll: { type: 'vertical', bars: 'hidden' }, ...look });
/** Cells in lines, as many as fit. With `align: 'center'` a line that is not full lies in the middle. */
export const grid = (name: string, cellUrl: string, look: Look = {}): Piece =>
  list(name, cellUrl, { layout: 'grid', gap: GRID_GAP, ...look });
/** The width of cells of which so many fill a line of a grid. */
export const cellWidth = (columns: number, room = PAGE_WIDTH): number =>
  Math.floor((room + GRID_GAP) / columns) - GRID_GAP;
/** Cells side by side, in the middle while they leave room. */
export const strip = (name: string, cellUrl: string, height: number, look: Look = {}): Piece =>
  list(name, cellUrl, {
    layout: 'row',
    align: 'center',
    height,
    scroll: { type: 'horizontal', bars: 'hidden' },
    ...look,
  });

const ITEM = 'ui://itemEff/CustomItem';
export const item = (name: string): Piece => part(name, ITEM, [CELL, CELL]);
const cellsLength = (cells: number): number => cells * (CELL + GRID_GAP) - GRID_GAP;
/** Four cells in a line fill a dialog's well, and five a page. Without `lines` it takes the height that is left. */
export const itemGrid = (
  name: string,
  lines?: number,
  { columns = 4, ...look }: Look & { columns?: number } = {},
): Piece => grid(name, ITEM, { width: cellsLength(columns), height: lines && cellsLength(lines), ...look });
/** The room of a list that `fitItems` fills. */
export const itemRoom = (name: string, lines: number): Piece =>
  node('', itemGrid(name, lines, { align: 'center' }), { opaque: false });
export const itemStrip = (name: string, look: Look = {}): Piece => strip(name, ITEM, CELL, look);

export const purse = (name: string): Piece => part(name, base('CustomCoinBar'), PURSE);
export const cost = (name: string): Piece => part(name, base('CustomConsumeItem'), COST);
export const costs = (name: string): Piece =>
  part(name, base('CustomConsumeItemList'), [DIALOG_WIDTH, COST[1]]);

// ---- whole components ----

type Plan = Omit<ComponentForm, 'size' | 'children'>;

/** A row, a cell, or a page within a panel. It is as large as its piece, which therefore needs a size. */
export function widget(plan: Plan & Size, inner: Piece): ComponentForm {
  const { width = inner.width, height = inner.height, controllers, ...form } = plan;
  if (width === undefined || height === undefined) throw new Error(`${plan.name} needs a width and a height`);
  try {
    const children = filling([width, height], inner);
    return {
      ...form,
      size: [width, height],
      controllers: { ...inner.controllers, ...controllers },
      children,
    };
  } catch (cause) {
    throw new Error(`${plan.name}: ${(cause as Error).message}`);
  }
}

/** The child "body" comes up a little and fades in, and goes the same way. The shade behind it does not move. */
const POP: ComponentForm['transitions'] = {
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

interface DialogPlan extends Plan {
  /** For a dialog that needs more room than the usual. */
  width?: number;
  /** For a dialog with a piece that takes the height that is left; its view may change it. */
  height?: number;
  /** On the ribbon; a dialog without one has none. */
  title?: string;
  /** The name of the title's text, for a view that writes it. */
  titleName?: string;
  /** The name of the GButton in the corner. */
  close?: string;
  /** Below the frame; true says that a tap beside it closes it. */
  hint?: string | true;
  /** For a panel that hides all others: it would stand in the dark without a ground of its own. */
  inHall?: boolean;
}

/** How to go on, for what has no button to do so. It is readable upon whatever lies below. */
export const hintSign = (words = '点击空白处关闭'): Piece =>
  layers([skin('hint'), note('', words, { color: COLOR.text })], { width: 300, height: 44 });

/** The pieces stand under each other in the common frame, which is as high as they need. */
export function dialog(
  { title, titleName = '', close, hint, inHall, ...plan }: DialogPlan,
  pieces: readonly Piece[],
): ComponentForm {
  const content = column([space(title === undefined ? 0 : 20), ...pieces, space(0)], { gap: 20 });
  const framed = node('', upon(skin('frame'), content, 36, 16));
  const ribbon = layers([
    skin('ribbon', { width: 380, height: 68 }),
    pinned(heading(titleName, title, { fontSize: 32, width: 270, height: 60 }), [0.5, 0]),
  ]);
  const body = layers([
    padded(framed, 16, 22),
    ...(title === undefined ? [] : [pinned(ribbon, [0.5, 0])]),
    ...(close
      ? [pinned(piece({ name: close, src: base('ButtonClose'), width: 76, height: 76 }), [1, 0])]
      : []),
  ]);
  const below = hint ? [hintSign(hint === true ? undefined : hint)] : [];
  const form = widget(
    { width: DIALOG_WIDTH + 104, opaque: false, ...plan, transitions: { ...POP, ...plan.transitions } },
    node('body', column([body, ...below], { gap: -8 }), { opaque: false }),
  );
  const [width, height] = form.size!;
  const hall = picture(base('hall')).place({
    // A dialog of an odd height lies half a pixel off the screen's middle.
    box: [width / 2 - 481, height / 2 - 841, 962, 1682],
    holds: ['middle', 'middle'],
  });
  return inHall ? { ...form, children: [...hall, ...form.children!] } : form;
}

interface PagePlan extends Plan {
  title: string;
  titleName?: string;
  /** The name of the GButton that leads back, at the lower left where a thumb finds it. */
  back: string;
  /** The name of a GButton beside the title that explains the page. */
  help?: string;
  /** Names of up to two coin bars. */
  purses?: readonly string[];
  /** Beside the way back: tabs, or the page's buttons. */
  foot?: Piece;
  /** A picture of 960 × 1680. */
  scenery?: string;
}

const headOf = (left: readonly Piece[], purses: readonly string[]): Piece =>
  row([...left, space(), ...purses.map(purse)], { gap: 8, height: HEAD });

/** A full screen, for a panel of the style `full`. The pieces stand under each other between its head and its foot. */
export function page(
  {
    title,
    titleName = '',
    back,
    help,
    purses = [],
    foot = space(),
    scenery = base('hall'),
    ...plan
  }: PagePlan,
  pieces: readonly Piece[],
): ComponentForm {
  const words = heading(titleName, title, {
    ...LEFT,
    width: Math.min(38 * Math.max(2, title.length), purses.length > 1 ? 156 : 340),
  });
  const head = headOf([words, ...(help ? [roundButton(help, 'help', 56)] : [])], purses);
  const content = column(
    [
      head,
      column(pieces, { height: undefined }),
      row([roundButton(back, 'back', 92), sized(layers([foot]), { width: undefined })], { height: FOOT }),
    ],
    { gap: PAGE_GAP },
  );
  const form = widget({ ...plan, width: PAGE_WIDTH, height: SCREEN[1] }, content);
  // The bars reach beyond the page: under the notch, and to the sides of a wide screen.
  const bar = (y: number, more: More): More => ({
    kind: 'image',
    src: base('band'),
    box: [-240, y, 1200, 300],
    ...more,
  });
  return {
    ...form,
    size: SCREEN,
    children: [
      backdrop(scenery),
      bar(HEAD - 300, { follow: { center: 'center' }, flip: 'vertical' }),
      bar(SCREEN[1] - FOOT, { follow: { center: 'center', bottom: 'bottom' } }),
      {
        box: [24, 0, PAGE_WIDTH, SCREEN[1]],
        follow: { center: 'center', top: 'top', bottom: 'bottom' },
        children: form.children,
      },
    ],
  };
}

/** What a page shows under one tab, in a `pane`. If it has purses, the pane comes first: they lie in the page's head. */
export function subPage(
  { purses = [], ...plan }: Plan & Pick<PagePlan, 'purses'>,
  pieces: readonly Piece[],
): ComponentForm {
  const height = SCREEN[1] - HEAD - FOOT - 2 * PAGE_GAP;
  const form = widget({ ...plan, width: PAGE_WIDTH, height }, column(pieces, { height: undefined }));
  const head = at([0, -HEAD - PAGE_GAP, PAGE_WIDTH, HEAD], headOf([], purses));
  return { ...form, children: [...(form.children ?? []), ...head] };
}

/** For a full panel whose `page` is a widget of its own. */
export const pageHolder = (name: string, child: string, src: string): ComponentForm => ({
  name,
  size: SCREEN,
  children: [{ name: child, src, box: [0, 0, ...SCREEN], follow: 'fill' }],
});
