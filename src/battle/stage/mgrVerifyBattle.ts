import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { type PushHandlers, WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import { isDropped, request } from '../../net/request';
import { CLIENT_2_SERVER_CMD, SERVER_2_CLIENT_CMD } from '../../net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../../net/SERVER_ERROR_CODE';
import { _GameContextDebuger } from '../runtime/_GameContextDebuger';
import { CTools_server } from '../runtime/CTools_server';
import type { ResultCompareInfo } from '../runtime/controller/BattleCommands';
import type { PlayerCommandRecord } from '../runtime/controller/PlayerCommand';
import type { GameController } from '../runtime/GameController';
import type { PlayerSnapShot } from '../runtime/PlayerSnapShot';
import { QuickBattleSimulator, type VerifyEntry } from '../runtime/QuickBattleSimulator';
import { commandOf, type OwedCommand, owe, sendOwed, settled } from './owedCommands';

declare module '../../net/Protocol' {
  interface Protocol {
    verrify_begin_battle(param: Empty): { deltaTime: number };
    verrify_battle_process(param: { verifyList: VerifyEntry[]; rInfo: ResultCompareInfo | null }): void;
    verrify_end_battle(param: { frame: number; rInfo: ResultCompareInfo }): void;
    verrify_end_calculate(param: Calculation): void;
  }
  interface Pushes {
    verrify_battle_once: VerifyRequest;
  }
}

type Verdict = (ok: boolean) => void;

const DEFAULT_SLICE_S = 30;

/** What the server still has to hear of one battle. */
class VerifyInfo {
  isEnd = false;
  /** The answer to the end, once it is there. */
  verdict: boolean | null = null;
  waiting: Verdict[] = [];
  list: VerifyEntry[] = [];
  /** The slice that is on its way. */
  sent: OwedCommand<'verrify_battle_process'> | null = null;
  /** What waits for that slice's answer. */
  next: (() => void)[] = [];
  /** The battle's figures at the latest entry. */
  rInfo: ResultCompareInfo | null = null;

  answer(verdict: boolean): void {
    this.verdict = verdict;
    for (const callback of this.waiting.splice(0)) callback(verdict);
  }
}

/** Another player's battle that the server wants checked. */
interface VerifyRequest {
  userId?: string;
  checkData?: {
    verifyType: number;
    fightNo: number | string;
    param?: { snap: PlayerSnapShot; rInfo?: ResultCompareInfo };
  };
}

/** What this client has found out about that battle. */
interface Calculation {
  verifyType: number;
  verifyFrame: number;
  bValid: boolean;
  targetUserId: string;
  targetFightNo: number | string;
}

/** Tells the server, slice by slice, what the player did in a battle, and checks other players' battles. */
export class mgrVerifyBattle extends WillResetRecordManager {
  static delta_time = DEFAULT_SLICE_S;
  /** Logic time at which the next slice is due. */
  static nextVerifyTime = Number.MAX_SAFE_INTEGER;
  static verifyInfo = new VerifyInfo();
  static waitVerifyBattleInfoArr: VerifyRequest[] = [];
  /** What the GM menu offers to upload, by a name and a key of the frame log with "|" between them. */
  static verify_debug_data: Record<string, unknown> = {};

  static override get RECORD_KEY(): string {
    return 'mgrVerifyBattle';
  }

  protected static override readonly pushes: PushHandlers = {
    [SERVER_2_CLIENT_CMD.VERRIFY_BATTLE_ONCE]: (data) => {
      mgrVerifyBattle.waitVerifyBattleInfoArr.push(data);
      mgrVerifyBattle.verifyNextBattle();
    },
  };

  static beginBattle(callback?: Verdict): void {
    const info = new VerifyInfo();
    this.verifyInfo = info;
    this.nextVerifyTime = Number.MAX_SAFE_INTEGER;
    const begin = (data?: { deltaTime?: number } | null): void => {
      if (data) this.delta_time = data.deltaTime || DEFAULT_SLICE_S;
      if (this.verifyInfo === info) this.nextVerifyTime = this.delta_time;
    };
    request(
      CLIENT_2_SERVER_CMD.VERRIFY_BEGIN_BATTLE,
      {},
      {
        persistent: true,
        onOk: (_, { data }) => begin(data),
        onFail: (_, { data }) => begin(data),
        done: (ok, code) => {
          callback?.(ok);
          heed(code);
        },
      },
    );
  }

  /** The battle that goes on is reported no more. */
  static forgetBattle(): void {
    this.verifyInfo = new VerifyInfo();
    this.verifyInfo.isEnd = true;
    this.verifyInfo.answer(false);
  }

  /** Without commands the entry is a checkpoint. */
  static verifyBattleProcess(controller: GameController, commands?: PlayerCommandRecord[] | null): void {
    const info = this.verifyInfo;
    if (info.isEnd) return;
    info.list.push({ frame: controller.totalFrame, commands });
    info.rInfo = controller.getResultCompareInfo();
    if (controller.gameLogicTime >= this.nextVerifyTime) {
      this.nextVerifyTime = controller.gameLogicTime + this.delta_time;
      this.flushVerifyInfo();
    }
  }

  static verifyBattleProcessTick(controller: GameController): void {
    if (controller.gameLogicTime >= this.nextVerifyTime) this.verifyBattleProcess(controller);
  }

  static flushVerifyInfo(callback?: Verdict): void {
    flush(this.verifyInfo, callback);
  }

  /** The end is sent once, after the last slice; whoever asks again gets the same verdict. */
  static endBattle(frame: number, rInfo: ResultCompareInfo, callback?: Verdict): void {
    const info = this.verifyInfo;
    if (callback) info.waiting.push(callback);
    if (info.isEnd) {
      if (info.verdict !== null) info.answer(info.verdict);
      return;
    }
    info.isEnd = true;
    console.log('准备结束验证:', frame, rInfo);
    const lastSlices = [info.sent, takeSlice(info)].filter((slice) => !!slice);
    owe(...lastSlices, commandOf(CLIENT_2_SERVER_CMD.VERRIFY_END_BATTLE, { frame, rInfo }));
    const hear = (ok: boolean, code: number): void => {
      console.log('战斗结束验证结果', ok);
      info.answer(ok);
      heed(code);
    };
    afterSlice(info, () =>
      sendOwed(CLIENT_2_SERVER_CMD.VERRIFY_END_BATTLE, {
        onOk: () => hear(true, SERVER_ERROR_CODE.SUCCESS),
        onFail: (code) => hear(false, code),
      }),
    );
  }

  /** Calls back at once or, while a battle's end is being reported, after the server's verdict. */
  static afterVerdict(callback: () => void): void {
    const { isEnd, verdict, waiting } = this.verifyInfo;
    if (isEnd && verdict === null) waiting.push(callback);
    else callback();
  }

  static endCalculateBattle(verdict: Calculation, callback?: Verdict): void {
    request(CLIENT_2_SERVER_CMD.VERRIFY_END_CALCULATE, verdict, { done: callback });
  }

  /** Only a proven difference accuses: a run or a request without figures passes. */
  private static verifyNextBattle(): void {
    const { userId, checkData } = this.waitVerifyBattleInfoArr.pop() ?? {};
    if (!userId || !checkData?.param) return;
    const { verifyType, fightNo, param } = checkData;
    try {
      const { stageId, multiple, bFirstGame, mode } = param.snap.curStageData ?? param.snap;
      QuickBattleSimulator.genSimulatorPlayerSnapShotData(
        stageId,
        multiple,
        bFirstGame,
        mode,
        param.snap,
        (snapshot) => {
          if (!snapshot) return;
          QuickBattleSimulator.runSimulation(snapshot.userId, -1, snapshot, ({ result }) => {
            const bValid =
              !result || !param.rInfo || _GameContextDebuger.compareDebugerInfo(param.rInfo, result);
            this.endCalculateBattle({
              verifyType,
              verifyFrame: -1,
              bValid,
              targetUserId: userId,
              targetFightNo: fightNo,
            });
            this.verifyNextBattle();
          });
        },
      );
    } catch (error) {
      console.error('mgrVerifyBattle', error);
    }
  }
}

/** Nothing may overtake a slice, since the link can drop it. */
function afterSlice(info: VerifyInfo, run: () => void): void {
  if (info.sent) info.next.push(() => afterSlice(info, run));
  else run();
}

/** What has been recorded since the last slice. */
function takeSlice(info: VerifyInfo): VerifyInfo['sent'] {
  const { list: verifyList, rInfo } = info;
  if (!verifyList.length) return null;
  Object.assign(info, { list: [], rInfo: null });
  return commandOf(
    CLIENT_2_SERVER_CMD.VERRIFY_BATTLE_PROCESS,
    CTools_server.deepClone({ verifyList, rInfo }),
  );
}

/** The entries of a slice that the link drops go with the next one. After the battle's end the slice itself is owed. */
function flush(info: VerifyInfo, callback?: Verdict): void {
  afterSlice(info, () => {
    const slice = takeSlice(info);
    if (!slice) {
      callback?.(true);
      return;
    }
    const { id, cmd, param } = slice;
    info.sent = slice;
    request(cmd, param, {
      id,
      done: (ok, code) => {
        console.log('战斗验证结果', ok);
        info.sent = null;
        if (!isDropped(code)) settled(id);
        else if (!info.isEnd) {
          info.list.unshift(...param.verifyList);
          info.rInfo ??= param.rInfo;
        }
        callback?.(ok);
        heed(code);
        for (const next of info.next.splice(0)) next();
      },
    });
  });
}

/** Only the server rejects a battle: a command that the link has dropped accuses nobody. */
function heed(code: number): void {
  if (code !== SERVER_ERROR_CODE.SUCCESS && !isDropped(code))
    MsgHandler.sendMsg(MESSAGE.MSG_VERIFY_BATTLE_FAIL);
}
