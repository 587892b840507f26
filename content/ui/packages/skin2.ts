/*
 * Draws and lays out the wheel page of the skin 幽冥之主. The gate and its fires are drawn as vector
 * shapes into the package's sheet, then placed in a scene with the figure, the ribbon and the
 * texts. Below it come the prize boxes, a strip of prices for the successive draws, and the draw
 * button. The odds dialog and its rule text are built by the shared wheel kit.
 */
import { range } from '../../../src/config/enumerations';
import type { ChildForm, ComponentForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { part as drawing, line, oval, path, soft } from '../../art/drawing';
import { placed, SIGNS } from '../../art/iconKit';
import { ruleText } from '../../tables/wheelItems';
import { figureStand } from '../figureStand';
import { button, icon, label, note, PAGE_WIDTH, part, picture, signed, strip, subPage, widget } from '../kit';
import { at, byPage, column, layers, middle, OFF_ON, padded, row, table } from '../layout';
import { imagesOf, sheetFor } from '../pictures';
import { centred, image } from '../placed';
import { COLOR } from '../skin';
import {
  CORNER,
  caption,
  captioned,
  DRAW_HEIGHT,
  OUTLINED,
  rateButton,
  rateDialog,
  raysAt,
  scene,
  square,
  TURNING_RAYS,
  takenMark,
  WHEEL_PACKAGES,
} from '../wheelKit';

/**
 * Names the form, the sheet and the item addresses, so a rename here carries through all three.
 */
const NAME = 'skin2';
const own = imagesOf(NAME);
const GHOSTLY = '#7ff5dc';
/**
 * The middle of the page. Scene boxes are given from their left edge, so a piece of width 380 is
 * centred by starting at X - 190.
 */
const X = PAGE_WIDTH / 2;

/**
 * Drawn standing on y 0 and growing upwards into negative y, so only the x must be given. The bowl
 * reaches 36 to each side: at 262 it spans 226 to 298, clear of the gate's edge at 190 and inside
 * the drawing's edge at 320.
 */
const brazier = (x: number) =>
  placed(
    x,
    0,
    1,
    soft(oval(0, -196, 44, 52, GHOSTLY, 'fill-opacity=".14"')) +
      placed(
        0,
        -192,
        1.9,
        soft(path(SIGNS.flame, '#2fc8b0')) + placed(0, 7, 0.55, soft(path(SIGNS.flame, '#e6fff8'))),
      ) +
      path('M-13,-140 H13 L17,-20 H30 V0 H-30 V-20 H-17Z', '#3a3560') +
      path('M-36,-164 H36 Q30,-136 0,-136 Q-30,-136 -36,-164Z', '#59538a'),
  );

/** The gate of the nether world, between two fires. */
export const sheet = sheetFor(NAME, {
  gate: [
    drawing(
      [-320, -400, 640, 404],
      path('M-190,0 V-230 Q-190,-340 0,-394 Q190,-340 190,-230 V0Z', '#3a3560') +
        path('M-160,0 V-226 Q-160,-316 0,-362 Q160,-316 160,-226 V0Z', '#101a33') +
        soft(line('M-175,-10 V-228 Q-175,-328 0,-378 Q175,-328 175,-228 V-10', GHOSTLY, 2)) +
        brazier(-262) +
        brazier(262),
      4,
    ),
  ],
});

/**
 * Later entries lie over earlier ones, so the rays shine over the gate and behind the figure, and
 * the title over the ribbon. The gate's box has the drawing's own size, 640 by 404. The drawing
 * starts at -400 and the box at 40, so the ground line y 0 lands at 440, just above the note that
 * ends at the scene's height of 484.
 */
const gate = scene(484, [
  own('gate', [X - 320, 40, 640, 404]),
  raysAt(square(X, 260, 440), GHOSTLY, 0.6),
  ...at([X - 190, 76, 380, 380], figureStand('CC_nodeSpineRoot', 1.75)),
  image('ribbon', [X - 190, 0, 380, 68]),
  centred('', '幽冥之主', [X - 130, 4, 260, 54], { bold: true, fontSize: 36, color: COLOR.gold }),
  centred('', '奖励不重复，十次之内必得皮肤', [X - 240, 450, 480, 34], {
    ...OUTLINED,
    fontSize: 26,
    color: GHOSTLY,
  }),
  ...at([0, 0, ...CORNER], rateButton('CC_buttonDetail')),
  centred('', '本期时间', [PAGE_WIDTH - 140, 0, 140, 32], { fontSize: 22, color: COLOR.soft }),
  centred('CC_labelTime', '', [PAGE_WIDTH - 140, 30, 140, 34], { ...OUTLINED, fontSize: 24 }),
]);

/**
 * Side of a prize box, used by the component, its inner parts and its places in the table.
 */
const BOX = 120;

/**
 * Extra children come after the picture and the amount but before the taken mark, so the mark also
 * covers the 大奖 sign of the grand prize. The icon is a centred square of 92, which leaves 14 on
 * each side.
 */
function prizeBox(name: string, quality: number, ...more: ChildForm[]): ComponentForm {
  return {
    name,
    size: [BOX, BOX],
    controllers: { ctrlBGet: OFF_ON },
    children: [
      image(`quality_${quality}`, [0, 0, BOX, BOX]),
      { name: 'icon', kind: 'loader', box: square(BOX / 2, BOX / 2, 92) },
      centred('label', '', [8, BOX - 38, BOX - 20, 32], { ...OUTLINED, fontSize: 24, align: 'right' }),
      ...more,
      ...takenMark('ctrlBGet', [0, 0, BOX, BOX]),
    ],
  };
}

/**
 * Place 1 holds the grand prize box and the others the plain one, so the data must put the grand
 * prize first. Five boxes in a row take 5 × 120 + 4 × 14 = 656 in width.
 */
const prizes = table(
  5,
  range(1, 10).map((n) =>
    part(`CC_com${n}`, `ui://${NAME}/${n === 1 ? 'GrandPrizeBox' : 'PrizeBox'}`, [BOX, BOX]),
  ),
  { gap: 14 },
);

/**
 * The strip takes its height from here and has no gap, so neighbouring cells touch and the veils
 * behind them join without a break.
 */
const PRICE = { width: 56, height: 88 };
/**
 * Height of one of the two lines. The row captions and the price cells both use it, so the number
 * and the cost stand level with their captions.
 */
const HALF = { height: 40, fontSize: 22 };
const prices = layers(
  [
    picture('ui://base/plate'),
    padded(
      row(
        [
          column([note('', '第几次', HALF), note('', '冥王令', HALF)], { gap: 0, width: 88 }),
          strip('CC_listPrice', `ui://${NAME}/CustomSkin2WheelPrice`, PRICE.height, { gap: 0 }),
        ],
        { gap: 4 },
      ),
      8,
    ),
  ],
  { width: undefined },
);

/**
 * Plain words only: the ten prizes, the free first draw and the guarantee are not enforced here,
 * and the text must follow the real tables.
 */
const RULES = ruleText(
  '每期共有十份奖励，每份只会抽中一次，十次之内必得皮肤「幽冥之主」。',
  '首次免费，之后每次消耗的冥王令逐渐增加，皮肤的概率也逐次提升。',
  '概率页显示的是本次的基础概率；已获得奖励的概率按比例分给其余奖励。',
  '已拥有「幽冥之主」时不会再抽中它，本期少抽一次。',
  '新一期开始时奖励和价格重置，冥王令保留。',
);

/**
 * CC_labelCount spreads HALF first and then sets 24, so the later size wins over 22. Its cost
 * turns green on page 1 of CC_ctrlBFree. The cost sign on the draw button is not touchable, so a
 * tap on it still reaches the button.
 */
const skin2: PackageForm = {
  name: NAME,
  dependencies: WHEEL_PACKAGES,
  items: [
    ...sheet.images,
    prizeBox('PrizeBox', 4),
    prizeBox(
      'GrandPrizeBox',
      6,
      centred('', '大奖', [6, 2, 56, 30], { ...OUTLINED, fontSize: 22, color: COLOR.gold }),
    ),
    widget(
      { name: 'CustomSkin2WheelPrice', ...PRICE, controllers: { CC_ctrlBFree: OFF_ON } },
      layers([
        byPage('CC_ctrlBBg', { 0: null, 1: picture('ui://base/veil', { ...PRICE, alpha: 0.6 }) }),
        column(
          [
            note('CC_labelNum', '', HALF),
            label('CC_labelCount', '', {
              ...HALF,
              fontSize: 24,
              bold: true,
              gears: { color: { by: 'CC_ctrlBFree', pages: { 1: COLOR.green } } },
            }),
          ],
          { gap: 0 },
        ),
      ]),
    ),
    subPage(
      { name: 'CustomPageSkin2Wheel', purses: ['CC_nodeCoinBar'], transitions: { rays: TURNING_RAYS } },
      [
        middle(gate),
        prizes,
        prices,
        captioned(
          button('CC_buttonLottery', '', { width: 320, height: DRAW_HEIGHT }),
          caption('抽取1次'),
          signed(icon('CC_loaderIconCost', 40), 'CC_labelCost', 1.5, {
            bold: true,
            color: COLOR.dark,
            touchable: false,
          }),
        ),
      ],
    ),
    ...rateDialog(NAME, ['PanelSkin2WheelDetail', 'CustomSkin2WheelDetail'], '冥王现世', RULES),
  ],
};
export default skin2;
