/*
 * Sample input for the pet views, built from the pets that the logged-in player owns. The player
 * needs kinds 1, 3, 4, 5 and 6, because the lookup takes the first match and asserts that there is
 * one.
 */
import type { CustomMainPetItem } from '../../../src/pets/CustomMainPetItem';
import type { CustomNormalPetItem } from '../../../src/pets/CustomNormalPetItem';
import { mgrPet } from '../../../src/pets/mgrPet';
import { refOf } from '../../../src/pets/PetData';
import type { Samples } from '../Samples';

/** The veteran's best of that kind. */
const pet = (n: number) => mgrPet.getAllPets().find(({ itemId }) => itemId === `pet_${n}`)!;

export const petSamples: Samples = {
  CustomMainPetItem: (row: CustomMainPetItem) => row.fillData(pet(1), true),
  CustomNormalPetItem: (cell: CustomNormalPetItem) => cell.fillData(pet(3), false),
  PanelPetInfo: () => ({ petData: pet(4) }),
  PanelPetStarUp: () => ({ petData: pet(5) }),
  // The pet to be raised is of kind 3, and the list of chosen ones holds a single pet of kind 5.
  PanelPetSelect: () => ({ upStarPetData: pet(3), curSelectPetData: [pet(5)] }),
  PanelPetSkillLearn: () => ({ petData: pet(3) }),
  PanelPetGe: () => refOf(pet(6)),
  // Needs no owned pet, just a kind and a level.
  PanelPetGeDetail: () => ({ petId: 'pet_4', geLv: 3 }),
  PanelPetElement: () => refOf(pet(1)),
};
