/*
 * Describes the equipment store: a shared warehouse dialog with a row of numbered page buttons,
 * and the button widget they use. The dialog refers to that widget by address, and its ctrlState
 * controller decides how a page looks.
 */
import { range } from '../../../src/config/enumerations';
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { glyph, label, picture, widget } from '../kit';
import { byPage, layers, piece, row } from '../layout';
import { COLOR } from '../skin';
import { warehouseDialog } from '../warehouseKit';

/**
 * Used for the placed buttons, the widget and its label, so all three keep one size.
 */
const PAGE_BUTTON = { width: 88, height: 72 };
const TAB = picture('ui://base/tab');

/**
 * The number n gives both the name and the caption: 3 makes CC_buttonPage3 with the text 3.
 */
const form = warehouseDialog({
  name: 'PanelEquipWarehouse',
  title: '装备库',
  hint: '勾选后点击装备直接存取',
  inHall: true,
  storeTabs: row(
    range(1, 6).map((n) =>
      piece({
        name: `CC_buttonPage${n}`,
        src: 'ui://equipmentWarehouse/PageButton',
        text: `${n}`,
        ...PAGE_BUTTON,
      }),
    ),
    { gap: 8 },
  ),
});

/**
 * On 'lock' the title is hidden and the lock sign takes its place; 'selected' also darkens the
 * number against the lit tab.
 */
const equipmentWarehouse: PackageForm = {
  name: 'equipmentWarehouse',
  dependencies: ['itemEff'],
  items: [
    widget(
      { name: 'PageButton', type: 'button', ...PAGE_BUTTON },
      layers([
        byPage('ctrlState', {
          unlock: TAB,
          selected: picture('ui://base/tabOn'),
          lock: layers([TAB, glyph('lock', 36)], PAGE_BUTTON),
        }),
        label('title', '', {
          ...PAGE_BUTTON,
          bold: true,
          fontSize: 32,
          gears: {
            show: ['ctrlState', 'unlock', 'selected'],
            color: { by: 'ctrlState', pages: { selected: COLOR.dark } },
          },
        }),
      ]),
    ),
    form,
  ],
};
export default equipmentWarehouse;
