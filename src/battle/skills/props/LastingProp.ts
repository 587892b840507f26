import type { SpineEffect, SpineEffectRequest } from '../../actors/EffectParams';
import { SkillPropBase } from './SkillPropBase';

const TICK_S = 1;

/** A prop that goes on working for a while, in ticks of a second. Another use starts the time again. */
export abstract class LastingProp extends SkillPropBase {
  /** Seconds; 0 never ends. */
  duration = 0;
  private passedTickTime = 0;
  private loop: SpineEffect | undefined;

  protected start(): void {
    this.setActive(true, this.duration);
    this.passedTickTime = 0;
  }

  override onUpdate(dt: number): void {
    if (!this.isActive()) {
      this.clearSkillEff();
      return;
    }
    this.passedTickTime += dt;
    if (this.passedTickTime < TICK_S) return;
    this.passedTickTime -= TICK_S;
    this.tick();
  }

  protected tick(): void {}

  /** Shows an effect until the prop's time is over. */
  protected showLoop(request: SpineEffectRequest): void {
    this.clearSkillEff();
    this.loop = this.playEffect({ anim: 'skill', loop: true, ...request });
  }
  override clearSkillEff(): void {
    this.loop?.destroy();
    this.loop = undefined;
  }
}
