/*
 * Changes the role's gear in the middle of a firing-range battle. `select` is the hub: it
 * remembers the chosen part, redraws the eight worn slots and lists the owned pieces for that
 * part. Wearing, taking off and adding all lead back to it through their callbacks. The running
 * battle is told by the save button, which reloads the role's data.
 */
import type { GameController } from '../../battle/runtime/GameController';
import { type EQUIPMENT_PART, SOUND_ID } from '../../config/Const';
import { db } from '../../config/db';
import { ERROR_CODE } from '../../config/ERROR_CODE';
import { Panels } from '../../config/Panels';
import { mgrSound } from '../../core/managers/mgrSound';
import { CustomWearEquipment } from '../../equipment/CustomWearEquipment';
import { mgrEquipment } from '../../equipment/mgrEquipment';
import { CustomItem } from '../../items/CustomItem';
import type { ItemStack } from '../../items/itemTypes';
import { mgrItems } from '../../items/mgrItems';
import { GButton } from '../../platform/toolkit/GButton';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, FLAG, listOf, own, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { pickEquipmentToAdd } from './pickEquipmentToAdd';

declare module '../../ui/view' {
  interface Contexts {
    PanelFiringEquipment: { gameController: GameController };
  }
}

const SLOT = own(() => CustomWearEquipment);

/** Pieces are worn and taken off on the server at once; saving brings them into the running battle. */
@view
export class PanelFiringEquipment extends bound(CustomPanelBase, 'ui://firingRange/PanelFiringEquipment', {
  CC_nodePart1: SLOT,
  CC_nodePart2: SLOT,
  CC_nodePart3: SLOT,
  CC_nodePart4: SLOT,
  CC_nodePart5: SLOT,
  CC_nodePart6: SLOT,
  CC_nodePart7: SLOT,
  CC_nodePart8: SLOT,
  CC_listItems: listOf(() => CustomItem),
  CC_ctrlBShowTip: FLAG,
  CC_ctrlNoEquip: FLAG,
  cc_buttonAdd: [GButton, 'onClickAdd'],
  cc_buttonClose: [GButton, 'onClickClose'],
  cc_buttonSave: [GButton, 'onClickSave'],
  cc_buttonUnWear: [GButton, 'onClickUnWear'],
}) {
  /**
   * Undefined until a slot is picked, which shows the tip.
   */
  curPart: EQUIPMENT_PART | undefined;

  /**
   * Ties each numbered slot control to its part. Both the click set-up and the redraw walk these
   * pairs, so a part left out here would neither react nor be drawn.
   */
  private get nodePartMap(): [EQUIPMENT_PART, CustomWearEquipment][] {
    return [
      ['WEAPON', this.nodePart1],
      ['HEADWEAR', this.nodePart2],
      ['HAND_GUARD', this.nodePart3],
      ['NECKLACE', this.nodePart4],
      ['RING', this.nodePart5],
      ['TOP', this.nodePart6],
      ['BOTTOMS', this.nodePart7],
      ['BOOTS', this.nodePart8],
    ];
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.listItems.setVirtual();
    // An empty slot selects its part too: otherwise nothing could be put on again after taking everything off.
    for (const [part, slot] of this.nodePartMap)
      slot.onClick(() => mgrEquipment.getWearedEquipmentByPart(part) || this.select(part));
    this.select(undefined);
  }

  onClickAdd(): void {
    pickEquipmentToAdd(() => this.select(this.curPart));
  }

  onClickUnWear(): void {
    mgrEquipment.unWearAllEquipment(() => this.select(this.curPart));
  }

  onClickSave(): void {
    const { firingRangeSystem, role } = this.context.gameController;
    // The batch data is reloaded before the weapon's skill configuration. Without a firing-range
    // system the first step is skipped and the second still runs.
    firingRangeSystem?.overloadRoleBatchDataAndLoadChangedAttributes();
    role.loadWeaponSkillCfg();
    this.close();
  }

  private select(selected: EQUIPMENT_PART | undefined): void {
    // Callbacks from `mgrEquipment` and from the maker's closing can arrive when this panel is
    // already gone.
    if (this.isDisposed) return;
    this.curPart = selected;
    for (const [part, slot] of this.nodePartMap)
      slot.fillData(part, mgrEquipment.getWearedEquipmentByPart(part), () => this.inspect(part));
    // Goes from the table's rows of the chosen part to the owned stacks of each id, so different
    // rings end up in one list. The best quality comes first: 1, 3, 2 becomes 3, 2, 1.
    const pieces = Object.values(db.get_equipment_db())
      .filter(({ part }) => part === selected)
      .flatMap(({ id }) => mgrItems.getItemsByItemId(id))
      .sort((a, b) => b.param.quality - a.param.quality);
    this.listItems.fill(pieces, (cell, piece, idx) =>
      cell.fillData({ ...piece, type: 'item', idx, fOnClick: () => this.wear(piece) }),
    );
    this.ctrlBShowTip.selectedPage = `${!selected}`;
    // The page names are the texts 'true' and 'false'. With 'RING' chosen and no ring owned, the
    // tip gets 'false' and this gets 'true'; with no part chosen it is the other way round.
    this.ctrlNoEquip.selectedPage = `${!!selected && !pieces.length}`;
  }

  private inspect(part: EQUIPMENT_PART): void {
    // Selecting first makes the list behind the info panel show the pieces for the same part.
    this.select(part);
    ViewManager.openPanel(Panels.PanelEquipmentInfo, { part, bShowEnhance: false, bShowMenu: false });
  }

  private wear({ itemId, param }: ItemStack): void {
    // The uuid is needed as well as the item id, since several copies can share one item id.
    if (mgrEquipment.isEquipmentWeared(itemId, param.uuid)) {
      mgrTip.showMsgTip('已穿戴该装备');
      return;
    }
    mgrEquipment.wearEquipment(itemId, param.uuid, (code) => {
      if (code === ERROR_CODE.SUCCESS) mgrSound.playSound(SOUND_ID.equip);
      // Runs after a refusal too, and goes to the tapped piece's part even if another slot was
      // picked while the answer was pending.
      this.select(db.get_from_equipment_db(itemId)?.part);
    });
  }
}
