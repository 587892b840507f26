import { SKILL_TYPE } from '../../../../config/Const';
import type { FightParams } from '../../../actors/fight/FightParams';
import type { Blow } from '../../../effects/blow';
import { param } from '../../param';
import { SLOW } from '../HeroCast';
import { effectSeconds } from './effectSeconds';
import { WeaponSkill } from './WeaponSkill';

/** A weapon skill whose damage comes from the blade itself. */
export abstract class MeleeWeaponSkill extends WeaponSkill {
  @param(0) stance = 0;
  @param(1) balance = 0;
  @param(2) toughness = 0;
  @param(3) factor = 0;

  protected weaponCut(blow: Blow): FightParams {
    return this.cut({ skillType: SKILL_TYPE.MAIN_WEAPON, ...blow });
  }

  /** The hero gathers strength in slow motion, which the caller ends. The next `until` counts it down. */
  protected charge(pace = 1): void {
    const { role } = this;
    this.slowDown();
    const enemy = this.getCanAtkEnemy();
    if (enemy) this.face(enemy);
    const rate = (role.RAPID / SLOW) * pace;
    role.setAnimation('skill_wuyingzhan_xuli', false, rate, true);
    this.waitFor(rate > 0 ? effectSeconds(role, 'role_xuli') / rate : 0);
    this.playEffect({ prefab: 'game/effRoleAtk/wuLianZhan_xuli', anim: 'skill', animSpeed: rate });
    this.playSound('chargeUp');
  }

  /** Makes the next `until` count these seconds down in place of a clip. */
  protected waitFor(seconds: number): void {
    this.skillDuration = this.skillLeftDuration = seconds;
  }
}
