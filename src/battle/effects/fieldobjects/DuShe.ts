/*
 * Runs a summoned snake through arriving, waiting, attacking and leaving. Waiting and attacking
 * alternate: an attack starts when `attackGap` has run out and an enemy is in reach, and its end
 * sets the gap again. The clip states count down `skillLeftDuration`, while `life` runs only while
 * waiting or attacking. The poison itself is a bullet made in `spit`, which strikes on behalf of
 * the owner.
 */
import { DETECTION_GROUP, VEC2_RIGHT } from '../../../config/Const';
import { type MemberOf, numbers } from '../../../config/enumerations';
import type { FightActor } from '../../actors/fight/FightActor';
import { playClip } from '../../actors/tree/clipSteps';
import { CTools_server } from '../../runtime/CTools_server';
import { LinkActor } from './LinkActor';

export const DU_SHE_STATE = numbers({ come: 0, wait: 1, atk: 2, disappear: 3 });
export type DU_SHE_STATE = MemberOf<typeof DU_SHE_STATE>;

/** The share of the attack's clip that is left when the snake spits. */
const SPIT_AT = 0.65;

/** A snake that stays where it was summoned and spits poison at enemies in reach. */
export class DuShe extends LinkActor {
  atkRange = 300;
  /** Seconds left on the field. */
  life = 10;
  factor = 0.3;
  attackCd = 1;
  attackGap = 0;
  /** How much of the owner's attack speed it takes over. */
  speedFactor = 0.25;
  skillDuration = 0;
  skillLeftDuration = 0;
  bAttack = false;

  constructor(owner: FightActor, parent: LinkActor['parent']) {
    super(owner, parent, 'DuShe');
  }

  get RAPID(): number {
    // Only the part above 1 is scaled: an owner at 2 with a factor of 0.25 gives 1.25.
    return 1 + (this.actor.RAPID - 1) * this.speedFactor;
  }

  setParam(atkRange: number, life: number, factor: number, attackCd: number, speedFactor: number): void {
    this.atkRange = atkRange;
    this.life = life;
    this.factor = factor;
    this.attackCd = attackCd;
    this.speedFactor = speedFactor;
  }

  override createFSM(): void {
    this.addState(DU_SHE_STATE.come, this.inCome, this.exeCome);
    this.addState(DU_SHE_STATE.wait, this.inWait, this.exeWait);
    this.addState(DU_SHE_STATE.atk, this.inAtk, this.exeAtk);
    this.addState(DU_SHE_STATE.disappear, this.inDisappear, this.exeDisappear);
  }

  override loadRes(): void {
    this.loadPrefab('game/effRoleAtk/DuShe');
    this.setFSMState(DU_SHE_STATE.come);
  }

  override update(dt: number): void {
    super.update(dt);
    // Attack speed shortens the pause as well as the clip: a gap of 1 at a speed of 1.25 lasts 0.8
    // seconds.
    if (this.attackGap > 0) this.attackGap -= dt * this.RAPID;
  }

  private inCome(): void {
    playClip(this, this, 'come', { force: true });
    this.gameContext.mgrSound_play('spiritual_poisonous_snake');
  }

  private exeCome(dt: number): void {
    this.skillLeftDuration -= dt;
    if (this.skillLeftDuration <= 0) this.setFSMState(DU_SHE_STATE.wait);
  }

  private inWait(): void {
    this.setAnimation('idle', true, 1, true);
  }

  private exeWait(dt: number): void {
    if (this.attackGap <= 0 && this.findTarget()) this.setFSMState(DU_SHE_STATE.atk);
    this.life -= dt;
    // Checked after the attack request, so a snake whose life ends in this step is sent away even
    // if it has just found a target.
    if (this.life <= 0) this.setFSMState(DU_SHE_STATE.disappear);
  }

  private inAtk(): void {
    playClip(this, this, 'atk', { force: true, rate: this.RAPID });
    this.bAttack = false;
    this.face(this.findTarget());
  }

  private exeAtk(dt: number): void {
    this.skillLeftDuration -= dt;
    // The spit comes once 35% of the clip has passed, at about 0.35 of a clip lasting 1. `bAttack`
    // keeps it to one spit per clip.
    if (!this.bAttack && this.skillLeftDuration / this.skillDuration < SPIT_AT) {
      this.bAttack = true;
      this.spit();
    }
    if (this.skillLeftDuration <= 0) {
      this.attackGap = this.attackCd;
      this.setFSMState(DU_SHE_STATE.wait);
    }
    // Life is only counted here and checked in `exeWait`, so a running attack is finished before
    // the snake leaves.
    this.life -= dt;
  }

  private inDisappear(): void {
    playClip(this, this, 'out', { force: true });
  }

  private exeDisappear(dt: number): void {
    this.skillLeftDuration -= dt;
    if (this.skillLeftDuration <= 0) this.destroy();
  }

  private spit(): void {
    this.gameContext.mgrSound_play('spiritual_poisonous_snake_2');
    // Searched again, since the enemy seen at the start of the clip may have gone or another may
    // be nearer the mouth. With none in reach the spit is lost, and the full gap still follows.
    const target = this.findTarget();
    if (!target) return;
    this.face(target);
    const from = { x: this.x + 80 * this.forward, y: this.y + 75 };
    const to = { x: target.x, y: target.y + target.height / 2 };
    // Spread into a new object, so the three values below apply to the bullet and leave the
    // owner's attributes alone.
    const attributes = {
      ...CTools_server.deepClone(this.actor.getBaseAttribute()),
      DETECTION_GROUP: DETECTION_GROUP.ROLE_FLYER,
      PREFAB_URL: 'game/effRoleAtk/DuSheBullet',
      SPEED: 800,
    };
    const bullet = this.controller.createBullet(
      from,
      {
        factor: this.factor,
        name: 'BulletDuShe',
        category: 'EFFECT',
        hitPrefab: '2d/animNode/prefab/517_tffw_she_hit',
        attackAttributeType: 'POISON',
      },
      attributes,
      [],
      this.actor,
    );
    if (!bullet) return;
    const dx = to.x - from.x;
    const dy = to.y - from.y;
    // The 1 avoids a division by zero when both points coincide. A way of (300, 400) has length
    // 500 and gives the direction (0.6, 0.8).
    const distance = Math.sqrt(dx * dx + dy * dy) || 1;
    bullet.angle = CTools_server.getAngleBetweenDirectionAndCompareDir(from, to, VEC2_RIGHT);
    bullet.dir = { x: dx / distance, y: dy / distance };
  }

  private findTarget(): FightActor | undefined {
    return this.findEnemy(this.atkRange, true);
  }

  private face(target: FightActor | undefined): void {
    if (target) this.forward = target.x > this.x ? 1 : -1;
  }
}
