import { SKILL_TYPE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import { param } from '../../param';
import { HeroCast } from '../HeroCast';

/** A slash for full anger, which feeds the demon gauge and the blade energy. */
export abstract class BaseSlash extends HeroCast {
  @param(0) stance = 0;
  @param(1) balance = 0;
  @param(2) toughness = 0;
  @param(3, Number.parseFloat) factor = 0;
  abstract moHuaValue: number;

  abstract getCanAtkEnemy(): FightActor | undefined;

  override isCanTrigger(): boolean {
    return this.role.isAngerFull && !!this.getCanAtkEnemy();
  }

  /** Called at the beginning of a cast, also when it starts over. */
  protected spendAnger(): void {
    this.role.anger = 0;
    this.skillOf('SKILL_MO_HUA')?.addMoHuaValue(this.moHuaValue);
    this.skillOf('SKILL_QI_REN')?.triggerBaseSkillAddQiRenLayer();
    this.role.bKnifeOut = true;
  }

  protected slash(): FightParams {
    return this.cut({ factor: this.factor, skillType: SKILL_TYPE.BASE });
  }
}
