import { Panels } from '../../config/Panels';
import { Timer } from '../../core/flow/Timer';
import { Storage } from '../../core/record/Storage';
import type { ItemStack } from '../../items/itemTypes';
import { mgrAccount } from '../../login/mgrAccount';
import { LOGIN_INVALID_REASON } from '../../net/loginStates';
import type { Command, FieldsOf, ParamOf, ReplyOf } from '../../net/Protocol';
import { isDropped, request } from '../../net/request';
import { SERVER_ERROR_CODE, SERVER_SYSTEM_ERROR_CODE } from '../../net/SERVER_ERROR_CODE';
import { Server } from '../../net/Server';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { ViewManager } from '../../ui/views/ViewManager';
import { mgrGameStage } from './mgrGameStage';
import { mgrVerifyBattle, type UnheardEnd } from './mgrVerifyBattle';

export interface Settling<T> {
  /** While the server is still verifying the battle, it is asked again a few times. */
  bWaits?: boolean;
  onOk(reply: FieldsOf<T>): void;
  /** @param bTimedOut the server was still verifying when it was asked for the last time */
  onFail(code: number, bTimedOut: boolean): void;
}

/** A settlement that the server has not answered yet. The player's local record keeps it. */
interface OwedSettlement {
  serverId: number | undefined;
  command: Command;
  payload: unknown;
  /** What the server has to hear before it can settle. */
  unheardEnd: UnheardEnd | null;
  /** The link broke when a load asked for it. */
  bBrokeLink?: boolean;
}

const RECORD_KEY = 'owedSettlement';
/** So often, a second apart, a load asks a server that is still verifying. After that it counts as one that never ends. */
const REPEATS_WHILE_LOADING = 30;
const { STAGE_VERIFY_WAITTING } = SERVER_ERROR_CODE;
const BROKEN_LINK: readonly LOGIN_INVALID_REASON[] = [
  LOGIN_INVALID_REASON.NETWORK_ERROR,
  LOGIN_INVALID_REASON.NONE,
];

/** Rewards of a battle that was settled while the player's data was loading; the main screen shows them. */
let lateRewards: readonly ItemStack[] = [];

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
  const fail = (code: number, bTimedOut: boolean): void => {
    if (isDropped(code) && !Server.bEnded) mgrGameStage.endChangeScene(reloadPlayer);
    else onFail(code, bWaits && bTimedOut);
  };
  // A battle whose end the server has not heard would be settled as a lost one.
  if (mgrVerifyBattle.unheardEnd) fail(SERVER_SYSTEM_ERROR_CODE.SERVER_BUSY, false);
  else ask(command, payload, bWaits ? mgrGameStage.end_stage_timeoue_count : 0, { onOk, onFail: fail });
}

/** Keeps the settlement in the player's record: if it fails now, his next login asks for it. */
export function noteSettlement<C extends Command>(command: C, payload: ParamOf<C>): void {
  const { unheardEnd } = mgrVerifyBattle;
  keepOwed({ serverId: Server.loginInfo?.serverId, command, payload, unheardEnd });
}

/** The server forgets a battle when the next one starts, so an owed settlement comes first. */
export function isSettlementOwed(): boolean {
  return !!readOwed();
}

/** For loading the player's data. Calls back with true once the server has paid and the data has changed. */
export function settleOwed(done: (bPaid: boolean) => void): void {
  const owed = readOwed();
  if (!owed) {
    done(false);
    return;
  }
  const { command, payload, unheardEnd, bBrokeLink } = owed;
  const giveUp = (): void => {
    // A server that breaks at it each time would keep the player out of the game for good.
    if (Server.bEnded && BROKEN_LINK.includes(Server.loginInvalidReason))
      keepOwed(bBrokeLink ? null : { ...owed, bBrokeLink: true });
    done(false);
  };
  const settle = (): void =>
    ask(command, payload as object, REPEATS_WHILE_LOADING, {
      onOk(reply) {
        lateRewards = rewardsOf(reply as object);
        done(true);
      },
      onFail(code) {
        // What never ends must not keep the player from his next battle.
        if (!isDropped(code)) keepOwed(null);
        giveUp();
      },
    });
  if (unheardEnd) mgrVerifyBattle.reportEnd(unheardEnd, (bHeard) => (bHeard ? settle() : giveUp()));
  else settle();
}

/** Called by the main screen, since a dialog would not outlive a battle's start. */
export function showLateRewards(): void {
  mgrTip.addGotItemTips(lateRewards);
  lateRewards = [];
}

export function reloadPlayer(): void {
  ViewManager.openPanel(Panels.PanelChangeRoleLoading);
}

function ask<C extends Command>(
  command: C,
  payload: ParamOf<C>,
  repeats: number,
  callbacks: Omit<Settling<ReplyOf<C>>, 'bWaits'>,
): void {
  const login = Server.loginInfo;
  request(command, payload, {
    persistent: true,
    onOk(reply) {
      keepOwed(null);
      callbacks.onOk(reply);
    },
    onFail(code) {
      const bWaiting = code === STAGE_VERIFY_WAITTING;
      if (!bWaiting && !isDropped(code)) keepOwed(null);
      if (!bWaiting || !repeats) {
        callbacks.onFail(code, bWaiting);
        return;
      }
      console.log('验证等待：', repeats);
      Timer.callLater(mgrGameStage.end_stage_request_delta_time / 1000, () => {
        if (Server.loginInfo === login) ask(command, payload, repeats - 1, callbacks);
      });
    },
  });
}

function keepOwed(owed: OwedSettlement | null): void {
  // A trial costs nothing, and its role is gone by now.
  if (!mgrAccount.getLoadedRole()) return;
  Storage.setLocalRoleData(RECORD_KEY, owed);
  Storage.requestFlush();
}

function readOwed(): OwedSettlement | null {
  const owed = mgrAccount.getLoadedRole() && Storage.getLocalRoleData(RECORD_KEY);
  return owed?.command && owed.serverId === Server.loginInfo?.serverId ? owed : null;
}

/** The reply of each mode has a name of its own for the rewards. */
function rewardsOf(reply: object): readonly ItemStack[] {
  const { accumulateDropItems, resultRewards, rewards } = reply as Record<string, ItemStack[] | undefined>;
  return accumulateDropItems ?? resultRewards ?? rewards ?? [];
}
