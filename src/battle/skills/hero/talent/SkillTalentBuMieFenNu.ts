/*
 * Answers the hero's death before it takes effect: the first one starts a rage, and one that comes
 * during the rage just puts the HP back to 1. While `bSkilling` is true the damage and critical
 * bonuses apply, kills are counted and the hero reports himself invincible. The update runs the
 * rage down, then heals, takes the bonuses back and removes the aura. The cooldown is set at the
 * start of the rage but does not fall until it is over.
 */
import { LIFE_EFFECT_MODE } from '../../../../config/Const';
import type { Actor } from '../../../actors/Actor';
import type { AttributeAdds } from '../../../effects/BuffBase';
import type { FactorRule } from '../../FactorRule';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

const AURA = '2d/animNode/prefab/517_buff_kb_';

/** Undying rage: in place of dying the hero rages at 1 HP, unhurt, and then heals for each enemy that he killed. */
export class SkillTalentBuMieFenNu extends SkillBase {
  @param(0) lockBloodDuration = 0;
  @param(1) damageIncreaseRatio = 0;
  @param(2) critIncreaseRatio = 0;
  @param(3) critDamageIncreaseRatio = 0;
  @param(4) killBloodRatio = 0;
  @param(5) skillCd = 0;
  bSkilling = false;
  /** Seconds; they run from the end of the rage. */
  restCd = 0;
  /** Seconds of rage left. */
  lockBloodTime = 0;
  accumulatedKillCount = 0;
  private aura: (Actor | undefined)[] = [];

  protected override adds: AttributeAdds = {
    CRITICAL_RATIO: () => (this.bSkilling ? this.critIncreaseRatio : 0),
    CRITICAL_DAMAGE: () => (this.bSkilling ? this.critDamageIncreaseRatio : 0),
  };
  protected override factors: FactorRule[] = [
    { when: () => this.bSkilling, value: () => this.damageIncreaseRatio },
  ];

  override isInvincible(): boolean {
    return this.bSkilling;
  }
  override onDeathBeforeEffect(): void {
    if (this.bSkilling) this.actor.hp = 1;
    else this.tryTriggerSkill();
  }
  override onKillAfterEffect(): void {
    if (this.bSkilling) this.accumulatedKillCount++;
  }

  /** A rage without a duration would never end, so there is none. */
  tryTriggerSkill(): boolean {
    // A refusal leaves the HP alone, so a death during the cooldown goes ahead.
    if (this.restCd > 0 || this.lockBloodDuration <= 0) return false;
    this.playSound('anger');
    this.setRaging(true);
    this.restCd = this.skillCd;
    this.lockBloodTime = this.lockBloodDuration;
    this.actor.hp = 1;
    this.accumulatedKillCount = 0;
    this.showAura();
    return true;
  }

  override onUpdate(dt: number): void {
    if (!this.bSkilling) {
      if (this.restCd > 0) this.restCd -= dt;
      return;
    }
    this.lockBloodTime -= dt;
    if (this.lockBloodTime > 0) return;
    // With 1000 HP, a ratio of 0.1 and two kills this heals 200, which brings a hero at 1 HP to
    // 201.
    this.actor.recoverHp(this.actor.HP * this.killBloodRatio * this.accumulatedKillCount);
    this.setRaging(false);
    this.clearSkillEff();
  }

  override updateShowBuffParams(): void {
    const { restCd, skillCd } = this;
    this.showIcon('bu_mie_de_fen_nu', {
      bActive: restCd <= 0 || this.bSkilling,
      rest: restCd > 0 ? (skillCd - restCd) / skillCd : 0,
      active: this.lockBloodTime / this.lockBloodDuration,
    });
  }

  override clearSkillEff(): void {
    for (const effect of this.aura) effect?.destroy();
    this.aura.length = 0;
  }

  private setRaging(bRaging: boolean): void {
    this.bSkilling = bRaging;
    // The bonuses read `bSkilling`, so the attributes are marked after the flag has changed.
    this.markAttributes();
  }

  private showAura(): void {
    // Old effects are destroyed before the list is replaced, since nothing here could reach them
    // afterwards.
    this.clearSkillEff();
    this.aura = [
      this.actor.effect({ prefab: `${AURA}bottom`, mode: LIFE_EFFECT_MODE.FOLLOW_ACTOR_BACK }),
      this.actor.effect({ prefab: `${AURA}top` }),
    ];
  }
}
