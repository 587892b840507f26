/*
 * Runs a charge of several rolls as a list of steps: wind-up, rolling, uncurling, finish.
 * `beginRolling` loads the roll counter, aims the first roll and empties the set of actors already
 * struck. From then on `roll` moves the monster, looks for targets and aims anew whenever a roll
 * has used up its time. What the detection finds goes to `runOver`, which strikes and remembers
 * it.
 */
import { ATTACK_TYPE, type DETECTION_GROUP } from '../../../config/Const';
import type { FightActor } from '../../actors/fight/FightActor';
import type { BTNode } from '../../actors/tree/BTNode';
import { runWhile } from '../../actors/tree/steps';
import { param } from '../param';
import { RunCast } from './RunCast';

const SHAPE = 'BOSS_5_SKILL_GUN_DONG';
const BLOW = { repelDistance: 200, downDuration: 2, attackType: ATTACK_TYPE.GROUP };

/** Curls up and rolls through the enemy several times. One cast hits nobody twice. */
export class SkillMonsterGunDongChongJi extends RunCast {
  @param(0) override damageFactor = 0;
  @param(1) rollSpeed = 0;
  @param(2) rollCount = 0;
  @param(3) maxTriggerDistance = 0;
  @param(4) maxTriggerAngle = 0;
  @param(5) dashDistance = 0;
  protected override readonly bNeedsRoom = true;
  private restRollCount = 0;
  /** Seconds left of the present roll. */
  private moveTime = 0;
  private readonly atkedActors = new Set<FightActor>();

  /**
   * Counts the wind-up alone, as the rolling can hit from its first step.
   */
  protected override firstBlowS(): number {
    return this.secondsOf('skill2');
  }

  protected steps(): BTNode[] {
    const uncurl = () => {
      this.clearSkillEff();
      if (this.faceEnemy()) this.play('skill2_3');
    };
    return [
      this.once(() => this.windUp('skill2')),
      this.until(0),
      this.once(() => this.beginRolling()),
      runWhile((dt) => this.roll(dt)),
      this.once(uncurl),
      this.until(0),
      this.once(() => this.finish()),
    ];
  }

  private beginRolling(): void {
    this.play('skill2_2', { loop: true });
    this.restRollCount = this.rollCount;
    this.aimRoll();
    this.atkedActors.clear();
  }

  /** The effect is made anew for each roll, so that it turns with the monster. */
  private aimRoll(): void {
    const target = this.faceEnemy();
    if (!target) return;
    this.moveTime = this.aimRun(target, this.rollSpeed);
    this.loopEffect({ prefab: 'game/effMonsterAtk/boss_05_skill2_d', anim: 'skill' });
  }

  /** Answers whether rolls are left. Between two rolls lies a step without movement. */
  private roll(dt: number): boolean {
    // A roll ends on the step that brings `moveTime` to zero or below; the step after that only
    // counts down and aims. With `rollCount` 3 the counter goes 3, 2, 1, 0, which makes three
    // rolls.
    if (this.moveTime > 0) {
      this.moveTime -= dt;
      this.tryApproachTarget(dt);
      const { monster } = this;
      const group = monster.TARGET_DETECTION_GROUP as DETECTION_GROUP;
      this.controller.tryDetectionWithShape(group, monster, monster.forward, SHAPE, 100, this.runOver);
    } else if (--this.restRollCount > 0) {
      this.aimRoll();
    }
    return this.restRollCount > 0;
  }

  private readonly runOver = (found: readonly FightActor[]): void => {
    for (const target of found) {
      // The set outlives the single roll, so whoever was hit by the first is passed over by the
      // later ones.
      if (this.atkedActors.has(target)) continue;
      this.monster.attackProcess(target, this.runBlow(BLOW));
      this.atkedActors.add(target);
    }
  };
}
