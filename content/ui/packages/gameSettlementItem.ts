/*
 * Describes one reward cell: a background for each quality, an icon and an amount. The backgrounds
 * share one box and have no gears, so code has to pick the one to show by its number.
 */
import { range } from '../../../src/config/enumerations';
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { CELL, cellLoader, cellText } from '../itemCells';
import { image } from '../placed';

const gameSettlementItem: PackageForm = {
  name: 'game',
  items: [
    {
      name: 'CustomGameSettlementItem',
      size: [CELL, CELL],
      children: [
        ...range(1, 6).map((quality) =>
          image(`quality_${quality}`, [0, 0, CELL, CELL], { name: `cc_bg${quality}` }),
        ),
        cellLoader('CC_loaderIcon', 14),
        cellText('CC_labelAmount', [8, 88, 110, 34], { align: 'right' }),
      ],
    },
  ],
};
export default gameSettlementItem;
