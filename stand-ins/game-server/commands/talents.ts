import type { Start } from '../Commands';

export const talentStart: Start = (call) => {
  call.record('mgrTalent', { learnedTalentIds: ['talent_1', 'talent_2', 'talent_3'] });
};
