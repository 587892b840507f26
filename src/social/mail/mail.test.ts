/*
 * Plays the mail feature through a booted game: panels are tapped by path, then texts, tips, items
 * and mgrEmail's records are compared. The first test follows reading, taking and deleting, the
 * second covers mails for one role and unusual attachments, and the third moves the clock to the
 * end of a mail's life. Each starts its own game at the same fixed time, so dates and times left
 * can be compared exactly.
 */
import { expect, test } from 'vitest';
import { tapThrough } from '../../../tests/support/accountTaps';
import { bootGame, RETURNING } from '../../../tests/support/bootGame';
import { closeGotItems, sleepUntil } from '../../../tests/support/rewards';
import { samplePiece } from '../../../tests/support/samplePieces';

/**
 * Months count from 0, so this is 7 March. The single digits in 9:05:03 show that the label pads
 * them.
 */
const NOW = new Date(2024, 2, 7, 9, 5, 3).getTime();
const HOUR_MS = 3_600_000;
const row = (i: number): string => `PanelEmail.listItems.children.${i}`;

async function start(account: string) {
  const game = await bootGame({ account, role: RETURNING, now: NOW });
  game.enter();
  return { game, ...(await import('./mgrEmail')) };
}

test('mail is read, taken and deleted by taps; what is unread or untaken survives "delete all"', async () => {
  const { game, mgrEmail } = await start('veteran');
  const titles = () => mgrEmail.getEmails().map(({ title }) => title);
  // Nothing has been read yet, so this first "delete all" must refuse, which is the first of the
  // tips below.
  tapThrough(game, 'PanelMain.buttonEmail', 'PanelEmail.buttonOneKeyDelete');
  expect(game.screen.textsOf(row(0))).toEqual(['维护补偿', '2024/3/7  09:05:03', '剩余时间:7天']);
  tapThrough(game, row(0));
  expect(game.screen.textsOf('PanelEmailDetail.labelSendTime')).toEqual(['2024/3/7  09:05:03']);
  tapThrough(game, 'PanelEmailDetail.buttonObtain');
  expect(closeGotItems(game)).toEqual({ 1: 100, 3: 30, 101: 10, pet_2: 1 });
  tapThrough(game, 'PanelEmailDetail.buttonDelete');
  // With both remaining mails read, only the untaken rewards can keep one of them from the next
  // "delete all".
  for (const i of [0, 1]) tapThrough(game, row(i), 'PanelEmailDetail.buttonClose');
  tapThrough(game, 'PanelEmail.buttonOneKeyDelete');
  expect([titles(), mgrEmail.getRedPointAmount()]).toEqual([['欢迎来到营地'], 1]);

  tapThrough(game, 'PanelEmail.buttonOneKeyGet');
  expect(closeGotItems(game)).toEqual({ 1: 50, 2: 500 });
  // Everything has been taken by now, so this tap brings the last tip and no items.
  tapThrough(game, 'PanelEmail.buttonOneKeyGet');
  expect(game.tips).toEqual([
    '没有邮件可以删除!',
    '删除邮件成功!',
    '领取所有邮件奖励成功!',
    '没有可领取的邮件奖励!',
  ]);
  expect([mgrEmail.getRedPointAmount(), game.errors]).toEqual([0, []]);
});

test('a mail for another role is neither shown nor handed out; text is never markup; a pet and a card arrive whole', async () => {
  const { game, mgrEmail } = await start('gm');
  const { mgrPayShop } = await import('../../shop/pay/mgrPayShop');
  // The roleId is text here, and isForRole compares as text, so "2" and 2 name the same role.
  mgrEmail.debugAddEmail('他人的', '', [{ itemId: '1', amount: 999 }], '{"roleId":"2"}');
  mgrEmail.testDebugAddEmail('pet_1', 3);
  mgrEmail.debugAddEmail('[color=#ff0000]月卡', '', [{ itemId: 'pay_2', amount: 1 }]);
  game.until(() => mgrEmail.emails.length === 4);
  // The newest mail comes first, so the first of the three added stands at index 2.
  const foreign = mgrEmail.emails[2].id;
  // The request itself succeeds, but the mail comes back as invalid and brings no items.
  expect(game.answerOf((done) => mgrEmail.obtainEmailAttachment([foreign], done))).toEqual([
    true,
    [foreign],
    [],
  ]);

  tapThrough(game, 'PanelMain.buttonEmail');
  expect(game.screen.objectAt(`${row(0)}.labelTitle`)).toMatchObject({
    text: '[color=#ff0000]月卡',
    ubbEnabled: false,
  });
  tapThrough(game, 'PanelEmail.buttonOneKeyGet');
  // Item 1 comes to 50, so the 999 from the other role's mail are not in it.
  expect(closeGotItems(game)).toEqual({ 1: 50, 2: 500, pet_1: 1, pay_2: 1 });
  expect([game.tips.includes('月卡已自动使用!'), mgrPayShop.isMonthCardVaild()]).toEqual([true, true]);

  // A piece can be looked at before it is taken.
  mgrEmail.debugAddEmail('神兵', '', [samplePiece(7)]);
  game.until(() => mgrEmail.emails[0].title === '神兵');
  tapThrough(game, row(0), 'PanelEmailDetail.listRewards.children.0');
  expect(game.screen.panels().at(-1)).toBe('PanelEquipmentDetail');
});

test('a mail runs out after seven days, and a refused claim leaves it as it was', async () => {
  const { game, mgrEmail } = await start('gm');
  tapThrough(game, 'PanelMain.buttonEmail');
  // The end of the week brings newer ones.
  const [{ id }] = mgrEmail.emails;
  const itsRow = (): string => row(mgrEmail.emails.findIndex((email) => email.id === id));
  const left = (): string => game.screen.textsOf(`${itsRow()}.labelTimeLeft`)[0];
  // After 132 hours a day and a half is left, which the label rounds up to 2 days.
  sleepUntil(game, NOW + 132 * HOUR_MS);
  expect(left()).toBe('剩余时间:2天');
  // After 144 hours just under a day is left, and the label changes from days to a clock. The
  // pattern leaves the last digit of the seconds open.
  sleepUntil(game, NOW + 144 * HOUR_MS);
  expect(left()).toMatch(/^剩余时间:23:59:5/);
  // Refuses one claim only, so the later tap on the same button gets a real answer.
  game.server.troubles.set('obtain_email_reward', { refuse: true, times: 1 });
  tapThrough(game, itsRow(), 'PanelEmailDetail.buttonObtain');
  expect(mgrEmail.findEmail(id)?.bObtained).toBe(false);

  // 168 hours are the full seven days, so the time left is no longer above 0.
  sleepUntil(game, NOW + 168 * HOUR_MS);
  expect(left()).toBe('已过期');
  // The detail panel is still open from the refused claim. This time the answer names the mail as
  // invalid, which closes the panel and leaves the list on top.
  tapThrough(game, 'PanelEmailDetail.buttonObtain');
  expect([game.tips.at(-1), game.screen.panels().at(-1), mgrEmail.findEmail(id)]).toEqual([
    '领取邮件奖励失败，邮件已失效!',
    'PanelEmail',
    undefined,
  ]);
  mgrEmail.debugAddEmail('新的', '', []);
  game.until(() => mgrEmail.emails[0]?.title === '新的');
  // A push with a new mail must not bring the expired one back.
  expect(mgrEmail.findEmail(id)).toBeUndefined();
});
