/*
 * Walks the game along the route tables and expects no fault from the tour and no errors or
 * warnings from the game. The first test compares the tables with the panel classes found in
 * `src`, so a new panel needs an entry; the other tests each bring the game into a state that some
 * of the tables require. `faultsOf` serves panels that have a route, and `expectOpenings` those
 * that appear in the course of some other action.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import type { ChannelKey } from '../../stand-ins/host-sdk/channels';
import { NOTICES } from '../../stand-ins/host-sdk/login';
import { alive } from '../support/alive';
import { bootGame, type Game, RETURNING } from '../support/bootGame';
import { asDeveloper } from '../support/Developer';
import { leavePanel } from '../support/leavePanel';
import { enterAsVeteran, MIGHTY, takeSettlement } from '../support/modeGame';
import { Newcomer } from '../support/Newcomer';
import { openRooms } from '../support/openRooms';
import { closeGotItems, sleepUntil } from '../support/rewards';
import * as ways from '../support/routes';
import { openingsDuring, type Routes, tour } from '../support/tour';

/** A weekend, with its event. */
const SATURDAY = Date.parse('2026-06-27T20:00:00+08:00');
const WEEK_MS = 7 * 86_400_000;

/**
 * In the order that `faultsOf` gives: faults of the tour, then errors, then warnings. The last two
 * are read only after the tour has ended.
 */
const NOTHING = [[], [], []];

/** What went wrong on the way, by the player's eyes and by the game's own word. */
const faultsOf = async (game: Game, routes: Routes, start?: string) => [
  await tour(game, routes, start),
  game.errors,
  game.warnings,
];

async function expectOpenings(panels: readonly string[], act: () => unknown): Promise<void> {
  // More panels than these may open, and in any order.
  expect([...(await openingsDuring(act))]).toEqual(expect.arrayContaining([...panels]));
}

test('every panel is on a tour, or nothing opens it', () => {
  const panels = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => /Panel\w+\.ts$/.test(file))
    .flatMap(
      (file) =>
        /^export class (Panel\w+)\s+extends bound/m.exec(readFileSync(`src/${file}`, 'utf8'))?.[1] ?? [],
    );
  // `IN_PASSING` holds lists of panels and `ON_CHANNELS` holds one table for each channel; what
  // remains must be tables keyed by panel. Any other export of `routes` would have its keys
  // counted as panels here.
  const { IN_PASSING, ON_CHANNELS, ...tables } = ways;
  const rows = [...Object.values(tables), ...Object.values(ON_CHANNELS)].flatMap(Object.keys);
  const known = new Set([...rows, ...Object.values(IN_PASSING).flat()]);
  // Works both ways: a listed name without a class fails too.
  expect([...known].sort()).toEqual(panels.sort());
});

test('the veteran reaches every panel and comes back; a second tour and battle leave nothing behind', async () => {
  const game = await enterAsVeteran(MIGHTY, { channel: 'all', now: SATURDAY });
  openRooms(game);
  game.sdk.notices = NOTICES;
  game.host.advance(2);
  const fight = (): void => {
    game.setOut();
    takeSettlement(game);
    game.host.advance(2);
  };
  expect(await faultsOf(game, { ...ways.FOR_ONCE, ...ways.AT_HOME })).toEqual(NOTHING);
  await expectOpenings(ways.IN_PASSING.battle, fight);
  // Counted only after a first round, so what loads once and stays is part of the baseline. The
  // same tour and another battle must then add nothing.
  const before = await alive(game.host);

  expect(await faultsOf(game, ways.AT_HOME)).toEqual(NOTHING);
  game.setOut();
  // The tour in battle starts from `PanelGame`, which has to be on top first.
  game.until(() => game.screen.panels().at(-1) === 'PanelGame');
  game.host.advance(2);
  expect(await faultsOf(game, ways.IN_BATTLE, 'PanelGame')).toEqual(NOTHING);
  takeSettlement(game);
  game.host.advance(2);
  expect(await alive(game.host)).toEqual(before);

  sleepUntil(game, SATURDAY + WEEK_MS);
  expect(await faultsOf(game, ways.A_WEEK_LATER)).toEqual(NOTHING);
});

test.each(Object.entries(ways.ON_CHANNELS))('%s, when the player declines', async (channel, routes) => {
  const game = await bootGame({ account: 'veteran', channel: channel as ChannelKey, now: SATURDAY });
  game.hostScreen.bCompletes = false;
  game.enter();
  game.host.advance(1);
  // A route names the panel it starts from and the taps from there, as this one from `PanelMain`
  // shows.
  expect(await faultsOf(game, { PanelPlayerInfo: ['PanelMain', 'buttonPlayerInfo'], ...routes })).toEqual(
    NOTHING,
  );
});

test('the title, and the main screen of a channel without ads', async () => {
  const role = { ...RETURNING, mgrGameStage: { curStageId: 1, stageRevengeCount: 1 } };
  const game = await bootGame({ role, channel: 'taptap', now: SATURDAY });
  game.sdk.notices = NOTICES;
  game.until(() => game.screen.panels().includes('PanelAnnounceMent'));
  game.host.advance(1);
  // The announcement comes up by itself and is closed first, because the tour starts from
  // `PanelLoading`.
  leavePanel(game);
  game.until(() => game.screen.placeOf('PanelLoading.buttonEnter'));
  expect(await faultsOf(game, ways.AT_THE_TITLE, 'PanelLoading')).toEqual(NOTHING);
  game.enter();
  expect(await faultsOf(game, ways.WITHOUT_ADS)).toEqual(NOTHING);
  await expectOpenings(ways.IN_PASSING.lateAnswer, () => {
    // The answer is 3000 ms late, once, and the 5 seconds below outlast it, so what opens
    // meanwhile is seen.
    game.server.troubles.set('request_emails', { late: 3000, times: 1 });
    game.tap('PanelMain.buttonEmail');
    game.host.advance(5);
  });

  game.sdk.notices = [];
  await game.restart();
  await expectOpenings(ways.IN_PASSING.otherDevice, () => {
    game.tap('PanelLoading.buttonScan');
    game.host.advance(1);
  });
  expect([game.errors, game.warnings]).toEqual([[], []]);
});

test('the gift that a feed has promised', async () => {
  const game = await bootGame({ account: 'veteran', channel: 'feed', now: SATURDAY });
  await expectOpenings(ways.IN_PASSING.feed, () => {
    // The channel's message waits until the game has sent its login request.
    game.until(() => game.sdk.requests.some(({ cmd }) => cmd === '/c/onlineLogin'));
    game.sdk.tell('/c/channelInfoResult', {
      copInfo: '{}',
      shareQuery: '{}',
      channelFeedGameChannel: 1,
    });
    game.tap('PanelEnergyGift.buttonReceive');
    closeGotItems(game);
    game.untilPanels('PanelMain');
  });
  expect([game.errors, game.warnings]).toEqual([[], []]);
});

test('a beginner', async () => {
  const randomFigureData = { category: 3, results: [], bObtained: true, eyeIdx: 6, bObtainedEye: true };
  const role = {
    mgrGameStage: { curStageId: 10, stageRevengeCount: 9 },
    mgrRole: { level: 30 },
    mgrTreasureHunt: { randomFigureData },
  };
  const player = await Newcomer.arrives({ role, now: SATURDAY });
  const { game } = player;
  await expectOpenings(ways.IN_PASSING.road, () => {
    player.tap('PanelLoading.buttonEnter');
    player.goBack();
    player.fight();
    player.goBack();
  });
  expect(await faultsOf(game, ways.AS_BEGINNER)).toEqual(NOTHING);
});

test('a developer', async () => {
  const dev = await asDeveloper({ now: SATURDAY });
  const { game } = dev;
  // Turns each developer entry into a route whose single step is a function that runs the menu,
  // instead of a button to tap.
  const menu = Object.entries(ways.BY_DEVELOPERS).map(([panel, entries]) => [
    panel,
    ['PanelMain', () => dev.run(...entries)],
  ]);
  expect(await faultsOf(game, Object.fromEntries(menu))).toEqual(NOTHING);
  await expectOpenings(ways.IN_PASSING.developer, async () => {
    await dev.run('靶场');
    dev.untilPresetApplied();
    // Needs at least one enemy, hence the wait before it: with an empty list this would throw.
    const [{ x, y }] = dev.battle.enemies.items;
    dev.tapField(x, y + 40);
    leavePanel(game);
  });
  expect(await faultsOf(game, ways.IN_SANDBOX, 'PanelGame')).toEqual(NOTHING);
});
