import { numbers } from '../../../../config/enumerations';
import type { XY } from '../../../../platform/math/points';
import type { FightActor } from '../../../actors/fight/FightActor';
import { FlyingActor } from '../../../effects/fieldobjects/FlyingActor';
import { QVMath } from '../../../runtime/QVMath';
import { BladeBlows } from './BladeBlows';
import { hasMie, hasZhan } from './bladeChecks';
import { FREEZE_KEY, KnifeFan } from './KnifeFan';
import type { skillWuHunYaoDao } from './skillWuHunYaoDao';

export const YAO_DAO_STATE = numbers({
  come: 0,
  wait: 1,
  followPlayer: 2,
  flyStart: 3,
  flyToEnemy: 4,
  doAttack1: 5,
  decelerate: 6,
  backToRole: 7,
  phase2: 8,
});
const { come, wait, followPlayer, flyStart, flyToEnemy, doAttack1, decelerate, backToRole, phase2 } =
  YAO_DAO_STATE;

/** Units a second: while the blade has no target, and when it sets out for one. */
const CRUISE_SPEED = 800;
const START_SPEED = 300;
const ACCELERATION = 8000;
/** How near it must come to what it slashes, to its place behind the hero, and to its place on the orbit. */
const REACH = { slash: 20, home: 10, orbit: 5 };
const HOME_GAP = 50;
const ORBIT = { halfWidth: 150, halfHeight: 50, lift: 30, radiansPerS: 2 };

/** The demon blade itself. It flies from enemy to enemy, and circles the hero when there is none. */
export class YaoDao extends FlyingActor {
  /** Slashes since the last phase 2. */
  atkCount = 0;
  targetEnemy: FightActor | undefined;
  private skillYaoDao!: skillWuHunYaoDao;
  private blows!: BladeBlows;
  private knifeFan!: KnifeFan;
  /** The uuids of those that it has slashed in this sweep. */
  private readonly attackedEnemies = new Set<number>();
  /** Where the target was when the flight began: the blade does not follow it. */
  private readonly curEnemyPos: XY = { x: 0, y: 0 };
  private readonly backToRoleTargetPos: XY = { x: 0, y: 0 };
  private bReturning = false;
  private preAttackSpeed = 0;
  /** Radians. */
  private followAngle = 0;
  /** The step in the battle's time, which its timers count; its moves ignore the freeze. */
  private rawDt = 0;

  constructor(owner: FightActor, parent: FlyingActor['parent']) {
    super(owner, parent, 'YaoDao');
  }

  /** The blade goes on with the count of slashes that the skill has kept. */
  setParam(skill: skillWuHunYaoDao): void {
    this.skillYaoDao = skill;
    this.blows = new BladeBlows(skill);
    this.knifeFan = new KnifeFan(skill, this.blows);
    this.atkCount = skill.getCycleAtkCount();
  }

  override createFSM(): void {
    this.addState(come, () => this.setFSMState(wait), undefined);
    this.addState(wait, this.inWait, this.exeWait);
    this.addState(followPlayer, this.inFollowPlayer, this.exeFollowPlayer);
    this.addState(backToRole, this.inBackToRole, this.exeBackToRole);
    this.addState(flyStart, this.inFlyStart, this.exeFlyStart);
    this.addState(flyToEnemy, this.inFlyToEnemy, this.exeFlyToEnemy);
    this.addState(doAttack1, this.inDoAttack1, undefined);
    this.addState(decelerate, this.inDecelerate, this.exeDecelerate);
    this.addState(phase2, () => this.knifeFan.begin(), this.exePhase2);
  }

  override loadRes(): void {
    this.loadPrefab('game/effRoleAtk/YaoDao');
    this.setFSMState(come);
  }

  override update(dt: number): void {
    const { controller } = this;
    this.rawDt = dt;
    if (this.getFSMState() !== phase2) controller.deleteSkillTimeScaleByKey(FREEZE_KEY);
    super.update(dt / controller.getSkillTimeScale(FREEZE_KEY));
  }

  /** An ally can lead into the next room in the middle of a phase 2, which then never reaches its end. */
  override destroy(): void {
    this.controller.deleteSkillTimeScaleByKey(FREEZE_KEY);
    this.controller.setOnlyShowSpeHurtValue(false);
    super.destroy();
  }

  // Without an enemy.

  private inWait(): void {
    this.playIdle();
    this.attackedEnemies.clear();
  }
  private exeWait(): void {
    this.setFSMState(this.findAtkTarget() ? flyStart : backToRole);
  }

  private inBackToRole(): void {
    const { actor, backToRoleTargetPos: home } = this;
    this.playIdle();
    this.bReturning = isAlive(actor);
    home.x = actor.x - HOME_GAP * actor.forward;
    home.y = actor.y;
  }
  private exeBackToRole(dt: number): void {
    const { x, y } = this.backToRoleTargetPos;
    const distance = this.distanceTo(x, y);
    if (!this.bReturning || !isAlive(this.actor) || distance < REACH.home) this.setFSMState(followPlayer);
    else this.slideTo(x, y, shortOf(distance, REACH.home, CRUISE_SPEED * dt) / distance);
  }

  private inFollowPlayer(): void {
    this.playIdle();
    this.followAngle = 0;
  }
  private exeFollowPlayer(dt: number): void {
    const { actor } = this;
    if (!isAlive(actor)) return;
    this.followAngle += ORBIT.radiansPerS * dt;
    const x = actor.x + ORBIT.halfWidth * QVMath.cos(this.followAngle);
    const y = actor.y + ORBIT.halfHeight * QVMath.sin(this.followAngle) + ORBIT.lift;
    const distance = this.distanceTo(x, y);
    if (distance > REACH.orbit)
      this.slideTo(x, y, shortOf(distance, REACH.orbit, CRUISE_SPEED * dt) / distance);
    if (this.findAtkTarget()) this.setFSMState(wait);
  }

  // From enemy to enemy.

  private inFlyStart(): void {
    this.passedStartFlyTime = 0;
    this.flyAngle = this.gameContext.qvMath.random_a2b(-30, 30, '妖刀inFlyStart');
    this.bStartLeft = this.flyAngle <= 0;
  }
  private exeFlyStart(dt: number): void {
    if (this.isLaunchOver(this.rawDt)) this.setFSMState(flyToEnemy);
    this.curve();
    this.fly(CRUISE_SPEED, dt);
  }

  private inFlyToEnemy(): void {
    this.playIdle();
    if (this.targetEnemy) this.aimAt(this.targetEnemy);
    this.preAttackSpeed = START_SPEED;
  }
  private exeFlyToEnemy(dt: number): void {
    const bLost = !isAlive(this.targetEnemy);
    const target = this.findAtkTarget();
    if (!target) {
      this.setFSMState(wait);
      return;
    }
    if (bLost) this.aimAt(target);
    const { x, y } = this.curEnemyPos;
    this.steerTo(x, y);
    this.preAttackSpeed += ACCELERATION * this.rawDt;
    this.fly(shortOf(this.distanceTo(x, y), REACH.slash, this.preAttackSpeed * dt), 1);
    if (this.distanceTo(x, y) >= REACH.slash) return;
    this.attackedEnemies.add(target.uuid);
    this.setFSMState(doAttack1);
  }

  private inDoAttack1(): void {
    const { skillYaoDao: skill, targetEnemy } = this;
    // A monster may have destroyed itself since the last step.
    if (targetEnemy?.isValid) this.blows.slash(targetEnemy);
    this.targetEnemy = undefined;
    skill.addYaoDaoAtkCount();
    const bFull = ++this.atkCount >= skill.phase2NeedCount;
    if (bFull) this.atkCount = 0;
    this.setFSMState(bFull ? phase2 : decelerate);
  }

  private inDecelerate(): void {
    this.passedStartFlyTime = 0;
  }
  private exeDecelerate(dt: number): void {
    this.setDirection(this.dir.x, this.dir.y);
    this.fly(CRUISE_SPEED, dt);
    if (this.isLaunchOver(this.rawDt)) this.setFSMState(this.findAtkTarget() ? flyToEnemy : backToRole);
  }

  private exePhase2(dt: number): void {
    if (this.knifeFan.update(dt)) this.setFSMState(decelerate);
  }

  /** Keeps a living target. A new one is unmarked if any is, and none comes twice in a sweep. */
  private findAtkTarget(): FightActor | undefined {
    if (isAlive(this.targetEnemy)) return this.targetEnemy;
    const { blows, attackedEnemies } = this;
    const enemies = blows.enemiesInView();
    if (!enemies.length) return undefined;
    const isMarked = blows.isInMieMode() ? hasMie : hasZhan;
    const unmarked = enemies.filter((enemy) => !isMarked(enemy));
    const candidates = unmarked.length ? unmarked : enemies;
    const fresh = candidates.find(({ uuid }) => !attackedEnemies.has(uuid));
    if (!fresh) attackedEnemies.clear();
    this.targetEnemy = fresh ?? candidates[0];
    return this.targetEnemy;
  }

  private aimAt({ x, y, height }: FightActor): void {
    this.curEnemyPos.x = x;
    this.curEnemyPos.y = y + height / 2;
  }
  private distanceTo(x: number, y: number): number {
    return QVMath.distance(this.x, this.y, x, y);
  }
  /** Moves a share of the way to the point, and goes on pointing as it did. */
  private slideTo(x: number, y: number, share: number): void {
    this.setPosition(this.x + (x - this.x) * share, this.y + (y - this.y) * share);
  }
  private playIdle(): void {
    this.setAnimation('idle', true);
  }
}

function isAlive(fighter: FightActor | undefined): boolean {
  return !!fighter?.isValid && !fighter.bDead;
}

/** A move that ends no nearer to its goal than just within reach. */
function shortOf(distance: number, reach: number, move: number): number {
  const most = distance - (reach - 1);
  return most > 0 ? Math.min(move, most) : move;
}
