/*
 * Turns one armed hit into an explosion over a box. setCanTriggerExplosion arms the skill, the
 * next hit of type SHENG_LONG_JI spends that, and the damage follows from the attack value of the
 * hit. SkillPetShengLongJi5 calls triggerExplosion later on its own clock, without arming.
 */
import { HURT_TYPE } from '../../../config/Const';
import type { XY } from '../../../platform/math/points';
import type { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import { variantElement } from '../hero/weapon/variants';
import { param } from '../param';
import { PetBlast } from './PetBlast';

const BOX = { width: 800, height: 400 };
const EFFECTS = { NONE: 'slj_jichu_02', ICE: 'slj_ice_02', ELECTRIC: 'slj_lei_02' };

/** The first hit of each rising slash explodes, for a share of its damage. */
export class SkillPetShengLongJi1 extends PetBlast {
  @param(0) explosionRatio = 0;
  private bArmed = false;

  setCanTriggerExplosion(bCan: boolean): void {
    this.bArmed = bCan;
  }

  override onAttackAfterEffect(enemy: FightActor, { hurtTypes, attackValue = 0 }: FightParams): void {
    if (!this.bArmed || !hurtTypes.includes(HURT_TYPE.SHENG_LONG_JI)) return;
    // Disarmed before the blasts, so that their own hits cannot set off another explosion.
    this.bArmed = false;
    this.skillOf('SKILL_PET_SHENG_LONG_JI5')?.tryAddEff(enemy.position, attackValue);
    this.triggerExplosion(enemy.position, attackValue);
  }

  triggerExplosion(point: Readonly<XY>, damage: number): void {
    const { role } = this;
    this.showBlast(EFFECTS[variantElement(role, 'ShengLongJi') ?? 'NONE'], point, 'EFFECT_BACK');
    const bBreaks = !!this.skillOf('SKILL_PET_SHENG_LONG_JI2');
    for (const enemy of this.controller.getEnemiesByRangeXAndY(point, BOX.width, BOX.height)) {
      const toughness = bBreaks ? enemy.toughness : undefined;
      // An attack value of 200 and a ratio of 0.5 give each blast a fixDamage of 100.
      role.attackProcess(enemy, this.blastBlow({ fixDamage: damage * this.explosionRatio, toughness }));
    }
  }
}
