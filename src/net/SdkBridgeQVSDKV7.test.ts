/*
 * Plays the host against the bridge: requests are caught in `sent`, and `tell` speaks for the host
 * through the middleware. Messages and tips both end up in `heard`. Results wait in the queue of
 * `NativeBridge`, so nothing arrives until the link's clock is advanced. Each test gets a new link
 * and empty lists, but static fields of the bridge live on between tests and are set by hand where
 * they matter.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startLink, type TestLink } from '../../tests/support/testLink';
import { BaseMsg } from '../core/bus/BaseMsg';
import { MsgHandler } from '../core/bus/MsgHandler';
import { FrameworkAdapter } from '../core/FrameworkAdapter';
import { Base64 } from '../core/helpers/Base64';
import { links } from '../core/links';
import { flags } from '../platform/engine/flags';
import { nativeShell } from '../platform/engine/nativeShell';
import { CopManager } from './CopManager';
import { NativeBridge } from './NativeBridge';
import { QVSdkMiddleware } from './QVSdkMiddleware';
import { SdkBridgeQVSDKV7 as bridge } from './SdkBridgeQVSDKV7';

const globals = globalThis as Record<string, any>;
/**
 * One owner for all registrations, so that a single call removes them after each test.
 */
const listener = { bCallerValid: true };
let link: TestLink;
/** Requests as the host gets them. */
let sent: any[];
let heard: any[];

beforeEach(() => {
  link = startLink();
  sent = [];
  heard = [];
  QVSdkMiddleware.request = (text) => sent.push(JSON.parse(text));
  // Tips share the list with messages, which lets a test check the order between the two.
  FrameworkAdapter.TipManager_showMsgTip = (text) => heard.push(text);
});
afterEach(() => {
  MsgHandler.removeAllListeners(listener);
  link.game.close();
  link.host.stop();
  vi.restoreAllMocks();
});

/**
 * A message without data is recorded by its own name, so that it still leaves a trace.
 */
function hear(...messages: BaseMsg[]): void {
  MsgHandler.registerListeners(
    listener,
    Object.fromEntries(messages.map((name) => [name, (data: unknown) => heard.push(data ?? name)])),
  );
}

/** The host says something; the game hears it on its next tick. */
function tell(cmd: string, data?: object): void {
  // A missing `data` drops out of the JSON. The step of 1/30 s is longer than the bridge's tick of
  // 1/60 s, so the queue is emptied within it.
  QVSdkMiddleware.onResponse(JSON.stringify({ cmd, data }));
  link.host.advance(1 / 30);
}

test('a result finds who asked, once, by a number in his own data', () => {
  const answers: unknown[] = [];
  bridge.openShare(null, null, null, null, '{"a":1,"b":null}', null, (result) => answers.push(result.code));
  bridge.openShare();
  const [{ data: asked }, { data: bare }] = sent;
  // The null entry of the caller's data is gone, and a number has been added. The host returns
  // this text unchanged, which is how the result is matched to its callback.
  expect(JSON.parse(asked.userData)).toEqual({ a: 1, __serial_id__: expect.any(Number) });
  // An explicit null title is sent as null, while arguments left out are absent, apart from the
  // two that default to an empty text.
  expect([asked.title, bare]).toEqual([null, { userData: '', commonEventId: '' }]);
  hear(BaseMsg.SDK_SHARE_RESULT);
  // Not sent through `tell`, because the check below needs the moment before the tick.
  QVSdkMiddleware.onResponse(
    JSON.stringify({ cmd: '/c/shareResult', data: { code: 1, userData: asked.userData } }),
  );
  expect(answers).toEqual([]);
  link.host.advance(1 / 30);
  // The same number a second time: listeners still hear the result, but the callback has been used
  // up, so `answers` stays at [1].
  tell('/c/shareResult', { code: 0, userData: asked.userData });
  expect(answers).toEqual([1]);
  expect(heard.map(({ bSuccessful }) => bSuccessful)).toEqual([true, false]);
});

test('channel information: tunables first, then the record with its defaults', () => {
  hear(BaseMsg._qvframework_inner_ChannelManager_setChannelInfo);
  tell('/c/channelInfoResult', {
    copInfo: '{"anything":"x"}',
    shareQuery: '{"roomId":7}',
    isPayEnabled: null,
  });
  // The null sent for `isPayEnabled` gives way to the default true, just as fields that were not
  // sent do.
  expect(heard[0]).toMatchObject({ isPayEnabled: true, channelName: 'debug', jumpInfo: [] });
  expect([CopManager.getStringValue('anything'), bridge.shareQuery]).toEqual(['x', { roomId: 7 }]);
  tell('/c/getBaseChannelInfoResult', { channelName: 'c', enter_levelId: 3 });
  // `enter_levelId` is expected as null although the host sent 3.
  expect(bridge.baseChannelInfo).toMatchObject({ ageLevelMin: '12', loginMethods: [], enter_levelId: null });
  // Without `copInfo` the earlier remote values vanish, so 'anything' reads as ''. An unreadable
  // share query becomes {}, the `index` of a jump entry becomes `gameId`, and the channel name now
  // comes from the base information.
  tell('/c/channelInfoResult', { shareQuery: 'nonsense', jumpInfo: [{ index: 2, url: 'u' }] });
  expect(heard[1]).toMatchObject({ channelName: 'c', jumpInfo: [{ gameId: 2, url: 'u' }] });
  expect([CopManager.getStringValue('anything'), bridge.shareQuery]).toEqual(['', {}]);
});

test('a shared room is announced once; an invitation lives until its end', () => {
  // Cleared first, since a room or share id left from before would change what is announced or
  // sent.
  bridge.joinedShareRoom = {};
  bridge.shareId = null;
  hear(BaseMsg.SDK_ON_SHARE_LAUNCH_RESULT);
  // The same room twice gives one message, and the query is empty afterwards.
  for (let i = 0; i < 2; i++) tell('/c/onShareLaunchResult', { query: '{"roomId":7}' });
  expect([heard.length, bridge.shareQuery]).toEqual([1, {}]);

  // No share id is known yet, so this update cannot be the one that reaches the host with 'S'. Of
  // the three updates, just one is expected there.
  bridge.updateTeamInvitation(0, 1, 2);
  tell('/c/shareTeamInvitationResult', { code: 1, shareId: 'S' });
  bridge.updateTeamInvitation(1, 0, 2);
  bridge.updateTeamInvitation(0, 1, 2);
  expect(sent.map(({ data }) => [data.shareId, data.state])).toEqual([['S', 1]]);
});

test('results that say more than their code', () => {
  links.UpdaterScript = {
    changeToTestPatchInfo: () => heard.push('test patches'),
    changeToNormalPatchInfo: () => heard.push('normal patches'),
  } as never;
  hear(
    BaseMsg.SDK_OPEN_ADV_RESULT,
    BaseMsg.SDK_RECORD_GAME_VIDEO_RESULT,
    BaseMsg.SDK_GET_USER_INFO_MSG_RESULT,
  );
  hear(BaseMsg.SDK_SUBSCRIBE_FAIL, BaseMsg.SDK_JUMP_NEW_GUIDE, BaseMsg.GUIDE_DISABLE);
  // The code comes as a text and is heard as a number, `adEventId` is lifted out of the user data,
  // a show count of 0 is raised to 1, and the missing `msg` becomes ''.
  tell('/c/openAdvResult', { code: '1', userData: '{"adEventId":"ad"}', actualShowCount: 0 });
  expect(heard.pop()).toMatchObject({ code: 1, adEventId: 'ad', actualShowCount: 1, msg: '' });
  // Code 3 counts as success and its action is replaced by 'resume'; code 5 fails and keeps the
  // action it came with.
  tell('/c/recorderGameVideoResult', { code: 3, action: 'x' });
  expect(heard.pop()).toMatchObject({ bSuccessful: true, action: 'resume' });
  tell('/c/recorderGameVideoResult', { code: 5, action: 'x' });
  expect(heard.pop()).toMatchObject({ bSuccessful: false, action: 'x' });
  // The nickname 'NULL' turns a reported success into a failure, code included.
  tell('/c/getUserInfoMsgResult', { code: 1, userInfo: { nickName: 'NULL' } });
  expect(heard.pop()).toMatchObject({ code: 0, bSuccessful: false });
  tell('/c/addSubscribeResult', { code: 0, msg: '网络', subscribeId: 's' });
  // The tip comes before the message. `splice(0)` also empties the list, so the next check starts
  // from nothing.
  expect(heard.splice(0)).toEqual(['订阅失败:网络', { msg: '网络', subscribeId: 's' }]);
  tell('/c/jumpNewGuide');
  expect(heard.splice(0)).toEqual(['SDK_JUMP_NEW_GUIDE', 'GUIDE_DISABLE_ALL']);
  // Here the bridge also answers the host, so both the stub's entry and the reply are checked.
  tell('/c/changePatchInfo', { bTest: true });
  expect([heard.pop(), sent.pop()]).toEqual([
    'test patches',
    { cmd: '/c/changePatchInfoResult', data: { code: 1 } },
  ]);
});

test('native shells are called by class and method, and answer in base64', () => {
  // The browser flag has to be off, because the HTML5 form is chosen before any native one.
  Object.assign(flags, { browser: false, native: true, ios: true });
  const calls = vi.spyOn(nativeShell, 'callStaticMethod').mockReturnValue('{"ok":1}');
  bridge.loginOut();
  expect(calls).toHaveBeenCalledWith('QVNativeController', 'sendMsgToSdk:', '{"cmd":"/c/loginOut"}');
  calls.mockImplementation(() => {
    throw new Error('gone');
  });
  expect(NativeBridge.callNative('sendMsgToSdk')).toMatchObject({ error: expect.any(Error) });

  hear(BaseMsg.NATIVE_CALLBACK);
  const result = { cmd: '/c/lifeCycle', data: { lifeCycle: 'onBackPressed' } };
  // Three kinds of text: a proper result, one that is not JSON and gets wrapped as `{ text }`, and
  // 'null', which is dropped. Hence two messages for three calls.
  for (const text of [JSON.stringify(result), '人', 'null']) globals.OCCALLBACK(Base64.encode(text));
  expect(heard).toEqual([]);
  link.host.advance(1 / 30);
  expect(heard).toEqual([{ responseData: result }, { responseData: { text: '人' } }]);
});

test('even the debug logs keep the token to themselves', () => {
  bridge.DEBUG = NativeBridge.DEBUG = true;
  // The token is tried both as a field of an object and inside a JSON text, as masking has to find
  // it in either.
  tell('/c/loginGameServerResult', { code: 1, loginData: { openId: 'u', token: 'SECRET' } });
  tell('/c/lifeCycle', { userData: '{"token":"SECRET"}' });
  bridge.DEBUG = NativeBridge.DEBUG = false;
  const text = JSON.stringify(link.logged);
  // Shows that the data was logged at all; otherwise the missing token would prove nothing.
  expect(text).toContain('openId');
  expect(text).not.toContain('SECRET');
});

test('a game instance of its own is called by name, once the host lets it start', () => {
  const SendMessage = vi.fn();
  globals.unityInstance = { SendMessage };
  let allowed = false;
  vi.spyOn(QVSdkMiddleware, 'isAllowStartGame').mockImplementation(() => allowed);
  globals.QVSDK.InitSdk('7');
  // Long enough for several checks at 100 ms, each of them refused.
  link.host.advance(0.3);
  expect(SendMessage).not.toHaveBeenCalled();
  allowed = true;
  link.host.advance(0.3);
  const text = JSON.stringify({ callbackId: '7', type: 'init', res: '{"bSuccess":true}' });
  // Several more checks would fit into the second 0.3 s, so a single call shows that the polling
  // has stopped.
  expect(SendMessage.mock.calls).toEqual([['QVSdkHandler', 'InitCallback', text]]);
  QVSdkMiddleware.onResponse('{"data":{"token":"SECRET"}}');
  // The instance needs the real token, so it gets the full response while the log does not.
  expect(SendMessage.mock.calls[1][2]).toContain('SECRET');
  expect(JSON.stringify(link.logged)).not.toContain('SECRET');
  delete globals.unityInstance;
});
