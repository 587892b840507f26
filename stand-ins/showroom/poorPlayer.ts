import { db } from '../../src/config/db';
import { PLAY_METHOD } from '../../src/config/PLAY_METHOD';
import type { Commands } from '../game-server/Commands';
import { accountCommands } from '../game-server/commands/account';

/** The account of a new player who has every feature open and no guide before him, but owns nothing: for empty lists. */
export const POOR = 'poor';

export const poorCommands: Commands = {
  request_game_save(call, param) {
    if (call.player.openId === POOR) {
      Object.assign(call.record('mgrGameStage', {}), { curStageId: 2, stageRevengeCount: 1 });
      Object.assign(call.record('mgrGuide', {}), {
        completedGuideIds: Object.keys(db.get_guide_db()).map(Number),
      });
      Object.assign(call.record('mgrPlayMethod', {}), {
        playedUnlockPlayMethodIds: Object.values(PLAY_METHOD),
      });
    }
    return accountCommands.request_game_save!(call, param);
  },
};
