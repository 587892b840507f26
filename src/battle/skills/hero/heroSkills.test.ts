/*
 * Steps simulated battles of one hero and checks when his skills may start, where they carry him,
 * whom they hit and what they leave behind. `fight` sets up the field, and `run` advances it by up
 * to the given number of steps, stopping early once its callback returns true. State is read
 * between runs, so the order and the length of the runs are part of each test. Where a skill would
 * call on lightning, a fake put into the hero's skill lookup records the calls.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { run } from '../../../../tests/support/plainBattle';
import { fixDraws } from '../../../../tests/support/sampleFighter';
import { type SkillFightOptions, skillFight } from '../../../../tests/support/skillFight';
import { ROLE_STATE } from '../../../config/Const';
import type { Role } from '../../actors/heroes/Role';
import type { GameController } from '../../runtime/GameController';
import type { SkillTalentJuHeZhan } from './talent/SkillTalentJuHeZhan';
import type { SkillTalentQiRen } from './talent/SkillTalentQiRen';

const SLASH = ['SkillTalentQiRen', 'SkillTalentJuHeZhan'];
const WEAPON = ['SkillWeaponShengLongJi5', 'SkillWeaponShengLongJiBing'];
const TALENTS = [...SLASH, 'SkillTalentWuQiJingTong'];

beforeEach(() => {
  for (const method of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, method).mockImplementation(() => {});
});

/** A hero with a rising-dragon weapon, and his foes. */
function fight(options: SkillFightOptions = {}) {
  // A test's own entryIds replace the default list rather than add to it.
  const field = skillFight({ entryIds: [...TALENTS, ...WEAPON], ...options });
  // Undefined when the test leaves this talent out, so such a test must check before it uses
  // `energy`.
  return { ...field, energy: field.skill<SkillTalentQiRen>('SkillTalentQiRen') };
}

/**
 * Returns a stop condition for `run`, which asks for the hero's state anew at each step.
 */
const inState = (hero: Role, state: ROLE_STATE) => () => hero.getFSMState() === state;
const foesOf = (battle: GameController) => battle.enemies.items;

test('blows fill the anger, slashes the blade energy, and a weapon skill spends it', () => {
  const { battle, hero, energy } = fight();
  hero.attackGap = 0;
  const seen: string[] = [];
  const marks = ['ju_he_zhan', 'weapon_skill'] as const;
  // Notes a word only when the state or the layer count has changed, and only in the two states of
  // interest. It stops when the weapon skill has used up the anger, well before the 2000 steps if
  // all works.
  run(battle, 2000, () => {
    const mark = marks.find((name) => ROLE_STATE[name] === hero.getFSMState()) ?? '';
    const word = `${mark} ${energy.getQiRenLayer()}`;
    if (mark && seen.at(-1) !== word) seen.push(word);
    return mark === 'weapon_skill' && hero.anger === 0;
  });
  // Two slashes bring a layer each; the weapon skill starts with these 2 and spends them all.
  expect(seen).toEqual(['ju_he_zhan 1', 'ju_he_zhan 2', 'weapon_skill 2', 'weapon_skill 0']);
  expect(foesOf(battle)[0].hpRatio).toBeLessThan(1);
});

describe('blade energy', () => {
  // One slash gives 1 layer up to 4; with mastery it gives 2, up to 6, so 9 slashes stop at 6 and
  // not at 18.
  test.each([
    { name: 'a layer for each slash', slashes: 2, layers: 2 },
    { name: 'not beyond the cap', slashes: 9, layers: 4 },
    { name: 'mastery doubles it', more: ['SkillTalentQiRenJingTong'], slashes: 2, layers: 4 },
    { name: 'mastery raises the cap', more: ['SkillTalentQiRenJingTong'], slashes: 9, layers: 6 },
  ])('$name', ({ more = [], slashes, layers }) => {
    const { energy, hero } = fight({ entryIds: ['SkillTalentQiRen', ...more] });
    for (let i = 0; i < slashes; i++) energy.triggerBaseSkillAddQiRenLayer();
    expect(energy.getQiRenLayer()).toBe(layers);
    const params = hero.getNormalAtkParam();
    // The hero serves as his own target here, since only the factors written into the params are
    // looked at.
    hero.onAttackBeforeEffect(hero, params);
    // Each layer is worth 0.05, so 2 layers give 0.1 and the full 6 give 0.3.
    expect(params.factors).toEqual([
      { k: 'SkillTalentQiRen', v: expect.closeTo(0.05 * layers), bStright: false },
    ]);
    // Asking for more than there is empties the store and does not take it below 0.
    energy.useQiRenLayer(99);
    expect(energy.getQiRenLayer()).toBe(0);
  });
});

describe('the gathering slash', () => {
  /** Runs until the dash has ended. */
  const slash = (options: SkillFightOptions) => {
    const field = fight({ entryIds: SLASH, ...options });
    const { battle, hero, skill } = field;
    const juHe = skill<SkillTalentJuHeZhan>('SkillTalentJuHeZhan');
    // Must be in place before the slash is triggered, or early hits would be missed.
    const hits = vi.spyOn(hero, 'attackProcess');
    juHe.triggerJuHeZhan();
    // Stops at the first step at which bSkilling holds; a test that needs later events runs on
    // from there.
    run(battle, 200, () => juHe.bSkilling);
    return { ...field, juHe, hits };
  };

  // The expected ends fit the greater of 300 and 100 beyond the first foe, plus half its width: 50
  // + 100 stays under 300, while 280 + 100 gives 380.
  test.each([
    { name: 'its whole way when the foe is near', x: 50, end: 300 },
    { name: 'a little beyond one far away', x: 280, end: 380 },
  ])('dashes $name', ({ x, end }) => {
    const { battle, hero, hits } = slash({ at: [[x], [x + 40], [x + 80]] });
    const half = foesOf(battle)[0].width / 2;
    run(battle, 8);
    expect(hero.x).toBeCloseTo(end + half, 0);
    // Three different targets in three calls: nobody is missed and nobody is hit twice.
    expect(new Set(hits.mock.calls.map(([target]) => target)).size).toBe(3);
    expect(hits).toHaveBeenCalledTimes(3);
  });

  test('slows the battle while it gathers, then nothing hurts the hero until it is over', () => {
    const { battle, hero, skill } = fight({ entryIds: SLASH });
    const juHe = skill<SkillTalentJuHeZhan>('SkillTalentJuHeZhan');
    juHe.triggerJuHeZhan();
    run(battle, 5);
    // Gathering slows the whole battle to 0.167 of its speed but does not protect the hero yet;
    // protection begins when the speed is back at 1.
    expect([battle.timeScale, hero.isInvincible(hero, undefined as never)]).toEqual([0.167, false]);
    run(battle, 200, () => juHe.bSkilling);
    expect([battle.timeScale, hero.isInvincible(hero, undefined as never)]).toEqual([1, true]);
    run(battle, 200, inState(hero, ROLE_STATE.retract_knife_back));
    expect(hero.isInvincible(hero, undefined as never)).toBe(false);
  });

  test('a hero thrown down while he gathers leaves no slow motion behind', () => {
    const { battle, hero } = fight({ entryIds: SLASH });
    hero.triggerBaseSkill();
    run(battle, 5);
    // Breaks off the gathering from outside, so the skill never reaches the point where it would
    // restore the speed by itself. The time scale belongs to the battle, and everybody would stay
    // slow.
    hero.setFSMState(ROLE_STATE.down);
    run(battle, 2);
    expect(battle.timeScale).toBe(1);
  });

  test('waits for full anger, and spares those who are nearly dead', () => {
    const { battle, hero, skill } = fight({ entryIds: SLASH, foes: { HP: 100 } });
    const juHe = skill<SkillTalentJuHeZhan>('SkillTalentJuHeZhan');
    const answers = [juHe.isCanTrigger()];
    hero.anger = 100;
    answers.push(juHe.isCanTrigger());
    // The anger is still full, so only the foe's 4 of 100 hp can turn the answer to false.
    foesOf(battle)[0].hp = 4;
    answers.push(juHe.isCanTrigger());
    expect(answers).toEqual([false, true, false]);
  });
});

describe('a weapon skill', () => {
  // Each refused case departs in one respect from the ready one, which has 100 anger, 2 layers and
  // a foe in reach.
  test.each([
    { name: 'is ready', ready: true },
    { name: 'wants full anger', anger: 99, ready: false },
    { name: 'wants blade energy', layers: 1, ready: false },
    { name: 'does not rush at a foe far above', at: [[100, 90]] as [number, number][], ready: false },
    { name: 'wants a foe in reach', at: [[600, 0]] as [number, number][], ready: false },
    { name: 'is nothing without the talent', entryIds: WEAPON, ready: false },
  ])('$name', ({ anger = 100, layers = 2, ready, ...options }) => {
    const { energy, hero, skill } = fight(options);
    hero.anger = anger;
    // Written straight into the field, so that the layer count does not depend on how slashes add
    // to it.
    if (energy) energy.curQiRenLayer = layers;
    expect(skill<SkillTalentJuHeZhan>(WEAPON[0]).isCanTrigger()).toBe(ready);
  });

  test('rushes before the foe, strikes all and draws once for each that it hit', () => {
    const { battle, hero } = fight({ at: [[300], [330], [360]], entryIds: [...SLASH, ...WEAPON] });
    // A draw of 0 makes the freeze succeed whenever it is rolled, and `drawn` lists the names of
    // the rolls.
    const drawn = fixDraws(battle, { '升龙击-冰': 0 });
    // The second foe swallows the hit, so it must neither freeze nor cause a roll: 2 draws for 3
    // foes.
    foesOf(battle)[1].hitProcess = () => {};
    hero.triggerWeaponSkill();
    run(battle, 300, inState(hero, ROLE_STATE.retract_knife_front));
    const [first, second, third] = foesOf(battle);
    // The rush ends 99.9 before the near edge of the first foe, not before its centre.
    expect(hero.x).toBeCloseTo(300 - first.width / 2 - 99.9, 0);
    expect([first, second, third].map(({ freezeDuration }) => freezeDuration > 0)).toEqual([
      true,
      false,
      true,
    ]);
    expect(drawn.filter((name) => name === '升龙击-冰')).toHaveLength(2);
  });

  test('its lightning strikes one after another when the cast is over', () => {
    const { battle, hero } = fight({ entryIds: [WEAPON[0], 'SkillWeaponShengLongJiLei'] });
    const triggerLeiJi = vi.fn();
    const find = hero.skillSystem.getSkillByEntryLogicId.bind(hero.skillSystem);
    // Only the lightning skill is replaced by a fake; other ids still reach the real lookup, which
    // was bound beforehand to keep its `this`.
    hero.skillSystem.getSkillByEntryLogicId = (id: string) =>
      id === 'SKILL_BD_LEI_JI' ? ({ triggerLeiJi } as never) : find(id);
    hero.triggerSkill(WEAPON[0]);
    run(battle, 300, inState(hero, ROLE_STATE.retract_knife_front));
    // The steps add up, since the battle goes on between the counts: nothing at the end of the
    // cast, the first strike within 14 steps, two more at 12 steps each, and no fourth in the 60
    // after that.
    const counts = [0, 14, 12, 12, 60].map((steps) => {
      run(battle, steps);
      return triggerLeiJi.mock.calls.length;
    });
    expect(counts).toEqual([0, 1, 2, 3, 3]);
  });
});

test('a long dash is told to the lightning runes with all whom it passed, and ends with its skill', () => {
  const { battle, hero } = fight({ entryIds: SLASH, at: [[50], [90]] });
  const name = 'SkillBDLeiDianChuanYueProcess';
  const [process] = battle.skillProcessSystem.getSkillProcesses<any>(name);
  const triggerLeiJi = vi.fn();
  const find = hero.skillSystem.getSkillByEntryLogicId.bind(hero.skillSystem);
  hero.skillSystem.getSkillByEntryLogicId = (id: string) =>
    id === 'SKILL_BD_LEI_JI' ? ({ triggerLeiJi } as never) : find(id);
  // The dash is shorter than 1000 and longer than 250, so only the second round may report. Both
  // foes then appear once each, which also shows that the first round told nothing.
  for (const needMoveDis of [1000, 250]) {
    process.needMoveDis = needMoveDis;
    // Each dash starts from the same place, so it passes the foes at 50 and 90 both times.
    hero.setPosition(0, 0);
    hero.triggerBaseSkill();
    // Moves on before the stop condition is looked at, because the previous round ended in that
    // very state.
    run(battle, 2);
    run(battle, 300, () => {
      process.onUpdate(0);
      return hero.getFSMState() === ROLE_STATE.retract_knife_back;
    });
    process.onUpdate(0);
  }
  expect(triggerLeiJi.mock.calls.map(([enemy]) => enemy.x)).toEqual([50, 90]);
  hero.skillSystem.clearSkill();
  // The process was there before any dash and goes when the hero's skills are cleared.
  expect(battle.skillProcessSystem.getSkillProcesses(name)).toEqual([]);
});

test('an exposure multiplies what its bearer takes more of an element, not what he does not', () => {
  const { hero } = fight({
    entryIds: ['skillBaoLuBing', 'skillBaoLuHuo'],
    hero: { ICE_INJURED_INCREASE: 0.2 },
  });
  for (const id of ['skillBaoLuBing', 'skillBaoLuHuo'])
    hero.skillSystem.getSkillByEntryId(id)!.setParam({ entryId: id, params: ['0.5'] });
  const taken = (element: 'ICE' | 'FIRE') => hero.getHitAttributeDamageIncreaseAll([element]);
  // The exposure of 0.5 scales the hero's own increase: 1 + 0.2 × 1.5 = 1.3 for ice. For fire he
  // has no increase to scale, so it stays 1. Rounding removes floating-point noise.
  expect([taken('ICE'), taken('FIRE')].map((value) => Number(value.toFixed(5)))).toEqual([1.3, 1]);
});
