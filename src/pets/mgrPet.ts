/*
 * Keeps which pet follows the hero and what lies in the merge station, and is the single entry
 * through which other code reaches the pet features. Stars, skills, ascension, ring and station
 * live in modules of their own, whose functions are hung onto the class as static fields. The pets
 * are looked up in the item store on demand, and followPetData is only a reference to one of them.
 * Changes that can alter the role's attributes raise the `changed` flag, which isPetDataDirty
 * takes down again when asked.
 */
import { db } from '../config/db';
import { ERROR_CODE } from '../config/ERROR_CODE';
import { PLAY_METHOD } from '../config/PLAY_METHOD';
import type { Row } from '../config/tables';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { ChangeFlag } from '../core/ChangeFlag';
import { links } from '../core/links';
import { kept, type RoleRecordOf } from '../core/managers/managerRecord';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { mgrEquipment } from '../equipment/mgrEquipment';
import { mgrDrop } from '../items/drops/mgrDrop';
import { ITEM_EXTENSIONS } from '../items/itemExtensions';
import type { ItemUuid } from '../items/itemTypes';
import { mgrItems } from '../items/mgrItems';
import { type RequestOptions, request } from '../net/request';
import { CLIENT_2_SERVER_CMD } from '../net/SERVER_CMDS';
import type { Attributes } from '../role/attributeSums';
import { mgrPlayMethod } from '../role/mgrPlayMethod';
import { ownRole } from '../role/ownRole';
import { mgrTip } from '../ui/feedback/mgrTip';
import * as ascension from './ascension/ascensionOperations';
import * as ring from './elements/ringOperations';
import * as station from './elements/stationOperations';
import type { StationSlots } from './elements/stationRules';
import { newPet, type PetData, type PetDone, type PetRef } from './PetData';
import { petBaseConfig } from './petChecks';
import { petAttributes, petEntryIdsOf, petsOf } from './petSums';
import * as skills from './skills/skillOperations';
import * as stars from './stars/starOperations';
import { maxStarOf } from './stars/starRules';

export { PET_ELEMENT_MAX, PET_MAX_LOCK_ELEMENT_NUM } from './PetData';

declare module '../net/Protocol' {
  interface Protocol {
    /**
     * Answers the reference of the new follower, which setFollowPet stores.
     */
    pet_set_follow_pet(param: PetRef): PetRef;
    /**
     * The reply carries no data, so the new lock state can't be read from it.
     */
    pet_change_lock_state(param: PetRef): void;
    DEBUG_ADD_MAX_STRA_PET(param: { petId: string; quality: number; count: number }): void;
    DEBUG_SET_PET_ELEMENT(param: PetRef & { elements: readonly number[] }): void;
  }
  interface RoleRecords {
    /**
     * Types the record that role.record('mgrPet') returns, which stationRules reads; the name has
     * to agree with RECORD_KEY.
     */
    mgrPet: RoleRecordOf<typeof mgrPet>;
  }
}

/** The pets that the player owns, and the one that follows the hero. The pets themselves lie in the item store. */
export class mgrPet extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrPet';

  /**
   * Item id and uuid only. The pet may have left the store since, so read it through getFollowPet.
   */
  static followPetData: PetRef | null = null;
  /**
   * Replaced as a whole by the replies in stationOperations. It may be shorter than the station,
   * so rules read it through stationOf.
   */
  static eleMergeData: StationSlots = [];
  /**
   * Tells the role's attribute sums that what the pets give may have changed.
   */
  private static readonly changed = new ChangeFlag();

  /**
   * Static fields are set from top to bottom, so both fields named here already have their
   * starting values when the class is handed to kept.
   */
  static override readonly recordFields = kept(this, {
    followPetData: 'serverRole',
    eleMergeData: 'serverRole',
  });

  static readonly upgradePetStar = stars.upgradePetStar;
  static readonly tryAutoSelectMaterialPet = stars.tryAutoSelectMaterialPet;
  static readonly getReleasablePets = stars.getReleasablePets;
  static readonly getReleasePetResults = stars.getReleasePetResults;
  static readonly releasePet = stars.releasePet;

  static readonly changeSkillLockState = skills.changeSkillLockState;
  static readonly randomDeductSkill = skills.randomDeductSkill;

  static readonly isCanPetGeAdd = ascension.isCanPetGeAdd;
  static readonly doPetGeAdd = ascension.doPetGeAdd;

  static readonly isCanPetElementShow = ring.isCanPetElementShow;
  static readonly getElementCostScale = ring.getElementCostScale;
  static readonly getElementResetResults = ring.getElementResetResults;
  static readonly getPetElementComboSkill = ring.getPetElementComboSkill;
  static readonly isCanPetElementAdd = ring.isCanPetElementAdd;
  static readonly isCanPetElementLock = ring.isCanPetElementLock;
  static readonly isCanPetElementUnlock = ring.isCanPetElementUnlock;
  static readonly isCanPetElementReset = ring.isCanPetElementReset;
  static readonly doPetElementAdd = ring.doPetElementAdd;
  static readonly doPetElementLock = ring.doPetElementLock;
  static readonly doPetElementUnlock = ring.doPetElementUnlock;
  static readonly doPetElementReset = ring.doPetElementReset;

  /**
   * stationOperations imports this class too, and these lines read its functions while the class
   * is being set up. That works whichever module loads first, because function declarations are
   * hoisted; as const arrow functions they could still be uninitialised here. They don't use
   * `this`, so they can be passed around freely.
   */
  static readonly calcCanMergeCount = station.calcCanMergeCount;
  static readonly getCanUseMaterialIdx = station.getCanUseMaterialIdx;
  static readonly doPetEleMergeAdd = station.doPetEleMergeAdd;
  static readonly doPetEleMergeRemove = station.doPetEleMergeRemove;
  static readonly doPetEleOneKeyAdd = station.doPetEleOneKeyAdd;
  static readonly doPetEleMerge = station.doPetEleMerge;
  static readonly doPetEleOneKeyMerge = station.doPetEleOneKeyMerge;

  static override onInit(): void {
    mgrItems.registerCombineConfigFunc(this.RECORD_KEY, this, ITEM_EXTENSIONS.mgrPet);
  }

  static override onLoad(): void {
    super.onLoad();
    // Loading replaces the data behind the attributes, so sums made before it no longer hold.
    this.changed.raise();
  }

  static get baseConfig(): Row<'pet_base_config_db'> {
    return petBaseConfig();
  }

  // ---- what is owned ----

  static getPetData(petId: string, uuid: ItemUuid | undefined): PetData | null {
    // The cast is not checked: the id has to be that of a pet, or the result has the wrong type.
    return mgrItems.getItemByItemIdUUID(petId, uuid) as PetData | null;
  }

  /** Null also when the pet that followed is no longer owned. */
  static getFollowPet(): PetData | null {
    return this.followPetData && this.getPetData(this.followPetData.petId, this.followPetData.uuid);
  }

  static isPetFollowed(petId: string, uuid: ItemUuid): boolean {
    const follower = this.getFollowPet();
    // Both parts are compared, the kind of pet and the uuid. Without a follower the first
    // comparison is already false.
    return follower?.itemId === petId && follower.param.uuid === uuid;
  }

  /** The one that follows, then the others by quality and by stars. */
  static getAllPets(): PetData[] {
    const follower = this.getFollowPet();
    // Compares the quality column of the table row, not the id stored in the pet; an id without a
    // row sorts as 0.
    const qualityOf = ({ param }: PetData) => db.get_from_pet_quality_db(param.quality)?.quality ?? 0;
    // Each difference that is 0 passes on to the next one. The follower is matched by object
    // identity, so it comes first only if petsOf lists the very object that getPetData returned.
    // With no follower the first difference is 0 for every pair.
    return petsOf(ownRole).sort(
      (a, b) =>
        Number(b === follower) - Number(a === follower) ||
        qualityOf(b) - qualityOf(a) ||
        b.param.star - a.param.star,
    );
  }

  static getBagLimit(): number {
    return this.baseConfig.bagLimit;
  }

  static isPetFull(): boolean {
    // A count above the limit is full as well, not just an exact match.
    return petsOf(ownRole).length >= this.getBagLimit();
  }

  static getMaxStar(petId: string): number {
    return maxStarOf(petId);
  }

  static getEleMergeData(): StationSlots {
    return this.eleMergeData;
  }

  /** A pet waits to be taken along. */
  static hasRedPoint(): boolean {
    return (
      mgrPlayMethod.isPlayMethodUnlocked(PLAY_METHOD.PET) &&
      !this.getFollowPet() &&
      petsOf(ownRole).length > 0
    );
  }

  /** Makes a pet for previews, which nobody owns. */
  static addPet(petId: string, quality: number): PetData | undefined {
    const row = db.get_from_pet_db(petId);
    // The first item of the drop becomes the talent. An unknown pet id or an empty drop leaves no
    // talent, and then no pet is made.
    const talentId = row && mgrDrop.drop(row.talentSkillDropId, false).items[0]?.itemId;
    // The uuid −1 marks no entry of the item store; don't send it to the server as a reference.
    return talentId ? newPet(petId, { uuid: -1, quality, talentId }) : undefined;
  }

  // ---- what pets give the role ----

  /** Asking takes the flag down: only the role's attribute sums may ask. */
  static isPetDataDirty(): boolean {
    // A second question right after the first gets false, so any other caller would keep the
    // attribute sums from noticing the change.
    return this.changed.take();
  }

  static setPetDataDirty(flag: boolean): void {
    this.changed.set(flag);
  }

  static getPetEntries(pet: PetData | null | undefined): string[] {
    return petEntryIdsOf(pet);
  }

  static getPetAttributes(): Attributes {
    return petAttributes(ownRole);
  }

  /** An ascended pet shines in the element of the weapon, if that has the skill that the pet answers to. */
  static getPetEffCfg(): Row<'weapon_attack_attibute_type_db'> | null {
    const pet = this.getFollowPet();
    // An ascension level of 0 or none leaves logic undefined, and the method then answers null.
    const logic = pet?.param.geLv ? db.get_from_pet_db(pet.itemId)?.weaponEntryLogicId : undefined;
    const element = mgrEquipment.getWeaponAttributeType();
    if (!logic || !element) return null;
    // Entries are matched by the logic of their table row, not by their id, so different entries
    // with the same logic all answer.
    const bAnswers = mgrEquipment.getWeaponEntryIds()?.some((id) => db.get_from_entry(id)?.logic === logic);
    return bAnswers ? db.get_from_weapon_attack_attibute_type_db(element) : null;
  }

  // ---- following and locking ----

  static setFollowPet(petId: string, uuid: ItemUuid, callback?: PetDone): void {
    // A pet that isn't owned fails at once, without a request and without a tip; only the callback
    // hears of it.
    if (!this.getPetData(petId, uuid)) {
      callback?.(false);
      return;
    }
    request(
      CLIENT_2_SERVER_CMD.PET_SET_FOLLOW_PET,
      { petId, uuid },
      {
        failTip: '操作失败！',
        onOk: (_, { data }) => {
          // Without data in the reply, the pet that was asked for is taken as the follower.
          this.followPetData = data ?? { petId, uuid };
          // Skills count only for the pet that follows, so a new follower changes the attributes.
          this.changed.raise();
          // Sent last, so that listeners already find the new follower and the raised flag.
          MsgHandler.sendMsg(MESSAGE.MSG_FOLLOW_PETCHANGE);
        },
        done: (ok) => callback?.(ok),
      },
    );
  }

  /** The server turns the lock the other way. */
  static changeLockState(petId: string, uuid: ItemUuid, callback?: PetDone): ERROR_CODE {
    if (!this.getPetData(petId, uuid)) {
      callback?.(false);
      return ERROR_CODE.NOT_FOUND;
    }
    // The payload names no wanted state, so two requests that both arrive cancel each other out.
    // Nothing is changed here on success.
    request(
      CLIENT_2_SERVER_CMD.PET_CHANGE_LOCK_STATE,
      { petId, uuid },
      { exclusive: true, failTip: '操作失败！', done: (ok) => callback?.(ok) },
    );
    // Says only that the request was handed over; whether the lock turned is told to the callback.
    return ERROR_CODE.SUCCESS;
  }

  // ---- for the developer tools ----

  static debugAddMaxStraPet(petId: string, quality: number, count: number): void {
    request(
      CLIENT_2_SERVER_CMD.DEBUG_ADD_MAX_STRA_PET,
      { petId, quality, count },
      this.telling('获得宠物成功'),
    );
  }

  static debugSetPetElements(petId: string, uuid: ItemUuid, elements: readonly number[]): void {
    request(
      CLIENT_2_SERVER_CMD.DEBUG_SET_PET_ELEMENT,
      { petId, uuid, elements },
      this.telling('设置宠物元素成功'),
    );
  }

  /**
   * The options shared by both debug requests. The flag goes up on success because new pets and
   * new elements can change the attributes.
   */
  private static telling(success: string): RequestOptions<void> {
    return {
      failTip: '失败！',
      onOk: () => {
        this.changed.raise();
        mgrTip.showMsgTip(success);
      },
    };
  }
}

declare module '../core/links' {
  interface Links {
    mgrPet: typeof mgrPet;
  }
}
// Runs when this module is evaluated, after the static fields above have been set.
links.mgrPet = mgrPet;
