/*
 * Turns short recipes for effects, and the pieces of music, into sound resources. An entry of
 * `SOUNDS` names a maker and its two factors; `samplesOf` lets the maker produce its voices and
 * mixes them into one buffer. Music comes from `play` instead. Both then pass through `leveled`,
 * which sets the peak and makes 16-bit samples, and `flac`, which packs them. None of this runs
 * before `data` is read.
 */
import type { PackedResource } from '../PackedResource';
import { flac } from './flac';
import { PIECES, play } from './music';
import { addVoice, leveled, RATE, type Voice } from './synth';

/** Families of effects; `high` raises the pitch, `long` stretches the time. */
type Maker = (high: number, long: number) => readonly Voice[];

/**
 * Gains count only in relation to the other voices of the same effect, because the finished mix is
 * leveled to a fixed peak. This holds for all makers below.
 */
const SWISH: Maker = (high, long) => [
  {
    wave: 'noise',
    pitch: [900 * high, 4200 * high],
    length: 0.16 * long,
    attack: 0.04,
    gain: 0.6,
    fall: 1.4,
  },
  { wave: 'sine', pitch: [1500 * high, 500 * high], length: 0.08 * long, gain: 0.1 },
];
/**
 * The hit comes 0.07 seconds into the swish, and that delay stretches with `long`, but the two
 * voices of the hit keep their own lengths.
 */
const CUT: Maker = (high, long) => [
  ...SWISH(high, long),
  { wave: 'square', pitch: [2400 * high, 900 * high], at: 0.07 * long, length: 0.05, gain: 0.14, fall: 3 },
  { wave: 'noise', pitch: [5200, 1500], at: 0.07 * long, length: 0.12, gain: 0.5, fall: 3 },
];
const THUD: Maker = (high, long) => [
  { wave: 'sine', pitch: [220 * high, 60 * high], length: 0.2 * long, gain: 0.9, fall: 2 },
  { wave: 'noise', pitch: [1400 * high, 300], length: 0.12 * long, gain: 0.5, fall: 3 },
];
/**
 * The late rumble starts at 0.12 seconds whatever `long` is. With `long` at 0.6 it ends at 0.54
 * seconds and the first noise at 0.48, so it still has the last word.
 */
const BOOM: Maker = (high, long) => [
  { wave: 'sine', pitch: [150 * high, 32], length: 0.7 * long, gain: 1, fall: 1.8 },
  { wave: 'noise', pitch: [2200 * high, 160], length: 0.8 * long, gain: 0.8, fall: 2.4 },
  { wave: 'noise', pitch: [500, 90], at: 0.12, length: 0.7 * long, gain: 0.6, fall: 1.6 },
];
/**
 * A major chord played upwards, from 660 to 1320 hertz. Equal pitches at both ends mean that a
 * tone does not glide.
 */
const CHIME: Maker = (high, long) =>
  [0, 4, 7, 12].map((tone, i) => ({
    wave: 'triangle' as const,
    pitch: [660 * high * 2 ** (tone / 12), 660 * high * 2 ** (tone / 12)] as const,
    at: i * 0.06 * long,
    length: 0.4 * long,
    gain: 0.35,
  }));
/**
 * The second note starts just where the first one ends, and both times scale with `long`, so no
 * gap opens between them.
 */
const COIN: Maker = (high, long) => [
  { wave: 'square', pitch: [988 * high, 988 * high], length: 0.07 * long, gain: 0.22, fall: 0.6 },
  { wave: 'square', pitch: [1319 * high, 1319 * high], at: 0.07 * long, length: 0.26 * long, gain: 0.22 },
];
/**
 * Only the start of the glide follows `high`; it lands at 110 hertz in every variant.
 */
const ZAP: Maker = (high, long) => [
  { wave: 'saw', pitch: [1700 * high, 110], length: 0.24 * long, gain: 0.5, tremble: [70, 0.35] },
  { wave: 'noise', pitch: [6000, 900], length: 0.3 * long, gain: 0.5, fall: 3 },
];
/**
 * Four tones that each sink by 2 percent. Their starts are 0.035 seconds apart regardless of
 * `long`, which only makes them ring longer.
 */
const ICE: Maker = (high, long) => [
  ...[2093, 2637, 3136, 3951].map((pitch, i) => ({
    wave: 'sine' as const,
    pitch: [pitch * high, pitch * high * 0.98] as const,
    at: i * 0.035,
    length: 0.3 * long,
    gain: 0.22,
  })),
  { wave: 'noise', pitch: [6500, 3500], length: 0.14 * long, gain: 0.4, fall: 3 },
];
const FIRE: Maker = (high, long) => [
  { wave: 'noise', pitch: [300 * high, 1800 * high], length: 0.5 * long, attack: 0.12, gain: 0.9, fall: 1.2 },
  { wave: 'sine', pitch: [120, 60], length: 0.4 * long, gain: 0.4 },
];
/**
 * Attacks are plain seconds and do not stretch. With `long` at 0.6 the noise lasts 0.42 seconds,
 * so it is still swelling under its attack of 0.5 when it ends.
 */
const RISE: Maker = (high, long) => [
  {
    wave: 'triangle',
    pitch: [180 * high, 900 * high],
    length: 0.7 * long,
    attack: 0.3,
    gain: 0.4,
    fall: 0.7,
    tremble: [14, 0.03],
  },
  { wave: 'noise', pitch: [400, 4000], length: 0.7 * long, attack: 0.5, gain: 0.25, fall: 0.6 },
];
const ROAR: Maker = (high, long) => [
  {
    wave: 'saw',
    pitch: [130 * high, 62 * high],
    length: 0.9 * long,
    attack: 0.08,
    gain: 0.6,
    fall: 1,
    tremble: [28, 0.12],
  },
  { wave: 'noise', pitch: [700 * high, 240], length: 0.9 * long, attack: 0.06, gain: 0.6, fall: 1.2 },
];
/**
 * Three gulps, each beginning 0.16 of the first one's pitch higher: 330, 383 and 436 hertz. Each
 * lasts slightly longer than the distance to the next, so they overlap a little.
 */
const DRINK: Maker = (high, long) =>
  [0, 1, 2].map((i) => ({
    wave: 'sine' as const,
    pitch: [330 * high * (1 + i * 0.16), 620 * high * (1 + i * 0.16)] as const,
    at: i * 0.1 * long,
    length: 0.11 * long,
    gain: 0.5,
    fall: 1,
  }));
/**
 * The factors multiply: with `high` at 1.4 and `long` at 0.7 the gulps are made with 0.7 and 0.56.
 * A change to `DRINK` is therefore heard here too.
 */
const POISON: Maker = (high, long) => [
  ...DRINK(high * 0.5, long * 0.8),
  { wave: 'noise', pitch: [2600, 700], length: 0.45 * long, attack: 0.05, gain: 0.35 },
];
const CLICK: Maker = (high, long) => [
  { wave: 'sine', pitch: [760 * high, 1040 * high], length: 0.06 * long, gain: 0.5, fall: 1.6 },
  { wave: 'noise', pitch: [3000, 2000], length: 0.015, gain: 0.2 },
];
const SCRATCH: Maker = (high, long) => [
  { wave: 'noise', pitch: [1800 * high, 800], length: 0.1 * long, gain: 0.5, fall: 2 },
  { wave: 'noise', pitch: [2400 * high, 900], at: 0.12 * long, length: 0.12 * long, gain: 0.6, fall: 2 },
];
/**
 * The ringing tone enters at 0.16 seconds, just after the scraping noise has reached its loudest
 * at 0.14.
 */
const DRAW: Maker = (high, long) => [
  { wave: 'noise', pitch: [3000 * high, 7000], length: 0.3 * long, attack: 0.14, gain: 0.4, fall: 0.8 },
  {
    wave: 'sine',
    pitch: [2700 * high, 3100 * high],
    at: 0.16 * long,
    length: 0.5 * long,
    gain: 0.25,
    fall: 2.4,
  },
];
/**
 * Makes a maker out of a melody: `tones` are half tones above 523 hertz and may be negative,
 * `span` is the time in seconds from one note to the next.
 */
const tune =
  (tones: readonly number[], span: number): Maker =>
  (high, long) =>
    tones.flatMap((tone, i) => {
      const pitch = 523 * high * 2 ** (tone / 12);
      // Notes last 1.4 spans and so run into the next one; the last rings for 0.9 seconds.
      // `VICTORY` begins its seventh note at 0.78 and ends at 1.68 seconds.
      const length = (i === tones.length - 1 ? 0.9 : span * 1.4) * long;
      return [
        { wave: 'triangle' as const, pitch: [pitch, pitch] as const, at: i * span * long, length, gain: 0.4 },
        {
          wave: 'square' as const,
          pitch: [pitch / 2, pitch / 2] as const,
          at: i * span * long,
          length,
          gain: 0.08,
        },
      ];
    });
const VICTORY = tune([0, 4, 7, 12, 7, 12, 16], 0.13);
const DEFEAT = tune([7, 5, 3, 0, -5], 0.24);

/**
 * The keys become the paths under `sound/`, so renaming one changes where the sound is found. They
 * share that space with the keys of `PIECES` and must differ from them. Factors left out count as
 * 1.
 */
const SOUNDS: Readonly<Record<string, readonly [make: Maker, high?: number, long?: number]>> = {
  ui_click: [CLICK],
  equip: [DRAW, 0.8, 0.7],
  levelUp: [VICTORY, 1.1, 0.7],
  get: [COIN],
  new: [CHIME, 1.2],
  dig: [SCRATCH, 0.8, 1.3],
  shop: [COIN, 0.9, 1.2],
  BlacksmithWhat: [ROAR, 2.4, 0.4],
  gacha: [RISE, 1, 1.2],
  propLevelUpEx: [CHIME, 1, 1.2],
  reshape: [RISE, 1.3, 0.6],
  strengthen_success: [CHIME, 1.1, 1.1],
  strengthen_fail: [DEFEAT, 0.8, 0.4],
  atk_1: [CUT],
  atk_2: [CUT, 1.12],
  atk_3: [CUT, 0.86, 1.25],
  chargeUp: [RISE],
  Iaido: [DRAW, 1.1, 1],
  dualWielding: [CUT, 1.2, 1.2],
  seeThrough: [DRAW, 1.5, 0.7],
  devil: [ROAR, 0.8, 1.2],
  anger: [ROAR, 1.2, 0.8],
  ghost: [RISE, 0.5, 1.1],
  groundWave: [BOOM, 0.9, 0.8],
  runicPower: [CHIME, 0.7, 0.8],
  runicPower_2: [CHIME, 0.9, 0.8],
  dragonStrike: [SWISH, 0.6, 2],
  dragonStrike_2: [BOOM, 1.2, 0.9],
  ghostlyFlash: [SWISH, 1.4, 1.4],
  victory: [VICTORY],
  fail: [DEFEAT],
  rage: [ROAR],
  wakeUp: [RISE, 1.3, 0.6],
  enemyDead: [THUD, 0.7, 1.5],
  heroHit: [THUD, 1.2, 0.8],
  heroDead: [DEFEAT, 0.7, 0.7],
  openBox: [SCRATCH, 1, 0.8],
  openBox1: [CHIME, 1.1, 0.9],
  throw: [SWISH, 0.8],
  blood_vial: [DRINK],
  emergency_barrier: [RISE, 1.5, 0.6],
  blue_bottle: [DRINK, 1.25],
  lava_magic_bottle: [FIRE],
  frozen_explosive: [ICE, 0.8, 1.3],
  poisonous_and_explosive_fruit: [POISON],
  thunder_incantation_talisman: [ZAP],
  smoke_bomb: [FIRE, 1.6, 0.8],
  ghost_and_god_guidance: [RISE, 0.7, 1.2],
  curse_doll: [ROAR, 1.6, 0.5],
  curse_doll_2: [BOOM, 1.4, 0.6],
  frost_guardian_horn: [ROAR, 1.9, 0.9],
  frost_guardian_horn_2: [ICE],
  pocket_watch: [CLICK, 0.9, 2],
  pocket_watch_2: [CLICK, 0.6, 2],
  shape_shifting_potion: [DRINK, 0.9],
  shape_shifting_potion_2: [RISE, 2, 0.4],
  healing_totem: [CHIME, 0.8, 1.3],
  storm_banner: [SWISH, 0.5, 3],
  lightning_strike: [ZAP, 1.2, 1.2],
  thunderstorm: [BOOM, 1.6, 1.2],
  electric_spark: [ZAP, 1.6, 0.5],
  electric_spark_2: [ZAP, 1.8, 0.6],
  electric_chain: [ZAP, 1.3, 0.8],
  lightning_shield: [ZAP, 0.8, 0.8],
  spiritual_poisonous_snake: [POISON, 1.4, 0.7],
  spiritual_poisonous_snake_2: [POISON, 1.2, 1],
  explosive: [BOOM, 1.2, 0.8],
  self_exploding_skeleton: [BOOM, 1.5, 0.7],
  numbness: [ZAP, 0.7, 0.6],
  petrify: [SCRATCH, 0.5, 1.6],
  freeze: [ICE],
  crushed_ice: [ICE, 1.3, 0.8],
  bossAppear: [ROAR, 0.7, 1.5],
  longfa: [RISE, 0.8, 1.2],
  longyin: [ROAR, 1.4, 1.4],
  boom: [BOOM],
  yaodao_chuqiao: [DRAW],
  yaodao_atk1: [CUT, 0.9, 1.1],
  yaodao_atk2: [CUT, 1, 1.1],
  yaodao_atk3: [CUT, 1.1, 1.1],
  yaodao_atk4: [CUT, 1.2, 1.1],
  yaodao_atk5: [CUT, 0.7, 1.5],
};

function samplesOf([make, high = 1, long = 1]: readonly [
  make: Maker,
  high?: number,
  long?: number,
]): Float32Array {
  const voices = make(high, long);
  // The voice that ends last decides, which need not be the one listed last. A plain `CUT` ends
  // with its second noise at 0.07 + 0.12 = 0.19 seconds. A maker has to return at least one voice,
  // or the maximum is minus infinity.
  const length = Math.max(...voices.map((voice) => (voice.at ?? 0) + voice.length));
  // `addVoice` stops at the end of the buffer, so it must be long enough beforehand. The extra
  // 0.02 seconds leave a little silence after the last voice.
  const samples = new Float32Array(Math.ceil((length + 0.02) * RATE));
  for (const voice of voices) addVoice(samples, voice);
  return samples;
}

/** Played only when the data is read: most tests know that there are sounds, and never hear one. */
const soundOf = (name: string, samples: () => Float32Array, loudness: number): PackedResource => ({
  path: `sound/${name}`,
  kind: 'sound',
  // Nothing is kept: each read plays and packs the sound again, with the same result because the
  // noise is seeded. Spreading the resource into another object reads it as well.
  get data() {
    return flac(leveled(samples(), loudness));
  },
});

export function packSounds(): PackedResource[] {
  return [
    ...Object.entries(SOUNDS).map(([name, sound]) =>
      soundOf(name, () => samplesOf(sound), name === 'ui_click' ? 0.4 : 0.7),
    ),
    ...Object.entries(PIECES).map(([name, piece]) => soundOf(name, () => play(piece), 0.45)),
  ];
}
