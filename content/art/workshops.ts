/*
 * Draws the pictures of two screens as SVG text. Small functions build pieces such as walls,
 * specks of light, flames and blades; HEARTH and RIFT assemble them into scenes in stage
 * coordinates, and the two tables at the end hold the finished pictures. What comes first in a
 * string is painted first and lies underneath. Gradients and clip paths are found by id, so the
 * ids within one picture must differ.
 */
import { range } from '../../src/config/enumerations';
import { fade, type Pictures, picture, rect } from '../ui/pictures';
import { STAGE } from '../ui/workshopKit';
import { box, line, oval, part, path, shine, soft } from './drawing';
import { placed, SIGNS } from './iconKit';

// The rooms of the forge and of the entry workshop.

const [WIDTH, HEIGHT] = STAGE;
const MIDDLE = WIDTH / 2;

/**
 * Yields the gradient's definition alone; it becomes visible where a shape in the same picture is
 * filled with its id.
 */
const halo = (id: string, color: string, opacity: number): string =>
  `<radialGradient id="${id}"><stop offset="0" stop-color="${color}" stop-opacity="${opacity}"/><stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient>`;
const lined = (svg: string): string => part([0, 0, 0, 0], svg).svg;
/**
 * x becomes WIDTH - x, so the drawing passed in must use stage coordinates.
 */
const mirrored = (svg: string): string => `${svg}<g transform="translate(${WIDTH} 0) scale(-1 1)">${svg}</g>`;

/**
 * Bricks of 61 by 27 in cells of 64 by 30 leave joints of 3, and odd rows shift left by half a
 * cell. The opacity depends on column and row alone, so the wall looks the same at each drawing:
 * column 2 in row 1 gives 19 % 4 = 3, hence 0.25.
 */
const bricks = (width: number, height: number, color: string): string =>
  range(0, Math.ceil(height / 30))
    .flatMap((y) =>
      range(0, Math.ceil(width / 64)).map((x) =>
        rect(
          [64 * x - 32 * (y % 2), 30 * y, 61, 27, 4],
          color,
          `fill-opacity="${0.1 + ((x * 7 + y * 5) % 4) * 0.05}"`,
        ),
      ),
    )
    .join('');

/** Specks of light, strewn evenly but without a pattern. */
const motes = (count: number, [width, height]: readonly number[], color: string): string =>
  range(1, count)
    .map((i) => {
      // All values follow from `i`, and the remainders keep the centres inside the area. In 480 by
      // 840, the second speck has radius 2.4 and sits at about (113, 148).
      const radius = 1 + (i % 3) * 0.7;
      return oval(
        (i * 0.618 * width) % width,
        (i * i * 37) % height,
        radius,
        radius,
        color,
        `fill-opacity="${0.3 + (i % 4) * 0.15}"`,
      );
    })
    .join('');

/** The whole screen's ground, drawn at half its size. */
const room = (id: string, [top, bottom, stone, light]: readonly string[]) =>
  picture(
    480,
    840,
    `${fade(`${id}Wall`, top, bottom)}${halo(`${id}Light`, light, 0.3)}
    ${rect([0, 0, 480, 840, 0], `url(#${id}Wall)`)}${bricks(480, 840, stone)}
    ${oval(240, 230, 340, 300, `url(#${id}Light)`)}${motes(46, [480, 840], light)}`,
  );

/**
 * The border comes after the clipped group. Its middle runs 1.5 from the edge, so a width of 3
 * just fits inside the picture.
 */
const framed = (id: string, edge: string, svg: string) =>
  picture(
    WIDTH,
    HEIGHT,
    `<clipPath id="${id}">${rect([0, 0, WIDTH, HEIGHT, 16], '#fff')}</clipPath><g clip-path="url(#${id})">${svg}</g>
    ${rect([1.5, 1.5, WIDTH - 3, HEIGHT - 3, 15], 'none', `stroke="${edge}" stroke-width="3"`)}`,
  );

const glow = (id: string, color: string) =>
  picture(128, 128, `${halo(id, color, 0.75)}${oval(64, 64, 64, 64, `url(#${id})`)}`);

/**
 * Five flames around the middle, the second and fourth larger by 0.7. HEARTH calls this twice, and
 * the smaller pale set lies over the large orange one.
 */
const flames = (color: string, scale: number): string =>
  [-92, -52, 0, 52, 92]
    .map((x, i) => placed(MIDDLE + x, 176 - 16 * scale, scale + (i % 2) * 0.7, path(SIGNS.flame, color)))
    .join('');

const blade = (x: number, length: number): string =>
  placed(
    x,
    40,
    1,
    box(-4, 0, 8, 24, 2, '#8d2f2a') +
      path(`M-7,30 H7 V${length} L0,${length + 14} L-7,${length}Z`, '#c9d3e0') +
      box(-14, 24, 28, 7, 3, '#c9975a'),
  );

const ANVIL =
  path('M-112,0 H84 V20 Q44,24 36,40 L62,54 V62 H-62 V54 L-36,40 Q-44,26 -66,24 Q-96,20 -112,0Z', '#565b70') +
  shine('M-106,3 H81 V10 H-98Z', 0.4);

/**
 * The floor strip follows the arch, whose sides end at y 190, and covers their ends; the tools
 * come after the strip to stand in front of it.
 */
const HEARTH = `${fade('fire', '#5e1620', '#e8553f', '#ffc85e')}
  ${rect([0, 0, WIDTH, HEIGHT, 0], '#2a1a1e')}${bricks(WIDTH, HEIGHT, '#b0705a')}
  <path d="M${MIDDLE - 138} 190V110a138 104 0 0 1 276 0v80z" fill="url(#fire)" stroke="#1d1214" stroke-width="26"/>
  <path d="M${MIDDLE - 138} 190V110a138 104 0 0 1 276 0v80" fill="none" stroke="#7a4a3a" stroke-width="19" stroke-dasharray="34 4"/>
  ${flames('#ff9a3c', 2.2)}${flames('#ffe08a', 1.1)}${rect([0, 182, WIDTH, 22, 0], '#1d1214')}
  ${lined(
    box(22, 30, 146, 12, 4, '#7a4e2c') +
      blade(50, 96) +
      blade(95, 116) +
      blade(140, 86) +
      path('M548,126 H636 L628,194 H556Z', '#7a4e2c') +
      line('M551,146 H633 M554,176 H630', '#3b3f52', 6) +
      oval(592, 126, 44, 9, '#4f8fc0') +
      line('M600,126 L622,52 M610,126 L636,60', '#8d93a8', 6) +
      placed(MIDDLE, 140, 1, ANVIL),
  )}
  ${motes(22, [WIDTH, 150], '#ffcf7a')}`;

/**
 * The foot stays at y 194 whatever the scale. At 1.1 the top reaches y 18, at 0.62 about 95, so
 * the small one looks farther away.
 */
const obelisk = (x: number, scale: number, sign: keyof typeof SIGNS): string =>
  placed(
    x,
    194,
    scale,
    path('M-28,0 L-20,-130 L0,-160 L20,-130 L28,0Z', '#3a2c5a') +
      shine('M-24,-3 L-17,-129 L-2,-152 V-3Z', 0.1) +
      soft(placed(0, -84, 0.7, path(SIGNS[sign], '#d59bff'))),
  );

/**
 * The id `rift` belongs to the gradient here, so the frame around this scene needs another one.
 */
const RIFT = `${fade('void', '#120c26', '#3a1c58')}${halo('rift', '#c06bff', 0.8)}
  ${rect([0, 0, WIDTH, HEIGHT, 0], 'url(#void)')}${motes(40, [WIDTH, 170], '#e6c8ff')}
  ${oval(MIDDLE, 76, 190, 130, 'url(#rift)')}
  <g fill="none" stroke="#e6c8ff" stroke-linecap="round"><circle cx="${MIDDLE}" cy="76" r="104" stroke-width="3" stroke-opacity="0.7"/>
  <circle cx="${MIDDLE}" cy="76" r="120" stroke-width="8" stroke-opacity="0.45" stroke-dasharray="2 14 18 14"/>
  ${mirrored('<path d="M70 70q80 70 160 10" stroke="#8d7aa0" stroke-width="6" stroke-dasharray="11 9"/>')}</g>
  ${rect([0, 186, WIDTH, 18, 0], '#120c1c')}
  ${lined(
    mirrored(obelisk(64, 1.1, 'moon') + obelisk(150, 0.62, 'ring')) +
      placed(
        MIDDLE,
        142,
        1,
        path('M-64,16 H64 L84,60 H-84Z', '#2f2448') +
          box(-96, 0, 192, 18, 5, '#54407e') +
          soft(placed(0, 39, 0.7, path(SIGNS.star, '#d59bff'))),
      ),
  )}`;

/**
 * `inside` is laid over the dark recess: nothing for an open hole, a plate with the recess's own
 * outline for a closed one, cracks for the other two.
 */
const socket = (rim: string, inside: string) =>
  [
    picture(
      112,
      112,
      lined(
        path('M34,4 H78 L108,34 V78 L78,108 H34 L4,78 V34Z', rim) +
          path('M39,15 H73 L97,39 V73 L73,97 H39 L15,73 V39Z', '#17111d'),
      ) + inside,
    ),
  ] as const;
const cracks = (color: string): string =>
  line('M44,8 L56,40 L42,58 L62,74 L56,104 M56,40 L84,34 M62,74 L100,66 M42,58 L10,62', color, 4);

export const FORGE_PICTURES: Pictures = {
  room: [room('forge', ['#34201f', '#17111d', '#8a5646', '#ff9a3c'])],
  stage: [framed('hearth', '#8f6532', HEARTH)],
  glow: [glow('heat', '#ffb347')],
  hammer: [
    part(
      [0, 0, 72, 132],
      box(30, 30, 12, 98, 5, '#a8713f') + box(4, 4, 64, 38, 7, '#8d93a8') + shine('M8,8 H64 V16 H8Z'),
    ),
  ],
  sparks: [
    picture(
      200,
      200,
      range(0, 13)
        .map(
          (i) =>
            `<path transform="translate(100 100) rotate(${i * 26 + (i % 3) * 5})" d="M0-${48 + (i % 3) * 8}l4-22-4-${14 + (i % 2) * 6}-4 ${14 + (i % 2) * 6}z" fill="${i % 2 ? '#fff3c8' : '#ffb347'}"/>`,
        )
        .join(''),
    ),
  ],
  holeOpen: socket('#e9b566', ''),
  holeClosed: socket('#6d6478', path('M39,15 H73 L97,39 V73 L73,97 H39 L15,73 V39Z', '#463c54')),
  holeBroken: socket('#6d6478', cracks('#c3b09a')),
  holeCorrupted: socket('#7e1630', cracks('#ff6b7e')),
};

/**
 * Shares the names room, stage and glow with the forge's table, but uses ids of its own.
 */
export const CHAOS_PICTURES: Pictures = {
  room: [room('chaos', ['#261a44', '#120c1c', '#5a4690', '#b36bff'])],
  stage: [framed('riftFrame', '#6f4fa8', RIFT)],
  glow: [glow('aura', '#c06bff')],
};
