/*
 * Boots the whole game against a simulated host and checks `ChannelManager` by what it is told and
 * what it requests. `tell` sends a host message and then advances half a second, so that its
 * effects are there before the next check. `exits` counts the exit requests that have reached the
 * host so far, so its numbers add up within a test.
 */
import { expect, test, vi } from 'vitest';
import { bootGame, type Game, RETURNING } from '../../tests/support/bootGame';
import { KEY } from '../platform/engine/keys';

function tell({ sdk, host }: Game, cmd: string, data: object): void {
  sdk.tell(cmd, data);
  host.advance(0.5);
}
const tellChannel = (game: Game, info: object) =>
  tell(game, '/c/channelInfoResult', { copInfo: '{}', ...info });
const exits = ({ sdk }: Game) => sdk.requests.filter(({ cmd }) => cmd === '/c/exitGame').length;

test('what the host tells is merged field by field', async () => {
  const game = await bootGame();
  const { ChannelManager } = await import('./ChannelManager');
  const { channelInfo } = ChannelManager;
  expect([ChannelManager.getChannelName(), channelInfo.isSupportJoinGroup]).toEqual(['debug', true]);
  game.sdk.answers['/c/getBaseChannelInfo'] = () => ({ channelName: 'headline' });
  game.host.advance(2);

  tellChannel(game, { appName: 'qq', uuid: 'first', isShareEnabled: true });
  tellChannel(game, { appName: 'weixin', uuid: null, isShareEnabled: false });
  // The null `uuid` leaves `first` in place, while false is a real value and replaces true. The
  // pay flag was not sent and keeps its default.
  expect(channelInfo).toMatchObject({ uuid: 'first', isShareEnabled: false, isPayEnabled: true });
  expect(ChannelManager.baseChannelInfo).toMatchObject({ ageLevelMin: '12', enter_levelId: '' });
  expect([ChannelManager.isChannelWeixin(), ChannelManager.isChannelQQ()]).toEqual([true, false]);
  // Headline is read from the base information, so it can hold beside weixin. Pay id 1 fails
  // although paying is enabled, as no `payInfo` lists it.
  expect([ChannelManager.isChannelHeadline(), ChannelManager.isPayIdEnabled(1)]).toEqual([true, false]);
});

test('the back key toggles the exit prompt, unless the host has its own', async () => {
  const game = await bootGame({ flags: { browser: false } });
  const { ViewManager } = await import('../ui/views/ViewManager');
  const { QVNativeControllerHtml5 } = await import('../net/QVNativeControllerHtml5');
  // A mini-game host: no browser, but the same SDK.
  vi.spyOn(QVNativeControllerHtml5, 'isEnabled').mockReturnValue(true);
  const isAsked = (): boolean => {
    game.host.key(KEY.MOBILE_BACK);
    game.host.advance(0.5);
    return game.screen.panels().includes('PanelPrompt');
  };
  game.host.advance(2);
  // Before the channel information arrives the back key has no effect.
  expect(isAsked()).toBe(false);
  tellChannel(game, {});
  // Three presses open the prompt, close it and open it again.
  expect([isAsked(), isAsked(), isAsked()]).toEqual([true, false, true]);
  ViewManager.closePanel('PanelPrompt', true);
  // The prompt was closed from outside, so this press has to open a new one and not be spent on
  // the old.
  expect(isAsked()).toBe(true);
  expect(game.readPrompt()).toEqual(['是否退出游戏', '取消', '退出游戏']);
  game.tap('PanelPrompt.button2');
  expect(exits(game)).toBe(1);

  tellChannel(game, { isThirdExit: true });
  tell(game, '/c/lifeCycle', { lifeCycle: 'onBackPressed' });
  // With `isThirdExit` the host's back event requests the exit directly: the count goes from one
  // to two and no prompt opens.
  expect([game.screen.panels(), exits(game)]).toEqual([['PanelLoading'], 2]);
});

test('modules are built once, from the rows whose class is known, and slots reach them', async () => {
  const game = await bootGame({ role: RETURNING });
  const { ChannelManager } = await import('./ChannelManager');
  const { Manager } = await import('../core/managers/Manager');
  const Shortcut = vi.fn(
    class {
      checkSlotEnabled = () => null;
    },
  );
  game.host.advance(2);
  ChannelManager.reigsterModuleClass('ChannelModuleShortcut', Shortcut as never);
  expect(ChannelManager.getModule('shortcut')).toBeNull();
  game.enter();
  Manager.loadAllManagers();
  // Even after a further `loadAllManagers` the class was constructed once, with the id of its row.
  expect(Shortcut.mock.calls).toEqual([['shortcut']]);
  const reasonOf = (id: string) => ChannelManager.checkSlotEnabled({ getModuleId: () => id } as never);
  // Null means that nothing hides the slot; an id without a module gets a reason instead.
  expect(['shortcut', 'alipay_launch_reward'].map(reasonOf)).toEqual([null, '模块未找到']);
});
