/*
 * Describes the painted ground of every landscape and scenery as a record of colours, motifs and
 * options, and turns each record into two drawing resources, one for the way and one for the
 * arena. Small helpers build SVG strings around the point (0, 0), and the table combines them with
 * motifs from the scenery module. The table is built once when the module loads, and packing only
 * reads it. The painting itself is left to paintGround, which gets a whole record. A record's key
 * becomes part of the resource path, and its position feeds a number given to the painter, so both
 * affect the output.
 */
import type { Scenery } from '../modeStages';
import type { PackedResource } from '../PackedResource';
import type { Landscape } from '../road';
import { line, oval, path } from './drawing';
import { type Ground, paintGround } from './groundPainter';
import {
  banner,
  barrel,
  boat,
  bones,
  brazier,
  bush,
  cactus,
  crack,
  crag,
  crystal,
  deadTree,
  fir,
  flower,
  idol,
  lantern,
  lilies,
  mound,
  mushroom,
  palisade,
  pebble,
  pillar,
  pool,
  post,
  reeds,
  ribs,
  ripple,
  rock,
  tent,
  tomb,
  tree,
  tuft,
  vent,
} from './scenery';

/**
 * Draws spokes that run from the radius inner out to 92, with the first one pointing straight up.
 * With inner at 0 they meet in the middle, as in the snow sign. With 46, as in the desert sign,
 * they leave room for the ring of radius 30 inside them.
 */
const star = (rays: number, color: string, width = 5, inner = 30): string =>
  Array.from({ length: rays }, (_, i) => {
    // The step is a fraction of the full turn, so the circle closes for any whole number of rays:
    // 12 rays stand 30 degrees apart, and the last one is turned by 330, not by 360, which would
    // put it on top of the first.
    const turn = (i * 360) / rays;
    // Up is negative y in SVG, hence the minus signs. The one before inner is plain text in front
    // of the inserted number: 0 gives -0, which is valid, but a negative inner would give two
    // signs in a row and break the path data.
    return `<path d="M0,${-inner} L0,-92" transform="rotate(${turn})" stroke="${color}" stroke-width="${width}"/>`;
  }).join('');
/**
 * The stroke straddles the radius, so a ring of 30 with width 9 covers 25.5 to 34.5. The fill is
 * switched off because SVG otherwise fills a circle with black, which would hide what was drawn
 * before it, such as the spokes of a star.
 */
const ring = (radius: number, color: string, width = 4): string =>
  `<circle r="${radius}" fill="none" stroke="${color}" stroke-width="${width}"/>`;
/**
 * Sets copies of a motif on a circle. SVG applies the transforms from right to left, so a copy is
 * first moved up by the radius and then turned about the centre, which makes its own top point
 * outwards. Swapped, the copies would pile up above the centre, each turned in place. In the realm
 * sign, 5 petals with a half-length of 40 at radius 44 reach from 4 to 84 and stand 72 degrees
 * apart.
 */
const around = (count: number, radius: number, svg: string): string =>
  Array.from(
    { length: count },
    (_, i) => `<g transform="rotate(${(i * 360) / count}) translate(0 ${-radius})">${svg}</g>`,
  ).join('');

/**
 * Lays two rows of slabs, each slab 180 wide and 55 high, in a tile of 180 by 110. Each row has a
 * single upright joint, at 60 in the upper row and at 150 in the lower, so the rows are shifted by
 * half a slab as in a brick wall. The lower joint ends at 112, which is where the next tile down
 * has its first level joint, at 2. The size and the lines have to change together, or the pattern
 * breaks where tiles meet.
 */
const slabs = (joint: string): Ground['tile'] => [
  180,
  110,
  line('M0,2 H180 M0,57 H180 M60,2 V57 M150,57 V112', joint, 5),
];

/**
 * The Record type makes the compiler reject a missing or an unknown name. Add a new record at the
 * end: one put in the middle changes the number that packGrounds gives to each ground after it.
 * Colours in patches, way and back come in pairs, and motif lists may be empty, as onWay and near
 * are in the hall. A sign is a finished SVG string centred on (0, 0) that reaches out to about 93
 * at most.
 */
const GROUNDS: Readonly<Record<Landscape | Scenery, Ground>> = {
  meadow: {
    width: 1920,
    rocks: [[340, 310]],
    soil: '#86b96a',
    patches: ['#76ab5e', '#97c877'],
    way: ['#dcc08a', '#c4a370'],
    strewn: [tuft('#5f9a4c'), tuft('#a9d888'), flower('#ff8f7a'), flower('#fff3dc'), flower('#ffd75a')],
    onWay: [pebble('#b9b3bd')],
    rim: [bush('#4f8f58', '#74b46a'), rock('#9a95a6', '#6fae4e'), bush('#5f9a4c', '#8cc46c'), post],
    near: [bush('#4f8f58', '#74b46a')],
    tall: [tree('#4f8f58', '#74b46a', '#7a5136'), tree('#5f9a4c', '#8cc46c', '#7a5136')],
    sign:
      around(14, 78, oval(0, 0, 11, 15, '#8f8799') + oval(-2, -3, 6, 8, '#b9b3bd')) + ring(40, '#c4a370', 5),
  },
  ford: {
    soil: '#5f9fb0',
    patches: ['#4f8ea4', '#74b2be'],
    way: ['#dccba0', '#b8dcd8'],
    back: ['#73a878', '#d8c79c'],
    strewn: [ripple('#a8d8dc'), ripple('#8cc4cc'), lilies('#5fa36a', '#ffb8d0')],
    onWay: [pebble('#b9b3bd'), pebble('#e8b8a0')],
    rim: [reeds('#5f8f54'), boat, reeds('#6fa05c'), rock('#8f9aa6', '#6fae4e')],
    near: [lilies('#5fa36a', '#fff3dc'), ripple('#a8d8dc')],
    tall: [tree('#3f7a68', '#5fa384', '#6b4a3c'), reeds('#5f8f54'), tree('#4a8a70', '#6fb48c', '#6b4a3c')],
    low: [reeds('#5f8f54'), lilies('#5fa36a', '#ffb8d0'), rock('#8f9aa6', '#6fae4e')],
    sign: ring(86, '#c9b483', 5) + ring(60, '#c9b483', 4) + ring(34, '#c9b483', 3),
  },
  ridge: {
    soil: '#8c9a78',
    patches: ['#7c8a6c', '#a0ac88'],
    way: ['#c9b898', '#9c8c78'],
    strewn: [tuft('#6a7a58'), pebble('#a8a4a8'), tuft('#a9b488')],
    onWay: [pebble('#a8a4a8'), bones],
    rim: [rock('#8a8794', '#7a9a58'), crag('#8a8794', '#b8b8c0'), bush('#5f7a50', '#7f9a64')],
    near: [rock('#8a8794', '#7a9a58')],
    tall: [crag('#7c7a8c', '#c8c8d0'), fir('#4a6f5c', '#6a8f6c'), crag('#8a8794', '#d8d8dc')],
    sign: line('M-60,-60 Q-20,0 -50,70 M-10,-76 Q26,0 0,80 M44,-64 Q78,0 50,66', '#9c8c78', 13),
  },
  marsh: {
    soil: '#5f7a58',
    patches: ['#506a50', '#708a5c'],
    way: ['#9a8f6c', '#6f6a4c'],
    strewn: [
      pool('#4f7f6c', '#44583f', '#a8d86a'),
      tuft('#8cae58'),
      pool('#587a5c', '#44583f', '#c8a8e0'),
      tuft('#44603f'),
    ],
    onWay: [pebble('#8c8a78'), oval(0, 0, 34, 10, '#6f7a4c', 'opacity=".6"')],
    rim: [mushroom('#b8486a', '#ffe0d0'), reeds('#6a8a44'), deadTree('#5a4a48')],
    near: [reeds('#6a8a44'), bush('#48683f', '#6a8a4c')],
    tall: [mushroom('#8a55c8', '#b8f56a'), mushroom('#d0584a', '#fff3dc'), deadTree('#5a4a48')],
    sign:
      around(12, 76, oval(0, 0, 9, 12, '#b8486a') + oval(-2, -4, 3, 4, '#ffe0d0')) + ring(46, '#6f6a4c', 4),
  },
  desert: {
    soil: '#dca868',
    patches: ['#cf9658', '#e8bc80'],
    way: ['#eccf9c', '#cfa468'],
    strewn: [mound('#f0c888', '#c88c50'), mound('#ecc080', '#cf9658'), ripple('#c88c50')],
    onWay: [pebble('#d0a880'), ripple('#dcb880')],
    rim: [ribs, cactus, rock('#c0764c', '#d89860')],
    near: [mound('#f0c888', '#c88c50'), bones],
    tall: [crag('#b8603c', '#e08c54'), cactus, crag('#c87048', '#ecA060')],
    sign: ring(30, '#cf8040', 9) + star(12, '#cf8040', 8, 46),
  },
  nightwood: {
    soil: '#34506a',
    patches: ['#2a4258', '#40607a'],
    way: ['#6f7a98', '#4f5a7c'],
    strewn: [
      tuft('#4f7a84'),
      tuft('#24384c'),
      flower('#a8d8ff'),
      oval(0, 0, 90, 26, '#c8e0ff', 'opacity=".14"'),
    ],
    onWay: [pebble('#8c94ac'), oval(0, 0, 110, 30, '#d8e8ff', 'opacity=".16"')],
    rim: [
      deadTree('#2c2a44', oval(-8, -70, 4, 5, '#ffd75a') + oval(4, -70, 4, 5, '#ffd75a')),
      bush('#2a4a58', '#3c6470'),
      lantern('#ffc86a'),
    ],
    near: [bush('#2a4a58', '#3c6470')],
    tall: [tree('#2c3f64', '#3f5a80', '#2a2640'), deadTree('#2c2a44'), tree('#2a4a58', '#3c6470', '#2a2640')],
    sign: path('M30,-80 A84,84 0 1 0 80,44 A70,70 0 1 1 30,-80Z', '#b8c8e8', 'opacity=".5"'),
  },
  fortress: {
    soil: '#b09468',
    patches: ['#a08458', '#bea478'],
    way: ['#a8a0a4', '#7c7480'],
    tile: slabs('#8c848c'),
    bStraight: true,
    strewn: [tuft('#8c8a50'), pebble('#a8a4a8'), tuft('#8c8a50')],
    onWay: [crack('#7c7480')],
    fence: palisade,
    rim: [barrel, banner('#c2303a', '#f0b640'), barrel],
    near: [barrel, rock('#9a95a6', '#8c8a50')],
    tall: [tent('#c9a878', '#a8443c'), banner('#c2303a', '#f0b640'), tent('#d8bc90', '#3f5f8a')],
    sign:
      ring(88, '#5c5468', 7) +
      path(
        'M-22,-16 C-60,-20 -66,-50 -48,-66 C-46,-46 -30,-40 -14,-38 L14,-38 C30,-40 46,-46 48,-66 C66,-50 60,-20 22,-16 L16,40 L0,56 L-16,40Z',
        '#5c5468',
      ),
  },
  snow: {
    soil: '#dfeaf4',
    patches: ['#c8dcec', '#f4faff'],
    way: ['#b8c8dc', '#98b0cc'],
    strewn: [mound('#ffffff', '#c0d4e8'), pebble('#a8b4c8'), mound('#fafdff', '#b8cee4')],
    onWay: [oval(0, 0, 12, 6, '#98aecb'), pebble('#dce8f4'), oval(0, 0, 60, 16, '#d8ecfa')],
    rim: [fir('#4f7f8c', '#f0f8ff'), rock('#9aa8bc', '#ffffff'), lantern('#ffc86a')],
    near: [mound('#ffffff', '#b8cee4'), rock('#9aa8bc', '#ffffff')],
    tall: [fir('#3f6f80', '#f0f8ff'), crag('#8a98b4', '#ffffff'), fir('#4f7f8c', '#ffffff')],
    sign: star(6, '#f4faff', 9, 0) + around(6, 56, line('M-18,-18 L0,0 L18,-18', '#f4faff', 8)),
  },
  icecave: {
    soil: '#4f7fb0',
    patches: ['#4470a0', '#6494c0'],
    way: ['#a8dcf0', '#78b4dc'],
    back: ['#2c4878', '#7cc0e8'],
    strewn: [crack('#8cc8ec'), pebble('#b8e4f8'), crack('#3c68a0')],
    onWay: [crack('#e8faff'), crack('#84c0e0')],
    rim: [crystal('#6cc0f0', '#d8f8ff'), crystal('#9a8cf0', '#e0dcff')],
    near: [rock('#7ca8d0', '#d8f0ff')],
    tall: [crystal('#5aa8e0', '#c8f0ff'), crag('#4a70a8', '#a8dcf4'), crystal('#8478e0', '#d8d0ff')],
    sign: star(8, '#e8faff', 5, 0) + ring(62, '#e8faff', 3) + ring(28, '#e8faff', 3),
  },
  lava: {
    soil: '#4a3640',
    patches: ['#3c2a34', '#5c444a'],
    way: ['#8c7474', '#e8642a'],
    back: ['#2c1e2a', '#ff8a2a'],
    strewn: [
      pool('#ff8a2a', '#7c2c24', '#ffe08a'),
      crack('#ff7a2a'),
      pool('#f06a24', '#6c2824', '#ffd070'),
      crack('#ff9a3a'),
    ],
    onWay: [crack('#e8642a'), pebble('#5c4a50')],
    rim: [vent, rock('#5c4854', '#ff8a2a'), crystal('#c83c2c', '#ffb04a')],
    near: [rock('#5c4854', '#ff8a2a')],
    tall: [crag('#5a4050', '#ff8a3a'), vent, crag('#4c3444', '#e8642a')],
    sign: star(9, '#ff8a2a', 9, 18) + ring(56, '#ff8a2a', 6),
  },
  graves: {
    soil: '#6c7a70',
    patches: ['#5c6a64', '#7c8a7c'],
    way: ['#a8a494', '#7c7a74'],
    tile: slabs('#94907f'),
    strewn: [tuft('#4f6058'), bones, tuft('#8c9a80'), oval(0, 0, 130, 20, '#e8f0ec', 'opacity=".2"')],
    onWay: [crack('#7c7a74'), pebble('#c8c4b4')],
    rim: [tomb('#9a94a0'), lantern('#8cf0c0'), tomb('#8a8698'), deadTree('#4c4450')],
    near: [bones, rock('#8a8698', '#5f7a68')],
    tall: [deadTree('#4c4450'), tomb('#9a94a0'), deadTree('#584c58'), lantern('#8cf0c0')],
    sign:
      ring(84, '#5c8a78', 5) +
      around(8, 64, line('M-20,-5 H20 M-20,5 H-4 M4,5 H20', '#5c8a78', 6)) +
      ring(24, '#5c8a78', 6),
  },
  hall: {
    soil: '#4c4058',
    patches: ['#443850', '#54485f'],
    tile: [160, 80, line('M0,40 L80,0 L160,40 L80,80Z', '#00000026', 5)],
    way: ['#9c2c3c', '#e8b048'],
    bStraight: true,
    back: ['#2c2238', '#c89040'],
    strewn: [crack('#342a40')],
    onWay: [],
    rim: [brazier('#b45cf0', '#f0d0ff'), idol('#6c6080', '#ff5a4a')],
    near: [],
    tall: [pillar('#6a5c80', '#c89040'), banner('#7c2038', '#e8b048')],
    sign:
      ring(90, '#e8b048', 4) +
      ring(80, '#e8b048', 2) +
      line('M0,-78 L46,63 L-74,-24 L74,-24 L-46,63Z', '#e8b048', 5) +
      oval(0, 0, 20, 20, '#e8b048'),
  },

  chaos: {
    soil: '#5c4a7c',
    patches: ['#4c3c6c', '#6c5890'],
    way: ['#988aa8', '#c070e0'],
    strewn: [pool('#a050d8', '#44306a', '#f0b8ff'), crack('#c070f0'), tuft('#8a6ab0')],
    onWay: [crack('#b48cd0'), pebble('#c8bcd8')],
    rim: [crystal('#b050d8', '#f4c8ff'), deadTree('#3c2c50')],
    near: [rock('#6c5c88', '#c070e0')],
    tall: [crystal('#8a4ad0', '#e0b8ff'), crag('#4c3c68', '#b070e0'), deadTree('#3c2c50')],
    sign: ring(84, '#c070f0', 6) + star(5, '#c070f0', 7, 0),
  },
  element: {
    soil: '#a4c8dc',
    patches: ['#90b8d0', '#b8dae8'],
    way: ['#8c9cb8', '#6f7fa0'],
    tile: slabs('#7c8ca8'),
    strewn: [crack('#e0f4ff'), flower('#ff9b5a'), flower('#ffe86a'), mound('#dcf0fa', '#90b8d0')],
    onWay: [crack('#6f7fa0')],
    rim: [crystal('#ff8a4a', '#ffe0a0'), crystal('#5ac0f0', '#d8f8ff'), crystal('#f0c83a', '#fff8c0')],
    near: [rock('#8ca4c0', '#e0f4ff')],
    tall: [fir('#5a94b8', '#e8f8ff'), crystal('#5ac0f0', '#d8f8ff'), crag('#7c94b8', '#ffffff')],
    sign: ring(84, '#ffe86a', 5) + star(4, '#ff9b5a', 10, 20) + ring(48, '#8fd8ff', 5),
  },
  realm: {
    soil: '#9cc873',
    patches: ['#8cbc68', '#b0d884'],
    way: ['#f0dca4', '#dcbc78'],
    strewn: [flower('#ff9bb8'), flower('#fff3dc'), tuft('#7cac58'), flower('#ffd75a')],
    onWay: [pebble('#ffe0a0'), flower('#ffc4d4')],
    rim: [bush('#e07a9c', '#ffb8cc'), lantern('#ffd98a'), bush('#6aa85c', '#98cc7c')],
    near: [bush('#e07a9c', '#ffb8cc')],
    tall: [tree('#f08aa8', '#ffc4d4', '#7a5136'), tree('#e878a0', '#ffb4cc', '#7a5136')],
    sign: around(5, 44, oval(0, 0, 26, 40, '#ffb8cc')) + oval(0, 0, 18, 18, '#ffd75a'),
  },
  tower: {
    soil: '#6c5058',
    patches: ['#604650', '#785a60'],
    way: ['#b09c88', '#d8a048'],
    tile: slabs('#9c8874'),
    bStraight: true,
    back: ['#44303c', '#d8a048'],
    strewn: [crack('#543c48')],
    onWay: [crack('#8a7464')],
    rim: [brazier('#ff8a3a', '#ffe08a'), idol('#8c7480', '#ffd75a')],
    near: [],
    tall: [pillar('#a8443c', '#d8a048'), banner('#3c3050', '#d8a048')],
    sign: ring(88, '#5c3c48', 6) + star(8, '#5c3c48', 7, 30) + ring(30, '#5c3c48', 6),
  },
};

/**
 * Yields the way before the arena for each record, in the order of the table: game/bg/meadow/way,
 * game/bg/meadow/arena, game/bg/ford/way and so on. Renaming a key in the table renames these
 * paths, so code that loads them by name has to follow.
 */
export function packGrounds(): PackedResource[] {
  // Object.entries keeps the written order for keys like these, which don't look like integers, so
  // i is the record's place in the table, from 0 for the meadow to 15 for the tower. flatMap joins
  // the pairs into one list of 32.
  return Object.entries(GROUNDS).flatMap(([landscape, ground], i) =>
    ['way', 'arena'].map((place, j): PackedResource => {
      // The last argument differs for every picture: the meadow gets 17 for the way and 18 for the
      // arena, the ford 19 and 20, the tower 47 and 48. Without the factor 2, the arena of one
      // ground would share its number with the way of the next.
      const { svg: data, size } = paintGround(ground, place === 'arena', 17 + 2 * i + j);
      return { path: `game/bg/${landscape}/${place}`, kind: 'drawing', data, size };
    }),
  );
}
