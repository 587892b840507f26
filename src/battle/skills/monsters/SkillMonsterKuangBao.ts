import type { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import type { BTNode } from '../../actors/tree/BTNode';
import { QVMath } from '../../runtime/QVMath';
import { param } from '../param';
import { MonsterCast } from './MonsterCast';

/** Once in its life, some time into the fight, the monster rages: faster, beyond control and ever stronger. */
export class SkillMonsterKuangBao extends MonsterCast {
  /** Every so many seconds of the rage its blows grow by `ratio`, compounded. */
  @param(0) interval = 0;
  @param(1) ratio = 0;
  @param(2) startTime = 0;
  /** These two replace the monster's own. */
  @param(3) speed = 0;
  @param(4) atkSpeed = 0;
  bInKuangBao = false;
  private bCanKuangBao = false;
  private waitKuangBaoTime = 0;
  private kuangBaoPassedTime = 0;

  override isCanTrigger(): boolean {
    return this.bCanTrigger && this.bCanKuangBao && !this.bInKuangBao;
  }

  protected steps(): BTNode[] {
    const { monster } = this;
    const roar = () => {
      this.resetCd();
      this.play('anger');
      this.playPlainEffect({
        prefab: '2d/animNode/prefab/517_boss_kuangbao',
        life: 2,
        offsetY: monster.height / 2,
      });
      this.playSound('rage');
    };
    const rage = () => {
      this.bInKuangBao = true;
      monster.bImmuneControl = true;
      monster.updateBaseAttribute('SPEED', this.speed);
      monster.updateBaseAttribute('RAPID', this.atkSpeed);
      this.finish();
    };
    return [this.once(roar), this.until(0), this.once(rage)];
  }

  override onUpdate(dt: number): void {
    if (!this.bCanKuangBao) {
      this.waitKuangBaoTime += dt;
      this.bCanKuangBao = this.waitKuangBaoTime >= this.startTime;
    }
    if (this.bInKuangBao) this.kuangBaoPassedTime += dt;
  }

  calcAttackUpRatio(): number {
    if (this.interval <= 0) return 0;
    return QVMath.pow(1 + this.ratio, Math.floor(this.kuangBaoPassedTime / this.interval)) - 1;
  }

  override onAttackBeforeEffect(_target: FightActor, { factors }: FightParams): void {
    if (this.bInKuangBao) factors.push({ k: this.entryId, v: this.calcAttackUpRatio(), bStright: false });
  }
}
