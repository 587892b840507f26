/*
 * Shows a virtual list of stages together with the name, description and entry cost of the
 * selected one. A subclass supplies the ids, the selection, the cost and the way in, while this
 * base keeps just the ids and reads the rest anew at each redraw. A tap goes through select, and
 * on success both the cells and the description are drawn again. The ids have to be in ascending
 * order, because the lookup takes the last one that is not above the selection.
 */
import { db } from '../../config/db';
import { CustomCoinBar } from '../../items/CustomCoinBar';
import { mgrItemRecover } from '../../items/mgrItemRecover';
import { mgrItems } from '../../items/mgrItems';
import { Color } from '../../platform/math/Color';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { FLAG, listOf, own, withChildren } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import { CustomStageItem } from './CustomStageItem';

/** A list of stages of which one is selected, described and entered: the road, or a dungeon. */
export abstract class StageListBase extends withChildren(CustomPanelBase, {
  CC_bEnergyMaxCtrl: FLAG,
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_buttonEnter: [GButton, 'onClickEnter'],
  CC_labelEnergyConsume: GTextField,
  CC_labelStageDesc: GRichTextField,
  CC_labelStageName: GTextField,
  CC_listStages: listOf(() => CustomStageItem),
  CC_nodeEnergyBar: own(() => CustomCoinBar),
}) {
  protected stageIds: number[] = [];

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    mgrTip.showEntryDetail(this.labelStageDesc);
    this.stageIds = this.listStageIds();
    this.listStages.setVirtual();
    // The selection is read whenever a cell is filled, not captured here, so refreshing the list
    // is enough to move the mark.
    this.listStages.fill(this.stageIds, (cell, stageId) =>
      cell.fillData(stageId, (tapped) => this.onClickItem(tapped), stageId === this.selectedStageId),
    );
    this.refresh();
  }

  /**
   * Polls the amount held and its maximum, so the energy display follows changes that no tap in
   * this panel has caused.
   */
  override update(): void {
    this.refreshEnergy();
  }

  onClickItem({ stageId }: CustomStageItem): void {
    // Asking and selecting are one call: on false nothing is redrawn and the old selection stays
    // on screen.
    if (!this.select(stageId)) {
      mgrTip.showMsgTip('未解锁');
      return;
    }
    this.listStages.refresh();
    this.refresh();
  }

  abstract onClickEnter(): void;

  protected abstract listStageIds(): number[];
  protected abstract get selectedStageId(): number;
  /** Answers whether the stage could be selected. */
  protected abstract select(stageId: number): boolean;
  /** What entering the selected stage costs. */
  protected abstract get cost(): [itemId: string, amount: number];

  /** A selection beyond the list's end shows the last stage, but cannot be entered. */
  protected refresh(): void {
    // With ids 1 to 5 and a selection of 6 the index is 4: stage 5 is described, and as 5 < 6 the
    // name gives way to the notice that all is cleared.
    const index = this.stageIds.findLastIndex((stageId) => stageId <= this.selectedStageId);
    const stage = db.get_from_stage_db(this.stageIds[index]);
    this.listStages.scrollToView(index);
    const bBeyond = this.stageIds[index] < this.selectedStageId;
    this.labelStageName.text = bBeyond ? '全部通关，点选一关再战' : (stage?.name ?? '');
    if (stage) this.labelStageName.color = Color.fromHex(stage.nameColor);
    this.labelStageDesc.text = stage?.desc ?? '';
    this.refreshEnergy();
  }

  protected refreshEnergy(): void {
    const [itemId, amount] = this.cost;
    // Holding more than the maximum counts as full too: 35 of 30 gives true, just as 30 of 30
    // does.
    const bFull = mgrItems.getItemAmount(itemId) >= mgrItemRecover.getRecoverMaxAmount(itemId);
    this.bEnergyMaxCtrl.selectedPage = `${bFull}`;
    this.labelEnergyConsume.text = `-${amount}`;
  }
}
