/*
 * Runs the postbox inside a booted game with a fake mail host whose answers the tests send over
 * the message bus themselves. The tests cover the limits and the waiting list, damaged mails,
 * configured posts with the fetch gap, and sending. `bringUp` prepares one running game and is
 * called again after a restart to see what the record has kept.
 */
import { expect, test, vi } from 'vitest';
import { bootGame, type Game, RETURNING } from '../../../tests/support/bootGame';
import { sleepUntil } from '../../../tests/support/rewards';
import { type PostBase, SDK_GET_USER_EMAIL_RESULT, SDK_SEND_EMAIL_TO_USER_RESULT } from './posts';

/**
 * Complete except for the sender, the time and the items, which `doSendPost` fills in and `mailOf`
 * adds for incoming mails.
 */
const DRAFT = { type1: 1, type2: 1, receiveUserId: 'friend', titleId: 1, contentId: 2 };

/**
 * The send time is 5 because 0 would count as a missing field and the post would be refused.
 */
const mailOf = (more: Partial<PostBase> = {}) => ({
  content: JSON.stringify({ ...DRAFT, sendTime: 5, sendUserId: 'friend', items: [], ...more }),
});
const mails = (count: number) => Array.from({ length: count }, () => mailOf());

/**
 * Calls `onLoad` itself, because the game does not start the postbox. The user id contains an `&`,
 * so a test can see that it is encoded for the fetch.
 */
async function bringUp(game: Game) {
  game.enter();
  const { mgrPostbox: box } = await import('./mgrPostbox');
  const { MsgHandler } = await import('../../core/bus/MsgHandler');
  const { ChannelManager } = await import('../../channel/ChannelManager');
  ChannelManager.channelInfo.uuid = 'me&you';
  const host = { sendEmailToUser: vi.fn(), getUserEmail: vi.fn() };
  box.mailService = host;
  box.onLoad();
  const deliver = (emailData: unknown[]) =>
    MsgHandler.sendMsg(SDK_GET_USER_EMAIL_RESULT, { code: 1, emailData });
  // Answers the latest send by repeating its `userData`. Called twice, it gives the same serial
  // twice.
  const answerSend = (code: number) =>
    MsgHandler.sendMsg(SDK_SEND_EMAIL_TO_USER_RESULT, {
      code,
      userData: host.sendEmailToUser.mock.lastCall![0].userData,
    });
  return { game, box, host, deliver, answerSend };
}

const start = async () => bringUp(await bootGame({ role: RETURNING, now: new Date(2024, 2, 31).getTime() }));

test('mails beyond the limit wait over a restart, and the oldest looked posts make room', async () => {
  const first = await start();
  // 100 of the 120 mails come in and 20 wait.
  first.deliver(mails(120));
  expect([first.box.getPostArrNew().length, first.box.getRedPointNum()]).toEqual([100, 100]);
  first.game.host.advance(1);
  await first.game.restart();

  const { game, box } = await bringUp(first.game);
  // Looking at 7 lets one waiting mail in as 101, and deleting 8 lets in 102, so 18 still wait.
  // These uids also show that the highest one was found again after the restart.
  expect([box.doLookPost(7), box.doLookPost(7)]).toEqual([true, false]);
  box.doDeletePost(8);
  expect([box.getPostArrNew().length, box.waitingMails.length, box.getPostArrNew().at(-1)]).toEqual([
    100, 18, 102,
  ]);
  // Time moves on so that post 7 has the oldest look time. The 100 looks that follow make 101
  // looked posts, and 7 is the one to go. The 18 waiting mails come in along the way.
  game.host.advance(1);
  for (const uid of box.getPostArrNew()) box.doLookPost(uid);
  expect([box.getPostArrLooked().length, box.getPostInfoByUid(7)]).toEqual([100, undefined]);

  // 50 of the 51 get a star and the last is refused. `deleteAllPost` then removes the looked posts
  // without a star and leaves the 18 unread ones.
  for (const uid of box.getPostArrLooked().slice(0, 51)) box.doClickStarPost(uid, true);
  box.deleteAllPost();
  expect([game.tips.at(-1), box.getPostUuids(true).length, box.getPostUuids(false).length]).toEqual([
    '已达星标邮件上限',
    50,
    18,
  ]);
});

test('a bad mail costs no other, and a post with an unknown item goes at the next load', async () => {
  const { game, box, deliver } = await start();
  // None of these seven uses a uid: three fall at the title check, the other four when the content
  // is read.
  const bad = [
    null,
    { content: '{' },
    { content: 'null' },
    { ...mailOf(), title: '{' },
    { ...mailOf(), title: '{"type":3}' },
    mailOf({ titleId: 0 }),
    mailOf({ items: [null] as never }),
  ];
  const gift = (itemId: string) => mailOf({ items: [{ itemId, amount: 1 }] });
  deliver([...bad, { ...gift('1'), title: '{"type":0}' }, gift('nothing')]);
  expect(box.getPostArrNew()).toEqual([1, 2]);
  // Loading again drops post 2, whose item is unknown. Post 1 stays unread after the look, because
  // its item has not been taken.
  box.onLoad();
  box.doLookPost(1);
  expect(box.getPostArrNew()).toEqual([1]);
  box.takeAllPost();
  box.takeAllPost();
  expect([box.getPostArrLooked(), game.tips, game.errors]).toEqual([[1], ['暂无可领取的邮件！'], []]);
});

test('a configured post comes once within its window, and the host is asked once a minute at most', async () => {
  const { game, box, host } = await start();
  box.tryUpdate();
  expect(box.getPostArrNew()).toEqual([]);
  // The first update came before the window opened. By now more than a minute has passed, so the
  // next update fetches a second time and adds the post, and the one after it does neither.
  sleepUntil(game, new Date(2024, 3, 1).getTime());
  box.tryUpdate();
  box.tryUpdate();
  expect(Object.values(box.getAllPostInfos())).toMatchObject([
    { base: { receiveUserId: 'me&you', items: [{ itemId: '1', amount: 20 }] } },
  ]);
  expect(host.getUserEmail.mock.calls.map(([{ userId }]) => userId)).toEqual(['me%26you', 'me%26you']);
  box.doAboutOpenDialog();
  expect(box.getRedPointNum()).toBe(0);
});

test('a post is checked, waits for the one before, and calls back once, even if that throws', async () => {
  const { game, box, host, answerSend } = await start();
  const faults = [
    { receiveUserId: 'me&you' },
    { items: [{ itemId: 'nothing', amount: 1 }] },
    { titleId: 0 },
    { contentId: 0 },
    { receiveUserId: '' },
  ];
  // Five faults give four tips, since the unknown item is refused silently.
  for (const fault of faults) box.doSendPost({ ...DRAFT, ...fault }, true);
  expect(game.tips.splice(0)).toEqual([
    '不能给自己寄件',
    '请填写称呼',
    '请填写正文内容',
    '请完整填写邮政编码',
  ]);

  const sent = vi.fn(() => {
    throw new Error('of the caller');
  });
  // The first call reaches the host and the second is turned away while that one waits. After the
  // answer a third gets through, although the callback threw, so the host sees two sends.
  box.doSendPost(DRAFT, true, sent);
  box.doSendPost(DRAFT, true, sent);
  answerSend(1);
  answerSend(1);
  box.doSendPost(DRAFT, true, sent);
  answerSend(0);
  expect([sent.mock.calls.length, host.sendEmailToUser.mock.calls.length]).toEqual([1, 2]);
  expect(game.tips).toEqual([
    '正在等待上封邮件的发送结果中，请稍后再试！',
    '当前服务器未开启或网络连接已断开，请稍后再试！',
  ]);
  const [{ content, userIds }] = host.sendEmailToUser.mock.calls[0];
  expect([JSON.parse(content), userIds]).toMatchObject([
    { ...DRAFT, sendUserId: 'me&you', items: [] },
    ['friend'],
  ]);
});
