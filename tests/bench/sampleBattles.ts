import type { PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import { LOGIC_STEP, QuickBattleSimulator } from '../../src/battle/runtime/QuickBattleSimulator';
import { GAME_MODE } from '../../src/config/Const';
import { prepareSample, snapshotOf } from '../replay/sampleStage';

/** Measures with the sample content loaded and the battles' logs silent. */
export function withSampleGame<T>(measure: () => T): T {
  const { log, info, warn, error } = console;
  Object.assign(console, { log() {}, info() {}, warn() {}, error() {} });
  try {
    prepareSample();
    return measure();
  } finally {
    Object.assign(console, { log, info, warn, error });
  }
}

/** The first stage with its rooms loaded. */
export function sampleSnapshot(): PlayerSnapShot {
  const snapshot = snapshotOf(1);
  QuickBattleSimulator.genSimulatorPlayerSnapShotData(1, 1, false, GAME_MODE.MAIN, snapshot, () => {});
  return snapshot;
}

/** Seconds of logic time in one whole run of the stage. */
export function fightStage(name = 'bench'): number {
  let seconds = 0;
  QuickBattleSimulator.runSimulation(name, -1, sampleSnapshot(), ({ currentFrame }) => {
    seconds = currentFrame * LOGIC_STEP;
  });
  return seconds;
}
