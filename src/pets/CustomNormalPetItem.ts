/*
 * Draws a pet's icon, quality frame and stars from the given record alone, without asking the pet
 * manager, and passes clicks on the icon to the callback of the latest `fillData`.
 */
import { db } from '../config/db';
import { onCellClick } from '../items/itemCell';
import type { ItemStack } from '../items/itemTypes';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { bound, FLAG, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import { petIconsOf } from './petLooks';

/** The small picture of a pet. It draws the record that it is given, whether the role owns that pet or not. */
@view
export class CustomNormalPetItem extends bound(CustomComponentBase, 'ui://pet/CustomNormalPetItem', {
  CC_bSelect: FLAG,
  CC_ctrlBShowStar: FLAG,
  CC_labelStar: GTextField,
  CC_loaderIcon: GLoader,
  CC_loaderKuang: GLoader,
}) {
  petData: ItemStack | undefined;
  private fOnClick: (() => void) | null | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Set up once and reads the field at the click, so filling the item again replaces the
    // callback.
    onCellClick(this.loaderIcon, () => this.fOnClick?.());
  }

  @CustomComponentBase.requireResourceLoaded
  fillData(pet: ItemStack, bSelected: boolean, fOnClick?: (() => void) | null): void {
    this.petData = pet;
    // Leaving the callback out also clears the one from an earlier fill.
    this.fOnClick = fOnClick;
    // A record without `param` is drawn with quality 1 and no stars.
    const { quality = 1, star = 0 } = pet.param ?? {};
    this.bSelect.selectedPage = `${bSelected}`;
    this.loaderIcon.url = petIconsOf(pet)?.icon2;
    this.loaderKuang.url = db.get_from_universal_quality_db(quality)?.qualityBgFromItem;
    this.labelStar.text = String(star);
    this.ctrlBShowStar.selectedPage = `${star > 0}`;
  }
}
