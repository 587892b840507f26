/*
 * Shows one part, or ALL, as a button in a filter and reports a click on it through the callback
 * that fillData was given last.
 */
import { EQUIPMENT_PART } from '../../config/Const';
import { GButton } from '../../platform/toolkit/GButton';
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

export type PartFilter = EQUIPMENT_PART | 'ALL';

/** One choice of a workshop's filter by part. */
@view
export class CustomEquipType extends bound(CustomComponentBase, 'ui://blacksmith/CustomEquipType', {
  CC_buttonClick: [GButton, 'onClickType'],
  CC_ctrlSelect: pages(2),
  CC_ctrlType: pages('ALL', ...Object.values(EQUIPMENT_PART)),
}) {
  private choose: (() => void) | undefined;

  fillData(type: PartFilter, current: PartFilter, choose: (type: PartFilter) => void): void {
    // The choice already in force gets no callback, so clicking it again does nothing.
    this.choose = type === current ? undefined : () => choose(type);
    this.ctrlType.selectedPage = type;
    this.ctrlSelect.selectedIndex = type === current ? 0 : 1;
  }

  onClickType(): void {
    this.choose?.();
  }
}
