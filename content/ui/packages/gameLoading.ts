/*
 * Lays out a loading screen whose landscape is dawn on the CC_ctrlBg page 'in' and night on 'out',
 * with a progress bar below it and a bare panel that holds a centred loader. The land, clouds and
 * sun are drawn once in white, and colour gears tint what differs between the two times; the skies
 * are two pictures that take turns. The pictures in sheet go into the package as items, and own
 * then places them by name. The panel's children run from the back to the front, so their order
 * makes the depth of the scene.
 */
import type { ChildForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { fade, imagesOf, picture, sheetFor } from '../pictures';
import { centred, image } from '../placed';
import { COLOR } from '../skin';

/** As large as a screen can be. What must be seen lies in the 720 × 1280 in its middle. */
const [WIDTH, HEIGHT] = [960, 1680];

/**
 * The id is written into the fill's url as well as the gradient, so the two must stay the same,
 * and each sky has its own. The picture is a mere 16 × 256 while the panel shows it at 960 × 1100,
 * which a plain gradient bears without harm.
 */
const sky = (id: string, ...stops: string[]) =>
  picture(16, 256, `${fade(id, ...stops)}<rect width="16" height="256" fill="url(#${id})"/>`);
/** White, so that each time of day gives it its own colour. */
const shape = (width: number, height: number, d: string) =>
  picture(width, height, `<path d="${d}" fill="#fff"/>`);

/**
 * The keys are the names that own asks for below. Peaks, hills and ground are as wide as the
 * screen, and their outlines close along the bottom edge, so each layer is solid down to where a
 * nearer one covers it.
 */
export const sheet = sheetFor('gameLoading', {
  skyDawn: [sky('dawn', '#2c1c4a', '#6a3260', '#d0605a', '#ffb86e', '#ffdc9a'), [6, 2, 6, 2]],
  skyNight: [sky('night', '#0c1230', '#182858', '#2a4a80', '#4c7aa4', '#86b0c0'), [6, 2, 6, 2]],
  sun: [
    picture(
      400,
      400,
      `<radialGradient id="halo"><stop offset="0.5" stop-color="#fff" stop-opacity="0.4"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>
      <circle cx="200" cy="200" r="200" fill="url(#halo)"/><circle cx="200" cy="200" r="118" fill="#fff"/>`,
    ),
  ],
  cloud: [
    shape(260, 56, 'M14 56a14 14 0 0 1 0-28h56a14 14 0 0 1 0-28h110a14 14 0 0 1 0 28h66a14 14 0 0 1 0 28z'),
  ],
  peaks: [
    shape(
      WIDTH,
      340,
      'M0 150Q40 60 80 40q40 10 70 110 30-60 60-66 44 20 80 140 60-40 110-20 60 40 130 26 40-90 80-110 36 10 60 70Q720 20 770 4q50 20 90 150 40-70 100-60V340H0z',
    ),
  ],
  hills: [shape(WIDTH, 220, 'M0 60Q90-10 190 60t200 70q110-6 200-40T790 40q90-30 170 30V220H0z')],
  ground: [shape(WIDTH, 120, 'M0 70Q200 40 330 14T620 16q160 30 340 70V120H0z')],
  gate: [
    shape(
      360,
      330,
      'M180 0l10 18h84q22 0 40-16-4 40-44 48v22h46q24 0 44-18-4 44-56 52v14h-22v190h14v20h-52v-20h14V150H102v160h14v20H64v-20h14V120H56v-14Q4 98 0 54q20 18 44 18h46V50Q50 42 46 2q18 16 40 16h84zM114 50v22h34V50zM212 50v22h34V50zM102 112v18h156v-18z',
    ),
  ],
  traveller: [
    picture(
      130,
      150,
      `<g fill="#fff"><path d="M70 4l44 30q-44 14-88 0z"/><circle cx="70" cy="46" r="16"/>
      <path d="M58 56h24l14 52-10 4 6 38H76l-6-32-10 32H44l10-38-12-4z"/>
      <path d="M62 56Q34 50 4 62q16 2 20 12 20-10 38-6z"/><path d="M20 118l92-34 3 7-92 34z"/></g>`,
    ),
  ],
});
const own = imagesOf('gameLoading');

/**
 * Gives a white picture one colour on each page: the hills get #5c2e56 on 'in' and #1e3462 on
 * 'out'. The result is a whole gears object, so spreading it next to another gears would keep just
 * the later of the two.
 */
const tinted = (dawn: string, night: string): Partial<ChildForm> => ({
  gears: { color: { by: 'CC_ctrlBg', pages: { in: dawn, out: night } } },
});
/**
 * Gate, traveller, ground and the rectangle beneath share this pair, so they read as one
 * silhouette. The ground ends at 1160 and the rectangle begins at 1140, and the equal colour hides
 * that overlap.
 */
const NEAR = tinted('#21142e', '#0b1226');

/**
 * The middle 720 × 1280 begins at x 120 and y 200, so title, label and bar keep between x 120 and
 * 840. The land layers begin at -4 and are 8 wider than the panel, which keeps their side edges
 * out of sight. The idle transition sets no autoPlay; it moves the clouds in opposite ways, 120
 * and 90 in ten seconds.
 */
const gameLoading: PackageForm = {
  name: 'gameLoading',
  items: [
    ...sheet.images,
    {
      name: 'LoadingBar',
      type: 'progress',
      size: [560, 32],
      children: [image('barBack', [0, 0, 560, 32]), image('barGold', [4, 4, 552, 24], { name: 'bar' })],
    },
    {
      name: 'PanelGameLoading',
      size: [WIDTH, HEIGHT],
      controllers: { CC_ctrlBg: ['in', 'out'] },
      transitions: {
        idle: {
          tracks: [
            { target: 'cloud1', prop: 'x', from: 0, to: 120, for: 10, ease: 'linear' },
            { target: 'cloud2', prop: 'x', from: 0, to: -90, for: 10, ease: 'linear' },
          ],
        },
      },
      children: [
        own('skyDawn', [0, 0, WIDTH, 1100], { gears: { show: ['CC_ctrlBg', 'in'] } }),
        own('skyNight', [0, 0, WIDTH, 1100], { gears: { show: ['CC_ctrlBg', 'out'] } }),
        own('sun', [180, 520, 600, 600], tinted('#fff0c0', '#e6f0ff')),
        own('cloud', [110, 600, 260, 56], { name: 'cloud1', alpha: 0.22 }),
        own('cloud', [620, 690, 208, 45], { name: 'cloud2', alpha: 0.28 }),
        own('peaks', [-4, 750, WIDTH + 8, 340], tinted('#a4506a', '#34568a')),
        own('hills', [-4, 930, WIDTH + 8, 220], tinted('#5c2e56', '#1e3462')),
        own('gate', [300, 736, 360, 330], NEAR),
        own('traveller', [412, 900, 130, 150], NEAR),
        own('ground', [-4, 1040, WIDTH + 8, 120], NEAR),
        { kind: 'graph', box: [0, 1140, WIDTH, HEIGHT - 1140], ...NEAR },
        centred('title', '', [180, 360, 600, 110], {
          fontSize: 76,
          bold: true,
          letterSpacing: 16,
          color: '#fff3e0',
          gears: { text: { by: 'CC_ctrlBg', pages: { in: '仗剑出发', out: '踏月归来' } } },
        }),
        centred('CC_labelProgress', '正在努力加载...', [200, 1250, 560, 48], { color: COLOR.soft }),
        { name: 'CC_progressBar', src: 'ui://gameLoading/LoadingBar', box: [200, 1310, 560, 32], value: 0 },
      ],
    },
    {
      name: 'PanelRoomLoading',
      size: [720, 1280],
      children: [{ name: 'CC_nodeBox', kind: 'loader', box: [360, 640, 0, 0], follow: 'center' }],
    },
  ],
};
export default gameLoading;
