import { links } from '../core/links';
import type { ItemStack } from '../items/itemTypes';
import type { Command, FieldsOf, ParamOf, ReplyOf } from './Protocol';
import { type RequestOptions, request } from './request';

export interface ClaimOptions<T> extends Pick<RequestOptions<T>, 'failTip' | 'onFail' | 'persistent'> {
  /** Takes the reply's record over, and answers what the player has got. */
  take(reply: FieldsOf<T>): readonly ItemStack[] | undefined;
}

/**
 * Asks for a reward, once however often the player taps, and shows it before the caller hears.
 * A refusal has its usual words unless the caller deals with it.
 */
export function claim<C extends Command>(
  cmd: C,
  payload: ParamOf<C>,
  { take, ...options }: ClaimOptions<ReplyOf<C>>,
  callback?: ((ok: boolean) => void) | null,
): void {
  request(cmd, payload, {
    failTip: options.onFail ? undefined : '领取失败！',
    ...options,
    exclusive: true,
    onOk: (reply) => links.mgrTip.addGotItemTips(take(reply) ?? []),
    done: (ok) => callback?.(ok),
  });
}
