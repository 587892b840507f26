/*
 * Builds the petSprint package from the table of sprints, giving each one a panel, a task row and
 * a gift row. Both kinds of row go through one layout helper and differ in their title, the line
 * above the button and the button itself. The two reward cells are shared by all sprints. A panel
 * reads its name, description and picture from the activity tables while the module loads, and its
 * lists point to the rows by the names kept in the same sprint entry.
 */
import { SPRINTS, type Sprint } from '../../../src/activities/sprint/sprints';
import type { ComponentForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { activityTables } from '../../tables/activities';
import { activityBanner, ON_BANNER } from '../activityBanner';
import { CELL } from '../itemCells';
import {
  button,
  card,
  fillBar,
  item,
  LEFT,
  label,
  list,
  note,
  PAGE_WIDTH,
  page,
  picture,
  SMALL,
  stamp,
  strip,
  tabs,
  tappable,
  widget,
} from '../kit';
import {
  byPage,
  column,
  group,
  layers,
  type More,
  node,
  type Piece,
  row,
  scaled,
  sized,
  space,
  when,
  withController,
} from '../layout';
import { COLOR } from '../skin';

/**
 * An address resolves only if a component of that name is among the items below; the rows and
 * panels take their names from one Sprint, which keeps the two in step.
 */
const url = (name: string): string => `ui://petSprint/${name}`;
const REWARD = 96;
const TITLE = { ...LEFT, fontSize: 30, bold: true };
/** On the usual screen the last row that shows is cut below its progress. */
const ROWS = { gap: 8 };

/**
 * The factor brings a cell of CELL units to exactly 96, the size that the reward strip and the
 * claimed veil also use. A cell of 120, for example, would be scaled by 0.8.
 */
const reward = scaled(item('CC_nodeItem'), REWARD / CELL);
const giftReward = widget({ name: 'CustomPetSprintGiftReward' }, reward);
/**
 * The overlays follow CC_ctrlState with the same meaning as the row's button: nothing while
 * unfinished, a frame when the reward can be claimed, a veil and a tick once it has been.
 */
const taskReward = widget(
  { name: 'CustomPetSprintTaskReward' },
  layers([
    reward,
    byPage('CC_ctrlState', {
      0: null,
      1: picture('ui://base/selected'),
      2: layers(
        [picture('ui://base/veil', { alpha: 0.75 }), picture('ui://base/tick', { width: 48, height: 48 })],
        { width: REWARD, height: REWARD },
      ),
    }),
  ]),
);

/** The title above the rewards, and at the right a line above the button. */
const rowOf = (name: string, cell: ComponentForm, [title, above, action]: readonly Piece[]): ComponentForm =>
  widget(
    { name, width: PAGE_WIDTH },
    card(
      row([
        column([title, strip('CC_list', url(cell.name), REWARD, { align: 'left', gap: 8 })], { gap: 6 }),
        column([sized(layers([above]), { width: 180, height: 40 }), action], { gap: 10, width: 180 }),
      ]),
    ),
  );

/** Texts that are as wide as their words, and close up. */
const word = (name: string, words: string, more: More = {}): Piece =>
  label(name, words, { ...TITLE, auto: 'both', width: 40, ...more });
/**
 * Spread after TITLE in word, so it overrides the bold weight and the colour while keeping the
 * size.
 */
const COUNT = { color: COLOR.soft, bold: false };

/**
 * The description and the counts are separate labels because they differ in colour. Each is as
 * wide as its text, and the group closes them up as the texts change. The two keys refuse touches
 * so that a tap reaches CC_buttonItem around them, which stays the same node in all three states.
 */
const taskRow = ({ taskRow: name }: Sprint) =>
  rowOf(name, taskReward, [
    node(
      '',
      group(
        'CC_groupTitle',
        row(
          [
            word('CC_labelDesc', ''),
            word('', ' (', COUNT),
            word('CC_labelCur', '', { color: COLOR.gold }),
            word('CC_labelTarget', '', COUNT),
            space(),
          ],
          { gap: 0 },
        ),
        { layout: 'row', gap: 0 },
      ),
    ),
    sized(fillBar('CC_spriteProgress'), { width: SMALL.width }),
    tappable(
      'CC_buttonItem',
      byPage('CC_ctrlState', {
        0: button('', '未完成', { ...SMALL, key: 'Dark', touchable: false }),
        1: button('', '领取', { ...SMALL, key: 'Green', touchable: false }),
        2: stamp('已领取'),
      }),
    ),
  ]);

/**
 * CC_ctrlBLimit decides first: page 1 replaces the keys with the sold-out stamp. On page 0 the
 * types pay and pay_currency share one key, and free has its own.
 */
const giftRow = ({ giftRow: name }: Sprint) =>
  rowOf(name, giftReward, [
    label('CC_labelDesc', '', TITLE),
    note('CC_labelLimit'),
    byPage('CC_ctrlBLimit', {
      0: withController(
        'CC_ctrlType',
        ['pay', 'pay_currency', 'free'],
        layers([
          when(
            'CC_ctrlType',
            ['pay', 'pay_currency'],
            button('CC_buttonPayCurrency', '购买', { ...SMALL, asLabel: true, icon: '' }),
          ),
          when('CC_ctrlType', 'free', button('CC_buttonFree', '免费', { ...SMALL, key: 'Green' })),
        ]),
      ),
      1: tappable('CC_buttonLimit', stamp('已售罄', COLOR.red)),
    }),
  ]);

function panel(sprint: Sprint): ComponentForm {
  // The defaults cover only fields that are undefined. If the table has no row for the activityId,
  // destructuring throws, and since panels are built at load, the module fails with it.
  const { name = '', desc = '', iconBig = '' } = activityTables.activity_list_db![sprint.activityId];
  // Built for each panel, but placed on the banner only for SPRINTS.mgrPetSprint, which is
  // compared by identity.
  const wheel = button('CC_buttonWheel', '返回', { key: 'Dark', width: 120, height: 56, fontSize: 24 });
  const TIME = { ...ON_BANNER, fontSize: 26, bold: true };
  return page(
    {
      name: sprint.panel,
      title: '限时冲刺',
      back: 'CC_buttonClose',
      purses: ['CC_nodeCoinBar'],
      foot: tabs('CC_ctrlPage', [
        ['TASK', 'CC_buttonPageTask', '任务'],
        ['GIFT', 'CC_buttonPageGift', '礼包'],
      ]),
    },
    [
      activityBanner(
        { picture: ['', iconBig], name: ['', name], desc: ['', desc] },
        sprint === SPRINTS.mgrPetSprint ? [wheel] : [],
        [
          label('', '活动时间：', { ...TIME, width: 132 }),
          label('CC_labelTime', '尚未开启', { ...TIME, color: COLOR.green }),
        ],
      ),
      byPage('CC_ctrlPage', {
        TASK: list('CC_listTask', url(sprint.taskRow), ROWS),
        GIFT: list('CC_listGift', url(sprint.giftRow), ROWS),
      }),
    ],
  );
}

/**
 * The reward widgets stand outside the flatMap because they do not depend on a sprint; inside it
 * they would be listed again under the same name.
 */
const petSprint: PackageForm = {
  name: 'petSprint',
  items: [
    giftReward,
    taskReward,
    ...Object.values(SPRINTS).flatMap((sprint) => [panel(sprint), taskRow(sprint), giftRow(sprint)]),
  ],
};
export default petSprint;
