/*
 * Closes the slot for a single jump while the host has no game for it. The slot starts open, and
 * the latest 'single' result decides: a missing or empty `jumpInfo` closes it, and a filled one
 * opens it again.
 */
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import type { JumpResult } from '../slots/jumps';
import { ChannelModuleBase } from './ChannelModuleBase';
import type { SlotCheck } from './slotChecks';

export class ChannelModuleJumpGameSingle extends ChannelModuleBase {
  /** The host had no game to offer when the slot view last asked. */
  bNonJumpInfo = false;
  protected override readonly slotChecks: SlotCheck[] = [[() => !this.bNonJumpInfo, '未配置jumpInfo']];

  constructor(moduleId: string) {
    super(moduleId);
    MsgHandler.registerListeners(this, {
      [BaseMsg.SDK_OPEN_JUMP_RESULT]: ({ type, jumpInfo }: JumpResult) => {
        if (type === 'single') this.bNonJumpInfo = !jumpInfo?.length;
      },
    });
  }
}
