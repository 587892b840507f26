/*
 * Lays out the world boss panel with the small widgets it is built from, a quick-attack dialog and
 * a damage reward box. Pieces are composed from rows, columns and layers, and what shows is chosen
 * by controllers that the view sets by name. `CC_ctrlPhase` swaps the countdown and the foot
 * together, `CC_ctrlState` tells whether the shown stage is ahead, current or cleared, and
 * `CC_ctrlDamageState` picks progress or damage. `entry` and `leader` are made first, since the
 * arena reads their sizes to place copies of them.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { light } from '../benchKit';
import { featureIcon, OUTLINED } from '../homeKit';
import {
  AD,
  button,
  card,
  checkBox,
  dialog,
  glyph,
  heading,
  icon,
  item,
  LEFT,
  label,
  note,
  page,
  paragraph,
  part,
  picture,
  roundButton,
  SMALL,
  stamp,
  tappable,
  widget,
} from '../kit';
import {
  at,
  byPage,
  column,
  layers,
  middle,
  node,
  type Piece,
  padded,
  pinned,
  row,
  scaled,
  space,
  when,
  withController,
} from '../layout';
import { sheetFor } from '../pictures';
import { medalOr } from '../rankKit';
import { COLOR } from '../skin';
import { nightSky } from '../treeKit';

const URL = 'ui://worldBoss/';
const TICKET = '2d/icon/item/boss_ticket';

/**
 * The page's scenery is `sky` of this package, so this sheet's images must stay among the items.
 */
export const sheet = sheetFor('worldBoss', nightSky('bossSky', ['#0d1830', '#1f4468', '#141428']));

const kindOf = (words: string, color: string) =>
  label('', words, { width: 96, height: 30, fontSize: 22, color, ...OUTLINED });

/**
 * Page 0 has no caption and leaves just the icon on its plate. The widget's computed size is read
 * again by the arena and by the tip, so a change of width here moves both.
 */
const entry = widget(
  { name: 'CustomWorldBossSkill' },
  column(
    [
      layers([picture('ui://base/plate', { width: 88, height: 88 }), icon('CC_loaderIcon', 76)]),
      byPage('CC_ctrlType', {
        0: null,
        1: kindOf('首领词缀', COLOR.red),
        2: kindOf('领域', '#d9b8ff'),
        3: kindOf('弱点', COLOR.green),
      }),
    ],
    { gap: 0 },
  ),
);

const leader = widget(
  { name: 'CustomWorldBossTop3Item' },
  row(
    [medalOr('CC_ctrlRank', [null], 40), label('CC_labelName', '', { ...LEFT, width: 124, fontSize: 24 })],
    { gap: 6 },
  ),
);

/**
 * Lays a dark backing behind a piece, with 12 of padding at the sides and 8 above and below, so
 * that light text stays readable over the scenery.
 */
const veiled = (inner: Piece): Piece => layers([picture('ui://base/veil'), padded(inner, 12, 8)]);

const countdown = (name: string, color: string) => label(name, '', { ...LEFT, fontSize: 24, color });

/**
 * The countdown labels are named for what is being waited for: the challenge phase shows the wait
 * for settlement, and settlement shows the wait for the next challenge. On the `taptap` channel
 * the ad button's icon becomes a ticket. The count pinned on its corner is not touchable, so a tap
 * there still belongs to the button.
 */
const head = row(
  [
    glyph('clock', 32),
    byPage('CC_ctrlPhase', {
      challenge: countdown('CC_labelWaitSettlementTime', COLOR.green),
      settlement: countdown('CC_labelWaitChallengeTime', COLOR.red),
    }),
    veiled(
      row([icon('CC_loaderCoin', 44), label('CC_labelCoin', '', { width: 48, bold: true })], { gap: 4 }),
    ),
    layers([
      button('CC_buttonAdTicket', '', {
        ...AD,
        ...SMALL,
        height: 64,
        fontSize: 24,
        gears: { icon: { by: 'CC_ctrlChannel', pages: { taptap: TICKET } } },
      }),
      pinned(
        label('CC_labelAdTicketNum', '', {
          width: 40,
          height: 26,
          fontSize: 22,
          touchable: false,
          ...OUTLINED,
        }),
        [0, 0],
      ),
    ]),
  ],
  { gap: 8 },
);

/**
 * The icon and caption carry no names because they are fixed here; the view needs just the name of
 * the tappable whole.
 */
const sideButton = (name: string, url: string, words: string): Piece =>
  tappable(
    name,
    column([icon('', 80, { url }), label('', words, { width: 104, height: 30, fontSize: 24, ...OUTLINED })], {
      gap: 0,
    }),
  );

const TIP = { width: 400, height: 124 };

/** The view puts the tip at a button's left edge, and so its card reaches out to the left of it. */
const entryTip: Piece = {
  width: 0,
  height: 0,
  // The piece claims no width or height, so it adds nothing to the arena's size and places its own
  // box. The card is centred over an entry by a negative offset: with an entry 96 wide, (96 - 400)
  // / 2 puts its left edge at -152.
  place: () => [
    {
      name: 'CC_nodeSkillTip',
      box: [0, 0, entry.size![0], TIP.height],
      children: at(
        [(entry.size![0] - TIP.width) / 2, 0, TIP.width, TIP.height],
        card(
          column(
            [
              heading('CC_labelSkillName', '', { fontSize: 26, height: 32 }),
              paragraph('CC_labelSkillDesc', '', 1.5, { fontSize: 22, leading: 4, align: 'center' }),
            ],
            { gap: 0 },
          ),
        ),
      ),
    },
  ],
};

/** The boss stands on the middle of his loader. */
const bossFeet = scaled(icon('CC_loaderBoss', 20), 0.65);

/**
 * Layers are stacked from back to front. The glow and the boss come first, and the tip comes last
 * so that it opens over the skill entries and the rest. The three skill entries and the three
 * ranks are numbered from 1, and the view finds them by those names.
 */
const arena = layers(
  [
    middle(layers([light(560, { color: '#9fd8ff' }), pinned(bossFeet, [0.5, 0.9])])),
    pinned(heading('CC_labelBossName', '', { fontSize: 44, width: 260, ...OUTLINED }), [0.5, 0]),
    pinned(
      node(
        'CC_nodeRankTop3',
        veiled(
          column(
            [1, 2, 3].map((n) => part(`CC_rankItem${n}`, `${URL}CustomWorldBossTop3Item`, leader.size!)),
            { gap: 2 },
          ),
        ),
      ),
      [0, 0],
    ),
    pinned(
      column([
        sideButton('CC_buttonRank', 'ui://stageRank/medal1', '排行'),
        sideButton('CC_buttonShop', featureIcon('SHOP'), '梦境商店'),
      ]),
      [1, 0],
    ),
    when('CC_ctrlState', 'cleared', node('CC_nodePassed', scaled(veiled(stamp('已击败', COLOR.gold)), 1.3))),
    pinned(
      row(
        [1, 2, 3].map((n) => part(`CC_buttonSkillBoss${n}`, `${URL}CustomWorldBossSkill`, entry.size!)),
        { gap: 24 },
      ),
      [0.5, 1],
    ),
    entryTip,
  ],
  { width: undefined, height: undefined },
);

/**
 * Caption and value have fixed widths, 104 + 6 + 110 = 220 in all, so records that replace one
 * another keep their columns in line.
 */
const record = (caption: string, name: string): Piece =>
  row(
    [
      note('', caption, { width: 104 }),
      label(name, '', { ...LEFT, width: 110, bold: true, color: COLOR.green }),
    ],
    { gap: 6 },
  );

/**
 * The two conditions divide the three states of `CC_ctrlState` between them, so one record shows
 * at a time although they are stacked. A stage still ahead shows the awakening it needs; a current
 * or cleared one shows progress or best damage.
 */
const phase = node(
  'CC_nodePhase',
  column(
    [
      row(
        [
          heading('CC_labelPhase', '', { width: 40, fontSize: 52, height: 68 }),
          heading('', '重境', { width: 84, fontSize: 40 }),
        ],
        { gap: 0 },
      ),
      layers([
        when(
          'CC_ctrlState',
          ['current', 'cleared'],
          byPage('CC_ctrlDamageState', {
            progress: record('讨伐进度', 'CC_labelProgress'),
            damage: record('最高伤害', 'CC_labelDamageHistory'),
          }),
        ),
        when('CC_ctrlState', 'ahead', record('需要觉醒', 'CC_labelAwakeLv')),
      ]),
    ],
    { gap: 0 },
  ),
);

/**
 * The veil and the tick sit under one named node, so a single switch marks the reward as obtained.
 * The caption needs `singleLine` off, as it is broken by hand into two lines.
 */
const firstReward = node(
  'CC_buttonFirstReward',
  row(
    [
      label('', '首\n通', {
        width: 32,
        height: 80,
        fontSize: 26,
        singleLine: false,
        color: COLOR.gold,
        bold: true,
      }),
      layers([
        item('CC_firstReward'),
        node(
          'CC_nodeObtainedFirstReward',
          layers([
            picture('ui://base/veil', { width: 128, height: 128 }),
            picture('ui://base/tick', { width: 64, height: 64 }),
          ]),
        ),
      ]),
    ],
    { gap: 4 },
  ),
);

/**
 * Follows the same controller page as the best-damage record in `phase`, so that the note about
 * endless health goes with the figure it explains.
 */
const endlessNote = when(
  'CC_ctrlDamageState',
  'damage',
  note('', '首领生命无尽\n按伤害排名', { width: 164, height: 72, singleLine: false }),
);

const attack = { width: 264, icon: TICKET };

/**
 * The controller is declared around the row because the buttons refer to it just through a gear.
 * Page 1 greys the quick attack and leaves the ordinary challenge as it is.
 */
const attacks = withController(
  'CC_ctrlSkip',
  ['0', '1'],
  row([
    button('CC_buttonQuickChange', '快速讨伐', {
      ...attack,
      key: 'Blue',
      gears: { look: { by: 'CC_ctrlSkip', pages: { 1: { greyed: true } } } },
    }),
    button('CC_buttonEnterChange', '挑战', attack),
  ]),
);

/**
 * In the damage box, `CC_ctrlOpen` names all four of its pages, with null where there is no glow,
 * because the conditions beside it rely on those names. On `none` the chest disappears and the
 * damage figure stays. The unlock transition fades `glow` from 1 to 0.2, which can be seen on the
 * `unlocked` page alone.
 */
const worldBoss: PackageForm = {
  name: 'worldBoss',
  items: [
    ...sheet.images,
    entry,
    leader,
    page(
      {
        name: 'PanelWorldBoss',
        title: '世界首领',
        back: 'CC_buttonClose',
        scenery: `${URL}sky`,
        controllers: { CC_ctrlState: ['ahead', 'current', 'cleared'], CC_ctrlChannel: ['default', 'taptap'] },
        foot: byPage('CC_ctrlPhase', {
          challenge: attacks,
          settlement: label('', '本期结算中，排名奖励通过邮件发放', { width: 544, color: COLOR.gold }),
        }),
      },
      [
        head,
        arena,
        card(
          row([
            roundButton('CC_buttonLeft', 'previous'),
            phase,
            roundButton('CC_buttonRight', 'next'),
            space(),
            layers([firstReward, endlessNote]),
          ]),
        ),
      ],
    ),
    dialog({ name: 'PanelQuickTip', title: '快速讨伐', hint: true }, [
      paragraph('CC_labelContent', '消耗一张门票，按最好成绩直接领奖。', 1, { align: 'center' }),
      note('CC_labelBloodNum', '无尽重境中至少要打空一管血'),
      checkBox('CC_buttonGou', 'CC_ctrlGou', '不再提示'),
    ]),
    widget(
      {
        name: 'CustomWorldBossDamageBox',
        transitions: {
          CC_transUnlock: { tracks: [{ target: 'glow', prop: 'alpha', from: 1, to: 0.2, for: 0.8 }] },
        },
      },
      tappable(
        'CC_buttonBox',
        column(
          [
            layers([
              byPage('CC_ctrlOpen', {
                locked: null,
                unlocked: light(120, { name: 'glow' }),
                opened: null,
                none: null,
              }),
              when(
                'CC_ctrlOpen',
                ['locked', 'unlocked', 'opened'],
                icon('', 96, { url: '2d/icon/warehouse/warehouse_2' }),
              ),
              when('CC_ctrlOpen', 'locked', glyph('lock', 40)),
              when('CC_ctrlOpen', 'opened', picture('ui://base/tick', { width: 48, height: 48 })),
            ]),
            note('CC_labelDamage', '', { width: 120 }),
          ],
          { gap: 0 },
        ),
      ),
    ),
  ],
};
export default worldBoss;
