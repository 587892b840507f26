import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { dialog, icon, itemGrid, label, widget } from '../kit';
import { column } from '../layout';

const gotItem: PackageForm = {
  name: 'gotItem',
  items: [
    // High enough for ten draws, and for a glimpse of what goes beyond them.
    dialog({ name: 'PanelGetItemDialog', title: '恭喜获得', hint: true, height: 660 }, [
      itemGrid('CC_listItems', undefined, { align: 'center' }),
    ]),
    widget(
      { name: 'CustomGetItem', width: 128 },
      column([icon('CC_loaderIcon', 96), label('CC_labelAmount', '', { bold: true })], { gap: 0 }),
    ),
  ],
};
export default gotItem;
