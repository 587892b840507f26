/*
 * Draws the soul lottery page: a turning dial of seals with a blade hovering over it, the draw
 * buttons, the reward track and the rate dialog. The dial and the blade are drawn as SVG, packed
 * by `sheet` and placed in `altar` under names that the transitions then address. `clock` plays
 * for a draw and `showBig` for the great prize, while the rays and the hover loop without end. The
 * package also holds a plain dialog that sends the player to the main screen.
 */
import { range } from '../../../src/config/enumerations';
import type { ChildForm, PackageForm, TransitionForm } from '../../../src/platform/toolkit/PackageForm';
import { line, oval, type Part, part, path } from '../../art/drawing';
import { DEMON_BLADE, placed } from '../../art/hud/shapes';
import { SIGNS } from '../../art/iconKit';
import { button, card, dialog, heading, note, PAGE_WIDTH, paragraph, SMALL, stamp, subPage } from '../kit';
import { at, middle, OFF_ON, when } from '../layout';
import { imagesOf, sheetFor } from '../pictures';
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
  shared,
  skipButton,
  spot,
  square,
  TURNING_RAYS,
  TWIN_CONTROLLERS,
  twinButtons,
  WHEEL_PACKAGES,
} from '../wheelKit';

const NAME = 'wuHunLottery';
const own = imagesOf(NAME);
const VIOLET = '#d59bff';
/**
 * The middle of the dial, the soul, the effect spot and the triumph banner, which all have to
 * share it to grow and turn about one point.
 */
const [X, Y] = [336, 350];
const PIVOT: Partial<ChildForm> = { pivot: [0.5, 0.5] };

/**
 * The fill is off by default, so the later rings of the dial leave the dark ground of the first
 * one visible.
 */
const ring = (radius: number, color: string, width: number, fill = 'none') =>
  oval(0, 0, radius, radius, fill, `stroke="${color}" stroke-width="${width}"`);
/**
 * Calls `draw` for 0 to count - 1 and turns each result by its share of the circle: with a count
 * of 12, number 3 is turned by 90 degrees. This `placed` takes the drawing first and the angle
 * last.
 */
const allRound = (count: number, draw: (i: number) => string) =>
  range(0, count - 1)
    .map((i) => placed(draw(i), 0, 0, 1, (360 * i) / count))
    .join('');
/**
 * The dial sets twelve seals, so each sign comes round three times. A seal is gold when its index
 * divides by 3, at 0, 3, 6 and 9, which picks each of the four signs once. The 60 ticks have no
 * length at each fifth place, where a seal stands.
 */
const MARKS = [SIGNS.bolt, SIGNS.moon, SIGNS.flame, SIGNS.star];

/** A clock of seals, which races when a soul is called. */
const DIAL: Part = {
  box: [-256, -256, 512, 512],
  svg:
    ring(250, '#e9b566', 5, '#1d1030aa') +
    ring(240, VIOLET, 2) +
    ring(186, VIOLET, 3) +
    allRound(60, (i) => line(`M0,-240 v${i % 5 ? 7 : 0}`, VIOLET, 2)) +
    allRound(12, (i) => placed(path(MARKS[i % 4], i % 3 ? VIOLET : COLOR.gold), 0, -212, 0.9)) +
    path('M-131,-131 H131 V131 H-131Z', 'none', 'stroke="#a56bff" stroke-width="3"') +
    path('M0,-185 L185,0 L0,185 L-185,0Z', 'none', 'stroke="#a56bff" stroke-width="3"'),
};

/**
 * The blade's drawing box is 340 by 460, the same as the `soul` box in the altar, so the two need
 * to change together.
 */
export const sheet = sheetFor(NAME, {
  dial: [DIAL],
  blade: [part([-170, -230, 340, 460], placed(DEMON_BLADE, 0, 0, 2.3, 30), 2)],
});

/**
 * At 152 wide, the buttons at 0 and 164 leave a gap of 12, and 624 + 72 ends them level with the
 * scene's foot at 696.
 */
const skillButton = (n: number, words: string, x: number): ChildForm[] =>
  at([x, 624, 152, 72], button(`CC_buttonWuHunSkill${n}`, words, { ...SMALL, key: 'Dark', width: 152 }));

/** The view puts it half a button above the button. */
const bubble: ChildForm = {
  name: 'CC_buffDesc',
  box: [0, 0, 0, 0],
  visible: false,
  children: at([0, -148, 490, 176], card(paragraph('CC_labelCurDesc', '', 3.6))),
};

const skip = skipButton('CC_buttonSkip', 'CC_ctrlSkip', '0');
/**
 * The blade is nested in `soul` so that motions don't fight: the hover moves the inner `blade`,
 * while a draw scales the outer `soul`. `triumph` starts at alpha 0 and is not touchable, since it
 * is 900 wide and would otherwise lie over the buttons and take their taps.
 */
const altar = scene(696, [
  own('dial', square(X, Y, 512), { name: 'dial', ...PIVOT }),
  raysAt(square(X, Y, 680), '#b67bff', 0.7),
  {
    name: 'soul',
    box: [X - 170, Y - 230, 340, 460],
    ...PIVOT,
    children: [own('blade', [0, 0, 340, 460], { name: 'blade' })],
  },
  centred('', '武魂 · 妖刀', [X - 180, 0, 360, 60], { ...OUTLINED, fontSize: 44, color: COLOR.gold }),
  centred('', '饮雷而生，自行出鞘', [X - 180, 58, 360, 34], { fontSize: 24, color: VIOLET }),
  ...at([PAGE_WIDTH - 156, 520, 148, 56], when('CC_ctrlGet', '0', stamp('已拥有'))),
  image('veil', [PAGE_WIDTH - 300, 624, 300, 72]),
  centred('CC_labelLuckValue', '', [PAGE_WIDTH - 290, 626, 280, 40], { bold: true, color: COLOR.gold }),
  centred('', '满值必得妖刀', [PAGE_WIDTH - 290, 662, 280, 30], { fontSize: 20, color: COLOR.soft }),
  ...skillButton(1, '武魂技', 0),
  ...skillButton(2, '奥义', 164),
  ...at([0, 0, ...CORNER], rateButton('CC_buttonRate')),
  ...at([PAGE_WIDTH - CORNER[0], 0, ...CORNER], skip),
  bubble,
  spot('CC_effNode', X, Y),
  {
    name: 'triumph',
    box: square(X, Y, 900),
    ...PIVOT,
    alpha: 0,
    touchable: false,
    children: [
      shared('rays', [0, 0, 900, 900], { color: COLOR.gold }),
      centred('', '神武现世', [150, 540, 600, 140], {
        bold: true,
        fontSize: 104,
        color: COLOR.gold,
        outline: ['#7c2428', 8],
      }),
    ],
  },
]);

/** The clock outlasts the wait for the result, so that no draw begins before the last one is shown. */
const clock: TransitionForm = {
  tracks: [
    { target: 'dial', prop: 'rotation', from: 0, to: 720, for: 0.9 },
    { target: 'dial', prop: 'scale', from: 1.25, to: 1, for: 0.6 },
    { target: 'soul', prop: 'scale', from: 1.4, to: 1, for: 0.6, ease: 'backOut' },
  ],
};

/** The blade rises and comes down; the page shakes at the end. */
const showBig: TransitionForm = {
  tracks: [
    { target: 'triumph', prop: 'alpha', from: 0, to: 1, for: 0.2 },
    { target: 'triumph', prop: 'scale', from: 0.3, to: 1, for: 0.4, ease: 'backOut' },
    { target: 'soul', prop: 'scale', from: 1, to: 1.7, for: 0.9 },
    { target: 'soul', prop: 'scale', to: 1, at: 1.1, for: 0.15, ease: 'quadIn' },
    { target: 'triumph', prop: 'alpha', to: 0, at: 1.1, for: 0.15 },
  ],
};

/**
 * The hover runs from 8 to -8 in 1.4 seconds and back in the next 1.4, so it ends where it began
 * and loops without a jump. Track targets are matched by name, so `dial`, `soul`, `blade` and
 * `triumph` in the altar must keep theirs. The skip button's controllers are spread in here
 * because the button itself is placed inside the scene.
 */
const wuHunLottery: PackageForm = {
  name: NAME,
  dependencies: WHEEL_PACKAGES,
  items: [
    ...sheet.images,
    rewardCell('CustomWuHunLuckItem', ['CC_loaderIcon', 'CC_labelItemNum', 'CC_labelLuckNum', 'CC_ctrlBGet']),
    subPage(
      {
        name: 'CustomWuHunLotteryPage',
        purses: ['CC_nodeCoinBar'],
        controllers: {
          ...TWIN_CONTROLLERS,
          ...skip.controllers,
          CC_ctrlGet: OFF_ON,
          CC_ctrlTipType: range(0, 3).map(String),
        },
        transitions: {
          clock,
          showBig,
          rays: TURNING_RAYS,
          hover: endless(
            { target: 'blade', prop: 'y', from: 8, to: -8, for: 1.4, ease: 'quadInOut' },
            { target: 'blade', prop: 'y', to: 8, at: 1.4, for: 1.4, ease: 'quadInOut' },
          ),
        },
      },
      [
        middle(altar),
        rewardTrack('CC_labelLotteryCount', `ui://${NAME}/CustomWuHunLuckItem`),
        twinButtons(['CC_buttonLotteryAd', 'CC_buttonLotteryOnce', 'CC_buttonLotteryFive'], '唤魂'),
      ],
    ),
    ...rateDialog(NAME, ['PanelWuHunLotteryRateDetail', 'CustomWuHunRateDetail'], '神武现世'),
    dialog({ name: 'PanelWuHunLottery', title: '武魂抽奖', hint: true }, [
      heading('', '神武现世'),
      note('', '请从主界面的「祈愿」进入'),
    ]),
  ],
};
export default wuHunLottery;
