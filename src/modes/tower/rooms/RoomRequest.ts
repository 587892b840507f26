import { MESSAGE } from '../../../core/bus/MESSAGE';
import { MsgHandler } from '../../../core/bus/MsgHandler';
import { Timer } from '../../../core/flow/Timer';
import { mgrNetworkWebSocket } from '../../../net/mgrNetworkWebSocket';
import { mgrTip } from '../../../ui/feedback/mgrTip';
import type { PanelBase } from '../../../ui/views/PanelBase';

/** A lost connection can stay silent for minutes. */
export const PATIENCE_S = 10;

/** A screen's wish to create or to join a room, from the asking to the room server's answer. */
export class RoomRequest {
  bPending = false;
  private patience: Timer | undefined;

  /** The screen calls `cancel` when it goes. */
  constructor(screen: PanelBase, onEntered: () => void) {
    MsgHandler.registerListeners(screen, {
      [MESSAGE.NEWORK_GAME_PLAYER_JOIN_RESULT]: (result?: { code?: number }) => {
        const bOwn = this.end();
        if (result?.code !== 0) mgrNetworkWebSocket.disconnect();
        else if (bOwn) onEntered();
      },
      [MESSAGE.NEWORK_GAME_NETWORK_DISCONNECT]: () => this.fail(),
    });
  }

  begin(ask: () => void): void {
    this.bPending = true;
    this.patience = Timer.callLater(PATIENCE_S, () => {
      this.fail();
      mgrNetworkWebSocket.disconnect();
    });
    ask();
  }

  /** Without this the player could end up in a room that no screen shows, and could enter no other. */
  cancel(): void {
    if (this.end()) mgrNetworkWebSocket.disconnect();
  }

  private fail(): void {
    if (this.end()) mgrTip.showMsgTip('连接房间失败，请稍后重试');
  }

  /** Answers whether the request was pending. */
  private end(): boolean {
    const { bPending } = this;
    this.bPending = false;
    this.patience?.stop();
    return bPending;
  }
}
