import { Timer } from '../core/flow/Timer';
import { links } from '../core/links';
import type { Command, DataHandler, FieldsOf, ParamOf, ReplyOf, ServerResult } from './Protocol';
import { SERVER_ERROR_CODE, SERVER_SYSTEM_ERROR_CODE } from './SERVER_ERROR_CODE';
import type { SendOptions } from './Server';

export interface RequestOptions<T> extends Pick<SendOptions, 'id' | 'bWhileLoading'> {
  /**
   * For every claim and purchase: a second tap sends nothing, and only its `done` is called, while the same command
   * with the same payload is pending. What the callbacks send, such as the claim after an ad, counts as part of it.
   */
  exclusive?: boolean;
  /** For what the player cannot tap again, such as a battle's end: it is sent again while the server is busy. */
  persistent?: boolean;
  /** The tip that the player sees when the command fails, unless the link has told him why. */
  failTip?: string | ((result: ServerResult<T>) => string | undefined);
  onOk?: DataHandler<T>;
  /** Also when no answer comes: then with a code for which `isDropped` holds. */
  onFail?: (code: number, result: ServerResult<T>) => void;
  /** Exactly once and last, whatever has happened. */
  done?: (ok: boolean, code: number) => void;
}

const { LOGIN_VERIFY_FAILED, REQUEST_FREQUENCY_TOO_HIGH, SERVER_BUSY } = SERVER_SYSTEM_ERROR_CODE;
const PERSISTENT_REPEATS = 9;
const REPEAT_GAP_S = 1;

/** For each pending request, the exclusive commands that it is part of, and its end without an answer. */
const pending = new Map<ReadonlySet<string>, () => void>();
/** The exclusive commands of the request whose callbacks are running. */
let answering: ReadonlySet<string> | undefined;
let bUnasked = false;

/** The code is the link's: the server has not judged the command. */
export function isDropped(code: number): boolean {
  return code < 0;
}

/** The command may be sent again: it came to a busy server, or was one too many for the link. */
export function isBusy(code: number): boolean {
  return code === SERVER_BUSY || code === REQUEST_FREQUENCY_TOO_HIGH;
}

/**
 * Called when the player or his role changes: whatever still waits for an answer was asked for the last one.
 */
export function dropRequests(): void {
  for (const drop of [...pending.values()]) drop();
}

/** A `failTip` for a command whose refusal may give a reason, which the screen then puts into words. */
export function unlessReasonGiven(text: string) {
  return ({ data }: ServerResult<any>): string | undefined =>
    data?.code === undefined && data?.errorCode === undefined ? text : undefined;
}

/** For what the game asks by itself: a server that is too busy for it is not told to the player. */
export function unasked(ask: () => void): void {
  bUnasked = true;
  try {
    ask();
  } finally {
    bUnasked = false;
  }
}

/** The one way for a manager to ask the game server for something. */
export function request<C extends Command>(
  cmd: C,
  payload: ParamOf<C>,
  { exclusive, persistent, failTip, onOk, onFail, done, ...sending }: RequestOptions<ReplyOf<C>> = {},
): void {
  const partOf = new Set(answering);
  if (exclusive) {
    const key = cmd + JSON.stringify(payload);
    if (!partOf.has(key) && [...pending.keys()].some((keys) => keys.has(key))) {
      done?.(false, REQUEST_FREQUENCY_TOO_HIGH);
      return;
    }
    partOf.add(key);
  }
  const end = (result: ServerResult<ReplyOf<C>>, bTold: boolean): void => {
    if (!pending.delete(partOf)) return;
    const ok = result.code === SERVER_ERROR_CODE.SUCCESS;
    asPartOf(partOf, () => {
      try {
        const tip = typeof failTip === 'function' ? !ok && failTip(result) : failTip;
        if (!ok && !bTold && tip) links.mgrTip.showMsgTip(tip);
        if (ok) onOk?.((result.data ?? {}) as FieldsOf<ReplyOf<C>>, result);
        else onFail?.(result.code, result);
      } finally {
        done?.(ok, result.code);
      }
    });
  };
  const options = { ...sending, bUnasked };
  let repeats = persistent ? PERSISTENT_REPEATS : 0;
  const take: typeof end = (result, bTold) => {
    if (isBusy(result.code) && repeats-- > 0) Timer.callLater(REPEAT_GAP_S, send);
    else end(result, bTold);
  };
  const send = (): void => {
    if (!pending.has(partOf)) return;
    links.ServerProxy.send(
      cmd,
      payload,
      (result) => take(result, result.code === REQUEST_FREQUENCY_TOO_HIGH),
      { ...options, unanswered: (code, bTold) => take({ cmd, code, data: null }, bTold) },
    );
  };
  pending.set(partOf, () => end({ cmd, code: LOGIN_VERIFY_FAILED, data: null }, true));
  send();
}

function asPartOf(keys: ReadonlySet<string>, run: () => void): void {
  const outer = answering;
  answering = keys;
  try {
    run();
  } finally {
    answering = outer;
  }
}
