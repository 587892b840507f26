/*
 * Sample input for the equipment views, taken partly from what the logged-in player owns and wears
 * and partly from fixed values. The lookups run when a view is asked for, so the player's data
 * must have arrived by then.
 */
import type { CustomEquipmentItem } from '../../../src/equipment/CustomEquipmentItem';
import type { CustomOneKeyBreakSetting } from '../../../src/equipment/CustomOneKeyBreakSetting';
import type { CustomWearEquipment } from '../../../src/equipment/CustomWearEquipment';
import type { CustomEquipmentDetail } from '../../../src/equipment/card/CustomEquipmentDetail';
import type { EquipmentData } from '../../../src/equipment/EquipmentData';
import { mgrEquipment } from '../../../src/equipment/mgrEquipment';
import { mgrItems } from '../../../src/items/mgrItems';
import type { Samples } from '../Samples';

/**
 * The cast only tells the compiler that the item is equipment; the player must really hold the id
 * asked for.
 */
const held = (itemId: string) => mgrItems.getItemByItemId(itemId) as EquipmentData;

export const equipmentSamples: Samples = {
  // Id and uuid are taken from one held item, so they belong together. Without such an item the
  // destructuring would throw.
  PanelEquipmentDetail() {
    const { itemId, param } = held('equip_weapon_lie_di_zhan_5');
    return { equipItemId: itemId, equipUuid: param.uuid, bShowForge: true };
  },
  PanelEquipmentInfo: () => ({ part: 'WEAPON', bShowEnhance: true, bShowMenu: true, bShowForge: true }),
  CustomEquipmentDetail: (card: CustomEquipmentDetail) =>
    card.fillData(held('equip_bottoms_5'), false, null, false, false, false, false, false, 'put'),
  CustomEquipmentItem: (cell: CustomEquipmentItem) =>
    cell.fillData(mgrEquipment.getWearedEquipmentByPart('NECKLACE')),
  CustomWearEquipment: (slot: CustomWearEquipment) => slot.fillData('RING'),
  // Each name's place in the array becomes its value, from 0 for the first to 3 for the last,
  // which sets no limit on quality.
  CustomOneKeyBreakSetting: (list: CustomOneKeyBreakSetting) =>
    list.fillData(
      ['史诗及以下', '精良及以下', '优秀及以下', '品质不限制'].map((name, value) => ({ name, value })),
      1,
      () => {},
    ),
};
