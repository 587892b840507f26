/*
 * Lays out the war order page, a ladder of level rewards under a progress card, and the dialog
 * that sells its two paid versions. The ladder repeats a reward row, which in turn repeats a
 * reward cell, each found by its address in this package. One controller, CC_ctrlBExtra, governs
 * both the foot and the ladder, so the unlock button and the padlock give way together when it
 * moves from 0 to 1.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { featureIcon } from '../homeKit';
import { CELL } from '../itemCells';
import {
  button,
  card,
  dialog,
  fillBar,
  glyph,
  heading,
  icon,
  item,
  LEFT,
  label,
  note,
  PAGE_WIDTH,
  page,
  purse,
  SMALL,
  signed,
  stamp,
  strip,
  widget,
} from '../kit';
import { byPage, column, layers, type Piece, row, scaled, space } from '../layout';
import { COLOR } from '../skin';
import { ladder, trackCell, trackRow } from '../trackKit';

const url = (name: string): string => `ui://warOrder/${name}`;
/**
 * Scale of the reward items in the purchase dialog. It is applied to the item widget and again to
 * the cell size of the strips, and the two must agree or the items would overlap or stand too far
 * apart.
 */
const OFFERED = 0.75;

/**
 * Below the highest level, page 0 shows the experience bar with its rule and daily limit. Page 1
 * replaces that whole column with one line, so neither the bar nor the limit is visible once the
 * level is full.
 */
const head = card(
  row([
    icon('', 120, { url: featureIcon('WAR_ORDER') }),
    column(
      [
        row(
          [
            label('', '等级', { width: 60, color: COLOR.soft }),
            heading('CC_labelLv', '', { ...LEFT, fontSize: 44 }),
            signed(glyph('clock', 32), 'CC_labelTurnTime', 9, { fontSize: 24 }),
          ],
          { gap: 8 },
        ),
        byPage('CC_ctrlBMaxLv', {
          0: column(
            [
              layers([
                fillBar('CC_spriteProgress'),
                label('CC_labelExp', '', { fontSize: 20, height: 28, bold: true, outline: [COLOR.ink, 3] }),
              ]),
              row(
                [
                  note('', '每消耗1点体力，获得2点经验', LEFT),
                  note('CC_labelTodayLimit', '', { align: 'right', width: 160 }),
                ],
                { gap: 4 },
              ),
            ],
            { gap: 6 },
          ),
          1: label('', '本期战令已满级', { ...LEFT, color: COLOR.green }),
        }),
      ],
      { gap: 4 },
    ),
  ]),
);

/**
 * Only the list name varies, so the three strips in the dialog share one item and one spacing.
 */
const rewards = (name: string): Piece =>
  strip(name, url('CustomWarOrderBuyItem'), OFFERED * CELL, { gap: 8 });
/**
 * The buy button starts with no words and no icon, so both have to be supplied when the dialog is
 * filled. Pieces after the button name are stacked below the title in the order given, which lets
 * the second offer add a further line and a second strip.
 */
const offer = (title: string, buy: string, ...pieces: Piece[]): Piece =>
  card(
    column(
      [
        row([heading('', title, { ...LEFT, fontSize: 32 }), button(buy, '', { ...SMALL, icon: '' })]),
        ...pieces,
      ],
      { gap: 8 },
    ),
  );

const warOrder: PackageForm = {
  name: 'warOrder',
  items: [
    trackCell('CustomWarOrderItem'),
    trackRow('CustomWarOrderRewardItem', PAGE_WIDTH, 'CC_labelLv', url('CustomWarOrderItem')),
    widget({ name: 'CustomWarOrderBuyItem' }, scaled(item('CC_comItem'), OFFERED)),
    page(
      {
        name: 'PanelWarOrder',
        title: '战令',
        back: 'CC_buttonClose',
        foot: byPage('CC_ctrlBExtra', {
          0: button('CC_buttonExtraUnlock', '解锁高级版', { width: 340 }),
          1: stamp('高级版'),
        }),
      },
      [
        head,
        ladder(
          'CC_list',
          url('CustomWarOrderRewardItem'),
          byPage('CC_ctrlBExtra', { 0: glyph('lock', 36), 1: null }),
        ),
      ],
    ),
    dialog({ name: 'PanelWarOrderBuy', title: '解锁高级版', hint: true }, [
      row([space(), purse('CC_nodeCurrencyBar')]),
      offer('高级战令', 'CC_buttonBuy1', note('', '升至满级，共可获得', LEFT), rewards('CC_list1')),
      offer(
        '豪华战令',
        'CC_buttonBuy2',
        note('', '升至满级，共可获得', LEFT),
        rewards('CC_list2'),
        row(
          [
            note('', '立即另得以下奖励，战令等级', { ...LEFT, width: 320 }),
            label('CC_labelLvAdd', '', { ...LEFT, bold: true, color: COLOR.green }),
          ],
          { gap: 0 },
        ),
        rewards('CC_listExtra'),
      ),
    ]),
  ],
};
export default warOrder;
