import { db } from '../config/db';
import { type AttributePair, type Attributes, addPairs } from './attributeSums';
import type { RoleState } from './RoleState';

export function maxLevelOf(awakeningLevel: number): number {
  let level = 1;
  while (db.get_from_role_level_db(awakeningLevel, level + 1, true)) level++;
  return level;
}

/** The extras of all other levels always cost an ad. */
export function mayBeEarnedWithoutAd(awakeningLevel: number, level: number): boolean {
  return awakeningLevel < 1 && level % 3 === 0;
}

/** Which of a level's three attributes comes without its extras. */
export function freeGainIndexOf(level: number): number {
  return (level - 1) % 3;
}

/** How many per cent of his levels' attributes the role has. */
export function growthPercentOf(level: number, extrasTaken: number): number {
  return level ? Math.floor((100 * (level + 2 * extrasTaken)) / (3 * level)) : 100;
}

/** What keeps the role from awakening, in the words of the tip. */
export function awakeningObstacle(role: RoleState): string | undefined {
  const { level = 0, awakeningLevel = 0, extraObtainedLevels = [] } = role.record('mgrRole');
  if (level < maxLevelOf(awakeningLevel)) return '请升级至60级！';
  if (extraObtainedLevels.length < level) return '成长值未满！';
  if (!db.get_from_role_awakening_db(awakeningLevel + 1, true)) return '已觉醒满级！';
  const costs = db.get_from_role_awakening_db(awakeningLevel)?.needMaterials ?? [];
  const lacking = costs.find(([itemId, amount]) => role.amountOf(itemId) < amount);
  return lacking && `${db.get_from_item_db(lacking[0])?.name ?? ''}不足！`;
}

/** Each level gives one of its three attributes, by turns; the other two with its extras, or at the next awakening. */
export function levelAttributes(role: RoleState): Attributes {
  const { level: reached = 0, awakeningLevel: tier = 0, extraObtainedLevels = [] } = role.record('mgrRole');
  const attributes: Attributes = {};
  db.foreach_from_role_level_db(
    (_tier, _level, { awakeningLevel, level, attributeNames, attributeValues }) => {
      const pairs = zip(attributeNames, attributeValues);
      if (awakeningLevel < tier) addPairs(attributes, pairs);
      else if (awakeningLevel === tier && level > 0 && level <= reached) {
        const free = freeGainIndexOf(level);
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
