import type { XY } from '../../../platform/math/points';
import type { Actor } from '../../actors/Actor';
import { variantElement } from '../hero/weapon/variants';
import { param } from '../param';
import { PET_EFFECTS } from './PetBlast';
import { PetSkill } from './PetSkill';

const EFFECTS = { NONE: 'slj_jichu_01', ICE: 'slj_ice_01', ELECTRIC: 'slj_lei_01' };

/** The explosion of the rising slash leaves a field that repeats it for a while. */
export class SkillPetShengLongJi5 extends PetSkill {
  @param(0) interval = 0;
  @param(1) duration = 0;
  private readonly point: XY = { x: 0, y: 0 };
  private damage = 0;
  private restTime = 0;
  /** Seconds towards the next explosion; a new field does not set them back. */
  private passedTime = 0;
  private fieldEffect: Actor | undefined;

  tryAddEff({ x, y }: Readonly<XY>, damage: number): void {
    const { point, role } = this;
    this.clearSkillEff();
    point.x = x;
    point.y = y;
    this.damage = damage;
    this.restTime = this.duration;
    if (this.restTime <= 0) return;
    const prefab = PET_EFFECTS + EFFECTS[variantElement(role, 'ShengLongJi') ?? 'NONE'];
    this.fieldEffect = role.effect({ prefab, pos: point, category: 'EFFECT_BACK' });
  }

  override onUpdate(dt: number): void {
    if (this.restTime <= 0) return;
    this.passedTime += dt;
    this.restTime -= dt;
    if (this.passedTime >= this.interval) {
      this.passedTime -= this.interval;
      this.skillOf('SKILL_PET_SHENG_LONG_JI1')?.triggerExplosion(this.point, this.damage);
    }
    if (this.restTime <= 0) this.clearSkillEff();
  }

  /** The field ends with its effect: in a new room its point means nothing. */
  override clearSkillEff(): void {
    this.restTime = 0;
    this.fieldEffect?.destroy();
    this.fieldEffect = undefined;
  }
}
