/*
 * Runs a cast as a fixed row of steps: rush, slash, aftermath. During the rush `aim` searches anew
 * and steers the dash; `attack` then gathers the enemies hit in atkedActors, which the ice variant
 * reads right after the detection. The lightning variant is set off in the last step, where the
 * anger kept in angerBack since the slash is paid out after endCast. The trail is drawing only:
 * showRush creates it, onUpdate stretches it, clearSkillEff drops it.
 */
import { HURT_TYPE, LIFE_EFFECT_MODE, VEC2_RIGHT } from '../../../../config/Const';
import type { XY } from '../../../../platform/math/points';
import type { SpineEffect } from '../../../actors/EffectParams';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import type { BTNode } from '../../../actors/tree/BTNode';
import { CTools_server } from '../../../runtime/CTools_server';
import { QVMath } from '../../../runtime/QVMath';
import { param } from '../../param';
import { MeleeWeaponSkill } from './MeleeWeaponSkill';
import type { SkillWeaponShengLongJiBing } from './SkillWeaponShengLongJiBing';
import type { SkillWeaponShengLongJiLei } from './SkillWeaponShengLongJiLei';
import { variantElement } from './variants';

/** The drawn length of the trail, and the shortest way that shows one. */
const TRAIL = { length: 430, from: 100, below: 40 };

/** Rising dragon: a rush at the enemy, then a slash upwards. */
export class SkillWeaponShengLongJi extends MeleeWeaponSkill {
  @param(4) triggerSkillRange = 0;
  /** Whom the slash has hit. */
  readonly atkedActors: FightActor[] = [];
  /** The anger that a pet gives back once the cast has emptied the gauge. */
  private angerBack = 0;
  private readonly startPos: XY = { x: 0, y: 0 };
  private trail: SpineEffect | undefined;

  private get ice(): SkillWeaponShengLongJiBing | undefined {
    return this.skillOf('SKILL_WEAPON_SHENG_LONG_JI_BING');
  }
  private get lightning(): SkillWeaponShengLongJiLei | undefined {
    return this.skillOf('SKILL_WEAPON_SHENG_LONG_JI_LEI');
  }

  /**
   * Also the start condition, since findTriggerEnemy falls back on it: the cast needs an enemy in
   * range and near the hero's level.
   */
  getCanAtkEnemy(): FightActor | undefined {
    return this.findLevelEnemy(this.triggerSkillRange);
  }

  protected steps(): BTNode[] {
    return [
      this.once(() => {
        this.startCast();
        this.play('skill_shenglongji01', { rate: this.role.RAPID });
        const enemy = this.getCanAtkEnemy();
        if (enemy) this.face(enemy);
        this.showRush();
        this.playSound('dragonStrike');
        this.startMove([0, 5 / 30]);
      }),
      this.until(0, (dt) => this.move(dt, this.aim)),
      this.once(() => {
        this.play('skill_shenglongji02', { rate: this.role.RAPID });
        this.playEffect({ prefab: this.art(2), anim: 'shangceng' });
        this.playSound('dragonStrike_2');
      }),
      this.until(0.9),
      this.once(() => this.attack()),
      this.until(0),
      this.once(() => {
        this.lightning?.triggerSkill();
        this.endCast();
        this.role.anger += this.angerBack;
      }),
    ];
  }

  /**
   * An arrow field, since `move` gets it as a callback and it needs `this`. Its search lacks the
   * level check of getCanAtkEnemy, so an enemy who has risen since the start is still followed.
   * With no enemy left it stops the dash and answers false.
   */
  private readonly aim = (): boolean => {
    const { controller, role } = this;
    const enemy = controller.findAttackEnemy(role, this.triggerSkillRange);
    if (!enemy) {
      this.stopDash();
      return false;
    }
    this.face(enemy);
    this.dashTo(controller.findEnemyInFrontPos(role, enemy));
    return true;
  };

  private attack(): void {
    const { atkedActors, ice, role } = this;
    this.skillOf('SKILL_PET_SHENG_LONG_JI1')?.setCanTriggerExplosion(true);
    role.anger += role.ATTACK_GET_ANGER;
    // Asked for at the slash, paid in the last step. Without the pet skill the 0 overwrites what
    // an earlier cast left here.
    this.angerBack = this.skillOf('SKILL_PET_SHENG_LONG_JI4')?.immediatelyRecover() ?? 0;
    // Emptied before the detection, or the freeze loop below would take in enemies of the last
    // cast.
    atkedActors.length = 0;
    role.attackDetectionGroup('SHENG_LONG_JI', (enemy) => this.slash(enemy), atkedActors);
    if (ice) for (const enemy of atkedActors) ice.doFreze(enemy);
  }

  private slash(enemy?: FightActor): FightParams {
    const fightParams = this.weaponCut({
      factor: this.factor,
      hurtTypes: [HURT_TYPE.SHENG_LONG_JI],
      element: variantElement(this.role, 'ShengLongJi'),
    });
    const stronger = this.skillOf('SKILL_PET_SHENG_LONG_JI3');
    stronger?.strengthen(fightParams, stronger.getDamageRatio());
    // The blow takes over the toughness of the enemy it meets, so it can differ from target to
    // target.
    if (enemy && this.skillOf('SKILL_PET_SHENG_LONG_JI2')) fightParams.toughness = enemy.toughness;
    return fightParams;
  }

  // Presentation.

  private art(part: number): string {
    // Lightning goes before ice, as in VARIANTS: a hero with both gets the 'lei' art and the
    // ELECTRIC element, while `attack` still asks the ice skill to freeze.
    const element = this.lightning ? 'lei' : this.ice ? 'ice' : 'base';
    return `game/effRoleAtk/shengLongJi_${element}_${part}`;
  }

  private showRush(): void {
    const { role } = this;
    if (role.bOnlyLogicMain) return;
    this.playEffect({ prefab: this.art(1), anim: 'shangceng' });
    this.playEffect({ prefab: this.art(1), anim: 'xiaceng', pos: role.position });
    // A trail of an earlier cast must go first: once its reference is overwritten, nothing here
    // could destroy it.
    this.clearSkillEff();
    const { x, y } = this.trailPoint();
    this.startPos.x = x;
    this.startPos.y = y;
    this.trail = role.spineEffect({
      prefab: this.art(3),
      anim: 'xian',
      loop: false,
      mode: LIFE_EFFECT_MODE.NONE,
      pos: this.startPos,
      onEnd: () => this.clearSkillEff(),
    });
    // Places the trail at once; the distance is still 0, so it starts hidden.
    this.onUpdate();
  }

  private trailPoint(): XY {
    const { role } = this;
    const body = role.getSocketNode('body');
    // body.x is mirrored by the hero's direction: from (200, 0), with the body at (10, 90) and
    // forward -1, the point is (190, 50).
    return { x: role.x + body.x * role.forward, y: role.y + body.y - TRAIL.below };
  }

  /** The trail reaches from where the hero is back to where he began. */
  override onUpdate(): void {
    const { startPos, trail } = this;
    if (!trail) return;
    const point = this.trailPoint();
    const distance = QVMath.distance(point.x, point.y, startPos.x, startPos.y);
    trail.setPosition(point.x, point.y);
    // A distance of exactly 100 still hides the trail. At 215 it shows with scaleX 215 / 430 =
    // 0.5.
    trail.opacityScale = distance > TRAIL.from ? 1 : 0;
    trail.scaleX = distance / TRAIL.length;
    trail.angle = CTools_server.getAngleBetweenDirectionAndCompareDir(point, startPos, VEC2_RIGHT);
  }

  override clearSkillEff(): void {
    this.trail?.destroy();
    this.trail = undefined;
  }
}
