/*
 * Asks how many entries a piece gets, which entry fills each slot and how many copies to make,
 * then hands the copies to `mgrItems`. Opening reads what the piece and quality allow. From then
 * on `entries` is the shared state: the count picker resets it, the slot buttons fill it and the
 * labels mirror it. Adding demands a choice in each shown slot, while skipping passes no ids at
 * all.
 */
import { range } from '../../config/enumerations';
import type { EntryPool } from '../../equipment/equipmentGenerator';
import { mgrEquipment } from '../../equipment/mgrEquipment';
import { mgrItems } from '../../items/mgrItems';
import { GButton } from '../../platform/toolkit/GButton';
import { GGroup } from '../../platform/toolkit/GGroup';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GTextInput } from '../../ui/controls/GTextInput';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import { pickOne } from '../pickOne';
import { numberIn, onTyped } from '../typedText';

/**
 * These numbers are part of the control names, so they start at 1 while `entries` counts from 0:
 * slot 3 shows `entries[2]`.
 */
const SLOTS = [1, 2, 3, 4, 5] as const;
/** The server takes no more in one command. */
const MOST_COPIES = 1000;
/**
 * Stands in when a piece and quality have no entry data: the range reads 0-0 and no slot is shown.
 */
const NO_ENTRIES: EntryPool = { entryNums: [0, 0], canDropEntryTypes: [], canDropEntryIds: {} };

declare module '../../ui/view' {
  interface Contexts {
    PanelFiringAddEquipment: { equipmentId: string; quality: number };
  }
}

/** Makes copies of one piece, with chosen or with rolled entries, and adds them to the role's items. */
@view
export class PanelFiringAddEquipment extends bound(
  CustomPanelBase,
  'ui://firingRange/PanelFiringAddEquipment',
  {
    CC_labelEntryRange: GTextField,
    CC_labelAddNum: GTextInput,
    CC_nodeEntry1: GGroup,
    CC_nodeEntry2: GGroup,
    CC_nodeEntry3: GGroup,
    CC_nodeEntry4: GGroup,
    CC_nodeEntry5: GGroup,
    CC_labelEntryId1: GTextField,
    CC_labelEntryId2: GTextField,
    CC_labelEntryId3: GTextField,
    CC_labelEntryId4: GTextField,
    CC_labelEntryId5: GTextField,
    CC_buttonEntryId1: GButton,
    CC_buttonEntryId2: GButton,
    CC_buttonEntryId3: GButton,
    CC_buttonEntryId4: GButton,
    CC_buttonEntryId5: GButton,
    CC_buttonSelectEntryNum: [GButton, 'onClickSelectEntryNum'],
    cc_buttonAdd: [GButton, 'onClickAdd'],
    cc_buttonSkip: [GButton, 'onClickSkip'],
    cc_buttonClose: [GButton, 'onClickClose'],
  },
) {
  entryInfo = NO_ENTRIES;
  addNum = 1;
  /** One element for each entry that the piece gets. */
  private entries: ({ type: string; id: string } | undefined)[] = [];
  private bAdding = false;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { equipmentId, quality } = this.context;
    this.entryInfo = mgrEquipment.getCanUseEquipmentEntryIds(equipmentId, quality) ?? NO_ENTRIES;
    this.labelEntryRange.text = this.entryInfo.entryNums.join('-');
    this.labelAddNum.text = String(this.addNum);
    onTyped(this.labelAddNum, (text) => {
      // Text that yields no number, or 0, counts as 1. A fraction is kept here, so 2.5 stays 2.5
      // until `addCopies` rounds it up.
      this.addNum = Math.min(numberIn(text) || 1, MOST_COPIES);
      return String(this.addNum);
    });
    for (const slot of SLOTS) this[`buttonEntryId${slot}`].onClick(() => this.pickEntry(slot - 1));
    this.setEntryCount(this.entryInfo.entryNums[0]);
  }

  onClickSelectEntryNum(): void {
    const [least, most] = this.entryInfo.entryNums;
    pickOne('选择词条数量', range(least, most), (count) => this.setEntryCount(count));
  }

  onClickAdd(): void {
    // An unchosen slot yields an empty array, which `flatMap` drops. Two slots with one choice
    // give 1 < 2, and the message appears.
    const entryIds = this.entries.flatMap((entry) => entry?.id ?? []);
    if (entryIds.length < this.entries.length) mgrTip.showMsgTip('有效词条数量错误');
    else this.addCopies(entryIds);
  }

  onClickSkip(): void {
    this.addCopies();
  }

  private setEntryCount(count: number): void {
    // A new count throws away the earlier choices, even when it equals the old one.
    this.entries = Array.from({ length: count }, () => undefined);
    this.showEntries();
  }

  private showEntries(): void {
    for (const slot of SLOTS) {
      this[`nodeEntry${slot}`].visible = slot <= this.entries.length;
      this[`labelEntryId${slot}`].text = this.entries[slot - 1]?.id ?? '暂未选择';
    }
  }

  private pickEntry(index: number): void {
    const { canDropEntryTypes, canDropEntryIds } = this.entryInfo;
    // The slot's own type stays on offer so that its id can be changed; types held by other slots
    // are left out, so no two slots share one.
    const others = this.entries.filter((_, i) => i !== index);
    const types = canDropEntryTypes.filter((type) => !others.some((entry) => entry?.type === type));
    pickOne('选择词条类型', types, (type) =>
      pickOne('选择词条ID', canDropEntryIds[type], (id) => {
        // Type and id are stored together after the second pick, so a pick abandoned halfway
        // leaves the slot as it was.
        this.entries[index] = { type, id };
        this.showEntries();
      }),
    );
  }

  private addCopies(entryIds?: readonly string[]): void {
    if (this.bAdding) return;
    const piece = mgrEquipment.addEquipment(this.context.equipmentId, this.context.quality, entryIds);
    // No piece can be made whose part and quality allow no entry.
    if (!piece) {
      mgrTip.showMsgTip('有效词条数量错误');
      return;
    }
    // Set only once a piece exists, so a refused choice can be corrected and tried again. It is
    // not cleared, because the answer closes the panel whether or not it succeeded.
    this.bAdding = true;
    // `Array.from` cuts a fractional length down, so without `Math.ceil` 2.5 would give 2 copies
    // instead of 3. The elements all refer to one and the same piece.
    const copies = Array.from({ length: Math.ceil(this.addNum) }, () => piece);
    mgrItems.debugAddItems(copies, (ok) => {
      if (ok) mgrTip.showMsgTip('装备添加成功');
      if (!this.isDisposed) this.close();
    });
  }
}
