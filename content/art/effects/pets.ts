import { type EffectPlans, each, eff, TIMED } from '../EffectPlan';

export const effects: EffectPlans = {
  ...each('game/effPet/', { fire: 'fire', poison: 'poison', ice: 'ice', electric: 'thunder' }, (theme) =>
    eff(theme, 'aura', 0.7),
  ),
  ...each(
    'game/effPet/',
    { fire_skill: 'fire', poison_skill: 'poison', ice_skill: 'ice', electric_skill: 'thunder' },
    (theme) => eff(theme, 'burst'),
  ),
  ...each('game/effPet/show_', { 3: 'base', 4: 'thunder', 5: 'gold' }, (theme) => eff(theme, 'circle', 0.8)),
  // The soul that rises from a fallen boss, and the light that he fades in. Both last until the pet appears.
  [`${TIMED}bc_01`]: eff('gold', 'orb', 2.4),
  [`${TIMED}bc_02`]: eff('gold', 'aura', 1.6),
  'game/effect/PetShowBackEff': eff('gold', 'circle'),
};
