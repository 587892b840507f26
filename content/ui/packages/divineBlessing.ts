/*
 * Draws the altar scene and builds the blessing feature: the main dialog, the dialog for choosing
 * a body part, and the cells and lists inside them. Lists are wrapped in components of their own,
 * which the dialogs embed through part with a matching size. CC_ctrlPart selects the picture of a
 * part in both the cells and the main dialog, while CC_ctrlSelect marks the cell picked or locked.
 * Addresses all go through own, so they depend on the package name.
 */
import { range } from '../../../src/config/enumerations';
import type { ComponentForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import {
  button,
  cellWidth,
  choice,
  DIALOG_WIDTH,
  dialog,
  glyph,
  grid,
  icon,
  LEFT,
  label,
  note,
  part,
  picture,
  purse,
  richLabel,
  roundButton,
  tappable,
  well,
  widget,
} from '../kit';
import { byPage, column, layers, node, piece, pinned, row, space, withController } from '../layout';
import { partPictures } from '../partPictures';
import { picture as drawn, fade, rect, sheetFor } from '../pictures';
import { centred, image } from '../placed';
import { COLOR } from '../skin';

/**
 * Size of the altar drawing and of the picture that shows it; the scene's own coordinates are
 * plain numbers centred on x 284.
 */
const ALTAR: [number, number] = [DIALOG_WIDTH, 270];
/**
 * The size is a scale factor on a fixed outline, and x and y are applied before scaling, so they
 * stay in picture units.
 */
const cloud = (x: number, y: number, size: number): string =>
  `<path transform="translate(${x} ${y}) scale(${size})" d="M-70 20a20 20 0 0 1 14-30 26 26 0 0 1 48-12 24 24 0 0 1 42 10 19 19 0 0 1 32 32z" fill="#ffe9c4" fill-opacity="0.2"/>`;
/**
 * Stands at y 206 with the flame above that point and the bowl and foot below. The two are drawn
 * at x 70 and 498, equally far from the centre at 284.
 */
const brazier = (x: number): string =>
  `<g transform="translate(${x} 206)"><path d="M0-62c5 16 20 20 17 38-2 14-32 14-34 0-1-10 6-14 8-22l5 8c0-9 1-17 4-24z" fill="#ffb347"/><path d="M0-38c8 10 10 22 0 22s-8-12 0-22z" fill="#fff3c8"/><path d="M-30-16h60l-12 22h-36zM-6 6h12v32h14v10h-40V38h14z" fill="#b9812f" stroke="#3a2616" stroke-width="3" stroke-linejoin="round"/></g>`;

/**
 * The rays are 30 degrees apart, so twelve close the circle. They reach 340 from the centre and
 * would run past the picture's edge, as would the clouds, so the window clip with its rounded
 * corners cuts them off. The frame is drawn after the clipped group and inset by 1.5, half its
 * stroke of 3, so the stroke's outer edge lands exactly on the picture's edge.
 */
export const sheet = sheetFor('divineBlessing', {
  altar: [
    drawn(
      ...ALTAR,
      `${fade('sky', '#2d2a5e', '#5a3a6e', '#a8644f')}
      <radialGradient id="sun"><stop offset="0" stop-color="#fff3c8" stop-opacity="0.9"/><stop offset="1" stop-color="#ffcf7a" stop-opacity="0"/></radialGradient>
      <clipPath id="window">${rect([0, 0, ...ALTAR, 18], '#fff')}</clipPath>
      <g clip-path="url(#window)">${rect([0, 0, ...ALTAR, 0], 'url(#sky)')}
      ${range(0, 11)
        .map(
          (i) =>
            `<path transform="translate(284 110) rotate(${30 * i})" d="M0 0l-34-340h68z" fill="#ffe9ae" fill-opacity="0.09"/>`,
        )
        .join('')}
      <circle cx="284" cy="110" r="140" fill="url(#sun)"/>
      ${cloud(70, 90, 1)}${cloud(500, 120, 1.1)}${cloud(150, 240, 1.3)}${cloud(430, 245, 1.2)}
      <circle cx="284" cy="110" r="78" fill="#3a2a4e" fill-opacity="0.85" stroke="#ffd58a" stroke-width="5"/>
      <circle cx="284" cy="110" r="90" fill="none" stroke="#fff3c8" stroke-width="3" stroke-dasharray="3 12" stroke-linecap="round"/>
      <path d="M184 212h200l14 30H170zM146 242h276l12 30H134z" fill="#35283f" stroke="#c9975a" stroke-width="3" stroke-linejoin="round"/>
      ${brazier(70)}${brazier(498)}</g>
      ${rect([1.5, 1.5, ALTAR[0] - 3, ALTAR[1] - 3, 17], 'none', 'stroke="#8f6532" stroke-width="3"')}`,
    ),
  ],
});

/**
 * Serves images and components alike, as both are items of the same package; the literal must
 * equal the package's name.
 */
const own = (name: string): string => `ui://divineBlessing/${name}`;
/**
 * The word list sits inside a well, so it is 32 narrower than the dialog, and its cells are
 * measured from this width too.
 */
const WORDS_WIDTH = DIALOG_WIDTH - 32;
const WORDS: [number, number] = [WORDS_WIDTH, 348];
/**
 * Two rows of 176 and a gap of 8 give 360. The part grid doesn't scroll, so at four cells a row it
 * has room for eight; a ninth would need a taller box.
 */
const PARTS: [number, number] = [DIALOG_WIDTH, 2 * 176 + 8];
const ACTIVE = { width: 280, height: 88 };

/**
 * The page names 蓝色 and 黄色 are keys that the gears repeat, so they must be changed together. Each
 * page shows its own key picture, and on the gold one the title turns dark to stay readable.
 * CC_nodeGlow is a hidden point without size at the centre, 140,44, for an effect to hang on.
 */
const activeButton: ComponentForm = {
  name: 'ActiveButton',
  type: 'button',
  size: [ACTIVE.width, ACTIVE.height],
  controllers: { CC_ctrlActive: ['蓝色', '黄色'] },
  children: [
    image('keyBlue', [0, 0, ACTIVE.width, ACTIVE.height], { gears: { show: ['CC_ctrlActive', '蓝色'] } }),
    image('keyGold', [0, 0, ACTIVE.width, ACTIVE.height], { gears: { show: ['CC_ctrlActive', '黄色'] } }),
    { name: 'CC_nodeGlow', box: [ACTIVE.width / 2, ACTIVE.height / 2, 0, 0], children: [], visible: false },
    centred('title', '', [16, 6, ACTIVE.width - 32, 66], {
      fontSize: 32,
      bold: true,
      gears: { color: { by: 'CC_ctrlActive', pages: { 黄色: COLOR.dark } } },
    }),
  ],
};

/**
 * Transitions find their targets by name, so CC_compNode and part have to stay. In the main dialog
 * the spacers line up with the altar drawing: 54 plus half of the 112 picture is 110, the centre
 * of the painted ring, and 54 + 112 + 46 = 212 puts the caption on the top step. That sum needs
 * the column's gap of 0. The part cell declares its pages other and chosen through withController,
 * while in the word cell byPage names free and locked.
 */
const divineBlessing: PackageForm = {
  name: 'divineBlessing',
  items: [
    ...sheet.images,
    activeButton,
    widget(
      {
        name: 'CustomDivineBlessingWordItem',
        width: cellWidth(2, WORDS_WIDTH),
        transitions: {
          enter: {
            tracks: [
              { target: 'CC_compNode', prop: 'alpha', from: 0, to: 1, for: 0.15 },
              { target: 'CC_compNode', prop: 'scale', from: 0.7, to: 1, for: 0.25, ease: 'backOut' },
            ],
          },
        },
      },
      tappable(
        'CC_buttonSelect',
        node(
          'CC_compNode',
          choice(
            'CC_ctrlSelect',
            'locked',
            row(
              [
                label('CC_textWord', '', { ...LEFT, fontSize: 26 }),
                byPage('CC_ctrlSelect', { free: glyph('starOff', 32), locked: glyph('lock', 32) }),
              ],
              { gap: 4 },
            ),
          ),
        ),
      ),
    ),
    widget(
      { name: 'CustomDivineBlessingWord', width: WORDS[0], height: WORDS[1] },
      grid('CC_listEntry', own('CustomDivineBlessingWordItem')),
    ),
    widget(
      { name: 'CustomDivineBlessingPartItem', width: cellWidth(4, DIALOG_WIDTH), height: 176 },
      withController(
        'CC_ctrlSelect',
        ['other', 'chosen'],
        tappable(
          'CC_buttonSelectPart',
          choice(
            'CC_ctrlSelect',
            'chosen',
            column([byPage('CC_ctrlPart', partPictures(96)), label('CC_textName', '', { bold: true })], {
              gap: 6,
            }),
          ),
        ),
      ),
    ),
    widget(
      { name: 'CustomDivineBlessingPart', width: PARTS[0], height: PARTS[1] },
      grid('CC_listPart', own('CustomDivineBlessingPartItem'), { scroll: 'none' }),
    ),
    dialog({ name: 'PanelDivineBlessingSelectPart', title: '选择部位', close: 'CC_buttonClose' }, [
      part('CC_compPart', own('CustomDivineBlessingPart'), PARTS),
      note('', '切换部位后，需要重新激活赐福'),
    ]),
    dialog(
      {
        name: 'PanelDivineBlessing',
        title: '神之赐福',
        close: 'CC_buttonClose',
        transitions: {
          onSelect: {
            tracks: [{ target: 'part', prop: 'scale', from: 0.3, to: 1, for: 0.4, ease: 'backOut' }],
          },
        },
      },
      [
        row([purse('CC_nodeCoinBar'), space(), roundButton('CC_buttonBook', 'help', 60)]),
        layers([
          picture(own('altar'), { width: ALTAR[0], height: ALTAR[1] }),
          pinned(
            tappable(
              'CC_loaderPart',
              column(
                [
                  space(54),
                  node('part', byPage('CC_ctrlPart', partPictures(112))),
                  space(46),
                  note('', '点击切换部位', { width: 200, height: 30, fontSize: 22, color: COLOR.gold }),
                ],
                { gap: 0 },
              ),
            ),
            [0.5, 0],
          ),
        ]),
        row(
          [
            richLabel('CC_textSelectWordNum', '', LEFT),
            richLabel('CC_textWordUse', '', { align: 'right', width: 200 }),
            icon('CC_imgIcon', 44, { pivot: [0.5, 0.5] }),
          ],
          { gap: 6 },
        ),
        well(part('CC_listWords', own('CustomDivineBlessingWord'), WORDS)),
        row([
          button('CC_buttonShop', '获取祭品', { key: 'Dark', width: 220 }),
          piece({ name: 'CC_buttonActive', src: own('ActiveButton'), text: '立即激活', ...ACTIVE }),
        ]),
      ],
    ),
  ],
};
export default divineBlessing;
