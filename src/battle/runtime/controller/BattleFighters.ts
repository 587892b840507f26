/*
 * Builds the fighters on the player's side and puts them on the field. Hero, ally and pet take
 * much the same path: the old one is destroyed, a new one is constructed through links, prepared
 * with controller and layer, then loaded and activated. The hero has to exist first, because the
 * ally and the pet take their places from its position. Batch data and props pass through shared
 * helpers, so hero and ally are equipped in the same way.
 */
import { ACTOR_CATEGORY, ATTRIBUTE, GAME_LAYER } from '../../../config/Const';
import { db } from '../../../config/db';
import { links } from '../../../core/links';
import type { XY } from '../../../platform/math/points';
import type { Actor } from '../../actors/Actor';
import type { RoleBase } from '../../actors/heroes/RoleBase';
import type { PropSystem } from '../../skills/props/PropSystem';
import type { BatchData, FriendInfo } from '../PlayerSnapShot';
import { BattleCommands } from './BattleCommands';

/** Where the ally and the pet stand, seen from the hero. */
const ALLY_OFFSET = { x: -50, y: 50 };
const PET_OFFSET = { x: -150, y: 0 };

/** The player's side: the hero, the ally and the pet. */
export abstract class BattleFighters extends BattleCommands {
  /** The ally's public record; none in a run for one. */
  friendData: FriendInfo | undefined;

  /** The start states put the hero on the field. */
  loadRole(pos?: XY): void {
    this.role?.destroy();
    const role = new links.Role('role', ACTOR_CATEGORY.ROLE, 'role', this.root);
    this.role = role;
    this.cameraSystem.setCameraFollowTarget(role);
    this.prepare(role);
    if (pos) role.setPosition(pos.x, pos.y);
    this.giveBatchData(role, this.readRoleBatchData());
    role.tryLoadRes();
    role.active = true;
    const { usingPropIds = [], bAutoProp = false } = this.gameContext.playerSnapShot;
    const hand = this.giveProps(role, usingPropIds, bAutoProp);
    this.panel?.initProp(hand);
    if (bAutoProp) role.skillSystem.getSkillByEntryLogicId('SKILL_WU_HUN_YAO_DAO')?.tryBeginSkill();
  }

  /**
   * Call it after loadRole: the ally's place is worked out from the hero's current position.
   * Without friendData nothing happens, not even to an ally already on the field.
   */
  loadRoleFriend(): void {
    const { friendData, role } = this;
    if (!friendData) return;
    this.roleFriend?.destroy();
    const ally = new links.RoleFriend('roleFriend', ACTOR_CATEGORY.ROLE, 'roleFriend', this.root);
    this.roleFriend = ally;
    ally.setFriendInfo(friendData);
    this.prepare(ally);
    this.placeAlly(role);
    this.mapActor(ally);
    this.giveBatchData(ally, friendData.batchData);
    ally.tryLoadRes();
    ally.active = true;
    this.giveProps(ally, friendData.usingPropIds, true);
  }

  loadPet(): void {
    this.pet?.destroy();
    // Cleared before the snapshot is read, so that a player without a following pet is not left
    // with a reference to the destroyed one here.
    this.pet = undefined;
    const { followPet } = this.gameContext.playerSnapShot;
    if (!followPet) return;
    const { itemId, param } = followPet;
    const pet = new links.Pet('pet', ACTOR_CATEGORY.ROLE, itemId, this.root, param?.uuid);
    this.pet = pet;
    // Hero and pet know each other before prepare runs the pet's init.
    this.role.pet = pet;
    pet.role = this.role;
    pet.petData = followPet;
    this.prepare(pet);
    pet.tryLoadRes();
    pet.active = true;
    this.placePet(this.role);
    this.mapActor(pet);
  }

  /** Reads the hero's attributes and entries again after a preset changed the role. */
  overloadRoleBatchData(): void {
    // The mark has to come before the read, which could otherwise return the data from before the
    // preset.
    this.gameContext.mgrRole_setRoleDataDirty(true);
    const data = this.gameContext.mgrRole_getBatchData();
    this.role.setBaseAttribute({ ...data.baseData });
    this.role.clearAttributeCache();
    this.role.clearEntries();
    this.role.createEntries(data.entryIds);
    // Cleared a second time, since values cached while the entries were being replaced could miss
    // the new ones.
    this.role.clearAttributeCache();
    this.panel?.initRoleSomeUI();
    const prefabs = data.entryIds.flatMap((id) => {
      const logic = db.get_from_entry(id)?.logic;
      return (logic && db.get_from_entry_logic(logic)?.preloadPrefabs) || [];
    });
    this.presentation?.preloadPrefabs(prefabs);
  }

  /** Developer tool: the hero hits ten times as hard and bears ten times as much. */
  protected strengthenRole(): void {
    for (const name of [ATTRIBUTE.ATTACK, ATTRIBUTE.HP]) {
      const value = this.role.getBaseAttributeByKey(name);
      this.role.updateBaseAttribute(name, value * 10);
    }
  }

  /**
   * A hero at (200, 300) gets its ally at (150, 350).
   */
  protected placeAlly({ x, y }: XY): void {
    this.roleFriend?.setPosition(x + ALLY_OFFSET.x, y + ALLY_OFFSET.y);
  }

  protected placePet({ x, y }: XY): void {
    this.pet?.setPosition(x + PET_OFFSET.x, y + PET_OFFSET.y);
  }

  /**
   * init runs last, when the controller and the layer are already set.
   */
  private prepare(actor: Actor): void {
    actor.controller = this.self;
    actor.layer = GAME_LAYER.MAIN_GAME;
    actor.init();
  }

  /** The fighter gets a copy, since he changes his base attributes: the next run needs the same snapshot. */
  private giveBatchData(role: RoleBase, { baseData, entryIds }: BatchData): void {
    role.setBaseAttribute({ ...baseData });
    role.createEntries(entryIds);
  }

  /**
   * With a debug scale of 3, an ATTACK of 200 is handed out as 600. The scaled numbers go into a
   * new object, so the manager's own record is not multiplied again at the next read. A scale of 1
   * or less, or NaN, takes the plain data.
   */
  private readRoleBatchData(): BatchData {
    const { gameContext } = this;
    const scale = gameContext.mgrDebug_attackHpScale();
    if (!(scale > 1)) return gameContext.mgrRole_getBatchData();
    gameContext.mgrRole_setRoleDataDirty(true);
    const { baseData, entryIds } = gameContext.mgrRole_getBatchData();
    return { baseData: { ...baseData, ATTACK: baseData.ATTACK * scale, HP: baseData.HP * scale }, entryIds };
  }

  private giveProps(role: RoleBase, propIds: FriendInfo['usingPropIds'], bAuto: boolean): PropSystem {
    const hand = new links.PropSystem();
    role.propSystem = hand;
    hand.controller = this.self;
    hand.role = role;
    hand.init(propIds);
    hand.setAutoProp(bAuto);
    return hand;
  }
}
