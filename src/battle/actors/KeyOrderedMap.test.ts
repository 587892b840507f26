/*
 * Checks the walking order of KeyOrderedMap and what a walk sees when the map changes under it.
 */
import { expect, test } from 'vitest';
import { KeyOrderedMap } from './KeyOrderedMap';

const walk = (map: KeyOrderedMap<string>, visit: (value: string) => void = () => {}): string[] => {
  const seen: string[] = [];
  for (const place of map.places) {
    const value = map.at(place);
    if (!value) continue;
    seen.push(value);
    visit(value);
  }
  return seen;
};

test('walks whole numbers ascending, then the other keys as they were stored', () => {
  const map = new KeyOrderedMap<string>();
  for (const key of ['12', 'abc', '3', 'x1', '007', '5184000000', '4']) map.set(key, key);
  // '007' is not the canonical form of 7 and 5184000000 exceeds the index limit 4294967294, so
  // both keep their stored order.
  expect(walk(map)).toEqual(['3', '4', '12', 'abc', 'x1', '007', '5184000000']);
  map.delete('abc');
  map.delete('4');
  map.set('abc', 'abc');
  map.set('5', '5');
  expect(walk(map)).toEqual(['3', '5', '12', 'x1', '007', '5184000000', 'abc']);
});

test('a walk passes over what goes and what comes meanwhile', () => {
  const map = new KeyOrderedMap<string>();
  for (const key of ['1', '2', '3']) map.set(key, key);
  const seen = walk(map, (value) => {
    if (value !== '1') return;
    map.delete('2');
    map.delete('3');
    // The walk's old place for '3' is empty by now, but `at` looks the key up again and finds the
    // new value; '4' is only in the new `places` array.
    map.set('3', 'new 3');
    map.set('4', '4');
  });
  expect(seen).toEqual(['1', 'new 3']);
  expect(walk(map)).toEqual(['1', 'new 3', '4']);
});
