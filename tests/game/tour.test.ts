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
import { sleepUntil } from '../support/rewards';
import {
  A_WEEK_LATER,
  AS_BEGINNER,
  AT_HOME,
  AT_THE_TITLE,
  BY_DEVELOPERS,
  FOR_ONCE,
  IN_BATTLE,
  IN_PASSING,
  WITHOUT_ADS,
} from '../support/routes';
import { openingsDuring, type Routes, tour } from '../support/tour';

/** A weekend, with its event. */
const SATURDAY = Date.parse('2026-06-27T20:00:00+08:00');
const WEEK_MS = 7 * 86_400_000;

const NOTHING = [[], [], []];

/** What went wrong on the way, by the player's eyes and by the game's own word. */
const faultsOf = async (game: Game, routes: Routes, start?: string) => [
  await tour(game, routes, start),
  game.errors,
  game.warnings,
];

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
  expect(await faultsOf(game, { ...FOR_ONCE, ...AT_HOME })).toEqual(NOTHING);
  expect([...(await openingsDuring(fight))]).toEqual(expect.arrayContaining(IN_PASSING.battle));
  const before = await alive(game.host);

  expect(await faultsOf(game, AT_HOME)).toEqual(NOTHING);
  game.setOut();
  game.until(() => game.screen.panels().at(-1) === 'PanelGame');
  game.host.advance(2);
  expect(await faultsOf(game, IN_BATTLE, 'PanelGame')).toEqual(NOTHING);
  takeSettlement(game);
  game.host.advance(2);
  expect(await alive(game.host)).toEqual(before);

  sleepUntil(game, SATURDAY + WEEK_MS);
  expect(await faultsOf(game, A_WEEK_LATER)).toEqual(NOTHING);
});

test.each<{ channel: ChannelKey; routes: Routes }>([
  { channel: 'weixin', routes: { PanelShortcut2: ['PanelPlayerInfo', 'buttonSetting', leavePanel] } },
  { channel: 'douyin', routes: { PanelUserInfoGuide: ['PanelPlayerInfo', 'buttonGetUserInfo'] } },
])('channel $channel', async ({ channel, routes }) => {
  const game = await bootGame({ account: 'veteran', channel, now: SATURDAY });
  game.hostScreen.bCompletes = false;
  game.enter();
  game.host.advance(1);
  expect(await faultsOf(game, { PanelPlayerInfo: ['PanelMain', 'buttonPlayerInfo'], ...routes })).toEqual(
    NOTHING,
  );
});

test('the title', async () => {
  const role = { ...RETURNING, mgrGameStage: { curStageId: 1, stageRevengeCount: 1 } };
  const game = await bootGame({ role, channel: 'taptap', now: SATURDAY });
  game.sdk.notices = NOTICES;
  game.until(() => game.screen.panels().includes('PanelAnnounceMent'));
  game.host.advance(1);
  leavePanel(game);
  game.until(() => game.screen.placeOf('PanelLoading.buttonEnter'));
  expect(await faultsOf(game, AT_THE_TITLE, 'PanelLoading')).toEqual(NOTHING);
  game.enter();
  expect(await faultsOf(game, WITHOUT_ADS)).toEqual(NOTHING);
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
  const opened = await openingsDuring(() => {
    player.tap('PanelLoading.buttonEnter');
    player.goBack();
    player.fight();
    player.goBack();
  });
  expect([...opened]).toEqual(expect.arrayContaining(IN_PASSING.road));
  expect(await faultsOf(game, AS_BEGINNER)).toEqual(NOTHING);
});

test('a developer', async () => {
  const dev = await asDeveloper({ now: SATURDAY });
  const routes = Object.entries(BY_DEVELOPERS).map(([panel, names]) => [
    panel,
    ['PanelMain', () => dev.run(...names)],
  ]);
  expect(await faultsOf(dev.game, Object.fromEntries(routes))).toEqual(NOTHING);
});
