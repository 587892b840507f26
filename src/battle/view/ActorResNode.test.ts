/*
 * Checks how an actor's drawn node gets, shows and returns its content, on a headless engine with
 * a few small assets. Loading is asynchronous here: nothing arrives before host.settle(), so a
 * test can hide or change an actor while its content is still on the way. The pools are single
 * instances shared by the tests, which is why the prefab pool is emptied after each of them.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { registerPlainClasses, startBattle } from '../../../tests/support/plainBattle';
import { ACTOR_COMPONENT_TYPE, GAME_LAYER } from '../../config/Const';
import { assets } from '../../platform/engine/assets';
import { SceneNode } from '../../platform/engine/SceneNode';
import { Skeleton } from '../../platform/engine/Skeleton';
import { Sprite } from '../../platform/engine/Sprite';
import { Transform2D } from '../../platform/engine/Transform2D';
import { skeletonForm } from '../../platform/headless/HeadlessAssets';
import { type HeadlessHost, startHeadless } from '../../platform/headless/startHeadless';
import { Color } from '../../platform/math/Color';
import { Actor } from '../actors/Actor';
import type { ActorResData } from '../actors/ActorResData';
import { ActorPrefabPool } from './ActorPrefabPool';
import './ActorResNode';
import { ActorSpritePool } from './ActorSpritePool';

let host: HeadlessHost;
const ground = new SceneNode('ground');

/** A figure of 80 × 120 with a skeleton in its child "body". */
function figure(): SceneNode {
  const root = new SceneNode('mon');
  root.addComponent(Transform2D).setContentSize(80, 120);
  const body = new SceneNode('body');
  root.addChild(body);
  body.addComponent(Skeleton);
  return root;
}

beforeEach(() => {
  for (const level of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, level).mockImplementation(() => {});
  registerPlainClasses();
  // The keys are the paths that the actors below ask for; the last one is the outline material
  // that a bound skeleton receives.
  host = startHeadless({
    assets: {
      mon: figure(),
      rock: { width: 200, height: 100 },
      hero: skeletonForm({ clips: { idle: 1, atk: 2 } }),
      '2d/materials/spine2dOuterGlow': {},
    },
  });
});
afterEach(() => {
  // The pool outlives the test, and a figure left in it would be delivered at once to the next
  // test that asks for "mon".
  ActorPrefabPool.ins.releaseAll();
  host.stop();
  vi.restoreAllMocks();
});

/**
 * Drawing has to be switched on in the context before createResNode is called, since a logic-only
 * run makes no node.
 */
function actorOf(actorResData: ActorResData): Actor {
  const battle = startBattle();
  battle.gameContext.bOnlyLogicMain = false;
  const actor = new Actor('actor', 'MONSTER', 1, ground, 1);
  Object.assign(actor, { controller: battle, layer: GAME_LAYER.MAIN_GAME, actorResData });
  actor.init();
  return actor;
}

test('content comes and goes with activity, and is used again', () => {
  const actor = actorOf({ name: 'mon', prefabUrl: 'mon' });
  const log: string[] = [];
  const node = actor.createResNode((drawn) => {
    actor.setSkeletonUrl(drawn, 'body', {
      onInstall: () => log.push('in'),
      onUninstall: () => log.push('out'),
    });
  }) as unknown as SceneNode;
  actor.active = true;
  // On, off and on again before anything has loaded: the second activation must wait for the first
  // request and not start another.
  actor.active = false;
  actor.active = true;
  expect(node.children).toHaveLength(0);
  host.settle();
  // The figure comes first, and its install asks for the outline material, which needs a second
  // round.
  host.settle();
  const [content] = node.children;
  // The node has taken over the 80 × 120 of the prefab, as a prefab brings its own size.
  expect([content.name, node.width, node.height, node.parent]).toEqual(['actor', 80, 120, ground]);
  const skeleton = content.children[0].getComponent(Skeleton)!;
  expect(skeleton.customMaterial).toBe(assets.get('2d/materials/spine2dOuterGlow', 'material'));
  actor.tintSkeleton(new Color(0, 0, 255), 0.5);
  // Full blue at half strength: 255 × 0.5 = 127.5.
  expect(skeleton.color.b).toBeCloseTo(127.5);
  actor.opacity = 51;
  actor.tintSkeleton(new Color(255, 0, 0));
  // The tint changes the colour and leaves the alpha that the opacity has set.
  expect(skeleton.alpha).toBe(51);

  actor.active = false;
  expect([node.parent, node.children.length, actor.skeleton]).toEqual([null, 0, undefined]);
  actor.active = true;
  expect(node.children).toEqual([content]);
  actor.destroy();
  // Destroying the node gives the content back first, so the content survives. The log starts with
  // "out" because the first deactivation came before anything was installed.
  expect([node.isValid, content.isValid, log]).toEqual([false, true, ['out', 'in', 'out', 'in', 'out']]);
  const prefab = assets.get('mon', 'prefab')!;
  // Two showings used one instance, so the asset is held once.
  expect(prefab.refCount).toBe(1);
  ActorPrefabPool.ins.releaseAll();
  expect([content.isValid, prefab.refCount]).toEqual([false, 0]);
});

test('a skeleton that comes late shows what its actor is doing, and does not disturb it', () => {
  const actor = actorOf({ name: 'mon', prefabUrl: 'mon' });
  actor.createResNode((drawn) => actor.setSkeletonUrl(drawn, 'body'));
  actor.skeletonUUID = 'clips';
  const ended = vi.fn();
  actor.setAnimation('atk', false, 2, false, ended);
  // The animation runs on without a picture. The end is reported once in total, so the skeleton
  // that arrives in between neither restarts the clip nor ends it a second time.
  actor.updateAnimationState(0.3);
  actor.active = true;
  host.settle();
  expect(actor.skeleton).toMatchObject({ loop: false, timeScale: 2 });
  actor.updateAnimationState(0.2);
  expect(ended).toHaveBeenCalledOnce();
});

test('what arrives for a hidden actor goes back to its pool', () => {
  const actor = actorOf({ name: 'mon', prefabUrl: 'mon' });
  const node = actor.createResNode() as unknown as SceneNode;
  actor.active = true;
  actor.active = false;
  host.settle();
  expect(node.children).toHaveLength(0);
  actor.active = true;
  // No settling is needed here: the figure that came too late lies in the pool and is delivered
  // within the activation.
  expect(node.children).toHaveLength(1);
});

test('a skeleton that was hidden while it loaded lies in its pool once', () => {
  const skeleton = { type: ACTOR_COMPONENT_TYPE.SKELETON, data: { url: 'hero', animation: 'atk' } };
  const actors = [0, 1].map(() => actorOf({ name: 'hero', components: [skeleton] }));
  const nodes = actors.map((actor) => actor.createResNode() as unknown as SceneNode);
  actors[0].active = true;
  actors[0].active = false;
  host.settle();
  for (const actor of actors) actor.active = true;
  host.settle();
  // Had the first skeleton been put into the pool twice, both actors would get the same node, and
  // adding it to the second would take it from the first: 0 and 1 instead of 1 and 1.
  expect(nodes.map((node) => node.children.length)).toEqual([1, 1]);
});

test('an actor of components shows its pictures in its own size', () => {
  const sprite = { type: ACTOR_COMPONENT_TYPE.SPRITE, data: { url: 'rock' } };
  const skeleton = { type: ACTOR_COMPONENT_TYPE.SKELETON, data: { url: 'hero', animation: 'atk' } };
  const actor = actorOf({ name: 'rock', components: [sprite, skeleton] });
  actor.setContentSize(30, 40);
  const node = actor.createResNode() as unknown as SceneNode;
  actor.active = true;
  host.settle();
  const shown = node.getComponentInChildren(Sprite)!;
  // The sprite is stretched to the actor's 30 × 40, while its frame still knows the 200 of the
  // picture.
  expect([shown.node.width, shown.node.height, shown.spriteFrame?.originalSize.width]).toEqual([30, 40, 200]);
  expect(node.getComponentInChildren(Skeleton)!.animation).toBe('atk');
  actor.setContentSize(60, 80);
  // A later change of size reaches content that is already installed.
  expect(shown.node.width).toBe(60);
});

test('a logic-only run draws nothing', () => {
  const actor = actorOf({ name: 'mon', prefabUrl: 'mon' });
  actor.gameContext.bOnlyLogicMain = true;
  expect([actor.createResNode(), actor.effect({ prefab: 'x' })]).toEqual([undefined, undefined]);
  // Not even a preload may be asked for.
  expect(host.assets.requests).toEqual([]);
});

test('too many sprites are thinned out', () => {
  const pool = ActorSpritePool.ins;
  const nodes: SceneNode[] = [];
  for (let i = 0; i < 12; i++) pool.get({ path: 'rock', width: 1, height: 1 }, (node) => nodes.push(node));
  host.settle();
  const made = pool.totalAmount;
  for (const node of nodes.slice(0, 11)) pool.put(node);
  // The count is raised to the limit by hand, so that the next put thins the list: of 12 free
  // nodes 10 stay, 2 are destroyed and the count falls to 4094.
  pool.totalAmount = 4096;
  pool.put(nodes[11]);
  expect([4096 - pool.totalAmount, nodes.filter((node) => node.isValid).length]).toEqual([2, 10]);
  // Back to the true count, the 2 destroyed nodes taken off; releasing the other 10 then leaves 12
  // fewer than were made.
  pool.totalAmount = made - 2;
  pool.releaseAll();
  expect(pool.totalAmount).toBe(made - 12);
});
