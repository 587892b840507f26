/*
 * Turns two tables into packed resources: glow clips become skeletons, and lists of sparks become
 * prefabs. packHudLights is the way in: it sends the rows of LIGHTS through skeletonOf and wraps
 * the rows of SPARKS in records with a child node per particle form. No picture is drawn here; a
 * skeleton names its pictures by a path made from theme and part. The key of a row becomes the
 * path of the resource.
 */
import type { ParticleForm } from '../../../src/platform/engine/ParticleSystem';
import type { AnimationForm, Key, SkeletonForm } from '../../../src/platform/engine/SkeletonData';
import { skeletonId } from '../../battle/skeletons';
import type { PackedResource } from '../../PackedResource';
import { recordsOf } from '../../scenes';
import { themePictures } from '../effectForm';
import type { EffectPart, Theme } from '../effectParts';

/** One picture of the effects that swells and fades; the values are spread evenly over the clip. */
interface Light {
  theme: Theme;
  /**
   * Joined to the theme's folder as the picture's path, so the theme must have a picture of this
   * name.
   */
  part: EffectPart;
  /**
   * Size before scaling: 900 by 170 at scale 1.1 shows as 990 by 187.
   */
  size: readonly [width: number, height: number];
  seconds: number;
  /**
   * Needs two values or more, because the times of the keys divide by the length less one; a
   * single value would give 0 / 0, which is NaN. It may differ in length from alpha.
   */
  scale: readonly number[];
  alpha: readonly number[];
}

/**
 * Both lists end on the value they begin with, so the clip can repeat without a jump.
 */
const pulse = (theme: Theme, ...size: [number, number]): Light => ({
  theme,
  part: 'glow',
  size,
  seconds: 0.9,
  scale: [1, 1.1, 1],
  alpha: [0.65, 1, 0.65],
});

/** Path of a skeleton → its clips. */
const LIGHTS: Readonly<Record<string, Readonly<Record<string, Light>>>> = {
  '2d/spine/boss_kuangbao_d/boss_kuangbao': { idle: pulse('fire', 900, 170) },
  '2d/spine/w_boss01_xuetiao_d/w_boss01_xuetiao': { idle: pulse('blood', 900, 170) },
  '2d/spine/ui_qiren_d/ui_qiren': {
    bai: pulse('base', 96, 96),
    huang: pulse('gold', 96, 96),
    hong: pulse('blood', 104, 104),
    jin: pulse('fire', 124, 124),
  },
  '2d/spine/ui_shuaxin_d/ui_shuaxin': {
    skill: {
      theme: 'gold',
      part: 'glow',
      size: [240, 260],
      seconds: 0.4,
      scale: [0.5, 1, 1.1],
      alpha: [1, 0.6, 0],
    },
  },
};

interface Sparks extends Partial<ParticleForm> {
  /**
   * Position of the child node, split off before the other fields go on as the particle form. The
   * strips of 517_ui_qianghua, at x -70 and 70 and at y 77 and -81, frame a card whose middle is
   * (0, -2).
   */
  at?: readonly [x: number, y: number];
}

/** One side of a prop's card, whose picture stays free. */
const edge = (x: number, y: number, ...spread: [x: number, y: number]): Sparks => ({
  at: [x, y],
  spread,
  rate: 20,
  speed: [4, 16],
  life: [0.5, 0.9],
  size: [24, 8],
  color: ['#ffe27aff', '#ff6a2f00'],
});

/** Path of a prefab → its sparks. */
const SPARKS: Readonly<Record<string, readonly Sparks[]>> = {
  '2d/animNode/prefab/517_ui_qianghua': [
    edge(-70, -2, 2, 78),
    edge(70, -2, 2, 78),
    edge(0, 77, 70, 2),
    edge(0, -81, 70, 2),
  ],
  '2d/animNode/prefab/517_dj_16': [
    {
      rate: 120,
      duration: 0.2,
      speed: [90, 170],
      life: [0.35, 0.6],
      size: [22, 4],
      color: ['#ffffffff', '#86c8ff00'],
    },
  ],
};

/**
 * Each clip gets a slot of its own name, and the slots share one root bone, whose scale the clips
 * drive.
 */
function skeletonOf(path: string, clips: Readonly<Record<string, Light>>): SkeletonForm {
  const lights = Object.entries(clips);
  const animations = lights.map(([name, { seconds, scale, alpha }]): AnimationForm => {
    // Spreads the values from 0 to the clip's end: three values over 0.9 seconds get the times 0,
    // 0.45 and 0.9.
    const keys = (values: readonly number[]): Key[] =>
      values.map((value, i) => [(seconds * i) / (values.length - 1), value]);
    return {
      name,
      duration: seconds,
      bones: { root: { scaleX: keys(scale), scaleY: keys(scale) } },
      slots: { [name]: { alpha: keys(alpha) } },
    };
  });
  // The outer names must match the slots and the inner name light must match their attachment, or
  // the slot finds no picture.
  const attachments = Object.fromEntries(
    lights.map(([name, { theme, part, size }]) => [
      name,
      { light: { picture: `${themePictures(theme)}/${part}`, width: size[0], height: size[1] } },
    ]),
  );
  // Slots start at alpha 0 and a clip has keys for its own slot alone, so the four colours of
  // ui_qiren do not show together at rest.
  return {
    id: skeletonId(path),
    bones: [{ name: 'root' }],
    slots: lights.map(([name]) => ({ name, bone: 'root', attachment: 'light', alpha: 0 })),
    skins: [{ name: 'normal', attachments }],
    animations,
  };
}

/** The effects that the widgets of the battle's screen carry. */
export function packHudLights(): PackedResource[] {
  return [
    ...Object.entries(LIGHTS).map(
      ([path, clips]): PackedResource => ({ path, kind: 'skeleton', data: skeletonOf(path, clips) }),
    ),
    ...Object.entries(SPARKS).map(
      ([path, systems]): PackedResource => ({
        path,
        kind: 'prefab',
        data: recordsOf({
          name: 'sparks',
          components: { Transform2D: {} },
          children: systems.map(({ at, ...form }, i) => ({
            name: `sparks${i}`,
            at,
            components: { Transform2D: {}, ParticleSystem: { form } },
          })),
        }),
      }),
    ),
  ];
}
