import type { FightActor } from '../../../actors/fight/FightActor';
import { WeightedSparks } from './WeightedSparks';

/** Spark splash: every strike scatters sparks around its enemy. */
export class SkillBDHuoHuaJianShe extends WeightedSparks {
  triggerSputtering(enemy: FightActor): void {
    this.scatter(enemy, '火花溅射');
  }
}
