import type { Start } from '../Commands';

/** His level allows a few more, and the next step is a fork. */
export const talentVeteran: Start = (call) => {
  call.record('mgrTalent', {}).learnedTalentIds!.push('talent_5');
};
