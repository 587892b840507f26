/*
 * Shows one row of the announcement table and takes on the height of its text, so that the list
 * around it can be fitted.
 */
import type { Row } from '../../config/tables';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

/** One paragraph of the announcement table. */
@view
export class CustomAnnouncementItemLabel extends bound(
  CustomComponentBase,
  'ui://announcement/CustomAnnouncementItemLabel',
  {
    CC_labelDesc: GRichTextField,
  },
) {
  @CustomComponentBase.requireResourceLoaded
  fillData({ desc, fontSize, storke }: Row<'announcement_db'>): void {
    this.labelDesc.fontSize = fontSize;
    this.labelDesc.stroke = storke;
    this.labelDesc.text = desc;
    // Read last, because font size, stroke and text can all change it.
    this.height = this.labelDesc.height;
  }
}
