/*
 * Lists notices and shows the title and content of the selected one. A click passes the index
 * stored in the row to the same method that makes the first selection, and that method refills the
 * list to move the mark.
 */
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { UI_EVENT } from '../../platform/toolkit/uiEvents';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { bound, listOf, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { CustomAnnouncementTitle } from './CustomAnnouncementTitle';

export interface Notice {
  title: string;
  content: string;
}

declare module '../../ui/view' {
  interface Contexts {
    PanelAnnounceMent: { notice?: readonly Notice[] };
  }
}

@view
export class PanelAnnounceMent extends bound(PopupBase, 'ui://announcement/PanelAnnounceMent', {
  CC_listTitles: listOf(() => CustomAnnouncementTitle),
  CC_labelTitle: GTextField,
  CC_labelContent: GRichTextField,
  CC_buttonClose: [GButton, 'onClickClose'],
}) {
  override PANEL_NAME = '公告界面';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.listTitles.setVirtual();
    // A virtual list reuses its row objects, so the index comes from the last fillData and not
    // from the row's place on screen.
    this.listTitles.on(UI_EVENT.CLICK_ITEM, ({ index }: CustomAnnouncementTitle) => this.select(index));
    this.select(0);
  }

  /**
   * Without notices, index 0 finds nothing and both labels are emptied.
   */
  private select(selected: number): void {
    const notices = this.context.notice ?? [];
    this.listTitles.fill(notices, (row, { title }, index) =>
      row.fillData(title ?? '', index === selected, index),
    );
    this.labelTitle.text = notices[selected]?.title ?? '';
    this.labelContent.text = notices[selected]?.content ?? '';
    // Otherwise a notice opened after a long one could start halfway down.
    this.labelContent.parent?.scrollPane?.scrollTo(0, 0, false);
  }
}
