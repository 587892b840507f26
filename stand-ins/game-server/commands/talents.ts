import { ITEM_ID } from '../../../src/config/Const';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { RoleTalents, roleTalentTree, talentViewOf } from '../../../src/talents/RoleTalents';
import type { Call } from '../Call';
import type { Commands, Start } from '../Commands';
import { idIn } from '../params';
import { Refusal } from '../Refusal';

export const talentStart: Start = (call) => {
  call.record('mgrTalent', { learnedTalentIds: [] });
};

/** Talents cost nothing but the levels; only a change of branch has its price. */
export const talentCommands: Commands = {
  talent_learn: (call, { talentId }) => learnUpTo(call, talentId, (talents, id) => talents.isNextStep(id)),
  talent_learn_2_here: (call, { talentId }) =>
    learnUpTo(call, talentId, (talents, id) => talents.canLearnUpTo(id)),
  talent_reset_learn_2_here(call, { talentId }) {
    call.spend([[ITEM_ID.RESETTALENT, 1]]);
    return learnUpTo(call, talentId, (talents, id) => talents.canSwitchTo(id));
  },
};

/** Afterwards the hero has the way from the root to this talent, and nothing beside or above it. */
function learnUpTo(
  call: Call,
  talentId: unknown,
  isAllowed: (talents: RoleTalents, id: string) => boolean,
): string[] {
  const id = idIn('talent_db', talentId);
  const talents = new RoleTalents(roleTalentTree(), talentViewOf(call.role));
  if (talents.isLearned(id)) throw new Refusal(SERVER_ERROR_CODE.ALREADY_LEARNED);
  if (!talents.isUnlocked(id)) throw new Refusal(SERVER_ERROR_CODE.LEVEL_NOT_REACHED);
  if (!isAllowed(talents, id)) throw new Refusal(SERVER_ERROR_CODE.CONDITION_NOT_MET);
  const path = talents.tree.pathTo(id, talents.isLearned);
  call.record('mgrTalent', {}).learnedTalentIds = path;
  return path;
}
