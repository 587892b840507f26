import type { FightActor } from '../../../actors/fight/FightActor';
import { SkillBase } from '../../SkillBase';

const MAX_SPARKS = 6;

/** A rune that scatters some sparks: its parameters are the weights of making 0 to 6 of them. */
export abstract class WeightedSparks extends SkillBase {
  weightArr: { num: number; weight: number }[] = [];

  override onSetParam(): void {
    this.weightArr = Array.from({ length: MAX_SPARKS + 1 }, (_, num) => ({
      num,
      weight: Number(this.params[num]) || 0,
    }));
  }

  /** Without the spark rune it takes no draw. */
  protected scatter(center: FightActor, drawName: string): void {
    const sparks = this.skillOf('SKILL_BD_DIAN_HUO_HUA');
    if (!sparks) return;
    const count =
      this.actor.gameContext.qvMath.RoundTableProbability(this.weightArr, 'weight', drawName)?.num ?? 0;
    for (let i = 0; i < count; i++) sparks.generateElectricSpark(center);
  }
}
