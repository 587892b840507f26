/*
 * Plays the tower's two-player rooms from end to end: the game's own panels and socket code talk
 * to a test room server, at which a bare peer speaks for the second player. Each test starts with
 * inTower(), which brings the veteran to the tower's screen, and then mixes taps, the peer's
 * messages and steps of the host's clock. What counts is what a player would notice, such as
 * panels, texts, tips and the battle's outcome, along with the sockets and requests behind them.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test, vi } from 'vitest';
import type { RoomPeer } from '../../../../stand-ins/room-server/RoomServer';
import type { GameOptions } from '../../../../tests/support/bootGame';
import { enterAsVeteran, FEEBLE, MIGHTY, press, takeSettlement } from '../../../../tests/support/modeGame';
import { openRooms } from '../../../../tests/support/openRooms';
import { DETECTION_GROUP, ITEM_ID } from '../../../config/Const';

/**
 * The number that a fresh server gives to its first room; the second becomes 100002.
 */
const ROOM_ID = '100001';
/**
 * The order of the keys matters, as one test compares this string with the query that
 * doClickInvite builds. Level 2 is also the floor for which the veteran's own room is made.
 */
const INVITATION = JSON.stringify({ bRoomShare: true, roomId: ROOM_ID, level: 2 });
const TOWER = ['PanelMain', 'PanelTeamStage'];

/** The veteran on the tower's screen, with a room server behind his sockets and a second player at it. */
async function inTower(attributes: object = MIGHTY, options: GameOptions = {}) {
  const game = await enterAsVeteran(attributes, options);
  const rooms = openRooms(game);
  const card = (await import('../../../login/mgrGame')).mgrGame.packRoleFriendInfo();
  // The second player is mighty even where the veteran is feeble, so that a battle can be won by
  // the friend alone.
  Object.assign(card.batchData.baseData, MIGHTY);
  game.server.login('other');
  // What the server sends to this peer is dropped. Tests may replace his userData before he enters
  // a room.
  const other: RoomPeer = { userId: 'other_1', userData: JSON.stringify(card), send() {} };
  const otherSays = (message: object): void => {
    rooms.receive(other, JSON.stringify(message));
    // Gives the veteran's side time to take in the message before the test goes on.
    game.host.advance(0.2);
  };
  // Digits add to those already typed, so successive calls continue one number until the keypad is
  // full.
  const dial = (digits: string) =>
    press(game, ...[...digits].map((digit) => `PanelTeamNum.buttonNum${digit}`), 'PanelTeamNum.buttonJoin');
  // A link followed while the game is already running, unlike tellLaunch, which reports the link
  // that started it.
  const followLink = (): void => {
    game.sdk.tell('/c/onShareLaunchResult', { query: INVITATION });
    game.host.advance(1);
  };
  /** The host tells, late or again, by which link the player has come. */
  const tellLaunch = (shareQuery = INVITATION): void => {
    game.sdk.tell('/c/channelInfoResult', { copInfo: '{}', shareQuery });
    game.host.advance(1);
  };
  const friendInBattle = () => {
    // The battle must be on screen before its controller can be asked. The result is undefined
    // when the veteran fights alone.
    game.untilPanels('PanelGame');
    game.host.advance(2);
    return (game.screen.objectAt('PanelGame') as any).gameController.roleFriend;
  };
  const { mgrNetworkWebSocket: link } = await import('../../../net/mgrNetworkWebSocket');
  press(game, 'PanelMain.buttonTeam');
  return { game, rooms, card, other, otherSays, dial, followLink, tellLaunch, friendInBattle, link };
}

test('a helper joins by number and falls; the owner’s hero wins for him, and the help is paid and recorded', async () => {
  const { game, otherSays, dial, friendInBattle } = await inTower(FEEBLE);
  // Here the peer is the owner and the veteran the helper, which is the reverse of most rooms made
  // by buttonTeam.
  otherSays({ type: 'createRoom', roomData: JSON.stringify({ level: 3, bFirst: true }) });
  press(game, 'PanelTeamStage.buttonNum');
  // Five digits are refused by the keypad itself, before any connection is tried.
  dial('10000');
  // Completes the number to 100009, a room that does not exist. The failed join disconnects, so
  // the next attempt is allowed.
  dial('9');
  expect(game.tips).toEqual(['请输入6位房间号', '房间不存在']);
  // With six digits typed, the 1 replaces the 9 and gives 100001.
  dial('1');
  game.untilPanels(...TOWER, 'PanelInviteRoom');
  expect(game.screen.textsOf('PanelInviteRoom')).toEqual(expect.arrayContaining([ROOM_ID, '第3层', '房主']));

  game.tap('PanelInviteRoom.buttonStart');
  expect(friendInBattle()).toBeTruthy();
  // The sum below is 20 for the help, 30 for the owner's first win and 39 for the floor, whose 30
  // are raised by 30%: 89 in all.
  const { bWin, rewards } = takeSettlement(game);
  // The rewards for the help, for the owner's first win, and the floor's 30 with the bonus of three helps.
  expect([bWin, rewards[ITEM_ID.GOD_DEMON]]).toEqual([true, 20 + 30 + 39]);
  expect([game.serverLog, game.errors]).toEqual([[expect.stringMatching(/won.*Both sides/)], []]);
  press(game, 'PanelTeamStage.buttonReturn');
  // The record names the owner, since helpInfoOf describes the other member to the one who helped.
  expect(game.screen.textsOf('PanelTeamHelp')).toEqual(
    expect.arrayContaining(['玩家other_1', '第3层', '30%']),
  );
});

// The first two cases leave readRoom without an `other`; the rest pass it and are turned down in
// friendOf. Either way no friend is handed to the battle.
test.each<{ name: string; spoil: (card: any) => unknown }>([
  { name: 'no JSON', spoil: () => '{"nickName' },
  { name: 'a floor that he has not unlocked', spoil: (card) => ({ ...card, teamUnlockLvs: [1] }) },
  { name: 'an unknown profession', spoil: (card) => ({ ...card, profession: '__proto__' }) },
  {
    name: 'attributes that are no numbers',
    // HP is a valid 1 and the empty entry list is allowed, so ATTACK alone makes this card fail.
    spoil: (card) => ({ ...card, batchData: { baseData: { HP: 1, ATTACK: {} }, entryIds: [] } }),
  },
  {
    name: 'an unknown entry',
    spoil: (card) => ({ ...card, batchData: { ...card.batchData, entryIds: ['x'] } }),
  },
  {
    name: 'a skill of a boss',
    // An entry is measured against heroEntryIds, so the name of a boss's skill is refused just
    // like the made-up one above.
    spoil: (card) => ({ ...card, batchData: { ...card.batchData, entryIds: ['SkillWBossAtk2'] } }),
  },
])('a member with $name costs the owner a tip, and he fights alone', async ({ spoil }) => {
  const { game, card, other, otherSays, friendInBattle } = await inTower();
  const spoilt = spoil(card);
  // A string is sent as it stands, since stringifying it would turn the broken JSON into valid
  // JSON.
  other.userData = typeof spoilt === 'string' ? spoilt : JSON.stringify(spoilt);
  press(game, 'PanelTeamStage.buttonTeam');
  otherSays({ type: 'joinRoom', roomId: ROOM_ID });
  otherSays({ type: 'broadcastRoom', data: JSON.stringify({ type: 'enterStage' }) });
  // friendInBattle() comes first in the array because it waits for the battle. The start is not
  // refused, as the spoilt member still counts towards the two.
  expect([friendInBattle(), game.tips]).toEqual([undefined, ['队友无法参战，本次独自挑战']]);
  expect([takeSettlement(game).bWin, game.errors]).toEqual([true, []]);
});

test('whose phone sleeps while the server restarts, just as the room sets out, still finds his friend, and his win counts', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'rooms-'));
  // Registered before the game boots, so the folder is removed even if the test fails.
  onTestFinished(() => rmSync(folder, { recursive: true }));
  // The server is given a file for its players, as it is restarted below. The veteran is feeble,
  // which leaves the win to his friend.
  const { game, otherSays, friendInBattle } = await inTower(FEEBLE, { file: join(folder, 'players.json') });
  press(game, 'PanelTeamStage.buttonTeam');
  otherSays({ type: 'joinRoom', roomId: ROOM_ID });
  game.cutLine(5);
  game.tap('PanelInviteRoom.buttonStart');
  // The restart must fall after the request for the battle has gone out, so the test waits for
  // that request first.
  game.until(() => game.sent.includes('game_stage_start'));
  game.restartServer();
  // One hour: clock.pass counts in milliseconds, while host.advance counts in seconds.
  game.host.clock.pass(3_600_000);
  expect(friendInBattle()).toBeTruthy();
  expect([takeSettlement(game).bWin, game.tips, game.errors]).toEqual([true, [], []]);
});

test('a hero whose card calls him an enemy still fights beside the owner', async () => {
  const { game, card, other, otherSays, friendInBattle } = await inTower();
  const { ROLE, ENEMY } = DETECTION_GROUP;
  // The card swaps the two groups. friendOf spreads OWN_SIDE after the card's attributes, so the
  // battle must see them the right way round.
  Object.assign(card.batchData.baseData, { DETECTION_GROUP: ENEMY, TARGET_DETECTION_GROUP: ROLE });
  other.userData = JSON.stringify(card);
  press(game, 'PanelTeamStage.buttonTeam');
  otherSays({ type: 'joinRoom', roomId: ROOM_ID });
  game.tap('PanelInviteRoom.buttonStart');
  const friend = friendInBattle();
  expect([friend.DETECTION_GROUP, friend.TARGET_DETECTION_GROUP]).toEqual([ROLE, ENEMY]);
});

test('who sets out alone meets nobody, even if a stranger has named him in a room of his own', async () => {
  const { game, rooms, other, otherSays, friendInBattle } = await inTower();
  otherSays({ type: 'createRoom', roomData: JSON.stringify({ level: 2, bFirst: true }) });
  const { mgrRank } = await import('../../../social/ranks/mgrRank');
  // He bears the veteran's own uid, so the server lists the veteran in a room that his client
  // never joined.
  const impostor: RoomPeer = { ...other, userId: mgrRank.getMyRankUid() };
  rooms.receive(impostor, JSON.stringify({ type: 'joinRoom', roomId: ROOM_ID }));
  // The start goes out in the stranger's room; the battle that follows must be the veteran's own,
  // begun by buttonSingle.
  otherSays({ type: 'broadcastRoom', data: JSON.stringify({ type: 'enterStage' }) });
  press(game, 'PanelTeamStage.buttonSingle');
  expect(!!friendInBattle()).toBe(false);
});

test('a member who leaves, or a lost socket, costs a tip, and another room can be made afterwards', async () => {
  const { game, rooms, other, otherSays } = await inTower();
  const seat = () => game.screen.textsOf('PanelInviteRoom.nodePersonRight');
  press(game, 'PanelTeamStage.buttonTeam');
  otherSays({ type: 'joinRoom', roomId: ROOM_ID });
  expect(seat()).toContain('玩家other_1');
  rooms.leave(other);
  // The socket still lives, so the start goes out and is refused in onEnterStage, where one member
  // is too few.
  press(game, 'PanelInviteRoom.buttonStart');
  expect([seat(), game.tips]).toEqual([['等待队友'], ['队友已离开房间', '房间内人数不足，无法开始游戏']]);

  game.host.sockets.opened[0].drop();
  // The drop has given one tip about the lost connection; the start without a socket repeats it.
  press(game, 'PanelInviteRoom.buttonStart', 'PanelInviteRoom.buttonClose');
  game.host.sockets.accepts = false;
  // The first tap leaves a request waiting on a socket that does not open, and the second is told
  // that the room is still being made.
  press(game, 'PanelTeamStage.buttonTeam', 'PanelTeamStage.buttonTeam');
  // Ends the waiting request with a tip, after which buttonTeam works again.
  game.host.sockets.opened[1].fail();
  game.host.sockets.accepts = true;
  press(game, 'PanelTeamStage.buttonTeam');
  // The first two tips were checked above. The four left are those of the drop, the start without
  // a socket, the second tap and the failed socket.
  expect(game.tips.slice(2)).toEqual([
    '已与房间断开连接',
    '已与房间断开连接',
    '正在创建房间，请稍后',
    '连接房间失败，请稍后重试',
  ]);
  // 100001 went to the first room, so the new one has the next number.
  expect([game.screen.textsOf('PanelInviteRoom.labelRoomId'), game.errors]).toEqual([['100002'], []]);
});

// By number, the floor is checked once the room is joined and before its dialog opens; by
// invitation, the dialog is already there and fillData finds the floor missing. The text 'null' is
// valid JSON but no record, hence floor 0.
test.each([
  { roomData: '{"level":10}', way: 'number', tip: '未解锁第10层' },
  { roomData: 'null', way: 'number', tip: '未解锁第0层' },
  { roomData: '{"level":77}', way: 'invitation', tip: '没有找到房间信息' },
  { roomData: undefined, way: 'invitation', tip: '房间不存在' },
])('a room with $roomData, entered by $way, is left again with a tip', async ({ roomData, way, tip }) => {
  const { game, otherSays, dial, followLink, link } = await inTower();
  // Without roomData no room is made, so the link leads to a number that the server does not know.
  if (roomData) otherSays({ type: 'createRoom', roomData });
  if (way === 'number') {
    press(game, 'PanelTeamStage.buttonNum');
    dial(ROOM_ID);
  } else {
    // The link speaks of level 2, but the room's own data decides, which is how level 77 comes to
    // be looked up.
    followLink();
  }
  game.host.advance(1);
  // The socket must be closed too, as a connected one would keep the player from joining another
  // room.
  expect([game.tips, link.isConnected(), game.errors]).toEqual([[tip], false, []]);
  expect(game.screen.panels()).not.toContain('PanelInviteRoom');
});

test.each(['buttonInvite', 'nodePersonRight.buttonInvite'])(
  'an invitation is shared by %s, follows the room, and ends with its start',
  async (button) => {
    // The channel decides whether the host can share; with the default one no invitation is
    // offered.
    const { game, rooms, other, otherSays, friendInBattle } = await inTower(MIGHTY, { channel: 'toutiao' });
    const told = (cmd: string) => game.sdk.requests.filter((one) => one.cmd === cmd).map(({ data }) => data);
    // Both buttons end in doClickInvite, the seat's by way of onInvite.
    press(game, 'PanelTeamStage.buttonTeam', `PanelInviteRoom.${button}`);
    expect(told('/c/shareTeamInvitation')).toMatchObject([
      { memberCount: 1, roomLimit: 2, query: INVITATION, userData: INVITATION },
    ]);

    otherSays({ type: 'joinRoom', roomId: ROOM_ID });
    rooms.leave(other);
    otherSays({ type: 'joinRoom', roomId: ROOM_ID });
    game.tap('PanelInviteRoom.buttonStart');
    expect(friendInBattle()).toBeTruthy();
    const updates = told('/c/updateTeamInvitation').map(({ state, memberCount }) => [state, memberCount]);
    // Each pair is the state and the number of members: open with 2 after the join, 1 after the
    // departure, 2 again, then closed with 2 at the start.
    expect([updates, game.errors]).toEqual([
      [
        [0, 2],
        [0, 1],
        [0, 2],
        [1, 2],
      ],
      [],
    ]);
  },
);

test('a host that cannot share offers no invitation', async () => {
  const { game } = await inTower();
  press(game, 'PanelTeamStage.buttonTeam');
  const texts = game.screen.textsOf('PanelInviteRoom');
  expect(texts).toContain('等待助战队员通过房间号进入房间');
  // The texts are joined so that the word is caught inside a longer text as well.
  expect(texts.join()).not.toContain('邀请');
});

test.each(['the room server', 'the network'])(
  'when %s is silent the player hears of it, and can try again',
  async (who) => {
    const { game, rooms } = await inTower();
    game.host.sockets.accepts = who !== 'the network';
    // The server swallows one request. If the network is down the request never gets that far, and
    // the trouble is still waiting when it is cleared below.
    rooms.troubles.set('createRoom', { drop: true, times: 1 });
    press(game, 'PanelTeamStage.buttonTeam');
    // Matches PATIENCE_S, after which RoomRequest gives up by itself, since neither silence brings
    // a message.
    game.host.advance(10);
    expect(game.tips).toEqual(['连接房间失败，请稍后重试']);
    game.host.sockets.accepts = true;
    rooms.troubles.set('createRoom', null);
    press(game, 'PanelTeamStage.buttonTeam');
    expect([game.screen.panels().at(-1), game.errors]).toEqual(['PanelInviteRoom', []]);
  },
);

test('an invited player whom no room server answers is not left in an empty room', async () => {
  const { game, followLink } = await inTower();
  game.host.sockets.accepts = false;
  followLink();
  // The dialog opens before any room is joined, which is why it needs a time limit of its own.
  expect(game.screen.panels().at(-1)).toBe('PanelInviteRoom');
  // Lets the dialog's 10 seconds run out, so that leaveEmptyRoom closes it with a single tip.
  game.host.advance(10);
  expect([game.tips, game.screen.panels(), game.errors]).toEqual([['已与房间断开连接'], TOWER, []]);
});

test.each([
  { when: 'on the tower’s screen', tips: [] },
  { when: 'in his own room', tips: [] },
  { when: 'while his data loads, by two taps', tips: [] },
  { when: 'in a battle', tips: ['正在游戏中无法加入组队房间'] },
  { when: 'while a battle loads', tips: ['正在游戏中无法加入组队房间'] },
])('an invitation that is followed $when leads into its room', async ({ when, tips }) => {
  const { game, otherSays, followLink, friendInBattle } = await inTower();
  // Made first, so it is the room that ROOM_ID names; the veteran's own room in the second case
  // gets the next number.
  otherSays({ type: 'createRoom', roomData: JSON.stringify({ level: 2, bFirst: true }) });
  if (when === 'in his own room') press(game, 'PanelTeamStage.buttonTeam');
  if (when === 'while his data loads, by two taps') {
    (await import('../../../battle/stage/settleRun')).reloadPlayer();
    // The first tap, with no time allowed to pass; followLink brings the second.
    game.sdk.tell('/c/onShareLaunchResult', { query: INVITATION });
  }
  if (tips.length) game.tap('PanelTeamStage.buttonSingle');
  // Without this wait the link arrives while the battle is still loading, which is the last case.
  if (when === 'in a battle') game.untilPanels('PanelGame');
  followLink();
  // The battle only puts the invitation off: once it is settled, the room opens without another
  // tap on the link.
  if (tips.length) takeSettlement(game);
  game.host.advance(2);
  expect([game.screen.panels().at(-1), game.screen.textsOf('PanelInviteRoom.labelRoomId')]).toEqual([
    'PanelInviteRoom',
    [ROOM_ID],
  ]);
  game.tap('PanelInviteRoom.buttonStart');
  expect([!!friendInBattle(), game.tips, game.errors]).toEqual([true, tips, []]);
});

test.each([
  { name: 'he had no helps left', helpCount: 99, accepts: true },
  { name: 'the room server was away', helpCount: 0, accepts: false },
])('an invitation that led nowhere since $name leads into its room at the next tap', async (trouble) => {
  const { game, otherSays, followLink } = await inTower();
  const { mgrTeamStage } = await import('../mgrTeamStage');
  otherSays({ type: 'createRoom', roomData: JSON.stringify({ level: 2, bFirst: true }) });
  // 99 is beyond a day's helps, so the invitation is refused before it can lead anywhere.
  mgrTeamStage.todayHelpCount = trouble.helpCount;
  game.host.sockets.accepts = trouble.accepts;
  followLink();
  // Long enough for the dialog to give up where no socket opens.
  game.host.advance(10);
  expect([game.screen.panels(), game.tips.length]).toEqual([TOWER, 1]);
  mgrTeamStage.todayHelpCount = 0;
  game.host.sockets.accepts = true;
  // The very same link must work again, so a failed attempt may not mark it as used.
  followLink();
  expect(game.screen.textsOf('PanelInviteRoom.labelRoomId')).toEqual([ROOM_ID]);
});

test('who has left a friend’s room comes back by the same link', async () => {
  const { game, otherSays, followLink } = await inTower();
  otherSays({ type: 'createRoom', roomData: JSON.stringify({ level: 2, bFirst: true }) });
  followLink();
  // The close button on the helper's side, which calls leave() like the owner's.
  press(game, 'PanelInviteRoom.buttonCloseHelp');
  expect(game.screen.panels()).toEqual(TOWER);
  followLink();
  expect(game.screen.textsOf('PanelInviteRoom.labelRoomId')).toEqual([ROOM_ID]);
});

test('a link that has started the game leads into its room, however late the host tells of it; each refusal is told once', async () => {
  const { game, otherSays, tellLaunch } = await inTower();
  const { GuideManager } = await import('../../../ui/feedback/GuideManager');
  const { mgrTeamStage } = await import('../mgrTeamStage');
  const { ViewManager } = await import('../../../ui/views/ViewManager');
  otherSays({ type: 'createRoom', roomData: JSON.stringify({ level: 2, bFirst: true }) });
  // Makes a guide seem to be running, so that the first telling is refused.
  const guide = vi.spyOn(GuideManager, 'hasGuideRunning').mockReturnValue(true);
  tellLaunch();
  guide.mockRestore();
  // The second telling meets another refusal, and this one has its own tip.
  mgrTeamStage.todayHelpCount = 99;
  tellLaunch();
  ViewManager.closeAllPanels(true);
  // Coming back to the main screen must not repeat either tip, so the list below still holds two.
  ViewManager.openPanel('PanelMain');
  game.host.advance(1);
  expect([game.screen.panels(), game.tips]).toEqual([
    ['PanelMain'],
    ['正在引导中，无法进入组队房间', '今日已助战次数上限'],
  ]);
  mgrTeamStage.todayHelpCount = 0;
  tellLaunch();
  expect(game.screen.textsOf('PanelInviteRoom.labelRoomId')).toEqual([ROOM_ID]);
});

// Covers both sides of a launching link: it has to survive a delay, yet not bring the player back
// to a room he has left.
test('a launching link that the host repeats is followed once, and a guide only delays it', async () => {
  const { game, otherSays, tellLaunch } = await inTower();
  const { GuideManager } = await import('../../../ui/feedback/GuideManager');
  const openRoom = () =>
    otherSays({ type: 'createRoom', roomData: JSON.stringify({ level: 2, bFirst: true }) });
  const room = () => game.screen.textsOf('PanelInviteRoom.labelRoomId');
  openRoom();
  const guide = vi.spyOn(GuideManager, 'hasGuideRunning').mockReturnValue(true);
  // Three tellings give one tip, and the empty query at the end does not wipe out the waiting
  // invitation.
  for (const query of [INVITATION, INVITATION, '{}']) tellLaunch(query);
  expect([game.screen.panels(), game.tips]).toEqual([TOWER, ['正在引导中，无法进入组队房间']]);
  guide.mockRestore();
  // The guide is over, and closing the tower's screen is enough to follow the link, with no new
  // telling.
  press(game, 'PanelTeamStage.buttonClose');
  expect(room()).toEqual([ROOM_ID]);

  game.host.sockets.opened[0].drop();
  press(game, 'PanelInviteRoom.buttonCloseHelp', 'PanelMain.buttonShop');
  // Counted before the link is told again, as any further socket would mean that it had been
  // followed twice.
  const sockets = game.host.sockets.opened.length;
  tellLaunch();
  expect(game.host.sockets.opened).toHaveLength(sockets);
  openRoom();
  // A link to a different room is new and is followed, although the repeated one was not.
  tellLaunch(INVITATION.replace(ROOM_ID, '100002'));
  expect(room()).toEqual(['100002']);
});

test('a floor pays once a day, and the next day begins on the open screen', async () => {
  const { game } = await inTower();
  // Looks up where the cell of level 1 now stands among the list's children, as a tap needs that
  // position and not the level.
  const floor = () =>
    (game.screen.objectAt('PanelTeamStage.list') as any).children.findIndex(({ level }: any) => level === 1);
  (game.screen.objectAt('PanelTeamStage.list') as any).scrollToView(10);
  press(game, `PanelTeamStage.list.children.${floor()}.labelLv`, 'PanelTeamStage.buttonSingle');
  // The win counts but pays nothing, as floor 1 has already been passed that day.
  expect(takeSettlement(game)).toEqual({ bWin: true, rewards: {} });
  // 24 hours in milliseconds; the five seconds after it let the open screen notice the new day.
  game.host.clock.pass(86_400_000);
  game.host.advance(5);
  expect(game.screen.textsOf('PanelTeamStage')).toEqual(expect.arrayContaining(['通关奖励+0%', '5']));
  // The new day is asked for once, not again and again while the screen stays open.
  expect(game.sent.filter((cmd) => cmd === 'TEAM_STAGE_SYNC')).toHaveLength(1);
});
