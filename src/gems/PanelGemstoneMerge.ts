/*
 * Fits the shared merge panel to gems: it hands `MergePanelBase` the gem bench, the limits and the
 * views, and fills those views when asked. It keeps no materials of its own.
 */
import { CustomItem } from '../items/CustomItem';
import { mgrItems } from '../items/mgrItems';
import { type Mergeable, ONE_KEY_MERGE_LIMIT } from '../merging/MergeFamily';
import { MergePanelBase } from '../merging/MergePanelBase';
import { bound, listOf, own, pages, view } from '../ui/view';
import { gemAttributeText } from './gemFamily';
import { mgrGemstone } from './mgrGemstone';

/** Gems of this quality go onto the bench by hand only. */
const ONE_KEY_FILL_LIMIT = 8;

@view
export class PanelGemstoneMerge extends bound(MergePanelBase, 'ui://gemstone/PanelGemstoneMerge', {
  CC_material1: own(() => CustomItem),
  CC_material2: own(() => CustomItem),
  CC_material3: own(() => CustomItem),
  CC_listItems: listOf(() => CustomItem),
  CC_ctrlNoItem: pages(2),
}) {
  override PANEL_NAME = '宝石合成';
  /**
   * `mgrGemstone.bench` builds a new object on every read, so the panel takes one and keeps it.
   */
  protected readonly bench = mgrGemstone.bench;
  protected override readonly limits = { fill: ONE_KEY_FILL_LIMIT, mergeAll: ONE_KEY_MERGE_LIMIT };

  protected get slotViews(): CustomItem[] {
    // The order counts: `showMaterial` uses its `idx` as a position in this array, so 0 is
    // `material1` and 2 is `material3`.
    return [this.material1, this.material2, this.material3];
  }

  protected get candidateList() {
    return this.listItems;
  }

  protected showMaterial(idx: number, itemId: string): string {
    this.slotViews[idx].fillData({ itemId });
    return gemAttributeText(itemId);
  }

  protected describeTarget({ desc }: Mergeable): string {
    return desc;
  }

  protected showCandidates(ids: readonly string[]): void {
    this.listItems.fill(ids, (cell, itemId) =>
      cell.fillData({ itemId, amount: mgrItems.getItemAmount(itemId) }),
    );
    // Page 1 is for an empty list, page 0 for one with gems.
    this.ctrlNoItem.selectedIndex = ids.length ? 0 : 1;
  }
}
