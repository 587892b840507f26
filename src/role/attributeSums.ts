/** From attribute to value; ratios are fractions. */
export type Attributes = Record<string, number>;
export type AttributePair = readonly [attribute: string, value: number];

/**
 * Changes `sum` in place and returns it; repeated names add up, so HP 10 with pairs of 5 and 2
 * becomes 17.
 */
export function addPairs(sum: Attributes, pairs: Iterable<AttributePair>): Attributes {
  for (const [attribute, value] of pairs) sum[attribute] = (sum[attribute] ?? 0) + (value ?? 0);
  return sum;
}

/**
 * Starts from a fresh object.
 */
export function sumPairs(pairs: Iterable<AttributePair>): Attributes {
  return addPairs({}, pairs);
}
