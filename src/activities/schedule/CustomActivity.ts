/*
 * Draws one entry of the activity list and passes taps on to the panel that owns it. The texts and
 * icon come from the config table, the dates from the entry itself, and the red point and
 * remaining time from mgrActivity. The row decides nothing about a tap: it hands back its id,
 * index and itself.
 */
import { db } from '../../config/db';
import { DAY_S } from '../../core/helpers/calendar';
import { formatTime } from '../../core/helpers/timeTexts';
import { GButton } from '../../platform/toolkit/GButton';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import type { ListEntry } from './activityEntries';
import { daysText } from './activityTexts';
import { mgrActivity } from './mgrActivity';

type OnClick = (activityId: number, index: number, row: CustomActivity) => void;

/** A row of the activity list. */
@view
export class CustomActivity extends bound(CustomComponentBase, 'ui://activity/CustomActivity', {
  CC_buttonItem: [GButton, 'onClickItem'],
  CC_ctrlBOpen: pages(2),
  CC_labelDesc: GTextField,
  CC_labelName: GTextField,
  CC_labelTimeDur: GTextField,
  CC_labelTimeLeft: GTextField,
  CC_loaderIcon: GLoader,
}) {
  activityId = 0;
  /**
   * Each fill replaces this closure, so a row that is used again reports the entry it shows now.
   * Before the first fill a tap does nothing.
   */
  private report: (() => void) | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(info: Omit<ListEntry, 'durDay'>, index: number, onClick: OnClick): void {
    const { activityId, bInProgress } = info;
    const { iconBig, name = '', desc = '' } = db.get_from_activity_list_db(activityId) ?? {};
    this.activityId = activityId;
    this.report = () => onClick(activityId, index, this);
    this.loaderIcon.url = iconBig;
    this.labelName.text = name;
    this.labelDesc.text = desc;
    this.ctrlBOpen.selectedIndex = bInProgress ? 1 : 0;
    // The entry's days are counted from the schedule's epoch, so the same origin has to turn them
    // back into dates.
    this.labelTimeDur.text = daysText(info, mgrActivity.getActivityBeginTime5AM());
    mgrTip.addRedPoint(this.buttonItem, mgrActivity.getActivityRedPoint(activityId), -20, 20);
    // The detail is worked out only for a running activity.
    const detail = bInProgress && mgrActivity.calcActivityDetail(activityId);
    if (detail) this.labelTimeLeft.text = timeLeftText(detail.leftTime);
  }

  onClickItem(): void {
    this.report?.();
  }
}

function timeLeftText(leftS: number): string {
  // Rounded up: exactly 86400 s gives 1天, 90000 s gives 2天. Anything shorter is written as a
  // clock, and a negative rest as nothing.
  if (leftS >= DAY_S) return `${Math.ceil(leftS / DAY_S)}天`;
  return leftS < 0 ? '' : formatTime(leftS, '%H:%M:%S');
}
