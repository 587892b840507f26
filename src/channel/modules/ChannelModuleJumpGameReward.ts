/*
 * Hands on the rewards that the SDK reports for a jump to another game; the module's own row plays
 * no part in them.
 */
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { FrameworkAdapter } from '../../core/FrameworkAdapter';
import { giveLocalReward } from '../localReward';
import type { JumpEntry } from '../slots/jumps';
import { ChannelModuleBase } from './ChannelModuleBase';

/** The host chooses what a visit to another game earns. */
export class ChannelModuleJumpGameReward extends ChannelModuleBase {
  constructor(moduleId: string) {
    super(moduleId);
    MsgHandler.registerListeners(this, { [BaseMsg.SDK_JUMP_OTHER_GAME_REWARD_RESULT]: this.onJumped });
  }

  private onJumped({ bSuccessful, rewards }: Pick<JumpEntry, 'rewards'> & { bSuccessful: boolean }): void {
    // A failed jump, or a result without a list, gives nothing.
    if (!bSuccessful || !Array.isArray(rewards)) return;
    giveLocalReward(
      rewards.map(([itemId, amount]) => [String(itemId), amount]),
      FrameworkAdapter.ITEM_CHANGE_REASON_JUMP_GAME_REWARD,
    );
  }
}
