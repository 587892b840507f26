/*
 * Starts the whole game without a browser, against a GameServer in the same process, and plays it
 * as far as the main screen. The first import is there for its side effects. Requests go from the
 * headless host straight to server.handle, and the HostSdk passes logins, leaderboards and
 * payments to the same server. The returned until and tap drive the game further.
 */
import '../../src/entries/game';
import { QVSdkMiddleware } from '../../src/net/QVSdkMiddleware';
import { scenes } from '../../src/platform/engine/scenes';
import { startHeadless } from '../../src/platform/headless/startHeadless';
import type { Commands } from '../../stand-ins/game-server/Commands';
import { GameServer } from '../../stand-ins/game-server/GameServer';
import { VETERAN } from '../../stand-ins/game-server/newRole';
import { prepareSampleGame } from '../../stand-ins/game-server/sampleGame';
import { HostSdk } from '../../stand-ins/host-sdk/HostSdk';
import { screenProbe as screen } from '../../stand-ins/screenProbe';
import { freshAssets, makeUpLikeTheBrowser } from '../support/gameAssets';
import type { Played } from '../support/Played';

/** The veteran on the main screen. Nothing is logged but errors. */
export function enterHome(now?: number, commands?: Commands): Played & { sdk: HostSdk } {
  // Replaces the methods for the whole process and does not put them back, so later code stays
  // silent as well.
  for (const level of ['log', 'info', 'warn'] as const) console[level] = () => {};
  prepareSampleGame();
  const server = new GameServer({ commands, log: () => {}, now: () => Date.now() });
  const sdk = new HostSdk({
    account: VETERAN,
    login: (account) => server.login(account),
    boards: (rankId, bLast) => server.leaderboard(rankId, bLast, VETERAN),
    till: (request) => server.till(request),
    gameServer: () => 'http://game/game',
  });
  sdk.connect(QVSdkMiddleware);
  // The assets are made at once: what a later battle is the first to load would look like growth.
  const assets = Object.entries(freshAssets()).map(([path, file]) => [
    path,
    typeof file === 'function' ? file() : file,
  ]);
  const host = startHeadless({ now, assets: Object.fromEntries(assets) });
  // Turns a null answer of the server into undefined.
  host.http.reply('http://game/', ({ url, body }) => server.handle(url, body!) ?? undefined);
  makeUpLikeTheBrowser(host);
  scenes.load('start');

  const until = (holds: () => unknown, limitS = 20): void => {
    // The condition is tested before a frame is run, so nothing moves if it already holds. At 60
    // frames a second the default of 20 gives up after 1200 frames.
    for (let frame = 0; !holds(); frame++) {
      if (frame > limitS * 60) throw new Error(`Never came: ${holds}\nOpen: ${screen.panels()}`);
      host.frames();
    }
  };
  const tap = (path: string): void => {
    // Waits for the target to appear, then taps the place it has at that moment.
    until(() => screen.placeOf(path));
    const { x, y } = screen.placeOf(path)!;
    host.tap(x, y);
  };
  tap('PanelLoading.buttonEnter');
  // The list as a string equals "PanelMain" only when no other panel is open, so this also waits
  // for the loading panel to go.
  until(() => String(screen.panels()) === 'PanelMain');
  return { host, screen, until, tap, sdk };
}
