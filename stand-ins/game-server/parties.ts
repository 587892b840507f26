import type { FriendInfo } from '../../src/battle/runtime/PlayerSnapShot';
import { friendOf, helpInfoOf, readRoom } from '../../src/modes/tower/rooms/roomRules';
import type { TeamHelpInfo } from '../../src/modes/tower/towerRules';
import type { RoomInfo } from '../../src/net/mgrNetworkWebSocket';
import type { Players } from './Players';

/** What a room's start has promised a player for his next battle on that floor. */
export interface Party {
  level: number;
  /** Server clock in milliseconds. */
  until: number;
  friendInfo?: FriendInfo;
  helpInfo?: TeamHelpInfo;
}

/** A phone may sleep between the room's start and the battle's. */
const PROMISE_MS = 86_400_000;

/**
 * No command names the other hero, so the room server tells who has set out together. Each member's friend is read
 * as his client reads him, and the referee can fight the battle again.
 */
export function noteParties(players: Players, info: RoomInfo, now: number): void {
  for (const { userId } of info.playerInfos.filter((member) => !!member)) {
    const { player } = roleNamed(players, userId);
    if (!player) continue;
    const room = readRoom(info, userId);
    // The owner's own record says whether this is his first win, and not what he sends.
    const passed = roleNamed(players, info.roomOwner).records?.mgrTeamStage?.firstPassedLevels;
    const helpInfo = helpInfoOf({ ...room, bFirst: passed?.includes(room.level) === false });
    player.party = { level: room.level, until: now + PROMISE_MS, friendInfo: friendOf(room), helpInfo };
  }
}

/** A rank uid is the account's id and the role's, joined by "_". */
function roleNamed(players: Players, rankUid: string) {
  const [, openId = '', roleId = ''] = /^(.*)_(\d+)$/.exec(rankUid) ?? [];
  const player = players.find(openId);
  return { player, records: player?.roleStorages[roleId] };
}
