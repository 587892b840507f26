import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { dialog, itemGrid } from '../kit';

const gotItem: PackageForm = {
  name: 'gotItem',
  items: [
    dialog({ name: 'PanelGetItemDialog', title: '恭喜获得', hint: true }, [
      itemGrid('CC_listItems', 2.4, { align: 'center' }),
    ]),
  ],
};
export default gotItem;
