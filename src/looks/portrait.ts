import { db } from '../config/db';
import { mgrGame } from '../login/mgrGame';
import type { GController } from '../platform/toolkit/GController';
import type { GLoader } from '../platform/toolkit/GLoader';
import type { GObject } from '../platform/toolkit/GObject';
import { mgrTip } from '../ui/feedback/mgrTip';

export const DEFAULT_FRAME_ICON = '2d/icon/headerFrame/headerFrame3999';

/** A head picture. The controller stands on page 1 with a picture and on page 0 without. */
export function showHead(
  { loaderHead, ctrlHaveHead }: { loaderHead: GLoader; ctrlHaveHead: GController },
  headSprId: string,
): void {
  ctrlHaveHead.selectedIndex = loadHead(loaderHead, headSprId) ? 1 : 0;
}

/** False when there is no picture. The addresses of a channel's pictures do not tell their kind. */
export function loadHead(loader: GLoader, headSprId: string): boolean {
  const url = mgrGame.getShowHeadUrl(headSprId);
  loader.remoteExtension = '.jpg';
  loader.url = url;
  return !!url;
}

/** A head frame with its effect; the default frame for an id that the table lacks. */
export function showFrame(loader: GLoader, effectHolder: GObject, frameId: string): void {
  const frame = frameId ? db.get_from_head_frame_db(frameId, true) : null;
  loader.url = frame?.icon ?? DEFAULT_FRAME_ICON;
  mgrTip.showLocalEffect(frame?.showEff, effectHolder);
}
