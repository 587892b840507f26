/*
 * Builds the dialog that gives energy for an advert or a voucher. Amount, claim button and the
 * number of claims left today are stacked below a glowing energy icon, and CC_ctrlChannel is
 * handed to the claim button.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { dialog, heading, icon, LEFT, label, note } from '../kit';
import { column, row } from '../layout';
import { adButton, adNote, glowing } from '../shopKit';
import { COLOR } from '../skin';

/**
 * The light grows from 0.9 to 1.3, and the second track starts at 0.9, just as the first ends, and
 * brings it back. The loop of 1.8 thus ends at the scale where it began and repeats without a
 * jump. The target 'light' has to match the name given to glowing.
 */
const panelEnergy: PackageForm = {
  name: 'panelEnergy',
  items: [
    dialog(
      {
        name: 'PanelEnergy',
        title: '补充体力',
        hint: true,
        transitions: {
          CC_transLight: {
            times: -1,
            tracks: [
              { target: 'light', prop: 'scale', from: 0.9, to: 1.3, for: 0.9 },
              { target: 'light', prop: 'scale', from: 1.3, to: 0.9, at: 0.9, for: 0.9 },
            ],
          },
        },
      },
      [
        column(
          [
            glowing(icon('', 160, { url: '2d/icon/item/energy' }), 220, 'light'),
            heading('CC_labelAmount', '', { fontSize: 44 }),
            adNote('观看一段广告，立刻恢复体力', '使用一张造物券，立刻恢复体力'),
          ],
          { gap: 4 },
        ),
        adButton('CC_buttonAd', '领取', 'CC_ctrlChannel'),
        row(
          [
            note('', '今日剩余次数', { width: 150 }),
            label('CC_labelLeftCount', '', { ...LEFT, width: 50, bold: true, color: COLOR.green }),
          ],
          { gap: 8 },
        ),
      ],
    ),
  ],
};
export default panelEnergy;
