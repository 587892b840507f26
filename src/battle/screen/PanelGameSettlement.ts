/*
 * Shows whether a stage was won, what it brought and, for the world boss, how the run measured up.
 * Loading turns the context into a private list of rewards, from which the sorted and filtered
 * list on screen is derived. Doubling runs from the ad to the claim in mgrSecretRealm and then to
 * takeDouble, which merges the extra into the private list and draws it again. Anything that
 * changes the rewards must therefore change that list first and refresh afterwards.
 */
import { GAME_MODE, SOUND_ID } from '../../config/Const';
import { db } from '../../config/db';
import { formatSigal2Chinese } from '../../core/helpers/numbers';
import { mgrSound } from '../../core/managers/mgrSound';
import { CustomItem } from '../../items/CustomItem';
import type { ItemStack } from '../../items/itemTypes';
import { mgrGame } from '../../login/mgrGame';
import { mgrSecretRealm } from '../../modes/secretRealm/mgrSecretRealm';
import { mgrWorldBoss } from '../../modes/worldBoss/mgrWorldBoss';
import { AdManager } from '../../net/AdManager';
import { StatisticalManager } from '../../net/StatisticalManager';
import { ccIsValid } from '../../platform/engine/validity';
import { GButton } from '../../platform/toolkit/GButton';
import { GGroup } from '../../platform/toolkit/GGroup';
import { GImage } from '../../platform/toolkit/GImage';
import { GTextField } from '../../platform/toolkit/GTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, FLAG, listOf, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import { mergeRewards, orderRewards, showRewards } from './rewards';

export type SettlementContext = {
  /** When given, the end of this stage is reported to the statistics. */
  stageId?: number;
  /**
   * Either an array or a record keyed by string; only the values are used, and null or nothing
   * counts as no rewards.
   */
  accumulateDropItems?: ItemStack[] | Record<string, ItemStack> | null;
  bWin?: boolean;
  gameMode: GAME_MODE;
  /** Leaves the battle, which the dialog cannot do itself. */
  closeFunc?: (() => void) | null;

  // For a run against the world boss.
  phase?: number;
  /** Percent. */
  curProgress?: number;
  damage?: number;
};

declare module '../../ui/view' {
  interface Contexts {
    PanelGameSettlement: SettlementContext;
  }
}

/** The result of a stage, once the server has accepted it. */
@view
export class PanelGameSettlement extends bound(CustomPanelBase, 'ui://gameSettlement/PanelGameSettlement', {
  CC_bHaveRewardCtrl: FLAG,
  CC_btns: GGroup,
  CC_buttonDouble: [GButton, 'onClickDouble'],
  CC_buttonOk: [GButton, 'onClickOk'],
  CC_ctrlWorldBoss: FLAG,
  CC_labelCurDamage: GTextField,
  CC_labelCurProgress: GTextField,
  CC_labelHistoryDamage: GTextField,
  CC_listItems: listOf(() => CustomItem),
  CC_nodeLose: GImage,
  CC_nodeNewHistory: GImage,
  CC_nodeNoneReward: GImage,
  CC_winCtrl: FLAG,
  CC_worldBossDamage: GGroup,
  CC_worldBossProgress: GGroup,
}) {
  override PANEL_NAME = '关卡结算';
  override bUncalled = true;
  readonly adEventId = db.AD_EVENT_DB_ID.reward_stage_double;
  /** The rewards as they are shown: filtered and in order. */
  dropItemArr: ItemStack[] = [];
  /**
   * The full list, before filtering. It is the source for dropItemArr and the target when doubled
   * rewards are merged in.
   */
  private rewards: ItemStack[] = [];

  override useOpenTween(): boolean {
    return true;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { stageId, accumulateDropItems, bWin = false, gameMode } = this.context;
    // Object.values takes an array and a record alike and returns a new array; the filter drops
    // empty slots.
    this.rewards = Object.values(accumulateDropItems ?? []).filter(Boolean);
    this.bHaveRewardCtrl.selectedPage = `${this.rewards.length > 0}`;
    this.winCtrl.selectedPage = `${bWin}`;
    mgrSound.playSound(bWin ? SOUND_ID.victory : SOUND_ID.fail);
    this.refreshRewards();
    this.refreshButtons();
    if (gameMode === GAME_MODE.WORLD_BOSS) this.showWorldBoss();
    else this.ctrlWorldBoss.selectedPage = 'false';
    // Skipped without a stage id. A win is reported as 1, a defeat as 0.
    if (stageId) StatisticalManager.onStageEnd(db.get_from_stage_db(stageId)?.statistics, Number(bWin));
  }

  onClickDouble(): void {
    // The claim goes out only once the ad has reported success. A failed ad leaves the button
    // where it is, so the player can try again.
    const claim = (): void => mgrSecretRealm.obtainDoubleRewards((extra) => this.takeDouble(extra));
    mgrGame.watchAd(this.adEventId, (ok) => ok && claim(), '获取广告失败');
  }

  onClickOk(): void {
    this.context.closeFunc?.();
    this.close();
  }

  private refreshRewards(): void {
    this.dropItemArr = orderRewards(this.rewards);
    // The rows come in one after another: the first after 0.25, the fifth after 0.25 + 0.05 * 4 =
    // 0.45.
    showRewards(this.listItems, this.dropItemArr, { delayOf: (idx) => 0.25 + 0.05 * idx });
  }

  private refreshButtons(): void {
    const bDoubles = this.context.gameMode === GAME_MODE.ADVENTURE && this.rewards.length > 0;
    this.btns.visible = true;
    // Doubling needs an adventure stage with at least one reward, and an ad that can be opened
    // now. The ad is reported as shown only if the button really is.
    this.buttonDouble.visible = bDoubles && AdManager.checkCanOpen(this.adEventId);
    if (this.buttonDouble.visible) this.onAdUiShow(this.adEventId);
    this.btns.moveToMiddle();
  }

  /** A phase with HP of its own is measured by its progress, any other by the damage. */
  private showWorldBoss(): void {
    const { phase = 0, curProgress, damage = 0 } = this.context;
    const { historyDamage } = mgrWorldBoss;
    this.labelCurDamage.text = formatSigal2Chinese(damage);
    this.labelHistoryDamage.text = formatSigal2Chinese(historyDamage);
    // Equal damage counts as a record too: 25000 against a record of 25000 shows the mark, 900
    // does not.
    this.nodeNewHistory.visible = damage >= historyDamage;
    // A phase without an entry in the table counts as having no HP, so its damage is shown.
    const bHaveHp = !!db.get_from_world_boss_phase_db(phase)?.bHaveHp;
    this.ctrlWorldBoss.selectedPage = `${!bHaveHp}`;
    this.worldBossProgress.visible = bHaveHp;
    // A progress that is absent or 0 gives way to the best one stored for the phase.
    this.labelCurProgress.text = `${curProgress || mgrWorldBoss.getMaxWorldBossPhaseProgress(phase)}%`;
  }

  /**
   * Gets the answer to the claim; undefined means that it failed, and then the button stays for
   * another try.
   */
  private takeDouble(extra: readonly ItemStack[] | undefined): void {
    if (!extra) {
      mgrTip.showMsgTip('双倍奖励失败');
      return;
    }
    // The player may have gone on meanwhile; the rewards are his all the same.
    if (!ccIsValid(this)) return;
    this.buttonDouble.visible = false;
    this.btns.moveToMiddle();
    // Merging comes before the refresh, which reads this.rewards again. A row of 30 coins with 30
    // extra becomes one row of 60.
    mergeRewards(this.rewards, extra);
    this.refreshRewards();
  }
}
