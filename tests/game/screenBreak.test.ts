/*
 * Runs the screen-shattering effect inside a battle: the camera draws into a texture, a mesh shows
 * that texture, and at the end the texture goes back to the battle's cache. `fight` enters the
 * battle and hands out `shatter`, which starts a break and waits until its capture is on the mesh.
 * Both tests begin with such a finished capture and go on to a second break.
 */
import { expect, test } from 'vitest';
import type { SkillYaoDaoBreak } from '../../src/battle/view/effects/SkillYaoDaoBreak';
import type { Camera } from '../../src/platform/engine/Camera';
import { enterFight } from '../support/enterFight';

async function fight() {
  const { game, battle } = await enterFight();
  const { ShatterMesh } = await import('../../src/platform/engine/ShatterMesh');
  const shatter = (duration = 2) => {
    const screen = battle.addScreenBreak(duration, 1) as SkillYaoDaoBreak;
    const mesh = () => screen.effZhan01?.actorResNode?.getComponentInChildren(ShatterMesh);
    // From here the two `!` in the result hold: mesh and texture exist, and the mesh shows this
    // break's own texture.
    game.until(() => !!screen.renderTexture && mesh()?.mainTexture === screen.renderTexture);
    return { screen, mesh: mesh()!, texture: screen.renderTexture! };
  };
  return {
    game,
    battle,
    shatter,
    camera: battle.comGame!.camera as Camera,
    textures: battle.skillYaoDaoBreakRtFCache!,
  };
}

test('the screen stays whole for a while and bursts; the next one takes its texture and is whole again', async () => {
  const { game, battle, camera, shatter, textures } = await fight();
  const first = shatter();
  const began = battle.gameLogicTime;
  expect([camera.targetTexture, first.texture.width]).toEqual([null, battle.width / 2]);
  game.until(() => first.mesh.time > 0);
  expect(battle.gameLogicTime - began).toBeCloseTo(1.5, 1);
  game.until(() => !first.screen.isValid && !first.screen.effZhan01!.param);
  expect(textures.renderTexturePool).toEqual([first.texture]);

  // The second break's time is up before its burst is due.
  const second = shatter(0.5);
  // `toEqual` on the pool compares by content, so `===` is needed to prove that this is the same
  // object.
  expect([second.texture === first.texture, second.mesh.time]).toEqual([true, 0]);
  game.until(() => !second.screen.isValid);
  expect(second.mesh.time).toBeGreaterThan(0);
});

test('one that ends during its capture gives the camera back, and a released pool frees its texture', async () => {
  const { battle, camera, shatter, textures } = await fight();
  // The first break has loaded the prefab, so the second captures at once.
  shatter();
  const screen = battle.addScreenBreak(1, 1) as SkillYaoDaoBreak;
  const texture = screen.renderTexture!;
  expect(camera.targetTexture).toBe(texture);
  // The pool is released while the break still holds its texture, so that texture must end up
  // freed and not kept for reuse.
  textures.releaseRenderTexture();
  screen.destroy();
  expect([camera.targetTexture, camera.clearColor.a, texture.destroyed]).toEqual([null, 255, true]);
});
