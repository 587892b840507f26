/*
 * Lays out the tower shop dialog and the item its grid repeats. Both go into the package named
 * teamStage, so the grid's address has to use that name and not the name of the shop.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { CELL } from '../itemCells';
import { button, dialog, framedIcon, grid, LEFT, label, note, picture, purse, widget } from '../kit';
import { column, layers, padded, pinned, row } from '../layout';
import { GOOD_HEIGHT, onSale, SMALL_GOOD_WIDTH } from '../shopKit';
import { COLOR } from '../skin';

/**
 * One width shared by the name, icon area, purchase count and buy button, so they line up as a
 * column within the item.
 */
const INNER = 164;

/**
 * The 24 taken off makes up for the padding of 12 on either side where this label is pinned to the
 * icon's bottom right corner, so label and padding together are as wide as one cell.
 */
const amount = label('CC_labelGetAumont', '', {
  align: 'right',
  fontSize: 24,
  bold: true,
  outline: [COLOR.ink, 3],
  width: CELL - 24,
  touchable: false,
});

const teamShop: PackageForm = {
  name: 'teamStage',
  items: [
    dialog({ name: 'PanelTeamShop', title: '神魔商店', hint: true }, [
      row([note('', '登塔可得神魔令，每周一补货', LEFT), purse('CC_nodeCoinBar')]),
      grid('CC_listShopItem', 'ui://teamStage/CustomTeamShopItem', { height: 2.5 * GOOD_HEIGHT }),
    ]),
    widget(
      { name: 'CustomTeamShopItem', width: SMALL_GOOD_WIDTH, height: GOOD_HEIGHT },
      layers(
        [
          picture('ui://base/plate'),
          column(
            [
              label('CC_labelName', '', { fontSize: 26, bold: true, width: INNER }),
              onSale(
                layers([framedIcon('CC_loaderBg', 'CC_loaderIcon'), pinned(padded(amount, 12, 6), [1, 1])]),
                INNER,
              ),
              note('CC_labelBuyCount', '', { fontSize: 22, width: INNER }),
              button('CC_buttonBuy', '', { icon: '', width: INNER, height: 72, fontSize: 28 }),
            ],
            { gap: 6 },
          ),
        ],
        { width: SMALL_GOOD_WIDTH, height: GOOD_HEIGHT },
      ),
    ),
  ],
};
export default teamShop;
