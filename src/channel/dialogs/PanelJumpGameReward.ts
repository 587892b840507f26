/*
 * Lists the games that reward a jump. It listens first and then asks for the games, and asks again
 * after each successful reward, so that the list is filled anew from the next answer.
 */
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { bound, listOf, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { askForGames, type JumpEntry, onGames } from '../slots/jumps';
import { CustomJumpGameRewardItem } from './CustomJumpGameRewardItem';

@view
export class PanelJumpGameReward extends bound(PopupBase, 'ui://channelPanel/PanelJumpGameReward', {
  cc_list: listOf(() => CustomJumpGameRewardItem),
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, {
      [BaseMsg.SDK_OPEN_JUMP_RESULT]: onGames('reward', (games) => this.fill(games)),
      [BaseMsg.SDK_JUMP_OTHER_GAME_REWARD_RESULT]: ({ bSuccessful }) => bSuccessful && askForGames('reward'),
    });
    askForGames('reward');
  }

  private fill(games: JumpEntry[]): void {
    this.list.fill(games, (cell, game) => {
      // A cell that comes without a game is hidden and keeps its old content.
      cell.visible = !!game;
      if (game) cell.fillData(game);
    });
  }
}
