import { onBattleVerify_Test } from '../../src/battle/runtime/onBattleVerify_Test';
import type { PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import { QuickBattleSimulator } from '../../src/battle/runtime/QuickBattleSimulator';
import { BattleVerifyState, type VerifyTask } from '../../src/battle/runtime/VerifyTask';
import { dropIdleBattles } from '../../src/entries/verifier';
import { type Battle, isWon } from './Battle';

const IDLE_CHECK_MS = 60_000;

/** Fights every battle again while the player fights it, and says in the log what came out. */
export class Referee {
  /** The snapshots of the battles that are being fought here; the re-run writes its kills into them. */
  private readonly snapshots = new Map<string, PlayerSnapShot>();
  private readonly idleCheck = setInterval(() => dropIdleBattles(), IDLE_CHECK_MS);

  constructor(private readonly log: (text: string) => void) {
    (this.idleCheck as { unref?: () => void }).unref?.();
  }

  close(): void {
    clearInterval(this.idleCheck);
    for (const name of this.snapshots.keys()) QuickBattleSimulator.getSimulator(name)?.release();
    this.snapshots.clear();
  }

  /** False when the player's figures cannot be true. */
  hear(battle: Battle, task: Battle['tasks'][number]): boolean {
    if (battle.state !== 'running') return battle.state === 'over';
    const name = battle.snap.battleId;
    const simulator = this.resume(battle) ? QuickBattleSimulator.getSimulator(name) : undefined;
    const agrees = !!simulator && quietly(() => onBattleVerify_Test(name, structuredClone(task)));
    if (agrees) battle.tasks.push(task);
    if (agrees && task.state !== BattleVerifyState.End) return true;

    battle.kills = structuredClone(this.snapshots.get(name)?.curStageData?.killRoomMonsterIdxes ?? []);
    battle.soulUses = simulator?.capturedSoulUses ?? 0;
    battle.bossDamage = simulator?.capturedBossDamage ?? 0;
    // Only the player knows that he has left; the re-run just stops there.
    const result = simulator?.capturedResult;
    battle.result = result ? { ...result, bExit: !!task.rInfo?.bExit } : null;
    battle.bReachedEnd = !!simulator?.bReachedEnd;
    battle.state = agrees ? 'over' : 'refused';
    this.snapshots.delete(name);
    this.report(battle, task);
    return agrees;
  }

  /** A battle whose end nobody will report is over, and has not been won. */
  abandon(battle: Battle): void {
    if (battle.state !== 'running') return;
    const { battleId, stageId } = battle.snap;
    QuickBattleSimulator.getSimulator(battleId)?.release();
    this.snapshots.delete(battleId);
    battle.state = 'over';
    this.log(`Battle ${battleId}, stage ${stageId}: given up.`);
  }

  /** After a restart the battle is fought again up to where the player had told of it. */
  private resume({ snap, tasks }: Battle): boolean {
    const name = snap.battleId;
    if (this.snapshots.has(name) && QuickBattleSimulator.getSimulator(name)) return true;
    const own = structuredClone(snap);
    this.snapshots.set(name, own);
    const steps: VerifyTask[] = [{ state: 1, snap: own }, ...structuredClone(tasks)];
    return steps.every((step) => quietly(() => onBattleVerify_Test(name, step)));
  }

  private report(battle: Battle, { rInfo }: Battle['tasks'][number]): void {
    const { snap, state, result, kills } = battle;
    const outcome = state === 'refused' ? 'refused' : result?.bExit ? 'left' : isWon(battle) ? 'won' : 'lost';
    const told = JSON.stringify(rInfo);
    const figures = JSON.stringify(result);
    this.log(
      `Battle ${snap.battleId}, stage ${snap.stageId}: ${outcome}, ${kills.flat().length} kills verified. ${
        told === figures ? `Both sides: ${figures}` : `The player: ${told}, the re-run: ${figures}`
      }`,
    );
  }
}

/** The verifier tells every step at length; only its errors are of interest here. */
function quietly<T>(run: () => T): T {
  const { log, info, warn } = console;
  Object.assign(console, { log() {}, info() {}, warn() {} });
  try {
    return run();
  } finally {
    Object.assign(console, { log, info, warn });
  }
}
