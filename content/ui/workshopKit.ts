import type { ComponentForm, TrackForm } from '../../src/platform/toolkit/PackageForm';
import { CELL, cellAmount } from './itemCells';
import {
  button,
  costs,
  framedIcon,
  glyph,
  item,
  itemGrid,
  label,
  note,
  nothing,
  PAGE_WIDTH,
  page,
  picture,
  roundButton,
  shelf,
  strip,
  tappable,
  well,
  widget,
} from './kit';
import { byPage, column, layers, node, type Piece, piece, pinned, row, sized, when } from './layout';
import { COLOR } from './skin';

// What the forge and the entry workshop are both made of.

/** The picture on which the piece lies, at the top of a page. */
export const STAGE: [width: number, height: number] = [PAGE_WIDTH, 204];
export const FILTER: [width: number, height: number] = [68, 68];
/** With the room for the button at its corner. */
export const PIECE_CELL_WIDTH = CELL + 88;
const PAGE_HEIGHT = 640;
const GAP = 8;

/** A tab with a lock in its corner. The lit ground of the open page's tab is laid under it by the screen. */
export const tabWidget = (name: string): ComponentForm => ({
  ...widget(
    { name, type: 'label', width: 104, height: 84 },
    layers([
      label('title', '', { height: 84, bold: true, fontSize: 30, color: COLOR.soft }),
      pinned(byPage('CC_ctrlUnlock', { unlocked: null, locked: glyph('lock', 32) }), [1, 0]),
    ]),
  ),
  pivot: [0.5, 0.5],
});

/** The piece's cell, with the button that takes it off. */
export const pieceCell = (cellName: string, takeOffName: string): Piece =>
  layers([item(cellName), pinned(roundButton(takeOffName, 'minus', 52), [1, 0])], {
    width: PIECE_CELL_WIDTH,
    height: CELL + 20,
  });

export const emptyCell = (): Piece =>
  layers(
    [picture('ui://base/well', { width: CELL, height: CELL, alpha: 0.8 }), glyph('plus', 48, { alpha: 0.5 })],
    {
      height: CELL + 20,
    },
  );

/** A stone to choose; the others are dimmed. */
export const stoneCell = (name: string, frameName: string, amountName: string): ComponentForm =>
  widget(
    { name },
    tappable(
      'CC_buttonClick',
      layers([
        framedIcon(frameName, 'CC_loaderIcon'),
        byPage('CC_ctrlSelect', {
          chosen: picture('ui://base/selected'),
          other: picture('ui://base/veil', { alpha: 0.6 }),
        }),
        piece(cellAmount(amountName)),
      ]),
    ),
  );

/** The top of a page, where a cell lies on the stage. */
export const onStage = (cell: Piece): Piece =>
  layers([pinned(cell, [0.5, 0])], { width: STAGE[0], height: STAGE[1] });

/** As `onStage`, with a remark in the stage's corner. */
export const onStageWith = (cell: Piece, remark: Piece, [width, height]: [number, number]): Piece =>
  layers([
    onStage(cell),
    pinned(layers([picture('ui://base/veil'), remark], { width, height }), [0.02, 0.95]),
  ]);

/** The pieces of a page under each other; one of them takes the height that is left. */
export const bench = (pieces: readonly Piece[]): Piece => column(pieces, { gap: GAP, height: PAGE_HEIGHT });

/** Grows to the room that is left, and keeps the piece in its middle. */
export const field = (inner: Piece): Piece => sized(well(inner), { height: undefined });

export const actionButton = (name: string, words: string, key?: 'Red'): Piece =>
  button(name, words, { key, width: 300, height: 84 });

export const action = (costsName: string, name: string, words: string, key?: 'Red'): Piece[] => [
  costs(costsName),
  actionButton(name, words, key),
];

/** "品质达到【史诗】的装备可以封印" */
export const lowestQuality = (name: string, operation: string): Piece =>
  row(
    [
      note('', '品质达到', { width: 104, fontSize: 26 }),
      label(name, '', { width: 124, bold: true }),
      note('', `的装备可以${operation}`, { width: 184, fontSize: 26 }),
    ],
    { gap: 0 },
  );

/** What a page shows until a piece is chosen. */
export const invitation = (purpose: string, hint: Piece): Piece =>
  field(
    column([
      label('', '请在下方选择一件装备', { bold: true, fontSize: 32, color: COLOR.gold }),
      label('', purpose),
      hint,
    ]),
  );

/** A glow that breathes for as long as the screen is open. */
const flicker = (target: string): TrackForm[] => [
  { target, prop: 'alpha', from: 0.45, to: 1, for: 0.9, ease: 'quadInOut' },
  { target, prop: 'alpha', to: 0.45, at: 0.9, for: 1.1, ease: 'quadInOut' },
];

interface WorkshopPlan extends Pick<ComponentForm, 'name' | 'transitions'> {
  title: string;
  scenery: string;
  /** The stage's picture, and what moves on it, placed within the stage. */
  stage: NonNullable<ComponentForm['children']>;
  tabWidget: string;
  /** In the order of their indexes. A tab without a page is only shown. */
  pages: readonly (readonly [tab: string, words: string, page: Piece | null])[];
  /** Lies over the list of pieces. */
  overList?: Piece;
  /** Lies over the pages. */
  overPages?: Piece;
}

export function workshop({
  stage,
  pages,
  tabWidget,
  overList,
  overPages,
  transitions,
  ...plan
}: WorkshopPlan): ComponentForm {
  const tabs = pages.map(([name, words, inner]) =>
    layers([
      picture('ui://base/tab'),
      ...(inner ? [when('CC_ctrlPage', name, picture('ui://base/tabOn'))] : []),
      piece({
        name,
        src: tabWidget,
        text: words,
        width: 104,
        height: 84,
        alpha: inner ? 1 : 0.4,
        gears: inner ? { color: { by: 'CC_ctrlPage', pages: { [name]: COLOR.dark } } } : {},
      }),
    ]),
  );
  const shown = Object.fromEntries(
    pages.flatMap(([name, , inner]) => (inner ? [[name, node('', inner, { opaque: false })]] : [])),
  );
  const ground = piece({ width: STAGE[0], height: STAGE[1], touchable: false, children: stage });
  return page(
    {
      ...plan,
      back: 'CC_buttonClose',
      foot: row(tabs, { gap: GAP }),
      transitions: { idle: { times: -1, tracks: flicker('glow') }, ...transitions },
    },
    [
      column(
        [
          layers(
            [pinned(ground, [0.5, 0]), byPage('CC_ctrlPage', shown), ...(overPages ? [overPages] : [])],
            {
              width: PAGE_WIDTH,
              height: PAGE_HEIGHT,
            },
          ),
          strip('CC_listEquipmentType', 'ui://blacksmith/CustomEquipType', FILTER[1], { gap: 7 }),
          shelf([
            itemGrid('CC_listEquipmentBag', undefined, { columns: 5, virtual: true }),
            byPage('CC_ctrlEquipment', { some: null, none: nothing('', '没有符合条件的装备') }),
            ...(overList ? [overList] : []),
          ]),
        ],
        { gap: GAP + 2, height: undefined },
      ),
    ],
  );
}
