/*
 * Lists the stages of the road and lets the player choose how a run is multiplied and paid before
 * starting it. The choices are kept in mgrGameStage, while curMultiple mirrors the multiple in
 * use, from which the energy cost, the blessing's cost and the start all work. refresh settles
 * that multiple first and then lets the base class draw; the base class gets the ids, the
 * selection and the cost from the members overridden here.
 */
import { mgrGameStage } from '../../battle/stage/mgrGameStage';
import { ITEM_ID } from '../../config/Const';
import { db } from '../../config/db';
import { range } from '../../config/enumerations';
import { Panels } from '../../config/Panels';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { floorExact } from '../../core/helpers/rounding';
import { mgrDivineBlessing } from '../../equipment/blessing/mgrDivineBlessing';
import { mgrEquipment } from '../../equipment/mgrEquipment';
import { CustomCoinBar } from '../../items/CustomCoinBar';
import { mgrItems } from '../../items/mgrItems';
import { mgrGame } from '../../login/mgrGame';
import { mgrPet } from '../../pets/mgrPet';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GGroup } from '../../platform/toolkit/GGroup';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, FLAG, own, pages, view } from '../../ui/view';
import { PanelStype } from '../../ui/views/PanelStype';
import { ViewManager } from '../../ui/views/ViewManager';
import { StageListBase } from './StageListBase';

const LISTED_AHEAD = 20;
const FEED_OFFER_FROM_STAGE = 3;

/** The stages of the road, and how the next run is to be paid. */
@view
export class PanelStage extends bound(StageListBase, 'ui://stage/PanelStage', {
  CC_buttonAddReward: [GButton, 'onClickAddReward'],
  CC_buttonDivine: [GComponent, 'onClickDivine'],
  CC_buttonRank: [GComponent, 'onClickRank'],
  CC_buttonReduceReward: [GButton, 'onClickReduceReward'],
  CC_buttonUseExp: [GButton, 'onClickUseExp'],
  CC_compDivineCost: GGroup,
  CC_ctrlBUse: pages(2),
  CC_ctrlMultiple: FLAG,
  CC_labelDivineConsume: GTextField,
  CC_labelExpPotionCount: GTextField,
  CC_labelRewardMultiple: GTextField,
  CC_loaderDivine: GLoader,
  CC_loaderEnergyIcon: GLoader,
  CC_nodeDivineBar: own(() => CustomCoinBar),
  CC_nodeEffectMen: GComponent,
  CC_nodeExpPotionEffect: GComponent,
  CC_textDivine: GTextField,
}) {
  override PANEL_NAME = '关卡界面';
  /**
   * The highest multiple that the selected stage allows; curMultiple stays between 1 and this.
   */
  maxMultiple = 1;
  curMultiple = 1;

  override _getPanelStyle(): PanelStype {
    return PanelStype.full;
  }

  override isHideAllBottomPanel(): boolean {
    return true;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    if (mgrGameStage.curStage >= FEED_OFFER_FROM_STAGE) mgrGame.tryRequestChannelFeedSubscribe();
    this.nodeEnergyBar.fillData(ITEM_ID.ENERGY, true);
    this.nodeDivineBar.fillData(ITEM_ID.DIVINE_BLESSING_COIN, false);
    mgrTip.showLocalEffect('2d/animNode/prefab/517_ui_xuanwo_red', this.nodeEffectMen);
    mgrTip.showLocalEffect('2d/animNode/prefab/486_tqdj_glow', this.nodeExpPotionEffect);
    this.loaderEnergyIcon.url = db.get_from_item_db(ITEM_ID.ENERGY)?.icon;
    this.loaderDivine.url = db.get_from_item_db(ITEM_ID.DIVINE_BLESSING_COIN)?.smallIcon;
    MsgHandler.registerListeners(this, { [MESSAGE.DIVINE_BLESSING_SYNC]: this.refreshDivine });
  }

  onClickAddReward(): void {
    if (this.curMultiple < this.maxMultiple) this.chooseMultiple(this.curMultiple + 1);
  }

  onClickReduceReward(): void {
    if (this.curMultiple > 1) this.chooseMultiple(this.curMultiple - 1);
  }

  onClickUseExp(): void {
    // At least one potion must be in stock to switch their use on, but switching it off works with
    // none left.
    if (!mgrGameStage.isUseExpPotion() && !potions()) mgrTip.showItemNotEnought(ITEM_ID.EXP_POTION);
    else mgrGameStage.changeUseExpPotion();
  }

  onClickDivine(): void {
    ViewManager.openPanel(Panels.PanelDivineBlessing);
  }

  onClickRank(): void {
    ViewManager.openPanel(Panels.PanelRank);
  }

  onClickEnter(): void {
    if (mgrGameStage.isBusy()) return;
    // Each multiple takes one potion, so a threefold run with 2 potions stops here. The checks run
    // in turn and the first that fails shows its tip, so a full bag is reported before full pets.
    if (mgrGameStage.isUseExpPotion() && potions() < this.curMultiple)
      mgrTip.showItemNotEnought(ITEM_ID.EXP_POTION);
    else if (mgrEquipment.getUsedGridAmount() >= mgrEquipment.getMaxGridAmount())
      mgrTip.showMsgTip('装备背包已满，请先整理背包');
    else if (mgrPet.isPetFull()) mgrTip.showMsgTip('宠物已满，请先整理宠物');
    else mgrGameStage.tryStartStage(this.selectedStageId, this.curMultiple);
  }

  protected listStageIds(): number[] {
    // Ids without a row are dropped, so near the end of the road fewer stages are listed ahead.
    return range(1, mgrGameStage.curStage + LISTED_AHEAD).filter((id) => db.get_from_stage_db(id, true));
  }

  protected get selectedStageId(): number {
    return mgrGameStage.getSelectStage();
  }

  protected select(stageId: number): boolean {
    return mgrGameStage.selectStage(stageId);
  }

  protected get cost(): [itemId: string, amount: number] {
    const { energyId, consume } = db.get_from_stage_base_config_db(1)!;
    // Cuts the cost down to two decimals: 0.333 at a multiple of 2 gives 66.6, then 66, then 0.66.
    return [energyId, floorExact(100 * consume * this.curMultiple) / 100];
  }

  protected override refresh(): void {
    // A stage not yet passed is held to a single reward, whatever multiple is open to the player
    // elsewhere.
    this.maxMultiple = mgrGameStage.isStagePassed(this.selectedStageId) ? mgrGameStage.getMaxMultiple() : 1;
    this.ctrlMultiple.selectedPage = `${this.maxMultiple > 1}`;
    // A stored multiple of 5 with a limit of 3 shows 3. The stored value stays 5 and returns on a
    // stage that allows it.
    this.showMultiple(Math.min(mgrGameStage.getLastMultiple(), this.maxMultiple));
    // Comes after the multiple is set, since the cost is worked out from curMultiple.
    super.refresh();
    this.refreshDivine();
  }

  /** Potions can be bought on top of this screen, so their count follows like the costs. */
  protected override refreshEnergy(): void {
    super.refreshEnergy();
    this.labelDivineConsume.text = `-${mgrDivineBlessing.getCostItem(this.curMultiple)}`;
    this.refreshExpPotion();
  }

  /**
   * The two buttons keep the multiple between 1 and maxMultiple; here it is stored and shown
   * without a check. The costs are not rewritten at this point but take curMultiple when
   * refreshEnergy next runs.
   */
  private chooseMultiple(multiple: number): void {
    mgrGameStage.setLastMultiple(multiple);
    this.showMultiple(multiple);
  }

  private showMultiple(multiple: number): void {
    this.curMultiple = multiple;
    this.labelRewardMultiple.text = `${multiple}倍奖励`;
  }

  private refreshExpPotion(): void {
    this.labelExpPotionCount.text = `拥有:${potions()}`;
    this.ctrlBUse.selectedIndex = Number(mgrGameStage.isUseExpPotion());
  }

  private refreshDivine(): void {
    // isActive is not asked while the blessing is closed, so a closed one hides its button, its
    // coin bar and its cost together.
    const bOpen = mgrDivineBlessing.bOpen();
    const bActive = bOpen && mgrDivineBlessing.isActive();
    this.buttonDivine.visible = this.nodeDivineBar.visible = bOpen;
    this.compDivineCost.visible = bActive;
    this.textDivine.text = bActive ? '激活中' : '';
  }
}

/**
 * A const below the class cannot be read while the class is being defined, so methods may use it,
 * but a static initialiser or a decorator could not.
 */
const potions = (): number => mgrItems.getItemAmount(ITEM_ID.EXP_POTION);
