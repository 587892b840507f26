/*
 * Describes the shared views: the prompt, the waiting ring, two sizes of picker with their rows,
 * and short-lived notices. Picker rows end with an almost transparent graph over the whole row,
 * which must stay last to lie above the picture and words. The notices carry their own timing: the
 * message tip rises by 92 at 0.8 seconds, which clears its height of 84 by 8, and has faded out at
 * 1.5 + 0.4 = 1.9, its full length. The power notice has one controller that switches arrow and
 * number together, so a gain and a loss never show at once.
 */
import type { ChildForm, ComponentForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { dialog, label, part } from '../kit';
import { group, type Piece, row } from '../layout';
import { centred, image, text, WITH_BAR } from '../placed';
import { COLOR } from '../skin';

/** Clockwise from the top; the view colours them. */
const RING = Array.from({ length: 12 }, (_, i): ChildForm => {
  // Twelve dots share the circle, so each step is 30 degrees, and i = 0 is the top because the
  // sine drives x and the negated cosine drives y.
  const angle = (i * Math.PI) / 6;
  // The centre is (100, 100) and the radius 58. For i = 3 the angle is 90 degrees and the point is
  // (158, 100). Rounding also removes floating-point dust, such as a sine of pi that is not quite
  // zero. Passing Math.round straight to map works because it ignores the index that map adds.
  const [x, y] = [100 + 58 * Math.sin(angle), 100 - 58 * Math.cos(angle)].map(Math.round);
  // Moves from the dot's centre to its corner, half of 20 each way: the first dot lies at (90,
  // 32). Names count from 1, so i = 0 becomes CC_node1. The outermost edge is 100 + 58 + 10 = 168,
  // inside the panel's 200.
  return image('dot', [x - 10, y - 10, 20, 20], { name: `CC_node${i + 1}` });
});

/**
 * One size for the component, both of its pictures and the places where the prompt uses it, so
 * they change together. The type keeps it a pair, which lets it be spread into a box of four
 * numbers.
 */
const ANSWER: [number, number] = [256, 88];
/**
 * Both pictures fill the same box and each is tied to one page of 'way', so exactly one is
 * visible. A third page would leave the answer without a ground until it got its own picture.
 */
const keyOn = (picture: string, page: string): ChildForm =>
  image(picture, [0, 0, ...ANSWER], { gears: { show: ['way', page] } });

/** Gold leads on and dark leads back; the prompt tells which. */
const answer: ComponentForm = {
  name: 'PromptAnswer',
  type: 'label',
  size: ANSWER,
  pivot: [0.5, 0.5],
  controllers: { way: ['on', 'back'] },
  children: [
    keyOn('keyGold', 'on'),
    keyOn('keyDark', 'back'),
    centred('title', '', [16, 6, 224, 66], {
      fontSize: 32,
      bold: true,
      markup: true,
      color: COLOR.dark,
      gears: { color: { by: 'way', pages: { back: COLOR.text } } },
    }),
  ],
};
/**
 * The prompt places this twice in a row with a gap of 16, which takes 2 * 256 + 16 = 528 in width.
 * The two copies differ only by name, so the look of each has to be set through its own 'way'
 * controller.
 */
const answerOf = (name: string): Piece => part(name, 'ui://base/PromptAnswer', ANSWER);

/** The views that belong to no feature. */
const base: PackageForm = {
  name: 'base',
  items: [
    answer,
    dialog({ name: 'PanelPrompt', title: '提示' }, [
      label('cc_labeContent', '', { fontSize: 32, leading: 10, height: 250 }),
      group('CC_groupLayout', row([answerOf('cc_button1'), answerOf('cc_button2')]), {
        layout: 'row',
        gap: 16,
      }),
    ]),
    { name: 'PanelTimeout', size: [200, 200], children: [image('well', [0, 0, 200, 200]), ...RING] },
    {
      name: 'PanelPicker',
      size: [360, 520],
      children: [
        image('frame', [0, 0, 360, 520], { follow: 'fill' }),
        centred('CC_labelTitle', '', [24, 18, 312, 48], { color: COLOR.gold, bold: true }),
        {
          name: 'CC_listItems',
          kind: 'list',
          row: 'ui://base/CustomPickerItem',
          box: [16, 76, 334, 424],
          gap: 8,
          scroll: WITH_BAR,
        },
      ],
    },
    {
      name: 'CustomPickerItem',
      size: [320, 72],
      children: [
        image('plate', [0, 0, 320, 72], { follow: 'fill' }),
        { name: 'CC_loaderPic', kind: 'loader', box: [14, 12, 48, 48] },
        centred('CC_labelName', '', [66, 8, 188, 56], { follow: 'width' }),
        {
          name: 'CC_buttonBg',
          kind: 'graph',
          fill: '#ffffff01',
          box: [0, 0, 320, 72],
          pivot: [0.5, 0.5],
          follow: 'fill',
        },
      ],
    },
    {
      name: 'PanelPickerBig',
      size: [660, 980],
      children: [
        image('frame', [0, 0, 660, 980], { follow: 'fill' }),
        centred('CC_labelTitle', '', [90, 20, 480, 56], { fontSize: 32, color: COLOR.gold, bold: true }),
        image('close', [566, 14, 68, 68], { follow: { right: 'right' } }),
        centred('CC_buttonClose', '', [566, 14, 68, 68], { pivot: [0.5, 0.5], follow: { right: 'right' } }),
        {
          name: 'CC_listItems',
          kind: 'list',
          row: 'ui://base/CustomPickerItemBig',
          box: [26, 96, 622, 856],
          gap: 8,
          scroll: WITH_BAR,
          follow: 'fill',
        },
      ],
    },
    {
      name: 'CustomPickerItemBig',
      size: [608, 80],
      children: [
        image('plate', [0, 0, 608, 80], { follow: 'fill' }),
        text('CC_labelName', '', [28, 8, 552, 64], { follow: 'width' }),
        {
          name: 'CC_buttonBg',
          kind: 'graph',
          fill: '#ffffff01',
          box: [0, 0, 608, 80],
          pivot: [0.5, 0.5],
          follow: 'fill',
        },
      ],
    },
    {
      name: 'CustomPickerAddItem',
      size: [200, 72],
      controllers: { bSelect: ['false', 'true'] },
      children: [
        image('plate', [0, 0, 200, 72], { gears: { show: ['bSelect', 'false'] } }),
        image('plateOn', [0, 0, 200, 72], { gears: { show: ['bSelect', 'true'] } }),
        centred('CC_labelName', '', [10, 6, 180, 60], { fontSize: 24 }),
        { name: 'CC_buttonBg', kind: 'graph', fill: '#ffffff01', box: [0, 0, 200, 72], pivot: [0.5, 0.5] },
      ],
    },
    {
      name: 'CustomCommonDesc',
      size: [560, 120],
      children: [
        image('well', [0, 0, 560, 120], { follow: 'fill' }),
        text('CC_labelFeatureDesc', '', [20, 10, 520, 100], {
          fontSize: 24,
          color: COLOR.soft,
          follow: 'fill',
        }),
      ],
    },
    { name: 'CustomComponentInBase', size: [100, 100], opaque: false },
    { name: 'CustomTextureTip', size: [100, 100], opaque: false },

    {
      name: 'CustomMsgTip',
      size: [640, 84],
      opaque: false,
      transitions: {
        cc_transIn: {
          // The tip has moved up, out of the way, by the time that the next one comes.
          length: 1.9,
          tracks: [
            { prop: 'alpha', from: 0, to: 1, for: 0.15 },
            { prop: 'y', from: 40, to: 0, for: 0.25, ease: 'backOut' },
            { prop: 'y', to: -92, at: 0.8, for: 0.25, ease: 'quadInOut' },
            { prop: 'y', to: -140, at: 1.5, for: 0.4, ease: 'quadIn' },
            { prop: 'alpha', to: 0, at: 1.5, for: 0.4 },
          ],
        },
      },
      children: [
        image('tipBack', [0, 0, 640, 84], { name: 'cc_spriteBg' }),
        centred('cc_richTextMsg', '', [50, 6, 540, 72], {
          markup: true,
          fontSize: 32,
          outline: [COLOR.ink, 2],
          color: '#fff3e0',
        }),
      ],
    },
    {
      name: 'CustomRedPoint',
      size: [40, 40],
      pivot: [0.5, 0.5],
      anchor: true,
      opaque: false,
      children: [
        image('badge', [0, 0, 40, 40]),
        centred('CC_labelAmount', '', [4, 4, 32, 32], { fontSize: 22, bold: true }),
      ],
    },
    {
      name: 'CustomFightPowerChange',
      size: [560, 110],
      opaque: false,
      controllers: { state: ['add', 'minus'] },
      transitions: {
        'in-out': {
          length: 2,
          tracks: [
            { prop: 'alpha', from: 0, to: 1, for: 0.2 },
            { prop: 'scale', from: 0.6, to: 1, for: 0.3, ease: 'backOut' },
            { prop: 'alpha', to: 0, at: 1.6, for: 0.4 },
          ],
        },
      },
      pivot: [0.5, 0.5],
      children: [
        image('tipBack', [0, 0, 560, 110]),
        text('power', '战力', [88, 30, 80, 50], {
          fontSize: 34,
          bold: true,
          color: COLOR.gold,
          outline: [COLOR.ink, 3],
        }),
        text('CC_labelCur', '', [174, 26, 150, 58], { fontSize: 44, bold: true, outline: [COLOR.ink, 3] }),
        image('up', [336, 36, 38, 38], { name: 'CC_imageAdd', gears: { show: ['state', 'add'] } }),
        image('down', [336, 36, 38, 38], { name: 'CC_imageMinus', gears: { show: ['state', 'minus'] } }),
        text('CC_labelAdd', '', [380, 30, 130, 50], {
          fontSize: 34,
          bold: true,
          color: COLOR.green,
          outline: [COLOR.ink, 3],
          gears: { show: ['state', 'add'] },
        }),
        text('CC_labelMinus', '', [380, 30, 130, 50], {
          fontSize: 34,
          bold: true,
          color: COLOR.red,
          outline: [COLOR.ink, 3],
          gears: { show: ['state', 'minus'] },
        }),
      ],
    },
  ],
};
export default base;
