/*
 * Checks the hero's strength, levelling and awakening from the outside. The first cases feed bare
 * attributes to the power formula; the rest boot a game, mostly with a prepared role record,
 * import the manager after that and call its methods. Results are read from what a callback was
 * given, from the tips shown and from what the manager holds afterwards.
 */
import { expect, test, vi } from 'vitest';
import { bootGame, RETURNING } from '../../tests/support/bootGame';
import { db } from '../config/db';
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
  // A case's own values come last in the spread, so they would win over the three common ones.
  // `toBe` wants the exact figure, with no rounding allowed for.
  expect(fightPowerOf({ ATTACK: 100, DEFENSE: 20, HP: 400, ...more } as never, category)).toBe(power);
});

test('the hero on the screens is the one that the server sends into battle', async () => {
  const game = await bootGame({ role: RETURNING });
  const { mgrRole } = await import('./mgrRole');
  const { mgrGameStage } = await import('../battle/stage/mgrGameStage');
  game.enter();
  game.setOut();
  game.until(() => mgrGameStage.curPlayerSnapData);
  const [own, servers] = [mgrRole.getBatchData(), mgrGameStage.curPlayerSnapData!.roleBatchData];
  expect(own.baseData).toEqual(servers.baseData);
  // Sorted copies are compared: duplicates count, the order of the entries does not.
  expect(own.entryIds.toSorted()).toEqual(servers.entryIds.toSorted());
});

test('a change of the fight power is shown once, and the first figure is none', async () => {
  const game = await bootGame({ role: RETURNING });
  const { mgrRole } = await import('./mgrRole');
  const shown = vi.spyOn((await import('../ui/feedback/mgrTip')).mgrTip, 'showFightPower');
  game.enter();
  const before = mgrRole.calcFightPower(mgrRole.getBatchData());
  // 500 HP put on and 200 taken off is 300 more, the same as the attributes set below, so the real
  // change must show exactly this figure.
  const after = mgrRole.calcFightPower(mgrRole.getBatchData(), { HP: 500 }, { HP: 200 });
  mgrRole.setHuoKeSpecialAttr({ HP: 300 });
  game.host.advance(1);
  expect(after).toBeGreaterThan(before);
  // A single call also proves that the figure found on entering was not shown as a change.
  expect(shown.mock.calls).toEqual([[before, after]]);
});

async function roleWith(mgrRole: object, items: Record<string, number>) {
  // Each amount becomes a single stack under its item id: `{ 6: 1000 }` gives `{ 6: [{ itemId:
  // '6', amount: 1000 }] }`.
  const itemDatas = Object.fromEntries(
    Object.entries(items).map(([itemId, amount]) => [itemId, [{ itemId, amount }]]),
  );
  const game = await bootGame({
    account: 'veteran-gm',
    role: { mgrRole: { extraObtainedLevels: [], ...mgrRole }, mgrItems: { itemDatas } },
  });
  game.enter();
  return { game, role: (await import('./mgrRole')).mgrRole };
}

test('a level gives one attribute, and the other two for an ad that the server has heard of', async () => {
  const { game, role } = await roleWith({ level: 0 }, { 6: 1000 });
  expect(game.answerOf((done) => role.tryLevelUp(true, done))[0]).toBe(false);
  // The same experience is enough here, so the refusal above did not come from a lack of it.
  expect(game.answerOf((done) => role.tryLevelUp(false, done))[0]).toBe(true);
  expect(role.getRoleData().attributes).toMatchObject({ HP: 40 });
  expect(role.getRoleData().attributes.ATTACK).toBeUndefined();

  expect(game.answerOf((done) => role.obtainExtraAttributes(1, done))[0]).toBe(true);
  expect(role.getRoleData().attributes).toMatchObject({ HP: 40, ATTACK: 5, DEFENSE: 3 });
  // Level 1 is claimed by now and level 2 is above the hero's level 1, so both calls end in a tip
  // before any request.
  for (const level of [1, 2]) role.obtainExtraAttributes(level);
  expect(game.tips.slice(-2)).toEqual(['已领取', '等级未到']);
});

const ALL_EXTRAS = Array.from({ length: 60 }, (_, i) => i + 1);

test.each([
  { tip: '请升级至60级！', record: { level: 59, extraObtainedLevels: ALL_EXTRAS } },
  { tip: '成长值未满！', record: { level: 60 } },
  { tip: '已觉醒满级！', record: { level: 60, extraObtainedLevels: ALL_EXTRAS, awakeningLevel: 5 } },
  { tip: '觉醒石不足！', record: { level: 60, extraObtainedLevels: ALL_EXTRAS, awakeningLevel: 1 } },
])('awakening is refused with $tip', async ({ tip, record }) => {
  const { game, role } = await roleWith(record, { 206: 5 });
  // The array is filled from left to right: `isCanAwaken` must stay silent, and the single tip is
  // that of `tryAwaken`.
  expect([role.isCanAwaken(), role.tryAwaken(), game.tips]).toEqual([false, false, [tip]]);
});

test('what a level has unlocked stays so after an awakening', async () => {
  const { game, role } = await roleWith({ level: 60 }, {});
  const { ownRole } = await import('./ownRole');
  const { autoPropCondition, strengthenPropCondition, refreshPropCondition } =
    db.get_from_game_base_config_db(1)!;
  const conditions = [
    ...Object.values(db.get_prop_db()).map(({ unlockCondition }) => unlockCondition),
    ...[autoPropCondition, strengthenPropCondition, refreshPropCondition],
  ];
  const before = conditions.filter(ownRole.holds);
  // Level 60 falls back to 1 here, so a condition judged by the bare level would stop holding and
  // turn up in the last list.
  game.answerOf((done) => role._debugReincarnation(done));
  expect(role.getLevel()).toBe(1);
  expect(before.filter((condition) => !ownRole.holds(condition))).toEqual([]);
});

test('an awakened hero counts his levels anew and keeps all that they gave', async () => {
  const { game, role } = await roleWith({ level: 60, extraObtainedLevels: ALL_EXTRAS }, { 206: 5 });
  const power = role.calcFightPower(role.getBatchData());
  expect(game.answerOf((done) => role.tryAwaken(done))[0]).toBe(true);
  expect([role.getAwakeningLevel(), role.getLevel(), role.getExtraAdAmount()]).toEqual([1, 1, 0]);
  // Sixty levels of 40 HP make 2400, and 60 more come on top after the awakening; the attack is
  // still 60 × 5 = 300 although the count of claimed extras is back at 0.
  expect(role.getRoleData().attributes).toMatchObject({ HP: 60 * 40 + 60, ATTACK: 60 * 5 });
  expect(role.calcFightPower(role.getBatchData())).toBeGreaterThan(power);
});
