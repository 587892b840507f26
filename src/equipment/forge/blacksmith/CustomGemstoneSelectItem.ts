/*
 * Draws one gem row of the gem dialog and passes its two buttons on to the equipment manager. A
 * fill stores the gem, the piece, the hole and the dialog together, and both click handlers work
 * from that stored set, so they do nothing on a row that was never filled. The dialog hears of a
 * change only when the manager answers with success.
 */
import { game_getAttributeValueDescC } from '../../../config/attributes';
import { db } from '../../../config/db';
import { showQualityFrame } from '../../../items/qualityLook';
import { GButton } from '../../../platform/toolkit/GButton';
import { GLoader } from '../../../platform/toolkit/GLoader';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { GRichTextField } from '../../../ui/controls/GRichTextField';
import { bound, FLAG, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import type { EquipmentData } from '../../EquipmentData';
import { mgrEquipment } from '../../mgrEquipment';
import type { PanelGemstoneSelect } from './PanelGemstoneSelect';

const VALUE_COLOR = '#a63229';

/** A gem that is in the hole, or that could go there. */
@view
export class CustomGemstoneSelectItem extends bound(
  CustomComponentBase,
  'ui://equipment/CustomGemstoneSelectItem',
  {
    CC_buttonInlay: [GButton, 'onClickInlay'],
    CC_buttonTakeOff: [GButton, 'onClickTakeOff'],
    CC_ctrlBCur: FLAG,
    CC_labelDesc: GRichTextField,
    CC_labelName: GTextField,
    CC_loadEffLiZi: GLoader,
    CC_loaderBg: GLoader,
    CC_loaderIcon: GLoader,
  },
) {
  private choice:
    | { gemId: string; piece: EquipmentData; hole: number; dialog: PanelGemstoneSelect }
    | undefined;

  fillData(
    gemId: string,
    bCurrent: boolean,
    piece: EquipmentData,
    hole: number,
    dialog: PanelGemstoneSelect,
  ): void {
    this.choice = { gemId, piece, hole, dialog };
    // Without a gem row the name and description become empty. Without an item row the icon gets
    // no url and the frame is drawn for quality 1.
    const gem = db.get_from_gemstone_db(gemId);
    const item = gem && db.get_from_item_db(gem.id);
    this.ctrlBCur.selectedPage = `${bCurrent}`;
    this.loaderIcon.url = item?.icon;
    showQualityFrame(this.loaderBg, item?.quality ?? 1, this.loadEffLiZi);
    this.labelName.text = gem?.name ?? '';
    this.labelDesc.text = gem
      ? game_getAttributeValueDescC(gem.attributeName, gem.attributeValue, VALUE_COLOR)
      : '';
  }

  onClickInlay(): void {
    if (!this.choice) return;
    const { gemId, piece, hole, dialog } = this.choice;
    // The values were taken out of the stored choice before this call, so a late answer still
    // reaches the dialog of this tap, even if the row has been filled again meanwhile.
    mgrEquipment.inlayGemstone(piece.itemId, piece.param.uuid, hole, gemId, (ok) => {
      if (ok) dialog.doInlay();
    });
  }

  onClickTakeOff(): void {
    if (!this.choice) return;
    const { piece, hole, dialog } = this.choice;
    mgrEquipment.tryTakeOffGemstone(piece, hole, (ok) => {
      if (ok) dialog.doTakeOff();
    });
  }
}
