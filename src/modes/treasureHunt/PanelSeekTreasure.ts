/*
 * Runs the digging screen: two lists of 30 cells, covers above and contents below, both drawn from
 * the manager's grid. A tap on a cover goes to the manager, and its answer is shown as tips,
 * sounds and a redraw, or as a change of floor. Meanwhile `update` polls for a figure or chest in
 * hand and opens its dialog once the reward tips are gone. Two pieces of state hold this together:
 * `bChangingFloor` blocks taps and redraws, and `followUp` keeps dialogs from piling up or
 * reopening endlessly.
 */
import { SOUND_ID } from '../../config/Const';
import { ERROR_CODE } from '../../config/ERROR_CODE';
import { Panels } from '../../config/Panels';
import { Timer } from '../../core/flow/Timer';
import { formatTime } from '../../core/helpers/timeTexts';
import { mgrSound } from '../../core/managers/mgrSound';
import type { ItemStack } from '../../items/itemTypes';
import { mgrItemRecover } from '../../items/mgrItemRecover';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { UI_EVENT } from '../../platform/toolkit/uiEvents';
import { AD_CHANNEL, adChannelPage } from '../../shop/adChannel';
import { GProgressBar } from '../../ui/controls/GProgressBar';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, listOf, view } from '../../ui/view';
import { PageBase } from '../../ui/views/PageBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { AdGrantButton } from '../AdGrantButton';
import { CustomSeekTreasureItem } from './CustomSeekTreasureItem';
import { CustomSeekTreasureTopItem } from './CustomSeekTreasureTopItem';
import { cellsOf, isOpen } from './huntRules';
import { mgrTreasureHunt } from './mgrTreasureHunt';

const BREAK_EFFECT = '2d/animNode/prefab/517_dianji_baokai';

@view
export class PanelSeekTreasure extends bound(PageBase, 'ui://panelSeekTreasure/PanelSeekTreasure', {
  CC_listTop: listOf(() => CustomSeekTreasureTopItem),
  CC_listMiddle: listOf(() => CustomSeekTreasureItem),
  CC_progressBarEnergy: GProgressBar,
  CC_labelRestoreTime: GTextField,
  CC_labelLayers: GTextField,
  CC_labelAdGetCount: GTextField,
  CC_ctrlChannel: AD_CHANNEL,
  CC_buttonAd: [GButton, 'onClickAd'],
  CC_buttonBack: [GButton, 'onClickClose'],
}) {
  override PANEL_NAME = 'PanelSeekTreasure';
  private ad!: AdGrantButton;
  /** From a door's answer until the new floor stands. */
  private bChangingFloor = false;
  /** A dialog whose command has failed comes again only when the player taps the grid. */
  private followUp: 'none' | 'open' | 'failed' = 'none';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { energyAdEventId, energyItemId, adEnergyAmount } = mgrTreasureHunt.baseConfig;
    this.ad = new AdGrantButton(this.buttonAd, {
      adEventId: energyAdEventId,
      command: CLIENT_2_SERVER_CMD.TRESURE_HUNT_ADD_ENERGY,
      itemId: energyItemId,
      amount: adEnergyAmount,
      failTip: '视频触发失败！',
      // The redraw also brings the amount label into line with the ad button, which may have been
      // hidden.
      onChange: () => this.showFloor(),
    });
    this.labelAdGetCount.text = `+${adEnergyAmount}`;
    this.ctrlChannel.selectedPage = adChannelPage();
    this.listTop.on(UI_EVENT.CLICK_ITEM, (cover: CustomSeekTreasureTopItem) => this.onTap(cover));
    this.ad.refresh();
    this.showFloor();
  }

  override update(dt: number): void {
    super.update(dt);
    const { energyItemId } = mgrTreasureHunt.baseConfig;
    this.progressBarEnergy.max = mgrItemRecover.getRecoverMaxAmount(energyItemId);
    this.progressBarEnergy.value = mgrTreasureHunt.getEnergy();
    this.labelRestoreTime.text = formatTime(mgrItemRecover.getRecoverRemainTime(energyItemId) ?? 0, '%M:%S');
    // Waiting for the tips keeps a dialog from covering rewards that the player has not yet seen.
    if (this.followUp === 'none' && !mgrTip.isShowingGotItem()) this.openFollowUp();
  }

  onClickAd(): void {
    this.ad.onClick();
  }

  private showFloor(): void {
    // Answers and dialogs can end after the panel is gone. During a change of floor the manager
    // already holds the new grid, and drawing it would spoil the fading of the old covers.
    if (this.isDisposed || this.bChangingFloor) return;
    this.listTop.fill(cellsOf(), (cover, { row, col }) => cover.fillData(row, col));
    this.listMiddle.fill(cellsOf(), (content, { row, col }) => content.fillData(row, col));
    this.labelLayers.text = `第${mgrTreasureHunt.getFloor()}层`;
    this.labelAdGetCount.visible = this.buttonAd.visible;
  }

  private openFollowUp(): void {
    const dialog = waitingDialog();
    if (!dialog) return;
    // Set before the dialog opens, or the next `update` would open another.
    this.followUp = 'open';
    ViewManager.openPanel(dialog)?.onClose(() => {
      // The same dialog still waiting means that its command did not go through. If a figure was
      // claimed and its chest waits now, the names differ, and 'none' lets `update` open the
      // chest.
      this.followUp = waitingDialog() === dialog ? 'failed' : 'none';
      if (this.isDisposed) return;
      this.ad.refresh();
      this.showFloor();
    });
  }

  private onTap(cover: CustomSeekTreasureTopItem): void {
    if (this.bChangingFloor) return;
    // This tap is spent on bringing the dialog back through `update`; no command is sent for it.
    if (this.followUp === 'failed') {
      this.followUp = 'none';
      return;
    }
    mgrTreasureHunt.clickBlock(cover.row, cover.col, (code, items) => {
      // The rewards are shown even if the panel has closed in the meantime; only the drawing needs
      // it.
      mgrTip.addGotItemTips(merged(items));
      if (!this.isDisposed) this.showOutcome(code, cover);
    });
  }

  private showOutcome(code: ERROR_CODE, cover: CustomSeekTreasureTopItem): void {
    if (code === ERROR_CODE.KNOCK) {
      mgrSound.playSound(SOUND_ID.dig);
      // The manager has taken the changed blocks before this callback, so an open block here means
      // that the knock was the one that broke the cover.
      if (isOpen(mgrTreasureHunt.getBlock(cover.row, cover.col)))
        mgrTip.showEffect(BREAK_EFFECT, cover, { x: cover.width / 2, y: cover.height / 2 }, 1);
    } else if (code === ERROR_CODE.BOOM || code === ERROR_CODE.OPEN_DOOR)
      mgrSound.playSound(SOUND_ID.ui_click);
    // A second door answer during the change must not start the covers again. It falls through to
    // `showFloor`, which returns at once.
    if (code === ERROR_CODE.OPEN_DOOR && !this.bChangingFloor) this.changeFloor();
    else this.showFloor();
  }

  /** Waits until the player has seen the door's rewards. */
  private changeFloor(): void {
    // Raised before the wait, so that taps are already ignored while the rewards are on screen.
    // The check repeats every 0.1 s.
    this.bChangingFloor = true;
    if (mgrTip.isShowingGotItem()) {
      Timer.callLater(0.1, () => this.changeFloor(), this.node);
      return;
    }
    let growing = this.listTop.numItems;
    // The contents below are still those of the old floor and would show through the fading
    // covers.
    this.listMiddle.alpha = 0;
    for (const cover of this.listTop.children as CustomSeekTreasureTopItem[]) {
      cover.regrow(() => {
        // Covers finish row by row. Of 30 calls, the one that brings the count to 0 ends the
        // change.
        if (--growing) return;
        // Lowered before `showFloor`, which would otherwise refuse to draw the new floor.
        this.bChangingFloor = false;
        this.listMiddle.alpha = 1;
        this.showFloor();
      });
    }
  }
}

function waitingDialog(): 'PanelOpenFigure' | 'PanelGodSculpture' | null {
  // The two never wait together: a figure waits while `bObtained` is false, and a chest needs it
  // to be true.
  if (mgrTreasureHunt.isCanOpenFigure()) return Panels.PanelOpenFigure;
  return mgrTreasureHunt.isCanOpenTreeEye() ? Panels.PanelGodSculpture : null;
}

/** The first entry of each item carries the sum. */
function merged(items: readonly ItemStack[]): ItemStack[] {
  const firsts = new Map<string, ItemStack>();
  for (const item of items) {
    const first = firsts.get(item.itemId);
    // The sum goes into a copy, so the caller's stacks stay untouched. Item 2 ×100, item 1 ×5,
    // item 2 ×200 become item 2 ×300, item 1 ×5; the map keeps the place of the first entry.
    firsts.set(item.itemId, first ? { ...first, amount: first.amount + item.amount } : item);
  }
  return [...firsts.values()];
}
