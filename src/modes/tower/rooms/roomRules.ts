import type { FriendInfo } from '../../../battle/runtime/PlayerSnapShot';
import { ATTACK_ATTRIBUTE_TYPE, DETECTION_GROUP } from '../../../config/Const';
import { db } from '../../../config/db';
import { isObject } from '../../../core/helpers/values';
import type { RoomInfo } from '../../../net/mgrNetworkWebSocket';
import { heroEntryIds } from '../../../role/heroEntries';
import { readSnapshot } from '../../../social/ranks/readSnapshot';
import type { TeamHelpInfo } from '../towerRules';

// All that a room holds was written by a client, and half of it by another player's.

export const ROOM_SIZE = 2;
const MOST_ENTRIES = 1000;
const MOST_PROPS = 10;
/** A friend's card does not decide whom he fights. */
const OWN_SIDE = {
  DETECTION_GROUP: DETECTION_GROUP.ROLE,
  TARGET_DETECTION_GROUP: DETECTION_GROUP.ENEMY,
};

export interface TeamRoomData {
  level: number;
  /** The owner has never cleared the floor. */
  bFirst: boolean;
}

export interface Member {
  userId: string;
  /** The member's friend information, unchecked. */
  card: Record<string, unknown>;
}

/** A room as one of its members sees it. */
export interface TeamRoom extends TeamRoomData {
  memberCount: number;
  bOwner: boolean;
  own: Member | undefined;
  /** The other member, unless his card cannot be read or he has not unlocked the floor. */
  other: Member | undefined;
}

/** The level is 0 where it cannot be read. */
export function readRoomData(text: string): TeamRoomData {
  const { level, bFirst } = parseRecord(text) ?? {};
  return { level: Number.isInteger(level) ? level : 0, bFirst: bFirst === true };
}

export function readRoom({ roomData, roomOwner, playerInfos }: RoomInfo, ownUid: string): TeamRoom {
  const data = readRoomData(roomData);
  const players = playerInfos.filter((player) => !!player);
  const members = players.flatMap(({ userId, userData }) => {
    const card = parseRecord(userData);
    return card ? { userId, card } : [];
  });
  const mayEnter = ({ card: { teamUnlockLvs } }: Member) =>
    Array.isArray(teamUnlockLvs) && teamUnlockLvs.includes(data.level);
  return {
    ...data,
    memberCount: players.length,
    bOwner: roomOwner === ownUid,
    own: members.find(({ userId }) => userId === ownUid),
    other: members.find((member) => member.userId !== ownUid && mayEnter(member)),
  };
}

/** None for the owner, and for one who has nobody to help. */
export function helpInfoOf({ bOwner, other, level, bFirst }: TeamRoom): TeamHelpInfo | undefined {
  if (bOwner || !other) return undefined;
  const { headIcon, headSprId, nickName } = readSnapshot(other.card);
  return { headIcon, headSprId, nickName, uid: other.userId, level, bFirst };
}

/** The other member's hero. None unless a battle can field him; looks that this game lacks are left off. */
export function friendOf({ other }: TeamRoom): FriendInfo | undefined {
  const { batchData, usingPropIds } = other?.card ?? {};
  const { profession, useSkinId, titleId, equipmentDatas } = readSnapshot(other?.card);
  if (!profession || !isObject(batchData)) return undefined;
  const { baseData, entryIds } = batchData;
  const known = heroEntryIds();
  const bFits =
    isObject(baseData) &&
    Object.entries(baseData).every(isAttribute) &&
    baseData.HP > 0 &&
    isListOf(entryIds, MOST_ENTRIES, (id) => known.has(id)) &&
    isListOf(
      usingPropIds,
      MOST_PROPS,
      (id) => !id || (typeof id === 'string' && db.get_from_prop_db(id, true)),
    );
  if (!bFits) return undefined;
  return {
    batchData: { baseData: { ...baseData, ...OWN_SIDE }, entryIds },
    usingPropIds,
    // The battle only uses it as a table's key.
    profession: profession as unknown as number,
    useSkinId,
    titleId,
    equipmentDatas,
  };
}

/** Of a hero's attributes, all but two are numbers. */
function isAttribute([name, value]: [string, unknown]): boolean {
  if (name === 'PREFAB_URL') return value === '';
  if (name === 'WEAPON_ATTRIBUTE') return Object.values<unknown>(ATTACK_ATTRIBUTE_TYPE).includes(value);
  return Number.isFinite(value);
}

function isListOf(value: unknown, most: number, fits: (element: unknown) => unknown): value is string[] {
  return Array.isArray(value) && value.length <= most && value.every(fits);
}

function parseRecord(text: string): Record<string, any> | undefined {
  try {
    const value = JSON.parse(text);
    return isObject(value) ? value : undefined;
  } catch {
    return undefined;
  }
}
