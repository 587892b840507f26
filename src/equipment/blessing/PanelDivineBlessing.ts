/*
 * Lets the player pick a part, lock its attributes and switch the blessing on or off. Selection
 * replies go through fillData, which replaces the panel's copy and redraws it; switch replies go
 * through switchTo, which changes the active state alone. Choosing another part chains the two:
 * the blessing is switched off first, and only then is the new part requested. The sync message
 * keeps the active state in step with mgrDivineBlessing between requests.
 */
import { ACCESS, EQUIPMENT_PART, ITEM_ID, SHOP_CATEGORY } from '../../config/Const';
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { CustomCoinBar } from '../../items/CustomCoinBar';
import { mgrAccess } from '../../items/sources/mgrAccess';
import { SERVER_ERROR_CODE } from '../../net/SERVER_ERROR_CODE';
import { tween } from '../../platform/engine/Tween';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import type { PanelPrompt } from '../../ui/dialogs/PanelPrompt';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, own, pages, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { CustomDivineBlessingWord } from './CustomDivineBlessingWord';
import { BLESSING_CODE, type BlessingSelection, mgrDivineBlessing } from './mgrDivineBlessing';

const GLOW = '2d/animNode/prefab/517_ui_tqsd_jh';
const RULES = [
  '1.神之赐福可指定单一装备部位赐福，最多锁定 3 条词条。',
  '2.赐福激活进入关卡会消耗祭品，锁定词条越多消耗越高，开启多倍奖励祭品消耗同步翻倍。',
  '3.进入关卡赐福激活成功后，本局掉落对应部位装备均附带锁定词条。',
  '4.开放时间：每周一 / 三 / 五 / 七 凌晨 5 点至次日 5 点.',
].join('\n');
const RULES_FONT_SIZE = 20;
/**
 * Keyed by the code inside the reply's data, not by the result code of the request itself.
 */
const REFUSALS: Readonly<Record<number, string>> = {
  [BLESSING_CODE.SHORT]: '物品不足，不能激活',
  [BLESSING_CODE.NOTHING_LOCKED]: '请选择需要锁定的词条',
};

/** Shows what the server holds of the blessing, and changes only with its answers. */
@view
export class PanelDivineBlessing extends bound(CustomPanelBase, 'ui://divineBlessing/PanelDivineBlessing', {
  CC_buttonActive: [GButton, 'onClickActive'],
  CC_buttonBook: [GButton, 'onClickBook'],
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_buttonShop: [GButton, 'onClickShop'],
  CC_ctrlActive: pages('黄色', '蓝色'),
  CC_ctrlPart: pages(...Object.values(EQUIPMENT_PART)),
  CC_imgIcon: GLoader,
  CC_listWords: own(() => CustomDivineBlessingWord),
  CC_loaderPart: [GButton, 'onClickPart'],
  CC_nodeCoinBar: own(() => CustomCoinBar),
  CC_nodeGlow: GComponent,
  CC_textSelectWordNum: GRichTextField,
  CC_textWordUse: GRichTextField,
}) {
  override PANEL_NAME = '神之赐福';
  /**
   * Holds until the first reply names the part that the server has.
   */
  curSelectPart: EQUIPMENT_PART = EQUIPMENT_PART.WEAPON;
  attributeEntryIds: readonly string[] = [];
  selectedEntryIds: readonly string[] = [];
  curActive = false;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // The list only reports the reply to a lock change; this fills the panel, and through it the
    // list, with the new selection.
    this.listWords.refreshCallBack = (selection) => this.fillData(selection);
    this.nodeCoinBar.fillData(ITEM_ID.DIVINE_BLESSING_COIN);
    mgrTip.showLocalEffect(GLOW, this.nodeGlow);
    this.requestPartSelect();
    // The day's end switches the blessing off.
    MsgHandler.registerListeners(this, {
      [MESSAGE.DIVINE_BLESSING_SYNC]: () => {
        // The message brings no state, so it is read from the manager. Replies to selection and
        // switch requests send this message too, before their own callbacks run.
        this.curActive = mgrDivineBlessing.isActive();
        this.showActive();
      },
    });
  }

  /** Without a part, the server answers with the one that it holds. */
  requestPartSelect(part: EQUIPMENT_PART | null = null): void {
    mgrDivineBlessing.setPartSelect(part, null, ({ code, data }) => {
      if (code === SERVER_ERROR_CODE.SUCCESS) this.fillData(data ?? {});
    });
  }

  fillData({ part, attributeEntryIds, selectEntryIds, isActive }: Partial<BlessingSelection>): void {
    // A reply can arrive after the panel has been closed.
    if (this.isDisposed) return;
    // A reply without a part keeps the current one, but missing lists become empty and a missing
    // state becomes off. The reply is therefore taken as the whole selection and not merged into
    // the old one.
    this.curSelectPart = part ?? this.curSelectPart;
    this.attributeEntryIds = attributeEntryIds ?? [];
    this.selectedEntryIds = selectEntryIds ?? [];
    this.curActive = isActive ?? false;
    // A part that has no page is stored but not drawn.
    if (this.ctrlPart.hasPage(this.curSelectPart)) this.refresh();
  }

  /** The blessing is switched off before its part changes. */
  setCurSelectPart(part: EQUIPMENT_PART): void {
    // Choosing the current part again must not switch an active blessing off.
    if (part === this.curSelectPart) return;
    // The new part is requested only once the server has accepted the switch; after a refusal the
    // part and its locks stay as they were.
    this.switchTo(false, '活动未开启,无法切换', () => {
      this.requestPartSelect(part);
      this.getTransition('onSelect')?.play();
    });
  }

  onClickActive(): void {
    this.switchTo(!this.curActive, '活动未开启,无法激活');
  }

  onClickPart(): void {
    ViewManager.openPanel(Panels.PanelDivineBlessingSelectPart, {
      part: this.curSelectPart,
      callback: (part) => this.setCurSelectPart(part),
    });
  }

  onClickShop(): void {
    mgrAccess.showAccessWay(ACCESS.SHOP, SHOP_CATEGORY.DIVINE_BLESSING);
  }

  onClickBook(): void {
    const prompt = mgrTip.alertPrompt('提示', RULES, '确定') as PanelPrompt | undefined;
    // The prompt's text field can be styled only after its resource has loaded.
    prompt?.waitResourceLoaded(() => {
      prompt.labeContent.fontSize = RULES_FONT_SIZE;
      prompt.labeContent.align = 'left';
    });
  }

  private switchTo(bActive: boolean, closedTip: string, switched?: () => void): void {
    mgrDivineBlessing.tryActive(bActive, ({ code, data }) => {
      // A failed request shows `closedTip`. A successful one is looked up by its inner code: SHORT
      // gives '物品不足，不能激活', while 0, a missing code or one that REFUSALS does not list gives no
      // refusal and so counts as switched.
      const refusal = code === SERVER_ERROR_CODE.SUCCESS ? REFUSALS[data?.code ?? 0] : closedTip;
      mgrTip.showMsgTip(refusal ?? '切换成功');
      // The tip appears even if the panel has gone meanwhile, but then neither its views nor
      // `switched` are touched.
      if (refusal || this.isDisposed) return;
      // The state is set and not flipped, since both taps of a double tap ask for the same.
      this.curActive = bActive;
      this.showActive();
      switched?.();
    });
  }

  private refresh(): void {
    const lockedCount = this.selectedEntryIds.length;
    this.ctrlPart.selectedPage = this.curSelectPart;
    this.listWords.fillData(this.curSelectPart, this.attributeEntryIds, this.selectedEntryIds);
    this.textSelectWordNum.text = `当前选择词条: [color=#dd3737]${lockedCount}[/color]/${mgrDivineBlessing.MAX_SELECT_COUNT}`;
    // Only the first item of the cost is shown; with nothing locked the list is empty, and
    // showCost gets undefined and hides the icon.
    this.showCost(mgrDivineBlessing.getItemNeedCount(lockedCount)[0]);
    this.showActive();
  }

  private showCost(cost: [itemId: string, amount: number] | undefined): void {
    this.textWordUse.text = cost ? `每次消耗: ${cost[1]}` : '';
    this.imgIcon.visible = !!cost;
    if (!cost) return;
    this.imgIcon.url = db.get_from_item_db(cost[0])?.icon;
    // The icon grows from nothing to full size at each refresh that has a cost, so a changed price
    // catches the eye.
    this.imgIcon.setScale(0, 0);
    tween(this.imgIcon).to(0.2, { scaleX: 1, scaleY: 1 }).start();
  }

  private showActive(): void {
    this.buttonActive.title = this.curActive ? '激活中' : '立即激活';
    this.ctrlActive.selectedPage = this.curActive ? '黄色' : '蓝色';
    this.nodeGlow.visible = this.curActive;
  }
}
