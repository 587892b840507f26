import type { ACTOR_CATEGORY } from '../../../config/Const';
import type { BTNode } from '../../actors/tree/BTNode';
import { MonsterCast } from '../monsters/MonsterCast';
import { param } from '../param';
import { leaveFrost } from './leaveFrost';

/** One clip with one blow. The numbers are shares of the clip that are left. */
export interface Swing {
  clip: string;
  /** The middle of the name of the effect's prefab. */
  effect: string;
  /** The first swing may begin a stance, which ends here. */
  stanceUntil?: number;
  /** The blow falls after the last of these waits. Each takes a step at least, also one that is over already. */
  waits: readonly number[];
  shape: string;
  draw: string;
  factor(): number;
}

/** Swings on the spot, one after another, as soon as the cooldown allows and wherever the enemy stands. */
export abstract class IceCombo extends MonsterCast {
  @param(0) frostbiteLayer = 0;
  @param(1) freezeProb = 0;
  @param(2) freezeDuration = 0;
  stanceValue = 0;
  protected abstract readonly swings: readonly Swing[];
  protected readonly effectCategory: ACTOR_CATEGORY = 'EFFECT';

  override isCanTrigger(): boolean {
    return this.bCanTrigger;
  }

  protected override firstBlowS(): number {
    const [{ clip, stanceUntil = 1, waits }] = this.swings;
    return this.secondsOf(clip, 1 - Math.min(stanceUntil, ...waits));
  }

  protected steps(): BTNode[] {
    const swings = this.swings.flatMap((swing, i) => [
      this.once(() => (i === 0 ? this.begin(swing) : this.goOn(swing))),
      ...(swing.stanceUntil === undefined ? [] : this.holdStance(swing.stanceUntil)),
      ...swing.waits.map((share) => this.until(share)),
      this.once(() => leaveFrost(this, this.strike(swing.shape, { factor: swing.factor() }), swing.draw)),
      this.until(0),
    ]);
    return [...swings, this.once(() => this.finish())];
  }

  private begin(swing: Swing): void {
    const stanceValue = swing.stanceUntil === undefined ? undefined : this.stanceValue;
    if (this.windUp(swing.clip, stanceValue)) this.show(swing);
  }

  private goOn(swing: Swing): void {
    const enemy = this.monster.findEnemy();
    if (enemy) this.face(enemy);
    this.play(swing.clip);
    this.show(swing);
  }

  private show({ effect }: Swing): void {
    this.playEffect({
      prefab: `game/effMonsterAtk/w_boss01_${effect}_d`,
      category: this.effectCategory,
      anim: 'skill',
      animSpeed: this.monster.RAPID,
    });
  }
}
