/*
 * Runs the updater on a simulated phone and checks which patch files remain and whether a start
 * ends in a restart or in the game. phoneWith creates one device and one storage and makes the
 * first start itself. Every later start puts a new host and a new updater on top of them, so it
 * finds what the earlier ones left behind.
 */
import { strToU8 } from 'fflate';
import { expect, onTestFinished, test, vi } from 'vitest';
import { NativeDevice } from '../../../tests/support/NativeDevice';
import { nativeFiles } from '../../platform/engine/nativeFiles';
import { scenes } from '../../platform/engine/scenes';
import type { HttpReply } from '../../platform/headless/HeadlessHttp';
import { startHeadless } from '../../platform/headless/startHeadless';
import type { Patch, PatchInfo } from './patchList';
import { UPDATER_UI_MSG, UpdaterScript } from './UpdaterScript';

const PACKAGE: PatchInfo = { P_ID: 2, CHANNEL: 'shop', HOST: 'patches.test', PATCH_PATH: 'p', APP: 'game' };
/**
 * Made of the host's HOST_CDN and the package's path, app and channel, the folder in which patches
 * are looked for.
 */
const CDN = 'https://cdn.test/p/game/shop/';

/** A phone whose game has been started once since it was installed. */
function phoneWith(list: PatchInfo = PACKAGE) {
  for (const level of ['log', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {});
  const device = new NativeDevice();
  const storage = new Map<string, string>();
  // The updater reaches files through this shared object, so the device made last is the one in
  // force.
  Object.assign(nativeFiles, device.native);
  device.put('src/patch_info.json', JSON.stringify(list));

  /** One start of the game; the host answers with these patches, or in this way. */
  const start = (
    answer: Patch[] | HttpReply | null,
    run = (updater: UpdaterScript) => updater.startUpdate(),
  ) => {
    const host = startHeadless({ storage, flags: { native: true, browser: false } });
    onTestFinished(() => host.stop());
    // Level 12 lies above the package's 2 and every patch used here, and comes as text, so it has
    // to be understood in that form too.
    const json = { ...PACKAGE, P_ID: '12', HOST_CDN: 'https://cdn.test', PATCH_LIST: answer };
    // A list is wrapped into a proper answer, an object is sent as it is, and null sets up no
    // reply at all.
    if (answer) host.http.reply('', Array.isArray(answer) ? { json } : answer);
    const told: [string, any][] = [];
    // The device counts restarts over its whole life, so only the difference belongs to this
    // start.
    const before = device.restarts;
    run(new UpdaterScript(scenes.current, (message, data) => told.push([message, data])));
    host.advance(20);
    const dataOf = (message: string) => told.filter(([name]) => name === message).map(([, data]) => data);
    // One entry for each restart and each entry into the game, so a doubled ending would show.
    // Restarts come first whatever their real order.
    const ends = [
      ...Array(device.restarts - before).fill('restart'),
      ...dataOf(UPDATER_UI_MSG.ENTER_NEXT_SCENE).fill('enter'),
    ];
    return { ends, dataOf, asked: host.http.calls.map(({ url }) => url) };
  };
  // The first start runs while this object is built, so a test always receives a phone that has
  // already restarted once.
  return { device, storage, start, firstStart: start([]) };
}

test.each([
  { name: 'a whole list', list: PACKAGE },
  {
    name: 'a list without a channel and with its id as a text',
    list: { ...PACKAGE, CHANNEL: undefined, P_ID: '2' },
  },
])('a package with $name restarts once after it is installed, and not again', ({ list }) => {
  const { firstStart, start } = phoneWith(list);
  expect([firstStart.ends, start([]).ends]).toEqual([['restart'], ['enter']]);
});

test('patches above the level are unpacked in the order of the list, whatever kind their digest is', () => {
  const { device, start } = phoneWith();
  // Its level equals the package's 2, so it must be neither downloaded nor counted in the sizes.
  const old = device.publish(CDN, 2, { 'a.js': 'two' });
  const five = device.publish(CDN, 5, { 'a.js': 'five', 'deep/': '', 'deep/b.js': 'five' }, 'sha256');
  const three = device.publish(CDN, 3, { 'a.js': 'three' }, 'sha1');
  const six = device.publish(CDN, 6, { 'c.js': 'six' });
  // Five stands before three, so three is unpacked later and its a.js wins. The last hash is in
  // capitals and must match all the same.
  const list = [old, five, three, { ...six, hash: six.hash!.toUpperCase() }];
  const { ends, dataOf, asked } = start(list);
  expect([ends, asked]).toEqual([['restart'], ['http://patches.test/p/game/shop/patch_info.json']]);
  expect(device.written()).toEqual({
    '/data/patch/a.js': 'three',
    '/data/patch/deep/b.js': 'five',
    '/data/patch/c.js': 'six',
  });
  const totalSize = five.size! + three.size! + six.size!;
  // The third message falls halfway through the second download. With sizes of 100, 100 and 200
  // the total would be (100 + 50) / 400 = 0.375.
  expect(dataOf(UPDATER_UI_MSG.DOWNLOAD_PROGRESS)[2]).toMatchObject({
    bytePercent: 0.5,
    patchIdx: 1,
    patchCount: 3,
    totalPercent: (five.size! + three.size! / 2) / totalSize,
  });
  // The level reached is remembered: the same list leads straight into the game, and the downloads
  // stay at three.
  expect([start(list).ends, device.downloads.length]).toEqual([['enter'], 3]);
});

/**
 * Two files, so that a patch applied by half would leave a trace.
 */
const BAD = { 'a.js': 'bad', 'b.js': 'bad' };
const leaving = (name: string) => (device: NativeDevice) => device.publish(CDN, 4, { ...BAD, [name]: 'bad' });

test.each<{ name: string; publish(device: NativeDevice): Patch }>([
  {
    name: 'has another hash',
    publish: (device) => ({ ...device.publish(CDN, 4, BAD), hash: 'f'.repeat(32) }),
  },
  { name: 'has no hash', publish: (device) => ({ ...device.publish(CDN, 4, BAD), hash: undefined }) },
  { name: 'cannot be downloaded', publish: (device) => device.publish('https://elsewhere.test/', 4, BAD) },
  { name: 'is no archive', publish: (device) => device.publish(CDN, 4, strToU8('half a downl')) },
  { name: 'climbs out of the folder', publish: leaving('x/../../evil.js') },
  { name: 'climbs out with backslashes', publish: leaving('..\\evil.js') },
  { name: 'names an absolute path', publish: leaving('/evil.js') },
  { name: 'fills the disk', publish: (device) => Object.assign(device, { room: 2 }).publish(CDN, 4, BAD) },
  {
    name: 'cannot be moved into place whole',
    // Only b.js is blocked, so an a.js already moved would have to be put back to its former
    // content.
    publish: (device) => Object.assign(device, { blocked: '/data/patch/b.js' }).publish(CDN, 4, BAD),
  },
  { name: 'names one file twice', publish: leaving('./a.js') },
])('a patch that $name changes nothing, and is fetched again at the next start', ({ publish }) => {
  const { device, start } = phoneWith();
  const [good, last] = [
    device.publish(CDN, 3, { 'a.js': 'good' }),
    device.publish(CDN, 5, { 'c.js': 'last' }),
  ];
  // publish runs while the arguments are evaluated, after the first start, so a full disk or a
  // blocked path affects this update alone.
  const { ends, dataOf } = start([good, publish(device), last]);
  // The patch before the bad one stays and is worth a restart; the one after it is held back, as
  // patches build on each other.
  expect([ends, device.written()]).toEqual([['restart'], { '/data/patch/a.js': 'good' }]);
  expect(dataOf(UPDATER_UI_MSG.DOWNLOAD_ERROR)).toMatchObject([{ url: CDN }]);

  // With the obstacles gone, the next start has to resume at level 4 and then take 5.
  Object.assign(device, { room: Number.POSITIVE_INFINITY, blocked: '' });
  start([good, device.publish(CDN, 4, { 'b.js': 'mended' }), last]);
  expect(Object.values(device.written())).toEqual(['good', 'mended', 'last']);
});

// Five kinds of useless answer are reported as one error each. A host behind the package is no
// error, but its patch 9 must be ignored.
test.each([
  { name: 'is silent', reply: null, errors: 1 },
  { name: 'answers too late', reply: { json: { P_ID: 9, PATCH_LIST: [{ pid: 9 }] }, delayS: 6 }, errors: 1 },
  { name: 'refuses', reply: { status: 404 }, errors: 1 },
  { name: 'sends no JSON', reply: { text: '<html>' }, errors: 1 },
  { name: 'sends null', reply: { text: 'null' }, errors: 1 },
  { name: 'is behind the package', reply: { json: { P_ID: 1, PATCH_LIST: [{ pid: 9 }] } }, errors: 0 },
])('a host that $name lets the game start as it is', ({ reply, errors }) => {
  const { device, start } = phoneWith();
  const { ends, dataOf } = start(reply);
  expect([ends, dataOf(UPDATER_UI_MSG.GET_VERSION_ERROR).length, device.downloads]).toEqual([
    ['enter'],
    errors,
    [],
  ]);
});

test.each([{ P_ID: 3 }, { CHANNEL: 'other' }])('a package with %o throws the old patches away', (change) => {
  const { device, start } = phoneWith();
  start([device.publish(CDN, 7, { 'a.js': 'old' })]);
  device.put('src/patch_info.json', JSON.stringify({ ...PACKAGE, ...change }));
  // The host is silent here, so the clearing and the restart cannot depend on its answer.
  expect([start(null).ends, device.written()]).toEqual([['restart'], {}]);
});

test('a tester gets the test list, and a package without a readable list asks nobody', () => {
  const { device, start, storage } = phoneWith();
  // Called between two starts, so the choice has to carry over to the updater made by the next
  // one.
  UpdaterScript.changeToTestPatchInfo();
  expect(start([]).asked).toEqual(['http://patches.test/p/game/shop/patch_info_test.json']);
  storage.clear();
  // Broken JSON gives no host to ask, so the start must go on into the game without a request.
  device.put('src/patch_info.json', '{');
  expect(start([])).toMatchObject({ ends: ['enter'], asked: [] });
});

test('a simulated update runs through to the game without a download', () => {
  // No reply is set up, so the full progress can only come from the simulation itself.
  const { ends, dataOf, asked } = phoneWith().start(null, (updater) => updater.simulateUpdate());
  expect([ends, asked, dataOf(UPDATER_UI_MSG.DOWNLOAD_PROGRESS).at(-1).totalPercent]).toEqual([
    ['enter'],
    [],
    1,
  ]);
});
