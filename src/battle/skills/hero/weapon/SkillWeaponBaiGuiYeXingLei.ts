/*
 * Gives ghost blows, known by their BAI_GUI hurt type, a chance to set off a spark that has its
 * own damage factor.
 */
import { HURT_TYPE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** The ghosts' blows may leave an electric spark. */
export class SkillWeaponBaiGuiYeXingLei extends SkillBase {
  @param(0) genElectroProb = 0;
  @param(1) factor = 0;

  override onAttackAfterEffect(enemy: FightActor, { hurtTypes }: FightParams): void {
    // The hurt type is tested first, so other blows draw no chance.
    if (!hurtTypes.includes(HURT_TYPE.BAI_GUI) || !this.chance('百鬼夜行-雷', this.genElectroProb)) return;
    this.controller.skillBDDianHuoHuaSystem.generateElectricSpark(this.role, enemy, this.factor);
  }
}
