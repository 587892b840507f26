/*
 * Keeps spawning ghost actors linked to the hero for some seconds after a slowed cast. The cast's
 * first step sets restTime; onUpdate then runs it down, whether or not the cast still plays, and
 * on each such update tries to add a ghost and keeps the banner up. The cast effect ends with the
 * cast, while the banner stays until restTime is used up.
 */
import { MAX_SEARCH_RANGE } from '../../../../config/Const';
import type { Actor } from '../../../actors/Actor';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { BTNode } from '../../../actors/tree/BTNode';
import type { BaiGui } from '../../../effects/fieldobjects/BaiGui';
import { param } from '../../param';
import { SLOW } from '../HeroCast';
import { variantElement } from './variants';
import { WeaponSkill } from './WeaponSkill';

/** The ghosts ask for the slow motion under this key, and keep their own speed. */
const SLOW_KEY = 'BaiGui';
const SPAWN_GAP_S = 0.3;
const BANNER_HEIGHT = 400;

const LOOKS = {
  base: { prefab: 'game/effRoleAtk/baiGuiYeXing_base', banner: '2d/animNode/prefab/517_san_jichu' },
  poison: { prefab: 'game/effRoleAtk/baiGuiYeXing_poison', banner: '2d/animNode/prefab/517_san_du' },
  thunder: { prefab: 'game/effRoleAtk/baiGuiYeXing_thunder', banner: '2d/animNode/prefab/517_san_lei' },
};

/** Night parade of a hundred ghosts: for a while after a slowed cast, ghosts rise from the hero and hunt. */
export class SkillWeaponBaiGuiYeXing extends WeaponSkill {
  @param(0) factor = 0;
  /** How many ghosts can be there at once. */
  @param(1) spawnGhostNum = 0;
  /** Strikes of one ghost. */
  @param(2) atkCount = 0;
  @param(3) duration = 0;
  /** Seconds for which ghosts still rise. */
  restTime = 0;
  /** Seconds since the last ghost rose, also in an earlier cast. */
  private passedTime = 0;
  private castEffect: Actor | undefined;
  private banner: Actor | undefined;

  getCanAtkEnemy(): FightActor | undefined {
    return this.controller.findAttackEnemy(this.role, MAX_SEARCH_RANGE);
  }
  getDuration(): number {
    // Without the pet the factor is 0. A duration of 10 with a factor of 0.5 gives 15.
    return this.duration * (1 + (this.skillOf('SKILL_PET_BAI_GUI_YE_XING3')?.getDurationFactor() ?? 0));
  }
  /** The answer need not be whole. */
  getSpawnGhostNum(): number {
    const more = this.skillOf('SKILL_PET_BAI_GUI_YE_XING5')?.getSpawnGhostNumFactor() ?? 0;
    return this.spawnGhostNum * (1 + more);
  }

  override onUpdate(dt: number): void {
    // Dividing by the time scale takes the slow motion out again: at a scale of 0.5, a dt of 0.01
    // counts as 0.02.
    const unslowed = dt / this.controller.getSkillTimeScale(SLOW_KEY);
    if (!this.isInSkill()) {
      this.endSlow();
      this.endCastEffect();
    }
    if (this.restTime <= 0) {
      this.clearSkillEff();
      return;
    }
    this.restTime -= unslowed;
    this.tryAddBaiGui(unslowed);
    this.keepBanner();
  }

  protected steps(): BTNode[] {
    return [
      this.once(() => {
        this.startCast();
        // Must come before showCast, which overwrites castEffect and would keep an old banner in
        // place of a new one.
        this.clearSkillEff();
        this.slowDown(SLOW_KEY);
        const rate = this.role.RAPID / SLOW;
        this.play('skill_baiguiyexing', { rate });
        this.showCast(rate);
        // Set, not added to: a new cast restarts the time and drops what was left of the last one.
        this.restTime = this.getDuration();
        this.playSound('ghost');
      }),
      this.until(0),
      this.once(() => {
        this.endSlow();
        this.endCast();
      }),
    ];
  }

  private tryAddBaiGui(dt: number): void {
    const { controller, role } = this;
    this.passedTime += dt;
    // With a base of 5 and a factor of 0.5 the limit is 7.5, so an eighth ghost still rises at 7
    // and none at 8.
    if (this.passedTime < SPAWN_GAP_S || controller.getBaiGuiNum() >= this.getSpawnGhostNum()) return;
    // Reset before the spawn, so a spawn that yields no ghost also waits a full gap. Overshoot is
    // dropped: with steps of 0.016 a ghost is due at the 19th, at 0.304.
    this.passedTime = 0;
    const attackAttributeType = variantElement(role, 'BaiGuiYeXing') ?? 'NONE';
    const ghost = controller.addLinkActor<BaiGui>(role, 'BaiGui', { attackAttributeType });
    ghost?.setParams(this.factor, this.atkCount);
  }

  // Presentation.

  private get look() {
    // Poison wins if both variants are there.
    if (this.skillOf('SKILL_WEAPON_BAI_GUI_YE_XING_DU')) return LOOKS.poison;
    return this.skillOf('SKILL_WEAPON_BAI_GUI_YE_XING_LEI') ? LOOKS.thunder : LOOKS.base;
  }

  private showCast(animSpeed: number): void {
    const { prefab } = this.look;
    this.castEffect = this.playEffect({ prefab, anim: 'xunhuan', loop: true, category: 'EFFECT_BACK' });
    this.playEffect({ prefab, anim: 'bao', animSpeed });
    this.keepBanner();
  }

  private keepBanner(): void {
    if (this.role.bOnlyLogicMain || !this.skillOf('SKILL_PET_BAI_GUI_YE_XING5')) return;
    // Runs on each update of the ghost time, so it creates a banner only when none is held.
    this.banner ??= this.role.effect({ prefab: this.look.banner, offsetY: BANNER_HEIGHT });
  }

  private endCastEffect(): void {
    this.castEffect?.destroy();
    this.castEffect = undefined;
  }

  override clearSkillEff(): void {
    this.endCastEffect();
    this.banner?.destroy();
    this.banner = undefined;
  }
}
