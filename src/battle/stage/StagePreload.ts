/*
 * Follows the references of a run, a room or a partner through the tables and adds a load task for
 * each sprite, prefab and skeleton found. `addRun`, `addRoom` and `addFriend` are the ways in and
 * share the private adders below them. Sprites and most prefabs are handed `keep`; skeletons and
 * the pet's prefab are added without it, and are left out when their avatar class reports them
 * loaded. The loading itself is left to the task list.
 */
import { ACTOR_CATEGORY, ACTOR_COMPONENT_TYPE } from '../../config/Const';
import { db } from '../../config/db';
import type { TaskManager } from '../../core/flow/TaskManager';
import { mgrRoleSkin } from '../../looks/mgrRoleSkin';
import { mgrTitle } from '../../looks/mgrTitle';
import { mgrPet } from '../../pets/mgrPet';
import type { Asset } from '../../platform/engine/Asset';
import { mgrProp } from '../../props/mgrProp';
import { mgrRole } from '../../role/mgrRole';
import { ownRole } from '../../role/ownRole';
import { resonanceEntryIds } from '../../runes/resonance';
import type { FriendInfo, ItemStack } from '../runtime/PlayerSnapShot';
import type { RoomJson } from '../runtime/RoomJson';
import { monstersOf } from '../runtime/stageRooms';
import { PetAvatar } from '../view/avatars/PetAvatar';
import { RoleAvatar } from '../view/avatars/RoleAvatar';

type Keep = (asset?: Asset | null) => void;

const CATEGORIES: ReadonlySet<ACTOR_CATEGORY | null> = new Set([
  ACTOR_CATEGORY.BACKGROUND,
  ACTOR_CATEGORY.MONSTER,
  ACTOR_CATEGORY.BOSS,
  ACTOR_CATEGORY.ELITE,
  ACTOR_CATEGORY.BOX,
  ACTOR_CATEGORY.DOOR,
]);

/** The effects with which monsters appear, and the doors to the next rooms and to the last one. */
const ROOM_EFFECTS = ['517_chuguai_01', '517_room_kqq_blue', '517_room_kqq_purple'];

/** Adds what a battle will show to a task list, so that nobody waits for it in the fight. */
export class StagePreload {
  /** @param keep holds what was loaded until the run is left */
  constructor(
    private readonly tasks: TaskManager,
    private readonly keep: Keep,
  ) {}

  addRoom(room: RoomJson): void {
    // The set lives for one call. A path that several actors of the room name becomes one task,
    // but a second room adds it again.
    const added = new Set<string>();
    const once = (path: string, add: () => void): void => {
      if (added.has(path)) return;
      added.add(path);
      add();
    };
    for (const { category, actorResData } of [...room.actors, ...monstersOf(room)]) {
      // An actor without a category is let through, since monsters of a wave may have none. One
      // with a category outside the set, such as a decoration, adds nothing.
      if (category && !CATEGORIES.has(category)) continue;
      for (const { type, data } of actorResData.components) {
        if (type !== ACTOR_COMPONENT_TYPE.SPRITE || !data?.url) continue;
        once(data.url, () => this.addSprite(data.url));
      }
      const { prefabUrl } = actorResData;
      // Monster rows are found by the prefab's path, so an actor without one has nothing more to
      // add than its sprites above.
      if (!prefabUrl) continue;
      once(prefabUrl, () => this.addPrefab(prefabUrl));
      const monster = db.get_from_monster_prefab_db(prefabUrl, true);
      for (const path of monster?.effPrefabs ?? []) once(path, () => this.addPrefab(path));
      // Entries do not pass through `once`: three monsters with the same entry add its prefabs
      // three times.
      this.addEntries(monster?.entryIds);
    }
  }

  addFriend({ batchData, profession, useSkinId, titleId }: FriendInfo): void {
    this.addEntries(batchData?.entryIds);
    // The skeleton of the profession is added even when a skin is worn; the skin's comes in
    // addition.
    this.addAvatarSkeleton(db.get_from_role_profession_db(profession, true)?.skin);
    if (useSkinId) this.addAvatarSkeleton(db.get_from_role_skin_db(useSkinId, true)?.skin);
    this.addTitle(titleId);
  }

  /** The hero, his props, his pet, and what every room shows. */
  addRun(bFirstGame: boolean): void {
    this.addEntries(mgrRole.getBatchData().entryIds);
    this.addEntries(resonanceEntryIds(ownRole));
    for (const propId of mgrProp.getUsingPropIds()) {
      if (!propId) continue;
      const star = db.get_from_prop_star_db(propId, mgrProp.getStar(propId));
      if (star) this.addSprite(star.gameIcon);
    }
    if (!bFirstGame) {
      // These effects are registered under their bare name, where `addPrefab` would otherwise use
      // the whole path.
      for (const name of ROOM_EFFECTS) this.addPrefab(`2d/animNode/prefab/${name}`, name);
    }
    this.addAvatarSkeleton(db.get_from_role_profession_db(mgrRole.getProfession() ?? '', true)?.skin);
    this.addSkin(mgrRoleSkin.getCurUseSkinId());
    this.addPet(mgrPet.getFollowPet());
    this.addTitle(mgrTitle.getTitleId());
    const petEffects = mgrPet.getPetEffCfg();
    if (petEffects) {
      this.addPrefab(petEffects.petNormalEff);
      this.addPrefab(petEffects.petSkillEff);
    }
  }

  private addSkin(skinId: string): void {
    const skin = skinId ? db.get_from_role_skin_db(skinId, true) : null;
    if (!skin) return;
    this.addAvatarSkeleton(skin.skin);
    this.addPrefab(skin.effFront);
    for (const clothingId of skin.clothingIds ?? []) {
      const path = db.get_from_clothing_db(clothingId, true)?.partSpine;
      if (path && !RoleAvatar.isPartSpineUrlLoaded(path)) this.tasks.addSpine(path);
    }
  }

  private addPet(pet: ItemStack | null): void {
    if (!pet) return;
    // A pet without `param` counts as star 0 and level 0.
    const star = db.get_from_pet_star_db(pet.itemId, pet.param?.star ?? 0);
    const ascended = db.get_from_pet_ge_db(pet.itemId, pet.param?.geLv ?? 0, true);
    // The ascended look goes before that of the star. With no `pet_ge_db` row for the level, or no
    // `url2` in it, the star's path is used.
    const path = ascended?.url2 ?? star?.url2;
    if (path && !PetAvatar.isPetUrlLoaded(path)) this.tasks.addPrefab(path);
  }

  private addTitle(titleId?: string | number | null): void {
    for (const path of mgrTitle.getPreloadedTitleAssets(titleId) ?? []) this.addPrefab(path);
  }

  private addEntries(entryIds?: readonly (string | number)[] | null): void {
    for (const entryId of entryIds ?? []) {
      // An entry names its logic, and the row of that logic names the prefabs. Where a link of
      // this chain is missing, the entry adds nothing.
      const logic = db.get_from_entry(entryId)?.logic;
      if (!logic) continue;
      for (const path of db.get_from_entry_logic(logic)?.preloadPrefabs ?? []) this.addPrefab(path);
    }
  }

  private addAvatarSkeleton(path?: string | null): void {
    if (path && !RoleAvatar.isSpineUrlLoaded(path)) this.tasks.addSpine(path);
  }

  private addPrefab(path: string, name = path): void {
    this.tasks.addResource(path, 'prefab', name, true, null, this.keep);
  }

  private addSprite(path: string): void {
    this.tasks.addSprite(path, true, this.keep);
  }
}
