import { mgrDailyEnegry } from '../activities/welfare/mgrDailyEnegry';
import { mgrGameStage } from '../battle/stage/mgrGameStage';
import { hasLateSettlement, showLateRewards } from '../battle/stage/settleRun';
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
  if (isLaunchGameFromChannelFeed && channelFeedGameChannel === ENERGY_FEED) openEnergyGift();
  // A fight would make the server forget a win that it still owes, and hide the rewards of one that it has just paid.
  else if (hasLateSettlement())
    ViewManager.openPanel(
      Panels.PanelMain,
      null,
      isLaunchGameFromChannelFeed ? reportSceneLoaded : undefined,
    );
  else if (isLaunchGameFromChannelFeed) startFeedStage();
  else if (mgrGameStage.getRevengeCount() > 0) ViewManager.openPanel(Panels.PanelMain);
  else mgrGameStage.startMainStage({ stageId: 1, bFirstGame: true, enterCallback: null, multiple: 1 });
  if (ViewManager.isPanelOpening(Panels.PanelMain)) showLateRewards();
}

function openEnergyGift(): void {
  ViewManager.openPanel(Panels.PanelMain, { page: MAIN_PAGE.EXPLORE }, reportSceneLoaded);
  if (!mgrDailyEnegry.isGetEnegryThisTime()) ViewManager.openPanel(Panels.PanelEnergyGift);
}

function reportSceneLoaded(): void {
  SdkBridgeQVSDKV7.reportChannelFeedSceneLoaded();
}
