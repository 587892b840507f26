/*
 * Gets away from the enemy, by a jump or by a teleport, then lunges at it and strikes near the
 * middle of the lunge clip. The flag bCanImmediately picks the way, and the teleport uses it up.
 * Both ways lead into the same later steps.
 */
import type { FightActor } from '../../actors/fight/FightActor';
import type { BTNode } from '../../actors/tree/BTNode';
import { param } from '../param';
import { BackJumpCast, type Lunge } from './BackJumpCast';

const TRIGGER_ANGLE_DEG = 10;
const JUMP_DISTANCE = 200;
/** When the monster moves, in seconds of the jump at any speed of attack. */
const JUMP_WINDOW = [0.2, 0.3] as const;
/**
 * Matches the length of JUMP_WINDOW, 0.3 - 0.2, so the speed covers the whole distance: 200 / 0.1
 * = 2000 a second.
 */
const JUMP_S = 0.1;
const TELEPORT_DISTANCE = 400;
const LUNGE: Lunge = { clip: 'skill1_2', flight: [0.415, 0.47], hitAt: 0.53 };

/** Jumps back and high up, and comes down on the enemy with a cross slash. */
export class SkillMonsterGaoKongShiZiZhan extends BackJumpCast {
  @param(0) override damageFactor = 0;
  @param(1) stanceValue = 0;
  @param(2) maxTriggerDistance = 0;
  /** Set by the shadow dodge: the next cast needs no jump, and costs no cooldown. */
  bCanImmediately = false;
  protected override readonly effect = { prefab: 'game/effMonsterAtk/s_mon_01_skill_d', anim: 'skill1_2' };

  protected override isInPlace(target: FightActor): boolean {
    return this.isWithin(target, this.maxTriggerDistance, TRIGGER_ANGLE_DEG);
  }

  protected override firstBlowS(): number {
    const jumpS = this.bCanImmediately ? 0 : this.secondsOf('skill1');
    // With 0.53 of the clip left, 0.47 has played, which is also where the flight ends.
    return jumpS + this.secondsOf(LUNGE.clip, 1 - LUNGE.hitAt);
  }

  protected steps(): BTNode[] {
    const begin = () => {
      this.monster.bHideBloodBar = true;
      if (this.bCanImmediately) this.teleport();
      else this.jump();
    };
    const lunge = () => {
      this.monster.endStance();
      this.beginLunge(LUNGE);
      this.playAtkEff();
    };
    const slash = () => {
      this.strike('S_MON_1_SKILL');
      this.monster.bHideBloodBar = false;
    };
    return [
      ...this.jumpSteps(begin),
      this.once(lunge),
      this.until(LUNGE.hitAt, this.fly),
      this.once(slash),
      this.until(0),
      this.once(() => this.finish()),
    ];
  }

  /**
   * Brings the bar back when the cast is broken off before the slash.
   */
  override onUpdate(): void {
    if (!this.isInSkill()) this.monster.bHideBloodBar = false;
  }

  private teleport(): void {
    // Must come before the flag is cleared: firstBlowS reads it and would otherwise add the length
    // of a jump that is not played.
    this.threaten();
    this.bCanImmediately = false;
    // Leaves the wait of jumpSteps nothing to count down.
    this.startPhase(0);
    const target = this.faceEnemy();
    // Measured from the target, on the monster's side: tries 400, 200 and 100 away, else the
    // target's own x.
    if (target) this.monster.x = this.findSafeX(target, target, TELEPORT_DISTANCE);
  }

  private jump(): void {
    this.monster.startStance(this.stanceValue);
    this.resetCd();
    this.play('skill1');
    const target = this.faceEnemy();
    if (!target) return;
    this.aimBack(target, JUMP_DISTANCE, JUMP_S);
    this.startMove(JUMP_WINDOW);
  }
}
