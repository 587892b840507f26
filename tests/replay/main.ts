import { _GameContextDebuger } from '../../src/battle/runtime/_GameContextDebuger';
import type { GameController } from '../../src/battle/runtime/GameController';
import { fightLive, fightLogicOnly, fightVerified, type LiveFight } from './fightForms';
import { firstDifference } from './firstDifference';
import { prepareSample, snapshotOf } from './sampleStage';

const FIGHTS = [
  { stageId: 1, randomSeed: 20240501 },
  { stageId: 1, randomSeed: 7, gameSpeedType: 2 },
  { stageId: 2, randomSeed: 99, bAutoProp: true },
  {
    stageId: 2,
    randomSeed: 31,
    bAutoProp: true,
    propStarMap: { prop_2: 5, prop_9: 3, prop_11: 2, prop_17: 1 },
  },
  {
    stageId: 1,
    randomSeed: 5,
    followPet: { itemId: 'pet_1', amount: 1, param: { uuid: 'pet' } },
    bLoot: true,
  },
  { stageId: 2, randomSeed: 6, HP: 150 },
];

/** Loot flies to the bag only where there is a screen. */
const LOOT = [
  { itemId: '1', amount: 30 },
  { itemId: 'equip_weapon_1', amount: 1, param: { uuid: 'piece', quality: 2 } },
];

const say = (text: string): void => void process.stdout.write(`${text}\n`);

/** Taps as a player does: props when they are there, now and then a new hand, once another speed. */
function tap(battle: GameController): void {
  const { totalFrame: frame } = battle;
  if (frame % 240 === 100) battle.addPlayerUserPropCommand((frame / 20) % 3);
  if (frame % 900 === 500) battle.addPlayerDoRefreshPropCommand();
  if (frame % 700 === 300) battle.addPlayerTryStrengthenPropCommand();
  if (frame === 400) battle.addPlayerChangeTimeScaleCommand(2);
}

/** Runs it in silence; what it throws or logs as thrown comes back, for a battle may not stumble. */
function quietly<T>(run: () => T): { value: T | undefined; thrown: unknown[] } {
  const { log, info, warn, error } = console;
  const thrown: unknown[] = [];
  Object.assign(console, { log() {}, info() {}, warn() {} });
  console.error = (...parts) => {
    if (parts.some((part) => part instanceof Error) || /出错|has error/.test(String(parts[0])))
      thrown.push(parts);
  };
  try {
    return { value: run(), thrown };
  } catch (failure) {
    return { value: undefined, thrown: [...thrown, failure] };
  } finally {
    Object.assign(console, { log, info, warn, error });
  }
}

/** Answers how many forms came out otherwise than the live one. */
export function replay(): number {
  quietly(prepareSample);
  _GameContextDebuger.enable = true;
  let faults = 0;
  const report = (form: string, thrown: readonly unknown[], difference: string | null, more = ''): void => {
    const failure = thrown.length ? `${thrown.length} errors, the first: ${describe(thrown[0])}` : difference;
    if (failure) faults++;
    say(`  ${failure ? '✗' : '✓'} ${form}${more}${failure ? `: ${failure}` : ''}`);
  };

  for (const { stageId, bLoot, HP, ...more } of FIGHTS) {
    const snapshot = snapshotOf(stageId, { battleId: `${stageId} ${more.randomSeed}`, ...more });
    if (HP) snapshot.roleBatchData.baseData.HP = HP;
    if (bLoot) for (const { dropItems } of snapshot.allRoomMonsterInfos.flat()) dropItems.push(...LOOT);
    say(`Stage ${stageId}, seed ${more.randomSeed}`);
    const live = quietly(() => fightLive(snapshot, tap));
    report('live', live.thrown, null, live.value && summary(live.value));
    if (!live.value) continue;
    const { lines, commands, result } = live.value;
    const again = quietly(() => fightLogicOnly(snapshot, commands));
    report('logic-only', again.thrown, firstDifference(lines, again.value?.lines ?? []));
    const verified = quietly(() => fightVerified(snapshot, live.value!));
    const { refused = null, lines: verifiedLines = [] } = verified.value ?? {};
    report(
      `verifier, in ${live.value.slices.length} slices`,
      verified.thrown,
      firstDifference(lines, verifiedLines) ??
        (refused && `refused in ${refused}, of ${JSON.stringify(result)}`),
    );
  }
  return faults;
}

function summary({ result, commands }: LiveFight): string {
  const { totalFrame, killCount, remainHp, fixedRandCount } = result;
  const taps = Object.values(commands).flat().length;
  return `: ${totalFrame} frames, ${killCount} kills, ${remainHp} HP left, ${fixedRandCount} draws, ${taps} commands`;
}

function describe(thrown: unknown): string {
  const parts = Array.isArray(thrown) ? thrown : [thrown];
  return parts.map((part) => (part instanceof Error ? (part.stack ?? part.message) : String(part))).join(' ');
}
