/*
 * Checks which of several offered states is chosen, by group, by order of offering and under a
 * limit.
 */
import { expect, test } from 'vitest';
import { RankedStates } from './RankedStates';

test.each([
  { name: 'the highest group wins', offers: [0, 3, 1], chosen: 3 },
  { name: 'the first offered wins within a group', offers: [0, 2, 1], chosen: 2 },
  { name: 'a state without a group never wins', offers: [9], chosen: undefined },
  { name: 'a limit shuts out all others', offers: [0, 3, 1], only: [1], chosen: 1 },
  { name: 'nothing left to choose', offers: [0, 3], only: [1], chosen: undefined },
])('$name', ({ offers, only = [], chosen }) => {
  const states = new RankedStates<number>([[0], [1, 2], [3]]);
  // Offered before `begin`, this must be forgotten, or the second row would answer 3.
  states.offer(3);
  states.begin();
  // Set before the offers, since `offer` checks it.
  states.limitChangeStates = only;
  for (const state of offers) states.offer(state);
  expect(states.choose()).toBe(chosen);
});
