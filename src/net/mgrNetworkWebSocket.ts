/*
 * Carries JSON messages between the game and the room server over one socket, and turns the
 * replies into MsgHandler messages. `connect` opens the socket and `listen` ties its events to the
 * handlers; `send` queues until the open event flushes the queue. Replies run through onMessage
 * and handle, which update the room before telling the listeners. All state is static, and both
 * disconnect and a close event drop the room along with the waiting messages.
 */
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { Timer } from '../core/flow/Timer';
import { links } from '../core/links';
import { Manager } from '../core/managers/Manager';
import type { Socket } from '../platform/engine/doors';
import { openSocket } from '../platform/engine/openSocket';
import { roomServer } from './roomServer';
import { SdkBridgeQVSDKV7 } from './SdkBridgeQVSDKV7';

export interface RoomInfo {
  roomId: string;
  roomOwner: string;
  /** The text that was given when the room was created. */
  roomData: string;
  /**
   * Null is an empty seat. `userData` is JSON text, parsed in takeRoom.
   */
  playerInfos: ({ userId: string; userData: string } | null)[];
}

interface RoomMessage {
  type: string;
  /**
   * 0 is success; any other value, or none, is treated as a failure.
   */
  code?: number;
  msg?: string;
  /** The user whose request this answers. */
  from?: string;
  roomInfo?: RoomInfo;
  data?: string;
  /**
   * Set in handle, so that listeners can tell the two join replies apart.
   */
  bCreateRoom?: boolean;
}

/**
 * The readyState of an open WebSocket.
 */
const OPEN = 1;
const PING_S = 30;
const RETRY_S = 3;
/**
 * Sent as the room's limit, and also the number of players needed before the game can start.
 */
const ROOM_SIZE = 2;

/** Sockets of some hosts hand over events that hold themselves. */
function textOf(value: unknown): string {
  // JSON.stringify gives undefined for undefined or a function; String then still yields a text.
  try {
    return JSON.stringify(value) ?? String(value);
  } catch {
    return String(value);
  }
}

/** The connection to the server on which two players meet in a room. A lost one is reported, not reopened. */
export class mgrNetworkWebSocket extends Manager {
  /**
   * Set while connecting too. It turns null at once on disconnect, whereas bConnected waits for
   * the close event.
   */
  static ws: Socket | null = null;
  /** From the open event to the close event. */
  static bConnected = false;
  static address = '';
  /** Waits for an open socket. */
  static messageQueue: object[] = [];
  static reconnectTimer: Timer | null = null;
  static pingTimer: Timer | null = null;
  static roomInfo: RoomInfo | null = null;
  /** Profile by user id. */
  static playerDatas = new Map<string, any>();
  /** The users who are ready. Only the room's owner keeps them. */
  static readyDatas = new Set<string>();
  /** The latest socket: a late event of an older one says nothing about this connection. */
  private static lastSocket: Socket | null = null;

  static override onLoad(): void {
    super.onLoad();
    // Loading again must not leave two timers pinging.
    mgrNetworkWebSocket.pingTimer?.stop();
    mgrNetworkWebSocket.pingTimer = Timer.callLoop(
      PING_S,
      () => {
        // Without this check, pings would pile up in the queue while there is no connection.
        if (mgrNetworkWebSocket.ws) mgrNetworkWebSocket.send({ type: 'ping' });
      },
      true,
    );
  }

  // ---- the connection ----

  static getAddress(): string {
    return roomServer.address;
  }

  /** True also while connecting, and until a closed socket has said so. */
  static isConnected(): boolean {
    return !!mgrNetworkWebSocket.ws || mgrNetworkWebSocket.bConnected;
  }

  static connect(address: string, bForce = false): void {
    // The retry loop passes bForce to get past this check.
    if (!bForce && mgrNetworkWebSocket.isConnected()) {
      console.log('当前尚未断开，无法开启下一次连接');
      return;
    }
    mgrNetworkWebSocket.address = address;
    try {
      // Only an error thrown while opening starts the retry loop; a socket that closes later does
      // not.
      mgrNetworkWebSocket.listen(openSocket(address));
    } catch (error) {
      console.log('mgrNetworkWebSocket 连接失败:', textOf(error));
      mgrNetworkWebSocket.retryLater();
    }
  }

  static disconnect(): void {
    const { ws } = mgrNetworkWebSocket;
    mgrNetworkWebSocket.forgetRoom();
    // Cleared before the close, so that onOpen can tell a socket that was given up while
    // connecting. lastSocket stays, so the close event is still heard and reported.
    mgrNetworkWebSocket.ws = null;
    ws?.close();
    mgrNetworkWebSocket.stopRetrying();
  }

  private static listen(socket: Socket): void {
    mgrNetworkWebSocket.ws = mgrNetworkWebSocket.lastSocket = socket;
    const ifLast =
      <E>(handler: (event: E) => void) =>
      (event: E): void => {
        // Compared when the event arrives, not when the handler is set: once a newer socket is
        // listened to, the older one falls silent.
        if (socket === mgrNetworkWebSocket.lastSocket) handler(event);
      };
    socket.onopen = ifLast(() => mgrNetworkWebSocket.onOpen());
    socket.onmessage = ifLast(({ data }) => mgrNetworkWebSocket.onMessage(data));
    socket.onclose = ifLast((event) => mgrNetworkWebSocket.onClose(event));
    socket.onerror = ifLast((event) => console.log('mgrNetworkWebSocket 连接错误:', textOf(event)));
  }

  private static retryLater(): void {
    // A retry that fails comes back here from connect, so the running loop is stopped first and
    // one loop remains. It goes on until an open event, a close event or disconnect stops it.
    mgrNetworkWebSocket.stopRetrying();
    mgrNetworkWebSocket.reconnectTimer = Timer.callLoop(
      RETRY_S,
      () => {
        console.log('mgrNetworkWebSocket 尝试重新连接...');
        mgrNetworkWebSocket.connect(mgrNetworkWebSocket.address, true);
      },
      true,
    );
  }

  private static stopRetrying(): void {
    mgrNetworkWebSocket.reconnectTimer?.stop();
    mgrNetworkWebSocket.reconnectTimer = null;
  }

  private static forgetRoom(): void {
    mgrNetworkWebSocket.roomInfo = null;
    mgrNetworkWebSocket.playerDatas.clear();
    mgrNetworkWebSocket.readyDatas.clear();
    // Requests meant for the old room must not go out on the next connection.
    mgrNetworkWebSocket.clearMessageQueue();
    SdkBridgeQVSDKV7.updateTeamInvitation(1, 0, ROOM_SIZE);
  }

  private static onOpen(): void {
    console.log('mgrNetworkWebSocket 服务器连接成功');
    mgrNetworkWebSocket.stopRetrying();
    // The connection was given up while it was being made.
    if (!mgrNetworkWebSocket.ws) return;
    // Has to precede the flush: send checks the flag and would put every message back in the
    // queue.
    mgrNetworkWebSocket.bConnected = true;
    mgrNetworkWebSocket.flushMessageQueue();
  }

  private static onClose(event: { code: number }): void {
    console.warn('mgrNetworkWebSocket 连接断开', textOf(event), event.code);
    mgrNetworkWebSocket.bConnected = false;
    mgrNetworkWebSocket.stopRetrying();
    mgrNetworkWebSocket.ws = null;
    mgrNetworkWebSocket.forgetRoom();
    // Told last, when the state is already cleared: a listener that asks isConnected() gets false
    // and may connect again.
    MsgHandler.sendMsg(MESSAGE.NEWORK_GAME_NETWORK_DISCONNECT);
  }

  // ---- sending ----

  /** False when the message has to wait. */
  static send(message: object): boolean {
    const { ws, bConnected, messageQueue } = mgrNetworkWebSocket;
    // Both checks count: after disconnect the flag can still be true while ws is null, and a
    // socket can be closing before its close event arrives.
    if (!bConnected || ws?.readyState !== OPEN) {
      messageQueue.push(message);
      return false;
    }
    try {
      ws.send(JSON.stringify(message));
      console.log('mgrNetworkWebSocket 发送消息:', message);
      return true;
    } catch (error) {
      console.log('mgrNetworkWebSocket 发送消息失败:', error);
      // A message that could not be sent goes to the end of the queue.
      messageQueue.push(message);
      return false;
    }
  }

  static clearMessageQueue(): void {
    mgrNetworkWebSocket.messageQueue = [];
  }

  /** What fails again waits for the next opening. */
  static flushMessageQueue(): void {
    const waiting = mgrNetworkWebSocket.messageQueue;
    // The queue is replaced before sending. Messages that fail land in the new array; pushed into
    // the one being looped over, they could keep the loop running forever.
    mgrNetworkWebSocket.messageQueue = [];
    for (const message of waiting) mgrNetworkWebSocket.send(message);
  }

  static createRoom(roomName: string, roomData: string): void {
    mgrNetworkWebSocket.send({ type: 'createRoom', maxUserCount: ROOM_SIZE, roomName, roomData });
  }
  static joinRoom(roomId: string): void {
    mgrNetworkWebSocket.send({ type: 'joinRoom', roomId });
  }
  static leaveRoom(): void {
    mgrNetworkWebSocket.send({ type: 'leaveRoom' });
  }
  static listRoom(): void {
    mgrNetworkWebSocket.send({ type: 'listRoom' });
  }
  static broadcastRoom(data: string): void {
    // `data` is a text of its own, so JSON inside it is encoded twice and the receiver parses it
    // again in onBroadcast.
    mgrNetworkWebSocket.send({ type: 'broadcastRoom', data });
  }
  static enterStage(): void {
    mgrNetworkWebSocket.broadcastRoom(JSON.stringify({ type: 'enterStage' }));
  }
  static playerReady(): void {
    mgrNetworkWebSocket.broadcastRoom(JSON.stringify({ type: 'playerReady' }));
  }

  // ---- the room ----

  static getRoomInfo(): RoomInfo | null {
    return mgrNetworkWebSocket.roomInfo;
  }
  static getPlayerData(userId: string): any {
    // Undefined for an unknown user, and for one whose profile could not be parsed.
    return mgrNetworkWebSocket.playerDatas.get(userId);
  }

  private static onMessage(text: string): void {
    try {
      const message: RoomMessage = JSON.parse(text);
      console.log('mgrNetworkWebSocket 收到消息:', message);
      // Inside the try, so that a message that is null, or a broadcast whose data is no JSON, ends
      // in the log as well.
      mgrNetworkWebSocket.handle(message);
    } catch (error) {
      console.log('mgrNetworkWebSocket 消息解析错误:', textOf(error));
    }
  }

  private static handle(message: RoomMessage): void {
    const ok = message.code === 0;
    switch (message.type) {
      case 'createRoomResult':
      case 'joinRoomResult':
        if (message.type === 'createRoomResult') message.bCreateRoom = true;
        // The room is stored before the message goes out, so listeners can already read it. A
        // refusal is sent on too, with the stored room left as it was.
        if (ok) mgrNetworkWebSocket.takeRoom(message);
        else showFailure(message);
        MsgHandler.sendMsg(MESSAGE.NEWORK_GAME_PLAYER_JOIN_RESULT, message);
        break;
      case 'leaveRoomResult':
        // A refused leave shows its tip and keeps the room; listeners hear nothing.
        if (!ok) {
          showFailure(message);
          break;
        }
        mgrNetworkWebSocket.roomInfo = message.roomInfo ?? null;
        MsgHandler.sendMsg(MESSAGE.NEWORK_GAME_PLAYER_LEFT, message);
        break;
      case 'roomInfoResult':
        // The room in this reply goes to the listeners and is not stored.
        if (ok) MsgHandler.sendMsg(MESSAGE.NEWORK_GAME_PLAYER_ROOM_INFO_RESULT, message);
        else showFailure(message);
        break;
      case 'listRoomResult':
        if (!ok) showFailure(message);
        MsgHandler.sendMsg(MESSAGE.NEWORK_GAME_PLAYER_LIST_ROOM_RESULT, message);
        break;
      case 'broadcastRoomResult':
        if (ok) mgrNetworkWebSocket.onBroadcast(message);
        else showFailure(message);
        break;
    }
  }

  /** A player who has just come brings a new profile; the others keep theirs. */
  private static takeRoom({ roomInfo, from }: RoomMessage): void {
    const { playerDatas } = mgrNetworkWebSocket;
    mgrNetworkWebSocket.roomInfo = roomInfo ?? null;
    for (const player of roomInfo?.playerInfos ?? []) {
      // Skips empty seats and known players other than the sender. If 'you' joins, the profile of
      // 'me' stays, even when the reply carries a different one.
      if (!player || (player.userId !== from && playerDatas.has(player.userId))) continue;
      // Parsed one by one, so an unreadable profile does not cost the other players theirs.
      try {
        playerDatas.set(player.userId, JSON.parse(player.userData));
      } catch (error) {
        console.log('mgrNetworkWebSocket 消息解析错误:', textOf(error));
      }
    }
  }

  private static onBroadcast({ data = '', from = '' }: RoomMessage): void {
    // Missing data becomes an empty text, which fails to parse and is logged by onMessage. `?.`
    // covers the text 'null'.
    switch (JSON.parse(data)?.type) {
      case 'enterStage':
        MsgHandler.sendMsg(MESSAGE.NEWORK_GAME_ENTER_STAGE);
        break;
      case 'playerReady':
        mgrNetworkWebSocket.markReady(from);
        break;
      case 'gameStart':
        MsgHandler.sendMsg(MESSAGE.NEWORK_GAME_START);
        break;
    }
  }

  private static markReady(userId: string): void {
    const { roomInfo, readyDatas } = mgrNetworkWebSocket;
    // Only the owner counts, so that a single player announces the start. The owner's own
    // readiness arrives here as a broadcast too.
    if (!roomInfo || roomInfo.roomOwner !== links.mgrRank.getMyRankUid()) return;
    readyDatas.add(userId);
    const players = roomInfo.playerInfos.filter((player) => !!player);
    // Checks the seated players rather than the size of the set. With seats [null, me, you] and
    // only 'me' ready, nothing is sent; once 'you' is ready, gameStart goes out. A repeated ready
    // adds nothing to the set.
    if (players.length === ROOM_SIZE && players.every((player) => readyDatas.has(player.userId)))
      mgrNetworkWebSocket.broadcastRoom(JSON.stringify({ type: 'gameStart' }));
  }
}

function showFailure({ msg }: RoomMessage): void {
  // A failure without a text still calls for a tip, with an empty one.
  links.mgrTip.showMsgTip(msg ?? '');
}
