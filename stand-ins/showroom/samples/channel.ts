/*
 * Opens the reward and subscription views of the channels, which need no parameters of their own.
 */
import { mgrStartReward } from '../../../src/channel/mgrStartReward';
import type { Samples } from '../Samples';

const plain = () => ({});

/** With `--channel=all` the host offers everything that these views ask for. */
export const channelSamples: Samples = {
  PanelChannelFeedSubscribe: plain,
  PanelFollow: plain,
  PanelJumpGameReward: plain,
  PanelShortcut: plain,
  PanelShortcut2: plain,
  PanelSideReward: plain,
  PanelSubscribe: plain,
  PanelSubscribe2: plain,
  PanelUserInfoGuide: plain,
  PanelUserInfoGuideWechat: plain,
  PanelWeiXinStartReward: plain,
  // This view gets its state from the manager, so that is set before the empty parameters are
  // returned: day 2, with reward 1 received.
  PanelWeiXinStartLogin() {
    Object.assign(mgrStartReward, { startRewardDay: 2, receivedRewardIds: [1] });
    return {};
  },
};
