/*
 * Follows the resource record through three starts of one game: the keys switch recording on, the
 * next start records and saves, and the last one preloads from that record. A second test covers a
 * player's build and a missing record. Modules are imported again after each start, so that the
 * spies and replacements act on the instances of that run.
 */
import { expect, test, vi } from 'vitest';
import { bootGame, type Game, RETURNING } from '../../../tests/support/bootGame';

const CTRL = 17;
const P = 80;

/** The run that has just been started, with the tunable on. */
async function preloading(game: Game) {
  const { hostPage } = await import('../../platform/engine/hostPage');
  const { CopManager } = await import('../../net/CopManager');
  // Bound before the replacement, so that other ids still get their usual answer without the new
  // function calling itself.
  const usual = CopManager.getBooleanValue.bind(CopManager);
  CopManager.getBooleanValue = (id) => id === 'i_preload_res' || usual(id);
  const pressKeys = () => {
    game.host.key(CTRL);
    game.host.key(P);
  };
  return { alert: vi.spyOn(hostPage, 'alert'), offerFile: vi.spyOn(hostPage, 'offerFile'), pressKeys };
}

test('a developer records a run, and a build with the record has it all loaded before the main screen', async () => {
  const game = await bootGame({ role: RETURNING, flags: { BUILD: false } });
  const opening = await preloading(game);
  game.enter();
  // Clears the device and sets the flag, which takes effect only at the next start.
  opening.pressKeys();

  await game.restart();
  const recording = await preloading(game);
  game.enter();
  const { assets: recorded } = await import('../../platform/engine/assets');
  recorded.load('2d/icon/title/title3001/spriteFrame', 'spriteFrame');
  // The same path under a second kind adds nothing: the record keeps the first, spriteFrame, whose
  // code is 3.
  recorded.load('2d/icon/title/title3001/spriteFrame', 'texture');
  recording.pressKeys();
  expect(recording.alert.mock.calls.flat()).toEqual(['已启动资源记录!', '开始下载!']);
  const record = JSON.parse(recording.offerFile.mock.calls[0][1]);
  const typesOf = (part: string) =>
    record.res_log.filter(({ url }: any) => url.includes(part)).map(({ type }: any) => type);
  // Paths in the scene folder are skipped because a scene is recorded by its name, as 'main' with
  // code 15 below. Sounds have code 0 and are left out.
  expect([typesOf('title3001'), typesOf('scenes/'), typesOf('sound')]).toEqual([[3], [], []]);
  expect(record.res_log).toContainEqual({ url: 'main', type: 15 });

  await game.restart();
  const playing = await preloading(game);
  game.host.assets.add('cfg/res_log', { res_log: [...record.res_log, { url: 'gone', type: 6 }] });
  game.enter();
  const { assets } = await import('../../platform/engine/assets');
  const { downloader } = await import('../../platform/engine/downloader');
  // Drops the warnings of the start itself, so that only the two loads below count.
  vi.mocked(console.warn).mockClear();
  for (const id of [3001, 3002]) assets.load(`2d/icon/title/title${id}/spriteFrame`, 'spriteFrame');
  expect(vi.mocked(console.warn).mock.calls).toEqual([['unpreload:2d/icon/title/title3002/spriteFrame']]);
  // The limit is lowered to 10 while preloading; finding it unlimited again shows that the last
  // step ran, even with the added entry in the list.
  expect([downloader.maxConcurrency, playing.alert.mock.calls]).toEqual([Number.POSITIVE_INFINITY, []]);
});

test("the keys do nothing to a player's device, and a build without a record loads as usual", async () => {
  const game = await bootGame({ role: RETURNING });
  const { alert, pressKeys } = await preloading(game);
  game.enter();
  pressKeys();
  expect(game.host.assets.requests).toContain('cfg/res_log');
  // Storage that still holds the save shows that the keys did not clear the device.
  expect([alert.mock.calls, !!game.host.storage.get('game517'), game.errors]).toEqual([[], true, []]);
});
