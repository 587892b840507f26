/*
 * Turns the enemies around the landing point into sheep and may give back mp for their number.
 * Later kills are handled apart: onKillAfterEffect looks at the class of the victim and heals a
 * share of full hp.
 */
import { PROP_ID } from '../../../config/Const';
import { db } from '../../../config/db';
import type { XY } from '../../../platform/math/points';
import type { FightActor } from '../../actors/fight/FightActor';
import { Sheep } from '../../effects/fieldobjects/Sheep';
import { param } from '../param';
import { ThrownProp } from './ThrownProp';

/** The shape-shift potion turns enemies into harmless animals, and each one that the hero kills heals him. */
export class PropHuanXingYaoShui extends ThrownProp {
  @param(0) range = 0;
  @param(1) duration = 0;
  @param(2) killRecoverRatio = 0;
  @param(3) bRecoverMp = false;
  @param(4) rangeScale = 0;
  protected readonly propId = PROP_ID.HuanXingYaoShui;
  protected readonly sound = 'shape_shifting_potion';

  protected override land(pos: Readonly<XY>): void {
    this.role.spineEffect({ prefab: 'game/effProp/prop13', pos, anim: 'skill', loop: false });
    const enemies = this.controller.getEnemiesByRange(
      pos,
      this.range * (this.bStrengthen ? this.rangeScale : 1),
    );
    for (const enemy of enemies) enemy.becomeSheep(this.duration);
    if (enemies.length) this.playSound('shape_shifting_potion_2');
    if (this.bRecoverMp) this.recoverMpFor(enemies.length);
  }

  private recoverMpFor(turned: number): void {
    let best: number | undefined;
    db.foreach_from_huan_xing_recover_mp_db((_key, { id, recoverMpRatio }) => {
      // With rows 1 and 3 worth 0.1 and 0.3, two enemies find the first and get 0.1; below the
      // lowest id nothing is recovered.
      if (id <= turned && (best === undefined || recoverMpRatio > best)) best = recoverMpRatio;
    });
    const { role } = this;
    // The ratio is of the missing mp: 40 of 100 left and 0.1 give 6, before copyScaled.
    if (best !== undefined) role.recoverMp(this.copyScaled((role.MP - role.mp) * best));
  }

  override onKillAfterEffect(target: FightActor): void {
    if (this.killRecoverRatio > 0 && target instanceof Sheep)
      this.role.recoverHp(this.role.HP * this.killRecoverRatio);
  }
}
