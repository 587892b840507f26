/*
 * Shows one entry of a piece as a row: its state as a controller page, its texts through
 * `showEntry`, and optionally a flash. `fillData` also remembers the index and the workshop page,
 * which a later tap uses to pick the method to call on the hosting panel.
 */
import { EQUIPMENT_ENTRY_STATE } from '../config/Const';
import { GButton } from '../platform/toolkit/GButton';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { mgrTip } from '../ui/feedback/mgrTip';
import { bound, pages, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import type { EquipmentData, EquipmentEntry } from './EquipmentData';
import { FLASH_EFFECT, showEntry, takeListWidth } from './entryRows';

/**
 * Eight states share six pages: a sealed entry and one being blasphemed look alike (3), and so do
 * their corrupted forms (4).
 */
const STATE_PAGES: Readonly<Record<EQUIPMENT_ENTRY_STATE, number>> = {
  [EQUIPMENT_ENTRY_STATE.none]: 0,
  [EQUIPMENT_ENTRY_STATE.blasphemyed]: 1,
  [EQUIPMENT_ENTRY_STATE.corruption_blasphemyed]: 2,
  [EQUIPMENT_ENTRY_STATE.seal]: 3,
  [EQUIPMENT_ENTRY_STATE.blasphemying]: 3,
  [EQUIPMENT_ENTRY_STATE.corruption_seal]: 4,
  [EQUIPMENT_ENTRY_STATE.corruption_blasphemying]: 4,
  [EQUIPMENT_ENTRY_STATE.corruption]: 5,
};

/** The hosting panel's methods that select an entry, by the workshop's page. */
const SELECTORS = ['changeSealPageSelectEntry', 'changeBlasphemyPageSelectEntry'] as const;
/**
 * Both methods are optional, because a panel that hosts these rows need not offer selection.
 */
type EntrySelector = Partial<Record<(typeof SELECTORS)[number], (index: number) => void>>;

/** One entry of a piece. */
@view
export class CustomEquipmentAttribute extends bound(
  CustomComponentBase,
  'ui://equipment/CustomEquipmentAttribute',
  {
    CC_buttonClick: [GButton, 'onClickRow'],
    CC_ctrlAttType: pages(6),
    CC_ctrlSelect: pages(2),
    CC_labelBaseAttriName: GTextField,
    CC_labelBaseAttriValue: GTextField,
    CC_loaderQuality: GLoader,
  },
) {
  private curIndex = 0;
  private curPageIndex = 0;

  /** @param pageIndex 0 on the workshop's seal page, 1 on its blasphemy page */
  @CustomComponentBase.requireResourceLoaded
  fillData(
    entry: EquipmentEntry,
    { itemId }: EquipmentData,
    index: number,
    pageIndex = 0,
    bSelected = false,
    bCanClick = false,
    playEffect = false,
  ): void {
    this.curIndex = index;
    this.curPageIndex = pageIndex;
    this.buttonClick.visible = bCanClick;
    this.ctrlSelect.selectedIndex = Number(bSelected);
    // A state that is not in the table falls back to the plain page.
    this.ctrlAttType.selectedIndex = STATE_PAGES[entry.state] ?? 0;
    takeListWidth(this);
    const row = {
      marker: this.loaderQuality,
      name: this.labelBaseAttriName,
      value: this.labelBaseAttriValue,
    };
    // `showEntry` runs in any case; the flash follows only if it reports success. The effect is
    // centred, so a row of 200 by 40 gets it at (100, 20).
    if (showEntry(row, { entryId: entry.id, itemId }) && playEffect)
      mgrTip.showEffect(FLASH_EFFECT, this, { x: this.width / 2, y: this.height / 2 });
  }

  onClickRow(): void {
    // Without a panel, or with one that lacks the method for this page, the tap does nothing.
    this.getPanel<EntrySelector>()?.[SELECTORS[this.curPageIndex]]?.(this.curIndex);
  }
}
