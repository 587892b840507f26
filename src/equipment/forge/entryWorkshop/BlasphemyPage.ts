/*
 * Drives the blasphemy tab: the player picks one of three stones, and `operate` spends it on the
 * first sealed entry of the piece. An entry whose candidates are still waiting comes first, since
 * `show` then opens the choice dialog and takes the piece off instead of filling the page.
 * `openChoice` is thus reached from two sides, from `show` and from a successful answer, and it
 * opens the dialog only if it is not open yet. The chosen stone and the entry index are the state
 * that the methods share.
 */
import { ITEM_ID } from '../../../config/Const';
import { db } from '../../../config/db';
import { ERROR_CODE } from '../../../config/ERROR_CODE';
import { Panels } from '../../../config/Panels';
import { PLAY_METHOD } from '../../../config/PLAY_METHOD';
import { showQualityName } from '../../../items/qualityLook';
import { mgrTip } from '../../../ui/feedback/mgrTip';
import { ViewManager } from '../../../ui/views/ViewManager';
import type { EquipmentData, EquipmentEntry, EquipmentRef } from '../../EquipmentData';
import { isPendingEntry, isSealedEntry } from '../../forgeRules';
import { mgrEquipment } from '../../mgrEquipment';
import { pieceOf, refOf } from '../references';
import { EntryPage } from './EntryPage';

const STONE_IDS: readonly string[] = [
  ITEM_ID.BLASPHEMY_STONE1,
  ITEM_ID.BLASPHEMY_STONE2,
  ITEM_ID.BLASPHEMY_STONE3,
];

/**
 * Pending entries count as workable, so that a piece whose dialog was closed without a choice is
 * still listed and can be resumed.
 */
const isWorkable = (entry: EquipmentEntry): boolean => isSealedEntry(entry) || isPendingEntry(entry);

/** Spends a stone on a sealed entry, for which the server draws candidates. The player keeps one in `PanelBlasphemy`. */
export class BlasphemyPage extends EntryPage {
  readonly lock = PLAY_METHOD.SEAL;
  curSelectBlasphemyCostItemId = STONE_IDS[0];
  private curSelectBlasphemyEntryIndex = 0;

  get tab() {
    return this.screen.buttonBlasphemyPage;
  }

  /**
   * A stone picked earlier does not survive a change of page; the first one is chosen again.
   */
  override onPageChanged(): void {
    this.curSelectBlasphemyCostItemId = STONE_IDS[0];
  }

  protected lists({ param }: EquipmentData): boolean {
    return param.entrys.some(isWorkable);
  }

  protected showNoPiece(): void {
    this.screen.ctrlBlasphemySelect.selectedIndex = 1;
    // The stones are shown without a piece too, so one can be picked beforehand.
    this.showStones();
  }

  protected show(piece: EquipmentData): void {
    const { screen } = this;
    const { entrys } = piece.param;
    if (entrys.some(isPendingEntry)) {
      // With pending entries at 1 and 3, the dialog opens for 3.
      this.openChoice(refOf(piece), entrys.findLastIndex(isPendingEntry));
      return;
    }
    // Nothing is pending at this point, so this finds the first sealed entry. If entries 1 and 2
    // are sealed, it gives 1.
    this.curSelectBlasphemyEntryIndex = entrys.findIndex(isWorkable);
    screen.ctrlBlasphemySelect.selectedIndex = 0;
    this.showInCell(screen.nodeBlasphemyEquipment, piece);
    this.showEntries(screen.listBlasphemyAttr, piece, this.curSelectBlasphemyEntryIndex);
    this.showStones();
  }

  protected operate(ref: EquipmentRef): void {
    // The index is copied before the request goes out, because a refill of the page while the
    // answer is under way may set the field anew. The dialog must open for the entry that was
    // sent.
    const { curSelectBlasphemyEntryIndex: index, curSelectBlasphemyCostItemId: stoneId } = this;
    const answer = this.answering({
      [ERROR_CODE.SUCCESS]: () => {
        mgrTip.showMsgTip('渎灵成功');
        this.openChoice(ref, index);
      },
      [ERROR_CODE.NOT_FOUND]: '请先选择装备',
      [ERROR_CODE.NOT_SEALED]: '装备未封印',
      [ERROR_CODE.ALREADY_BLASPHEMYED]: '装备已渎灵',
    });
    mgrEquipment.blasphemyEquipment(ref.equipmentId, ref.uuid, index, stoneId, answer);
  }

  /** The pushes that come before a blasphemy's answer refill the page, which may have opened the dialog already. */
  private openChoice(ref: EquipmentRef, entrySoltIndex: number): void {
    const equipmentData = pieceOf(ref);
    if (equipmentData && !ViewManager.isPanelOpeningAndNotClose(Panels.PanelBlasphemy))
      ViewManager.openPanel(Panels.PanelBlasphemy, { equipmentData, entrySoltIndex });
    // The piece leaves the page even when the dialog was open already.
    this.takeOff();
  }

  private showStones(): void {
    const { screen, curSelectBlasphemyCostItemId: chosen } = this;
    // Defaults stand in for a missing row: an empty name, quality 1 and, below, 0 candidates.
    const { name = '', quality = 1 } = db.get_from_item_db(chosen) ?? {};
    const candidates = db.get_from_equipment_duling_material_db(chosen)?.dulingChooseNum ?? 0;
    screen.labelBlasphemyCostName.text = `[${name}]`;
    screen.labelBlasphemyCostDesc.text = `从${candidates}条词缀中选择1条`;
    showQualityName(screen.labelBlasphemyCostName, quality);
    showQualityName(screen.labelBlasphemyCostDesc, quality);
    screen.listBlasphemyCost.fill(STONE_IDS, (cell, stoneId) => cell.fillData(stoneId, chosen));
  }
}
