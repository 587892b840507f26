/*
 * Builds a shop screen with tabs for month cards, gifts, privileges and spending rewards. Each
 * tab's content is a sub-page, and repeated blocks are widgets that the sub-pages place by address
 * under different instance names. Most texts and states are left open: named labels, lists and
 * controllers are the points where the running panel fills in prices, counts and what is owned.
 * The screen itself joins the tabs to the sub-pages through one table and lays a free gift button
 * on top.
 */
import type { ChildForm, ComponentForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { CELL } from '../itemCells';
import {
  button,
  card,
  glyph,
  heading,
  icon,
  item,
  itemStrip,
  LEFT,
  label,
  list,
  note,
  PAGE_WIDTH,
  page,
  pane,
  paragraph,
  part,
  picture,
  progress,
  richLabel,
  roundButton,
  SMALL,
  section,
  stamp,
  strip,
  subPage,
  tabs,
  tappable,
  well,
  widget,
} from '../kit';
import {
  at,
  byPage,
  column,
  group,
  layers,
  middle,
  node,
  type Piece,
  piece,
  pinned,
  row,
  space,
  when,
} from '../layout';
import { COLOR } from '../skin';

const url = (name: string): string => `ui://pay/${name}`;
/**
 * Takes address and size from the form itself, so an instance follows its widget when that is
 * renamed or resized. The form must have a size, and it must also stand in the package's items for
 * the address to resolve.
 */
const place = (name: string, form: ComponentForm): Piece => part(name, url(form.name), form.size!);
const drawn = (path: string, side: number): Piece => icon('', side, { url: `2d/icon/${path}` });
/**
 * The glow comes first and so lies behind. Its side is given apart from the picture's, usually a
 * little larger, as 140 around a picture of 128.
 */
const lit = (inner: Piece, side: number): Piece =>
  layers([picture('ui://base/glow', { width: side, height: side }), inner]);
/**
 * A spot without size or children, which only gives code a named place to attach something, such
 * as an effect.
 */
const point = (name: string): Piece => piece({ name, width: 0, height: 0, children: [] });
/**
 * The cast keeps the outline a pair of colour and width; without it TypeScript would widen the
 * array to a list of strings or numbers.
 */
const OUTLINED = { bold: true, outline: [COLOR.ink, 3] as [string, number] };
/**
 * Shared by the buy buttons so that they keep one size. Keys written after the spread win, which
 * is how the claim buttons drop the icon.
 */
const PRICE = { icon: '', width: 188, height: 80, fontSize: 30 };
/**
 * Room for three cells and the two gaps of 12 between them, hence the 24.
 */
const threeCells = (name: string): Piece => itemStrip(name, { width: 3 * CELL + 24, align: 'left' });

/** An account without ads knows its tickets by another name and picture. */
const ticket = (side: number): Piece =>
  byPage('CC_ctrlBNoAd', { false: drawn('item/ad_free', side), true: drawn('item/create', side) });

// ---- month cards and tickets ----

const monthCard = widget(
  { name: 'CustomPayCard', width: PAGE_WIDTH - 40 },
  row([
    threeCells('CC_listDailyRewards'),
    space(),
    column(
      [
        richLabel('CC_labelLeftTime', '', { width: 188, fontSize: 26 }),
        layers([
          button('CC_buttonBuy', '购买', PRICE),
          button('CC_buttonGet', '领取', { ...PRICE, icon: undefined, key: 'Green', visible: false }),
          button('CC_buttonNo', '已领取', { ...PRICE, icon: undefined, key: 'Dark', visible: false }),
        ]),
      ],
      { gap: 6 },
    ),
  ]),
);

/**
 * The frame with emblem and promise is fixed here, while the part that changes is the placed card
 * widget. Inside that, three buttons share one spot and only the buy button starts visible; code
 * that shows another one must hide it, or they overlap.
 */
const monthCardOffer = (name: string, emblem: string, title: string, benefit: string): Piece =>
  card(
    column(
      [
        row([
          lit(drawn(`pay/${emblem}`, 128), 140),
          column(
            [
              heading('', title, LEFT),
              label('', benefit, { ...LEFT, color: COLOR.green }),
              note('', '每日可领取以下奖励', LEFT),
            ],
            { gap: 2 },
          ),
        ]),
        place(name, monthCard),
      ],
      { gap: 8 },
    ),
  );

/**
 * Three of these with gaps of 12 make a row of 3 * 216 + 2 * 12 = 672. The ticket and its amount
 * form one tappable, so a tap on either opens the same thing, apart from the buy button.
 */
const ticketPack = widget(
  { name: 'CustomPayLvl', width: 216 },
  card(
    column(
      [
        tappable(
          'CC_buttonItemInfo',
          row([ticket(84), heading('CC_labelReward', '', { width: 84, fontSize: 32 })], { gap: 4 }),
        ),
        group(
          'CC_groupExtra',
          row(
            [
              note('', '额外赠送', { width: 100, color: COLOR.green }),
              note('CC_labelExtraAmount', '', { ...LEFT, width: 56, color: COLOR.green, bold: true }),
            ],
            { gap: 4 },
          ),
        ),
        button('CC_buttonBuy', '购买', { ...PRICE, width: 176 }),
      ],
      { gap: 8 },
    ),
  ),
);

/**
 * The target is the name of a child in the form that owns the transition, so it must be kept in
 * step with that name. `as const` keeps 'alpha' a literal type instead of any string.
 */
const fadeIn = (target: string) => ({
  tracks: [{ target, prop: 'alpha', from: 0.3, to: 1, for: 0.25 } as const],
});

/**
 * Each transition belongs to one page of CC_ctrlGodCard: CC_transIn1 fades in the packs of page 0,
 * CC_transIn2 the notice of page 1. The ticket packs are three instances of one widget, told apart
 * by the number in CC_nodePayLvl1 to CC_nodePayLvl3.
 */
const cardPage = subPage(
  { name: 'CustomPayPage1', transitions: { CC_transIn1: fadeIn('packs'), CC_transIn2: fadeIn('noPacks') } },
  [
    middle(
      column([
        monthCardOffer('CC_nodeMonthCardPlus', 'month_card_plus', '至尊月卡', '火凤商店额外优惠10%'),
        monthCardOffer('CC_nodeMonthCard', 'month_card', '超值月卡', '闯关获得的经验+10%'),
        section('超值券包'),
        byPage('CC_ctrlGodCard', {
          0: node(
            'packs',
            row(
              [1, 2, 3].map((n) => place(`CC_nodePayLvl${n}`, ticketPack)),
              { gap: 12 },
            ),
          ),
          1: node(
            'noPacks',
            well(
              column([
                drawn('item/god_card_1', 120),
                label('', '特权已激活，获得的券会自动兑换为火凤印章', { fontSize: 26 }),
              ]),
            ),
          ),
        }),
      ]),
    ),
  ],
);

// ---- daily gifts ----

const gift = widget(
  { name: 'CustomPayGift', width: PAGE_WIDTH },
  card(
    column(
      [
        row([
          heading('CC_labelName', '', { ...LEFT, fontSize: 32, height: 60 }),
          group(
            'CC_groupExtra',
            row(
              [
                note('', '额外赠送', { width: 100, color: COLOR.green }),
                ticket(56),
                label('CC_labelExtra', '', { ...LEFT, width: 48, bold: true, color: COLOR.green }),
              ],
              { gap: 4 },
            ),
          ),
        ]),
        row([
          threeCells('CC_listRewards'),
          space(),
          column([note('CC_labelLimit', '', { width: 188 }), button('CC_buttonBuy', '购买', PRICE)], {
            gap: 8,
          }),
        ]),
      ],
      { gap: 12 },
    ),
  ),
);

/**
 * The three-in-one button lies over the label that says today's purchase is done, so hiding the
 * button is enough to reveal it. CC_buttonBuy also occurs inside each gift, but there it belongs
 * to the gift's own component. The large gift box is listed last to stand in front of the two
 * small ones.
 */
const giftPage = subPage({ name: 'CustomPayPage2' }, [
  middle(
    column([
      well(
        row([
          lit(
            layers(
              [
                pinned(drawn('pay/gift_blue', 104), [0, 0.2]),
                pinned(drawn('pay/gift_purple', 104), [1, 0.2]),
                pinned(drawn('pay/gift', 132), [0.5, 1]),
              ],
              { width: 210, height: 190 },
            ),
            210,
          ),
          column(
            [
              heading('', '每日礼包', { height: 52 }),
              note('', '一次买下三份更划算，每天5点刷新'),
              layers([
                label('', '今日已购买，明天再来', { width: 300, color: COLOR.green }),
                button('CC_buttonBuy', '三合一', { icon: '', width: 320 }),
              ]),
            ],
            { gap: 10 },
          ),
        ]),
      ),
      ...[1, 2, 3].map((n) => place(`CC_nodeGift${n}`, gift)),
    ]),
  ),
]);

// ---- privilege cards ----

const benefitLine = widget(
  { name: 'CustomGodCardDescItem', width: PAGE_WIDTH - 72 },
  row([glyph('star', 30), richLabel('CC_labelDesc', '', LEFT)], { gap: 12 }),
);

/**
 * The level picks both the picture and the name of the effect point: level 2 uses god_card_2 and
 * CC_nodeEff2. The point precedes the picture, so whatever is attached there appears behind the
 * card.
 */
const emblem = (level: number, name: string): Piece =>
  node(
    '',
    column(
      [
        lit(
          layers([pinned(point(`CC_nodeEff${level}`), [0.5, 0.8]), drawn(`item/god_card_${level}`, 190)]),
          210,
        ),
        heading('', name, { fontSize: 42, width: 320 }),
      ],
      { gap: 0 },
    ),
  );

/**
 * Covers exactly one item cell with a veil and a tick. The number tells the marks apart, so each
 * can be shown by itself.
 */
const claimedMark = (n: number): Piece =>
  node(
    `CC_nodeObtained${n}`,
    layers(
      [picture('ui://base/veil', { alpha: 0.7 }), picture('ui://base/tick', { width: 64, height: 64 })],
      { width: CELL, height: CELL },
    ),
  );

/**
 * The whole card takes the tap. On CC_ctrlDailyCanGet it is page 0 that invites the player to
 * claim and page 1 that shows the plain note. The marks lie in a row with the same gap of 12 as
 * the strip below, and the strip does not scroll, because otherwise its cells would slide out from
 * under them.
 */
const dailyRewards = tappable(
  'CC_groupDaliy',
  card(
    row([
      column(
        [
          heading('', '每日奖励', { ...LEFT, fontSize: 32 }),
          byPage('CC_ctrlDailyCanGet', {
            0: label('', '点击领取', { ...LEFT, bold: true, color: COLOR.green }),
            1: note('', '持有特权，每天可领一次', LEFT),
          }),
        ],
        { gap: 4 },
      ),
      layers([
        itemStrip('CC_listDailyReward', { width: 2 * CELL + 12, align: 'left', scroll: 'none' }),
        row([1, 2].map(claimedMark), { gap: 12 }),
      ]),
    ]),
  ),
);

/**
 * Pages 0 and 1 are the two cards, with tabs to change between them; page 2 shows the second card
 * without tabs. The list of benefits is 5 * 45 - 4 = 221 high: five lines at a step of 45, less
 * the gap of 4 that the last one does not need. CC_ctrlReCoin swaps the note under the button for
 * the amount returned on an upgrade.
 */
const privilegePage = subPage({ name: 'CustomPayPage3', controllers: { CC_ctrlPage: ['0', '1', '2'] } }, [
  when(
    'CC_ctrlPage',
    ['0', '1'],
    node(
      '',
      tabs('CC_ctrlPage', [
        ['0', 'CC_buttonPage1', '皓月神王'],
        ['1', 'CC_buttonPage2', '曜日神王'],
      ]),
    ),
  ),
  middle(
    column(
      [
        layers([
          when('CC_ctrlPage', '0', emblem(1, '皓月神王')),
          when('CC_ctrlPage', ['1', '2'], emblem(2, '曜日神王')),
        ]),
        layers(
          [
            richLabel('CC_labelFreeAdTip', '', { width: 460 }),
            byPage('CC_ctrlChannel', {
              default: node(
                '',
                pinned(
                  byPage('CC_ctrlFreeAd', {
                    0: null,
                    1: label('', '已生效', { width: 100, bold: true, color: COLOR.green }),
                  }),
                  [1, 0.5],
                ),
              ),
              taptap: note('', '一次激活，永久有效'),
            }),
          ],
          { width: PAGE_WIDTH },
        ),
      ],
      { gap: 4 },
    ),
  ),
  well(
    list('CC_listGodCardDesc', url(benefitLine.name), {
      width: PAGE_WIDTH - 72,
      height: 5 * 45 - 4,
      gap: 4,
    }),
  ),
  dailyRewards,
  column(
    [
      layers([
        // The card's owner sees the stamp, and a tap on it still tells him why he cannot buy.
        button('CC_buttonBuy', '激活', {
          icon: '',
          width: 300,
          gears: { look: { by: 'CC_ctrlPayBtn', pages: { 1: { alpha: 0 } } } },
        }),
        byPage('CC_ctrlPayBtn', { 0: point('CC_nodeButtonEff'), 1: stamp('已激活') }),
      ]),
      byPage('CC_ctrlReCoin', {
        0: note('', '一次购买，永久有效', { width: 300, height: 40 }),
        1: row(
          [
            note('', '升级后返还', { width: 124 }),
            icon('CC_loaderReCoinIcon', 40),
            note('CC_labelReCoinNum', '', { ...LEFT, width: 64, color: COLOR.gold }),
          ],
          { gap: 4 },
        ),
      }),
    ],
    { gap: 4 },
  ),
]);

// ---- milestones ----

const milestoneCell = widget(
  { name: 'CustomPaySpendItem' },
  layers([
    item('CC_comItem'),
    pinned(
      byPage('CC_ctrlBSkin', {
        0: null,
        1: label('CC_labelSkin', '', {
          ...OUTLINED,
          width: CELL,
          fontSize: 22,
          color: COLOR.green,
          touchable: false,
        }),
      }),
      [0.5, 0],
    ),
  ]),
);

/**
 * The current and the target value each take half the width of a small button, so together they
 * stand right above the button in the next row. CC_ctrlState runs from unfinished (0) through
 * claimable (1) to claimed (2), and even the claimed stamp takes taps, under a name of its own.
 */
const milestone = widget(
  { name: 'CustomPaySpend', width: PAGE_WIDTH },
  card(
    column(
      [
        row(
          [
            label('CC_labelDesc', '', { ...LEFT, bold: true }),
            label('CC_labelCur', '', { width: SMALL.width! / 2, align: 'right', color: COLOR.gold }),
            label('CC_labelTarget', '', { ...LEFT, width: SMALL.width! / 2, color: COLOR.soft }),
          ],
          { gap: 0 },
        ),
        row([
          strip('CC_list', url(milestoneCell.name), CELL, { align: 'left' }),
          byPage('CC_ctrlState', {
            0: button('CC_buttonGoto', '未完成', { ...SMALL, key: 'Dark' }),
            1: button('CC_buttonTake', '领取', { ...SMALL, key: 'Green' }),
            2: tappable('CC_buttonTaked', stamp('已领取')),
          }),
        ]),
      ],
      { gap: 8 },
    ),
  ),
);

/** A caption and its bar, which is golden while the rows are counted by it. */
const share = (caption: string, kind: string, bar: string, leads: string): Piece =>
  row([
    label('', caption, { ...LEFT, width: 120, color: COLOR.soft }),
    layers(
      [
        byPage(
          'CC_ctrlProgressType',
          Object.fromEntries(
            ['cost', 'recharge'].map((type) => [
              type,
              type === leads
                ? progress(`CC_progress${bar}1`, 'Gold', 'Plain')
                : progress(`CC_progress${bar}2`, 'Blue', 'Plain'),
            ]),
          ),
        ),
        label(`CC_label${kind}`, '', { ...OUTLINED, fontSize: 22 }),
      ],
      { width: undefined },
    ),
    label(`CC_labelProgress${kind}`, '', { width: 80, align: 'right', bold: true }),
  ]);

/**
 * Tells the player that either total is enough, that each character claims once, and that spending
 * counts per character while top-ups are shared by all of them. It takes the place of the two bars
 * while CC_controllerShowTip is true.
 */
const RULES =
  '累计消费火凤印章或累计充值，任意一项达到目标即可领取，每个角色限领一次。消费按角色计算，充值由所有角色共用。';

/**
 * Each total has two bars under different names, of which the controller shows one: suffix 1 is
 * gold, suffix 2 blue. On page recharge the visible ones are CC_progressCost2 and
 * CC_progressCharge1. The labels are named by the second argument and the bars by the third, so
 * top-ups have CC_labelRecharge beside CC_progressCharge1.
 */
const milestonePage = subPage({ name: 'CustomPayPage5' }, [
  well(
    column(
      [
        row([heading('', '累消福利', LEFT), roundButton('CC_buttonTip', 'help', 56)]),
        byPage('CC_controllerShowTip', {
          false: node(
            '',
            column(
              [
                share('累计消费', 'Cost', 'Cost', 'cost'),
                share('累计充值', 'Recharge', 'Charge', 'recharge'),
              ],
              { gap: 8 },
            ),
          ),
          true: paragraph('', RULES, 2.25, { fontSize: 24 }),
        }),
      ],
      { gap: 8 },
    ),
  ),
  list('CC_list', url(milestone.name)),
]);

// ---- the screen ----

const TABS = [
  ['page1', 'CC_buttonCard', '月卡'],
  ['page2', 'CC_buttonGift', '礼包'],
  ['page3', 'CC_buttonGodCard', '特权'],
  ['page4', 'CC_buttonGrow', '基金'],
  ['page5', 'CC_buttonSpend', '累消'],
] as const;

/**
 * The position in TABS gives the sub-page number: the third entry, page3, has i = 2 and opens
 * CustomPayPage3 in the pane CC_page3. Reordering the table would therefore pair tabs with other
 * contents. The foot works on CC_pageCtrl1 and the panes on CC_pageCtrl2, so both have to be set
 * to the same page name for them to agree.
 */
const screen = page(
  {
    name: 'PanelPay',
    title: '特权商店',
    back: 'CC_buttonBack',
    purses: ['CC_nodeCurrencyBar'],
    foot: tabs('CC_pageCtrl1', TABS),
  },
  [
    byPage(
      'CC_pageCtrl2',
      Object.fromEntries(TABS.map(([name], i) => [name, pane(`CC_${name}`, url(`CustomPayPage${i + 1}`))])),
    ),
  ],
);

/**
 * Picture, gap and label take 68 + 4 + 140 = 212 of the 216 wide box. The position is fixed by
 * hand because the button is no part of the page's own layout.
 */
const freeGift: ChildForm[] = at(
  [250, 16, 216, 80],
  node(
    'CC_buttonDailyGift',
    row(
      [
        drawn('pay/gift', 68),
        label('', '免费礼包', { ...LEFT, width: 140, bold: true, height: 80, color: COLOR.green }),
      ],
      { gap: 4 },
    ),
    { follow: { center: 'center' } },
  ),
);

/**
 * The screen is copied with the free gift after its own children, which puts the button above
 * them. The opening fade targets CC_page1, the pane of the first tab. Every widget that is placed
 * or listed by address above has its entry here, and a new one needs the same.
 */
const pay: PackageForm = {
  name: 'pay',
  items: [
    {
      ...screen,
      children: [...screen.children!, ...freeGift],
      transitions: { in: fadeIn('CC_page1') },
    },
    cardPage,
    monthCard,
    ticketPack,
    giftPage,
    gift,
    privilegePage,
    benefitLine,
    milestonePage,
    milestone,
    milestoneCell,
    widget(
      { name: 'CustomPayCardDailyReward' },
      row([icon('CC_loadIcon', 48), label('CC_labelAmount', '', { ...LEFT, width: 96 })], { gap: 4 }),
    ),
  ],
};
export default pay;
