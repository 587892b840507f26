/*
 * Drives the developer dialogs the way a user would, by typing, tapping and dragging in a game
 * started through `asDeveloper`, and checks what comes out: tips, item counts, texts, colours,
 * drawn calls and the login address. Modules with shared state are mostly imported inside the
 * tests, after the game has started. One table test needs no game and checks the colour
 * conversions alone.
 */
import { expect, test, vi } from 'vitest';
import { asDeveloper } from '../../../tests/support/Developer';
import { Color } from '../../platform/math/Color';
import { choiceOf, colorOf, sharesOf } from './colorShares';
import type { PanelDebugNormalDistribution } from './PanelDebugNormalDistribution';

test('the item dialog checks its fields, adds the row that was tapped, and removes by a negative count', async () => {
  const dev = await asDeveloper();
  const { mgrItems } = await import('../../items/mgrItems');
  (await import('../../ui/views/ViewManager')).ViewManager.openPanel('PanelPickerAddItem', {
    canAddItemIds: ['2'],
  });
  // Amounts are compared with this starting value, so the test does not depend on what the player
  // already owns.
  const before = mgrItems.getItemAmount('2');
  // Fills one field if asked, presses the button, and returns the latest tip with the net change
  // since the start.
  const confirm = (field?: string, text = '') => {
    if (field) dev.type(`PanelPickerAddItem.${field}`, text);
    dev.tap('PanelPickerAddItem.buttonSure');
    return [dev.game.tips.at(-1), mgrItems.getItemAmount('2') - before];
  };
  expect(confirm()).toEqual(['尚未输入物品id', 0]);
  expect(confirm('labelEditItemId', 'abc')).toEqual(['没有这个物品', 0]);
  // The tap replaces the unknown "abc" with the row's id, so the next failure can only come from
  // the count.
  dev.tap('PanelPickerAddItem.list.children.0');
  expect(confirm('labelEditCount', 'x')).toEqual(['请输入数量', 0]);
  expect(confirm('labelEditCount', '5')).toEqual(['成功', 5]);
  // The change adds up over the calls: 5 added and 3 removed leave 2.
  expect(confirm('labelEditCount', '-3')).toEqual(['成功', 2]);
});

test('the text input copies, pastes without importing, and confirms at the first line break', async () => {
  const dev = await asDeveloper();
  const { game } = dev;
  const texts: string[] = [];
  const { PanelLabelEdit } = await import('./PanelLabelEdit');
  PanelLabelEdit.open((text) => texts.push(text), '旧');
  dev.tap('PanelLabelEdit.buttonCopy');
  // The clipboard is altered between copy and paste, so the expected text proves both that the
  // copy reached it and that the paste read it.
  game.sdk.clipboard += '新';
  dev.tap('PanelLabelEdit.buttonPaste', 'PanelLabelEdit.buttonSure');
  PanelLabelEdit.open((text) => texts.push(text));
  dev.type('PanelLabelEdit.inputText', 'a\nb\nc');
  game.untilPanels('PanelMain');
  expect([texts, game.tips, game.errors]).toEqual([['旧新', 'ab\nc'], [], []]);
});

// Greys, black and white cover the cases without a hue. For #3caadc the hue's green is (170 - 60)
// / 160 = 0.6875, the saturation 1 - 60 / 220 and the darkening 1 - 220 / 255; put together again
// they give 170.
test.each(['#ff0000', '#800000', '#ff8080', '#3caadc', '#808080', '#000000', '#ffffff'])(
  'the start values of %s give that colour back',
  (hex) => expect(colorOf(sharesOf(choiceOf(Color.fromHex(hex)))).toHex()).toBe(hex),
);

test('the colour editor follows a finger, also beyond its areas', async () => {
  const { game } = await asDeveloper();
  const owner = { tint: new Color(128, 128, 128) };
  (await import('./PanelColorEditor')).PanelColorEditor.open(owner, 'tint');
  game.host.advance(1);
  const drag = (area: string, dx: number, dy: number) => {
    const { x, y } = game.screen.placeOf(`PanelColorEditor.${area}`)!;
    game.host.touch('start', x, y);
    for (const phase of ['move', 'end'] as const) game.host.touch(phase, x + dx, y + dy);
    return owner.tint.toHex();
  };
  // The grey start has no hue and so holds red. Full saturation without darkening then shows that
  // red unmixed.
  expect(drag('spriteRight', 400, 170)).toBe('#ff0000');
  // Halfway down the strip, 0.5 * 7 = 3.5 lies midway between the fourth stop, cyan, and the
  // fifth, green. Blue is thus 0.5, which rounds to 128, or 80 in hex.
  expect(drag('spriteLeft', 0, 0)).toBe('#00ff80');
  expect(drag('spriteLeft', 0, -400)).toBe('#ff0000');
  expect([game.screen.textsOf('PanelColorEditor.labelColor'), game.errors]).toEqual([['#ff0000'], []]);
});

test('the plot keeps its last drawing while the fields make no curve', async () => {
  const dev = await asDeveloper();
  await dev.run('正态分布');
  const { graphics } = dev.game.screen.objectAt(
    'PanelDebugNormalDistribution',
  ) as PanelDebugNormalDistribution;
  const drawn = ['1', '', '0', '0.5'].map((sigma) => {
    dev.type('PanelDebugNormalDistribution.labelValueSigma', sigma);
    // A string freezes the calls as they are now, so later drawing cannot change an earlier entry.
    return JSON.stringify(graphics.calls);
  });
  expect([drawn.map((calls) => calls === drawn[0]), dev.game.errors]).toEqual([
    [true, true, true, false],
    [],
  ]);
});

test('the login form logs in with what is typed', async () => {
  const dev = await asDeveloper();
  const { Server } = await import('../../net/Server');
  Server.doDebugChoose(() => {});
  dev.type('PanelDebugLogin.inputUserId', 'a&b');
  dev.game.tap('PanelDebugLogin.buttonLogin');
  // The typed "&" must arrive escaped, or it would split the user id into two parameters. The
  // other fields keep their prefilled values.
  expect(Server.url).toBe('http://127.0.0.1:9998/game?userId=a%26b&channelId=1&serverId=1&gameId=517&token=');
});

test('a comparison lists what the bench has loaded since the recording', async () => {
  const dev = await asDeveloper();
  const { mgrAsset } = await import('../assets/mgrAsset');
  const compare = () => {
    mgrAsset.compareAssets();
    // `vi.mocked` only changes the type, so `console.log` must already be a mock here.
    return vi.mocked(console.log).mock.lastCall![1];
  };
  expect(Object.keys(compare())).toEqual(expect.arrayContaining(['JsonAsset', 'SkeletonData', 'sprite']));
  await dev.run('资源释放相关', '记录资源', 'loader测试界面');
  // Recorded once the bench is open, so its own assets do not count as new.
  mgrAsset.recordCurAssets();
  dev.tap(
    ...['Change', 'LoadSkeleton', 'ChangeSkeleton'].map((name) => `PanelTestAssetsRelease.button${name}`),
  );
  expect(compare().sprite).toMatchObject([{ path: expect.stringContaining('base_attack_ratio_1') }]);
  dev.tap('PanelTestAssetsRelease.buttonClose');
  expect([dev.game.screen.panels(), dev.game.errors]).toEqual([['PanelMain'], []]);
});
