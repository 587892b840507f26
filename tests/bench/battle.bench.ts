/*
 * Measures battles that run as logic only: the time of a step, the heap it leaves behind and the
 * speed of a whole stage. Step times are divided by floorNs, measured in the same run, so their
 * bounds are ratios and not nanoseconds. The crowd measures share a pattern: build a battle, run
 * it untimed for a while, measure, then release it.
 */
import { ROOMS } from '../../content/battle/rooms';
import { _GameContext } from '../../src/battle/runtime/_GameContext';
import { GameController } from '../../src/battle/runtime/GameController';
import type { PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import { LOGIC_STEP } from '../../src/battle/runtime/QuickBattleSimulator';
import { GAME_STATE, MONSTER_STATE } from '../../src/config/Const';
import { inArena } from '../replay/arena';
import { prepare } from '../replay/rerun';
import type { Figure } from './Figure';
import { crowdedFight } from './fullBuild';
import { collect } from './heapUsed';
import { floorNs } from './math.bench';
import { fightStage, sampleSnapshot, withSampleGame } from './sampleBattles';

/**
 * Steps the battle until it is in the fighting state, so that callers do not time its opening. The
 * loop has no limit: a snapshot that never leads to a fight would hang here.
 */
function fighting(snapshot: PlayerSnapShot): GameController {
  const context = new _GameContext(snapshot);
  context.bOnlyLogic = context.bOnlyLogicMain = true;
  const battle = new GameController(context);
  battle.init();
  battle.bGameLogicPause = false;
  while (battle.getFSMState() !== GAME_STATE.fighting) battle.update(LOGIC_STEP);
  return battle;
}

/** A fight against so many at once; nobody falls, so that every step is as full as the others. */
function crowdedBattle(fighters: number): GameController {
  const snapshot = sampleSnapshot();
  // Set before the battle is made, since the context takes the snapshot.
  snapshot.roleBatchData.baseData.HP = 1e12;
  const battle = fighting(snapshot);
  const [first] = ROOMS['map/room1'].fightPoses[0].waves[0];
  // The hero counts as a fighter, hence the + 1. With 3 enemies present and 30 fighters wanted, i
  // runs from 4 to 29 and adds 26, which makes 29 enemies and the hero.
  for (let i = battle.enemies.items.length + 1; i < fighters; i++) {
    // Scatters them the same way in every run, x from -200 to 499 and y from -250 to 249. For i =
    // 10 that is x 270 - 200 = 70 and y 110 - 250 = -140.
    const place = { x: ((i * 97) % 700) - 200, y: ((i * 61) % 500) - 250 };
    const monster = battle.addMonster({ ...first, uid: 1000 + i, ...place })!;
    monster.setFSMState(MONSTER_STATE.go_to_role);
  }
  // Comes after the adding, so that the room's own monsters and the added ones are both covered.
  for (const monster of battle.enemies.items) {
    monster.updateBaseAttribute('HP', 1e12);
    monster.hp = 1e12;
  }
  return battle;
}

function stepNs(battle: GameController, steps: number): number {
  const began = process.hrtime.bigint();
  for (let i = 0; i < steps; i++) battle.update(LOGIC_STEP);
  // Subtracts as bigint and converts only the small difference, which keeps the nanoseconds exact.
  return Number(process.hrtime.bigint() - began) / steps;
}

/** The best of several stretches, so that a busy machine does not count. */
function costOf(fighters: number, floor: number, bound: number): Figure {
  const battle = crowdedBattle(fighters);
  stepNs(battle, 600);
  const best = Math.min(...Array.from({ length: 8 }, () => stepNs(battle, 150)));
  // Counted from the battle and not taken from the parameter, and read before releaseAll.
  const alive = battle.enemies.items.length + 1;
  battle.releaseAll();
  return { name: `a step with ${alive} fighters`, value: best / floor, unit: 'floors', bound };
}

/** A stretch is half a minute, so that each holds every skill's turn. */
function costOfFullBuild(floor: number): Figure {
  return inArena(crowdedFight(30), (snapshot) => {
    const battle = fighting(prepare(snapshot));
    // Twice the length of a measured stretch, so a full minute of battle passes untimed.
    stepNs(battle, 3600);
    const best = Math.min(...Array.from({ length: 5 }, () => stepNs(battle, 1800)));
    const name = `a step with ${battle.enemies.items.length + 1} fighters and a full build`;
    battle.releaseAll();
    return { name, value: best / floor, unit: 'floors', bound: 4000 };
  });
}

function garbage(): Figure {
  const battle = crowdedBattle(30);
  stepNs(battle, 600);
  const kilobytes = Array.from({ length: 10 }, () => {
    // Each sample starts from a collected heap. A collection during the 200 steps would make the
    // growth too small or even negative; sorting and taking the sixth of ten keeps such a sample
    // from deciding the result.
    collect();
    const before = process.memoryUsage().heapUsed;
    for (let i = 0; i < 200; i++) battle.update(LOGIC_STEP);
    return (process.memoryUsage().heapUsed - before) / 200 / 1024;
  }).sort((a, b) => a - b);
  battle.releaseAll();
  return { name: 'garbage of a step with 30 fighters', value: kilobytes[5], unit: 'KB', bound: 4 };
}

function stageSpeed(): Figure {
  // Ten untimed fights let the code warm up.
  for (let i = 0; i < 10; i++) fightStage();
  const speeds = Array.from({ length: 10 }, () => {
    const began = process.hrtime.bigint();
    const seconds = fightStage();
    // Battle seconds per real second: 60 seconds fought in 0.1 give 600. Higher is better, so the
    // maximum is the best run and the bound is a minimum.
    return seconds / (Number(process.hrtime.bigint() - began) / 1e9);
  });
  return {
    name: 'the sample stage against real time',
    value: Math.max(...speeds),
    unit: 'times',
    bound: 300,
    atLeast: true,
  };
}

export const figures = (): Figure[] =>
  withSampleGame(() => {
    const floor = floorNs();
    return [
      costOf(30, floor, 2000),
      costOf(120, floor, 16000),
      garbage(),
      stageSpeed(),
      costOfFullBuild(floor),
    ];
  });
