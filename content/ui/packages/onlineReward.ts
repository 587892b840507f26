/*
 * Builds the dialog of rewards for time spent online today, together with the cell that its grid
 * repeats. The grid finds the cell by its URL, so the package name, the cell's name and that URL
 * have to change together.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import {
  card,
  cellWidth,
  DIALOG_WIDTH,
  dialog,
  grid,
  heading,
  icon,
  label,
  note,
  taken,
  widget,
} from '../kit';
import { column, layers, node } from '../layout';
import { COLOR } from '../skin';

/**
 * A third of the dialog's width is set aside for each cell. The obtained mark is layered after the
 * card and so lies over it.
 */
const reward = widget(
  { name: 'CustomOnlineRewardItem', width: cellWidth(3, DIALOG_WIDTH) },
  layers([
    card(
      column(
        [
          heading('CC_labelTitle', '', { fontSize: 24 }),
          icon('CC_loaderIcon', 96),
          label('CC_labelAmount', '', { bold: true }),
          label('CC_labelTime', '', { fontSize: 24, color: COLOR.green }),
        ],
        { gap: 0 },
      ),
    ),
    node('CC_nodeObtained', taken()),
  ]),
);

/**
 * The grid's height comes from the measured cell: two rows plus 8, so a cell 200 high gives 408. A
 * change to the cell therefore carries over by itself.
 */
const onlineReward: PackageForm = {
  name: 'onlineReward',
  items: [
    reward,
    dialog({ name: 'PanelOnlineReward', title: '在线奖励', hint: true }, [
      note('', '今日在线满时长，点击即可领取'),
      grid('CC_listReward', 'ui://onlineReward/CustomOnlineRewardItem', { height: 2 * reward.size![1] + 8 }),
    ]),
  ],
};
export default onlineReward;
