import { db } from '../../../src/config/db';
import type { Start } from '../Commands';

const LEVEL = 40;
/** The ids above belong to other chains of stages. */
const LAST_OF_THE_ROAD = 9999;

/** He has walked the whole road, every feature is open to him, and nothing guides him any more. */
export const roleVeteran: Start = (call) => {
  call.record('mgrRole', {}).level = call.account.roleList[0].level = LEVEL;
  const road = Object.keys(db.get_stage_db())
    .map(Number)
    .filter((id) => id <= LAST_OF_THE_ROAD);
  const progress = call.record('mgrGameStage', {});
  progress.curStageId = Math.max(...road) + 1;
  progress.stageRevengeCount = 20;
  call.record('mgrPlayMethod', {}).playedUnlockPlayMethodIds = Object.keys(db.get_play_method_db());
  call.record('mgrGuide', {}).completedGuideIds = Object.keys(db.get_guide_db()).map(Number);
};
