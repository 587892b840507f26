import { MESSAGE } from '../../../core/bus/MESSAGE';
import { MsgHandler } from '../../../core/bus/MsgHandler';
import { mgrNetworkWebSocket } from '../../../net/mgrNetworkWebSocket';
import { mgrTip } from '../../../ui/feedback/mgrTip';
import type { PanelBase } from '../../../ui/views/PanelBase';

/** A screen's wish to create or to join a room, from the asking to the room server's answer. */
export class RoomRequest {
  bPending = false;

  /** The screen calls `cancel` when it goes. */
  constructor(screen: PanelBase, onEntered: () => void) {
    MsgHandler.registerListeners(screen, {
      [MESSAGE.NEWORK_GAME_PLAYER_JOIN_RESULT]: (result?: { code?: number }) => {
        const bOwn = this.end();
        if (result?.code !== 0) mgrNetworkWebSocket.disconnect();
        else if (bOwn) onEntered();
      },
      [MESSAGE.NEWORK_GAME_NETWORK_DISCONNECT]: () => {
        if (this.end()) mgrTip.showMsgTip('连接房间失败，请稍后重试');
      },
    });
  }

  begin(ask: () => void): void {
    this.bPending = true;
    ask();
  }

  /** Otherwise the player would end up in a room that no screen shows, and could enter no other. */
  cancel(): void {
    if (this.end()) mgrNetworkWebSocket.disconnect();
  }

  /** Answers whether it was pending. */
  private end(): boolean {
    const { bPending } = this;
    this.bPending = false;
    return bPending;
  }
}
