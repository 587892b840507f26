/*
 * Weakens enemies under the banners and cuts the damage to the hero while he stands in one.
 * onUpdate gathers the enemies in range, gives them the debuffs they lack and releases those that
 * have left. The debuffs have no end of their own, so the set of affected enemies is what lets
 * this skill take them off again.
 */
import { PROP_ID } from '../../../config/Const';
import { db } from '../../../config/db';
import type { FightActor } from '../../actors/fight/FightActor';
import { ensureBuff, findBuff } from '../../effects/ensureBuff';
import type { FactorRule } from '../FactorRule';
import { param } from '../param';
import { PlantedProp } from './PlantedProp';
import { standsIn } from './standsIn';

const INJURED = 'DebuffFengBaoInjuredIncrease';
const SLOWED = 'DebuffFengBaoReduceSpeed';
const SLUGGISH = 'DebuffFengBaoReduceRapid';
const ENDLESS = -1;

/** The storm banner weakens the enemies under it and shelters the hero. */
export class PropFengBaoQiZhi extends PlantedProp {
  /** The damage increase for more enemies than the table knows; 0 turns every increase off. */
  @param(1) hurtIncreaseRatio = 0;
  @param(3) speedReduceRatio = 0;
  @param(4) rapidReduceRatio = 0;
  @param(5) damageReduction = 0;
  protected readonly propId = PROP_ID.FengBaoQiZhi;
  protected readonly sound = 'storm_banner';
  /** The enemies that carry its debuffs. */
  private readonly affected = new Set<FightActor>();
  private readonly gathered = new Set<FightActor>();

  protected override factors: FactorRule[] = [
    {
      hook: 'onHitBeforeEffect',
      when: () => this.damageReduction > 0 && standsIn(this.role, this.controller.banners),
      value: () => 1 - this.damageReduction,
      bStright: true,
    },
  ];

  override onUpdate(): void {
    const { affected, gathered } = this;
    const banners = this.controller.banners.items;
    // Without a banner the update must still run once more, to release the enemies that carry
    // debuffs.
    if (!banners.length && !affected.size) return;
    // An enemy under two banners counts once, because a set holds it once.
    for (const banner of banners) for (const enemy of banner.getEnemiesInRange()) gathered.add(enemy);
    // Text, because weaken compares it strictly with the first parameter of the buff.
    const increase = String(this.getHurtIncrease(gathered.size));
    for (const enemy of gathered) this.weaken(enemy, increase);
    for (const enemy of affected) if (!gathered.has(enemy)) this.release(enemy);
    gathered.clear();
  }

  override clearSkillEff(): void {
    for (const enemy of this.affected) this.release(enemy);
  }

  private getHurtIncrease(count: number): number {
    let best: number | undefined;
    db.foreach_from_feng_bao_qi_zhi_hurt_increase_db((_key, { id, hurtIncreaseRatio }) => {
      // With rows 1, 2 and 3 worth 0.3, 0.2 and 0.1, two enemies give 0.2; four find no row and
      // get hurtIncreaseRatio.
      if (id >= count && (best === undefined || hurtIncreaseRatio > best)) best = hurtIncreaseRatio;
    });
    return best ?? this.hurtIncreaseRatio;
  }

  private weaken(enemy: FightActor, increase: string): void {
    // Given again when the number of enemies changes the increase; the other two are constant and
    // given only when missing.
    if (this.hurtIncreaseRatio > 0 && findBuff(enemy, INJURED)?.params[0] !== increase) {
      this.give(enemy, INJURED, increase);
    }
    if (this.speedReduceRatio > 0 && !findBuff(enemy, SLOWED))
      this.give(enemy, SLOWED, this.speedReduceRatio);
    if (this.rapidReduceRatio > 0 && !findBuff(enemy, SLUGGISH))
      this.give(enemy, SLUGGISH, this.rapidReduceRatio);
    this.affected.add(enemy);
  }

  private give(enemy: FightActor, entryId: string, value: string | number): void {
    ensureBuff(enemy, entryId, { source: this.role, again: 'refresh', params: [value, ENDLESS] });
  }

  private release(enemy: FightActor): void {
    this.affected.delete(enemy);
    // An enemy that is gone leaves the set, and its buffs are not touched.
    if (!enemy.isValid) return;
    for (const entryId of [INJURED, SLOWED, SLUGGISH]) {
      const buff = findBuff(enemy, entryId);
      if (buff) buff.life = 0;
    }
  }
}
