/*
 * Recomputes the whole list at a short interval from the clock, the launch day and the epoch, so
 * entries change place and state as time passes. A tap on a row comes back here with its index,
 * which is looked up in the latest infos: a running activity opens its screen, and one still to
 * come toggles the shared tip.
 */
import { Timer } from '../../core/flow/Timer';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { mgrAccount } from '../../login/mgrAccount';
import { GButton } from '../../platform/toolkit/GButton';
import { UI_EVENT } from '../../platform/toolkit/uiEvents';
import { bound, listOf, view } from '../../ui/view';
import { PageBase } from '../../ui/views/PageBase';
import { type ListEntry, listEntriesOf } from './activityEntries';
import { hideTip, TIP_BINDINGS, toggleTip } from './activityTip';
import { CustomActivity } from './CustomActivity';
import { mgrActivity } from './mgrActivity';

const REFILL_S = 0.3;

/** Lists the activities that are running and those that come next. */
@view
export class PanelActivity extends bound(PageBase, 'ui://activity/PanelActivity', {
  ...TIP_BINDINGS,
  CC_buttonCalendar: [GButton, 'onClickCalendar'],
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_list: listOf(() => CustomActivity),
}) {
  override PANEL_NAME = '活动界面';
  infos: ListEntry[] = [];
  curChooseIdx = -1;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.list.setVirtual();
    hideTip(this);
    this.buttonCalendar.visible = false;
    this.fillData();
    Timer.callLoop(REFILL_S, () => this.fillData(), this.node);
    // The tip is placed once, at the tap, and does not move along with its row.
    this.list.on(UI_EVENT.SCROLL, () => hideTip(this));
  }

  fillData(): void {
    this.infos = listEntriesOf({
      now: mgrGameTimer.getRealWorldTime(),
      launchDay: mgrAccount.getServerLaunchTime5AM(),
      epoch: mgrActivity.getActivityBeginTime5AM(),
    });
    this.list.fill(this.infos, (row, info, index) =>
      row.fillData(info, index, (...click) => this.onClickRow(...click)),
    );
  }

  onClickCalendar(): void {
    console.log(this.viewName, 'onClickCalendar');
  }

  private onClickRow(activityId: number, index: number, row: CustomActivity): void {
    // The index belongs to the array of the last fill, so infos and the list are always set
    // together.
    const info = this.infos[index];
    if (info.bInProgress) {
      hideTip(this);
      mgrActivity.tryOpenActivityPanel(activityId);
      return;
    }
    toggleTip(this, index, info, mgrActivity.getActivityBeginTime5AM());
    const middle = row.localToGlobal(row.width / 2, row.height / 2);
    // Row and tip have different parents, so the row's middle goes through global coordinates into
    // those of the tip's parent.
    const { x, y } = this.nodeCurTip.parent!.globalToLocal(middle.x, middle.y);
    // Half the size is taken off to centre the tip: one of 200 by 100 around (300, 400) gets its
    // corner at (200, 350).
    this.nodeCurTip.setCorner(x - this.nodeCurTip.width / 2, y - this.nodeCurTip.height / 2);
  }
}
