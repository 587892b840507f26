import { EQUIPMENT_PART } from '../../config/Const';
import { GButton } from '../../platform/toolkit/GButton';
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import type { WorkshopBase } from './WorkshopBase';

export type PartFilter = EQUIPMENT_PART | 'ALL';

/** One choice of a workshop's filter by part. */
@view
export class CustomEquipType extends bound(CustomComponentBase, 'ui://blacksmith/CustomEquipType', {
  CC_buttonClick: [GButton, 'onClickType'],
  CC_ctrlSelect: pages(2),
  CC_ctrlType: pages('ALL', ...Object.values(EQUIPMENT_PART)),
}) {
  private type: PartFilter | undefined;
  private current: PartFilter | undefined;

  fillData(type: PartFilter, current: PartFilter): void {
    this.type = type;
    this.current = current;
    this.ctrlType.selectedPage = type;
    this.ctrlSelect.selectedIndex = type === current ? 0 : 1;
  }

  onClickType(): void {
    if (this.type && this.type !== this.current) this.getPanel<WorkshopBase>()?.changeEquipType(this.type);
  }
}
