import { GLoader } from '../platform/toolkit/GLoader';
import { bound, pages, view } from '../ui/view';
import { LookCellBase } from './LookCellBase';
import { mgrTitle } from './mgrTitle';
import { showHead } from './portrait';

@view
export class CustomPlayerHead extends bound(LookCellBase, 'ui://playerInfo/CustomPlayerHead', {
  CC_ctrlHaveHead: pages(2),
  CC_loaderHead: GLoader,
}) {
  headId = '';

  @LookCellBase.requireResourceLoaded
  fillData(headId: string, selectedId?: string): void {
    this.headId = headId;
    showHead(this, headId);
    this.showMarks({
      bUnlock: mgrTitle.isHaveHeadSpr(headId),
      bUse: headId === mgrTitle.getHeadSprId(),
      bSelected: headId === selectedId,
    });
  }
}
