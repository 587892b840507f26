/*
 * Drives the player's card, the settings and the tap code through a booted game, and checks what
 * is shown, what is granted and what outlasts a restart. Most tests start from onPlayerCard, which
 * boots the game and leaves the card open. Host and server are made to refuse through their
 * troubles, and game modules are imported only once the game has been booted.
 */
import { expect, test, vi } from 'vitest';
import { NOTICES } from '../../../stand-ins/host-sdk/login';
import { tapBeside, tapRow, tapThrough } from '../../../tests/support/accountTaps';
import { bootGame, type GameOptions, RETURNING } from '../../../tests/support/bootGame';
import { openPanel } from '../../../tests/support/openPanel';

async function onPlayerCard(options: GameOptions = {}) {
  // The options are spread last, so a role given by a test replaces this one whole and is not
  // merged with it.
  const game = await bootGame({
    role: { ...RETURNING, mgrRole: { level: 35, awakeningLevel: 1 } },
    ...options,
  });
  game.enter();
  await openPanel(game, 'PanelPlayerInfo');
  return game;
}

test("the card names the player, copies his id and leads to the host's notices", async () => {
  const game = await onPlayerCard();
  expect(game.screen.textsOf('PanelPlayerInfo')).toEqual(
    expect.arrayContaining(['玩家player', '1觉35级', 'UID:player', '青石古道']),
  );
  // The host has no notices yet, so the second tap must leave the card on top.
  tapThrough(game, 'PanelPlayerInfo.buttonCopy', 'PanelPlayerInfo.buttonAnnouncement');
  expect([game.sdk.clipboard, game.screen.panels().at(-1)]).toEqual(['player', 'PanelPlayerInfo']);

  game.sdk.notices = NOTICES;
  tapThrough(game, 'PanelPlayerInfo.buttonAnnouncement');
  expect(game.screen.textsOf('PanelAnnounceMent.listTitles')[0]).toBe('开服公告');
  // The index counts from zero, so this is the third notice.
  tapRow(game, 'PanelAnnounceMent.listTitles', 'index', 2);
  expect(game.screen.textsOf('PanelAnnounceMent.labelContent')).toEqual([NOTICES[2].content]);
  tapBeside(game);
  // Opened directly, the panel gets none of the notices that the card hands over, and has to stay
  // empty without an error.
  await openPanel(game, 'PanelAnnounceMent');
  expect([game.screen.textsOf('PanelAnnounceMent.labelTitle'), game.errors]).toEqual([[], []]);
});

test('the reward for name and picture stays on offer until the server has given it', async () => {
  const game = await onPlayerCard({ channel: 'douyin' });
  const { mgrItems } = await import('../../items/mgrItems');
  const before = mgrItems.getItemAmount('1');
  const isOffered = () => !!game.screen.placeOf('PanelPlayerInfo.nodeUserInfoReward');
  // Each refusal holds for one call, which makes three stages: the host refuses, then the server
  // refuses the reward, then both agree.
  game.sdk.troubles.set('/c/getUserInfoMsg', { refuse: true, times: 1 });
  tapThrough(game, 'PanelPlayerInfo.buttonGetUserInfo');
  expect(game.screen.panels().at(-1)).toBe('PanelUserInfoGuide');
  tapBeside(game);

  game.server.troubles.set('get_user_info_reward', { refuse: true, times: 1 });
  tapThrough(game, 'PanelPlayerInfo.buttonGetUserInfo');
  // The host has told the name by now, so the label changes, but the offer stands because the
  // server has not paid.
  expect([isOffered(), game.screen.textsOf('PanelPlayerInfo.labelName')]).toEqual([true, ['player']]);
  tapThrough(game, 'PanelPlayerInfo.buttonGetUserInfo');
  // One payment of 100 in all: the two refused attempts must have added nothing.
  expect([isOffered(), mgrItems.getItemAmount('1')]).toEqual([false, before + 100]);
});

test.each([
  { channel: undefined, bOffered: true },
  { channel: 'oppo', bOffered: false },
] as const)(
  'on the channel $channel name and picture are offered: $bOffered',
  async ({ channel, bOffered }) => {
    const game = await onPlayerCard({ channel });
    const { mgrGame } = await import('../mgrGame');
    // Where the channel does not tell name and picture the button is hidden and cannot be tapped;
    // the mark then has to stay unset.
    if (game.screen.placeOf('PanelPlayerInfo.buttonGetUserInfo'))
      tapThrough(game, 'PanelPlayerInfo.buttonGetUserInfo');
    expect(mgrGame.isClickAuth()).toBe(bOffered);
  },
);

test('volumes and switches take effect at once and stay over a restart', async () => {
  const game = await onPlayerCard({ channel: 'douyin' });
  tapThrough(game, 'PanelPlayerInfo.buttonSetting');
  tapThrough(game, 'PanelSetting.buttonScreenRecording', 'PanelSetting.buttonDisableAutoRelease');
  for (const [slider, by] of [
    ['comMusic', 140],
    ['comSound', 400],
  ] as const) {
    // The handle is looked up for each slider just before its drag. The drag of 140 has to leave
    // the music at 50%, and that of 400 the effects at 0%.
    const { x, y } = game.screen.placeOf(`PanelSetting.${slider}.nodeHandle`)!;
    game.host.touch('start', x, y);
    game.host.touch('move', x - by, y);
    game.host.touch('end', x - by, y);
  }
  // Gives the requested flush time to run before the restart.
  game.host.advance(1);
  expect((await import('../../ui/views/FguiViewBase')).FguiViewBase.bRealAutoReleaseGUIPackage).toBe(true);

  await game.restart();
  game.enter();
  await openPanel(game, 'PanelSetting');
  const pageOf = (name: string) =>
    (game.screen.objectAt(`PanelSetting.${name}`) as any).getController('onClick').selectedPage;
  expect(game.screen.textsOf('PanelSetting').filter((text) => text.endsWith('%'))).toEqual(['50%', '0%']);
  // The taps turned the two switches opposite ways: recording was on and is now off, automatic
  // release was off and is now on.
  expect([pageOf('buttonScreenRecording'), pageOf('buttonDisableAutoRelease')]).toEqual([
    'notPitch',
    'onPitch',
  ]);
});

// The last row is the right code with a 1 in front. All taps are compared as one text, so the
// correct ending does not help.
test.each([
  { name: 'shows a player the statistics', taps: '22212212', bDeveloper: false, calls: [1, 0] },
  { name: 'opens the menu for a developer', taps: '22212212', bDeveloper: true, calls: [0, 1] },
  { name: 'is spoilt by a wrong first tap', taps: '122212212', bDeveloper: true, calls: [0, 0] },
])('the tap code $name', async ({ taps, bDeveloper, calls }) => {
  const game = await onPlayerCard();
  const statistics = vi.spyOn((await import('../../platform/engine/hostPage')).hostPage, 'showStatistics');
  const { mgrDebug } = await import('../../developer/mgrDebug');
  // The menu is replaced by a stub, whereas the statistics are only watched and still run.
  const showDebugEnters = vi.spyOn(mgrDebug, 'showDebugEnters').mockReturnValue();
  (await import('../../channel/ChannelManager')).ChannelManager.bDebugWhiteUser = bDeveloper;
  tapThrough(game, ...[...taps].map((digit) => `PanelPlayerInfo.button${digit === '1' ? 'Music' : 'Sound'}`));
  expect([statistics.mock.calls.length, showDebugEnters.mock.calls.length]).toEqual(calls);
});

test('a new announcement of the tables may pop once for each account', async () => {
  const game = await onPlayerCard();
  // Imports at each call, so the question after the restart goes to the module as it is then.
  const mayPop = async () =>
    (await import('../notices/mgrAnnouncement')).mgrAnnouncement.canPopAnnouncement();
  // This first yes has to be remembered in storage, since the same account is told no after the
  // restart.
  expect(await mayPop()).toBe(true);
  game.host.advance(1);
  await game.restart();
  game.enter();
  expect(await mayPop()).toBe(false);
});
