/*
 * Puts a role part of the way into several modes by writing its progress straight into their
 * records. No stage is played for it.
 */
import { realmAfter } from '../../../content/modeStages';
import { toUploadForm } from '../../../src/core/helpers/uploadTexts';
import type { Start } from '../Commands';
import { towerOf } from '../commands/tower';

const HELPED = ['云游剑客', '青丘小狐'];

/** He is some way into each mode, has chests to open, and a realm waits for him. */
export const modeVeteran: Start = (call) => {
  call.record('mgrGameStage', {}).obtainedFirstStageIds = [1, 2, 3, 4, 20001];
  call.record('mgrChaosDungeons', {}).curLevel = 4;
  call.record('mgrElementDungeons', {}).curLevel = 2;
  call.record('mgrSecretRealm', {}).curSecretRealmInfo = { stageId: realmAfter(12)!, startTime: call.nowS };
  // Assigned into the existing tower record, so fields not named here keep their values. The help
  // count is taken from HELPED to agree with the list below.
  Object.assign(towerOf(call), {
    firstPassedLevels: [1, 2],
    todayPassedLevels: [1],
    todayHelpCount: HELPED.length,
    helpInfos: HELPED.map((name, i) => ({
      headIcon: '',
      headSprId: '',
      nickName: toUploadForm(name),
      uid: `helped_${i}`,
      level: 1,
      bFirst: false,
    })),
  });
};
