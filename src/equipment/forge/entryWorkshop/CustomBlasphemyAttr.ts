import { entryValueText } from '../../../config/attributes';
import { db } from '../../../config/db';
import { GLoader } from '../../../platform/toolkit/GLoader';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { bound, pages, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import type { EquipmentData } from '../../EquipmentData';
import { entryValueOn } from '../../equipmentAttributes';

/** One candidate of a blasphemy. Its dialog takes the taps. */
@view
export class CustomBlasphemyAttr extends bound(
  CustomComponentBase,
  'ui://equipmentAttr/CustomBlasphemyAttr',
  {
    CC_ctrlSelect: pages(2),
    CC_labelBaseAttriName: GTextField,
    CC_labelBaseAttriValue: GTextField,
    CC_loaderQuality: GLoader,
  },
) {
  curIndex = -1;

  fillData(entryId: string, index: number, bChosen: boolean, { itemId }: EquipmentData): void {
    const entry = db.get_from_equipment_entry_db(entryId);
    this.curIndex = index;
    this.ctrlSelect.selectedIndex = Number(bChosen);
    this.loaderQuality.url = entry && db.get_from_universal_quality_db(entry.quality)?.qualityEntryPre;
    this.labelBaseAttriName.text = (entry && db.get_from_role_attribute_db(entry.attribute)?.name) ?? '';
    this.labelBaseAttriValue.text = entry ? entryValueText(entry.attribute, entryValueOn(itemId, entry)) : '';
  }
}
