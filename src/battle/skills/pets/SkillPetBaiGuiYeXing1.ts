/*
 * Answers each blow marked BAI_GUI with an explosion on the same enemy. The element of the role's
 * variant picks the effect and goes into the new blow, whose fixed damage is a share of the first:
 * 100 at a ratio of 0.3 gives 30.
 */
import { HURT_TYPE } from '../../../config/Const';
import type { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import { variantElement } from '../hero/weapon/variants';
import { param } from '../param';
import { PetBlast } from './PetBlast';

const EFFECTS = { NONE: 'bgyx_hit_jichu', POISON: 'bgyx_hit_du', ELECTRIC: 'bgyx_hit_lei' };

/** Each strike of a ghost explodes on its enemy, for a share of its damage. */
export class SkillPetBaiGuiYeXing1 extends PetBlast {
  @param(0) explosionRatio = 0;

  override onAttackAfterEffect(
    enemy: FightActor,
    { hurtTypes, position, attackValue = 0 }: FightParams,
  ): void {
    if (!hurtTypes.includes(HURT_TYPE.BAI_GUI)) return;
    const element = variantElement(this.role, 'BaiGuiYeXing') ?? 'NONE';
    this.showBlast(EFFECTS[element], position);
    // A blow without an attack value counts as 0.
    const fixDamage = attackValue * this.explosionRatio;
    this.role.attackProcess(
      enemy,
      this.blow({ origin: 'BAI_GUI_EXPLOSION', fixDamage, element, at: undefined }),
    );
  }
}
