/*
 * Sends the player's trials, line changes and rune orders to the server and hands new professions,
 * holes and resonances from the replies to their managers. Apart from `forceProfession`, each
 * request is first checked against the client's own data, and a refusal goes to the callback
 * without anything being sent. Trials go through `settleRun`, the others through `request`. A
 * trial's callback may also get undefined, which leaves the result open.
 */
import type { EndRecord } from '../../battle/runtime/PlayerSnapShot';
import { settleRun } from '../../battle/stage/settleRun';
import { ITEM_ID } from '../../config/Const';
import { ERROR_CODE } from '../../config/ERROR_CODE';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import type { ItemStack } from '../../items/itemTypes';
import { mgrItems } from '../../items/mgrItems';
import { refuseWithTip } from '../../net/operation';
import { isDropped, request } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { mgrRuneExtraction } from '../../runes/mgrRuneExtraction';
import type { ResonanceHoles } from '../../runes/resonance';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { sumPairs } from '../attributeSums';
import { mgrRole } from '../mgrRole';
import { ownRole } from '../ownRole';
import { type CoreRunes, checkPlacing, type RunePlacing } from './coreHoles';
import { checkTransfer, nodeOf, parentOf, professionRow, ROOT_CATEGORY } from './tree';

declare module '../../net/Protocol' {
  interface Protocol {
    role_profession(param: TrialReport): { profession: string; bWin: boolean; core2runeIds?: CoreRunes };
    role_re_transfer_profession(param: { category: string }): {
      profession: string;
      core2runeIds: CoreRunes;
      lastProfessionTransferTime: number;
      mgrRuneExtraction_usingRuneCategorys: ResonanceHoles;
    };
    role_set_rune(param: RunePlacing): {
      core2runeIds: CoreRunes;
      bNeedSyncRole: boolean;
      mgrRuneExtraction_usingRuneCategorys: ResonanceHoles;
    };
    role_break_rune(param: { itemDatas: readonly ItemStack[] }): ItemStack[];
    debug_role_set_profession(param: { profession: string }): string;
  }
}

// What `mgrRole` asks of the server about professions and the runes in their cores.

export type TrialResult = Partial<Pick<EndRecord, 'killRoomMonsterIdxes' | 'wuHunUseCount'>>;

interface TrialReport extends TrialResult {
  nextProfession: string;
  multiple: number;
}

type Done = (ok: boolean) => void;

/**
 * Fills in what the caller leaves out: `trialReportOf('profession_2_1')` gives an empty
 * `killRoomMonsterIdxes`, a `multiple` of 1 and a `wuHunUseCount` of 0.
 */
export function trialReportOf(
  nextProfession: string,
  { killRoomMonsterIdxes = [], wuHunUseCount = 0 }: TrialResult = {},
  multiple = 1,
): TrialReport {
  return { nextProfession, killRoomMonsterIdxes, multiple, wuHunUseCount };
}

/** Calls back with nothing while the verdict is owed: it comes when the player's data is loaded again. */
export function reportTrial(report: TrialReport, done?: (bWon?: boolean) => void): ERROR_CODE {
  // The returned code tells only how this check went: SUCCESS means that the report was handed on,
  // not that the trial was won.
  const code = checkTransfer(ownRole, report.nextProfession);
  if (code !== ERROR_CODE.SUCCESS) {
    done?.(false);
    return code;
  }
  settleRun(CLIENT_2_SERVER_CMD.ROLE_PROFESSION, report, {
    bWaits: true,
    onOk: ({ bWin = false, profession, core2runeIds }) => {
      // Taken over before the callback, so that `done` already finds the new profession in
      // `mgrRole`.
      mgrRole.takeProfession({ profession, core2runeIds });
      done?.(bWin);
    },
    onFail(failure, bTimedOut) {
      if (bTimedOut) mgrTip.showMsgTip('结算超时');
      // After a timeout or a dropped request the server may still settle the trial, so the result
      // stays undefined; any other failure is a plain false.
      done?.(bTimedOut || isDropped(failure) ? undefined : false);
    },
  });
  return code;
}

export function changeLine(category: string, done?: Done): void {
  const objection = objectionToChange(category);
  if (objection) {
    refuseWithTip(objection, done);
    return;
  }
  request(
    CLIENT_2_SERVER_CMD.ROLE_RE_TRANSFER_PROFESSION,
    { category },
    {
      exclusive: true,
      failTip: '转职失败！',
      onOk: (reply) => {
        const { mgrRuneExtraction_usingRuneCategorys: resonances } = reply;
        mgrRole.takeProfession(reply);
        if (resonances) mgrRuneExtraction.syncRune(resonances);
        // The remembered profession belongs to the line just left, and `PanelProfession` would
        // open on it in preference to the present one.
        mgrRole.setLastEnterProfessionId(null);
        MsgHandler.sendMsg(MESSAGE.MSG_ROLE_SKIN_UPDATE_UI);
      },
      done: (ok) => done?.(ok),
    },
  );
}

/**
 * The first objection found is the one told, so a running cooldown hides a missing ticket.
 * Undefined means that nothing stands in the way.
 */
function objectionToChange(category: string): string | undefined {
  // Rounded up, so that half a second left still counts as a wait, and 119.5 seconds read as two
  // minutes flat.
  const waitS = Math.ceil(mgrRole.getReTransferRestCd());
  const profession = mgrRole.getProfession();
  if (waitS > 0) return `职业转换冷却中！${spanText(waitS)}后可重新转职！`;
  if (mgrItems.getItemAmount(ITEM_ID.TRANSFER_BOOK) <= 0) return '转职材料不足！';
  if (!nodeOf(profession)) return '职业不存在！';
  if (!parentOf(profession)) return '职业不能重新转职！';
  const row = professionRow(profession);
  if (!row) return '当前职业不存在！';
  if (row.category === ROOT_CATEGORY) return '当前是初始职业！不能重新转职！';
  return row.category === category ? '当前已经是该职业！' : undefined;
}

function spanText(seconds: number): string {
  // These are totals, cut down by the remainders below: 100000 seconds give 1 day, 27 hours and
  // 1666 minutes, which read as `1天3时46分40秒`.
  const [days, hours, minutes] = [86_400, 3600, 60].map((unit) => Math.floor(seconds / unit));
  return `${days}天${hours % 24}时${minutes % 60}分${seconds % 60}秒`;
}

export function placeRune(placing: RunePlacing, done?: (code: ERROR_CODE) => void): void {
  // A refusal here passes on its exact code; a request that fails later is reported as FAILED,
  // whatever the cause.
  const code = checkPlacing(ownRole, placing);
  if (code !== ERROR_CODE.SUCCESS) {
    done?.(code);
    return;
  }
  request(CLIENT_2_SERVER_CMD.ROLE_SET_RUNE, placing, {
    exclusive: true,
    failTip: '镶嵌失败！',
    onOk: ({ core2runeIds, bNeedSyncRole, mgrRuneExtraction_usingRuneCategorys: resonances }) => {
      mgrRole.takeProfession({ core2runeIds });
      if (bNeedSyncRole && resonances) mgrRuneExtraction.syncRune(resonances);
    },
    done: (ok) => done?.(ok ? ERROR_CODE.SUCCESS : ERROR_CODE.FAILED),
  });
}

export function breakRunes(
  itemDatas: readonly ItemStack[],
  done?: (ok: boolean, got: ItemStack[]) => void,
): void {
  // Stacks of the same item are added up before the check: with one rune in the bag, two stacks of
  // 1 would each pass alone, but together they ask for 2.
  const amounts = sumPairs(itemDatas.map(({ itemId, amount }) => [itemId, amount]));
  if (mgrItems.findLacking(Object.entries(amounts))) {
    done?.(false, []);
    return;
  }
  // Stays empty unless a reply fills it, so `done` gets a list after a failure too.
  let got: ItemStack[] = [];
  request(
    CLIENT_2_SERVER_CMD.ROLE_BREAK_RUNE,
    { itemDatas },
    {
      exclusive: true,
      failTip: '分解失败！',
      onOk: (_, { data }) => {
        got = data ?? [];
      },
      done: (ok) => done?.(ok, got),
    },
  );
}

export function forceProfession(profession: string, done?: Done): void {
  request(
    CLIENT_2_SERVER_CMD.DEBUG_ROLE_SET_PROFESSION,
    { profession },
    {
      onOk: (_, { data }) => mgrRole.takeProfession({ profession: data ?? undefined }),
      done: (ok) => done?.(ok),
    },
  );
}
