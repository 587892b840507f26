/*
 * Adds ICE to the hero's attacks while active, and gives ice a damage bonus and a chance of
 * frostbite. onSetParam works out the duration that start later uses, and onAttackBeforeEffect
 * changes the element list of the attack itself.
 */
import type { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import type { FactorRule } from '../FactorRule';
import { param } from '../param';
import { LastingProp } from './LastingProp';

/** The frost whetstone: the hero's blows are of ice for a while, and ice bites harder. */
export class PropHanShuangDiShi extends LastingProp {
  @param(0) baseDuration = 0;
  @param(1) baseDamageRatio = 0;
  /** Whether skills turn to ice, too. */
  @param(2) bSkills = false;
  @param(3) frostbiteRatio = 0;
  @param(4) damageScale = 0;
  @param(5) durationScale = 0;

  protected override factors: FactorRule[] = [
    {
      element: 'ICE',
      value: () => this.baseDamageRatio * this.damageScale,
      after: (target) => this.tryFrostbite(target),
    },
  ];

  override onSetParam(): void {
    // 10 seconds at a scale of 1.5 last 15; a product of 0 would never end.
    this.duration = this.baseDuration * this.durationScale;
  }

  override triggerSkill(): boolean {
    this.start();
    this.playPorpEff();
    return super.triggerSkill();
  }

  override onAttackBeforeEffect(target: FightActor, fightParams: FightParams): void {
    // An inactive prop skips the base method, too.
    if (!this.isActive()) return;
    const { attackAttributeTypes: elements, hurtTypes, skillType } = fightParams;
    const bTurned = hurtTypes.includes('NORMAL') || (this.bSkills && skillType !== undefined);
    // ICE goes in before the base method runs, and not twice, since a doubled element gets two
    // chances to leave its state.
    if (bTurned && !elements.includes('ICE')) elements.push('ICE');
    super.onAttackBeforeEffect(target, fightParams);
  }

  private tryFrostbite(target: FightActor): void {
    if (this.chance('寒霜砥石', this.frostbiteRatio))
      this.actor.addAbnormalDebuffToEnemy('FROSTBITE', target, 1);
  }

  override updateShowBuffParams(): void {
    const [left, whole] = this.getActiveProgress();
    const bActive = this.isActive() && left > 0;
    // 3 of 12 seconds left shows as 0.25.
    this.showIcon('han_shuang_di_shi', { bActive, active: bActive ? left / whole : 0 });
  }

  override playPorpEff(): void {
    this.showLoop({ prefab: 'game/effProp/prop16', offsetY: this.role.height / 2 });
  }
}
