import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { meter, outlined } from '../hudKit';
import { stat, widget } from '../kit';
import { centred, image } from '../placed';
import { COLOR } from '../skin';
import { meterCard } from '../trainingKit';

const gamePlayerFiring: PackageForm = {
  name: 'gamePlayerFiring',
  dependencies: ['game'],
  items: [
    widget(
      { name: 'CustomPlayerFiringRangeInfo', width: 320, opaque: false },
      meterCard(stat('剩余时间', 'CC_labelCountDown')),
    ),
    {
      name: 'CustomHurtStatis',
      size: [440, 270],
      pivot: [1, 0],
      anchor: true,
      children: [
        image('plate', [0, 0, 440, 270], { alpha: 0.92 }),
        centred('title', '伤害统计', [20, 10, 400, 44], { bold: true, color: COLOR.gold }),
        {
          name: 'CC_list',
          kind: 'list',
          row: 'ui://gamePlayerFiring/CustomHurtStatisItem',
          box: [20, 60, 400, 194],
          gap: 6,
          scroll: { type: 'vertical', bars: 'hidden' },
        },
      ],
    },
    {
      name: 'CustomHurtStatisItem',
      size: [400, 44],
      children: [
        image('well', [0, 0, 400, 44]),
        meter('CC_progress', 'foe', [6, 6, 388, 32]),
        outlined('CC_labelHurtType', '', [14, 0, 220, 44], 22, { align: 'left' }),
        outlined('CC_labelDamage', '', [240, 0, 146, 44], 22, { align: 'right' }),
      ],
    },
  ],
};
export default gamePlayerFiring;
