/*
 * Names the three files that battles need, loads those not yet in assets, and hands their contents
 * to the battle code. setUpBattles reads them without a check, so all three must be loaded before
 * it is called.
 */
import { prepareBattles } from '../battle/runtime/prepareBattles';
import { connectBattles } from '../battle/stage/connectBattles';
import { TaskManager } from '../core/flow/TaskManager';
import { loadRes } from '../core/scene/assets';
import { assets } from '../platform/engine/assets';

/** What no battle can begin without. */
export const ATTACK_SHAPES = ['cfg/AttackShape', 'json'] as const;
export const SERVER_DATA = ['cfg/all_server_data', 'text'] as const;
export const MATH_DATA = ['cfg/all_server_math_data', 'binary'] as const;

/**
 * Looked up anew at each call, so a file that has arrived since the last one no longer counts as
 * missing.
 */
const missingFiles = () =>
  [ATTACK_SHAPES, SERVER_DATA, MATH_DATA].filter(([path, kind]) => !assets.get(path, kind));

export function hasBattleFiles(): boolean {
  return missingFiles().length === 0;
}

export function loadMissingBattleFiles(done: () => void): void {
  const tasks = new TaskManager('battleFiles', true);
  for (const [path, kind] of missingFiles()) tasks.addResource(path, kind, '', true);
  tasks.start(done);
}

/** Gives the battles their data and their ways to the managers, for the rest of the run. */
export function setUpBattles(): void {
  prepareBattles({
    serverData: JSON.parse(assets.get(...SERVER_DATA)!.text),
    mathData: assets.get(...MATH_DATA)!.bytes,
    attackShapes: assets.get(...ATTACK_SHAPES)!.json,
    // A failed load, or an asset without json, answers null; the error itself is not passed on.
    loadJson: (path, answer) => loadRes(path, 'json', (_error, asset) => answer(asset?.json ?? null)),
  });
  connectBattles();
}
