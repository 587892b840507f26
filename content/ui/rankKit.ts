/*
 * Builds the component forms of a leaderboard (a podium place, a ranking row, a row of rewards)
 * and the page that places the first two by their URLs. Which medal, plinth or mark is seen is
 * left to controllers, whose pages count from 0, so page 0 means first place. `medalOr` supplies
 * the medals everywhere, and `plate` lights the rows that concern the player. `PODIUM` and `ROW`
 * size both the forms and the parts that show them, so the two stay in step.
 */
import type { ComponentForm } from '../../src/platform/toolkit/PackageForm';
import { figureStand } from './figureStand';
import { CELL } from './itemCells';
import {
  icon,
  ifEmpty,
  itemStrip,
  LEFT,
  label,
  list,
  note,
  PAGE_WIDTH,
  part,
  picture,
  tappable,
  widget,
} from './kit';
import {
  byPage,
  column,
  layers,
  OFF_ON,
  type Piece,
  padded,
  pinned,
  row,
  space,
  when,
  withController,
} from './layout';
import { effectPoint, playerHead } from './playerKit';
import { COLOR } from './skin';

// What all leaderboards are made of. Their pictures lie in the package stageRank.

const PODIUM: [number, number] = [216, 368];
/**
 * Used by `rankRow` for its own size and by `leaderboard` for the player's row.
 */
const ROW: [number, number] = [PAGE_WIDTH, 104];
/** How much higher the first stands than the other two. */
const STEP = 24;

/**
 * `place` counts from 1, unlike the controller's pages. `medalOr` passes `side` on even when it is
 * undefined, and the default of 60 then applies.
 */
export const medal = (place: number, side = 60): Piece =>
  picture(`ui://stageRank/medal${place}`, { width: side, height: side });

/** A medal on each of the first three pages, and `other` on the rest. */
export const medalOr = (controller: string, others: readonly (Piece | null)[], side?: number): Piece =>
  byPage(
    controller,
    Object.fromEntries([...[1, 2, 3].map((place) => medal(place, side)), ...others].entries()),
  );

const vip = icon('CC_loaderVip', 36);

/**
 * The number's room grows with its font: 24 gives a width of 82, 30 gives 102.
 */
export const power = (fontSize = 24): Piece =>
  row(
    [
      note('', '战力', { width: 48, fontSize: 22 }),
      label('CC_labelAtt', '', {
        ...LEFT,
        width: Math.round(3.4 * fontSize),
        fontSize,
        bold: true,
        color: COLOR.gold,
      }),
    ],
    { gap: 6 },
  );

/** A plate that is lit on the second page of a controller. */
const plate = (controller: string, inner: Piece): Piece =>
  withController(
    controller,
    OFF_ON,
    layers(
      [picture('ui://base/plate'), when(controller, '1', picture('ui://base/plateOn')), padded(inner, 16, 0)],
      {
        width: undefined,
        height: undefined,
      },
    ),
  );

/** The lines stand under the player's name. */
export function podiumItem(name: string, lines: readonly Piece[]): ComponentForm {
  // Page 0 shows `plinth1`, page 2 shows `plinth3`; the same controller picks the medal in `hero`.
  const plinth = layers(
    [
      byPage(
        'CC_ctrlLv',
        Object.fromEntries([1, 2, 3].map((n, page) => [page, picture(`ui://stageRank/plinth${n}`)])),
      ),
      padded(
        column([label('CC_labelName', '', { fontSize: 26, bold: true, width: 196 }), ...lines], { gap: 0 }),
        0,
        4,
      ),
    ],
    { width: PODIUM[0], height: 124 },
  );
  // No `others` are passed, since a podium has just the three medal pages.
  const hero = layers(
    [figureStand('CC_nodeRole', 1.05), pinned(medalOr('CC_ctrlLv', [], 52), [0, 1]), pinned(vip, [1, 1])],
    { width: PODIUM[0] - 8 },
  );
  // Page 0 is empty, for a player without a title.
  const title = byPage('CC_ctrlTitle', {
    0: null,
    1: layers([icon('CC_loaderTitle', 156, { height: 48 }), effectPoint('CC_nodeTitleEff', 0.65)]),
  });
  // The negative gap lets neighbours overlap by 3 units, so that the figure meets its plinth.
  return widget(
    { name, width: PODIUM[0], height: PODIUM[1] },
    tappable('CC_buttonDetail', column([title, hero, plinth], { gap: -3 })),
  );
}

/** `below` stands under the player's name, and `score` at the row's end. */
export function rankRow(name: string, score: Piece, ...below: Piece[]): ComponentForm {
  const who = row([vip, label('CC_labelName', '', { ...LEFT, bold: true })], { gap: 6 });
  // Pages 0 to 2 of `CC_ctrlLv` show a medal; page 3 shows the place as text in `CC_labelRank`.
  const content = row(
    [
      medalOr('CC_ctrlLv', [label('CC_labelRank', '', { width: 64, fontSize: 32, bold: true })]),
      playerHead(88),
      column([who, ...below], { gap: 0, align: 'start' }),
      score,
    ],
    { gap: 12 },
  );
  // Has a controller of its own, apart from `CC_ctrlBMy`, which lights the plate, so a view can
  // set one without the other.
  const mine = pinned(
    byPage('CC_ctrlBBottom', {
      0: null,
      1: padded(note('', '我', { width: 24, fontSize: 20, color: COLOR.green }), 10, 4),
    }),
    [0, 0],
  );
  return widget(
    { name, width: ROW[0], height: ROW[1] },
    tappable(
      'CC_buttonDetail',
      layers([plate('CC_ctrlBMy', content), mine], { width: ROW[0], height: ROW[1] }),
    ),
  );
}

export function rewardRow(name: string, width: number): ComponentForm {
  const places = label('CC_labelRank', '', { width: 104, bold: true });
  // `medalOr` fills pages 0 to 2 here, so all five are listed for the text that pages 3 and 4
  // share.
  const place = withController(
    'CC_ctrlRank',
    ['0', '1', '2', '3', '4'],
    layers([medalOr('CC_ctrlRank', [], 72), when('CC_ctrlRank', ['3', '4'], places)]),
  );
  // Hangs on the controller that also lights the plate below, so the two appear together.
  const mine = when(
    'CC_ctrlBSelf',
    '1',
    note('', '我的名次', { width: 104, fontSize: 20, color: COLOR.green }),
  );
  return widget(
    { name, width, height: CELL + 24 },
    plate(
      'CC_ctrlBSelf',
      row(
        [
          layers([place, pinned(mine, [0.5, 1])], { height: CELL }),
          itemStrip('CC_listReward', { align: 'left', gap: 8 }),
        ],
        { gap: 12 },
      ),
    ),
  );
}

/** The podium, the list and the player's own row, which `RankPage` fills. */
export function leaderboard(topUrl: string, rowUrl: string): Piece[] {
  // Spacers above and below add up to `STEP` in all three columns: 0 + 24 for the first, 24 + 0
  // for the others. The columns stay equally tall while the first stands higher.
  const stand = (n: number) =>
    column([space(n === 1 ? 0 : STEP), part(`CC_com${n}`, topUrl, PODIUM), space(n === 1 ? STEP : 0)], {
      gap: 0,
    });
  // The order 2, 1, 3 puts the winner in the middle. In the last layers the player's row lies over
  // the note 你还没有上榜, which shows when that row is hidden.
  return [
    row([2, 1, 3].map(stand), { gap: 12 }),
    layers([list('CC_list', rowUrl, { gap: 8, virtual: true }), ifEmpty('CC_list', '虚位以待')], {
      width: undefined,
      height: undefined,
    }),
    layers([
      picture('ui://base/well'),
      note('', '你还没有上榜', { width: 400, fontSize: 28 }),
      part('CC_itemMy', rowUrl, ROW),
    ]),
  ];
}
