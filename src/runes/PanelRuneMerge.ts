/*
 * Binds the shared merge panel to runes: it gives the base class the rune bench, three material
 * loaders and a candidate list, and fills them from the rune table. Only runes whose core lies on
 * the player's profession path are offered. A click on the merge result opens the resonance popup
 * for that rune alone, without a button.
 */
import { Panels } from '../config/Panels';
import { onCellClick } from '../items/itemCell';
import type { Mergeable } from '../merging/MergeFamily';
import { MergePanelBase } from '../merging/MergePanelBase';
import { GLoader } from '../platform/toolkit/GLoader';
import { ownRole } from '../role/ownRole';
import { bound, FLAG, listOf, view } from '../ui/view';
import { ViewManager } from '../ui/views/ViewManager';
import { CustomRuneItem } from './CustomRuneItem';
import { mgrRuneExtraction } from './mgrRuneExtraction';
import { isOnPath } from './resonance';
import { RUNES } from './runeFamily';

@view
export class PanelRuneMerge extends bound(MergePanelBase, 'ui://panelRuneExtraction/PanelRuneMerge', {
  CC_loaderMaterial1: GLoader,
  CC_loaderMaterial2: GLoader,
  CC_loaderMaterial3: GLoader,
  CC_listItems: listOf(() => CustomRuneItem),
  CC_ctrlHaveAny: FLAG,
}) {
  override PANEL_NAME = '符文合成';
  protected readonly bench = mgrRuneExtraction.bench;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    onCellClick(this.loaderMaterialMerge, () => {
      // Read at click time rather than when the listener is set, so the popup shows the current
      // result; without a target the click does nothing.
      const runeId = this.target?.id;
      if (runeId)
        ViewManager.openPanel(Panels.PanelRuneResonance, {
          index: 0,
          runeId,
          bOnlyOne: true,
          bShowButton: false,
        });
    });
  }

  protected get slotViews(): GLoader[] {
    return [this.loaderMaterial1, this.loaderMaterial2, this.loaderMaterial3];
  }

  protected get candidateList() {
    return this.listItems;
  }

  protected override isOffered(runeId: string): boolean {
    // The `!` needs `runeId` to be in the rune table, since `isOnPath` destructures the row and
    // would throw on undefined.
    return isOnPath(ownRole, RUNES.rowOf(runeId)!);
  }

  protected showMaterial(idx: number, runeId: string): string {
    const rune = RUNES.rowOf(runeId);
    this.slotViews[idx].url = rune?.icon;
    return rune?.name ?? '';
  }

  protected describeTarget({ name }: Mergeable): string {
    return name;
  }

  protected showCandidates(ids: readonly string[]): void {
    this.listItems.fill(ids, (cell, runeId) => cell.fillData(runeId, { bShowAmount: true }));
    // Pages are chosen by name, so the comparison is turned into the text 'true' or 'false'; an
    // empty list selects 'false'.
    this.ctrlHaveAny.selectedPage = `${ids.length > 0}`;
  }
}
