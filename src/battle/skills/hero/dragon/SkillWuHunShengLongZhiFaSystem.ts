/*
 * Queues bursts of fixed damage and plays them one at a time through a state machine that goes
 * from wait to up, down, atk and back to wait. The owner must call update on each tick, or nothing
 * moves. A burst leaves the queue on entering up, gets its landing point on entering down and
 * deals its damage on entering atk, so the hits can rely on both being set. Entering atk may also
 * queue follow-up bursts, which take their own turn through the same states.
 */
import { type ATTACK_ATTRIBUTE_TYPE, type DETECTION_GROUP, MAX_SEARCH_RANGE } from '../../../../config/Const';
import { numbers } from '../../../../config/enumerations';
import { SFSM } from '../../../../core/flow/SFSM';
import type { XY } from '../../../../platform/math/points';
import type { FightActor } from '../../../actors/fight/FightActor';
import { fillBlow } from '../../../effects/blow';
import { CTools_server } from '../../../runtime/CTools_server';
import type { SkillBase } from '../../SkillBase';

export const SHENG_LONG_ZHI_FA_STATE = numbers({ wait: 0, up: 1, down: 2, atk: 3 });
const { wait, up, down, atk } = SHENG_LONG_ZHI_FA_STATE;

/**
 * One queued burst. Both flags are false for follow-up bursts and for the early burst of talent
 * 10.
 */
export interface ShengLongZhiFaBoom {
  /** The fixed damage of each hit. */
  attackValue: number;
  /** Whether lock 3 may add another burst after this one. */
  bCanRepeat: boolean;
  /** Whether the burst ends a phase 1, so that lock 1 and talent 5 apply. */
  bFromPhase2: boolean;
}

const RISING_SKELETON = '2d/spine/skill_sl_01_d/skill_sl_01';
/**
 * Used when the length of the rise animation comes back as 0 or undefined.
 */
const UNKNOWN_RISE_S = 0.5;
/** How long the dragon stays out of sight, and how long it falls. */
const WAIT_DOWN_S = 0.5;
const FALL_S = 0.16;
/** How far before the hero it lands when no enemy is in view. */
const BLIND_LANDING = 250;

const nothing = (): void => {};

/** Plays the bursts of the dragon breath one after the other: the dragon rises, falls on an enemy and explodes. */
export class SkillWuHunShengLongZhiFaSystem {
  readonly boomQueue: ShengLongZhiFaBoom[] = [];
  readonly FSM = new SFSM();
  readonly boomTargetPos: XY = { x: 0, y: 0 };
  /** Bursts since talent 11 last added one. */
  boomCount = 0;
  /**
   * Taken from the skill in the constructor, so the skill must have its actor before it builds
   * this system.
   */
  private readonly hero: FightActor;
  /**
   * Set on entering up and kept until the next burst replaces it; nothing may read it before the
   * first burst starts.
   */
  private curBoom!: ShengLongZhiFaBoom;
  /**
   * Seconds left out of sight. It stays at 0 or below while the dragon is still rising.
   */
  private restWaitDownTime = 0;
  private boomTime = 0;

  constructor(private readonly skill: SkillBase) {
    this.hero = skill.actor;
    const { FSM } = this;
    FSM.rgState(wait, nothing, this.exeWait, nothing, this);
    FSM.rgState(up, this.inUp, this.exeUp, nothing, this);
    FSM.rgState(down, this.inDown, this.exeDown, nothing, this);
    FSM.rgState(atk, this.inAtk, nothing, nothing, this);
    FSM.setNextState(wait);
  }

  addShengLongZhiFa(attackValue: number, bCanRepeat = false, bFromPhase2 = false): void {
    console.log(`addShengLongZhiFa ${CTools_server.formatSigal2Chinese(attackValue)}`);
    this.boomQueue.push({ attackValue, bCanRepeat, bFromPhase2 });
  }
  update(dt: number): void {
    this.FSM.update(dt);
  }
  isInWait(): boolean {
    return this.FSM.getCurState() === wait;
  }

  /**
   * A burst stays in the queue, with its damage unchanged, until an enemy is found to attack.
   */
  private exeWait(): void {
    const { hero } = this;
    if (this.boomQueue.length && hero.controller.findAttackEnemy(hero, MAX_SEARCH_RANGE, 0, true))
      this.FSM.setNextState(up);
  }

  private inUp(): void {
    // First in, first out, so follow-ups come after bursts that were already waiting.
    const boom = this.boomQueue.shift();
    if (!boom) {
      this.FSM.setNextState(wait);
      return;
    }
    this.curBoom = boom;
    const { hero } = this;
    const { gameContext } = hero;
    gameContext.mgrSound_play('longfa');
    const dragon = hero.spineEffect({ prefab: 'game/effWuHun/longHun', anim: 'atk01', loop: false });
    const light = hero.effect({
      prefab: '2d/animNode/prefab/517_skill_sl_05',
      life: 3,
      offsetY: hero.height / 2,
    });
    for (const effect of [dragon, light]) if (effect) effect.scaleX = hero.forward;
    const riseS = gameContext.getSpineAnimTime(RISING_SKELETON, 'atk01') || UNKNOWN_RISE_S;
    // The countdown starts only when the rise has ended. With a rise of 1.5 s, a wait of 0.5 s and
    // a fall of 0.16 s the blow lands after about 2.2 s.
    gameContext.callLater(
      riseS,
      () => {
        this.restWaitDownTime = WAIT_DOWN_S;
      },
      hero,
    );
  }

  private exeUp(dt: number): void {
    // Until the rise has ended there is no countdown to run; without this check the first tick
    // would send the dragon down.
    if (this.restWaitDownTime <= 0) return;
    this.restWaitDownTime -= dt;
    if (this.restWaitDownTime <= 0) this.FSM.setNextState(down);
  }

  /**
   * Fixes the landing point once, on entry: an enemy who moves during the fall is not followed.
   */
  private inDown(): void {
    const { hero, boomTargetPos: pos } = this;
    const enemy = hero.controller.getEnemyByPriority(hero, MAX_SEARCH_RANGE, true);
    // With no enemy, a hero at x 100 whose forward is -1 gets a landing at 100 - 250 = -150.
    pos.x = enemy ? enemy.x : hero.x + BLIND_LANDING * hero.forward;
    pos.y = (enemy ?? hero).y;
    const landing = { pos, life: 6, bNoUseEffPool: true };
    hero.effect({ prefab: '2d/animNode/prefab/517_skill_sl_06', ...landing });
    hero.effect({ prefab: '2d/animNode/prefab/517_skill_sl_07', category: 'EFFECT_BACK', ...landing });
    this.boomTime = FALL_S;
  }

  private exeDown(dt: number): void {
    this.boomTime -= dt;
    if (this.boomTime <= 0) this.FSM.setNextState(atk);
  }

  /**
   * Does all its work on entry and asks for wait at the end, so the state needs no step of its
   * own. The follow-ups are only queued here, and start from wait like any other burst.
   */
  private inAtk(): void {
    const { controller, gameContext, TARGET_DETECTION_GROUP } = this.hero;
    gameContext.mgrSound_play('boom');
    controller.cameraSystem.addDitheringInfo(0.05, 5, 10, 5, 10, 10);
    const group = TARGET_DETECTION_GROUP as DETECTION_GROUP;
    controller.tryDetectionWithShape(group, this.boomTargetPos, 1, 'ROLE_LONG_XI_BOOM', 100, (enemies) => {
      for (const enemy of enemies) {
        this.hit(enemy, 'FIRE');
        // A second full hit, so burn layers and the heal of lock 1 are applied again as well.
        if (this.skill.skillOf('SKILL_WU_HUN_LONG_XI_TALENT12')) this.hit(enemy, 'POISON');
      }
    });
    this.tryRepeatByChance();
    this.tryRepeatByCount();
    this.FSM.setNextState(wait);
  }

  /**
   * Builds and deals one blow. Lock 1 and talent 5 count only for the burst that ends phase 1: 150
   * damage with a lock 1 ratio of 0.24 becomes 186, and talent 5 adds the SKILL type to it.
   */
  private hit(enemy: FightActor, element: ATTACK_ATTRIBUTE_TYPE): void {
    const { hero } = this;
    const { attackValue, bFromPhase2 } = this.curBoom;
    const revenge = bFromPhase2 ? this.skill.skillOf('SKILL_WU_HUN_LONG_XI_SUO1') : undefined;
    const bSkill = bFromPhase2 && this.skill.skillOf('SKILL_WU_HUN_LONG_XI_TALENT5');
    const params = fillBlow(hero, {
      fixDamage: attackValue * (1 + (revenge?.getFianlDamageRatio() ?? 0)),
      attackType: 'GROUP',
      hurtTypes: bSkill ? ['SKILL', 'LONG_XI'] : ['LONG_XI'],
      origin: 'LONG_XI',
      at: this.boomTargetPos,
      element,
    });
    // Heals once for each hit, so a burst that strikes more enemies heals more.
    if (revenge) hero.recoverHp(hero.HP * revenge.getRecoverHpRatio());
    const burning = this.skill.skillOf('SKILL_WU_HUN_LONG_XI_TALENT8');
    if (burning) hero.addAbnormalDebuffToEnemy('BURN', enemy, burning.burnLayer);
    hero.attackProcess(enemy, params);
  }

  private tryRepeatByChance(): void {
    const lock = this.curBoom.bCanRepeat && this.skill.skillOf('SKILL_WU_HUN_LONG_XI_SUO3');
    const name = 'skillWuHunLongXiSuo3额外释放';
    // Strictly below, so with a ratio of 0 a draw of 0 adds nothing.
    if (lock && this.hero.gameContext.qvMath.random(name) < lock.getExtraReleaseRatio())
      this.repeat(name, lock.getDamageRatio());
  }

  private tryRepeatByCount(): void {
    const talent = this.skill.skillOf('SKILL_WU_HUN_LONG_XI_TALENT11');
    // With a count of 0 the bursts would follow each other for ever.
    if (!talent || talent.extraReleaseCount <= 0) return;
    const { boss, worldBoss } = this.hero.controller;
    // The count goes up before the boss is looked for. It therefore grows without a boss too, and
    // once it has reached the limit the next burst with a boss present brings the extra one.
    if (++this.boomCount < talent.extraReleaseCount || !(boss || worldBoss)) return;
    this.boomCount = 0;
    this.repeat('skillWuHunLongXiTalent11额外释放', talent.damageRatio);
  }

  /**
   * Starts from the burst's own value, without the bonus of lock 1: 150 at a ratio of 0.4 gives
   * 60. Both flags stay false, so lock 3 cannot repeat a repeat.
   */
  private repeat(reason: string, ratio: number): void {
    const { attackValue } = this.curBoom;
    console.log(reason, attackValue, ratio);
    this.addShengLongZhiFa(attackValue * ratio);
  }
}
