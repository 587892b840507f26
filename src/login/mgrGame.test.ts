/*
 * Boots a simulated game for each test, drives the player's ads, subscription, feed, head picture
 * and trial role through their public calls, and checks the callbacks, tips and commands that
 * result. The tests advance the host by hand, so waits such as the 15 seconds of patience for an
 * ad pass when a test says so. Within a test the steps build on each other: a spent ticket, a
 * replaced SDK answer or an ad still open carries over to the next lines.
 */
import { expect, test } from 'vitest';
import { bootGame, type GameOptions, RETURNING } from '../../tests/support/bootGame';

const AD = 'reward_up_game_speed';
/**
 * One ad ticket in the bag: triggerAdEvent spends it before it would open a real ad.
 */
const TICKET = { mgrItems: { itemDatas: { 5: [{ itemId: '5', amount: 1 }] } } };

async function inGame({ role, ...options }: GameOptions = {}) {
  const game = await bootGame({ role: { ...RETURNING, ...role }, ...options });
  const { mgrGame } = await import('./mgrGame');
  const { mgrAccount } = await import('./mgrAccount');
  game.enter();
  game.host.advance(1);
  /** What its two callbacks have heard, a while later. */
  const watch = (adEventId = AD, times = 1) => {
    // The callbacks go on pushing after the return, so a kept result grows as time advances. A
    // pair is [ok, bWithoutAd]; 'no ad' marks onNoAd.
    const heard: unknown[] = [];
    for (let i = 0; i < times; i++)
      mgrGame.triggerAdEvent(
        adEventId,
        null,
        true,
        (...answer) => heard.push(answer),
        null,
        () => heard.push('no ad'),
      );
    game.host.advance(3);
    return heard;
  };
  return { game, mgrGame, mgrAccount, watch };
}

test('an ad ends in exactly one callback, whichever way it goes', async () => {
  const { game, mgrAccount, watch } = await inGame({ role: TICKET });
  // The refused use leaves the ticket in the bag, so the next watch can still spend it.
  game.server.troubles.set('ad_use_ticket', { refuse: true, times: 1 });
  // The second of two taps at once is told at once that nothing comes of it.
  expect([watch(), watch(AD, 2)]).toEqual([['no ad'], ['no ad', [true, true]]]);
  expect(game.tips).toContain('成功使用一张免广告券,还剩0张');

  // With the ticket gone, the same calls now reach ad_start.
  game.server.troubles.set('ad_start', { refuse: true, times: 1 });
  expect([watch(), watch(AD, 2), watch('nonsense')]).toEqual([
    ['no ad'],
    ['no ad', [true, false]],
    ['no ad'],
  ]);
  // Code 0 is an ad that began but was not played out, so it answers through callback and not
  // onNoAd.
  game.sdk.answers['/c/openAdv'] = ({ userData }, host) => {
    host.tell('/c/rewardAdvResult', { code: 0, userData });
    return null;
  };
  expect(watch()).toEqual([[false, false]]);
  mgrAccount.setIsNoAd(true);
  expect([watch(), game.tips.at(-1)]).toEqual([['no ad'], '物品不足！']);
});

test('an ad that its gate stops does not block the next one', async () => {
  const { game, mgrGame, watch } = await inGame();
  const { AdManager } = await import('../net/AdManager');
  AdManager.checkCanOpen = () => false;
  // This call asks the gate, which stops it before startAd, so nothing stays pending. The watch
  // after it skips the gate.
  game.answerOf((onNoAd) => mgrGame.triggerAdEvent(AD, null, false, null, null, onNoAd));
  expect(watch()).toEqual([[true, false]]);
});

test('an ad that the host is slow to begin, to finish or to answer for is paid, and blocks others only for a while', async () => {
  const { game, mgrAccount, watch } = await inGame();
  const OTHER = 'reward_stage_double';
  game.sdk.troubles.set('/c/openAdv', { late: 20_000, times: 1 });
  const late = watch();
  expect([watch(OTHER), game.tips]).toEqual([['no ad'], ['正在播放广告']]);
  // The two watches took 3 seconds each, so this makes 16: past the patience of 15, but short of
  // the host's 20.
  game.host.advance(10, 0.1);
  expect(late).toEqual([[false, false]]);
  game.host.advance(10, 0.1);
  expect(late).toEqual([
    [false, false],
    [true, false],
  ]);

  // Holds the end of each ad that really opens, in order. A blocked watch opens none and takes no
  // index.
  const endings: (() => void)[] = [];
  game.sdk.answers['/c/openAdv'] = ({ userData }, host) => {
    endings.push(() => host.tell('/c/rewardAdvResult', { code: 1, userData }));
    return null;
  };
  const end = (...ads: number[]): void => {
    for (const ad of ads) endings[ad]();
    game.host.advance(1);
  };
  const long = watch();
  // The host has begun this ad, which stops the patience timer, so even 200 seconds do not give it
  // up.
  game.host.advance(200, 0.1);
  expect([long, watch(OTHER)]).toEqual([[], ['no ad']]);
  end(0);
  expect(long).toEqual([[true, false]]);

  const forgotten = watch();
  // The blocked attempt starts the stopped timer again; 3 and 15 seconds later the forgotten ad
  // has been given up and another may start.
  expect(watch(OTHER)).toEqual(['no ad']);
  game.host.advance(15, 0.1);
  const next = watch(OTHER);
  // A page that has slept behind the ads hears of both ends at once.
  end(1, 2);
  expect([forgotten, next]).toEqual([
    [
      [false, false],
      [true, false],
    ],
    [[true, false]],
  ]);

  const paid = game.sent.filter((cmd) => cmd === 'ad_end').length;
  // The role changes while this ad is open, so its end counts as unplayed and no further ad_end is
  // sent.
  const ofOldRole = watch();
  game.answerOf((done) => mgrAccount.createRole(undefined, done));
  end(3);
  expect([ofOldRole, game.sent.filter((cmd) => cmd === 'ad_end').length]).toEqual([[[false, false]], paid]);
});

test('whoever gets nothing for an ad is told so once', async () => {
  const { game, mgrGame } = await inGame();
  const { sdk, server, hostScreen } = game;
  // The order matters: the second case undoes the screen setting of the first. The refusal after
  // 17 seconds comes when patience has already run out, and must not call back again.
  const cases: [trouble: () => void, tip: string][] = [
    [() => Object.assign(hostScreen, { bCompletes: false }), '广告触发失败'],
    [() => Object.assign(hostScreen, { bCompletes: true }), ''],
    [() => sdk.troubles.set('/c/openAdv', { refuse: true, times: 1 }), '广告触发失败'],
    [() => sdk.troubles.set('/c/openAdv', { refuse: true, late: 17_000, times: 1 }), '广告触发失败'],
    [() => sdk.troubles.set('/c/openAdv', { drop: true, times: 1 }), '广告触发失败'],
    [() => server.troubles.set('ad_end', { refuse: true, times: 10 }), '服务器繁忙，请稍后再试'],
  ];
  for (const [trouble, tip] of cases) {
    game.tips.length = 0;
    trouble();
    const heard: boolean[] = [];
    mgrGame.watchAd(AD, (ok) => heard.push(ok));
    game.host.advance(20, 0.1);
    expect([heard, [...new Set(game.tips)].join()]).toEqual([[!tip], tip]);
  }
});

test('the subscription reward and the group are sent once, and a restart remembers them', async () => {
  const { game, mgrGame } = await inGame();
  // Null is ignored, while 0 is a valid index; the second 0 equals the stored one and sends
  // nothing.
  for (const index of [null, 0, 0]) {
    mgrGame.setJoinGroupIndex(index);
    mgrGame.obtainSubscribe();
    game.host.advance(1);
  }
  expect(game.sent.filter((cmd) => /subscribe|group/.test(cmd))).toEqual([
    'game_obtain_subscribe',
    'set_join_group_index',
  ]);
  await game.restart();
  const again = (await import('./mgrGame')).mgrGame;
  game.enter();
  expect([again.isObtainedSubscribe(), again.getJoinGroupIndex(), again.getUserId()]).toEqual([
    true,
    0,
    'player',
  ]);
});

test("the host's feed is offered once a day, and not to one who has it", async () => {
  const { game, mgrGame } = await inGame({ channel: 'douyin' });
  const offers = () => {
    const before = game.sdk.requests.length;
    mgrGame.tryRequestChannelFeedSubscribe();
    game.host.advance(1);
    return game.sdk.requests.slice(before).filter(({ cmd }) => cmd.includes('FeedSubscribe')).length;
  };
  // The first offer makes two requests, the status check and the offer itself; the second stops at
  // the stored day.
  expect([offers(), offers()]).toEqual([2, 0]);
  game.host.clock.now += 86400_000;
  game.sdk.answers['/c/checkChannelFeedSubscribeStatus'] = () => ({ code: 1, status: 1 });
  // Status 1 ends after the check and stores no day, so the next call checks again.
  expect([offers(), offers()]).toEqual([1, 1]);
});

test("another player's head is his chosen one, or a web address that he has uploaded", async () => {
  const { mgrGame } = await inGame();
  const uploaded = (avatarUrl: string) => Object.assign(mgrGame, { avatarUrl }).packRoleFriendInfo().headIcon;
  const web = 'https://heads.test/甲?>>>';
  expect([
    mgrGame.getShowUploadHeadUrl(uploaded(web), 'touxiang_1000'),
    mgrGame.getShowUploadHeadUrl(uploaded(web)),
    mgrGame.getShowUploadHeadUrl(uploaded(web), 'touxiang_1'),
    mgrGame.getShowUploadHeadUrl(uploaded('ui://base/frame')),
  ]).toEqual([web, web, '2d/icon/header/touxiang_1', '2d/icon/header/touxiang_999']);
});

test("ending a trial never deletes the player's own role", async () => {
  const { game, mgrGame, mgrAccount } = await inGame();
  // With a single role deleteRole would refuse before sending anything, and the check below would
  // prove nothing.
  game.answerOf((done) => mgrAccount.createRole(undefined, done));
  mgrGame.resetHuoKeData();
  game.host.advance(1);
  expect(game.sent).not.toContain('account_delete_role');
});
