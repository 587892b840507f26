/*
 * Takes a group of scripted heroes through the stages and, from stage 3 on, first rehearses each
 * stage with three kinds of hand: no cards, automatic and watchful. The same heroes go on from
 * stage to stage, so what they meet a stage with depends on the ones before, and the stages must
 * run in ascending order.
 */
import { range } from '../../src/config/enumerations';
import { autoCards, type Hand, noCards, watchfulHand } from '../support/hands';
import { ScriptedPlayer } from '../support/ScriptedPlayer';
import { stepOn } from '../support/stepOn';
import type { Figure } from './Figure';
import { withSampleGame } from './sampleBattles';

const HEROES = 8;
const LUCKS = [0, 1, 2];
const mean = (numbers: number[]) => numbers.reduce((sum, one) => sum + one, 0) / numbers.length;

/** Not speed, but balance: what cards are worth to a hero of the usual growth when he comes to a stage. */
export const figures = (): Figure[] =>
  withSampleGame(() => {
    const players = range(1, HEROES).map((seed) => new ScriptedPlayer(seed));
    return range(1, 12).flatMap((stageId) => {
      // Rehearsed before pass() plays the stage, so the heroes are measured as they arrive at it.
      const found = stageId < 3 ? [] : figuresOf(players, stageId);
      for (const player of players) pass(player, stageId);
      return found;
    });
  });

function figuresOf(players: ScriptedPlayer[], stageId: number): Figure[] {
  // Every hero fights once per luck, so 8 heroes and 3 lucks give 24 percentages. hand() is called
  // for each fight, which gives each its own hand.
  const healths = (hand: () => Hand) =>
    players.flatMap((player) => LUCKS.map((luck) => 100 * player.rehearse(stageId, hand(), { luck }).health));
  const none = healths(noCards);
  const auto = healths(autoCards);
  const watchful = healths(watchfulHand);
  // A fight counts as won when any health is left: 18 of 24 give 75.
  const wins = (all: number[]) => 100 * mean(all.map((health) => Number(health > 0)));
  return [
    { name: `stage ${stageId}: health left without a card`, value: mean(none), unit: '%', bound: 15 },
    { name: '  fights won by 自动', value: wins(auto), unit: '%', bound: 90, atLeast: true },
    { name: '  fights won by a watchful hand', value: wins(watchful), unit: '%', bound: 99, atLeast: true },
    {
      name: '  health that it has left above 自动',
      value: mean(watchful) - mean(auto),
      unit: 'points',
      bound: 10,
      atLeast: true,
    },
  ];
}

function pass(player: ScriptedPlayer, stageId: number): void {
  // Repeats until the hero's next stage lies beyond this one, without a limit on tries. Each step
  // is told whether the last one was lost; the first is told false. A hero already past the stage
  // does nothing.
  for (let bWon = true; player.nextStageId <= stageId; ) bWon = stepOn(player, !bWon).bWon;
}
