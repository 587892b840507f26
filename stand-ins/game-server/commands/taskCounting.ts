import { E_BASE_TASK_STATE } from '../../../src/activities/tasks/baseTaskTypes';
import { type E_BASE_TASK_MESSEGE, GAME_MODE } from '../../../src/config/Const';
import { db } from '../../../src/config/db';
import type { Row } from '../../../src/config/tables';
import type { Comparator } from '../../../src/config/tables/tasks';
import type { CLIENT_2_SERVER_CMD } from '../../../src/net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { putTasks, type StoredTask, storedTasksOf } from '../baseTasks';
import type { Call, Pairs } from '../Call';
import type { Handled, Watch } from '../Commands';
import { dayOf } from '../days';
import { trialGateOf } from '../trials';
import { MULTIPLE } from './wheels/drawing';

/** How much a command that has been carried out counts for a task with this parameter. */
type Counter = (handled: Handled, call: Call, taskParam: string) => number;
type CountsByCommand = { readonly [C in CLIENT_2_SERVER_CMD]?: number | ((handled: Handled) => number) };

/** Things that only change their place are neither got nor spent. */
const MOVES = /warehouse_(put|remove)|_merge_(material|add|remove)$|one_key_add|^clean_cur_merge/;

const byCommand =
  (counts: CountsByCommand): Counter =>
  (handled, { code }) => {
    const count = (code === SERVER_ERROR_CODE.SUCCESS && counts[handled.cmd as CLIENT_2_SERVER_CMD]) || 0;
    return typeof count === 'number' ? count : count(handled);
  };

const ofItem =
  (pairsOf: (call: Call) => Pairs): Counter =>
  ({ cmd }, call, wanted) =>
    MOVES.test(cmd) ? 0 : pairsOf(call).reduce((sum, [id, amount]) => sum + (id === wanted ? amount : 0), 0);

/** A run that is paid several times over counts as many. */
const runsOf = (mode: GAME_MODE) =>
  byCommand({
    game_stage_start: ({ param }) =>
      param.mode === mode && !trialGateOf(param.stageId) ? (param.multiple ?? 1) : 0,
  });

const BOXES = byCommand({ box_lottery_once: 1, box_lottery_once_ad: 1, box_lottery_ten: 10 });
const boxesOf =
  (category: string): Counter =>
  (handled, ...rest) =>
    handled.param.category === category ? BOXES(handled, ...rest) : 0;

const draws = ({ param }: Handled): number => (param.bMultiple ? MULTIPLE : 1);

/** A wheel's free draw is no command of its own: its result is pushed when the ad has ended. */
const wheelDraws =
  (cmd: CLIENT_2_SERVER_CMD, freePush: string): Counter =>
  (handled, call, param) =>
    byCommand({ [cmd]: draws })(handled, call, param) +
    call.pushes.filter(({ cmd }) => cmd === freePush).length;

const COUNTERS: Readonly<Record<E_BASE_TASK_MESSEGE, Counter>> = {
  GET_ITEM: ofItem(({ granted }) => granted),
  CONSUME_ITEM: ofItem(({ spent }) => spent),
  // A player who is spared the ads must be able to finish these too.
  WATCH_AD_VIDEO: byCommand({ ad_end: 1, ad_skip: 1, ad_use_ticket: 1 }),
  SIGN: byCommand({ sign_in: 1 }),
  SHARE_SUCCESS_AMOUNT: byCommand({ share_simple: 1 }),
  SHARE_SIMPLE: byCommand({ share_simple: 1 }),
  JOIN_MAIN_STAGE: runsOf(GAME_MODE.MAIN),
  JOIN_CHAOS_DUNGEONS: runsOf(GAME_MODE.CHAOS_DUNGEONS),
  JOIN_ELEMENT_DUNGEONS: runsOf(GAME_MODE.ELEMENT_DUNGEONS),
  JOIN_TEAM_STAGE: runsOf(GAME_MODE.TEAM_STAGE),
  // No shop sells such a box today.
  OPEN_WEAPON_BOX: boxesOf('WEAPON'),
  OPEN_PROP_BOX: boxesOf('PROP'),
  LOTTERY_BOX: BOXES,
  // A pet is fed with other pets, for its next star.
  DO_ONCE_PET_FEED: byCommand({ pet_upgrade: 1 }),
  // The hunt answers a tap with what has come of it; only a knock costs a pick.
  TREASURE_HUNT_BLOCK: ({ cmd }, { code }) =>
    cmd === 'treasure_hunt_click' && code === SERVER_ERROR_CODE.KNOCK ? 1 : 0,
  LOTTERY_PET: byCommand({ pet_wheel_lottery: draws }),
  LOTTERY_SOUL: wheelDraws('wuhun_wheel_lottery', 'wuhun_wheel_free'),
  LOTTERY_SKIN1: wheelDraws('wheel_lottery', 'wheel_free'),
  LOTTERY_SKIN2: byCommand({ skin2_wheel_lottery: 1 }),
};

const atLeast = (progress: number, target: number) => progress >= target;
const sum = ({ curProgress }: StoredTask, count: number) => curProgress + count;
const alone = (_: StoredTask, count: number) => count;
/** What has been counted is lost after a day without any. */
const unbroken = ({ curProgress, lastDay }: StoredTask, today: number) =>
  today - (lastDay ?? today) > 1 ? 0 : curProgress;

/** For each comparator, the progress after something has counted, and when that finishes the task. */
const COMPARATORS: Readonly<
  Record<
    Comparator,
    readonly [
      progress: (task: StoredTask, count: number, today: number) => number,
      isMet: (progress: number, target: number) => boolean,
    ]
  >
> = {
  NONE: [alone, () => true],
  LESS: [alone, (count, target) => count < target],
  LESSEQUAL: [alone, (count, target) => count <= target],
  GREATOR: [alone, (count, target) => count > target],
  EQUAL: [alone, (count, target) => count === target],
  GREATOREQUAL: [({ curProgress }, count) => Math.max(curProgress, count), atLeast],
  ACCUMULATE: [sum, atLeast],
  CONTINUE_ACCUMULATE: [(task, count, today) => unbroken(task, today) + count, atLeast],
  DAY_CONTINUE: [(task, _, today) => unbroken(task, today) + (task.lastDay === today ? 0 : 1), atLeast],
};

/** Every running task advances here, by what the player has just done. No handler reports anything. */
export const taskWatch: Watch = (call, handled) => {
  const advanced = Object.values(storedTasksOf(call)).flatMap((task) => {
    const row = task.state === E_BASE_TASK_STATE.Executing && db.get_from_base_task_db(task.taskId, true);
    const count = row ? COUNTERS[row.exeMsg](handled, call, row.param) : 0;
    return row && count > 0 ? advance(task, row, count, dayOf(call.nowS)) : [];
  });
  putTasks(call, advanced);
};

function advance(task: StoredTask, row: Row<'base_task_db'>, count: number, today: number): StoredTask {
  const [progressAfter, isMet] = COMPARATORS[row.symbol];
  const curProgress = progressAfter(task, count, today);
  const state = isMet(curProgress, row.exeValue) ? E_BASE_TASK_STATE.Finished : task.state;
  return { ...task, state, curProgress, lastDay: today };
}
