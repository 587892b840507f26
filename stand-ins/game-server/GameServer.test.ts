import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { ResultCompareInfo } from '../../src/battle/runtime/controller/BattleCommands';
import type { PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import { QuickBattleSimulator } from '../../src/battle/runtime/QuickBattleSimulator';
import { GAME_MODE } from '../../src/config/Const';
import { SERVER_ERROR_CODE } from '../../src/net/SERVER_ERROR_CODE';
import { SERVER_VERSION } from '../../src/net/SERVER_VERSION';
import { GameServer } from './GameServer';
import { prepareSampleGame } from './sampleGame';

let folder: string;
let server: GameServer;
let token: string;
let log: string[];

beforeAll(prepareSampleGame);
beforeEach(() => {
  for (const level of ['log', 'info', 'warn', 'error'] as const)
    vi.spyOn(console, level).mockImplementation(() => {});
  folder = mkdtempSync(join(tmpdir(), 'players-'));
  log = [];
  start();
  token = server.login('player');
});
afterEach(() => {
  server.close();
  rmSync(folder, { recursive: true });
  vi.restoreAllMocks();
});

function start(): void {
  server = new GameServer({ file: join(folder, 'players.json'), log: (text) => log.push(text) });
}

function ask(cmd: string, param: object | null = null): { code: number; data: any; pushes: string[] } {
  const body = JSON.stringify({ cmd, param, version: SERVER_VERSION });
  const { data } = JSON.parse(server.handle(`/game?userId=player&token=${token}`, body)!.text);
  const { code, data: own } = data.pop();
  return { code, data: own, pushes: data.map((element: any) => element.cmd) };
}

function startStage(): PlayerSnapShot {
  const size = { screenWidth: 720, screenHeight: 1280 };
  return ask('game_stage_start', { stageId: 1, mode: GAME_MODE.MAIN, multiple: 1, ...size }).data.snap;
}

/** The figures that the player's own battle has at a frame, or at its end. */
function fight(snap: PlayerSnapShot, frame = -1): ResultCompareInfo {
  let figures: ResultCompareInfo | null = null;
  const { stageId, multiple, bFirstGame, mode } = snap;
  const own = structuredClone(snap);
  QuickBattleSimulator.genSimulatorPlayerSnapShotData(stageId, multiple, bFirstGame, mode, own, (ready) =>
    QuickBattleSimulator.runSimulation('own', frame, ready!, ({ result }, simulator) => {
      figures = result;
      simulator.release();
    }),
  );
  return figures!;
}

test('a won battle is fought again, over a restart too, and grants once what fell in it', () => {
  const snap = startStage();
  expect(ask('game_stage_end').code).toBe(SERVER_ERROR_CODE.STAGE_VERIFY_WAITTING);
  const slice = { verifyList: [{ frame: 600 }], rInfo: fight(snap, 600) };
  expect(ask('verrify_battle_process', slice).code).toBe(0);
  server.close();
  start();
  expect(ask('verrify_end_battle', { rInfo: fight(snap) }).code).toBe(0);
  expect(log).toHaveLength(1);
  expect(log[0]).toMatch(/stage 1: won, 7 kills verified\. Both sides: /);

  const { data, pushes } = ask('game_stage_end', { multiple: 9 });
  expect(data).toMatchObject({ bWin: true, curStageId: 2, bChangeSelectStageId: true });
  expect(pushes).toContain('item_add_response');
  const coinsOf = (items: any[]): number => items.find(({ itemId }) => itemId === '2').amount;
  expect(coinsOf(data.accumulateDropItems)).toBe(6 * 5 + 50 + 50);
  expect(ask('game_stage_end')).toEqual({ code: 0, data, pushes });
  expect(coinsOf(ask('request_game_save').data.roleStorage.mgrItems.itemDatas['2'])).toBe(1130);
});

test('who leaves has not won and keeps what the re-run has seen fall', () => {
  const snap = startStage();
  const rInfo = { ...fight(snap, 900), bExit: true };
  expect(ask('verrify_end_battle', { rInfo }).code).toBe(0);
  const { data } = ask('game_stage_end', { killRoomMonsterIdxes: [[0, 1, 2, 3, 4, 5], [0]] });
  expect(data).toMatchObject({ bWin: false, curStageId: 1, stageRevengeCount: 1 });
  const experience = data.accumulateDropItems.find(({ itemId }: any) => itemId === '6')?.amount ?? 0;
  expect(experience).toBe(10 * rInfo.killCount);
  expect(log[0]).toMatch(/: left, /);
});

test('figures that cannot be true are refused', () => {
  const snap = startStage();
  const rInfo = { ...fight(snap, 300), killCount: 7 };
  expect(ask('verrify_battle_process', { verifyList: [{ frame: 300 }], rInfo }).code).toBe(
    SERVER_ERROR_CODE.STAGE_VERIFY_FAILED,
  );
  expect(ask('game_stage_end').code).toBe(SERVER_ERROR_CODE.STAGE_VERIFY_FAILED);
});
