/** A field with real monsters and a hero who only stands there, for tests. */
import { vi } from 'vitest';
import { MonsterBase } from '../../src/battle/actors/monsters/MonsterBase';
import { MonsterBossPig } from '../../src/battle/actors/monsters/MonsterBossPig';
import { NormalMonster } from '../../src/battle/actors/monsters/NormalMonster';
import { WorldBoss } from '../../src/battle/actors/monsters/WorldBoss';
import { BulletStraight } from '../../src/battle/effects/bullets/BulletStraight';
import { GameController } from '../../src/battle/runtime/GameController';
import { MapActorFactory } from '../../src/battle/runtime/MapActorFactory';
import type { ItemStack, MonsterResultInfo } from '../../src/battle/runtime/PlayerSnapShot';
import type { MapActorRecord } from '../../src/battle/runtime/RoomJson';
import { links } from '../../src/core/links';
import { fightPos, type PlainBattleOptions, room, run, startBattle } from './plainBattle';
import { loadSampleContent } from './sampleContent';
import { SampleFighter } from './sampleFighter';

/** A hero who can be hit, and stays where he is. */
export class Bystander extends SampleFighter {
  /**
   * Set to true, it takes the living hero out of searches without removing him.
   */
  bHidden = false;

  override loadRes(): void {
    this.actorResData = { name: this.name, prefabUrl: 'game/RoleDefault', components: [] };
    this.createLogicNode();
  }
  override isCanSearch(): boolean {
    return !this.bDead && !this.bHidden;
  }
}

export const MELEE = 'game/monster/mon01_d';
export const ARCHER = 'game/monster/mon02_d';
export const BOSS = 'game/monster/boss01_d';
export const HIT_COUNTER = 'game/monster/mon_muzhuang_d';

/** The hero stands in the middle; monsters act by themselves. */
export function monsterField(options: PlainBattleOptions = {}): { battle: GameController; hero: Bystander } {
  for (const method of ['log', 'warn', 'error'] as const) {
    vi.spyOn(console, method).mockImplementation(() => {});
  }
  loadSampleContent();
  for (const type of [NormalMonster, MonsterBossPig, WorldBoss]) {
    MapActorFactory.registerActorClass(type.name, type);
  }
  GameController.registerFightActorClass(BulletStraight.name, BulletStraight);
  // Makes the battle's hero a Bystander, which the cast in the return relies on, so it has to be
  // set before startBattle.
  links.Role = Bystander as never;
  links.MonsterBase = MonsterBase;
  const baseData = { HP: 100000, DETECTION_GROUP: 1000, TARGET_DETECTION_GROUP: 1001 };
  const snap = { roleBatchData: { baseData, entryIds: [] }, ...options.snap };
  // The order matters: rooms from the options replace the default room without foes, while the
  // merged snap comes last, so that an options.snap without roleBatchData still keeps the default
  // hero.
  const battle = startBattle({ rooms: [room(fightPos([]))], ...options, snap });
  run(battle, 4);
  // Done after the run, so the hero stands at the origin whatever the first steps did to his
  // position.
  battle.role.setPosition(0, 0);
  battle.bStartFight = true;
  // Forgets the errors logged during the setup, so a test that inspects console.error sees only
  // later ones.
  vi.mocked(console.error).mockClear();
  return { battle, hero: battle.role as unknown as Bystander };
}

interface Placing extends Partial<MapActorRecord> {
  drops?: ItemStack[];
  result?: Partial<MonsterResultInfo>;
}

/** Puts a monster on the field. From the next step on it acts by itself. */
export function put(
  battle: GameController,
  prefabUrl: string,
  { drops = [], result, ...record }: Placing = {},
): NormalMonster {
  // Fields in record come last and win over the defaults, as result does over drops. Without an x
  // the monster stands 90 away from a hero at 0. Monsters put without a uid and id of their own
  // share uid 1 and the id 'monster'.
  const monster = battle.addFiringRangeMonster({
    uid: 1,
    category: null,
    id: 'monster',
    actorResData: { name: 'monster', prefabUrl, components: [] },
    x: 90,
    y: 0,
    monsterResultInfo: { idx: 3, dropItems: drops, ...result },
    ...record,
  }) as NormalMonster;
  // If no monster was made, nothing is loaded and the caller gets the empty result.
  monster?.tryLoadRes();
  return monster;
}
