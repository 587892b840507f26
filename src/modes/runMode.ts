import type { EndRecord, ItemStack } from '../battle/runtime/PlayerSnapShot';
import type { SettlementContext } from '../battle/screen/PanelGameSettlement';
import { mgrGameStage, type StageOptions } from '../battle/stage/mgrGameStage';
import { mgrVerifyBattle } from '../battle/stage/mgrVerifyBattle';
import { noteSettlement, type PayingCommand, settleRun } from '../battle/stage/settleRun';
import { MAIN_PAGE } from '../config/Const';
import { Panels } from '../config/Panels';
import { PLAY_METHOD } from '../config/PLAY_METHOD';
import type { FieldsOf, ParamOf, ReplyOf } from '../net/Protocol';
import { Server } from '../net/Server';
import { mgrPlayMethod } from '../role/mgrPlayMethod';
import { mgrTip } from '../ui/feedback/mgrTip';
import { ViewManager } from '../ui/views/ViewManager';

/** What a battle tells at its end, with nothing missing. */
export interface RunEnd extends Pick<EndRecord, 'wuHunUseCount' | 'killRoomMonsterIdxes'> {
  drops: ItemStack[];
  /** The damage that the world boss has taken. */
  damage: number;
  verifyData: EndRecord['verifyData'] | '';
}

/** What the settlement dialog shows. Without a `stageId` of its own it names the stage that was fought. */
export type RunOutcome = Omit<SettlementContext, 'gameMode' | 'closeFunc'>;

export interface ModeRun<C extends PayingCommand>
  extends Pick<StageOptions, 'stageId' | 'mode' | 'title' | 'multiple' | 'friendInfo' | 'ext'> {
  /** The command that settles the run. */
  command: C;
  payload(end: RunEnd): ParamOf<C>;
  /** While the server is still verifying the battle, it is asked again a few times. */
  bWaits?: boolean;
  /** The tip when the server is still verifying after that. */
  timeoutTip?: string;
  /** The tip for any other failure. */
  failTip?: string;
  /** Takes the reply's record over. */
  take(reply: FieldsOf<ReplyOf<C>>, end: RunEnd): RunOutcome;
  /** Opens the screens from which the player goes on. A failed settlement has no outcome. */
  goBack(outcome?: RunOutcome): void;
}

/** One run of a mode: its battle, its settlement, and the way back, which is taken however the run ends. */
export function runMode<C extends PayingCommand>(run: ModeRun<C>): void {
  // A second tap comes while the first one's start is on its way.
  if (mgrGameStage.isBusy()) return;
  const { stageId, mode, title, multiple = 1, friendInfo, ext } = run;
  mgrGameStage.startOtherStage({
    stageId,
    mode,
    title,
    multiple,
    friendInfo,
    ext,
    noteEnd: (drops, result) => noteSettlement(run.command, run.payload(endOf(drops, result))),
    // A battle in the tower ends without a verdict, and a settlement that overtook the report would lose the win.
    endCallback: (drops, result) => mgrVerifyBattle.afterVerdict(() => settle(run, endOf(drops, result))),
  });
}

function endOf(drops: ItemStack[], result?: Partial<EndRecord>): RunEnd {
  return {
    drops,
    damage: result?.damage ?? 0,
    wuHunUseCount: result?.wuHunUseCount ?? 0,
    killRoomMonsterIdxes: result?.killRoomMonsterIdxes ?? [],
    verifyData: result?.verifyData ?? '',
  };
}

/** For `goBack`: the main screen with its camp page, on top of which the mode opens its own screen. */
export function openCamp(): void {
  ViewManager.openPanel(Panels.PanelMain, { page: MAIN_PAGE.CAMP });
  if (mgrPlayMethod.isPlayMethodUnlocked(PLAY_METHOD.EXPLORE)) ViewManager.openPanel(Panels.PanelMainCamp);
}

function settle<C extends PayingCommand>(run: ModeRun<C>, end: RunEnd): void {
  const leave = (outcome?: RunOutcome): void => mgrGameStage.endChangeScene(() => run.goBack(outcome));
  settleRun(run.command, run.payload(end), {
    bWaits: run.bWaits,
    onOk(reply) {
      const outcome = run.take(reply, end);
      ViewManager.openPanel(Panels.PanelGameSettlement, {
        stageId: run.stageId,
        ...outcome,
        gameMode: run.mode,
        closeFunc: () => leave(outcome),
      });
    },
    onFail(code, bTimedOut) {
      console.warn(`结算失败 ${run.command} failed`, code);
      const tip = bTimedOut ? run.timeoutTip : run.failTip;
      // A link that has ended shows its own prompt.
      if (tip && !Server.bEnded) mgrTip.showMsgTip(tip);
      leave();
    },
  });
}
