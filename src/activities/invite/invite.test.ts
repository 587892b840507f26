/*
 * Plays one share through the booted game: two goals start with some progress, the invite button
 * is tapped, and the rows, the mail and the tips are checked afterwards.
 */
import { expect, test } from 'vitest';
import { tapThrough } from '../../../tests/support/accountTaps';
import { bootGame, RETURNING } from '../../../tests/support/bootGame';
import { openPanel } from '../../../tests/support/openPanel';

test('a share moves the goals, and one that is reached goes to the top and is paid by mail', async () => {
  const running = (taskId: string, curProgress: number) => ({ [taskId]: { taskId, state: 2, curProgress } });
  // The second goal is one short of its 30, so a single share completes it while the first only
  // goes from 4 to 5. The third has no record and reads 0/3.
  const baseTaskInfos = { ...running('invite_2', 4), ...running('invite_3', 29) };
  const game = await bootGame({ channel: 'weixin', role: { ...RETURNING, mgrBaseTask: { baseTaskInfos } } });
  game.enter();
  await openPanel(game, 'PanelInviteReward');
  const row = (i: number, child: string) => `PanelInviteReward.listItems.children.${i}.${child}`;
  const progress = () => [0, 1, 2].flatMap((i) => game.screen.textsOf(row(i, 'labelProgress')));
  expect(progress()).toEqual(['4/10', '29/30', '0/3']);

  tapThrough(game, row(0, 'buttonInvite'));
  // The first row reads 4/10 until then, so this wait also proves that the completed goal has
  // moved up.
  game.until(() => progress()[0] === '30/30');
  expect(progress()).toEqual(['30/30', '5/10', '0/3']);
  tapThrough(game, row(0, 'buttonObtained'));
  const { mgrEmail } = await import('../../social/mail/mgrEmail');
  expect(mgrEmail.getEmails()[0]).toMatchObject({ attachments: [{ itemId: '2', amount: 30000 }] });
  expect([game.tips.at(-1), game.errors]).toEqual(['已领取!', []]);
});
