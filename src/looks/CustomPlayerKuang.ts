import { GComponent } from '../platform/toolkit/GComponent';
import { GLoader } from '../platform/toolkit/GLoader';
import { bound, view } from '../ui/view';
import { LookCellBase } from './LookCellBase';
import { DEFAULT_FRAME_ID, mgrTitle } from './mgrTitle';
import { loadHead, showFrame } from './portrait';

@view
export class CustomPlayerKuang extends bound(LookCellBase, 'ui://playerInfo/CustomPlayerKuang', {
  CC_loaderHeadIcon: GLoader,
  CC_loaderKuang: GLoader,
  CC_nodeEff: GComponent,
}) {
  kuangId = '';

  @LookCellBase.requireResourceLoaded
  fillData(kuangId: string, selectedId?: string): void {
    this.kuangId = kuangId;
    loadHead(this.loaderHeadIcon, mgrTitle.getHeadSprId());
    showFrame(this.loaderKuang, this.nodeEff, kuangId);
    this.showMarks({
      bUnlock: mgrTitle.isHaveHeadFrame(kuangId),
      bUse: kuangId === (mgrTitle.getHeadFrameId() || DEFAULT_FRAME_ID),
      bSelected: kuangId === selectedId,
    });
  }
}
