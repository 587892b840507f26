/*
 * Sums up one prop from its table rows and the player's star, and offers to equip it. `fillData`
 * runs on opening and again on `PROP_EQUIP_CHANGE`, so the button disappears once the prop is in a
 * slot. The equipping itself is left to `PanelReplace`.
 */
import { db } from '../config/db';
import { range } from '../config/enumerations';
import { Panels } from '../config/Panels';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { CustomConsumeItem } from '../items/CustomConsumeItem';
import { showQualityName } from '../items/qualityLook';
import { GButton } from '../platform/toolkit/GButton';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { bound, listOf, own, view } from '../ui/view';
import { PopupBase } from '../ui/views/PopupBase';
import { ViewManager } from '../ui/views/ViewManager';
import { CustomPropEntryItem } from './CustomPropEntryItem';
import { mgrProp } from './mgrProp';

declare module '../ui/view' {
  interface Contexts {
    PanelPropDetail: { propId: string };
  }
}

/**
 * Stars 1 to 5 get a row each; the text of star 6 goes to a label of its own.
 */
const LISTED_STARS = 5;

/** A prop at a glance: its first stars, and what the one after them brings. From here it goes into a slot. */
@view
export class PanelPropDetail extends bound(PopupBase, 'ui://mainProp/PanelPropDetail', {
  CC_buttonEquip: [GButton, 'onClickEquip'],
  CC_labelMpCost: GTextField,
  CC_labelPropName: GTextField,
  CC_labelStarDesc: GRichTextField,
  CC_listEntry: listOf(() => CustomPropEntryItem),
  CC_loaderPropIcon: GLoader,
  CC_nodeMaterial: own(() => CustomConsumeItem),
}) {
  override PANEL_NAME = '道具详情界面';
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.fillData();
    MsgHandler.registerListeners(this, { [MESSAGE.PROP_EQUIP_CHANGE]: () => this.fillData() });
  }

  fillData(): void {
    const { propId } = this.context;
    const prop = db.get_from_prop_db(propId);
    // An unknown id leaves the panel as the layout has it.
    if (!prop) return;
    const star = mgrProp.getStar(propId);
    const row = db.get_from_prop_star_db(propId, star);
    this.labelPropName.text = prop.name;
    showQualityName(this.labelPropName, prop.quality);
    this.loaderPropIcon.url = row?.icon;
    this.labelMpCost.text = String(row?.needMp ?? '??');
    // At star 3, rows 1 to 3 count as reached and rows 4 and 5 show question marks.
    this.listEntry.fill(range(1, LISTED_STARS), (cell, level) => cell.fillData(propId, level, star));
    // Told whatever star the prop has, and empty if the table has no such row.
    this.labelStarDesc.text = db.get_from_prop_star_db(propId, LISTED_STARS + 1)?.desc ?? '';
    // The row of the present star holds what the next one costs. There is room for the first
    // material, and the node is hidden if there is none.
    const material = row?.upgradeMaterials?.[0];
    this.nodeMaterial.visible = !!material;
    if (material) this.nodeMaterial.fillData(...material);
    this.buttonEquip.visible = mgrProp.isUnlock(propId) && !mgrProp.isUsing(propId);
  }

  onClickEquip(): void {
    ViewManager.openPanel(Panels.PanelReplace, { propId: this.context.propId });
  }
}
