/*
 * Draws the small pictures of the battle's screen as SVG text and hands them to sheetFor as one
 * sheet named hud. Helpers give the families a common look: lined centres a drawing in a square
 * box, sign shrinks a shared shape into it, knob puts a drawing on a round ground, and card makes
 * a framed panel that can stretch. The table then names the results, and a picture that stretches
 * carries four margins after its drawing.
 */
import { fade, type Pictures, picture, sheetFor } from '../../ui/pictures';
import { box, INK, line, oval, part, path, shine, soft } from '../drawing';
import { halo, placed, SIGN } from './shapes';

/**
 * A tuple of the drawing and, for stretching pictures, its margins.
 */
type Picture = Pictures[string];

/** Drawn around its middle, with the dark line of all figures. */
const lined = (size: number, svg: string, width = 4): Picture => [
  part([-size / 2, -size / 2, size, size], svg, width),
];
/**
 * Shapes of about 80 come out about 44 wide at 0.55, which leaves room for the line in a box of
 * 48. The scale shrinks strokes too, so the width 6 ends up near 3.3.
 */
const sign = (svg: string): Picture => lined(48, placed(svg, 0, 0, 0.55), 6);

/**
 * The id names the gradient that the inner disc is filled with, so discs with different colours
 * need different ids, as knob and knobOn have. The rim is what shows between the radii 35 and 40.
 */
const disc = (id: string, rim: string, ...ground: string[]): string =>
  fade(id, ...ground) + oval(0, 0, 40, 40, rim) + soft(oval(0, 0, 35, 35, `url(#${id})`));
/**
 * Knobs repeat the gradient id knob, which does no harm as long as the colours are the same for
 * them all. The radius 40 plus half of the line, 1.5, stays inside the box's half of 42.
 */
const knob = (svg = ''): Picture => lined(84, disc('knob', '#c99a55', '#54405f', '#2a1e34') + svg, 3);

/**
 * Three boxes lie on each other, and their radii shrink with the inset (22, 19, 15) so that the
 * corners run parallel. The margins of 26 exceed the largest radius, so stretching touches just
 * the middle 20 by 20 and the straight edges.
 */
const card = (id: string, rim: string, ...ground: string[]): Picture => [
  picture(
    72,
    72,
    fade(id, ...ground) +
      box(0, 0, 72, 72, 22, INK) +
      box(3, 3, 66, 66, 19, rim) +
      box(8, 8, 56, 56, 15, `url(#${id})`),
  ),
  [26, 26, 26, 26],
];

/**
 * Eight teeth, 45 degrees apart. Their inner ends lie 13 from the middle, under the disc of radius
 * 18 that setting draws over them, so 7 of each tooth stays visible.
 */
const COG = Array.from({ length: 8 }, (_, i) =>
  placed(box(-5.5, -25, 11, 12, 2, '#e9dcc4'), 0, 0, 1, i * 45),
).join('');
/**
 * Lies wholly above the middle, so refresh can add the same path turned by 180 degrees and get two
 * arrows that chase each other without touching.
 */
const ARROW = 'M-27-4A27 27 0 0 1 15-21L21-29 30-2 2-4 8-12A17 17 0 0 0-16-4Z';

/** The pictures of the battle's screen. Those that are white or grey get their colour where they are used. */
const PICTURES: Pictures = {
  trough: [picture(24, 24, box(0, 0, 24, 24, 8, '#0f0a14')), [8, 8, 8, 8]],
  troughRim: [
    picture(
      32,
      32,
      box(0, 0, 32, 32, 12, '#0f0a14') + box(2, 2, 28, 28, 10, '#c99a55') + box(4, 4, 24, 24, 8, '#1c1424'),
    ),
    [12, 12, 12, 12],
  ],
  fill: [
    picture(
      16,
      32,
      fade('fill', '#fff', '#f2f2f2', '#c4c4c4', '#a9a9a9') + box(0, 0, 16, 32, 4, 'url(#fill)'),
    ),
    [4, 4, 4, 4],
  ],
  pill: [
    picture(40, 32, `<rect width="40" height="32" rx="16" fill="#0f0a14" fill-opacity=".82"/>`),
    [16, 15, 16, 15],
  ],
  dusk: [
    picture(
      8,
      128,
      '<linearGradient id="dusk" x2="0" y2="1"><stop offset="0" stop-color="#fff" stop-opacity="0"/><stop offset=".3" stop-color="#fff" stop-opacity=".6"/><stop offset="1" stop-color="#fff" stop-opacity=".95"/></linearGradient><rect width="8" height="128" fill="url(#dusk)"/>',
    ),
    [3, 0, 3, 2],
  ],
  glow: [{ box: [-48, -48, 96, 96], svg: halo('glow', '#fff', 47) }],
  ring: [{ box: [-64, -64, 128, 128], svg: oval(0, 0, 56, 56, 'none', 'stroke="#fff" stroke-width="11"') }],
  hazard: [
    picture(
      960,
      16,
      box(0, 0, 960, 16, 0, '#2a0a10') +
        Array.from({ length: 25 }, (_, i) => path(`M${i * 40 - 16} 16l16-16h20l-16 16z`, '#ffc94a')).join(''),
    ),
  ],

  cardOn: card('cardOn', '#ffd06a', '#7a5a86', '#43304f'),
  cardOff: card('cardOff', '#4c4056', '#292131', '#1d1724'),

  knob: knob(),
  knobOn: lined(84, disc('knobOn', '#ffe9ae', '#7fd060', '#2f7f3a'), 3),
  bag: knob(
    path('M-8-12-14-25C-4-21 4-21 14-25L8-12Z', '#e0a458') +
      path('M-8-12H8C22-3 27 10 22 20 16 27-16 27-22 20-27 10-22-3-8-12Z', '#e0a458') +
      box(-11, -15, 22, 6, 3, '#d8432f') +
      oval(0, 8, 8, 8, '#ffe27a'),
  ),
  setting: knob(`${COG}${soft(oval(0, 0, 18, 18, '#e9dcc4'))}${oval(0, 0, 8, 8, '#3c2d48')}`),
  statis: knob(
    box(-21, 0, 12, 19, 2, '#86c8ff') + box(-6, -20, 12, 39, 2, '#ff7a66') + box(9, -9, 12, 28, 2, '#ffd58a'),
  ),
  refresh: lined(72, path(ARROW, '#8fe388') + placed(path(ARROW, '#8fe388'), 0, 0, 1, 180), 3),
  strengthen: lined(
    72,
    path('M0-6 26 16V31L0 10-26 31V16Z', '#ff9b3a') + path('M0-31 26-9V6L0-15-26 6V-9Z', '#ffe27a'),
    3,
  ),

  heart: sign(SIGN.heart()),
  drop: sign(SIGN.drop()),
  lock: sign(SIGN.lock()),
  swords: sign(SIGN.swords()),
  sword: sign(SIGN.sword()),
  FIRE: sign(SIGN.flame()),
  POISON: sign(SIGN.skull('#b5ec4a')),
  ICE: sign(SIGN.flake()),
  ELECTRIC: sign(SIGN.bolt('#d9b0ff')),
  chaos: sign(SIGN.eye('#9a3fe0')),
  star: sign(path('M0-38 11-12 38-10 17 8 24 36 0 21-24 36-17 8-38-10-11-12Z', '#ffe27a')),
  broken: sign(SIGN.shield('#c9c2b5', '#ffb13a') + line('M4-38-7-12 8 2-4 38', INK, 8)),
  gem: lined(28, path('M0-12 11 0 0 12-11 0Z', '#fff') + shine('M0-9V9L-8 0Z'), 3),
  pointer: lined(40, path('M-15-13H15L0 15Z', '#7dff8a'), 4),
  demon: lined(96, SIGN.demon()),
  dragon: lined(96, SIGN.dragon()),
  blade: lined(96, SIGN.demonBlade()),
};

export const HUD_SHEET = sheetFor('hud', PICTURES);
