import { expect, test } from 'vitest';
import { NOTICES } from '../../stand-ins/host-sdk/login';
import { bootGame, RETURNING } from '../support/bootGame';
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
  FOR_ONCE,
  IN_BATTLE,
  ON_CHANNEL,
  WITHOUT_ADS,
} from '../support/routes';
import { openingsDuring, tour } from '../support/tour';

/** A weekend, with its event. */
const SATURDAY = Date.parse('2026-06-27T20:00:00+08:00');
const WEEK_MS = 7 * 86_400_000;

const NOTHING = [[], [], []];

test('the veteran reaches every panel and comes back', async () => {
  const game = await enterAsVeteran(MIGHTY, { channel: 'all', now: SATURDAY });
  openRooms(game);
  game.sdk.notices = NOTICES;
  game.host.advance(2);
  expect([await tour(game, { ...ON_CHANNEL, ...AT_HOME }), game.errors, game.warnings]).toEqual(NOTHING);
  game.setOut();
  game.until(() => game.screen.panels().at(-1) === 'PanelGame');
  game.host.advance(2);
  expect([await tour(game, IN_BATTLE, 'PanelGame'), game.errors, game.warnings]).toEqual(NOTHING);
  game.until(() => game.screen.panels().includes('PanelRoomLoading'), 100);
  takeSettlement(game);
  sleepUntil(game, SATURDAY + WEEK_MS);
  expect([await tour(game, { ...A_WEEK_LATER, ...FOR_ONCE }), game.errors, game.warnings]).toEqual(NOTHING);
});

test('title', async () => {
  const role = { ...RETURNING, mgrGameStage: { curStageId: 1, stageRevengeCount: 1 } };
  const game = await bootGame({ role, channel: 'taptap', now: SATURDAY });
  game.sdk.notices = NOTICES;
  game.until(() => game.screen.panels().includes('PanelAnnounceMent'));
  game.host.advance(1);
  leavePanel(game);
  game.until(() => game.screen.placeOf('PanelLoading.buttonEnter'));
  expect([await tour(game, AT_THE_TITLE, 'PanelLoading'), game.errors, game.warnings]).toEqual(NOTHING);
  game.enter();
  expect([await tour(game, WITHOUT_ADS), game.errors, game.warnings]).toEqual(NOTHING);
});

test('beginner', async () => {
  const randomFigureData = { category: 3, results: [], bObtained: true, eyeIdx: 6, bObtainedEye: true };
  const role = {
    mgrGameStage: { curStageId: 8, stageRevengeCount: 7 },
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
  expect([...opened]).toEqual(
    expect.arrayContaining(['PanelGuide', 'PanelUnlockNewPlayMethod', 'PanelPropUnlock']),
  );
  expect([await tour(game, AS_BEGINNER), game.errors, game.warnings]).toEqual(NOTHING);
});
