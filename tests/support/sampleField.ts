/** A battle with a hero who stands still, for tests of what fighters put on the field. */

import { FightActor } from '../../src/battle/actors/fight/FightActor';
import type { FightParams } from '../../src/battle/actors/fight/FightParams';
import { battleData, type PrefabRecord } from '../../src/battle/runtime/battleData';
import type { GameController } from '../../src/battle/runtime/GameController';
import { PREFAB_TYPE } from '../../src/battle/runtime/PREFAB_TYPE';
import { DETECTION_GROUP, GAME_LAYER, MONSTER_STATE } from '../../src/config/Const';
import { readTables } from '../../src/config/tableStore';
import { links } from '../../src/core/links';
import { fightPos, monster, registerPlainClasses, room, run, startBattle } from './plainBattle';

/**
 * The transform and the collider outline are both built from this, so they stay the same size.
 */
const SIDE = 50;
/**
 * Each name becomes a key of `spineTime.clips` with the value 1, so a clip left out here has no
 * entry there.
 */
const CLIPS = ['come', 'idle', 'atk', 'out', 'move', 'chuxian', 'xiaoshi', 'skill', 'xunhuan', 'nianye'];

/**
 * A reference from one record to another by its index in the prefab's array.
 */
const at = (id: number) => ({ __id__: id });

/** A square of 50 with a collider of its size, its middle at the bottom, and a skeleton with clips of 1 s. */
function prefab(bCollider: boolean): PrefabRecord[] {
  // The corners run once round the outline, x from -25 to 25 and y from 0 to 50, which matches the
  // anchor at (0.5, 0).
  const points = [
    { x: -SIDE / 2, y: 0 },
    { x: SIDE / 2, y: 0 },
    { x: SIDE / 2, y: SIDE },
    { x: -SIDE / 2, y: SIDE },
  ];
  // The order is part of the data: `at(1)` is the transform, `at(2)` the skeleton and `at(3)` the
  // collider. Without a collider the last record stays in the array, but the root does not refer
  // to it.
  return [
    {
      __type__: PREFAB_TYPE.NODE,
      _name: 'root',
      _parent: null,
      _components: bCollider ? [at(1), at(2), at(3)] : [at(1), at(2)],
    },
    { __type__: PREFAB_TYPE.TRANSFORM, width: SIDE, height: SIDE, anchorX: 0.5, anchorY: 0 },
    { __type__: PREFAB_TYPE.SKELETON, _skeletonData: { __uuid__: 'clips' } },
    { __type__: 'SparkPolygonCollider2D', points },
  ];
}

/**
 * Holds copied values and not the params themselves, because those records come from a pool and
 * may be filled again for a later blow.
 */
interface Hit {
  by: string;
  value: number;
  factor: number | undefined;
  key: string | undefined;
  origin: string | undefined;
  element: string | undefined;
}

/** A fighter that writes down the blows that it takes, and lives on while it has hit points. */
export class SampleFighter extends FightActor {
  readonly hits: Hit[] = [];
  /**
   * Both calls do nothing, so no props come into play for these fighters.
   */
  propSystem = { init() {}, setAutoProp() {} };

  /**
   * Uses the path 'fighter', which `sampleField` always puts among the prefabs, with a collider.
   */
  override loadRes(): void {
    this.actorResData = { name: this.name, prefabUrl: 'fighter', components: [] };
    this.createLogicNode();
  }

  getAttack(target: FightActor, fightParams: FightParams): number {
    target.hitProcess(this, fightParams);
    return fightParams.attackValue ?? 0;
  }

  /**
   * Only the first factor and the first attribute type are noted. With no factors, `factor` and
   * `key` are undefined.
   */
  getHit(_attacker: FightActor, params: FightParams): void {
    const [factor] = params.factors;
    this.hits.push({
      by: params.attackSource.name,
      value: params.attackValue ?? 0,
      factor: factor?.v,
      key: factor?.k,
      origin: params.originHurtType,
      element: params.attackAttributeTypes[0],
    });
    // Uses the same fallback to 0 as the noted `value`, so the values in `hits` add up to what was
    // taken off. No shield is asked here.
    this.hp -= params.attackValue ?? 0;
  }
}

/**
 * Adds nothing, but gives `links.MonsterBase` a class of its own: the hero is no instance of it,
 * while a monster is also an instance of `SampleFighter`, the class behind `links.Role`.
 */
class SampleMonster extends SampleFighter {}

export interface SampleField {
  battle: GameController;
  hero: SampleFighter;
  addMonster(x: number, y: number, attributes?: object): SampleFighter;
  /** Logic steps of a sixtieth of a second. */
  step(count?: number): void;
  /** The numbers of hits of each fighter. */
  hitsOf(...fighters: SampleFighter[]): number[];
}

/** `tables` are added to those of the plain battle; `prefabs` are paths without a collider. */
export function sampleField({
  tables = {},
  prefabs = [],
  bullets = [],
}: {
  /**
   * A table given here replaces the default of the same name as a whole; rows are not merged.
   * Passing a `stage_db` therefore drops stage 1 unless it is included.
   */
  tables?: Record<string, object>;
  prefabs?: string[];
  /**
   * Paths of prefabs that do get the collider.
   */
  bullets?: string[];
} = {}): SampleField {
  registerPlainClasses();
  // Comes after the plain classes so that these win under the same names, and before the battle
  // starts, because the cast of `battle.role` below relies on `Role` being this class.
  Object.assign(links, { FightActor, MonsterBase: SampleMonster, Role: SampleFighter });
  const rows = {
    attack_attribute_db: {},
    stage_db: { 1: { name: 'one', roomModules: [1], baseRewards: [], defensiveFactor: 100 } },
    ...tables,
  };
  readTables(
    Object.fromEntries(
      Object.entries(rows).map(([name, datas]) => [
        name,
        { rule: 'm' as const, name, datas, fieldName_2_type: {} },
      ]),
    ),
  );
  // Replaces the shared data whole, so prefabs of an earlier field are gone. A path in both
  // `bullets` and `prefabs` ends up without a collider, as the later entry wins.
  battleData.json = {
    uuid: {},
    prefab: Object.fromEntries([
      ...['fighter', ...bullets].map((path) => [path, prefab(true)]),
      ...prefabs.map((path) => [path, prefab(false)]),
    ]),
    spineTime: { clips: { _url_: 'clips', ...Object.fromEntries(CLIPS.map((clip) => [clip, 1])) } },
  };
  // Hidden with a delay of 1e9, so the foes that a test meets are those it adds itself.
  const later = monster('mon', { state: MONSTER_STATE.hide, delayTime: 1e9 });
  const battle = startBattle({
    rooms: [room(fightPos([later]))],
    snap: { roleBatchData: { baseData: attributesOf('ROLE'), entryIds: [] } },
  });
  // Five steps, 5/60 s, pass before the role is read and placed.
  run(battle, 5);
  const hero = battle.role as unknown as SampleFighter;
  hero.setPosition(0, 0);
  return {
    battle,
    hero,
    addMonster(x, y, attributes = {}) {
      const fighter = new SampleMonster('monster', 'MONSTER', 'monster', null);
      fighter.controller = battle;
      fighter.layer = GAME_LAYER.MAIN_GAME;
      // The test's attributes are spread last: `{ HP: 10 }` changes the hit points and keeps the
      // rest.
      fighter.setBaseAttribute({ ...attributesOf('ENEMY'), ...attributes });
      fighter.setPosition(x, y);
      fighter.init();
      fighter.tryLoadRes();
      fighter.active = true;
      // Comes last, so the battle is handed a fighter that is already placed, loaded and active.
      battle.mapActor(fighter);
      return fighter;
    },
    step: (count = 1) => void run(battle, count),
    hitsOf: (...fighters) => fighters.map(({ hits }) => hits.length),
  };
}

/**
 * The two detection groups are crossed: a ROLE targets ENEMY, and an ENEMY targets ROLE.
 */
export function attributesOf(group: 'ROLE' | 'ENEMY'): Record<string, number> {
  return {
    HP: 100000,
    ATTACK: 100,
    RAPID: 1,
    SPEED: 100,
    DETECTION_GROUP: DETECTION_GROUP[group],
    TARGET_DETECTION_GROUP: DETECTION_GROUP[group === 'ROLE' ? 'ENEMY' : 'ROLE'],
  };
}
