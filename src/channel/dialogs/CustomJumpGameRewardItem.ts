import { GComponent } from '../../platform/toolkit/GComponent';
import { GImage } from '../../platform/toolkit/GImage';
import { GLoader } from '../../platform/toolkit/GLoader';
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
    cc_loaderIcon: GLoader,
    cc_transShake: GTransition,
  },
) {
  jumpData: JumpEntry | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(game: JumpEntry): void {
    this.jumpData = game;
    this.loaderIcon.url = game.url;
    this.labelReceivedFlag.visible = game.bReceived === true;
  }

  onClickButton(): void {
    jumpTo(this.jumpData?.index, 'reward');
  }
}
