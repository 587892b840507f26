/*
 * Fills a popup with the name, description and cell of the rune whose id is in its context;
 * PanelRuneMain opens it when the extraction animation is over.
 */
import { GTextField } from '../platform/toolkit/GTextField';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { bound, own, view } from '../ui/view';
import { PopupBase } from '../ui/views/PopupBase';
import { CustomRuneItem } from './CustomRuneItem';
import { RUNES } from './runeFamily';

declare module '../ui/view' {
  interface Contexts {
    PanelExtractionSuc: { runeId: string };
  }
}

@view
export class PanelExtractionSuc extends bound(PopupBase, 'ui://panelRuneExtraction/PanelExtractionSuc', {
  CC_labelName: GTextField,
  CC_labelDesc: GRichTextField,
  CC_itemRune: own(() => CustomRuneItem),
}) {
  override PANEL_NAME = '萃取成功界面';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const rune = RUNES.rowOf(this.context.runeId);
    // With an unknown id the labels and the cell are left unfilled.
    if (!rune) return;
    this.labelName.text = rune.name;
    this.labelDesc.text = rune.desc;
    this.itemRune.fillData(rune.id);
  }
}
