/*
 * Lets the player swap to the other line of professions and look at its cores first. Loading finds
 * the other category and the player's counterpart in it, then shows the price, a figure and three
 * core tabs. `chooseCore` fills the preview from `cores` and refuses tabs beyond `reachedCores`,
 * so both fields must be set before the first tab is chosen. A change that succeeds closes this
 * panel, tells the opener and brings up the result popup.
 */
import { ITEM_ID } from '../../config/Const';
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { mgrItems } from '../../items/mgrItems';
import { Figure } from '../../looks/Figure';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, pages, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { mgrRole } from '../mgrRole';
import { coreRow, professionRow, professionsIn } from './tree';

declare module '../../ui/view' {
  interface Contexts {
    PanelTransfer: { fOnSuccess?: () => void };
  }
}

/** Changes to the other line of professions, at the same tier. */
@view
export class PanelTransfer extends bound(CustomPanelBase, 'ui://panelProfession/PanelTransfer', {
  CC_loaderCost: GLoader,
  CC_loaderCore: GLoader,
  CC_labelTicketNum: GTextField,
  CC_labelCore1: GTextField,
  CC_labelCore2: GTextField,
  CC_labelCore3: GTextField,
  CC_labelCoreName: GTextField,
  CC_labelCoreDesc: GRichTextField,
  CC_labelLevel: GRichTextField,
  CC_nodeSpine: GComponent,
  CC_ctrlCoreNums: pages(4),
  CC_ctrlSelectCore: pages(3),
  CC_buttonCore1: GButton,
  CC_buttonCore2: GButton,
  CC_buttonCore3: GButton,
  CC_buttonTransfer: [GButton, 'onClickTransfer'],
  CC_buttonClose: [GButton, 'onClickClose'],
}) {
  override PANEL_NAME = 'PanelTransfer';
  private category = '';
  private cores: ReturnType<typeof coreRow>[] = [];
  private reachedCores = 0;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const present = mgrRole.getProfessionCategory();
    // The last key that is not the player's own category wins: of the keys a, b and c, a player in
    // b gets c, and a player in c gets b.
    this.category = Object.keys(db.get_role_profession_category_db()).findLast((id) => id !== present) ?? '';
    const profession = mgrRole.getProfessionOther(this.category);
    if (!profession) {
      mgrTip.showMsgTip('当前职业没有其他类型职业');
      this.close();
      return;
    }
    this.loaderCost.url = db.get_from_item_db(ITEM_ID.TRANSFER_BOOK)?.smallIcon;
    this.labelTicketNum.text = String(mgrItems.getItemAmount(ITEM_ID.TRANSFER_BOOK));
    new Figure(this.nodeSpine).show({ profession });
    this.labelLevel.text = `转换职级：${mgrRole.getAwakeningLevel()}觉[color=#ff7761]（${professionRow(profession)?.name}）[/color]`;

    // A profession without a core keeps its place as an empty entry, so that index k means the
    // same tab in `cores`, `labels` and the buttons.
    this.cores = professionsIn(this.category).map(({ id }) => coreRow(id));
    this.reachedCores = mgrRole.getProfessionCoreIds(profession).length;
    this.ctrlCoreNums.selectedPage = String(this.reachedCores);
    const labels = [this.labelCore1, this.labelCore2, this.labelCore3];
    [this.buttonCore1, this.buttonCore2, this.buttonCore3].forEach((tab, k) => {
      labels[k].text = this.cores[k]?.name2 ?? '';
      tab.onClick(() => this.chooseCore(k));
    });
    this.chooseCore(0);
  }

  onClickTransfer(): void {
    const { fOnSuccess } = this.context;
    // Read before the request, because `getProfession` names the new profession once the change
    // has succeeded.
    const lastProfessionId = mgrRole.getProfession();
    mgrRole.tryReTransferProfession(this.category, (ok) => {
      if (!ok) return;
      this.close();
      // The opener is told before the result popup opens, so `PanelProfession` closes first and
      // does not stay beneath it.
      fOnSuccess?.();
      ViewManager.openPanel(Panels.PanelProfessionSuccess, { bSuccess: true, lastProfessionId });
    });
  }

  private chooseCore(k: number): void {
    // With one core reached, tab 0 passes, while tabs 1 and 2 give the tip and leave the present
    // selection alone.
    if (k >= this.reachedCores) {
      mgrTip.showMsgTip('暂未达到该职级！');
      return;
    }
    const core = this.cores[k];
    this.ctrlSelectCore.selectedIndex = k;
    this.labelCoreName.text = core?.name2 ?? '';
    this.labelCoreDesc.text = core?.desc ?? '';
    this.loaderCore.url = core?.icon;
  }
}
