/*
 * Shows one piece of another player's gear on a card, using the equipment data handed over in the
 * panel's context.
 */
import { CardPanelBase } from '../../equipment/card/CardPanelBase';
import { CustomEquipmentDetail } from '../../equipment/card/CustomEquipmentDetail';
import type { EquipmentData } from '../../equipment/EquipmentData';
import { bound, own, view } from '../../ui/view';

declare module '../../ui/view' {
  interface Contexts {
    PanelRankRoleEquipmentDetail: { equipmentData: EquipmentData };
  }
}

/** A piece that another player wears. */
@view
export class PanelRankRoleEquipmentDetail extends bound(
  CardPanelBase,
  'ui://rankDetail/PanelRankRoleEquipmentDetail',
  {
    CC_nodeCur: own(() => CustomEquipmentDetail),
  },
) {
  override PANEL_NAME = '关卡排行榜角色装备详情界面';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Named only to make the last of several bare flags readable in the call below.
    const bOther = true;
    this.nodeCur.fillData(this.context.equipmentData, false, this, false, false, false, bOther);
    // Comes after filling, so that the card is fitted with its content in place.
    this.fitIn(this.nodeCur);
  }
}
