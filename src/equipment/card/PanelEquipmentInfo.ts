/*
 * Shows the piece worn on one part and fills its card again whenever an enhance or lock message
 * arrives. This is what brings new numbers onto the card after an enhancement.
 */
import type { EQUIPMENT_PART } from '../../config/Const';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { bound, own, view } from '../../ui/view';
import { mgrEquipment } from '../mgrEquipment';
import { CardPanelBase } from './CardPanelBase';
import { CustomEquipmentDetail } from './CustomEquipmentDetail';

declare module '../../ui/view' {
  interface Contexts {
    PanelEquipmentInfo: {
      part: EQUIPMENT_PART;
      bShowEnhance?: boolean;
      bShowMenu?: boolean;
      bShowForge?: boolean;
    };
  }
}

/** The piece that is worn on one part. */
@view
export class PanelEquipmentInfo extends bound(CardPanelBase, 'ui://equipment/PanelEquipmentInfo', {
  CC_nodeCur: own(() => CustomEquipmentDetail),
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, {
      [MESSAGE.EQUIPMENT_ENHANCE_STATE_REFRESH]: this.refresh,
      [MESSAGE.CUSTOM_EQUIP_LOCK_STATE_FREFRESH]: this.refresh,
    });
    this.refresh();
  }

  private refresh(): void {
    const { part, bShowMenu, bShowEnhance, bShowForge } = this.context;
    const worn = mgrEquipment.getWearedEquipmentByPart(part);
    // The part may be empty when opened or by the time a message comes; the panel closes then.
    if (!worn) {
      this.close();
      return;
    }
    // Marked as worn, so the card leaves out the wear and break buttons whatever bShowMenu says.
    this.nodeCur.fillData(worn, true, this, false, bShowMenu, bShowEnhance, false, bShowForge);
    // After the fill, because the scale depends on the card's new height.
    this.fitIn(this.nodeCur);
  }
}
