/*
 * Runs the profession screen, which looks at one profession of the tree at a time. `profession` is
 * what the player was at opening and `shown` is the one looked at; `fill` compares the two to
 * choose between the first choice, the next tier and a core. The arrows and the choose message
 * change `shown` and fill again, while a door that opens leads to `startTrial`. A trial just ended
 * leaves an `outcome`, which picks the reveal page or a failure animation and holds back the
 * arrows until that has played.
 */
import { ERROR_CODE } from '../../config/ERROR_CODE';
import { Panels } from '../../config/Panels';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GTransition } from '../../platform/toolkit/GTransition';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { GuideManager } from '../../ui/feedback/GuideManager';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { react } from '../../ui/feedback/reactions';
import { bound, own, pages, view } from '../../ui/view';
import { PageBase } from '../../ui/views/PageBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { mgrRole } from '../mgrRole';
import { CustomProfession } from './CustomProfession';
import { CustomProfessionDesc } from './CustomProfessionDesc';
import { CustomProfessionRune } from './CustomProfessionRune';
import { childrenOf, coreRow, hasReachedTier, nodeOf, parentOf, professionRow, SECOND_LINE } from './tree';
import { startTrial, TRIAL_REFUSALS } from './trial';

declare module '../../ui/view' {
  interface Contexts {
    /**
     * These are set on the way back from a trial. `prevProfessionId` is the profession whose trial was not won.
     */
    PanelProfession: { bPlayAnim?: boolean; bProfessionSuc?: boolean; prevProfessionId?: string };
  }
}

const PAGE = { firstChoice: 0, nextTier: 1, core: 2, reveal: 3 } as const;
const RUNE_GUIDE = 230;

/**
 * Without a row the answer is false, so the doors and animations of the first line are used.
 */
const isSecondLine = (profession: string | undefined): boolean =>
  professionRow(profession)?.category === SECOND_LINE;

@view
export class PanelProfession extends bound(PageBase, 'ui://panelProfession/PanelProfession', {
  CC_ctrlType: pages(4),
  CC_buttonLast: [GButton, 'onClickLast'],
  CC_buttonNext: [GButton, 'onClickNext'],
  CC_buttonTransfer: [GButton, 'onClickTransfer'],
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_nodeHide: GComponent,

  CC_nodeDoor1: own(() => CustomProfession),
  CC_nodeDoor2: own(() => CustomProfession),
  CC_nodeChooseProfessionDesc: own(() => CustomProfessionDesc),
  CC_buttonProfession: [GButton, 'onClickFirstTrial'],
  CC_transShowDoor1: GTransition,
  CC_transShowDoor2: GTransition,
  CC_transFail1: GTransition,
  CC_transFail2: GTransition,

  CC_nodeOnceDoor1: own(() => CustomProfession),
  CC_nodeOnceDoor2: own(() => CustomProfession),
  CC_nodeProfessionDesc: own(() => CustomProfessionDesc),
  CC_labelUnlcokDesc: GTextField,
  CC_buttonProfession2: [GButton, 'onClickNextTrial'],
  CC_transOnceDoor: GTransition,
  CC_transOnceFail: GTransition,

  CC_ctrlProfession: pages(1),
  CC_labelLevel: GTextField,
  CC_labelCoreName: GTextField,
  CC_labelCoreDesc: GRichTextField,
  CC_loaderCoreMain: GLoader,
  CC_nodeEffBg: GComponent,
  CC_nodeEffFg: GComponent,
  CC_nodeRune1: own(() => CustomProfessionRune),
  CC_nodeRune2: own(() => CustomProfessionRune),
  CC_nodeRune3: own(() => CustomProfessionRune),
  CC_nodeRune4: own(() => CustomProfessionRune),
  CC_nodeRune5: own(() => CustomProfessionRune),
  CC_nodeRune6: own(() => CustomProfessionRune),

  CC_buttonActivate: [GButton, 'onClickActivate'],
  CC_transShow: GTransition,
  CC_transCoreShow: GTransition,
}) {
  override PANEL_NAME = '转职界面';
  /** The role's profession when the screen opened. */
  private profession = '';
  private shown = '';
  /** How the trial ended that the player comes from, until that has been shown. */
  private outcome: 'won' | 'lost' | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { bPlayAnim, bProfessionSuc, prevProfessionId } = this.context;
    this.profession = mgrRole.getProfession() ?? '';
    // The profession of the trial goes before the remembered one; an id that the tree does not
    // hold falls back to the player's own profession.
    this.shown =
      nodeOf(prevProfessionId ?? mgrRole.getLastEnterProfessionId())?.profession ?? this.profession;
    // Set before `fill`, because `showCore` and `showWays` read it. If `bPlayAnim` is true and
    // `bProfessionSuc` is left out, the trial counts as lost.
    if (bPlayAnim) this.outcome = bProfessionSuc ? 'won' : 'lost';
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_CHOOSE_PROFESSION]: ({ professionId }) => {
        this.shown = professionId;
        this.fill();
      },
      [MESSAGE.MSG_CHANGE_RUNE]: () => this.fill(),
    });
    this.fill();
    // Comes after `fill`, since `playLoss` chooses its animation by the page and the profession
    // that `fill` has settled.
    if (this.outcome === 'lost') this.playLoss();
  }

  onClickLast(): void {
    this.moveTo(parentOf(this.shown));
  }

  onClickNext(): void {
    // Where the tree branches, this leads to the first child; without children `moveTo` gets
    // undefined and does nothing.
    this.moveTo(childrenOf(this.shown)[0]);
  }

  onClickFirstTrial(): void {
    this.enterDoor(isSecondLine(this.shown) ? this.transShowDoor2 : this.transShowDoor1);
  }

  onClickNextTrial(): void {
    this.enterDoor(this.transOnceDoor);
  }

  onClickActivate(): void {
    this.ctrlType.selectedIndex = PAGE.core;
    this.nodeHide.visible = true;
    // When the animation ends, `outcome` and `nodeHide` are cleared before `showWays`, which would
    // otherwise keep the arrows and the close button hidden.
    this.transCoreShow.play(() => {
      this.outcome = undefined;
      this.nodeHide.visible = false;
      if (!GuideManager.isGuideCompleted(RUNE_GUIDE)) GuideManager.tryStartGuide(RUNE_GUIDE);
      this.showWays();
    });
  }

  onClickTransfer(): void {
    // `profession` is read only at loading, so this screen closes after a change of line; left
    // open, it would go on with the old profession.
    ViewManager.openPanel(Panels.PanelTransfer, { fOnSuccess: () => this.close() });
  }

  private moveTo(profession: string | undefined): void {
    if (!profession) return;
    this.shown = profession;
    mgrRole.setLastEnterProfessionId(profession);
    this.fill();
  }

  private enterDoor(opening: GTransition): void {
    // Holds on to the profession that is checked, so that the trial starts for that one even if
    // `shown` changes while the door opens.
    const { shown } = this;
    react(mgrRole.isCanTransferProfession(shown), {
      ...TRIAL_REFUSALS,
      [ERROR_CODE.LOCKED]: '请先觉醒前置职业',
      otherwise: () => opening.play(() => startTrial(shown)),
    });
  }

  private playLoss(): void {
    const atFirstDoor = isSecondLine(this.shown) ? this.transFail2 : this.transFail1;
    // At the first choice the animation depends on the line; the later tiers share one. The arrows
    // return only once `outcome` is cleared.
    (this.ctrlType.selectedIndex === PAGE.firstChoice ? atFirstDoor : this.transOnceFail).play(() => {
      this.outcome = undefined;
      this.showWays();
    });
  }

  private fill(): void {
    // A player whose own profession has no core has yet to choose a line, so this is asked before
    // the tiers are compared.
    if (!coreRow(this.profession)) this.showFirstChoice();
    else if (hasReachedTier(this.profession, this.shown)) this.showCore();
    else this.showNextTier();
    this.showWays();
  }

  private showFirstChoice(): void {
    const doors = childrenOf(this.profession);
    // With no door remembered, `shown` is the player's own profession, which is not among its own
    // children; the first door is then chosen.
    if (!doors.includes(this.shown)) this.shown = doors[0];
    this.ctrlType.selectedIndex = PAGE.firstChoice;
    this.nodeDoor1.fillData(doors[0], this.shown);
    this.nodeDoor2.fillData(doors[1], this.shown);
    this.nodeChooseProfessionDesc.fillData(this.shown);
  }

  private showNextTier(): void {
    const { shown } = this;
    this.ctrlType.selectedIndex = PAGE.nextTier;
    (isSecondLine(shown) ? this.nodeOnceDoor2 : this.nodeOnceDoor1).fillData(shown, shown);
    this.nodeOnceDoor2.visible = isSecondLine(this.profession);
    this.nodeOnceDoor1.visible = !this.nodeOnceDoor2.visible;
    this.labelUnlcokDesc.text = `需要${professionRow(shown)?.needAwakeningLevel}觉才能进入试炼`;
    this.nodeProfessionDesc.fillData(shown);
  }

  private showCore(): void {
    const [row, core] = [professionRow(this.shown), coreRow(this.shown)];
    this.labelLevel.text = row ? `当前职级：${row.needAwakeningLevel}觉 (${row.name})` : '';
    mgrTip.showLocalEffect(core?.iconBgEffect, this.nodeEffBg);
    mgrTip.showLocalEffect(core?.iconEffect, this.nodeEffFg);
    this.loaderCoreMain.url = core?.icon;
    this.labelCoreName.text = core?.name ?? '';
    this.labelCoreDesc.text = core?.desc ?? '';
    this.ctrlProfession.selectedPage = this.profession;
    const holes = [
      this.nodeRune1,
      this.nodeRune2,
      this.nodeRune3,
      this.nodeRune4,
      this.nodeRune5,
      this.nodeRune6,
    ];
    for (const [index, hole] of holes.entries()) hole.fillData(core?.id ?? '', index);

    // Each fill goes back to the reveal page until the animation started by `onClickActivate` has
    // cleared the outcome.
    const bReveal = this.outcome === 'won';
    this.ctrlType.selectedIndex = bReveal ? PAGE.reveal : PAGE.core;
    if (bReveal) this.transShow.play();
  }

  /** A player may look back to his first core, and ahead to the next tier. */
  private showWays(): void {
    const { profession, shown } = this;
    const bFree = !this.outcome && !!coreRow(profession);
    // Take a line A, B, C and a player who is A. On A the button shows, as the parent of A is not
    // A; on B it is hidden, as the parent of B is his own profession, so C stays out of reach.
    this.buttonNext.visible = bFree && childrenOf(shown).length > 0 && parentOf(shown) !== profession;
    // The starting profession has no core, so the way back ends at the first profession that has
    // one.
    this.buttonLast.visible = bFree && !!coreRow(parentOf(shown));
    this.buttonClose.visible = this.ctrlType.selectedIndex !== PAGE.reveal && !this.nodeHide.visible;
  }
}
