/*
 * Plans six large bosses in the same shape: a skeleton, a picture for each slot and sometimes a
 * manner of attack. Five spread HUGE and the fox spreads BUILD, each with its own scale from 1.6
 * to 1.8. Where the shared makers suit a body they are fed colours; where they don't, the part is
 * drawn here by hand. Far limbs made here repeat the near ones with darkened colours, and in each
 * string the order of the shapes is the order of depth.
 */
import { box, INK, line, oval, part, path, shade, shine, soft } from '../drawing';
import type { FighterPlan } from '../fighter';
import {
  BONE,
  BUILD,
  barrel,
  belt,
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
import { ribcage, skullFace } from './spirits';

/** Grows out of the face, so its outline is open there. */
const snout = (d: string, color: string): string => soft(path(d, color)) + line(d, INK);

// ---- 翻江鳄霸 ----

const CROC = '#5c8f5a';

/**
 * The lower jaw is drawn first, then the upper jaw over it, then the teeth across the gap. Both
 * jaws are open paths whose ends lie at x 0 to 4, inside the face: the fill closes itself there
 * but no ink is drawn, so the snout runs into the head. Closing either path with Z would put a
 * line down the cheek. In the tail, the spikes come before the flesh, which covers their bases.
 */
export const CROCODILE: FighterPlan = {
  build: { ...HUGE, neck: 40, tail2: [-26, 6], scale: 1.6 },
  parts: {
    tail2: part(
      [-78, -50, 92, 72],
      path('M-30,-12 L-38,-30 L-48,-14Z M-16,-14 L-20,-32 L-32,-16Z M-46,-24 L-60,-38 L-62,-18Z', '#3c6a48') +
        path('M10,-18 C-14,-12 -40,-8 -56,-44 C-74,-24 -60,18 10,14Z', CROC) +
        shade('M-56,-44 C-74,-24 -60,18 10,14 L10,4 C-30,8 -54,-8 -56,-44Z'),
    ),
    head: head(
      CROC,
      path('M-14,-50 L-22,-68 L-2,-56Z M-26,-34 L-44,-44 L-28,-22Z', '#3c6a48'),
      snout('M4,-8 L60,-6 C58,8 20,14 4,6', '#d8cf94') +
        snout('M0,-27 C20,-30 36,-24 48,-26 C58,-30 68,-20 64,-8 L4,-6', CROC) +
        path(
          'M14,-7 L18,4 L22,-7Z M28,-7 L32,4 L36,-7Z M42,-7 L46,4 L50,-7Z M55,-7 L58,3 L61,-7Z',
          '#fff',
          'stroke-width="1.8"',
        ) +
        spots('#2f5238', [57, -20, 3]) +
        eyes('#ffb03a', -34) +
        path('M-28,-40 C-10,-58 20,-58 34,-44 L32,-38 C14,-46 -8,-46 -28,-32Z', '#3f5f9a'),
    ),
    body: barrel(CROC, '#e0d490', line('M-7,-28 L32,-28 M-8,-14 L38,-14', '#b0a05c', 2.4) + belt('#3f5f9a')),
    weapon: part(
      [-42, -106, 84, 132],
      box(-4, -62, 9, 86, 3, '#6b7684') +
        path(
          'M-5,-64 L-5,-82 C-22,-80 -30,-70 -32,-58 L-40,-66 C-38,-90 -20,-98 0,-98 C20,-98 38,-90 40,-66 L32,-58 C30,-70 22,-80 5,-82 L5,-64Z',
          STEEL,
        ) +
        box(-18, -36, 37, 8, 3, '#8a94a4') +
        shine('M-26,-84 C-18,-94 10,-96 22,-90 C8,-92 -12,-90 -22,-80Z', 0.7),
    ),
    ...limbs(CROC, '#3f5f9a', '#4a5a7c', '#3c6a48'),
  },
};

// ---- 霜牙白猿 ----

const FLEECE = '#eaf2fa';
/**
 * Also goes to the limbs and, darkened, to the far fist, so one change recolours them together.
 */
const ICE = '#8fd8ff';
/**
 * The ice starts at about y 22 while the fur runs down to 34, and being drawn later it hides the
 * fur's lower edge. The white glints are fixed and don't follow the colours passed in, so they are
 * equally bright on both arms.
 */
const icyFist = (fur: string, ice: string) =>
  part(
    [-28, -18, 58, 80],
    path(
      'M-14,-4 C-12,-16 13,-16 15,-4 C18,8 18,18 15,28 L20,24 L16,34 L-14,34 L-18,24 L-14,28 C-18,14 -16,4 -14,-4Z',
      fur,
    ) +
      path('M-20,34 L-14,24 L0,28 L14,22 L22,36 L20,52 L6,60 L-12,58 L-22,48Z', ice) +
      soft(path('M-14,32 L0,30 L-4,50 L-16,46Z M6,30 L14,28 L16,38 L8,44Z', '#fff', 'fill-opacity=".6"')),
  );

/**
 * As with any plan that brings its own arms, the limbs must be spread before armF and armB, or
 * their arms would replace the icy fists. The fangs are drawn after the mouth and point upwards:
 * they start near y 4 and end at -16, six units above the mouth's upper edge at -10, so they
 * overlap the face.
 */
export const YETI: FighterPlan = {
  build: { ...HUGE, shoulder: [24, -24, 30], scale: 1.7 },
  parts: {
    ...limbs(FLEECE, ICE, '#c8d8e8', '#7c94b4'),
    head: head(
      FLEECE,
      path(
        'M-26,-10 L-44,-8 L-34,-20 L-50,-30 L-32,-34 L-40,-54 L-20,-50 L-14,-70 L0,-56 L12,-72 L20,-52 L34,-56 L30,-36Z',
        FLEECE,
      ),
      path('M-4,-36 C6,-44 28,-44 34,-34 L36,-8 C28,6 4,6 -2,-6Z', '#6f8fc0') +
        eyes('#ffe08a', -28) +
        line('M-4,-38 L12,-32 M34,-38 L20,-33', '#dfeaf6', 5) +
        spots('#2c3a5c', [14, -17, 2.6], [22, -17, 2.6]) +
        path('M4,-10 L32,-10 L28,2 L8,2Z', '#2c2440') +
        path('M6,4 L8,-16 L14,2Z M24,2 L29,-16 L32,4Z', '#fff', 'stroke-width="2.2"'),
    ),
    body: barrel(
      FLEECE,
      '#c8d8e8',
      line('M-34,-20 L-28,-12 L-34,-4 M-4,-40 L2,-32 L8,-40 L14,-32 L20,-40', '#a8bcd4', 3) + belt('#5a4a7c'),
    ),
    armF: icyFist(FLEECE, ICE),
    armB: icyFist(darker(FLEECE), darker(ICE)),
  },
};

// ---- 九尾雪狐 ----

const FOX = '#f8f4fa';
/**
 * Inner ears, face marks and the robe's collar share this.
 */
const BLUSH = '#e0486a';
/**
 * One tail, drawn upright from the origin with its tip at (-4, -92), then scaled and turned about
 * that origin. Negative turns lean to the left: at -100 degrees and size 0.92 the tip lands near
 * (-83, 18). The frame of the part that holds the tails must contain wherever the tips land.
 */
const brush = (turn: number, size: number): string =>
  `<g transform="rotate(${turn}) scale(${size})">${path('M0,6 C-20,-14 -26,-52 -4,-92 C18,-56 16,-16 8,6Z', FOX)}${path('M-18,-56 C-16,-70 -10,-82 -4,-92 C4,-80 10,-68 11,-56 L4,-62 L-4,-54 L-10,-62Z', '#8a9cf0', 'stroke-width="2"')}</g>`;
/** A folded fan of steel, opened. */
const fan = part(
  [-46, -66, 92, 86],
  path('M0,10 L-42,-34 C-24,-62 24,-62 42,-34Z', '#7c5cc8') +
    line('M0,10 L-24,-50 M0,10 L0,-56 M0,10 L24,-50', '#e8dcff', 2.6) +
    line('M-42,-34 C-24,-62 24,-62 42,-34', STEEL, 6) +
    oval(0, 10, 5, 5, GOLD),
);

/**
 * Eight smaller tails and a full-sized one at -52 make nine. The list goes from the outside
 * inwards, by turns left and right, so that inner tails cover outer ones, and the big one lies on
 * top. Sorting it would change the overlaps. The arrow function around brush matters too: passed
 * straight to map, brush would take the index as its size, and the first tail would shrink to
 * nothing.
 */
export const FOX_SPIRIT: FighterPlan = {
  build: { ...BUILD, hip: 38, neck: 36, shoulder: [13, -14, 24], tail2: [-10, 8], scale: 1.6 },
  parts: {
    tail2: part(
      [-104, -98, 160, 130],
      [-100, 22, -82, 6, -64, -46, -28, -12].map((turn) => brush(turn, 0.92)).join('') + brush(-52, 1),
    ),
    head: head(
      FOX,
      path('M-24,-38 L-30,-88 L2,-54Z M6,-54 L28,-90 L32,-38Z', FOX) +
        soft(path('M-21,-48 L-25,-74 L-8,-54Z M14,-54 L26,-76 L27,-46Z', BLUSH)) +
        path('M-26,-26 L-44,-10 L-30,-8 L-36,6 L-12,4Z', FOX),
      snout('M16,-17 C26,-18 38,-14 46,-8 C38,2 22,5 12,4', FOX) +
        spots('#2c1b2b', [45, -9, 4]) +
        path('M-4,-28 L8,-22 L-2,-20Z M30,-28 L19,-22 L29,-20Z', '#ffb03a', 'stroke-width="2.2"') +
        soft(path('M10,-50 L15,-40 L10,-32 L6,-40Z M-14,-20 L-4,-16 L-14,-13Z', BLUSH)) +
        line('M18,-3 L32,-5', '#2c1b2b', 2),
    ),
    body: part(
      [-36, -46, 74, 76],
      path('M-16,-38 C-22,-20 -20,-8 -30,22 C-10,30 14,30 32,20 C22,-8 24,-22 16,-38Z', '#5a4aa8') +
        shade('M-16,-38 C-22,-20 -20,-8 -30,22 L-14,26 C-12,0 -14,-20 -8,-38Z') +
        path('M-8,-38 L4,-20 L16,-38 L22,-34 L6,-10 L-14,-36Z', BLUSH) +
        path('M-20,-8 C-6,-2 12,-2 24,-8 L26,2 C12,8 -8,8 -22,2Z', GOLD) +
        line('M-28,20 C-10,28 14,28 30,18', '#e8dcff', 3),
    ),
    ...limbs(FOX, '#5a4aa8', '#7c6cc8', FOX),
    weapon: fan,
    weaponB: fan,
  },
};

// ---- 熔岩巨像 ----

const BASALT = '#5c4a58';
/**
 * Crown, mouth, chest and joints glow in this. The pale hearts of the fire are written separately
 * and must be matched by hand.
 */
const MAGMA = '#ff8a2a';
/**
 * Two stones with fire between them. The glow spans y 6 to 26 and is drawn over the upper stone
 * but under the lower slab, which begins at 20 to 24, so it shows as a hot elbow with no gap. The
 * cracks go on last.
 */
const slabArm = (stone: string, glow: string) =>
  part(
    [-28, -20, 58, 84],
    path('M-18,-8 L0,-18 L18,-8 L16,8 L-14,10Z', stone) +
      path('M-10,8 L12,6 L12,26 L-8,26Z', glow) +
      path('M-20,24 L16,20 L24,38 L18,56 L-8,60 L-24,48Z', stone) +
      line('M-14,36 L0,42 L-4,54 M0,42 L14,36', glow, 3),
  );
/**
 * Here the glow comes first and the stone covers its lower end, from about y 7 to 12. Without that
 * overlap a gap could open between them.
 */
const slabLeg = (stone: string, glow: string) =>
  part(
    [-22, -10, 46, 50],
    path('M-12,-8 L12,-8 L10,12 L-10,12Z', glow) + path('M-16,8 L14,6 L20,35 L-18,35Z', stone),
  );

/**
 * No limbs call stands behind this plan, so all four limb slots have to be filled here. In the
 * body, each of the five cracks starts at a corner of the glowing core, the first at (2, -38) for
 * example; if a corner moves, its crack must move with it. The crown of flame precedes the skull,
 * which hides its roots.
 */
export const MAGMA_GOLEM: FighterPlan = {
  build: { ...HUGE, hip: 38, neck: 42, shoulder: [30, -28, 28], scale: 1.75 },
  parts: {
    head: part(
      [-44, -70, 92, 80],
      path('M-18,-44 L-22,-66 L-8,-54 L2,-68 L10,-54 L24,-64 L22,-42Z', MAGMA) +
        soft(path('M-10,-46 L-12,-56 L-4,-50 L2,-58 L8,-50 L14,-54 L14,-44Z', '#ffe08a')) +
        path('M-30,-14 L-26,-44 L6,-50 L34,-38 L36,-10 L18,4 L-16,4Z', BASALT) +
        shade('M-30,-14 L-26,-44 L-12,-46 L-16,-18 L-6,4 L-16,4Z', 0.24) +
        soft(path('M0,-30 L14,-24 L0,-19Z M34,-31 L22,-24 L33,-20Z', '#ffe08a')) +
        path('M2,-12 L10,-8 L18,-12 L26,-8 L32,-13 L28,-2 L6,-2Z', MAGMA, 'stroke-width="2.4"') +
        line('M-20,-34 L-12,-26 L-18,-16', MAGMA, 3),
    ),
    body: part(
      [-52, -60, 106, 86],
      path('M-36,-44 L-12,-54 L24,-52 L42,-38 L38,-2 L20,16 L-18,16 L-38,0Z', BASALT) +
        shade('M-36,-44 L-20,-51 L-24,-10 L-8,16 L-18,16 L-38,0Z', 0.24) +
        path('M2,-38 L20,-26 L16,-8 L0,-4 L-10,-20Z', MAGMA) +
        soft(path('M4,-32 L14,-24 L11,-12 L2,-10 L-3,-20Z', '#ffe08a')) +
        line('M2,-38 L-4,-50 M20,-26 L36,-30 M16,-8 L24,8 M0,-4 L-10,10 M-10,-20 L-30,-24', MAGMA, 4),
    ),
    armF: slabArm(BASALT, MAGMA),
    armB: slabArm(darker(BASALT), darker(MAGMA)),
    legF: slabLeg(BASALT, MAGMA),
    legB: slabLeg(darker(BASALT), darker(MAGMA)),
  },
};

// ---- 白骨鬼将 ----

const GHOST = '#7cf0b8';
/**
 * Helmet, breastplates and limbs share this colour.
 */
const PLATE = '#3c5a64';

/**
 * The skull's face is drawn before the helmet, so the helmet's cut-out decides how much of it is
 * seen. The two breastplates likewise lie over the ribcage and leave a gap, 16 units wide at the
 * top (-6 to 10) and 26 at y -8 (-10 to 16), through which the ribs show. The belt covers the
 * lower edge of it all.
 */
export const BONE_GENERAL: FighterPlan = {
  build: { ...HUGE, neck: 46, tail2: [-20, 36], scale: 1.65 },
  parts: {
    tail2: part(
      [-62, -20, 84, 104],
      path('M18,-12 C-14,-18 -42,12 -56,58 L-42,50 L-40,76 L-26,54 L-18,74 L-8,52 L2,60 L6,38Z', '#34505c') +
        shade('M8,-12 C-14,-8 -40,16 -56,58 L-42,50 C-34,26 -14,8 12,0Z') +
        line('M-50,52 L-40,46 M-24,52 L-14,50', GHOST, 3),
    ),
    head: head(
      BONE,
      path('M-6,-60 C-10,-92 -34,-98 -52,-78 C-36,-82 -24,-76 -16,-56Z', '#a8343c'),
      skullFace(GHOST) +
        path('M-34,-18 C-42,-72 34,-76 38,-38 L-8,-38 L-14,-14 L-26,-4Z', PLATE) +
        line('M-12,-39 L37,-39', GOLD, 5) +
        path(
          'M2,-44 C-8,-54 -8,-66 -2,-76 C0,-64 6,-60 12,-60 C18,-60 24,-64 26,-76 C32,-66 32,-54 22,-44Z',
          GOLD,
        ),
    ),
    body: part(
      [-48, -56, 98, 82],
      ribcage(BONE) +
        path(
          'M-34,-48 L-6,-50 L-10,-8 L-32,-4 C-42,-20 -42,-36 -34,-48Z M10,-50 L32,-46 C42,-32 42,-18 36,-4 L16,-8Z',
          PLATE,
        ) +
        line('M-34,-34 L-8,-34 M-36,-20 L-10,-20 M12,-34 L37,-34 M14,-20 L38,-20', GOLD, 2.4) +
        belt('#a8343c'),
    ),
    weapon: part(
      [-36, -126, 74, 170],
      box(-4, -70, 8, 112, 3, '#4c4450') +
        path('M-6,-66 C-22,-84 -14,-112 20,-122 C34,-104 30,-80 8,-64Z', STEEL) +
        soft(path('M4,-68 C20,-82 26,-100 20,-116 C10,-104 2,-88 0,-70Z', GHOST)) +
        path('M-10,-68 L12,-68 L8,-56 L-7,-56Z', GOLD) +
        limb('M-8,-50 C-22,-44 -18,-34 -28,-28', GHOST, 3),
    ),
    ...limbs(BONE, PLATE, '#34505c', '#2c3a44'),
  },
  manners: { atk: 'spin' },
};

// ---- 万劫魔君 ----

const DUSK = '#7c5ab0';
/**
 * Horns, torso and sword grip are drawn in this, and it goes to the limbs as well.
 */
const NIGHT = '#2c2048';
/**
 * Marks what glows: wing veins, the gems on brow, chest and hilt, and the core of the sword.
 */
const CURSE = '#ff4a7a';

/**
 * Both wings sit in the single tail2 slot and so move as one; the far wing comes first and in a
 * darker shade. The near wing's peak at (-34, -70) is written five times: in its outline, at the
 * start of three veins and in the golden bone. Move them together. The crown is the last shape of
 * the face, so it lies over the brow.
 */
export const DEMON_LORD: FighterPlan = {
  build: { ...HUGE, neck: 48, tail2: [-10, 34], scale: 1.8 },
  parts: {
    tail2: part(
      [-98, -76, 176, 142],
      path('M14,-6 L40,-58 L72,-44 Q58,-30 68,-8 Q50,-6 48,14 Q30,0 14,18Z', darker('#8a2c5c')) +
        path(
          'M0,-8 L-34,-70 L-92,-50 Q-72,-32 -88,0 Q-64,-4 -62,30 Q-42,14 -34,58 Q-10,46 10,16Z',
          '#8a2c5c',
        ) +
        line('M-34,-70 L-86,-1 M-34,-70 L-60,28 M-34,-70 L-33,52', CURSE, 2.6) +
        limb('M0,-6 L-34,-70 L-90,-50', GOLD, 4),
    ),
    head: head(
      DUSK,
      path('M-24,-44 L-52,-20 L-38,-18 L-50,4 L-28,0 L-32,16 L-8,4Z', '#f0e8f8') +
        path(
          'M-22,-36 C-54,-34 -66,-60 -52,-94 C-50,-72 -36,-56 -10,-54Z M26,-38 C58,-36 68,-62 56,-94 C54,-72 40,-56 16,-54Z',
          NIGHT,
        ),
      eyes('#ffe14d', -28) +
        line('M-6,-38 L10,-31 M32,-38 L18,-31', '#f0e8f8', 4.4) +
        path('M14,-50 L20,-40 L14,-32 L8,-40Z', CURSE, 'stroke-width="2.2"') +
        path('M2,-12 Q16,-6 30,-13 Q28,2 15,2 Q4,1 2,-12Z', '#2a1030') +
        path('M5,-11 L8,-1 L12,-9Z M20,-9 L24,-1 L27,-12Z', '#fff', 'stroke-width="1.8"') +
        path('M-22,-46 L-20,-62 L-8,-54 L4,-68 L14,-55 L26,-64 L28,-46 C12,-54 -8,-54 -22,-46Z', GOLD),
    ),
    body: part(
      [-64, -70, 126, 100],
      path('M-36,-48 C-42,-28 -30,-12 -26,8 C-10,18 12,18 26,8 C32,-12 44,-28 36,-48Z', NIGHT) +
        shade('M-36,-48 C-42,-28 -30,-12 -26,8 L-12,13 C-18,-14 -26,-28 -22,-49Z', 0.3) +
        line('M-24,-36 L2,-10 L28,-36', GOLD, 4) +
        path('M2,-40 L14,-26 L2,-10 L-10,-26Z', CURSE) +
        shine('M2,-36 L2,-16 L-6,-26Z', 0.6) +
        path(
          'M-56,-42 C-50,-64 -22,-62 -16,-44 C-26,-34 -46,-32 -56,-42Z M56,-42 C50,-64 22,-62 18,-44 C26,-34 46,-32 56,-42Z',
          GOLD,
        ) +
        belt('#8a2c5c'),
    ),
    weapon: part(
      [-32, -136, 66, 164],
      path(
        'M-10,-20 L-14,-62 L-26,-74 L-13,-80 L-10,-104 L4,-132 L16,-100 L14,-78 L28,-70 L15,-58 L12,-20Z',
        '#4a3878',
      ) +
        soft(path('M2,-24 L4,-122 L12,-98 L9,-60 L8,-24Z', CURSE)) +
        path('M-24,-30 L-9,-22 L10,-22 L26,-30 L16,-12 L-14,-12Z', GOLD) +
        box(-4, -12, 9, 34, 3, NIGHT) +
        oval(1, -18, 5, 5, CURSE),
    ),
    ...limbs(DUSK, GOLD, NIGHT, '#1c1430'),
  },
};
