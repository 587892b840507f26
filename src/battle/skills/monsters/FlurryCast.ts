/*
 * Plays one clip and lets an AttackDetection, built from a database row, time several blows within
 * it. The beginning step creates the detection, onUpdate advances it, and its callback hands each
 * target found to doAtk together with the factor of that blow.
 */
import { db } from '../../../config/db';
import type { COLLISION_DETECTION_DB_ID } from '../../../config/ids/COLLISION_DETECTION_DB_ID';
import type { FightActor } from '../../actors/fight/FightActor';
import type { BTNode } from '../../actors/tree/BTNode';
import { AttackDetection } from '../../collision/AttackDetection';
import { MonsterCast } from './MonsterCast';

export interface Flurry {
  clip: string;
  /** The blows, their times and their strength. */
  detectionId: COLLISION_DETECTION_DB_ID;
}

/** Several blows in one clip. Those still to come fall even when the cast is broken off. */
export abstract class FlurryCast extends MonsterCast {
  protected abstract readonly row: Flurry;
  protected override readonly bStrikesAnyway = true;
  private attackDetection: AttackDetection | undefined;

  protected override firstBlowS(): number {
    // Relies on the earliest blow standing first in the row. Its first number counts as a share of
    // the clip: 0.25 of a 2 s clip at RAPID 1 gives 0.5 s.
    const [first] = db.get_from_collision_detection_db(this.row.detectionId)!.detectionProgress;
    return this.secondsOf(this.row.clip, first[0]);
  }

  protected steps(): BTNode[] {
    return [this.once(() => this.begin()), this.until(0), this.once(() => this.finish())];
  }

  private begin(): void {
    this.resetCd();
    const clipS = this.play(this.row.clip);
    if (!this.faceEnemy()) return;
    this.playAtkEff();
    this.attackDetection = new AttackDetection(this.row.detectionId, this.monster, clipS, (found, factor) => {
      for (const target of found) this.doAtk(target, factor);
    });
  }

  /**
   * Replaces the inherited onUpdate, which drops a looping effect after the cast; a subclass that
   * loops one must clear it itself.
   */
  override onUpdate(dt: number): void {
    this.attackDetection?.update(dt);
  }

  doAtk(target: FightActor, factor: number): void {
    this.monster.attackProcess(target, this.skillBlow({ factor }));
  }
}
