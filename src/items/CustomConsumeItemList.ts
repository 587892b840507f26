/*
 * Lists the costs of an operation in a row and scales the row down when it is wider than its
 * place.
 */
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
    // Must follow the fill, because it measures the cells.
    this.shrinkToFit();
  }

  /** A cost that is scrolled out of sight would leave the player wondering what he lacks. */
  private shrinkToFit(): void {
    const { list, width, height } = this;
    // Starting at minus one gap cancels the surplus gap: three cells of 100 with gaps of 10 need
    // 320.
    const needed = list.children.reduce((sum, cell) => sum + cell.width + list.columnGap, -list.columnGap);
    list.setSize(Math.max(width, needed), height);
    // With a width of 240 this gives 0.75; a row that fits keeps 1.
    const scale = width / list.width;
    list.setScale(scale, scale);
    list.setPosition(0, (height * (1 - scale)) / 2);
  }
}
