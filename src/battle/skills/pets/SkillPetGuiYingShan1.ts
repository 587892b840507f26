/*
 * Shows a blast in the hero's element and strikes whoever stands in a box around it. Everything
 * happens inside one call of tryAddEff, and nothing is kept between calls.
 */
import type { XY } from '../../../platform/math/points';
import { variantElement } from '../hero/weapon/variants';
import { param } from '../param';
import { PetBlast } from './PetBlast';

const BOX = { width: 500, height: 400 };
const EFFECTS = { NONE: 'gys_jichu', POISON: 'gys_du', FIRE: 'gys_fire' };

/** A blast where the flash is going to end. It strikes when the flash begins. */
export class SkillPetGuiYingShan1 extends PetBlast {
  @param(0) factor = 0;

  tryAddEff({ x, y }: Readonly<XY>, forward: number): void {
    const { factor, role } = this;
    const centre = { x, y: y + role.height / 2 };
    const element = variantElement(role, 'GuiYingShan');
    const effect = this.showBlast(EFFECTS[element ?? 'NONE'], centre, 'EFFECT_BACK');
    if (effect) effect.scaleX = forward;
    for (const enemy of this.controller.getEnemiesByRangeXAndY(centre, BOX.width, BOX.height)) {
      // Built anew for each enemy, because addPetFactors writes the factors of other pet skills
      // into the blow.
      const blow = this.blastBlow({ factor, element, skillType: 'MAIN_WEAPON' });
      this.skillOf('SKILL_WEAPON_GUI_YING_SHAN')?.addPetFactors(blow);
      role.attackProcess(enemy, blow);
    }
  }
}
