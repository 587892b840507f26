import { ATTACK_TYPE, HURT_TYPE } from '../../../config/Const';
import type { FightActor } from '../../actors/fight/FightActor';
import type { BTNode } from '../../actors/tree/BTNode';
import type { DuWu } from '../../effects/fieldobjects/DuWu';
import { param } from '../param';
import { MonsterCast } from './MonsterCast';

/** How much farther than its range the mushroom reaches: it bursts before the enemy is quite in range. */
const MORE_REACH = 10;

/** As soon as the enemy is near, the mushroom leaves a poison mist, bursts and is gone. */
export class SkillMonsterZiBaoMoGu extends MonsterCast {
  @param(0) fogDuration = 0;
  @param(1) override damageFactor = 0;

  override isCanTrigger(): boolean {
    const target = this.monster.findEnemy();
    return !!target && this.isCanAtk(target);
  }
  isCanAtk(target: FightActor): boolean {
    return this.controller.calcFightActorDis(this.monster, target) <= this.monster.RANGE + MORE_REACH;
  }

  protected override firstBlowS(): number {
    return this.secondsOf('specialDead');
  }

  protected steps(): BTNode[] {
    const swell = () => {
      this.play('specialDead', { force: true });
      this.threaten();
    };
    return [
      this.once(swell),
      this.until(0.2),
      this.once(() => this.leaveFog()),
      this.until(0),
      this.once(() => this.boom()),
    ];
  }

  private leaveFog(): void {
    const { monster } = this;
    monster.effect({ prefab: '2d/animNode/prefab/517_mon_02_dead', life: 2, pos: monster });
    this.controller.addLinkActor<DuWu>(monster, 'DuWu')?.start(this.fogDuration);
  }

  private boom(): void {
    this.strike('MON_2', { attackType: ATTACK_TYPE.SINGLE, hurtTypes: [HURT_TYPE.NORMAL] });
    this.monster.destroy();
  }
}
