/*
 * Shows one game of the jump list with its icon, its first reward and a mark if that was received.
 * `fillData` keeps the entry, so that a later tap on the button knows which game to jump to.
 */
import { db } from '../../config/db';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GImage } from '../../platform/toolkit/GImage';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GTransition } from '../../platform/toolkit/GTransition';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { type JumpEntry, jumpTo } from '../slots/jumps';

@view
export class CustomJumpGameRewardItem extends bound(
  CustomComponentBase,
  'ui://channelPanel/CustomJumpGameRewardItem',
  {
    cc_button: [GComponent, 'onClickButton'],
    cc_labelReceivedFlag: GImage,
    cc_labelRewardAmount: GTextField,
    cc_loaderIcon: GLoader,
    cc_loaderRewardIcon: GLoader,
    cc_transShake: GTransition,
  },
) {
  jumpData: JumpEntry | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(game: JumpEntry): void {
    this.jumpData = game;
    this.loaderIcon.url = game.url;
    this.labelReceivedFlag.visible = game.bReceived === true;
    const reward = game.rewards?.[0];
    const item = reward && db.get_from_item_db(String(reward[0]));
    // Without a reward, or with an item id that the table lacks, both reward fields are hidden; a
    // cell filled again thus can't go on showing the previous game's reward.
    this.loaderRewardIcon.visible = this.labelRewardAmount.visible = !!item;
    if (!item) return;
    this.loaderRewardIcon.url = item.icon;
    // The fraction is cut off, not rounded: 2.7 shows as `*2`.
    this.labelRewardAmount.text = `*${Math.trunc(reward[1])}`;
  }

  onClickButton(): void {
    jumpTo(this.jumpData?.index, 'reward');
  }
}
