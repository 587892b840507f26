import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { CELL, cellLoader, cellText } from '../itemCells';
import { image } from '../placed';
import { COLOR } from '../skin';

const starred = { gears: { show: ['CC_ctrlBShowStar', 'true'] as [string, string] }, color: COLOR.gold };

const petCell: PackageForm = {
  name: 'pet',
  dependencies: ['itemEff'],
  items: [
    {
      name: 'CustomNormalPetItem',
      size: [CELL, CELL],
      controllers: { CC_bSelect: ['false', 'true'], CC_ctrlBShowStar: ['false', 'true'] },
      children: [
        cellLoader('CC_loaderKuang'),
        cellLoader('CC_loaderIcon', 14),
        cellText('star', [88, 88, 32, 34], { ...starred, text: '★' }),
        cellText('CC_labelStar', [40, 88, 48, 34], { ...starred, align: 'right' }),
        image('selected', [0, 0, CELL, CELL], { gears: { show: ['CC_bSelect', 'true'] } }),
      ],
    },
  ],
};
export default petCell;
