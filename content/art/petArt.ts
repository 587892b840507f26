import { PET_FORMS, PET_LOOKS, type PetForm, petFigure } from './figures/pets';
import { enlarged, type ThingPlan } from './thing';

/** How much larger a pet is on a screen than in battle. */
const BIG = 3;

export const PET_ICON_FOLDER = '2d/icon/pet';

const suffixOf = (form: PetForm): string => (form === 'young' ? '' : `_${form}`);

/** As icons and prefabs are called; pets count from 1. */
export const petArtName = (n: number, form: PetForm): string => `pet_${n}${suffixOf(form)}`;

/** The paths by which the tables name one form of a pet. */
export function petArtOf(n: number, form: PetForm) {
  const name = petArtName(n, form);
  return {
    icon: `${PET_ICON_FOLDER}/${name}`,
    icon2: `${PET_ICON_FOLDER}/${name}_small`,
    url: `game/pet/${name}_big`,
    url2: `game/pet/${name}`,
  };
}

/** The forms of one pet in one size. */
export type PetSkeletons = readonly { prefab: string; skeleton: string; scale: number; plan: ThingPlan }[];

/** Each pet twice: for the battle, and for the screens. */
export const PET_SKELETONS: readonly PetSkeletons[] = PET_LOOKS.flatMap((look, i) =>
  [false, true].map((bBig) =>
    PET_FORMS.map((form) => {
      const { url, url2 } = petArtOf(i + 1, form);
      const name = `pet_0${i + 1}`;
      const skeleton = `2d/spine/${name}_d/${name}${suffixOf(form)}`;
      const plan = petFigure(look, form);
      return bBig
        ? { prefab: url, skeleton: `${skeleton}_big`, scale: BIG, plan: enlarged(plan, BIG) }
        : { prefab: url2, skeleton, scale: 1, plan };
    }),
  ),
);
