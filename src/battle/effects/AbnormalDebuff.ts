import type { ATTACK_ATTRIBUTE_TYPE, HURT_TYPE } from '../../config/Const';
import type { ENTRY_LOGIC_ID } from '../../config/ids/ENTRY_LOGIC_ID';
import type { FightActor } from '../actors/fight/FightActor';
import type { FightParams } from '../actors/fight/FightParams';
import { BuffBase } from './BuffBase';

/** A resonance skill of the source that acts on the carrier again and again while the layers suffice. */
export interface ResonanceTrigger {
  skill: ENTRY_LOGIC_ID;
  /** Seconds between two calls; without it the skill's `getInterval` says them. */
  intervalS?: number;
  /** Each call starts the wait anew, instead of keeping what was over. */
  bReset?: boolean;
  /** The skill's method that says how many layers a call takes. */
  consume?: string;
  /** The skill's method that acts on the carrier. */
  call: string;
}

/** Skills of the source that raise the layer cap: logic id → the method that says by how much. */
export type CapSkills = Partial<Record<ENTRY_LOGIC_ID, string>>;

/** A layered elemental state, worked on by the skills of the fighter who caused it. */
export abstract class AbnormalDebuff extends BuffBase {
  static readonly capSkills: CapSkills = {};
  static readonly triggers: readonly ResonanceTrigger[] = [];

  private readonly triggerTimes: number[] = [];
  protected hurtTime = 0;

  /** A skill of the source, when it has one of that logic id. */
  protected skillOf(logicId: ENTRY_LOGIC_ID): any {
    return this.attackSource?.skillSystem.getSkillByEntryLogicId(logicId);
  }

  private get kind(): typeof AbnormalDebuff {
    return this.constructor as typeof AbnormalDebuff;
  }

  override onSetSource(): void {
    for (const [logicId, method] of Object.entries(this.kind.capSkills)) {
      const skill = this.skillOf(logicId as ENTRY_LOGIC_ID);
      if (skill) this.setAddMaxLevel(skill.entryId, skill[method]());
    }
    this.markAttributes();
  }

  /** Damage over time: calls `hurt` each time the interval is full. */
  protected tickHurt(dt: number, intervalS: number): void {
    if (this.level <= 0 || !this.attackSource) return;
    this.hurtTime += dt;
    if (!(this.hurtTime >= intervalS)) return;
    this.hurtTime = 0;
    this.hurt(this.attackSource);
  }
  protected hurt(_source: FightActor): void {}

  /** The record of a tick: one kind, one element. */
  protected hurtParams(source: FightActor, type: HURT_TYPE, element: ATTACK_ATTRIBUTE_TYPE): FightParams {
    const fightParams: FightParams = this.actor.controller.getFightParamsFromPool();
    fightParams.attackSource = source;
    fightParams.originHurtType = type;
    fightParams.hurtTypes.push(type);
    fightParams.attackAttributeTypes.push(element);
    return fightParams;
  }

  protected updateTriggers(dt: number): void {
    const { triggers } = this.kind;
    for (let i = 0; i < triggers.length; i++) {
      const { skill: logicId, intervalS, bReset, consume, call } = triggers[i];
      const skill = this.skillOf(logicId);
      if (!skill?.isInEffectLayer(this.level)) continue;
      const time = (this.triggerTimes[i] ?? 0) + dt;
      const interval = intervalS ?? skill.getInterval();
      this.triggerTimes[i] = time;
      if (time <= interval) continue;
      this.triggerTimes[i] = bReset ? 0 : time - interval;
      if (consume) this.level -= skill[consume]();
      skill[call](this.actor);
    }
  }
}
