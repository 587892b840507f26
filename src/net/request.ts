import { links } from '../core/links';
import type { CLIENT_2_SERVER_CMD } from './SERVER_CMDS';
import { SERVER_ERROR_CODE } from './SERVER_ERROR_CODE';

/** One element of a reply: the result of a command, or a push. */
export interface ServerResult<T = any> {
  cmd: string;
  code: number;
  data: T | null;
}

export interface RequestOptions<T> {
  /** The tip that the player sees when the command fails. */
  failTip?: string;
  /** On success only; a reply may come without data, then its fields read as absent. */
  onOk?: (data: Partial<T>, result: ServerResult<T>) => void;
  onFail?: (code: number, result: ServerResult<T>) => void;
  /** In every case and last, also when no answer comes: then with a code of the link, which has told the player. */
  done?: (ok: boolean, code: number) => void;
}

/** The one way for a manager to ask the game server for something. */
export function request<T = any>(
  cmd: CLIENT_2_SERVER_CMD,
  payload: object | null = null,
  { failTip, onOk, onFail, done }: RequestOptions<T> = {},
): void {
  const end = (result: ServerResult<T>, tip?: string): void => {
    const ok = result.code === SERVER_ERROR_CODE.SUCCESS;
    if (ok) onOk?.(result.data ?? {}, result);
    else {
      if (tip) links.mgrTip.showMsgTip(tip);
      onFail?.(result.code, result);
    }
    done?.(ok, result.code);
  };
  links.ServerProxy.send(
    cmd,
    payload,
    (result: ServerResult<T>) => end(result, failTip),
    (code: number) => end({ cmd, code, data: null }),
  );
}
