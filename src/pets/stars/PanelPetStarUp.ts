/*
 * Raises the star of one pet by using up others. `materials` is the state that the ways of
 * choosing share: the choice screen edits it in place, its message hands it back, and the one-key
 * button replaces it. `draw` fills in what depends on the pet's star and ends in `showMaterials`,
 * which is also called alone when only the choice has changed. A roll, risen or failed, comes back
 * through `showRoll`, which starts an empty choice.
 */
import { flooredPercentText } from '../../config/attributes';
import { db } from '../../config/db';
import { ERROR_CODE } from '../../config/ERROR_CODE';
import { Panels } from '../../config/Panels';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { CustomConsumeItemList } from '../../items/CustomConsumeItemList';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GProgressBar } from '../../ui/controls/GProgressBar';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { react } from '../../ui/feedback/reactions';
import { bound, own, pages, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { CustomNormalPetItem } from '../CustomNormalPetItem';
import { CustomPetTalent } from '../CustomPetTalent';
import { mgrPet } from '../mgrPet';
import { PET_CARD, PetCard } from '../PetCard';
import type { PetData } from '../PetData';
import { isAtMaxStar, petCostOf } from './starRules';

declare module '../../ui/view' {
  interface Contexts {
    PanelPetStarUp: { petData: PetData };
  }
}

const AT_MAX_STAR = '已达最高星级';
const BANNER_LIFT = { risen: 200, failed: 150 };

@view
export class PanelPetStarUp extends bound(PopupBase, 'ui://pet/PanelPetStarUp', {
  ...PET_CARD,
  CC_buttonAdd1: [GComponent, 'onClickAdd'],
  CC_buttonAdd2: [GComponent, 'onClickAdd'],
  CC_buttonOneKeyAddMaterial: [GButton, 'onClickOneKeyAdd'],
  CC_buttonStarUp: [GButton, 'onClickStarUp'],
  CC_imageEvolveTip: GComponent,
  CC_labelMaterialTip: GTextField,
  CC_labelSkillDesc: GRichTextField,
  CC_labelSkillName: GTextField,
  CC_materialAmountCtrl: pages(3),
  CC_nodeConsume: own(() => CustomConsumeItemList),
  CC_nodeMaterial1: own(() => CustomNormalPetItem),
  CC_nodeMaterial2: own(() => CustomNormalPetItem),
  CC_nodeTalentItem: own(() => CustomPetTalent),
  CC_progressBarBlessValue: GProgressBar,
  CC_richTextSuccessRate: GRichTextField,
}) {
  private card!: PetCard;
  /** The choice screen edits this very list. */
  private materials: PetData[] = [];

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const talent = { badge: this.nodeTalentItem, name: this.labelSkillName, desc: this.labelSkillDesc };
    // Has to be made before the first `draw`, which calls `show` on it. The parts it works on come
    // from `PET_CARD`, spread into the bindings above.
    this.card = new PetCard(this, { talent });
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_SELECT_MATERIAL_PETDATA]: ({ selectPetData }: { selectPetData: PetData[] }) => {
        // Takes the list from the message as its own, without a copy.
        this.materials = selectPetData;
        this.draw();
      },
    });
    this.draw();
  }

  onClickAdd(): void {
    // The array itself is lent, not a copy, so picks count here even if the player closes the
    // choice without confirming. That is why the close callback below only has to redraw.
    const context = { upStarPetData: this.context.petData, curSelectPetData: this.materials };
    ViewManager.openPanel(Panels.PanelPetSelect, context)?.onClose(() => {
      // This screen may itself be on its way out when the choice closes, and then there is nothing
      // left to redraw.
      if (!this.bClosing) this.showMaterials();
    });
  }

  onClickOneKeyAdd(): void {
    const { errCode, materials } = mgrPet.tryAutoSelectMaterialPet(this.context.petData);
    // Too few pets leave the earlier choice as it was; only a success replaces it.
    if (errCode !== ERROR_CODE.SUCCESS) {
      mgrTip.showMsgTip('同品级宠物不足');
      return;
    }
    this.materials = materials;
    this.showMaterials();
  }

  onClickStarUp(): void {
    const { itemId, param } = this.context.petData;
    // The code decides what is shown, and `_ok` is ignored, because a failed roll also arrives as
    // an answered request.
    mgrPet.upgradePetStar(itemId, param.uuid, this.materials, (_ok, code) =>
      react(code, {
        [ERROR_CODE.SUCCESS]: () => this.showRoll(true),
        [ERROR_CODE.FAILED]: () => this.showRoll(false),
        [ERROR_CODE.NOT_FOUND]: '未找到宠物',
        [ERROR_CODE.STAR_MAX]: AT_MAX_STAR,
        [ERROR_CODE.MATERIAL_UNUSUAL]: '材料异常',
      }),
    );
  }

  /** The result is shown, and the screens below hear of it, even when this screen has been closed. */
  private showRoll(bRisen: boolean): void {
    // The materials are gone whether the roll rose or failed, so the old list must not be offered
    // for the next try. A new array is used instead of emptying the old one, which was handed to
    // others.
    this.materials = [];
    if (!bRisen) mgrTip.showMsgTip('升星失败');
    mgrTip.showSettlementSkeleton(bRisen, bRisen ? BANNER_LIFT.risen : BANNER_LIFT.failed);
    MsgHandler.sendMsg(MESSAGE.MSG_REFRESH_PET);
    // With no further star to reach, the screen closes instead of drawing a next step.
    if (isAtMaxStar(this.context.petData)) {
      mgrTip.showMsgTip(AT_MAX_STAR);
      this.close();
    } else if (!this.bClosing) this.draw();
  }

  private draw(): void {
    const pet = this.context.petData;
    // The row of the present star describes the step to the next one. Without a row, the rate,
    // cost and blessing limit fall back to 0 or an empty list.
    const row = db.get_from_pet_up_star_db(pet.param.star);
    this.card.show(pet);
    this.richTextSuccessRate.text = `突破成功率：[color=#3be67f]${flooredPercentText(row?.upSuccessRatio ?? 0)} [/color]`;
    this.nodeConsume.fillData(row?.cost ?? []);
    this.imageEvolveTip.visible = !!row?.bUp;
    this.progressBarBlessValue.max = row?.blessMax ?? 0;
    this.progressBarBlessValue.value = pet.param.starBless;
    this.showMaterials();
  }

  private showMaterials(): void {
    const { materials } = this;
    const cells = [this.nodeMaterial1, this.nodeMaterial2];
    const needed = petCostOf(this.context.petData);
    this.labelMaterialTip.text = `需消耗宠物${materials.length}/${needed}`;
    // The page number is the count of chosen pets, capped by the two cells: 0, 1 or 2, which fits
    // the three pages bound above. Three chosen pets would still give page 2.
    this.materialAmountCtrl.selectedIndex = Math.min(materials.length, cells.length);
    this.buttonAdd2.visible = needed > 1;
    cells.forEach((cell, i) => {
      // A cell without a pet keeps its last content; the page set above tells how many are chosen.
      if (materials[i]) cell.fillData(materials[i], false);
    });
  }
}
