/*
 * Shows one title of a list, marks it when selected, and keeps its index for whoever handles a
 * click on it.
 */
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

/**
 * '[1]Update[new]' becomes 'Update'; a '[' that is never closed stays.
 */
const BRACKETED = /\[[^\]]*\]/g;

@view
export class CustomAnnouncementTitle extends bound(
  CustomComponentBase,
  'ui://announcement/CustomAnnouncementTitle',
  {
    CC_ctrlBSelect: pages(2),
    CC_labelTitle: GTextField,
  },
) {
  index = 0;

  @CustomComponentBase.requireResourceLoaded
  fillData(title: string, bSelected: boolean, index: number): void {
    this.index = index;
    this.labelTitle.text = title.replace(BRACKETED, '');
    this.ctrlBSelect.selectedIndex = Number(bSelected);
  }
}
