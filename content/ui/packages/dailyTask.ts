/*
 * Builds the daily task dialog: a weekly and a daily activity track, the reset time and a
 * scrolling list of tasks. Both tracks come from one function that forms child names from the
 * period and tier number, and the list draws its rows from the task widget.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import {
  button,
  card,
  DIALOG_WIDTH,
  dialog,
  heading,
  icon,
  item,
  LEFT,
  label,
  list,
  note,
  progress,
  SMALL,
  signed,
  stamp,
  taken,
  well,
  widget,
} from '../kit';
import { byPage, column, layers, node, padded, row, scaled, sized, space } from '../layout';
import { COLOR } from '../skin';

/**
 * TIER_SIDE is the width of a reward after scaling: 96 is 128 at 0.75. Change one and the other
 * must be worked out again.
 */
const TIER_SCALE = 0.75;
const TIER_SIDE = 96;
const ROW_BUTTON = { ...SMALL, width: 148 };

const pointsIcon = (side: number) => icon('', side, { url: '2d/icon/commonIcon/activity' });

const task = widget(
  { name: 'CustomDailyTaskItem', width: DIALOG_WIDTH },
  node(
    'CC_nodeContent',
    card(
      row([
        column([pointsIcon(48), label('CC_labelReward', '', { width: 64, fontSize: 24, bold: true })], {
          gap: 0,
        }),
        column([label('CC_labelName', '', { ...LEFT, bold: true }), progress('CC_progressBar', 'Green')], {
          gap: 6,
        }),
        byPage('stateCtrl', {
          executing: button('CC_buttonGo', '前往', { ...ROW_BUTTON, key: 'Dark' }),
          finished: button('CC_buttonObtain', '领取', { ...ROW_BUTTON, key: 'Green' }),
          obtained: stamp('已领取'),
        }),
      ]),
    ),
  ),
);

/** The bar runs from the middle of the first tier to that of the last. */
function track(type: 'Daily' | 'Weekly', caption: string, bar: string) {
  // Rewards and point labels both go through this, so their equal widths and gaps keep each number
  // under its reward.
  const each = (make: (n: number) => ReturnType<typeof row>) => row([1, 2, 3, 4, 5].map(make), { gap: 14 });
  // For Daily and 3 the names are CC_buttonDailyReward3 and CC_imageDailyObtained3. The mark isn't
  // touchable, so taps reach the item beneath.
  const reward = (n: number) =>
    scaled(
      layers([
        item(`CC_button${type}Reward${n}`),
        node(`CC_image${type}Obtained${n}`, taken(), { touchable: false }),
      ]),
      TIER_SCALE,
    );
  // Five tiers of 96 and four gaps of 14 make 536; taking 48 off either end leaves a bar of 440.
  return well(
    column(
      [
        row([
          heading('', caption, { ...LEFT, fontSize: 28 }),
          signed(pointsIcon(36), `CC_label${type}Activity`, 2, { bold: true }),
        ]),
        each(reward),
        padded(sized(progress(bar, 'Gold', 'Plain'), { height: 20 }), TIER_SIDE / 2, 0),
        each((n) => note(`CC_${type.toLowerCase()}P${n}`, '', { width: TIER_SIDE, height: 28 })),
      ],
      { gap: 4 },
    ),
  );
}

const dailyTask: PackageForm = {
  name: 'dailyTask',
  items: [
    task,
    dialog({ name: 'PanelDailyTask', title: '每日任务', close: 'CC_buttonClose', inHall: true }, [
      column(
        [
          space(0),
          track('Weekly', '本周活跃', 'CC_progressBarWeekly'),
          track('Daily', '今日活跃', 'CC_progreeBarDaily'),
          note('CC_labelResetTime', '', { color: COLOR.green }),
          list('CC_listTasks', 'ui://dailyTask/CustomDailyTaskItem', { height: 480, gap: 8 }),
        ],
        { gap: 10 },
      ),
    ]),
  ],
};
export default dailyTask;
