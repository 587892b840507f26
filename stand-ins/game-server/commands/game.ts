/*
 * Keeps the player's name, icon and game settings in one record, and pays out two rewards that can
 * be claimed once. The setting commands check a value and store it; the snapshot share copies the
 * speed type and the auto prop flag into each stage's snapshot.
 */
import { ITEM_ID } from '../../../src/config/Const';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { asStacks, type Call } from '../Call';
import type { Commands, SnapshotShare } from '../Commands';
import { flag, rowOf, text, whole } from '../params';

const SPEED_UP_S = 1800;
const SUBSCRIBE_REWARD = { itemId: ITEM_ID.DIAMOND, amount: 300 };
const MOST_TEXT = 4000;

function gameOf(call: Call) {
  return call.record('mgrGame', { gameSpeedAdCount: 0, bObtainReward: false, bClickAuth: false });
}

export const gameSnapshot: SnapshotShare = (call, snapshot) => {
  // The fallbacks serve only this reading and are not written to the record: a role that never
  // chose gets speed type 1 and no auto prop.
  const { gameSpeedType = 1, bOpenAutoProp = false } = call.record('mgrGame', {});
  snapshot.gameSpeedType = gameSpeedType;
  snapshot.bAutoProp = bOpenAutoProp;
};

/** Who the player is, and his settings. */
export const gameCommands: Commands = {
  upload_player_info(call, param) {
    const game = gameOf(call);
    game.nickName = text(param.nickName, MOST_TEXT);
    game.headIcon = text(param.headIcon, MOST_TEXT);
  },
  get_user_info_reward(call) {
    const rewards = rowOf('game_base_config_db', 1).getUserInfoRewards;
    // The flag in the record marks the claim as made, which is what keeps the reward from being
    // paid twice.
    call.claimOnce(gameOf(call), 'bClickAuth', asStacks(rewards));
    return { bClickAuth: true, rewards };
  },
  share_simple() {},
  game_speed_ad_count(call) {
    const game = gameOf(call);
    game.gameSpeedAdCount++;
    // Set, not added: a second ad brings the time back to 1800 seconds, not up to 3600.
    game.restGameSpeedTime = SPEED_UP_S;
    return { gameSpeedAdCount: game.gameSpeedAdCount, restGameSpeedTime: game.restGameSpeedTime };
  },
  game_set_game_speed_type(call, param) {
    const gameSpeedType = whole(param.gameSpeedType, 0);
    rowOf('game_speed_level_db', gameSpeedType, SERVER_ERROR_CODE.GAME_SPEED_LEVEL_NOT_FOUND);
    gameOf(call).gameSpeedType = gameSpeedType;
    return { gameSpeedType };
  },
  set_auto_prop_info(call, param) {
    const bOpenAutoProp = flag(param.bOpenAutoProp);
    gameOf(call).bOpenAutoProp = bOpenAutoProp;
    return { bOpenAutoProp };
  },
  game_obtain_subscribe(call) {
    call.claimOnce(gameOf(call), 'bObtainReward', [SUBSCRIBE_REWARD]);
    return SUBSCRIBE_REWARD;
  },
  set_join_group_index(call, param) {
    const index = whole(param.index, 0);
    gameOf(call).joinGroupId = index;
    return { index };
  },
};
