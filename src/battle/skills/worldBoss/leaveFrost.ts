import type { FightActor } from '../../actors/fight/FightActor';

interface IceSkill {
  readonly actor: FightActor;
  frostbiteLayer: number;
  freezeProb: number;
  freezeDuration: number;
}

/** Frostbite and a chance to freeze for all whom a blow has hit. One who cannot be frozen takes the draw too. */
export function leaveFrost(skill: IceSkill, hit: readonly FightActor[], draw: string): void {
  const { actor } = skill;
  for (const target of hit) {
    actor.addAbnormalDebuffToEnemy('FROSTBITE', target, skill.frostbiteLayer);
    if (actor.gameContext.qvMath.random(draw) < skill.freezeProb)
      actor.addControlToEnemy('FREEZE', target, skill.freezeDuration);
  }
}
