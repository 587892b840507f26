import { GComponent } from '../platform/toolkit/GComponent';
import type { Attributes } from '../role/attributeSums';
import { CustomAttributeDetailItem } from '../role/attributes/CustomAttributeDetailItem';
import { listOf, withChildren } from '../ui/view';
import { PopupBase } from '../ui/views/PopupBase';

/**
 * Lists the attributes that all owned things of one kind add up to. The dialog is as high as its rows need.
 */
export abstract class BonusPanelBase extends withChildren(PopupBase, {
  CC_list: listOf(() => CustomAttributeDetailItem),
  CC_nodeEmpty: GComponent,
}) {
  protected abstract getBonus(): Attributes;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const pairs = Object.entries(this.getBonus());
    this.nodeEmpty.visible = !pairs.length;
    if (!pairs.length) return;
    const around = this.height - this.list.height;
    this.list.fill(pairs, (row, [attributeId, value]) => row.fillData(attributeId, value));
    this.list.resizeToFit();
    const needed = this.list.height;
    // The list follows the dialog's height, so it has to be as it was drawn first.
    this.list.height = this.height - around;
    this.height = around + needed;
    this.adapterResolution();
  }
}
