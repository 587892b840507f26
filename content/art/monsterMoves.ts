/*
 * Describes how monsters move in their skills, as clips made of steps: a share of the clip from 0
 * to 1, a pose and, in many cases, the manner of getting there. Named poses are varied with
 * `both`, and builders such as `heavy`, `leap` and `flurry` arrange them around the moment of the
 * blow. `MONSTER_MOVES` sorts the clips by skill, while the world boss has one flat set. `flurry`
 * reads its moments from the battle's tables; the others are written by hand here, so they have to
 * be changed together with the skill.
 */
import { blowTimes } from '../tables/blows';
import {
  at,
  CROUCH,
  type FighterManners,
  LUNGE,
  LYING,
  OVERHEAD,
  STAND,
  STRUCK,
  stride,
} from './fighterClips';
import { both, type Pose, type Step } from './motion';

// The functions below take shares of the clip: those at which the skill moves and strikes.

type Steps = readonly Step[];

/** Monsters carry long weapons, which the hero's pose would drive into the ground. */
const SMASHED = both(STRUCK, { weapon: 32 });
/**
 * Low and broad, the crouch from which `leap` and `hopBack` take off and in which a hop lands.
 */
const SQUAT = both(CROUCH, { bip: { high: 0.88, wide: 1.08 } });
/**
 * Raises the other arm along with the weapon. Together with `FISTS_DOWN` it makes the blows dealt
 * with both hands.
 */
const FISTS_UP = both(OVERHEAD, { armB: 165, weaponB: 10 });
const FISTS_DOWN = both(SMASHED, { armB: 60, weapon: 18, shenti: -14, bip: { y: -5, high: 0.92 } });
/**
 * The pose in the air for `FeiPu`, which flies at the enemy with both arms stretched out and then
 * lands in `FISTS_DOWN`.
 */
const REACH: Pose = { armF: 70, armB: 110, bip: { turn: -42 }, tou: 34, legF: -20, legB: -40, tail2: -30 };
/**
 * Where the dash of `HouTiaoChongCi`, the blow of `YinShenZhiCi` and the throw of `WuQingTieGou`
 * end.
 */
const STAB = both(LUNGE, { armF: 48, weapon: -86, shenti: -14, tou: 6 });
/**
 * Ends the hop of `HouTiaoChongCi` and begins its next clip, so the two join without a jerk. A
 * change here reaches both.
 */
const DRAWN_BACK: Pose = { armF: -60, weapon: 22, shenti: 10, bip: { x: -10, y: -4 }, legF: 10, legB: -16 };
/**
 * The start of a stroke from below, which ends in `SWEPT_UP`.
 */
const HELD_LOW = both(CROUCH, { armF: -60, weapon: 8 });
const SWEPT_UP = both(LUNGE, { armF: 120, weapon: -65, shenti: 16, tou: -6, bip: { y: 12 } });
const ROAR: Pose = {
  armF: 90,
  weapon: -55,
  armB: -100,
  shenti: 14,
  tou: 22,
  bip: { wide: 1.1, high: 1.08 },
  legF: 18,
  legB: -18,
};
const INHALE: Pose = { shenti: { turn: 18, wide: 1.18 }, tou: 26, armF: -40, armB: -30, bip: { x: -6 } };
/**
 * Follows `INHALE`. Held while the breath goes on, and also the pose from which `HouTiaoHuoQiu`
 * returns to rest, so the clips before and after must meet in it.
 */
const EXHALE = both(LUNGE, { shenti: -20, tou: { turn: 14, x: 6 }, armF: -70, armB: -40 });
/**
 * Taken up by one clip of `JueDuiFangYu` and held by the next, which is why both use this one
 * pose.
 */
const GUARD = both(CROUCH, { armB: { turn: 95, x: 30 }, armF: -40, tou: { y: -10 }, shenti: 6 });
/** Head and limbs are drawn in, so that the figure turns about the middle of what it has on its back. */
const CURLED: Pose = {
  bip: { y: 6 },
  shenti: { x: 8, y: -22 },
  tou: { turn: -80, x: -12, y: -12, wide: 0.6, high: 0.6 },
  armF: { turn: 40, wide: 0.6, high: 0.6 },
  armB: { wide: 0.1, high: 0.1 },
  legF: { turn: 100, wide: 0.7, high: 0.7 },
  legB: { wide: 0.1, high: 0.1 },
};

/**
 * Lifts the whole figure by `y`, which counts upwards here, and spreads the legs so that it
 * doesn't seem to stand on air.
 */
const aloft = (pose: Pose, y: number): Pose => at(both(pose, { bip: { y }, legF: 40, legB: -24, tail: 40 }));

/** Draws back, trembles, and strikes through. */
const heavy = (hit: number, back: Pose, through: Pose): Steps => [
  [0, STAND],
  [hit * 0.45, at(back), 'settle'],
  [hit * 0.65, at(both(back, { bip: { x: -2.5 }, shenti: 3 }))],
  [hit - 0.08, at(both(back, { bip: { x: 1 }, shenti: 6 }))],
  [hit, at(through), 'strike'],
  [(hit + 1) / 2, at(through)],
  [1, STAND],
];

/**
 * The shares must satisfy 0 < `takeOff` < `hit` < 1, or the steps fall out of order. With 0.4 and
 * 0.62 the highest point comes at 0.4 + 0.22 * 0.6 = 0.532, and the landing is held until 0.81.
 */
const leap = (
  takeOff: number,
  hit: number,
  { air = OVERHEAD, landed = SMASHED, height = 85 } = {},
): Steps => [
  [0, STAND],
  [takeOff, at(SQUAT), 'settle'],
  [takeOff + (hit - takeOff) * 0.6, aloft(air, height), 'settle'],
  [hit, at(landed), 'strike'],
  [(hit + 1) / 2, at(landed)],
  [1, STAND],
];

/**
 * The highest point lies halfway between the two shares: 0.45 and 0.8 put it at 0.625. `end`
 * should be the pose with which the skill's next clip begins, as `DRAWN_BACK` and `SQUAT` are
 * below.
 */
const hopBack = (takeOff: number, landing: number, end: Pose = {}): Steps => [
  [0, STAND],
  [takeOff, at(SQUAT), 'settle'],
  [(takeOff + landing) / 2, aloft({ bip: { turn: 18 }, armF: 30, armB: 50 }, 50), 'settle'],
  [landing, at(SQUAT), 'strike'],
  [1, at(end)],
];

/** One blow after another, as the battle deals them. The first is drawn back for as long as it takes. */
const flurry = (id: string, ...blows: readonly (readonly [back: Pose, through: Pose])[]): Steps => {
  // There must be a time for each blow passed in, and the times must lie more than 0.1 apart,
  // because every blow is drawn back 0.1 before it lands. A first blow at 0.4 is drawn back by
  // 0.18, held until 0.3 and then struck. The id is the one in the battle's tables, not the key
  // used in `MONSTER_MOVES`.
  const times = blowTimes(id);
  return [
    [0, STAND],
    [times[0] * 0.45, at(blows[0][0]), 'settle'],
    ...blows.flatMap(([back, through], i): Step[] => [
      [times[i] - 0.1, at(back), 'settle'],
      [times[i], at(through), 'strike'],
    ]),
    [1, STAND],
  ];
};
/**
 * Raises the other arm while the weapon arm hangs, for the second blow of a flurry, so that the
 * hands take turns.
 */
const OTHER_UP: Pose = { armB: 170, armF: -50, shenti: 12, bip: { x: -4 } };
const OTHER_DOWN = both(LUNGE, { armB: { turn: 70, x: 26 }, armF: -70, shenti: -22 });

/** Four strides in a clip. */
const running = (lean: number, pose: Pose): Steps =>
  [0, 0.5].flatMap((start) =>
    stride(lean, 55)
      .slice(start ? 1 : 0)
      .map(([share, step]): Step => [start + share / 2, both(step, pose)]),
  );
/**
 * Braced against the run, with the legs thrust forward.
 */
const SKID: Pose = { bip: { turn: 22, y: -6 }, legF: 34, legB: 10, armF: 40, armB: -70, tail: 40 };
/**
 * Begins in the skid and not in `STAND`, since it follows a running clip and the figure is still
 * at full speed.
 */
const BRAKE: Steps = [
  [0, at(SKID)],
  [0.5, at(both(SKID, { bip: { x: 10, turn: -6 } })), 'settle'],
  [1, STAND],
];

/**
 * Reaches the pose at 0.7 and keeps it to the end, so the clip that follows can start from the
 * same pose. With the arguments the other way round, as in `into({}, CURLED)`, it leads out of a
 * pose again.
 */
const into = (to: Pose, from: Pose = {}): Steps => [
  [0, at(from)],
  [0.7, at(to), 'settle'],
  [1, at(to)],
];
/**
 * Shakes at 0.25 and 0.75 and is back in the plain pose at 0, 0.5 and 1. First and last step are
 * thus equal, and the clip can be repeated without a jump. An empty shake just keeps the figure
 * still.
 */
const holding = (pose: Pose, shake: Pose): Steps =>
  [0, 0.25, 0.5, 0.75, 1].map((share, i) => [share, at(i % 2 ? both(pose, shake) : pose)]);
/** Crouches at once, and shakes until the run begins. */
const ready = (pose: Pose, shake: Pose): Steps => [
  [0, STAND],
  ...[0.3, 0.45, 0.6, 0.75, 0.9, 1].map(
    (share, i): Step => [share, at(i % 2 ? both(pose, shake) : pose), i ? 'smooth' : 'settle'],
  ),
];
/**
 * Given to `ready` as its shake, which applies it at 0.45, 0.75 and 1. The hind leg therefore
 * scrapes three times, and the run starts out of the last scrape.
 */
const SCRAPING: Pose = { legB: -34, bip: { x: 3 } };

/**
 * Swells in six jolts, tilting to one side and then the other, and collapses to almost nothing in
 * the last tenth of the clip.
 */
const BLOW_UP: Steps = [
  [0, STAND],
  ...[0.15, 0.3, 0.45, 0.6, 0.75, 0.9].map((share, i): Step => {
    // Grows from about 1.1 at 0.15 to 1.63 at 0.9. The width swings around this value from step to
    // step, which makes the body wobble as it swells.
    const size = 1 + share * 0.7;
    return [
      share,
      at({ bip: { wide: size * (i % 2 ? 1.1 : 0.92), high: size, y: share * 22, turn: i % 2 ? 7 : -7 } }),
    ];
  }),
  [1, at({ bip: { wide: 0.01, high: 0.01 } }), 'strike'],
];

/** The clips of each skill. Whoever has the skill moves so, and no figure has two skills that share a clip. */
export const MONSTER_MOVES = {
  ChongFengShaChe: {
    xuli: ready(both(SQUAT, { bip: { x: -18, turn: -18 }, tou: 14, armF: -70, armB: -60 }), SCRAPING),
    skill1_1: running(26, { armF: 30, weapon: -70 }),
    skill1_2: BRAKE,
  },
  QianCiShaChe: {
    xuli: ready(both(SQUAT, { bip: { x: -20, turn: 10 }, armF: -62, weapon: -139, armB: 60, tou: -8 }), {
      bip: { x: 3 },
    }),
    skill2_1: running(18, { armF: 55, armB: 100, tail2: -40 }),
    skill2_2: BRAKE,
  },
  ChongFengZiTai: {
    xuli: ready(both(SQUAT, { bip: { x: -16, turn: -22 }, tou: -36, armF: -80, armB: -50 }), SCRAPING),
    skill1_1: running(38, { tou: -40, armF: -80, armB: -40 }),
    skill1_2: [
      [0, at({ bip: { turn: -38 } })],
      [0.5, aloft({ bip: { turn: -170 } }, 34), 'even'],
      [1, both(LYING, { bip: { turn: -360 } }), 'settle'],
    ],
  },
  RouDanChongJi: {
    xuli: ready(
      { bip: { x: -18, turn: 12 }, shenti: { turn: 8, wide: 1.3 }, armF: 110, armB: 80, legF: 20 },
      { bip: { y: 5 } },
    ),
    skill3: running(-14, { shenti: { wide: 1.25 }, armF: -80, armB: -50 }),
    skill3_1: BRAKE,
    skill3_2: holding(
      { shenti: -24, tou: -12, armF: -10, armB: 36, bip: { y: -6 } },
      { shenti: { turn: 5, high: 1.06 } },
    ),
  },
  GunDongChongJi: {
    skill2: into(CURLED),
    skill2_2: [
      [0, at(CURLED)],
      [1, at(both(CURLED, { bip: -720 })), 'even'],
    ],
    skill2_3: into({}, CURLED),
  },

  FeiPu: { skill1: leap(0.4, 0.62, { air: REACH, landed: FISTS_DOWN, height: 55 }) },
  FeiXieChuoDi: {
    skill1: leap(0.12, 0.5, { air: { tail2: 25 }, landed: { tail2: -55, bip: { turn: -24 }, armF: 30 } }),
  },
  ShuangShouTiaoChui: { skill2: leap(0.15, 0.5, { air: FISTS_UP, landed: FISTS_DOWN }) },
  TiaoChui: { skill1: leap(0.33, 0.65) },
  TiaoPi: { skill4: leap(0.15, 0.5) },
  ZaDi: {
    skill1_1: [
      [0, STAND],
      [0.5, at(SQUAT), 'settle'],
      [1, aloft(FISTS_UP, 70), 'settle'],
    ],
    skill1_3: [
      [0, aloft(FISTS_UP, 70)],
      [0.1, at(FISTS_DOWN), 'strike'],
      [0.6, at(FISTS_DOWN)],
      [1, STAND],
    ],
  },
  HouTiaoChongCi: {
    skill3: hopBack(0.45, 0.8, DRAWN_BACK),
    skill3_2: [
      [0, at(DRAWN_BACK)],
      [0.22, at(both(DRAWN_BACK, SQUAT))],
      [0.3, at(both(STAB, { bip: -14 })), 'strike'],
      [0.7, at(STAB)],
      [1, STAND],
    ],
  },
  HouTiaoHuoQiu: {
    skill1: hopBack(0.42, 0.8),
    skill1_2: [
      [0, STAND],
      [0.45, at(INHALE), 'settle'],
      [0.6, at(EXHALE), 'strike'],
      [1, at(EXHALE)],
    ],
    skill1_3: into({}, EXHALE),
  },
  GaoKongShiZiZhan: {
    skill1: hopBack(0.2, 0.4, SQUAT),
    skill1_2: [
      [0, at(SQUAT)],
      [0.25, aloft(FISTS_UP, 200), 'settle'],
      [0.4, aloft(FISTS_UP, 210)],
      [0.47, at(FISTS_DOWN), 'strike'],
      [0.75, at(FISTS_DOWN)],
      [1, STAND],
    ],
  },
  YouYingShanBi: { skill2: holding(both(SQUAT, { bip: { x: -20, turn: 16 } }), {}) },

  ChuiDiYanTu: { skill1: heavy(0.5, FISTS_UP, FISTS_DOWN) },
  DaLiTaiTi: {
    skill2: heavy(
      0.58,
      { legF: -55, shenti: -14, armF: 20, armB: -40 },
      { legF: { turn: 88, high: 1.6 }, bip: { turn: 22, x: 22, y: 4 }, legB: -22, armF: -70, armB: 40 },
    ),
  },
  DuoJiao: {
    skill5: heavy(
      0.5,
      { legF: { turn: 80, y: 8, high: 1.2 }, bip: { turn: 14, y: 6 }, legB: -14, armF: 50, armB: -80 },
      both(SQUAT, { legF: 10, armF: -30, armB: -30 }),
    ),
  },
  FenSuiDaJi: { skill1: heavy(0.5, FISTS_UP, FISTS_DOWN) },
  XuLiShangTiao: { skill1: heavy(0.6, HELD_LOW, SWEPT_UP) },
  XuLiXiaZhan: { skill2: heavy(0.6, FISTS_UP, SMASHED) },
  XuLiZhongJi: { skill2: heavy(0.5, OVERHEAD, SMASHED) },
  YinShenZhiCi: {
    skill2_2: heavy(0.5, both(SQUAT, { bip: { x: -18, turn: -18 }, tou: 16, armF: -100, armB: 100 }), STAB),
  },
  ZuoYouLianChui: {
    skill1: flurry('zuo_you_lian_chui', [FISTS_UP, SMASHED], [OTHER_UP, OTHER_DOWN]),
  },
  LianXuZhuaJi: {
    skill1: flurry('lian_xu_zhua_ji', [OVERHEAD, SMASHED], [OTHER_UP, OTHER_DOWN], [FISTS_UP, FISTS_DOWN]),
  },
  XuanFengZhan: {
    skill3: [1, -1, 1, -1, 1, -1, 1].map((wide, i) => [
      i / 6,
      at({ bip: { wide, y: 4 }, armF: 52, weapon: -80, armB: -70, tail2: -40 }),
    ]),
  },
  XuLiPenHuo: { skill2: into(INHALE), skill2_2: holding(EXHALE, { tou: 4, bip: { x: -2 } }) },

  WuQingTieGou: {
    skill2: [
      [0, STAND],
      [0.3, at(OVERHEAD), 'settle'],
      [0.55, at(both(OVERHEAD, { armF: 40, weapon: 60 }))],
      [0.8, at(both(OVERHEAD, { shenti: 10 }))],
      [0.97, at(both(STAB, { bip: { x: 6 }, armF: 46, weapon: -34 })), 'strike'],
      [1, at(both(STAB, { bip: { x: 6 }, armF: 46, weapon: -34 }))],
    ],
  },
  ZhaoHuanHuoBan: { skill2: heavy(0.5, SQUAT, ROAR) },
  JueDuiFangYu: { skill1: into(GUARD), skill1_2: holding(GUARD, { bip: { y: -1 } }) },
  GuWu: {
    skill1: heavy(0.66, both(SQUAT, { armF: 30 }), both(ROAR, { armF: 30, bip: { y: 16 } })),
  },
  KuangBao: { anger: heavy(0.35, SQUAT, ROAR) },
  ZiBaoMoGu: { specialDead: BLOW_UP },
  PenSheZiBaoMoGu: { specialDead: BLOW_UP },
  PenSheZiBaoZhiZhu: { specialDead: BLOW_UP },
} satisfies Record<string, FighterManners>;

/** A skill's entry id without "SkillMonster". */
export type MonsterSkill = keyof typeof MONSTER_MOVES;

/** The basic attack of those who spit. */
export const SPIT = heavy(0.5, both(SQUAT, { tou: 14, shenti: 20 }), {
  shenti: { turn: -14, high: 1.12 },
  tou: -8,
});

/**
 * Draws the other arm far back for the boss's second attack, whose blow is `HURLED`.
 */
const HURLING: Pose = {
  armB: -130,
  armF: -30,
  shenti: 16,
  tou: 10,
  tail2: { high: 1.15 },
  bip: { x: -8, y: 14 },
};
/**
 * Throws that arm forward and pushes it out from the shoulder, while the weapon arm swings back.
 */
const HURLED = both(LUNGE, { armB: { turn: 135, x: 34, y: 10 }, armF: -60, shenti: -12, bip: { y: 20 } });
/**
 * Enlarges the wings without turning them. It is joined to poses that precede a blow, to the roar
 * and to the leap, whereas the blows themselves go through `winged`.
 */
const WINGS_SPREAD: Pose = { tail2: { wide: 1.3, high: 1.25 } };
/** The blade points down from on high, and then sticks in the ground, out of which the ice grows. */
const ICE_RAISED: Pose = {
  armF: 112,
  weapon: -252,
  armB: 120,
  shenti: 12,
  tou: 8,
  bip: { x: -6, y: 10 },
  legF: 14,
  legB: -14,
};
/**
 * The blow that follows `ICE_RAISED` in the boss's `skill3`: the raised arm comes down, and the
 * body sinks into a squat and leans over the weapon.
 */
const ICE_PLANTED = both(SQUAT, { armF: 24, weapon: -118, armB: 50, shenti: -16, bip: { x: 10 } });
/** A lunge throws a cape back; wings on the same joint would tip over the enemy and hide him. */
const winged = (lunging: Pose): Pose => both(lunging, { tail2: 42 });

/** The world boss has all of his skills, so their clips are one set. */
export const WORLD_BOSS_MOVES: FighterManners = {
  atk: heavy(0.5, OVERHEAD, winged(SMASHED)),
  atk2: heavy(0.5, HURLING, winged(HURLED)),
  anger: heavy(0.35, SQUAT, both(ROAR, WINGS_SPREAD)),
  skill1: heavy(0.54, HELD_LOW, winged(SWEPT_UP)),
  skill2: into(both(INHALE, WINGS_SPREAD)),
  skill2_2: holding(winged(EXHALE), { tou: 4, bip: { x: -2 }, tail2: { wide: 1.08 } }),
  skill3: heavy(0.6, both(ICE_RAISED, WINGS_SPREAD), winged(ICE_PLANTED)),
  skill4_1: heavy(0.6, OVERHEAD, winged(SMASHED)),
  skill4_2: heavy(0.6, HELD_LOW, winged(SWEPT_UP)),
  skill4_3: leap(0.2, 0.6, { landed: winged(SMASHED), height: 45 }),
  skill5: heavy(0.65, FISTS_UP, winged(FISTS_DOWN)),
  skill5_2: leap(0.2, 0.65, { air: both(FISTS_UP, WINGS_SPREAD), landed: winged(FISTS_DOWN), height: 70 }),
};
