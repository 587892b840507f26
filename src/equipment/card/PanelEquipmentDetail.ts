/*
 * Shows a piece on one card and, if another is worn on the same part, that one on a second card to
 * its left. Each refresh finds the piece again, decides which cards are needed, fills them, and
 * then sizes and scales the content. It runs on loading and on each lock message, so a piece that
 * has vanished meanwhile closes the panel.
 */
import { db } from '../../config/db';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import type { ItemUuid } from '../../items/itemTypes';
import { GComponent } from '../../platform/toolkit/GComponent';
import { bound, FLAG, own, view } from '../../ui/view';
import { PanelBase } from '../../ui/views/PanelBase';
import type { EquipmentData } from '../EquipmentData';
import { mgrEquipment } from '../mgrEquipment';
import { CardPanelBase } from './CardPanelBase';
import { CustomEquipmentDetail } from './CustomEquipmentDetail';
import type { MoveState } from './CustomEquipmentInfoGroupMove';

/**
 * Declares the context of this panel in the shared interface, under the name it is opened by.
 */
declare module '../../ui/view' {
  interface Contexts {
    PanelEquipmentDetail: {
      equipItemId?: string;
      equipUuid?: ItemUuid;
      /** Shows `equipmentData` in place of the player's own piece, and offers nothing for it. */
      bOhter?: boolean;
      equipmentData?: EquipmentData;
      /** Leaves the worn piece's card out. */
      bNotShowCur?: boolean;
      /** Leaves the buttons to wear and to break down out. */
      bNotShowEquip?: boolean;
      bShowForge?: boolean;
      moveState?: MoveState;
      moveFunc?: () => void;
      /** Called after the panel has closed, in whatever way. */
      onClose?: () => void;
    };
  }
}

/** One piece, and beside it the one that is worn on its part. */
@view
export class PanelEquipmentDetail extends bound(CardPanelBase, 'ui://equipment/PanelEquipmentDetail', {
  bHaveCur: FLAG,
  bHaveNew: FLAG,
  CC_nodeContent: GComponent,
  CC_nodeCur: own(() => CustomEquipmentDetail),
  CC_nodeNew: own(() => CustomEquipmentDetail),
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, { [MESSAGE.CUSTOM_EQUIP_LOCK_STATE_FREFRESH]: this.refresh });
    this.refresh();
  }

  @PanelBase.requireResourceLoaded
  override close(immediately?: boolean): void {
    // A second call while the panel is closing ends here, so onClose is not run twice. The
    // callback is read from the context before the closing starts.
    if (this.bClosing) return;
    const { onClose } = this.context;
    super.close(immediately);
    onClose?.();
  }

  private refresh(): void {
    const { bOhter, equipmentData, equipItemId = '', equipUuid, bNotShowCur, bNotShowEquip } = this.context;
    const piece = bOhter ? equipmentData : mgrEquipment.getEquipmentData(equipItemId, equipUuid);
    // No piece, no data or no known part all end in closing the panel.
    const part = piece?.param && db.get_from_equipment_db(piece.itemId)?.part;
    if (!part) {
      this.close();
      return;
    }
    const worn = mgrEquipment.getWearedEquipmentByPart(part);
    const bShowCur = !!worn && !bNotShowCur;
    // With nothing worn, or its card left out, the new card is shown. If the piece is itself the
    // worn one, the uuids match and the left card alone remains. So at least one card is on show.
    const bShowNew = !bShowCur || worn.param.uuid !== piece.param.uuid;
    this.bHaveCur.selectedPage = `${bShowCur}`;
    this.bHaveNew.selectedPage = `${bShowNew}`;
    if (bShowNew) this.fillCard(this.nodeNew, piece, !!worn && !bNotShowEquip);
    if (bShowCur) this.fillCard(this.nodeCur, bShowNew ? worn : piece, bShowNew);

    const cards = [...(bShowCur ? [this.nodeCur] : []), ...(bShowNew ? [this.nodeNew] : [])];
    this.nodeNew.x = bShowCur ? this.nodeCur.width : 0;
    // Needs the cards filled, as filling sets their heights. Two cards 400 wide give a content of
    // 800, as high as the taller one; fitIn scales by that size.
    this.nodeContent.setSize(cards.length * cards[0].width, Math.max(...cards.map(({ height }) => height)));
    this.fitIn(this.nodeContent);
  }

  private fillCard(card: CustomEquipmentDetail, piece: EquipmentData, bHaveWear: boolean): void {
    const { bOhter, bNotShowEquip, bShowForge, moveState, moveFunc } = this.context;
    // The panel closes after the move has been started, even if no function was given.
    const move = (): void => {
      moveFunc?.();
      this.close();
    };
    card.fillData(
      piece,
      card === this.nodeCur,
      this,
      bHaveWear,
      !bNotShowEquip,
      false,
      bOhter,
      bShowForge,
      moveState,
      move,
    );
  }
}
