import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { Timer } from '../../core/flow/Timer';
import { generateUUID } from '../../core/helpers/random';
import { Storage } from '../../core/record/Storage';
import { mgrAccount } from '../../login/mgrAccount';
import type { Command, FieldsOf, ParamOf, ReplyOf } from '../../net/Protocol';
import { isDropped, request } from '../../net/request';
import { SERVER_ERROR_CODE } from '../../net/SERVER_ERROR_CODE';
import { Server } from '../../net/Server';
import { mgrGameStage } from './mgrGameStage';

// What ends a battle: the last reports of it, and the command that settles it. The player's local record keeps them in
// their order until the server has answered, and they go out again, with the same ids, while his data loads.

export interface OwedCommand<C extends Command = Command> {
  id: string;
  cmd: C;
  param: ParamOf<C>;
}

interface Owed {
  commands: OwedCommand[];
  /** How many loads of the player's data have got no verdict on them. */
  loads: number;
  /** The last of these loads has ended the login. */
  bEndedLogin?: boolean;
}

export interface Answers<T> {
  /** How often a server that is still verifying the battle is asked again. */
  repeats?: number;
  onOk(reply: FieldsOf<T>): void;
  /** @param bTimedOut the server was still verifying when it was asked for the last time */
  onFail(code: number, bTimedOut: boolean): void;
}

const NOTHING: Owed = { commands: [], loads: 0 };

let owed = NOTHING;

export function commandOf<C extends Command>(cmd: C, param: ParamOf<C>): OwedCommand<C> {
  return { id: generateUUID(), cmd, param };
}

/** Puts commands behind those that are owed already. One with the name of a new one gives way to it. */
export function owe(...commands: OwedCommand[]): void {
  const names = commands.map(({ cmd }) => cmd);
  keepOwed({ ...owed, commands: [...owed.commands.filter(({ cmd }) => !names.includes(cmd)), ...commands] });
}

/** Once the server has answered the command. */
export function settled(id: string): void {
  replace(id, []);
}

/** The server forgets a battle when the next one starts. */
export function forgetOwed(): void {
  keepOwed(NOTHING);
}

export function keepOwed(now: Owed): void {
  owed = now.commands.length ? now : NOTHING;
  // A trial costs nothing, and its role is gone by now.
  if (!mgrAccount.getLoadedRole()) return;
  Storage.setLocalRoleData(recordKey(), owed);
  Storage.requestFlush();
}

/** What the loaded role is owed on this server. What cannot be read counts as nothing. */
export function readOwed(): Owed {
  const kept = mgrAccount.getLoadedRole() && Storage.getLocalRoleData(recordKey());
  owed = isOwed(kept) ? kept : NOTHING;
  return owed;
}

/** Sends what is owed, one after the other, up to the command of this name; the callbacks hear of that one. */
export function sendOwed<C extends Command>(last: C, answers: Answers<ReplyOf<C>>): void {
  const { repeats = 0, onOk, onFail } = answers;
  const [{ id, cmd, param }] = owed.commands;
  const login = Server.loginInfo;
  request(cmd, param, {
    id,
    persistent: true,
    bWhileLoading: true,
    onOk(reply) {
      settled(id);
      if (cmd === last) onOk(reply as FieldsOf<ReplyOf<C>>);
      else sendOwed(last, answers);
    },
    onFail(code) {
      if (code === SERVER_ERROR_CODE.STAGE_VERIFY_WAITTING) {
        // That was an answer, so the next question needs an id of its own.
        replace(id, [commandOf(cmd, param)]);
        if (!repeats) {
          onFail(code, true);
          return;
        }
        console.log('验证等待：', repeats);
        Timer.callLater(mgrGameStage.end_stage_request_delta_time / 1000, () => {
          if (Server.loginInfo === login) sendOwed(last, { ...answers, repeats: repeats - 1 });
        });
        return;
      }
      if (!isDropped(code)) settled(id);
      if (isDropped(code) || cmd === last) onFail(code, false);
      else {
        // What goes before the last one is a report of the battle.
        MsgHandler.sendMsg(MESSAGE.MSG_VERIFY_BATTLE_FAIL);
        sendOwed(last, answers);
      }
    },
  });
}

function replace(id: string, by: OwedCommand[]): void {
  keepOwed({ ...owed, commands: owed.commands.flatMap((one) => (one.id === id ? by : one)) });
}

/** Two servers may know a player by the same ids. */
function recordKey(): string {
  return `owed_${Server.loginInfo?.serverId}`;
}

function isOwed(kept: any): kept is Owed {
  const isCommand = (one: any): boolean => typeof one?.id === 'string' && typeof one.cmd === 'string';
  return Array.isArray(kept?.commands) && kept.commands.every(isCommand) && typeof kept.loads === 'number';
}
