/*
 * Runs the storage class against a Map in place of the device's storage, with fake timers driving
 * the flush loop. The stubbed account manager reads openId, roleId and guideOnServer at call time,
 * so a test changes player by assigning them. A call of start() plays a program start, and another
 * with the stored text plays a restart. Changes made through the setters reach the map only after
 * a flush request and enough time on the fake clock.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { doors } from '../../platform/engine/doors';
import { MsgHandler } from '../bus/MsgHandler';
import { links } from '../links';
import { mgrUUID } from '../managers/mgrUUID';
import { Storage } from './Storage';

const KEY = 'game517';
const stored = new Map<string, string>();
const sent: unknown[][] = [];
let openId: string | undefined;
let roleId: number | undefined;
let guideOnServer: unknown;

/** The program starts with what is stored, and the first write has had its time. */
function start(document?: unknown): void {
  // A string is stored as it stands, so a test can plant broken text; undefined leaves the map
  // untouched.
  if (document !== undefined) {
    stored.set(KEY, typeof document === 'string' ? document : JSON.stringify(document));
  }
  Storage.init();
  // The flush loop has a span of 1/30 s, about 33 ms, so 40 ms is enough for one look.
  vi.advanceTimersByTime(40);
}
const onDevice = () => JSON.parse(stored.get(KEY)!);
/**
 * The count is 1 after a first start because a reset without an earlier count adds one to 0.
 */
const emptyRecord = (resets = 1) => ({ MAIN: {}, __RESET__: resets, __version__: 1 });

beforeEach(() => {
  vi.useFakeTimers();
  for (const level of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, level).mockImplementation(() => {});
  stored.clear();
  sent.length = 0;
  openId = 'hero';
  roleId = 1;
  guideOnServer = undefined;
  doors.storage = {
    get: (key) => stored.get(key) ?? null,
    set: (key, value) => void stored.set(key, value),
    remove: (key) => void stored.delete(key),
    clear: () => stored.clear(),
  };
  links.mgrAccount = {
    getAccountOpenId: () => openId,
    getLoadedRole: () => roleId && { id: roleId },
    getRoleData: (key: string) => (key === 'mgrGuide' ? guideOnServer : undefined),
  } as never;
  links.ServerProxy = { send: (...args: unknown[]) => sent.push(args), registerGameLogic() {} };
});
afterEach(() => {
  MsgHandler.removeAllListeners(null);
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test.each([
  { name: 'nothing is stored', document: undefined },
  { name: 'the text is no document', document: '{"MAIN":' },
  { name: 'the text is empty of meaning', document: 'null' },
  { name: 'the version is another one', document: { MAIN: { a: 1 }, __RESET__: 7, __version__: 2 } },
])('a fresh record stands on the device when $name', ({ document }) => {
  start(document);
  expect(onDevice()).toEqual(emptyRecord());
  // toEqual ignores the order of keys, so the order is checked separately.
  expect(Object.keys(onDevice())).toEqual(['MAIN', '__RESET__', '__version__']);
});

test('a restart finds every section again, and a change is written only on request', () => {
  start();
  Storage.setData('music_volume', 0.3);
  Storage.setLocalAccountData('mgrPay', { a: [1] });
  Storage.setLocalRoleData('mgrRole', 'warrior');
  vi.advanceTimersByTime(100);
  // The loop has run during these 100 ms, but without a request it writes nothing, so the device
  // still has the empty record.
  expect(onDevice()).toEqual(emptyRecord());
  Storage.requestFlush();
  vi.advanceTimersByTime(40);

  start(stored.get(KEY));
  expect(Storage.getData('music_volume')).toBe(0.3);
  expect(Storage.getLocalAccountData('mgrPay')).toEqual({ a: [1] });
  expect(Storage.getLocalRoleData('mgrRole')).toBe('warrior');
  // Reading for role 2 makes an empty ROLE_2 section in memory. It is absent from the device's
  // text below because no flush was requested since.
  roleId = 2;
  expect(Storage.getLocalRoleData('mgrRole')).toBeUndefined();
  // An inherited name must not count as data: the lookup accepts own keys only.
  expect(Storage.getData('constructor')).toBeUndefined();
  expect(onDevice().MAIN).toEqual({
    music_volume: 0.3,
    ACCOUNT: ['hero'],
    OPENID_hero: { mgrPay: { a: [1] }, ROLE_1: { mgrRole: 'warrior' } },
  });
});

test('a reset during the run counts up and tells everybody', () => {
  start({ MAIN: { a: 1 }, __RESET__: 3, __version__: 1 });
  const reset = vi.fn();
  MsgHandler.registerListeners(null, { RECORD_RESET: reset });
  Storage.debugResetAllData();
  Storage.resetRecord();
  vi.advanceTimersByTime(40);
  // The stored count of 3 goes to 4 and then 5, one step for each of the two resets.
  expect(onDevice()).toEqual(emptyRecord(5));
  expect(reset).toHaveBeenCalledTimes(2);
});

test('the hundredth account drops the fifty oldest', () => {
  start();
  // At the hundredth account the list reaches its limit, so player1 to player50 leave it and their
  // sections are deleted.
  for (let i = 1; i <= 100; i++) {
    openId = `player${i}`;
    Storage.setLocalAccountData('seen', i);
  }
  const { MAIN } = Storage.debugGetAllStorage();
  expect(MAIN.ACCOUNT).toHaveLength(50);
  expect(MAIN.ACCOUNT.at(-1)).toBe('player100');
  // Fifty account sections plus the ACCOUNT list itself.
  expect(Object.keys(MAIN)).toHaveLength(51);
  expect(MAIN.OPENID_player51).toEqual({ seen: 51 });
});

test('without login or role nothing is read or written', () => {
  start();
  roleId = undefined;
  Storage.setLocalRoleData('a', 1);
  expect(Storage.getLocalRoleData('a')).toBeUndefined();
  openId = undefined;
  Storage.setLocalAccountData('a', 1);
  expect(Storage.getLocalAccountData('a')).toBeUndefined();
  // A missing id must not end up in a key such as ROLE_undefined.
  expect(JSON.stringify(Storage.debugGetAllStorage())).not.toContain('undefined');
});

test('the guide record goes to the server, once for each change and each role', () => {
  start({ MAIN: { guide: 'old' }, __RESET__: 1, __version__: 1 });
  // The local value 'old' is passed over, since this key is answered from the role's data on the
  // server.
  expect(Storage.getData('guide')).toBeUndefined();
  guideOnServer = { done: ['move'] };
  expect(Storage.getData('guide')).toBe(guideOnServer);

  const guide = { done: ['move'] };
  for (let i = 0; i < 2; i++) Storage.setData('guide', guide);
  // The object is changed in place, yet the change is noticed because the JSON texts are compared,
  // not the references.
  guide.done.push('throw');
  Storage.setData('guide', guide);
  // The text is the same as before, but the role part of the comparison goes from 'hero,1,' to
  // 'hero,2,', which makes the third send.
  roleId = 2;
  Storage.setData('guide', guide);
  expect(sent.map(([command]) => command)).toEqual(Array(3).fill('guide_complete'));
});

test('an import that is no record is refused', () => {
  start({ MAIN: { a: 1 }, __RESET__: 1, __version__: 1 });
  for (const junk of ['text', null, {}, { MAIN: 1 }]) Storage.debugLoadAllStorage(junk);
  expect(Storage.getData('a')).toBe(1);
  // The import is written at once, without a flush request, and needs no __RESET__ to be accepted.
  Storage.debugLoadAllStorage({ MAIN: { a: 2 }, __version__: 1 });
  expect(onDevice().MAIN.a).toBe(2);
});

test('a write keeps what another tab has stored since, and of what both have changed its own', () => {
  // The common state both tabs start from. The other tab then changes volume, ids and seen, drops
  // gone and adds a friend; this tab changes only owed.
  const MAIN = { volume: 1, ids: [1], gone: 1, OPENID_hero: { ROLE_1: { owed: [], seen: 1 } } };
  start({ MAIN, __RESET__: 1, __version__: 1 });
  const write = (key: string, value: unknown) => {
    Storage.setLocalRoleData(key, value);
    Storage.requestFlush();
    vi.advanceTimersByTime(40);
  };
  const friend = { ROLE_1: { owed: ['win'] } };
  const theirs = {
    volume: 0,
    ids: [1, 2],
    OPENID_friend: friend,
    OPENID_hero: { ROLE_1: { owed: [], seen: 2 } },
  };
  // The text now differs from the one last read, which is what makes the next write merge instead
  // of overwrite.
  stored.set(KEY, JSON.stringify({ MAIN: theirs, __RESET__: 1, __version__: 1 }));
  write('owed', ['fight']);
  // owed is still [] in the other tab's text, so ['fight'] stays; seen was not changed here, so
  // their 2 is taken.
  const merged = { ...theirs, OPENID_hero: { ROLE_1: { owed: ['fight'], seen: 2 } } };
  expect(onDevice().MAIN).toEqual(merged);
  expect(Storage.getData('volume')).toBe(0);

  // A record that this version cannot read is overwritten.
  for (const junk of ['{"MAIN":', 'null', '{"MAIN":{"volume":5},"__version__":2}']) {
    stored.set(KEY, junk);
    // seen is already 2 after the merge, so the expected record stays the same through all three
    // rounds.
    write('seen', 2);
    expect(onDevice().MAIN).toEqual(merged);
  }
});

test('a write that fails keeps the data for the next request', () => {
  start();
  const { set } = doors.storage;
  doors.storage.set = () => {
    throw new Error('full');
  };
  Storage.setData('a', 1);
  Storage.requestFlush();
  vi.advanceTimersByTime(40);
  doors.storage.set = set;
  // The failed write had already cleared the request, so a new one is needed to bring the data
  // out.
  Storage.requestFlush();
  vi.advanceTimersByTime(40);
  expect(onDevice().MAIN).toEqual({ a: 1 });
});

test('ids go on after a restart and begin anew after a reset', () => {
  start();
  mgrUUID.onLoad();
  expect([mgrUUID.newUUId(), mgrUUID.newUUId()]).toEqual([1, 2]);
  vi.advanceTimersByTime(40);
  start(stored.get(KEY));
  mgrUUID.onLoad();
  expect(mgrUUID.newUUId()).toBe(3);
  Storage.resetRecord();
  // Without a reload on the reset the counter would still stand at 3 and give 4.
  expect(mgrUUID.newUUId()).toBe(1);
});
