/*
 * Runs summoned field objects in a sample field and checks whom they hit, with which factor, and
 * when they are gone. Before each test the summon classes and the snake's bullet class are
 * registered under string keys, and a fresh field is built with their prefabs. A test then adds a
 * summon through `addLinkActor`, sets its parameters, steps the field and reads the hits that
 * monsters or the hero have recorded. The electric chain differs: it is constructed directly and
 * strikes without a step.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { type SampleField, sampleField } from '../../../../tests/support/sampleField';
import { GameController } from '../../runtime/GameController';
import { BulletDuShe } from '../bullets/BulletDuShe';
import { BAI_GUI_STATE, BaiGui } from './BaiGui';
import { DIAN_HUO_HUA_STATE, DianHuoHua } from './DianHuoHua';
import { DianLian } from './DianLian';
import { DuShe } from './DuShe';
import { DuWu } from './DuWu';
import { HuoKuLou } from './HuoKuLou';

const ROLE_ATK = 'game/effRoleAtk/';

let field: SampleField;
beforeEach(() => {
  // Errors are muted along with logs, so a problem that is only logged shows up through the
  // expectations alone.
  for (const kind of ['log', 'error'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  const summons = { BaiGui, DianHuoHua, DuShe, DuWu, HuoKuLou };
  for (const [key, type] of Object.entries(summons)) GameController.registerLinkActorClass(key, type);
  GameController.registerFightActorClass('BulletDuShe', BulletDuShe);
  field = sampleField({
    bullets: [`${ROLE_ATK}DuSheBullet`],
    prefabs: [
      `${ROLE_ATK}BaiGui_base`,
      `${ROLE_ATK}BaiGui_poison`,
      `${ROLE_ATK}DuShe`,
      `${ROLE_ATK}HuoKuLou`,
      'game/effRune/dianHuoHuaGenerate',
      'game/effMonsterAtk/DuWu',
    ],
  });
});

/** Gives the hero companion skills by logic id. */
function teach(skills: Record<string, object>): void {
  // An id missing from the record yields undefined, as for a skill the hero has not learned. The
  // cast lets a test give only the methods it needs.
  vi.spyOn(field.hero.skillSystem, 'getSkillByEntryLogicId').mockImplementation((id) => skills[id] as never);
}

/**
 * The cap keeps a summon that never finishes from hanging the run. Reaching it throws nothing, so
 * the expectations after the call have to notice.
 */
const stepUntil = (isDone: () => boolean, most = 2000): number => {
  let steps = 0;
  while (!isDone() && steps < most) {
    field.step();
    steps++;
  }
  return steps;
};

test('a ghost strikes as often as it may, then flies home and is gone', () => {
  const monster = field.addMonster(300, 200);
  const ghost = field.battle.addLinkActor<BaiGui>(field.hero, 'BaiGui', { attackAttributeType: 'POISON' })!;
  ghost.setParams(1.5, 2);
  expect(field.battle.getBaiGuiNum()).toBe(1);
  field.step(1);
  const startAngle = ghost.flyAngle;
  field.step(10);
  // Ten steps turn the angle by 10, so 1 a step; the absolute value leaves the direction open.
  expect(Math.abs(ghost.flyAngle - startAngle)).toBe(10);
  stepUntil(() => ghost._bDestoryed);
  expect(monster.hits).toHaveLength(2);
  expect(monster.hits[0]).toMatchObject({ by: 'role', factor: 1.5, origin: 'BAI_GUI', element: 'POISON' });
  field.step(1);
  expect(field.battle.getBaiGuiNum()).toBe(0);
});

test('a ghost without an enemy comes back at once, and is not slowed by its own skill', () => {
  field.battle.setSkillTimeScaleByKey('BaiGui', 0.5);
  const ghost = field.battle.addLinkActor<BaiGui>(field.hero, 'BaiGui')!;
  ghost.setParams(1, 3);
  const steps = stepUntil(() => ghost.getFSMState() === BAI_GUI_STATE.back);
  // 0.3 seconds at 60 steps each are 18 steps, and 5 more are slack, so the limit is 23. At half
  // speed the same time would take 36 steps and fail.
  expect(steps).toBeLessThan(0.3 * 60 + 5);
});

test('a spark waits for the hero, then bounces from enemy to enemy, weaker each time', () => {
  teach({
    SKILL_BD_HUO_HUA_TAN_SHE: { getMaxBounceCount: () => 2, getBounceDecreaseRatio: () => 0.5 },
    SKILL_BD_HUO_HUA_LAO_YIN: { getDamageRatio: () => 1 },
  });
  const [near, far] = [field.addMonster(500, 0), field.addMonster(900, 0)];
  const spark = field.battle.addLinkActor<DianHuoHua>(field.hero, 'DianHuoHua')!;
  spark.setPosition(300, 50);
  spark.setParams(1, { x: 350, y: 0 });
  field.step(60);
  // After a second the spark has come from 300 to nearly 350 and waits there; the enemy at 500 is
  // still unhurt.
  expect([spark.getFSMState(), spark.x > 345, near.hits.length]).toEqual([DIAN_HUO_HUA_STATE.wait, true, 0]);
  field.hero.setPosition(spark.x, spark.y);
  stepUntil(() => spark._bDestoryed);
  // The first hit has factor 2, from the factor 1 and the damage ratio 1. Two bounces at ratio 0.5
  // follow: 1 on the far enemy, then 0.5 back on the near one.
  expect([near, far].map(({ hits }) => hits.map(({ factor }) => factor))).toEqual([[2, 0.5], [1]]);
});

test('a spark among too many fires by itself; without an enemy it hits nothing', () => {
  // With 0 allowed, a single spark is already one too many.
  teach({ SKILL_BD_ZI_DONG_HUO_HUA: { getAutoActiveCount: () => 0 } });
  const spark = field.battle.addLinkActor<DianHuoHua>(field.hero, 'DianHuoHua')!;
  spark.setPosition(900, 0);
  spark.setParams(1, { x: 900, y: 0 });
  const steps = stepUntil(() => spark._bDestoryed);
  // Half a second on the ground, 300 units of flight.
  expect(steps / 60).toBeCloseTo(0.5 + 0.3, 0);
});

test('a snake spits at its own speed until its time is up', () => {
  const monster = field.addMonster(250, 0);
  field.hero.updateBaseAttribute('RAPID', 2);
  const snake = field.battle.addLinkActor<DuShe>(field.hero, 'DuShe')!;
  snake.setParam(300, 4, 0.4, 1, 0.25);
  // The hero's RAPID of 2 does not enter: 1.25 fits the snake's own last parameters, 1 and 0.25.
  expect(snake.RAPID).toBe(1.25);
  const steps = stepUntil(() => snake._bDestoryed);
  // A second each to come and to go.
  expect(steps / 60).toBeCloseTo(6, 0);
  expect(monster.hits.length).toBe(3);
  expect(monster.hits[0]).toMatchObject({ by: 'role', factor: 0.4, origin: 'SNAKE', element: 'POISON' });
});

test('a skull walks to its enemy and burns all around it', () => {
  const [target, beside, away] = [
    field.addMonster(400, 0),
    field.addMonster(450, 0),
    field.addMonster(700, 0),
  ];
  target.hp = 10;
  // The debuff is only recorded, not applied, so the test can compare the calls themselves.
  const burn = vi.spyOn(field.hero, 'addAbnormalDebuffToEnemy').mockImplementation(() => {});
  const skull = field.battle.addLinkActor<HuoKuLou>(field.hero, 'HuoKuLou')!;
  skull.setParam(0.7, 100, 3);
  stepUntil(() => skull._bDestoryed);
  // With a radius of 100 around the target at 400, the enemy at 450 is reached and the one at 700
  // is not.
  expect(field.hitsOf(target, beside, away)).toEqual([1, 1, 0]);
  expect(beside.hits[0]).toMatchObject({ factor: 0.7, origin: 'FIRE_SKELETON', element: 'FIRE' });
  expect(burn.mock.calls).toEqual([target, beside].map((enemy) => ['BURN', enemy, 3]));
});

test('mist strikes the hero in it once a second, also for a dead monster', () => {
  const { battle, hero } = field;
  // At 200 the hero is still struck; at 201, tested at the end, he is out of range.
  const monster = field.addMonster(175 + 25, 0);
  const mist = battle.addLinkActor<DuWu>(monster, 'DuWu')!;
  mist.start(3.5);
  monster.destroy();
  field.step(240);
  // 240 steps are 4 seconds, longer than the 3.5 of the mist, which leave room for three strikes.
  expect([hero.hits.length, mist._bDestoryed]).toEqual([3, true]);
  mist.setPosition(175 + 26, 0);
  expect(mist.isActorInRange(hero)).toBe(false);
});

test('an electric chain passes on while its skill allows', () => {
  teach({ SKILL_BD_DIAN_LIAN_CHUAN_DI: { isCanPass: (count: number) => count < 1 } });
  const [first, second, third] = [100, 200, 300].map((x) => field.addMonster(x, 0));
  const chain = new DianLian(field.hero, field.battle, 150, 0.6);
  chain.triggerElectricChain(field.hero, first);
  // The skill allows a pass at count 0 and refuses it at count 1. The third enemy is 100 from the
  // second, within the 150, so only the skill spares it.
  expect(field.hitsOf(first, second, third)).toEqual([1, 1, 0]);
  expect(second.hits[0]).toMatchObject({ key: 'DianLian', factor: 0.6, element: 'ELECTRIC' });
});
