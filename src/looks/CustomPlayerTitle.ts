import { db } from '../config/db';
import { GComponent } from '../platform/toolkit/GComponent';
import { GLoader } from '../platform/toolkit/GLoader';
import { mgrTip } from '../ui/feedback/mgrTip';
import { bound, pages, view } from '../ui/view';
import { LookCellBase } from './LookCellBase';
import { DEFAULT_TITLE_ID, mgrTitle } from './mgrTitle';

@view
export class CustomPlayerTitle extends bound(LookCellBase, 'ui://playerInfo/CustomPlayerTitle', {
  CC_ctrlDefault: pages(2),
  CC_loaderTitle: GLoader,
  CC_nodeEff: GComponent,
}) {
  titleId = '';

  @LookCellBase.requireResourceLoaded
  fillData(titleId: string, selectedId?: string): void {
    this.titleId = titleId;
    const title = db.get_from_title_db(titleId, true);
    this.loaderTitle.url = title?.icon;
    mgrTip.showLocalEffect(title?.showEff, this.nodeEff);
    this.ctrlDefault.selectedIndex = titleId === DEFAULT_TITLE_ID ? 0 : 1;
    this.showMarks({
      bUnlock: mgrTitle.isHaveTitle(titleId),
      bUse: titleId === (mgrTitle.getTitleId() || DEFAULT_TITLE_ID),
      bSelected: titleId === selectedId,
    });
  }
}
