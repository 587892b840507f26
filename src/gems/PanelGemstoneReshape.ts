/*
 * Fits the shared reshape panel to gems. The base works through the bench and the views given
 * here, while this class fills the list of candidates and shows the chosen gem with its name,
 * quality and attribute.
 */
import { CustomItem } from '../items/CustomItem';
import { mgrItems } from '../items/mgrItems';
import { showQualityName } from '../items/qualityLook';
import { ReshapePanelBase } from '../merging/ReshapePanelBase';
import { GComponent } from '../platform/toolkit/GComponent';
import { GTextField } from '../platform/toolkit/GTextField';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { bound, listOf, own, view } from '../ui/view';
import { GEMS, gemAttributeText } from './gemFamily';
import { mgrGemstone } from './mgrGemstone';

@view
export class PanelGemstoneReshape extends bound(ReshapePanelBase, 'ui://gemstone/PanelGemstoneReshape', {
  CC_listGemStone: listOf(() => CustomItem),
  CC_reshapeItem: own(() => CustomItem),
  CC_labelGemStone: GTextField,
  CC_labelReshape: GRichTextField,
  CC_nodeUiEff4: GComponent,
}) {
  override PANEL_NAME = 'PanelGemstoneReshape';
  protected readonly bench = mgrGemstone.bench;

  protected get candidateList() {
    return this.listGemStone;
  }

  protected override get shineHolders() {
    // `nodeUiEff3` is not among the bindings above, so it has to come from the base; only the
    // fourth holder is added here.
    return [this.nodeUiEff3, this.nodeUiEff4];
  }

  protected showCandidates(ids: readonly string[]): void {
    // The selection mark is worked out while the cells are filled, so a new `chosenId` shows once
    // the list is filled again.
    this.listGemStone.fill(ids, (cell, itemId) =>
      cell.fillData({ itemId, amount: mgrItems.getItemAmount(itemId), bSelected: itemId === this.chosenId }),
    );
  }

  protected showChosen(itemId: string): void {
    const gem = GEMS.rowOf(itemId);
    this.reshapeItem.fillData({ itemId });
    this.labelGemStone.text = gem?.name ?? '';
    // An id without a gem row gets an empty name and no quality look, and its attribute text is
    // empty as well.
    if (gem) showQualityName(this.labelGemStone, gem.quality);
    this.labelReshape.text = gemAttributeText(itemId);
  }
}
