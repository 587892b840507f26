/*
 * Keeps rooms of players in memory and relays messages between their members. A text from a peer
 * passes through receive, which parses it and applies any trouble set for its type, and then
 * handle picks the operation. Membership is held only in the members lists and compared by object
 * identity, so one connection must use the same RoomPeer object for receive and leave.
 */
import type { RoomInfo } from '../../src/net/mgrNetworkWebSocket';
import { Troubles } from '../Troubles';

/** One player's end of the connection. */
export interface RoomPeer {
  userId: string;
  /** Profile as JSON text. */
  userData: string;
  send(text: string): void;
}

interface Room {
  roomId: string;
  roomOwner: string;
  roomName: string;
  roomData: string;
  /**
   * Checked only when somebody joins. The creator is in from the start, so the default of 2 leaves
   * one place.
   */
  maxUserCount: number;
  /**
   * In order of joining, which decides who inherits the room. A room in the map has at least one
   * member, as leave deletes it with the last.
   */
  members: RoomPeer[];
  /** These members have set out. A second start is ignored, since both may have pressed the button. */
  bStarted?: boolean;
}

interface Request {
  type: string;
  /**
   * May also arrive as a number; handle makes a string of it, since the map's keys are strings.
   */
  roomId?: string;
  roomName?: string;
  roomData?: string;
  maxUserCount?: number;
  data?: string;
}

const FIRST_ROOM = 100001;
/**
 * broadcast compares the whole text with this, so a start with another key or a space in its JSON
 * is passed on as ordinary data.
 */
const START = JSON.stringify({ type: 'enterStage' });

/** Lets players meet in rooms and passes on what they tell each other. Rooms last as long as the server. */
export class RoomServer {
  /** By type of the request. */
  readonly troubles = new Troubles();
  private readonly rooms = new Map<string, Room>();
  /**
   * Only goes up, so the id of a deleted room is not given out again.
   */
  private nextRoom = FIRST_ROOM;

  /** @param onStart hears of a full room's start before its members do */
  constructor(private readonly onStart: (room: RoomInfo) => void = () => {}) {}

  receive(peer: RoomPeer, text: string): void {
    const request = readRequest(text);
    if (!request) return;
    // One trouble applies at most, in this order: drop, late, malformed, refuse. A late request is
    // then handled normally, on the rooms as they are when the timer fires.
    const { late = 0, refuse, drop, malformed } = this.troubles.next(request.type);
    if (drop) return;
    if (late) setTimeout(() => this.handle(peer, request), late);
    else if (malformed) peer.send('{"type":');
    else if (refuse) this.refuse(peer, request.type, '服务器拒绝了请求');
    else this.handle(peer, request);
  }

  /** The others hear that somebody has gone. */
  leave(peer: RoomPeer): void {
    const room = this.roomOf(peer);
    // Being in no room is fine here: create and join call leave without checking first.
    if (!room) return;
    room.members = room.members.filter((member) => member !== peer);
    if (!room.members.length) this.rooms.delete(room.roomId);
    else if (room.roomOwner === peer.userId) room.roomOwner = room.members[0].userId;
    // The leaver is already out of the list, so this reaches only those who stay.
    this.tellAll(room, { type: 'leaveRoomResult', from: peer.userId, roomInfo: infoOf(room) });
  }

  private handle(peer: RoomPeer, request: Request): void {
    switch (request.type) {
      case 'ping':
        peer.send(JSON.stringify({ type: 'pong' }));
        break;
      case 'createRoom':
        this.create(peer, request);
        break;
      case 'joinRoom':
        this.join(peer, String(request.roomId));
        break;
      case 'leaveRoom': {
        // Looked up before leave, because afterwards roomOf would no longer find it. The reply
        // shows the room without this peer.
        const room = this.roomOf(peer);
        this.leave(peer);
        if (room) tell(peer, { type: 'leaveRoomResult', from: peer.userId, roomInfo: infoOf(room) });
        else this.refuse(peer, 'leaveRoom', '不在房间中');
        break;
      }
      case 'listRoom':
        tell(peer, { type: 'listRoomResult', rooms: [...this.rooms.values()].map(infoOf) });
        break;
      case 'broadcastRoom': {
        const room = this.roomOf(peer);
        if (room) this.broadcast(room, peer, request.data);
        else this.refuse(peer, 'broadcastRoom', '不在房间中');
        break;
      }
    }
  }

  private create(peer: RoomPeer, { roomName = '', roomData = '', maxUserCount = 2 }: Request): void {
    this.leave(peer);
    const roomId = String(this.nextRoom++);
    const room = { roomId, roomOwner: peer.userId, roomName, roomData, maxUserCount, members: [peer] };
    this.rooms.set(roomId, room);
    tell(peer, { type: 'createRoomResult', from: peer.userId, roomInfo: infoOf(room) });
  }

  private join(peer: RoomPeer, roomId: string): void {
    const room = this.rooms.get(roomId);
    // Both refusals come before leave, so a peer that is turned away stays in its old room.
    if (!room) this.refuse(peer, 'joinRoom', '房间不存在');
    else if (room.members.length >= room.maxUserCount) this.refuse(peer, 'joinRoom', '房间已满');
    else {
      if (!room.members.includes(peer)) {
        this.leave(peer);
        room.members.push(peer);
      }
      // After a join the next start counts again.
      room.bStarted = false;
      this.tellAll(room, { type: 'joinRoomResult', from: peer.userId, roomInfo: infoOf(room) });
    }
  }

  private broadcast(room: Room, from: RoomPeer, data: string | undefined): void {
    // Two members are enough, whatever maxUserCount says. A repeated start is still relayed below;
    // only onStart is held back.
    if (data === START && room.members.length > 1 && !room.bStarted) {
      room.bStarted = true;
      this.onStart(infoOf(room));
    }
    // The sender is a member too and gets its own message back.
    this.tellAll(room, { type: 'broadcastRoomResult', from: from.userId, data });
  }

  private roomOf(peer: RoomPeer): Room | undefined {
    return [...this.rooms.values()].find(({ members }) => members.includes(peer));
  }

  private tellAll(room: Room, message: object): void {
    for (const member of room.members) tell(member, message);
  }

  private refuse(peer: RoomPeer, type: string, msg: string): void {
    peer.send(JSON.stringify({ type: `${type}Result`, code: 1, msg }));
  }
}

/** None for a text that is no request. What it holds is stored and passed on, so each field must be of its type. */
function readRequest(text: string): Request | null {
  try {
    const request = JSON.parse(text);
    // The defaults serve these checks only; the request is returned as it came. The text "null"
    // parses, but destructuring it throws, which also ends in the catch.
    const { type, roomId = '', roomName = '', roomData = '', data = '', maxUserCount = 2 } = request;
    const bTexts = [type, roomName, roomData, data].every((field) => typeof field === 'string');
    return bTexts && typeof roomId !== 'object' && Number.isInteger(maxUserCount) ? request : null;
  } catch {
    return null;
  }
}

function tell(peer: RoomPeer, message: object): void {
  peer.send(JSON.stringify({ code: 0, msg: '', ...message }));
}

function infoOf({ roomId, roomOwner, roomName, roomData, members }: Room): RoomInfo & { roomName: string } {
  const playerInfos = members.map(({ userId, userData }) => ({ userId, userData }));
  return { roomId, roomOwner, roomName, roomData, playerInfos };
}
