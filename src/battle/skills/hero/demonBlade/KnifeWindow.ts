import type { ATTRIBUTE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import { SkillBase } from '../../SkillBase';
import { isKnifeHit } from './bladeChecks';

/** How long a talent works when its entry says nothing, or 0. */
export const WINDOW_S = 8;
export const windowSeconds = (text: string): number => Number(text) || WINDOW_S;

/** A talent that works for a while after each knife hit. A new hit starts the time again. */
export abstract class KnifeWindow extends SkillBase {
  abstract readonly baseDurationTime: number;
  /** Seconds left. */
  durationTime = 0;
  /** The attribute that the main skill raises while the talent works. */
  protected readonly attribute: ATTRIBUTE | undefined;
  /** Stays set for one step after the time has run out; the attribute is computed anew only then. */
  private bActive = false;

  isInSkillActive(): boolean {
    return this.durationTime > 0;
  }

  override onAttackAfterEffect(_target: FightActor, fightParams: FightParams): void {
    if (!isKnifeHit(fightParams)) return;
    this.durationTime = this.baseDurationTime;
    this.switchWindow(true);
  }

  override onUpdate(dt: number): void {
    if (this.durationTime > 0) this.durationTime -= dt;
    else if (this.bActive) this.switchWindow(false);
  }

  private switchWindow(bActive: boolean): void {
    this.bActive = bActive;
    if (this.attribute) this.actor.markPropertyDirty(this.attribute);
  }
}
