/*
 * Adds the shared bars that show money and costs to the package `base`: gold, a purse with an add
 * button, and a single cost with a list of such costs. Most are composed from layout pieces, but
 * the purse places its children by hand so that its texts can overlap the well. `PURSE` and `COST`
 * set the sizes, and the components refer to each other by URL.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { COST, DIALOG_WIDTH, icon, LEFT, label, PURSE, picture, strip, widget } from '../kit';
import { at, layers, padded, pinned, row, space, withController } from '../layout';
import { COLOR } from '../skin';
import { stoneCell } from '../workshopKit';

/**
 * One backing, reused in the gold bar, the purse and the cost.
 */
const WELL = picture('ui://base/well');
/**
 * The cast keeps the outline a pair; without it the literal would widen to an array of mixed
 * strings and numbers.
 */
const OUTLINED = { bold: true, outline: [COLOR.ink, 3] as [string, number] };

/**
 * `CustomConsumeItem` colours only the owned amount, red on 'short' and green on 'enough'; the
 * needed amount keeps its colour. In the purse, `CC_buttonAdd` comes last so that it lies over the
 * texts.
 */
const itemWidgets: PackageForm = {
  name: 'base',
  items: [
    widget(
      { name: 'CustomGoldBar', width: PURSE[0] },
      layers([
        padded(WELL, 0, 4),
        row([icon('', 56, { url: '2d/icon/item/coin' }), label('CC_labelAmount', '', { bold: true })], {
          gap: 0,
        }),
      ]),
    ),
    {
      name: 'CustomCoinBar',
      size: PURSE,
      children: [
        ...at([14, 4, 198, 48], WELL),
        ...at([0, 0, 56, 56], icon('CC_loaderIcon', 56)),
        ...at([58, 6, 106, 44], label('CC_labelAmount', '', { fontSize: 26, bold: true })),
        ...at([46, 50, 130, 30], label('CC_labelTime', '', { fontSize: 22, ...OUTLINED })),
        // The button takes the taps of the whole bar: its sign alone is too small for a thumb.
        { name: 'CC_buttonAdd', src: 'ui://base/PurseButton', box: [0, 0] },
      ],
    },
    widget(
      { name: 'PurseButton', type: 'button', width: PURSE[0], height: PURSE[1] },
      pinned(picture('ui://base/more', { width: 48, height: 48 }), [1, 0.5]),
    ),
    widget(
      { name: 'CustomConsumeItem', type: 'label', width: COST[0], height: COST[1] },
      withController(
        'CC_ctrlEnough',
        ['short', 'enough'],
        layers([
          padded(WELL, 0, 4),
          row(
            [
              icon('CC_buttonIcon', 48, { pivot: [0.5, 0.5] }),
              label('CC_labelHave', '', {
                fontSize: 24,
                bold: true,
                align: 'right',
                gears: { color: { by: 'CC_ctrlEnough', pages: { short: COLOR.red, enough: COLOR.green } } },
              }),
              label('CC_labelNeed', '', { ...LEFT, fontSize: 24 }),
              space(8),
            ],
            { gap: 0 },
          ),
        ]),
      ),
    ),
    widget(
      { name: 'CustomConsumeItemList', type: 'label', width: DIALOG_WIDTH },
      strip('CC_list', 'ui://base/CustomConsumeItem', COST[1], { gap: 8 }),
    ),
    stoneCell('CustomCostItem', 'CC_loaderKuang', 'CC_labelAmount'),
  ],
};
export default itemWidgets;
