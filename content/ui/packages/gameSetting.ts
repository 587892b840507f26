import type { ChildForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { button, centred, frame, image, text } from '../kit';
import { fade, imagesOf, picture, rect, sheetFor } from '../pictures';
import { COLOR } from '../skin';

const TRACK = 280;

export const sheet = sheetFor('gameSetting', {
  level: [
    picture(TRACK, 20, fade('level', '#ffe9ae', '#f0a83c') + rect([0, 0, TRACK, 20, 10], 'url(#level)')),
  ],
  knob: [
    picture(
      56,
      56,
      `${fade('knob', '#fff8e6', '#ffc85e')}<circle cx="28" cy="28" r="27" fill="#7c431b"/><circle cx="28" cy="27" r="23" fill="url(#knob)"/>`,
    ),
  ],
  pill: [picture(132, 60, rect([0, 0, 132, 60, 30], '#fff'))],
});
const own = imagesOf('gameSetting');

const line = (caption: string, y: number): ChildForm[] => [
  image('plate', [36, y, 568, 104]),
  text('', caption, [62, y + 24, 200, 56], { fontSize: 32, bold: true }),
];
const slider = (name: string, y: number): ChildForm => ({
  name,
  src: 'ui://gameSetting/CustomGameSetttingSlider',
  box: [176, y + 8],
});
const byFightWord = <V extends string | [number, number]>(on: V, off: V) => ({
  by: 'CC_ctrlFightWord',
  pages: { on, off },
});

const gameSetting: PackageForm = {
  name: 'gameSetting',
  items: [
    ...sheet.images,
    {
      name: 'CustomGameSetttingSlider',
      size: [TRACK, 88],
      children: [
        image('barBack', [-4, 30, TRACK + 8, 28], { name: 'CC_nodeBg' }),
        own('level', [0, 34, TRACK, 20], { name: 'CC_spriteProgress', fillMethod: 'horizontal' }),
        text('CC_labelProgress', '', [TRACK + 36, 20, 90, 48], { align: 'right', color: COLOR.gold }),
        // Larger than it looks: a thumb must find it.
        {
          name: 'CC_nodeHandle',
          box: [0, 44, 104, 104],
          pivot: [0.5, 0.5],
          anchor: true,
          children: [own('knob', [24, 24, 56, 56])],
        },
      ],
    },
    { name: 'Switch', type: 'button', size: [180, 104] },
    {
      name: 'PanelGameSetting',
      size: [640, 600],
      opaque: false,
      controllers: { CC_ctrlFightWord: ['on', 'off'] },
      children: [
        frame('暂 停', [640, 600]),
        ...line('音乐', 76),
        slider('CC_comMusic', 76),
        ...line('音效', 196),
        slider('CC_comSound', 196),
        ...line('伤害数字', 316),
        own('pill', [450, 338, 132, 60], { gears: { color: byFightWord('#4fae49', COLOR.ink) } }),
        centred('', '', [0, 0, 56, 52], {
          bold: true,
          gears: { text: byFightWord('开', '关'), position: byFightWord([464, 342], [512, 342]) },
        }),
        own('knob', [0, 0, 56, 56], { gears: { position: byFightWord([524, 340], [452, 340]) } }),
        { name: 'CC_buttonSwitchFightWord', src: 'ui://gameSetting/Switch', box: [424, 316] },
        { name: 'CC_groupLayout', kind: 'group' },
        button('cc_button1', '退出战斗', [44, 460, 260, 96], 'Dark', { group: 'CC_groupLayout' }),
        button('cc_button2', '继续战斗', [336, 460, 260, 96], 'Gold', { group: 'CC_groupLayout' }),
      ],
    },
  ],
};
export default gameSetting;
