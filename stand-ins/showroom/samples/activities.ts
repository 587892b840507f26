/*
 * Gives the panel of each sprint in SPRINTS the same parameter, page 0.
 */
import { SPRINTS } from '../../../src/activities/sprint/sprints';
import type { Samples } from '../Samples';

export const activitySamples: Samples = Object.fromEntries(
  Object.values(SPRINTS).map(({ panel }) => [panel, () => ({ page: 0 })]),
);
