import type { VerifyTask } from '../../../src/battle/runtime/VerifyTask';
import { GAME_MODE, ITEM_ID, TRAINING_MODES } from '../../../src/config/Const';
import { db } from '../../../src/config/db';
import type { ItemStack } from '../../../src/items/itemTypes';
import { isChaosStagePassed } from '../../../src/modes/dungeons/dungeonRules';
import type { ReplyOf } from '../../../src/net/Protocol';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { maxMultipleOf } from '../../../src/shop/vip/vipRules';
import { type Battle, isWon, newBattle } from '../Battle';
import type { Call } from '../Call';
import type { Commands, Gates, Start } from '../Commands';
import { allGates } from '../features';
import { combine, lootOf, settleBattle } from '../modeRuns';
import { between, flag, memberOf, rowOf, whole } from '../params';
import { Refusal } from '../Refusal';
import { snapshotFor } from '../snapshot';
import { powerOf } from '../standings';
import { trialGateOf } from '../trials';
import { buffLootOf } from './activities';
import { offeredRealm, rollRealm } from './secretRealm';

/** How often the player's client reports, in seconds of the battle. */
const SLICE_S = 10;
const MOST_MULTIPLE = 100;
const MOST_SCREEN = 100_000;
const POTION_FACTOR = 2;
const FIRST_REWARD = [{ itemId: ITEM_ID.DIAMOND, amount: 50 }];

function progressOf(call: Call) {
  return call.record('mgrGameStage', {
    curStageId: 1,
    stageRevengeCount: 0,
    obtainedFirstStageIds: [],
    bUseExpPotion: false,
  });
}

function gateOf({ stageId, mode }: { stageId: number; mode: GAME_MODE }) {
  return (mode === GAME_MODE.MAIN && trialGateOf(stageId)) || allGates()[mode];
}

export const stageStart: Start = progressOf;

/** Battles in these modes cost nothing and pay nothing. */
export const stageGates: Gates = {
  [GAME_MODE.HOUKE]() {},
  [GAME_MODE.FIRING_RANGE]() {},
  [GAME_MODE.PLAYER_FIRING_RANGE]() {},
};

export const stageCommands: Commands = {
  game_stage_start(call, param) {
    const start = {
      stageId: whole(param.stageId, 1),
      mode: memberOf(param.mode, GAME_MODE),
      multiple: whole(param.multiple ?? 1, 1, MOST_MULTIPLE),
      bFirstGame: flag(param.bFirstGame ?? false),
      screenWidth: between(param.screenWidth, 1, MOST_SCREEN),
      screenHeight: between(param.screenHeight, 1, MOST_SCREEN),
    };
    rowOf('stage_db', start.stageId);
    const gate = gateOf(start);
    if (gate) gate(call, start, param.ext);
    else {
      if (start.stageId > progressOf(call).curStageId) throw new Refusal(SERVER_ERROR_CODE.LOCK);
      const { energyId, consume } = rowOf('stage_base_config_db', 1);
      call.spend([[energyId, consume * start.multiple]]);
    }
    if (start.multiple > maxMultipleOf(call.role)) throw new Refusal(SERVER_ERROR_CODE.LOCK);
    const snap = snapshotFor(call, start);
    call.player.battle = newBattle(snap, call.account.curRoleId);
    return { snap, maxLogCount: 0 };
  },

  /** Grants what the re-run has seen, times the multiple that was paid for, whatever the player says. */
  game_stage_end(call) {
    const last = call.player.battle;
    // The trial ends here too, when its role has long been deleted.
    if (last && gateOf(last.snap)) return settlementOf(call, last, [], false);

    return settleBattle(call, last?.snap.mode ?? GAME_MODE.MAIN, (battle) => {
      const { stageId, mode } = battle.snap;
      const loot = combine([...lootOf(battle), ...buffLootOf(call, battle)]);
      const rewards = call.grant(isWon(battle) ? withExpPotion(call, loot, battle.snap.multiple) : loot);
      if (isWon(battle)) rollRealm(call, stageId);
      const progress = progressOf(call);
      const bNext = isWon(battle) && mode === GAME_MODE.MAIN && stageId === progress.curStageId;
      if (bNext) progress.curStageId++;
      // Every attempt counts: a player whose count is 0 is taken for a new one.
      progress.stageRevengeCount++;
      return settlementOf(call, battle, rewards, bNext);
    });
  },

  game_stage_obtain_first_reward(call, param) {
    const stageId = whole(param.stageId, 1);
    const { curStageId, obtainedFirstStageIds } = progressOf(call);
    if (stageId >= curStageId && !isChaosStagePassed(call.role, stageId))
      throw new Refusal(SERVER_ERROR_CODE.PROGRESS_NOT_REACHED);
    return { itemDatas: call.claimOnce(obtainedFirstStageIds, stageId, FIRST_REWARD) };
  },
  DEBUG_GAME_STAGE_CUR_ID(call, param) {
    const { id: stageId } = rowOf('stage_db', whole(param.stageId, 1));
    progressOf(call).curStageId = stageId;
    return { curStageId: stageId };
  },
  game_stage_change_use_exp_potion(call) {
    const progress = progressOf(call);
    progress.bUseExpPotion = !progress.bUseExpPotion;
    return { bUseExpPotion: progress.bUseExpPotion };
  },
  RANK_STAGE_UPLOAD_TIME: ({ role, nowS }) => ({ curPower: powerOf(role), lastTimerUploadRankTime: nowS }),

  // ---- verification ----

  verrify_begin_battle: () => ({ deltaTime: SLICE_S }),
  verrify_battle_process: (call, { verifyList, rInfo }) => judge(call, { state: 2, verifyList, rInfo }),
  verrify_end_battle: (call, { rInfo }) => judge(call, { state: 3, rInfo }),
  verrify_end_calculate() {},
  fighting_log_verify() {},
};

/** A win uses one potion for each unit of its multiple. The switch goes off with the last potion. */
function withExpPotion(call: Call, loot: ItemStack[], multiple: number): ItemStack[] {
  const progress = progressOf(call);
  if (!progress.bUseExpPotion || call.amountOf(ITEM_ID.EXP_POTION) < multiple) return loot;
  call.spend([[ITEM_ID.EXP_POTION, multiple]]);
  progress.bUseExpPotion = call.amountOf(ITEM_ID.EXP_POTION) > 0;
  return loot.map((one) =>
    one.itemId === ITEM_ID.EXP ? { ...one, amount: POTION_FACTOR * one.amount } : one,
  );
}

function settlementOf(
  call: Call,
  battle: Battle,
  rewards: ItemStack[],
  bNext: boolean,
): ReplyOf<'game_stage_end'> {
  const { curStageId, stageRevengeCount, bUseExpPotion } = progressOf(call);
  return {
    curStageId,
    bWin: isWon(battle),
    // After the last stage of the road there is nothing to move on to.
    bChangeSelectStageId: bNext && !!db.get_from_stage_db(curStageId, true),
    stageRevengeCount,
    bUseExpPotion,
    bUploadRank: bNext,
    secretRealmInfo: offeredRealm(call),
    accumulateDropItems: rewards,
  };
}

/** The referee checks the task's form itself. His verdict is no `Refusal`, which would take it back. */
function judge(call: Call, task: { state: VerifyTask['state']; verifyList?: unknown; rInfo: unknown }): void {
  const { battle } = call.player;
  // Keys and editors change a training battle unrecorded, and it pays nothing.
  if (battle && TRAINING_MODES.includes(battle.snap.mode)) return;
  if (!battle || !call.referee.hear(battle, task as Battle['tasks'][number]))
    call.code = SERVER_ERROR_CODE.STAGE_VERIFY_FAILED;
}
