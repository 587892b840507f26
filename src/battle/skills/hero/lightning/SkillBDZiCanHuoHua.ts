import { WeightedSparks } from './WeightedSparks';

/** Self-harm sparks: every hit that the hero takes scatters sparks around him. */
export class SkillBDZiCanHuoHua extends WeightedSparks {
  override onHitAfterEffect(): void {
    this.scatter(this.actor, '自残火花');
  }
}
