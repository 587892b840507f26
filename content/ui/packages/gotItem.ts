import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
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
        {
          name: 'CC_listItems',
          kind: 'list',
          row: 'ui://itemEff/CustomItem',
          layout: 'grid',
          box: [40, 80, 560, 370],
          gap: 14,
          scroll: { type: 'vertical', bars: 'hidden' },
        },
        centred('hint', '点击空白处关闭', [120, 462, 400, 40], { fontSize: 22, color: COLOR.soft }),
      ],
    }),
  ],
};
export default gotItem;
