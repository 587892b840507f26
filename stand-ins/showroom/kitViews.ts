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
  note,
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
  slider,
  stamp,
  stars,
  stat,
  stepper,
  tabs,
  toggle,
  well,
  widget,
} from '../../content/ui/kit';
import { byPage, column, layers, row, sized, table } from '../../content/ui/layout';
import { ITEM_ID } from '../../src/config/Const';
import { db } from '../../src/config/db';
import { CustomCoinBar } from '../../src/items/CustomCoinBar';
import { CustomConsumeItemList } from '../../src/items/CustomConsumeItemList';
import { CustomItem } from '../../src/items/CustomItem';
import { GButton } from '../../src/platform/toolkit/GButton';
import { GComponent } from '../../src/platform/toolkit/GComponent';
import { GTextField } from '../../src/platform/toolkit/GTextField';
import type { PackageForm } from '../../src/platform/toolkit/PackageForm';
import { UIPackage } from '../../src/platform/toolkit/UIPackage';
import { GProgressBar } from '../../src/ui/controls/GProgressBar';
import { bound, FLAG, listOf, own, pages, view } from '../../src/ui/view';
import { PanelBase } from '../../src/ui/views/PanelBase';
import { PanelStype } from '../../src/ui/views/PanelStype';

// Three screens that show the kit's pieces, and how a view uses them.

const STORY = '锻造会提高装备的基础属性。失败时不会降级，但材料不再返还。';
/**
 * Item ids that serve as sample data. The dialog shows the first three and the page makes one task
 * row from each, so the length also sets how many quality frames the page asks for.
 */
const GOODS = ['1', '2', '13', '101', '205', '62'];

const KIT: PackageForm = {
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
        row([glyph('clock', 32), note('', '05:12:40 后刷新', { width: 190 })], { gap: 6 }),
        list('CC_listTasks', 'ui://kit/Task'),
        button('', '一键领取'),
      ],
    ),
    dialog({ name: 'KitForm', title: '设 置', close: 'CC_buttonClose' }, [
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

/**
 * Common ground of the views here: it brings in the package they are built from and gives them one
 * way to close.
 */
abstract class KitBase extends PanelBase {
  override onLoad(): void {
    UIPackage.add(KIT);
    super.onLoad();
  }
  /**
   * The bindings refer to this method by its name as a string, so a rename has to reach those
   * tables as well.
   */
  onClickClose(): void {
    this.close();
  }
}

/** Holds a widget that is shown by itself. */
@view
export class PanelStand extends bound(KitBase, 'ui://kit/PanelStand') {}

/**
 * Shows the dialog pieces with one fixed state of an upgrade: item, stars, values now and next,
 * chance, progress, possible gains and costs.
 */
@view
class KitDialog extends bound(KitBase, 'ui://kit/KitDialog', {
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_costs: own(() => CustomConsumeItemList),
  CC_ctrlStars: pages(6),
  CC_item: own(() => CustomItem),
  CC_labelChance: GTextField,
  CC_labelNext: GTextField,
  CC_labelNow: GTextField,
  CC_listItems: listOf(() => CustomItem),
  CC_progress: GProgressBar,
}) {
  /**
   * The base class goes first, and the bound parts are used only after it has returned.
   */
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.item.fillData({ itemId: '12' });
    // Index 3 is the fourth of the six pages bound above; counting starts at 0, so a row of five
    // stars has a page for no star too.
    this.ctrlStars.selectedIndex = 3;
    [this.labelNow.text, this.labelNext.text, this.labelChance.text] = ['120', '135', '80%'];
    this.progress.value = 64;
    // The amounts grow a hundredfold per cell, 1, 100 and 10000, which shows short and long
    // numbers side by side.
    this.listItems.fill(GOODS.slice(0, 3), (cell, itemId, i) =>
      cell.fillData({ itemId, amount: 10 ** (2 * i) }),
    );
    // Each cost is a pair of item id and amount.
    this.costs.fillData([
      [ITEM_ID.COIN, 5000],
      ['101', 2000],
    ]);
  }
}

/**
 * Shows a full-screen page with two purses, tabs and a list of tasks. The list rows are plain
 * components, so their parts are looked up by name instead of being bound.
 */
@view
class KitPage extends bound(KitBase, 'ui://kit/KitPage', {
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_buttonDay: [GButton, 'onClickDay'],
  CC_buttonWeek: [GButton, 'onClickWeek'],
  CC_coins: own(() => CustomCoinBar),
  CC_ctrlPage: pages('day', 'week'),
  CC_energy: own(() => CustomCoinBar),
  CC_listTasks: listOf(() => GComponent),
}) {
  override _getPanelStyle(): PanelStype {
    return PanelStype.full;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.coins.fillData(ITEM_ID.PAY_CURRENCY, true);
    this.energy.fillData(ITEM_ID.ENERGY, true);
    // Row i gets frame quality i + 1 and state i % 3, in the order open, done, taken. Only open
    // rows have an unfinished bar: row 0 stands at 0 and row 3 at 18, while the others stand at
    // 100. The names looked up must match those in the Task widget, since the lookups are asserted
    // to succeed.
    this.listTasks.fill(GOODS, (task, itemId, i) => {
      task.getChild('frame')!.icon = `ui://base/quality_${i + 1}`;
      task.getChild('icon')!.icon = db.get_from_item_db(itemId)?.icon;
      task.getChild<GProgressBar>('bar')!.value = i % 3 ? 100 : 6 * i;
      task.getController('state')!.selectedIndex = i % 3;
    });
  }

  onClickDay(): void {
    this.ctrlPage.selectedPage = 'day';
  }
  onClickWeek(): void {
    this.ctrlPage.selectedPage = 'week';
  }
}

/**
 * Shows the form pieces. CC_ctrlOn is named by both the switch and the choice in the table, so one
 * tap concerns both.
 */
@view
class KitForm extends bound(KitBase, 'ui://kit/KitForm', {
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_buttonSwitch: [GButton, 'onClickSwitch'],
  CC_buttonTick: [GButton, 'onClickTick'],
  CC_ctrlOn: FLAG,
  CC_ctrlTicked: FLAG,
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Calling the two click handlers once flips both flags away from the state in which the form
    // loads.
    this.onClickSwitch();
    this.onClickTick();
  }

  onClickSwitch(): void {
    // The exclusive or swaps index 0 and 1, which is right only while the controller has two
    // pages.
    this.ctrlOn.selectedIndex ^= 1;
  }
  onClickTick(): void {
    this.ctrlTicked.selectedIndex ^= 1;
  }
}

/**
 * The views that can be shown by themselves; PanelStand is exported separately, as it is just a
 * holder for a widget.
 */
export const KIT_VIEWS = [KitDialog, KitPage, KitForm];
