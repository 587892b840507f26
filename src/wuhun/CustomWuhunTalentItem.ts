/*
 * Draws one talent from the soul's current level and the talent table, and reacts to taps and bus
 * messages. `fillData` stores the two ids, and `refresh` derives everything shown from them, so a
 * message can redraw the item without new arguments. A tap toggles the bubble and announces the
 * talent; the selection mark changes only when a refresh message names the selected id.
 */
import { db } from '../config/db';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { GComponent } from '../platform/toolkit/GComponent';
import { GImage } from '../platform/toolkit/GImage';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { FguiTools } from '../ui/FguiTools';
import { mgrTip } from '../ui/feedback/mgrTip';
import { bound, pages, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import { mgrWuhun } from './mgrWuhun';
import { maxTalentLevelOf } from './SoulTalents';

/**
 * Page numbers of the bubble's type controller.
 */
const TIP_TYPE = { raising: 0, unlearned: 1, complete: 2 } as const;

/** One talent of a soul's tree, with a bubble that says what it does. */
@view
export class CustomWuhunTalentItem extends bound(CustomComponentBase, 'ui://wuhun/CustomWuhunTalentItem', {
  CC_loaderIcon: GLoader,
  CC_labelNum: GTextField,
  CC_imageSelect: GImage,
  CC_talentDesc: GComponent,
  CC_labelCurDesc: GRichTextField,
  CC_labelNextDesc: GRichTextField,
  CC_stateCtrl: pages('unlock', 'cursor', 'disable'),
  CC_ctrlKuang: pages(2),
  CC_ctrlTipFront: pages(2),
  CC_ctrlTipType: pages(3),
}) {
  private soulId = '';
  private talentId = '';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.imageSelect.visible = false;
    this.talentDesc.visible = false;
    FguiTools.registerTouchHandler(this, ({ bClicked }) => {
      // A tap on the bubble below the talent is no click: it may be for a word there.
      if (!bClicked) return;
      this.talentDesc.visible = !this.talentDesc.visible;
      // Sent after the toggle, so listeners find the bubble in its new state.
      MsgHandler.sendMsg(MESSAGE.MSG_CLICK_WUHUN_TALENT, { talentId: this.talentId, obj: this });
    });
    MsgHandler.registerListeners(this, {
      [MESSAGE.TALENT_CHANGED]: () => this.refresh(),
      [MESSAGE.REFRESH_TALENT]: (selectedId) => {
        this.imageSelect.visible = selectedId === this.talentId;
        // Closes the bubble when another talent is selected, but never opens one that was closed.
        this.talentDesc.visible &&= this.imageSelect.visible;
        this.refresh();
      },
    });
  }

  @CustomComponentBase.requireResourceLoaded
  fillData(soulId: string, talentId: string): void {
    this.soulId = soulId;
    this.talentId = talentId;
    // The ids of a branch's talents end in its side: "_1" or "_2".
    this.ctrlKuang.selectedIndex = Number(talentId.includes('_'));
    // An id "5" gives frame 0 and front 1, "5_1" gives 1 and 0, "5_2" gives 1 and 1.
    this.ctrlTipFront.selectedIndex = Number(!talentId.includes('_1'));
    this.refresh();
  }

  private refresh(): void {
    const id = this.talentId;
    const talents = mgrWuhun.talentsOf(this.soulId);
    const level = talents.levelOf(id);
    // An unlearned talent, at level 0, shows the icon and text of level 1.
    const shown = db.get_from_wuhun_talent_db(id, Math.max(level, 1));
    // Finding no row above the current level is what marks the talent as complete.
    const next = db.get_from_wuhun_talent_db(id, level + 1, true);
    this.loaderIcon.url = shown?.icon;
    this.labelNum.text = `${level}/${maxTalentLevelOf(id)}`;
    this.labelCurDesc.text = shown?.desc ?? '';
    this.labelNextDesc.text = next?.desc ?? '';
    // Level 0 gives page 1; level 2 gives page 0 while a row for level 3 exists, otherwise page 2.
    this.ctrlTipType.selectedIndex = TIP_TYPE[level ? (next ? 'raising' : 'complete') : 'unlearned'];
    // Any learned level counts as unlocked; at level 0, being reached decides between the other
    // two pages.
    this.stateCtrl.selectedPage = level ? 'unlock' : talents.isReached(id) ? 'cursor' : 'disable';
    // The count is 1 only when the talent can be both learned and paid for, otherwise 0.
    mgrTip.addRedPoint(this, Number(talents.canLearn(id) && talents.canAfford(id)), -20, 20);
  }
}
