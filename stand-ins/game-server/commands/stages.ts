import { GAME_MODE, ITEM_ID } from '../../../src/config/Const';
import { db } from '../../../src/config/db';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { isWon, newBattle } from '../Battle';
import { type Call, type Commands, type ItemStack, Refusal } from '../Call';
import { snapshotFor } from '../snapshot';

/** How often the player's client reports, in seconds of the battle. */
const SLICE_S = 10;

function progressOf(call: Call): any {
  return call.record('mgrGameStage', {
    curStageId: 1,
    stageRevengeCount: 0,
    obtainedFirstStageIds: [],
    bUseExpPotion: false,
  });
}

const asStacks = (rewards: readonly (readonly [string, number])[]): ItemStack[] =>
  rewards.map(([itemId, amount]) => ({ itemId, amount }));

/** Each thing that has no identity of its own once, times the multiple. */
function combine(items: readonly ItemStack[], multiple: number): ItemStack[] {
  const plain = new Map<string, number>();
  for (const { itemId, amount, param } of items)
    if (!param) plain.set(itemId, (plain.get(itemId) ?? 0) + amount * multiple);
  return [...asStacks([...plain]), ...items.filter(({ param }) => param)];
}

export const stageCommands: Commands = {
  game_stage_start(call, start) {
    if (!db.get_from_stage_db(start.stageId, true)) throw new Refusal(SERVER_ERROR_CODE.NO_CONFIG);
    if (start.mode === GAME_MODE.MAIN) {
      if (start.stageId > progressOf(call).curStageId) throw new Refusal(SERVER_ERROR_CODE.LOCK);
      const { energyId, consume } = db.get_from_stage_base_config_db(1)!;
      call.spend([[energyId, consume * (start.multiple ?? 1)]]);
    }
    const snap = snapshotFor(call, start);
    call.player.battle = newBattle(snap);
    return { snap, maxLogCount: 0 };
  },

  /** Grants what the re-run has seen, whatever the player says. */
  game_stage_end(call, { multiple = 1 }) {
    const { battle } = call.player;
    if (!battle) throw new Refusal(SERVER_ERROR_CODE.FAILED);
    if (battle.settlement) {
      call.pushes.push(...battle.settlement.pushes);
      return battle.settlement.data;
    }
    if (battle.state === 'running') throw new Refusal(SERVER_ERROR_CODE.STAGE_VERIFY_WAITTING);
    if (battle.state === 'refused') throw new Refusal(SERVER_ERROR_CODE.STAGE_VERIFY_FAILED);

    const { stageId, allRoomMonsterInfos } = battle.snap;
    const bWin = isWon(battle);
    const drops = battle.kills.flatMap((idxes, room) =>
      idxes.flatMap(
        (idx) => allRoomMonsterInfos[room].find((monster) => monster.idx === idx)?.dropItems ?? [],
      ),
    );
    if (bWin) drops.push(...asStacks(db.get_from_stage_db(stageId)!.baseRewards));
    const accumulateDropItems = combine(drops, Math.min(multiple, battle.snap.multiple));
    call.grant(accumulateDropItems);

    const progress = progressOf(call);
    const bNext = bWin && stageId === progress.curStageId;
    if (bNext) progress.curStageId++;
    // Every attempt counts: a player whose count is 0 is taken for a new one.
    progress.stageRevengeCount++;
    const data = {
      curStageId: progress.curStageId,
      bWin,
      bChangeSelectStageId: bNext,
      stageRevengeCount: progress.stageRevengeCount,
      bUseExpPotion: progress.bUseExpPotion,
      bUploadRank: bNext,
      secretRealmInfo: null,
      accumulateDropItems,
    };
    battle.settlement = { data, pushes: [...call.pushes] };
    return data;
  },

  game_stage_obtain_first_reward(call, { stageId }) {
    const progress = progressOf(call);
    if (progress.obtainedFirstStageIds.includes(stageId)) throw new Refusal(SERVER_ERROR_CODE.OBTAINED);
    if (stageId >= progress.curStageId) throw new Refusal(SERVER_ERROR_CODE.PROGRESS_NOT_REACHED);
    progress.obtainedFirstStageIds.push(stageId);
    const itemDatas = [{ itemId: ITEM_ID.DIAMOND, amount: 50 }];
    call.grant(itemDatas);
    return { itemDatas };
  },
  game_stage_change_use_exp_potion(call) {
    const progress = progressOf(call);
    progress.bUseExpPotion = !progress.bUseExpPotion;
    return { bUseExpPotion: progress.bUseExpPotion };
  },
  RANK_STAGE_UPLOAD_TIME: ({ nowS }) => ({ curPower: 0, lastTimerUploadRankTime: nowS }),

  // ---- verification ----

  verrify_begin_battle: () => ({ deltaTime: SLICE_S }),
  verrify_battle_process: ({ player, referee }, { verifyList, rInfo }) =>
    judge(!!player.battle && referee.hear(player.battle, { state: 2, verifyList, rInfo })),
  verrify_end_battle: ({ player, referee }, { rInfo }) =>
    judge(!!player.battle && referee.hear(player.battle, { state: 3, rInfo })),
  verrify_end_calculate: () => null,
  fighting_log_verify: () => null,

  // ---- divine blessing: closed on this server ----

  divine_blessing_refresh: ({ nowS }) => ({
    isActive: false,
    isOpen: false,
    lastRefreshTime: nowS,
    selectedEntryIds: [],
  }),
  divine_blessing_cost_item: () => ({ code: 0 }),
  divine_blessing_active: () => ({ code: -2, isActive: false }),
  divine_blessing_set_part_select: (_, { part }) => ({
    part,
    attributeEntryIds: [],
    selectEntryIds: [],
    isActive: false,
  }),
};

function judge(agrees: boolean): null {
  if (!agrees) throw new Refusal(SERVER_ERROR_CODE.STAGE_VERIFY_FAILED);
  return null;
}
