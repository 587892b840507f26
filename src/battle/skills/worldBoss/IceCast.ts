import { MonsterCast } from '../monsters/MonsterCast';
import { param } from '../param';

/** A cast of the world boss whose blows leave frostbite and may freeze. */
export abstract class IceCast extends MonsterCast {
  @param(0) frostbiteLayer = 0;
  @param(1) freezeProb = 0;
  @param(2) freezeDuration = 0;

  /** Every blow that lands takes the draw, also when its target cannot be frozen. */
  protected strikeWithFrost(shape: string, draw: string, factor: number): void {
    const { monster } = this;
    for (const target of this.strike(shape, { factor })) {
      monster.addAbnormalDebuffToEnemy('FROSTBITE', target, this.frostbiteLayer);
      if (this.chance(draw, this.freezeProb))
        monster.addControlToEnemy('FREEZE', target, this.freezeDuration);
    }
  }
}
