import type { FightActor } from '../../actors/fight/FightActor';
import type { BTNode } from '../../actors/tree/BTNode';
import { param } from '../param';
import { IceCast } from './IceCast';

const REACH = 400;
const AIM_DEG = 10;

/** The frost cannon: a charge that hits can break, and then a stream of blows straight ahead. */
export class SkillWBossHanBingPao extends IceCast {
  @param(3) override damageFactor = 0;
  @param(4) duration = 0;
  @param(5) damageInterval = 0;
  @param(6) stance = 0;
  bInFire = false;
  private damagePassTime = 0;

  protected override isInPlace(target: FightActor): boolean {
    const { controller, monster } = this;
    return (
      controller.calcFightActorDis(monster, target) <= REACH &&
      controller.isInSearchAngle(monster, target, AIM_DEG)
    );
  }

  protected steps(): BTNode[] {
    const charge = () => {
      this.monster.startStance(this.stance);
      this.resetCd();
      this.play('skill2');
      this.faceEnemy();
    };
    const fire = () => {
      this.monster.endStance();
      this.play('skill2_2', { loop: true });
      this.loopEffect({ prefab: 'game/effMonsterAtk/w_boss01_skill2_d', anim: 'skill' });
      this.bInFire = true;
      this.damagePassTime = this.damageInterval;
    };
    const cease = () => {
      this.bInFire = false;
      this.finish();
    };
    const firing = this.hold(this.duration, Math.max(0.5, this.duration));
    return [this.once(charge), this.until(0), this.once(fire), firing, this.once(cease)];
  }

  override onUpdate(dt: number): void {
    if (this.bInFire && !this.isInSkill()) this.bInFire = false;
    if (this.bInFire) this.tryTriggerAtk(dt);
    else this.clearSkillEff();
  }

  private tryTriggerAtk(dt: number): void {
    this.damagePassTime += dt;
    if (this.damagePassTime < this.damageInterval) return;
    this.damagePassTime = 0;
    this.strikeWithFrost('W_BOSS_SKILL_2', '寒冰炮', this.damageFactor);
  }
}
