/*
 * Deals the demon blade's hits and puts its marks on the targets. Every hit starts from one set of
 * defaults and goes through the hero's attack process with parameters of its own. The hero's other
 * skills, the locks and talents, are looked up when a hit is made, and each one found adds its
 * part: a kill, a follow-up hit, a debuff or more toughness damage. A slash may lead on to a
 * special hit on the same target.
 */
import { MAX_SEARCH_RANGE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import { type Blow, fillBlow } from '../../../effects/blow';
import { ensureBuff, findBuff } from '../../../effects/ensureBuff';
import { isCommonOrElite } from './bladeChecks';
import type { skillWuHunYaoDao } from './skillWuHunYaoDao';

const FIRST_MARK = 'DebuffZhan';
const BREAKS_ANY_TOUGHNESS = 9999;
/** The factors of a slash and of a special hit when the entry gives 0. */
const PLAIN_SLASH = 1;
const PLAIN_SPECIAL = 5;

/** The hits and marks of the demon blade. Each hit is a normal attack of the hero. */
export class BladeBlows {
  private readonly hero: FightActor;

  constructor(private readonly skill: skillWuHunYaoDao) {
    this.hero = skill.actor;
  }

  enemiesInView(): FightActor[] {
    return this.hero.controller.getEnemiesByRange(this.hero, MAX_SEARCH_RANGE, true);
  }
  /** Whether lock 5 has had the slashes that its stronger mark asks for. */
  isInMieMode(): boolean {
    const lock = this.skill.skillOf('SKILL_WU_HUN_YAO_DAO_SUO5');
    // False without the lock. With a `debuffCount` of 10, nine slashes are not enough and the
    // tenth is; the count itself is kept by the skill.
    return !!lock && this.skill.totalAtkCount >= lock.debuffCount;
  }

  slash(target: FightActor): void {
    const { hero } = this;
    // Marked before the blow is dealt, so the target already carries the mark while the damage is
    // worked out.
    this.mark(target);
    const params = this.blow({ key: 'YaoDao_atk1', factor: this.skill.phase1DamageRatio || PLAIN_SLASH });
    // Decided before the attack, since the parameters carry the kill into it.
    if (this.skill.skillOf('SKILL_WU_HUN_YAO_DAO_SUO2')?.tryTriggerKill(target)) params.bKill = true;
    hero.attackProcess(target, params);
    const talent = this.skill.skillOf('SKILL_WU_HUN_YAO_DAO_TALENT6');
    // With a ratio of 0.3 a draw of 0.29 triggers and one of 0.3 does not. The extra hit comes
    // after the slash and needs lock 1 to do anything.
    if (talent && hero.gameContext.qvMath.random('妖刀') < talent.triggerRatio) this.doOnceSpecialAtk(target);
    this.showHit('2d/animNode/prefab/517_zhan_hit_01', target);
  }

  /** One knife hits every enemy in view. */
  doOnceKnifeAtk(knifeFactor: number): void {
    const source = this.hero;
    // A factor of 0 falls back on the skill's ratio; unlike the special hit, there is no fixed
    // number behind that.
    const factor = knifeFactor || this.skill.phase2BaseDamageRatio;
    const stacking = this.skill.skillOf('SKILL_WU_HUN_YAO_DAO_TALENT10');
    const breaking = this.skill.skillOf('SKILL_WU_HUN_YAO_DAO_SUO4');
    for (const enemy of this.enemiesInView()) {
      // New parameters for each enemy, as the toughness set below must not carry over to the next
      // one.
      const params = this.blow({ key: 'YaoDao_OnceKnifeAtk', factor, hurtTypes: ['YAO_ZHAN_MIE'] });
      if (stacking) ensureBuff(enemy, stacking.debuffId, { source, again: 'layer' });
      if (breaking && isCommonOrElite(enemy)) params.toughness = BREAKS_ANY_TOUGHNESS;
      source.attackProcess(enemy, params);
      // Put on after the attack, so this knife's first hit on an enemy does not meet it yet, while
      // the stacking debuff above is there before the blow.
      if (breaking) ensureBuff(enemy, 'DebuffYaoZhan', { source });
    }
  }

  /** Hits the target, or without one every enemy in view. */
  doOnceSpecialAtk(target?: FightActor): void {
    const lock = this.skill.skillOf('SKILL_WU_HUN_YAO_DAO_SUO1');
    if (!lock) return;
    // Only a description, shared by all targets; each hit fills parameters of its own from it. The
    // extra hurt type is added only when the whole view is hit.
    const blow: Blow = {
      key: 'YaoDao_doOnceSpecialAtk',
      factor: this.skill.phase2BaseDamageRatio || PLAIN_SPECIAL,
      repelDistance: lock.damageRatio,
      hurtTypes: target ? [] : ['YAO_ZHAN'],
    };
    for (const enemy of target ? [target] : this.enemiesInView()) {
      this.hero.attackProcess(enemy, this.blow(blow));
      this.showHit('2d/animNode/prefab/517_zhan_hit_02', enemy);
    }
  }

  private mark(target: FightActor): void {
    const strongerMark = this.isInMieMode() && this.skill.skillOf('SKILL_WU_HUN_YAO_DAO_SUO5')?.debuffEntryId;
    // Falls back on the first mark when the mode is off or the lock names no debuff.
    ensureBuff(target, strongerMark || FIRST_MARK, { source: this.hero });
    // The weaker mark goes only after the stronger one has been put on, so the change leaves no
    // moment without a mark.
    if (strongerMark) findBuff(target, FIRST_MARK)?.destroy();
  }

  /**
   * The caller's values are spread last and win over these defaults, as the special hit's
   * `repelDistance` does over 0.
   */
  private blow(blow: Blow): FightParams {
    return fillBlow(this.hero, {
      origin: 'YAO_ZHAN',
      element: 'ELECTRIC',
      attackType: 'SINGLE',
      repelDistance: 0,
      ...blow,
    });
  }

  private showHit(prefab: string, { x, y, height }: FightActor): void {
    // Placed at half the target's height: y 100 and height 60 give 130.
    this.hero.effect({ prefab, category: 'EFFECT_ADD', life: 1.5, pos: { x, y: y + height / 2 } });
  }
}
