/*
 * Runs the battle's effects on an engine without a screen: effects that follow the hero, clips,
 * afterimages and trailing copies. Before each test a fresh host, battle and hero are put into
 * shared variables, and the tests make effects through that hero. Two clocks move things along.
 * `host.frames` lets the engine run and draw, while `pass` gives one actor its own battle time, so
 * a test that needs both must drive both.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import '../../../entries/boot/linkEngine';
import { registerPlainClasses, room, STEP, startBattle } from '../../../../tests/support/plainBattle';
import { Camera } from '../../../platform/engine/Camera';
import { Opacity2D } from '../../../platform/engine/Opacity2D';
import { ParticleSystem } from '../../../platform/engine/ParticleSystem';
import { RenderTexture } from '../../../platform/engine/RenderTexture';
import { SceneNode } from '../../../platform/engine/SceneNode';
import { Skeleton } from '../../../platform/engine/Skeleton';
import { SkeletonData } from '../../../platform/engine/SkeletonData';
import { Sprite } from '../../../platform/engine/Sprite';
import { scenes } from '../../../platform/engine/scenes';
import { Transform2D } from '../../../platform/engine/Transform2D';
import { skeletonForm } from '../../../platform/headless/HeadlessAssets';
import { type HeadlessHost, startHeadless } from '../../../platform/headless/startHeadless';
import { Actor } from '../../actors/Actor';
import type { EffectRequest } from '../../actors/EffectParams';
import type { GameController } from '../../runtime/GameController';
import '../ActorPrefabPool';
import '../ActorResNode';
import { BattleView } from '../BattleView';
import { WhiteShaderController } from '../render/WhiteShaderController';
import { ActionShadow } from './ActionShadow';
import './EffSpine';
import type { LifeEffect } from './LifeEffect';
import './LifeEffect';
import './RoleShadow';
import './RoleShadowRtCache';
import './SMonsterShadow';

let host: HeadlessHost;
let battle: GameController;
let hero: Actor;

/**
 * Puts a transform and an opacity on each root before the parts that the caller asks for.
 */
function prefab(name: string, ...parts: (new () => any)[]): SceneNode {
  const root = new SceneNode(name);
  for (const part of [Transform2D, Opacity2D, ...parts]) root.addComponent(part);
  return root;
}
/**
 * The skeleton sits on a child named `default`, not on the root. Its one clip, `hit`, lasts a
 * second, and the clip test counts on that length.
 */
function flash(): SceneNode {
  const root = prefab('flash');
  const child = new SceneNode('default');
  child.addComponent(Skeleton).skeletonData = new SkeletonData(
    skeletonForm({ id: 'flash', clips: { hit: 1 } }),
  );
  root.addChild(child);
  return root;
}

beforeEach(() => {
  // Keeps the engine's messages out of the test output until `restoreAllMocks` brings the console
  // back.
  for (const level of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, level).mockImplementation(() => {});
  // The host starts before any battle is made. The keys of `assets` are the names under which
  // effects ask for their prefabs, so a new kind of effect needs an entry here.
  host = startHeadless({
    assets: {
      smoke: prefab('smoke', ParticleSystem),
      flash: flash(),
      'game/RoleShadow': prefab('RoleShadow', Sprite, WhiteShaderController),
      'game/SMonsterShadow': prefab('SMonsterShadow', Sprite),
    },
  });
  registerPlainClasses();
  battle = startBattle({ rooms: [room()] });
  battle.gameContext.bOnlyLogicMain = false;
  battle.root = new SceneNode('root');
  scenes.current.addChild(battle.root);
  const cameraOf = (name: string) => {
    const node = new SceneNode(name);
    scenes.current.addChild(node);
    const camera = node.addComponent(Camera);
    // The cameras start switched off, so the afterimage test can tell that taking a picture
    // switches one on.
    camera.enabled = false;
    return camera;
  };
  battle.comGame = {
    root: battle.root,
    camera: cameraOf('eye') as never,
    cameraShadow: cameraOf('shadow'),
    cameraShadow2: cameraOf('shadow2'),
  };
  battle.presentation = new BattleView(battle);
  hero = new Actor('hero', 'ROLE', 'role', battle.root);
  hero.type = 'DYNAMIC';
  battle.initActorShow(hero);
  battle.role = hero as never;
});
afterEach(() => {
  // The battle lets go of its things while the engine is still running; the host stops after it.
  battle.releaseAll();
  host.stop();
  vi.restoreAllMocks();
});

/**
 * Makes an effect that follows the hero and lets two frames run, so that the tests find its
 * prefab's node in place. Without `life` in the request the effect is endless.
 */
const show = (more: Partial<EffectRequest> = {}): LifeEffect => {
  const effect = hero.effect({ prefab: 'smoke', ...more }) as LifeEffect;
  host.frames(2);
  return effect;
};
/**
 * Battle time in seconds. It runs on through all the tests and is not set back between them.
 */
let time = 0;
/**
 * `tryUpdate` is given a moment, not a span. The actor is first called at the present moment, and
 * then once for each step. The last step is cut to what is left, so the steps add up to `seconds`;
 * the small limit keeps a rounding remainder from causing one more step.
 */
const pass = (actor: Actor, seconds: number) => {
  actor.tryUpdate(time);
  for (let left = seconds; left > 1e-9; left -= STEP) actor.tryUpdate((time += Math.min(left, STEP)));
};

test('an effect follows, ends with its time, and is used again with everything from the beginning', () => {
  const effect = show({ life: 1, offsetX: 10 });
  hero.setPosition(50, 20);
  pass(effect, 0.9);
  // The hero's 50 and the offset of 10 give 60. Of one second of life 0.9 has passed, which leaves
  // about 0.1; the steps add up with rounding, hence `closeTo`.
  expect([effect.x, effect.y, effect.opacity, effect.param?.life]).toEqual([
    60,
    20,
    255,
    expect.closeTo(0.1),
  ]);
  // Kept from the first use, to show later that the same particle system is switched on again and
  // gets the new speed.
  const particles = effect.actorResNode!.getComponentInChildren(ParticleSystem)!;
  // Now 1.1 seconds have passed in all, more than the life of 1. The effect has lost its request,
  // is invisible and is off the battle's list even before `destroy` is called.
  pass(effect, 0.2);
  expect([effect.param, effect.opacityScale, battle.actorsMap[effect.uuid]]).toEqual([
    undefined,
    0,
    undefined,
  ]);
  effect.destroy();
  const again = show({ speed: 3 });
  expect(again).toBe(effect);
  expect([again.opacityScale, particles.node.active, particles.simulationSpeed]).toEqual([1, true, 3]);
  // The first effect is in use again, so the pool has none to give and another one must be made.
  expect(show()).not.toBe(effect);
});

test('an effect ends with whom it follows, unless it is endless', () => {
  const timed = show({ life: 5 });
  const endless = show();
  hero.destroy();
  // A tenth of a second is far less than the life of 5, so it is the hero's end that ends this
  // effect. The endless one still holds on to the hero.
  pass(timed, 0.1);
  pass(endless, 0.1);
  expect([timed.param, endless.param?.followActor]).toEqual([undefined, hero]);
});

test('the pool keeps two effects of a kind, and none that asked to stay out of it', () => {
  const all = [show(), show(), show(), show({ bNoUseEffPool: true })];
  for (const effect of all) {
    effect.destroy();
    // The second call must change nothing. If it put the effect into the pool again, the first
    // effect would take both places and the second would come out destroyed.
    effect.destroy();
  }
  // The first two wait in the pool, the third finds it full, and the fourth asked to stay out.
  expect(all.map(({ _bDestoryed }) => _bDestoryed)).toEqual([false, false, true, true]);
});

test('the end of a clip is told to who asked for it, not to the next user of the effect', () => {
  const told: string[] = [];
  const first = hero.spineEffect({ prefab: 'flash', anim: 'hit', onEnd: () => told.push('first') })!;
  host.frames(2);
  // Half of the one-second clip, so the first callback is still waiting when the effect goes back
  // to the pool.
  pass(first, 0.5);
  first.destroy();
  const second = hero.spineEffect({ prefab: 'flash' })!;
  expect(second).toBe(first);
  // Two seconds would be enough for the whole clip. A callback left over from the first user would
  // be heard here.
  pass(second, 2);
  expect(told).toEqual([]);
  second.playAnim('hit', false, 1, () => told.push('second'));
  pass(second, 1.1);
  expect(told).toEqual(['second']);
});

test('an afterimage is one picture of the hero, white, and fades when its time is up', () => {
  const cameraShadow = battle.comGame!.cameraShadow!;
  hero.setPosition(30, 40);
  battle.addShadow(0.1, 0.6, 0.3);
  host.settle();
  // The newest actor stands at the end of the list.
  const shadow = (battle as any).actors.items.at(-1);
  expect(shadow.uuid).toBeGreaterThan(5e9);
  // The picture stands one unit above the hero's 40 and is mirrored from top to bottom.
  expect([shadow.x, shadow.y, shadow.scaleY]).toEqual([30, 41, -1]);
  // Until the next frame is drawn, the camera stands at the hero's x and draws into the texture of
  // the shadow.
  expect([cameraShadow.enabled, cameraShadow.targetTexture, cameraShadow.node.x]).toEqual([
    true,
    shadow.renderTexture,
    30,
  ]);
  // One drawn frame is the whole exposure. After it the camera is off and has let go of the
  // texture, so later movements of the hero don't get into the picture.
  host.frames(1);
  expect([cameraShadow.enabled, cameraShadow.targetTexture]).toEqual([false, null]);
  pass(shadow, 0.05);
  expect(shadow.whiteShaderController.whiteIntensity).toBe(1);
  battle.presentation!.updateShadows(0.2);
  pass(shadow, 0.4);
  // When the fade is over the shadow is destroyed and no longer holds its texture, and the cache
  // can still hand one out.
  expect([shadow._bDestoryed, shadow.renderTexture]).toEqual([true, undefined]);
  expect(battle.roleShadowRtFCache?.getRenderTexture()).toBeInstanceOf(RenderTexture);
});

test('copies trail behind a figure, smaller and smaller', () => {
  const figure = new SceneNode('figure');
  figure.addComponent(Transform2D);
  figure.addComponent(Skeleton);
  scenes.current.addChild(figure);
  figure.addComponent(ActionShadow);
  // One frame runs before the figure moves, so the component is already at work when the walk
  // begins.
  host.frames(1);
  for (let x = 1; x <= 30; x++) {
    figure.x = x;
    host.frames(1);
  }
  const trail = scenes.current.getChildByName('figure<ActionShadow>')!;
  // The figure goes one unit a frame and ends at 30. Each copy is four frames behind the one
  // before it: 30 - 4 = 26, then 22, and so on to 10.
  expect(trail.children.map(({ x }) => x)).toEqual([26, 22, 18, 14, 10]);
  // Each copy loses another 0.18 of the full size: 1 - 0.18 = 0.82, down to 1 - 5 * 0.18 = 0.1.
  const scales = [0.82, 0.64, 0.46, 0.28, 0.1].map((scale) => expect.closeTo(scale));
  expect(trail.children.map(({ scaleX }) => scaleX)).toEqual(scales);
  // The trail is the sibling just before the figure.
  expect(trail.siblingIndex).toBe(figure.siblingIndex - 1);
});
