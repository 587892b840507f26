/*
 * Spreads a dead enemy's poison: after the chance succeeds, neighbours in range are shuffled, the
 * poisoned ones put in front, and a random number of them receive a share of its layers.
 */
import type { FightActor } from '../../../actors/fight/FightActor';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

const DRAW = '传染';

/** Contagion: the poison of a killed enemy may pass to others near it, first to those that are poisoned already. */
export class SkillBDChuanRan extends SkillBase {
  @param(0) infectChance = 0;
  @param(1) range = 0;
  @param(2) minInfectNum = 0;
  @param(3) maxInfectNum = 0;
  /** The share of the layers that passes on. */
  @param(4) retainEffectPercent = 0;

  override onKillAfterEffect(killed: FightActor): void {
    const poison = killed.getAbnormalDebuff('POISONING');
    // Without living poison no draw is taken.
    if (!poison?.bAlive || !this.chance(DRAW, this.infectChance)) return;
    const near = this.controller.getEnemiesByRange(
      killed,
      this.range,
      false,
      ({ uuid }) => uuid !== killed.uuid,
    );
    if (!near.length) return;

    const { qvMath } = this.actor.gameContext;
    // Shuffled before the split: filter keeps the order, so the pick stays random within both
    // groups.
    qvMath.shuffle(near, DRAW);
    const candidates = [
      ...near.filter((enemy) => enemy.isInAbnormal('POISONING')),
      ...near.filter((enemy) => !enemy.isInAbnormal('POISONING')),
    ];
    const count = qvMath.random_a2b(
      this.minInfectNum,
      this.maxInfectNum,
      'SkillBDChuanRan.onKillAfterEffect',
    );
    console.log('infectNum', count, 'enemys', candidates.length);
    // Rounded up, so 7 layers at 0.5 pass on 4.
    const layers = Math.ceil(poison.level * this.retainEffectPercent);
    // A negative end would make slice count from the back, so it is raised to 0.
    for (const enemy of candidates.slice(0, Math.max(0, count))) {
      this.actor.addAbnormalDebuffToEnemy('POISONING', enemy, layers);
    }
  }
}
