import type { FightActor } from '../../actors/fight/FightActor';
import type { BTNode } from '../../actors/tree/BTNode';
import { param } from '../param';
import { MonsterCast } from './MonsterCast';

const REACH = 400;
const TRIGGER_ANGLE_DEG = 10;
const EFFECT = 'game/effMonsterAtk/boss_04_skill2_d';

/** Draws breath, which hits can break off, and then breathes fire for a while. */
export class SkillMonsterXuLiPenHuo extends MonsterCast {
  @param(0) override damageFactor = 0;
  @param(1) duration = 0;
  @param(2) damageInterval = 0;
  @param(3) stance = 0;
  protected override readonly effect = { prefab: EFFECT, anim: 'skill2' };
  private bInFire = false;
  private damagePassTime = 0;

  protected override isInPlace(target: FightActor): boolean {
    const { controller, monster } = this;
    return (
      controller.calcFightActorDis(monster, target) <= REACH &&
      controller.isInSearchAngle(monster, target, TRIGGER_ANGLE_DEG)
    );
  }

  protected steps(): BTNode[] {
    const inhale = () => {
      this.monster.startStance(this.stance);
      this.resetCd();
      this.play('skill2');
      if (this.faceEnemy()) this.playAtkEff();
    };
    const breathe = () => {
      this.monster.endStance();
      this.play('skill2_2', { loop: true });
      this.loopEffect({ prefab: EFFECT, anim: 'skill2_2' });
      this.bInFire = true;
      this.damagePassTime = this.damageInterval;
    };
    const end = () => {
      this.bInFire = false;
      this.finish();
    };
    return [this.once(inhale), this.until(0), this.once(breathe), this.hold(this.duration), this.once(end)];
  }

  override onUpdate(dt: number): void {
    if (!this.isInSkill()) this.bInFire = false;
    if (!this.bInFire) {
      this.clearSkillEff();
      return;
    }
    this.damagePassTime += dt;
    if (this.damagePassTime < this.damageInterval) return;
    this.damagePassTime = 0;
    this.strike('BOSS_4_SKILL_2');
  }
}
