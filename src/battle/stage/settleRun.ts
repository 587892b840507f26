import { Panels } from '../../config/Panels';
import type { ItemStack } from '../../items/itemTypes';
import type { Command, ParamOf, ReplyOf } from '../../net/Protocol';
import { isDropped } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { Server } from '../../net/Server';
import { showLateProfession } from '../../role/professions/trial';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { ViewManager } from '../../ui/views/ViewManager';
import { mgrGameStage } from './mgrGameStage';
import { type Answers, commandOf, keepOwed, type OwedCommand, owe, readOwed, sendOwed } from './owedCommands';

interface Settling<T> extends Omit<Answers<T>, 'repeats'> {
  /** While the server is still verifying the battle, it is asked again a few times. */
  bWaits?: boolean;
}

/** What the replies to the commands that settle a run call its rewards. A new mode's says `rewards`. */
const REWARD_NAMES = ['accumulateDropItems', 'resultRewards', 'rewards'] as const;
type RewardName = (typeof REWARD_NAMES)[number];
type Paying = { [Name in RewardName]: Record<Name, ItemStack[]> }[RewardName];

/** The commands whose rewards are found also when the reply comes only at the player's next login. */
export type PayingCommand = { [C in Command]: ReplyOf<C> extends Paying ? C : never }[Command];

/** So often, a second apart, a load asks a server that is still verifying. */
const REPEATS_WHILE_LOADING = 30;
/**
 * After so many loads without a verdict, the next ones wait for it only before a fight or a change of the role. After one
 * more, the player may go on without it.
 */
const LOADS_THAT_WAIT = 2;

/** The player wants to go on, so the next load waits, however many have got no verdict. */
let bWantsVerdict = false;
/** What has settled a battle while the player's data was loading, until he sees it. */
let late: { login: typeof Server.loginInfo; command: OwedCommand; reply: object } | undefined;

/**
 * Sends the command that ends a run. One of the two callbacks runs, unless the server is too busy to answer: then the
 * player's data is loaded anew, which settles the run too.
 */
export function settleRun<C extends Command>(
  command: C,
  payload: ParamOf<C>,
  { bWaits = false, onOk, onFail }: Settling<ReplyOf<C>>,
): void {
  noteSettlement(command, payload);
  sendOwed(command, {
    repeats: bWaits ? mgrGameStage.end_stage_timeoue_count : 0,
    onOk,
    onFail(code, bTimedOut) {
      if (isDropped(code) && !Server.bEnded) mgrGameStage.endChangeScene(reloadPlayer);
      else onFail(code, bWaits && bTimedOut);
    },
  });
}

/** Called at the battle's end, so that the player's next login asks for the settlement if it fails or never goes out. */
export function noteSettlement<C extends Command>(command: C, payload: ParamOf<C>): void {
  owe(commandOf(command, payload));
}

/** Whether a battle's settlement is still owed, or has come while the player's data was loading. */
export function hasLateSettlement(): boolean {
  return !!lateOfLogin() || readOwed().commands.length > 0;
}

/** The server forgets a battle when the next one starts, so the player's data is loaded anew first, which settles it. */
export function afterSettlement(goOn: () => void): void {
  const { commands, loads } = readOwed();
  const ask = (): void => {
    bWantsVerdict = true;
    reloadPlayer();
  };
  if (!commands.length) goOn();
  else if (loads <= LOADS_THAT_WAIT) ask();
  else {
    const text = '上一场战斗还没有结算，继续将失去它的奖励！';
    mgrTip.alertPrompt2('提示', text, '继续', '再试一次', goOn, ask);
  }
}

/** For loading the player's data. Calls back with true once the server has paid and the data has changed. */
export function settleOwed(done: (bPaid: boolean) => void): void {
  const { commands, loads, bEndedLogin } = readOwed();
  const last = commands.at(-1);
  const bWaits = loads < LOADS_THAT_WAIT || bWantsVerdict;
  bWantsVerdict = false;
  // A server that breaks at it each time would else keep the player out of the game for good.
  if (!last || (bEndedLogin && !bWaits)) {
    done(false);
    return;
  }
  sendOwed(last.cmd, {
    repeats: bWaits ? REPEATS_WHILE_LOADING : 0,
    onOk(reply) {
      late = { login: Server.loginInfo, command: last, reply: reply as object };
      done(true);
    },
    onFail() {
      keepOwed({ ...readOwed(), loads: loads + 1, bEndedLogin: Server.bEnded });
      done(false);
    },
  });
}

/** Called by the main screen, since a dialog would not outlive a battle's start. */
export function showLateRewards(): void {
  const settled = lateOfLogin();
  late = undefined;
  if (!settled) return;
  const { command, reply } = settled;
  if (command.cmd === CLIENT_2_SERVER_CMD.GAME_STAGE_END)
    mgrGameStage.takeSettlement(reply, (command as OwedCommand<'game_stage_end'>).param.multiple);
  if (command.cmd === CLIENT_2_SERVER_CMD.ROLE_PROFESSION && (reply as { bWin?: boolean }).bWin)
    showLateProfession();
  mgrTip.addGotItemTips(rewardsOf(reply));
}

/** What one server has paid is not shown on another. */
function lateOfLogin(): typeof late {
  return late?.login === Server.loginInfo ? late : undefined;
}

export function reloadPlayer(): void {
  ViewManager.openPanel(Panels.PanelChangeRoleLoading);
}

function rewardsOf(reply: { [Name in RewardName]?: ItemStack[] }): readonly ItemStack[] {
  return REWARD_NAMES.map((name) => reply[name]).find(Boolean) ?? [];
}
