import type { ACCESS } from '../config/Const';
import { db } from '../config/db';
import { Panels } from '../config/Panels';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { mgrAccess } from '../items/sources/mgrAccess';
import { GButton } from '../platform/toolkit/GButton';
import { GComponent } from '../platform/toolkit/GComponent';
import { GTextField } from '../platform/toolkit/GTextField';
import { UI_EVENT } from '../platform/toolkit/uiEvents';
import { mgrRole } from '../role/mgrRole';
import { bound, listOf, pages, view } from '../ui/view';
import { PageBase } from '../ui/views/PageBase';
import { ViewManager } from '../ui/views/ViewManager';
import { CustomRoleSkinAtt } from './CustomRoleSkinAtt';
import { CustomRoleSkinItem } from './CustomRoleSkinItem';
import { Figure } from './Figure';
import { mgrClothing } from './mgrClothing';
import { mgrRoleSkin } from './mgrRoleSkin';

const STATE = { lacking: 0, owned: 1, worn: 2 } as const;

/** Every skin of the game, tried on over what the hero really carries. */
@view
export class PanelRoleSkin extends bound(PageBase, 'ui://roleSkin/PanelRoleSkin', {
  CC_listSkin: listOf(() => CustomRoleSkinItem),
  CC_listAtt: listOf(() => CustomRoleSkinAtt),
  CC_labelName: GTextField,
  CC_labelGetWay: GTextField,
  CC_ctrlQuality: pages(5),
  CC_ctrlState: pages(3),
  CC_nodeSpine: GComponent,
  CC_buttonUse: [GButton, 'onClickUse'],
  CC_buttonTakeOff: [GButton, 'onClickTakeOff'],
  CC_buttonGet: [GButton, 'onClickGet'],
  CC_buttonTitleAtt: [GButton, 'onClickTitleAtt'],
  CC_buttonClose: [GButton, 'onClickClose'],
}) {
  override PANEL_NAME = '角色皮肤界面';

  curSkinArr: string[] = [];
  curSelectSkinId = '';
  /** The skin that the figure wears. */
  lastRoleSkinId = '';
  private figure: Figure | undefined;

  get roleAvatar() {
    return this.figure?.avatar;
  }
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.figure = new Figure(this.nodeSpine);
    this.curSkinArr = Object.keys(db.get_role_skin_db());
    this.listSkin.setVirtual();
    this.listSkin.on(UI_EVENT.CLICK_ITEM, ({ skinId }: CustomRoleSkinItem) => this.select(skinId));
    this.listSkin.fill(this.curSkinArr, (cell, skinId) => cell.fillData(skinId, this.curSelectSkinId));
    this.select(mgrRoleSkin.getCurUseSkinId() || (this.curSkinArr[0] ?? ''));
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: ({ itemId }) => {
        if (this.curSkinArr.includes(itemId)) this.refreshCur();
      },
    });
  }

  override onDestroy(): void {
    this.figure?.clear();
    super.onDestroy();
  }

  @PageBase.requireResourceLoaded
  refreshCur(): void {
    const skinId = this.curSelectSkinId;
    const skin = db.get_from_role_skin_db(skinId);
    if (!skin) return;
    const [source] = skin.access;
    this.labelName.text = skin.name;
    this.labelGetWay.text = source ? mgrAccess.getAccessDesc(source[0] as ACCESS, source[1]) : '';
    this.listAtt.fill(skin.attributeArr, (row, [attributeId, value]) => row.fillData(attributeId, value));
    this.listSkin.refresh();
    this.ctrlQuality.selectedIndex = skin.skinQuality;
    this.ctrlState.selectedIndex = stateOf(skinId);
    if (skinId === this.lastRoleSkinId) return;
    this.lastRoleSkinId = skinId;
    this.figure?.show({ ...mgrClothing.getOwnClothing(), skinId, profession: mgrRole.getProfession() });
  }

  onClickUse(): void {
    mgrRoleSkin.doUseSkin(this.curSelectSkinId, () => this.refreshCur());
  }

  onClickTakeOff(): void {
    mgrRoleSkin.doUninstallSkin(() => this.refreshCur());
  }

  onClickGet(): void {
    const source = db.get_from_item_db(this.curSelectSkinId, true)?.access[0];
    if (source) mgrAccess.showAccessWay(source[0] as ACCESS, source[1]);
  }

  onClickTitleAtt(): void {
    ViewManager.openPanel(Panels.PanelRoleSkinAttributeDetail);
  }

  private select(skinId: string): void {
    if (skinId === this.curSelectSkinId) return;
    this.curSelectSkinId = skinId;
    this.refreshCur();
    this.listSkin.scrollToView(this.curSkinArr.indexOf(skinId));
  }
}

function stateOf(skinId: string): number {
  if (!mgrRoleSkin.isHaveSkin(skinId)) return STATE.lacking;
  return skinId === mgrRoleSkin.getCurUseSkinId() ? STATE.worn : STATE.owned;
}
