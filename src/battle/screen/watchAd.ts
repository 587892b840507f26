import { mgrGame } from '../../login/mgrGame';
import { mgrTip } from '../../ui/feedback/mgrTip';

/** For a button that the player has pressed himself, so the ad's chance and pause are not asked again. */
export function watchAd(adEventId: string, onEarned: () => void): void {
  mgrGame.triggerAdEvent(adEventId, null, true, (ok) => {
    if (ok) onEarned();
    else mgrTip.showMsgTip('获取广告失败');
  });
}
