/*
 * Shows the week's boss and lets the player choose a phase, attack, claim the first reward and
 * read the entries. The boss and its entries come from the panel's context, while progress,
 * tickets and stage times are read from mgrWorldBoss and mgrItems at each redraw. selectedPhase
 * ties it together: the arrows change it through turnTo, showPhase redraws what depends on it, and
 * the attack and reward buttons pass it on. A loop watches for the end of the stage and then
 * fetches the boss and the ranking anew.
 */
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { Timer } from '../../core/flow/Timer';
import { formatSigal2Chinese } from '../../core/helpers/numbers';
import { formatCountdown } from '../../core/helpers/timeTexts';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { CustomItem } from '../../items/CustomItem';
import { mgrItems } from '../../items/mgrItems';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import type { Skeleton } from '../../platform/engine/Skeleton';
import { stopTweensByTag, tween } from '../../platform/engine/Tween';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { mgrRole } from '../../role/mgrRole';
import { AD_CHANNEL, adChannelPage } from '../../shop/adChannel';
import { mgrRank, RANK_IDS } from '../../social/ranks/mgrRank';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { addSkeleton, playSkeleton } from '../../ui/showSkeleton';
import { bound, own, pages, view } from '../../ui/view';
import { PageBase } from '../../ui/views/PageBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { AdGrantButton } from '../AdGrantButton';
import { CustomWorldBossSkill } from './CustomWorldBossSkill';
import { CustomWorldBossTop3Item } from './CustomWorldBossTop3Item';
import { mgrWorldBoss, type WeeklyBoss } from './mgrWorldBoss';

/**
 * Types the panel's context as the boss and entries that mgrWorldBoss.openPanelWorldBoss hands
 * over; renewBoss writes into the same object.
 */
declare module '../../ui/view' {
  interface Contexts {
    PanelWorldBoss: WeeklyBoss;
  }
}

const BOSS_SCALE = 2;
/**
 * How far above the tapped skill button the tip is placed.
 */
const TIP_RISE = 130;
/**
 * Marks the turning animation, so that turnTo can stop it without touching other tweens of the
 * node.
 */
const TURN_TAG = 'phaseTurn';

const rowOf = (phase: number) => db.get_from_world_boss_phase_db(phase, true);

/** The week's boss with his entries, the phase that the player has chosen, and the ways to attack it. */
@view
export class PanelWorldBoss extends bound(PageBase, 'ui://worldBoss/PanelWorldBoss', {
  CC_ctrlPhase: pages('challenge', 'settlement'),
  CC_ctrlState: pages('ahead', 'current', 'cleared'),
  CC_ctrlDamageState: pages('progress', 'damage'),
  CC_ctrlSkip: pages(2),
  CC_ctrlChannel: AD_CHANNEL,
  CC_labelWaitChallengeTime: GTextField,
  CC_labelWaitSettlementTime: GTextField,
  CC_labelBossName: GTextField,
  CC_loaderBoss: GLoader,
  CC_nodePhase: GComponent,
  CC_labelPhase: GTextField,
  CC_labelProgress: GTextField,
  CC_labelDamageHistory: GTextField,
  CC_labelAwakeLv: GTextField,
  CC_buttonLeft: [GButton, 'onClickLeft'],
  CC_buttonRight: [GButton, 'onClickRight'],
  CC_buttonFirstReward: [GComponent, 'onClickFirstReward'],
  CC_firstReward: own(() => CustomItem),
  CC_nodeObtainedFirstReward: GComponent,
  CC_loaderCoin: GLoader,
  CC_labelCoin: GTextField,
  CC_labelAdTicketNum: GTextField,
  CC_buttonAdTicket: [GButton, 'onClickAdTicket'],
  CC_buttonSkillBoss1: [own(() => CustomWorldBossSkill), 'onClickSkill1'],
  CC_buttonSkillBoss2: [own(() => CustomWorldBossSkill), 'onClickSkill2'],
  CC_buttonSkillBoss3: [own(() => CustomWorldBossSkill), 'onClickSkill3'],
  CC_nodeSkillTip: GComponent,
  CC_labelSkillName: GTextField,
  CC_labelSkillDesc: GRichTextField,
  CC_nodeRankTop3: GComponent,
  CC_rankItem1: own(() => CustomWorldBossTop3Item),
  CC_rankItem2: own(() => CustomWorldBossTop3Item),
  CC_rankItem3: own(() => CustomWorldBossTop3Item),
  CC_buttonRank: [GButton, 'onClickRank'],
  CC_buttonShop: [GButton, 'onClickShop'],
  CC_buttonEnterChange: [GButton, 'onClickEnter'],
  CC_buttonQuickChange: [GButton, 'onClickQuick'],
  CC_buttonClose: [GButton, 'onClickClose'],
}) {
  /**
   * Set by firstShownPhase on loading and afterwards by turnTo, which accepts nothing that canShow
   * refuses.
   */
  selectedPhase = 1;
  /** The index of the entry whose tip is open. */
  private tipIdx = -1;
  /**
   * Undefined until the skeleton has loaded, so poseBoss has to cope with its absence.
   */
  private boss: Skeleton | undefined;
  private adTicket!: AdGrantButton;

  private get skillButtons(): CustomWorldBossSkill[] {
    return [this.buttonSkillBoss1, this.buttonSkillBoss2, this.buttonSkillBoss3];
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { ticketId, ticketAdEventId, adTicketAmount } = mgrWorldBoss.baseConfig;
    this.adTicket = new AdGrantButton(this.buttonAdTicket, {
      adEventId: ticketAdEventId,
      command: CLIENT_2_SERVER_CMD.WORLD_BOSS_ADD_AD_TICKET,
      itemId: ticketId,
      amount: adTicketAmount,
      onChange: () => this.showTickets(),
    });
    this.ctrlChannel.selectedPage = adChannelPage();
    // Must come before showBoss, whose showPhase draws the selected phase.
    this.selectedPhase = firstShownPhase();
    this.showBoss();
    this.adTicket.refresh();
    this.showTickets();
    this.showTopThree();
    this.showTime();

    // End of the stage now on show. It stays the same number while the stage lasts, so a different
    // value in passSecond means that a stage has passed.
    let shown = stageEnd();
    const passSecond = (): void => {
      this.showTime();
      if (shown === stageEnd()) return;
      // Remembered before the fetch, so that one change of stage leads to one renewal and not to
      // another each second until the answer comes.
      shown = stageEnd();
      this.renewBoss();
    };
    Timer.callLoop(1, passSecond, this.node);
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_RANK_LIST_REFRESH]: ({ rankId }) => {
        // The message serves other rankings as well; those are ignored here.
        if (rankId === RANK_IDS.WORLD_BOSS) this.showTopThree();
      },
      [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: () => this.showTickets(),
    });
    // Requested after the listener is in place, so that the refresh cannot be missed. Until then
    // showTopThree has drawn whatever mgrRank already held.
    mgrRank.requestCompletedRankInfos(RANK_IDS.WORLD_BOSS);
  }

  onClickEnter(): void {
    mgrWorldBoss.start(this.selectedPhase);
  }

  onClickQuick(): void {
    // The check with true tells the player the reason for a refusal; quickStart repeats it
    // silently.
    if (mgrWorldBoss.isCanQuickStart(this.selectedPhase, true)) mgrWorldBoss.quickStart(this.selectedPhase);
  }

  onClickFirstReward(): void {
    // The callback draws the phase that is selected when the answer comes, which need not be the
    // one claimed if the player has turned on meanwhile.
    mgrWorldBoss.obtainFirstReward(this.selectedPhase, () => this.showFirstReward());
  }

  onClickAdTicket(): void {
    this.adTicket.onClick();
  }

  onClickLeft(): void {
    this.turnTo(this.selectedPhase - 1);
  }

  onClickRight(): void {
    this.turnTo(this.selectedPhase + 1);
  }

  onClickSkill1(): void {
    this.toggleTip(0);
  }

  onClickSkill2(): void {
    this.toggleTip(1);
  }

  onClickSkill3(): void {
    this.toggleTip(2);
  }

  onClickRank(): void {
    // An empty ranking gets a message instead of an empty panel.
    if (mgrRank.getRankInfos(RANK_IDS.WORLD_BOSS).length) ViewManager.openPanel(Panels.PanelWorldBossRank);
    else mgrTip.showMsgTip('暂无数据');
  }

  onClickShop(): void {
    ViewManager.openPanel(Panels.PanelDreamShop);
  }

  private showBoss(): void {
    const boss = db.get_from_world_boss_db(this.context.bossId, true);
    if (!boss) {
      // Without a row for the boss there is nothing to draw or to fight, so the panel closes
      // itself.
      this.close();
      return;
    }
    this.labelBossName.text = boss.name;
    this.loadBoss(boss.spineUrl);
    this.showEntries();
    this.showPhase();
  }

  /** The next boss comes with the end of a settlement. */
  private renewBoss(): void {
    mgrWorldBoss.getWorldBossInfo((bossId = '', bossEntries = []) => {
      // The answer may arrive after the panel has been closed.
      if (this.isDisposed) return;
      // Changes the context in place, since showBoss and entryAt read the boss and his entries
      // from there. The manager has already stored the new historyDamage by now, so showPhase
      // draws the new period's figure.
      Object.assign(this.context, { bossId, bossEntries });
      this.showBoss();
    });
    // Dropped before the request, so that the old period's list is not taken for the new one.
    mgrRank.clearCacheByRankId(RANK_IDS.WORLD_BOSS);
    mgrRank.requestCompletedRankInfos(RANK_IDS.WORLD_BOSS);
  }

  private turnTo(phase: number): void {
    if (!canShow(phase)) return;
    this.selectedPhase = phase;
    this.showPhase();
    // Quick taps would otherwise leave two tweens pulling at the same scaleY. The new one folds
    // the node to 0 and opens it to 1 from wherever the old one stopped.
    stopTweensByTag(TURN_TAG, this.nodePhase);
    tween(this.nodePhase).tag(TURN_TAG).to(0.1, { scaleY: 0 }).to(0.2, { scaleY: 1 }).start();
  }

  private showPhase(): void {
    const phase = this.selectedPhase;
    // Negative for a cleared phase, zero for the current one. With the player at phase 4, phase 2
    // gives -2 and shows as cleared at 100%, whereas phase 4 gives 0 and shows its stored best
    // percentage.
    const ahead = phase - mgrWorldBoss.getCurWorldBossPhase();
    this.buttonLeft.visible = canShow(phase - 1);
    this.buttonRight.visible = canShow(phase + 1);
    this.labelPhase.text = String(phase);
    // Phases in which the boss has HP show a percentage; the others show the best damage. Both
    // labels are filled either way, and the page tells which kind applies.
    this.ctrlDamageState.selectedPage = rowOf(phase)?.bHaveHp ? 'progress' : 'damage';
    this.labelProgress.text = `${ahead < 0 ? 100 : mgrWorldBoss.getMaxWorldBossPhaseProgress(phase)}%`;
    this.labelDamageHistory.text = formatSigal2Chinese(mgrWorldBoss.historyDamage);
    this.ctrlState.selectedPage = ahead < 0 ? 'cleared' : ahead > 0 ? 'ahead' : 'current';
    this.labelAwakeLv.text = `${rowOf(phase)?.awakeLevel ?? 0}觉`;
    this.poseBoss();
    this.showFirstReward();
    this.showQuickState();
  }

  private loadBoss(spineUrl: string): void {
    const { loaderBoss } = this;
    // Removes the previous boss before the next is added, as renewBoss can bring another one while
    // the panel is open.
    this.boss?.node.destroy();
    this.boss = undefined;
    const boss = addSkeleton(loaderBoss);
    // Centres the skeleton on the loader. The engine's y axis points up, hence the minus: a loader
    // of 400 by 600 puts it at (200, -300).
    boss.node.setPosition(loaderBoss.width / 2, -loaderBoss.height / 2);
    // The negative x scale mirrors the skeleton, so that it faces the other way.
    boss.node.setScale(-BOSS_SCALE, BOSS_SCALE);
    playSkeleton(boss, spineUrl, 'idle', true, () => {
      // Kept only once it has loaded. The phase may have been turned in the meantime, so the pose
      // is set from the current selection.
      this.boss = boss;
      this.poseBoss();
    });
  }

  /** The boss stands still in a phase that is cleared. */
  @PageBase.requireResourceLoaded
  private poseBoss(): void {
    if (!this.boss) return;
    // Restarting before the time scale is set makes a cleared boss freeze at the start of the idle
    // animation and not in the middle of a movement.
    this.boss.setAnimation(0, 'idle', true);
    this.boss.timeScale = this.selectedPhase < mgrWorldBoss.getCurWorldBossPhase() ? 0 : 1;
  }

  @PageBase.requireResourceLoaded
  private showFirstReward(): void {
    const phase = this.selectedPhase;
    const row = rowOf(phase);
    // Only phases in which the boss has HP offer a first reward, and only the first stack of the
    // row is shown.
    const reward = row?.bHaveHp ? row.firstRewards[0] : undefined;
    this.buttonFirstReward.visible = !!reward;
    if (!reward) return;
    this.firstReward.fillData({ itemId: reward[0], amount: reward[1] });
    this.nodeObtainedFirstReward.visible = mgrWorldBoss.isObtainedFirstReward(phase);
    // The red point takes a count, so the boolean becomes 1 for a reward that waits to be claimed
    // and 0 otherwise.
    mgrTip.addRedPoint(this.firstReward, Number(mgrWorldBoss.isCanObtainFirstReward(phase)), -20, 30);
  }

  private showTickets(): void {
    const { ticketId, adTicketAmount } = mgrWorldBoss.baseConfig;
    this.labelCoin.text = formatSigal2Chinese(mgrItems.getItemAmount(ticketId));
    this.loaderCoin.url = db.get_from_item_db(ticketId)?.icon;
    this.labelAdTicketNum.text = `+${adTicketAmount}`;
    // The label follows the visibility of the ad button, so this method has to run again after
    // that has changed.
    this.labelAdTicketNum.visible = this.buttonAdTicket.visible;
    // Quick attacks need a ticket, so a new amount can change whether one is possible.
    this.showQuickState();
  }

  private showQuickState(): void {
    // Page 0 stands for a possible quick attack, page 1 for a refused one. No tip is shown,
    // because this runs on redraws and not on a tap.
    this.ctrlSkip.selectedIndex = mgrWorldBoss.isCanQuickStart(this.selectedPhase) ? 0 : 1;
  }

  private showTime(): void {
    const left = formatCountdown(mgrWorldBoss.getTimeToNextStage());
    const bSettling = mgrWorldBoss.isSettlementStage();
    this.ctrlPhase.selectedPage = bSettling ? 'settlement' : 'challenge';
    // Only the label of the running stage is written; the other keeps its old text.
    if (bSettling) this.labelWaitChallengeTime.text = `${left}后开启下一期`;
    else this.labelWaitSettlementTime.text = `${left}后结束`;
  }

  private showTopThree(): void {
    const entries = mgrRank.getRankInfos(RANK_IDS.WORLD_BOSS);
    this.nodeRankTop3.visible = true;
    [this.rankItem1, this.rankItem2, this.rankItem3].forEach((item, i) => {
      // With two entries in the ranking the third item is hidden and left unfilled.
      item.visible = i < entries.length;
      if (item.visible) item.fillData(entries[i]);
    });
  }

  private entryAt(idx: number) {
    return db.get_from_world_boss_entry_db(this.context.bossEntries[idx] ?? '', true);
  }

  private showEntries(): void {
    // An open tip belongs to an entry of the old list, so it is closed before the buttons are
    // filled again.
    this.tipIdx = -1;
    this.nodeSkillTip.visible = false;
    this.skillButtons.forEach((button, idx) => {
      const entry = this.entryAt(idx);
      // Entries are matched to buttons by index; a button without an entry row is hidden.
      button.visible = !!entry;
      if (entry) button.fillData(entry.id);
    });
  }

  private toggleTip(idx: number): void {
    const { x, y } = this.skillButtons[idx];
    // A second tap on the same button closes the tip; a tap on another moves it there. With tip 1
    // open, tapping 1 gives -1 and hides it, while tapping 2 gives 2 and keeps it visible.
    this.tipIdx = idx === this.tipIdx ? -1 : idx;
    this.nodeSkillTip.visible = this.tipIdx >= 0;
    this.nodeSkillTip.setPosition(x, y - TIP_RISE);
    this.labelSkillName.text = this.entryAt(idx)?.name ?? '';
    this.labelSkillDesc.text = this.entryAt(idx)?.desc ?? '';
  }
}

/** Tells the stages apart, also when the device has slept through some. */
function stageEnd(): number {
  // As time passes the remaining time shrinks by as much, so the sum stays put: 1000.25 + 599.75
  // and 1001.25 + 598.75 both give 1600. Rounding absorbs the small differences between separate
  // readings of the clock, which would otherwise look like a new stage.
  return Math.round(mgrGameTimer.getRealWorldTime() + mgrWorldBoss.getTimeToNextStage());
}

function canShow(phase: number): boolean {
  // The current phase is the upper limit. There is no explicit lower one: turning left ends where
  // the table has no row.
  return phase <= mgrWorldBoss.getCurWorldBossPhase() && !!rowOf(phase);
}

/** The highest one that the player can fight. */
function firstShownPhase(): number {
  const current = mgrWorldBoss.getCurWorldBossPhase();
  const row = rowOf(current);
  // Falls back by one phase if the current one has no row or asks for a higher awakening level. At
  // phase 4 with a requirement of 3, a player of level 2 starts on phase 3; at phase 1 the result
  // stays 1.
  return row && row.awakeLevel <= mgrRole.getAwakeningLevel() ? current : Math.max(1, current - 1);
}
