/** A hero with passive skills among foes in abnormal states, and a log of the blows that fall. */
import { vi } from 'vitest';
import type { FightActor } from '../../src/battle/actors/fight/FightActor';
import { type Blow, fillBlow } from '../../src/battle/effects/blow';
import type { ABNORMAL_STATE } from '../../src/config/Const';
import { run, STEP } from './plainBattle';
import { fixDraws } from './sampleFighter';
import { type SkillFightOptions, skillFight } from './skillFight';

export type Layers = Partial<Record<ABNORMAL_STATE, number>>;

export interface RuneFightOptions extends SkillFightOptions {
  /** What each foe carries, by its place in `at`. */
  layers?: Layers[];
  /** By name; all others are 0.999, so nothing misses, is critical or leaves a state behind. */
  draws?: Record<string, number>;
}

const STATES = ['POISONING', 'BURN', 'FROSTBITE', 'ELECTRIFY', 'DU_SU_BIAO_JI'] as const;
const PIPELINE_DRAWS = ['攻击miss', '攻击暴击', '受击流程', '属性攻击'];

export function layersOf(foe: FightActor): Layers {
  // States are found only after a pass over the buffs.
  foe.buffSystem.update(0);
  const carried = STATES.filter((state) => foe.isInAbnormal(state));
  return Object.fromEntries(carried.map((state) => [state, foe.getAbnormalDebuff(state)?.level]));
}

export function runeFight({ layers = [], draws, ...options }: RuneFightOptions = {}) {
  for (const method of ['log', 'warn'] as const) vi.spyOn(console, method).mockImplementation(() => {});
  const fight = skillFight(options);
  const { battle, hero, foes } = fight;
  // Only the hero's skills act: he neither walks nor strikes.
  hero.update = (dt) => void hero.skillSystem.update(dt);
  // The battle has numbered the foes in an order of its own.
  for (const [i, [x, y = 0]] of (options.at ?? []).entries()) foes[i].setPosition(x, y);
  for (const [i, carried] of layers.entries()) {
    for (const state of STATES) if (carried[state]) foes[i].addAbnormalDebuff(state, hero, carried[state]);
    layersOf(foes[i]);
  }
  const drawn = fixDraws(battle, draws);

  /** The blows in the order in which they end; `factors` are without those of the hero's attributes. */
  const blows: { origin?: string; value?: number; toughness?: number; factors: Record<string, number> }[] =
    [];
  const putBack = battle.putFightParams.bind(battle);
  battle.putFightParams = (params) => {
    const own = params.factors.filter(({ k }) => !k.startsWith('BASE_'));
    const factors = Object.fromEntries(own.map(({ k, v }) => [k, Math.round(v * 1e6) / 1e6]));
    blows.push({
      origin: params.originHurtType,
      value: params.attackValue,
      toughness: params.toughness,
      factors,
    });
    putBack(params);
  };

  return {
    ...fight,
    blows,
    blowsOf: (origin: string) => blows.filter((blow) => blow.origin === origin),
    /** The names of the draws that skills have taken. */
    skillDraws: () => drawn.filter((name) => !PIPELINE_DRAWS.includes(name)),
    wait: (seconds: number) => run(battle, Math.ceil(seconds / STEP)),
    attack(blow: Blow = {}, foe: FightActor = foes[0]) {
      hero.attackProcess(foe, fillBlow(hero, { origin: 'SKILL', ...blow }));
      return blows[blows.length - 1];
    },
  };
}
