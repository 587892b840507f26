/*
 * Builds the tower screens: the floor list, the help record and the keypad for joining a room. The
 * eaves and roof are drawn here as SVG and registered as images, then fetched by address when a
 * floor or the tower top is assembled. Floors are list items whose look follows two controllers,
 * one for selection and one for the lock, pass and cur states. Pieces are evaluated in order, and
 * the tower top reads the finished floor's size, so the floor has to be defined first.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { box, INK, oval, path } from '../../art/drawing';
import {
  button,
  card,
  DIALOG_WIDTH,
  dialog,
  glyph,
  heading,
  icon,
  LEFT,
  label,
  list,
  note,
  PAGE_WIDTH,
  page,
  part,
  picture,
  SMALL,
  signed,
  strip,
  tappable,
  well,
  widget,
} from '../kit';
import { byPage, column, layers, node, OFF_ON, padded, pinned, row, space, table, when } from '../layout';
import { picture as drawn, sheetFor } from '../pictures';
import { playerHead } from '../playerKit';
import { rewardCell } from '../rewardCell';
import { COLOR } from '../skin';

/**
 * The outline is set on the group and inherited by the shapes inside. Shapes appended after the
 * group, such as the thin gold strips, do not receive it.
 */
const inked = (svg: string): string =>
  `<g stroke="${INK}" stroke-width="4" stroke-linejoin="round">${svg}</g>`;
const tiles = (d: string): string => path(d, '#a83c34');

/**
 * The shapes use fixed coordinates mirrored about x = 336, for example 4 to 668 for the eaves and
 * 120 to 552 for the roof. Only the canvas follows PAGE_WIDTH, so changing that constant would
 * leave the drawings off centre.
 */
export const sheet = sheetFor('teamStage', {
  eaves: [
    drawn(
      PAGE_WIDTH,
      44,
      inked(tiles('M4,8 Q40,22 70,4 H602 Q632,22 668,8 Q660,40 620,40 H52 Q12,40 4,8Z')) +
        box(50, 30, 572, 5, 2, '#f0b850'),
    ),
  ],
  roof: [
    drawn(
      PAGE_WIDTH,
      180,
      inked(
        box(330, 20, 12, 50, 4, '#f0b850') +
          oval(336, 22, 17, 17, '#ffe08a') +
          box(200, 130, 272, 48, 0, '#4d3d5e') +
          tiles('M120,112 Q260,124 336,56 Q412,124 552,112 Q540,146 496,146 H176 Q132,146 120,112Z'),
      ) + box(176, 135, 320, 5, 2, '#f0b850'),
    ),
  ],
});

const url = (name: string): string => `ui://teamStage/${name}`;
/**
 * Side of a reward cell, used both for the item itself and for the places that hold it, so the two
 * stay equal. The daily strip is 3 * 88 + 16 = 280 wide, which is three cells and two gaps of 8.
 */
const REWARD = 88;
const SMALL_ITEM = url('CustomTeamStageSmallItem');
/**
 * Controller with the pages lock, pass and cur. The same page names are repeated in the note, the
 * condition's colour and the veil, so a renamed page must be changed in each of them.
 */
const STATE = 'CC_ctrlState';

/**
 * The caption takes its width from the piece above it, so that piece needs a width of its own for
 * the words to sit under it.
 */
const captioned = (words: string, inner: Parameters<typeof node>[1]) =>
  column([inner, note('', words, { fontSize: 20, width: inner.width })], { gap: 2 });

/**
 * The order is the drawing order: plate, selection plate, contents, then the veil and the padlock.
 * The veil dims the contents of a locked floor, and the padlock comes after it so that it stays
 * bright. A locked floor has no status note; its condition text turns red instead.
 */
const storey = layers(
  [
    picture('ui://base/plate'),
    when('CC_ctrlBSelect', '1', picture('ui://base/plateOn')),
    padded(
      row([
        column(
          [
            heading('CC_labelLv'),
            byPage(STATE, {
              lock: null,
              pass: note('', '今日已通关', { color: COLOR.green, fontSize: 22 }),
              cur: note('', '可挑战', { color: COLOR.text, fontSize: 22 }),
            }),
            note('CC_labelCondition', '', {
              fontSize: 20,
              gears: { color: { by: STATE, pages: { lock: COLOR.red } } },
            }),
          ],
          { gap: 0 },
        ),
        captioned(
          '每日奖励',
          strip('CC_listReward', SMALL_ITEM, REWARD, { width: 3 * REWARD + 16, gap: 8, scroll: undefined }),
        ),
        captioned('首通', part('CC_nodeFirstReward', SMALL_ITEM, [REWARD, REWARD])),
      ]),
      16,
      10,
    ),
    when(STATE, 'lock', picture('ui://base/veil', { alpha: 0.45 })),
    when(STATE, 'lock', pinned(padded(layers([glyph('lock', 32)], { width: 168 }), 16, 0), [0, 0.55])),
  ],
  { width: PAGE_WIDTH - 72, height: 144 },
);

/**
 * The negative gap lets the storey overlap the eaves by 4, so no seam shows between them. The
 * height comes to 44 + 144 - 4 = 184.
 */
const floor = widget(
  { name: 'CustomTeamStageItem', controllers: { CC_ctrlBSelect: OFF_ON } },
  column([picture(url('eaves'), { width: PAGE_WIDTH, height: 44 }), storey], { gap: -4 }),
);

/**
 * Takes its height from the floor, so the top fills the same space as one storey. The roof is
 * pinned to the bottom centre, so any spare height is left above it and the roof rests on the item
 * below.
 */
const top = widget(
  { name: 'CustomTeamStageTopItem', controllers: { CC_ctrlBPass: OFF_ON } },
  layers(
    [
      when('CC_ctrlBPass', '1', picture('ui://base/glow', { width: 360, height: 180 })),
      pinned(picture(url('roof'), { width: PAGE_WIDTH, height: 180 }), [0.5, 1]),
    ],
    { width: PAGE_WIDTH, height: floor.size![1] },
  ),
);

const shop = node(
  'CC_buttonShop',
  column(
    [icon('', 60, { url: '2d/icon/item/god_demon_coin' }), note('', '神魔商店', { fontSize: 22, width: 96 })],
    { gap: 0 },
  ),
);

/**
 * The count is aligned right and the maximum left with no gap, so the two numbers meet at a fixed
 * point whatever their length. The row adds no separator of its own.
 */
const outOf = (count: string, most: string) =>
  row(
    [
      label(count, '', { width: 32, align: 'right', bold: true, color: COLOR.green }),
      label(most, '', { ...LEFT, width: 44 }),
    ],
    { gap: 0 },
  );

/**
 * Gives the digits and the two editing keys the same size, which keeps the keypad's columns even.
 */
const key = (name: string, words: string) => button(name, words, { key: 'Dark', width: 176, height: 88 });
const digit = (n: number) => key(`CC_buttonNum${n}`, String(n));

/**
 * The help list is 5 * 120 - 8 = 592 high, exactly five rows of 112 with four gaps of 8. The
 * keypad has twelve keys in three columns, so the zero falls in the middle of the last row,
 * between clear and delete.
 */
const teamStage: PackageForm = {
  name: 'teamStage',
  dependencies: ['base'],
  items: [
    ...sheet.images,
    { name: 'towerNight', kind: 'image', file: 'ui/modes/tower', size: [960, 1680] },
    rewardCell({ name: 'CustomTeamStageSmallItem', taken: 'CC_ctrlBTaked', side: REWARD }),
    floor,
    top,
    page(
      {
        name: 'PanelTeamStage',
        title: '神魔塔',
        back: 'CC_buttonClose',
        scenery: url('towerNight'),
        foot: row([
          button('CC_buttonSingle', '单人挑战', { key: 'Blue' }),
          button('CC_buttonTeam', '创建房间'),
        ]),
      },
      [
        card(
          row([
            tappable(
              'CC_buttonReturn',
              row(
                [
                  label('CC_labelReturn', '', {
                    ...LEFT,
                    width: 200,
                    height: 72,
                    bold: true,
                    color: COLOR.gold,
                  }),
                  glyph('next', 28),
                ],
                { gap: 0 },
              ),
            ),
            space(),
            column(
              [
                signed(glyph('clock', 32), 'CC_labelTime', 5, { fontSize: 26 }),
                note('', '后重置每日奖励', { fontSize: 22, width: 164 }),
              ],
              { gap: 0 },
            ),
            shop,
          ]),
        ),
        list('CC_list', url('CustomTeamStageItem'), { gap: 4 }),
        card(
          row(
            [
              label('', '今日剩余助战', { ...LEFT, width: 176 }),
              outOf('CC_labelTodayCount', 'CC_labelTodayMax'),
              space(),
              button('CC_buttonNum', '加入房间', { ...SMALL, key: 'Green', width: 190 }),
            ],
            { gap: 4 },
          ),
        ),
      ],
    ),
    widget(
      { name: 'CustomTeamHelpItem', width: DIALOG_WIDTH, height: 112 },
      card(
        byPage('CC_ctrlBEmpty', {
          0: row([
            playerHead(80),
            label('CC_labelName', '', { ...LEFT, bold: true }),
            label('CC_labelLv', '', { width: 110, color: COLOR.gold }),
          ]),
          1: note('', '虚位以待', { height: 80 }),
        }),
      ),
    ),
    dialog({ name: 'PanelTeamHelp', title: '助战记录', close: 'CC_buttonClose', hint: true }, [
      note('', '今日每助战一次，自己的通关奖励都会更多'),
      list('CC_list', url('CustomTeamHelpItem'), { height: 5 * 120 - 8, gap: 8 }),
      well(
        row(
          [
            label('', '今日助战', { ...LEFT, width: 116, color: COLOR.soft }),
            outOf('CC_labelCount', 'CC_labelMaxCount'),
            label('', '奖励加成', { align: 'right', color: COLOR.soft }),
            label('CC_labelRewardAdd', '', { width: 80, bold: true, color: COLOR.green }),
          ],
          { gap: 8 },
        ),
      ),
    ]),
    dialog({ name: 'PanelTeamNum', title: '加入房间', close: 'CC_buttonClose', hint: true }, [
      well(heading('CC_labelInput', '', { fontSize: 44 })),
      table(3, [
        ...[1, 2, 3, 4, 5, 6, 7, 8, 9].map(digit),
        key('CC_buttonClean', '清空'),
        digit(0),
        key('CC_buttonDelete', '删除'),
      ]),
      button('CC_buttonJoin', '加入'),
    ]),
  ],
};
export default teamStage;
