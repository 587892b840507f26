/*
 * Plays whole casts in a simulated battle and checks what they leave behind. weaponFight sets up a
 * hero with one weapon skill, foes, extra entries and parameters; `cast` runs the skill, and `run`
 * steps the battle on for what outlasts it. The checks then read the recorded blows, the names of
 * the random draws, buffs, positions, and spied calls to the camera or to bullet creation. The
 * first two tests hold for several weapons, the groups after them for one each.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { run } from '../../../../../tests/support/plainBattle';
import { fixDraws } from '../../../../../tests/support/sampleFighter';
import { weaponFight } from '../../../../../tests/support/weaponFight';
import { GAME_STATE, ROLE_STATE } from '../../../../config/Const';
import type { SkillTalentQiRen } from '../talent/SkillTalentQiRen';
import type { SkillWeaponFuWenZhiLi } from './SkillWeaponFuWenZhiLi';

// Silences the console before each test.
beforeEach(() => {
  for (const method of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, method).mockImplementation(() => {});
});

/**
 * Random draws are recorded by name, so this tells how often a chance was rolled, not how often it
 * succeeded.
 */
const count = (drawn: string[], name: string) => drawn.filter((each) => each === name).length;

// Each `ready` row answers for four places of the foe, in the order of the list below: near and
// level, a little higher, much higher, far away.
test.each([
  { weapon: 'WuYingWuLianZhan', ready: [true, false, false, false] },
  { weapon: 'GuiYingShan', ready: [true, true, false, false] },
  { weapon: 'LieDiZhan', ready: [true, false, false, true] },
  { weapon: 'BaiGuiYeXing', ready: [true, true, true, true] },
  { weapon: 'FuWenZhiLi', ready: [true, false, false, true] },
])('$weapon starts for foes in its own reach, and spends anger and energy', ({ weapon, ready }) => {
  const { battle, hero, foes, main, skill, cast } = weaponFight(weapon, { entryIds: ['SkillTalentQiRen'] });
  const energy = skill<SkillTalentQiRen>('SkillTalentQiRen');
  // isCanTrigger asks for full anger and enough energy as well as a foe; with both given, the
  // answers depend on the foe's place alone.
  energy.curQiRenLayer = 3;
  hero.anger = 100;
  const answers = [
    [200, 0],
    [200, 80],
    [200, 170],
    [700, 0],
  ].map(([x, y]) => {
    // Seen from (0, 0), the place (200, 80) lies about 22 degrees up and (200, 170) about 40.
    foes[0].setPosition(x, y);
    return main.isCanTrigger();
  });
  expect(answers).toEqual(ready);
  cast();
  // One layer of three is left, so the cast cost two; the time scale of 1 shows that no slow
  // motion remains.
  expect([energy.getQiRenLayer(), hero.isAngerFull, battle.getSkillTimeScale()]).toEqual([1, false, 1]);
});

test.each(['WuYingWuLianZhan', 'GuiYingShan', 'LieDiZhan', 'BaiGuiYeXing', 'FuWenZhiLi'])(
  '%s ends its slow motion when it is cut off, and ends even for a hero without speed',
  (weapon) => {
    const { battle, hero, main, cast } = weaponFight(weapon);
    main.triggerSkill();
    run(battle, 5);
    // After five steps the other four are in their slow charge; the earth-splitting slash has none
    // at this point.
    expect(battle.getSkillTimeScale()).toBe(weapon === 'LieDiZhan' ? 1 : 0.167);
    // Leaving the skill's state from outside cuts the cast off before endCast. The two steps that
    // follow give the skill an update in which to notice.
    hero.setFSMState(ROLE_STATE.wait);
    run(battle, 2);
    expect(battle.getSkillTimeScale()).toBe(1);
    // A negative attack speed could keep a clip from ending or spoil a position worked out from
    // it; the cast must finish with a real number for x.
    vi.spyOn(hero, 'RAPID', 'get').mockReturnValue(-0.1);
    cast();
    expect(hero.x).not.toBeNaN();
  },
);

describe('the five-fold slash', () => {
  test('hits once a strike out of reach of everybody, and its variants act on a parry too', () => {
    const { battle, hero, foes, blows, cast } = weaponFight('WuYingWuLianZhan', {
      entryIds: ['SkillWeaponWuYingWuLianZhanLei'],
    });
    // With this draw held at 0 the foe parries: his hpRatio stays 1, though five blows and five
    // rolls for electricity are counted.
    const drawn = fixDraws(battle, { 受击流程: 0 });
    const seen = new Set<string>();
    cast(() => seen.add(`${hero.isCanSearch()} ${hero.isInvincible(foes[0], undefined as never)}`));
    // The set gathers each state seen during the cast. A single entry proves that he was neither
    // searchable nor open to harm at any step looked at.
    expect([...seen]).toEqual(['false true']);
    expect([blows.length, count(drawn, '无影五连斩-雷'), foes[0].hpRatio]).toEqual([5, 5, 1]);
    expect(hero.isCanSearch()).toBe(true);
  });

  test('chases one foe with the camera until he falls, then the nearest', () => {
    const { battle, hero, foes, blows, cast } = weaponFight('WuYingWuLianZhan', {
      at: [[-500], [150], [600]],
    });
    const followed = vi.spyOn(battle.cameraSystem, 'setCameraFollowTarget');
    cast(() => {
      // The near foe dies after his third blow, so the fourth strike has to choose again.
      if (blows.filter(({ target }) => target === foes[1]).length === 3) foes[1].hp = 0;
    });
    const [, near, far] = foes;
    // One call per strike, then the return to the hero. The foe at 600 follows the one at 150,
    // although -500 is nearer to 0, because distance counts from where the hero stands by then.
    expect(followed.mock.calls.map(([actor]) => actor?.uuid)).toEqual(
      [near, near, near, far, far, hero].map(({ uuid }) => uuid),
    );
  });

  test('gives the camera back when it is cut off', () => {
    const { battle, hero, blows, main } = weaponFight('WuYingWuLianZhan');
    const followed = vi.spyOn(battle.cameraSystem, 'setCameraFollowTarget');
    main.triggerSkill();
    // Waits for the first blow, so that the camera is already with the foe when the cast is cut
    // off.
    run(battle, 300, () => blows.length > 0);
    hero.setFSMState(ROLE_STATE.wait);
    run(battle, 2);
    expect([followed.mock.lastCall?.[0] === hero, hero.isCanSearch()]).toEqual([true, true]);
  });

  test.each([
    { state: GAME_STATE.show_boss_ui, moves: 0 },
    { state: GAME_STATE.camera_out_boss, moves: 6 },
  ])('leaves the camera to a boss until his entrance lets go of it (state $state)', ({ state, moves }) => {
    const { battle, cast } = weaponFight('WuYingWuLianZhan');
    const followed = vi.spyOn(battle.cameraSystem, 'setCameraFollowTarget');
    const flow = vi.spyOn(battle, 'getFSMState');
    cast(() => flow.mockReturnValue(state));
    expect(followed).toHaveBeenCalledTimes(moves);
  });

  test('pets add two strikes, a rising factor and layers of fear', () => {
    const { foes, blows, cast } = weaponFight('WuYingWuLianZhan', {
      entryIds: ['SkillPetWuLianZhan1', 'SkillPetWuLianZhan2'],
      params: { SkillPetWuLianZhan3: [9, 0.5], SkillPetWuLianZhan4: [9, 2] },
    });
    cast();
    // Seven blows, since the first pet adds two. With the parameter at 2 the factor is (strike -
    // 1) * 2, from 0 up to 12.
    expect(blows.map(({ factors }) => factors.SkillPetWuLianZhan4)).toEqual([0, 2, 4, 6, 8, 10, 12]);
    expect(blows[0].factors.SkillPetWuLianZhan3).toBe(0.5);
    expect(foes[0].buffSystem.getBuffByEntryId('DebuffKongJu')?.level).toBe(5);
  });
});

describe('the ghost-shadow flash', () => {
  test('ends behind its foe, or 300 ahead without one', () => {
    const aimed = weaponFight('GuiYingShan', { at: [[-150]] });
    aimed.cast();
    // The foe stands to the left, so behind him means further left: 50 beyond the edge of his
    // body.
    expect(aimed.hero.x).toBeCloseTo(-150 - 50 - aimed.foes[0].width / 2);
    const blind = weaponFight('GuiYingShan', { at: [[500]] });
    blind.cast();
    // The foe at 500 is too far to be aimed at, yet all three blows reach him from 300.
    expect([Math.round(blind.hero.x), blind.blows.length]).toEqual([300, 3]);
  });

  test('its mirror image cuts where the hero began, and layers come once for both', () => {
    const { battle, foes, blows, cast } = weaponFight('GuiYingShan', {
      own: [0, 0, 0, 2],
      at: [[150], [-250]],
      entryIds: ['SkillWeaponGuiYingShanDu', 'SkillPetGuiYingShan2'],
      params: { SkillPetGuiYingShan5: [0.25] },
    });
    const drawn = fixDraws(battle);
    cast();
    const factorsOn = (i: number) => blows.filter(({ target }) => target === foes[i]).map((b) => b.factor);
    // The hero's factor 2 and the image's 2 * 0.25 = 0.5 take turns on the foe ahead. The one at
    // -250 is reached by the image alone, which stays where the hero began.
    expect(factorsOn(0)).toEqual([2, 0.5, 2, 0.5, 2, 0.5]);
    expect(factorsOn(1)).toEqual([0.5, 0.5, 0.5]);
    // One roll per foe, not per blow: nine blows fall in all.
    expect(count(drawn, 'SkillWeaponGuiYingShanDu.tryAddPoisonLayer')).toBe(2);
    expect(foes[1].buffSystem.getBuffByEntryId('DebuffCuiRuo')).toBeDefined();
  });
});

describe('the earth-splitting slash', () => {
  const back = { SkillPetLieDiZhan1: [] };
  // `hits` lists the foes at -200, -750 and 300; the last one is behind the hero and stays unhit
  // in each row.
  test.each([
    { name: 'a wave hits each foe ahead once', params: {}, hits: [1, 1, 0] },
    { name: 'a returning wave hits them again', params: back, hits: [2, 2, 0] },
    { name: 'spikes replace both waves', params: { ...back, SkillPetLieDiZhan5: [3] }, hits: [3, 0, 0] },
    { name: 'no spikes, no hits', params: { SkillPetLieDiZhan5: [0] }, hits: [0, 0, 0] },
  ])('$name', ({ params, hits }) => {
    const { battle, foes, blows, cast } = weaponFight('LieDiZhan', {
      at: [[-200], [-750], [300]],
      entryIds: ['SkillWeaponLieDiZhanBing'],
      params,
    });
    const drawn = fixDraws(battle);
    cast();
    // The waves run on after the cast, so their hits need these further steps.
    run(battle, 300);
    expect(foes.map((foe) => blows.filter(({ target }) => target === foe).length)).toEqual(hits);
    // The freeze is rolled once for each blow, whether it comes from a wave or from a spike.
    expect(count(drawn, '裂地斩-冰')).toBe(blows.length);
  });

  test('pets steady the hero, and add a factor against the fallen', () => {
    const { hero, foes, blows, cast } = weaponFight('LieDiZhan', {
      at: [[150], [500]],
      entryIds: ['SkillPetLieDiZhan2'],
      params: { SkillPetLieDiZhan3: [9, 0.5], SkillPetLieDiZhan4: [0.2] },
    });
    // Only the second foe counts as fallen, so the 0.5 may appear in his blow alone.
    foes[1].isInBreakToughness = () => true;
    cast();
    expect(blows.map(({ factors: f }) => [f.SkillPetLieDiZhan3, f.SkillPetLieDiZhan4])).toEqual([
      [undefined, 0.2],
      [0.5, 0.2],
    ]);
    expect(hero.buffSystem.getBuffByEntryId('BuffJianShi')).toBeDefined();
  });
});

describe('the night parade', () => {
  test.each([
    { name: 'ghosts rise in unslowed time', own: [1, 99, 99, 1], params: {}, most: 3 },
    {
      name: 'a pet lengthens that time',
      own: [1, 99, 99, 1],
      params: { SkillPetBaiGuiYeXing3: [1] },
      most: 6,
    },
    { name: 'their number has a limit', own: [1, 3, 99, 3], params: {}, most: 3 },
    {
      name: 'which need not be whole',
      own: [1, 3, 99, 3],
      params: { SkillPetBaiGuiYeXing5: [0.5] },
      most: 5,
    },
  ])('$name', ({ most, ...options }) => {
    const { battle, cast } = weaponFight('BaiGuiYeXing', options);
    cast();
    // Some ghosts already stand when the cast ends; the final number is read only after 240 more
    // steps.
    expect(battle.getBaiGuiNum()).toBeGreaterThanOrEqual(3);
    run(battle, 240);
    // The last row fits a limit of 3 * 1.5 = 4.5: four ghosts are still below it, so a fifth may
    // rise.
    expect(battle.getBaiGuiNum()).toBe(most);
  });
});

describe('rune power', () => {
  test('each hit window of a normal attack fires while it lasts', () => {
    const { battle, auto, cast } = weaponFight('FuWenZhiLi', { own: [2, 1] });
    const fired = vi.spyOn(battle, 'createBullet');
    cast();
    // Lets the hero's normal attacks run again, since it is their hit windows that fire the
    // bullets.
    auto.mockRestore();
    run(battle, 130);
    const scales = fired.mock.results.map(({ value }) => Math.sign(value.scaleY));
    // The sign of scaleY tells which way up a bullet is drawn; the fourth is flipped.
    expect(scales.slice(0, 4)).toEqual([1, 1, 1, -1]);
    run(battle, 200);
    // No bullet is added in 200 further steps, so the power has run out.
    expect(fired).toHaveBeenCalledTimes(scales.length);
  });

  test('a bullet passes through all, and pets add hits that bear no mark', () => {
    const { battle, hero, foes, blows, main, cast } = weaponFight<SkillWeaponFuWenZhiLi>('FuWenZhiLi', {
      own: [9, 0.7],
      at: [[-150], [-250], [-330], [300]],
      entryIds: ['SkillWeaponFuWenZhiLiBing', 'SkillPetFuWenZhiLi2'],
      params: { SkillPetFuWenZhiLi1: [0.2], SkillPetFuWenZhiLi3: [0.1], SkillPetFuWenZhiLi5: [0.3] },
    });
    const drawn = fixDraws(battle);
    const fired = vi.spyOn(battle, 'createBullet');
    cast();
    // Turned left, the hero has three foes ahead and the one at 300 behind him.
    hero.forward = -1;
    main.tryTriggerFuWen(2, 2);
    const bullet = fired.mock.results[0].value;
    expect([bullet.PREFAB_URL, bullet.scaleY]).toEqual(['game/effRoleAtk/fuWenZhiLiBullet_ice_3', 1]);
    run(battle, 60);
    // Three foes take three blows each, one from the bullet and two from pets. Only the bullet's
    // own blow rolls for the freeze, hence three draws.
    expect([blows.length, count(drawn, '符文之力-冰')]).toEqual([9, 3]);
    // The three blows on the first foe, in order: only the bullet's carries the element and the
    // push.
    expect(blows.slice(0, 3)).toMatchObject([
      { factors: { BulletFuWenZhiLi: 0.7, SkillPetFuWenZhiLi3: 0.1 }, elements: ['ICE'], repelDistance: -40 },
      { factors: { SkillPetFuWenZhiLi1: 0.2 }, hurtTypes: ['NORMAL'], repelDistance: undefined },
      { factors: { SkillPetFuWenZhiLi5: 0.3 }, hurtTypes: ['NORMAL'] },
    ]);
    expect(foes.map((foe) => !!foe.buffSystem.getBuffByEntryId('DebuffShenTou'))).toEqual([
      true,
      true,
      true,
      false,
    ]);
  });
});
