import type { FightActor } from '../../../actors/fight/FightActor';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** The all-evil blast: on a heavily poisoned enemy, the layers of its other states blow up as poison too. */
export class SkillBDWanERanBao extends SkillBase {
  @param(0) transferNeedPoisonLayers = 0;
  /** As how many poison layers each other layer counts. */
  @param(1) transferDebuffLayers = 0;
  @param(2) explosionDamageRatio = 0;

  tryTrigger(enemy: FightActor): boolean {
    const poison = enemy.getAbnormalDebuff('POISONING');
    return !!poison && poison.level > this.transferNeedPoisonLayers;
  }
  getTransferDebuffLayers(): number {
    return this.transferDebuffLayers;
  }
  getExplosionDamageRatio(): number {
    return this.explosionDamageRatio;
  }
}
