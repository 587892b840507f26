/*
 * Describes the countdown card and the damage table of a firing test. The table's list makes its
 * rows from CustomHurtStatisItem by url, so that name must stay the same in both places.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { meter, outlined } from '../hudKit';
import { stat, widget } from '../kit';
import { centred, image } from '../placed';
import { COLOR } from '../skin';
import { meterCard } from '../trainingKit';

/**
 * A row is 44 high with a gap of 6, so the list's 244 holds exactly five rows: 5 × 44 + 4 × 6. In
 * a row the two labels lie over the meter, the kind of damage on the left and its figure on the
 * right, and so they come after it.
 */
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
      size: [320, 320],
      // The battle's screen hangs it up by this point, which puts it beside the meter and above the fight.
      pivot: [0.61, 0.57],
      anchor: true,
      children: [
        image('plate', [0, 0, 320, 320], { alpha: 0.88 }),
        centred('title', '伤害统计', [16, 10, 288, 44], { bold: true, color: COLOR.gold }),
        {
          name: 'CC_list',
          kind: 'list',
          row: 'ui://gamePlayerFiring/CustomHurtStatisItem',
          box: [16, 60, 288, 244],
          gap: 6,
          scroll: { type: 'vertical', bars: 'hidden' },
        },
      ],
    },
    {
      name: 'CustomHurtStatisItem',
      size: [288, 44],
      children: [
        image('well', [0, 0, 288, 44]),
        meter('CC_progress', 'foe', [6, 6, 276, 32]),
        outlined('CC_labelHurtType', '', [14, 0, 156, 44], 22, { align: 'left' }),
        outlined('CC_labelDamage', '', [174, 0, 100, 44], 22, { align: 'right' }),
      ],
    },
  ],
};
export default gamePlayerFiring;
