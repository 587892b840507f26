/*
 * Shows a world boss whose bars are counted upwards by an index, nine to a block. Each update
 * turns that index and the HP of the current bar into the bars left in the block, lets the shown
 * value trail behind, and draws fill and colours from it. The counter, toughness and rage effect
 * are renewed in the same pass.
 */
import { mgrWorldBoss } from '../../../modes/worldBoss/mgrWorldBoss';
import { GLoader } from '../../../platform/toolkit/GLoader';
import { GObject } from '../../../platform/toolkit/GObject';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { bound, FLAG, view } from '../../../ui/view';
import type { WorldBoss } from '../../actors/monsters/WorldBoss';
import { hostSkeleton } from '../hostedEffects';
import { percent, QUICK, trail } from '../trailing';
import { BossBarBase } from './BossBarBase';

/** Taken off, so that a bar that is exactly full shows as full and not as the start of another. */
const SLIVER_BARS = 0.001;

/** Endless bars come in blocks, one bar of each colour. */
@view
export class CustomBloodBarWorldBoss extends bound(BossBarBase, 'ui://game/CustomBloodBarWorldBoss', {
  CC_loaderName: GLoader,
  CC_labelPhase: GTextField,
  CC_ctrlBKuangBao: FLAG,
  CC_labelKuangBaoPhase: GTextField,
  CC_loaderBloodEff: GObject,
}) {
  boss: WorldBoss | undefined;
  /** Bars of all blocks so far. */
  totalBloodNum = 0;
  /** How many bars of the block the trailing bar still shows. */
  curHpProgress = 9;
  /**
   * Set when a new block begins, and cleared once the shown value has jumped to it.
   */
  bImmediately = false;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.rage = hostSkeleton(this.loaderBloodEff, '2d/spine/w_boss01_xuetiao_d/w_boss01_xuetiao', true);
  }

  @BossBarBase.requireResourceLoaded
  fillData(boss: WorldBoss): void {
    if (this.boss?.uuid === boss.uuid) return;
    this.boss = boss;
    this.bloodNum.text = '';
    this.loaderName.url = boss.bossConfig?.nameIcon;
    this.progressBarHpBottom.visible = !boss.bHaveHp;
    this.labelPhase.text = `${mgrWorldBoss.curChallengingPhase}重境`;
  }

  override update(): void {
    const { boss } = this;
    // Once the boss is destroyed the bar keeps its last picture.
    if (!boss || boss._bDestoryed) return;
    this.followHp(boss);
    // A full block of 9 becomes 8.999: the bar is 99.9% full and the colour number is 9. Without
    // the sliver the remainder would be 0 and the bar empty.
    const bars = Math.max(0, this.curHpProgress - SLIVER_BARS);
    this.progressBarHp.value = 100 * (bars % 1);
    this.showColors(Math.ceil(bars));
    this.bloodNum.text = boss.bHaveHp ? '' : `x${boss.curBloodIdx - 1}`;
    this.showToughness(boss);
    this.showRage(boss);
  }

  private followHp({ curBloodIdx, hp, HP }: WorldBoss): void {
    // Index 1 opens the first block, so the total is 9 and a full bar gives 9 - 1 + 1 = 9 left. At
    // index 9 with half its HP, 0.5 is left. Index 10 raises the total to 18 and the value back to
    // 9, which is shown at once instead of trailing upwards.
    if (curBloodIdx > this.totalBloodNum) {
      this.totalBloodNum += this.bloodColorNum;
      this.bImmediately = true;
    }
    const barsLeft = this.totalBloodNum - curBloodIdx + percent(hp, HP) / 100;
    this.curHpProgress = this.bImmediately ? barsLeft : trail(this.curHpProgress, barsLeft, QUICK);
    if (this.bImmediately) console.log('立即更新血量');
    this.bImmediately = false;
  }

  private showRage({ skillSystem }: WorldBoss): void {
    const rage = skillSystem.getSkillByEntryLogicId('SKILL_WBOSS_KUANG_BAO');
    const phase = rage?.curPhase ?? 0;
    this.ctrlBKuangBao.selectedPage = `${phase > 0}`;
    if (phase <= 0) return;
    this.labelKuangBaoPhase.text = String(phase);
    this.rage.node.active = true;
  }
}
