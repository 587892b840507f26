import { bound, listOf, view } from '../ui/view';
import { CustomLabelBase } from '../ui/views/CustomLabelBase';
import { CustomConsumeItem } from './CustomConsumeItem';

@view
export class CustomConsumeItemList extends bound(CustomLabelBase, 'ui://base/CustomConsumeItemList', {
  CC_list: listOf(() => CustomConsumeItem),
}) {
  @CustomLabelBase.requireResourceLoaded
  fillData(costs: readonly (readonly [itemId: string, needAmount: number])[]): void {
    this.list.fill(costs, (cell, cost) => cell.fillData(...cost));
  }
}
