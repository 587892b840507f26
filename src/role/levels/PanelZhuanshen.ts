/*
 * Shows the present level, the two conditions and the material cost of the next awakening, and
 * carries it out on a tap. The conditions and values come from showAwakening, shared with the
 * growth panel, while showCost compares the material held with the amount needed. Lacking growth
 * sends the player to the growth panel; otherwise the cost is checked before mgrRole is asked.
 */
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { mgrItems } from '../../items/mgrItems';
import { GButton } from '../../platform/toolkit/GButton';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, FLAG, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { mgrRole } from '../mgrRole';
import {
  AWAKENING_CHILDREN,
  announceAwakenedFeatures,
  awakeningCosts,
  GROWTH_LACKS,
  showAwakening,
} from './awakening';

/** What the next awakening asks and gives. */
@view
export class PanelZhuanshen extends bound(PopupBase, 'ui://panelRoleLevelAd/PanelZhuanshen', {
  ...AWAKENING_CHILDREN,
  CC_bMaterialEnoughCtrl: FLAG,
  CC_bMax: FLAG,
  CC_buttonReincarnation: [GButton, 'onClickAwaken'],
  CC_labelAmount: GTextField,
  CC_labelCur1: GTextField,
  CC_labelLevel: GRichTextField,
  CC_labelNeedAmount: GTextField,
  CC_labelNext1: GTextField,
  CC_loaderMaterial: GLoader,
}) {
  override PANEL_NAME = '觉醒';
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.fillData();
  }

  @PopupBase.requireResourceLoaded
  fillData(): void {
    const awakening = mgrRole.getAwakeningLevel();
    // Awakening 5 at level 60 reads "当前等级:5觉60级"; at awakening 0 the part with 觉 is left out.
    this.labelLevel.text = `当前等级:${awakening > 0 ? `${awakening}觉` : ''}${mgrRole.getLevel()}级`;
    showAwakening(this, this.labelCur1, this.labelNext1);
    const bMax = mgrRole.isAwakeningLevelMax();
    const [cost] = awakeningCosts();
    this.bMax.selectedPage = `${bMax}`;
    // At the last awakening, or without a material, the cost fields are left untouched.
    if (cost && !bMax) this.showCost(...cost);
    mgrTip.addRedPoint(this.buttonReincarnation, Number(mgrRole.isCanAwaken()));
  }

  onClickAwaken(): void {
    if (!mgrRole.isObtainAll()) {
      // The growth panel is where missed extras can be made up for, so it takes this dialog's
      // place and the tip explains the switch.
      ViewManager.openPanel(Panels.PanelRoleLevelAd);
      mgrTip.showMsgTip(GROWTH_LACKS);
      this.close();
    } else if (mgrTip.checkCostEnough(awakeningCosts(), () => this.close())) {
      mgrRole.tryAwaken((ok) => {
        // After a failed request the dialog stays open, so the player can tap again.
        if (!ok) return;
        mgrTip.showMsgTip('觉醒成功');
        announceAwakenedFeatures();
        this.close();
      });
    }
  }

  private showCost(itemId: string, needed: number): void {
    const held = mgrItems.getItemAmount(itemId);
    this.loaderMaterial.url = db.get_from_item_db(itemId)?.icon;
    this.labelAmount.text = String(held);
    this.labelNeedAmount.text = `/${needed}`;
    // Holding exactly the needed amount is enough: 5 held of 5 gives the page "true", 4 of 5 gives
    // "false".
    this.bMaterialEnoughCtrl.selectedPage = `${held >= needed}`;
  }
}
