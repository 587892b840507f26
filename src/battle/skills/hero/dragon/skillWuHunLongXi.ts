/*
 * Switches between wait and phase 1. In wait, normal hits add layers; a full gauge lets usePhase1
 * change the state, and onUpdate counts the seconds until endPhase1 changes it back. Damage is
 * summed apart for the two states and handed to the burst system as the value of a burst. onUpdate
 * drives that system in both states, because a burst lands after phase 1 is over. Talents and
 * locks are looked up at the moment they are needed, and a missing one simply adds nothing.
 */
import { LIFE_EFFECT_MODE, WU_HUN_LONG_XI_STATE } from '../../../../config/Const';
import type { SpineEffect } from '../../../actors/EffectParams';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import type { AttributeAdds } from '../../../effects/BuffBase';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';
import { SkillWuHunShengLongZhiFaSystem } from './SkillWuHunShengLongZhiFaSystem';

const { wait, phase1 } = WU_HUN_LONG_XI_STATE;

/**
 * The dragon breath. Normal hits fill a gauge, and a full gauge buys phase 1, in which they burn.
 * When its time is over, a share of all the damage dealt in it comes down as a burst.
 */
export class skillWuHunLongXi extends SkillBase {
  @param(0) phase1NeedLayer = 0;
  @param(1) damageRatio = 0;
  @param(2) phase2NeedTime = 0;
  @param(3) phase2DamageRatio = 0;

  skillState: WU_HUN_LONG_XI_STATE = wait;
  curLongHunLayer = 0;
  /** The damage dealt while the gauge was filling, and in phase 1. */
  accDamageDamageWait = 0;
  accDamageDamagePhase1 = 0;
  /** Seconds in phase 1. */
  passedTime = 0;
  /**
   * Its constructor reads the actor of this skill, which must therefore be set by the time this
   * field is initialised.
   */
  readonly shengLongZhiFaSystem = new SkillWuHunShengLongZhiFaSystem(this);
  private effLongHun: SpineEffect | undefined;

  /**
   * Functions rather than fixed numbers, because the bonuses hold only in phase 1. Each change of
   * state is followed by markAttributes for this reason.
   */
  protected override adds: AttributeAdds = {
    FIRE_DAMAGE_INCREASE: () =>
      this.isInPhase1()
        ? this.damageRatio + (this.skillOf('SKILL_WU_HUN_LONG_XI_TALENT3')?.getDamageRatio() ?? 0)
        : 0,
    POISON_DAMAGE_INCREASE: () =>
      this.isInPhase1() ? (this.skillOf('SKILL_WU_HUN_LONG_XI_TALENT4')?.getDamageRatio() ?? 0) : 0,
  };

  isInWait(): boolean {
    return this.skillState === wait;
  }
  isInPhase1(): boolean {
    return this.skillState === phase1;
  }
  isGaugeFull(): boolean {
    return this.curLongHunLayer >= this.phase1NeedLayer;
  }
  getPhase1NeedLayer(): number {
    return this.phase1NeedLayer;
  }
  getPhase2NeedTime(): number {
    return this.phase2NeedTime;
  }

  /**
   * Does nothing unless the dragon waits with a full gauge, so callers need not check first. The
   * layers stay in place until phase 1 ends.
   */
  usePhase1(): void {
    if (!this.isInWait() || !this.isGaugeFull()) return;
    this.skillState = phase1;
    this.accDamageDamagePhase1 = 0;
    // Only the main role's uses are counted, not those of another actor with this skill.
    if (this.actor === this.controller.role) this.controller.wuHunUseCount++;
    // Lock 1 must count only the hp lost from here on.
    this.skillOf('SKILL_WU_HUN_LONG_XI_SUO1')?.clearCostHpValue();
    this.showDragon();
    this.markAttributes();
  }

  override onAttackBeforeEffect(_target: FightActor, { hurtTypes, attackAttributeTypes }: FightParams): void {
    if (this.isInPhase1() && hurtTypes.includes('NORMAL')) attackAttributeTypes.push('FIRE');
  }

  /**
   * Layers come before the sums, so a hit that starts phase 1 already counts towards its burst,
   * while the hit that fills the gauge counts towards neither sum.
   */
  override onAttackAfterEffect(_target: FightActor, { hurtTypes, attackValue = 0 }: FightParams): void {
    if (hurtTypes.includes('NORMAL_EFFECT') || hurtTypes.includes('NORMAL')) {
      this.addLayer();
      if (this.skillOf('SKILL_WU_HUN_LONG_XI_TALENT6')?.tryAddExtraLayer()) this.addLayer();
    }
    // A burst must not feed the sum from which the next burst is made.
    if (hurtTypes.includes('LONG_XI')) return;
    if (this.isInPhase1()) this.accDamageDamagePhase1 += attackValue;
    else if (!this.isGaugeFull()) this.accDamageDamageWait += attackValue;
  }

  override onUpdate(dt: number): void {
    this.shengLongZhiFaSystem.update(dt);
    // The effect can end without this skill's doing. Dropping the reference lets showDragon make a
    // new one.
    if (this.effLongHun?._bDestoryed) this.effLongHun = undefined;
    if (!this.isInPhase1()) return;
    // There is only one dragon: it leaves the hero's side while it flies a burst.
    if (this.shengLongZhiFaSystem.isInWait()) this.showDragon();
    else this.clearSkillEff();
    this.passedTime += dt;
    if (this.passedTime >= this.phase2NeedTime) this.endPhase1();
  }

  override clearSkillEff(): void {
    this.effLongHun?.destroy();
    this.effLongHun = undefined;
  }

  private addLayer(): void {
    if (!this.isInWait()) return;
    // A layer too many is lost, but on automatic it starts phase 1. The filling layer itself does
    // not, as it returned a gauge that was not yet full when checked here.
    if (this.isGaugeFull()) {
      if (this.role.propSystem?.bAutoProp) this.usePhase1();
      return;
    }
    this.curLongHunLayer++;
    // True just once for each filling, since a full gauge returns above. The sum then holds the
    // hits before this one: two of 100 at a ratio of 0.1 queue a burst of 20.
    const early = this.isGaugeFull() && this.skillOf('SKILL_WU_HUN_LONG_XI_TALENT10');
    if (!early) return;
    this.shengLongZhiFaSystem.addShengLongZhiFa(this.accDamageDamageWait * early.damageRatio);
    this.accDamageDamageWait = 0;
  }

  /**
   * Empties the gauge, returns to wait and queues the burst. The sum is cleared only after the
   * burst has taken its value from it: 300 at a ratio of 0.5 gives 150.
   */
  private endPhase1(): void {
    this.passedTime = 0;
    this.curLongHunLayer = 0;
    this.skillState = wait;
    this.markAttributes();
    this.shengLongZhiFaSystem.addShengLongZhiFa(
      this.accDamageDamagePhase1 * this.phase2DamageRatio,
      true,
      true,
    );
    this.accDamageDamagePhase1 = 0;
    this.clearSkillEff();
  }

  private showDragon(): void {
    // An actor that runs logic only gets no dragon; the rest of phase 1 works the same.
    if (this.actor.bOnlyLogicMain) return;
    if (!this.effLongHun) {
      this.effLongHun = this.playEffect({
        prefab: 'game/effWuHun/longHunIdle',
        category: 'ROLE',
        mode: LIFE_EFFECT_MODE.FOLLOW_ACTOR_BACK,
        // A pooled effect could not tell that it has ended, and might be the ally's dragon by then.
        bNoUseEffPool: true,
        anim: 'intro',
        // The intro plays once and passes into the idle loop, unless the dragon has been removed
        // by then.
        onEnd: () => this.effLongHun?.playAnim('idle', true),
      });
      if (this.effLongHun) this.playSound('longyin');
    }
    // Repeated on each tick in which the dragon is shown, so that it turns with the hero.
    if (this.effLongHun) this.effLongHun.scaleX = this.actor.forward;
  }
}
