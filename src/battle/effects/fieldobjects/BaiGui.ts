import { type ATTACK_ATTRIBUTE_TYPE, MAX_SEARCH_RANGE } from '../../../config/Const';
import { type MemberOf, numbers } from '../../../config/enumerations';
import { links } from '../../../core/links';
import type { XY } from '../../../platform/math/points';
import type { Actor } from '../../actors/Actor';
import type { FightActor } from '../../actors/fight/FightActor';
import { QVMath } from '../../runtime/QVMath';
import { fillBlow } from '../blow';
import { LinkActor } from './LinkActor';

export const BAI_GUI_STATE = numbers({ start: 0, fly_to_enemy: 1, boom: 2, catapult: 3, back: 4 });
export type BAI_GUI_STATE = MemberOf<typeof BAI_GUI_STATE>;

/** Slows the others down while the skill's cast plays; ghosts keep their speed. */
const TIME_SCALE_KEY = 'BaiGui';
/** How much of its direction a ghost takes anew from its goal in each step. */
const TURN = 0.05;

/** A ghost that curves out of the hero, strikes enemies one after the other and flies back into him. */
export class BaiGui extends LinkActor {
  readonly attackAttributeType: ATTACK_ATTRIBUTE_TYPE;
  speed = 1000;
  /** Degrees, counter-clockwise from the right. Homing does not change it. */
  flyAngle = 0;
  bStartLeft = false;
  startFlyTime = 0.3;
  passedStartFlyTime = 0;
  damageFactor = 0;
  /** Strikes that it may make. */
  maxBounceCount = 0;
  atkCount = 0;
  lastAtkEnemy: FightActor | undefined;
  private baiGuiTrail: Actor | undefined;
  private readonly _dir: XY = { x: 0, y: 0 };

  constructor(
    owner: FightActor,
    parent: LinkActor['parent'],
    extra?: { attackAttributeType?: ATTACK_ATTRIBUTE_TYPE },
  ) {
    super(owner, parent, 'BaiGui');
    this.attackAttributeType = extra?.attackAttributeType ?? 'NONE';
  }

  get dir(): Readonly<XY> {
    return this._dir;
  }
  set dir({ x, y }: Readonly<XY>) {
    this._dir.x = x;
    this._dir.y = y;
  }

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
    super.update((dt / slowMotion) * (1 + (faster?.getGapTimeFactor() ?? 0)));
    this.angle = (180 * QVMath.atan2(this._dir.y, this._dir.x)) / QVMath.PI - 90;
  }

  override destroy(): void {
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
    this.flyAngle = 90 + this.gameContext.qvMath.random_a2b(-30, 30, '百鬼inStart');
    this.bStartLeft = this.flyAngle <= 90;
    this.followAngle();
  }

  private inCatapult(): void {
    this.bStartLeft = this.gameContext.qvMath.random('百鬼') < 0.5;
    this.flyAngle += this.bStartLeft ? 90 : -90;
    this.passedStartFlyTime = 0;
  }

  /** One degree a step, whatever the step's length. */
  private exeCurve(dt: number): void {
    this.passedStartFlyTime += dt;
    if (this.passedStartFlyTime >= this.startFlyTime) this.setFSMState(BAI_GUI_STATE.fly_to_enemy);
    this.flyAngle += this.bStartLeft ? 1 : -1;
    this.followAngle();
    this.fly(dt);
  }

  private exeFlyToEnemy(dt: number): void {
    const enemy = this.findEnemy(MAX_SEARCH_RANGE);
    if (!enemy) {
      this.setFSMState(BAI_GUI_STATE.back);
    } else if (this.home(enemy)) {
      const bCanStrike = this.atkCount < this.maxBounceCount;
      if (bCanStrike) this.lastAtkEnemy = enemy;
      this.setFSMState(bCanStrike ? BAI_GUI_STATE.boom : BAI_GUI_STATE.back);
    }
    this.fly(dt);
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
    this.setFSMState(this.atkCount < this.maxBounceCount ? BAI_GUI_STATE.catapult : BAI_GUI_STATE.back);
  }

  private exeBack(dt: number): void {
    const { actor } = this;
    this.home(actor);
    this.fly(dt);
    if (this.isOver(actor)) this.destroy();
  }

  /** Bends towards the middle of a fighter; answers whether the ghost is over him. */
  private home(fighter: FightActor): boolean {
    const { _dir } = this;
    const dx = fighter.x - this.x;
    const dy = fighter.y + fighter.height / 2 - this.y;
    const distance = Math.sqrt(dx * dx + dy * dy) || 1;
    _dir.x = (1 - TURN) * _dir.x + TURN * (dx / distance);
    _dir.y = (1 - TURN) * _dir.y + TURN * (dy / distance);
    return this.isOver(fighter);
  }

  private isOver({ x, y, width, height }: FightActor): boolean {
    return Math.abs(this.x - x) < width / 2 && Math.abs(this.y - (y + height / 2)) < height / 2;
  }

  private fly(dt: number): void {
    const { _dir, speed } = this;
    this.setPosition(this.x + _dir.x * speed * dt, this.y + _dir.y * speed * dt);
  }

  private followAngle(): void {
    const radians = QVMath.degreesToRadians(this.flyAngle);
    const x = QVMath.cos(radians);
    const y = QVMath.sin(radians);
    const length = Math.sqrt(x * x + y * y);
    this._dir.x = x / length;
    this._dir.y = y / length;
  }

  private byElement(electric: string, poison: string, other: string): string {
    if (this.attackAttributeType === 'ELECTRIC') return electric;
    return this.attackAttributeType === 'POISON' ? poison : other;
  }
}

links.BaiGui = BaiGui;
