/*
 * Checks the rules behind the lottery wheels without any view: how weights become shown
 * percentages, where the light of a spin runs and stops, which colour an egg breaks in, and how
 * the pet rounds follow each other. The sample game is prepared once beforehand, since some of
 * these rules read item and wheel tables.
 */
import { beforeAll, expect, test } from 'vitest';
import { prepareSampleGame } from '../../../stand-ins/game-server/sampleGame';
import { range } from '../../config/enumerations';
import { breakEffectOf } from './pet/egg';
import { petRoundAt } from './pet/petWheelRules';
import { ratesOf, ratioText } from './rates/rates';
import { bestSlotIdOf, spinOver } from './twins/spin';
import { MIRACLE_WHEEL } from './twins/twinWheels';

beforeAll(prepareSampleGame);

// Rounding must not lose a hundredth: three equal weights give 33.33 twice, and the last takes the
// remaining 33.34.
test.each([
  { weights: [1, 1, 1], shown: ['0: 33.33%', '1: 33.33%', '2: 33.34%'] },
  { weights: [3, 1], shown: ['1: 25.00%', '0: 75.00%'] },
  { weights: [1, 19_999], shown: ['0: 0.01%', '1: 99.99%'] },
  { weights: [], shown: [] },
])('the rates of $weights add up to the whole, smallest first', ({ weights, shown }) => {
  const rates = ratesOf([...weights.keys()], (i) => weights[i]);
  expect(rates.map(({ entry, ratio }) => `${entry}: ${ratioText(ratio)}`)).toEqual(shown);
});

test('the light of a spin runs forward to the best slot, and leaves out a grand prize that is gone', () => {
  const hits = [2, 4, 8, 10].map((turnId) => ({ turnId, rewards: [] }));
  // The stop is picked at random among the best hits, so sixty tries make it practically certain
  // that both slots 4 and 10 turn up.
  const stops = new Set(range(1, 60).map(() => bestSlotIdOf(MIRACLE_WHEEL, 1, hits)));
  expect(stops).toEqual(new Set([4, 10]));
  // The second list lacks slot 1, which shifts each slot's index by one against the full wheel.
  for (const slotIds of [range(1, 12), range(2, 12)] as number[][]) {
    for (const [start, final] of [
      [1, 2],
      [12, 2],
      [5, 12],
    ]) {
      const slotAt = spinOver(slotIds, start, final);
      const lit = Array.from({ length: 1001 }, (_, i) => slotAt(i / 1000));
      // Comparing sets shows that the light passes over each slot of the list and over no other.
      expect([lit.at(-1), new Set(lit)]).toEqual([final, new Set(slotIds)]);
    }
  }
});

const pet = (quality: number) => ({ itemId: 'pet_1', amount: 1, param: { quality } });
const thing = (itemId: string) => ({ itemId, amount: 1 });

test.each([
  { colour: 'blue', results: [pet(3), thing('2'), thing('not a prize')] },
  { colour: 'purple', results: [pet(3), pet(4)] },
  { colour: 'gold', results: [pet(5), thing('2')] },
  { colour: 'red', results: [pet(5), thing('321')] },
])('an egg breaks in $colour', ({ colour, results }) => {
  expect(breakEffectOf(results)).toMatch(new RegExp(`_${colour}$`));
});

test("the pet wheel's rounds come round after one for each up item", () => {
  const day = (days: number) => days * 86_400_000;
  // Rounds begin seven days apart and last six. Day 42 starts the seventh, which is round 0 again;
  // a millisecond earlier round 5 is still answered, though it ended on day 41.
  expect(petRoundAt(day(42), 0)).toEqual({ round: 0, begin: day(42), end: day(48) });
  expect(petRoundAt(day(42) - 1, 0)).toEqual({ round: 5, begin: day(35), end: day(41) });
});
