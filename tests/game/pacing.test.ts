/*
 * Checks by simulated play how hard the first twelve stages are and how long they take. Before the
 * tests, two players with different seeds walk the road, and on the way each rehearses the stages
 * from the third on with three ways of playing cards. The first two tests only read these shared
 * evenings, so they depend on beforeAll and must not change them. The third test builds a player
 * of its own, and the last one looks at the tables alone.
 */
import { afterAll, beforeAll, expect, onTestFinished, test, vi } from 'vitest';
import { db } from '../../src/config/db';
import { range } from '../../src/config/enumerations';
import { WEAPON_SKILL_TALENT } from '../../src/talents/RoleTalents';
import { prepareSampleGame } from '../../stand-ins/game-server/sampleGame';
import { autoCards, noCards, watchfulHand } from '../support/hands';
import { type Fight, ScriptedPlayer } from '../support/ScriptedPlayer';
import { type Step, stepOn } from '../support/stepOn';

const LAST_STAGE = 12;
/**
 * Twice the number of stages, which leaves room for defeats and repeats, and ends the walk of a
 * player who gets stuck.
 */
const MOST_FIGHTS = 24;
/** What a player takes to read, choose and grow between two fights, at a fair guess. */
const MINUTES_BETWEEN = 2.5;
const FIRST_STAGE_FOR_CARDS = 3;
/**
 * These are functions that make a hand. tryHands calls them anew for each rehearsal, so no hand is
 * carried from one fight into the next.
 */
const HANDS = { none: noCards, auto: autoCards, watchful: watchfulHand };
const LUCKS = [0, 1];

type Trial = Record<keyof typeof HANDS, Fight[]>;

interface Evening {
  player: ScriptedPlayer;
  steps: Step[];
  /** How he would fare with each hand when he comes to a stage. */
  trials: Map<number, Trial>;
}
let evenings: Evening[] = [];

/** The whole road, by one who uses what he earns. Beaten, he repeats the stage before. A refused report throws. */
function walk(seed: number): Evening {
  const player = new ScriptedPlayer(seed);
  const steps: Step[] = [];
  const trials: Evening['trials'] = new Map();
  // If the fights run out first, the walk returns without an error, and the test of the evening
  // finds nextStageId short of 13.
  while (player.nextStageId <= LAST_STAGE && steps.length < MOST_FIGHTS) {
    const stageId = player.nextStageId;
    // Rehearsed once, on first arrival and before the step is taken, so the hands are compared
    // with the growth that he has when he comes to the stage, not after a defeat has made him
    // grow.
    if (stageId >= FIRST_STAGE_FOR_CARDS && !trials.has(stageId))
      trials.set(stageId, tryHands(player, stageId));
    // Before the first fight there is no last step. Then `undefined === false` is false, and he
    // goes ahead instead of repeating.
    steps.push(stepOn(player, steps.at(-1)?.bWon === false));
  }
  return { player, steps, trials };
}

const tryHands = (player: ScriptedPlayer, stageId: number): Trial =>
  Object.fromEntries(
    Object.entries(HANDS).map(([name, hand]) => [
      name,
      LUCKS.map((luck) => player.rehearse(stageId, hand(), { luck })),
    ]),
  ) as Trial;

beforeAll(() => {
  for (const level of ['log', 'info', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {});
  prepareSampleGame();
  // map also passes the index as a second argument, which walk ignores. A second parameter added
  // to walk would receive 0 and 1.
  evenings = [2, 5].map(walk);
}, 240_000);
afterAll(() => {
  for (const { player } of evenings) player.leave();
  vi.restoreAllMocks();
});

test('who uses what he earns walks the road in an evening, without paying or waiting', () => {
  for (const { player, steps } of evenings) {
    expect(player.nextStageId).toBe(LAST_STAGE + 1);
    expect(steps[0].bWon && steps[0].health > 0.4).toBe(true);
    // A fight of 120 seconds counts as 2 + 2.5 = 4.5 minutes, so twelve such fights would make 54.
    // The result has to lie between 50 and 120.
    const minutes = player.fights.reduce((sum, { seconds }) => sum + seconds / 60 + MINUTES_BETWEEN, 0);
    expect([minutes > 50, minutes < 120], `${minutes} minutes`).toEqual([true, true]);

    // One step may open at most two things. The filter keeps the steps that break this, so a
    // failure shows them whole.
    expect(steps.filter(({ opened }) => opened.length > 2)).toEqual([]);
    expect(steps.flatMap(({ useless }) => useless)).toEqual([]);
    expect(Object.keys(db.get_play_method_db()).filter((id) => !player.isOpen(id))).toEqual([]);
    expect(player.role.record('mgrTalent').learnedTalentIds).toContain(WEAPON_SKILL_TALENT);
  }
});

// `npm run bench cards` tells it of more heroes.
test('from the third stage on cards decide: without them he falls, 自动 wins, and who answers heavy blows ends better', () => {
  const sum = (numbers: number[]) => numbers.reduce((all, one) => all + one, 0);
  const stages = range(FIRST_STAGE_FOR_CARDS, LAST_STAGE).map((stageId) => {
    const trials = evenings.map((evening) => evening.trials.get(stageId)!);
    // Two evenings with two lucks give four results for each hand and stage.
    const health = (hand: keyof Trial) => trials.flatMap((trial) => trial[hand].map((fight) => fight.health));
    return { stageId, none: health('none'), auto: health('auto'), watchful: health('watchful') };
  });
  // A health of 0 counts as a lost fight.
  const lost = (healths: number[]) => healths.filter((health) => !health).length;
  // Keeps the stages that break a rule. Of the four fights, those without cards may keep a quarter
  // of the health on average, the automatic hand may lose one, and the watchful hand none.
  const undecided = stages.filter(
    ({ none, auto, watchful }) => sum(none) / none.length > 0.25 || lost(auto) > 1 || lost(watchful),
  );
  expect(undecided).toEqual([]);
  const left = (hand: keyof Trial) => sum(stages.flatMap((stage) => stage[hand]));
  // Over all stages together, the watchful hand must keep at least 8 percent more health than the
  // automatic one.
  expect(left('watchful') / left('auto')).toBeGreaterThan(1.08);
});

test('who only does what the first guides ask wins the second stage, and is stopped by the fifth', () => {
  const player = new ScriptedPlayer(1);
  // Registered before the first check, so the player leaves even if an expectation fails.
  onTestFinished(() => player.leave());
  player.fight(1);
  player.followFirstGuides();
  expect(player.fight(2).bWon).toBe(true);
  // He does not grow between these fights. Six wins in a row from stage 3 would bring him to stage
  // 9, so a bound of 5 shows that he is held up.
  for (let tries = 0; tries < 6; tries++) player.fight(player.nextStageId);
  expect(player.nextStageId).toBeLessThanOrEqual(5);
});

test('an item names the stages as its source exactly when they give it', () => {
  // Collects the ids from two places: the drop tables whose name starts with stage_loot_, and the
  // base rewards of the first stage. A Set, because the same item can drop in many rows.
  const given = new Set([
    ...Object.entries(db.get_drop_db())
      .filter(([id]) => id.startsWith('stage_loot_'))
      .flatMap(([, rows]) => Object.values(rows).flatMap(({ dropItems }) => dropItems.map(([id]) => id))),
    ...db.get_from_stage_db(1)!.baseRewards.map(([id]) => id),
  ]);
  // Pets and equipment have cards of their own, which show no sources.
  const items = Object.values(db.get_item_db()).filter(({ category }) => !/^(PET|EQUIPMENT)$/.test(category));
  // Compares two booleans, so it finds both mistakes: an item that drops without naming the
  // stages, and one that names them without dropping. An item without `access` counts as naming
  // none.
  const untrue = items.filter(
    ({ id, access }) => given.has(id) !== !!access?.some(([kind]) => kind === 'STAGE'),
  );
  expect(untrue.map(({ id }) => id)).toEqual([]);
});
