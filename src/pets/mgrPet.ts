import { db } from '../config/db';
import type { Row } from '../config/tables';
import { links } from '../core/links';
import { kept, type RoleRecordOf } from '../core/managers/managerRecord';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { mgrEquipment } from '../equipment/mgrEquipment';
import { ITEM_EXTENSIONS } from '../items/itemExtensions';
import type { ItemStack, ItemUuid } from '../items/itemTypes';
import { mgrItems } from '../items/mgrItems';

declare module '../net/Protocol' {
  interface RoleRecords {
    mgrPet: RoleRecordOf<typeof mgrPet>;
  }
}

/** The pets that the player owns, and the one that follows the hero. */
export class mgrPet extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrPet';

  static followPetData: { petId: string; uuid: ItemUuid } | null = null;

  static override readonly recordFields = kept(this, { followPetData: 'serverRole' });

  static override onInit(): void {
    mgrItems.registerCombineConfigFunc(this.RECORD_KEY, this, ITEM_EXTENSIONS.mgrPet);
  }

  static getPetData(petId: string, uuid: ItemUuid | undefined): ItemStack | null {
    return mgrItems.getItemByItemIdUUID(petId, uuid);
  }

  /** None also when the pet that followed is no longer owned. */
  static getFollowPet(): ItemStack | null {
    return this.followPetData && this.getPetData(this.followPetData.petId, this.followPetData.uuid);
  }

  /** The one that follows, then the others by quality and by stars. */
  static getAllPets(): ItemStack[] {
    const follower = this.getFollowPet();
    const qualityOf = ({ param }: ItemStack) => db.get_from_pet_quality_db(param.quality)?.quality ?? 0;
    return Object.keys(db.get_pet_db())
      .flatMap((petId) => mgrItems.getItemsByItemId(petId))
      .sort(
        (a, b) =>
          Number(b === follower) - Number(a === follower) ||
          qualityOf(b) - qualityOf(a) ||
          b.param.star - a.param.star,
      );
  }

  /** An ascended pet shines in the element of the weapon, if that has the skill that the pet answers to. */
  static getPetEffCfg(): Row<'weapon_attack_attibute_type_db'> | null {
    const pet = this.getFollowPet();
    const logic = pet?.param?.geLv > 0 ? db.get_from_pet_db(pet!.itemId)?.weaponEntryLogicId : undefined;
    const element = mgrEquipment.getWeaponAttributeType();
    if (!logic || !element) return null;
    const bAnswers = mgrEquipment.getWeaponEntryIds()?.some((id) => db.get_from_entry(id)?.logic === logic);
    return bAnswers ? db.get_from_weapon_attack_attibute_type_db(element) : null;
  }
}

links.mgrPet = mgrPet;
