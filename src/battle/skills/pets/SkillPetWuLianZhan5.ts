/*
 * Answers a hit of type PET_WU_LIAN_ZHAN5 with an explosion at a random point near the struck
 * enemy. The enemies in its square take a blow whose damage is a share of the hit that caused it.
 * The three draws share one draw name and come in the order x, y, size.
 */
import { HURT_TYPE } from '../../../config/Const';
import type { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import { variantElement } from '../hero/weapon/variants';
import { param } from '../param';
import { PetBlast } from './PetBlast';

const DRAW = 'SkillPetWuLianZhan5';
const SCATTER = 50;
const SIZE = 200;
const EFFECTS = { NONE: 'wyz_jichu', FIRE: 'wyz_fire', ELECTRIC: 'wyz_lei' };

/** The hits that the five-fold slash marks explode near their enemy, for a share of their damage. */
export class SkillPetWuLianZhan5 extends PetBlast {
  @param(1) explosionRatio = 0;

  override onAttackAfterEffect(struck: FightActor, { hurtTypes, attackValue = 0 }: FightParams): void {
    if (!hurtTypes.includes(HURT_TYPE.PET_WU_LIAN_ZHAN5)) return;
    const { role } = this;
    const { qvMath } = role.gameContext;
    const centre = {
      x: struck.x + qvMath.random_a2b(-SCATTER, SCATTER, DRAW),
      y: struck.y + struck.height / 2 + qvMath.random_a2b(-SCATTER, SCATTER, DRAW),
    };
    // One scale from 0.9 to 1.1 serves the art and the square, so 200 becomes at most 220.
    const scale = qvMath.random_a2b(9, 11, DRAW) / 10;
    const element = variantElement(role, 'WuLianZhan') ?? 'NONE';
    this.showBlast(EFFECTS[element], centre)?.setScale(scale, scale);
    for (const enemy of this.controller.getEnemiesByRangeXAndY(centre, SIZE * scale, SIZE * scale)) {
      // Without PET_WU_LIAN_ZHAN5 among its hurt types, the blow cannot start a further explosion.
      const blow = this.blastBlow({
        origin: 'PET_WU_LIAN_ZHAN_EXPLOSION',
        hurtTypes: [HURT_TYPE.NORMAL_EFFECT],
        fixDamage: attackValue * this.explosionRatio,
        element,
      });
      // Listed twice, the element has two chances to leave its state behind.
      if (element !== 'NONE') blow.attackAttributeTypes.push(element);
      role.attackProcess(enemy, blow);
    }
  }
}
