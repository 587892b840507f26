/*
 * Draws a prize wheel of twelve slots and lays out the shop page that carries it. The art is SVG
 * drawn about its own centre; it goes into `sheet` as pictures and comes back into the scene
 * through `own`. Wedges, bulbs and slots share one polar layout, in which angles run clockwise and
 * slot 1 stands at the top. The finished scene joins the reward track and the draw buttons on the
 * page, and `wheel` gathers pictures, cells, page and rate dialog into one package.
 */
import { range } from '../../../src/config/enumerations';
import type { ChildForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { oval, type Part, path } from '../../art/drawing';
import { placed, SIGNS, turned } from '../../art/iconKit';
import { MIRACLE_SKIN, PITY } from '../../tables/twinWheels';
import { CELL } from '../itemCells';
import { PAGE_WIDTH, subPage } from '../kit';
import { at, middle, OFF_ON } from '../layout';
import { fade, imagesOf, sheetFor } from '../pictures';
import { centred, image } from '../placed';
import { COLOR } from '../skin';
import {
  CORNER,
  endless,
  OUTLINED,
  rateButton,
  rateDialog,
  raysAt,
  rewardCell,
  rewardTrack,
  scene,
  skipButton,
  spot,
  square,
  TURNING_RAYS,
  TWIN_CONTROLLERS,
  takenMark,
  twinButtons,
  WHEEL_PACKAGES,
} from '../wheelKit';

const NAME = 'wheel';
const own = imagesOf(NAME);
const SLOTS = range(1, 12);
/**
 * The wheel's centre within the scene, and the distance from there to the middle of a slot.
 */
const HEART = { x: 336, y: 348, reach: 236 };
const SLOT = 96;

const disc = (radius: number, fill: string, more = '') => oval(0, 0, radius, radius, fill, more);
/**
 * The box runs from -radius to radius, so the drawing's origin is the picture's middle. The lamps
 * need that: they turn about a pivot of 0.5, 0.5 and must stay concentric with the face.
 */
const round = (radius: number, svg: string): Part => ({
  box: [-radius, -radius, 2 * radius, 2 * radius],
  svg,
});

/**
 * A wedge's outer corners lie 78 to either side at a height of 290, which is about 15 degrees each
 * way, so twelve steps of 30 degrees close the ring. Even numbers take the dark colour and odd
 * ones a bright one, so no two neighbours match.
 */
const wedges = SLOTS.map((n) =>
  turned(
    30 * (n - 1),
    path(
      'M0,0 L-78,-290 A300,300 0 0 1 78,-290Z',
      n === 1 ? '#ffcf6a' : n % 2 ? '#c8443c' : '#8f2440',
      'stroke="#e9b566" stroke-width="3"',
    ),
  ),
);
/**
 * There are 24 places, 15 degrees apart. The distance of 314 sets a bulb on the rim, between the
 * dark ring at 303 and the edge at 328.
 */
const bulbAt = (i: number, svg: string) => turned(15 * i, placed(0, -314, 1, svg));
/**
 * Painted from the outside in, because later shapes cover earlier ones: the hub of 170 hides the
 * points where the wedges meet, and the star goes last, over the topmost bulb.
 */
const FACE = round(
  332,
  fade('rim', '#ffe9ae', '#f0a83c', '#b5701f') +
    disc(331, '#54300f') +
    disc(328, 'url(#rim)') +
    disc(303, '#54300f') +
    wedges.join('') +
    range(0, 23)
      .map((i) => bulbAt(i, disc(7, '#a8501f')))
      .join('') +
    disc(170, '#54300f') +
    disc(166, 'url(#rim)') +
    `<radialGradient id="heart"><stop offset="0" stop-color="#7a3fa8"/><stop offset="1" stop-color="#2a1438"/></radialGradient>` +
    disc(157, 'url(#heart)') +
    placed(
      0,
      -316,
      0.85,
      path(SIGNS.star, '#fff8e6', 'stroke="#54300f" stroke-width="3" stroke-linejoin="round"'),
    ),
);
/** Every other lamp of the rim; the page turns them on by one. */
const LAMPS = round(
  332,
  range(0, 11)
    .map((i) => bulbAt(2 * i + 1, disc(13, '#fff', 'fill-opacity=".35"') + disc(7.5, '#fffdf0')))
    .join(''),
);
const BEAM = round(
  100,
  `<radialGradient id="beam"><stop offset=".45" stop-color="#fffbe0"/><stop offset="1" stop-color="#ffd75a" stop-opacity="0"/></radialGradient>${disc(100, 'url(#beam)')}`,
);

export const sheet = sheetFor(NAME, { face: [FACE], lamps: [LAMPS], beam: [BEAM] });

const { x, y } = HEART;

/**
 * Slot 1 has an angle of 0 and lands at 336, 112; slot 4, at 90 degrees, lands at 572, 348. The
 * cosine is subtracted because y grows downwards.
 */
function slot(n: number): ChildForm {
  const angle = (Math.PI * (n - 1)) / 6;
  return {
    name: `CC_midItem${n}`,
    src: `ui://${NAME}/CustomShopWheel1`,
    box: square(
      Math.round(x + HEART.reach * Math.sin(angle)),
      Math.round(y - HEART.reach * Math.cos(angle)),
      SLOT,
    ),
  };
}

/**
 * Held in a constant because it is needed twice: the scene places the button, and the page has to
 * declare the controllers that come with it.
 */
const skip = skipButton('CC_buttonJumpEff', 'CC_ctrlBJumpEff', '1');
const wheelScene = scene(696, [
  own('face', square(x, y, 664)),
  own('lamps', square(x, y, 664), { name: 'lamps', pivot: [0.5, 0.5] }),
  raysAt(square(x, y, 320), '#ffd58a', 0.6),
  { kind: 'loader', url: `2d/icon/skinFigure/${MIRACLE_SKIN}`, box: [x - 66, y - 150, 140, 180] },
  centred('', '紫电灵狐', [x - 100, y + 22, 200, 44], { ...OUTLINED, fontSize: 32, color: COLOR.gold }),
  centred('', '幸运值', [x - 92, y + 66, 88, 40], { fontSize: 26, align: 'right' }),
  centred('CC_labelLucky', '', [x, y + 66, 44, 40], {
    ...OUTLINED,
    fontSize: 32,
    color: COLOR.green,
    align: 'right',
  }),
  centred('', `/${PITY.miracle}`, [x + 44, y + 68, 52, 40], { fontSize: 26, align: 'left' }),
  centred('', '满值必得传说皮肤', [x - 88, y + 102, 176, 30], { fontSize: 20, color: COLOR.soft }),
  ...SLOTS.map(slot),
  spot('CC_nodeEffectNode', x, y),
  ...at([0, 0, ...CORNER], rateButton('CC_buttonRatio')),
  ...at([PAGE_WIDTH - CORNER[0], 0, ...CORNER], skip),
]);

/**
 * The `lamps` track steps from 0 to 15 degrees halfway through a loop of one second. The lit lamps
 * are drawn on the odd places, so one step carries them onto the even ones.
 */
const wheel: PackageForm = {
  name: NAME,
  dependencies: WHEEL_PACKAGES,
  items: [
    ...sheet.images,
    {
      name: 'CustomShopWheel1',
      size: [SLOT, SLOT],
      controllers: { CC_ctrlBSelect: OFF_ON, CC_ctrlBReward: OFF_ON, CC_ctrlBTaked: OFF_ON },
      children: [
        own('beam', square(SLOT / 2, SLOT / 2, 200), { gears: { show: ['CC_ctrlBReward', '1'] } }),
        {
          name: 'CC_nodeItem',
          src: 'ui://itemEff/CustomItem',
          box: square(SLOT / 2, SLOT / 2, CELL),
          scale: SLOT / CELL,
        },
        ...takenMark('CC_ctrlBTaked', [0, 0, SLOT, SLOT]),
        image('selected', square(SLOT / 2, SLOT / 2, SLOT + 10), {
          gears: { show: ['CC_ctrlBSelect', '1'] },
        }),
      ],
    },
    rewardCell('CustomShopWheel2', ['CC_loader', 'CC_labelCount', 'CC_labelTarget', 'CC_ctrlBTaked']),
    subPage(
      {
        name: 'CustomShopPageWheel',
        purses: ['CC_nodeCoinBar'],
        controllers: { ...TWIN_CONTROLLERS, ...skip.controllers },
        transitions: {
          rays: TURNING_RAYS,
          lamps: { ...endless({ target: 'lamps', prop: 'rotation', from: 0, to: 15, at: 0.5 }), length: 1 },
        },
      },
      [
        middle(wheelScene),
        rewardTrack('CC_labelTimes', `ui://${NAME}/CustomShopWheel2`),
        twinButtons(['CC_buttonAd', 'CC_buttonOne', 'CC_buttonFive'], '转动'),
      ],
    ),
    ...rateDialog(NAME, ['PanelShopWheelDetail', 'CustomShopWheelDetail'], '幸运转盘'),
  ],
};
export default wheel;
