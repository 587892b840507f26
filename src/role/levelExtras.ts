/*
 * Decides how a level's extras are earned and runs that way to its result. The first function
 * picks an ad, a share or a desktop shortcut; the second starts it and calls back on success or
 * failure.
 */
import { ChannelManager } from '../channel/ChannelManager';
import { FREE_TYPE } from '../config/Const';
import { Panels } from '../config/Panels';
import { mgrAccount } from '../login/mgrAccount';
import { mgrGame } from '../login/mgrGame';
import { SdkBridgeQVSDKV7 } from '../net/SdkBridgeQVSDKV7';
import { mgrTip } from '../ui/feedback/mgrTip';
import { ViewManager } from '../ui/views/ViewManager';
import { mayBeEarnedWithoutAd } from './levelRules';

const SHARED = 1;

/**
 * The order matters: the ad rule wins over desktop, and desktop over sharing. At awakening level
 * 0, level 6 may use a shortcut or a share, while level 7 gets the ad.
 */
export function extraWayOf(awakeningLevel: number, level: number): FREE_TYPE {
  if (!mayBeEarnedWithoutAd(awakeningLevel, level) || mgrAccount.isNoAd()) return FREE_TYPE.WATCH_AD;
  if (mgrGame.isShareUseDesktop()) return FREE_TYPE.DESKTOP;
  return ChannelManager.channelInfo.isShareEnabled ? FREE_TYPE.SHARE : FREE_TYPE.WATCH_AD;
}

interface Earning {
  adEventId: string;
  adFailTip: string;
  onEarned(): void;
  /** Not called when a shortcut dialog is merely closed. */
  onMissed?(): void;
}

/** Has the player do what a level's extras ask of him: when he levels up, or later. */
export function earnExtras(way: FREE_TYPE, { adEventId, adFailTip, onEarned, onMissed }: Earning): void {
  // Share and ad both end here, so each result leads to one of the two callbacks.
  const settle = (ok: boolean): void => (ok ? onEarned() : onMissed?.());
  if (way === FREE_TYPE.DESKTOP) ViewManager.openPanel(Panels.PanelShortcut, { fOnSuccess: onEarned });
  else if (way === FREE_TYPE.SHARE)
    SdkBridgeQVSDKV7.openShare(null, null, null, null, '', '', ({ code }) => {
      if (code !== SHARED) mgrTip.showMsgTip('分享失败');
      settle(code === SHARED);
    });
  else mgrGame.watchAd(adEventId, settle, adFailTip);
}
