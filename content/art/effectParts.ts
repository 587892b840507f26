/*
 * Draws the small SVG pictures that light effects are made of, in the three tones of one element.
 * A call looks up the element's tones, fills them into fixed outlines and returns a fresh record
 * with a picture and its box under each part name. Nothing is cached or shared between calls, so
 * asking for one part still builds the whole set. Coordinates are SVG ones, with y growing
 * downwards, and each picture is laid out around its own origin, which its box places within the
 * frame.
 */
import { line, oval, type Part, path } from './drawing';

/** Light, middle and dark tone of an element. */
export const THEMES = {
  base: ['#ffffff', '#bfe4ff', '#5b9dff'],
  fire: ['#fff3b0', '#ff9b2f', '#e2362c'],
  ice: ['#ffffff', '#9ff1ff', '#2f9fe6'],
  poison: ['#f4ffb8', '#a2e43c', '#3f9a35'],
  thunder: ['#ffffff', '#e6c4ff', '#8b4dff'],
  gold: ['#fffbe0', '#ffd75a', '#e8932a'],
  blood: ['#ffd9d0', '#ff5a4a', '#8f1530'],
  dark: ['#e9c9ff', '#8a4fc0', '#35164f'],
  earth: ['#fff0d0', '#c9a06a', '#6f4a32'],
} as const;
/**
 * Derived from the keys above, so a new row there is at once a valid element here and in the
 * effect plans, and a misspelt element fails to compile.
 */
export type Theme = keyof typeof THEMES;

/**
 * The return type of effectParts is a Record over this union, so a name added here without a
 * picture below does not compile, and neither does a picture whose name is missing here.
 */
export type EffectPart =
  | 'arc'
  | 'bolt'
  | 'burst'
  | 'cloud'
  | 'crack'
  | 'flame'
  | 'ghost'
  | 'glow'
  | 'glyph'
  | 'mark'
  | 'pool'
  | 'ring'
  | 'rune'
  | 'shard'
  | 'slash'
  | 'spark'
  | 'spike'
  | 'sword'
  | 'trail'
  | 'umbrella'
  | 'wraith';

/**
 * Builds a closed star outline by walking once round the circle in count * 2 steps. Odd steps sit
 * on the inner radius, even ones are tips, and every second tip is cut to 0.78 of the outer radius
 * so that the star looks uneven. For spikes(9, 34, 78) the path starts M78.0,0.0 L31.9,11.6
 * L46.6,39.1, the third point being a short tip of radius 60.84. With an odd count the last tip
 * and the first are both long and stand side by side.
 */
const spikes = (count: number, inner: number, outer: number): string =>
  `${Array.from({ length: count * 2 }, (_, i) => {
    const radius = i % 2 ? inner : outer * (i % 4 ? 0.78 : 1);
    const angle = (i / count) * Math.PI;
    return `${i ? 'L' : 'M'}${(Math.cos(angle) * radius).toFixed(1)},${(Math.sin(angle) * radius).toFixed(1)}`;
  }).join(' ')}Z`;

/**
 * Shared by the three strokes of the arc part, so that they lie on one centre line. It reaches 46
 * to each side; half of the widest stroke, 9, brings that to about 50.5, just inside the box edge
 * at 52.
 */
const ARC = 'M-46,4 L-28,-12 L-20,8 L-2,-16 L6,14 L24,-8 L30,6 L46,-4';

/** The pictures that all effects of one element are put together from. They have no dark lines: they are light. */
export function effectParts(theme: Theme): Record<EffectPart, Part> {
  // Taken by position, so each row of THEMES has to keep its order from light to dark.
  const [light, middle, dark] = THEMES[theme];
  // The id carries the element so that glows of different elements can stand in one SVG document
  // without taking each other's gradient. The pool has its own prefix for the same reason.
  const fade = `glow-${theme}`;
  // The last stop has no opacity, so the glow fades out before the edge of its oval and shows no
  // rim. Stop offsets are fractions of the filled shape, which lets the gradient fit whatever
  // radii the oval gets.
  const gradient =
    `<defs><radialGradient id="${fade}"><stop offset="0" stop-color="${light}"/>` +
    `<stop offset=".4" stop-color="${middle}" stop-opacity=".7"/><stop offset="1" stop-color="${dark}" stop-opacity="0"/></radialGradient></defs>`;
  // Puts the definition in front of the oval that refers to it, so the picture carries its own
  // gradient and works alone.
  const glowing = (rx: number, ry: number): string => gradient + oval(0, 0, rx, ry, `url(#${fade})`);
  const part = (box: Part['box'], svg: string): Part => ({ box, svg });
  // Later strings paint over earlier ones, so the usual order is a wide dark shape, a smaller
  // middle one and a light core; reversing it would hide the core. A box must hold the whole
  // drawing, strokes included: the ring has radius 70 plus half of 10, which is 75 within 80. Its
  // arc ends at 70,-.1 and not at its start, because SVG leaves out an arc whose two ends
  // coincide. Colours written out here, such as the ghost's eyes, stay the same for every element.
  return {
    glow: part([-64, -64, 128, 128], glowing(62, 62)),
    slash: part(
      [-110, -110, 220, 130],
      path(
        'M-104,14 C-96,-66 -30,-104 36,-96 C76,-90 100,-58 104,-20 C84,-62 46,-78 6,-72 C-44,-64 -84,-34 -104,14Z',
        dark,
        'opacity=".75"',
      ) +
        path(
          'M-92,-2 C-78,-64 -24,-94 34,-88 C70,-82 92,-56 98,-30 C78,-62 42,-76 4,-72 C-40,-66 -74,-42 -92,-2Z',
          middle,
        ) +
        path(
          'M-66,-34 C-44,-70 -6,-86 32,-82 C58,-78 78,-64 88,-46 C66,-66 36,-74 6,-74 C-22,-74 -48,-60 -66,-34Z',
          light,
        ),
    ),
    ring: part(
      [-80, -80, 160, 160],
      line('M70,0 A70,70 0 1 1 70,-.1Z', dark, 10) +
        line('M70,0 A70,70 0 1 1 70,-.1Z', middle, 6) +
        line('M70,0 A70,70 0 1 1 70,-.1Z', light, 2),
    ),
    pool: part(
      [-152, -152, 304, 304],
      `<defs><radialGradient id="pool-${theme}"><stop offset=".3" stop-color="${dark}" stop-opacity=".3"/>` +
        `<stop offset=".85" stop-color="${dark}" stop-opacity=".35"/><stop offset=".97" stop-color="${middle}" stop-opacity=".7"/>` +
        `<stop offset="1" stop-color="${light}" stop-opacity="0"/></radialGradient></defs>` +
        oval(0, 0, 150, 150, `url(#pool-${theme})`),
    ),
    burst: part(
      [-80, -80, 160, 160],
      path(spikes(9, 34, 78), dark, 'opacity=".8"') +
        path(spikes(9, 26, 62), middle) +
        path(spikes(9, 16, 40), light),
    ),
    spark: part(
      [-22, -22, 44, 44],
      path('M0,-20 C2,-5 5,-2 20,0 C5,2 2,5 0,20 C-2,5 -5,2 -20,0 C-5,-2 -2,-5 0,-20Z', middle) +
        path('M0,-11 C1,-3 3,-1 11,0 C3,1 1,3 0,11 C-1,3 -3,1 -11,0 C-3,-1 -1,-3 0,-11Z', light),
    ),
    shard: part(
      [-14, -34, 28, 68],
      path('M0,-32 L12,-4 L4,32 L-10,6Z', dark) +
        path('M0,-32 L12,-4 L0,4Z', light) +
        path('M0,-32 L0,4 L4,32 L-10,6Z', middle),
    ),
    /** Stands on the ground. */
    spike: part(
      [-40, -124, 80, 132],
      path('M-36,4 L-30,-46 L-18,-30 L6,-120 L20,-40 L32,-58 L36,4Z', dark) +
        path('M-14,2 L6,-112 L16,2Z M-31,2 L-28,-34 L-19,2Z M22,2 L30,-44 L32,2Z', middle) +
        path('M6,-112 L14,-10 L4,-30Z', light),
    ),
    flame: part(
      [-34, -84, 68, 96],
      path(
        'M-6,-80 C4,-56 30,-44 30,-14 C30,4 16,10 0,10 C-16,10 -30,2 -30,-16 C-30,-34 -16,-40 -18,-58 C-10,-52 -6,-60 -6,-80Z',
        dark,
      ) +
        path(
          'M-2,-56 C4,-40 22,-34 22,-12 C22,2 12,8 0,8 C-12,8 -22,2 -22,-14 C-22,-28 -6,-34 -2,-56Z',
          middle,
        ) +
        path('M2,-32 C6,-24 13,-20 13,-8 C13,2 7,6 0,6 C-7,6 -13,2 -13,-8 C-13,-18 0,-22 2,-32Z', light),
    ),
    cloud: part(
      [-56, -44, 112, 84],
      path(
        'M-50,18 C-58,-2 -40,-18 -26,-14 C-24,-36 6,-46 18,-28 C36,-38 56,-18 48,2 C58,18 44,36 28,32 C12,42 -8,38 -14,30 C-32,38 -48,32 -50,18Z',
        dark,
        'opacity=".55"',
      ) +
        path(
          'M-40,16 C-46,2 -32,-10 -20,-6 C-18,-26 6,-34 16,-18 C30,-26 44,-12 38,4 C44,16 34,26 22,22 C10,30 -6,28 -12,20 C-26,28 -38,24 -40,16Z',
          middle,
          'opacity=".7"',
        ) +
        oval(-6, -8, 16, 11, light, 'opacity=".6"'),
    ),
    bolt: part(
      [-42, -230, 84, 240],
      path(
        'M10,-228 L-30,-118 L-4,-122 L-22,-46 L2,-50 L-6,6 L34,-84 L8,-80 L32,-152 L6,-148Z',
        dark,
        'opacity=".8"',
      ) +
        path('M8,-214 L-20,-122 L4,-126 L-12,-54 L10,-58 L-2,-4 L26,-80 L4,-76 L24,-146 L0,-142Z', middle) +
        line('M6,-204 L-10,-128 L12,-132 L-4,-62 L14,-68 L0,-8', light, 4),
    ),
    arc: part([-52, -26, 104, 52], line(ARC, dark, 9) + line(ARC, middle, 5.5) + line(ARC, light, 2.5)),
    rune: part(
      [-120, -50, 240, 100],
      `<g fill="none"><ellipse rx="112" ry="44" stroke="${dark}" stroke-width="9" opacity=".6"/><ellipse rx="112" ry="44" stroke="${middle}" stroke-width="4"/>` +
        `<ellipse rx="84" ry="32" stroke="${light}" stroke-width="2.4"/><path d="M-84,0 L42,-28 L42,28Z M84,0 L-42,-28 L-42,28Z" stroke="${middle}" stroke-width="3"/></g>`,
    ),
    crack: part(
      [-150, -26, 300, 60],
      path(
        'M-146,6 L-96,-6 L-70,6 L-30,-12 L4,4 L46,-14 L84,2 L146,-6 L96,14 L60,12 L20,26 L-22,14 L-66,24 L-100,10Z',
        '#2b1a20',
      ) +
        path(
          'M-118,5 L-92,0 L-68,10 L-28,-3 L4,9 L46,-5 L84,7 L116,1 L92,10 L56,7 L18,18 L-22,9 L-66,17Z',
          middle,
        ) +
        line('M-90,5 L-68,12 L-28,3 L6,13 L46,2 L84,8', light, 3),
    ),
    ghost: part(
      [-40, -44, 92, 84],
      path(
        'M-36,26 C-22,20 -30,-2 -20,-20 C-10,-40 26,-42 34,-16 C42,8 26,28 6,26 C-4,36 -24,36 -36,26Z',
        dark,
        'opacity=".85"',
      ) +
        path(
          'M-24,20 C-16,12 -20,-4 -14,-16 C-6,-32 22,-32 27,-14 C32,4 20,18 4,18 C-4,24 -14,24 -24,20Z',
          middle,
        ) +
        oval(7, -10, 5, 7, '#1d1026') +
        oval(22, -10, 4.4, 6.4, '#1d1026') +
        path('M8,4 L22,3 L15,10Z', '#1d1026'),
    ),
    /** A ghost that flies head first, upwards. */
    wraith: part(
      [-34, -38, 68, 122],
      path(
        'M-30,-4 C-30,-44 30,-44 30,-4 C30,20 14,30 16,48 C8,42 6,62 -4,80 C-4,60 -14,52 -18,56 C-14,34 -30,22 -30,-4Z',
        dark,
        'opacity=".85"',
      ) +
        path('M-24,-4 C-24,-36 24,-36 24,-4 C24,16 8,26 0,54 C-6,28 -24,18 -24,-4Z', middle) +
        oval(0, -8, 19, 18, light) +
        path(
          'M-16,-15 L-3,-8 C-5,0 -17,-2 -16,-15Z M16,-15 L3,-8 C5,0 17,-2 16,-15Z M-7,3 H7 L0,14Z',
          '#1d1026',
        ),
    ),
    umbrella: part(
      [-112, -70, 224, 170],
      line('M0,-66 V92', '#3b2038', 6) +
        path(
          'M-108,10 C-80,-36 -34,-52 0,-58 C34,-52 80,-36 108,10 Q80,2 56,18 Q28,6 0,22 Q-28,6 -56,18 Q-80,2 -108,10Z',
          dark,
        ) +
        path(
          'M-92,0 C-66,-32 -30,-46 0,-52 C30,-46 66,-32 92,0 Q72,-4 52,8 Q26,-2 0,10 Q-26,-2 -52,8 Q-72,-4 -92,0Z',
          middle,
        ) +
        line('M0,-52 L-52,8 M0,-52 V10 M0,-52 L52,8', light, 3) +
        [-100, -56, 56, 100]
          .map((x) => path(`M${x - 7},18 h14 v44 h-14Z`, '#ffe9ae') + line(`M${x},24 v32`, '#d9543a', 3))
          .join(''),
    ),
    glyph: part(
      [-22, -28, 44, 56],
      path('M0,-26 L20,0 L0,26 L-20,0Z', dark, 'opacity=".85"') +
        line('M-3,-14 V14 M-3,-11 L8,-5 L-3,1 L8,9', light, 3),
    ),
    mark: part(
      [-26, -58, 52, 76],
      path('M-9,-54 L11,-54 L7,-12 L-5,-12Z', dark) +
        path('M-5,-50 L7,-50 L4,-16 L-2,-16Z', light) +
        oval(1, 3, 9, 9, dark) +
        oval(1, 3, 5, 5, light),
    ),
    sword: part(
      [-20, -130, 40, 170],
      path('M-9,-20 C-12,-70 -4,-104 8,-126 C14,-90 14,-56 9,-20Z', dark) +
        path('M-5,-24 C-6,-66 0,-96 7,-112 C10,-84 9,-54 5,-24Z', middle) +
        line('M0,-28 C0,-62 3,-86 6,-100', light, 3) +
        path('M-18,-22 L18,-22 L12,-12 L-12,-12Z', '#f0b640') +
        path('M-4,-12 L5,-12 L4,34 L-3,34Z', '#3b2038'),
    ),
    trail: part(
      [-215, -30, 430, 60],
      path('M-212,0 C-90,-10 60,-26 212,-4 C214,0 214,2 212,4 C60,26 -90,10 -212,0Z', dark, 'opacity=".6"') +
        path('M-170,0 C-60,-7 70,-16 204,-3 L204,3 C70,16 -60,7 -170,0Z', middle) +
        path('M-90,0 C0,-4 90,-8 196,-1 L196,1 C90,8 0,4 -90,0Z', light),
    ),
  };
}
