/*
 * Shows one rune's resonance card, or two cards when the rune would take the place of another. The
 * opener's context decides: `bOnlyOne` gives a single card with the button the flags ask for,
 * otherwise the rune is compared with the one now in the hole. The second card holds the rune
 * asked about, the first the rune already there.
 */
import { bound, own, pages, view } from '../ui/view';
import { FguiViewLayer } from '../ui/views/FguiViewLayer';
import { PopupBase } from '../ui/views/PopupBase';
import { CARD_BUTTON, CustomRuneInfo } from './CustomRuneInfo';
import { mgrRuneExtraction } from './mgrRuneExtraction';
import { RUNES } from './runeFamily';

declare module '../ui/view' {
  interface Contexts {
    PanelRuneResonance: {
      /** The hole of the resonance that the rune is meant for. */
      index: number;
      runeId: string;
      /** Without this the rune is compared with the one in the hole, and the fields below do not count. */
      bOnlyOne?: boolean;
      bShowButton?: boolean;
      bCanEquip?: boolean;
      bCanUnequip?: boolean;
      bShowAsEquipped?: boolean;
    };
  }
}

@view
export class PanelRuneResonance extends bound(PopupBase, 'ui://panelRuneExtraction/PanelRuneResonance', {
  CC_ctrlType: pages(2),
  CC_itemResonance1: own(() => CustomRuneInfo),
  CC_itemResonance2: own(() => CustomRuneInfo),
}) {
  override PANEL_NAME = '符文共鸣界面';

  override getFguiViewLayer(): FguiViewLayer {
    return FguiViewLayer.tip;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { index, runeId, bOnlyOne, bShowAsEquipped = false } = this.context;
    // In a comparison an id that is not in the rune table leaves both cards unfilled; the single
    // card passes the id on unchecked.
    if (bOnlyOne) this.itemResonance2.fillData(runeId, index, this.singleButton(), bShowAsEquipped);
    else if (RUNES.rowOf(runeId)) this.compare(runeId, index);
  }

  private singleButton(): CARD_BUTTON {
    const { bShowButton, bCanEquip, bCanUnequip } = this.context;
    // The flags are ranked: no `bShowButton` beats the rest, then `bCanEquip` wins over
    // `bCanUnequip`, and with neither the button is `goGet`.
    if (!bShowButton) return CARD_BUTTON.none;
    if (bCanEquip) return CARD_BUTTON.equip;
    return bCanUnequip ? CARD_BUTTON.unequip : CARD_BUTTON.goGet;
  }

  private compare(runeId: string, index: number): void {
    const current = mgrRuneExtraction.getRuneIdByIndex(index);
    const bSame = current === runeId;
    this.itemResonance2.fillData(runeId, index, bSame ? CARD_BUTTON.unequip : CARD_BUTTON.equip, bSame);
    // An empty hole or the same rune needs no second card, so the controller stays on its page.
    // Only a different rune in the hole switches to page 1 and fills the first card, without a
    // button.
    if (!current || bSame) return;
    this.ctrlType.selectedIndex = 1;
    this.itemResonance1.fillData(current, index, CARD_BUTTON.none, true);
  }
}
