import type { Clips } from '../battle/skeletons';
import { EFFECTS } from './allEffects';
import type { EffectPlan } from './EffectPlan';
import { type EffectManner, ENDLESS } from './effectManners';

export const isEndless = (manner: EffectManner): boolean => ENDLESS.includes(manner);

/** The skeleton that an effect's prefab shows. */
export function effectSkeleton(path: string, { skeleton }: EffectPlan): string {
  const name = path.slice(path.lastIndexOf('/') + 1);
  return skeleton ?? `2d/spine/${name}_d/${name}`;
}

const lengthOf = (manner: EffectManner): number => (isEndless(manner) ? 1.2 : 0.7);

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
