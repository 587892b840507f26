/*
 * Checks when the pet starts to follow, where it stops and how fast it walks, by placing the hero
 * by hand and stepping a whole battle. The followed helper brings both to a known start, from
 * which each test moves the hero.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { heroBattle, heroOf, hiddenFoe } from '../../../../tests/support/heroBattle';
import { run } from '../../../../tests/support/plainBattle';
import type { Pet } from './Pet';

beforeEach(() => {
  for (const method of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, method).mockImplementation(() => {});
});

/** The pet at its place behind a hero who stands at (0, 0) and looks right. */
function followed(gameSpeedType = 1) {
  const followPet = { itemId: 'pet_1', amount: 1, param: { uuid: 'mine' } };
  const battle = heroBattle({ foes: [hiddenFoe()], snap: { followPet, gameSpeedType } });
  run(battle, 2);
  const hero = heroOf(battle);
  const pet = battle.pet as Pet;
  // With his own update gone, the hero moves only where a test puts him.
  hero.update = () => {};
  hero.setPosition(0, 0);
  hero.forward = 1;
  pet.setPosition(-100, 95);
  run(battle, 3);
  return { battle, hero, pet };
}

test('waits until the hero is 100 away from it, then comes to its place behind him', () => {
  const { battle, hero, pet } = followed();
  // His place for the pet is now (-1, 95), 99 from the pet and so still within its patience; at
  // 100 the strict comparison fails and it sets off.
  hero.setPosition(99, 0);
  run(battle, 10);
  expect(pet.x).toBe(-100);
  hero.setPosition(100, 0);
  run(battle, 60);
  expect([pet.x, pet.y]).toEqual([0, 95]);
  hero.forward = -1;
  run(battle, 100);
  expect([pet.x, pet.forward, pet.itemUUID, typeof pet.uuid]).toEqual([200, -1, 'mine', 'number']);
});

test.each([
  { name: 'far behind it hurries', distance: 1000, gameSpeedType: 1, pace: 4 },
  { name: 'the speed of the game does not change its pace', distance: 400, gameSpeedType: 2, pace: 1 },
])('$name', ({ distance, gameSpeedType, pace }) => {
  const { battle, hero, pet } = followed(gameSpeedType);
  hero.setPosition(distance, 0);
  run(battle, 3);
  const { x } = pet;
  run(battle, 1);
  // One step at pace 1 covers 300 * 0.016667, about 5.
  expect((pet.x - x) / (300 * 0.016667)).toBeCloseTo(pace, 0);
});
