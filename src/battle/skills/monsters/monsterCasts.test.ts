/*
 * Runs monster skills step by step in a small battle and pins down when their blows fall, when the
 * cast ends and what is left when it is cut short. The helper caster sets up a hero, a monster
 * with the listed skills and a record of its blows; start begins the cast, and run advances the
 * battle until its condition holds or its steps are used up. The after of a blow counts from the
 * latest start, so a second cast in the same test is measured anew.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { THREAT } from '../../../../content/art/effects/monsters';
import { heavy } from '../../../../content/tables/blows';
import { caster } from '../../../../tests/support/monsterCaster';
import { run } from '../../../../tests/support/plainBattle';
import { blow } from '../../../../tests/support/sampleFighter';
import { MONSTER_STATE } from '../../../config/Const';
import type { SpineEffect } from '../../actors/EffectParams';

const { skill: CASTING, wait, counter } = MONSTER_STATE;

afterEach(() => vi.restoreAllMocks());

// A step for the beginning, then 1/60 s each; the blow has a step of its own.
test.each([
  { id: 'SkillMonsterXuLiZhongJi', blows: [[31, 2]], steps: 62 },
  { id: 'SkillMonsterYinShenZhiCi', blows: [[19, 2]], steps: 38 },
  { id: 'SkillMonsterTiaoChui', blows: [[40, 2]], steps: 62 },
  { id: 'SkillMonsterZaDi', blows: [[42, 2]], steps: 75 },
  {
    id: 'SkillMonsterZuoYouLianChui',
    blows: [
      [32, heavy(0.7)],
      [50, heavy(1)],
    ],
    steps: 61,
  },
  { id: 'SkillMonsterFeiPu', blows: [[37, 2]], steps: 62 },
  { id: 'SkillMonsterFeiXieChuoDi', blows: [[31, 2]], steps: 62 },
  { id: 'SkillMonsterShuangShouTiaoChui', blows: [[31, 2]], steps: 62 },
  { id: 'SkillMonsterTiaoPi', blows: [[37, 2]], steps: 74 },
  { id: 'SkillMonsterChuiDiYanTu', params: [2, 300], blows: [[31, 2]], steps: 62 },
  { id: 'SkillMonsterDaLiTaiTi', blows: [[37, 2]], steps: 63 },
  { id: 'SkillMonsterDuoJiao', blows: [[37, 2]], steps: 74 },
  { id: 'SkillMonsterFenSuiDaJi', blows: [[31, 2]], steps: 62 },
  { id: 'SkillMonsterXuLiShangTiao', blows: [[37, 2]], steps: 62 },
  { id: 'SkillMonsterXuLiXiaZhan', blows: [[37, 2]], steps: 62 },
  { id: 'SkillMonsterHouTiaoChongCi', params: [0, 2], blows: [[73, 2]], steps: 99 },
  { id: 'SkillMonsterGaoKongShiZiZhan', blows: [[79, 2]], steps: 99 },
  {
    id: 'SkillMonsterXuanFengZhan',
    params: [2, 1.1, 0.49],
    blows: [
      [30, 2],
      [60, 2],
    ],
    steps: 67,
  },
  {
    id: 'SkillMonsterXuLiPenHuo',
    params: [2, 1, 1],
    blows: [
      [61, 2],
      [121, 2],
    ],
    steps: 122,
  },
  {
    id: 'SkillMonsterLianXuZhuaJi',
    blows: [
      [25, heavy(0.5)],
      [37, heavy(0.5)],
      [49, heavy(0.7)],
    ],
    steps: 61,
  },
])('$id strikes at its moments and ends', ({ id, params, blows: expected, steps }) => {
  const { battle, monster, cast, blows, start } = caster([id], { params });
  start();
  // The cooldown starts over when the cast begins, not when it ends, so its timer is still near 0
  // here.
  expect([monster.curSkillId, cast.cdTimer < 0.1]).toEqual([id, true]);
  // The attack gap becomes positive when the cast ends, which makes it the signal to stop. The 200
  // steps are only a limit, above the longest case of 122.
  const lasted = run(battle, 200, () => monster.attackGap > 0);
  expect(blows.map(({ after, factor }) => [after, factor])).toEqual(expected);
  expect([blows[0].types, lasted, monster.attackGap]).toEqual([['SKILL'], steps, expect.closeTo(1, 1)]);
  run(battle, 1);
  expect([monster.getFSMState(), monster.curSkillId]).toEqual([wait, '']);
});

describe('a leap', () => {
  test.each(['SkillMonsterTiaoChui', 'SkillMonsterZaDi'])('%s lands beside the enemy', (id) => {
    const { battle, hero, monster, blows, start } = caster([id], { x: 250, y: 100 });
    start();
    // Moved after the start: this leap has to land beside the place he moves to, not the one he
    // held when it began.
    if (id === 'SkillMonsterTiaoChui') hero.setPosition(-50, 40);
    // The landing point lies 0.1 inside the monster's range, counted from the hero's edge and not
    // from his centre.
    const beside = hero.x + monster.RANGE - 0.1 + hero.width / 2;
    run(battle, 60, () => blows.length > 0);
    expect([monster.x, monster.y]).toEqual([expect.closeTo(beside, 0), expect.closeTo(hero.y, 0)]);
  });

  // The leap has a least distance as well as a greatest one, so 50 fails just as 700 does.
  test.each([
    { name: 'too near', x: 50, begins: false },
    { name: 'near enough', x: 240, begins: true },
    { name: 'too far', x: 700, begins: false },
  ])('an enemy $name', ({ x, begins }) => {
    const { cast } = caster(['SkillMonsterTiaoChui'], { x });
    expect(cast.isCanTrigger()).toBe(begins);
  });
});

// The first parameter, 250, is the reach. The steep case is only about 141 away, so the slope
// alone rules it out; the level one is about 202 away and rises by 30 over 200.
test.each([
  { name: 'in range and level', x: 200, y: 30, within: true },
  { name: 'too far from centre to centre', x: 251, y: 0, within: false },
  { name: 'too steep', x: 100, y: 100, within: false },
])('for a charge an enemy is $name', ({ x, y, within }) => {
  const { cast } = caster(['SkillMonsterChongFengShaChe'], { x, y, params: [250, 20] });
  expect(cast.isCanTrigger()).toBe(within);
});

test('a cast that is broken off begins anew with its first step, after a whole cooldown', () => {
  const { battle, hero, monster, cast, blows, start } = caster(['SkillMonsterXuLiZhongJi']);
  start();
  run(battle, 20);
  hero.addControlToEnemy('VERTIGO', monster, 0.2);
  monster.attackGap = 9;
  run(battle, 30);
  // 50 steps have gone by and the blow was due at step 31, so the empty list shows that the broken
  // cast did not go on.
  expect([blows, cast.bCanTrigger, monster.curSkillId]).toEqual([[], false, '']);
  // The timer counts up to cd; this stands for a cooldown that has passed.
  cast.cdTimer = cast.cd;
  start();
  run(battle, 60, () => blows.length > 0);
  // Step 31 again, as in an unbroken cast: had the old steps been resumed, the blow would have
  // come sooner.
  expect(blows[0].after).toBe(31);
});

test.each([
  { name: 'breaks under hits', stance: '20', state: counter },
  { name: 'of no value never breaks', stance: '0', state: CASTING },
])('a stance $name', ({ stance, state }) => {
  const { battle, hero, monster, start } = caster(['SkillMonsterXuLiZhongJi'], { params: ['2', stance] });
  start();
  run(battle, 5);
  // Three hits of 10 go beyond a stance of 20, while a value of 0 means that no number of hits
  // breaks it. They come after 5 steps, well before the blow at step 31.
  for (let i = 0; i < 3; i++) blow(monster, hero, { stance: 10 });
  run(battle, 1);
  expect(monster.getFSMState()).toBe(state);
});

test('without an enemy the cast ends with its first step, and costs the cooldown', () => {
  const { battle, monster, cast, start } = caster(['SkillMonsterXuLiZhongJi']);
  monster.findEnemy = () => undefined;
  // Leaves the cooldown as the sole condition, so that the cast can begin with no enemy to be
  // found.
  cast.isCanTrigger = () => cast.bCanTrigger;
  start();
  run(battle, 1);
  expect([monster.getFSMState(), cast.bCanTrigger, monster.bInStance]).toEqual([wait, false, true]);
});

test.each([
  { name: 'fall even when it is broken off, and are announced', bDies: false, falling: 2 },
  { name: 'and their mark end with the monster', bDies: true, falling: 0 },
])('the blows of a flurry $name', ({ bDies, falling }) => {
  const { battle, hero, monster, blows, start } = caster(['SkillMonsterZuoYouLianChui']);
  let marks = 0;
  // Counts the threat marks on show: an effect with another prefab adds 0, and destroy takes away
  // just what its own effect added.
  monster.spineEffect = ({ prefab }) => {
    const mark = Number(prefab === THREAT);
    marks += mark;
    return { setScale() {}, destroy: () => (marks -= mark) } as unknown as SpineEffect;
  };
  start();
  run(battle, 20);
  // Both ways to stop the monster come at step 20, before the blows due at steps 32 and 50.
  if (bDies) monster.hp = 0;
  else hero.addControlToEnemy('VERTIGO', monster, 5);
  run(battle, 2);
  expect(marks).toBe(Number(!bDies));
  // Brings the total to 80 steps, past both blows, so a missing one is not merely late.
  run(battle, 58);
  expect(blows.length).toBe(falling);
});

// Both skills are ready at the start, so nothing but their order in the list decides.
test('of two ready skills the first one listed is cast', () => {
  const { monster, start } = caster(['SkillMonsterYinShenZhiCi', 'SkillMonsterXuLiZhongJi']);
  start();
  expect(monster.curSkillId).toBe('SkillMonsterYinShenZhiCi');
});
