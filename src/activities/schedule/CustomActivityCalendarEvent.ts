/*
 * Draws one activity as a bar whose length and look are chosen by controller pages. The panel sets
 * its horizontal place; the entry brings the stage and the number of days already cut to the
 * visible week.
 */
import { db } from '../../config/db';
import { mgrAccount } from '../../login/mgrAccount';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import type { CalendarEntry } from './activityEntries';
import { daysText } from './activityTexts';

/** A bar of the calendar. */
@view
export class CustomActivityCalendarEvent extends bound(
  CustomComponentBase,
  'ui://activity/CustomActivityCalendarEvent',
  {
    CC_ctrlLen: pages(7),
    CC_ctrlState: pages('IN_PROGRESS', 'WAITING', 'NOT_OPEN'),
    CC_labelName: GTextField,
    CC_labelTime: GTextField,
    CC_loaderIcon: GLoader,
  },
) {
  @CustomComponentBase.requireResourceLoaded
  fillData(entry: Omit<CalendarEntry, 'column'>): void {
    const { iconSmall, name = '' } = db.get_from_activity_list_db(entry.activityId) ?? {};
    this.loaderIcon.url = iconSmall;
    this.labelName.text = name;
    // Calendar entries count from the launch day, unlike those of the list, which count from the
    // epoch.
    this.labelTime.text = daysText(entry, mgrAccount.getServerLaunchTime5AM());
    // The stage's value is itself the page name, so both sets of names have to stay equal.
    this.ctrlState.selectedPage = entry.activityStage;
    // intersectDay runs from 1 to 7 and the pages from 0, so three days take page 2.
    this.ctrlLen.selectedIndex = entry.intersectDay - 1;
  }
}
