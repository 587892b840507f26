/*
 * Shows the talents of one soul and offers the action that fits the selected one. On loading, the
 * panel publishes itself in instance and then sends the message that makes the tree draw; the
 * first update that finds the tree scrolls to the cursor and selects its talent. Later clicks on
 * talents arrive as messages, and select() passes the choice on with REFRESH_TALENT. Each fill()
 * works out the button, the cost and the proficiency anew from mgrWuhun.
 */
import { ITEM_ID } from '../config/Const';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { CustomConsumeItemList } from '../items/CustomConsumeItemList';
import { GButton } from '../platform/toolkit/GButton';
import type { GObject } from '../platform/toolkit/GObject';
import { GTextField } from '../platform/toolkit/GTextField';
import { GProgressBar } from '../ui/controls/GProgressBar';
import { mgrTip } from '../ui/feedback/mgrTip';
import { bound, listOf, own, pages, view } from '../ui/view';
import { PageBase } from '../ui/views/PageBase';
import { CustomWuhunTalentMain } from './CustomWuhunTalentMain';
import { mgrWuhun } from './mgrWuhun';
import type { SoulTalents } from './SoulTalents';
import { neededProficiencyExp } from './soulRules';

declare module '../ui/view' {
  interface Contexts {
    PanelWuhunTalent: { wuhunItemId: string };
  }
}

/**
 * The values are page indexes of ctrlBtn, so their numbers must follow the order of its pages.
 */
const OFFER = { open: 0, raise: 1, complete: 2, unreached: 3, reset: 4 } as const;
const HOW_TO_PRACTISE: Readonly<Record<string, string>> = {
  [ITEM_ID.WU_HUN_1]: '战斗内每释放一次【龙魂附身】后的【神龙之罚】，熟练度+1',
  [ITEM_ID.WU_HUN_2]: '每在局内释放一次【妖狐绯斩】，熟练度+1',
};
/** The room that a talent needs around its middle, together with its bubble. */
const ROOM = { above: 80, height: 520 } as const;

/** One soul's talents, and the proficiency that pays for them. */
@view
export class PanelWuhunTalent extends bound(PageBase, 'ui://wuhun/PanelWuhunTalent', {
  CC_listTalent: listOf(() => CustomWuhunTalentMain),
  CC_ctrlBtn: pages(5),
  CC_buttonOpen: [GButton, 'onClickLearn'],
  CC_buttonUp: [GButton, 'onClickLearn'],
  CC_buttonReset: [GButton, 'onClickReset'],
  CC_buttonTip: [GButton, 'onClickTip'],
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_nodeConsumeList: own(() => CustomConsumeItemList),
  CC_labelLevel: GTextField,
  CC_labelNum: GTextField,
  CC_progressLevel: GProgressBar,
}) {
  /**
   * The tree reads the soul to draw from here, as it gets no context of its own.
   */
  static instance: PanelWuhunTalent | undefined;

  override PANEL_NAME = '武魂淬炼';
  private talentId = '';
  private bGoto = false;

  get tree(): CustomWuhunTalentMain | undefined {
    return this.listTalent.rowOf(0);
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    PanelWuhunTalent.instance = this;
    // Must follow the assignment above, because the tree draws nothing while instance is unset.
    MsgHandler.sendMsg(MESSAGE.MSG_WUHUN_TALENT_FINISHED);
    // The first talent that can be learned now, else the last one learned.
    this.talentId = mgrWuhun.getCursorTalentId(this.context.wuhunItemId) ?? '';
    this.fill();
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_CLICK_WUHUN_TALENT]: ({ talentId, obj }) => {
        this.select(talentId);
        this.bringOut(obj);
      },
    });
  }

  override onDestroy(): void {
    // Another panel may have taken the field since; clearing it then would leave that panel's tree
    // without a soul.
    if (PanelWuhunTalent.instance === this) PanelWuhunTalent.instance = undefined;
    super.onDestroy();
  }

  override update(): void {
    // Waits until the list has its tree row, then runs once; without the flag, each update would
    // pull the list back to the cursor.
    if (this.bGoto || !this.tree) return;
    this.bGoto = true;
    this.tree.scrollToCursor(this.listTalent);
    this.select(this.talentId);
  }

  onClickLearn(): void {
    mgrWuhun.learn(this.context.wuhunItemId, this.talentId, (ok) => ok && this.fill());
  }

  onClickReset(): void {
    // Held here so that the confirmation resets to the talent that was selected when the prompt
    // opened.
    const { talentId } = this;
    mgrTip.alertPrompt2('提示', '魂路重置仅返还80%的材料，是否确认重置', '取消', '确定', undefined, () =>
      mgrWuhun.resetAndLearn(this.context.wuhunItemId, talentId, (ok) => ok && this.fill()),
    );
  }

  onClickTip(): void {
    const tip = HOW_TO_PRACTISE[this.context.wuhunItemId];
    if (tip) mgrTip.showMsgTip(tip);
  }

  private select(talentId: string): void {
    this.talentId = talentId;
    this.fill();
    MsgHandler.sendMsg(MESSAGE.REFRESH_TALENT, talentId);
  }

  /** Keeps other talents and the list's edge from hiding the bubble. */
  private bringOut(node: GObject): void {
    this.tree?.setChildIndex(node, this.tree.numChildren - 1);
    // Scrolls a box around the talent into view: a node at y 600 asks for 520 to 1040.
    this.listTalent.scrollPane?.scrollToView(
      { x: 0, y: node.y - ROOM.above, width: 0, height: ROOM.height },
      true,
    );
  }

  @PageBase.requireResourceLoaded
  private fill(): void {
    const soulId = this.context.wuhunItemId;
    const talents = mgrWuhun.talentsOf(soulId);
    // With no talent selected there is nothing to learn, so the panel shows the unreached page.
    const offer = this.talentId ? offerFor(talents, this.talentId) : OFFER.unreached;
    const costs =
      offer === OFFER.reset
        ? [[ITEM_ID.WU_HUN_TALENT_RESET_COIN, 1] as const]
        : talents.stepOf(this.talentId)?.costItems;
    this.ctrlBtn.selectedIndex = offer;
    this.nodeConsumeList.visible = !!costs;
    this.nodeConsumeList.fillData(costs ?? []);
    this.labelLevel.text = `武魂熟练度：Lv${talents.proficiency}`;
    this.labelNum.text = String(talents.freePoints);

    const needed = neededProficiencyExp(soulId, talents.proficiency);
    // At the highest level no experience is needed, so the bar is shown full as 1 of 1 and its
    // title replaced.
    this.progressLevel.max = needed ?? 1;
    this.progressLevel.value = needed ? mgrWuhun.getWuhunProficientExp(soulId) : 1;
    if (!needed) this.progressLevel.getChild('title')!.text = 'max';
  }
}

/**
 * Completion is tested first, since a talent at its maximum can't be learned either. Of the rest,
 * a learnable talent at level 0 gives open and one at level 2 gives raise; a talent on the other
 * branch gives reset.
 */
function offerFor(talents: SoulTalents, id: string): number {
  if (talents.isAtMax(id)) return OFFER.complete;
  if (talents.canLearn(id)) return talents.isLearned(id) ? OFFER.raise : OFFER.open;
  return talents.canSwitchTo(id) ? OFFER.reset : OFFER.unreached;
}
