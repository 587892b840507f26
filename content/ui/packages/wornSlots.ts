/*
 * Supplies parts of the `mainRole` package: the slot for a worn piece of equipment, and the list
 * of limits for breaking down equipment with its row. The slot takes its controller pages and its
 * placeholders from the one table of equipment parts, so the two cannot drift apart.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { EQUIPMENT_PARTS } from '../../equipment';
import { LIMIT_LIST } from '../equipmentSizes';
import { CELL, cellLoader } from '../itemCells';
import { label, picture, widget } from '../kit';
import { byPage, layers } from '../layout';
import { centred, image } from '../placed';
import { COLOR } from '../skin';

const MARGIN = 10;
/**
 * What the plate leaves inside its margins: a plate 200 wide gives 180. The list's box and its row
 * both use this size, so one option fills the list's drawn area.
 */
const OPTION = { width: LIMIT_LIST[0] - 2 * MARGIN, height: LIMIT_LIST[1] - 2 * MARGIN };

/**
 * Each part adds a faded icon and a caption that show on that part's page. `CC_nodeItem` comes
 * after them so that a worn piece is drawn on top. The list's row address names this package, so
 * it must change along with `name`.
 */
const wornSlots: PackageForm = {
  name: 'mainRole',
  items: [
    {
      name: 'CustomWearEquipment',
      size: [CELL, CELL],
      controllers: { part: Object.keys(EQUIPMENT_PARTS) },
      children: [
        cellLoader('CC_loaderKuang', 0, { url: 'ui://base/plate', fit: 'stretch' }),
        // A worn piece's frame covers these.
        ...Object.entries(EQUIPMENT_PARTS).flatMap(([part, { name }]) => [
          cellLoader('', 0, {
            box: [26, 12, 76, 76],
            url: `2d/icon/equip/${part.toLowerCase()}_1`,
            alpha: 0.35,
            greyed: true,
            gears: { show: ['part', part] },
          }),
          centred('', name, [8, 88, CELL - 16, 30], {
            fontSize: 22,
            color: COLOR.soft,
            gears: { show: ['part', part] },
          }),
        ]),
        { name: 'CC_nodeItem', src: 'ui://itemEff/CustomEquipmentItem', box: [0, 0] },
      ],
    },
    {
      name: 'CustomOneKeyBreakSetting',
      size: LIMIT_LIST,
      children: [
        image('plate', [0, 0, ...LIMIT_LIST], { follow: 'fill' }),
        {
          name: 'CC_listArr',
          kind: 'list',
          row: 'ui://mainRole/CustomOneKeyBreakSettingItem',
          box: [MARGIN, MARGIN, OPTION.width, OPTION.height],
          scroll: 'none',
        },
      ],
    },
    widget(
      { name: 'CustomOneKeyBreakSettingItem', ...OPTION },
      layers([
        byPage('CC_ctrlSelected', { false: null, true: picture('ui://base/plateOn') }),
        label('CC_labelTitle', '', { fontSize: 26, ...OPTION }),
      ]),
    ),
  ],
};
export default wornSlots;
