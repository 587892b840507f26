/*
 * Works out where an effect's skeleton lies and how long its clips last. `effectSkeletons` does
 * both for all of `EFFECTS`, and a delay counts as part of the length. Manners given by name have
 * standard lengths, those written out bring their own.
 */
import type { Clips } from '../battle/skeletons';
import { EFFECTS } from './allEffects';
import type { EffectPlan, OwnManner } from './EffectPlan';
import { type EffectManner, ENDLESS } from './effectManners';

export const isEndless = (manner: EffectManner | OwnManner): boolean =>
  typeof manner === 'string' ? ENDLESS.includes(manner) : !!manner.bEndless;

/** The skeleton that an effect's prefab shows. */
export function effectSkeleton(path: string, { skeleton }: EffectPlan): string {
  const name = path.slice(path.lastIndexOf('/') + 1);
  return skeleton ?? `2d/spine/${name}_d/${name}`;
}

function lengthOf(manner: EffectManner | OwnManner): number {
  if (typeof manner !== 'string') return manner.seconds;
  return isEndless(manner) ? 1.2 : 0.7;
}

/**
 * A delay of 0.3 before a named manner that ends gives 0.3 + 0.7 = 1 second.
 */
export const clipLengths = (clips: EffectPlan['clips'], delays: EffectPlan['delays'] = {}): Clips =>
  Object.fromEntries(
    Object.entries(clips).map(([clip, manner]) => [clip, (delays[clip] ?? 0) + lengthOf(manner)]),
  );

/** Path of a skeleton → its clips, for the effects that nobody but the screen knows. */
export function effectSkeletons(): Record<string, Clips> {
  return Object.fromEntries(
    Object.entries(EFFECTS).map(([path, plan]) => [
      effectSkeleton(path, plan),
      clipLengths(plan.clips, plan.delays),
    ]),
  );
}
