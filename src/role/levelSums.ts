/*
 * Sums what a role's levels and awakening give it. The role's record is read once, then each row
 * of the level table adds all, one or none of its attributes to a shared total, and the current
 * awakening's own attributes come last.
 */
import { db } from '../config/db';
import { type AttributePair, type Attributes, addPairs } from './attributeSums';
import type { RoleState } from './RoleState';

/** Each level gives one of its three attributes, by turns; the other two with its extras, or at the next awakening. */
export function levelAttributes(role: RoleState): Attributes {
  const { level: reached = 0, awakeningLevel: tier = 0, extraObtainedLevels = [] } = role.record('mgrRole');
  const attributes: Attributes = {};
  db.foreach_from_role_level_db(
    (_tier, _level, { awakeningLevel, level, attributeNames, attributeValues }) => {
      const pairs = zip(attributeNames, attributeValues);
      // Tiers already left behind count in full, whether or not their extras were taken.
      if (awakeningLevel < tier) addPairs(attributes, pairs);
      else if (awakeningLevel === tier && level > 0 && level <= reached) {
        // Level 5 gives (5 - 1) % 3 = 1, the second pair; with 5 among the obtained extras all
        // three pairs count.
        const free = (level - 1) % 3;
        addPairs(attributes, extraObtainedLevels.includes(level) ? pairs : pairs.slice(free, free + 1));
      }
    },
  );
  const awakening = db.get_from_role_awakening_db(tier);
  if (awakening) addPairs(attributes, zip(awakening.reinAttributeNames, awakening.reinAttributeValues));
  return attributes;
}

function zip(names: readonly string[], values: readonly number[]): AttributePair[] {
  return names.map((name, i) => [name, values[i]]);
}
