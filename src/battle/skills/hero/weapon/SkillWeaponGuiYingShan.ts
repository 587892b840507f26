/*
 * Charges in slow motion, then dashes for 0.1 seconds while a hit area on the hero cuts whoever it
 * meets. startCut aims the dash first, since the mirror point, the hit areas and the blasts all
 * build on it. onUpdate then drives the hit areas, and each of their windows ends in attack and
 * tryTriggerSkillEffect. With a certain pet, a second area and effect move opposite the hero.
 */
import { LIFE_EFFECT_MODE } from '../../../../config/Const';
import type { XY } from '../../../../platform/math/points';
import type { SpineEffect } from '../../../actors/EffectParams';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import type { BTNode } from '../../../actors/tree/BTNode';
import { AttackDetection } from '../../../collision/AttackDetection';
import { effectSeconds } from './effectSeconds';
import { MeleeWeaponSkill } from './MeleeWeaponSkill';
import { variantElement } from './variants';

const TRIGGER_DISTANCE = 300;
const DASH_S = 0.1;
const DASH_PERIOD = [0, DASH_S] as const;
/** How far the hero flashes ahead when he has nobody to aim at. */
const BLIND_DISTANCE = 300;

const LOOKS = {
  NONE: { prefab: 'game/effRoleAtk/guiYingShan_base', skeleton: 'guiyingshan_jichu' },
  POISON: { prefab: 'game/effRoleAtk/guiYingShan_poison', skeleton: 'guiyingshan_du' },
  FIRE: { prefab: 'game/effRoleAtk/guiYingShan_fire', skeleton: 'guiyingshan_fire' },
};

/** Ghost-shadow flash: a slowed charge, then one dash through the enemy with cuts all along it. */
export class SkillWeaponGuiYingShan extends MeleeWeaponSkill {
  /** The hero's hit area, and that of the mirror image that a pet lends him. Both outlast the cast. */
  private attackDetection: AttackDetection | undefined;
  private attackDetection2: AttackDetection | undefined;
  /** The enemies on whom this cast has already tried its variant's poison or burn. */
  private readonly triggeredEnemies: FightActor[] = [];
  /** The middle of the dash, and the hero's place mirrored through it. */
  private readonly symPoint: XY = { x: 0, y: 0 };
  /**
   * Changed in place and never replaced, so whoever holds the reference sees the current point.
   */
  private readonly mirrorPoint: XY = { x: 0, y: 0 };
  private mirrorEffect: SpineEffect | undefined;

  private get element() {
    return variantElement(this.role, 'GuiYingShan');
  }

  override onSetParam(): void {
    // The condition is a function and is asked afresh, but the factor is passed as the number it
    // has now.
    this.addDashProcess(() => this.bSkilling, this.factor);
  }

  getCanAtkEnemy(): FightActor | undefined {
    return this.findLevelEnemy(TRIGGER_DISTANCE);
  }

  override onUpdate(dt: number): void {
    if (!this.isInSkill()) this.endSlow();
    this.attackDetection?.update(dt);
    if (!this.attackDetection2) return;
    // Must come before the update, so that the mirrored area strikes from where the image is now.
    this.mirrorHero();
    this.attackDetection2.update(dt);
  }

  /** What pets add to its cuts and to the blast of its dash. */
  addPetFactors(blow: FightParams): void {
    const stronger = this.skillOf('SKILL_PET_GUI_YING_SHAN3');
    stronger?.strengthen(blow, stronger.getDamageFactor());
    const demonic = this.skillOf('SKILL_PET_GUI_YING_SHAN4');
    // Both bonuses can apply to one blow, this one only while SKILL_MO_HUA is active.
    if (demonic && this.skillOf('SKILL_MO_HUA')?.isMoHuaActive())
      demonic.strengthen(blow, demonic.getDamageFactor());
  }

  override clearSkillEff(): void {
    this.mirrorEffect?.destroy();
    this.mirrorEffect = undefined;
  }

  protected steps(): BTNode[] {
    return [
      this.once(() => {
        this.startCast();
        this.charge();
      }),
      this.until(0),
      this.once(() => this.startCut()),
      this.until(0, (dt) => this.move(dt)),
      this.once(() => {
        this.stopDash();
        this.endCast();
      }),
    ];
  }

  protected override tryApproachTarget(seconds: number): void {
    const { role } = this;
    // No sideways speed means that no target was set. The blind dash then runs at 300 / 0.1 = 3000
    // a second, so a step of 0.02 moves the hero 60.
    if (this.dirSpeed.x !== 0) super.tryApproachTarget(seconds);
    else role.setPosition(role.x + role.forward * (BLIND_DISTANCE / DASH_S) * seconds, role.y);
  }

  private startCut(): void {
    const { role } = this;
    this.endSlow();
    this.aimDash();
    role.setAnimation('skill_guiyingzhan', false, role.RAPID, false);
    const { prefab, skeleton } = LOOKS[this.element ?? 'NONE'];
    const seconds = effectSeconds(role, skeleton);
    this.playEffect({ prefab, anim: 'skill' });
    const mirror = this.skillOf('SKILL_PET_GUI_YING_SHAN5');
    if (mirror) {
      // The mirrored cuts deal only the pet's share: a multiplier of 0.5, a factor of 2 and a
      // share of 0.3 give 0.3.
      this.attackDetection2 = this.hitArea(seconds, mirror.getFactor(), this.mirrorPoint, -role.forward);
      this.showMirror(prefab);
    }
    // The second wait of the cast lasts as long as the cut's effect, not just as long as the dash.
    this.waitFor(seconds);
    // Emptied once per cast. Both hit areas use the list, so an enemy caught by both is still
    // tried once.
    this.triggeredEnemies.length = 0;
    this.attackDetection = this.hitArea(seconds, 1);
    const blast = this.skillOf('SKILL_PET_GUI_YING_SHAN1');
    // The hero has not moved yet, so with an enemy to aim at the mirror point is still the far end
    // of the dash.
    blast?.tryAddEff(this.mirrorPoint, role.forward);
    if (mirror) blast?.tryAddEff(role.position, -role.forward);
    this.playSound('ghostlyFlash');
  }

  private aimDash(): void {
    const { dirSpeed, role, symPoint } = this;
    this.startMove(DASH_PERIOD);
    const enemy = this.getCanAtkEnemy();
    if (enemy) {
      this.face(enemy);
      this.dashTo(this.pointBehind(enemy, role.RANGE - 50));
    }
    // Half of the way ahead: from x 100 at a speed of 3000 the middle is 250 and the mirror point
    // 400. Hero and image meet at 250 and end up in each other's places.
    symPoint.x = role.x + (DASH_S * dirSpeed.x) / 2;
    symPoint.y = role.y + (DASH_S * dirSpeed.y) / 2;
    this.mirrorHero();
  }

  private mirrorHero(): void {
    const { mirrorPoint, role, symPoint } = this;
    mirrorPoint.x = 2 * symPoint.x - role.x;
    mirrorPoint.y = 2 * symPoint.y - role.y;
    this.mirrorEffect?.setPosition(mirrorPoint.x, mirrorPoint.y);
  }

  /** The hero's hit area moves with him, unless a point is given. */
  private hitArea(seconds: number, share: number, at?: Readonly<XY>, forward?: number): AttackDetection {
    const onWindow = (enemies: readonly FightActor[], multiplier: number) => {
      for (const enemy of enemies) {
        this.attack(enemy, multiplier * this.factor * share);
        this.tryTriggerSkillEffect(enemy);
      }
    };
    return new AttackDetection('gui_ying_shan', this.role, seconds, onWindow, undefined, at, forward);
  }

  private attack(enemy: FightActor, factor: number): void {
    const { role } = this;
    // Gained for each enemy in each window, from the mirrored area too.
    role.anger += role.ATTACK_GET_ANGER;
    const blow = this.weaponCut({ factor, element: this.element });
    // Has to happen before attackProcess for the bonus to count in this blow.
    this.addPetFactors(blow);
    role.attackProcess(enemy, blow);
    this.skillOf('SKILL_PET_GUI_YING_SHAN2')?.addDebuff(enemy);
  }

  private tryTriggerSkillEffect(enemy: FightActor): void {
    if (this.triggeredEnemies.includes(enemy)) return;
    // Noted before the try, so a failed draw is not repeated in later windows.
    this.triggeredEnemies.push(enemy);
    const poison = this.skillOf('SKILL_WEAPON_GUI_YING_SHAN_DU');
    // Poison shuts out burning when both variants are there.
    if (poison) poison.tryAddPoisonLayer(enemy);
    else this.skillOf('SKILL_WEAPON_GUI_YING_SHAN_HUO')?.tryAddBurnLayer(enemy);
  }

  private showMirror(prefab: string): void {
    this.clearSkillEff();
    this.mirrorEffect = this.playEffect({
      prefab,
      anim: 'skill',
      mode: LIFE_EFFECT_MODE.NONE,
      pos: this.mirrorPoint,
      onEnd: () => this.clearSkillEff(),
    });
    // The image faces against the hero, like its hit area.
    if (this.mirrorEffect) this.mirrorEffect.scaleX = -this.role.forward;
  }
}
