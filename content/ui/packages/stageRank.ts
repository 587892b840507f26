import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import {
  button,
  DIALOG_WIDTH,
  dialog,
  glyph,
  LEFT,
  label,
  list,
  note,
  page,
  pane,
  SMALL,
  subPage,
  tabs,
} from '../kit';
import { byPage, row } from '../layout';
import { fade, picture, rect, sheetFor } from '../pictures';
import { leaderboard, podiumItem, power, rankRow, rewardRow } from '../rankKit';
import { COLOR } from '../skin';

const URL = 'ui://stageRank/';

/** Gold, silver and bronze: the light and the deep tone, and the figure on the medal. */
const METALS = [
  ['#ffe9a0', '#e09a28', 'M27 31l6-5v22'],
  ['#f2f6fb', '#8d9db8', 'M25 32c0-9 14-9 14 0c0 6-14 9-14 15h15'],
  ['#ffcfa3', '#b8683a', 'M25 28c6-5 14-2 13 3c-1 3-4 5-7 5c12 0 10 16-6 10'],
];

/**
 * The order of METALS fixes the numbering: index 0 becomes medal1 and plinth1, index 2 becomes
 * medal3 and plinth3.
 */
export const sheet = sheetFor(
  'stageRank',
  Object.fromEntries(
    METALS.flatMap(([light, deep, figure], i) => {
      const n = i + 1;
      // The id given to fade must stay the same as the one in the circle's url(#...) fill, and the
      // number keeps the three ids apart. The ribbon comes first so that the disc, whose top is at
      // 37 - 24 = 13, covers the ribbon's lower end at 22.
      const medal = `${fade(`metal${n}`, light, deep)}
        <path d="M12 3h14l6 12l6-12h14L42 22H22z" fill="#c9403c" stroke="${COLOR.ink}" stroke-width="3" stroke-linejoin="round"/>
        <circle cx="32" cy="37" r="24" fill="url(#metal${n})" stroke="${COLOR.ink}" stroke-width="3"/>
        <path d="${figure}" fill="none" stroke="${COLOR.dark}" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"/>`;
      // Each rectangle covers part of the one before, so the order matters. The paper starts at y
      // 8 while the deep tone starts at 2, which leaves a band of 6 on top; the light strip, from
      // 3 to 6, lies inside that band.
      const plinth =
        rect([0, 0, 64, 64, 16], COLOR.ink) +
        rect([2, 2, 60, 60, 14], deep) +
        rect([5, 8, 54, 51, 11], COLOR.paper) +
        rect([12, 3, 40, 3, 1.5], light);
      return [
        [`medal${n}`, [picture(64, 64, medal)]],
        [`plinth${n}`, [picture(64, 64, plinth), 20]],
      ];
    }),
  ),
);

/**
 * The width grows with the type and has room for about seven full-width characters: 168 at size
 * 24, 182 at size 26.
 */
const stageName = (fontSize: number) =>
  label('CC_labelStageName', '', { width: 7 * fontSize, fontSize, bold: true, outline: [COLOR.ink, 2] });

/**
 * The kind is spliced into item names, so 'Stage' yields CustomStageRankTopItem and
 * CustomStageRankBottomItem. Both must exist under exactly those names in the items below.
 */
const boardOf = (kind: string) =>
  leaderboard(`${URL}Custom${kind}RankTopItem`, `${URL}Custom${kind}RankBottomItem`);

const stageRank: PackageForm = {
  name: 'stageRank',
  items: [
    ...sheet.images,
    podiumItem('CustomStageRankTopItem', [stageName(24), power()]),
    podiumItem('CustomPowerRankTopItem', [power(30)]),
    rankRow('CustomStageRankBottomItem', stageName(26), power()),
    rankRow('CustomPowerRankBottomItem', power(30)),
    rewardRow('CustomPowerRankRewardItem', DIALOG_WIDTH),
    subPage({ name: 'CustomStageRank' }, boardOf('Stage')),
    subPage({ name: 'CustomPowerRank' }, [
      row(
        [
          glyph('clock', 36),
          note('', '本周结算还剩', { width: 150 }),
          label('CC_labelLeftTime', '', { ...LEFT, fontSize: 26, color: COLOR.green }),
          button('CC_buttonReward', '排名奖励', { ...SMALL, height: 60 }),
        ],
        { gap: 6 },
      ),
      ...boardOf('Power'),
    ]),
    page(
      {
        name: 'PanelRank',
        title: '排行榜',
        back: 'CC_buttonClose',
        foot: tabs('CC_ctrlRankType', [
          ['stage', 'CC_buttonPageStage', '关卡榜'],
          ['power', 'CC_buttonPagePower', '战力榜'],
        ]),
      },
      [
        byPage('CC_ctrlRankType', {
          stage: pane('CC_nodeStageRank', `${URL}CustomStageRank`),
          power: pane('CC_nodePowerRank', `${URL}CustomPowerRank`),
        }),
      ],
    ),
    page({ name: 'PanelStageRank', title: '关卡榜', back: 'CC_buttonClose' }, [
      byPage('CC_ctrlRankType', { stage: pane('', `${URL}CustomStageRank`) }),
    ]),
    dialog({ name: 'PanelRankReward', title: '排名奖励', close: 'CC_buttonClose', height: 1080 }, [
      note('', '每周一0点结算，奖励通过邮件发放'),
      list('CC_list', `${URL}CustomPowerRankRewardItem`, { gap: 8 }),
    ]),
  ],
};
export default stageRank;
