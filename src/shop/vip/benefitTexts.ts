/*
 * Reads a VIP level's benefits from the config and words them, giving an empty list or text where
 * the row is absent.
 */
import { flooredPercentText } from '../../config/attributes';
import { db } from '../../config/db';

export function benefitsOfLevel(level: number): readonly (readonly [key: string, value: number])[] {
  return db.get_from_vip_db(level, true)?.benefits ?? [];
}

export function benefitText(key: string, value: number): string {
  const row = db.get_from_role_attribute_db(key);
  return row?.desc.replace('%value', row.bPercent ? flooredPercentText(value) : String(value)) ?? '';
}
