import { expect, test, vi } from 'vitest';
import { enterBattleScene } from '../../../tests/replay/enterBattleScene';
import { prepareSample, snapshotOf } from '../../../tests/replay/sampleStage';
import '../../core/linkEngine';
import { QuickBattleSimulator } from '../runtime/QuickBattleSimulator';

test('a body that loads late joins in what the hero does by then, and can go and come back', () => {
  for (const method of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, method).mockImplementation(() => {});
  prepareSample();
  const snapshot = snapshotOf(1);
  QuickBattleSimulator.genSimulatorPlayerSnapShotData(1, 1, false, 0, snapshot, () => {});
  const { host, battle } = enterBattleScene(snapshot);
  const advance = (until: () => boolean) => {
    for (let frame = 0; frame < 1500 && !until(); frame++) host.advance(1 / 60);
  };
  advance(() => !!battle.role?.roleAvatar);
  const { role } = battle;
  expect(role.curAnimName).not.toBe('');
  expect(role.roleAvatar!.animation).toBe(role.curAnimName);
  expect(role.whiteShaderController).toBeDefined();

  const first = role.roleAvatar!;
  role.resNode!.active = false;
  expect([first.isValid, role.roleAvatar, role.skeleton]).toEqual([false, undefined, undefined]);
  role.resNode!.active = true;
  advance(() => !!role.roleAvatar);
  expect(role.roleAvatar!.animation).toBe(role.curAnimName);
  host.stop();
});
