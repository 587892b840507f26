/*
 * Runs two dungeon modes along one path, with the name of the progress record as the key that
 * picks the rules. A start passes a gate that checks the unlock and the level and takes tickets;
 * the snapshot share then marks the monsters of the mode. The end command settles the battle and
 * may raise `curLevel`, which the gate reads at the next start.
 */
import { GAME_MODE } from '../../../src/config/Const';
import type { LevelEndReply } from '../../../src/modes/dungeons/DungeonManagerBase';
import { CHAOS_DUNGEON, ELEMENT_DUNGEON, levelOf } from '../../../src/modes/dungeons/dungeonRules';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { isWon } from '../Battle';
import type { Call } from '../Call';
import type { Commands, Gates, SnapshotShare } from '../Commands';
import { demandUnlocked, lootOf, settleBattle } from '../modeRuns';
import { rowOf } from '../params';
import { Refusal } from '../Refusal';
import { grantForAd } from './ads';

const DUNGEONS = { mgrChaosDungeons: CHAOS_DUNGEON, mgrElementDungeons: ELEMENT_DUNGEON };
type DungeonKey = keyof typeof DUNGEONS;

const progressOf = (call: Call, key: DungeonKey) => call.record(key, { curLevel: 1 });

export const dungeonGates: Gates = {
  [GAME_MODE.CHAOS_DUNGEONS]: (call, start) => admit(call, 'mgrChaosDungeons', start),
  [GAME_MODE.ELEMENT_DUNGEONS]: (call, start) => admit(call, 'mgrElementDungeons', start),
};

/** In the one dungeon the boss is chaotic; in the other every monster strikes with an element. */
export const dungeonSnapshot: SnapshotShare = (_call, { mode, allRoomMonsterInfos }) => {
  const monsters = allRoomMonsterInfos.flat();
  // The rooms are flattened in order, so the last entry is the last monster of the last room that
  // has any. The `!` relies on there being at least one monster.
  if (mode === GAME_MODE.CHAOS_DUNGEONS) monsters.at(-1)!.bChaos = true;
  if (mode === GAME_MODE.ELEMENT_DUNGEONS) for (const monster of monsters) monster.bElemental = true;
};

export const dungeonCommands: Commands = {
  chaos_dungeons_end_level: (call) => endLevel(call, 'mgrChaosDungeons'),
  element_dungeons_end_level: (call) => endLevel(call, 'mgrElementDungeons'),
  chaos_dungeons_add_ad_ticket(call) {
    const { ticketAdEventId, ticketId, adTicketAmount } = rowOf('chaos_dungeons_base_config_db', 1);
    grantForAd(call, ticketAdEventId, [[ticketId, adTicketAmount]]);
  },
};

function admit(
  call: Call,
  key: DungeonKey,
  { stageId, multiple }: { stageId: number; multiple: number },
): void {
  demandUnlocked(call, DUNGEONS[key].feature);
  // `curLevel` is the highest level open to the role: at 4, levels 1 to 4 pass and 5 is refused.
  // The check comes before the tickets are spent.
  if (levelOf(DUNGEONS[key], stageId) > progressOf(call, key).curLevel)
    throw new Refusal(SERVER_ERROR_CODE.LOCK);
  call.spend([[DUNGEONS[key].ticketId(), multiple]]);
}

/** The level, the drops and the multiple are the battle's, whatever the player says. */
function endLevel(call: Call, key: DungeonKey): LevelEndReply {
  return settleBattle(call, DUNGEONS[key].mode, (battle) => {
    const progress = progressOf(call, key);
    const bWin = isWon(battle);
    // Only a win at the highest open level opens the next: at `curLevel` 4, a win on 4 makes it 5,
    // while a win on 3 changes nothing.
    const bAddLv = bWin && levelOf(DUNGEONS[key], battle.snap.stageId) === progress.curLevel;
    if (bAddLv) progress.curLevel++;
    return { curLevel: progress.curLevel, bAddLv, bWin, resultRewards: call.grant(lootOf(battle)) };
  });
}
