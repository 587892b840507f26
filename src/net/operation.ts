import type { ERROR_CODE } from '../config/ERROR_CODE';
import { links } from '../core/links';

// An operation checks in a fixed order before it sends its `request`. These end it at the first check that fails.

/** Refuses with a code, which the screen puts into words. */
export function refuse(
  code: ERROR_CODE,
  callback?: ((ok: boolean, code: ERROR_CODE) => void) | null,
): ERROR_CODE {
  callback?.(false, code);
  return code;
}

/** Refuses with a tip. The caller hears first, so that whatever he opens lies under the tip. */
export function refuseWithTip(text: string, callback?: ((ok: boolean) => void) | null): false {
  callback?.(false);
  links.mgrTip.showMsgTip(text);
  return false;
}
