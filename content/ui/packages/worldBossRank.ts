/*
 * Lays out the world boss leaderboard: one page with two tabs, the current ranking and the rank
 * rewards. `CC_ctrlPage` links the tabs in the foot to the body, so their page names must agree.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { LEFT, label, list, note, PAGE_WIDTH, page, tabs } from '../kit';
import { byPage, column, layers, row } from '../layout';
import { leaderboard, podiumItem, power, rankRow, rewardRow } from '../rankKit';
import { COLOR } from '../skin';

const URL = 'ui://worldBossRank/';

const figure = (name: string) =>
  label(name, '', { ...LEFT, width: 96, fontSize: 26, bold: true, color: COLOR.red });
/**
 * Progress and damage lie on the same spot, and no controller here chooses between them; whoever
 * fills a row must leave one empty or hidden, or the two overprint. The podium and the plain rows
 * share this piece, and so the same label names.
 */
const score = row(
  [
    label('CC_labelPhase', '', { width: 96, fontSize: 24, align: 'right' }),
    layers([figure('CC_labelProgress'), figure('CC_labelDamage')]),
  ],
  { gap: 0 },
);

const worldBossRank: PackageForm = {
  name: 'worldBossRank',
  items: [
    podiumItem('CustomWorldBossRankTopItem', [score, power()]),
    rankRow('CustomWorldBossRankBottomItem', score, power()),
    rewardRow('CustomWorldRankRewardItem', PAGE_WIDTH),
    page(
      {
        name: 'PanelWorldBossRank',
        title: '讨伐榜',
        back: 'CC_buttonClose',
        scenery: 'ui://worldBoss/sky',
        foot: tabs('CC_ctrlPage', [
          ['rank', 'CC_buttonRank', '本期排名'],
          ['reward', 'CC_buttonReward', '排名奖励'],
        ]),
      },
      [
        byPage('CC_ctrlPage', {
          rank: column(
            leaderboard(`${URL}CustomWorldBossRankTopItem`, `${URL}CustomWorldBossRankBottomItem`),
          ),
          reward: column([
            note('', '每周一0点结算，奖励通过邮件发放'),
            list('CC_listReward', `${URL}CustomWorldRankRewardItem`, { gap: 8 }),
          ]),
        }),
      ],
    ),
  ],
};
export default worldBossRank;
