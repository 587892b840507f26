/*
 * Draws the main page of a ranked player's detail panel from a snapshot: head, level, fight power,
 * figure, pet, gear and props. `fillData` does the single nodes itself and then passes the
 * snapshot to `showGear` and `showProps`. Nothing is requested here; the detail panels opened by a
 * tap receive the same data that was drawn.
 */
import { EQUIPMENT_PART } from '../../config/Const';
import { Panels } from '../../config/Panels';
import { formatSigal2Chinese } from '../../core/helpers/numbers';
import { CustomWearEquipment } from '../../equipment/CustomWearEquipment';
import { Figure } from '../../looks/Figure';
import { PetFigure } from '../../pets/PetFigure';
import { Color } from '../../platform/math/Color';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { UI_EVENT } from '../../platform/toolkit/uiEvents';
import { professionRow } from '../../role/professions/tree';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, listOf, own, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { PlayerHead } from '../PlayerHead';
import type { RankSnapshot } from '../ranks/RankEntry';
import { showRankFigure } from '../ranks/rankLooks';
import { CustomRankDetailPropItem } from './CustomRankDetailPropItem';

const SLOT = own(() => CustomWearEquipment);
/**
 * The numbers in the names of the `nodePart` fields, in slot order. `as const` keeps them literal,
 * so that a name built from one is still checked against the declared fields.
 */
const SLOT_NUMBERS = [2, 3, 4, 5, 6, 7, 8, 9] as const;

/** Another player's hero with his gear, his pet and his props. */
@view
export class CustomRankDetailRolePage extends bound(
  CustomComponentBase,
  'ui://rankDetail/CustomRankDetailRolePage',
  {
    CC_labelName: GTextField,
    CC_loaderVip: GLoader,
    CC_labelTransferInfo: GTextField,
    CC_labelLevel: GTextField,
    CC_labelFightPower: GTextField,
    CC_nodeEffect: GComponent,
    CC_nodeSpine: GComponent,
    CC_nodePet: GComponent,
    CC_nodePart2: SLOT,
    CC_nodePart3: SLOT,
    CC_nodePart4: SLOT,
    CC_nodePart5: SLOT,
    CC_nodePart6: SLOT,
    CC_nodePart7: SLOT,
    CC_nodePart8: SLOT,
    CC_nodePart9: SLOT,
    CC_listProp: listOf(() => CustomRankDetailPropItem),
  },
) {
  @CustomComponentBase.requireResourceLoaded
  fillData(snapshot: RankSnapshot, uid: string): void {
    const { awakeningLevel, roleLevel, petData } = snapshot;
    // May be missing when the snapshot names an unknown profession; the title is then blank and
    // its colour is left alone.
    const profession = professionRow(snapshot.profession);
    new PlayerHead(this).show(snapshot, uid);
    this.labelTransferInfo.text = profession ? `<${profession.name}>` : '';
    if (profession) this.labelTransferInfo.color = Color.fromHex(profession.nameColor);
    // Awakening 2 with level 50 reads "2觉50级"; awakening 0 leaves just "50级".
    this.labelLevel.text = `${awakeningLevel > 0 ? `${awakeningLevel}觉` : ''}${roleLevel}级`;
    this.labelFightPower.text = formatSigal2Chinese(snapshot.fightPower);
    mgrTip.showLocalEffect('game/effect/uiFireFightPower', this.nodeEffect);
    showRankFigure(new Figure(this.nodeSpine), snapshot);
    if (petData) new PetFigure(this.nodePet).show(petData);
    this.showGear(snapshot);
    this.showProps(snapshot);
  }

  private showGear({ equipmentDatas }: RankSnapshot): void {
    // Position decides the slot: the first value of `EQUIPMENT_PART` goes to `nodePart2`, the
    // eighth to `nodePart9`. Reordering that constant moves the gear, and a ninth part would have
    // no node.
    Object.values(EQUIPMENT_PART).forEach((part, i) => {
      const equipmentData = equipmentDatas[part];
      this[`nodePart${SLOT_NUMBERS[i]}`].fillDataOther(part, equipmentData, () => {
        // The slot is filled even when nothing is worn, so the tap has to check for a piece before
        // it opens the detail.
        if (equipmentData) ViewManager.openPanel(Panels.PanelRankRoleEquipmentDetail, { equipmentData });
      });
    });
  }

  private showProps({ propDatas }: RankSnapshot): void {
    const { listProp } = this;
    listProp.setVirtual();
    listProp.fill(propDatas, (row, prop) => row.fillData(prop));
    // One listener on the list serves all rows. It finds the prop by the row's index, so
    // `propDatas` must keep the order in which the list was filled.
    listProp.on(UI_EVENT.CLICK_ITEM, (row: CustomRankDetailPropItem) => {
      const propData = propDatas[listProp.indexOf(row)];
      // `bOther` goes along with the prop's own data because this panel is opened here for a prop
      // of another player.
      ViewManager.openPanel(Panels.PanelPropUpLevel, { propId: propData.itemId, bOther: true, propData });
    });
  }
}
