/*
 * Runs the battle that a role must win to take a profession, and brings the player back to the
 * profession screen afterwards. startTrial checks the transfer and starts the stage; the stage's
 * end callback hands the result to mgrRole, whose verdict decides in showResult whether the result
 * panel comes first. Either way comeBack, handed to endChangeScene, reopens the panels. The tried
 * profession is kept in no variable of the module: it travels along in the closures.
 */
import { mgrGameStage } from '../../battle/stage/mgrGameStage';
import { noteSettlement } from '../../battle/stage/settleRun';
import { GAME_MODE } from '../../config/Const';
import { db } from '../../config/db';
import { ERROR_CODE } from '../../config/ERROR_CODE';
import { Panels } from '../../config/Panels';
import { PLAY_METHOD } from '../../config/PLAY_METHOD';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { mgrPanelQueue } from '../../ui/feedback/mgrPanelQueue';
import { react } from '../../ui/feedback/reactions';
import { ViewManager } from '../../ui/views/ViewManager';
import { mgrRole } from '../mgrRole';
import { trialReportOf } from './operations';
import { parentOf, professionRow } from './tree';

// A trial outlives the screen that starts it: the battle, its result, and the way back to a new profession screen.

export const TRIAL_REFUSALS = {
  [ERROR_CODE.INVALID_PARAM]: '职业不存在',
  [ERROR_CODE.CONDITION_NOT_MEET]: '请先觉醒',
} as const;

export function startTrial(profession: string): void {
  const code = mgrRole.isCanTransferProfession(profession);
  const stageId = professionRow(profession)?.stageId;
  react(code, TRIAL_REFUSALS);
  // react has already answered a refusal code by now, while a profession without a stageId, or a
  // busy stage manager, ends the call without a word.
  if (code !== ERROR_CODE.SUCCESS || !stageId || mgrGameStage.isBusy()) return;
  mgrGameStage.startOtherStage({
    stageId,
    mode: GAME_MODE.MAIN,
    title: db.get_from_stage_db(stageId)?.name ?? '',
    multiple: 1,
    noteEnd: (_drops, result) =>
      noteSettlement(CLIENT_2_SERVER_CMD.ROLE_PROFESSION, trialReportOf(profession, result)),
    endCallback: (drops, result) =>
      mgrRole.transferProfession(drops, profession, result, 1, (bWon) => showResult(profession, bWon)),
  });
}

function showResult(tried: string, bSuccess?: boolean): void {
  const leave = () => mgrGameStage.endChangeScene(() => comeBack(tried, bSuccess));
  // Undefined means that there is no verdict, so the result panel is skipped; false still opens
  // it, as a lost trial.
  if (bSuccess === undefined) leave();
  else ViewManager.openPanel(Panels.PanelProfessionSuccess, { ...outcomeOf(bSuccess), endCallback: leave });
}

/** For a win whose verdict has come after the player had left the trial. */
export function showLateProfession(): void {
  mgrPanelQueue.tryAddPanel('FUNCTION', Panels.PanelProfessionSuccess, outcomeOf(true));
}

function outcomeOf(bSuccess: boolean) {
  const present = mgrRole.getProfession();
  // The root has no parent, so it stands in for its own predecessor.
  return { bSuccess, lastProfessionId: parentOf(present) ?? present };
}

function comeBack(tried: string, bProfessionSuc?: boolean): void {
  ViewManager.openPanel(Panels.PanelMain);
  ViewManager.openPanel(
    Panels.PanelMainRole,
    bProfessionSuc ? { playMethodUnlockedId: PLAY_METHOD.ELEMENT_DUNGEONS } : null,
  );
  // A verdict of false plays the animation and passes the tried profession; undefined passes it
  // too, but plays nothing.
  ViewManager.openPanel(Panels.PanelProfession, {
    bPlayAnim: bProfessionSuc !== undefined,
    bProfessionSuc,
    prevProfessionId: bProfessionSuc ? undefined : tried,
  });
}
