import { param } from '../../param';
import { ResonancePair } from './ResonancePair';

export class SkillGongMingLeiWu extends ResonancePair {
  @param(1) factor = 0;

  protected readonly gateState = 'ELECTRIFY';
  protected override factors = [
    this.onWeaponHit('ELECTRIC', {
      after: (enemy, fightParams) => {
        fightParams.toughness = enemy.toughness;
      },
    }),
  ];

  /** The factor of lightning that strikes an electrified enemy, however few its layers. */
  getFactor(): number {
    return this.factor;
  }
}
