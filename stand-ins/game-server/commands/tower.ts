/*
 * Lets a role climb tower floors, paying each floor's own rewards once a day, its first rewards
 * once ever, and extra for helping another player. The gate drops a party that the start does not
 * claim, the snapshot share turns a fitting party into `player.helping`, and a won settlement
 * reads that field to credit the help. One record holds the floors passed ever, the floors passed
 * today and the day's helps.
 */
import { GAME_MODE } from '../../../src/config/Const';
import { db } from '../../../src/config/db';
import { PLAY_METHOD } from '../../../src/config/PLAY_METHOD';
import type { Row } from '../../../src/config/tables';
import { floorExact } from '../../../src/core/helpers/rounding';
import { isObject } from '../../../src/core/helpers/values';
import type { ItemStack } from '../../../src/items/itemTypes';
import { rewardUpRatioOf } from '../../../src/modes/tower/towerRules';
import { SERVER_2_CLIENT_CMD } from '../../../src/net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { type Battle, dropsOf, isWon } from '../Battle';
import { asStacks, type Call } from '../Call';
import type { Commands, Daily, Gates, SnapshotShare, Start } from '../Commands';
import { combine, demandUnlocked, settleBattle } from '../modeRuns';
import { rowOf } from '../params';
import { Refusal } from '../Refusal';

type Floor = Row<'team_stage_db'>;

/**
 * The part of the record that lasts a day. `firstPassedLevels` is left out, so the daily reset
 * cannot reopen first rewards. The lists are made anew on every call, so no two records share one.
 */
const newDay = ({ nowS }: Call) => ({
  todayPassedLevels: [],
  todayPassedTime: nowS,
  todayHelpCount: 0,
  helpInfos: [],
});

export function towerOf(call: Call) {
  return call.record('mgrTeamStage', { firstPassedLevels: [], ...newDay(call) });
}

export const towerStart: Start = towerOf;

export const towerDaily: Daily = (call) => {
  Object.assign(towerOf(call), newDay(call));
};

export const towerGates: Gates = {
  [GAME_MODE.TEAM_STAGE](call, { stageId, multiple }, ext) {
    demandUnlocked(call, PLAY_METHOD.GOD_DEMON_TOWER);
    // A multiple other than 1 is refused with the same code as an unmet floor condition.
    if (multiple !== 1 || !call.role.holds(floorOf(stageId).condition))
      throw new Refusal(SERVER_ERROR_CODE.LOCK);
    // Anybody can name this player in a room, but only he can say that he sets out from one.
    if (!isObject(ext) || ext.bFromRoom !== true) call.player.party = undefined;
  },
};

/** A floor costs nothing, so its monsters leave something only once a day, and to a helper. */
export const towerSnapshot: SnapshotShare = (call, snapshot) => {
  if (snapshot.mode !== GAME_MODE.TEAM_STAGE) return;
  const { player } = call;
  const { level } = floorOf(snapshot.stageId);
  // A party counts if it was made for this very floor and has not run out; one whose `until`
  // equals `call.now` still fits.
  const party = player.party?.level === level && player.party.until >= call.now ? player.party : undefined;
  const { todayHelpCount, todayPassedLevels } = towerOf(call);
  // Cleared whether it fitted or not, so one party cannot serve a second battle.
  player.party = undefined;
  // Once the day's helps are used up this is undefined, so settlement credits no help, though the
  // friend still appears in the snapshot.
  player.helping = todayHelpCount < rowOf('team_base_config', 1).helpDayCount ? party?.helpInfo : undefined;
  snapshot.friendInfo = party?.friendInfo;
  // Reads `player.helping`, so it has to stand after the line that sets it.
  if (todayPassedLevels.includes(level) && !player.helping)
    for (const monster of snapshot.allRoomMonsterInfos.flat()) monster.dropItems = [];
};

export const towerCommands: Commands = {
  TEAM_STAGE_SYNC(call) {
    const tower = towerOf(call);
    tower.todayPassedTime = call.nowS;
    call.push(SERVER_2_CLIENT_CMD.TEAM_STAGE_UPDATE, tower);
  },

  TEAM_STAGE_SETTLEMENT(call) {
    const last = call.player.battle;
    // In this mode a client reports no end but the boss's death, which it does before it settles.
    if (last?.snap.mode === GAME_MODE.TEAM_STAGE) call.referee.abandon(last);
    return settleBattle(call, GAME_MODE.TEAM_STAGE, (battle) => {
      const bWin = isWon(battle);
      const rewards = call.grant(bWin ? combine(winFloor(call, battle)) : []);
      // Read after `winFloor` has run: `todayHelpCount` is copied as a plain number here and would
      // otherwise miss the help just credited.
      const { helpInfos, todayHelpCount, firstPassedLevels, todayPassedLevels } = towerOf(call);
      return { helpInfos, todayHelpCount, firstPassedLevels, todayPassedLevels, rewards, bWin };
    });
  },
};

function floorOf(stageId: number): Floor {
  // Searches the rows by their `stageId` field; an unknown stage is refused.
  const floor = Object.values(db.get_team_stage_db()).find((row) => row.stageId === stageId);
  if (!floor) throw new Refusal(SERVER_ERROR_CODE.NO_CONFIG);
  return floor;
}

/** The help comes first, since it raises the rewards of this very floor. */
function winFloor(call: Call, battle: Battle): ItemStack[] {
  return [...creditHelp(call), ...creditFloor(call, floorOf(battle.snap.stageId)), ...dropsOf(battle)];
}

function creditHelp(call: Call): ItemStack[] {
  const { helping } = call.player;
  if (!helping) return [];
  const tower = towerOf(call);
  tower.todayHelpCount++;
  // The length of this list sets the factor in `creditFloor`, so the entry must be there before
  // the floor is paid.
  tower.helpInfos.push(helping);
  const { helpRewards, firstExtraHelpRewards } = rowOf('team_base_config', 1);
  return asStacks([...helpRewards, ...(helping.bFirst ? firstExtraHelpRewards : [])]);
}

function creditFloor(call: Call, { level, rewards, firstRewards }: Floor): ItemStack[] {
  const { firstPassedLevels, todayPassedLevels, helpInfos } = towerOf(call);
  // Tests and records in one step: `push` answers the new length, which is above 0, so a level is
  // new once and then found in the list.
  const isNewIn = (passed: number[]): boolean => !passed.includes(level) && passed.push(level) > 0;
  // Raises the floor's daily rewards alone: a ratio of 0.5 turns 10 into 15, while first rewards,
  // help rewards and drops stay as they are.
  const factor = 1 + rewardUpRatioOf(helpInfos.length);
  const daily = rewards.map(([itemId, amount]) => ({ itemId, amount: floorExact(amount * factor) }));
  return [
    ...(isNewIn(firstPassedLevels) ? asStacks(firstRewards) : []),
    ...(isNewIn(todayPassedLevels) ? daily : []),
  ];
}
