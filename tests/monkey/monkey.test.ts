import { expect, test } from 'vitest';
import { play } from './play';

// MONKEY=17,2000 plays the seed 17 for 2000 actions.
const [seed, actions] = (process.env.MONKEY ?? '').split(',').map(Number);

test.each(seed ? [seed] : [1, 2, 3, 4])(
  'a monkey meets no fault with the seed %i',
  { timeout: 3_600_000 },
  async (each) => {
    const { faults, panels } = await play(each, actions || 800);
    expect(faults).toEqual([]);
    // A monkey who is stuck would meet no fault either.
    if (!seed) expect(panels.length).toBeGreaterThan(20);
  },
);
