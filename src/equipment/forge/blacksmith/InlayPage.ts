/*
 * Shows a piece's holes beside the stones that can punch them, and sends the punch with the
 * selected stone. The page holds that stone itself: the screen changes it on request, and a turn
 * of the page sets it back. With or without a piece, a fill ends in the same drawing of stones and
 * holes, so both looks stay in step. The page's button only punches; gems are reached by a tap on
 * a hole.
 */
import { flooredPercentText } from '../../../config/attributes';
import { ITEM_ID } from '../../../config/Const';
import { db } from '../../../config/db';
import { ERROR_CODE } from '../../../config/ERROR_CODE';
import { PLAY_METHOD } from '../../../config/PLAY_METHOD';
import { mgrTip } from '../../../ui/feedback/mgrTip';
import type { EquipmentData, EquipmentRef } from '../../EquipmentData';
import { mgrEquipment } from '../../mgrEquipment';
import { ForgePage } from './ForgePage';

/**
 * In the order of the list on the page. The first is the one selected by default.
 */
const STONE_IDS: readonly string[] = [ITEM_ID.SLOTSTONE_1, ITEM_ID.SLOTSTONE_2, ITEM_ID.SLOTSTONE_3];
/**
 * How many holes an empty page draws. They have no piece behind them and so look closed.
 */
const HOLES_WITHOUT_PIECE = 3;
const BANNER_Y = 450;

/** Punches a piece's gem holes one by one. The holes themselves lead to the gems and to the repair. */
export class InlayPage extends ForgePage {
  readonly lock = PLAY_METHOD.INSET;
  override readonly fightPowerOffsetY = 150;
  curSelectStoneId = STONE_IDS[0];

  get tab() {
    return this.screen.buttonInlayPage;
  }

  /**
   * The screen calls this on all its pages at each turn, so the stone is reset both on leaving
   * this page and on coming to it.
   */
  override onPageChanged(): void {
    this.curSelectStoneId = STONE_IDS[0];
  }

  protected lists({ param }: EquipmentData): boolean {
    return param.gemstoneSlots.length > 0;
  }

  protected override hasRedPoint({ itemId, param }: EquipmentData): boolean {
    return !!mgrEquipment.isShowInlayRedPoint(itemId, param.uuid);
  }

  protected showNoPiece(): void {
    this.screen.ctrlInlayType.selectedIndex = 0;
    this.showLowestQuality(this.screen.labelInlayEquipTip, 'inlayUnlcokQuality');
    // Here −1 marks no hole, and the empty list gives no red points.
    this.showHoles(HOLES_WITHOUT_PIECE, -1, []);
  }

  protected show(piece: EquipmentData): void {
    const { screen } = this;
    const { itemId, param } = piece;
    const bWorn = mgrEquipment.isEquipmentWeared(itemId, param.uuid);
    // The rate hangs on the stone alone, so a change of stone has to fill the page again.
    const rate = db.get_from_equipment_bore_hole_stone_db(this.curSelectStoneId)?.successRate ?? 0;
    // One more than the manager's count: when it returns 2, the label says 3.
    const punchesLeft = mgrEquipment.getHoleBreakLeftCount(itemId, param.uuid) + 1;
    screen.ctrlInlayType.selectedIndex = 1;
    screen.labelInlayRate.text = flooredPercentText(rate);
    screen.labelBreakTip.text = `剩余打孔次数：[color=#ffd248]${punchesLeft}[/color]次`;
    this.showInCell(screen.nodeCurInlayEquipment, piece);
    // Red points are worked out for a worn piece only; a piece from the bag gets none.
    this.showHoles(
      param.gemstoneSlots.length,
      mgrEquipment.getCanOpenHoleIdx(itemId, param.uuid),
      bWorn ? mgrEquipment.getEquipCanInlayIdxs(itemId, param.uuid) : [],
    );
  }

  protected operate({ equipmentId, uuid }: EquipmentRef): void {
    // Kept for the answer: the tip about a lacking item has to name the stone that was sent, even
    // if another has been selected since.
    const stoneId = this.curSelectStoneId;
    // For the two codes where the punch was made and went wrong: they give a tip and then the
    // failed roll, which also fills the screen. The codes below with a plain text play no roll.
    const fails = (tip: string) => () => {
      mgrTip.showMsgTip(tip);
      this.showRoll(false, BANNER_Y);
    };
    const answer = this.answering({
      [ERROR_CODE.SUCCESS]: () => this.showRoll(true, BANNER_Y),
      [ERROR_CODE.BREAKED]: fails('孔位已损坏'),
      [ERROR_CODE.FAILED]: fails('打孔失败'),
      [ERROR_CODE.NOT_FOUND]: '未找到装备',
      [ERROR_CODE.ALREADY_CORRUPTED]: '装备已腐化',
      [ERROR_CODE.FULL]: '已打孔',
      [ERROR_CODE.MATERIAL_NOT_ENOUGH]: () => mgrTip.showItemNotEnought(stoneId),
    });
    mgrEquipment.openHole(equipmentId, uuid, stoneId, answer);
  }

  /**
   * @param nextHole the one that the button punches, or −1
   * @param fillable those that carry a red point
   */
  private showHoles(count: number, nextHole: number, fillable: readonly number[]): void {
    const { screen, curSelectStoneId } = this;
    // Page 1 is for a piece with no hole left to punch, and for the empty page.
    screen.ctrlOpenHole.selectedIndex = nextHole < 0 ? 1 : 0;
    screen.labelStoneName.text = `[${db.get_from_item_db(curSelectStoneId)?.name ?? ''}]`;
    screen.listInlayStone.fill(STONE_IDS, (cell, stoneId) => cell.fillData(stoneId, curSelectStoneId));
    // The array holds only undefined values; its length sets the number of rows, and the index is
    // all that a hole needs.
    screen.listInlaySlot.fill(Array.from({ length: count }), (hole, _, index) => {
      hole.fillData(this.shown, index, nextHole);
      mgrTip.addRedPoint(hole, Number(fillable.includes(index)), -20, 20);
    });
  }
}
