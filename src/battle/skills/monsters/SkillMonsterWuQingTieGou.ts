import { HURT_TYPE, MONSTER_STATE, VEC2_TOP } from '../../../config/Const';
import type { XY } from '../../../platform/math/points';
import type { FightActor } from '../../actors/fight/FightActor';
import type { MonsterBossPig } from '../../actors/monsters/MonsterBossPig';
import type { TieLian } from '../../actors/monsters/TieLian';
import type { BTNode } from '../../actors/tree/BTNode';
import { runWhile } from '../../actors/tree/steps';
import { CTools_server } from '../../runtime/CTools_server';
import { param } from '../param';
import { MonsterCast } from './MonsterCast';

const TRIGGER_ANGLE_DEG = 30;
/** The chain's speed in units a second, out and back. */
const CHAIN_SPEED = 1000;
const MAX_LENGTH = 768;
const CATCH_WITHIN = 75;
/** Where the chain leaves a monster that looks right. */
const MOUNT = { x: 225, y: 122 };
/** How far below the hook the feet of its catch are. */
const HANGS_BY = 107;
const CAUGHT_STUN_S = 10;
const RELEASED_STUN_S = 1;

/** Throws a hook on a chain at a distant enemy, stuns what it catches and drags it in. */
export class SkillMonsterWuQingTieGou extends MonsterCast {
  @param(0) override damageFactor = 0;
  /** The enemy must be farther than this in x. */
  @param(1) triggerDis = 0;
  private bCatchedRole = false;
  private held: FightActor | undefined;
  private readonly hookPos: XY = { x: 0, y: 0 };

  /** A monster without a chain never casts this. */
  private get tieLian(): TieLian {
    return (this.monster as MonsterBossPig).tieLian!;
  }

  protected override isInPlace(target: FightActor): boolean {
    return (
      !!this.tieLian?.bHasHook &&
      this.isCanAtk(target) &&
      Math.abs(this.monster.x - target.x) > this.triggerDis
    );
  }
  isCanAtk(target: FightActor): boolean {
    return this.controller.isInSearchAngle(this.monster, target, TRIGGER_ANGLE_DEG);
  }

  protected override firstBlowS(): number {
    const { monster } = this;
    const way = Math.abs(monster.x - (monster.findEnemy() ?? monster).x) - MOUNT.x;
    return this.secondsOf('skill2') + Math.max(0, way) / CHAIN_SPEED;
  }

  protected steps(): BTNode[] {
    const begin = () => {
      this.resetCd();
      this.letGo();
      if (this.faceEnemy()) this.play('skill2', { force: true });
    };
    const end = () => {
      if (this.held?.isValid) this.monster.addControlToEnemy('VERTIGO', this.held, RELEASED_STUN_S);
      this.letGo();
      this.monster.setFSMState(MONSTER_STATE.wait);
    };
    return [
      this.once(begin),
      this.until(0.01),
      this.once(() => this.aim()),
      runWhile((dt) => this.extend(dt)),
      this.once(() => this.seize()),
      runWhile((dt) => this.retract(dt)),
      this.once(end),
    ];
  }

  /** The chain of a cast that was broken off would hang in the air. It keeps its length for the next throw. */
  override onUpdate(): void {
    if (this.tieLian?.active && !this.isInSkill()) this.tieLian.active = false;
  }

  private aim(): void {
    const { monster, tieLian } = this;
    const target = this.faceEnemy();
    if (!target) return;
    monster.forward = monster.x > target.x ? -1 : 1;
    const { forward, actorScale } = monster;
    tieLian.active = true;
    tieLian.x = MOUNT.x;
    tieLian.y = MOUNT.y;
    const start = { x: monster.x + forward * MOUNT.x * actorScale, y: monster.y + MOUNT.y * actorScale };
    const middle = { x: target.x, y: target.y + target.height / 2 };
    tieLian.angle = forward * CTools_server.getAngleBetweenDirectionAndCompareDir(start, middle, VEC2_TOP);
  }

  /** Answers whether the hook flies on. */
  private extend(dt: number): boolean {
    const { tieLian } = this;
    tieLian.height += CHAIN_SPEED * dt;
    const hook = tieLian.locateHook(this.hookPos);
    const target = this.monster.findEnemy();
    this.bCatchedRole =
      !!target &&
      Math.abs(hook.x - target.x) < CATCH_WITHIN &&
      Math.abs(hook.y - (target.y + target.height / 2)) < CATCH_WITHIN;
    return !this.bCatchedRole && tieLian.height <= MAX_LENGTH;
  }

  /** Who cannot be stunned is hit, but not dragged. */
  private seize(): void {
    const { monster } = this;
    const target = this.bCatchedRole && monster.findEnemy();
    if (!target) return;
    if (monster.addControlToEnemy('VERTIGO', target, CAUGHT_STUN_S)) this.held = target;
    monster.attackProcess(target, this.skillBlow({ hurtTypes: [HURT_TYPE.NORMAL] }));
  }

  /** Answers whether any chain is still out. */
  private retract(dt: number): boolean {
    // A curse doll may vanish on the way.
    if (!this.held?.isValid) this.letGo();
    const { tieLian, held } = this;
    tieLian.height -= CHAIN_SPEED * dt;
    if (held) {
      const centre = tieLian.locateHookCentre(this.hookPos);
      held.setPosition(centre.x, centre.y - HANGS_BY);
    }
    if (tieLian.height > 0) return true;
    if (held) held.y = this.monster.y;
    tieLian.height = 0;
    tieLian.active = false;
    return false;
  }

  private letGo(): void {
    this.bCatchedRole = false;
    this.held = undefined;
  }
}
