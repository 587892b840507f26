/*
 * Lays out a week once, on loading: seven day cells at the head and up to five bars below. The
 * cells and the bars both start from yesterday, so a bar's column matches the cell above it.
 * Tapping a bar toggles the one tip that all of them share.
 */
import { DAY_S } from '../../core/helpers/calendar';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { mgrAccount } from '../../login/mgrAccount';
import { FguiTools } from '../../ui/FguiTools';
import { bound, listOf, own, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { CALENDAR_DAYS, type CalendarEntry, calendarEntriesOf } from './activityEntries';
import { hideTip, TIP_BINDINGS, toggleTip } from './activityTip';
import { CustomActivityCalendarDay } from './CustomActivityCalendarDay';
import { CustomActivityCalendarEvent } from './CustomActivityCalendarEvent';

const BAR = own(() => CustomActivityCalendarEvent);
const FIRST_COLUMN_X = 68;
const COLUMN_WIDTH = 84;
const TIP_MARGIN = 40;

/** Shows the activities of the week from yesterday on. Nothing opens this panel. */
@view
export class PanelActivityCalendar extends bound(PopupBase, 'ui://activity/PanelActivityCalendar', {
  ...TIP_BINDINGS,
  CC_com1: BAR,
  CC_com2: BAR,
  CC_com3: BAR,
  CC_com4: BAR,
  CC_com5: BAR,
  CC_listDay: listOf(() => CustomActivityCalendarDay),
}) {
  override PANEL_NAME = '活动日历';
  curChooseIdx = -1;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    hideTip(this);
    const now = mgrGameTimer.getRealWorldTime();
    const curDay = new Date(now * 1000).getDay();
    // The first date is yesterday, the second today and the last five days ahead. The Date
    // constructor takes milliseconds, hence the factor.
    const dates = Array.from({ length: CALENDAR_DAYS }, (_, i) => new Date((now + (i - 1) * DAY_S) * 1000));
    this.listDay.fill(dates, (cell, date) =>
      cell.fillData({ time: date.getTime(), month: date.getMonth() + 1, day: date.getDate(), curDay }),
    );
    const entries = calendarEntriesOf(now, mgrAccount.getServerLaunchTime5AM());
    [this.com1, this.com2, this.com3, this.com4, this.com5].forEach((bar, index) => {
      // There are at most as many entries as bars. A bar without an entry is hidden and must not
      // be filled, as its entry would be undefined.
      bar.visible = index < entries.length;
      if (bar.visible) this.fillBar(bar, entries[index], index);
    });
  }

  /** A bar is placed by the middle of its left end, the tip by the middle of its lower edge. */
  private fillBar(bar: CustomActivityCalendarEvent, entry: CalendarEntry, index: number): void {
    // Column 0 lies at 68 and column 3 at 68 + 3 * 84 = 320.
    bar.x = FIRST_COLUMN_X + COLUMN_WIDTH * entry.column;
    bar.fillData(entry);
    FguiTools.registerTouchHandler(bar, ({ bClicked }) => {
      if (!bClicked) return;
      toggleTip(this, index, entry, mgrAccount.getServerLaunchTime5AM());
      // The nearest that the tip's middle may come to either side of the panel. For a tip 300 wide
      // this is 190.
      const least = this.nodeCurTip.width / 2 + TIP_MARGIN;
      // Aims at the middle of the bar's first column, then keeps the tip inside: with 190 as the
      // least, a bar at 68 aims at 110 and gets 190.
      const x = Math.max(least, Math.min(bar.x + COLUMN_WIDTH / 2, this.width - least));
      // The bar's y is its middle, so half its height up is its top edge; the tip reaches 5 below
      // that.
      this.nodeCurTip.setPosition(x, bar.y - bar.height / 2 + 5);
    });
  }
}
