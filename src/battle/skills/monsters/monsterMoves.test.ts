/*
 * Plays the monster skills that move, summon, transform or pull, and checks where everyone ends up
 * and what is cleaned away afterwards. The tests share one pattern: caster builds the battle,
 * start begins the cast, and run or toEnd advances it while blows records the hits. Some replace a
 * method of the battle or the monster, to put up a wall or to watch effects come and go. Breaking
 * a cast off with a stun is the usual way to see that marks, bars and chains do not outlive it.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { BOSS, HIT_COUNTER, MELEE, put } from '../../../../tests/support/monsterBattle';
import { caster } from '../../../../tests/support/monsterCaster';
import { run } from '../../../../tests/support/plainBattle';
import { MONSTER_STATE, PROP_ID, SKILL_TYPE } from '../../../config/Const';
import { db } from '../../../config/db';
import type { SpineEffect } from '../../actors/EffectParams';
import type { FightActor } from '../../actors/fight/FightActor';
import type { MonsterBossPig } from '../../actors/monsters/MonsterBossPig';
import { fillBlow } from '../../effects/blow';
import type { GameController } from '../../runtime/GameController';
import type { SkillMonsterKuangBao } from './SkillMonsterKuangBao';
import type { SkillMonsterZhaoHuanHuoBan } from './SkillMonsterZhaoHuanHuoBan';

afterEach(() => vi.restoreAllMocks());

/** Whether a blow of the hero gets through. */
function hurts(monster: FightActor, skillType?: SKILL_TYPE): boolean {
  // The blow is a real one: it takes hp when it lands and can set off a dodge, so asking twice may
  // give two answers.
  const { hp, controller } = monster;
  controller.role.attackProcess(
    monster,
    fillBlow(controller.role, { origin: 'NORMAL', fixDamage: 5, skillType }),
  );
  return monster.hp < hp;
}

/**
 * Puts a wall at the same distance on both sides; the edge itself still counts as inside, and y
 * plays no part.
 */
const wallAt = (battle: GameController, edge: number) => {
  battle.isPosInMapSafeRect = ({ x }) => Math.abs(x) <= edge;
};

describe('a charge', () => {
  const CHARGES = ['ChongFengShaChe', 'QianCiShaChe', 'ChongFengZiTai', 'RouDanChongJi'];
  // As the expectations show, 2 is the damage factor, 100 the way to run on behind the enemy and
  // 120 the throw. The monster starts at 300, the hero stands at 0.
  const charge = (name: string, speed = 600) =>
    caster([`SkillMonster${name}`], { x: 300, params: [600, 0, 2, 100, speed, 1, 120, 1] });

  test.each([
    { name: 'ChongFengShaChe', clips: ['skill1_1', 'skill1_2'] },
    { name: 'QianCiShaChe', clips: ['skill2_1', 'skill2_2'] },
    { name: 'ChongFengZiTai', clips: ['skill1_1', 'skill1_2', 'downidle', 'stand'] },
    { name: 'RouDanChongJi', clips: ['skill3', 'skill3_1', 'skill3_2'] },
  ])('$name runs through the enemy, throws him once and recovers', ({ name, clips }) => {
    const { monster, hero, blows, start, toEnd } = charge(name);
    const played = vi.spyOn(monster, 'startClip');
    start();
    toEnd();
    // The run goes from 300 leftwards through the hero at 0 and ends 100 beyond his far edge.
    expect(monster.x).toBeCloseTo(-100 - hero.width / 2);
    // The list must match in length too, so this also proves that he is hit just once. The throw
    // is negative because the charge goes left.
    expect(blows).toMatchObject([{ after: 20, factor: 2, throws: -120 }]);
    // Clips played after the expected ones, such as those of the next state, are left out of the
    // comparison.
    expect(played.mock.calls.map(([clip]) => clip).slice(0, clips.length)).toEqual(clips);
  });

  test('without room behind the enemy it stops short of him, or does not begin', () => {
    const { battle, monster, hero, start, toEnd } = charge('ChongFengShaChe');
    // The usual end, 100 behind the hero, would lie outside an edge of 50.
    wallAt(battle, 50);
    start();
    toEnd();
    // With no room behind him, the charge ends 10 in front of his near edge.
    expect(monster.x).toBeCloseTo(10 + hero.width / 2);
    const belly = charge('RouDanChongJi');
    wallAt(belly.battle, 50);
    expect(belly.cast.isCanTrigger()).toBe(false);
  });

  test.each([0, -5])('at a speed of %d it ends on the spot', (speed) => {
    const { monster, start, toEnd } = charge('ChongFengShaChe', speed);
    start();
    // A monster that does not advance never arrives, so the cast needs another way to end; it has
    // to do so within 45 steps, without having moved.
    expect([toEnd() < 45, monster.x]).toEqual([true, 300]);
  });

  test.each(CHARGES)('the mark and the effect of %s go when the run is broken off', (name) => {
    const { battle, monster, hero, start } = charge(name);
    const shown = new Set<string>();
    // Keeps the prefabs on show in a set, from which destroy removes them again. Two effects with
    // the same prefab would count as one.
    monster.spineEffect = ({ prefab }) => {
      shown.add(prefab);
      return { setScale() {}, destroy: () => shown.delete(prefab) } as unknown as SpineEffect;
    };
    start();
    // The threat mark and the effect of the run, both there from the beginning.
    expect(shown.size).toBe(2);
    hero.addControlToEnemy('VERTIGO', monster, 1);
    run(battle, 3);
    expect([...shown]).toEqual([]);
  });

  test.each([
    { speed: 600, passes: 3, hits: [{ throws: -200 }] },
    { speed: 0, passes: 0, hits: [] },
  ])(
    'three rolls at $speed pass the enemy $passes times, and hit him at most once',
    ({ speed, passes, hits }) => {
      const { battle, monster, blows, start } = caster(['SkillMonsterGunDongChongJi'], {
        x: 300,
        params: [2, speed, 3, 600, 0, 200],
      });
      start();
      // The monster starts at the right of the hero, who stands at 0. A side is added only when
      // the sign turns to the opposite one, so three passes give 1, -1, 1, -1.
      const sides = [1];
      const steps = run(battle, 900, () => {
        if (Math.sign(monster.x) === -sides.at(-1)!) sides.push(Math.sign(monster.x));
        return !monster.curSkillId;
      });
      // Staying under 900 steps shows that the cast ended by itself, even at speed 0.
      expect([sides.length - 1, steps < 900]).toEqual([passes, true]);
      expect(blows).toMatchObject(hits);
    },
  );
});

describe('a jump back', () => {
  test.each([
    { name: 'HouTiaoChongCi', edge: 900, way: 140 },
    { name: 'HouTiaoHuoQiu', edge: 900, way: 152 },
    { name: 'HouTiaoChongCi', edge: 200, way: 35 },
    { name: 'HouTiaoChongCi', edge: 100, way: 0 },
    { name: 'GaoKongShiZiZhan', edge: 900, way: 200 },
  ])('$name with a wall at $edge goes $way', ({ name, edge, way }) => {
    const { battle, monster, start } = caster([`SkillMonster${name}`]);
    wallAt(battle, edge);
    start();
    // At this moment the jump is over, but the attack that follows it has not yet moved the
    // monster again.
    run(battle, 58);
    // The monster starts at 90 and jumps away from the hero: a free way of 140 ends at 230, an
    // edge at 200 shortens it to 125, and an edge at 100 leaves no jump at all.
    expect(monster.x).toBeCloseTo(90 + way);
  });

  test('the fireball bursts where the enemy stood', () => {
    const { blows, start, toEnd } = caster(['SkillMonsterHouTiaoHuoQiu'], { params: [0, 2] });
    start();
    toEnd();
    // The precision of -1.5 allows a difference of about 16 from the hero's place at 0.
    expect(blows).toMatchObject([{ factor: 2, at: expect.closeTo(0, -1.5) }]);
  });

  test('the bar that the cross slash hides comes back when it is broken off', () => {
    const { battle, monster, hero, start } = caster(['SkillMonsterGaoKongShiZiZhan']);
    start();
    expect(monster.bShowBloodBar).toBe(false);
    hero.addControlToEnemy('VERTIGO', monster, 1);
    run(battle, 2);
    expect(monster.bShowBloodBar).toBe(true);
  });

  test('a dodge takes one blow of the weapon, and the cross slash follows from afar although it is not ready', () => {
    const ids = ['SkillMonsterYouYingShanBi', 'SkillMonsterGaoKongShiZiZhan'];
    const { battle, monster, blows, toEnd } = caster(ids);
    const slash = monster.skillSystem.getSkillByEntryId(ids[1])!;
    // Puts the slash in the middle of its cooldown, so that it could not be cast in the ordinary
    // way.
    slash.cdTimer = 4;
    // The order matters: the plain blow gets through and leaves the dodge unused, then the blow of
    // the weapon uses it up.
    expect([hurts(monster), hurts(monster, SKILL_TYPE.BASE)]).toEqual([true, false]);
    run(battle, 30, () => monster.x > 90);
    // The timer has gone on from 4 instead of starting over, so the slash that follows a dodge
    // does not cost its cooldown.
    expect([monster.x, monster.curSkillId, slash.cdTimer > 4]).toEqual([400, ids[1], true]);
    toEnd();
    // The dodge is spent, and the same kind of blow now lands.
    expect([blows.length, hurts(monster, SKILL_TYPE.BASE)]).toEqual([1, true]);
  });
});

test('the orb of blood heals by what is missing when it arrives', () => {
  const { battle, monster, blows, start } = caster(['SkillMonsterFenSuiDaJi'], { params: [2, 0.5, 20] });
  start();
  expect(monster.stanceValue).toBe(20);
  run(battle, 60, () => blows.length > 0);
  // Set after the blow but before the orb arrives. Half of the missing 200 comes back, which
  // leaves 100 missing; measured at the blow, nothing would have been missing and nothing healed.
  monster.hp = monster.HP - 200;
  run(battle, 60);
  expect(monster.hp).toBe(monster.HP - 100);
});

test('the whirl follows the enemy until he is in reach', () => {
  const { monster, hero, start, toEnd } = caster(['SkillMonsterXuanFengZhan'], { params: [2, 3, 0.5] });
  start();
  // He moves once the whirl has begun, so it has to follow him rather than keep to its first aim.
  hero.setPosition(-300, 0);
  toEnd();
  // The monster stops at its range from the hero's edge; the precision of -1.3 allows about 10
  // either way.
  expect(monster.x).toBeCloseTo(-300 + hero.width / 2 + monster.RANGE, -1.3);
});

test('the fire stops when the cast is broken off', () => {
  const { battle, monster, hero, blows, start } = caster(['SkillMonsterXuLiPenHuo'], { params: [2, 3, 0.2] });
  start();
  run(battle, 90, () => blows.length > 0);
  hero.addControlToEnemy('VERTIGO', monster, 5);
  // One more second, in which the broken cast must not add to its first blow.
  run(battle, 60);
  expect(blows).toHaveLength(1);
});

// The rise compounds: 12 s hold two whole intervals of 5 s, and 1.1 * 1.1 - 1 is 0.21. An interval
// of 0 means no rise at all.
test.each([
  { interval: 5, rise: 0.21 },
  { interval: 0, rise: 0 },
])('12 s of rage with an interval of $interval raise blows by $rise', ({ interval, rise }) => {
  const { battle, monster, hero, cast } = caster<SkillMonsterKuangBao>(['SkillMonsterKuangBao'], {
    params: [interval, 0.1, 2, 300, 2],
  });
  // The rage begins by itself, without start, and not before 3 s (180 steps) have passed.
  expect(run(battle, 600, () => cast.bInKuangBao)).toBeGreaterThan(180);
  run(battle, 12 * 60);
  const record = battle.getFightParamsFromPool();
  monster.onAttackBeforeEffect(hero, record);
  expect(record.factors).toMatchObject([{ v: expect.closeTo(rise), bStright: false }]);
  // The speed and the rapidity are those of the parameters, and a monster in rage cannot trigger
  // the skill again.
  expect([monster.SPEED, monster.RAPID, cast.isCanTrigger()]).toEqual([300, 2, false]);
  expect(hero.addControlToEnemy('VERTIGO', monster, 1)).toBe(false);
});

test.each([
  { buffId: 'buffGuWuDamage', rallied: [false, true, false] },
  { buffId: 'nothing', rallied: [false, false, false] },
])('a rally with $buffId reaches only the others nearby', ({ buffId, rallied }) => {
  // The same buff stands in all three places, so the result does not depend on which of them is
  // used.
  const { battle, monster, cast, start, toEnd } = caster(['SkillMonsterGuWu'], {
    params: [200, buffId, buffId, buffId],
  });
  // Alone, the monster has nobody to rally; the others are put in only after this.
  expect(cast.isCanTrigger()).toBe(false);
  // With a reach of 200 the one at 200 gets the buff and the one at -300 does not. The monster
  // itself is left out even though it is nearest.
  const all = [monster, put(battle, HIT_COUNTER, { x: 200 }), put(battle, HIT_COUNTER, { x: -300 })];
  start();
  toEnd();
  expect(all.map(({ buffSystem }) => !!buffSystem.getBuffByEntryId('buffGuWuDamage'))).toEqual(rallied);
});

describe('the summons', () => {
  const ids = ['SkillMonsterZhaoHuanHuoBan', 'SkillMonsterJueDuiFangYu'];
  // The least and the greatest number are the same, which fixes how many are wanted although the
  // number is still drawn.
  const summoner = (least: number) =>
    caster<SkillMonsterZhaoHuanHuoBan>(ids, { prefab: BOSS, params: [5, least, least] });
  const summonsOf = (battle: GameController) => battle.enemies.items.filter(({ bIsSummoned }) => bIsSummoned);
  // Fills the rows of the table in place and in order. A row without an entry in kinds gets weight
  // 0 and so is not drawn; an entry overrides the defaults.
  const setKinds = (...kinds: object[]) => {
    for (const [i, row] of Object.values(db.get_skill_zhao_huan_db()).entries()) {
      Object.assign(row, { weight: 0, prefab: MELEE, hpScale: 0.5 }, kinds[i]);
    }
  };

  test('a kind comes once more than its limit, and points are drawn for all that were wanted', () => {
    const { battle, monster, cast } = summoner(4);
    setKinds({ weight: 1, maxNum: 1 });
    const draws = vi.spyOn(battle.gameContext.qvMath, 'random');
    cast.zhaoHuanHuoBan();
    // One draw for the number, three for the kinds, and two for each of the 4 points wanted. The
    // third draw of a kind finds the limit used up and logs the error, so only two monsters come.
    expect(draws).toHaveBeenCalledTimes(1 + 3 + 2 * 4);
    expect(console.error).toHaveBeenCalledExactlyOnceWith('召唤伙伴权重配置错误');
    expect(summonsOf(battle).map(({ hp }) => hp)).toEqual([monster.HP / 2, monster.HP / 2]);
  });

  // There is room for 8: beside 6 only 2 of the wanted 5 come, with 1 + 2 + 2 * 2 draws. Beside 9
  // nothing is drawn after the number.
  test.each([
    { there: 6, come: 2, draws: 7 },
    { there: 9, come: 0, draws: 1 },
  ])('beside $there of them $come more come', ({ there, come, draws }) => {
    const { battle, cast } = summoner(5);
    setKinds({ weight: 1, maxNum: 9 });
    cast.getZhaoHuanNum = () => there;
    const random = vi.spyOn(battle.gameContext.qvMath, 'random');
    cast.zhaoHuanHuoBan();
    expect([summonsOf(battle).length, random.mock.calls.length]).toEqual([come, draws]);
  });

  test('hold the cooldown and hide their master, whose shield covers his front from all but poison and fire', () => {
    const { battle, monster, hero, cast, start } = summoner(2);
    start();
    run(battle, 200);
    const { cdTimer } = cast;
    run(battle, 10);
    // While the summons live, the timer stands still over these 10 steps, and the monster has gone
    // over to its second skill, the shield.
    expect([monster.curSkillId, cast.getZhaoHuanNum(), cast.cdTimer]).toEqual([ids[1], 2, cdTimer]);
    expect(monster.isCanSearch()).toBe(false);
    // No step runs between these calls, so the monster has no chance to turn when the hero is put
    // on its other side.
    const blocks = (x: number, hurtType: 'NORMAL' | 'BURN') => {
      hero.x = x;
      return monster.isInvincible(
        hero,
        Object.assign(battle.getFightParamsFromPool(), { hurtTypes: [hurtType] }),
      );
    };
    expect([blocks(0, 'NORMAL'), blocks(0, 'BURN'), blocks(200, 'NORMAL')]).toEqual([true, false, false]);
    // With the last of the summons dead, the master can be found again and its cooldown goes on.
    for (const summons of summonsOf(battle)) summons.hp = 0;
    run(battle, 2);
    expect([monster.isCanSearch(), cast.cdTimer > cdTimer]).toEqual([true, true]);
  });
});

describe('a monster that blows itself up', () => {
  test('spends its hp on attacks, walks up, bursts and leaves the room empty without a kill', () => {
    const { battle, monster, hero, blows } = caster(['SkillMonsterPenSheZiBaoZhiZhu'], { x: 140 });
    monster.hp = 3;
    const seen = new Set<number>();
    // add returns the set, which is truthy, so the first half is always false: it only notes the
    // hp of each step, and bInBoom ends the run.
    run(battle, 900, () => !seen.add(monster.hp) || monster.bInBoom);
    // Each attack costs 1 hp, but the last leaves 0.1 instead of killing the monster, so that it
    // lives to walk up and burst.
    expect([[...seen], monster.x]).toEqual([[3, 2, 1, 0.1], 50 + hero.width / 2]);
    // Once it is bursting, a blow can no longer take its hp.
    expect(hurts(monster)).toBe(false);
    run(battle, 70);
    expect([blows.at(-1)?.factor, battle.isHaveEnemyAlive(), battle.killedMonsterNum]).toEqual([2, false, 0]);
    expect(console.error).not.toHaveBeenCalled();
  });

  test('the mist of the mushroom goes on hurting when the mushroom is gone', () => {
    const { battle, hero, blows, start, toEnd } = caster(['SkillMonsterZiBaoMoGu'], { params: [3, 2] });
    start();
    toEnd();
    // Read after the burst, so whatever is lost from here on is the work of the mist.
    const { hp } = hero;
    run(battle, 70);
    // The burst is the one blow on record, with the factor 2 of the second parameter; what the
    // mist does is seen only in the hero's hp.
    expect(blows).toMatchObject([{ factor: 2, types: ['NORMAL'] }]);
    expect([hero.hp < hp, battle.isHaveEnemyAlive()]).toEqual([true, false]);
  });
});

describe('the hook', () => {
  const thrower = (x: number, prefab = BOSS) =>
    caster(['SkillMonsterWuQingTieGou'], { prefab, x, y: 60, params: [2, 300] });

  test.each([
    { name: 'drags in from the left', x: 550, ends: [325, 60], hits: 1 },
    { name: 'drags in from the right', x: -550, ends: [-325, 60], hits: 1 },
    { name: 'only hits who is immune', x: 550, immune: true, ends: [0, 0], hits: 1 },
    { name: 'misses who steps aside', x: 550, aside: 250, ends: [0, 250], hits: 0 },
  ])('$name', ({ x, immune = false, aside = 0, ends, hits }) => {
    const { battle, monster, hero, blows, start, toEnd } = thrower(x);
    hero.bImmuneControl = immune;
    start();
    // By now the hook has its aim, so the step aside that follows makes it miss. In the other
    // cases aside is 0 and he stays where he was.
    run(battle, 63);
    hero.y = aside;
    toEnd();
    // A dragged hero ends on the monster's own line, y 60, and on the side he was pulled towards;
    // the precision of -1.6 allows about 20 in x.
    expect([hero.x, hero.y, blows.length]).toEqual([expect.closeTo(ends[0], -1.6), ends[1], hits]);
    // Only a hero who was really dragged is left stunned, and the chain is put away in every case.
    expect([hero.bVertigoIng, (monster as MonsterBossPig).tieLian?.active]).toEqual([ends[0] !== 0, false]);
  });

  test('lets go of a doll that vanishes on the way', () => {
    // The doll stands where the hero does and is caught in his place.
    const { battle, monster, hero, blows, start, toEnd } = thrower(750);
    const doll = battle.addProp(hero, hero.position, PROP_ID.ZuZhouWaWa, {
      entryId: 'doll',
      params: ['900', '60', '99'],
      bStrengthen: false,
      bCopy: false,
      getCopyDamageRatio: () => 0,
      getCopyRecoverRatio: () => 0,
    })!;
    start();
    run(battle, 200, () => blows.length > 0);
    // A few steps into the pull, so that the doll is already on its way when it vanishes.
    run(battle, 5);
    const { x } = doll;
    doll.destroy();
    toEnd();
    // The doll had been pulled to the right, is not moved after it is destroyed, and the hero
    // neither takes its place nor is stunned; the cast still ends.
    expect([x > 0, doll.x, hero.x, hero.bVertigoIng, monster.curSkillId]).toEqual([true, x, 0, false, '']);
  });

  test('is not thrown at a near enemy, nor by a monster without a chain', () => {
    // The first is refused for its distance; the second is far enough away, but its monster has no
    // chain.
    expect([thrower(300).cast.isCanTrigger(), thrower(550, MELEE).cast.isCanTrigger()]).toEqual([
      false,
      false,
    ]);
  });

  test('does not stay in the air when the throw is broken off', () => {
    const { battle, monster, start } = thrower(550);
    const { tieLian } = monster as MonsterBossPig;
    start();
    // Waits until the chain is out, since breaking off earlier would prove nothing.
    run(battle, 90, () => !!tieLian?.active);
    monster.setFSMState(MONSTER_STATE.down);
    run(battle, 2);
    expect(tieLian?.active).toBe(false);
  });
});
