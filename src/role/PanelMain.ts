/*
 * Fills the main screen once its resources have loaded and starts a fight from it. Loading draws
 * the hero, then the stage, then the coin and energy bars, with values read from the managers and
 * tables at that moment. Nothing here redraws them later, so a change of level, equipment or stage
 * shows when the panel is loaded again. The fight button keeps no state of its own: it asks the
 * stage manager afresh on each click.
 */
import { _GameLogicFunc } from '../battle/runtime/_GameLogicFunc';
import { mgrGameStage } from '../battle/stage/mgrGameStage';
import { RoleAvatar } from '../battle/view/avatars/RoleAvatar';
import type { MAIN_PAGE } from '../config/Const';
import { ITEM_ID } from '../config/Const';
import { db } from '../config/db';
import { formatSigal2Chinese } from '../core/helpers/numbers';
import { mgrEquipment } from '../equipment/mgrEquipment';
import { CustomCoinBar } from '../items/CustomCoinBar';
import { mgrRoleSkin } from '../looks/mgrRoleSkin';
import { GButton } from '../platform/toolkit/GButton';
import { GComponent } from '../platform/toolkit/GComponent';
import { GTextField } from '../platform/toolkit/GTextField';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { bound, own, view } from '../ui/view';
import { CustomPanelBase } from '../ui/views/CustomPanelBase';
import { PanelStype } from '../ui/views/PanelStype';
import { mgrRole } from './mgrRole';

declare module '../ui/view' {
  interface Contexts {
    PanelMain: { page?: MAIN_PAGE };
  }
}

/** The main screen, so far: the hero, the stage that lies before him, and the way into it. */
@view
export class PanelMain extends bound(CustomPanelBase, 'ui://main/PanelMain', {
  CC_nodeSpine: GComponent,
  CC_labelLevel: GTextField,
  CC_labelPower: GTextField,
  CC_nodeCoinBar: own(() => CustomCoinBar),
  CC_nodeEnergyBar: own(() => CustomCoinBar),
  CC_labelStageNumber: GTextField,
  CC_labelStageName: GTextField,
  CC_labelStageDesc: GRichTextField,
  CC_labelCost: GTextField,
  CC_buttonFighting: [GButton, 'onClickFighting'],
}) {
  override PANEL_NAME = '主界面';

  override _getPanelStyle(): PanelStype {
    return PanelStype.full;
  }

  override isShadowEnabled(): boolean {
    return false;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.showHero();
    this.showStage();
    this.nodeCoinBar.fillData(ITEM_ID.COIN);
    this.nodeEnergyBar.fillData(ITEM_ID.ENERGY);
  }

  /**
   * Clicks while the stage manager is busy are dropped without a message, so a quick second tap
   * cannot ask for a second start. The stage is read at the click, not taken from the labels.
   */
  onClickFighting(): void {
    if (!mgrGameStage.isBusy()) mgrGameStage.tryStartStage(mgrGameStage.curStage, 1);
  }

  private showHero(): void {
    this.labelLevel.text = `等级 ${mgrRole.getLevel()}`;
    this.labelPower.text = `战力 ${formatSigal2Chinese(mgrRole.calcFightPower(mgrRole.getBatchData()))}`;
    // Read once, so that the avatar and the skin's clothing parts below are built from the same
    // skin id.
    const useSkinId = mgrRoleSkin.getCurUseSkinId();
    const avatar = new RoleAvatar({
      parent: this.nodeSpine.node,
      professionId: mgrRole.getProfession() ?? '',
      skinName: 'skinMain',
      bMain: true,
      useSkinId,
    });
    // The parts come from two sources joined in one list, the skin's ids first and those of the
    // worn equipment after them.
    avatar.updateRolePartByClothingIds([
      ..._GameLogicFunc.mgrRoleSkin_getClothingIds(useSkinId, false),
      ..._GameLogicFunc.mgrEquipment_getClothingIds(mgrEquipment.getWearedEquipments(), false),
    ]);
  }

  /** Who has passed them all may fight the last one again. */
  private showStage(): void {
    // A stage without a row still gets its number, with name and description left blank.
    const stageId = mgrGameStage.curStage;
    const stage = db.get_from_stage_db(stageId);
    const { energyId, consume } = db.get_from_stage_base_config_db(1)!;
    this.labelStageNumber.text = `第${stageId}关`;
    this.labelStageName.text = stage?.name ?? '';
    this.labelStageDesc.text = stage?.desc ?? '';
    this.labelCost.text = `消耗${db.get_from_item_db(energyId)?.name} ${consume}`;
    this.buttonFighting.title = mgrGameStage.isStagePassed(stageId) ? '再次挑战' : '开始冒险';
  }
}
