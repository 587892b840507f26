import { Timer } from '../../core/flow/Timer';
import type { Command, FieldsOf, ParamOf, ReplyOf } from '../../net/Protocol';
import { request } from '../../net/request';
import { SERVER_ERROR_CODE } from '../../net/SERVER_ERROR_CODE';
import { mgrGameStage } from './mgrGameStage';

export interface Settling<T> {
  /** While the server is still verifying the battle, it is asked again a few times. */
  bWaits?: boolean;
  onOk(reply: FieldsOf<T>): void;
  /** @param bTimedOut the server was still verifying when it was asked for the last time */
  onFail(code: number, bTimedOut: boolean): void;
}

/** Sends the command that ends a run. Exactly one of the two callbacks runs. */
export function settleRun<C extends Command>(
  cmd: C,
  payload: ParamOf<C>,
  { bWaits = false, onOk, onFail }: Settling<ReplyOf<C>>,
): void {
  const settle = (attempt: number): void =>
    request(cmd, payload, {
      persistent: true,
      onOk,
      onFail: (code) => {
        const bWaiting = bWaits && code === SERVER_ERROR_CODE.STAGE_VERIFY_WAITTING;
        if (!bWaiting || attempt >= mgrGameStage.end_stage_timeoue_count) {
          onFail(code, bWaiting);
          return;
        }
        console.log('验证等待：', attempt);
        Timer.callLater(mgrGameStage.end_stage_request_delta_time / 1000, () => settle(attempt + 1));
      },
    });
  settle(0);
}
