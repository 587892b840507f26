/*
 * Draws the large backgrounds, the game's logo, three round buttons and the age signs, and packs
 * each as an SVG resource under its path. A `Light` holds what differs between the scenes, and
 * `landscape` paints the same country in it, once for dusk and once for each night. The fighters
 * of `standoff` are laid over the dusk alone. Scattered things take their places from `lots` with
 * fixed seeds, so within one such generator the order and number of draws decide where everything
 * after them lands.
 */
import type { PackedResource } from '../PackedResource';
import { box, INK, line, oval, path } from './drawing';
import { standing } from './fighter';
import { HERO } from './figures/hero';
import { BOAR, BOAR_KING } from './figures/monsters';
import { lots } from './groundPainter';

// The pictures behind the title. They are as large as the largest screen; a smaller one shows their middle.

const WIDTH = 960;
/**
 * Many places below are plain numbers made for this size, such as the middle at 480 and the
 * horizon near 950. A new width or height means going through those too.
 */
const HEIGHT = 1680;
/**
 * The family names stand in single quotes because the attribute itself uses double ones.
 */
export const FACE = `font-family="'PingFang SC','Microsoft YaHei','Noto Sans CJK SC',sans-serif"`;

/**
 * What one scene may change: colours, the place and size of the sun, and the number of stars. The
 * shapes of the land are the same for all.
 */
interface Light {
  /** From the top down to the horizon. */
  sky: readonly string[];
  /**
   * Measured in picture units from the top left. The glow around it reaches 2.4 times the radius.
   */
  sun: readonly [x: number, y: number, radius: number, color: string];
  /** From far to near. */
  ridges: readonly [string, string, string];
  /**
   * From the horizon down to the lower edge.
   */
  grass: readonly [string, string];
  /**
   * The first colour fills the road, the second draws the lines between its slabs.
   */
  way: readonly [stone: string, joint: string];
  /**
   * Also colours the tufts of grass, though fainter.
   */
  tree: string;
  cloud: string;
  stars: number;
}

/**
 * The scene behind the title, and the base from which `night` copies whatever it does not set
 * itself: grass, trees and the number of stars.
 */
const DUSK: Light = {
  sky: ['#1b1238', '#3d1f55', '#8c3560', '#e8674f', '#ffbf73'],
  sun: [560, 790, 190, '#ffe3a1'],
  ridges: ['#b8506a', '#7a3363', '#4a2552'],
  grass: ['#3c2a4f', '#17111d'],
  way: ['#85597a', '#553a5e'],
  tree: '#2a1a3c',
  cloud: '#ff9d7a',
  stars: 70,
};

/** For the pictures behind the modes' lists, where nothing may be so bright that it draws the eye. */
const night = (sky: readonly string[], moon: string, ridges: Light['ridges']): Light => ({
  ...DUSK,
  sky,
  sun: [480, 930, 70, moon],
  ridges,
  way: ['#4a3a58', '#33263f'],
  cloud: ridges[0],
});
/**
 * Each key becomes the last part of a resource path, `ui/modes/road` for instance, so renaming one
 * renames the picture.
 */
const NIGHTS = {
  road: night(['#141430', '#23284f', '#3f3f68'], '#b8a884', ['#39406a', '#2c3056', '#222244']),
  chaos: night(['#160c2a', '#32164f', '#5a2470'], '#a86ac0', ['#54286c', '#3e1f58', '#2c1844']),
  tower: night(['#1c0e1c', '#44182a', '#7a3030'], '#d08858', ['#62283a', '#4a2034', '#32182c']),
};

/**
 * Spreads the colours evenly from top to bottom: five of them stand at 0, 0.25, 0.5, 0.75 and 1.
 * There must be at least two, since a single one would divide 0 by 0.
 */
export const gradient = (id: string, stops: readonly string[]): string =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1">${stops
    .map((color, i) => `<stop offset="${i / (stops.length - 1)}" stop-color="${color}"/>`)
    .join('')}</linearGradient>`;
/**
 * Fades the fill and leaves any outline at full strength; the round buttons rely on this for their
 * clear rim.
 */
export const faint = (opacity: number): string => `fill-opacity="${opacity.toFixed(2)}"`;
/**
 * Mirroring turns the sign of the horizontal scale alone, so the drawing flips about its own
 * origin and that point still lands on `x`.
 */
export const placed = (x: number, y: number, scale: number, svg: string, bMirrored = false): string =>
  `<g transform="translate(${x} ${y}) scale(${bMirrored ? -scale : scale} ${scale})">${svg}</g>`;
export const times = (count: number, draw: (i: number) => string): string =>
  Array.from({ length: count }, (_, i) => draw(i)).join('');

/** Rounded peaks, lower in the middle, where the road leads. */
export function ridge(seed: number, foot: number, height: number, color: string): string {
  const lot = lots(seed);
  let d = `M-80,${foot}`;
  // Starts left of the picture and runs until a peak has passed the right edge, so no gap can show
  // on either side.
  for (let x = -80; x < WIDTH; ) {
    const width = lot(130, 220);
    // Without the random share, a peak in the middle has 0.35 * 1.6 = 0.56 of the height and one
    // at the edge 0.85 * 1.6 = 1.36. Both control points lie at `top`, so the curve itself climbs
    // only about three quarters of the way there.
    const top = foot - height * lot(0.7, 1.1) * (0.35 + Math.abs(x + width / 2 - WIDTH / 2) / WIDTH) * 1.6;
    d += ` C${x + width * 0.3},${top} ${x + width * 0.6},${top} ${x + width},${foot - lot(0, 50)}`;
    x += width;
  }
  // Closed well below the horizon, where the grass painted later covers it.
  return path(`${d} V1200 H-80Z`, color);
}

/**
 * Stands with its foot at the origin and grows upwards into negative y. Each of the four layers is
 * 34 higher than the last and 11 narrower on either side, with half widths of 54, 43, 32 and 21.
 */
export const pine = (color: string): string =>
  box(-5, -24, 10, 26, 2, color) +
  times(4, (i) =>
    path(
      `M${-54 + 11 * i},${-18 - 34 * i} Q-12,${-44 - 34 * i} 0,${-84 - 34 * i} Q12,${-44 - 34 * i} ${54 - 11 * i},${-18 - 34 * i}Z`,
      color,
    ),
  );

export const pagoda = (color: string): string =>
  times(4, (i) => {
    // The half widths are 46, 38, 30 and 22, each storey 34 above the one before. They are drawn
    // from the ground up, so a storey overlaps the roof beneath it.
    const [half, y] = [46 - 8 * i, -34 * i];
    return (
      box(-half + 16, y - 30, 2 * half - 32, 32, 0, color) +
      path(
        `M${-half - 8},${y - 28} Q${-half / 2},${y - 24} 0,${y - 46} Q${half / 2},${y - 24} ${half + 8},${y - 28} L${half - 6},${y - 16} H${6 - half}Z`,
        color,
      )
    );
  }) + box(-2, -172, 4, 30, 2, color);

function landscape({ sky, sun, ridges, grass, way, tree, cloud, stars }: Light): string {
  // Shared by the stars and, after them, the tufts. A scene with another number of stars therefore
  // has its tufts in other places; the ridges have seeds of their own.
  const lot = lots(11);
  const [sunX, sunY, radius, sunColor] = sun;
  const clouds = [
    [150, 560, 1.2],
    [800, 640, 1],
    [470, 700, 0.7],
    [780, 330, 0.8],
  ] as const;
  // The opacity belongs to the group, so the three bars fade as one shape and their overlaps don't
  // show.
  const puff = `<g opacity="0.4">${box(-130, 0, 260, 30, 15, cloud)}${box(-70, -24, 150, 34, 17, cloud)}${box(-10, 22, 190, 24, 12, cloud)}</g>`;
  const trees = [
    [60, 1030, 1.5],
    [160, 990, 1.05],
    [245, 965, 0.7],
    [720, 965, 0.7],
    [810, 995, 1.1],
    [910, 1040, 1.6],
  ] as const;
  const flagstone = (i: number): string => {
    // The power crowds the joints together towards the horizon: the first lies at about y 963, the
    // tenth at about 1596.
    const depth = ((i + 1) / 11) ** 1.7;
    const [y, half] = [950 + 760 * depth, 16 + 290 * depth];
    // The short upright joint changes sides from row to row, so the slabs are staggered.
    return line(
      `M${480 - half},${y} Q480,${y + 24 * depth} ${480 + half},${y} M${480 + half * (i % 2 ? 0.3 : -0.3)},${y + 10 * depth} v${-90 * depth ** 0.6 + 12}`,
      way[1],
      1.5 + 4 * depth,
    );
  };
  const tuft = (): string => {
    const y = lot(1010, HEIGHT);
    // The least distance from the middle grows with y, which keeps the tufts off the road. At the
    // lower edge it is about 388, while the road reaches 310 to either side.
    const x = 480 + (lot(0, 1) < 0.5 ? -1 : 1) * lot(60 + (y - 950) * 0.45, 520);
    return placed(
      x,
      y,
      0.5 + (y - 950) / 600,
      path('M-12,0 L-15,-17 L-5,-6 L0,-24 L5,-6 L15,-17 L12,0Z', tree, faint(0.55)),
    );
  };
  // The order is that of painting, from far to near. The pagoda stands between the second and
  // third ridge, the grass comes after all ridges and hides their feet, and the dark veil is last
  // so that it dims road, tufts and trees alike.
  return [
    gradient('sky', sky),
    gradient('grass', grass),
    `<radialGradient id="glow"><stop offset="0" stop-color="${sunColor}" stop-opacity="0.8"/><stop offset="1" stop-color="${sunColor}" stop-opacity="0"/></radialGradient>`,
    `<linearGradient id="foot" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#17111d" stop-opacity="0"/><stop offset="0.6" stop-color="#17111d" stop-opacity="0.8"/></linearGradient>`,
    box(0, 0, WIDTH, 960, 0, 'url(#sky)'),
    times(stars, () => {
      const size = lot(1, 2.6);
      return oval(lot(0, WIDTH), lot(0, 560), size, size, '#fff3dc', faint(lot(0.3, 0.9)));
    }),
    oval(sunX, sunY, radius * 2.4, radius * 2.4, 'url(#glow)'),
    oval(sunX, sunY, radius, radius, sunColor),
    ...clouds.map(([x, y, scale]) => placed(x, y, scale, puff)),
    ridge(3, 880, 330, ridges[0]),
    ridge(8, 930, 230, ridges[1]),
    placed(215, 880, 1, pagoda(ridges[2])),
    ridge(21, 965, 120, ridges[2]),
    path(`M0,985 Q480,915 ${WIDTH},985 V${HEIGHT} H0Z`, 'url(#grass)'),
    path(`M464,950 H496 L790,${HEIGHT} H170Z`, way[0]),
    times(10, flagstone),
    times(46, tuft),
    ...trees.map(([x, y, scale]) => placed(x, y, scale, pine(tree))),
    box(0, 1130, WIDTH, HEIGHT - 1130, 0, 'url(#foot)'),
  ].join('');
}

/** The hero stands up to the king of the boars and his pack. */
function standoff(): string {
  // A generator of its own, so the sparks stay where they are when the landscape changes.
  const lot = lots(5);
  // Joined in front of each fighter's markup and placed together with it, so it lies under the
  // feet and grows with the figure.
  const shadow = oval(0, 1, 44, 9, INK, faint(0.45));
  const hero = standing(HERO, { armF: -55, weapon: 85, armB: 30, legF: -16, legB: 18, tail: 20, tail2: 25 });
  return [
    placed(700, 1075, 2, shadow + standing(BOAR_KING, { armF: -35, weapon: 82, armB: 20 }), true),
    placed(765, 1175, 1.15, shadow + standing(BOAR, { armF: -30, weapon: 85 }), true),
    placed(300, 1150, 2.1, shadow + hero),
    times(26, () => {
      const [x, y, size] = [lot(60, 900), lot(720, 1260), lot(2, 4)];
      return oval(x, y, size * 3, size * 3, '#ffd58a', faint(0.14)) + oval(x, y, size, size, '#ffe9ae');
    }),
  ].join('');
}

function logo(): string {
  // The same words are painted three times, from the widest outline to the narrowest, so each
  // earlier layer stays visible as a rim around the next. In the opposite order the dark one would
  // cover everything.
  const word = (more: string): string =>
    `<text x="320" y="178" text-anchor="middle" font-size="136" font-weight="900" ${FACE} stroke-linejoin="round" ${more}>勇者闯关</text>`;
  const sword =
    path('M150,222 H580 L622,232 L580,242 H150Z', '#e9f1fa', `stroke="${INK}" stroke-width="5"`) +
    line('M156,232 H584', '#9fb2cc', 3) +
    `<g stroke="${INK}" stroke-width="5">${box(44, 222, 96, 20, 8, '#b5432f')}${box(134, 206, 18, 52, 8, '#f5c04a')}${oval(38, 232, 14, 14, '#f5c04a')}</g>`;
  return [
    gradient('gold', ['#fffbe2', '#ffe08a', '#ffb640', '#e8752c']),
    sword,
    word(`fill="${INK}" stroke="${INK}" stroke-width="28" transform="translate(0 9)"`),
    word('fill="#8f2a26" stroke="#8f2a26" stroke-width="18"'),
    word('fill="url(#gold)" stroke="url(#gold)" stroke-width="3"'),
  ].join('');
}

/** The ages that a channel may name as the least; the first one holds where it names none. */
export const AGES = ['12', '8', '16', '18'];

const ageSign = (age: string): string =>
  box(2, 2, 84, 100, 12, '#fff3e0') +
  box(8, 8, 72, 62, 8, '#3f86d8') +
  `<g text-anchor="middle" font-weight="bold" ${FACE}><text x="44" y="51" font-size="32" fill="#fff">${age}+</text><text x="44" y="93" font-size="17">适龄提示</text></g>`;

/**
 * The sign is drawn for a picture of 88 by 88, with its middle at 44,44. Round line ends are set
 * on the group and hold for every stroke in it.
 */
const roundKey = (sign: string): string =>
  oval(44, 44, 41, 41, '#17111d', `${faint(0.7)} stroke="#e9b566" stroke-width="3"`) +
  `<g stroke-linecap="round" stroke-linejoin="round">${sign}</g>`;
const GOLD = '#ffd58a';

/**
 * The view box equals the size, so `svg` is written in the units of the finished picture. Each
 * picture is a whole document, which lets every landscape use ids such as `sky` again.
 */
export function drawing(name: string, width: number, height: number, svg: string): PackedResource {
  return {
    path: name,
    kind: 'drawing',
    size: [width, height],
    data: `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${svg}</svg>`,
  };
}

/**
 * `path` has to be the name under which the picture is asked for. The age signs follow from
 * `AGES`, as `ui/title/age12` and so on.
 */
export function packLandscapes(): PackedResource[] {
  return [
    drawing('ui/title/dusk', WIDTH, HEIGHT, landscape(DUSK) + standoff()),
    ...Object.entries(NIGHTS).map(([name, light]) =>
      drawing(`ui/modes/${name}`, WIDTH, HEIGHT, landscape(light)),
    ),
    // A real host brings its own picture under this path.
    drawing('_qvsdk_ui/game_logo', 640, 270, logo()),
    drawing(
      'ui/title/notice',
      88,
      88,
      roundKey(
        path('M24,37 h11 l20,-12 v38 l-20,-12 h-11Z', GOLD) + line('M62,35 q7,9 0,18 M33,52 l3,12', GOLD, 5),
      ),
    ),
    drawing(
      'ui/title/qrCode',
      88,
      88,
      roundKey(
        line(
          'M26,26h13v13h-13Z M49,26h13v13h-13Z M26,49h13v13h-13Z M49,49h4 M62,49v6 M49,62v-4 M57,62h5',
          GOLD,
          4,
        ),
      ),
    ),
    drawing(
      'ui/title/scan',
      88,
      88,
      roundKey(line('M26,36v-10h10 M52,26h10v10 M62,52v10h-10 M36,62h-10v-10 M24,44h40', GOLD, 4)),
    ),
    ...AGES.map((age) => drawing(`ui/title/age${age}`, 88, 104, ageSign(age))),
  ];
}
