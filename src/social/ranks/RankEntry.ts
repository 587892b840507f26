import type { MemberOf } from '../../config/enumerations';
import type { WornEquipments } from '../../equipment/EquipmentData';
import type { ItemStack } from '../../items/itemTypes';
import type { PetData } from '../../pets/PetData';
import type { CoreRunes } from '../../role/professions/coreHoles';

export const RANK_IDS = { STAGE: '1', WORLD_BOSS: '2', POWER: '3' } as const;
export type RankId = MemberOf<typeof RANK_IDS>;

/** What other players see of a player. His name and his avatar's address are in upload form. */
export interface RankSnapshot {
  roleId: number;
  headSprId: string;
  headIcon: string;
  nickName: string;
  fightPower: number;
  titleId: string;
  headFrameId: string;
  stageId: number;
  profession: string;
  useSkinId: string;
  roleLevel: number;
  awakeningLevel: number;
  vipLevel: number;
  equipmentDatas: WornEquipments;
  propDatas: ItemStack<{ star?: number }>[];
  petData: PetData | null;
  /** The last one is the latest that he has learned. */
  learnedTalentIds: readonly string[];
  core2runeIds: CoreRunes;
  usingRuneIds: string[];
}

export interface RankEntry {
  uid: string;
  score: string;
  /** The first place is "1". */
  rank: string;
  /** It may come from another version of the game, or be garbage: screens read it through `readSnapshot`. */
  batchUserData: unknown;
}
