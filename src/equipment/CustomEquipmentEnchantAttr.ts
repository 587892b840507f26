/*
 * Shows one enchant slot of a piece as locked, filled or empty, and reports taps on it. `fillData`
 * stores the slot's index and sets the state page; `onClickRow` later reads both, so a tap is
 * judged by what the row last displayed.
 */
import { oneDecimalText, percentText } from '../config/attributes';
import { db } from '../config/db';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { mgrTip } from '../ui/feedback/mgrTip';
import { bound, pages, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import type { EquipmentData } from './EquipmentData';
import { showEntry, takeListWidth } from './entryRows';
import { mgrEquipment } from './mgrEquipment';

/**
 * An attribute that has no row in the table is written as a plain number with one decimal, not as
 * a percentage.
 */
function enchantValueText(attributeId: string, value: number): string {
  return `+${db.get_from_role_attribute_db(attributeId)?.bPercent ? percentText(value) : oneDecimalText(value)}`;
}

/** One enchant slot of a piece. */
@view
export class CustomEquipmentEnchantAttr extends bound(
  CustomComponentBase,
  'ui://equipment/CustomEquipmentEnchantAttr',
  {
    CC_buttonClick: [GLoader, 'onClickRow'],
    CC_ctrlSelect: pages(2),
    CC_ctrlState: pages('lock', 'enchant', 'noEnchant'),
    CC_labelEnchantName: GRichTextField,
    CC_labelEnchantValue: GTextField,
    CC_labelUnlockDesc: GTextField,
    CC_loaderQuality: GLoader,
  },
) {
  private index = 0;

  @CustomComponentBase.requireResourceLoaded
  fillData({ itemId, param }: EquipmentData, index: number, bChosen = false, bCanClick = false): void {
    const unlockLevel = mgrEquipment.getEnchantSlotUnlockLvl(itemId, param.uuid, index);
    const entryId = param.enchantEntryIds[index];
    this.index = index;
    this.buttonClick.visible = bCanClick;
    this.ctrlSelect.selectedIndex = Number(bChosen);
    // The lock is tested first, so it hides even an entry that is present. With an unlock level of
    // 10, a `historyMaxEnhanceLvl` of 9 gives "lock" and 10 opens the slot. The present
    // `enhanceLvl` plays no part here.
    this.ctrlState.selectedPage =
      unlockLevel > param.historyMaxEnhanceLvl ? 'lock' : entryId ? 'enchant' : 'noEnchant';
    this.labelUnlockDesc.text = `强化至：${unlockLevel}级`;
    takeListWidth(this);
    const row = { marker: this.loaderQuality, name: this.labelEnchantName, value: this.labelEnchantValue };
    showEntry(row, { entryId, itemId }, enchantValueText);
  }

  onClickRow(): void {
    // A locked slot only explains itself; otherwise the choice goes out over the message bus, so
    // the row needs no knowledge of who listens.
    if (this.ctrlState.selectedPage === 'lock') mgrTip.showMsgTip('该槽位未解锁，不可附魔');
    else MsgHandler.sendMsg(MESSAGE.MSG_SELECT_EQUIPMENT_ENCHANTATTR, { index: this.index });
  }
}
