/*
 * Describes the first-charge gift dialog: a currency bar, a picture of the soul with two skill
 * buttons, three day tabs, the reward strip and the action buttons. The soul block is placed by
 * hand in fixed boxes, while the dialog receives it as one piece among the others. Buy, get and
 * wait lie in the same layer, so they share one place rather than a row.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import {
  button,
  card,
  DIALOG_WIDTH,
  dialog,
  heading,
  itemStrip,
  LEFT,
  label,
  paragraph,
  picture,
  purse,
  SMALL,
  tabs,
  well,
} from '../kit';
import { at, column, layers, piece } from '../layout';

/**
 * Gives a list of forms, so callers spread it. Buttons are 140 wide: 138 ends at 278 and 290 ends
 * at 430, which leaves a gap of 12.
 */
const skillButton = (name: string, words: string, x: number) =>
  at([x, 300, 140, 64], button(name, words, { ...SMALL, width: 140, height: 64, key: 'Dark' }));

/** The view puts the bubble on the middle of a button's upper edge, so both buttons stand near the dialog's middle. */
const soul = piece({
  height: 364,
  opaque: false,
  children: [
    ...at([-20, -10, 320, 320], picture('ui://wuhun/aura_wuhun_1')),
    ...at([0, 10, 280, 280], picture('ui://wuhun/wuhun_1')),
    ...at(
      [288, 50, DIALOG_WIDTH - 288, 220],
      column(
        [
          heading('', '武魂·炎龙', { ...LEFT, fontSize: 44 }),
          label('', '首日即得，唤龙助战', LEFT),
          label('', '三天连送传说装备', LEFT),
          // The boss of the sixth stage leaves the same soul.
          label('', '已有它时得10把魂钥', LEFT),
        ],
        { gap: 8 },
      ),
    ),
    ...skillButton('CC_buttonWuhun', '武魂技', 138),
    ...skillButton('CC_buttonWuhun2', '奥义', 290),
    {
      name: 'CC_buffDesc',
      box: [0, 0, 0, 0],
      children: at([-210, -184, 420, 176], card(paragraph('CC_labelDetailDesc', '', 3.6, { fontSize: 24 }))),
    },
  ],
});

/**
 * Day pages count from 0 while button names count from 1: day 1 is page '0' with CC_buttonDay1.
 */
const firstChargeGift: PackageForm = {
  name: 'firstChargeGift',
  items: [
    dialog({ name: 'PanelFirstChargeGift', title: '首充礼包', close: 'CC_buttonClose' }, [
      purse('CC_nodeCurrencyBar'),
      soul,
      tabs(
        'CC_ctrlDay',
        [1, 2, 3].map((day) => [String(day - 1), `CC_buttonDay${day}`, `第${day}天`]),
      ),
      well(itemStrip('CC_listRewards', { gap: 8 })),
      layers([
        button('CC_buttonBuy', '购买', { icon: '' }),
        button('CC_buttonGet', '领取', { key: 'Green' }),
        button('CC_buttonNo', '明日领取', { key: 'Dark' }),
      ]),
    ]),
  ],
};
export default firstChargeGift;
