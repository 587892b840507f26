/*
 * Builds and deals the lightning strikes that skills ask for. A request becomes a blow with the
 * inherited factors and the strike's own, may be upgraded, is strengthened by the source's runes
 * and is then dealt as an elemental attack. The runes that react to a strike are told last, so
 * what they add to the target counts from the next one. Nothing is kept from one strike to the
 * next.
 */
import { HURT_TYPE } from '../../../../config/Const';
import type { DamageFactor } from '../../../actors/fight/DamageFactor';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import { fillBlow } from '../../../effects/blow';
import type { GameController } from '../../../runtime/GameController';

/**
 * One empty list serves as the default for all calls; it is readonly because anything pushed into
 * it would turn up in later strikes.
 */
const NONE: readonly never[] = [];

const STRIKE_EFFECT = 'game/effRune/leiJi';
const THUNDERCLAP_EFFECT = 'game/effRune/hongLei';
const THUNDERSTORM_EFFECT = 'game/effRune/leiBao';

/** Resolves every lightning strike of a battle, so that the same runes shape it whoever has asked for it. */
export class SkillBDLeiJiSystem {
  controller!: GameController;

  init(controller: GameController): void {
    this.controller = controller;
  }

  /** `inherited` and `hurtTypes` come from the blow that the strike follows. */
  triggerLeiJi(
    source: FightActor,
    target: FightActor,
    mainFactor: DamageFactor,
    inherited: readonly DamageFactor[] = NONE,
    hurtTypes: readonly HURT_TYPE[] = NONE,
  ): void {
    const strike = fillBlow(source, { origin: HURT_TYPE.LIGHTNING_HIT, element: 'ELECTRIC' });
    // The attack adds the fighter's base factors again.
    for (const factor of inherited) if (!factor.k.startsWith('BASE_')) strike.factors.push(factor);
    // The strike type keeps SkillBDLeiJi from answering this blow with a further demon blade
    // strike, even when the blade's own type is inherited here.
    strike.hurtTypes.push(HURT_TYPE.LIGHTNING_HIT, ...hurtTypes);
    strike.factors.push(mainFactor);
    // upgrade does more than name the effect: it draws the chance and changes the strike. It has
    // to run once per strike and before the attack, whatever is shown.
    this.show(source, target, this.upgrade(strike));
    this.strengthen(strike, target);
    source.elementalAttackProcess(target, strike);
    this.tellRunes(source, target);
  }

  /** A strike may become a thunderclap, and that a thunderstorm. Answers the effect of what it is now. */
  private upgrade(strike: FightParams): string {
    const { skillSystem } = strike.attackSource;
    const clap = skillSystem.getSkillByEntryLogicId('SKILL_BD_HONG_LEI');
    // Reads the hurt types, which must be complete by now, since an inherited demon blade type can
    // raise the chance.
    if (!clap?.tryTriggerHongLei(strike.hurtTypes)) return STRIKE_EFFECT;
    strike.originHurtType = HURT_TYPE.HONG_LEI;
    // Joins the main factor in the list and does not replace it.
    strike.factors.push({ k: clap.entryId, v: clap.getFactor(), bStright: true });

    const storm = skillSystem.getSkillByEntryLogicId('SKILL_BD_ZHONG_JI_LEI_BAO');
    // Asked only after a thunderclap has come about, so the storm's chances depend on the clap's.
    if (!storm?.isCanTrigger(strike.hurtTypes)) return THUNDERCLAP_EFFECT;
    strike.originHurtType = HURT_TYPE.ZONG_JI_LEI_BAO;
    // The storm keeps the thunderclap's factor and adds its own; just the origin type is replaced.
    strike.factors.push({ k: storm.entryId, v: storm.tryConsumeKuangLeiValue(), bStright: true });
    return THUNDERSTORM_EFFECT;
  }

  private strengthen(strike: FightParams, target: FightActor): void {
    const { skillSystem } = strike.attackSource;
    const brand = skillSystem.getSkillByEntryLogicId('SKILL_BD_LEI_DIAN_LAO_YIN');
    // Read before tellRunes adds the brand of this strike: with two brands at 0.1 the factor is
    // 1.2, and the third brand helps the next strike.
    if (brand) strike.factors.push({ k: brand.entryId, v: brand.getDamageRatio(target), bStright: true });
    const blade = skillSystem.getSkillByEntryLogicId('SKILL_WU_HUN_YAO_DAO_TALENT9');
    if (blade?.isInSkillActive())
      strike.factors.push({ k: blade.entryId, v: blade.getLightningDamageRatio() });
    const critical = skillSystem.getSkillByEntryLogicId('SKILL_BD_LEI_BAO');
    if (!critical) return;
    // Without this rune the strike keeps the critical settings that fillBlow gave it.
    strike.bCanCritical = true;
    strike.criticalDamageReduceRatio = critical.getCriticalDamageReduceRatio();
  }

  /** Called after every strike, also one that was parried or has killed. */
  private tellRunes({ skillSystem }: FightActor, target: FightActor): void {
    // Each rune is optional, and a missing one is passed over without holding up the rest.
    skillSystem.getSkillByEntryLogicId('SKILL_BD_MA_BI')?.tryNumbEnemy(target);
    skillSystem.getSkillByEntryLogicId('SKILL_BD_LEI_DIAN_LAO_YIN')?.addEnemyCount(target);
    skillSystem.getSkillByEntryLogicId('SKILL_BD_LEI_DIAN_GUO_ZAI')?.onTriggerLeiJi();
    skillSystem.getSkillByEntryLogicId('SKILL_BD_DIAN_HUO_HUA')?.tryTriggerElectricSpark(target);
    skillSystem.getSkillByEntryLogicId('SKILL_BD_HUO_HUA_JIAN_SHE')?.triggerSputtering(target);
  }

  private show(source: FightActor, { x, y }: FightActor, prefab: string): void {
    const bPlain = prefab === STRIKE_EFFECT;
    // Comes before the check below, so the sound is asked for even where no effect is made.
    source.gameContext.mgrSound_play(bPlain ? 'lightning_strike' : 'thunderstorm');
    if (source.bOnlyLogicMain) return;
    // One unit lower, the bolt is drawn in front of the target.
    const anim = bPlain ? 'skill' : 'skill_top';
    source.spineEffect({ prefab, anim, loop: false, category: 'ROLE', pos: { x, y: y - 1 } });
    if (bPlain) return;
    // The stronger strikes are drawn in two halves, this one in the back layer at the target's
    // real position.
    source.spineEffect({
      prefab,
      anim: 'skill_bottom',
      loop: false,
      category: 'EFFECT_BACK',
      life: 2,
      pos: { x, y },
    });
  }
}
