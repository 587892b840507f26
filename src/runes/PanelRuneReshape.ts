/*
 * Binds the shared reshape panel to runes: the base class decides which rune is chosen, and the
 * code here draws the candidates and the details of the chosen one from the rune table. It works
 * on the rune manager's bench, as the merge panel does.
 */
import { showQualityName } from '../items/qualityLook';
import { ReshapePanelBase } from '../merging/ReshapePanelBase';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { bound, listOf, view } from '../ui/view';
import { CustomRuneItem } from './CustomRuneItem';
import { mgrRuneExtraction } from './mgrRuneExtraction';
import { RUNES } from './runeFamily';

@view
export class PanelRuneReshape extends bound(ReshapePanelBase, 'ui://panelRuneExtraction/PanelRuneReshape', {
  CC_listItems: listOf(() => CustomRuneItem),
  CC_labelRuneName: GTextField,
  CC_labelRuneDesc: GRichTextField,
  CC_loaderRuneIcon: GLoader,
}) {
  override PANEL_NAME = 'PanelRuneReshape';
  protected readonly bench = mgrRuneExtraction.bench;

  protected get candidateList() {
    return this.listItems;
  }

  protected showCandidates(ids: readonly string[]): void {
    this.listItems.fill(ids, (cell, runeId) =>
      cell.fillData(runeId, { bShowAmount: true, bReshape: true, bSelected: runeId === this.chosenId }),
    );
  }

  protected showChosen(runeId: string): void {
    const rune = RUNES.rowOf(runeId);
    this.labelRuneName.text = rune?.name ?? '';
    // The quality look needs a row; for an unknown id the name, icon and description are cleared
    // and the look is left as it was.
    if (rune) showQualityName(this.labelRuneName, rune.quality);
    this.loaderRuneIcon.url = rune?.icon;
    this.labelRuneDesc.text = rune?.desc ?? '';
  }
}
