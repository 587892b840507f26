/*
 * Builds three SVG scenes as strings and packs them as drawings: a camp at night, a hall with a
 * round gate, and a valley with four places. Helpers produce fragments, constants hold finished
 * props drawn around their own foot or hanging point, and each scene function places them in one
 * list from back to front. Later entries cover earlier ones, so the order of a list is the depth
 * of the picture. Gradients are found by id, so a scene must define the ones its props refer to.
 * Scattered details come from seeded lots, whose draws follow the order of the calls.
 */
import type { PackedResource } from '../PackedResource';
import { box, INK, line, oval, path, shade, shine } from './drawing';
import { lots } from './groundPainter';
import { drawing, faint, gradient, pagoda, pine, placed, ridge, times } from './landscapes';

// The scenes of the main screen, the role page and the camp. They are drawn in the units of the smallest screen, and
// reach beyond it for larger ones.

const WIDTH = 960;
/**
 * With the shift made by onScreen, a tall picture covers x from -120 to 840 and y from -200 to
 * 1480, with its middle at x = 360. The scenes repeat these limits as plain numbers, which have to
 * change together with the sizes.
 */
const HEIGHT = 1680;
/**
 * The hall ends at y = 560, since 760 - 200 = 560. Its floor, floor lines and dimming stop exactly
 * there.
 */
const HALL_HEIGHT = 760;
const WARM = '#ffb45e';

/**
 * Moves the origin 120 to the right and 200 down from the picture's corner, so the point (360,
 * 316) of a scene lands on (480, 516), halfway across the width of 960.
 */
const onScreen = (svg: string): string => `<g transform="translate(120 200)">${svg}</g>`;
/**
 * Sets the outline once on a group, and the shapes inside inherit it. A shape with a stroke of its
 * own, such as the gold line of the lantern, keeps that one. The width scales with the prop: 4 at
 * a scale of 0.55 shows as 2.2.
 */
const inked = (svg: string, width = 5): string =>
  `<g stroke="${INK}" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round">${svg}</g>`;
/**
 * Rounds the ends and corners of a line. Drawn twice along one path, first wide in ink and then
 * narrower in colour, it gives a pole with an edge: 16 under 8 leaves 4 of ink on either side, as
 * in the forks of the hearth.
 */
const rope = (d: string, color: string, width: number): string =>
  `<g stroke-linecap="round" stroke-linejoin="round">${line(d, color, width)}</g>`;

/**
 * Full strength in the middle, 0.42 at 45 percent of the way and nothing at the rim, so the light
 * drops quickly at first and more slowly afterwards. Without units of its own the gradient
 * stretches to the bounds of the shape it fills, and one definition serves ovals of any size.
 */
const fading = (id: string, color: string): string =>
  `<radialGradient id="${id}"><stop offset="0" stop-color="${color}"/><stop offset="0.45" stop-color="${color}" stop-opacity="0.42"/><stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient>`;
/**
 * Opens each of the three scenes, because a glow is looked up by id within its own picture. The
 * last definition, dim, is no glow but a fade from clear at the top to the dark base colour, meant
 * for boxes.
 */
const LIGHTS =
  fading('warm', WARM) +
  fading('pale', '#d8d2ff') +
  fading('lava', '#ff5a3c') +
  fading('frost', '#8fe0ff') +
  fading('arcane', '#b070ff') +
  '<linearGradient id="dim" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#17111d" stop-opacity="0"/><stop offset="1" stop-color="#17111d"/></linearGradient>';
/**
 * Three numbers give a circle and four an ellipse: [430, 330, 260] has the radius 260 both ways.
 * The id is a plain string that nothing checks, and a reference to an undefined gradient paints
 * nothing instead of failing.
 */
const light = (id: string, [x, y, rx, ry = rx]: readonly number[], strength: number): string =>
  oval(x, y, rx, ry, `url(#${id})`, faint(strength));

/** The title's ridges are drawn from the picture's own left edge. */
const peaks = (...plan: Parameters<typeof ridge>): string => placed(-120, 0, 1, ridge(...plan));

/**
 * Each twelfth star, beginning with the first, is a four-pointed sparkle, so 150 stars include 13
 * of them and 90 include 8. The others are dots, which take one more draw for their opacity.
 * Changing the 12 therefore also moves the stars that follow.
 */
function stars(seed: number, count: number, bottom: number): string {
  const lot = lots(seed);
  return times(count, (i) => {
    // For a dot, size is the radius. The sparkle's path reaches 10 from its centre and is scaled
    // by half the size, so at size 2 it reaches 10, five times as far as the dot.
    const [x, y, size] = [lot(-120, 840), lot(-200, bottom), lot(0.9, 2.2)];
    return i % 12
      ? oval(x, y, size, size, '#fff3dc', faint(lot(0.3, 0.9)))
      : placed(x, y, size / 2, path('M0,-10 Q1,-1 10,0 Q1,1 0,10 Q-1,1 -10,0 Q-1,-1 0,-10Z', '#fff3dc'));
  });
}

/**
 * The bars overlap, so the opacity sits on the group, which is merged first and then made
 * translucent as a whole. With an opacity on each bar, the overlaps would show as denser strips.
 */
const cloud = (color: string, opacity: number): string =>
  `<g opacity="${opacity}">${box(-130, 0, 260, 22, 11, color)}${box(-70, -18, 150, 26, 13, color)}${box(-10, 16, 190, 18, 9, color)}</g>`;

/**
 * Hangs from (0, 0), with the body centred 30 below and the tassel ending at 66, so it can be
 * placed directly at a point of a rope. The glow comes first and lies behind the body; the pale
 * oval comes last and makes it look lit from within.
 */
const LANTERN =
  light('warm', [0, 30, 74], 0.6) +
  inked(
    line('M0,0 V10 M0,50 V66', '#f5c04a', 3) +
      oval(0, 30, 21, 19, '#f2603f') +
      box(-9, 8, 18, 6, 2, '#f5c04a') +
      box(-9, 46, 18, 6, 2, '#f5c04a'),
    3,
  ) +
  oval(0, 30, 11, 14, '#ffd98a', faint(0.9));

/**
 * Is about 61 wide with its foot near y = 6. The front stones of the hearth rely on that width: at
 * scale 0.64 each spans about 39 but stands only 30 from the next, so they overlap into a closed
 * row.
 */
const rock = (color: string): string =>
  inked(path('M-30,6 L-24,-16 L-4,-26 L20,-19 L31,5 Q0,14 -30,6Z', color), 4) +
  shine('M-21,-14 L-4,-22 L17,-16 L-2,-11Z', 0.25);

/**
 * Grass grows with y to look nearer, from a scale of 0.55 at the top of the range to 1.55 at the
 * bottom. Between 715 and 1200, a tuft at 957.5 gets 0.55 + 0.5 = 1.05. The two limits must
 * differ, since their distance is the divisor.
 */
function tufts(seed: number, count: number, [top, bottom]: readonly number[], color: string): string {
  const lot = lots(seed);
  return times(count, () => {
    const y = lot(top, bottom);
    const blades = path('M-12,0 L-16,-17 L-5,-6 L0,-25 L5,-6 L16,-17 L12,0Z', color);
    return placed(lot(-120, 840), y, 0.55 + (y - top) / (bottom - top), blades);
  });
}

/** The crown of a tree in bloom, as round clumps that are lit from the lower right. */
function blossoms(clumps: readonly (readonly [x: number, y: number, radius: number])[]): string {
  // One source feeds the petals and the three layers in the order in which the calls run, not in
  // the order of drawing. The petals take 3 draws each, 144 for four clumps, before the first
  // layer asks for its sizes, so moving a call changes the shape of the crown.
  const lot = lots(17);
  const layer = (color: string, share: number, shift: number): string =>
    clumps
      .map(
        ([x, y, radius]) =>
          times(7, (i) => {
            // Seven puffs sit on a flattened circle, 0.9 radians apart, and a wide oval fills the
            // middle. For a clump of radius 120 and a share of 0.58, reach is about 43 and the
            // half-width of a puff between 29 and 39, so neighbours overlap.
            const reach = radius * share * 0.62;
            const size = radius * share * lot(0.42, 0.56);
            return oval(
              x + shift + Math.cos(i * 0.9) * reach,
              y - shift + Math.sin(i * 0.9) * reach * 0.55,
              size,
              size * 0.8,
              color,
            );
          }) + oval(x + shift, y - shift, radius * share * 0.7, radius * share * 0.45, color),
      )
      .join('');
  const petals = clumps.map(([x, y, radius]) =>
    times(12, () =>
      oval(
        x + lot(-1, 1) * radius * 0.85,
        y + lot(-0.55, 0.5) * radius,
        4,
        3,
        '#ffd9e2',
        faint(lot(0.5, 0.95)),
      ),
    ),
  );
  // The layers shrink from dark to light and shift by -6, 4 and 16, where a positive shift means
  // right and up. The darkest thus stays visible along the lower left, and the brightest gathers
  // at the upper right. Petals go on last so that no layer hides them.
  return layer('#6b2f66', 1.08, -6) + layer('#b04d82', 0.9, 4) + layer('#e07ca0', 0.58, 16) + petals.join('');
}

/**
 * Stands on y = 0 with the tip of its pole at -300. The pole precedes the cloth, which hides its
 * foot, and the scalloped collar follows the seams to cover the point where they meet. The opening
 * is filled with the gradient named inside, which the scene must define. In the camp, at scale
 * 0.92 and y = 752, the tip lands at 476, just above the rope's end at (575, 488).
 */
const TENT =
  oval(0, 4, 200, 24, INK, faint(0.4)) +
  rope('M-150,-52 L-205,8 M150,-52 L205,8', '#c9ad8a', 3) +
  inked(
    box(-5, -300, 10, 80, 4, '#8a5a3a') +
      path('M5,-296 Q36,-302 66,-282 Q36,-276 5,-262Z', '#e0483e') +
      path('M0,-236 Q60,-150 172,-96 L180,0 H-180 L-172,-96 Q-60,-150 0,-236Z', '#e6c394'),
  ) +
  shade('M4,-226 Q62,-146 169,-94 L177,-3 H92 Q84,-130 4,-226Z', 0.3) +
  line('M0,-232 Q-70,-140 -96,-84 V-2 M0,-232 Q70,-140 96,-84', '#a9805c', 3) +
  inked(
    path('M0,-150 Q22,-60 66,0 H-66 Q-22,-60 0,-150Z', 'url(#inside)') +
      path(
        'M0,-150 Q-22,-60 -66,0 L-82,-36 Q-40,-70 0,-150Z M0,-150 Q22,-60 66,0 L82,-36 Q40,-70 0,-150Z',
        '#b5432f',
      ) +
      path(
        'M0,-238 Q26,-200 58,-172 L38,-160 L20,-172 L0,-158 L-20,-172 L-38,-160 L-58,-172 Q-26,-200 0,-238Z',
        '#b5432f',
      ),
    4,
  ) +
  line('M-172,-18 H-84 M84,-18 H172', '#b5432f', 9);

/**
 * The cut face is drawn after the trunk to hide its straight left end. Its half-height of 28
 * matches the trunk's height of 56, as does the arc that rounds the right end, so these three have
 * to change together.
 */
const LOG =
  oval(0, 4, 130, 16, INK, faint(0.4)) +
  inked(path('M-100,-56 H92 A20,28 0 0 1 92,0 H-100Z', '#8a5a3a') + oval(-100, -28, 19, 28, '#e2b77e')) +
  line('M-62,-40 H-6 M20,-20 H84 M-50,-14 H-20', '#5f3a2a', 4) +
  shine('M-78,-52 H92 L100,-44 H-78Z', 0.2) +
  `<ellipse cx="-100" cy="-28" rx="8" ry="14" fill="none" stroke="#a9744a" stroke-width="3"/>`;

/** The stones and the wood of the fire, and the two forks of the spit. Flames and roast are effects. */
const HEARTH =
  oval(0, 0, 82, 26, '#2a1622') +
  light('lava', [0, -2, 76, 24], 0.9) +
  times(5, (i) => placed(-60 + 30 * i, -12 - 8 * Math.sin((i * Math.PI) / 4), 0.55, rock('#9a7880'))) +
  [
    'M-92,6 V-150 M-92,-150 L-104,-172 M-92,-150 L-80,-172',
    'M92,6 V-150 M92,-150 L104,-172 M92,-150 L80,-172',
    'M-46,4 L36,-24 M46,4 L-36,-24',
  ]
    .map((d, i) => rope(d, INK, i < 2 ? 16 : 24) + rope(d, '#9a623c', i < 2 ? 8 : 15))
    .join('') +
  times(6, (i) => placed(-75 + 30 * i, 12 + 16 * Math.sin((i * Math.PI) / 5), 0.64, rock('#b88f86')));

/**
 * Neighbouring pieces are tied together only by numbers set by hand: the hanging points of the
 * lanterns follow the curve of the rope, and the rope ends on the tent's pole. Whoever moves one
 * of them must move the others.
 */
function nightCamp(): string {
  const lot = lots(23);
  // The moon's reflection: strips centred near x = 430 like the moon, each 5.5 lower than the one
  // before. The half-width grows by 2 per step, so the first is 32 to 100 across and the last 92
  // to 160. These 32 draws precede those of the falling petals, which use the same lot.
  const ripples = times(16, (i) => {
    const half = lot(16, 50) + i * 2;
    return box(430 + lot(-26, 26) - half, 622 + i * 5.5, 2 * half, 2.5, 1, '#ffe9c4');
  });
  // The last two boxes close the bottom. The fade runs from 1000 to 1340 and ends in the colour of
  // the solid box, which starts at 1339, so that an overlap of one unit hides the seam, and
  // reaches the picture's edge at 1480.
  return onScreen(
    [
      LIGHTS,
      gradient('sky', ['#120f33', '#1d1a4d', '#3a2a6e', '#7a3f82', '#e08a7c']),
      gradient('lake', ['#a5628a', '#3b3474']),
      gradient('meadow', ['#2f4a62', '#263650', '#17111d']),
      gradient('inside', ['#ff9b45', '#ffe9a8']),
      box(-120, -200, WIDTH, 820, 0, 'url(#sky)'),
      stars(4, 150, 430),
      light('pale', [430, 330, 260], 0.55),
      oval(430, 330, 82, 82, '#fff3d6'),
      [
        [402, 306, 15],
        [456, 352, 20],
        [408, 366, 9],
        [462, 296, 7],
      ]
        .map(([x, y, size]) => oval(x, y, size, size, '#f0d9b8'))
        .join(''),
      placed(560, 380, 0.9, cloud('#b58ac0', 0.55)),
      placed(250, 440, 0.75, cloud('#c98ab0', 0.45)),
      placed(680, 170, 0.7, cloud('#6a58a8', 0.4)),
      peaks(3, 590, 250, '#69478c'),
      placed(668, 566, 0.62, pagoda('#463374') + times(3, (i) => box(-4, -14 - 34 * i, 8, 11, 2, '#ffd98a'))),
      peaks(8, 628, 150, '#463374'),
      box(-120, 618, WIDTH, 130, 0, 'url(#lake)'),
      `<g opacity="0.5">${ripples}</g>`,
      ...[
        [-90, 705, 1.3],
        [110, 700, 0.75],
        [160, 706, 0.5],
        [700, 690, 1.25],
        [790, 705, 1.6],
      ].map(([x, y, scale]) => placed(x, y, scale, pine('#222a52'))),
      path('M-120,690 Q120,684 300,712 Q520,690 840,676 V1480 H-120Z', 'url(#meadow)'),
      tufts(6, 70, [715, 1200], '#3d6470'),
      oval(400, 880, 340, 104, '#6b4a52'),
      oval(420, 884, 280, 80, '#86594f'),
      placed(575, 752, 0.92, TENT),
      // The tree at the left edge holds one end of the lanterns' rope, and the tent's pole the other.
      inked(
        path(
          'M-50,800 Q6,740 -4,600 Q-12,500 -50,400 L0,380 Q20,440 36,470 Q70,410 140,372 L152,392 Q84,450 66,540 Q56,720 110,796 Q30,812 -50,800Z',
          '#4a2d42',
        ),
      ),
      rope('M52,580 Q44,720 84,786', '#8a5450', 7),
      rope('M70,470 Q320,560 575,488', INK, 3),
      ...[
        [150, 494],
        [262, 511],
        [376, 513],
        [480, 506],
      ].map(([x, y]) => placed(x, y, 0.72, LANTERN)),
      blossoms([
        [-60, 380, 120],
        [30, 290, 110],
        [170, 350, 84],
        [70, 392, 70],
      ]),
      light('warm', [510, 850, 440, 300], 0.55),
      placed(222, 892, 1, LOG),
      placed(520, 896, 1, HEARTH),
      placed(676, 960, 1.1, rock('#5d5578')),
      placed(30, 975, 1.3, rock('#4c4a70')),
      times(14, () =>
        placed(
          lot(-40, 330),
          lot(440, 700),
          1,
          `<ellipse rx="5" ry="2.6" fill="#f5a9c0" transform="rotate(${lot(0, 90)})" ${faint(lot(0.5, 0.9))}/>`,
        ),
      ),
      box(-120, 1000, WIDTH, 340, 0, 'url(#dim)'),
      box(-120, 1339, WIDTH, 141, 0, '#17111d'),
    ].join(''),
  );
}

/** A hall with a round gate, through which the evening shines on the hero. */
function hall(): string {
  // The view through the gate, cut to a circle of radius 192 around (360, 316). The evening box
  // spans 140 to 580 across and 100 to 540 down, more than the circle's 168 to 552 and 124 to 508,
  // so no gap opens at the rim.
  const view = [
    box(140, 100, 440, 440, 0, 'url(#evening)'),
    light('warm', [360, 380, 220], 0.8),
    oval(360, 372, 74, 74, '#ffe9b8'),
    placed(250, 270, 0.5, cloud('#ffc2a8', 0.5)),
    placed(470, 220, 0.45, cloud('#e89ab0', 0.5)),
    placed(110, 0, 0.55, ridge(3, 800, 330, '#b05a80') + ridge(21, 860, 220, '#6e3a72')),
    placed(500, 440, 0.55, pagoda('#6e3a72')),
  ].join('');
  // The two positions, -40 and 760, lie 400 to either side of the middle. The function is handed
  // straight to map, which also passes an index, so a second parameter added here would receive
  // that.
  const pillar = (x: number): string =>
    box(x - 22, -200, 44, 690, 0, '#6e2430') +
    box(x - 14, -200, 9, 690, 0, '#93393a') +
    box(x - 28, 462, 56, 26, 5, '#3d2b45');
  // The frame is one circle of radius 198 stroked three times. The widest stroke covers 183 to
  // 213, which hides the cut edge of the view at 192, and shows 4 of ink on either side of the
  // next. Floor lines start 84 apart and end 128 apart to give depth. The round platform follows
  // the dimming, so it stays bright.
  return onScreen(
    [
      LIGHTS,
      gradient('wall', ['#1d1525', '#33243f', '#4a3250']),
      gradient('evening', ['#3a2a6e', '#a04a82', '#ff9d7a', '#ffd58a']),
      gradient('floor', ['#4d3752', '#241a2e']),
      box(-120, -200, WIDTH, 680, 0, 'url(#wall)'),
      times(9, (i) => box(-120, 100 + 44 * i, WIDTH, 2, 0, '#17111d44')),
      '<clipPath id="gate"><circle cx="360" cy="316" r="192"/></clipPath>',
      `<g clip-path="url(#gate)">${view}</g>`,
      ...[
        [INK, 30],
        ['#7c3a34', 22],
        ['#e9b566', 3],
      ].map(
        ([color, width]) =>
          `<circle cx="360" cy="316" r="198" fill="none" stroke="${color}" stroke-width="${width}"/>`,
      ),
      box(-120, 470, WIDTH, 90, 0, 'url(#floor)'),
      box(-120, 468, WIDTH, 4, 0, INK),
      times(11, (i) => line(`M${360 + (i - 5) * 84},472 L${360 + (i - 5) * 128},560`, '#17111d55', 2)),
      ...[-40, 760].map(pillar),
      ...[178, 542].map((x) => line(`M${x},-200 V112`, INK, 3) + placed(x, 108, 0.85, LANTERN)),
      box(-120, 500, WIDTH, 60, 0, 'url(#dim)'),
      inked(oval(360, 512, 172, 32, '#3a2c49') + oval(360, 500, 172, 32, '#7a6488'), 4),
      `<ellipse cx="360" cy="500" rx="146" ry="23" fill="none" stroke="#e9b566" stroke-width="2.5"/>`,
      light('warm', [360, 498, 160, 28], 0.55),
    ].join(''),
  );
}

/** A ledge with a flat top around (0, 0), on which one of the camp's places stands. */
const ledge = (top: string, side: string): string =>
  inked(
    path('M-165,0 L-150,62 L-96,96 L-30,84 L34,108 L110,84 L152,56 L165,0Z', side) + oval(0, 0, 166, 54, top),
  ) +
  shade('M40,54 L34,104 L108,81 L149,54 L160,18 Q120,48 40,54Z', 0.3) +
  line('M-110,46 L-96,90 M-36,56 L-30,82', INK, 3) +
  oval(-10, -6, 130, 36, '#fff', faint(0.07));

/**
 * Here the ledge comes after the ice, so its top hides the feet of the spikes and the lower part
 * of the cave mouth, which peaks at -130 and is covered below -54 at its middle. The mouth needs
 * the gradient maw, which only the valley defines.
 */
const LAIR =
  light('frost', [0, -110, 330, 260], 0.65) +
  inked(
    path(
      'M-180,0 L-196,-130 L-150,-92 L-140,-232 L-92,-130 L-60,-176 L0,-120 L56,-186 L94,-128 L146,-240 L154,-96 L198,-138 L180,0Z',
      '#4f74b0',
    ) + path('M-96,-10 C-104,-170 104,-170 96,-10Z', 'url(#maw)'),
  ) +
  shade('M-140,-222 L-96,-128 L-130,-20Z M146,-230 L151,-94 L176,-10 H124Z', 0.35) +
  ledge('#a9cdea', '#4f74b0') +
  rope('M-120,4 L-76,14 L-48,4 M36,22 L70,8 L118,14 M-20,34 L4,22', '#f2fbff', 4);

/**
 * The ledge comes first, so the ring stands on it. The dark oval reaches beyond the inner edge of
 * the stones, 78 against about 70 sideways, which leaves no gap between the two.
 */
const STONE_RING =
  ledge('#4f5686', '#33335e') +
  light('arcane', [0, -100, 200], 0.55) +
  oval(0, -102, 78, 92, '#221545') +
  times(9, (i) => {
    // Nine stones in steps of 32 degrees run from -128 to 128, with the fifth upright at the top.
    // The 104 degrees left over form the opening at the bottom, where the sill lies.
    const turn = -128 + 32 * i;
    const stone =
      inked(box(-23, -112, 46, 36, 6, '#8580ac'), 4) + line('M-6,-102 L5,-95 L-5,-86', '#e2c4ff', 3);
    // Read from right to left: the stone is turned about the centre, the whole ring is squeezed
    // into an oval, and that is raised by 102 to the centre of the dark oval. If the scale came
    // before the turn, each stone would be stretched and the ring would stay round.
    return `<g transform="translate(0 -102) scale(0.92 1.04) rotate(${turn})">${stone}</g>`;
  }) +
  inked(box(-84, -22, 168, 24, 6, '#6d6896'), 4);

const crystal = (color: string): string =>
  inked(path('M-20,0 L-26,-26 L-12,-20 L0,-50 L12,-22 L26,-30 L20,0Z', color), 4) +
  shine('M-1,-42 L-9,-18 L-3,-4Z', 0.6);

/**
 * The beams are drawn after the opening and its light. They overlap the opening by 4 on each side
 * and reach out to 60, past the light's radius of 56, so neither shows beside them. The rails
 * spread from 16 to 34 on either side of the middle, which makes the track seem to come forward.
 */
const MINE =
  ledge('#7a6456', '#4d3a40') +
  inked(path('M-140,-4 L-118,-104 L-64,-150 L-20,-196 L44,-170 L104,-122 L142,-4Z', '#6b566a')) +
  shade('M-18,-190 L42,-166 L101,-120 L138,-7 H84 L60,-120Z', 0.28) +
  shine('M-114,-102 L-62,-146 L-24,-186 L-46,-132Z', 0.16) +
  inked(box(-46, -100, 92, 98, 0, '#1d1426'), 4) +
  light('warm', [0, -30, 56], 0.75) +
  inked(
    box(-60, -104, 18, 104, 3, '#a8713f') +
      box(42, -104, 18, 104, 3, '#a8713f') +
      box(-72, -120, 144, 20, 4, '#a8713f'),
    4,
  ) +
  rope('M-16,-2 L-34,44 M16,-2 L34,44 M-26,12 H26 M-34,30 H34', '#3a2a30', 5) +
  placed(-104, 10, 1, crystal('#ffd75a')) +
  placed(106, 8, 0.85, crystal('#7fe3f0'));

/**
 * The roof follows the posts and covers their tops, which begin at -170 while the eaves reach down
 * to -152. Its seams start 20 apart at the ridge and end 40 apart at the eaves, and the lanterns
 * hang near the corners at 146.
 */
const SMITHY =
  ledge('#5d7266', '#37414f') +
  light('warm', [0, -60, 220, 170], 0.5) +
  inked(
    box(-122, -170, 16, 170, 3, '#93393a') +
      box(106, -170, 16, 170, 3, '#93393a') +
      path('M-168,-176 Q-100,-176 -70,-236 H70 Q100,-176 168,-176 L146,-152 H-146Z', '#4a5b86') +
      box(-82, -246, 164, 14, 6, '#e9b566'),
  ) +
  times(7, (i) => line(`M${(i - 3) * 20},-228 Q${(i - 3) * 26},-186 ${(i - 3) * 40},-157`, '#33405e', 3)) +
  [-146, 146].map((x) => placed(x, -156, 0.62, LANTERN)).join('');

/** The land around the camp, with a place for each of its four ways out. */
function valley(): string {
  // Drawn as a band 58 wide and again as a dashed line on top. Round caps add 4.5 to both ends of
  // each dash of 3, giving marks 12 long with 17 between them. The ends lie at the lair (360,
  // 440), the stone ring (200, 730), the mine (530, 720) and the smithy (360, 1000), so a place
  // that moves must take its branch along.
  const trail = 'M360,1000 C250,930 470,880 360,800 S330,560 360,440 M350,790 L200,730 M366,720 L530,720';
  // Each row is x, y and scale. The trees are drawn in this order, after the trail and before the
  // four places, so a place covers a tree wherever the two meet.
  const trees = [
    [-60, 620, 1.2],
    [30, 560, 0.7],
    [690, 560, 0.8],
    [790, 640, 1.3],
    [50, 1010, 1.1],
    [-50, 1100, 1.6],
    [130, 960, 0.65],
    [600, 970, 0.7],
    [680, 1040, 1.2],
    [780, 1140, 1.7],
    [640, 1230, 1.1],
    [-10, 1330, 1.5],
  ];
  return onScreen(
    [
      LIGHTS,
      gradient('sky', ['#120f33', '#2a1a4d', '#6b2a5e', '#d0605a']),
      gradient('land', ['#3d3562', '#2a3a58', '#1d2440', '#17111d']),
      gradient('maw', ['#141538', '#24408a', '#6fc7ee']),
      box(-120, -200, WIDTH, 680, 0, 'url(#sky)'),
      stars(9, 90, 220),
      placed(110, 190, 0.8, cloud('#b0587a', 0.45)),
      placed(640, 140, 0.7, cloud('#8a4a80', 0.45)),
      peaks(5, 440, 280, '#66336a'),
      peaks(12, 490, 180, '#472c5e'),
      path('M-120,490 Q360,420 840,490 V1480 H-120Z', 'url(#land)'),
      tufts(2, 80, [520, 1300], '#3d5670'),
      rope(trail, '#56496a', 58),
      `<g stroke-dasharray="3 26">${rope(trail, '#c9ad8a', 9)}</g>`,
      ...trees.map(([x, y, scale]) => placed(x, y, scale, pine('#1a2142'))),
      placed(360, 390, 1, LAIR),
      placed(170, 730, 0.92, STONE_RING),
      placed(552, 730, 0.92, MINE),
      placed(360, 1010, 0.88, SMITHY),
    ].join(''),
  );
}

/**
 * The height must be the one a scene was drawn for. With HEIGHT instead of its own, the hall would
 * stand above an empty strip of 920.
 */
export const packHomeScenes = (): PackedResource[] => [
  drawing('ui/home/nightCamp', WIDTH, HEIGHT, nightCamp()),
  drawing('ui/home/hall', WIDTH, HALL_HEIGHT, hall()),
  drawing('ui/home/valley', WIDTH, HEIGHT, valley()),
];
