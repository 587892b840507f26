/*
 * Runs real bullets in a sample battle and checks where they strike, whom, how often, and when
 * they vanish. Each test gets a new field from `beforeEach`, fires through `shoot`, advances the
 * battle with `field.step` and then reads the hits that the sample fighters recorded. The expected
 * numbers rest on steps of 1/60 s, so a bullet at speed 600 moves 10 units in each.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { type SampleField, type SampleFighter, sampleField } from '../../../../tests/support/sampleField';
import { DETECTION_GROUP } from '../../../config/Const';
import type { FightActor } from '../../actors/fight/FightActor';
import type { BulletConfig } from '../../runtime/controller/BattleServices';
import { GameController } from '../../runtime/GameController';
import type { BulletBase } from './BulletBase';
import { BulletDuShe } from './BulletDuShe';
import { BulletFuWenZhiLi } from './BulletFuWenZhiLi';
import { BulletHouTiaoFire } from './BulletHouTiaoFire';
import { BulletParabola } from './BulletParabola';
import { BulletRole } from './BulletRole';
import { BulletStraight } from './BulletStraight';

/**
 * The keys serve both as the names for registration and as the names that `shoot` accepts.
 */
const CLASSES = {
  BulletDuShe,
  BulletFuWenZhiLi,
  BulletHouTiaoFire,
  BulletParabola,
  BulletRole,
  BulletStraight,
};

let field: SampleField;
beforeEach(() => {
  // The gliding bullet logs when it arrives, which would otherwise clutter the test output.
  for (const kind of ['log', 'error'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  for (const [name, type] of Object.entries(CLASSES)) GameController.registerFightActorClass(name, type);
  field = sampleField({ bullets: ['bullet'] });
});

/** A bullet of 50 that flies right at 600 units a second. */
function shoot(
  name: keyof typeof CLASSES,
  x: number,
  y: number,
  config: Partial<BulletConfig> = {},
  source?: FightActor,
) {
  // The source lends its attributes, but the group, prefab and speed below replace its own.
  const shooter = source ?? field.hero;
  const attributes = {
    ...shooter.getBaseAttribute(),
    DETECTION_GROUP: DETECTION_GROUP.ROLE_FLYER,
    PREFAB_URL: 'bullet',
    SPEED: 600,
  };
  const bullet = field.battle.createBullet({ x, y }, { name, factor: 2, ...config }, attributes, [], shooter);
  bullet!.dir = { x: 1, y: 0 };
  return bullet as BulletBase;
}

test('a bullet strikes the first it touches, half its width deep, and is gone four updates later', () => {
  const [first, second] = [field.addMonster(300, 0), field.addMonster(310, 0)];
  const bullet = shoot('BulletRole', 200, 0, { attackAttributeType: 'ICE' });
  for (let i = 0; i < 60 && !first.hits.length; i++) field.step();
  // Half the width is 25, which takes 0.042 s at speed 600. Two updates of contact give 0.033 s,
  // too little; the third gives 0.05 s, and the bullet strikes there.
  expect(bullet.x).toBeCloseTo(270, 1);
  expect(first.hits).toEqual([
    {
      by: 'role',
      value: expect.any(Number),
      factor: 2,
      key: 'BulletRole',
      origin: undefined,
      element: 'ICE',
    },
  ]);
  // The strike only marks the bullet with `bWaitDestroy`, so it is still there three updates
  // later.
  field.step(3);
  expect(bullet._bDestoryed).toBe(false);
  field.step(1);
  expect([bullet._bDestoryed, ...field.hitsOf(first, second)]).toEqual([true, 1, 0]);
});

test('with penetration it goes on, and strikes nobody twice', () => {
  const monsters = [200, 260, 400].map((x) => field.addMonster(x, 0));
  const hitFunc = vi.fn();
  // The bullet ends when the strikes made, less one, reach `penetrationNum`. With 1 that is after
  // the second strike, so the monster at 400 stays unharmed.
  shoot('BulletDuShe', 0, 0, { penetrationNum: 1, hitFunc });
  field.step(90);
  expect(field.hitsOf(...monsters)).toEqual([1, 1, 0]);
  expect(hitFunc.mock.calls).toEqual([[monsters[0]], [monsters[1]]]);
  expect(monsters[0].hits[0].origin).toBe('SNAKE');
});

test('a hero who sends a shot back strikes its side with it', () => {
  const shooter = field.addMonster(-300, 0);
  const { hero } = field;
  // With a ratio of 1, a draw below 1 sends the shot back.
  hero.updateBaseAttribute('REBOUND_RATIO', 1);
  const bullet = shoot('BulletStraight', -200, 0, {}, shooter);
  field.step(120);
  expect(field.hitsOf(hero, shooter)).toEqual([0, 1]);
  // The hit is credited to the hero, since the rebound made him the bullet's `attackSource`.
  expect(shooter.hits[0]).toMatchObject({ by: 'role', origin: 'BACK', key: 'BulletStraight' });
  expect(bullet._bDestoryed).toBe(true);
});

test.each([
  { name: 'a lobbed shot strikes who stands at its target', x: 300, hits: 1 },
  { name: 'and nobody on its way', x: 150, hits: 0 },
])('$name', ({ x, hits }) => {
  const monster = field.addMonster(x, 0);
  // The flight of 300 units takes 0.5 s, or 30 steps. After 15 the bullet is near the top of its
  // path, and 33 in all bring it down.
  const bullet = shoot('BulletParabola', 0, 0, { targetPos: { x: 300, y: 0 } });
  field.step(15);
  expect(bullet.y).toBeGreaterThan(100);
  field.step(18);
  expect([bullet._bDestoryed, monster.hits.length]).toEqual([true, hits]);
});

test('a gliding bullet slows down, leaves the strike to its creator and does not last', () => {
  const monster = field.addMonster(300, 0);
  const hitFunc = vi.fn();
  const targetPos = { x: 400, y: 0 };
  // The high penetration keeps the strike on the monster from ending the bullet, so its lifetime
  // does.
  const bullet = shoot('BulletFuWenZhiLi', 0, 0, { targetPos, penetrationNum: 100, hitFunc });
  field.step(1 + 18);
  // After 0.3 s of gliding, half of `totalMoveTime`, the bullet has covered 0.875 of 400 units.
  expect(bullet.x).toBeCloseTo(350, 0);
  field.step(40);
  expect([bullet._bDestoryed, monster.hits.length, hitFunc.mock.calls.length]).toEqual([true, 0, 1]);
});

test('a falling bullet calls its creator once, at its target', () => {
  const hitFunc = vi.fn();
  const bullet = shoot('BulletHouTiaoFire', 0, 300, { targetPos: { x: 0, y: 100 }, hitFunc });
  bullet.dir = { x: 0, y: -1 };
  // The fall of 200 units takes about 20 updates, so 18 are too few and 26 are enough.
  field.step(18);
  expect(hitFunc).not.toHaveBeenCalled();
  field.step(8);
  // One call without arguments: the inner empty list is that call.
  expect([hitFunc.mock.calls, bullet._bDestoryed]).toEqual([[[]], true]);
});

test.each([
  { name: 'too far above', at: { x: 0, y: 661 }, gone: true },
  { name: 'still in reach above', at: { x: 0, y: 655 }, gone: false },
  { name: 'too far ahead', at: { x: 2161, y: 0 }, gone: true },
])('a hero bullet $name the hero', ({ at, gone }) => {
  const bullet = shoot('BulletRole', at.x, at.y);
  // These are the margins that a bounded bullet passes in its own update. Asking directly tests
  // the limit without a flight; 655 and 661 lie on either side of it.
  expect(bullet.checkBoundary(720, 20)).toBe(gone);
});

test('blows on a bullet go to whom it fights for', () => {
  const bullet = shoot('BulletRole', 0, 300);
  const monster: SampleFighter = field.addMonster(500, 0);
  const params = field.battle.getFightParamsFromPool();
  params.attackSource = monster;
  // The blow is aimed at the bullet, yet the hero who fired it takes the hit.
  bullet.getHit(monster, params);
  expect(field.hero.hits).toHaveLength(1);
});
