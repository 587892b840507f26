import { Panels } from '../config/Panels';
import { PLAY_METHOD } from '../config/PLAY_METHOD';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { mgrPlayMethod } from '../role/mgrPlayMethod';
import { mgrTip } from '../ui/feedback/mgrTip';
import { openOrApologise } from '../ui/feedback/openOrApologise';

/** Of the tower for two players it knows only the way in so far. */
export class mgrTeamStage extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrTeamStage';

  static tryOpenPanelTeamStage(): void {
    if (mgrPlayMethod.isPlayMethodUnlocked(PLAY_METHOD.GOD_DEMON_TOWER))
      openOrApologise(Panels.PanelTeamStage);
    else mgrTip.showMsgTip('神魔塔暂未解锁');
  }
}
