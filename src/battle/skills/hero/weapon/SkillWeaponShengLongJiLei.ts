/*
 * Queues strikes when triggered and works them off in later updates, one per gap; each strike
 * hands a random enemy in range to the SKILL_BD_LEI_JI skill.
 */
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

const STRIKE_GAP_S = 0.2;

/** Lightning strikes after the slash, one after another. */
export class SkillWeaponShengLongJiLei extends SkillBase {
  @param(0) genElectroCount = 0;
  @param(1) genElectroRange = 0;
  private pending = 0;
  private passedTime = 0;

  override triggerSkill(): boolean {
    // Added, not set, so a trigger during a running series lengthens it.
    this.pending += this.genElectroCount;
    return super.triggerSkill();
  }

  override onUpdate(dt: number): void {
    if (this.pending <= 0) return;
    this.passedTime += dt;
    if (this.passedTime < STRIKE_GAP_S) return;
    this.passedTime = 0;
    // Counted down before the strike, so one that finds no enemy is used up too.
    this.pending--;
    this.strike();
  }

  private strike(): void {
    const hub = this.skillOf('SKILL_BD_LEI_JI');
    if (!hub) return;
    const { controller, role } = this;
    const enemies = controller.getEnemiesByRange(role, this.genElectroRange);
    const enemy = role.gameContext.qvMath.randomOne(enemies, '升龙击');
    if (enemy) hub.triggerLeiJi(enemy);
  }
}
