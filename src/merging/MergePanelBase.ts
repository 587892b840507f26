/*
 * Shows one merging bench and turns taps into bench operations. Whatever changes the bench goes
 * through `act`, which locks the screen, starts one operation and, once the bench calls back,
 * unlocks and redraws through `refill`. `refill` reads the bench and the bag afresh, so a view is
 * not patched after an operation. It also leaves the list it has shown in `listed`, from which
 * `put` finds the item of a tapped row. Subclasses supply the bench, the slot and list views and
 * the wording.
 */
import { flooredPercentText } from '../config/attributes';
import { onCellClick } from '../items/itemCell';
import { mgrItems } from '../items/mgrItems';
import { GButton } from '../platform/toolkit/GButton';
import type { GList } from '../platform/toolkit/GList';
import { GLoader } from '../platform/toolkit/GLoader';
import { GObject } from '../platform/toolkit/GObject';
import { GTextField } from '../platform/toolkit/GTextField';
import { UI_EVENT } from '../platform/toolkit/uiEvents';
import { ownRole } from '../role/ownRole';
import { GProgressBar } from '../ui/controls/GProgressBar';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { mgrTip } from '../ui/feedback/mgrTip';
import { pages, withChildren } from '../ui/view';
import { PageBase } from '../ui/views/PageBase';
import type { MergeBench } from './MergeBench';
import type { Mergeable } from './MergeFamily';

const BREAK_EFFECT = '2d/animNode/prefab/517_baoshi_posui';
const EFFECT_LIFE_S = 1;

/** The screen of a bench: three slots, what they would give, and what the bag has for them. */
export abstract class MergePanelBase extends withChildren(PageBase, {
  CC_labelMaterial1: GRichTextField,
  CC_labelMaterial2: GRichTextField,
  CC_labelMaterial3: GRichTextField,
  CC_nodeMaterialTipBg1: GObject,
  CC_nodeMaterialTipBg2: GObject,
  CC_nodeMaterialTipBg3: GObject,
  CC_loaderMaterialMerge: GLoader,
  CC_labelMaterialTarget: GTextField,
  CC_labelSucRate: GTextField,
  CC_progressBarBlessValue: GProgressBar,
  CC_ctrlSelectNum: pages(2),
  CC_buttonMerge: [GButton, 'onClickMerge'],
  CC_buttonOneKeyMerge: [GButton, 'onClickOneKeyMerge'],
  CC_buttonBack: [GButton, 'onClickClose'],
}) {
  protected abstract readonly bench: MergeBench;
  /** The qualities below which the one-key actions take things, where the server is told any. */
  protected readonly limits: { fill?: number; mergeAll?: number } = {};
  /**
   * In the order of the rows on screen, since a tap is known only by its row index.
   */
  private listed: Mergeable[] = [];
  /** The server has yet to answer, and taps do nothing until then. */
  private bWaiting = false;

  /**
   * A view's position is the bench's slot index. `refill` pairs each view with one of three labels
   * and grounds, so there can be no more than three.
   */
  protected abstract get slotViews(): readonly GObject[];
  protected abstract get candidateList(): GList;
  /** Answers the text under the slot. */
  protected abstract showMaterial(idx: number, id: string): string;
  protected abstract describeTarget(target: Mergeable): string;
  /**
   * Row `i` has to show `ids[i]`, or a tap would put another item on the bench.
   */
  protected abstract showCandidates(ids: readonly string[]): void;

  /**
   * Lets a subclass narrow the list further, after the bench's own conditions are met.
   */
  protected isOffered(_id: string): boolean {
    return true;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.candidateList.on(UI_EVENT.CLICK_ITEM, (row: GObject) => this.put(this.candidateList.indexOf(row)));
    for (const [idx, slot] of this.slotViews.entries())
      onCellClick(slot, () => this.act((done) => this.bench.remove(idx, done)));
    this.refill();
  }

  /**
   * One button with two tasks: while a slot is free it fills the bench, and on a full bench it
   * merges. `refill` picks the title by the same test.
   */
  onClickMerge(): void {
    if (this.bench.freeSlot >= 0) {
      this.act((done) => this.bench.fill(this.limits.fill, done), `暂无${this.bench.plan.noun}可以合成`);
      return;
    }
    this.act((done) =>
      this.bench.merge((_, broken) => {
        // Unlocks and redraws first, so the effects play over slots that already show the state
        // after the merge.
        done();
        for (const idx of broken)
          mgrTip.showEffect(BREAK_EFFECT, this.slotViews[idx], middleOf(this.slotViews[idx]), EFFECT_LIFE_S);
      }),
    );
  }

  onClickOneKeyMerge(): void {
    const { bench } = this;
    this.act(
      (done) => bench.mergeAll(this.limits.mergeAll, done),
      `一键合成仅可合成4阶以下${bench.plan.noun}`,
    );
  }

  /**
   * What three of the present material would give. When there is none, `refill` hides the icon and
   * clears the text.
   */
  protected get target(): Mergeable | undefined {
    return this.bench.plan.family.nextOf(this.bench.materialId);
  }

  private put(index: number): void {
    const { bench } = this;
    const row = this.listed[index];
    // An index without a row and a bench without a free slot are both ignored, with no tip.
    if (row && bench.freeSlot >= 0) this.act((done) => bench.add(row.id, bench.freeSlot, done));
  }

  /** @param nothingTip for an operation that answers false, since there is nothing for it to do */
  private act(operation: (done: () => void) => unknown, nothingTip?: string): void {
    if (this.bWaiting) return;
    // Set before the operation starts: one that calls back at once would otherwise clear the lock
    // first and then have it set for good. Only the callback clears it, so an operation has to
    // call it in every outcome.
    this.bWaiting = true;
    const bSent = operation(() => {
      this.bWaiting = false;
      this.refill();
    });
    // Compared with `false` itself, because an operation may also return nothing, which is no
    // refusal.
    if (bSent === false && nothingTip) mgrTip.showMsgTip(nothingTip);
  }

  @PageBase.requireResourceLoaded
  private refill(): void {
    const { bench, target } = this;
    const labels = [this.labelMaterial1, this.labelMaterial2, this.labelMaterial3];
    const grounds = [this.nodeMaterialTipBg1, this.nodeMaterialTipBg2, this.nodeMaterialTipBg3];
    this.slotViews.forEach((slot, idx) => {
      const id = bench.slots[idx]?.itemId;
      slot.visible = grounds[idx].visible = !!id;
      labels[idx].text = id ? this.showMaterial(idx, id) : '';
    });
    this.ctrlSelectNum.selectedIndex = bench.filled ? 1 : 0;
    this.labelSucRate.text = `成功率：${flooredPercentText(bench.successRate)}`;
    this.progressBarBlessValue.max = 1;
    this.progressBarBlessValue.value = bench.blessShare;
    this.loaderMaterialMerge.visible = !!target;
    this.loaderMaterialMerge.url = target?.icon;
    this.labelMaterialTarget.text = target ? this.describeTarget(target) : '';
    this.buttonMerge.title = bench.freeSlot < 0 ? '合 成' : '一键放入';
    // Stored together with drawing the rows, so that indexes and items stay in step.
    this.listed = this.candidates();
    this.showCandidates(this.listed.map(({ id }) => id));
  }

  /** While something is on the bench, only more of the same is offered. */
  private candidates(): Mergeable[] {
    // Once a material is placed, having one more in the bag is enough and `canMerge` is not asked,
    // as the placed ones have already left the bag.
    const { materialId, plan } = this.bench;
    const fits = (row: Mergeable): boolean =>
      materialId
        ? row.id === materialId && mgrItems.getItemAmount(row.id) > 0
        : plan.family.canMerge(ownRole, row);
    // Lowest quality first, equal ones in the table's order. `filter` makes a new array, so the
    // sort leaves the family's rows alone.
    return plan.family.rows
      .filter((row) => fits(row) && this.isOffered(row.id))
      .sort((a, b) => a.quality - b.quality);
  }
}

/**
 * For a slot of 100 by 80 this is (50, 40); without a slot it stays undefined.
 */
function middleOf(slot: GObject | undefined) {
  return slot && { x: slot.width / 2, y: slot.height / 2 };
}
