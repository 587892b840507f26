/*
 * Draws the bosses and gathers each into a plan for fighterForm. All start from HUGE, and most
 * change a few joints or the scale to suit their shape. None has manners of its own, so they move
 * by the usual clips, with a weapon or claws hanging at the grip of the front arm. What they carry
 * on the back is drawn as tail2, which lies behind all other parts and leans with the torso.
 */
import { box, line, oval, part, path, shade, shine } from '../drawing';
import type { FighterPlan } from '../fighter';
import {
  BONE,
  barrel,
  belt,
  claws,
  darker,
  eyes,
  GOLD,
  HUGE,
  head,
  limb,
  limbs,
  STEEL,
  spots,
} from './monsterParts';

// ---- 铁钩熊屠 ----

const BEAR = '#4f3c3a';

/**
 * The weapon is drawn around the grip at (0, 0): its handle runs from 36 above to 16 below, so the
 * hand closes on it, and the hook rises from there. The steel is painted after the handle and
 * hides its upper end.
 */
export const BUTCHER: FighterPlan = {
  build: HUGE,
  parts: {
    head: head(
      BEAR,
      oval(-20, -51, 12, 12, BEAR) +
        oval(22, -52, 11, 11, BEAR) +
        spots('#b98678', [-20, -53, 6], [23, -54, 5]),
      eyes('#ff5a4a') +
        line('M-27,-38 L31,-44', '#d9433f', 6) +
        line('M-2,-38 L8,-16', '#d8a090', 2.6) +
        oval(22, -8, 18, 13, '#c9a482') +
        oval(30, -15, 7, 5, '#2c1b2b') +
        path('M12,-3 L34,-3 L31,4 L28,-1 L18,-1 L15,5Z', '#fff', 'stroke-width="2"'),
    ),
    body: barrel(
      BEAR,
      BEAR,
      path('M-6,-42 L26,-42 C40,-24 46,0 38,20 L-12,22 C-18,0 -14,-24 -6,-42Z', '#ece2d0') +
        spots('#b8343c', [8, -14, 7], [20, 4, 5], [0, 8, 3], [24, -22, 3]) +
        line('M-41,-8 C-30,-3 -22,-2 -14,-2', '#b9c4d2', 5),
    ),
    weapon: part(
      [-16, -92, 58, 112],
      box(-4, -36, 9, 52, 3, '#6b4230') +
        line('M-3,-8 L5,-4 M-3,-16 L5,-12 M-3,-24 L5,-20', '#b9c4d2', 3) +
        path(
          'M-6,-30 L-6,-60 C-14,-72 -4,-88 14,-87 C36,-84 42,-58 30,-36 C28,-58 24,-72 13,-73 C4,-72 7,-64 7,-56 L7,-30Z',
          STEEL,
        ),
    ),
    ...limbs(BEAR, '#b9c4d2', '#7c3440', '#2f2426'),
  },
};

// ---- 玄甲龟将 ----

const SCALY = '#6fae7c';
/**
 * One colour for the shell on the back, the helmet and the sides of the chest, so that they look
 * like one suit of armour.
 */
const SHELL = '#35606e';

/**
 * The shell is the tail2 part, pinned at [-22, 24] on the torso. It therefore shows past the back,
 * stays behind the limbs, and rocks a little whenever a pose turns tail2. The helmet is painted
 * after the eyes and the face, so moving the eyes up would put them beneath its rim. undefined in
 * the call of eyes keeps their usual colour while the height is still given.
 */
export const TURTLE: FighterPlan = {
  build: { ...HUGE, neck: 40, tail2: [-22, 24], scale: 1.6 },
  parts: {
    tail2: part(
      [-58, -54, 100, 108],
      path('M-30,-34 L-44,-48 L-16,-42Z M-40,-6 L-55,-12 L-38,-24Z M-36,22 L-53,22 L-41,6Z', BONE) +
        oval(-2, 0, 40, 47, SHELL) +
        line(
          'M-26,-14 L-10,-24 L6,-14 L6,10 L-10,20 L-26,10Z M-10,-24 L-10,-44 M-26,-14 L-38,-18 M-26,10 L-38,16 M-10,20 L-10,44',
          '#7fd0c8',
          2.6,
        ),
    ),
    head: head(
      SCALY,
      path('M-2,-62 C-6,-84 -30,-92 -44,-72 C-30,-76 -18,-72 -10,-58Z', '#e0483e'),
      eyes(undefined, -24) +
        path('M8,-12 C20,-18 38,-16 42,-6 C36,6 16,8 6,0Z', '#d8d08a') +
        line('M10,-5 L38,-5', '#2c1b2b', 2.2) +
        path('M14,5 L20,21 L28,4Z', '#fff') +
        path('M-34,-14 C-40,-72 34,-74 36,-34 L-10,-34 L-14,-10Z', SHELL) +
        line('M-12,-35 L35,-35', GOLD, 5) +
        oval(10, -47, 6, 6, GOLD),
    ),
    body: barrel(
      SHELL,
      '#e6d48a',
      line('M-7,-26 L32,-26 M-8,-12 L37,-12 M14,-41 L15,0', '#a8924c', 2.4) + belt('#7c3440'),
    ),
    weapon: part(
      [-28, -94, 56, 124],
      box(-4, -50, 8, 76, 3, '#5a3630') +
        path(
          'M0,-91 L7,-80 L21,-79 L18,-68 L25,-58 L13,-52 L0,-42 L-13,-52 L-25,-58 L-18,-68 L-21,-79 L-7,-80Z',
          BONE,
        ) +
        oval(0, -66, 17, 17, GOLD) +
        shine('M-10,-70 C-8,-78 2,-80 8,-76 C0,-76 -6,-74 -10,-70Z', 0.7),
    ),
    ...limbs(SCALY, GOLD, SCALY, darker(SCALY)),
  },
};

// ---- 赤焰火蜥 ----

const BASALT = '#70404e';

/**
 * The muzzle is built from the inside out: the glowing lower jaw, the upper jaw over it, then
 * teeth, nostril and eyes. Painted in another order, the upper jaw would hide the teeth. On the
 * tail the flames come first, so its dark flesh covers their roots.
 */
export const FIRE_DRAKE: FighterPlan = {
  build: { ...HUGE, neck: 38, tail2: [-28, 0], scale: 1.55 },
  parts: {
    tail2: part(
      [-60, -46, 72, 64],
      path('M-42,-30 L-30,-36 L-32,-16 L-18,-26 L-16,-8 L-4,-22 L2,-8 L-40,0Z', '#ffb03a') +
        path('M8,-16 C-16,-4 -38,-10 -46,-40 C-60,-8 -36,20 8,12Z', BASALT),
    ),
    head: head(
      BASALT,
      path('M-16,2 L-48,0 L-34,-14 L-54,-28 L-34,-34 L-46,-58 L-18,-48Z', '#ffb03a') +
        path('M-10,-50 L-30,-80 L2,-56Z M10,-54 L0,-82 L22,-50Z', '#40283a'),
      path('M4,-8 L54,-6 C50,8 20,14 4,4Z', '#ff8a3a') +
        path('M6,-22 C24,-28 52,-26 58,-16 L58,-6 L8,-5Z', BASALT) +
        path('M20,-5 L23,3 L27,-5Z M33,-5 L36,3 L40,-5Z M46,-6 L49,2 L52,-6Z', '#fff', 'stroke-width="1.8"') +
        spots('#40283a', [50, -17, 2.6]) +
        eyes(undefined, -32),
    ),
    body: barrel(
      BASALT,
      '#ff8a3a',
      line('M-5,-28 L30,-28 M-8,-16 L36,-16 M-6,-4 L37,-4', '#ffe08a', 2.4) +
        spots('#ff8a3a', [-28, -22, 4], [-30, -6, 5], [-20, -34, 3]),
    ),
    weapon: claws('#40283a', 30),
    ...limbs(BASALT, '#40283a', BASALT, '#40283a'),
  },
};

// ---- 撼地穿山甲 ----

const PLATE = '#b8823c';
/**
 * The bare skin of face and belly; whatever is armoured takes PLATE.
 */
const HIDE = '#e2b890';
/** A ring of plates, which is the wheel that the beast becomes. */
const plates = (count: number, radius: number, color: string): string =>
  Array.from(
    { length: count },
    (_, i) =>
      `<g transform="rotate(${(360 * i) / count})">${path(`M-12,${14 - radius} L-15,${-radius - 6} C0,${-radius - 4} 14,${4 - radius} 14,${16 - radius}Z`, color, 'stroke-width="2.4"')}</g>`,
  ).join('');

/**
 * The back is a disc with two rings of plates: twelve around the outside, 30 degrees apart, and
 * eight further in, 45 degrees apart. The outer plates begin about 30 from the centre and the
 * inner ones reach 36, so the inner ring, painted later, covers the seam. The scales on the head
 * run from the nape to the brow, each over the one before. weaponB gives the back arm claws too,
 * and as no spare is named they show in every clip.
 */
export const PANGOLIN: FighterPlan = {
  build: { ...HUGE, neck: 42, shoulder: [14, -14, 26], tail2: [-10, 22], scale: 1.6 },
  parts: {
    tail2: part(
      [-58, -58, 116, 116],
      oval(0, 0, 43, 43, darker(PLATE)) + plates(12, 46, PLATE) + plates(8, 30, '#d8a04c'),
    ),
    head: head(
      HIDE,
      '',
      path('M12,-22 C30,-26 52,-12 60,0 C46,8 22,8 8,0Z', HIDE) +
        oval(58, -1, 5, 4.4, '#5a3630') +
        eyes('#fff', -24) +
        [
          [-24, -14],
          [-26, -32],
          [-14, -46],
          [2, -50],
          [18, -46],
        ]
          .map(([x, y]) =>
            path(
              `M${x + 12},${y + 9} L${x - 14},${y - 12} C${x + 4},${y - 16} ${x + 16},${y - 6} ${x + 12},${y + 9}Z`,
              PLATE,
            ),
          )
          .join(''),
    ),
    body: part(
      [-18, -48, 52, 66],
      oval(8, -15, 21, 29, HIDE) + line('M-6,-24 L24,-24 M-8,-12 L26,-12 M-4,0 L22,0', darker(HIDE), 2.4),
    ),
    weapon: claws(BONE, 40),
    weaponB: claws(darker(BONE), 40),
    ...limbs(PLATE, darker(PLATE), PLATE, '#5a3630'),
  },
};

// ---- 平天牛魔 ----

const OX = '#3f4262';

/**
 * The cloak is tail2, hung at [-22, 36] high on the back, so it swings behind the body as a tail
 * would. On the blade a dark strip follows the steel and the red studs sit on that strip; the
 * guard comes last and covers the joint between blade and handle. The ring is likewise painted
 * after the muzzle, so it hangs in front of it. The scale of 1.75 enlarges all of this with the
 * joints, so the drawings keep the size of the others.
 */
export const BULL: FighterPlan = {
  build: { ...HUGE, tail2: [-22, 36], scale: 1.75 },
  parts: {
    tail2: part(
      [-56, -20, 78, 92],
      path('M18,-12 C-14,-18 -42,12 -51,62 L-36,52 L-28,66 L-16,52 L-4,62 L6,40Z', '#c2303a') +
        shade('M8,-12 C-14,-8 -40,16 -51,62 L-38,54 C-32,28 -14,8 12,0Z'),
    ),
    head: head(
      OX,
      path(
        'M-20,-34 C-54,-36 -60,-68 -40,-88 C-42,-64 -30,-54 -12,-52Z M26,-34 C58,-38 62,-68 44,-88 C46,-66 36,-54 18,-52Z',
        BONE,
      ) + path('M-14,-50 L-8,-68 L2,-58 L10,-70 L18,-50Z', '#e0483e'),
      eyes('#ff5a4a', -30) +
        line('M-5,-40 L9,-34 M30,-38 L18,-34', '#1f2038', 4) +
        oval(17, -7, 22, 14, '#9a86a0') +
        spots('#2c1b2b', [10, -9, 3.6], [27, -9, 3.6]) +
        limb('M11,-4 C6,16 32,16 27,-4', GOLD, 2),
    ),
    body: barrel(
      OX,
      OX,
      path('M-30,-46 L30,-46 L41,-18 C16,-6 -16,-6 -40,-18Z', GOLD) +
        oval(10, -24, 10, 10, '#c2303a') +
        shine('M-24,-40 L-6,-40 L-28,-22Z', 0.4) +
        belt('#2b2438'),
    ),
    weapon: part(
      [-22, -120, 58, 144],
      box(-4, -18, 9, 38, 3, '#5a3630') +
        path('M-9,-20 L-12,-96 L30,-116 C34,-84 24,-48 14,-20Z', STEEL) +
        path('M-9,-20 L-12,-96 L2,-102 L0,-20Z', '#5d5670') +
        spots('#ff5a4a', [-5, -84, 3], [-5, -66, 3], [-4, -48, 3]) +
        box(-17, -24, 38, 9, 3, GOLD),
    ),
    ...limbs(OX, GOLD, '#2b2438', '#1f1a28'),
  },
};
