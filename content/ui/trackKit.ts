import type { ComponentForm } from '../../src/platform/toolkit/PackageForm';
import { featureIcon } from './homeKit';
import { CELL } from './itemCells';
import {
  button,
  card,
  glyph,
  heading,
  icon,
  item,
  LEFT,
  label,
  list,
  note,
  picture,
  SMALL,
  strip,
  taken,
  widget,
} from './kit';
import {
  byPage,
  column,
  layers,
  node,
  OFF_ON,
  type Piece,
  padded,
  pinned,
  row,
  space,
  withController,
} from './layout';
import { COLOR } from './skin';

// What the growth fund and the battle pass share: a rail of levels, and two lanes of rewards beside it.

const RAIL = 128;
const ROW_HEIGHT = CELL + 24;
/** Two rewards fit into the advanced lane, and the normal one has the rest. */
const WIDE_LANE = 2 * CELL + 8 + 32;
const GAP = 8;

const onYes = (controller: string, inner: Piece): Piece => byPage(controller, { 0: null, 1: inner });

export const trackCell = (name: string): ComponentForm =>
  widget(
    { name },
    layers([
      item('CC_comItem'),
      pinned(byPage('CC_ctrlBUnlock', { 0: padded(glyph('lock', 40), 4), 1: null }), [0, 0]),
      onYes('CC_ctrlBTaked', taken()),
    ]),
  );

/** Half of the rail's way from one level to the next, lit once the later of them is reached. */
const way = (reached: string): Piece =>
  layers([
    picture('ui://base/barBack', { width: 16, height: ROW_HEIGHT / 2 }),
    onYes(reached, picture('ui://base/barGold', { width: 8, height: ROW_HEIGHT / 2 })),
  ]);

export function trackRow(name: string, width: number, levelName: string, cellUrl: string): ComponentForm {
  const badge = (ground: string) => picture(`ui://base/${ground}`, { width: RAIL - 8, height: 64 });
  const rail = layers(
    [
      column(
        [way('CC_ctrlBUnlock'), byPage('CC_ctrlBLast', { 0: node('', way('CC_ctrlBNextUnlock')), 1: null })],
        { gap: 0 },
      ),
      onYes('CC_ctrlBCurLv', picture('ui://base/glow', { width: RAIL, height: RAIL })),
      byPage('CC_ctrlBUnlock', { 0: badge('plate'), 1: badge('plateOn') }),
      label(levelName, '', {
        width: RAIL - 24,
        bold: true,
        color: COLOR.soft,
        gears: { color: { by: 'CC_ctrlBUnlock', pages: { 1: COLOR.gold } } },
      }),
    ],
    { width: RAIL },
  );
  const lane = (listName: string, ground: string, laneWidth?: number): Piece =>
    layers(
      [
        padded(picture(`ui://base/${ground}`), 0, 4),
        strip(listName, cellUrl, CELL, { gap: 8, scroll: 'none' }),
      ],
      {
        width: laneWidth,
        height: ROW_HEIGHT,
      },
    );
  return widget(
    { name, width },
    row([rail, lane('CC_list1', 'well'), lane('CC_list2', 'plate', WIDE_LANE)], { gap: GAP }),
  );
}

/** The lanes' captions, and the levels under them. */
export function ladder(listName: string, rowUrl: string, lock: Piece): Piece {
  const advanced = layers(
    [row([lock, heading('', '高级奖励', { fontSize: 28, width: 120 }), space(36)], { gap: 4 })],
    { width: WIDE_LANE },
  );
  return column(
    [
      row([note('', '等级', { width: RAIL, fontSize: 28 }), label('', '普通奖励'), advanced], { gap: GAP }),
      list(listName, rowUrl, { gap: 0 }),
    ],
    { gap: 4 },
  );
}

/** The fund's screen, on the pay screen and in a panel of its own. */
export const fundPieces = (): Piece[] => [
  card(
    row([
      icon('', 104, { url: featureIcon('GROWTH_FUND') }),
      column([heading('', '成长基金', LEFT), note('', '升级即可领奖，高级版可补领全部', LEFT)], { gap: 0 }),
      withController(
        'CC_ctrlBCostEnough',
        OFF_ON,
        button('CC_buttonExtraUnlock', '解锁', { ...SMALL, icon: '' }),
      ),
    ]),
  ),
  ladder(
    'CC_listGrowth',
    'ui://pay/CustomGrowthRewardItem',
    layers([
      picture('ui://base/glow', { name: 'CC_nodeLockBg', width: 36, height: 36 }),
      glyph('lock', 36, { name: 'CC_nodeLock' }),
    ]),
  ),
];
