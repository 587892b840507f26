/*
 * Offers the host's list of more games where the channel supports it, and gives the module's
 * rewards when the host reports a result with code 1. It keeps no record, so it does not remember
 * earlier rewards.
 */
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { FrameworkAdapter } from '../../core/FrameworkAdapter';
import { ChannelModuleBase } from './ChannelModuleBase';
import { supports } from './slotChecks';

export class ChannelModuleChannelMoreGameList extends ChannelModuleBase {
  protected override readonly slotChecks = [supports('isSupportChannelMoreGame')];

  constructor(moduleId: string) {
    super(moduleId);
    MsgHandler.registerListeners(this, {
      [BaseMsg.SDK_ON_CHANNEL_MORE_GAME_REWARD_RESULT]: ({ code }) => {
        if (code === 1) this.giveRewards(FrameworkAdapter.ITEM_CHANGE_REASON_JUMP_GAME_REWARD);
      },
    });
  }
}
