/*
 * Runs a ghost through a small state machine. It curves away from its owner, homes in on an enemy
 * and strikes; while strikes remain it swerves off and seeks again, otherwise it flies home and is
 * destroyed there. `atkCount` and `maxBounceCount` decide between the two, and `lastAtkEnemy`
 * carries the chosen target from the approach to the strike. The element picks the pictures and
 * goes into the blow.
 */
import { type ATTACK_ATTRIBUTE_TYPE, MAX_SEARCH_RANGE } from '../../../config/Const';
import { type MemberOf, numbers } from '../../../config/enumerations';
import { links } from '../../../core/links';
import type { Actor } from '../../actors/Actor';
import type { FightActor } from '../../actors/fight/FightActor';
import { fillBlow } from '../blow';
import { FlyingActor } from './FlyingActor';

export const BAI_GUI_STATE = numbers({ start: 0, fly_to_enemy: 1, boom: 2, catapult: 3, back: 4 });
export type BAI_GUI_STATE = MemberOf<typeof BAI_GUI_STATE>;

/** The slow motion while the skill's cast plays; ghosts keep their speed in it. */
const TIME_SCALE_KEY = 'BaiGui';

/** A ghost that curves out of the hero, strikes enemies one after the other and flies back into him. */
export class BaiGui extends FlyingActor {
  readonly attackAttributeType: ATTACK_ATTRIBUTE_TYPE;
  speed = 1000;
  damageFactor = 0;
  /** How many strikes the ghost may make. */
  maxBounceCount = 0;
  atkCount = 0;
  lastAtkEnemy: FightActor | undefined;
  private baiGuiTrail: Actor | undefined;

  constructor(
    owner: FightActor,
    parent: FlyingActor['parent'],
    extra?: { attackAttributeType?: ATTACK_ATTRIBUTE_TYPE },
  ) {
    super(owner, parent, 'BaiGui');
    this.attackAttributeType = extra?.attackAttributeType ?? 'NONE';
  }

  /**
   * Needed before the ghost reaches an enemy: with the initial count of 0 it turns back without a
   * strike.
   */
  setParams(damageFactor: number, maxBounceCount: number): void {
    this.damageFactor = damageFactor;
    this.maxBounceCount = maxBounceCount;
  }

  override createFSM(): void {
    this.addState(BAI_GUI_STATE.start, this.inStart, this.exeCurve);
    this.addState(BAI_GUI_STATE.fly_to_enemy, undefined, this.exeFlyToEnemy);
    this.addState(BAI_GUI_STATE.boom, this.inBoom, undefined);
    this.addState(BAI_GUI_STATE.catapult, this.inCatapult, this.exeCurve);
    this.addState(BAI_GUI_STATE.back, undefined, this.exeBack);
  }

  override loadRes(): void {
    this.loadPrefab(`game/effRoleAtk/BaiGui_${this.byElement('thunder', 'poison', 'base')}`);
    this.setPosition(this.actor.x, this.actor.y);
    this.setFSMState(BAI_GUI_STATE.start);
  }

  override update(dt: number): void {
    const faster = this.ownersSkill('SKILL_PET_BAI_GUI_YE_XING5');
    const slowMotion = this.controller.getSkillTimeScale(TIME_SCALE_KEY);
    // Dividing by the time scale cancels the slow motion. With a `dt` of 0.01, a scale of 0.5 and
    // a gap factor of 0.25, the ghost advances by 0.02 * 1.25 = 0.025 s.
    super.update((dt / slowMotion) * (1 + (faster?.getGapTimeFactor() ?? 0)));
  }

  override destroy(): void {
    // The trail is an actor of its own, so it is ended here along with the ghost.
    this.baiGuiTrail?.destroy();
    this.baiGuiTrail = undefined;
    this.lastAtkEnemy = undefined;
    super.destroy();
  }

  private inStart(): void {
    this.baiGuiTrail = this.effect({
      prefab: `2d/animNode/prefab/517_baiguiyexing_zidan_${this.byElement('dian', 'du', 'jichu')}`,
      category: 'EFFECT_BACK',
      bNoUseEffPool: true,
    });
    // Gives an angle from 60 to 120; `bStartLeft` notes on which side of 90 it fell.
    this.flyAngle = 90 + this.gameContext.qvMath.random_a2b(-30, 30, '百鬼inStart');
    this.bStartLeft = this.flyAngle <= 90;
  }

  private inCatapult(): void {
    this.bStartLeft = this.gameContext.qvMath.random('百鬼') < 0.5;
    this.flyAngle += this.bStartLeft ? 90 : -90;
    // This state shares `exeCurve` with the start, so the launch time must begin again from zero
    // for the ghost to swerve before it seeks.
    this.passedStartFlyTime = 0;
  }

  private exeCurve(dt: number): void {
    // The ghost still bends and flies in the step that changes the state, so its movement has no
    // pause.
    if (this.isLaunchOver(dt)) this.setFSMState(BAI_GUI_STATE.fly_to_enemy);
    this.curve();
    this.fly(this.speed, dt);
  }

  private exeFlyToEnemy(dt: number): void {
    const enemy = this.findEnemy(MAX_SEARCH_RANGE);
    if (!enemy) {
      this.setFSMState(BAI_GUI_STATE.back);
    } else if (this.home(enemy)) {
      const bCanStrike = this.atkCount < this.maxBounceCount;
      // Set before the change of state, because `inBoom` reads its target from here.
      if (bCanStrike) this.lastAtkEnemy = enemy;
      this.setFSMState(bCanStrike ? BAI_GUI_STATE.boom : BAI_GUI_STATE.back);
    }
    this.fly(this.speed, dt);
  }

  private inBoom(): void {
    const target = this.lastAtkEnemy;
    if (!target) {
      this.setFSMState(BAI_GUI_STATE.back);
      return;
    }
    const params = fillBlow(this.actor, {
      key: 'BaiGui',
      factor: this.damageFactor,
      origin: 'BAI_GUI',
      hurtTypes: ['NORMAL', 'BAI_GUI'],
      element: this.attackAttributeType,
      at: this,
    });
    this.actor.attackProcess(target, params);
    this.atkCount++;
    // The strike just made is counted already. With a maximum of 3, the first and second lead to
    // another swerve and the third sends the ghost home.
    this.setFSMState(this.atkCount < this.maxBounceCount ? BAI_GUI_STATE.catapult : BAI_GUI_STATE.back);
  }

  private exeBack(dt: number): void {
    const { actor } = this;
    this.home(actor);
    this.fly(this.speed, dt);
    // Checked again after the move, so the ghost vanishes in the very step that brings it over its
    // owner.
    if (this.isOver(actor)) this.destroy();
  }

  /** Bends towards the middle of a fighter; answers whether the ghost is over him. */
  private home(fighter: FightActor): boolean {
    this.steerTo(fighter.x, fighter.y + fighter.height / 2);
    return this.isOver(fighter);
  }

  private isOver({ x, y, width, height }: FightActor): boolean {
    // A fighter's `y` is the lower edge of his box. One at (0, 0), 80 wide and 120 high, is met
    // while x is between -40 and 40 and y between 0 and 120, edges excluded.
    return Math.abs(this.x - x) < width / 2 && Math.abs(this.y - (y + height / 2)) < height / 2;
  }

  /**
   * Elements other than these two, `NONE` included, share the third name.
   */
  private byElement(electric: string, poison: string, other: string): string {
    if (this.attackAttributeType === 'ELECTRIC') return electric;
    return this.attackAttributeType === 'POISON' ? poison : other;
  }
}

/**
 * Tells the type checker about the entry that the assignment below makes when this module loads.
 */
declare module '../../runtime/controller/fieldClasses' {
  interface FieldClasses {
    BaiGui: typeof BaiGui;
  }
}
links.BaiGui = BaiGui;
