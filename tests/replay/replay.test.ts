/*
 * Checks the comparison itself on one sample stage. The first test expects equal records from the
 * live, logic-only and verified forms; the other two spoil something on purpose and expect the
 * difference to be found at the right frame.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { _GameContextDebuger } from '../../src/battle/runtime/_GameContextDebuger';
import { fightLive, fightVerified } from './fightForms';
import { firstDifference } from './firstDifference';
import { ReadingHud } from './ReadingHud';
import { fightLogicOnly } from './rerun';
import { prepareSample, snapshotOf } from './sampleStage';

const silence = () => {
  for (const method of ['log', 'info', 'warn', 'error'] as const) {
    vi.spyOn(console, method).mockImplementation(() => {});
  }
};

beforeAll(() => {
  // Needed here as well, since `beforeEach` has not yet run when the sample is prepared.
  silence();
  prepareSample();
  _GameContextDebuger.enable = true;
});
beforeEach(silence);

const live = () =>
  fightLive(snapshotOf(1), (battle) => {
    // Frame 50 taps slot 2, frame 250 slot 1 and frame 450 slot 0.
    if (battle.totalFrame % 200 === 50) battle.addPlayerUserPropCommand(battle.totalFrame % 3);
    if (battle.totalFrame === 120) battle.addPlayerChangeTimeScaleCommand(2);
  });

test('a battle comes out the same live, logic-only and through the verifier in slices', () => {
  const fight = live();
  expect(fight.result.killCount).toBe(7);
  // Without recorded commands the replay below would agree without proving that commands are
  // replayed.
  expect(Object.keys(fight.commands).length).toBeGreaterThan(2);
  const again = fightLogicOnly(snapshotOf(1), fight.commands);
  expect(firstDifference(fight.lines, again.lines)).toBeNull();
  expect(again.result).toEqual(fight.result);
  const verified = fightVerified(snapshotOf(1), fight);
  expect(verified.refused).toBeNull();
  expect(firstDifference(fight.lines, verified.lines)).toBeNull();
});

test('a screen that changes what it reads is named by frame and value', () => {
  const fight = live();
  const reading = vi.spyOn(ReadingHud.prototype, 'updateUi').mockImplementation(function (this: ReadingHud) {
    if (this.battle.totalFrame === 77) this.battle.role.hp -= 1;
  });
  const changed = live();
  // Otherwise the last test's live battle would lose a point of HP too.
  reading.mockRestore();
  expect(firstDifference(fight.lines, changed.lines)).toMatch(/^frame 77: hp:6000 against hp:5999\n/);
});

test('a forgotten command shows in the frames after it', () => {
  const fight = live();
  // The speed change tapped at frame 120 is recorded under 121. Without it the records must part
  // between frames 120 and 199.
  const { 121: _faster, ...others } = fight.commands;
  const again = fightLogicOnly(snapshotOf(1), others);
  expect(firstDifference(fight.lines, again.lines)).toMatch(/^frame 1[2-9]\d: /);
});
