/*
 * Carries out the menu's battle entries: choosing stages and rooms, simulating a battle and
 * verifying one. Many of them open a second menu whose rows do the work. What has to outlast a
 * menu, such as the room ids and the logged hurt types, is kept in mgrDebug. Results come back as
 * tips, prompts, console lines or files.
 */
import { _GameContextDebuger } from '../../battle/runtime/_GameContextDebuger';
import { onBattleVerify_Test } from '../../battle/runtime/onBattleVerify_Test';
import type { PlayerSnapShot } from '../../battle/runtime/PlayerSnapShot';
import { QuickBattleSimulator } from '../../battle/runtime/QuickBattleSimulator';
import type { VerifyTask } from '../../battle/runtime/VerifyTask';
import { mgrGameStage } from '../../battle/stage/mgrGameStage';
import { mgrVerifyBattle } from '../../battle/stage/mgrVerifyBattle';
import { GAME_MODE } from '../../config/Const';
import { db } from '../../config/db';
import { range } from '../../config/enumerations';
import { Panels } from '../../config/Panels';
import { TaskManager } from '../../core/flow/TaskManager';
import { httpPost } from '../../core/helpers/http';
import { asFileName, SaveRecordInBrowser } from '../../core/record/SaveRecordInBrowser';
import { mgrGame } from '../../login/mgrGame';
import type { TrialId } from '../../login/trialRole';
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { ViewManager } from '../../ui/views/ViewManager';
import { PanelLabelEdit } from '../dialogs/PanelLabelEdit';
import { mgrDebug, roomsOf } from '../mgrDebug';
import { objectIn } from '../objectIn';
import { entry, openMenu, pickRow } from '../openMenu';

/**
 * The menu offers this many numbers whether or not each has a stage; simulate sorts out those that
 * have none.
 */
const SIMULATED_STAGES = 50;
const FILE_WRITE = { port: 3456, timeoutMs: 5000 };
const LEAST_TASK_LENGTH = 7;

// ---- stages and rooms ----

export function pickLatestStage(): void {
  pickRow(
    '切换当前最新关卡',
    db.get_stage_db(),
    ({ id }) => `关卡${id}`,
    ({ id }) => mgrGameStage._debugSetStageId(id),
  );
}

/** Starts the trial as a launch from a channel's feed does. */
export function startTrial(roleId: TrialId, stageId: number): void {
  // This is handed to the stage and not called here, so the trial's data is not reset as soon as
  // the start has been asked for.
  const enterCallback = (): void => {
    mgrGame.resetHuoKeData();
    SdkBridgeQVSDKV7.reportChannelFeedSceneLoaded();
  };
  // The stage is started from the callback, once the trial's data has been set.
  mgrGame.setHuoKeData(roleId, () =>
    mgrGameStage.startHuoKeStage({ stageId, multiple: 1, bFirstGame: false, enterCallback }),
  );
}

export function pickRoom(): void {
  const edit = (roomModuleId: number, bAuto: boolean): void => {
    ViewManager.closeAllPanels();
    ViewManager.openPanel(Panels.PanelGameEditor, { roomModuleId, bAuto });
  };
  const tasks = new TaskManager('房间配置');
  // All monster prefabs are queued first, and the menu opens only when the tasks are through, so a
  // room is not edited before that.
  for (const { monsterPrefab } of Object.values(db.get_monster_prefab_db()))
    tasks.addPreResource(monsterPrefab, 'prefab', '', true);
  tasks.start(() => {
    const ids = Object.values(db.get_room_module_db()).map(({ id }) => id);
    mgrDebug.roomModuleIds = ids;
    // The export of all rooms begins at this index, so opening the menu again starts it from the
    // first room.
    mgrDebug.roomModuleIdx = 0;
    openMenu('导出地图寻路', [
      ...ids.map((id) => entry(`房间模版${id}`, () => edit(id, false))),
      entry('导出所有房间预制', () => edit(ids[mgrDebug.roomModuleIdx], true)),
    ]);
  });
}

export function pickLoggedHurtType(): void {
  pickRow(
    '伤害类型',
    db.get_hurt_type_db(),
    ({ name }) => name,
    ({ id, name }) => {
      // Choosing a type a second time takes it out again: with [1, 2] logged, choosing 2 leaves
      // [1]. The list is replaced by a new one, not changed in place.
      const logged = mgrDebug.logHurtTypes;
      const bAdds = !logged.includes(id);
      mgrDebug.logHurtTypes = bAdds ? [...logged, id] : logged.filter((other) => other !== id);
      console.log(bAdds ? '添加' : '移除', name);
    },
  );
}

// ---- simulation ----

export function pickSimulation(): void {
  // Taken once when the menu opens, so whichever stage is chosen runs with the player as he was
  // then.
  const snapshot = mgrDebug.createPlayerSnapShot();
  openMenu(
    '选择关卡id',
    range(1, SIMULATED_STAGES).map((stageId) => entry(`关卡${stageId}`, () => simulate(stageId, snapshot))),
  );
}

function simulate(stageId: number, snapshot: PlayerSnapShot): void {
  // A null stands for either failure, a stage that is not in the table or a snapshot that could
  // not be made, and both end in the same tip.
  const run = (ready: PlayerSnapShot | null): void => {
    if (!ready) mgrTip.showMsgTip('生成playerSnapShot失败');
    else
      QuickBattleSimulator.runSimulation(ready.userId, -1, ready, (result) =>
        console.log('-----运行结果=', result),
      );
  };
  // A last multiple of 0, or none at all, counts as 1.
  const multiple = mgrGameStage.getLastMultiple() || 1;
  // The simulator gives no answer at all for a stage that does not exist.
  if (!db.get_from_stage_db(stageId, true)) run(null);
  else
    QuickBattleSimulator.genSimulatorPlayerSnapShotData(
      stageId,
      multiple,
      false,
      GAME_MODE.MAIN,
      snapshot,
      run,
    );
}

// ---- verification ----

export function pickVerifyUpload(): void {
  const data = mgrVerifyBattle.verify_debug_data;
  const entries = Object.keys(data)
    .sort()
    .map((key) => {
      // A key holds the shown name and the frame log's key with a bar between them: 'a|1' gives a
      // file for 'a' and the log kept under '1'.
      const [name, frameKey] = key.split('|');
      return entry(name, () => {
        writeFile(`验证数据${name}.txt`, data[key]);
        writeFile(`验证数据${name}_日志.txt`, _GameContextDebuger.getFrameInfo(frameKey));
      });
    });
  openMenu('选择关卡id', entries);
}

function writeFile(name: string, value: unknown): void {
  const fail = () => mgrTip.showMsgTip('保存失败!');
  // Without a host no request is made, and the developer sees the same tip as after a failed one.
  if (!mgrDebug.fileWriteHost) {
    fail();
    return;
  }
  // The value is turned into JSON twice, so the receiver finds text in data. The null stands in
  // for undefined, which JSON.stringify would otherwise leave out together with its field.
  httpPost({
    url: `http://${mgrDebug.fileWriteHost}:${FILE_WRITE.port}/`,
    postData: JSON.stringify({ cmd: 'write', file: asFileName(name), data: JSON.stringify(value ?? null) }),
    contentType: 'application/json',
    timeoutMillisecond: FILE_WRITE.timeoutMs,
    success: () => mgrTip.showMsgTip('保存成功'),
    fail,
  });
}

/** Verifies one pasted task after another: a battle's start, its slices, its end. */
export function askForVerifyTask(): void {
  PanelLabelEdit.open((text) => {
    // Text that is too short gives false without being parsed, and then nothing is verified and no
    // prompt appears.
    const task = text.length >= LEAST_TASK_LENGTH && objectIn(text);
    if (!task) return;
    // The verdict on a start comes at once, so the stage's rooms have to be there before.
    const rooms = new TaskManager('战斗验证');
    for (const { readPath } of roomsOf(Number(task.snap?.stageId))) rooms.addJson(readPath);
    rooms.start(() => {
      const result = onBattleVerify_Test('test_user', task as VerifyTask);
      // Going on opens the input again for the next task, and stopping offers the log of what was
      // run.
      mgrTip.alertPrompt2('提示', `当前结果:${result}`, '继续', '停止', askForVerifyTask, offerFrameLog);
    });
  }, '');
}

function offerFrameLog(): void {
  mgrTip.alertPrompt2('提示', '是否导出日志?', '导出', '取消', () => {
    const lines = QuickBattleSimulator.tempDebugFrameBaseInfo;
    // The lines are taken out before they are saved, so asking twice does not export the same log
    // again.
    QuickBattleSimulator.tempDebugFrameBaseInfo = null;
    if (lines) SaveRecordInBrowser(lines.join('\n'), '自定义验证');
    else mgrTip.showMsgTip('无可导出日志!');
  });
}
