/*
 * Lets the player pick pets, by hand or through limits on quality, star and talent, and release
 * them together. Clicks and limits both change one selection, and draw then rebuilds the pet list
 * and the preview of what comes back. After a release the selection is emptied, the other screens
 * are told, and the panel closes if no pet is left that could go.
 */
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { CustomOneKeyBreakSetting } from '../../equipment/CustomOneKeyBreakSetting';
import { CustomItem } from '../../items/CustomItem';
import type { ItemStack } from '../../items/itemTypes';
import { GButton } from '../../platform/toolkit/GButton';
import { GEvent } from '../../ui/controls/GEvent';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, listOf, own, pages, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { CustomNormalPetItem } from '../CustomNormalPetItem';
import { mgrPet } from '../mgrPet';
import type { PetData } from '../PetData';
import { placeTip } from '../petLooks';
import { type LimitKind, type LimitValue, RELEASE_FILTER, RELEASE_LIMITS } from './releaseLimits';
import { MOST_RELEASED_AT_ONCE, summed } from './starRules';

@view
export class PanelPetRelease extends bound(PopupBase, 'ui://pet/PanelPetRelease', {
  CC_buttonLimitQuality: [GButton, 'onClickLimitQuality'],
  CC_buttonLimitStar: [GButton, 'onClickLimitStar'],
  CC_buttonLimitTalent: [GButton, 'onClickLimitTalent'],
  CC_buttonRelease: [GButton, 'onClickRelease'],
  CC_ctrlBHaveMaterial: pages(2),
  CC_ctrlBHavePet: pages(2),
  CC_listMaterials: listOf(() => CustomItem),
  CC_listPets: listOf(() => CustomNormalPetItem),
  CC_nodeBreakSetting: own(() => CustomOneKeyBreakSetting),
}) {
  /**
   * Pets are held by identity, so a selected row is recognised only while mgrPet hands out the
   * same record objects.
   */
  private readonly selection = new Set<PetData>();
  /** Only the limits that are set. */
  private readonly limits = new Map<LimitKind, LimitValue>();
  /**
   * The kind of limit that the options popup was last opened for.
   */
  private shownFilter: number = RELEASE_FILTER.EMPTY;
  private bReleasing = false;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.listPets.setVirtual();
    this.listMaterials.setVirtual();
    // One handler sits on the list and takes the pet from the row clicked, since a virtual list
    // reuses its rows for other pets.
    this.listPets.on(GEvent.CLICK_ITEM, (row: CustomNormalPetItem) => {
      const pet = row.petData as PetData;
      // Acts as a toggle: delete returns false for a pet that was not selected, and only then is
      // it added.
      if (!this.selection.delete(pet)) this.select(pet);
      this.draw();
    });
    this.draw();
  }

  onClickLimitQuality(): void {
    this.toggleOptions(RELEASE_FILTER.QUALITY, this.buttonLimitQuality);
  }
  onClickLimitStar(): void {
    this.toggleOptions(RELEASE_FILTER.STAR, this.buttonLimitStar);
  }
  onClickLimitTalent(): void {
    this.toggleOptions(RELEASE_FILTER.TALENT, this.buttonLimitTalent);
  }

  onClickRelease(): void {
    if (this.bReleasing) return;
    // Set before the call, because the callback may run before releasePet returns.
    this.bReleasing = true;
    mgrPet.releasePet([...this.selection], (ok, items) => {
      this.bReleasing = false;
      if (ok) this.showReleased(items);
      else mgrTip.showMsgTip('放生失败');
    });
  }

  private showReleased(items: readonly ItemStack[]): void {
    if (items.length) mgrTip.addGotItemTips(items);
    else mgrTip.showMsgTip('没有可放生的宠物');
    // Must come before draw, which would otherwise ask for the returns of pets that are gone.
    this.selection.clear();
    if (!this.bClosing) this.draw();
    MsgHandler.sendMsg(MESSAGE.MSG_REFRESH_PET);
    if (!mgrPet.getReleasablePets().length) this.close();
  }

  private toggleOptions(kind: LimitKind, button: GButton): void {
    const popup = this.nodeBreakSetting;
    // A second tap on the same button hides the popup, while a tap on another button keeps it open
    // and fills it with that button's options.
    popup.visible = !popup.visible || kind !== this.shownFilter;
    this.shownFilter = kind;
    if (!popup.visible) return;
    const { none, options: listOptions } = RELEASE_LIMITS[kind];
    const options = listOptions();
    popup.fillData(options, this.limits.get(kind) ?? none, (value) => {
      if (value === none) this.limits.delete(kind);
      else this.limits.set(kind, value);
      button.title = options.find((option) => option.value === value)!.name;
      this.selectByLimits();
    });
    placeTip(popup, button, 'below');
  }

  /**
   * A pet must meet all limits that are set; with none set, every pet does. Selected pets that no
   * longer fit are dropped first, which makes room for new ones, and the rest are added in the
   * order of the list.
   */
  private selectByLimits(): void {
    const admits = ({ param }: PetData) =>
      [...this.limits].every(([kind, value]) => RELEASE_LIMITS[kind].admits(param, value));
    for (const pet of this.selection) if (!admits(pet)) this.selection.delete(pet);
    for (const pet of mgrPet.getReleasablePets()) {
      // The test for has comes before select, so pets already chosen do not run into the cap.
      // Stopping at the first refusal shows the tip once instead of for each further pet.
      if (admits(pet) && !this.selection.has(pet) && !this.select(pet)) break;
    }
    this.draw();
  }

  /** False when no more pets can be selected. */
  private select(pet: PetData): boolean {
    const bRoom = this.selection.size < MOST_RELEASED_AT_ONCE;
    if (bRoom) this.selection.add(pet);
    else mgrTip.showMsgTip(`最多只能选择${MOST_RELEASED_AT_ONCE}只宠物`);
    return bRoom;
  }

  private draw(): void {
    const pets = mgrPet.getReleasablePets();
    this.listPets.fill(pets, (row, pet) => row.fillData(pet, this.selection.has(pet)));
    this.ctrlBHavePet.selectedIndex = Number(pets.length > 0);
    const returns = summed(
      [...this.selection].flatMap(({ itemId, param }) => mgrPet.getReleasePetResults(itemId, param.uuid)),
    );
    this.listMaterials.fill(returns, (cell, item) => cell.fillData({ ...item, type: 'item' }));
    this.ctrlBHaveMaterial.selectedIndex = Number(returns.length > 0);
    // Each redraw hides the options, so choosing one or clicking a pet also closes the popup.
    this.nodeBreakSetting.visible = false;
  }
}
