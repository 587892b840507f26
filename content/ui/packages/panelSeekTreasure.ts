/*
 * Builds the form of a digging game: a page with the field, and three scenes that stand apart from
 * it. The field is two grids of equal size laid one over the other, the lower holding what is
 * buried and the upper the stone slabs. Each cell is driven by its own CC_stateCtrl, so clearing a
 * slab and changing what lies beneath are separate steps. The pictures drawn here go into the
 * sheet, and the cells and page refer to them by package address. A name used in an address or a
 * controller page therefore has to match its declaration exactly.
 */
import { range } from '../../../src/config/enumerations';
import { COLUMNS, FIGURE_SIZES, ROWS } from '../../../src/modes/treasureHunt/huntRules';
import type { ChildForm, ComponentForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { INK, line, oval, part, path, shine, soft } from '../../art/drawing';
import { glint } from '../../art/iconKit';
import { holder } from '../homeKit';
import {
  AD,
  button,
  card,
  glyph,
  grid,
  heading,
  icon,
  picture as image,
  label,
  note,
  page,
  pedestal,
  progress,
  signed,
  widget,
} from '../kit';
import { byPage, column, layers, middle, node, type Piece, padded, row, withController } from '../layout';
import { fade, imagesOf, picture, rect, sheetFor } from '../pictures';
import { SCREEN } from '../placed';
import { COLOR } from '../skin';

/**
 * One field cell in units. Slab pictures, buried content and both grids are measured from it, but
 * the numbers inside the slab drawing (126, 122 and the shapes) are fixed for 128 and do not
 * follow a change.
 */
const SIDE = 128;
const url = (name: string): string => `ui://panelSeekTreasure/${name}`;

/**
 * Shared by the pit's ground and the square behind each slab. The slab's rounded plate leaves its
 * corners in this colour, so it looks round against the pit while staying opaque.
 */
const PIT = '#241823';

/** Its corners are filled, so that nothing shows of what it covers. */
const slab = (id: string): string =>
  rect([0, 0, SIDE, SIDE, 0], PIT) +
  fade(id, '#d2a56b', '#a8753f') +
  rect([1, 1, 126, 126, 14], '#5d3a24', `stroke="${INK}" stroke-width="2"`) +
  rect([3, 3, 122, 112, 12], `url(#${id})`) +
  shine('M12,8 H104 Q40,12 10,40Z', 0.25) +
  soft(oval(34, 84, 8, 5, '#8c5d31') + oval(92, 42, 6, 4, '#8c5d31') + oval(82, 92, 4, 3, '#e3c08c'));

/**
 * The cracked slab is the same drawing with crack lines painted after it, so the two swap without
 * a shift. Each passes its own id, because the id names the gradient that the fill looks up
 * through url(#id), and two gradients of one name could be confused. The `picture` used here makes
 * a drawing; the kit's function of the same name, which places one, is imported as `image`.
 */
export const sheet = sheetFor('panelSeekTreasure', {
  slab: [picture(SIDE, SIDE, slab('slab'))],
  cracked: [
    picture(
      SIDE,
      SIDE,
      slab('cracked') +
        line(
          'M62,4 L52,36 L72,58 L56,84 L66,114 M52,36 L22,46 M72,58 L108,68 L122,60 M56,84 L30,100',
          '#4a2b1a',
          5,
        ),
    ),
  ],
  pit: [picture(96, 96, rect([2, 2, 92, 92, 20], PIT, 'stroke="#c9975a" stroke-width="4"')), 32],
  bomb: [
    part(
      [0, 0, 96, 96],
      line('M60,26 Q68,10 82,14', '#e9c48a', 5) +
        path('M50,22 L68,32 L60,44 L42,34Z', '#8d8aa0') +
        oval(44, 58, 32, 32, '#454158') +
        shine('M22,54 Q24,36 42,33 Q30,42 28,56Z', 0.5) +
        glint(83, 13, 1.3),
    ),
  ],
  stairs: [
    part(
      [0, 0, 112, 112],
      path('M8,106 V52 Q8,6 56,6 Q104,6 104,52 V106Z', '#8d8aa0') +
        path('M22,106 V54 Q22,20 56,20 Q90,20 90,54 V106Z', '#1d3766') +
        path('M22,106 V92 H90 V106Z M30,92 V80 H82 V92Z M38,80 V70 H74 V80Z', '#7fb6f0'),
    ),
  ],
});
const own = imagesOf('panelSeekTreasure');
/**
 * Spread into a child to show it on one page of CC_stateCtrl. The page name is a plain string, so
 * a misspelt one is not caught by the types.
 */
const on = (pageName: string): Partial<ChildForm> => ({ gears: { show: ['CC_stateCtrl', pageName] } });

/**
 * What lies under a slab. No child is tied to NONE, so that page is an empty cell. A figure is
 * sized by its rows and columns less 6 on each side: 2 rows by 3 columns gives 372 by 244,
 * reaching right and down past this 128 cell from the one that holds it. A new category in
 * FIGURE_SIZES also needs its FIGURE page in the controller list. The smaller pictures are centred
 * by hand, as the bomb at (128 - 96) / 2 = 16.
 */
const content: ComponentForm = {
  name: 'CustomSeekTreasureItem',
  size: [SIDE, SIDE],
  controllers: { CC_stateCtrl: ['NONE', 'FIGURE1', 'FIGURE2', 'FIGURE3', 'BOMB', 'DOOR', 'ITEM'] },
  children: [
    ...Object.entries(FIGURE_SIZES).map(
      ([category, [rows, columns]]): ChildForm => ({
        kind: 'loader',
        url: `2d/icon/statue/${category}_0`,
        box: [6, 6, columns * SIDE - 12, rows * SIDE - 12],
        ...on(`FIGURE${category}`),
      }),
    ),
    own('bomb', [16, 16, 96, 96], on('BOMB')),
    own('stairs', [8, 8, 112, 112], on('DOOR')),
    holder('CC_nodeDoorRoot', SIDE / 2, SIDE - 28, { scale: 0.32, ...on('DOOR') }),
    { kind: 'image', src: 'ui://base/glow', box: [0, 0, SIDE, SIDE], ...on('ITEM') },
    { name: 'CC_loaderItemIcon', kind: 'loader', box: [18, 18, 92, 92], ...on('ITEM') },
  ],
};

/**
 * Both grids come from here, without gaps or scrolling, so that the same index falls on the same
 * spot in each. A gap or scroll given to one alone would part the slabs from their contents.
 */
const field = (name: string, cell: string): Piece =>
  grid(name, url(cell), { width: COLUMNS * SIDE, height: ROWS * SIDE, gap: 0, scroll: 'none' });

/**
 * The number picks the controller: mark(2) follows CC_b2State, which shows a question mark on
 * lock, a star on true and an empty star on false.
 */
const mark = (n: number): Piece =>
  layers([
    image('ui://base/well', { width: 88, height: 88 }),
    byPage(`CC_b${n}State`, {
      lock: label('', '?', { fontSize: 44, bold: true, color: COLOR.soft, width: 60 }),
      true: glyph('star', 68),
      false: glyph('starOff', 68),
    }),
  ]);
/**
 * A function rather than a constant, so each scene that shows the marks builds pieces of its own.
 */
const marks = (): Piece => row(range(1, 4).map(mark));

/** Stands on the shade, without a frame, and takes the taps of the whole screen. */
const scene = (name: string, title: string, ...pieces: Piece[]): ComponentForm =>
  widget(
    { name, width: SCREEN[0], height: SCREEN[1] },
    middle(column([heading('', title, { fontSize: 52 }), ...pieces], { gap: 32 })),
  );

/**
 * The slab cell shows nothing on NONE, which is what uncovers the cell below. In the page,
 * CC_listMiddle comes before CC_listTop because later layers lie above earlier ones; the padding
 * of 12 keeps both inside the pit's border.
 */
const panelSeekTreasure: PackageForm = {
  name: 'panelSeekTreasure',
  items: [
    ...sheet.images,
    content,
    widget(
      { name: 'CustomSeekTreasureTopItem' },
      node(
        '',
        byPage('CC_stateCtrl', {
          COMPLETE: image(url('slab'), { width: SIDE, height: SIDE }),
          BREAK: image(url('cracked'), { width: SIDE, height: SIDE }),
          NONE: null,
        }),
      ),
    ),
    page(
      {
        name: 'PanelSeekTreasure',
        title: '矿洞寻宝',
        back: 'CC_buttonBack',
        foot: note('', '敲开石块，再点露出的东西；找到门即可下一层'),
      },
      [
        card(
          row(
            [
              icon('', 72, { url: '2d/icon/item/pick' }),
              column(
                [
                  progress('CC_progressBarEnergy', 'Green'),
                  signed(glyph('clock', 28), 'CC_labelRestoreTime', 3, { fontSize: 24 }),
                ],
                { gap: 4 },
              ),
              label('CC_labelAdGetCount', '', { width: 64, bold: true, color: COLOR.green }),
              withController(
                'CC_ctrlChannel',
                ['default', 'taptap'],
                button('CC_buttonAd', '', {
                  ...AD,
                  width: 184,
                  height: 72,
                  fontSize: 28,
                  gears: { icon: { by: 'CC_ctrlChannel', pages: { taptap: '2d/icon/item/create' } } },
                }),
              ),
            ],
            { gap: 10 },
          ),
        ),
        middle(
          column(
            [
              heading('CC_labelLayers'),
              layers([
                image(url('pit')),
                padded(
                  layers([
                    field('CC_listMiddle', 'CustomSeekTreasureItem'),
                    field('CC_listTop', 'CustomSeekTreasureTopItem'),
                  ]),
                  12,
                ),
              ]),
            ],
            { gap: 4 },
          ),
        ),
      ],
    ),
    scene(
      'PanelOpenFigure',
      '远古石像',
      pedestal('CC_nodeSpine', 560),
      marks(),
      label('', '连续点击敲碎石像，星越多，宝物越多'),
    ),
    scene(
      'PanelGodSculpture',
      '邪神宝箱',
      pedestal('CC_nodeSpine', 560),
      label('', '同色的宝石越多，宝物越多'),
      button('CC_buttonStart', '开启'),
    ),
    scene('PanelGodSculptureReward', '邪神宝箱', marks()),
  ],
};
export default panelSeekTreasure;
