/** A small battle of real heroes against foes that only take blows, for tests. */

import type { AttributeRecord } from '../../src/battle/actors/fight/attributes';
import type { GameController } from '../../src/battle/runtime/GameController';
import { MapActorFactory } from '../../src/battle/runtime/MapActorFactory';
import type { MonsterResultInfo } from '../../src/battle/runtime/PlayerSnapShot';
import type { MapActorRecord } from '../../src/battle/runtime/RoomJson';
import { type ATTRIBUTE, MONSTER_STATE } from '../../src/config/Const';
import { db } from '../../src/config/db';
import { links } from '../../src/core/links';
import { fightPos, monster, type PlainBattleOptions, room, startBattle } from './plainBattle';
import { loadSampleContent } from './sampleContent';
import { SampleFighter } from './sampleFighter';
import '../../src/battle/actors/heroes/Pet';
import type { Role } from '../../src/battle/actors/heroes/Role';
import '../../src/battle/actors/heroes/Role';
import '../../src/battle/actors/heroes/RoleFriend';

/** A foe that stands where it was put, and can fall. */
export class Foe extends SampleFighter {
  /**
   * Shared by all foes: heroBattle replaces it on each call, and a foe reads it while loading its
   * base data.
   */
  static attributes: AttributeRecord = {};
  monsterResultInfo: MonsterResultInfo | undefined;

  override loadBaseData(): void {
    super.loadBaseData();
    // The shared attributes come last and win: { HP: 50 } makes a foe with 50 HP that keeps both
    // groups. The groups mirror those of HERO, 1001 against 1000, so that each side targets the
    // other.
    this.setBaseAttribute({
      HP: 1000,
      DETECTION_GROUP: 1001,
      TARGET_DETECTION_GROUP: 1000,
      ...Foe.attributes,
    });
  }
  override createFSM(): void {
    const nothing = () => {};
    // The states get empty handlers, so being in one of them makes the foe do nothing.
    for (const state of [MONSTER_STATE.hide, MONSTER_STATE.wait, MONSTER_STATE.player_firing_range_wait]) {
      this.FSM.rgState(state, nothing, nothing, nothing, this);
    }
  }
  override loadRes(): void {
    this.createLogicNode();
  }
  /**
   * The id 'hidden' is the one hiddenFoe gives; such a foe is alive but cannot be found as a
   * target.
   */
  override isCanSearch(): boolean {
    return !this.bDead && this.id !== 'hidden';
  }
  /**
   * Counts the kill first, then removes the foe at once.
   */
  override onDead(): void {
    this.controller.addKilledMonsterNum();
    this.destroy();
  }
}

export const HERO = {
  HP: 1000,
  MP: 100,
  ATTACK: 100,
  SPEED: 300,
  RANGE: 100,
  RAPID: 1,
  ANGER_LIMIT: 1000,
  ANGER_GET_RATIO: 1,
  ATTACK_GET_ANGER: 10,
  DETECTION_GROUP: 1000,
  TARGET_DETECTION_GROUP: 1001,
};

export const foe = (x: number, y = 0, more: Partial<MapActorRecord> = {}): MapActorRecord =>
  monster('game/monster/mon01_d', { x, y, ...more });

/** A foe that keeps the fight going, since nobody can find it. */
export const hiddenFoe = (): MapActorRecord => foe(600, 600, { id: 'hidden' });

interface HeroBattleOptions extends PlainBattleOptions {
  hero?: Partial<Record<ATTRIBUTE, number>>;
  foes?: MapActorRecord[];
  foeAttributes?: AttributeRecord;
}

/** The hero starts at −700, the fight position is at −200, the exit at 700. */
export function heroBattle({
  hero = {},
  foes = [foe(0)],
  foeAttributes = {},
  rooms = [room(fightPos(foes))],
  snap,
  ...options
}: HeroBattleOptions = {}): GameController {
  loadSampleContent();
  // Room numbers start at 1, so two rooms give [1, 2]. This changes the record of stage 1 itself,
  // which is why the content is loaded first.
  db.get_from_stage_db(1)!.roomModules = rooms.map((_, i) => i + 1);
  links.MonsterBase = Foe as never;
  Foe.attributes = foeAttributes;
  // From here on the factory makes a Foe where the class NormalMonster is asked for. This and the
  // attributes must be in place before startBattle.
  MapActorFactory.registerActorClass('NormalMonster', Foe);
  const roleBatchData = { baseData: { ...HERO, ...hero }, entryIds: [] };
  // A roleBatchData in snap replaces the whole one built here, and the hero option with it.
  return startBattle({ rooms, snap: { roleBatchData, ...snap }, ...options });
}

export function heroOf(battle: GameController): Role {
  return battle.role as Role;
}
