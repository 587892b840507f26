/*
 * Builds the simple slot views with two factories: one gives a view that is only its drawing, the
 * other adds a button whose tap runs a given function. Those functions open a panel, call the SDK
 * bridge directly or go through a channel module. Modules and rows are looked up at the moment of
 * the tap, and if one is absent the tap does nothing.
 */
import { db } from '../../config/db';
import { CHANNEL_MODULE_DB_ID as MODULE } from '../../config/ids/CHANNEL_MODULE_DB_ID';
import { Panels } from '../../config/Panels';
import { SdkBridgeQVSDKV7 as sdk } from '../../net/SdkBridgeQVSDKV7';
import { GButton } from '../../platform/toolkit/GButton';
import { GImage } from '../../platform/toolkit/GImage';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { ChannelManager } from '../ChannelManager';
import type { ChannelModuleJoinQQGroup } from '../modules/ChannelModuleJoinQQGroup';
import { ChannelModuleLaunchReward } from '../modules/ChannelModuleLaunchReward';
import { ChannelModuleLinkShare } from '../modules/ChannelModuleLinkShare';
import { ChannelModuleShortcut } from '../modules/ChannelModuleShortcut';
import type { ChannelModuleSubscribe } from '../modules/ChannelModuleSubscribe';

// The slot views that are only a picture or one button. Each is registered under the name of its export.

const addressOf = (name: string) => `ui://channel/CustomChannelSlotUi${name}` as const;

/**
 * Each call makes a class of its own, so that every drawing has its own binding: '4399Logo' leads
 * to the drawing CustomChannelSlotUi4399Logo.
 */
function still(name: string) {
  @view
  class Still extends bound(CustomComponentBase, addressOf(name)) {}
  return Still;
}

/**
 * The kind has to match what the drawing holds under cc_button.
 */
function tapped(name: string, kind: typeof GButton | typeof GImage, act: () => void) {
  @view
  class Tapped extends bound(CustomComponentBase, addressOf(name), { cc_button: [kind, 'onClickButton'] }) {
    /**
     * Found through the string in the binding above, so the two must be renamed together.
     */
    onClickButton(): void {
      act();
    }
  }
  return Tapped;
}

export const CustomChannelSlotUi4399Logo = still('4399Logo');
/** The host lays its own button over it. */
export const CustomChannelSlotUiGameClub = still('GameClub');

/**
 * The tap only opens the panel; the subscription itself is asked for from there.
 */
export const CustomChannelSlotUiChannelFeedSubscribe = tapped('ChannelFeedSubscribe', GButton, () =>
  ViewManager.openPanel(Panels.PanelChannelFeedSubscribe),
);
export const CustomChannelSlotUiChannelMoreGameList = tapped('ChannelMoreGameList', GImage, () =>
  sdk.showChannelMoreGame('table'),
);
/**
 * The panel to open is set in the module's row, so another one can be chosen in the configuration.
 * A row without a name opens nothing.
 */
export const CustomChannelSlotUiJumpGameReward = tapped('JumpGameReward', GImage, () => {
  const name = db.get_from_channel_module_db(MODULE.jump_game_reward)?.panelViewName;
  if (name) ViewManager.openPanelNamed(name);
});
export const CustomChannelSlotUiLaunchReward = tapped('LaunchReward', GImage, () =>
  ChannelModuleLaunchReward.inst?.installSideBar(),
);
export const CustomChannelSlotUiLeisure = tapped('Leisure', GImage, () => sdk.openMoreWonderful());
export const CustomChannelSlotUiLinkShare = tapped('LinkShare', GImage, () =>
  ChannelModuleLinkShare.inst?.openShare(),
);
export const CustomChannelSlotUiMoreGameBox = tapped('MoreGameBox', GImage, () =>
  sdk.openChannelMoreGameBox(),
);
export const CustomChannelSlotUiPrivacyPolicy = tapped('PrivacyPolicy', GImage, () =>
  sdk.openAdvancedSetting(),
);
/**
 * The module is fetched by its id because its class is imported as a type only and does not exist
 * here at run time.
 */
export const CustomChannelSlotUiQQ = tapped('QQ', GImage, () =>
  ChannelManager.getModule<ChannelModuleJoinQQGroup>(MODULE.join_qq_group)?.joinQQGroup(),
);
export const CustomChannelSlotUiQvMoreGame = tapped('QvMoreGame', GButton, () => sdk.openQVMoreGame());
export const CustomChannelSlotUiShortcut = tapped('Shortcut', GImage, () =>
  ChannelModuleShortcut.inst?.installShortcut(true),
);
export const CustomChannelSlotUiSubscribe = tapped('Subscribe', GButton, () => sdk.addSubscribe([1]));
/**
 * Goes through its module, unlike the view above, which sends a fixed list of ids straight to the
 * bridge.
 */
export const CustomChannelSlotUiSubscribe2 = tapped('Subscribe2', GButton, () =>
  ChannelManager.getModule<ChannelModuleSubscribe>(MODULE.subscribe2)?.subscribe(),
);
