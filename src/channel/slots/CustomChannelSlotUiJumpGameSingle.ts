/*
 * Shows one recommended game on a shaking icon and changes it from time to time. A new game is
 * asked for when the last request is more than 30 seconds old, or at once when the host reports a
 * successful jump; the answer arrives as a message and refills the icon.
 */
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { time } from '../../core/helpers/clock';
import { bound, own, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { CustomJumpGameIcon } from './CustomJumpGameIcon';
import { askForGames, onGames } from './jumps';

const CHANGE_AFTER_S = 30;

@view
export class CustomChannelSlotUiJumpGameSingle extends bound(
  CustomComponentBase,
  'ui://channel/CustomChannelSlotUiJumpGameSingle',
  { cc_jumpGameIcon: own(() => CustomJumpGameIcon) },
) {
  private lastRequestTime = 0;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, {
      [BaseMsg.SDK_OPEN_JUMP_RESULT]: onGames('single', ([{ index, url }]) =>
        this.jumpGameIcon.fillData(index, 'single', url),
      ),
      [BaseMsg.SDK_JUMP_OTHER_GAME_RESULT]: ({ bSuccessful }) => bSuccessful && this.askForAnother(),
    });
    this.jumpGameIcon.playShake();
  }

  override update(): void {
    if (time() - this.lastRequestTime > CHANGE_AFTER_S) this.askForAnother();
  }

  private askForAnother(): void {
    // Stamped on asking, not on the answer, so an unanswered request is repeated after the usual
    // wait and not at each update.
    this.lastRequestTime = time();
    askForGames('single');
  }
}
