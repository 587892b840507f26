/*
 * Plays the damage test from the main screen to its end, in real panels with a clock that the test
 * moves on. inDamageTest opens the battle and returns the meter, whose passTime and damage the
 * tests compare with the texts on the screen. The cases cover a full run, a pause with an early
 * exit, a start without a result, and the presets, which only a developer's account can open.
 */
import { expect, test } from 'vitest';
import { bootGame } from '../../tests/support/bootGame';
import { asDeveloper } from '../../tests/support/Developer';
import type { PanelGame } from '../battle/screen/PanelGame';
import type { PanelFiringRangeSettlement } from './meters/PanelFiringRangeSettlement';

const METER = 'PanelGame.customPlayerFiringRangeInfo';

/** The veteran has come from the main screen, and has not struck yet. */
async function inDamageTest(account = 'veteran') {
  const dev = await asDeveloper({ account });
  const { game } = dev;
  game.tap('PanelMain.buttonFiring');
  // The meter appears some time after the tap, and the lines below read it without a check.
  game.until(() => game.screen.objectAt(METER));
  const hud = game.screen.objectAt('PanelGame') as PanelGame;
  const read = (path: string) => game.screen.textsOf(path)[0];
  return { dev, game, battle: hud.gameController, meter: hud.customPlayerFiringRangeInfo!, read };
}

test('sixty seconds from the first hit end in the result, and the player is back where he can start again', async () => {
  const { game, battle, meter, read } = await inDamageTest();
  const { formatSigal2Chinese } = await import('../core/helpers/numbers');
  // The time stands at 0 until the first damage; waiting for damageTotal below therefore also
  // waits for the clock to start.
  expect([read(`${METER}.labelCountDown`), meter.passTime]).toEqual(['0', 0]);
  game.until(() => meter.damageTotal);
  game.until(() => meter.passTime > 10.5);
  // Just over 10.5 of the 60 seconds are gone, so a little less than 49.5 are left, which reads
  // 49.
  expect(read(`${METER}.labelCountDown`)).toBe('49');

  game.tap('PanelGame.buttonHurtStatis');
  game.host.advance(0.5);
  expect(game.screen.textsOf('PanelGame.customHurtStatis.list')).toContain('普攻');

  // About 49 seconds remain, so a limit of 70 leaves room to spare.
  game.until(() => game.screen.panels().includes('PanelFiringRangeSettlement'), 70);
  const result = game.screen.objectAt('PanelFiringRangeSettlement') as PanelFiringRangeSettlement;
  const { damageTotal, damagePerSecond } = result.context;
  // Total divided by damage per second gives back the time that was used, here 60 to within half a
  // second.
  expect(damageTotal / damagePerSecond).toBeCloseTo(60, 0);
  game.host.advance(1);
  // The three enemies have their full health again once the result is shown.
  expect(battle.enemies.items.map(({ hp, HP }) => hp / HP)).toEqual([1, 1, 1]);
  expect(read('PanelFiringRangeSettlement.labelTime')).toBe('60秒');
  expect(read('PanelFiringRangeSettlement.labelDamageTotal')).toBe(formatSigal2Chinese(damageTotal));
  expect(read('PanelFiringRangeSettlement.labelDamageSecond')).toBe(formatSigal2Chinese(damagePerSecond));

  game.tap('PanelFiringRangeSettlement.buttonOk');
  game.untilPanels('PanelMain');
  // A second start shows that the first run left nothing behind that blocks it.
  game.tap('PanelMain.buttonFiring');
  game.untilPanels('PanelGame');
  expect(game.errors).toEqual([]);
});

test('the clock follows the game speed and stands in a pause; one who leaves early gets what he has reached', async () => {
  const { game, battle, meter, read } = await inDamageTest();
  game.until(() => meter.damageTotal);
  // passTime counts the time of the battle: at double speed, 50 seconds of it take at least about
  // 25 of the host's.
  battle.timeScale = 2;
  // Somewhat more than half the time, since some skills slow the battle down.
  game.until(() => meter.passTime > 50.2, 32);
  game.tap('PanelGame.buttonSetting');
  game.host.advance(0.5);
  const before = meter.getInfo();
  // If the clock ran on in the pause, these five seconds would change the info.
  game.host.advance(5);
  expect(meter.getInfo()).toEqual(before);

  game.tap('PanelGameSetting.button1');
  // Fewer than ten seconds were left, so 15 would have carried a running clock to its end. It
  // keeps its value instead, and the result shows it in whole seconds: 50.2 reads 50.
  game.host.advance(15);
  expect([read('PanelFiringRangeSettlement.labelTime'), meter.passTime]).toEqual(['50秒', before.passTime]);
});

test("the developers' damage test ends without a result", async () => {
  const game = await bootGame({ account: 'veteran' });
  game.enter();
  (await import('./entrances')).startDamageTestWithoutResult();
  game.untilPanels('PanelGame');
  game.tap('PanelGame.buttonSetting');
  game.host.advance(0.5);
  game.tap('PanelGameSetting.button1');
  // The way out leads straight to the main panel, with no result to confirm.
  game.untilPanels('PanelMain');
  expect(game.errors).toEqual([]);
});

test('the key of the presets opens nothing for a player', async () => {
  const { dev, game } = await inDamageTest();
  game.untilPanels('PanelGame');
  await dev.chord('KEY_P');
  // The same key opens PanelFiringPreset for the developer in the next test.
  expect(game.screen.panels()).toEqual(['PanelGame']);
});

test('a developer who saves a preset here stays his own role, and comes back to it from that preset', async () => {
  const { dev, game, battle } = await inDamageTest('veteran-gm');
  const { mgrAccount } = await import('../login/mgrAccount');
  game.untilPanels('PanelGame');
  await dev.chord('KEY_P');
  dev.tap('PanelFiringPreset.buttonSaveNew');
  // Saving makes a new preset but does not switch to it; the current role changes from 1 to 2 only
  // when the preset is used.
  expect(mgrAccount.getCurRoleId()).toBe(1);
  dev.battle = battle;
  dev.tap(`${dev.row('PanelFiringPreset.list', '预设2')}.buttonUse`);
  dev.untilPresetApplied();
  expect(mgrAccount.getCurRoleId()).toBe(2);
  dev.tap('PanelGame.buttonSetting', 'PanelGameSetting.button1');
  game.untilPanels('PanelMain');
  // Leaving the battle must bring back role 1, or the developer would go on playing as the preset.
  expect([mgrAccount.getCurRoleId(), game.errors]).toEqual([1, []]);
});
