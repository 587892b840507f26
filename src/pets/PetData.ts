import type { ItemUuid } from '../items/itemTypes';

/** The slots of the element ring, and the kinds of elements. */
export const PET_ELEMENT_MAX = 5;
export const PET_MAX_LOCK_ELEMENT_NUM = 3;
/** The art for pets, talents and skills begins at this quality. */
export const LOWEST_PET_QUALITY = 3;

export interface PetSkill {
  id: string;
  quality: number;
  lock: boolean;
}

export interface PetParam {
  uuid: ItemUuid;
  quality: number;
  star: number;
  /** Gathered by failed star-ups. */
  starBless: number;
  talentId: string;
  /** In the order of their slots. */
  skills: PetSkill[];
  /** A locked pet is neither released nor picked as a material. */
  lock?: boolean;
  /** The level of its ascension. */
  geLv?: number;
  /** The kinds of the ring's lit slots. */
  elements?: number[];
  /** The locked slots are always the first ones. */
  lockElementNum?: number;
  /** What lighting the ring has cost; a share of it comes back. */
  elementCostNum?: number;
}

/** Each pet is a stack of its own in the item store. */
export interface PetData {
  itemId: string;
  amount: number;
  param: PetParam;
}

/** How commands, messages and screens name a pet. */
export interface PetRef {
  petId: string;
  uuid: ItemUuid;
}

export type PetDone = (ok: boolean) => void;
export type Costs = [itemId: string, amount: number][];

export function refOf({ itemId, param }: PetData): PetRef {
  return { petId: itemId, uuid: param.uuid };
}

/** A pet as it is found. */
export function newPet(
  petId: string,
  traits: Pick<PetParam, 'uuid' | 'quality' | 'talentId'> & Partial<PetParam>,
): PetData {
  return { itemId: petId, amount: 1, param: { star: 0, starBless: 0, skills: [], lock: false, ...traits } };
}
