/*
 * Lets the player pick an owned item of high quality and asks the bench to reshape it. `choose` is
 * the one place that sets the choice, rebuilds the list from the bag and redraws; loading, row
 * taps, the take-out button and the end of a reveal all use it. A successful reply goes to
 * `reveal`, which plays the effects and then chooses the new item, while a refusal goes to
 * `tellRefusal` and leaves the choice in place for another try.
 */
import { ERROR_CODE } from '../config/ERROR_CODE';
import { Timer } from '../core/flow/Timer';
import { mgrSound } from '../core/managers/mgrSound';
import { CustomConsumeItemList } from '../items/CustomConsumeItemList';
import { mgrItems } from '../items/mgrItems';
import { GButton } from '../platform/toolkit/GButton';
import { GComponent } from '../platform/toolkit/GComponent';
import type { GList } from '../platform/toolkit/GList';
import type { GObject } from '../platform/toolkit/GObject';
import { UI_EVENT } from '../platform/toolkit/uiEvents';
import { mgrTip } from '../ui/feedback/mgrTip';
import { react } from '../ui/feedback/reactions';
import { own, pages, withChildren } from '../ui/view';
import { CustomPanelBase } from '../ui/views/CustomPanelBase';
import type { MergeBench } from './MergeBench';
import { LEAST_RESHAPE_QUALITY } from './MergeFamily';

const IDLE_EFFECT = '2d/animNode/prefab/517_ui_baoshi_02';
const BURST_EFFECT = '2d/animNode/prefab/517_ui_baoshi_01';
const SHINE_EFFECT = '2d/animNode/prefab/517_ui_ct_sx';
const EFFECT_LIFE_S = 1;
/** The new thing appears when the effects hide the old one. */
const REVEAL_S = 0.3;

/** Turns a gem or a rune of high quality into another kind. */
export abstract class ReshapePanelBase extends withChildren(CustomPanelBase, {
  CC_ctrlSelect: pages(2),
  CC_nodeReshapeConsumeList: own(() => CustomConsumeItemList),
  CC_nodeUiEff1: GComponent,
  CC_nodeUiEff2: GComponent,
  CC_nodeUiEff3: GComponent,
  CC_buttonReshape: [GButton, 'onClickReshape'],
  CC_buttonSubGemStone: [GButton, 'onClickSub'],
  CC_buttonBack: [GButton, 'onClickClose'],
}) {
  protected abstract readonly bench: MergeBench;
  protected chosenId: string | undefined;
  private listed: string[] = [];
  /**
   * Covers the wait for the reply and the reveal after it.
   */
  private bUnderWay = false;

  protected abstract get candidateList(): GList;
  protected abstract showCandidates(ids: readonly string[]): void;
  protected abstract showChosen(id: string): void;

  /** Where a success shines. */
  protected get shineHolders(): readonly GObject[] {
    return [this.nodeUiEff3];
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const list = this.candidateList;
    // `listed` is read at the moment of the tap, because `choose` replaces the array each time. An
    // index outside it gives undefined, which clears the choice.
    list.on(UI_EVENT.CLICK_ITEM, (row: GObject) => this.choose(this.listed[list.indexOf(row)]));
    mgrTip.showLocalEffect(IDLE_EFFECT, this.nodeUiEff1);
    this.choose(undefined);
  }

  onClickReshape(): void {
    if (this.bUnderWay) mgrTip.showMsgTip('重塑中，请稍后~');
    else if (!this.chosenId) mgrTip.showMsgTip(`请先选择${this.bench.plan.noun}`);
    else {
      this.bUnderWay = true;
      this.bench.reshape(this.chosenId, (ok, code, newId) => {
        // On success the lock stays until the reveal ends. An ok without a new id only lifts it,
        // with no tip.
        if (ok && newId) this.reveal(newId);
        else this.bUnderWay = false;
        if (!ok) this.tellRefusal(code);
      });
    }
  }

  onClickSub(): void {
    this.choose(undefined);
  }

  private tellRefusal(code: number): void {
    const { noun, family, tooLowToReshape } = this.bench.plan;
    // Only the first cost is named when something is lacking: `costs[0][0]` is the item id of the
    // first entry.
    const costs = family.plan.reshapeCosts();
    react(code, {
      [ERROR_CODE.CONSUME_NOT_ENOUGH]: () => mgrTip.showItemNotEnought(costs[0][0]),
      [ERROR_CODE.NO_ITEM]: `当前${noun}不存在`,
      [tooLowToReshape]: `${noun}品质不足`,
      otherwise: '重随失败',
    });
  }

  @CustomPanelBase.requireResourceLoaded
  private reveal(newId: string): void {
    mgrSound.playSound('reshape');
    mgrTip.showLocalEffect(BURST_EFFECT, this.nodeUiEff2, undefined, EFFECT_LIFE_S);
    for (const holder of this.shineHolders)
      mgrTip.showLocalEffect(SHINE_EFFECT, holder, undefined, EFFECT_LIFE_S);
    const show = (): void => {
      // Unlocked here and not on the reply, so a second reshape cannot start in the 0.3 seconds
      // before the new item appears.
      this.bUnderWay = false;
      this.choose(newId);
    };
    Timer.callLater(REVEAL_S, show, this.node);
  }

  private choose(id: string | undefined): void {
    const { family } = this.bench.plan;
    this.chosenId = id;
    // `flatMap` filters and maps at once: a row that is too low or not owned gives an empty array
    // and vanishes, the others give their id.
    this.listed = family.rows.flatMap((row) =>
      row.quality >= LEAST_RESHAPE_QUALITY && mgrItems.getItemAmount(row.id) > 0 ? row.id : [],
    );
    this.showCandidates(this.listed);
    this.ctrlSelect.selectedIndex = id ? 0 : 1;
    // Page 1 is the state without a choice, and there is neither a cost nor an item to draw for
    // it.
    if (!id) return;
    this.nodeReshapeConsumeList.fillData(family.plan.reshapeCosts());
    this.showChosen(id);
  }
}
