/*
 * Draws one of the role's pets and lets the player change its lock. `fillData` keeps its
 * arguments, so that `onClickLock` can draw the item again once the manager reports success.
 */
import { GComponent } from '../platform/toolkit/GComponent';
import { GLoader } from '../platform/toolkit/GLoader';
import { bound, FLAG, own, pages, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import { CustomPetTalent } from './CustomPetTalent';
import { mgrPet } from './mgrPet';
import type { PetData } from './PetData';
import { petIconsOf, QUALITY_PAGES, STAR_PIPS, showQuality, showStars } from './petLooks';

/** One of the role's own pets, with its lock. */
@view
export class CustomMainPetItem extends bound(CustomComponentBase, 'ui://pet/CustomMainPetItem', {
  CC_bLockCtrl: FLAG,
  CC_bSelectedCtrl: pages(2),
  CC_buttonLock1: [GComponent, 'onClickLock'],
  CC_buttonLock2: [GComponent, 'onClickLock'],
  CC_ctrlFollow: pages(2),
  CC_ctrlQuality: QUALITY_PAGES,
  CC_loaderPetIcon: GLoader,
  CC_nodeTalentItem: own(() => CustomPetTalent),
  ...STAR_PIPS,
}) {
  petData!: PetData;
  private bSelected = false;

  @CustomComponentBase.requireResourceLoaded
  fillData(petData: PetData, bSelected: boolean): void {
    this.petData = petData;
    this.bSelected = bSelected;
    // Looked up afresh, so that a redraw after a change of lock shows the manager's current
    // record. The given one serves if the manager finds none.
    const pet = mgrPet.getPetData(petData.itemId, petData.param.uuid) ?? petData;
    const { uuid, quality, star, talentId, lock } = pet.param;
    this.bSelectedCtrl.selectedIndex = Number(bSelected);
    this.loaderPetIcon.url = petIconsOf(pet)?.icon;
    this.ctrlFollow.selectedIndex = Number(mgrPet.isPetFollowed(pet.itemId, uuid));
    showQuality(this.ctrlQuality, quality);
    showStars(this, star);
    // A pet without a `lock` value counts as unlocked and gets the page 'false'.
    this.bLockCtrl.selectedPage = `${!!lock}`;
    this.nodeTalentItem.fillData(talentId, quality);
  }

  onClickLock(): void {
    mgrPet.changeLockState(this.petData.itemId, this.petData.param.uuid, (ok) => {
      // The answer may come after the item is disposed, or filled with another pet; in that case
      // the pet it holds now is redrawn.
      if (ok && !this.isDisposed) this.fillData(this.petData, this.bSelected);
    });
  }
}
