/*
 * Moves a role from one profession to another, sets runes in its cores and breaks runes for
 * materials. Each change of profession goes through become, which empties the cores that the new
 * profession lacks before it writes the new one. Setting a rune also ends the resonances of its
 * category, so the core and resonance records have to change together. The replies carry the state
 * as it stands after those changes.
 */
import { GAME_MODE, ITEM_ID } from '../../../src/config/Const';
import { ERROR_CODE } from '../../../src/config/ERROR_CODE';
import type { ItemStack } from '../../../src/items/itemTypes';
import { SERVER_2_CLIENT_CMD } from '../../../src/net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { checkPlacing } from '../../../src/role/professions/coreHoles';
import { coreIdsOf, counterpartOf, reTransferWaitS } from '../../../src/role/professions/tree';
import { extractionCosts } from '../../../src/runes/resonance';
import { RUNES, type Rune } from '../../../src/runes/runeFamily';
import { isWon, verifiedBattle } from '../Battle';
import type { Call } from '../Call';
import type { Commands, SnapshotShare } from '../Commands';
import { fieldsOf, flag, idIn, listOf, rowOf, text, whole } from '../params';
import { Refusal } from '../Refusal';
import { coreRunesOf, endResonances, runeBenchOf, takeOutOfCores } from '../runeCores';
import { demandTransferable, professionTriedOn } from '../trials';

/**
 * Bounds a break request twice: as the limit for its list of stacks, and as the highest amount
 * that one stack may name.
 */
const MOST_BROKEN = 1000;
/** The share of a rune's first extraction cost that comes back when the rune is broken. */
const BREAK_SHARE = 0.4;

/**
 * Turns the codes of checkPlacing into those that a refusal carries. A code without an entry here
 * is answered as INVAILD_PARAM.
 */
const REFUSALS: Partial<Record<ERROR_CODE, SERVER_ERROR_CODE>> = {
  [ERROR_CODE.LOCKED]: SERVER_ERROR_CODE.LOCK,
  [ERROR_CODE.SAME_CATEGORY]: SERVER_ERROR_CODE.SAME_CATEGORY,
  [ERROR_CODE.ALREADY_EQUIP]: SERVER_ERROR_CODE.ALREADY_PLACED,
  [ERROR_CODE.NO_ITEM]: SERVER_ERROR_CODE.NO_ITEM,
  [ERROR_CODE.CONFLICT]: SERVER_ERROR_CODE.CONFLICT,
};

/** The runes of cores that the new profession lacks go back into the bag, and resonate no more. */
function become(call: Call, profession: string): void {
  // The runes are taken out while the record still has the lost cores. Only then are those cores'
  // entries filtered away, as a rune whose entry had gone first could no longer be found there.
  const cores = coreIdsOf(profession);
  const isLost = ({ withCoreId }: Rune) => !cores.includes(withCoreId);
  takeOutOfCores(call, isLost);
  endResonances(call, isLost);
  const record = call.record('mgrRole', { core2runeIds: {} });
  record.profession = profession;
  record.core2runeIds = Object.fromEntries(
    Object.entries(record.core2runeIds).filter(([id]) => cores.includes(id)),
  );
}

/** Nothing is paid for a trial's monsters, so they are not seen to leave anything. */
export const trialSnapshot: SnapshotShare = (_, { stageId, allRoomMonsterInfos }) => {
  if (!professionTriedOn(stageId)) return;
  for (const monster of allRoomMonsterInfos.flat()) monster.dropItems = [];
};

export const professionCommands: Commands = {
  /** The re-run decides, not what the player says of his kills. A new core comes with its first rune. */
  role_profession(call, param) {
    const { id, stageId, unlockCoreId } = rowOf('role_profession_db', text(param.nextProfession));
    const battle = verifiedBattle(call);
    if (battle.snap.stageId !== stageId) throw new Refusal(SERVER_ERROR_CODE.INVAILD_PROFESSION);
    // The training grounds start any stage for nothing, and with what a player likes.
    if (battle.snap.mode !== GAME_MODE.MAIN) throw new Refusal(SERVER_ERROR_CODE.INVAILD_PROFESSION);
    const role = call.record('mgrRole', { profession: null });
    const bWin = isWon(battle);
    // A lost battle is not refused: the reply then has bWin false and the profession as it was, or
    // an empty string if there is none.
    if (bWin) {
      demandTransferable(call, id);
      become(call, id);
      // The first row in table order that belongs to the unlocked core is granted. If no rune
      // names that core, the profession still changes and nothing is given.
      const first = RUNES.rows.find(({ withCoreId }) => withCoreId === unlockCoreId);
      if (first) call.grant([{ itemId: first.id, amount: 1 }]);
    }
    return { profession: role.profession ?? '', bWin, core2runeIds: coreRunesOf(call) };
  },
  role_re_transfer_profession(call, param) {
    const role = call.record('mgrRole', {});
    const profession = counterpartOf(role.profession, text(param.category));
    if (!profession) throw new Refusal(SERVER_ERROR_CODE.INVAILD_PROFESSION);
    if (reTransferWaitS(call.role, call.nowS) > 0) throw new Refusal(SERVER_ERROR_CODE.CDING);
    // The book is spent only once a counterpart exists and the waiting time is over.
    call.spend([[ITEM_ID.TRANSFER_BOOK, 1]]);
    become(call, profession);
    role.lastProfessionTransferTime = call.nowS;
    call.push(SERVER_2_CLIENT_CMD.CLEAN_CUR_MERGE_MATERIALS, { mergerData: runeBenchOf(call).clear() });
    // Read after become, which may have ended some resonances, so that the reply shows what is
    // left.
    const { usingRuneCategorys } = call.record('mgrRuneExtraction', { usingRuneCategorys: [] });
    return {
      profession,
      core2runeIds: coreRunesOf(call),
      lastProfessionTransferTime: call.nowS,
      mgrRuneExtraction_usingRuneCategorys: usingRuneCategorys,
    };
  },
  role_set_rune(call, param) {
    const { id: runeId, category } = rowOf('rune_db', text(param.runeId));
    const coreId = idIn('role_core_db', param.coreId);
    const idx = whole(param.idx, 0);
    // A core that exists in the table is still refused when the role's present profession does not
    // have it.
    if (!coreIdsOf(call.role.record('mgrRole').profession).includes(coreId))
      throw new Refusal(SERVER_ERROR_CODE.LOCK);
    const code = checkPlacing(call.role, {
      coreId,
      idx,
      runeId,
      bUninstallOther: flag(param.bUninstallOther),
    });
    if (code !== ERROR_CODE.SUCCESS) throw new Refusal(REFUSALS[code] ?? SERVER_ERROR_CODE.INVAILD_PARAM);

    const core2runeIds = coreRunesOf(call);
    // The new rune is paid from the bag before the old one returns to it. In the other order, a
    // rune could be replaced by itself without a spare one in the bag.
    call.spend([[runeId, 1]]);
    takeOutOfCores(call, ({ id }) => id === core2runeIds[coreId][idx]);
    core2runeIds[coreId][idx] = runeId;
    // Must be read before endResonances runs in the reply below, since afterwards the category
    // would no longer be among those in use.
    const bNeedSyncRole = !!call.role.record('mgrRuneExtraction').usingRuneCategorys?.includes(category);
    return {
      core2runeIds,
      bNeedSyncRole,
      mgrRuneExtraction_usingRuneCategorys: endResonances(call, (rune) => rune.category === category),
    };
  },
  role_break_rune(call, param) {
    const runes = listOf(param.itemDatas, MOST_BROKEN, (stack) => {
      const { itemId, amount } = fieldsOf<ItemStack>(stack);
      return [idIn('rune_db', itemId), whole(amount, 1, MOST_BROKEN)] as const;
    });
    // Only the first extraction cost is paid back, and it is rounded down for each rune before the
    // count is applied. With a cost of 9, one rune gives floor(3.6) = 3, so five give 15 and not
    // 18. A first cost of 2 gives 0, and a rune without extraction costs adds no stack at all.
    call.spend(runes);
    return call.grant(
      runes.flatMap(([runeId, count]) =>
        extractionCosts(runeId)
          .slice(0, 1)
          .map(([itemId, cost]) => ({ itemId, amount: count * Math.floor(BREAK_SHARE * cost) })),
      ),
    );
  },
  debug_role_set_profession(call, param) {
    const profession = idIn('role_profession_db', param.profession);
    become(call, profession);
    return profession;
  },
};
