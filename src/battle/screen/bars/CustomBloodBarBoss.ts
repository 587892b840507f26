/*
 * Splits one boss's HP into a stack of equal bars and shows the topmost, with the number left
 * beside it. Filling binds the boss and fixes the size of a bar; update then lets a trailing HP
 * value follow the real one and derives count, colours and fill from that value.
 */
import { db } from '../../../config/db';
import { GObject } from '../../../platform/toolkit/GObject';
import { bound, pages, view } from '../../../ui/view';
import type { MonsterBase } from '../../actors/monsters/MonsterBase';
import { hostSkeleton } from '../hostedEffects';
import { percent, QUICK, trail } from '../trailing';
import type { BossRage } from '../watchedSkills';
import { BossBarBase } from './BossBarBase';

/** Taken off the HP, so that a bar that is exactly full shows as full and not as the start of another. */
const SLIVER_HP = 0.01;

@view
export class CustomBloodBarBoss extends bound(BossBarBase, 'ui://game/CustomBloodBarBoss', {
  CC_ctrlShining: pages(2),
  CC_ctrlChaos: pages(2),
  CC_ctrlElemental: pages(5),
  CC_nodeFireEff: GObject,
}) {
  fightActor: MonsterBase | undefined;
  bossBloodNum = 0;
  perBloodValue = 0;
  /** The HP that the trailing bar shows. */
  cushowHp = 0;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.rage = hostSkeleton(this.nodeFireEff, '2d/spine/boss_kuangbao_d/boss_kuangbao', true);
  }

  @BossBarBase.requireResourceLoaded
  fillData(boss: MonsterBase): void {
    // Filling again with the same boss changes nothing, so the trailing HP is not reset.
    if (this.fightActor?.uuid === boss.uuid) return;
    this.fightActor = boss;
    this.bossBloodNum = boss.bossBloodNum || this.bloodColorNum;
    this.perBloodValue = boss.HP / this.bossBloodNum;
    // Starts level with the current HP, so a boss taken over when already hurt does not begin with
    // a long drain.
    this.cushowHp = boss.hp;
    this.ctrlShining.selectedIndex = boss.bShiningBoss ? 1 : 0;
    this.ctrlChaos.selectedIndex = boss.bChaos ? 1 : 0;
    this.ctrlElemental.selectedPage = boss.attackAttributeType;
    this.update();
  }

  override update(): void {
    const { fightActor: boss, perBloodValue } = this;
    if (!boss) return;
    this.cushowHp = trail(this.cushowHp, boss.hp, QUICK);
    const hp = Math.max(0, this.cushowHp - SLIVER_HP);
    // With 1000 HP in 4 bars of 250, a trailing value of 600 gives 3 bars left and the top one
    // about 40% full. At exactly 500 the sliver makes it 2 bars with a full top, where the bare
    // remainder would be 0.
    const barsLeft = Math.ceil(percent(hp, perBloodValue) / 100);
    this.showColors(barsLeft - 1);
    this.progressBarHpBottom.visible = barsLeft > 1;
    this.progressBarHp.value = percent(hp % perBloodValue, perBloodValue);
    this.bloodNum.text = `x${barsLeft}`;
    this.showToughness(boss);
    const rage = boss.skillSystem.getSkillByEntryLogicId<BossRage>(db.ENTRY_LOGIC_ID.SKILL_MONSTER_KUANG_BAO);
    this.rage.node.active = !!rage?.bInKuangBao;
  }
}
