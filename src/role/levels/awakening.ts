import { flooredPercentText } from '../../config/attributes';
import { db } from '../../config/db';
import { PLAY_METHOD } from '../../config/PLAY_METHOD';
import { GImage } from '../../platform/toolkit/GImage';
import { GLoader } from '../../platform/toolkit/GLoader';
import type { GTextField } from '../../platform/toolkit/GTextField';
import { mgrPlayMethod } from '../mgrPlayMethod';
import { mgrRole } from '../mgrRole';

// What the two dialogs that awaken the role have in common.

export const GROWTH_LACKS = '成长值不足！';

/** A tick and a cross for each of the two conditions, and the icon of what awakening raises. */
export const AWAKENING_CHILDREN = {
  CC_imageCha1: GImage,
  CC_imageCha2: GImage,
  CC_imageGou1: GImage,
  CC_imageGou2: GImage,
  CC_loader1: GLoader,
};
type AwakeningView = Record<'imageCha1' | 'imageCha2' | 'imageGou1' | 'imageGou2', GImage> & {
  loader1: GLoader;
};

/** The features that open with an awakening, from that awakening on. */
const FEATURES = [
  [1, PLAY_METHOD.TRANSFER],
  [2, PLAY_METHOD.EXTRACT],
] as const;

export function awakeningCosts(): [itemId: string, amount: number][] {
  return db.get_from_role_awakening_db(mgrRole.getAwakeningLevel())?.needMaterials ?? [];
}

/** At the last awakening there is only the present value to show. */
export function showAwakening(view: AwakeningView, labelCur: GTextField, labelNext: GTextField): void {
  const bLevelMax = mgrRole.isLevelMax();
  const bGrown = bLevelMax && mgrRole.isObtainAll();
  [view.imageGou1.visible, view.imageCha1.visible] = [bLevelMax, !bLevelMax];
  [view.imageGou2.visible, view.imageCha2.visible] = [bGrown, !bGrown];

  const present = db.get_from_role_awakening_db(mgrRole.getAwakeningLevel(), true);
  const next = db.get_from_role_awakening_db(mgrRole.getAwakeningLevel() + 1, true);
  const attribute = db.get_from_role_attribute_db((next ?? present)?.reinAttributeNames[0] ?? '', true);
  view.loader1.url = attribute?.icon;
  labelCur.text = `${attribute?.name ?? ''}:${flooredPercentText(present?.reinAttributeValues[0] ?? 0)}`;
  labelNext.text = next ? flooredPercentText(next.reinAttributeValues[0]) : '';
}

/** True when the notice of a feature has been queued. */
export function announceAwakenedFeatures(): boolean {
  const queued = FEATURES.filter(
    ([from, feature]) =>
      mgrRole.getAwakeningLevel() >= from && mgrPlayMethod.tryPlayUnlockPlayMethod(feature),
  );
  return queued.length > 0;
}
