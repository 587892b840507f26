/*
 * Runs the link to the game server against a simulated host, SDK and game server, and compares
 * what callers hear, what the player is shown and what goes out over HTTP. A test builds its world
 * with `startLink`, gets in with `logIn` or by hand-made SDK answers, and then moves time forward
 * itself. Accepted commands leave the queue on a loop tick, so their ends are heard only after
 * time has advanced, while refusals inside `send` are heard at once. Much of what is checked is
 * therefore the order of entries in one shared array.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { logIn, requestAny, startLink, type TestLink } from '../../tests/support/testLink';
import { request } from './request';
import { CLIENT_2_SERVER_CMD } from './SERVER_CMDS';
import { SERVER_SYSTEM_ERROR_CODE } from './SERVER_ERROR_CODE';
import { Server } from './Server';
import { ServerProxy } from './ServerProxy';

/**
 * Assigned at the start of a test, because the cleanup below closes whatever it holds.
 */
let link: TestLink;
afterEach(() => {
  link.game.close();
  link.host.stop();
  // Puts back `Server.maxRequestCount`, which one test replaces by a getter; a limit of 0 left in
  // place would refuse the sends of later tests.
  vi.restoreAllMocks();
});

/**
 * Gives the command's own param back as its data, so a test can tell whose answer it has received.
 */
const echo = (_: unknown, param: unknown) => param;
/** Any name will do where the server is told what to answer. */
const echoing = (...names: string[]) => ({ commands: Object.fromEntries(names.map((name) => [name, echo])) });

/** Asks and notes the end. */
function ask(ends: unknown[], name = 'echo'): void {
  requestAny(name, { name }, { done: (ok, code) => ends.push([name, ok, code]) });
}

test('login, save, results in order, the server clock, and the token in no log', () => {
  // The server runs 90,000,000 ms ahead, which is 25 hours and is shown further down as 1 day and
  // 01:00:00.
  link = startLink({ account: 'a&b 人', isDeveloper: () => true, now: () => Date.now() + 90_000_000 });
  expect(logIn(link)).toBe('登录成功');
  expect(Server.url).toContain('?userId=a%26b%20%E4%BA%BA&channelId=138&serverId=1&gameId=517&token=');
  const heard: string[] = [];
  ServerProxy.registerGameLogic('item_add_response', ({ data }) => heard.push(`push ${data![0].itemId}`));
  ServerProxy.requestGameSave(({ data }) => heard.push(`save ${data!.accountStorage.mgrAccount.curRoleId}`));
  request(
    CLIENT_2_SERVER_CMD.ITEM_ADD_FOR_CLIENT,
    { itemDatas: [{ itemId: '2', amount: 5 }] },
    { done: () => heard.push('done') },
  );
  link.host.advance(0.5);
  // The save was queued first and one command is in flight at a time, so it ends before the item
  // command goes out. The push in the second reply is handled before that request's `done`.
  expect(heard).toEqual(['save 1', 'push 2', 'done']);
  expect(Server.getServerTime() - Date.now()).toBe(90_000_000);
  Server.showServerTime();
  expect(link.shown.at(-1)).toMatch(/偏移: 1 天，01:00:00$/);
  const { token } = Server.loginInfo!;
  expect(token.length).toBeGreaterThan(10);
  expect(JSON.stringify(link.logged)).not.toContain(token);
});

test('an answer that was under way while the phone slept does not set the clock back', () => {
  link = startLink({ ...echoing('echo'), now: () => Date.now() + 5000 });
  logIn(link);
  const ends: unknown[] = [];
  ask(ends);
  link.host.advance(0.5);
  // The first answer has already set the offset to 5000. This one is held back until the clock has
  // jumped eight hours, far beyond the 15 seconds after which a server time is ignored; taking it
  // would put the offset hours behind.
  link.game.troubles.set('echo', { late: 500 });
  ask(ends);
  link.host.advance(0.3);
  link.host.clock.pass(8 * 3_600_000);
  expect(ends).toEqual(Array(2).fill(['echo', true, 0]));
  expect(Server.getServerTime() - Date.now()).toBe(5000);
});

test('only what would divide the address is escaped in its values', () => {
  link = startLink();
  // The SDK stays silent, so the login remains pending until the test answers it with values of
  // its own.
  link.sdk.troubles.set('*', { drop: true });
  logIn(link);
  const loginData = { gameId: 517, channelId: 'a b', openId: 'u', token: 'x%2F+&y#', gameServer: 'http://s' };
  QVSdkAnswer({ code: 1, loginData });
  // In the token `&` and `#` become `%26` and `%23`, while `%2F` and `+` stay as they came;
  // encoding the whole value would turn `%2F` into `%252F`.
  expect(Server.url).toBe('http://s?userId=u&channelId=a%20b&serverId=1&gameId=517&token=x%2F+%26y%23');
});

/** The host's answer to a pending login, without a number to the last. */
function QVSdkAnswer(data: object, login = -1): void {
  // `login` is an index into the login requests sent so far, and -1 takes the newest. The
  // request's `userData` goes back with the answer.
  const { userData } = link.sdk.requests.filter(({ cmd }) => cmd === '/c/loginGameServer').at(login)!.data;
  link.sdk.tell('/c/loginGameServerResult', { ...data, userData });
  link.host.advance(0.1);
}

test('eight sends in a second; the ninth is refused inside the call and counts for nothing', () => {
  link = startLink(echoing('echo'));
  logIn(link);
  const ends: unknown[] = [];
  for (let i = 0; i < 9; i++) ask(ends);
  // No time has passed, so the eight accepted sends are still waiting and only the refusal has
  // been heard.
  expect(ends).toEqual([['echo', false, SERVER_SYSTEM_ERROR_CODE.REQUEST_FREQUENCY_TOO_HIGH]]);
  // After 980 ms the eight sends still lie within the window of 1000 ms; the further 100 ms below
  // bring them to 1080 ms and out of it.
  link.host.advance(0.98);
  ask(ends);
  expect(ends.at(-1)).toEqual(['echo', false, SERVER_SYSTEM_ERROR_CODE.REQUEST_FREQUENCY_TOO_HIGH]);
  link.host.advance(0.1);
  ends.length = 0;
  ask(ends);
  link.host.advance(0.3);
  expect(ends).toEqual([['echo', true, 0]]);

  // The device's clock is set back, which must not stretch that second.
  for (let i = 0; i < 8; i++) ask(ends);
  link.host.clock.now -= 3_600_000;
  // Also clears a refusal: the send of 0.3 seconds earlier still counts, so the last of the eight
  // was one too many.
  ends.length = 0;
  ask(ends);
  // Empty means accepted, as a refusal would be heard at once. The old sends now lie an hour in
  // the future, and their absolute distance from now puts them outside the window.
  expect(ends).toEqual([]);
});

test('two sends of one command each hear their own answer, and a second tap on a claim sends nothing', () => {
  link = startLink(echoing('echo'));
  logIn(link);
  const heard: string[] = [];
  const claim = (id: string): void =>
    requestAny(
      'echo',
      { id },
      {
        exclusive: true,
        onOk: (data: any) => heard.push(`${id} hears ${data.id}`),
        done: (ok) => ok || heard.push(`${id} refused`),
      },
    );
  for (const id of ['A', 'B', 'A']) claim(id);
  link.host.advance(0.5);
  claim('A');
  link.host.advance(0.5);
  // The second A is refused inside the call, before any answer. B passes although it is the same
  // command, and A is free again once its answer has come, which makes three HTTP calls.
  expect(heard).toEqual(['A refused', 'A hears A', 'B hears B', 'A hears A']);
  expect([link.host.http.calls.length, link.shown]).toEqual([3, []]);
});

const own = (code: number) => ({ cmd: 'echo', code });
test.each([
  { name: 'a throw in onOk', reply: { code: 0, data: [own(0)] }, shown: [] },
  { name: 'a result that comes twice', reply: { code: 0, data: [own(1), own(1)] }, shown: ['tip 失败'] },
  { name: 'a reply without the result', reply: { code: 0, data: [] }, shown: ['tip 失败'] },
  { name: 'a busy server', reply: { code: -108 }, shown: ['tip 服务器繁忙，请稍后再试'] },
  { name: 'too many sends', reply: {}, most: 0, shown: ['tip 请求频率过快，请稍后再试'] },
])('after $name a request ends once, and the player is told once at most', ({ reply, most = 8, shown }) => {
  link = startLink();
  logIn(link);
  link.host.http.reply('http://game/', { json: reply });
  // With a limit of 0 even the first send is refused, since 0 sends already reach it.
  vi.spyOn(Server, 'maxRequestCount', 'get').mockReturnValue(most);
  const done = vi.fn();
  // `expect.unreachable` throws when called. In the first case that is the throw under test,
  // because a result with code 0 leads to `onOk`.
  requestAny('echo', null, { failTip: '失败', onOk: () => expect.unreachable(), done });
  link.host.advance(0.5);
  expect([done.mock.calls.length, link.shown]).toEqual([1, shown]);
});

test('whoever asks hears of the end, also where the link drops a command', () => {
  link = startLink(echoing('echo', 'busy'));
  const ends: unknown[] = [];
  ask(ends, 'early');
  logIn(link);
  // A refusal on the first attempt is final for that command: it leaves the queue with its code,
  // and `echo` behind it still goes out.
  link.game.troubles.set('busy', { refuse: true });
  ask(ends, 'busy');
  ask(ends);
  link.host.advance(0.5);
  expect(ends).toEqual([
    ['early', false, SERVER_SYSTEM_ERROR_CODE.LOGIN_VERIFY_FAILED],
    ['busy', false, SERVER_SYSTEM_ERROR_CODE.SERVER_BUSY],
    ['echo', true, 0],
  ]);

  // Another device takes over the account.
  ends.length = 0;
  // The new login makes the link's token stale. No other login is pending, so the first refusal
  // ends the login and gives up the second command along with it.
  link.game.login('player');
  for (const name of ['first', 'second']) ask(ends, name);
  link.host.advance(0.5);
  expect(ends.map(([name, ok]: any) => [name, ok])).toEqual([
    ['first', false],
    ['second', false],
  ]);
  expect(link.shown.at(-1)).toMatch(/^prompt 登录认证失效/);
});

// `made` is the order in which the game server handles the two logins, and the last one made holds
// the good token. `told` is the order in which the host's answers arrive; a login told but not
// made is a refusal.
test.each([
  { name: 'in the order of the taps', made: [0, 1], told: [0, 1] },
  { name: 'with the first overtaken on its way to the server', made: [1, 0], told: [1, 0] },
  { name: 'with the first overtaken on its way back', made: [0, 1], told: [1, 0] },
  { name: 'with the first refused after all', made: [1], told: [1, 0] },
  { name: 'with the first never answered', made: [1], told: [1] },
])('who has tapped twice for a slow login gets in once, and stays in: $name', ({ made, told }) => {
  link = startLink(echoing('echo'));
  link.sdk.troubles.set('/c/loginGameServer', { drop: true });
  const heard: unknown[] = [];
  Server.recordServerList([{ serverId: 1, serverName: '一服', status: 0 }]);
  for (const tap of ['first', 'second']) {
    Server.loginGameServer(1, (ok) => heard.push([tap, ok]));
    // Just over the 30 seconds of patience, so the tap hears a no while its login can still be
    // answered.
    link.host.advance(31);
  }
  const tokens: string[] = [];
  for (const login of made) tokens[login] = link.game.login('player');
  // Starts the loop that sends queued commands; `logIn` is not used in this test.
  Server.init();
  const ends: unknown[] = [];
  for (const login of told) {
    const loginData = { gameId: 517, channelId: 1, openId: 'player', gameServer: 'http://game/game' };
    const code = Number(login in tokens);
    QVSdkAnswer({ code, loginData: { ...loginData, token: tokens[login] } }, login);
    // When the token told first is already stale, this command is retried as long as the other
    // login is pending, and succeeds once that answer brings the newer token.
    ask(ends);
    link.host.advance(3);
  }
  // The yes goes to the last tap, whichever answer arrives first, because the second tap has
  // replaced the first as the wanted login.
  expect(heard).toEqual([
    ['first', false],
    ['second', false],
    ['second', true],
  ]);
  expect(ends).toEqual(told.map(() => ['echo', true, 0]));

  // Another device takes over the account.
  link.host.advance(60);
  // The extra minute matters where the first login is never answered: about 125 seconds after its
  // tap it has passed the 120 second limit and no longer excuses a refused token.
  link.game.login('player');
  ask(ends);
  link.host.advance(0.5);
  expect(link.shown.at(-1)).toMatch(/^prompt 登录认证失效/);
});

test('after a change of the login nothing is sent for the last player, neither again nor anew', () => {
  link = startLink(echoing('echo', 'busy'));
  logIn(link);
  link.game.troubles.set('busy', { refuse: true });
  const ends: unknown[] = [];
  requestAny('busy', null, { persistent: true, done: (ok) => ends.push(['busy', ok]) });
  link.host.advance(0.5);
  const sent = link.host.http.calls.length;
  expect(logIn(link)).toBe('登录成功');
  ask(ends);
  // Long enough for the persistent command to go out again if the second login had not dropped it.
  link.host.advance(3);
  expect(ends).toEqual([
    ['busy', false],
    ['echo', false, SERVER_SYSTEM_ERROR_CODE.LOGIN_VERIFY_FAILED],
  ]);
  expect(link.host.http.calls).toHaveLength(sent);

  ServerProxy.requestGameSave(() => ends.push('save'));
  link.host.advance(0.3);
  expect(ends.at(-1)).toBe('save');
  // Until this flag falls, `send` drops commands that are not marked as allowed while loading; the
  // save above got through with the flag still up.
  Server.bChangingPlayer = false;
  ask(ends);
  link.host.advance(0.3);
  expect(ends.at(-1)).toEqual(['echo', true, 0]);
});

test.each([
  {
    name: 'maintenance',
    reply: { code: -101, msg: '两点开服' },
    shown: 'prompt 服务器维护中 两点开服 切换服务器',
  },
  { name: 'any other code', reply: { code: -109 }, shown: 'prompt 未知异常 未知异常，请重启游戏！' },
  {
    name: 'another version',
    reply: {
      code: 0,
      data: [
        { cmd: 'time_sync', data: {} },
        { cmd: 'server_version_not_match', data: { serverVersion: 900 } },
      ],
    },
    shown: 'prompt 版本异常 版本已更新,请重新进入游戏！\n【当前版本：858，最新版本：900】',
  },
])('$name ends the login', ({ reply, shown }) => {
  link = startLink();
  logIn(link);
  link.host.http.reply('http://game/', { json: reply });
  const ends: unknown[] = [];
  ask(ends);
  link.host.advance(0.3);
  // In the version case `time_sync` is taken out of the results first, which leaves the version
  // notice at the front, where it is looked for.
  expect(link.shown).toEqual([shown]);
  expect(ends).toHaveLength(1);
});

test('a silent or unreadable server is asked again, the player sees that the game waits, and 50 attempts are the last', () => {
  link = startLink(echoing('echo'));
  logIn(link);
  const ends: unknown[] = [];
  link.game.troubles.set('echo', { malformed: true, times: 2 });
  ask(ends);
  link.host.advance(1.05);
  // Lateness counts from the loop tick that starts the command and needs more than 1000 ms. The
  // two unreadable replies cost a second each, so the panel opens and closes during the next
  // advance.
  expect(link.shown).toEqual([]);
  link.host.advance(1.2);
  expect([ends, link.shown]).toEqual([[['echo', true, 0]], ['open PanelTimeout', 'close PanelTimeout']]);

  link.host.http.reply('http://game/', { status: 0, text: 'no network' });
  const calls = link.host.http.calls.length;
  ask(ends, 'first');
  ask(ends, 'second');
  // Failures that come at once are retried a second apart, so the 50th attempt falls 49 seconds
  // after the first: not yet reached here, but passed two seconds later.
  link.host.advance(48.5);
  expect(ends).toHaveLength(1);
  link.host.advance(2);
  // All 50 belong to `first`; `second` waits behind it and is given up without being sent.
  expect(link.host.http.calls.length - calls).toBe(50);
  // The prompt precedes the closing because ending the login shows it directly, while the panel
  // closes on the next loop tick that finds the queue empty.
  expect(link.shown.slice(2)).toEqual([
    'open PanelTimeout',
    'prompt 网络异常 网络异常，请检查网络并重启游戏！',
    'close PanelTimeout',
  ]);
  expect(ends.map(([name]: any) => name)).toEqual(['echo', 'first', 'second']);
});

test.each([
  { name: 'gets lost', troubles: [{ drop: true, times: 1 }] },
  { name: 'is unreadable', troubles: [{ malformed: true, times: 2 }] },
  {
    name: 'gets lost, and the server is busy then',
    troubles: [
      { drop: true, times: 1 },
      { refuse: true, times: 1 },
    ],
  },
])('a command whose answer $name counts once, and the next one counts again', ({ troubles }) => {
  let count = 0;
  link = startLink({ commands: Object.fromEntries([['count', () => ++count]]) });
  logIn(link);
  const heard: unknown[] = [];
  const add = () =>
    requestAny('count', null, { done: (ok) => heard.push(ok), onOk: (_, { data }) => heard.push(data) });
  add();
  for (const trouble of troubles) {
    link.game.troubles.set('count', trouble);
    // A lost answer times out after 15 seconds and is repeated a second later, so the next trouble
    // is in place for the repeat. A busy reply to a repeat is retried instead of ending the
    // command, since the first attempt may have been carried out.
    link.host.advance(16);
  }
  link.host.advance(3);
  add();
  link.host.advance(0.5);
  // The repeats carry the same command id, so the counter stays at 1 until the second `add`, which
  // has a new id.
  expect(heard).toEqual([1, true, 2, true]);
});

test('the player hears after a minute that his line swallows everything', () => {
  link = startLink(echoing('echo'));
  logIn(link);
  link.game.troubles.set('echo', { drop: true });
  ask([]);
  // A timeout counts as 15 attempts, so the fourth brings 60 and passes the limit of 50. With a
  // second between tries that happens after 3 × 16 + 15 = 63 seconds.
  link.host.advance(70);
  expect(link.shown).toContain('prompt 网络异常 网络异常，请检查网络并重启游戏！');
});

test('one ad at a time, and one that the link has dropped blocks no other', () => {
  link = startLink();
  logIn(link);
  const AD = 'reward_stage_double';
  const ends: unknown[] = [];
  const step = (): void => link.host.advance(0.3);
  link.game.troubles.set('ad_start', { refuse: true, times: 1 });
  ServerProxy.startAd(AD, (ok) => ends.push(['dropped', ok]));
  step();
  ServerProxy.startAd(AD, (ok) => ends.push(['start', ok]));
  ServerProxy.startAd(AD, (ok) => ends.push(['second', ok]));
  step();
  ServerProxy.endAd(AD, true, (ok) => ends.push(['end', ok]));
  step();
  ServerProxy.startAd('nonsense', (ok) => ends.push(['unknown', ok]));
  step();
  ServerProxy.startAd(AD, (ok) => ends.push(['again', ok]));
  step();
  ServerProxy.endAd(AD, false, (ok) => ends.push(['left', ok]));
  // `second` comes before `start` because it is refused while the first ad's start is still
  // unanswered. `left` needs no step after it, as the end of an ad broken off is heard inside the
  // call.
  expect(ends).toEqual([
    ['dropped', false],
    ['second', false],
    ['start', true],
    ['end', true],
    ['unknown', false],
    ['again', true],
    ['left', false],
  ]);
  expect(ServerProxy.curAdEventId).toBeNull();
});
