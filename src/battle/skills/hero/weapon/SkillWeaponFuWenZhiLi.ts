/*
 * Gives the hero a span of rune power, during which each call of tryTriggerFuWen fires one bullet
 * straight ahead. The cast's first step sets restTime, and onUpdate runs it down and keeps a rune
 * effect on show. A bullet's hitFunc leads to hit, which deals the main blow and then lets the
 * variant and pet skills act on the same enemy.
 */
import {
  type ATTACK_ATTRIBUTE_TYPE,
  DEFAULT_SEARCH_ANGLE,
  DETECTION_GROUP,
  HURT_TYPE,
  MAX_SEARCH_RANGE,
} from '../../../../config/Const';
import type { SpineEffect, SpineEffectRequest } from '../../../actors/EffectParams';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { BTNode } from '../../../actors/tree/BTNode';
import type { Blow } from '../../../effects/blow';
import { param } from '../../param';
import { SLOW } from '../HeroCast';
import { variantElement } from './variants';
import { WeaponSkill } from './WeaponSkill';

const BULLET = { name: 'BulletFuWenZhiLi', speed: 1000, from: 50, to: 350, penetrationNum: 100 };
/**
 * Goes into the prefab path, so each element the variant lookup can return needs an entry here.
 */
const BULLET_LOOKS = { NONE: 'base', ICE: 'ice', POISON: 'poison' };
const RUNE_EFFECT = 'game/effRoleAtk/fuWenZhiLiBuff';
const RUNE_CIRCLE: SpineEffectRequest = {
  prefab: RUNE_EFFECT,
  anim: 'xunhuan_xiaceng',
  category: 'EFFECT_BACK',
};

/** What all blows of a bullet share. Unlike a skill's other blows they carry no place. */
const SHOT: Blow = { origin: 'FU_WEN_ZHI_LI', shootCategory: 'RANGE', attackType: 'GROUP', at: undefined };

/** Rune power: for a while after a slowed cast, every hit window of a normal attack also fires a bullet. */
export class SkillWeaponFuWenZhiLi extends WeaponSkill {
  @param(0) duration = 0;
  @param(1) factor = 0;
  /** Seconds of rune power. */
  restTime = 0;
  /** The gathering of the runes, then their circle. */
  private runeEffect: SpineEffect | undefined;

  getCanAtkEnemy(): FightActor | undefined {
    return this.controller.findAttackEnemy(this.role, MAX_SEARCH_RANGE, DEFAULT_SEARCH_ANGLE);
  }
  override isCanTrigger(): boolean {
    // Rune power may still be running when the next cast starts, but a cast cannot interrupt
    // itself.
    return !this.isInSkill() && super.isCanTrigger();
  }
  isInRestTime(): boolean {
    return this.restTime > 0;
  }

  override onUpdate(dt: number): void {
    if (!this.isInSkill()) this.endSlow();
    if (!this.isInRestTime()) {
      this.clearSkillEff();
      return;
    }
    // Takes dt as it comes, with no slow motion divided out.
    this.restTime -= dt;
    // The circle comes once the runes have gathered, and again in a new room.
    this.runeEffect ??= this.role.spineEffect(RUNE_CIRCLE);
  }

  tryTriggerFuWen(scaleX = 1, scaleY = 1): void {
    if (!this.isInRestTime()) return;
    const { role } = this;
    const { forward, x } = role;
    const y = role.y + role.height / 2;
    const element = variantElement(role, 'FuWenZhiLi') ?? 'NONE';
    const grade = this.bulletGrade();
    // The sign carries the direction: 40 with a REPEL of 0.5 gives -60 for a hero facing left. It
    // is fixed at firing, so turning round later does not change the push.
    const repelDistance = role.animCfg.repelDistance * (1 + role.REPEL) * forward;
    // A hero at x 200 facing left fires from 150 towards -150.
    const bullet = this.controller.createBullet(
      { x: x + BULLET.from * forward, y },
      {
        name: BULLET.name,
        category: 'ROLE',
        penetrationNum: BULLET.penetrationNum,
        bIgnoreFadeIn: true,
        targetPos: { x: x + BULLET.to * forward, y },
        hitFunc: (enemy) => enemy && this.hit(enemy, element, repelDistance),
      },
      {
        ...role.getBaseAttribute(),
        DETECTION_GROUP: DETECTION_GROUP.ROLE_FLYER,
        SPEED: BULLET.speed,
        PREFAB_URL: `game/effRoleAtk/fuWenZhiLiBullet_${BULLET_LOOKS[element]}${grade}`,
      },
      [],
      role,
    );
    if (!bullet) return;
    // The caller's scale is left out only for a bullet that has both an element and a grade; a
    // plain one, or one without a grade, takes it.
    if (element === 'NONE' || !grade) bullet.setScale(bullet.scaleX * scaleX, bullet.scaleY * scaleY);
    bullet.dir = { x: forward, y: 0 };
    bullet.angle = forward > 0 ? 0 : 180;
  }

  /**
   * The slow motion ends one step before the cast does. Rune power starts with the first step, so
   * it already runs during the cast.
   */
  protected steps(): BTNode[] {
    return [
      this.once(() => {
        this.startCast();
        this.slowDown();
        const rate = this.role.RAPID / SLOW;
        this.play('skill_baiguiyexing', { rate });
        this.showRunes(rate);
        // A recast sets the time afresh and does not add to what is left.
        this.restTime = this.duration;
        this.playSound('runicPower');
        this.skillOf('SKILL_PET_FU_WEN_ZHI_LI4')?.triggerSkill();
      }),
      this.until(0.2),
      this.once(() => this.endSlow()),
      this.until(0),
      this.once(() => this.endCast()),
    ];
  }

  /** The ending of the bullet's prefab: pets make it grander. */
  private bulletGrade(): string {
    // The look shows only the higher pet, though in hit both pets deal their extra blow.
    if (this.skillOf('SKILL_PET_FU_WEN_ZHI_LI5')) return '_3';
    return this.skillOf('SKILL_PET_FU_WEN_ZHI_LI1') ? '_2' : '';
  }

  private hit(enemy: FightActor, element: ATTACK_ATTRIBUTE_TYPE, repelDistance: number): void {
    const { factor, role } = this;
    // Read at the moment of the hit, unlike the element and the push, which come from the firing.
    const { stance, balance, toughness } = role.normalAtkCfg;
    const hurtTypes = [HURT_TYPE.NORMAL, HURT_TYPE.FU_WEN_ZHI_LI];
    const force = { repelDistance, stance, balance, toughness };
    role.attackProcess(enemy, this.blow({ ...SHOT, ...force, key: BULLET.name, factor, hurtTypes, element }));
    this.skillOf('SKILL_WEAPON_FU_WEN_ZHI_LI_BING')?.tryTriggerFuWenZhiLiBing(enemy);
    this.skillOf('SKILL_WEAPON_FU_WEN_ZHI_LI_DU')?.tryTriggerFuWenZhiLiDu(enemy);
    this.hitAgain(enemy, element, 'SKILL_PET_FU_WEN_ZHI_LI1');
    this.hitAgain(enemy, element, 'SKILL_PET_FU_WEN_ZHI_LI5');
    this.skillOf('SKILL_PET_FU_WEN_ZHI_LI2')?.addDebuff(enemy);
  }

  /**
   * Deals a further blow with the pet's own factor and key. It has no push or stance values, and
   * lacks the FU_WEN_ZHI_LI hurt type.
   */
  private hitAgain(
    enemy: FightActor,
    element: ATTACK_ATTRIBUTE_TYPE,
    petLogicId: 'SKILL_PET_FU_WEN_ZHI_LI1' | 'SKILL_PET_FU_WEN_ZHI_LI5',
  ): void {
    const pet = this.skillOf(petLogicId);
    if (!pet) return;
    const blow = {
      ...SHOT,
      key: pet.entryId,
      factor: pet.getFactor(),
      hurtTypes: [HURT_TYPE.NORMAL],
      element,
    };
    this.role.attackProcess(enemy, this.blow(blow));
  }

  // Presentation.

  private showRunes(animSpeed: number): void {
    // Removes a circle left from the last cast, which the assignment below would otherwise leave
    // on show with no one holding it.
    this.clearSkillEff();
    const onEnd = () => this.clearSkillEff();
    // Clearing the field at the end of the gathering is what lets onUpdate put up the circle.
    this.runeEffect = this.playEffect({ prefab: RUNE_EFFECT, anim: 'xuli', animSpeed, onEnd });
  }

  override clearSkillEff(): void {
    this.runeEffect?.destroy();
    this.runeEffect = undefined;
  }
}
