/*
 * Drives the recast tab of the forge: it decides which pieces may be recast, shows a piece's
 * entries and the cost, and sends the request. `show` works out whether the entries are already at
 * their best and keeps that in a field, which `operate` reads on the next tap, so `show` has to
 * run first. After a success the piece is looked up again and its new entries are drawn.
 */
import { EQUIPMENT_ENTRY_STATE } from '../../../config/Const';
import { ERROR_CODE } from '../../../config/ERROR_CODE';
import { PLAY_METHOD } from '../../../config/PLAY_METHOD';
import { showQualityName } from '../../../items/qualityLook';
import { mgrTip } from '../../../ui/feedback/mgrTip';
import { type EquipmentData, type EquipmentRef, tierText } from '../../EquipmentData';
import { qualityRowOf } from '../../equipmentAttributes';
import { mgrEquipment } from '../../mgrEquipment';
import { pieceOf } from '../references';
import { ForgePage } from './ForgePage';

const BLOCKING_STATES: ReadonlySet<EQUIPMENT_ENTRY_STATE> = new Set([
  EQUIPMENT_ENTRY_STATE.seal,
  EQUIPMENT_ENTRY_STATE.corruption_seal,
  EQUIPMENT_ENTRY_STATE.corruption_blasphemying,
]);

/** Rolls a piece's entries anew. */
export class RecastPage extends ForgePage {
  readonly lock = PLAY_METHOD.REFORGE;
  override readonly fightPowerOffsetY = 220;
  protected override readonly corruptedTip = '装备已腐化，不可重铸';
  private bRecastAllEntryLevelMax = false;

  get tab() {
    return this.screen.buttonRecastPage;
  }

  protected lists(piece: EquipmentData): boolean {
    // One entry in a blocking state rules out the whole piece: with four entries of which one is
    // sealed, the result is false. A piece without a quality row is ruled out too.
    const bBlocked = piece.param.entrys.some(({ state }) => BLOCKING_STATES.has(state));
    return !!qualityRowOf(piece)?.bRecast && !bBlocked;
  }

  protected showNoPiece(): void {
    this.screen.ctrlRecastType.selectedIndex = 0;
    this.showLowestQuality(this.screen.labelRecastquipTip, 'recastUnlcokQuality');
  }

  protected show(piece: EquipmentData): void {
    const { screen } = this;
    const { itemId, param } = piece;
    // The second number of the range is shown as the top tier for entries. Without a quality row
    // it falls back to 0.
    const topEntryQuality = qualityRowOf(piece)?.entryQualityRanges[1] ?? 0;
    this.bRecastAllEntryLevelMax = mgrEquipment.isEquipmentRecastMax(itemId, param.uuid);
    screen.ctrlRecastType.selectedIndex = 1;
    // The button is only greyed here. The tap itself is turned down in `operate`, which tells the
    // player why.
    screen.buttonRecast.greyed = this.bRecastAllEntryLevelMax;
    screen.nodeRecastEntry.fillData(piece, param.entrys, false);
    screen.nodeRecastConsumeList.fillData(mgrEquipment.getRecastCost(itemId, param.uuid));
    screen.labelRecastDescT.text = tierText(topEntryQuality);
    showQualityName(screen.labelRecastDescT, param.quality, false);
    this.showInCell(screen.nodeRecastEquipment, piece);
  }

  protected operate({ equipmentId, uuid }: EquipmentRef): void {
    if (this.bRecastAllEntryLevelMax) {
      mgrTip.showMsgTip('所有词条已达最高品级，无需重铸');
      return;
    }
    const answer = this.answering({
      [ERROR_CODE.SUCCESS]: () => this.showNewEntries(),
      [ERROR_CODE.NOT_FOUND]: '未找到装备',
      // The cost is computed when the answer arrives, not when the request is sent.
      [ERROR_CODE.MATERIAL_NOT_ENOUGH]: () =>
        mgrTip.checkCostEnough(mgrEquipment.getRecastCost(equipmentId, uuid)),
      [ERROR_CODE.ALREADY_CORRUPTED]: '装备已腐化',
      [ERROR_CODE.CONDITION_NOT_MEET]: '条件未满足',
      [ERROR_CODE.MAX_RECAST]: '重铸次数已达上限',
      [ERROR_CODE.SEALING]: '装备已封印',
    });
    mgrEquipment.recastEquipment(equipmentId, uuid, answer);
  }

  private showNewEntries(): void {
    this.strike(true);
    // The answer comes later, so the piece is resolved afresh from what the page shows now. If it
    // is gone or the page is no longer open, the entries are not drawn.
    const piece = pieceOf(this.shown);
    if (piece && this.isOpen) this.screen.nodeRecastEntry.fillData(piece, piece.param.entrys, true);
  }
}
