import {
  ATTACK_TYPE,
  DETECTION_GROUP,
  LIFE_EFFECT_MODE,
  MONSTER_STATE,
  VEC2_RIGHT,
} from '../../../config/Const';
import type { XY } from '../../../platform/math/points';
import type { FightActor } from '../../actors/fight/FightActor';
import type { BTNode } from '../../actors/tree/BTNode';
import { CTools_server } from '../../runtime/CTools_server';
import { param } from '../param';
import { BackJumpCast } from './BackJumpCast';
import { unitOf } from './direction';

const JUMP_DISTANCE = 400;
const FIREBALL = {
  DETECTION_GROUP: DETECTION_GROUP.ENEMY_FLYER,
  PREFAB_URL: 'game/effMonsterAtk/517_boss_04_skill1_trail',
  SPEED: 1000,
};
/** Where the fireball leaves a monster that looks right. */
const MOUTH = { x: 154, y: 134 };

/** Jumps back and spits a fireball, which bursts where the enemy stood. */
export class SkillMonsterHouTiaoHuoQiu extends BackJumpCast {
  @param(1) override damageFactor = 0;
  private targetEnemy: FightActor | undefined;

  protected steps(): BTNode[] {
    const jump = () => {
      this.targetEnemy = this.hopBack('skill1', JUMP_DISTANCE, [0.42, 0.8]);
    };
    const aim = () => {
      this.play('skill1_2');
      if (this.targetEnemy) this.face(this.targetEnemy);
      else this.monster.setFSMState(MONSTER_STATE.wait);
    };
    return [
      ...this.jumpSteps(jump),
      this.once(aim),
      this.until(0.4),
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
    this.targetEnemy = undefined;
    const start = { x: monster.x + monster.forward * MOUTH.x, y: monster.y + MOUTH.y };
    const targetPos = { x: targetEnemy.x, y: targetEnemy.y };
    const bullet = this.controller.createBullet(
      start,
      // It would land before it had faded in.
      { name: 'BulletHouTiaoFire', category: 'EFFECT', targetPos, bIgnoreFadeIn: true },
      { ...CTools_server.deepClone(monster.getBaseAttribute()), ...FIREBALL },
      [],
      monster,
    );
    if (!bullet) return;
    bullet.hitFunc = () => this.burst(bullet);
    bullet.angle = CTools_server.getAngleBetweenDirectionAndCompareDir(start, targetPos, VEC2_RIGHT);
    bullet.dir = unitOf(targetPos.x - start.x, targetPos.y - start.y);
  }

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
