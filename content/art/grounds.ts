import type { PackedResource } from '../PackedResource';
import { box, INK, line, oval, path, shade, shine, soft } from './drawing';

interface Ground {
  width: number;
  grass: string;
  dark: string;
  light: string;
  way: string;
  wayEdge: string;
  flowers: readonly string[];
  tree: readonly [crown: string, light: string, trunk: string];
  /** Rocks on which nobody can walk, by their middle. */
  rocks?: readonly (readonly [x: number, y: number, size: number])[];
  arena?: boolean;
}

const HEIGHT = 1680;

/** A mode's way, and the arena at its end. */
const groundsOf = (scenery: string, colors: Omit<Ground, 'width'>): Record<string, Ground> => ({
  [`game/bg/${scenery}/way`]: { ...colors, width: 2880 },
  [`game/bg/${scenery}/arena`]: { ...colors, width: 1920, arena: true },
});

const GROUNDS: Readonly<Record<string, Ground>> = {
  ...groundsOf('chaos', {
    grass: '#5c4a7c',
    dark: '#473a66',
    light: '#735c98',
    way: '#988aa8',
    wayEdge: '#75688c',
    flowers: ['#ff8ad8', '#c9a0ff'],
    tree: ['#7a3a8c', '#a85cb8', '#352a44'],
  }),
  ...groundsOf('element', {
    grass: '#a4c8dc',
    dark: '#86aecb',
    light: '#cfe6f2',
    way: '#8c9cb8',
    wayEdge: '#6f7fa0',
    flowers: ['#ff9b5a', '#8fd8ff', '#ffe86a'],
    tree: ['#5a94b8', '#d8eef8', '#4a4a66'],
  }),
  ...groundsOf('realm', {
    grass: '#9cc873',
    dark: '#84b464',
    light: '#bcdc88',
    way: '#f0dca4',
    wayEdge: '#dcbc78',
    flowers: ['#ff9bb8', '#ffd75a', '#fff3dc'],
    tree: ['#f08aa8', '#ffc4d4', '#7a5136'],
  }),
  'game/bg/tower/arena': {
    width: 1920,
    grass: '#6c5058',
    dark: '#56404a',
    light: '#84646a',
    way: '#b09c88',
    wayEdge: '#8a7464',
    flowers: ['#ffd75a'],
    tree: ['#a83c34', '#d86a48', '#3a2830'],
    arena: true,
  },
  'game/bg/meadow/way': {
    width: 1920,
    grass: '#86b96a',
    dark: '#6ea257',
    light: '#9ccd7c',
    way: '#dcc08a',
    wayEdge: '#c4a370',
    flowers: ['#ff8f7a', '#fff3dc', '#ffd75a'],
    tree: ['#4f8f58', '#74b46a', '#7a5136'],
    rocks: [[340, 310, 1]],
  },
  'game/bg/meadow/arena': {
    width: 1920,
    grass: '#86b96a',
    dark: '#6ea257',
    light: '#9ccd7c',
    way: '#dcc08a',
    wayEdge: '#c4a370',
    flowers: ['#ff8f7a', '#fff3dc', '#ffd75a'],
    tree: ['#4f8f58', '#74b46a', '#7a5136'],
    arena: true,
  },
  ...groundsOf('ford', {
    grass: '#73a878',
    dark: '#5b8f66',
    light: '#8cc08a',
    way: '#cdb894',
    wayEdge: '#b09a76',
    flowers: ['#c9a0ff', '#fff3dc', '#8fd8ff'],
    tree: ['#3f7a68', '#5fa384', '#6b4a3c'],
  }),
  ...groundsOf('ridge', {
    grass: '#73a878',
    dark: '#5b8f66',
    light: '#8cc08a',
    way: '#cdb894',
    wayEdge: '#b09a76',
    flowers: ['#c9a0ff', '#fff3dc', '#8fd8ff'],
    tree: ['#3f7a68', '#5fa384', '#6b4a3c'],
  }),
  ...groundsOf('marsh', {
    grass: '#5f8486',
    dark: '#4c6c76',
    light: '#769c94',
    way: '#a9a294',
    wayEdge: '#878276',
    flowers: ['#c9a0ff', '#b8f56a', '#8fd8ff'],
    tree: ['#564a82', '#7a68a8', '#43363e'],
  }),
  ...groundsOf('desert', {
    grass: '#d0a468',
    dark: '#b88850',
    light: '#e2bc80',
    way: '#e8d2a4',
    wayEdge: '#c9a872',
    flowers: ['#e0603a', '#fff3dc'],
    tree: ['#c2603a', '#e89048', '#5f4030'],
  }),
  ...groundsOf('nightwood', {
    grass: '#5f8486',
    dark: '#4c6c76',
    light: '#769c94',
    way: '#a9a294',
    wayEdge: '#878276',
    flowers: ['#c9a0ff', '#b8f56a', '#8fd8ff'],
    tree: ['#564a82', '#7a68a8', '#43363e'],
  }),
  ...groundsOf('fortress', {
    grass: '#a98f78',
    dark: '#8f7562',
    light: '#c0a68c',
    way: '#8c8391',
    wayEdge: '#6f6676',
    flowers: ['#ff9b5a', '#ffd75a'],
    tree: ['#8a4a3c', '#b5664a', '#4f352f'],
  }),
  ...groundsOf('snow', {
    grass: '#73a878',
    dark: '#5b8f66',
    light: '#8cc08a',
    way: '#cdb894',
    wayEdge: '#b09a76',
    flowers: ['#c9a0ff', '#fff3dc', '#8fd8ff'],
    tree: ['#3f7a68', '#5fa384', '#6b4a3c'],
  }),
  ...groundsOf('icecave', {
    grass: '#5f8486',
    dark: '#4c6c76',
    light: '#769c94',
    way: '#a9a294',
    wayEdge: '#878276',
    flowers: ['#c9a0ff', '#b8f56a', '#8fd8ff'],
    tree: ['#564a82', '#7a68a8', '#43363e'],
  }),
  ...groundsOf('lava', {
    grass: '#a98f78',
    dark: '#8f7562',
    light: '#c0a68c',
    way: '#8c8391',
    wayEdge: '#6f6676',
    flowers: ['#ff9b5a', '#ffd75a'],
    tree: ['#8a4a3c', '#b5664a', '#4f352f'],
  }),
  ...groundsOf('graves', {
    grass: '#5f8486',
    dark: '#4c6c76',
    light: '#769c94',
    way: '#a9a294',
    wayEdge: '#878276',
    flowers: ['#c9a0ff', '#b8f56a', '#8fd8ff'],
    tree: ['#564a82', '#7a68a8', '#43363e'],
  }),
  ...groundsOf('hall', {
    grass: '#a98f78',
    dark: '#8f7562',
    light: '#c0a68c',
    way: '#8c8391',
    wayEdge: '#6f6676',
    flowers: ['#ff9b5a', '#ffd75a'],
    tree: ['#8a4a3c', '#b5664a', '#4f352f'],
  }),
};

/** Numbers that look like chance and are the same each time. */
export function lots(seed: number): (from: number, to: number) => number {
  let state = seed;
  return (from, to) => {
    state = (state * 1103515245 + 12345) % 2147483648;
    return from + ((to - from) * state) / 2147483648;
  };
}

const moved = (x: number, y: number, size: number, svg: string): string =>
  `<g transform="translate(${Math.round(x)} ${Math.round(y)}) scale(${size.toFixed(2)})">${svg}</g>`;
const inked = (svg: string, width = 4): string =>
  `<g stroke="${INK}" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round">${svg}</g>`;

const tuft = (color: string): string =>
  line('M-14,0 Q-12,-12 -16,-18 M-4,0 Q-4,-16 -2,-24 M6,0 Q8,-12 14,-18', color, 5);
const flower = (color: string): string =>
  [0, 72, 144, 216, 288]
    .map((turn) => `<ellipse cx="0" cy="-6" rx="4" ry="6" fill="${color}" transform="rotate(${turn})"/>`)
    .join('') + oval(0, 0, 3.4, 3.4, '#f0a030');
const pebble = oval(0, 3, 15, 8, '#00000022') + oval(0, -2, 13, 9, '#b9b3bd') + oval(-3, -5, 6, 3, '#d8d3dc');

const rock = inked(
  path('M-86,34 L-92,-16 L-50,-74 L12,-88 L66,-52 L92,2 L80,38 C30,56 -40,56 -86,34Z', '#9a95a6') +
    shade('M-86,34 L-92,-16 L-50,-74 L-30,-20 L-46,46 C-62,44 -76,40 -86,34Z', 0.24) +
    shine('M-44,-66 L10,-80 L56,-48 L8,-44Z', 0.35) +
    line('M-26,-20 L8,-44 L24,4 M24,4 L62,10', '#6d677a', 5) +
    path(
      'M-70,36 C-64,20 -50,22 -46,34 C-36,22 -22,28 -22,44 C-40,48 -60,44 -70,36Z',
      '#6fae4e',
      'stroke-width="3"',
    ),
);

const tree = ([crown, light, trunk]: Ground['tree']): string =>
  soft(oval(0, 4, 74, 18, '#20102833')) +
  inked(
    path('M-14,4 C-8,-30 -10,-60 -16,-84 L16,-84 C10,-60 10,-30 18,4 C8,10 -6,10 -14,4Z', trunk) +
      path(
        'M-78,-82 C-98,-112 -76,-148 -50,-146 C-48,-186 -8,-204 16,-184 C46,-200 80,-172 70,-142 C100,-130 98,-88 68,-78 C48,-56 8,-58 -6,-70 C-30,-54 -66,-58 -78,-82Z',
        crown,
      ) +
      soft(
        path(
          'M-58,-108 C-66,-130 -48,-142 -34,-136 C-32,-164 0,-178 18,-164 C8,-154 -8,-150 -10,-134 C-26,-138 -46,-128 -58,-108Z',
          light,
        ),
      ) +
      soft(path('M22,-116 C30,-132 54,-130 58,-114 C46,-118 34,-116 22,-116Z', light)),
    5,
  );

const pillar = inked(
  path('M-24,6 L-20,-118 L20,-118 L24,6 C10,14 -10,14 -24,6Z', '#8f8799') +
    box(-30, -134, 60, 20, 6, '#a9a1b3') +
    shade('M-24,6 L-20,-118 L-8,-118 L-10,12 C-16,11 -20,9 -24,6Z', 0.25) +
    line('M-4,-90 L6,-70 L-2,-54', '#5d5668', 4),
  5,
);

function paint(ground: Ground): string {
  const { width, grass, dark, light, way, wayEdge, flowers, arena } = ground;
  const lot = lots(width + grass.length * 7 + (arena ? 99 : 3));
  const middle = HEIGHT / 2;
  const parts: string[] = [`<rect width="${width}" height="${HEIGHT}" fill="${grass}"/>`];
  for (let i = 0; i < width / 16; i++) {
    const size = lot(50, 170);
    parts.push(
      oval(
        Math.round(lot(0, width)),
        Math.round(lot(0, HEIGHT)),
        Math.round(size),
        Math.round(size * 0.42),
        i % 2 ? dark : light,
        'opacity=".45"',
      ),
    );
  }
  // The way that the hero comes along.
  const edge = (offset: number, up: number): string => {
    const points: string[] = [];
    for (let x = -40; x < width + 160; x += 160)
      points.push(`${x},${Math.round(middle + up + Math.sin(x / 260 + offset) * 26)}`);
    return points.join(' ');
  };
  const band = (half: number): string =>
    `${edge(0.6, -half)} ${edge(2, half).split(' ').reverse().join(' ')}`;
  parts.push(
    `<polygon points="${band(172)}" fill="${wayEdge}"/><polygon points="${band(158)}" fill="${way}"/>`,
  );
  if (arena) {
    const cx = width / 2;
    parts.push(
      oval(cx, middle, 660, 330, wayEdge),
      oval(cx, middle, 640, 314, way),
      `<g fill="none" stroke="${wayEdge}" stroke-width="10"><ellipse cx="${cx}" cy="${middle}" rx="500" ry="240"/><ellipse cx="${cx}" cy="${middle}" rx="300" ry="140"/></g>`,
      line(
        `M${cx - 300},${middle} L${cx},${middle - 140} L${cx + 300},${middle} L${cx},${middle + 140}Z`,
        '#e0603a',
        7,
      ),
      line(
        `M${cx - 300},${middle} L${cx},${middle - 140} L${cx + 300},${middle} L${cx},${middle + 140}Z`,
        '#ffc46a',
        2.4,
      ),
    );
  }
  for (let i = 0; i < width / 26; i++) {
    const [x, y] = [lot(20, width - 20), lot(40, HEIGHT - 20)];
    const onWay = Math.abs(y - middle) < (arena ? 330 : 190);
    const kind = lot(0, 1);
    if (onWay) {
      if (kind < 0.35) parts.push(moved(x, y, lot(0.5, 1), pebble));
    } else if (kind < 0.6) parts.push(moved(x, y, lot(0.7, 1.2), tuft(kind < 0.3 ? dark : light)));
    else if (kind < 0.85) parts.push(moved(x, y, lot(0.8, 1.3), flower(flowers[i % flowers.length])));
    else parts.push(moved(x, y, lot(0.6, 1.3), pebble));
  }
  for (const [x, y, size] of ground.rocks ?? [])
    parts.push(moved(width / 2 + x, middle - y + 40, size, rock));
  // Trees stand where nobody fights: far up and far down.
  const rows: [number, number][] = [];
  for (let x = 20; x < width; x += 130) rows.push([x + lot(-30, 30), lot(70, 190)]);
  for (let x = 80; x < width; x += 190) rows.push([x + lot(-40, 40), lot(HEIGHT - 60, HEIGHT + 60)]);
  for (const [x, y] of rows.sort((a, b) => a[1] - b[1])) {
    parts.push(moved(x, y, lot(0.85, 1.25), arena && lot(0, 1) < 0.4 ? pillar : tree(ground.tree)));
  }
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${HEIGHT}" viewBox="0 0 ${width} ${HEIGHT}">${parts.join('')}</svg>`;
}

export function packGrounds(): PackedResource[] {
  return Object.entries(GROUNDS).map(([path, ground]) => ({
    path,
    kind: 'drawing',
    data: paint(ground),
    size: [ground.width, HEIGHT],
  }));
}
