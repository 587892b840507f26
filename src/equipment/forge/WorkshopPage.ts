import { db } from '../../config/db';
import type { PLAY_METHOD } from '../../config/PLAY_METHOD';
import type { Row } from '../../config/tables';
import type { CustomItem } from '../../items/CustomItem';
import { showQualityName } from '../../items/qualityLook';
import type { GTextField } from '../../platform/toolkit/GTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { type Reactions, react } from '../../ui/feedback/reactions';
import type { EquipmentData, EquipmentRef } from '../EquipmentData';
import { mgrEquipment } from '../mgrEquipment';
import type { ForgeDone } from '../pieceOperation';
import { isNamedBy, refOf, showDetail } from './references';
import type { WorkshopBase } from './WorkshopBase';
import type { WorkshopTabBase } from './WorkshopTabBase';

type LowestQuality = Extract<keyof Row<'epuip_base_config_db'>, `${string}UnlcokQuality`>;

/** One operation of a workshop: which pieces it takes, what it shows of one, and what its button does. */
export abstract class WorkshopPage<Screen extends WorkshopBase = WorkshopBase> {
  abstract readonly lock: PLAY_METHOD;
  abstract readonly tab: WorkshopTabBase;
  /** What the button says while the page shows no piece. */
  protected readonly noPieceTip: string = '请放入装备';
  /** A page that has this tip lists corrupted pieces, but does not take them. */
  protected readonly corruptedTip: string | undefined;
  shown: EquipmentRef | null = null;

  constructor(protected readonly screen: Screen) {}

  protected abstract lists(piece: EquipmentData): boolean;
  protected abstract show(piece: EquipmentData): void;
  protected abstract showNoPiece(): void;
  protected abstract operate(piece: EquipmentRef): void;

  /** @param candidates all pieces that pass the screen's filter */
  fill(candidates: readonly EquipmentData[]): void {
    const { screen } = this;
    const listed = candidates.filter((piece) => this.lists(piece));
    const main = listed.find((piece) => isNamedBy(screen.curSelectMainEquipmentData, piece));
    this.shown = main ? refOf(main) : null;
    screen.ctrlEquipment.selectedIndex = listed.length ? 0 : 1;
    screen.listEquipmentBag.fill(this.offered(listed, candidates), (cell, piece) =>
      this.fillRow(cell, piece),
    );
    if (main) this.show(main);
    else this.showNoPiece();
  }

  /** Called when the screen turns to another page, which may be this one. */
  onPageChanged(): void {}

  onClickOperate(): void {
    if (this.shown) this.operate(this.shown);
    else mgrTip.showMsgTip(this.noPieceTip);
  }

  takeOff(): void {
    this.screen.chooseEquipment(null);
  }

  /** What the list below the page holds. */
  protected offered(listed: EquipmentData[], _candidates: readonly EquipmentData[]): EquipmentData[] {
    return listed;
  }

  protected pick(piece: EquipmentData): void {
    if (this.corruptedTip && piece.param.bCorruptioned) mgrTip.showMsgTip(this.corruptedTip);
    else this.screen.chooseEquipment(refOf(piece));
  }

  protected hasRedPoint(_piece: EquipmentData): boolean {
    return false;
  }

  /** The callback for an operation. An answer that comes after the screen has closed shows nothing. */
  protected answering(reactions: Reactions): ForgeDone {
    return (_ok, code) => {
      if (!this.screen.bClosing) react(code, reactions);
    };
  }

  protected showInCell(cell: CustomItem, piece: EquipmentData): void {
    const { itemId, param } = piece;
    cell.fillData({ itemId, param, bCompare: false, fOnClick: () => showDetail(refOf(piece)) });
  }

  protected showLowestQuality(label: GTextField, field: LowestQuality): void {
    const row = db.get_from_equipment_quality_db(mgrEquipment.baseConfig?.[field] ?? 0);
    label.text = row ? `【${row.name}】` : '';
    if (row) showQualityName(label, row.quality, false);
  }

  private fillRow(cell: CustomItem, piece: EquipmentData): void {
    const { itemId, param } = piece;
    cell.fillData({
      itemId,
      param,
      bCompare: false,
      bGrey: isNamedBy(this.shown, piece),
      bWeard: mgrEquipment.isEquipmentWeared(itemId, param.uuid),
      fOnClick: () => this.pick(piece),
    });
    mgrTip.addRedPoint(cell, Number(this.hasRedPoint(piece)), -25, 25);
  }
}
