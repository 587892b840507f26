/*
 * Fights battles in several forms, compares their records and adds up the faults into one number.
 * The sample data and the frame recording are set up first, since the comparisons work on recorded
 * lines. Fixed sample stages come next, then random fights made from consecutive seeds. Fights
 * that agree are kept with their plan, commands and a hash, and go together to JavaScriptCore,
 * where the same hashes must come out. Each check prints one line through `report`, whose 0 or 1
 * is added to the sum.
 */
import { _GameContextDebuger } from '../../src/battle/runtime/_GameContextDebuger';
import type { GameController } from '../../src/battle/runtime/GameController';
import { SkillBase } from '../../src/battle/skills/SkillBase';
import { inArena } from './arena';
import { compareForms, quietly } from './compareForms';
import type { LiveFight } from './fightForms';
import { hashOf } from './firstDifference';
import { hashesOnJavaScriptCore, hasJavaScriptCore } from './onJavaScriptCore';
import type { FoughtFight } from './otherEngine';
import { RandomFights, ROUND, randomPlayer, skillEntryIds } from './randomFight';
import { recordBattles } from './rerun';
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
  { stageId: 11, randomSeed: 11, HP: 60_000, bAutoProp: true },
];

/** Loot flies to the bag only where there is a screen. */
const LOOT = [
  { itemId: '1', amount: 30 },
  { itemId: 'equip_weapon_1', amount: 1, param: { uuid: 'piece', quality: 2 } },
];

const say = (text: string): void => void process.stdout.write(`${text}\n`);

/** Taps as a player does: props when they are there, now and then a new hand, once another speed. */
function tap(battle: GameController): void {
  // The taps hang on the frame number alone, so a seed gives the same commands on each run. New
  // hands are asked for at frames 500, 1400 and 2300, strengthening at 300, 1000 and 1700.
  const { totalFrame: frame } = battle;
  if (frame % 240 === 100) battle.addPlayerUserPropCommand((frame / 20) % 3);
  if (frame % 900 === 500) battle.addPlayerDoRefreshPropCommand();
  if (frame % 700 === 300) battle.addPlayerTryStrengthenPropCommand();
  if (frame === 400) battle.addPlayerChangeTimeScaleCommand(2);
}

export interface ReplayOptions {
  /** The random fights' first seed, and how many there are. */
  from?: number;
  count?: number;
  /** Families of entries that they choose from. */
  only?: string[];
  /** Prints each random fight's plan. */
  bPlans?: boolean;
}

/** Answers the number of faults. */
export async function replay(options: ReplayOptions): Promise<number> {
  quietly(prepareSample);
  recordBattles();
  // Asking for a first seed or for families means looking into particular fights, so the fixed
  // stages are skipped. A `count` alone still runs them.
  const bWhole = options.from === undefined && !options.only?.length;
  return (bWhole ? sampleStages() : 0) + (await randomFights(options));
}

function sampleStages(): number {
  let faults = 0;
  // `bLoot` and `HP` are taken out here because they are worked into the finished snapshot below;
  // the rest goes in as overrides.
  for (const { stageId, bLoot, HP, ...more } of FIGHTS) {
    const snapshot = snapshotOf(stageId, { battleId: `${stageId} ${more.randomSeed}`, ...more });
    if (HP) snapshot.roleBatchData.baseData.HP = HP;
    // All monsters get the same loot objects, not copies, so a change to one would show in the
    // others.
    if (bLoot) for (const { dropItems } of snapshot.allRoomMonsterInfos.flat()) dropItems.push(...LOOT);
    const { live, fault } = compareForms(snapshot, tap);
    faults += report(`stage ${stageId}, seed ${more.randomSeed}${live ? summary(live) : ''}`, fault);
  }
  return faults;
}

async function randomFights({ from = 1, count = ROUND, only = [], bPlans }: ReplayOptions): Promise<number> {
  const fights = new RandomFights(only);
  // Must come before the first fight, or entries used until then would still count as unused.
  const unused = watchUnusedEntries();
  const fought: (FoughtFight & { hash: string })[] = [];
  let [faults, frames] = [0, 0];
  for (let seed = from; seed < from + count; seed++) {
    const plan = fights.plan(seed);
    if (bPlans) say(JSON.stringify(plan));
    const { play, frameS } = randomPlayer(plan);
    const { live, fault } = inArena(plan, (snapshot) => compareForms(snapshot, play, frameS));
    // Frame records are kept by battle name, so without this they would pile up over the whole
    // round.
    _GameContextDebuger.debugFrameInfo.clear();
    if (fault) faults += report(`${plan.name}${plan.params ? ', with bad data' : ''}`, fault);
    // A fight that already differs here would only repeat its fault on the other engine.
    if (!live || fault) continue;
    frames += live.result.totalFrame;
    fought.push({ plan, commands: live.commands, leftAt: live.leftAt, hash: hashOf(live.lines) });
  }
  // Counts among the fights that agreed, not among all that were planned.
  const having = (key: 'ally' | 'worldBoss' | 'params') => fought.filter(({ plan }) => plan[key]).length;
  say(
    `${faults ? '✗' : '✓'} ${fought.length} of ${count} random fights agree in three forms: ${frames} frames; ${having('ally')} with ` +
      `an ally, ${having('worldBoss')} against the world boss, ${having('params')} with bad data`,
  );
  // Entries are dealt by the seed's remainder, so only 80 seeds in a row are sure to reach them
  // all. With 20 seeds, or with chosen families, unused entries are expected.
  if (count >= ROUND && !only.length) {
    faults += report('every entry was in a fight', unused.size ? `not ${[...unused].slice(0, 20)}` : null);
  }
  return faults + (await otherEngine(fought));
}

/** The entries that no skill has been made of since the call. */
function watchUnusedEntries(): Set<string> {
  const unused = new Set(skillEntryIds());
  const { setParam } = SkillBase.prototype;
  // The patch stays in place after the return, and the set that the caller holds goes on shrinking
  // while fights run.
  SkillBase.prototype.setParam = function (data) {
    unused.delete(this.entryId);
    setParam.call(this, data);
  };
  return unused;
}

async function otherEngine(fought: (FoughtFight & { hash: string })[]): Promise<number> {
  if (!hasJavaScriptCore()) {
    const absent = 'No jsc on the PATH: the fights on JavaScriptCore are left out';
    // On CI a missing engine counts as one fault; elsewhere it is only mentioned.
    if (process.env.CI) return report('JavaScriptCore', absent);
    say(absent);
    return 0;
  }
  const hashes = await hashesOnJavaScriptCore(fought);
  // Hashes are matched by position, so the script must print them in the order of `fought`. A
  // missing line is undefined and counts as differing.
  const differing = fought.filter(({ hash }, i) => hash !== hashes[i]).map(({ plan }) => plan.name);
  return report(
    `${fought.length} of them on JavaScriptCore`,
    differing.length ? `${differing} differ` : null,
  );
}

function report(what: string, fault: string | null): number {
  say(fault ? `✗ ${what}: ${fault}` : `✓ ${what}`);
  return fault ? 1 : 0;
}

function summary({ result, commands }: LiveFight): string {
  const { totalFrame, killCount, remainHp, fixedRandCount } = result;
  // Commands are lists under their frame: `{ 100: [a], 400: [b, c] }` counts as 3.
  const taps = Object.values(commands).flat().length;
  return `: ${totalFrame} frames, ${killCount} kills, ${remainHp} HP left, ${fixedRandCount} draws, ${taps} commands`;
}
