import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { button, purse } from '../kit';
import { at, row } from '../layout';
import { backdrop, centred, image, richText, SCREEN, text } from '../placed';
import { COLOR } from '../skin';

const LOW = { center: 'center', bottom: 'bottom' };

const main: PackageForm = {
  name: 'main',
  dependencies: ['base'],
  items: [
    { name: 'morning', kind: 'image', file: 'ui/title/morning', size: [960, 1680] },
    {
      name: 'PanelMain',
      size: SCREEN,
      children: [
        backdrop('ui://main/morning'),
        { name: 'CC_nodeSpine', children: [], box: [360, 850, 0, 0], scale: 2.3, follow: 'center' },
        {
          box: [20, 20, 236, 92],
          children: [
            image('plateOn', [0, 0, 236, 92]),
            text('CC_labelLevel', '', [22, 8, 194, 38], { bold: true }),
            text('CC_labelPower', '', [22, 44, 194, 38], { color: COLOR.gold, bold: true }),
          ],
        },
        {
          box: [272, 38, 432, 56],
          follow: 'right',
          children: at(
            [0, 0, 432, 56],
            row([purse('CC_nodeCoinBar'), purse('CC_nodeEnergyBar')], { gap: 8 }),
          ),
        },
        {
          box: [40, 920, 640, 330],
          follow: LOW,
          children: [
            image('frame', [0, 0, 640, 330]),
            image('ribbon', [190, -18, 260, 64]),
            centred('CC_labelStageNumber', '', [230, -12, 180, 46], { bold: true, color: COLOR.gold }),
            centred('CC_labelStageName', '', [40, 48, 560, 62], { fontSize: 46, bold: true }),
            richText('CC_labelStageDesc', '', [40, 116, 560, 40], { align: 'center', color: COLOR.soft }),
            ...at([130, 172, 380, 100], button('CC_buttonFighting', '开始冒险')),
            centred('CC_labelCost', '', [40, 274, 560, 34], { fontSize: 22, color: COLOR.soft }),
          ],
        },
      ],
    },
  ],
};
export default main;
