/*
 * Deals poison damage to its carrier in ticks, with strength and pace shaped by the layers, by
 * other debuffs on the carrier and by the skills that `skillOf` finds. Each update runs the tick,
 * the base update and the triggers, then renews the minimum layer count. Ticks and the explosion
 * share `calcFactor`, so a bonus added there counts for both. The explosion also reads the tick
 * interval to turn a full duration into one blow.
 */
import { HURT_TYPE } from '../../../config/Const';
import type { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import type { Coupled, CoupledSkills } from '../../skills/CoupledSkills';
import { AbnormalDebuff, resonance } from '../AbnormalDebuff';
import type { AttributeAdds } from '../BuffBase';
import { fillBlow } from '../blow';
import type { DebuffDuLiangJiaJu } from './DebuffDuLiangJiaJu';
import type { DebuffDuSuBiaoJi } from './DebuffDuSuBiaoJi';

/** Parameters: damage factor per layer, duration, max layers, fall-off gap, damage interval. */
export class DebuffPoisoning extends AbnormalDebuff {
  static override readonly rules = { life: 1, resisted: true, maxLevel: 2, subGap: 3, debuff: true };

  static override readonly triggers = [
    resonance('SKILL_GONG_MING_DU3', {
      interval: (skill) => skill.getInterval(),
      bReset: true,
      consume: (skill) => skill.getConsumeLayer(),
      act: (skill, carrier) => skill.triggerHurt(carrier),
    }),
  ];

  protected override adds: AttributeAdds = {
    // Negative, so it lowers healing; without the skill it adds nothing.
    RECOVER_HP_INCREASE_RATIO: () => -(this.skillOf('SKILL_BD_DU_NAI')?.getReduceEffectPercent() ?? 0),
    // A base of 200, a ratio of 0.05 and 3 layers give -30.
    SPEED: (base) =>
      -base * (this.skillOf('SKILL_BD_SHEN_JING_MA_BI')?.getReduceMoveSpeedRatio() ?? 0) * this.level,
    RAPID: (base) =>
      -base * (this.skillOf('SKILL_BD_SHEN_JING_MA_BI')?.getReduceRapidRatio() ?? 0) * this.level,
  };

  override onSetSource(): void {
    this.raiseCapBy('SKILL_GONG_MING_BASE_DU', (skill) => skill.getPoisonLayer());
  }

  override update(dt: number): void {
    // A dead carrier takes no ticks, and the debuff's own time stands still too.
    if (this.actor.bDead) return;
    this.tickHurt(dt, this.getHurtInterval());
    super.update(dt);
    this.updateTriggers(dt);
    const holder = this.skillOf('SKILL_GONG_MING_DU3');
    // Asked anew on each update, since the skill works the minimum out for this carrier.
    if (holder) this.setMinLayer(holder.entryId, holder.getMinLayer(this.actor));
  }

  override getMaxLevel(): number {
    // The extra stacks are an attribute of the carrier, which the toxin mark raises, so the cap
    // can change while the poison runs.
    return super.getMaxLevel() + this.actor.EXTRA_MAX_POISON_STACKS;
  }

  override onSetLevel(): void {
    this.skillOf('SKILL_GONG_MING_BING_DU')?.updateEnemyExtraFreezeLayer(this.actor, this.level);
  }

  override addLayer(count: number): void {
    if (count === 0) return;
    // A plague skill may use up the layers to raise their limit instead.
    const bSpent = this.skillOf('SKILL_BD_WEN_YI_XIE_DU')?.tryUpEnemyPoisonMaxLayer(this.actor, count);
    // Spent layers reach the base as a count of 0, so they do not raise the level as well.
    super.addLayer(bSpent ? 0 : count);
  }

  /** Seconds between two ticks. */
  getHurtInterval(): number {
    const near = this.skillOf('SKILL_BD_WEN_YI_ZHI_YUAN')?.getPoisonDamageRatio(this.actor) ?? 0;
    const fast = this.skillOf('SKILL_BD_DU_SU_JI_SU')?.getFreqRatio() ?? 0;
    // The bonuses multiply the tick rate, not the interval: an interval of 1 with near 0.5 and
    // fast 1 gives 1 / (1 * 1.5 * 2), about 0.33 seconds.
    return 1 / ((1 / this.num(4, 1)) * (1 + near) * (1 + fast));
  }

  protected override hurt(source: FightActor): void {
    const carrier = this.actor;
    // No factor is passed here, because `calcFactor` adds the base factor along with the bonuses.
    const fightParams = fillBlow(source, { origin: 'POISON', hurtTypes: ['POISON'], element: 'POISON' });
    this.calcFactor(fightParams);
    // Must be set before the blow is handed over in the next step.
    if (this.skillOf('SKILL_BD_DU_SU_ZHAN_SHA')?.isTargetKill(carrier)) fightParams.bKill = true;
    source.abnormalAttackProcess(carrier, fightParams);
    this.skillOf('SKILL_GONG_MING_DU_LEI')?.triggerLightning(carrier, this.level);
    this.skillOf('SKILL_GONG_MING_DU_BING')?.triggerFrostbite(carrier, this.level);
  }

  /** Adds what raises poison damage, in this order. */
  calcFactor(fightParams: FightParams, bWan = false): void {
    const { factors } = fightParams;
    const carrier = this.actor;
    const { buffSystem } = carrier;
    const add = (k: string, v: number): void => void factors.push({ k, v });
    const addOfSkill = <Id extends keyof CoupledSkills>(
      logicId: Id,
      value: (skill: Coupled<Id>) => number,
    ) => {
      const skill = this.skillOf(logicId);
      if (skill) add(skill.entryId, value(skill));
    };

    // The base entry carries `bStright`; the bonuses added through `add` do not.
    factors.push({ k: this.entryId, v: this.num(0) * this.countLayers(bWan), bStright: true });
    // Only the first mark found counts; its own level already scales the increase.
    const mark = buffSystem.getBuffsByEntryLogicId<DebuffDuSuBiaoJi>('DEBUFF_DU_SU_BIAO_JI')[0];
    if (mark) add(mark.entryId, mark.getPoisonDamageIncr());
    const dose = buffSystem.getBuffsByEntryLogicId<DebuffDuLiangJiaJu>('DEBUFF_DU_LIANG_JIA_JU')[0];
    if (dose) add(dose.entryId, dose.getDamageRatio());
    const plague = this.skillOf('SKILL_BD_WEN_YI_ZHI_YUAN');
    // Needs both skills: the plague skill supplies the value, the other one the name of the entry.
    if (plague) addOfSkill('SKILL_BD_SI_WANG_TIAN_ZAI', () => plague.getPoisonDamageIncr(carrier));
    addOfSkill('SKILL_BD_ZHI_MING_DU_SU', (skill) => skill.getPoisonDamageIncr(carrier));
    addOfSkill('SKILL_BD_DU_SU_JIA_SHEN', (skill) => skill.getDamageRatio());
    addOfSkill('SKILL_BD_DU_SU_ZI_CAN', (skill) => skill.getAddDamageRatio());
    addOfSkill('SKILL_BD_DU_SU_BAO_HU', (skill) => skill.getPoisonDamageRatio());
    // This talent counts only while the carrier bears the dragon mark.
    if (buffSystem.getBuffsByEntryLogicId('DEBUFF_LONG_WEI').length > 0) {
      addOfSkill('SKILL_WU_HUN_LONG_XI_TALENT9', (skill) => skill.damageRatio);
    }
    addOfSkill('SKILL_GONG_MING_DU_HUO', (skill) => skill.getPoisonFactor(this.level));
    addOfSkill('SKILL_GONG_MING_DU_WU', (skill) => skill.getPoisonFactor(this.level));
  }

  /**
   * Other ailments count only with `bWan` and the skill present. With 4 poison layers, 2 burn and
   * 3 frostbite layers and a transfer of 0.5, the result is 4 + 5 * 0.5 = 6.5.
   */
  private countLayers(bWan: boolean): number {
    const transfer = bWan && this.skillOf('SKILL_BD_WAN_E_RAN_BAO');
    if (!transfer) return this.level;
    const carrier = this.actor;
    const others =
      (carrier.getAbnormalDebuff('BURN')?.level ?? 0) +
      (carrier.getAbnormalDebuff('ELECTRIFY')?.level ?? 0) +
      (carrier.getAbnormalDebuff('FROSTBITE')?.level ?? 0);
    return this.level + others * transfer.getTransferDebuffLayers();
  }

  /** Strikes once with all ticks of a full duration, after which a share of the layers may stay. */
  explosive(keepRatio: number, fightParams: FightParams, bWan: boolean): void {
    const source = this.attackSource;
    // Without a source nothing is struck and the layers stay as they are.
    if (!source) return;
    fightParams.attackSource = source;
    fightParams.hurtTypes.push(HURT_TYPE.POISON, HURT_TYPE.EXPLOSIVE);
    if (bWan) fightParams.hurtTypes.push(HURT_TYPE.WAN_EXPLOSIVE);
    fightParams.attackAttributeTypes.push('POISON');
    this.calcFactor(fightParams, bWan);
    // Uses the full duration, not the time left, and rounds up: 10 seconds at an interval of 0.3
    // make 34 ticks.
    const ticks = Math.ceil(this.maxLife / this.getHurtInterval());
    fightParams.factors.push({ k: 'explosiveLayer', v: ticks, bStright: true });
    // The blow comes before the layers are cut, since its factors are built from the full level.
    source.abnormalAttackProcess(this.actor, fightParams);
    if (keepRatio > 0) {
      // Rounds down: 5 layers at a ratio of 0.5 leave 2.
      this.level = Math.floor(this.level * keepRatio);
      console.log('燃爆 保留层数比例', keepRatio, '保留层数', this.level);
    } else {
      this.level = 0;
      this.life = 0;
    }
    // The wait for the next tick starts over after the explosion.
    this.hurtTime = 0;
  }
}
