/*
 * Draws the icons of equipment and of the materials used on it. EQUIPMENT holds a drawing function
 * per kind of gear, which takes the colours of a series; icons calls it for each entry of SERIES,
 * so a new series recolours the whole set. Materials and the weapons with two-digit numbers are
 * drawn one by one from small helpers such as bore, pouch and sword.
 */
import { SERIES, type SeriesPlan } from '../../equipment';
import { box, INK, line, oval, type Part, path, shade, shine, soft } from '../drawing';
import {
  GOLD,
  glint,
  type Icons,
  icon,
  PALE_GOLD,
  placed,
  RED,
  SIGNS,
  STEEL,
  stone,
  turned,
} from '../iconKit';

/**
 * width is half of the blade: 7 gives a blade from -7 to 7, and the tip and shade move along with
 * it. The guard reaches 16 to each side, so wider blades would swallow it. The glint stands
 * outside the turn and keeps its place in the box.
 */
const sword = (blade: string, grip: string, width: number): Part =>
  icon(
    turned(
      45,
      path(`M${-width},22 V-42 L${width - 3},-57 L${width},-44 V22Z`, blade) +
        shade(`M1,20 V-48 L${width - 3},-54 L${width - 1},-44 V20Z`) +
        box(-5, 26, 10, 28, 3, grip) +
        soft(line('M-4,33 L4,37 M-4,41 L4,45', PALE_GOLD, 2)) +
        box(-16, 19, 32, 9, 4, GOLD),
    ) + glint(16, -30),
  );

/**
 * The keys are the first part of the icon's name; the series number is added in icons. A function
 * picks out just the colours it needs.
 */
const EQUIPMENT: Readonly<Record<string, (series: SeriesPlan) => Part>> = {
  weapon: ({ cloth }) => sword(STEEL, cloth, 7),
  // The cuff starts at y 10 and is drawn over the glove, which ends at 14, so no gap shows between
  // them.
  hand_guard: ({ cloth, trim, jewel }) =>
    icon(
      turned(
        20,
        path('M-19,14 L-33,-8 C-32,-17 -23,-15 -18,-6 V-27 C-18,-42 22,-42 22,-27 V14Z', cloth) +
          line('M-5,-35 V-17 M8,-35 V-17', INK, 2.4) +
          path('M-22,10 H25 L29,36 H-26Z', trim) +
          oval(2, 23, 7, 7, jewel),
      ),
    ),
  // The chain is the same curve twice, 9 wide in ink and 4 wide in the trim, which leaves an edge
  // of 2.5. Both copies must change together. The jewel covers the chain's lowest point.
  necklace: ({ trim, jewel }) =>
    icon(
      line('M-24,-36 C-40,-8 -16,8 0,10 C16,8 40,-8 24,-36 Q0,-44 -24,-36', INK, 9) +
        line('M-24,-36 C-40,-8 -16,8 0,10 C16,8 40,-8 24,-36 Q0,-44 -24,-36', trim, 4) +
        path('M0,2 L18,20 L0,42 L-18,20Z', jewel) +
        shine('M0,6 V21 H-14Z', 0.55),
    ),
  // The even-odd rule turns the inner circle into a hole. The arcs stop 0.1 beside their start
  // because an arc back to the very same point draws nothing; the jewel hides the outer seam.
  ring: ({ trim, jewel }) =>
    icon(
      path('M0,-16 A28,28 0 1 0 0.1,-16Z M0,-5 A17,17 0 1 1 -0.1,-5Z', trim, 'fill-rule="evenodd"') +
        path('M-11,-37 H11 L19,-25 L0,-6 L-19,-25Z', jewel) +
        shine('M-10,-35 H2 L-4,-25 H-16Z', 0.55) +
        glint(26, -30),
    ),
  // The strap comes first, so the brim covers its upper ends.
  headwear: ({ cloth, trim }) =>
    icon(
      line('M-20,12 Q0,54 20,12', cloth, 5) +
        path('M0,-30 L43,10 Q0,28 -43,10Z', '#e2bd72') +
        shade('M2,-26 L40,10 Q28,15 14,17Z') +
        path('M-19,-12 Q0,-5 19,-12 L26,-5 Q0,5 -26,-5Z', cloth) +
        oval(0, -30, 6, 5, trim),
    ),
  // The belt is drawn last and crosses the collar's long flap.
  top: ({ cloth, trim }) =>
    icon(
      path(
        'M-13,-34 L-30,-27 L-43,4 L-28,11 L-22,-4 L-25,36 H25 L22,-4 L28,11 L43,4 L30,-27 L13,-34Z',
        cloth,
      ) +
        shade('M12,-20 L21,-4 L23,34 H8Z') +
        path('M-13,-34 L0,-18 L13,-34 L19,-31 L-8,10 H-16 L-5,-10 L-19,-31Z', trim) +
        box(-24, 9, 48, 10, 2, '#3d2b4f'),
    ),
  // The waistband overlaps the top of the legs by 4, from -28 to -24, and the ties hang from
  // beneath it.
  bottoms: ({ cloth, trim }) =>
    icon(
      path('M-22,-28 H22 L36,37 H6 L0,-2 L-6,37 H-36Z', cloth) +
        shade('M12,-24 H21 L34,35 H22Z') +
        box(-25, -37, 50, 13, 3, trim) +
        path('M-3,-28 L-11,-6 L-3,-9 L0,-22 L5,-8 L12,-8 L3,-28Z', trim),
    ),
  // The cuff and the sole are boxes laid over the upper and lower edge of the boot.
  boots: ({ cloth, trim }) =>
    icon(
      path('M-26,-28 H8 L6,4 C18,10 34,8 37,26 H-28Z', cloth) +
        shade('M-24,-24 H-14 L-14,24 H-26Z') +
        box(-30, -38, 42, 14, 4, trim) +
        box(-31, 25, 71, 11, 5, '#f3ead8'),
    ),
};

/** A drill of crystal in a metal collar. */
const bore = (crystal: string, collar: string): Part =>
  icon(
    turned(
      35,
      path('M-19,-14 H19 L0,46Z', crystal) +
        shine('M-15,-12 H-3 L0,36Z', 0.5) +
        soft(line('M-14,2 L15,-6 M-9,17 L11,9', INK, 2)) +
        box(-9, -44, 18, 20, 4, crystal) +
        box(-24, -28, 48, 16, 5, collar),
    ) + glint(-26, -22),
  );

/** A shard with an eye. */
const blasphemy = (color: string, iris: string): Part =>
  icon(
    path('M0,-43 L29,-14 L22,26 L0,43 L-22,26 L-29,-14Z', color) +
      shade('M2,-38 L27,-13 L20,25 L2,40Z', 0.25) +
      path('M-22,0 Q0,-22 22,0 Q0,22 -22,0Z', '#fff8e6') +
      soft(oval(0, 0, 9, 9, iris) + oval(0, 0, 2.5, 8, INK)),
  );

/**
 * The powder is drawn first and ends at y -22, just below the cloth's edge at -24, so it seems to
 * rise out of the bag. The star repeats its colour.
 */
const pouch = (cloth: string, powder: string): Part =>
  icon(
    path('M-24,-22 Q0,-52 24,-22Z', powder) +
      path('M-27,-24 H27 L16,-8 C44,14 36,39 0,39 C-36,39 -44,14 -16,-8Z', cloth) +
      shade('M16,-4 C40,16 32,36 0,37 C20,30 26,14 12,-4Z') +
      box(-19, -13, 38, 8, 4, GOLD) +
      soft(placed(0, 17, 0.6, path(SIGNS.star, powder))) +
      glint(28, -34),
  );

/**
 * Built once while the module loads. corrupt_blood sets its own stroke of 1.5 because the scale of
 * 2.1 enlarges strokes too, which brings it to about 3.
 */
const MATERIALS = {
  bore_1: bore('#b9c6d4', '#a8713f'),
  bore_2: bore('#c9a0ff', STEEL),
  bore_3: bore('#ffa45c', GOLD),
  recast_stone: stone('#e8783c', 'flame'),
  refine_sand: pouch('#3f8f86', PALE_GOLD),
  enchant_dust: pouch('#5a48a8', '#a9e6ff'),
  seal_charm: icon(
    turned(
      12,
      box(-22, -41, 44, 82, 4, '#ffe08a') +
        soft(line('M-11,-29 H11 M0,-34 V-20 M-11,22 L11,32 M11,22 L-11,32', RED, 4)) +
        soft(oval(0, 0, 15, 15, RED) + placed(0, 0, 0.55, path(SIGNS.cross, '#ffe08a'))),
    ),
  ),
  corrupt_blood: icon(
    placed(0, 0, 2.1, `<g stroke-width="1.5">${path(SIGNS.drop, '#a3142e')}</g>`) +
      shine('M-21,14 C-21,2 -10,-8 -4,-18 C-8,-4 -15,4 -15,18Z', 0.5) +
      soft(placed(3, 15, 0.7, path(SIGNS.moon, '#2c0a18'))),
  ),
  blasphemy_1: blasphemy('#7d62b8', '#58c98a'),
  blasphemy_2: blasphemy('#a648b0', '#ffb63d'),
  blasphemy_3: blasphemy('#c22c50', '#b66cf5'),
  repair_stone: stone('#5fd0b0', 'cross'),
};

/**
 * Names count from 1 in the order of SERIES, so reordering that list moves colours to other icons.
 * The first series gives weapon_1, which is a different name from weapon_01 below.
 */
export const icons: Icons = {
  '2d/icon/item': MATERIALS,
  '2d/icon/equip': {
    ...Object.fromEntries(
      Object.entries(EQUIPMENT).flatMap(([name, draw]) =>
        SERIES.map((series, i) => [`${name}_${i + 1}`, draw(series)]),
      ),
    ),
    weapon_01: sword('#c4ecff', '#3f6fae', 7),
    weapon_02: sword('#ffc9a0', '#8d2f2a', 11),
    weapon_03: sword('#f4f6fb', '#d9543a', 5),
    weapon_04: sword('#6d5a8c', '#2c2140', 8),
    weapon_05: sword('#eadfc8', '#5b3a82', 9),
    weapon_06: sword('#7fe3d0', '#b9812f', 9),
  },
};
