/*
 * Picks a ground icon by preference: a pet's or equipment's own row first, then the weapon
 * skill's, then the item's, so an empty lookup falls back to the next.
 */
import { db } from '../../../config/db';
import type { ItemStack } from '../../runtime/PlayerSnapShot';

/** The picture of an item that lies on the ground. */
export function dropIcon({ itemId, param }: ItemStack): string | undefined {
  const item = db.get_from_item_db(itemId, true);
  let icon = item?.icon;
  if (item?.category === 'PET') {
    icon = db.get_from_pet_star_db(itemId, 0, true)?.icon || icon;
  } else if (item?.category === 'EQUIPMENT') {
    const weapon = param && db.get_from_weapon_skill_db(param.skillId, true);
    icon = db.get_from_equipment_db(itemId, true)?.dropIcon || weapon?.dropIcon || icon;
  }
  // An item without an icon is only logged.
  if (!icon) console.error(`没有找到物品${itemId}的图标`);
  return icon;
}
