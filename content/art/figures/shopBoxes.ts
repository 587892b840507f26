/*
 * Describes a shop box and the light around it as two separate figures. Both have an idle and an
 * open clip and a skin called normal2, which swaps the chest's parts but changes nothing in the
 * light. The open clips are tuned to each other: beam, rays and sparks stay at zero size until
 * 0.55 and burst out after it, so a change of timing in one needs the same change in the other.
 */
import { range } from '../../../src/config/enumerations';
import { box, line, oval, part, path, shade, shine, soft } from '../drawing';
import { glint, turned } from '../iconKit';
import type { Step } from '../motion';
import type { ThingPlan } from '../thing';

/**
 * Both colourings come from here, which keeps the part names equal, as a skin that replaces parts
 * by name needs.
 */
function chest(body: string, metal: string, jewel: string): ThingPlan['parts'] {
  return {
    beam: part(
      [-150, -200, 300, 210],
      soft(
        path('M-100,0 L-144,-170 L-60,-110 L0,-196 L60,-110 L144,-170 L100,0Z', '#fff2a8', 'opacity=".55"') +
          path('M-70,0 L-76,-90 L0,-130 L76,-90 L70,0Z', '#fff', 'opacity=".8"'),
      ),
    ),
    chest: part(
      [-130, -126, 260, 134],
      box(-116, -118, 232, 116, 14, body) +
        shade('M-114,-44 H114 V-4 H-114Z', 0.22) +
        line('M-84,-78 H84 M-84,-44 H84', '#00000040', 3) +
        path('M-116,-118 H-84 V0 H-116Z M84,-118 H116 V0 H84Z', metal) +
        box(-124, -22, 248, 24, 8, metal) +
        path('M-32,-118 H32 V-74 L0,-50 L-32,-74Z', metal) +
        path('M0,-108 L17,-88 L0,-66 L-17,-88Z', jewel) +
        shine('M0,-104 V-88 H-13Z', 0.7),
      5,
    ),
    lid: part(
      [-130, -96, 260, 106],
      path('M-118,0 C-118,-60 -90,-86 -50,-86 H50 C90,-86 118,-60 118,0Z', body) +
        shine('M-76,-40 C-70,-64 -56,-74 -36,-74 H50 C0,-66 -50,-60 -76,-40Z', 0.3) +
        path(
          'M-118,0 C-118,-44 -102,-72 -72,-83 C-84,-60 -86,-30 -86,0Z M118,0 C118,-44 102,-72 72,-83 C84,-60 86,-30 86,0Z',
          metal,
        ) +
        box(-124, -18, 248, 22, 8, metal) +
        oval(0, -46, 20, 20, metal) +
        oval(0, -46, 11, 11, jewel),
      5,
    ),
  };
}

/**
 * Hides the beam by shrinking it to nothing. The steps before the burst repeat it so that no light
 * shows while the chest shakes.
 */
const DARK = { beam: { wide: 0, high: 0 } };
/**
 * The lid first flies up to 124 with a turn of 16, at 0.75, and then drops back to this.
 */
const OPEN = { lid: { y: 96, x: -14, turn: 12 } };

export const RUNE_CHEST = chest('#6b43a8', '#dfe6f5', '#ff6f91');

export const SHOP_BOX: ThingPlan = {
  joints: { chest: [0, 0], beam: [0, 110, 'chest'], lid: [0, 116, 'chest'] },
  parts: chest('#2f78c4', '#f5c04a', '#6ff0e0'),
  skins: { normal2: RUNE_CHEST },
  clips: {
    idle: [[0, DARK]],
    open: [
      [0, DARK],
      [0.12, { ...DARK, chest: 5 }],
      [0.24, { ...DARK, chest: -6 }],
      [0.36, { ...DARK, chest: 6 }],
      [0.55, { ...DARK, chest: { high: 0.84, wide: 1.1 } }],
      [
        0.75,
        { lid: { y: 124, x: -14, turn: 16 }, chest: { high: 1.08 }, beam: { wide: 1.2, high: 1.3 } },
        'settle',
      ],
      [1, OPEN],
    ],
  },
  shadow: 300,
};

/**
 * Spreads copies evenly over the circle: 12 rays stand 30 degrees apart and 5 groups of sparks 72.
 */
const around = (count: number, svg: string): string =>
  range(1, count)
    .map((i) => turned((360 * i) / count, svg))
    .join('');
const GONE = { wide: 0, high: 0 };
/**
 * The rays turn 15 degrees in each half, at an even speed. The sparks merely swell and shrink,
 * since they would need 72 degrees to look the same again.
 */
const TURNING: readonly Step[] = [
  [0, {}],
  [0.5, { rays: 15, sparks: { wide: 1.1, high: 1.1 } }, 'even'],
  [1, { rays: 30 }, 'even'],
];

/** It has twelve rays, so a turn of 30 degrees can repeat without a jump. */
export const SHOP_BOX_LIGHT: ThingPlan = {
  joints: { rays: [0, 0], sparks: [0, 0] },
  parts: {
    rays: part(
      [-240, -240, 480, 480],
      soft(
        '<radialGradient id="boxRays" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="236"><stop offset="0" stop-color="#ffe39a" stop-opacity=".8"/><stop offset="1" stop-color="#ffb866" stop-opacity="0"/></radialGradient>' +
          around(12, path('M0,0 L-32,-234 H32Z', 'url(#boxRays)')),
      ),
    ),
    sparks: part([-220, -220, 440, 440], around(5, glint(60, -190, 1.6) + glint(-30, -150))),
  },
  skins: { normal2: {} },
  clips: {
    idle: TURNING,
    open: [
      [0, { rays: GONE, sparks: GONE }],
      [0.55, { rays: GONE, sparks: GONE }],
      [0.8, { rays: { turn: -10, wide: 1.3, high: 1.3 }, sparks: { wide: 1.2, high: 1.2 } }, 'settle'],
      [1, {}],
    ],
  },
};
