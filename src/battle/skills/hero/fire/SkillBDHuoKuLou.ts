/*
 * On a kill whose blow counts as EXPLOSIVE, it links a skull to the hero, places it where the
 * enemy fell and hands over this rune's three numbers.
 */
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import type { HuoKuLou } from '../../../effects/fieldobjects/HuoKuLou';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** An enemy that a blast kills rises as a burning skull. */
export class SkillBDHuoKuLou extends SkillBase {
  @param(0) explodeDamageRatio = 0;
  @param(1) explodeRange = 0;
  @param(2) burnLayer = 0;

  override onKillAfterEffect(killed: FightActor, { hurtTypes }: FightParams): void {
    if (!hurtTypes.includes('EXPLOSIVE')) return;
    const skull = this.controller.addLinkActor<HuoKuLou>(this.actor, 'HuoKuLou');
    // No skull may come back; then both calls are skipped.
    skull?.setPosition(killed.x, killed.y);
    skull?.setParam(this.explodeDamageRatio, this.explodeRange, this.burnLayer);
  }
}
