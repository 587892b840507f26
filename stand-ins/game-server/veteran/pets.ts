/*
 * Grants a role two groups of pets: the hand-written ones of RAISED, then one of each kind at
 * quality 3 and again at 4. All are made by rollPet, which is told only the traits that matter.
 */
import { db } from '../../../src/config/db';
import { type PetParam, refOf } from '../../../src/pets/PetData';
import type { Start } from '../Commands';
import { rollPet } from '../commands/pets/owning';

/**
 * Turns short tuples into skill records: ['hp', 4] becomes pet_skill_hp of quality 4, unlocked.
 */
const skills = (...learned: [name: string, quality: number, lock?: boolean][]) =>
  learned.map(([name, quality, lock = false]) => ({ id: `pet_skill_${name}`, quality, lock }));

/** A pet at every step of its growth; the first follows him. */
const RAISED: readonly [petId: string, traits: Partial<PetParam>][] = [
  [
    'pet_1',
    {
      quality: 5,
      star: 5,
      talentId: 'SkillPetCiKeBenNeng',
      skills: skills(['attack', 5, true], ['critical', 4], ['hp', 4], ['rapid', 3]),
      lock: true,
      geLv: 5,
      elements: [3, 3, 4],
      lockElementNum: 1,
      elementCostNum: 10,
    },
  ],
  ['pet_4', { quality: 5, star: 5, skills: skills(['rend', 5], ['damage', 3]), lock: true, geLv: 2 }],
  ['pet_6', { quality: 5, star: 5, skills: skills(['guard', 4]), lock: true }],
  ['pet_3', { quality: 4, star: 3, starBless: 1, skills: skills(['attack', 4], ['defense', 3]) }],
  ['pet_5', { quality: 4, star: 2, skills: skills(['hp', 3]) }],
  ['pet_2', { quality: 3, star: 1 }],
];

/** Beside those he has every kind as it is found, in the two lower qualities. */
export const petVeteran: Start = (call) => {
  for (const [petId, traits] of RAISED) {
    // Cloned because RAISED is shared by all calls and a pet's skills may change later.
    const pet = rollPet(call, petId, structuredClone(traits));
    call.grant([pet]);
    // Only fills an empty place, so the first pet of RAISED stays the follower through the later
    // rounds, as does one chosen before.
    call.record('mgrPet', {}).followPetData ??= refOf(pet);
  }
  for (const quality of [3, 4])
    call.grant(Object.keys(db.get_pet_db()).map((petId) => rollPet(call, petId, { quality })));
};
