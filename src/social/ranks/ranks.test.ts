/*
 * Plays the leaderboards through in a booted game with a simulated game server and rank service,
 * partly by taps and the texts on screen, partly by calling `mgrRank` directly. Most tests begin
 * with `entered`, which brings a player into the game and gives a counter of list requests. Time
 * passes through `game.host.advance`, in seconds, so freshness, upload intervals and the end of a
 * week can be tested without waiting. Answers of the rank service can be replaced or refused by
 * its path.
 */
import { expect, test } from 'vitest';
import { accountCommands } from '../../../stand-ins/game-server/commands/account';
import { mailboxOf } from '../../../stand-ins/game-server/mail';
import { enterResult } from '../../../stand-ins/game-server/standings';
import { bootGame, type GameOptions } from '../../../tests/support/bootGame';
import { openPanel } from '../../../tests/support/openPanel';
import { toUploadForm } from '../../core/helpers/uploadTexts';
import type { EmailRecord } from '../mail/EmailRecord';
import { powerWeekOf } from './rankRules';
import { rankWeekOf } from './weeks';

const LIST = '/c/getUserInfoListByRankId';
const OWN = '/c/getUserInfoByIdInRank';
/**
 * Wall clock times are those of UTC+8: midnight on 8 January is 16:00 UTC on the 7th.
 */
const secondsOf = (wallClock: string) => Date.parse(`${wallClock}+08:00`) / 1000;

async function entered(options: GameOptions = {}) {
  const game = await bootGame({ account: 'veteran', now: '2024-05-01T12:00:00+08:00', ...options });
  game.enter();
  game.host.advance(3);
  const { mgrRank } = await import('./mgrRank');
  const asked = () => game.sdk.requests.filter(({ cmd }) => cmd === LIST).length;
  return { game, mgrRank, asked };
}

test('the player finds himself and another real player among the samples, and pulls the list to its end', async () => {
  // On so long a phone the first page does not fill the list.
  const { game, mgrRank } = await entered({ width: 720, height: 1680 });
  // Gives the board a second real player, whose uid is expected in the list below.
  game.server.login('veteran2');
  for (const path of ['PanelMain.buttonFighting', 'PanelStage.buttonRank']) {
    game.tap(path);
    game.host.advance(1);
  }
  const { mgrRole } = await import('../../role/mgrRole');
  const own = mgrRank.getCurSelfInfo('3')!;
  expect(Number(own.score)).toBe(mgrRole.calcFightPower(mgrRole.getBatchData()));
  // The name is left out of the comparison because the packed one is only a fixed text.
  const { nickName, ...packed } = mgrRank.packBatchUserData();
  expect(own.batchUserData).toMatchObject(packed);
  expect(game.screen.textsOf('PanelRank.nodePowerRank.itemMy')).toContain(own.rank);
  // From Wednesday noon to Monday midnight it is four and a half days, less the seconds already
  // played.
  expect(game.screen.textsOf('PanelRank.nodePowerRank.labelLeftTime')[0]).toMatch(/^4天11时59分\d+秒$/);

  game.tap('PanelRank.buttonPageStage');
  const { x, y } = game.screen.placeOf('PanelRank.nodeStageRank.list')!;
  // Beyond the first ten places three more pages are needed for 34 entries. The pulls after that
  // get nothing new and must not add anything twice.
  for (let pull = 0; pull < 16; pull++) {
    game.host.touch('start', x, y - 150);
    for (let step = 1; step <= 12; step++) {
      game.host.touch('move', x, y - 150 + 50 * step);
      game.host.frames();
    }
    // The finger ends where the twelfth step left it: 50 times 12, less 150, is 450.
    game.host.touch('end', x, y + 450);
    game.host.advance(1);
  }
  const entries = mgrRank.getRankInfos('1');
  expect(entries.map(({ rank }) => Number(rank))).toEqual(Array.from({ length: 34 }, (_, i) => i + 1));
  expect(entries.map(({ uid }) => uid)).toEqual(expect.arrayContaining(['veteran_1', 'veteran2_1']));
  game.tap('PanelRank.nodeStageRank.com2');
  game.untilPanels('PanelMain', 'PanelStage', 'PanelRank', 'PanelRankRoleDetail');
  expect([game.screen.textsOf('PanelRankRoleDetail.labelUid'), game.errors]).toEqual([
    [`角色UID:${entries[1].uid}`],
    [],
  ]);
});

test('a leaderboard is read anew after five minutes or a refusal, and up to a hundred places', async () => {
  const { game, mgrRank, asked } = await entered();
  const refresh = () => {
    let calls = 0;
    mgrRank.requestCompletedRankInfos('9', () => calls++);
    game.host.advance(0.1);
    // How often the callback ran, how many list requests there have been so far, and how many
    // entries are held.
    return [calls, asked(), mgrRank.getRankInfos('9').length];
  };
  for (let n = 1; n <= 120; n++) game.sdk.ranks.enter('9', `player${n}`, { score: n });
  game.sdk.troubles.set(LIST, { refuse: true, times: 1 });
  // The refused request still calls back twice but caches nothing, so the second one asks again
  // and gets ten entries. The third is served from the cache: one call and no request.
  expect([refresh(), refresh(), refresh()]).toEqual([
    [2, 1, 0],
    [2, 2, 10],
    [1, 2, 10],
  ]);
  // Exactly the fresh span, which no longer counts as fresh.
  game.host.advance(300, 1);
  expect(refresh()).toEqual([2, 3, 10]);
  for (let page = 0; page < 12; page++) game.answerOf((done) => mgrRank.requestMoreRankRangeList('9', done));
  // Three requests from the refreshes and nine for the places 11 to 100 make twelve. The last
  // three pulls call back without asking.
  expect([asked(), mgrRank.getRankInfos('9').length]).toEqual([12, 100]);
});

test('odd replies leave gaps, and a name is never markup', async () => {
  const { game, mgrRank } = await entered();
  const name = '[b]大侠[/b]';
  const userInfoList = [
    { uid: 'c', score: 'x', rank: '4', batchUserData: '' },
    null,
    {
      uid: 'a',
      score: '00120',
      rank: '1',
      batchUserData: { nickName: toUploadForm(name), titleId: 'gone', stageId: 777 },
    },
    { uid: 'b', score: 5, rank: 3 },
    { uid: 'd', score: 1, rank: 5, batchUserData: { vipLevel: 99, headFrameId: {}, equipmentDatas: 7 } },
  ];
  game.sdk.answers[LIST] = ({ rankId }) => ({ code: 1, rankId, userInfoList });
  // A success without `userInfo`, meaning that the player has no place; his own row must therefore
  // be hidden.
  game.sdk.answers[OWN] = ({ rankId, uid }) => ({ code: 1, rankId, uid });
  await openPanel(game, 'PanelRank');
  const shown = (child: string) => game.screen.objectAt(`PanelRank.nodePowerRank.${child}`) as any;
  // The null is gone, the rest is in the order of the ranks 1, 3, 4 and 5, and the scores are
  // plain number texts.
  expect(mgrRank.getRankInfos('3').map(({ score }) => score)).toEqual(['120', '5', 'NaN', '1']);
  // The tags must appear literally, as the player typed them.
  expect([shown('com1.labelName').text, shown('com1.labelName').ubbEnabled]).toEqual([name, false]);
  // Nobody has rank 2, so the second podium step stays hidden instead of being given to the third
  // player.
  expect([shown('com2'), shown('itemMy'), shown('list').numItems, game.errors]).toEqual([
    undefined,
    undefined,
    1,
    [],
  ]);
});

test('a changed power is entered again, but not within a minute', async () => {
  const { game } = await entered();
  const { mgrPet } = await import('../../pets/mgrPet');
  const entry = () => [
    game.sent.filter((cmd) => cmd === 'rank_power_upload').length,
    game.server.leaderboard('3').find(({ uid }) => uid === 'veteran_1')!.score,
  ];
  // The power on the board before the change, for comparison.
  const [, power] = entry();
  const { itemId, param } = mgrPet.getAllPets().find((pet) => pet.param.star === 0)!;
  mgrPet.setFollowPet(itemId, param.uuid);
  game.host.advance(45, 0.5);
  // Only the upload from entering the game has been sent, and the board still shows the old power.
  expect(entry()).toEqual([1, power]);
  game.host.advance(200, 0.5);
  expect(entry()[0]).toBe(2);
  // Following the pet without stars lowers the power, so the board must accept a lower score and
  // not keep the best one.
  expect(entry()[1]).toBeLessThan(power);
});

test('the week of the uploads turns five hours after that of the leaderboard', () => {
  // The last second of a Sunday, the Monday's midnight and five in the morning: at midnight only
  // the leaderboard's week turns, and the uploads' week follows at five.
  const times = ['2024-01-07T23:59:59', '2024-01-08T00:00:00', '2024-01-08T05:00:00'].map(secondsOf);
  expect(times.map(powerWeekOf)).toEqual([1, 1, 2]);
  expect(times.map((time) => rankWeekOf(time) - rankWeekOf(times[0]))).toEqual([0, 1, 1]);
});

test("at the week's end each place is paid once by mail, and the boss's first gets the title for a week from its taking", async () => {
  // Replaced whenever the game saves, because the mailbox can only be reached from within a
  // command's call.
  let mails = (): EmailRecord[] => [];
  const { game, mgrRank } = await entered({
    now: '2024-05-05T23:58:00+08:00',
    commands: {
      request_game_save(call, param) {
        if (call.nowS < secondsOf('2024-05-06T00:00:00'))
          enterResult(call, '2', rankWeekOf(call.nowS), { score: 1e12 });
        mails = () => mailboxOf(call).emails.filter(({ title }) => title.includes('榜'));
        return accountCommands.request_game_save!(call, param);
      },
    },
  });
  await openPanel(game, 'PanelRank');
  game.tap('PanelRank.nodePowerRank.buttonReward');
  game.host.advance(1);
  const rows = (game.screen.objectAt('PanelRankReward.list') as any).children;
  // The row marked as the player's own is what the panel promises; the mail must later contain
  // just that.
  const promised = rows.find((row: any) => row.ctrlBSelf.selectedIndex).listReward.children;
  const attachments = promised.map(({ cellData: { itemId, amount } }: any) => ({ itemId, amount }));
  const place = mgrRank.getCurSelfInfo('3')!.rank;
  expect(mails()).toEqual([]);

  // Three minutes from 23:58 lead past the week's end.
  game.host.advance(180, 1);
  // Entering twice shows that the rewards are not paid again at the second entry.
  for (const _ of [1, 2]) {
    await game.restart();
    game.enter();
  }
  expect(mails()).toMatchObject([
    {
      title: '世界首领讨伐榜奖励',
      attachments: [
        { itemId: '3005', amount: 1 },
        { itemId: '511', amount: 600 },
        { itemId: '1', amount: 500 },
      ],
    },
    { title: '战力榜奖励', content: expect.stringContaining(`第${place}名`), attachments },
  ]);
  const { mgrTitle } = await import('../../looks/mgrTitle');
  const { mgrEmail } = await import('../mail/mgrEmail');
  // Twelve hours lie between the week's end and the taking, so that a title counted from the
  // week's end would miss the expected seven days by half a day. The tolerance is 0.05 days, a
  // little over an hour.
  game.host.clock.pass(12 * 3600 * 1000);
  game.answerOf((done) => mgrEmail.obtainEmailAttachment([mails()[0].id], done));
  expect((mgrTitle.getTitleEndTime('3005')! - secondsOf('2024-05-06T12:00:00')) / 86400).toBeCloseTo(7, 1);
  expect(game.server.leaderboard('2')[0].uid).toBe('veteran_1');
});
