/*
 * Shows one rune in detail, with the buttons to equip it, unequip it or go to the shop, and
 * carries out what they ask. fillData keeps the rune's category and the hole's index, because
 * mgrRuneExtraction is asked by category and not by rune id. Success in equipping or unequipping
 * ends in finish, which announces the change and closes PanelRuneResonance. A conflict closes that
 * panel as well, and asks before trying again.
 */
import { SHOP_CATEGORY } from '../config/Const';
import { ERROR_CODE } from '../config/ERROR_CODE';
import { Panels } from '../config/Panels';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { showQualityName } from '../items/qualityLook';
import { GButton } from '../platform/toolkit/GButton';
import { GTextField } from '../platform/toolkit/GTextField';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { react } from '../ui/feedback/reactions';
import { bound, own, pages, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import { ViewManager } from '../ui/views/ViewManager';
import { askToReplace } from './askToReplace';
import { CustomRuneItem } from './CustomRuneItem';
import { mgrRuneExtraction } from './mgrRuneExtraction';
import { RUNES } from './runeFamily';

/** The pages of `ctrlButton`. */
export const CARD_BUTTON = { unequip: 0, equip: 1, none: 2, goGet: 3 } as const;
/**
 * The union of the values above, 0 to 3, so that fillData accepts no other page.
 */
export type CARD_BUTTON = (typeof CARD_BUTTON)[keyof typeof CARD_BUTTON];

/** The card of a rune. */
@view
export class CustomRuneInfo extends bound(CustomComponentBase, 'ui://panelRuneExtraction/CustomRuneInfo', {
  CC_labelName: GTextField,
  CC_labelDesc: GRichTextField,
  CC_itemRune: own(() => CustomRuneItem),
  CC_ctrlButton: pages(4),
  CC_ctrlType: pages(2),
  CC_ctrlQuality: pages(8),
  CC_buttonUnequip: [GButton, 'onClickUnequip'],
  CC_buttonEquip: [GButton, 'onClickEquip'],
  CC_buttonJumpTo: [GButton, 'onClickJumpTo'],
}) {
  private category = '';
  private index = 0;

  @CustomComponentBase.requireResourceLoaded
  fillData(runeId: string, index: number, button: CARD_BUTTON, bEquipped: boolean): void {
    const rune = RUNES.rowOf(runeId);
    // An unknown id leaves the card, and the category and index kept for the buttons, as they
    // were.
    if (!rune) return;
    this.category = rune.category;
    this.index = index;
    this.labelName.text = rune.name;
    showQualityName(this.labelName, rune.quality);
    this.labelDesc.text = rune.desc;
    this.itemRune.fillData(runeId);
    this.ctrlButton.selectedIndex = button;
    this.ctrlType.selectedIndex = bEquipped ? 1 : 0;
    // Qualities count from 1 and pages from 0: quality 3 shows page 2, and a quality of 0 is held
    // at page 0.
    this.ctrlQuality.selectedIndex = Math.max(0, rune.quality - 1);
  }

  onClickUnequip(): void {
    mgrRuneExtraction.uninstallRune(this.category, (ok) => {
      if (ok) this.finish();
    });
  }

  onClickEquip(): void {
    this.equip(false);
  }

  onClickJumpTo(): void {
    ViewManager.openPanel(Panels.PanelMainShop, { param: SHOP_CATEGORY.BOX });
    this.closeDialog();
  }

  /**
   * The retry runs after the card has been closed, so the category and index must still be those
   * that fillData set.
   */
  private equip(bUninstallOther: boolean): void {
    mgrRuneExtraction.equipRune(this.category, this.index, bUninstallOther, (_, code) =>
      react(code, {
        [ERROR_CODE.SUCCESS]: () => this.finish(),
        [ERROR_CODE.CONFLICT]: () => {
          // The card's layer would cover the prompt.
          this.closeDialog();
          askToReplace('coreRune', () => this.equip(true));
        },
        [ERROR_CODE.NOT_SUPPORT]: '请先萃取该符文',
        [ERROR_CODE.ALREADY_EQUIP]: '该符文已在共鸣中',
        [ERROR_CODE.LOCKED]: '共鸣孔位暂未激活',
      }),
    );
  }

  private finish(): void {
    // PanelRuneMain refills its tabs and the page in view when it hears this.
    MsgHandler.sendMsg(MESSAGE.MSG_CHANGE_RUNE_RESONANCE);
    this.closeDialog();
  }

  /**
   * After a confirmed replacement this runs a second time, as the conflict has already closed the
   * panel.
   */
  @CustomComponentBase.requireResourceLoaded
  private closeDialog(): void {
    ViewManager.closePanel(Panels.PanelRuneResonance);
  }
}
