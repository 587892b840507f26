import { db } from '../config/db';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { bound, pages, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import { mgrRoleSkin } from './mgrRoleSkin';

@view
export class CustomRoleSkinItem extends bound(CustomComponentBase, 'ui://roleSkin/CustomRoleSkinItem', {
  CC_ctrlBOwn: pages(2),
  CC_ctrlBSelect: pages(2),
  CC_ctrlBUse: pages(2),
  CC_ctrlQuality: pages(5),
  CC_labelName: GTextField,
  CC_loaderIcon: GLoader,
}) {
  skinId = '';

  @CustomComponentBase.requireResourceLoaded
  fillData(skinId: string, selectedId?: string): void {
    this.skinId = skinId;
    const skin = db.get_from_role_skin_db(skinId);
    this.loaderIcon.url = skin?.skinIcon;
    this.labelName.text = skin?.name ?? '';
    this.ctrlQuality.selectedIndex = skin?.skinQuality ?? 0;
    this.ctrlBSelect.selectedIndex = Number(skinId === selectedId);
    this.ctrlBOwn.selectedIndex = Number(mgrRoleSkin.isHaveSkin(skinId));
    this.ctrlBUse.selectedIndex = Number(skinId === mgrRoleSkin.getCurUseSkinId());
  }
}
