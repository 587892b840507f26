/*
 * Picks the animation for breaking an egg from the qualities of the items that came out.
 */
import { db } from '../../../config/db';
import type { ItemStack } from '../../../items/itemTypes';

export const EGG_SKELETON = '2d/spine/dan_0X_d/dan_0X';

const BLUE = '2d/animNode/prefab/517_dan_po_blue';
const BY_QUALITY: Readonly<Record<number, string>> = {
  4: '2d/animNode/prefab/517_dan_po_purple',
  5: '2d/animNode/prefab/517_dan_po_gold',
  6: '2d/animNode/prefab/517_dan_po_red',
};
export const BREAK_EFFECTS = [BLUE, ...Object.values(BY_QUALITY)];

/** The egg breaks in the colour of the best that it holds. */
export function breakEffectOf(results: readonly ItemStack[]): string {
  const prizes = Object.values(db.get_pet_wheel_reward_db());
  // A pet counts with the quality in its own param, or 0 without one; other items take their prize
  // row's quality.
  const qualities = results.flatMap(({ itemId, param }) =>
    prizes
      .filter((prize) => prize.itemId === itemId)
      .map(({ quality }) => (db.get_from_pet_db(itemId, true) ? (param?.quality ?? 0) : quality)),
  );
  // Qualities 4 and 6 give red; an empty result gives 0 and so blue.
  return BY_QUALITY[Math.max(0, ...qualities)] ?? BLUE;
}
