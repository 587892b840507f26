/*
 * Describes rooms as short plans and expands them into full room records. Small builders place
 * single monsters, wedges, long roads and boss arenas; `PLANS` gathers the results by path, and
 * `roomOf` adds numbering, states, background, path points and navigation. `ROOMS` prefers a saved
 * file under the same path and computes a record only where there is none. All this runs while the
 * module loads, so a table must stand below the constants and builders that it calls.
 */
import type { FightPos, MapActorRecord, RoomJson } from '../../src/battle/runtime/RoomJson';
import { MODE_STAGES, type ModeStage, roomNamesOf } from '../modeStages';
import { MONSTERS, monsterPrefab } from '../monsters/allMonsters';
import { MONSTER_IDS } from '../monsters/monsterIds';
import { type Landscape, ROAD } from '../road';
import { SAVED } from '../savedFiles';
import { navigationMesh } from './navigationMesh';

/**
 * The same for every room. With the origin in the middle, y runs from -840 to 840.
 */
const HEIGHT = 1680;
const HIDE = 0;
const WAIT = 2;

export interface MonsterPlan {
  prefab: string;
  /**
   * Measured from the middle of the room and not from the fight's x, as is `y`.
   */
  x: number;
  y: number;
  /**
   * Becomes both the record's `id` and its actor name. `kind` takes it from the monster's category
   * in lower case; when that is undefined, `roomOf` falls back to 'monster'. `map/gate` overrides
   * it with 'boss'.
   */
  id?: string;
  /** Comes out of hiding that many seconds after its wave has started; otherwise it stands there waiting. */
  after?: number;
}

export interface RoomPlan {
  width: number;
  background: string;
  /** Outlines within which nobody can stand. They count once the room editor has exported the room. */
  obstacles?: (readonly [x: number, y: number])[][];
  /**
   * The order counts: the first fight becomes `fightPos1`, and its waves keep their order too. An
   * empty list, as in `map/training`, gives a room without monsters.
   */
  fights: { x: number; range: number; waves: MonsterPlan[][] }[];
}

/** Places monsters of one kind. Its category says which of the stage's figures it has. */
const kind =
  (name: string) =>
  (x: number, y: number, after?: number): MonsterPlan => ({
    prefab: monsterPrefab(name),
    id: MONSTERS[name].row.category?.toLowerCase(),
    x,
    y,
    after,
  });
/**
 * One placing function for each name in `MONSTER_IDS`. `Object.fromEntries` forgets which keys
 * there are, so the cast restores them and a misspelt name in the destructuring below fails to
 * compile.
 */
const KINDS = Object.fromEntries(Object.entries(MONSTER_IDS).map(([name, id]) => [name, kind(id)])) as Record<
  keyof typeof MONSTER_IDS,
  ReturnType<typeof kind>
>;
const { boar, archer, puffball, sporeCap, spider, crab, snowball, wolf, ram, bat, imp, skeleton, soldier } =
  KINDS;
const { ogre, crow, toad, ape, tiger, horse, scorpion, guard } = KINDS;
/**
 * Made directly from its id instead of through `KINDS`. `kind` looks a monster up only when one is
 * placed, so a wrong id shows at the first call with coordinates, not here.
 */
const dummy = kind('mon_muren');

const wayThrough = (scenery: string): string => `game/bg/${scenery}/way`;
const arenaIn = (scenery: string): string => `game/bg/${scenery}/arena`;

/** A long way with a fight in each half. */
const road = (scenery: string, first: MonsterPlan[][], second: MonsterPlan[][]): RoomPlan => ({
  width: 2880,
  background: wayThrough(scenery),
  fights: [
    { x: -500, range: 300, waves: first },
    { x: 500, range: 300, waves: second },
  ],
});
/**
 * The boss comes out at x 380 one second after the wave starts, and its company belongs to that
 * same wave. `PLANS` puts a lair behind each way: the first entry of `ROAD` gives `map/room1` as
 * the way and `map/room2` as the lair, the second gives rooms 3 and 4.
 */
const lair = (scenery: string, boss: string, company: MonsterPlan[] = []): RoomPlan => ({
  width: 1920,
  background: arenaIn(scenery),
  fights: [{ x: 0, range: 300, waves: [[kind(boss)(380, 0, 1), ...company]] }],
});

/** A wave in a wedge whose tip is at x. With `bHidden` it comes out of hiding, monster by monster. */
const wedge = (names: readonly string[], x: number, bHidden = true): MonsterPlan[] =>
  names.map((name, i) =>
    kind(name)(x + 70 * i, (i % 2 ? 1 : -1) * 60 * Math.ceil(i / 2), bHidden ? Math.ceil(i / 2) : undefined),
  );

/**
 * `PLANS` pairs these rooms with `roomNamesOf(stage)` by index. The tower yields one room and
 * other sceneries two, the road before the arena, so the names must agree in number and order.
 */
function roomsOfMode({ scenery, waves: [first, second, third], boss }: ModeStage): RoomPlan[] {
  const arena = lair(scenery, boss);
  // The tower has no road: its waves and the boss follow one another in a single fight, and only
  // width and background are kept from the lair.
  if (scenery === 'tower') {
    // In a wedge the followers step back by 70 and alternate sides. From x 300 the first stands at
    // (300, 0) with delay 0, the second at (370, 60) and the third at (440, -60), both with delay
    // 1, the fourth at (510, 120) with delay 2. The boss is a wedge of one, so its delay is 0
    // where a lair has 1.
    const waves = [wedge(first, 300, false), wedge(third, 300), wedge([boss], 380)];
    return [{ ...arena, fights: [{ x: 0, range: 300, waves }] }];
  }
  // The opening wave isn't hidden, so it already stands there when the hero comes; the later ones
  // come out of hiding. The x values belong to the two fights of `road`, at -500 and 500.
  return [road(scenery, [wedge(first, -100, false), wedge(second, 60)], [wedge(third, 840)]), arena];
}

/** What waits on the way to each boss. */
const WAYS: Readonly<Record<Landscape, RoomPlan>> = {
  meadow: {
    width: 1920,
    background: wayThrough('meadow'),
    obstacles: [
      [
        [260, 200],
        [420, 200],
        [420, 420],
        [260, 420],
      ],
    ],
    fights: [
      {
        x: -200,
        range: 200,
        waves: [[boar(120, 40)], [boar(200, -60, 1), archer(320, 60, 1)]],
      },
      { x: 420, range: 200, waves: [[boar(500, 60, 0), boar(540, -80, 1), archer(600, 0, 2)]] },
    ],
  },
  ford: road(
    'ford',
    [
      [crab(-100, 80), boar(-60, -80)],
      [ogre(100, 0, 0), archer(260, 100, 1)],
    ],
    [[archer(900, 60), archer(900, -60), crab(760, 0, 1)]],
  ),
  ridge: road(
    'ridge',
    [
      [wolf(-100, 80), wolf(-40, -80)],
      [ram(200, 0, 0), wolf(160, 120, 1)],
    ],
    [[ape(860, 0, 0), ram(940, -80, 2)]],
  ),
  marsh: road(
    'marsh',
    [
      [sporeCap(-100, 90), puffball(0, -80), puffball(120, 20, 1)],
      [sporeCap(100, -100, 0), spider(220, 60, 0), boar(0, 0, 0)],
    ],
    [[boar(720, 70), wolf(740, -70), toad(960, 0), sporeCap(1040, 260)]],
  ),
  desert: road(
    'desert',
    [[soldier(-120, 0), spider(60, 110), spider(80, -110)]],
    [[scorpion(880, 0, 0), puffball(940, 100, 2), spider(1100, -120, 4)]],
  ),
  nightwood: road('nightwood', [[wolf(-80, 80), crow(0, -20, 0)]], [[tiger(860, 0, 0), archer(960, 100, 1)]]),
  fortress: road('fortress', [[ram(-40, 60), ram(40, -60, 1)]], [[horse(900, 0, 0), soldier(820, 110, 2)]]),
  snow: road(
    'snow',
    [
      [snowball(-80, 80), snowball(-20, -80)],
      [wolf(120, 60, 0), wolf(160, -60, 1)],
    ],
    [[ape(880, 0, 0), snowball(960, 100, 2)]],
  ),
  icecave: road(
    'icecave',
    [
      [bat(-100, 60), bat(-40, -80)],
      [bat(140, 0, 0), snowball(200, 100, 1)],
    ],
    [[crow(880, 0, 0), bat(960, 100, 1), bat(980, -100, 2)]],
  ),
  lava: road(
    'lava',
    [
      [imp(-60, 80), imp(0, -80)],
      [soldier(140, 0, 0), imp(240, 60, 1)],
    ],
    [[scorpion(860, 0, 0), imp(980, 90, 1), imp(980, -90, 2)]],
  ),
  graves: road(
    'graves',
    [
      [skeleton(-100, 80), skeleton(-60, -60)],
      [skeleton(120, 0, 0), skeleton(160, 110, 1), bat(220, -100, 1)],
    ],
    [[toad(960, 0), skeleton(820, 80, 0), skeleton(840, -80, 1)]],
  ),
  hall: road(
    'hall',
    [
      [guard(0, 0), imp(100, 110, 1)],
      [horse(160, 0, 0), skeleton(220, 100, 1)],
    ],
    [[guard(860, 60, 0), guard(900, -80, 3)]],
  ),
};

/** Those who stand by their boss. */
const COMPANIES: Partial<Record<Landscape, MonsterPlan[]>> = {
  graves: [skeleton(240, 110, 0), skeleton(240, -110, 0), skeleton(460, 90, 2)],
};

/** By the name under which `room_module_db` reads them. */
export const PLANS: Readonly<Record<string, RoomPlan>> = {
  ...Object.fromEntries(
    ROAD.flatMap(({ landscape, boss }, i) => [
      [`map/room${2 * i + 1}`, WAYS[landscape]],
      [`map/room${2 * i + 2}`, lair(landscape, boss, COMPANIES[landscape])],
    ]),
  ),
  'map/gate': {
    ...lair('icecave', 'boss01'),
    fights: [{ x: 0, range: 300, waves: [[{ ...kind('w_boss_01')(380, 0, 1), id: 'boss' }]] }],
  },
  ...Object.fromEntries(
    MODE_STAGES.flatMap((stage) =>
      roomsOfMode(stage).map((plan, i) => [`map/${roomNamesOf(stage)[i]}`, plan]),
    ),
  ),
  /** The damage test: one dummy to strike, and two behind it for what hits many. */
  'map/targets': {
    width: 1920,
    background: wayThrough('meadow'),
    fights: [{ x: -500, range: 300, waves: [[dummy(-400, 0), dummy(-290, 110), dummy(-290, -110)]] }],
  },
  /** The sandbox places its monsters itself. */
  'map/training': { width: 1920, background: wayThrough('meadow'), fights: [] },
};

/** The room's file with open ground everywhere. */
export function roomOf({ width, background, fights }: RoomPlan): RoomJson {
  // Counted anew for each room and shared by monsters and ground. The monsters take their numbers
  // first, because `fightPoses` is built before the returned object: in `map/targets` the dummies
  // get 1 to 3 and the ground 4.
  let uid = 0;
  // Tests for undefined and not for falsiness, since a delay of 0 still means hiding. `boar(0, 0,
  // 0)` gets state 0 and delay 0, whereas `boar(120, 40)` gets state 2 and delay 0.
  const monster = ({ prefab, x, y, id = 'monster', after }: MonsterPlan): MapActorRecord => ({
    uid: ++uid,
    category: null,
    id,
    actorResData: { name: id, prefabUrl: prefab, components: [] },
    x,
    y,
    scaleX: -1,
    state: after === undefined ? WAIT : HIDE,
    delayTime: after ?? 0,
  });
  const fightPoses: FightPos[] = fights.map(({ x, range, waves }, i) => ({
    name: `fightPos${i + 1}`,
    x,
    y: 0,
    range,
    waves: waves.map((wave) => wave.map(monster)),
  }));
  // Half the size, since the origin is the middle. A width of 2880 gives `right` 1440, so
  // `startPos` lies at -1180, `endPos` at 1310, and the navigation mesh spans -1440 to 1440 across
  // and -840 to 840 upwards.
  const [right, top] = [width / 2, HEIGHT / 2];
  return {
    map: { width, height: HEIGHT, x: 0, y: 0 },
    fightPoses,
    actors: [
      {
        uid: ++uid,
        category: 'BACKGROUND',
        id: '',
        actorResData: {
          name: 'ground',
          prefabUrl: '',
          components: [{ type: 1, data: { url: background } }],
        },
        x: 0,
        y: 0,
        zIndex: 1,
        scaleX: 1,
        scaleY: 1,
        width,
        height: HEIGHT,
        anchorX: 0.5,
        anchorY: 0.5,
      },
    ],
    pathPoints: {
      startPos: { name: 'startPos', x: 260 - right, y: 0 },
      endPos: { name: 'endPos', x: right - 130, y: 0 },
    },
    roadPath: null,
    navigation: navigationMesh([-right, right], [-top, top]),
  };
}

/** A file that the room editor has exported takes the place of its plan. */
export const ROOMS: Readonly<Record<string, RoomJson>> = Object.fromEntries(
  Object.entries(PLANS).map(([path, plan]) => [path, (SAVED[path] as RoomJson | undefined) ?? roomOf(plan)]),
);
