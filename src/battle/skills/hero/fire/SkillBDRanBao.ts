/*
 * After a blow lands, it checks that the blow was a fire skill and that the target carries enough
 * poison, then builds a blast record and lets the poison detonate with it. Other runes are looked
 * up at that moment and change the record, the layers kept or the debuff that follows; one that
 * the hero lacks changes nothing.
 */
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import { fillBlow } from '../../../effects/blow';
import type { DebuffPoisoning } from '../../../effects/buffs/DebuffPoisoning';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** The ignition blast: a fire skill sets off the poison of its target, which deals all its ticks at once. */
export class SkillBDRanBao extends SkillBase {
  @param(0) damagePercent = 0;
  /** The poison layers that the target needs. */
  @param(1) explodeLayer = 0;

  override onAttackAfterEffect(target: FightActor, fireBlow: FightParams): void {
    if (!fireBlow.hurtTypes.includes('SKILL') || !fireBlow.attackAttributeTypes.includes('FIRE')) return;
    const poison = target.getAbnormalDebuff('POISONING') as DebuffPoisoning | undefined;
    // Exactly explodeLayer layers are enough: with 3 required, 3 explode and 2 do not.
    if (!poison || poison.level < this.explodeLayer) return;

    const blast = this.prepareBlast(fireBlow);
    const keepRatio = this.skillOf('SKILL_BD_CAN_DU')?.getRetainLayerRatio() ?? 0;
    const allEvil = this.skillOf('SKILL_BD_WAN_E_RAN_BAO');
    // Asked before the poison explodes, since the answer depends on its level.
    const bAllEvil = !!allEvil?.tryTrigger(target);
    if (allEvil && bAllEvil) {
      blast.originHurtType = 'WAN_EXPLOSIVE';
      blast.factors.push({ k: allEvil.entryId, v: allEvil.getExplosionDamageRatio(), bStright: true });
    }
    poison.explosive(keepRatio, blast, bAllEvil);

    const prefab = bAllEvil ? 'game/effRune/ranBao2' : 'game/effRune/ranBao';
    this.actor.spineEffect({ prefab, pos: target, anim: 'shang', loop: false });
    this.playSound('explosive');
    this.skillOf('SKILL_BD_HUO_DU_YI_CHANG')?.tryAddDebuff(target);
  }

  /** Begins the record of the blast; the poison's `explosive` completes it. */
  private prepareBlast(fireBlow: FightParams): FightParams {
    const { actor } = this;
    const blast = fillBlow(actor, { origin: 'EXPLOSIVE' });
    const { factors } = blast;
    factors.push({ k: this.entryId, v: this.damagePercent });
    // A fire skill of strength 2, between bounds of 1 and 3, lies halfway from 0.25 to 0.75 and
    // adds a factor of 0.5.
    const bySkill = this.skillOf('SKILL_BD_RAN_BAO_ZENG_FU');
    if (bySkill)
      factors.push({ k: bySkill.entryId, v: bySkill.calcFactor(actor.calcEntryAtkFinalFactor(fireBlow)) });
    const byFire = this.skillOf('SKILL_BD_HUO_XI_ZENG_FU');
    if (byFire) factors.push({ k: byFire.entryId, v: byFire.calcFactor() });
    return blast;
  }
}
