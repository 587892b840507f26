import { db } from '../config/db';
import { onCellClick } from '../items/itemCell';
import type { ItemStack } from '../items/itemTypes';
import { GController } from '../platform/toolkit/GController';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';

/** The small picture of a pet. It draws the record that it is given, whether the role owns that pet or not. */
@view('ui://pet/CustomNormalPetItem', {
  CC_bSelect: GController,
  CC_ctrlBShowStar: GController,
  CC_labelStar: GTextField,
  CC_loaderIcon: GLoader,
  CC_loaderKuang: GLoader,
})
export class CustomNormalPetItem extends CustomComponentBase {
  declare bSelect: GController;
  declare ctrlBShowStar: GController;
  declare labelStar: GTextField;
  declare loaderIcon: GLoader;
  declare loaderKuang: GLoader;
  petData: ItemStack | undefined;
  private fOnClick: (() => void) | null | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    onCellClick(this.loaderIcon, () => this.fOnClick?.());
  }

  @CustomComponentBase.requireResourceLoaded
  fillData(pet: ItemStack, bSelected: boolean, fOnClick?: (() => void) | null): void {
    this.petData = pet;
    this.fOnClick = fOnClick;
    const { quality = 1, star = 0, geLv = 0 } = pet.param ?? {};
    const look = db.get_from_pet_ge_db(pet.itemId, geLv, true) ?? db.get_from_pet_star_db(pet.itemId, star);
    this.bSelect.selectedPage = String(bSelected);
    this.loaderIcon.url = look?.icon2;
    this.loaderKuang.url = db.get_from_universal_quality_db(quality)?.qualityBgFromItem;
    this.labelStar.text = String(star);
    this.ctrlBShowStar.selectedPage = String(star > 0);
  }
}
