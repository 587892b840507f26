/*
 * Draws one tab of PanelServerChoose, which fills it on each refresh. The stored index is what the
 * panel reads from a clicked tab to know which group of servers to list.
 */
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

export interface ServerTab {
  name: string;
  serverIds: number[];
}

@view
export class CustomServerChoose1Item extends bound(
  CustomComponentBase,
  'ui://serverChoose/CustomServerChoose1Item',
  {
    CC_labelName: GTextField,
    CC_ctrlBRecommend: pages(2),
    CC_ctrlBSelect: pages(2),
  },
) {
  index = 0;

  @CustomComponentBase.requireResourceLoaded
  fillData({ name }: ServerTab, bSelected: boolean, index: number): void {
    this.index = index;
    this.labelName.text = name;
    // Both controllers follow the same flag: page 1 for the selected tab, page 0 for the others.
    this.ctrlBRecommend.selectedIndex = this.ctrlBSelect.selectedIndex = Number(bSelected);
  }
}
