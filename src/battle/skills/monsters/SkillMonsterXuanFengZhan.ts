import { ATTACK_TYPE } from '../../../config/Const';
import type { BTNode } from '../../actors/tree/BTNode';
import { QVMath } from '../../runtime/QVMath';
import { param } from '../param';
import { MonsterCast } from './MonsterCast';

/** How many times as fast as its target the whirl follows, across and up or down. */
const CHASE = { x: 2, y: 4 };

/** Whirls after the enemy and strikes everyone around, again and again. */
export class SkillMonsterXuanFengZhan extends MonsterCast {
  @param(0) override damageFactor = 0;
  @param(1) duration = 0;
  /** Seconds between two blows. */
  @param(2) gap = 0;
  /** Seconds since the last blow; what one cast leaves counts in the next. */
  private passedAtkTime = 0;

  protected override firstBlowS(): number {
    return this.gap;
  }

  protected steps(): BTNode[] {
    const whirl = (dt: number) => {
      this.chase(dt);
      this.passedAtkTime += dt;
      if (this.passedAtkTime < this.gap) return;
      this.passedAtkTime = 0;
      this.strikeAll('BOSS_6_SKILL_3', { attackType: ATTACK_TYPE.GROUP });
    };
    const end = () => {
      this.clearSkillEff();
      this.finish();
    };
    return [this.once(() => this.begin()), this.until(0, whirl), this.once(end)];
  }

  private begin(): void {
    const { monster } = this;
    this.resetCd();
    this.play('skill3', { loop: true });
    this.startPhase(this.duration);
    this.keepEffect(
      monster.effect({ prefab: '2d/animNode/prefab/517_boss_06_skill3', speed: monster.RAPID }),
    );
  }

  private chase(dt: number): void {
    const { monster } = this;
    const target = monster.findEnemy();
    if (!target) return;
    const toCentre = target.x - monster.x;
    const dx = toCentre > 0 ? toCentre - target.width / 2 : toCentre + target.width / 2;
    const dy = target.y - monster.y;
    const distance = QVMath.sqrt(dx * dx + dy * dy);
    if (distance < monster.RANGE || distance === 0) return;
    const speed = target.moveSpeed;
    monster.setPosition(
      monster.x + (dx / distance) * CHASE.x * speed * dt,
      monster.y + (dy / distance) * CHASE.y * speed * dt,
    );
  }
}
