/*
 * Drives the developer tools through a simulated game: key chords, menu entries by name, clipboard
 * texts and battles. Each test logs in through asDeveloper before it imports any manager, then
 * advances the host's time so that delayed work can finish before the results are read.
 */
import { expect, test, vi } from 'vitest';
import { asDeveloper } from '../../tests/support/Developer';

test.each([
  { account: 'veteran-gm', bDeveloper: true },
  { account: 'veteran', bDeveloper: false },
])(
  'host and server agree on $account: the menu, the guides and the commands',
  async ({ account, bDeveloper }) => {
    const dev = await asDeveloper({ account });
    const { mgrItems } = await import('../items/mgrItems');
    const { mgrPet } = await import('../pets/mgrPet');
    const { GuideManager } = await import('../ui/feedback/GuideManager');
    const marked = vi.spyOn(GuideManager, 'manualMarkComplete');
    await dev.chord('CTRL_LEFT', 'KEY_G');
    await dev.chord('CTRL_LEFT', 'KEY_E');
    // The link takes only so many commands in a second, and the main screen has just sent its own.
    dev.game.host.advance(3);
    const [bAdded] = dev.game.answerOf((done) => mgrItems.debugAddItems([{ itemId: '2', amount: 1 }], done));
    mgrPet.debugAddMaxStraPet('pet_1', 5, 1);
    dev.game.host.advance(1);
    // Every item is phrased to be true for a developer and false for a player, so one flag
    // describes the whole list. For the player the last item means that the server did log its
    // refusal.
    expect([
      dev.game.screen.panels().includes('PanelPickerBig'),
      marked.mock.calls.length > 0,
      bAdded,
      dev.game.tips.includes('获得宠物成功'),
      !dev.game.serverLog.includes('item_add_for_client is for developers only'),
    ]).toEqual(Array(5).fill(bDeveloper));
  },
);

test('every key but the left modifiers becomes one message, however often the managers have loaded', async () => {
  const dev = await asDeveloper({ account: 'veteran' });
  const { MsgHandler } = await import('../core/bus/MsgHandler');
  // An extra load on top of the login's own. If it added a second set of key listeners, each key
  // would be heard twice.
  (await import('./mgrDebug')).mgrDebug.onLoad();
  const heard: string[] = [];
  MsgHandler.registerListeners(null, {
    MSG_DEBUG_KEY_DOWN: (key) => heard.push(key),
    MSG_DEBUG_KEY_UP: (key) => heard.push(`^${key}`),
  });
  for (const keys of [
    ['SHIFT_LEFT', 'CTRL_LEFT', 'KEY_A'],
    ['ALT_LEFT'],
    ['CTRL_RIGHT', 'DIGIT_1'],
    ['NUM_PLUS'],
  ])
    await dev.chord(...keys);
  // The left modifiers leave no entry of their own, so ALT_LEFT alone is absent. The release still
  // carries "ctrl+shift+", because the letter comes up before the modifiers. CTRL_RIGHT counts as
  // an ordinary key and keeps its full name.
  expect(heard.join(' ')).toBe('ctrl+shift+a ^ctrl+shift+a CTRL_RIGHT 1 ^1 ^CTRL_RIGHT plus ^plus');
});

test('a moved clock begins a new day on the server', async () => {
  const days: number[] = [];
  const dev = await asDeveloper({
    commands: { item_get_for_client: (call) => void days.push(call.roleStorage.lastDay) as never },
  });
  const { mgrItems } = await import('../items/mgrItems');
  for (const name of ['重置服务器时间', '服务器天+1', '服务器天+1', '重置服务器时间']) {
    await dev.run(name);
    mgrItems.getItemsFromServer('2');
    dev.game.host.advance(2);
  }
  // Days are compared with the first one, so the result does not depend on today's date: reset 0,
  // one step 1, two steps 2, reset 0 again.
  expect(days.map((day) => day - days[0])).toEqual([0, 1, 2, 0]);
});

// 'junk' is not JSON and 'null' is JSON but no object, and both end in the same tip. The third
// text is an object and ends in a different one.
test.each([
  { text: 'junk', tip: 'debugImportRecord失败,尝试debugImportRecord_onRecordJson' },
  { text: 'null', tip: 'debugImportRecord失败,尝试debugImportRecord_onRecordJson' },
  {
    text: '{"account":{"mgrAccount":{"curRoleId":1,"roleList":[{"id":1,"type":0}]}}}',
    tip: '导入onGameSave数据失败',
  },
])('the clipboard text $text imports nothing', async ({ text, tip }) => {
  const dev = await asDeveloper();
  dev.game.sdk.clipboard = text;
  await dev.run('导入存档');
  dev.game.host.advance(1);
  expect([dev.game.tips.at(-1), dev.game.errors]).toEqual([tip, []]);
});

test('in a battle no role is created, and an import ends it so that the next can start', async () => {
  const dev = await asDeveloper();
  const { game } = dev;
  await dev.run('导出存档');
  await dev.run('测试2');
  game.untilPanels('PanelGame');
  await dev.run('创建角色');
  // The refusal must come before any request: the tip is shown and the command was never sent.
  expect([game.tips.at(-1), game.sent.includes('account_create_role')]).toEqual(['请先退出战斗', false]);
  await dev.run('导入存档');
  game.untilPanels('PanelMain');
  await dev.run('测试2');
  game.untilPanels('PanelGame');
  expect(game.errors).toEqual([]);
});
