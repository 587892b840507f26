import { mgrGameStage } from '../battle/stage/mgrGameStage';
import { EQUIPMENT_PART } from '../config/Const';
import { db } from '../config/db';
import { PLAY_METHOD } from '../config/PLAY_METHOD';
import { mgrEquipment } from '../equipment/mgrEquipment';
import { CopManager } from '../net/CopManager';
import { mgrProp } from '../props/mgrProp';
import { mgrPlayMethod } from '../role/mgrPlayMethod';
import { mgrRole } from '../role/mgrRole';
import { GuideManager } from '../ui/feedback/GuideManager';

/** The prop that the guide has the player take along. */
export const FIRST_PROP = 'prop_4';
const OPEN_PROPS_GUIDE = 130;
const LAST_PROP_GUIDE = 133;

/** The first of these guides that is due and not yet completed starts. */
const EARLY_GUIDES: readonly (readonly [guideId: number, isDue: () => boolean])[] = [
  [
    110,
    () =>
      mgrGameStage.getRevengeCount() === 1 && !mgrEquipment.getWearedEquipmentByPart(EQUIPMENT_PART.WEAPON),
  ],
  [120, () => mgrGameStage.getRevengeCount() === 2 && mgrRole.isCanLevelUp()],
  [160, () => mgrGameStage.curStage >= 4],
];

export function startEarlyGuide(): void {
  const due = EARLY_GUIDES.find(([guideId, isDue]) => GuideManager.isGuideAhead(guideId) && isDue());
  if (due) GuideManager.tryStartGuide(due[0]);
}

export function startPropGuide(): void {
  if (GuideManager.isGuideCompleted(LAST_PROP_GUIDE) || !mgrPlayMethod.isPlayMethodUnlocked(PLAY_METHOD.PROP))
    return;
  const start = (): void => {
    if (!mgrProp.getUsingPropIds().some(Boolean)) GuideManager.tryStartGuide(OPEN_PROPS_GUIDE);
  };
  if (mgrProp.isUnlock(FIRST_PROP)) start();
  else mgrProp.tryUnlockProp(FIRST_PROP, start);
}

/** No guide may appear in the films that are made of the game. */
export function skipGuidesInMaterialMode(): void {
  if (!CopManager.getBooleanValue(db.COP_DB_ID.b_douyin_material)) return;
  for (const guideId of Object.keys(db.get_guide_db())) GuideManager.manualMarkComplete(Number(guideId));
}
