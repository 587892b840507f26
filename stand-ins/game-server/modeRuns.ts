import type { GAME_MODE } from '../../src/config/Const';
import type { PLAY_METHOD } from '../../src/config/PLAY_METHOD';
import type { ItemStack } from '../../src/items/itemTypes';
import { SERVER_ERROR_CODE } from '../../src/net/SERVER_ERROR_CODE';
import { type Battle, dropsOf, isWon, verifiedBattle } from './Battle';
import { asStacks, type Call, limitOf } from './Call';
import { rowOf } from './params';
import { Refusal } from './Refusal';

/** For a mode's gate, and for its commands. */
export function demandUnlocked(call: Call, feature: PLAY_METHOD): void {
  const { unlockCondition } = rowOf('play_method_db', feature);
  if (![unlockCondition, `IS_METHOD_UNLOCK(${feature})`].some((condition) => call.role.holds(condition)))
    throw new Refusal(SERVER_ERROR_CODE.LOCK);
}

/** Settles the player's last battle, which must be one of this mode and have passed the referee, and does so once. */
export function settleBattle<Reply>(call: Call, mode: GAME_MODE, pay: (battle: Battle) => Reply): Reply {
  if (call.player.battle?.snap.mode !== mode) throw new Refusal();
  const battle = verifiedBattle(call);
  if (battle.settlement) throw new Refusal(SERVER_ERROR_CODE.OBTAINED);
  const data = pay(battle);
  battle.settlement = structuredClone({ data, bDoubled: false });
  return data;
}

/** What the re-run has seen drop and, for a win, the stage's own rewards, times the multiple that was paid for. */
export function lootOf(battle: Battle): ItemStack[] {
  const { stageId, multiple } = battle.snap;
  const won = isWon(battle) ? asStacks(rowOf('stage_db', stageId).baseRewards) : [];
  return combine([...dropsOf(battle), ...won], multiple);
}

/**
 * One stack of each plain item, times the multiple, unless a role can have only one of it. Things with an identity of
 * their own stay.
 */
export function combine(items: readonly ItemStack[], multiple = 1): ItemStack[] {
  const plain = new Map<string, number>();
  for (const { itemId, amount, param } of items)
    if (!param) plain.set(itemId, Math.min((plain.get(itemId) ?? 0) + amount * multiple, limitOf(itemId)));
  return [...asStacks([...plain]), ...items.filter(({ param }) => param)];
}
