import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Embers of life: a kill by a blast gives mana back. */
export class SkillBDShengMingYuJin extends SkillBase {
  @param(0) recoverMpRatio = 0;

  override onKillAfterEffect(_killed: FightActor, { hurtTypes }: FightParams): void {
    const { actor } = this;
    if (hurtTypes.includes('EXPLOSIVE')) actor.recoverMp(actor.MP * this.recoverMpRatio);
  }
}
