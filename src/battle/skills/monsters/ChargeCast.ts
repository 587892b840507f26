import type { ATTACK_TYPE } from '../../../config/Const';
import type { SpineEffectRequest } from '../../actors/EffectParams';
import type { BTNode } from '../../actors/tree/BTNode';
import { param } from '../param';
import { RunCast } from './RunCast';

/** Only x counts: nobody escapes a charge by a step aside. */
const CONTACT_WITHIN = 100;

export interface Charge {
  runClip: string;
  /** The clip that follows the run. */
  brakeClip: string;
  /** The effect that loops during the run. */
  effect: SpineEffectRequest;
  attackType?: ATTACK_TYPE;
}

/** One run that hits the enemy once, and what the monster needs to recover from it. */
export abstract class ChargeCast extends RunCast {
  @param(0) maxTriggerDistance = 0;
  @param(1) maxTriggerAngle = 0;
  @param(2) override damageFactor = 0;
  @param(3) dashDistance = 0;
  @param(4) impactSpeed = 0;
  @param(5) downDuration = 0;
  @param(6) repelDistance = 0;
  /** Seconds for which the monster crouches before it runs: from close by, nobody could answer the run alone. */
  @param(8) crouchS = 0;
  protected abstract readonly row: Charge;
  private bAtked = false;

  protected override firstBlowS(): number {
    const { monster, crouchS, impactSpeed } = this;
    const way = Math.abs(monster.x - (monster.findEnemy() ?? monster).x) - CONTACT_WITHIN;
    return crouchS + Math.max(0, way) / impactSpeed;
  }

  protected steps(): BTNode[] {
    const stop = () => {
      this.clearSkillEff();
      this.brake();
    };
    return [
      ...(this.crouchS > 0 ? [this.once(() => this.crouch()), this.until(0)] : []),
      this.once(() => this.begin()),
      this.until(0, (dt) => this.move(dt)),
      this.once(stop),
      ...this.recovery(),
      this.once(() => this.finish()),
    ];
  }

  protected brake(): void {
    this.play(this.row.brakeClip);
  }
  /** The steps between the start of the brake's clip and the end. */
  protected recovery(): BTNode[] {
    return [this.until(0)];
  }

  private crouch(): void {
    if (this.windUp('xuli')) this.startPhase(this.crouchS);
  }

  private begin(): void {
    this.bAtked = false;
    if (!this.crouchS) this.resetCd();
    const target = this.faceEnemy();
    if (!target) return;
    const runS = this.aimRun(target, this.impactSpeed);
    this.play(this.row.runClip, { force: true, loop: true });
    this.startPhase(runS);
    this.startMove([0, runS]);
    this.loopEffect(this.row.effect);
  }

  protected override tryApproachTarget(seconds: number): void {
    super.tryApproachTarget(seconds);
    if (this.bAtked) return;
    const { monster, repelDistance, downDuration } = this;
    const target = monster.findEnemy();
    if (!target || Math.abs(monster.x - target.x) >= CONTACT_WITHIN) return;
    this.bAtked = true;
    monster.attackProcess(
      target,
      this.runBlow({ repelDistance, downDuration, attackType: this.row.attackType }),
    );
  }
}
