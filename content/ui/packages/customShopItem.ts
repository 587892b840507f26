/*
 * Builds the shop's goods cell and the dialog for buying a chosen number. In the cell, two
 * controllers are nested: CC_stateCtrl picks sold out, unlocked or locked, and CC_buyTypeCtrl then
 * picks the way to pay.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import {
  button,
  cellWidth,
  dialog,
  glyph,
  heading,
  icon,
  item,
  LEFT,
  label,
  note,
  paragraph,
  picture,
  roundButton,
  signed,
  slider,
  stamp,
  well,
  widget,
} from '../kit';
import { byPage, column, layers, node, row, withController } from '../layout';
import { adButton, GOOD_HEIGHT, onSale } from '../shopKit';
import { COLOR } from '../skin';

/**
 * Common width for the name, the item, the stock note and the buy buttons, which keeps them in one
 * column inside the cell.
 */
const INNER = 190;
const KEY = { width: INNER, height: 72, fontSize: 28 };

/**
 * The controller is declared here because the button has a gear on it: on the false page the
 * colour turns red, to show that the cost can't be met. The button stays visible on both pages.
 */
const price = withController(
  'CC_ctrlBCostEnough',
  ['true', 'false'],
  button('CC_buttonBuy', '', {
    ...KEY,
    icon: '',
    gears: { color: { by: 'CC_ctrlBCostEnough', pages: { false: '#c4231a' } } },
  }),
);

/**
 * This choice matters on the unlock page alone, since the goods cell places it there. On the cding
 * page a clock and a label replace the button, so nothing can be bought.
 */
const offer = byPage('CC_buyTypeCtrl', {
  free: button('CC_buttonBuyFree', '免费领取', { ...KEY, key: 'Green' }),
  coin: price,
  ad: adButton('CC_buttonAd', '', 'CC_channel', KEY),
  cding: signed(glyph('clock', 32), 'CC_labelCding'),
});

const good = widget(
  { name: 'CustomShopItem' },
  layers(
    [
      picture('ui://base/plate'),
      column(
        [
          label('CC_labelName', '', { fontSize: 26, bold: true, width: INNER }),
          onSale(item('CC_nodeItem'), INNER),
          note('CC_labelLeft', '', { fontSize: 22, width: INNER }),
          byPage('CC_stateCtrl', {
            soldOut: stamp('已售罄', COLOR.red),
            unlock: node('', offer),
            lock: row(
              [glyph('lock', 28), note('CC_labelUnlockCondition', '', { fontSize: 22, width: 164 })],
              { gap: 2 },
            ),
          }),
        ],
        { gap: 6 },
      ),
    ],
    { width: cellWidth(3), height: GOOD_HEIGHT },
  ),
);

/**
 * The dialog reuses names such as CC_nodeItem and CC_buttonBuy from the cell; they belong to
 * separate components and don't clash.
 */
const customShopItem: PackageForm = {
  name: 'customShopItem',
  items: [
    good,
    dialog({ name: 'PanelBuyShopItem', title: '购买', hint: true }, [
      row([
        item('CC_nodeItem'),
        column(
          [heading('CC_labelName', '', LEFT), note('CC_labelType', '', LEFT), note('CC_labelHave', '', LEFT)],
          {
            gap: 2,
          },
        ),
      ]),
      well(paragraph('CC_labelDesc')),
      column(
        [
          heading('CC_labelBuyNum'),
          row([
            roundButton('CC_buttonSub', 'minus'),
            slider('CC_sliderNum'),
            roundButton('CC_buttonAdd', 'plus'),
          ]),
          note('CC_labelCanBuyNum'),
        ],
        { gap: 4 },
      ),
      row(
        [
          note('', '合计', { width: 60 }),
          signed(icon('CC_loaderCost', 48), 'CC_labelCost', 3, { bold: true, fontSize: 32 }),
        ],
        {
          gap: 8,
        },
      ),
      button('CC_buttonBuy', '购买'),
    ]),
  ],
};
export default customShopItem;
