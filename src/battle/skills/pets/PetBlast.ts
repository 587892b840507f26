import { type ACTOR_CATEGORY, HURT_TYPE } from '../../../config/Const';
import type { XY } from '../../../platform/math/points';
import type { Actor } from '../../actors/Actor';
import type { FightParams } from '../../actors/fight/FightParams';
import type { Blow } from '../../effects/blow';
import { PetSkill } from './PetSkill';

export const PET_EFFECTS = '2d/animNode/prefab/517_';
const SHOWN_S = 2;

/** A pet skill that adds blasts to its weapon skill. Their hurt types set off no further blasts. */
export abstract class PetBlast extends PetSkill {
  protected showBlast(name: string, pos: Readonly<XY>, category?: ACTOR_CATEGORY): Actor | undefined {
    return this.role.effect({ prefab: PET_EFFECTS + name, life: SHOWN_S, pos, category });
  }

  /** The blow for one enemy in the blast; `hurtTypes` are marks beyond the usual two. */
  protected blastBlow({ hurtTypes = [], ...more }: Blow): FightParams {
    const marks = [HURT_TYPE.SKILL, HURT_TYPE.DIRECT_DAMAGE, ...hurtTypes];
    return this.blow({ hurtTypes: marks, attackType: 'GROUP', ...more });
  }
}
