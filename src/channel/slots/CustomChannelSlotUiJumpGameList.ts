/*
 * Shows the games that the host recommends in a row or a column, whichever suits the slot's shape,
 * and scrolls them slowly from end to end. Once loaded, it listens for answers of its own type and
 * asks for games; an answer fills the fitting list and starts the drift. A touch or the wheel
 * stops the drift and sets a timer that starts it again.
 */
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { Timer } from '../../core/flow/Timer';
import { type Tween, tween } from '../../platform/engine/Tween';
import type { GList } from '../../platform/toolkit/GList';
import { GEvent } from '../../ui/controls/GEvent';
import { bound, listOf, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { CustomJumpGameIcon } from './CustomJumpGameIcon';
import { askForGames, type JumpEntry, onGames } from './jumps';

const SCROLL_S = 5;
const REST_S = 0.5;

/** Other games in a line that drifts to and fro while nobody touches it. */
@view
export class CustomChannelSlotUiJumpGameList extends bound(
  CustomComponentBase,
  'ui://channel/CustomChannelSlotUiJumpGameList',
  { cc_listHorizontal: listOf(() => CustomJumpGameIcon), cc_listVertical: listOf(() => CustomJumpGameIcon) },
) {
  jumpDatas: JumpEntry[] = [];
  private list: GList<CustomJumpGameIcon> | undefined;
  private drift: Tween<object> | undefined;
  private restart: Timer | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Both lists are wired now, since the choice between them falls only when an answer comes.
    for (const list of [this.listHorizontal, this.listVertical]) {
      list.visible = false;
      for (const event of [GEvent.TOUCH_BEGIN, GEvent.TOUCH_MOVE, GEvent.TOUCH_END, GEvent.MOUSE_WHEEL])
        list.on(event, this.pauseDrift, this);
    }
    // Listening comes before asking, so that even an immediate answer is heard.
    MsgHandler.registerListeners(this, {
      [BaseMsg.SDK_OPEN_JUMP_RESULT]: onGames('list', (games) => this.fill(games)),
    });
    askForGames('list');
  }

  override onDestroy(): void {
    this.drift?.stop();
    this.restart?.stop();
    super.onDestroy();
  }

  private fill(games: JumpEntry[]): void {
    this.jumpDatas = games;
    // A square counts as upright.
    const bAcross = this.width > this.height;
    this.listHorizontal.visible = bAcross;
    this.listVertical.visible = !bAcross;
    const list = bAcross ? this.listHorizontal : this.listVertical;
    this.list = list;
    list.fill(games, (icon, game) => {
      icon.visible = !!game;
      if (!game) return;
      if (bAcross) icon.setAdapterHeight(list.height);
      else icon.setAdapterWidth(list.width);
      icon.fillData(game.index, 'list', game.url);
    });
    this.startDrift();
  }

  private startDrift(): void {
    this.drift?.stop();
    const pane = this.list?.scrollPane;
    if (!pane) return;
    // Heads for the farther end first: from 0.7 it goes to 0, then to 1. Each leg takes SCROLL_S
    // whatever its length.
    const ends = Math.max(pane.percX, pane.percY) < 0.5 ? [1, 0] : [0, 1];
    const round = tween(pane);
    for (const end of ends) round.to(SCROLL_S, { percX: end, percY: end }).delay(REST_S);
    this.drift = tween<object>(pane).repeatForever(round).start();
  }

  /**
   * Each further touch replaces the timer, so the drift resumes REST_S after the last one.
   */
  private pauseDrift(): void {
    this.drift?.stop();
    this.restart?.stop();
    this.restart = Timer.callLater(REST_S, () => this.startDrift());
  }
}
