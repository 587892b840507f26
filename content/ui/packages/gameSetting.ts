import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { button, dialog, part, setting, toggle } from '../kit';
import { group, row } from '../layout';
import { fade, imagesOf, picture, rect, sheetFor } from '../pictures';
import { image, text } from '../placed';
import { COLOR } from '../skin';

const TRACK = 280;

export const sheet = sheetFor('gameSetting', {
  level: [
    picture(TRACK, 20, fade('level', '#ffe9ae', '#f0a83c') + rect([0, 0, TRACK, 20, 10], 'url(#level)')),
  ],
});
const own = imagesOf('gameSetting');

const slider = (name: string) => part(name, 'ui://gameSetting/CustomGameSetttingSlider', [TRACK + 126, 72]);

const gameSetting: PackageForm = {
  name: 'gameSetting',
  items: [
    ...sheet.images,
    {
      name: 'CustomGameSetttingSlider',
      size: [TRACK + 126, 72],
      children: [
        image('barBack', [-4, 22, TRACK + 8, 28], { name: 'CC_nodeBg' }),
        own('level', [0, 26, TRACK, 20], { name: 'CC_spriteProgress', fillMethod: 'horizontal' }),
        text('CC_labelProgress', '', [TRACK + 36, 12, 90, 48], { align: 'right', color: COLOR.gold }),
        // Larger than it looks: a thumb must find it.
        {
          name: 'CC_nodeHandle',
          box: [0, 36, 104, 104],
          pivot: [0.5, 0.5],
          anchor: true,
          children: [image('knob', [24, 24, 56, 56])],
        },
      ],
    },
    dialog({ name: 'PanelGameSetting', title: '暂 停' }, [
      setting('音乐', slider('CC_comMusic')),
      setting('音效', slider('CC_comSound')),
      setting(
        '伤害数字',
        toggle('CC_buttonSwitchFightWord', 'CC_ctrlFightWord', { pages: ['on', 'off'], on: 'on' }),
      ),
      group(
        'CC_groupLayout',
        row([button('cc_button1', '退出战斗', { key: 'Dark' }), button('cc_button2', '继续战斗')]),
      ),
    ]),
  ],
};
export default gameSetting;
