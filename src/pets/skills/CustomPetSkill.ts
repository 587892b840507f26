/*
 * Draws one skill slot of a pet and passes on taps on its icon and its lock. A slot is filled
 * either by the id of a pet that the role owns or directly with a pet's record, and both ways end
 * in show. That method keeps the pet, the index and the skill's table row, and later taps work
 * with what the last fill has left there.
 */
import { db } from '../../config/db';
import type { Row } from '../../config/tables';
import type { ItemUuid } from '../../items/itemTypes';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GLoader } from '../../platform/toolkit/GLoader';
import type { GObject } from '../../platform/toolkit/GObject';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { mgrPet } from '../mgrPet';
import type { PetData } from '../PetData';
import { QUALITY_PAGES, showQuality } from '../petLooks';

export type SkillTipRequest = (tapped: GObject, name: string, desc: string, skillId: string) => void;

/** One of a pet's five skill slots. */
@view
export class CustomPetSkill extends bound(CustomComponentBase, 'ui://pet/CustomPetSkill', {
  CC_bLockCtrl: pages('none', 'false', 'true'),
  CC_buttonLock1: [GComponent, 'onClickLock'],
  CC_buttonLock2: [GComponent, 'onClickLock'],
  CC_ctrlBg: QUALITY_PAGES,
  CC_labelUnlockStar: GTextField,
  CC_loaderIcon: GLoader,
  CC_stateCtrl: pages(2),
}) {
  private pet: PetData | null = null;
  private idx = 0;
  private skill: Row<'pet_skill_db'> | null = null;
  private fOnTip: SkillTipRequest | null | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // The request is read at the time of the tap, so one handler serves every later fill.
    this.loaderIcon.onClick(() => this.askForTip(this.fOnTip));
  }

  @CustomComponentBase.requireResourceLoaded
  fillData(
    petId: string,
    uuid: ItemUuid,
    idx: number,
    bShowLock: boolean,
    fOnTip?: SkillTipRequest | null,
  ): void {
    this.fOnTip = fOnTip;
    this.show(mgrPet.getPetData(petId, uuid), idx, bShowLock);
  }

  /** For a pet that the role need not own. */
  @CustomComponentBase.requireResourceLoaded
  fillDataOhter(pet: PetData, idx: number): void {
    // Drops the request of an earlier fill, which the icon would otherwise still call.
    this.fOnTip = null;
    this.show(pet, idx, false);
  }

  /** An empty slot has nothing to tell. */
  askForTip(request: SkillTipRequest | null | undefined): void {
    const { skill } = this;
    if (skill) request?.(this, skill.name, skill.desc, skill.id);
  }

  /**
   * Both lock buttons lead here, and no wanted state is passed: the call names only the slot.
   */
  onClickLock(): void {
    if (this.pet) mgrPet.changeSkillLockState(this.pet.itemId, this.pet.param.uuid, this.idx);
  }

  private show(pet: PetData | null, idx: number, bShowLock: boolean): void {
    const learned = pet?.param.skills[idx];
    this.pet = pet;
    this.idx = idx;
    this.skill = learned ? db.get_from_pet_skill_db(learned.id, learned.quality) : null;
    this.labelUnlockStar.text = String(idx + 1);
    this.stateCtrl.selectedIndex = Number(!!learned);
    this.loaderIcon.url = this.skill?.icon;
    // The page names are the texts of the boolean. A skill without a lock field gives 'false', and
    // an empty slot has no lock sign even when locks are shown.
    this.bLockCtrl.selectedPage = learned && bShowLock ? `${!!learned.lock}` : 'none';
    showQuality(this.ctrlBg, this.skill?.quality);
  }
}
