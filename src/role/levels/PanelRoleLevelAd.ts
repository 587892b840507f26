/*
 * Shows one list row per level, highest first, beneath the conditions, values and cost of the next
 * awakening. Once the resources are loaded, buildUI fills and scrolls the list, and fillData sets
 * everything outside it. A row calls refill when its extras change, which redraws the visible rows
 * and the totals without scrolling. Awakening goes through mgrRole, whose state all these methods
 * read afresh, so the panel keeps no copy of it.
 */
import { range } from '../../config/enumerations';
import { CustomConsumeItem } from '../../items/CustomConsumeItem';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GProgressBar } from '../../ui/controls/GProgressBar';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, listOf, own, pages, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import { growthPercentOf } from '../levelRules';
import { mgrRole } from '../mgrRole';
import {
  AWAKENING_CHILDREN,
  announceAwakenedFeatures,
  awakeningCosts,
  GROWTH_LACKS,
  showAwakening,
} from './awakening';
import { CustomLevelAdItem } from './CustomLevelAdItem';

/** Every level of the present awakening, where missed extras can be made up for, and the way to the next awakening. */
@view
export class PanelRoleLevelAd extends bound(CustomPanelBase, 'ui://panelRoleLevelAd/PanelRoleLevelAd', {
  ...AWAKENING_CHILDREN,
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_buttonZhuanshen: [GButton, 'onClickAwaken'],
  CC_ctrlMax: pages('more', 'max'),
  CC_labelCurLevel: GTextField,
  CC_labelCurValue1: GTextField,
  CC_labelNextLevel: GTextField,
  CC_labelNextValue1: GTextField,
  CC_labelProgress: GTextField,
  CC_listItems: listOf(() => CustomLevelAdItem),
  CC_nodeEnchantCost: own(() => CustomConsumeItem),
  CC_progressBar: GProgressBar,
}) {
  override PANEL_NAME = '等级成长';

  override isHideAllBottomPanel(): boolean {
    return true;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.listItems.setVirtual();
    this.buildUI();
    this.fillData();
  }

  override update(): void {
    if (this.isResourceLoaded()) this.fillData();
  }

  /** The highest level is at the top, and the first one that lacks its extras in view. */
  @CustomPanelBase.requireResourceLoaded
  buildUI(): void {
    const levels = range(1, mgrRole.getMaxLevel());
    // The search covers all levels up to the maximum, not just those reached. Only when none of
    // them lacks its extras does the present level take over.
    const shown = levels.find((level) => !mgrRole.isLevelExtraObtianed(level)) ?? mgrRole.getLevel();
    this.listItems.fill(levels.reverse(), (row, level) => row.fillData(level, () => this.refill()));
    // In the reversed list a level sits at the list's length minus the level: with 60 levels,
    // level 5 has index 55 and level 60 has index 0.
    this.listItems.scrollToView(levels.length - shown);
  }

  @CustomPanelBase.requireResourceLoaded
  fillData(): void {
    showAwakening(this, this.labelCurValue1, this.labelNextValue1);
    const growth = growthPercentOf(mgrRole.getLevel(), mgrRole.getExtraAdAmount());
    this.progressBar.value = growth;
    this.labelProgress.text = `${growth}%`;
    mgrTip.addRedPoint(this.buttonZhuanshen, Number(mgrRole.isCanAwaken()));

    const bMax = mgrRole.isAwakeningLevelMax();
    const [cost] = awakeningCosts();
    this.ctrlMax.selectedPage = bMax ? 'max' : 'more';
    // There is no cost when the awakening's row is absent or names no materials, so both
    // conditions guard the spread.
    if (cost && !bMax) this.nodeEnchantCost.fillData(...cost);
    const awakening = mgrRole.getAwakeningLevel();
    // Before the first awakening both level labels keep the text they already have.
    if (awakening === 0) return;
    this.labelCurLevel.text = `${awakening}觉`;
    this.labelNextLevel.text = `${awakening + 1}觉`;
  }

  onClickAwaken(): void {
    if (!mgrRole.isObtainAll()) mgrTip.showMsgTip(GROWTH_LACKS);
    else if (mgrTip.checkCostEnough(awakeningCosts(), () => this.close())) {
      mgrRole.tryAwaken(() => {
        // An awakening changes which levels have their extras, so the rows and the scroll position
        // are worked out again. The panel stays open for the next awakening unless a feature's
        // notice was queued.
        this.buildUI();
        if (announceAwakenedFeatures()) this.close();
      });
    }
  }

  /** While the answer was on its way, scrolling may have given the level another row. */
  @CustomPanelBase.requireResourceLoaded
  private refill(): void {
    this.listItems.refresh();
    this.fillData();
  }
}
