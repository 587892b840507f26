/*
 * Describes the kit's package as data: a stand for single widgets, a dialog, a task row, a page
 * and a form. Names that begin with CC_ must match the bindings of the view classes, so renaming
 * one means changing both places. The task row uses plain names instead, such as frame, icon, bar
 * and state, which KitPage looks up while it fills its list. That list finds the row by the
 * package's name and the widget's name Task, and the order of the row's states, open, done, taken,
 * gives the indices 0, 1 and 2 that KitPage sets.
 */
import {
  AD,
  article,
  button,
  card,
  change,
  checkBox,
  choice,
  costs,
  dialog,
  framedIcon,
  glyph,
  heading,
  icon,
  input,
  item,
  itemStrip,
  LEFT,
  label,
  list,
  locked,
  nothing,
  PAGE_WIDTH,
  page,
  paragraph,
  pedestal,
  progress,
  richLabel,
  roundButton,
  SMALL,
  section,
  setting,
  signed,
  slider,
  stamp,
  stars,
  stat,
  stepper,
  tabs,
  toggle,
  well,
  widget,
} from '../../../content/ui/kit';
import { byPage, column, layers, row, sized, table } from '../../../content/ui/layout';
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';

/**
 * Stands once in the dialog as a paragraph, and four times over in the form's article, whose
 * height is fixed at 130.
 */
const STORY = '锻造会提高装备的基础属性。失败时不会降级，但材料不再返还。';
/**
 * Item ids for the samples: KitPage lists all six, KitDialog the first three. Their positions
 * matter as well as their values, since KitPage derives the frame, the progress and the state of a
 * task from the index. A seventh id would ask for a frame called quality_7.
 */
export const GOODS = ['1', '2', '13', '101', '205', '62'];

/** Three screens that show the kit's pieces; their views lie beside this file. */
export const KIT: PackageForm = {
  name: 'kit',
  items: [
    widget({ name: 'PanelStand', width: 720, height: 1280, opaque: false }, column([])),
    dialog({ name: 'KitDialog', title: '装备强化', close: 'CC_buttonClose', hint: true }, [
      row(
        [
          item('CC_item'),
          column(
            [
              heading('', '青锋剑', LEFT),
              stars('CC_ctrlStars', 5),
              richLabel('', '武器 · 需要[color=#ff7a66]45[/color]级', { ...LEFT, fontSize: 24 }),
            ],
            {
              gap: 4,
              align: 'start',
            },
          ),
        ],
        { gap: 24 },
      ),
      well(
        column([change('攻击', 'CC_labelNow', 'CC_labelNext'), stat('成功率', 'CC_labelChance')], { gap: 8 }),
      ),
      progress('CC_progress'),
      paragraph('', STORY),
      section('可能获得'),
      itemStrip('CC_listItems'),
      costs('CC_costs'),
      row([button('', '免费一次', AD), button('', '200', { icon: '2d/icon/item/diamond' })]),
    ]),
    widget(
      { name: 'Task', width: PAGE_WIDTH },
      card(
        row([
          framedIcon('frame', 'icon', 96),
          column([label('title', '通关任意关卡三次', LEFT), progress('bar', 'Green')], { gap: 8 }),
          byPage('state', {
            open: button('', '前往', { ...SMALL, key: 'Dark' }),
            done: button('', '领取', { ...SMALL, key: 'Green' }),
            taken: stamp('已领取'),
          }),
        ]),
      ),
    ),
    page(
      {
        name: 'KitPage',
        title: '每日任务',
        back: 'CC_buttonClose',
        help: 'CC_buttonHelp',
        purses: ['CC_coins', 'CC_energy'],
        foot: tabs('CC_ctrlPage', [
          ['day', 'CC_buttonDay', '每日'],
          ['week', 'CC_buttonWeek', '每周'],
          ['story', '', '成就'],
        ]),
      },
      [
        row([
          roundButton('', 'previous'),
          layers([pedestal('', 260), icon('', 170, { url: '2d/icon/item/egg_1' })], { width: 400 }),
          roundButton('', 'next'),
        ]),
        signed(glyph('clock', 32), '', 7, { text: '05:12:40 后刷新' }),
        list('CC_listTasks', 'ui://kit/Task'),
        button('', '一键领取'),
      ],
    ),
    dialog({ name: 'KitForm', title: '设置', close: 'CC_buttonClose' }, [
      setting('音乐', sized(slider(''), { width: 380 })),
      setting('伤害数字', toggle('CC_buttonSwitch', 'CC_ctrlOn')),
      input('', '请输入兑换码'),
      row([checkBox('CC_buttonTick', 'CC_ctrlTicked', '跳过动画'), stepper('', '', '')], { gap: 40 }),
      table(2, [
        choice('CC_ctrlOn', 'true', label('', '普通')),
        layers([card(label('', '')), locked('', '30级解锁')], { width: undefined }),
      ]),
      article('', STORY.repeat(4), { height: 130 }),
      well(nothing('', '这里空空如也')),
      row([
        roundButton('', 'refresh'),
        roundButton('', 'search'),
        roundButton('', 'menu'),
        button('', '分解', { ...SMALL, key: 'Red' }),
      ]),
    ]),
  ],
};
