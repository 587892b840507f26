import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { itemGrid } from '../itemCells';
import { centred, dialog } from '../kit';
import { COLOR } from '../skin';

const gotItem: PackageForm = {
  name: 'gotItem',
  items: [
    dialog({
      name: 'PanelGetItemDialog',
      title: '恭喜获得',
      size: [640, 520],
      children: [
        itemGrid(43, 80, 370),
        centred('hint', '点击空白处关闭', [120, 462, 400, 40], { fontSize: 22, color: COLOR.soft }),
      ],
    }),
  ],
};
export default gotItem;
