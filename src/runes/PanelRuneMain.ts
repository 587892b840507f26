/*
 * Drives a dialog of two pages: one extracts the next tier of a rune, the other shows the
 * resonance holes and the runes for them. Taps on cells and holes arrive as messages, change a
 * selection field and end in refill, which redraws the tabs, the red points and just the page in
 * view. The target of an extraction is derived: showExtraction works it out from the selected
 * rune, and onClickExtract relies on that having run. A successful extraction locks the page
 * buttons while its animation plays.
 */
import { db } from '../config/db';
import { ERROR_CODE } from '../config/ERROR_CODE';
import { Panels } from '../config/Panels';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { formatSigal2Chinese } from '../core/helpers/numbers';
import { mgrItems } from '../items/mgrItems';
import { GButton } from '../platform/toolkit/GButton';
import { GComponent } from '../platform/toolkit/GComponent';
import type { GController } from '../platform/toolkit/GController';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { GTransition } from '../platform/toolkit/GTransition';
import { mgrRole } from '../role/mgrRole';
import { hasReachedTier, professionsIn } from '../role/professions/tree';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { mgrTip } from '../ui/feedback/mgrTip';
import { react } from '../ui/feedback/reactions';
import { bound, listOf, own, pages, view } from '../ui/view';
import { PageDialogBase } from '../ui/views/PageDialogBase';
import { ViewManager } from '../ui/views/ViewManager';
import { CustomRuneItem } from './CustomRuneItem';
import { CustomRuneUseItem } from './CustomRuneUseItem';
import { mgrRuneExtraction } from './mgrRuneExtraction';
import { RUNES } from './runeFamily';

const PAGE = { extraction: 0, resonance: 1 } as const;

/** Extracts the tiers of runes, and lets extracted ones resonate. */
@view
export class PanelRuneMain extends bound(PageDialogBase, 'ui://panelRuneExtraction/PanelRuneMain', {
  CC_ctrlPage: pages(2),
  CC_buttonPageRuneExtraction: [GButton, 'onClickExtractionPage'],
  CC_buttonPageUseRune: [GButton, 'onClickResonancePage'],
  CC_buttonClose: [GButton, 'onClickClose'],

  CC_ctrlMainCorePage: pages(3),
  CC_buttonExtractionCore1: GButton,
  CC_buttonExtractionCore2: GButton,
  CC_buttonExtractionCore3: GButton,
  CC_listRuneExtraction: listOf(() => CustomRuneItem),
  CC_ctrlSelect: pages(2),
  CC_labelSelectRuneName: GTextField,
  CC_labelRuneDesc: GRichTextField,
  CC_itemSelectRune: own(() => CustomRuneItem),
  CC_itemTargetRune: own(() => CustomRuneItem),
  CC_nodeConsume1: GComponent,
  CC_nodeConsume2: GComponent,
  CC_loaderShowSelect: GLoader,
  CC_loaderShowTarget: GLoader,
  CC_transIdle: GTransition,
  CC_transMove: GTransition,
  CC_buttonExtraction: [GButton, 'onClickExtract'],

  CC_ctrlUseCorePage: pages(3),
  CC_buttonUseCore1: GButton,
  CC_buttonUseCore2: GButton,
  CC_buttonUseCore3: GButton,
  CC_listRuneUse: listOf(() => CustomRuneItem),
  CC_runeItem1: own(() => CustomRuneUseItem),
  CC_runeItem2: own(() => CustomRuneUseItem),
  CC_runeItem3: own(() => CustomRuneUseItem),
}) {
  override PANEL_NAME = '符文主界面';
  /** The professions of the role's line, one for each tab. */
  private tiers: ReturnType<typeof professionsIn> = [];
  private selectedId: string | undefined;
  /**
   * The next tier of selectedId, written by showExtraction. While it is unset, onClickExtract asks
   * for nothing.
   */
  private targetId: string | undefined;
  private selectedHole = 0;
  /**
   * Set when the extraction animation starts; both page buttons heed it.
   */
  private bPageLocked = false;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    for (const [controller, tabs] of this.coreTabs)
      for (const [k, tab] of tabs.entries()) tab.onClick(() => this.chooseCore(controller, k));
    // The name has to match a label in the transition. Nothing else clears the lock, so without
    // this hook the page buttons would stay blocked after the first extraction.
    this.transMove.setHook('moveOver', () => {
      this.bPageLocked = false;
    });
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_CHANGE_EXTRACTION_RUNE]: ({ runeId }) => {
        if (runeId !== this.selectedId) this.select(runeId);
      },
      [MESSAGE.MSG_CHANGE_USED_RUNE_HOLD_INDEX]: ({ index }) => this.selectHole(index),
      // The tapped cell knows only its rune, so the hole selected at that moment is added here.
      [MESSAGE.MSG_OPEN_RESONANCE_RUNE_PANEL]: ({ runeId }) =>
        ViewManager.openPanel(Panels.PanelRuneResonance, { index: this.selectedHole, runeId }),
      [MESSAGE.MSG_CHANGE_RUNE_RESONANCE]: () => this.refill(),
    });
    this.refill();
  }

  onClickExtractionPage(): void {
    if (!this.bPageLocked && this.ctrlPage.selectedIndex !== PAGE.extraction) this.turnTo(PAGE.extraction);
  }

  onClickResonancePage(): void {
    if (this.bPageLocked) mgrTip.showMsgTip('请等待萃取完成');
    else if (!mgrRuneExtraction.hasAnyExtracted()) mgrTip.showMsgTip('暂无已萃取的符文');
    else this.turnTo(PAGE.resonance);
  }

  onClickExtract(): void {
    // The ids are copied because the selection can change before the answer comes, and the
    // animation must show the runes that were asked for.
    const { selectedId, targetId } = this;
    if (!selectedId || !targetId) {
      mgrTip.showMsgTip('符文萃取已满');
      return;
    }
    mgrRuneExtraction.extractRune(targetId, (_, code) =>
      react(code, {
        [ERROR_CODE.SUCCESS]: () => this.playExtraction(selectedId, targetId),
        [ERROR_CODE.NOT_FOUND]: '未找到该符文',
        [ERROR_CODE.NO_ITEM]: '符文数量不足',
        [ERROR_CODE.ALREADY_EXTRACTED]: '该符文已被萃取',
      }),
    );
  }

  /**
   * Pairs each tab controller with its buttons, so that one loop serves both pages. A button's
   * place in its array is also its index into tiers, so the two orders must agree.
   */
  private get coreTabs(): [GController, GButton[]][] {
    return [
      [
        this.ctrlMainCorePage,
        [this.buttonExtractionCore1, this.buttonExtractionCore2, this.buttonExtractionCore3],
      ],
      [this.ctrlUseCorePage, [this.buttonUseCore1, this.buttonUseCore2, this.buttonUseCore3]],
    ];
  }

  private turnTo(page: number): void {
    this.ctrlPage.selectedIndex = page;
    this.refill();
  }

  private chooseCore(controller: GController, k: number): void {
    if (k === controller.selectedIndex) return;
    // The tier is there because refill hides the tabs that have none. Tiers compare by awakening:
    // a profession that needs level 2 opens the tabs that need 2 or less, and not one that needs
    // 3.
    if (!hasReachedTier(mgrRole.getProfession(), this.tiers[k].id)) {
      mgrTip.showMsgTip('该职业核心尚未解锁');
      return;
    }
    controller.selectedIndex = k;
    this.refill();
  }

  private select(runeId: string | undefined): void {
    this.selectedId = runeId;
    // Cleared before the refill, so that the former rune's target cannot be extracted for the new
    // one; showExtraction then sets it again.
    this.targetId = undefined;
    this.refill();
  }

  private selectHole(index: number): void {
    // A second tap on the selected hole needs no redraw; opening its card is left to
    // CustomRuneUseItem.
    if (index === this.selectedHole) return;
    if (!mgrRuneExtraction.isResonanceHoleUnlocked(index)) {
      mgrTip.showMsgTip('共鸣孔位暂未激活');
      return;
    }
    this.selectedHole = index;
    this.refill();
  }

  @PageDialogBase.requireResourceLoaded
  private playExtraction(fromId: string, runeId: string): void {
    this.loaderShowSelect.url = RUNES.rowOf(fromId)?.icon;
    this.loaderShowTarget.url = RUNES.rowOf(runeId)?.icon;
    this.bPageLocked = true;
    // The selection is dropped only when the animation is over. The refill that this brings lets
    // the list show the category at its new tier.
    this.transMove.play(() => {
      ViewManager.openPanel(Panels.PanelExtractionSuc, { runeId });
      this.select(undefined);
    });
  }

  private refill(): void {
    // Read again on each refill because the profession may have changed, and before the rest
    // because the tabs and cardsOf index into it.
    this.tiers = professionsIn(mgrRole.getProfessionCategory());
    for (const [controller, tabs] of this.coreTabs) {
      tabs.forEach((tab, k) => {
        const coreId = this.tiers[k]?.unlockCoreId;
        // A line with two professions leaves the third entry undefined, so the third tab is
        // hidden. The same goes for a profession without a core.
        tab.visible = !!coreId;
        if (!coreId) return;
        tab.title = db.get_from_role_core_db(coreId)?.name2 ?? '';
        if (controller === this.ctrlMainCorePage)
          mgrTip.addRedPoint(tab, Number(mgrRuneExtraction.hasExtractInRuneArr(coreId)));
      });
    }
    // Filling one page is enough, since turnTo refills after it has switched.
    if (this.ctrlPage.selectedIndex === PAGE.extraction) this.showExtraction();
    else this.showResonance();
    mgrTip.addRedPoint(this.buttonPageRuneExtraction, Number(mgrRuneExtraction.hasExtractRune()));
    mgrTip.addRedPoint(this.buttonPageUseRune, Number(mgrRuneExtraction.hasResonanceRune()));
  }

  /** One rune for each category of the chosen core: at its extracted tier, or at the first. */
  private cardsOf({ selectedIndex }: GController): string[] {
    const coreId = this.tiers[selectedIndex]?.unlockCoreId;
    // Before the first extraction the quality is falsy and 1 is used. For a category extracted to
    // 3, the row of quality 3 is kept and those of 1, 2 and 4 give an empty array, which flatMap
    // drops.
    return RUNES.rows.flatMap(({ id, withCoreId, category, quality }) =>
      withCoreId === coreId && quality === (mgrRuneExtraction.getCurQuality(category) || 1) ? id : [],
    );
  }

  private showExtraction(): void {
    this.listRuneExtraction.fill(this.cardsOf(this.ctrlMainCorePage), (card, runeId) =>
      card.fillData(runeId, {
        bTappable: true,
        bSelected: runeId === this.selectedId,
        bResonanceFrame: true,
        bExtractionPoint: true,
      }),
    );
    const selected = RUNES.rowOf(this.selectedId);
    this.ctrlSelect.selectedIndex = selected ? 1 : 0;
    // With nothing selected the details below are not refilled; ctrlSelect is on page 0 then.
    if (!selected) return;

    // This must come before the target cell and the costs, which are both filled from it.
    this.targetId = mgrRuneExtraction.getExtractionTarget(selected.id);
    this.transIdle.playByPackage();
    this.labelSelectRuneName.text = selected.name;
    this.labelRuneDesc.text = selected.desc;
    this.itemSelectRune.fillData(selected.id);
    this.itemTargetRune.fillData(this.targetId, {
      bResonanceFrame: true,
      bExtractionPoint: true,
      bShowAmount: true,
    });
    // Two costs at most are shown. If there is only one, the second is undefined and its node is
    // hidden.
    const costs = mgrRuneExtraction.getExtractConsume(this.targetId);
    showCost(this.nodeConsume1, costs[0]);
    showCost(this.nodeConsume2, costs[1]);
  }

  private showResonance(): void {
    // Holes count from 0, the same numbers that selectedHole and the messages use.
    [this.runeItem1, this.runeItem2, this.runeItem3].forEach((hole, i) => {
      hole.fillData(mgrRuneExtraction.getRuneIdByIndex(i), i, this.selectedHole);
    });
    // Categories not yet extracted are listed too, at tier 1; fillResonanceData puts them on page
    // 1 of ctrlUnlock.
    this.listRuneUse.fill(this.cardsOf(this.ctrlUseCorePage), (card, runeId) =>
      card.fillResonanceData(runeId),
    );
  }
}

function showCost(node: GComponent, cost: readonly [itemId: string, amount: number] | undefined): void {
  node.visible = !!cost;
  // A node hidden for want of a cost keeps its old icon and text, which the next cost overwrites.
  if (!cost) return;
  const [itemId, needed] = cost;
  const held = mgrItems.getItemAmount(itemId);
  (node.findChild('icon') as GLoader).url = db.get_from_item_db(itemId)?.icon;
  // An exact amount is enough: 5 held of 5 needed is green, 4 of 5 is red. Only the held amount
  // goes through the formatter; the needed one is written out in full.
  node.findChild('amount')!.text =
    `[color=${held >= needed ? '#1dca53' : '#da6161'}]${formatSigal2Chinese(held)}[/color]/${needed}`;
}
