/*
 * Builds the scenery of battles as strings of SVG, each thing around its foot at (0, 0). The y
 * axis points down, so whatever rises has negative y. Strings that come later are painted over
 * earlier ones, which makes the order of the pieces their layering. Many things are wrapped in
 * inked, whose group hands its stroke down to the shapes inside unless they set their own. Things
 * with fixed colours are constants, built once on loading; the others are functions of their
 * colours.
 */
import { box, INK, line, oval, path, shade, shine, soft } from './drawing';

// What stands on the grounds of battles. Each thing stands on (0, 0).

/** Gives a thing the dark line that all figures have. */
const inked = (svg: string, width = 5): string =>
  `<g stroke="${INK}" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round">${svg}</g>`;
/**
 * Takes half the width; the height is a quarter of it. A half of 56 gives an oval with radii 56
 * and 14, a little below the foot.
 */
const shadow = (half: number): string => oval(0, 4, half, half * 0.25, '#20102833');
/**
 * Joins without a separator, since the commas of a plain array in a template would end up in the
 * SVG.
 */
const each = (xs: readonly number[], draw: (x: number, i: number) => string): string => xs.map(draw).join('');

// ---- Small things, on which fighters may stand ----

export const tuft = (color: string): string =>
  `<g stroke-linecap="round">${line('M-14,0 Q-12,-12 -16,-18 M-4,0 Q-4,-16 -2,-24 M6,0 Q8,-12 14,-18', color, 5)}</g>`;
/**
 * The petals touch (0, 0) with their lower ends and are turned about it, 72 degrees apart; the
 * yellow middle comes last and hides where they meet. To place a flower elsewhere, wrap it in a
 * moved group, as lilies and cactus do.
 */
export const flower = (color: string): string =>
  [0, 72, 144, 216, 288]
    .map((turn) => `<ellipse cy="-6" rx="4" ry="6" fill="${color}" transform="rotate(${turn})"/>`)
    .join('') + oval(0, 0, 3.4, 3.4, '#f0a030');
/**
 * The shadow and the gleam are half transparent black and white, so they suit whatever colour is
 * given.
 */
export const pebble = (color: string): string =>
  oval(0, 3, 15, 8, '#00000022') + oval(0, -2, 13, 9, color) + oval(-3, -5, 6, 3, '#ffffff66');
/**
 * The two branches start exactly on corners of the main line, (-14, 2) and (4, -8); move those and
 * the branches come loose.
 */
export const crack = (color: string): string =>
  line('M-40,-6 L-14,2 L4,-8 L22,4 L44,-2 M-14,2 L-22,14 M4,-8 L10,-20', color, 4);
/** A low, wide shape with a light rim on one side: a dune, a drift of snow, a puddle's bank. */
export const mound = (light: string, dark: string): string =>
  path('M-150,10 C-90,-6 -70,-46 0,-48 C50,-48 80,-14 150,10 C60,24 -60,24 -150,10Z', dark) +
  path('M-150,10 C-90,-6 -70,-46 0,-48 C-20,-28 0,-4 40,14 C-30,22 -90,20 -150,10Z', light);
/**
 * T mirrors the last control point, so a crest turns into a trough: after the control point (-34,
 * -9) and the end (-22, 0), the next one is (-10, 9).
 */
export const ripple = (color: string): string =>
  line('M-46,0 Q-34,-9 -22,0 T2,0 M-4,12 Q8,3 20,12 T44,12', color, 5);
/**
 * Each leaf is a long arc closed through a point inside it, which leaves the notch.
 */
export const lilies = (green: string, bloom: string): string =>
  path('M0,0 L26,-8 A28,14 0 1 1 24,8Z', green) +
  path('M44,16 L60,10 A18,9 0 1 1 60,21Z', green) +
  `<g transform="translate(-10 -6)">${flower(bloom)}</g>`;
/**
 * The water lies over a larger shape in the colour of the rim, and a band of 16 to 18 stays
 * visible at the two ends. A change to one outline needs the same change to the other.
 */
export const pool = (water: string, rim: string, light: string): string =>
  path(
    'M-120,4 C-124,-24 -60,-40 -10,-34 C40,-44 116,-30 122,2 C124,30 60,40 6,36 C-50,44 -116,34 -120,4Z',
    rim,
  ) +
  path(
    'M-104,4 C-106,-16 -52,-28 -8,-23 C36,-32 98,-20 104,4 C106,24 50,30 4,26 C-44,32 -100,26 -104,4Z',
    water,
  ) +
  oval(-46, -6, 26, 6, light, 'opacity=".6"') +
  oval(30, 12, 9, 6, light, 'opacity=".7"') +
  oval(46, 6, 5, 4, light, 'opacity=".7"');
export const bones = inked(
  path(
    'M-30,2 C-38,-4 -32,-14 -24,-10 L22,-20 C24,-30 36,-28 34,-19 C42,-14 34,-6 26,-11 L-20,0 C-20,8 -30,10 -30,2Z',
    '#efe3c8',
  ),
  3.4,
);

// ---- Low things at the near rim of the way ----

export const bush = (dark: string, light: string): string =>
  soft(shadow(56)) +
  inked(
    path(
      'M-54,2 C-66,-20 -46,-38 -30,-34 C-24,-54 8,-58 18,-42 C40,-50 62,-26 52,2 C24,8 -28,8 -54,2Z',
      dark,
    ) +
      soft(
        path(
          'M-40,-14 C-38,-28 -26,-30 -20,-26 C-16,-42 2,-46 10,-36 C-6,-34 -10,-26 -12,-18 C-24,-22 -34,-20 -40,-14Z',
          light,
        ),
      ),
  );
/**
 * It reaches about 51 below its origin, far more than most things here, so it covers what lies
 * just under its place. The shaded faces reuse corners of the outline and must move with them.
 */
export const rock = (color: string, moss: string): string =>
  inked(
    path('M-86,34 L-92,-16 L-50,-74 L12,-88 L66,-52 L92,2 L80,38 C30,56 -40,56 -86,34Z', color) +
      shade('M-86,34 L-92,-16 L-50,-74 L-30,-20 L-46,46 C-62,44 -76,40 -86,34Z', 0.24) +
      shine('M-44,-66 L10,-80 L56,-48 L8,-44Z', 0.35) +
      shade('M8,-44 L24,4 L62,10 L92,2 L66,-52Z', 0.12) +
      path(
        'M-70,36 C-64,20 -50,22 -46,34 C-36,22 -22,28 -22,44 C-40,48 -60,44 -70,36Z',
        moss,
        'stroke-width="3"',
      ),
  );
/**
 * The heads sit around the tips of the two middle stalks, at (-20, -92) and (10, -104); the outer
 * stalks have none.
 */
export const reeds = (green: string, head = '#8a5a3a'): string =>
  line('M-30,2 Q-30,-40 -44,-66 M-14,2 Q-14,-50 -20,-92 M2,2 Q4,-60 10,-104 M18,2 Q22,-40 38,-74', green, 6) +
  inked(box(-26, -104, 12, 32, 6, head) + box(5, -118, 12, 32, 6, head), 3) +
  path('M-40,4 Q-20,-34 -60,-46 Q-34,-20 -26,4Z M34,4 Q24,-30 62,-40 Q44,-18 46,4Z', green);
/**
 * The middle crystal is painted after the two at its sides, so it stands in front of them.
 */
export const crystal = (color: string, light: string): string =>
  soft(shadow(50)) +
  inked(
    path('M-46,2 L-58,-36 L-40,-58 L-20,-30 L-18,6Z M20,6 L22,-40 L40,-66 L56,-34 L44,2Z', color) +
      path('M-24,8 L-30,-62 L2,-112 L30,-60 L24,8Z', color) +
      soft(
        path(
          'M2,-106 L4,4 L20,6 L26,-58Z M-40,-54 L-34,2 L-22,2 L-24,-30Z M40,-60 L38,2 L44,0 L52,-34Z',
          light,
        ),
      ),
  );
/**
 * The small bright oval must follow the larger orange one, or the glow in the opening would be
 * hidden.
 */
export const vent = inked(
  path('M-64,4 L-46,-30 L-22,-40 L20,-42 L46,-28 L66,4 C30,16 -30,16 -64,4Z', '#4a3640') +
    oval(0, -36, 24, 8, '#ff8a2a') +
    soft(oval(0, -35, 14, 4, '#ffe08a') + path('M10,-32 L18,-8 L8,8 L22,8 L28,-10 L20,-33Z', '#ff8a2a')),
);

// ---- Tall things, behind the way and far below it ----

export const tree = (crown: string, light: string, trunk: string): string =>
  soft(shadow(74)) +
  inked(
    path('M-14,4 C-8,-30 -10,-60 -16,-84 L16,-84 C10,-60 10,-30 18,4 C8,10 -6,10 -14,4Z', trunk) +
      path(
        'M-78,-82 C-98,-112 -76,-148 -50,-146 C-48,-186 -8,-204 16,-184 C46,-200 80,-172 70,-142 C100,-130 98,-88 68,-78 C48,-56 8,-58 -6,-70 C-30,-54 -66,-58 -78,-82Z',
        crown,
      ) +
      soft(
        path(
          'M-58,-108 C-66,-130 -48,-142 -34,-136 C-32,-164 0,-178 18,-164 C8,-154 -8,-150 -10,-134 C-26,-138 -46,-128 -58,-108Z M22,-116 C30,-132 54,-130 58,-114 C46,-118 34,-116 22,-116Z',
          light,
        ),
      ),
  );
/** Its tips carry snow, or light. */
export const fir = (needles: string, tips: string): string =>
  soft(shadow(60)) +
  inked(
    box(-9, -26, 18, 32, 4, '#5f4238') +
      each([0, 1, 2], (i) => {
        // Each tier is 16 narrower on both sides and 50 higher. The lowest has half 70, its foot
        // at -20 and its tip at -104; the next has half 54 and its foot at -70, so it covers the
        // tip of the one below. With tiers 84 high, a step of more than 84 would open gaps.
        const [half, foot] = [70 - 16 * i, -20 - 50 * i];
        return (
          path(
            `M${-half},${foot} Q-14,${foot - 40} 0,${foot - 84} Q14,${foot - 40} ${half},${foot} Q0,${foot + 18} ${-half},${foot}Z`,
            needles,
          ) +
          soft(
            path(
              `M${-half * 0.62},${foot - 16} Q-12,${foot - 44} 0,${foot - 78} Q12,${foot - 44} ${half * 0.5},${foot - 22} Q24,${foot - 12} 8,${foot - 28} Q-8,${foot - 10} -18,${foot - 26} Q-26,${foot - 8} ${-half * 0.62},${foot - 16}Z`,
              tips,
            ),
          )
        );
      }),
  );
/**
 * The eyes are finished SVG, added after the inked group, so they lie on top and do not inherit
 * its outline. The empty default adds nothing.
 */
export const deadTree = (bark: string, eyes = ''): string =>
  soft(shadow(50)) +
  inked(
    path(
      'M-24,6 C-10,-20 -12,-60 -18,-88 C-34,-100 -58,-104 -76,-132 C-54,-120 -44,-118 -32,-116 C-40,-138 -38,-156 -46,-176 C-30,-160 -24,-140 -14,-118 C-6,-146 2,-168 22,-196 C18,-168 14,-146 12,-122 C30,-134 40,-150 66,-156 C48,-140 36,-116 16,-94 C10,-60 14,-20 28,6 C10,0 -8,0 -24,6Z',
      bark,
    ) + shade('M-24,6 C-10,-20 -12,-60 -18,-88 L-6,-84 C-4,-50 -6,-20 -8,2Z', 0.3),
  ) +
  eyes;
/**
 * The cap comes after the stem and hides its flat top at -92, because the lower edge of the cap
 * hangs down to about -69.
 */
export const mushroom = (cap: string, dots: string): string =>
  soft(shadow(54)) +
  inked(
    path('M-22,4 C-14,-30 -14,-60 -20,-92 L20,-92 C14,-60 16,-30 26,4 C10,12 -8,12 -22,4Z', '#e6dcc0') +
      path('M-92,-84 C-96,-140 -50,-176 0,-176 C52,-176 98,-138 94,-84 C40,-64 -42,-64 -92,-84Z', cap) +
      shade('M-92,-84 C-94,-116 -82,-142 -58,-158 C-66,-128 -62,-96 -44,-74 C-64,-76 -80,-80 -92,-84Z') +
      soft(
        oval(-36, -118, 16, 12, dots) +
          oval(14, -142, 19, 13, dots) +
          oval(52, -104, 14, 11, dots) +
          oval(0, -96, 10, 7, dots),
      ),
  );
/**
 * The arms are painted first and end at 18 from the middle, inside the trunk's half width of 22,
 * so the trunk hides their cut ends. The flower sits at -152, right on the top of the trunk at
 * about -151.
 */
export const cactus = inked(
  path(
    'M-44,-48 C-64,-50 -68,-70 -64,-94 C-60,-104 -46,-102 -46,-90 L-44,-74 L-18,-72 L-18,-48Z M44,-66 C64,-68 66,-84 64,-110 C60,-120 46,-118 46,-106 L44,-90 L18,-88 L18,-66Z',
    '#5f8f4a',
  ) +
    path('M-22,6 L-22,-130 C-20,-158 20,-158 22,-130 L22,6 C8,12 -8,12 -22,6Z', '#6fa356') +
    line('M-8,-130 L-8,0 M8,-130 L8,0', '#4c7a3c', 4) +
    soft(`<g transform="translate(4 -152) scale(1.7)">${flower('#ff7a8a')}</g>`),
);
/**
 * The index lowers the tips from left to right: the first rib ends at -112, the fourth at -82. The
 * skull is painted after them, on the left.
 */
export const ribs = inked(
  each([-66, -30, 6, 40], (x, i) =>
    path(
      `M${x},6 C${x - 30},-50 ${x - 6},${-104 + 8 * i} ${x + 34},${-112 + 10 * i} C${x + 8},-84 ${x - 4},-46 ${x + 16},6Z`,
      '#efe3c8',
    ),
  ) +
    path(
      'M-132,4 C-140,-36 -104,-54 -80,-40 C-66,-30 -70,-8 -78,2 L-88,4 L-92,14 L-116,14 L-118,4Z',
      '#efe3c8',
    ) +
    soft(oval(-108, -18, 9, 10, '#5a4438') + oval(-86, -16, 7, 9, '#5a4438')),
  4.4,
);
/**
 * The snow runs through the corners of the peak, (-36, -178), (-4, -208) and (30, -150), and
 * starts again at (62, -126). Reshape the rock and the snow must follow.
 */
export const crag = (color: string, snow: string): string =>
  inked(
    path(
      'M-120,8 L-96,-70 L-62,-96 L-36,-178 L-4,-208 L30,-150 L62,-126 L104,-40 L122,8 C40,24 -40,24 -120,8Z',
      color,
    ) +
      shade('M-120,8 L-96,-70 L-62,-96 L-36,-178 L-20,-120 L-40,-60 L-30,16 C-70,16 -100,14 -120,8Z', 0.26) +
      path(
        'M-36,-178 L-4,-208 L30,-150 L14,-160 L4,-140 L-12,-164 L-30,-146Z M62,-126 L84,-82 L66,-96 L54,-82Z',
        snow,
        'stroke-width="3"',
      ),
  );
/** A stretch of logs with points, as wide as it is placed apart. */
export const palisade = inked(
  each([-100, -60, -20, 20, 60, 100], (x, i) =>
    path(
      `M${x - 20},8 L${x - 20},${-112 - 8 * (i % 2)} L${x},${-146 - 8 * (i % 2)} L${x + 20},${-112 - 8 * (i % 2)} L${x + 20},8Z`,
      i % 2 ? '#94623c' : '#a87046',
    ),
  ) +
    box(-122, -88, 244, 16, 4, '#6b4430') +
    box(-122, -38, 244, 16, 4, '#6b4430') +
    soft(
      each([-100, -20, 60], (x) => shade(`M${x - 20},8 L${x - 20},-110 L${x - 8},-128 L${x - 8},8Z`, 0.16)),
    ),
);
/**
 * The figure on the round sign is painted in the colour of the cloth, so it looks cut out of the
 * sign.
 */
export const banner = (cloth: string, sign: string): string =>
  soft(shadow(26)) +
  inked(
    box(-5, -226, 10, 232, 4, '#6b4430') +
      box(-42, -216, 84, 9, 4, '#6b4430') +
      path('M-34,-208 L34,-208 L34,-98 L17,-112 L0,-96 L-17,-112 L-34,-98Z', cloth) +
      shade('M-34,-208 L-20,-208 L-20,-110 L-34,-98Z') +
      soft(
        oval(0, -160, 19, 19, sign) +
          path('M-10,-166 L-18,-184 L-4,-174 L4,-174 L18,-184 L10,-166 L0,-146Z', cloth),
      ),
  );
/**
 * The outer corners of the stripes, (-62, -54) and (58, -60), lie on the slopes of the cloth; with
 * other slopes they would stick out or fall short. The dark entrance comes last and covers the
 * stripes where they overlap.
 */
export const tent = (cloth: string, stripe: string): string =>
  soft(shadow(100)) +
  inked(
    path('M-104,6 L-12,-126 L10,-126 L106,6 C40,16 -40,16 -104,6Z', cloth) +
      path('M-62,-54 L-12,-126 L-2,-126 L-30,10 L-70,9Z M58,-60 L10,-126 L2,-126 L40,10 L74,8Z', stripe) +
      path('M-18,11 L0,-74 L20,11Z', '#3a2630') +
      line('M-12,-126 L-18,-142 M10,-126 L16,-142', '#6b4430', 6),
  );
/**
 * The lid has the same half width as the top edge of the body, 26, and is painted last so that it
 * closes it.
 */
export const barrel = inked(
  path('M-26,2 C-34,-22 -34,-40 -26,-62 L26,-62 C34,-40 34,-22 26,2 C10,8 -10,8 -26,2Z', '#a8703f') +
    line('M-31,-18 L31,-18 M-31,-44 L31,-44', '#5f5a66', 7) +
    oval(0, -62, 26, 8, '#c48a52'),
);
/**
 * The two curved lines on the cover meet at (0, -58), which is just the top of its arch: control
 * points at -70 and ends at -22 give (2 * -22 + 6 * -70) / 8 = -58.
 */
export const boat = inked(
  path('M-112,-34 C-60,-18 60,-18 116,-40 C106,-6 84,12 50,14 L-54,14 C-86,12 -104,-6 -112,-34Z', '#8f5a3a') +
    line('M-100,-16 C-50,-2 50,-2 106,-20', '#c48a52', 6) +
    path('M-34,-22 C-34,-70 36,-70 36,-22 C14,-18 -14,-18 -34,-22Z', '#c9a866') +
    line('M-20,-24 C-20,-52 -6,-58 0,-58 M20,-24 C20,-52 8,-58 0,-58', '#8a6a3c', 4) +
    line('M70,-26 L96,-150', '#6b4430', 7),
);
/**
 * The light panel is 30 wide and painted last, so it hides the upper part of the post, which is 16
 * wide.
 */
export const post = inked(
  box(-8, -92, 16, 98, 4, '#7a5136') +
    box(-22, -104, 44, 12, 4, '#5f3c2a') +
    path('M-15,-92 L15,-92 L11,-60 L-11,-60Z', '#ffd98a'),
  4.4,
);
/**
 * The slab starts at -10, below the upper edge of its base at -12, and is painted over it, so no
 * gap shows between them.
 */
export const tomb = (stone: string): string =>
  soft(shadow(44)) +
  inked(
    box(-42, -12, 84, 20, 5, stone) +
      path('M-30,-10 L-30,-78 C-28,-112 28,-112 30,-78 L30,-10Z', stone) +
      shade('M-30,-10 L-30,-78 C-29,-92 -20,-100 -10,-103 C-18,-90 -18,-60 -16,-10Z', 0.24) +
      line('M2,-82 L2,-34 M-10,-66 L14,-66 M-6,-46 L10,-46', '#4c4658', 5),
  );
/** A stone lantern with a light in it. */
export const lantern = (light: string): string =>
  oval(0, -66, 64, 56, light, 'opacity=".22"') +
  inked(
    box(-24, -10, 48, 16, 4, '#7c7688') +
      box(-9, -44, 18, 36, 3, '#8f8799') +
      box(-22, -82, 44, 40, 4, '#7c7688') +
      box(-12, -76, 24, 26, 4, light) +
      path('M-42,-78 C-22,-84 -14,-96 0,-112 C14,-96 22,-84 42,-78 C20,-70 -20,-70 -42,-78Z', '#8f8799'),
  );
/**
 * Base and capital are painted after the shaft and hide both its ends: the base spans -16 to 8,
 * the capital -236 to -210, while the shaft runs from 0 to -214.
 */
export const pillar = (stone: string, trim: string): string =>
  soft(shadow(48)) +
  inked(
    path('M-28,0 L-24,-214 L24,-214 L28,0Z', stone) +
      shade('M-28,0 L-24,-214 L-10,-214 L-12,0Z', 0.26) +
      shine('M8,-210 L16,-210 L18,-4 L10,-4Z', 0.2) +
      box(-38, -16, 76, 24, 5, trim) +
      box(-38, -236, 76, 26, 6, trim) +
      line('M-26,-150 L26,-142 M-26,-70 L27,-62', trim, 6),
  );
/**
 * The glow stays outside the inked group and behind the rest. The legs set a stroke of 11 of their
 * own in place of the group's 5. The bowl comes last, with its rim at -74 where the flame ends, so
 * the flame seems to rise out of it.
 */
export const brazier = (flame: string, core: string): string =>
  oval(0, -88, 90, 78, flame, 'opacity=".2"') +
  inked(
    path('M-6,-40 L-30,6 M6,-40 L30,6', 'none', 'stroke-width="11"') +
      path(
        'M-30,-74 C-42,-104 -20,-112 -20,-136 C-4,-124 -4,-142 4,-158 C10,-132 32,-124 24,-100 C36,-100 34,-84 30,-74Z',
        flame,
      ) +
      soft(path('M-14,-72 C-20,-92 -4,-98 2,-122 C6,-104 20,-94 14,-72Z', core)) +
      path('M-42,-74 L42,-74 C38,-46 18,-38 0,-38 C-18,-38 -38,-46 -42,-74Z', '#5a5064'),
  );
/** A horned guardian on its base. */
export const idol = (stone: string, eyes: string): string =>
  soft(shadow(64)) +
  inked(
    box(-56, -28, 112, 36, 6, stone) +
      path('M-40,-28 C-56,-70 -44,-108 -24,-112 L24,-112 C44,-108 56,-70 40,-28Z', stone) +
      path(
        'M-30,-146 C-52,-150 -58,-176 -46,-194 C-44,-174 -32,-168 -18,-168 M30,-146 C52,-150 58,-176 46,-194 C44,-174 32,-168 18,-168',
        stone,
      ) +
      path(
        'M-32,-138 C-32,-184 32,-184 32,-138 C30,-112 18,-100 0,-100 C-18,-100 -30,-112 -32,-138Z',
        stone,
      ) +
      shade(
        'M-40,-28 C-56,-70 -44,-108 -24,-112 C-32,-120 -34,-160 -14,-172 C-22,-140 -20,-80 -18,-28Z',
        0.24,
      ) +
      soft(path('M-20,-146 L-4,-138 L-18,-134Z M20,-146 L4,-138 L18,-134Z', eyes)) +
      line('M-12,-116 L-6,-122 L0,-116 L6,-122 L12,-116', '#3a3246', 4),
  );
