/*
 * Shows the rows that the announcement table holds for one date, with the date as the heading.
 * Each label sets its own height while the list is filled, so the item can only be measured
 * afterwards.
 */
import { db } from '../../config/db';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, listOf, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { CustomAnnouncementItemLabel } from './CustomAnnouncementItemLabel';

const LIST_MARGIN = 10;
const HEAD = 90;

/** One date of the announcement table, with its paragraphs. */
@view
export class CustomAnnouncementItem extends bound(
  CustomComponentBase,
  'ui://announcement/CustomAnnouncementItem',
  {
    CC_labelTitle: GTextField,
    CC_list: listOf(() => CustomAnnouncementItemLabel),
  },
) {
  @CustomComponentBase.requireResourceLoaded
  fillData(date: string): void {
    this.labelTitle.text = date;
    this.list.fill(db.getArr_from_announcement_db(date) ?? [], (label, row) => label.fillData(row));
    // If the fit gives 200, the margin makes the list 210 and the item 300.
    this.list.resizeToFit();
    this.list.height += LIST_MARGIN;
    this.height = this.list.height + HEAD;
  }
}
