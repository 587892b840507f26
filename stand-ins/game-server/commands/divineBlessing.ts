import { EQUIPMENT_PART, GAME_MODE } from '../../../src/config/Const';
import { db } from '../../../src/config/db';
import { BLESSING_CODE } from '../../../src/equipment/blessing/mgrDivineBlessing';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { blessDrops, wordsOf } from '../blessedDrops';
import type { Call, Pairs } from '../Call';
import type { Commands, Daily, SnapshotShare } from '../Commands';
import { dayOf } from '../days';
import { flag, listOf, memberOf, text, whole } from '../params';
import { Refusal } from '../Refusal';
import { professionTriedOn } from '../trials';

declare module '../../../src/net/Protocol' {
  interface RoleRecords {
    /** Only the server reads it. */
    mgrDivineBlessing: {
      part: EQUIPMENT_PART;
      /** The choice for each part is kept while another part is blessed. */
      lockedWords: Partial<Record<EQUIPMENT_PART, string[]>>;
      isActive: boolean;
      /** For prepared players, who are to see the feature on any day. */
      bAlwaysOpen: boolean;
    };
  }
}

/** From Monday, 1, to Sunday, 7. */
const OPEN_WEEKDAYS: readonly number[] = [1, 3, 5, 7];
const MOST_MULTIPLE = 100;

export function blessingOf(call: Call) {
  return call.record('mgrDivineBlessing', {
    part: EQUIPMENT_PART.WEAPON,
    lockedWords: {},
    isActive: false,
    bAlwaysOpen: false,
  });
}

export const divineBlessingDaily: Daily = (call) => {
  if (!isOpen(call)) blessingOf(call).isActive = false;
};

export const divineBlessingCommands: Commands = {
  divine_blessing_refresh: (call) => ({
    isActive: blessingOf(call).isActive,
    isOpen: isOpen(call),
    lastRefreshTime: call.nowS,
    selectedEntryIds: lockedWordsOf(call),
  }),
  divine_blessing_set_part_select(call, param) {
    const blessing = blessingOf(call);
    const part = memberOf(param.part ?? blessing.part, EQUIPMENT_PART);
    const attributeEntryIds = wordsOf(part);
    if (param.selectEntryIds != null) {
      const words = listOf(param.selectEntryIds, Object.keys(db.get_divine_blessing_db()).length, text);
      if (new Set(words).size < words.length || words.some((word) => !attributeEntryIds.includes(word)))
        throw new Refusal(SERVER_ERROR_CODE.INVAILD_PARAM);
      blessing.lockedWords[part] = words;
    }
    const selectEntryIds = blessing.lockedWords[part] ?? [];
    blessing.isActive &&= part === blessing.part && selectEntryIds.length > 0;
    blessing.part = part;
    return { part, attributeEntryIds, selectEntryIds, isActive: blessing.isActive };
  },
  divine_blessing_active(call, param) {
    const bWanted = flag(param.isActive);
    if (!isOpen(call)) throw new Refusal(SERVER_ERROR_CODE.LOCK);
    const blessing = blessingOf(call);
    const code = bWanted ? hindranceOf(call, 1) : 0;
    if (!code) blessing.isActive = bWanted;
    return { code, isActive: blessing.isActive };
  },
  /**
   * Only asks: the offerings are taken when the stage really starts, so that a refused start costs none. A player who
   * is short of them keeps the blessing while he gets some.
   */
  divine_blessing_cost_item(call, param) {
    const multiple = whole(param.multiple, 1, MOST_MULTIPLE);
    return { code: blessingOf(call).isActive ? hindranceOf(call, multiple) : 0 };
  },
};

export const divineBlessingSnapshot: SnapshotShare = (call, snapshot) => {
  const blessing = blessingOf(call);
  // A trial is fought in the main mode too, but leaves nothing to bless.
  if (professionTriedOn(snapshot.stageId)) return;
  if (!blessing.isActive || snapshot.mode !== GAME_MODE.MAIN) return;
  // He has been told, and goes on without it.
  if (hindranceOf(call, snapshot.multiple)) {
    blessing.isActive = false;
    return;
  }
  call.spend(offeringsOf(call, snapshot.multiple));
  snapshot.isShowDivineBlessing = true;
  blessDrops(call, snapshot.allRoomMonsterInfos.flat(), { part: blessing.part, words: lockedWordsOf(call) });
};

function isOpen(call: Call): boolean {
  // Day 0 was a Thursday.
  return blessingOf(call).bAlwaysOpen || OPEN_WEEKDAYS.includes(((dayOf(call.nowS) + 3) % 7) + 1);
}

function lockedWordsOf(call: Call): string[] {
  const { lockedWords, part } = blessingOf(call);
  return lockedWords[part] ?? [];
}

function offeringsOf(call: Call, multiple: number): Pairs {
  const offerings = db.get_from_divine_blessing_db(lockedWordsOf(call).length)?.itmes ?? [];
  return offerings.map(([itemId, amount]) => [itemId, amount * multiple]);
}

/** 0 when a run can be blessed. */
function hindranceOf(call: Call, multiple: number): number {
  if (!lockedWordsOf(call).length) return BLESSING_CODE.NOTHING_LOCKED;
  const bShort = offeringsOf(call, multiple).some(([itemId, amount]) => call.amountOf(itemId) < amount);
  return bShort ? BLESSING_CODE.SHORT : 0;
}
