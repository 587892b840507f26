import type { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import { QVMath } from '../../runtime/QVMath';
import { param } from '../param';
import { RageCast } from './RageCast';

/** Once in its life, some time into the fight, the monster rages: faster, beyond control and ever stronger. */
export class SkillMonsterKuangBao extends RageCast {
  /** Every so many seconds of the rage its blows grow by `ratio`, compounded. */
  @param(0) interval = 0;
  @param(1) ratio = 0;
  @param(2) startTime = 0;
  /** These two replace the monster's own. */
  @param(3) speed = 0;
  @param(4) atkSpeed = 0;
  private waitKuangBaoTime = 0;
  private kuangBaoPassedTime = 0;

  override isCanTrigger(): boolean {
    return super.isCanTrigger() && !this.bInKuangBao;
  }

  protected enterKuangBao(): void {
    this.bInKuangBao = true;
    this.monster.updateBaseAttribute('SPEED', this.speed);
    this.monster.updateBaseAttribute('RAPID', this.atkSpeed);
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
