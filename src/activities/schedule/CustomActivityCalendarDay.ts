/*
 * Shows one day at the head of the calendar: its date, its weekday and whether it is today.
 */
import { format } from '../../core/helpers/format';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

interface CalendarDay {
  /** In milliseconds. */
  time: number;
  month: number;
  day: number;
  /** Today's weekday, from Sunday as 0. */
  curDay: number;
}

@view
export class CustomActivityCalendarDay extends bound(
  CustomComponentBase,
  'ui://activity/CustomActivityCalendarDay',
  {
    CC_ctrlBTotday: pages(2),
    CC_ctrlDay: pages(7),
    CC_labelTime: GTextField,
  },
) {
  @CustomComponentBase.requireResourceLoaded
  fillData({ time, month, day, curDay }: CalendarDay): void {
    const weekday = new Date(time).getDay();
    this.labelTime.text = format('%02d/%02d', month, day) ?? '';
    // getDay counts from Sunday as 0 while the pages begin with Monday: Monday's 1 becomes 0 and
    // Sunday's 0 becomes 6.
    this.ctrlDay.selectedIndex = (weekday + 6) % 7;
    // Comparing weekdays is enough because the calendar passes seven days in a row, in which each
    // weekday occurs once.
    this.ctrlBTotday.selectedIndex = weekday === curDay ? 1 : 0;
  }
}
