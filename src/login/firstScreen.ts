import { mgrDailyEnegry } from '../activities/welfare/mgrDailyEnegry';
import { mgrGameStage } from '../battle/stage/mgrGameStage';
import { showLateRewards } from '../battle/stage/settleRun';
import { ChannelManager } from '../channel/ChannelManager';
import { MAIN_PAGE } from '../config/Const';
import { Panels } from '../config/Panels';
import { SdkBridgeQVSDKV7 } from '../net/SdkBridgeQVSDKV7';
import { ViewManager } from '../ui/views/ViewManager';

/** The feed that promises energy; all others promise a fight. */
const ENERGY_FEED = 1;

/**
 * Where a load ends: the main screen, or the first stage for one who has never fought.
 * @param startFeedStage for a player whom a channel's feed has promised a fight
 */
export function openFirstScreen(startFeedStage: () => void): void {
  const { isLaunchGameFromChannelFeed, channelFeedGameChannel } = ChannelManager.channelInfo;
  if (isLaunchGameFromChannelFeed) {
    if (channelFeedGameChannel === ENERGY_FEED) openEnergyGift();
    else startFeedStage();
  } else if (mgrGameStage.getRevengeCount() > 0) ViewManager.openPanel(Panels.PanelMain);
  else mgrGameStage.startMainStage({ stageId: 1, bFirstGame: true, enterCallback: null, multiple: 1 });
  if (ViewManager.isPanelOpening(Panels.PanelMain)) showLateRewards();
}

function openEnergyGift(): void {
  ViewManager.openPanel(Panels.PanelMain, { page: MAIN_PAGE.EXPLORE }, () =>
    SdkBridgeQVSDKV7.reportChannelFeedSceneLoaded(),
  );
  if (!mgrDailyEnegry.isGetEnegryThisTime()) ViewManager.openPanel(Panels.PanelEnergyGift);
}
