/*
 * Adapts the loaded tables to a channel, or to the edition without ads, by overwriting single
 * fields. Both functions need the tables to be loaded already, and a single row that is missing is
 * passed over.
 */
import { FREE_TYPE, ITEM_ID } from '../config/Const';
import { db } from '../config/db';
import { PLAY_METHOD } from '../config/PLAY_METHOD';

// These functions change rows that everybody reads. Only the next load of the tables undoes that.

const NO_AD_TICKET = '7';

export function rewriteForChannel(channelId: number): void {
  const condition = db.get_from_channel_difference_db(channelId, true)?.privilegeShopUnlockCondition;
  // A channel with no row or no condition of its own keeps the shop's usual one.
  if (!condition) return;
  const shop = db.get_from_play_method_db(PLAY_METHOD.PRIVILEGE_SHOP);
  if (shop) shop.unlockCondition = condition;
}

/** The edition without ads speaks of "造物" wherever the others show an ad. */
export function rewriteForNoAd(): void {
  copyFields(db.get_from_item_db(NO_AD_TICKET), db.get_from_item_db(ITEM_ID.AD_FREE), [
    'name',
    'category',
    'quality',
    'desc',
    'icon',
    'smallIcon',
    'access',
  ]);
  copyFields(
    db.get_from_role_attribute_db('AD_FREE_BENEFITS_2_TAPTAP'),
    db.get_from_role_attribute_db('AD_FREE_BENEFITS_2'),
    ['uuid', 'name', 'bPercent', 'desc'],
  );
  // The assignment is skipped for a missing or empty text, so withoutAd gets only real ones.
  for (const good of Object.values(db.get_shop_db())) good.costTip &&= withoutAd(good.costTip);
  for (const task of Object.values(db.get_pet_wheel_task_db())) task.desc1 &&= withoutAd(task.desc1);
  db.foreach_from_sign_db((_round, _day, row) => {
    if (row.extraType === FREE_TYPE.SHARE) row.extraType = FREE_TYPE.WATCH_AD;
  });
}

function withoutAd(text: string): string {
  // With a text as its pattern, replace changes the first occurrence only.
  return text.replace('观看任意广告', '任意造物');
}

function copyFields<Row>(from: Row | null, to: Row | null, fields: readonly (keyof Row)[]): void {
  // Values are assigned and not cloned, so a list or object would be shared by both rows.
  if (from && to) for (const field of fields) to[field] = from[field];
}
