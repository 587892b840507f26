import { ITEM_ID } from '../../../src/config/Const';
import { db } from '../../../src/config/db';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { type Call, type Commands, Refusal } from '../Call';
import type { Player } from '../Players';

const SPEED_UP_S = 1800;
const SUBSCRIBE_REWARD = { itemId: ITEM_ID.DIAMOND, amount: 100 };

function gameOf(call: Call): any {
  return call.record('mgrGame', {
    gameSpeedAdCount: 0,
    restGameSpeedTime: 0,
    gameSpeedType: 1,
    bObtainReward: false,
    bOpenAutoProp: false,
    bClickAuth: false,
  });
}

function checkAd(adEventId: string): void {
  if (!db.get_from_ad_event_db(adEventId, true)) throw new Refusal(SERVER_ERROR_CODE.AD_NOT_FOUND);
}

function earn(player: Player, adEventId: string): { adEventId: string } {
  player.earnedAdEventId = adEventId;
  return { adEventId };
}

/** Settings of the player and the ads that he watches. */
export const gameCommands: Commands = {
  upload_player_info(call, info) {
    Object.assign(call.record('playerInfo', {}), info);
    return null;
  },
  get_user_info_reward(call) {
    const game = gameOf(call);
    if (game.bClickAuth) throw new Refusal(SERVER_ERROR_CODE.OBTAINED);
    game.bClickAuth = true;
    return { bClickAuth: true, rewards: [] };
  },
  share_simple: () => null,
  game_speed_ad_count(call) {
    const game = gameOf(call);
    game.gameSpeedAdCount++;
    game.restGameSpeedTime = SPEED_UP_S;
    return { gameSpeedAdCount: game.gameSpeedAdCount, restGameSpeedTime: game.restGameSpeedTime };
  },
  game_set_game_speed_type(call, { gameSpeedType }) {
    if (!db.get_from_game_speed_level_db(gameSpeedType, true))
      throw new Refusal(SERVER_ERROR_CODE.GAME_SPEED_LEVEL_NOT_FOUND);
    gameOf(call).gameSpeedType = gameSpeedType;
    return { gameSpeedType };
  },
  set_auto_prop_info(call, { bOpenAutoProp }) {
    gameOf(call).bOpenAutoProp = !!bOpenAutoProp;
    return { bOpenAutoProp: !!bOpenAutoProp };
  },
  game_obtain_subscribe(call) {
    const game = gameOf(call);
    if (game.bObtainReward) throw new Refusal(SERVER_ERROR_CODE.OBTAINED);
    game.bObtainReward = true;
    call.grant([SUBSCRIBE_REWARD]);
    return SUBSCRIBE_REWARD;
  },
  set_join_group_index(call, { index }) {
    gameOf(call).joinGroupId = index;
    return { index };
  },
  exchange_cdk() {
    throw new Refusal(SERVER_ERROR_CODE.INVAILD_PARAM);
  },

  // ---- ads: one at a time ----

  ad_start({ player }, { adEventId }) {
    checkAd(adEventId);
    player.adEventId = adEventId;
    return { adEventId };
  },
  ad_end({ player }, { adEventId }) {
    if (!player.adEventId) throw new Refusal(SERVER_ERROR_CODE.NO_ACTIVE_AD);
    if (player.adEventId !== adEventId) throw new Refusal(SERVER_ERROR_CODE.AD_NOT_MATCH);
    player.adEventId = null;
    return earn(player, adEventId);
  },
  ad_skip({ player }, { adEventId }) {
    checkAd(adEventId);
    return earn(player, adEventId);
  },
  ad_use_ticket(call, { adEventId }) {
    checkAd(adEventId);
    call.spend([[ITEM_ID.AD_FREE, 1]]);
    return earn(call.player, adEventId);
  },
};
