import type { ItemPair } from '../config/fields';
import { FrameworkAdapter } from '../core/FrameworkAdapter';

/**
 * For the rewards that have no server command. In this game only the server changes items, so both hooks do
 * nothing: the reward counts as received, and the player gets none.
 */
export function giveLocalReward(rewards: readonly ItemPair[], reason: number): void {
  FrameworkAdapter.ItemManager_addItems(rewards, 1, reason);
  FrameworkAdapter.TipManager_addGotItemTips(rewards);
}
