/*
 * Lets the player choose one entry of a piece and asks mgrEquipment to seal it. The chosen index
 * is kept between calls and goes back to 0 when the page changes, when the shown piece has no
 * entry there, and after a successful seal. An answer either shows the result and fills the screen
 * again, or picks the tip that belongs to its error code.
 */
import { ERROR_CODE } from '../../../config/ERROR_CODE';
import { PLAY_METHOD } from '../../../config/PLAY_METHOD';
import type { EquipmentData, EquipmentRef } from '../../EquipmentData';
import { qualityRowOf } from '../../equipmentAttributes';
import { mgrEquipment } from '../../mgrEquipment';
import { EntryPage } from './EntryPage';

/** Seals one entry of a piece, so that it can be blasphemed. A piece is sealed only once. */
export class SealPage extends EntryPage {
  readonly lock = PLAY_METHOD.SEAL;
  protected override readonly corruptedTip = '已腐化，无法封印';
  curSelectSealEntryIndex = 0;

  get tab() {
    return this.screen.buttonSealPage;
  }

  override onPageChanged(): void {
    this.curSelectSealEntryIndex = 0;
  }

  protected lists(piece: EquipmentData): boolean {
    // A quality without a row counts as one that cannot be sealed.
    return !piece.param.bSealed && !!qualityRowOf(piece)?.bSeal;
  }

  protected showNoPiece(): void {
    this.screen.ctrlSealSelect.selectedIndex = 1;
    this.showLowestQuality(this.screen.labelSealEquipTip, 'sealUnlcokQuality');
  }

  protected show(piece: EquipmentData): void {
    const { screen } = this;
    // The piece that was shown before may have had more entries.
    if (!piece.param.entrys[this.curSelectSealEntryIndex]) this.curSelectSealEntryIndex = 0;
    screen.ctrlSealSelect.selectedIndex = 0;
    screen.nodeSealCostList.fillData(mgrEquipment.getSealCost(piece.itemId, piece.param.uuid));
    this.showInCell(screen.nodeSealEquipment, piece);
    this.showEntries(screen.listSealAttr, piece, this.curSelectSealEntryIndex);
  }

  protected operate(ref: EquipmentRef): void {
    const answer = this.answering({
      [ERROR_CODE.SUCCESS]: () => {
        this.screen.showResult(ref);
        // show() draws the list from this index, so it is reset before the screen is filled again.
        this.curSelectSealEntryIndex = 0;
        this.screen.fillData();
      },
      [ERROR_CODE.NOT_FOUND]: '请先选择装备',
      [ERROR_CODE.ALREADY_CORRUPTED]: '装备已腐化',
      [ERROR_CODE.ALREADY_SEALED]: '装备已封印',
      [ERROR_CODE.CONDITION_NOT_MEET]: '条件不满足',
    });
    mgrEquipment.sealEquipment(ref.equipmentId, ref.uuid, this.curSelectSealEntryIndex, answer);
  }
}
