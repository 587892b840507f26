import { exportsNamed, joined } from '../../src/core/helpers/gather';
import type { EffectPlans } from './EffectPlan';

const modules = import.meta.glob('./effects/*.ts', { eager: true });

/** Effects by the path of their prefab. */
export const EFFECTS = joined('effects', exportsNamed<EffectPlans>(modules, /^effects$/));
/** Skeletons that stand in the battle's own prefabs. */
export const EFFECT_SKELETONS = joined('skeletons', exportsNamed<EffectPlans>(modules, /^skeletons$/));
