import type { FightActor } from '../actors/fight/FightActor';
import type { Coupled, CoupledSkills } from '../skills/CoupledSkills';
import type { LayerResonance } from '../skills/hero/resonance/LayerResonance';
import { BuffBase } from './BuffBase';

type ResonanceId = {
  [Id in keyof CoupledSkills]: CoupledSkills[Id] extends LayerResonance ? Id : never;
}[keyof CoupledSkills];

/** A resonance skill of the source that acts on the carrier again and again while the layers suffice. */
export interface ResonanceTrigger<Skill = LayerResonance> {
  logicId: ResonanceId;
  /** Seconds between two calls. */
  interval(skill: Skill): number;
  /** After a call the wait starts at 0; otherwise the time beyond the interval counts for the next one. */
  bReset?: boolean;
  /** The layers that a call takes. */
  consume?(skill: Skill): number;
  act(skill: Skill, carrier: FightActor): void;
}

export function resonance<Id extends ResonanceId>(
  logicId: Id,
  rule: Omit<ResonanceTrigger<CoupledSkills[Id]>, 'logicId'>,
): ResonanceTrigger {
  return { logicId, ...rule };
}

/** A layered elemental state, worked on by the skills of the fighter who caused it. */
export abstract class AbnormalDebuff extends BuffBase {
  static readonly triggers: readonly ResonanceTrigger[] = [];

  private readonly triggerTimes: number[] = [];
  protected hurtTime = 0;

  /** Lets a skill of the source raise the layer cap. */
  protected raiseCapBy<Id extends keyof CoupledSkills>(logicId: Id, layers: (skill: Coupled<Id>) => number) {
    const skill = this.skillOf(logicId);
    if (skill) this.setAddMaxLevel(skill.entryId, layers(skill));
  }

  /** Damage over time: calls `hurt` each time the interval is full. */
  protected tickHurt(dt: number, intervalS: number): void {
    if (this.level <= 0 || !this.attackSource) return;
    this.hurtTime += dt;
    if (this.hurtTime < intervalS) return;
    this.hurtTime = 0;
    this.hurt(this.attackSource);
  }
  protected hurt(_source: FightActor): void {}

  protected updateTriggers(dt: number): void {
    const { triggers } = this.constructor as typeof AbnormalDebuff;
    for (let i = 0; i < triggers.length; i++) {
      const trigger = triggers[i];
      const skill = this.skillOf(trigger.logicId);
      if (!skill?.isInEffectLayer(this.level)) continue;
      const time = (this.triggerTimes[i] ?? 0) + dt;
      const interval = trigger.interval(skill);
      this.triggerTimes[i] = time;
      if (time <= interval) continue;
      this.triggerTimes[i] = trigger.bReset ? 0 : time - interval;
      if (trigger.consume) this.level -= trigger.consume(skill);
      trigger.act(skill, this.actor);
    }
  }
}
