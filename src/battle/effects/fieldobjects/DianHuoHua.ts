/*
 * Runs an electric spark as a state machine: it is thrown to its landing point, waits for its
 * owner or a short timer, flies once at an enemy or off to the right, and may then bounce on
 * between enemies. The enter methods set `startPos` and `endPos`, and the step methods turn
 * elapsed time into a place between them through `progress`. `lastAtkEnemy` carries the target
 * from the flight to the hit and on to the next bounce. `setParams` starts the first state, so the
 * actor needs its starting position by then.
 */
import { Const, LIFE_EFFECT_MODE, MAX_SEARCH_RANGE } from '../../../config/Const';
import { type MemberOf, numbers } from '../../../config/enumerations';
import { links } from '../../../core/links';
import type { XY } from '../../../platform/math/points';
import type { Actor } from '../../actors/Actor';
import type { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import { CTools_server } from '../../runtime/CTools_server';
import { QVMath } from '../../runtime/QVMath';
import { fillBlow } from '../blow';
import { drawnPartsOf } from '../drawnParts';
import { LinkActor } from './LinkActor';

/**
 * The path is generate, then wait or auto, then fly and boom; after that catapult and boom2
 * alternate until the bounces run out.
 */
export const DIAN_HUO_HUA_STATE = numbers({
  generate: 0,
  wait: 1,
  auto: 2,
  fly: 3,
  boom: 4,
  catapult: 5,
  boom2: 6,
});
export type DIAN_HUO_HUA_STATE = MemberOf<typeof DIAN_HUO_HUA_STATE>;

const STATE = DIAN_HUO_HUA_STATE;
const EFFECT = 'game/effRune/dianHuoHuaEff';

/** An electric spark: it lies on the ground until the hero picks it up, then flies at the nearest enemy. */
export class DianHuoHua extends LinkActor {
  damageFactor = 0;
  firstPos: XY = { x: 0, y: 0 };
  maxBounceCount = 0;
  bounceDecreaseRatio = 0;
  catapultCount = 0;
  generateSpeed = 1000;
  flySpeed = 1000;
  idleXRange = 80;
  idleYRange = 40;
  waitAutoTime = 0;
  passedTime0 = 0;
  passedTime = 0;
  passedTime2 = 0;
  lastAtkEnemy: FightActor | undefined;
  bJumpSameTarget = false;
  startPos: XY = { x: 0, y: 0 };
  midPos: XY = { x: 0, y: 0 };
  endPos: XY = { x: 0, y: 0 };
  /** What flies; the actor itself stays where the spark lay. */
  effPos: XY = { x: 0, y: 0 };
  private idleEff: Actor | undefined;
  private effFly: Actor | undefined;

  constructor(owner: FightActor, parent: LinkActor['parent']) {
    super(owner, parent, 'DianHuoHua');
  }

  /** Starts the spark on its way to the spot where it will lie. */
  setParams(damageFactor: number, landingPoint: Readonly<XY>): void {
    this.damageFactor = damageFactor;
    // A copy of its own, so a later change to the caller's point cannot move the landing spot.
    this.firstPos = { x: landingPoint.x, y: landingPoint.y };
    this.setFSMState(STATE.generate);
  }

  override createFSM(): void {
    this.addState(STATE.generate, this.inGenerate, this.exeGenerate);
    this.addState(STATE.wait, this.showIdle, this.exeWait);
    this.addState(STATE.auto, this.inAuto, this.exeAuto);
    this.addState(STATE.fly, this.inFly, this.exeFly);
    this.addState(STATE.boom, this.inBoom, undefined);
    this.addState(STATE.catapult, this.inCatapult, this.exeCatapult);
    this.addState(STATE.boom2, this.inBoom2, undefined);
  }

  override init(): void {
    super.init();
    const bounce = this.ownersSkill('SKILL_BD_HUO_HUA_TAN_SHE');
    // Without the bounce skill the count is 0, and `inBoom` ends the spark at its first hit.
    this.maxBounceCount = bounce?.getMaxBounceCount() ?? 0;
    this.bounceDecreaseRatio = bounce?.getBounceDecreaseRatio() ?? 0;
  }

  override loadRes(): void {
    this.loadPrefab('game/effRune/dianHuoHuaGenerate');
  }

  override tryUpdateZIndex(): void {
    this.zIndex = Const.MAX_ZINDEX;
  }

  override destroy(): void {
    // Both pictures are actors of their own, apart from the spark's prefab, so they are ended here
    // along with it.
    this.idleEff?.destroy();
    this.effFly?.destroy();
    this.idleEff = this.effFly = undefined;
    this.lastAtkEnemy = undefined;
    super.destroy();
  }

  private inGenerate(): void {
    const { x, y, firstPos } = this;
    this.startPos = { x, y };
    // The control point lies halfway across, 100 above the landing point for a throw downwards and
    // 20 above it otherwise. From (0, 0) to (200, -50) it is (100, 50).
    this.midPos = { x: (firstPos.x + x) / 2, y: firstPos.y + (firstPos.y < y ? 100 : 20) };
    this.endPos = firstPos;
  }

  private exeGenerate(dt: number): void {
    this.passedTime0 += dt;
    const progress = this.progress(this.passedTime0, this.generateSpeed);
    this.position = CTools_server.bezierTo(this.startPos, this.midPos, this.endPos, progress);
    if (progress < 1) return;
    const auto = this.ownersSkill('SKILL_BD_ZI_DONG_HUO_HUA');
    // The timer replaces the wait only if the owner has this skill and the number of sparks is
    // above its limit: with a limit of 5, the count must be at least 6.
    const bCrowded = auto && this.controller.getHuoHuaNum() > auto.getAutoActiveCount();
    this.setFSMState(bCrowded ? STATE.auto : STATE.wait);
  }

  /** The spark flies off once the owner is near; his width counts in both directions. */
  private exeWait(): void {
    const { x, y, width } = this.actor;
    // For an owner 60 wide the limits are (80 + 30) / 2 = 55 across and (40 + 30) / 2 = 35 up or
    // down, both exclusive.
    if (Math.abs(this.x - x) >= (this.idleXRange + width / 2) / 2) return;
    if (Math.abs(this.y - y) < (this.idleYRange + width / 2) / 2) this.setFSMState(STATE.fly);
  }

  private inAuto(): void {
    this.waitAutoTime = 0.5;
    this.showIdle();
  }

  private exeAuto(dt: number): void {
    this.waitAutoTime -= dt;
    if (this.waitAutoTime <= 0) this.setFSMState(STATE.fly);
  }

  private inFly(): void {
    const { x, y } = this;
    this.showStart();
    this.effPos = { x, y };
    this.ownersSkill('SKILL_BD_ZI_MU_HUO_HUA')?.tryGenerateZiMuHuoHua();
    this.startPos = { x, y };
    this.lastAtkEnemy = this.findNearest();
    if (this.lastAtkEnemy) {
      // The goal is taken once at launch, so the spark does not follow an enemy that walks on; the
      // hit still goes to `lastAtkEnemy`, wherever it stands by then.
      this.endPos = centerOf(this.lastAtkEnemy);
      return;
    }
    // With no enemy in reach the spark drifts 300 to the right in a slight arc, and `inBoom` then
    // ends it without a blow.
    this.midPos = { x: x + 150, y: y + this.gameContext.qvMath.random_a2b(0, 20, '电火花inFly') };
    this.endPos = { x: x + 300, y };
  }

  private exeFly(dt: number): void {
    // Needs no reset, because a spark enters this state once; the bounces count their time in
    // `passedTime2`.
    this.passedTime += dt;
    const { startPos, midPos, endPos } = this;
    const progress = this.progress(this.passedTime, this.flySpeed);
    this.moveFlight(
      this.lastAtkEnemy
        ? CTools_server.lineTo(startPos, endPos, progress)
        : CTools_server.bezierTo(startPos, midPos, endPos, progress),
    );
    if (progress >= 1) this.setFSMState(STATE.boom);
  }

  private inBoom(): void {
    this.showClip('hit', this.effPos);
    const target = this.lastAtkEnemy;
    if (!target) {
      this.destroy();
      return;
    }
    // A target that can no longer be searched takes no damage, but the spark may still bounce on
    // from it.
    if (target.isCanSearch()) {
      const params = this.fillSpark(target, this.damageFactor);
      const critical = this.criticalSkill();
      // Set for this first hit alone; bounces can be critical through `fillSpark` but do not get
      // this ratio.
      if (critical) params.criticalDamageReduceRatio = critical.getCriticalDamageReduceRatio();
      this.actor.elementalAttackProcess(target, params);
    }
    if (this.catapultCount < this.maxBounceCount) this.setFSMState(STATE.catapult);
    else this.destroy();
  }

  private inCatapult(): void {
    drawnPartsOf(this.effFly?.resNode)?.clearStreak();
    // This state is entered again for each bounce, so its clock has to start from 0.
    this.passedTime2 = 0;
    // Copied because `moveFlight` rewrites `effPos` in place; a shared object would drag the start
    // along with the flight.
    this.startPos = { x: this.effPos.x, y: this.effPos.y };
    const last = this.lastAtkEnemy!;
    // Only the enemy just hit is left out, so with two enemies the spark can go back and forth
    // between them.
    const next = this.findNearest((enemy) => enemy.uuid !== last.uuid);
    // With nobody else in reach the spark strikes the same enemy once more, and the flag makes
    // `inBoom2` stop after that.
    if (!next) this.bJumpSameTarget = true;
    this.lastAtkEnemy = next ?? last;
    this.endPos = centerOf(this.lastAtkEnemy);
  }

  private exeCatapult(dt: number): void {
    this.passedTime2 += dt;
    const progress = this.progress(this.passedTime2, this.flySpeed);
    this.moveFlight(CTools_server.lineTo(this.startPos, this.endPos, progress));
    if (progress >= 1) this.setFSMState(STATE.boom2);
  }

  private inBoom2(): void {
    this.catapultCount++;
    const target = this.lastAtkEnemy!;
    if (target.isCanSearch()) {
      // The count was raised above, so the first bounce is already weakened: a factor of 2 and a
      // ratio of 0.5 give 1, then 0.5, then 0.25.
      const factor = this.damageFactor * QVMath.pow(this.bounceDecreaseRatio, this.catapultCount);
      this.actor.elementalAttackProcess(target, this.fillSpark(target, factor));
    }
    const bGoOn = this.catapultCount < this.maxBounceCount && !this.bJumpSameTarget;
    if (bGoOn) this.setFSMState(STATE.catapult);
    else this.destroy();
  }

  private fillSpark(target: FightActor, factor: number): FightParams {
    const imprint = this.ownersSkill('SKILL_BD_HUO_HUA_LAO_YIN');
    // The imprint's ratio is added to 1 before it multiplies: a factor of 2 with a ratio of 0.25
    // strikes with 3 - 0.5 = 2.5, and without the skill the factor stays 2.
    const params = fillBlow(this.actor, {
      key: 'DianHuoHua',
      factor: factor * (1 + (imprint?.getDamageRatio(target) ?? 0)),
      origin: 'ELECTRIC_SPARK',
      hurtTypes: ['ELECTRIC_SPARK'],
      element: 'ELECTRIC',
    });
    if (this.criticalSkill()) params.bCanCritical = true;
    return params;
  }

  private criticalSkill() {
    return this.ownersSkill('SKILL_BD_HUO_HUA_BAO_JI');
  }

  /** The enemy nearest to where the spark lay. */
  private findNearest(filter?: (enemy: FightActor) => boolean): FightActor | undefined {
    return this.findEnemy(MAX_SEARCH_RANGE, false, filter, false);
  }

  /** The share of the way from `startPos` to `endPos`; a way without a length is done at once. */
  private progress(passedTime: number, speed: number): number {
    const { startPos, endPos } = this;
    // Measured along the straight line even when the path is a curve. A way of 500 at speed 1000
    // takes 0.5, so 0.25 of elapsed time gives a share of 0.5.
    const length = QVMath.distance(startPos.x, startPos.y, endPos.x, endPos.y);
    return length > 0 ? passedTime / (length / speed) : 1;
  }

  private moveFlight({ x, y }: Readonly<XY>): void {
    this.effPos.x = x;
    this.effPos.y = y;
    this.effFly?.setPosition(x, y);
  }

  private showIdle(): void {
    this.idleEff = this.spineEffect({
      prefab: EFFECT,
      category: 'NONE',
      pos: this.position,
      anim: 'xunhuan',
      loop: true,
    });
    if (!this.idleEff) return;
    // Only the picture has this size (border: QVMath.randomRange).
    const scale = QVMath.randomRange(0.5, 0.8);
    this.idleEff.setScale(scale, scale);
  }

  private showStart(): void {
    this.idleEff?.destroy();
    this.idleEff = undefined;
    this.showClip('caizhong', this.position);
    this.effFly = this.effect({
      prefab: 'game/effRune/dianHuoHuaFly',
      category: 'NONE',
      mode: LIFE_EFFECT_MODE.NONE,
    });
    this.effFly?.setPosition(this.x, this.y);
    // Cleared after the move, so that the trail begins at the spark and not at the place where the
    // effect was created.
    drawnPartsOf(this.effFly?.resNode)?.clearStreak();
  }

  private showClip(anim: string, pos: Readonly<XY>): void {
    this.spineEffect({ prefab: EFFECT, pos, anim, loop: false });
  }
}

function centerOf({ x, y, height }: FightActor): XY {
  return { x, y: y + height / 2 };
}

declare module '../../runtime/controller/fieldClasses' {
  interface FieldClasses {
    DianHuoHua: typeof DianHuoHua;
  }
}
// The declaration above adds only a type; this assignment puts the class itself into `links` when
// the module loads, so it must load before anyone reads the entry.
links.DianHuoHua = DianHuoHua;
