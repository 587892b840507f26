/*
 * Shows the talent tree with the details of one selected talent, and lets the player learn it or
 * switch branches. Every selection goes through onClickTalent, whether it comes from a
 * CLICK_TALENT message or from the first update: it stores the id, fills the details and sends
 * REFRESH_TALENT, on which the items move their mark. The buttons act on the stored id and fill
 * the details again when mgrTalent calls back.
 */
import { ITEM_ID } from '../config/Const';
import { db } from '../config/db';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { CustomCoinBar } from '../items/CustomCoinBar';
import { CustomConsumeItem } from '../items/CustomConsumeItem';
import { GButton } from '../platform/toolkit/GButton';
import { GTextField } from '../platform/toolkit/GTextField';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { mgrTip } from '../ui/feedback/mgrTip';
import { bound, listOf, own, pages, view } from '../ui/view';
import { PageBase } from '../ui/views/PageBase';
import { CustomTalentMain } from './CustomTalentMain';
import { mgrTalent } from './mgrTalent';

/** The role's talent tree, and below it the talent that is selected. */
@view
export class PanelTalent extends bound(PageBase, 'ui://panelTalent/PanelTalent', {
  CC_listTalent: listOf(() => CustomTalentMain),
  CC_laberTalentName: GTextField,
  CC_laberTalentDes: GRichTextField,
  CC_laberNeedLevel: GTextField,
  CC_bSelfCtrl: pages('true'),
  CC_stateCtrl: pages('learned', 'canLearn', 'canStraightLearn', 'canResetLearn', 'needConfirmPre', 'lock'),
  CC_nodeEnergyBar: own(() => CustomCoinBar),
  CC_nodeResetLearCost: own(() => CustomConsumeItem),
  CC_buttonLearn: [GButton, 'onClickLearn'],
  CC_buttonLearnAd: [GButton, 'onClickSwitch'],
  CC_buttonBack: [GButton, 'onClickClose'],
}) {
  override PANEL_NAME = '天赋界面';
  curTalentId = '';
  /**
   * Set once the panel has scrolled to its starting talent, so that later updates leave the
   * player's scrolling and selection alone.
   */
  private bGoto = false;

  get tree(): CustomTalentMain | undefined {
    return this.listTalent.rowOf(0);
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.bSelfCtrl.selectedPage = 'true';
    this.nodeEnergyBar.fillData(ITEM_ID.RESETTALENT);
    // The amount shown is separate from the cost that mgrTalent.resetAndLearn checks; the two must
    // stay equal.
    this.nodeResetLearCost.fillData(ITEM_ID.RESETTALENT, 1);
    MsgHandler.registerListeners(this, { [MESSAGE.CLICK_TALENT]: (id) => this.onClickTalent(id) });
  }

  override update(): void {
    // The list may have no row yet; the flag stays down, so that a later update tries again.
    if (this.bGoto || !this.tree) return;
    this.bGoto = true;
    this.tree.scrollToCursor(this.listTalent);
    this.onClickTalent(mgrTalent.getCursorTalentId() ?? '');
  }

  onClickTalent(id: string): void {
    this.curTalentId = id;
    this.fillDetail();
    MsgHandler.sendMsg(MESSAGE.REFRESH_TALENT, id);
  }

  onClickLearn(): void {
    const id = this.curTalentId;
    // stateOf checks the level before the step, so 'canLearn' already meets the level condition
    // that mgrTalent.learn leaves to its caller.
    const state = mgrTalent.talents.stateOf(id);
    if (state === 'learned') mgrTip.showMsgTip('已学习！');
    else if (state === 'lock') mgrTip.showMsgTip('请先升级！');
    else if (state === 'canLearn') mgrTalent.learn(id, () => this.fillDetail());
    else if (state === 'canStraightLearn') mgrTalent.learn2Here(id, () => this.fillDetail());
    else mgrTip.showMsgTip('请先学习前置天赋');
  }

  onClickSwitch(): void {
    if (mgrTalent.canResetLearn2Here(this.curTalentId))
      mgrTalent.resetAndLearn(this.curTalentId, () => this.fillDetail());
  }

  @PageBase.requireResourceLoaded
  private fillDetail(): void {
    const id = this.curTalentId;
    const talent = db.get_from_talent_db(id);
    this.laberTalentName.text = talent?.name ?? '';
    this.laberTalentDes.text = talent?.desc ?? '';
    this.laberNeedLevel.text = String(mgrTalent.getUnlockLevel(id));
    // The pages bear the names of the states, so a new TalentState needs a page here and an entry
    // in CustomTalentItem.
    this.stateCtrl.selectedPage = mgrTalent.talents.stateOf(id);
  }
}
