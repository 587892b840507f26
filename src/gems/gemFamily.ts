/*
 * Describes gems to the shared merging code and turns gem ids into attributes and display text.
 * Both kinds of lookup go through the one `GEMS` family, so an id it does not know adds no
 * attribute and gives no text.
 */
import { game_getAttributeValueDescC } from '../config/attributes';
import { db } from '../config/db';
import type { Row } from '../config/tables';
import { MergeFamily } from '../merging/MergeFamily';
import { type AttributePair, type Attributes, sumPairs } from '../role/attributeSums';

export const GEMS = new MergeFamily<Row<'gemstone_db'>>({
  // The tables are given as functions, so they are read when asked for and not while this module
  // loads.
  table: () => db.get_gemstone_db(),
  kindOf: ({ type }) => type,
  oddsOf: (quality) => db.get_from_gemstone_merge_db(quality),
  reshapeCosts: () => db.get_from_gemstone_base_config_db(1)?.convertCostItems ?? [],
  // Looks at the first entry only: if that one is not below the limit the result is undefined, and
  // no later entry is tried.
  continuedOf: ([first], isBelowLimit) => (first && isBelowLimit(first.itemId) ? first.itemId : undefined),
});

/** A gem counts whatever the state of its hole. */
export function gemAttributes(holes: readonly { gemstoneId?: string | null }[]): Attributes {
  return sumPairs(
    holes.flatMap(({ gemstoneId }): AttributePair[] => {
      const gem = GEMS.rowOf(gemstoneId);
      // An empty hole or an unknown id adds no pair. Two equal gems of 6 attack add two pairs of
      // 6, which are left to `sumPairs`.
      return gem ? [[gem.attributeName, gem.attributeValue]] : [];
    }),
  );
}

/** "攻击+6", for a light ground. */
export function gemAttributeText(gemId: string): string {
  const gem = GEMS.rowOf(gemId);
  return gem ? game_getAttributeValueDescC(gem.attributeName, gem.attributeValue, '#a63229') : '';
}
