import { expect, test, vi } from 'vitest';
import { bootGame, RETURNING } from '../../tests/support/bootGame';
import { fightPowerOf } from './fightPower';

test.each([
  { name: 'ratios multiply', more: { BASE_ATTACK_RATIO: 1, FINAL_ATTACK_RATIO: 0.5 }, power: 2000 },
  {
    name: 'no blow is more than always critical',
    more: { CRITICAL_RATIO: 3, CRITICAL_DAMAGE: 1 },
    power: 2000,
  },
  { name: 'what is warded off divides', more: { PARRY: 0.5 }, power: 2000 },
  { name: 'all elements count a little', more: { FIRE_DAMAGE_INCREASE: 1 }, power: 1125 },
  {
    name: 'or a profession’s own',
    category: 'profession_2',
    more: { FIRE_DAMAGE_INCREASE: 1, POISON_DAMAGE_INCREASE: 1 },
    power: 1750,
  },
  { name: 'an unknown profession has none', category: 'bard', more: {}, power: 0 },
])('fight power: $name', ({ category = 'default', more, power }) => {
  expect(fightPowerOf({ ATTACK: 100, DEFENSE: 20, HP: 400, ...more } as never, category)).toBe(power);
});

test('the hero on the screens is the one that the server sends into battle', async () => {
  const game = await bootGame({ role: RETURNING });
  const { mgrRole } = await import('./mgrRole');
  const { mgrGameStage } = await import('../battle/stage/mgrGameStage');
  game.enter();
  game.tap('PanelMain.buttonFighting');
  game.until(() => mgrGameStage.curPlayerSnapData);
  const [own, servers] = [mgrRole.getBatchData(), mgrGameStage.curPlayerSnapData!.roleBatchData];
  expect(own.baseData).toEqual(servers.baseData);
  expect(own.entryIds.toSorted()).toEqual(servers.entryIds.toSorted());
});

test('a change of the fight power is shown once, and the first figure is none', async () => {
  const game = await bootGame({ role: RETURNING });
  const { mgrRole } = await import('./mgrRole');
  const shown = vi.spyOn((await import('../ui/feedback/mgrTip')).mgrTip, 'showFightPower');
  game.enter();
  const before = mgrRole.calcFightPower(mgrRole.getBatchData());
  const after = mgrRole.calcFightPower(mgrRole.getBatchData(), { HP: 500 }, { HP: 200 });
  mgrRole.setHuoKeSpecialAttr({ HP: 300 });
  game.host.advance(1);
  expect(after).toBeGreaterThan(before);
  expect(shown.mock.calls).toEqual([[before, after]]);
});
