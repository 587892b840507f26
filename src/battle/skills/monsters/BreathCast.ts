import type { SpineEffectRequest } from '../../actors/EffectParams';
import type { FightActor } from '../../actors/fight/FightActor';
import type { BTNode } from '../../actors/tree/BTNode';
import { MonsterCast } from './MonsterCast';

const REACH = 400;
const TRIGGER_ANGLE_DEG = 10;

/** Draws breath, which hits can break off, and then lets out a stream of blows straight ahead for a while. */
export abstract class BreathCast extends MonsterCast {
  abstract duration: number;
  abstract damageInterval: number;
  abstract stance: number;
  /** The effect that loops while the stream lasts. */
  protected abstract readonly stream: SpineEffectRequest;
  private bInFire = false;
  private damagePassTime = 0;

  /** One blow of the stream; the first falls in the step in which it begins. */
  protected abstract doAtk(): void;

  protected override isInPlace(target: FightActor): boolean {
    const { controller, monster } = this;
    return (
      controller.calcFightActorDis(monster, target) <= REACH &&
      controller.isInSearchAngle(monster, target, TRIGGER_ANGLE_DEG)
    );
  }

  protected override firstBlowS(): number {
    return this.secondsOf('skill2');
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
      this.loopEffect(this.stream);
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
    this.doAtk();
  }
}
