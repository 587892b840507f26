/*
 * Casts a fireball after a backward hop. The hop picks the target and keeps it in `targetEnemy`,
 * which the later steps use to turn the monster and to launch the fireball. The damage is not a
 * step of the cast: it comes from `burst`, the callback handed to the launch.
 */
import { ATTACK_TYPE, LIFE_EFFECT_MODE, MONSTER_STATE } from '../../../config/Const';
import type { XY } from '../../../platform/math/points';
import type { FightActor } from '../../actors/fight/FightActor';
import type { BTNode } from '../../actors/tree/BTNode';
import { QVMath } from '../../runtime/QVMath';
import { param } from '../param';
import { BackJumpCast } from './BackJumpCast';
import { type Fireball, launchFireball } from './launchFireball';

const JUMP_DISTANCE = 400;
/** The share of the clip that is left when the fireball flies. */
const SPIT_AT = 0.4;
const FIREBALL: Fireball = {
  prefab: 'game/effMonsterAtk/517_boss_04_skill1_trail',
  speed: 1000,
  from: { x: 154, y: 134 },
};

/** Jumps back and spits a fireball, which bursts where the enemy stood. */
export class SkillMonsterHouTiaoHuoQiu extends BackJumpCast {
  @param(1) override damageFactor = 0;
  private targetEnemy: FightActor | undefined;

  protected override firstBlowS(): number {
    const { monster } = this;
    // Without an enemy the monster's own position stands in, which leaves only the muzzle height:
    // 134 units at speed 1000 add 0.134 s.
    const { x, y } = monster.findEnemy() ?? monster;
    // The jump takes the monster about as far back as the fireball starts in front of it.
    const flight = QVMath.distance(monster.x, monster.y + FIREBALL.from.y, x, y);
    return this.secondsOf('skill1') + this.secondsOf('skill1_2', 1 - SPIT_AT) + flight / FIREBALL.speed;
  }

  protected steps(): BTNode[] {
    const jump = () => {
      this.targetEnemy = this.hopBack('skill1', JUMP_DISTANCE, [0.42, 0.8]);
    };
    const aim = () => {
      this.play('skill1_2');
      // With nobody to aim at, the monster goes back to waiting, and `spit` launches nothing.
      if (this.targetEnemy) this.face(this.targetEnemy);
      else this.monster.setFSMState(MONSTER_STATE.wait);
    };
    return [
      ...this.jumpSteps(jump),
      this.once(aim),
      this.until(SPIT_AT),
      this.once(() => this.spit()),
      this.until(0),
      this.once(() => this.play('skill1_3')),
      this.until(0),
      this.once(() => this.finish()),
    ];
  }

  private spit(): void {
    const { monster, targetEnemy } = this;
    if (!targetEnemy) return;
    // Dropped before the launch, so the field keeps no hold on the enemy once the fireball is on
    // its way.
    this.targetEnemy = undefined;
    launchFireball(monster, targetEnemy, FIREBALL, (at) => this.burst(at));
  }

  /**
   * Both the effect and the blow are placed at the point the fireball reports, not at the monster.
   */
  private burst(at: Readonly<XY>): void {
    this.playEffect({
      prefab: 'game/effMonsterAtk/boss_04_skill1_d',
      anim: 'skill1',
      animSpeed: this.monster.RAPID,
      mode: LIFE_EFFECT_MODE.NONE,
      pos: at,
    });
    this.strikeAll('BOSS_4_SKILL_1', { at, attackType: ATTACK_TYPE.GROUP });
  }
}
