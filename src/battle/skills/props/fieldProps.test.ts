/*
 * Plays field props in a small battle and checks where they land, whom they affect and when they
 * end. Each test gets its battle and helpers from fightWith, uses the first prop named and lets
 * battle time run, because a thrown prop reaches the field only some steps after its use. The
 * order of use, pass, hit and setPosition is part of each case. Where a case passes parameters,
 * the expected numbers mostly follow from that list and the hero's 1000 HP.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { MELEE, put } from '../../../../tests/support/monsterBattle';
import { run, STEP } from '../../../../tests/support/plainBattle';
import { fixDraws } from '../../../../tests/support/sampleFighter';
import { type SkillFightOptions, skillFight } from '../../../../tests/support/skillFight';
import { type HURT_TYPE, MONSTER_STATE } from '../../../config/Const';
import { links } from '../../../core/links';
import type { FightActor } from '../../actors/fight/FightActor';
import { MonsterBase } from '../../actors/monsters/MonsterBase';
import { NormalMonster } from '../../actors/monsters/NormalMonster';
import { fillBlow } from '../../effects/blow';
import { findBuff } from '../../effects/ensureBuff';
import { MapActorFactory } from '../../runtime/MapActorFactory';
import type { SkillPropBase } from './SkillPropBase';

beforeEach(() => {
  // Earlier spies are removed before the console is muted; in the other order the restore would
  // undo the muting.
  vi.restoreAllMocks();
  for (const method of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, method).mockImplementation(() => {});
});

type Props = Record<string, readonly number[] | undefined>;

/** The hero of 1000 HP cannot walk. Props are named without "Prop"; one without parameters has the sample ones. */
function fightWith(props: Props, options: SkillFightOptions = {}) {
  const idOf = (name: string) => `Prop${name}Lv1`;
  const all = Object.entries(props);
  // A prop with undefined goes into entryIds, one with numbers into params. The pair is wrapped
  // twice because flatMap takes one layer off and Object.fromEntries still needs pairs. As options
  // are spread last, an entryIds or params among them would replace these.
  const field = skillFight({
    entryIds: all.flatMap(([name, params]) => (params ? [] : idOf(name))),
    params: Object.fromEntries(all.flatMap(([name, params]) => (params ? [[idOf(name), params]] : []))),
    ...options,
  });
  const { battle, hero, foes } = field;
  vi.spyOn(hero, 'moveSpeed', 'get').mockReturnValue(0);
  // Only the first prop named is bound to use; further ones are merely carried by the hero, so the
  // order of the keys matters.
  const prop = field.skill<SkillPropBase>(idOf(all[0][0]));
  const use = (bStrengthen = false) => {
    prop.setPropParams(bStrengthen, false);
    prop.triggerSkill();
  };
  // Time is rounded to whole steps, so a wait shorter than half a step passes none.
  const pass = (seconds: number) => void run(battle, Math.round(seconds / STEP));
  // The blow comes from the first foe, so the fight needs one even where the foe plays no other
  // part.
  const hit = (attackValue: number, hurtTypes: HURT_TYPE[] = []) =>
    hero.hitProcess(foes[0], Object.assign(fillBlow(foes[0], { hurtTypes }), { attackValue }));
  /** Adds a monster that walks, strikes and can be turned into an animal. */
  const addMonster = (x: number) => {
    links.MonsterBase = MonsterBase;
    MapActorFactory.registerActorClass('NormalMonster', NormalMonster);
    const monster = put(battle, MELEE, { x });
    // The battle has already run 0.2 seconds when the caller gets the monster, so it may have
    // moved from x.
    pass(0.2);
    return monster;
  };
  return { ...field, prop, use, pass, hit, addMonster };
}

// The hero starts at the origin facing right. A foe at -5000 is out of sight, so the throw goes
// blind and lands at 0 + 250.
test.each([
  { name: 'LeiZhouFu', foeX: -300, lands: [-300, 20], forward: -1 },
  { name: 'DuBaoGuoShi', foeX: -300, lands: [-300, 20], forward: -1 },
  { name: 'RongYanMoPing', foeX: -300, lands: [-300, 20], forward: 1 },
  { name: 'RongYanMoPing', foeX: -5000, lands: [250, 0], forward: 1 },
  { name: 'YanWuDan', foeX: -300, lands: [0, -2], forward: 1 },
  { name: 'ZuZhouWaWa', foeX: -300, lands: [-200, 10], forward: -1 },
  { name: 'ZuZhouWaWa', foeX: -300, lands: [0, 0], forward: -1, bNoGround: true },
])('$name thrown with a foe at $foeX lands at $lands', ({ name, foeX, lands, forward, bNoGround }) => {
  const { battle, hero, use, pass } = fightWith({ [name]: undefined }, { at: [[foeX, 20]] });
  // With every position refused as ground, the doll comes down at the hero's own spot, though he
  // has still turned to the foe.
  if (bNoGround) vi.spyOn(battle, 'isPosInMapSafeRect').mockReturnValue(false);
  const placed = vi.spyOn(battle, 'addProp');
  hero.forward = 1;
  use();
  // Nothing may be placed yet: the field object is added by the callback of the throw, when the
  // flight is over.
  expect([hero.forward, placed.mock.calls.length]).toEqual([forward, 0]);
  pass(0.6);
  const [{ value }] = placed.mock.results;
  expect([value.constructor.name, value.x, value.y]).toEqual([name, ...lands]);
});

// The chance is 0.3 and the test is strict: 0.29 dodges, 0.3 is hit for 100. The last two rows fix
// the draw at 0, which would dodge if it were taken, so 900 HP shows that it was not.
test.each<{ name: string; x?: number; types?: HURT_TYPE[]; draw: number; hp: number; draws: number }>([
  { name: 'is dodged below the chance', draw: 0.29, hp: 1000, draws: 1 },
  { name: 'lands at the chance', draw: 0.3, hp: 900, draws: 1 },
  { name: 'of poison takes no draw', types: ['POISON'], draw: 0, hp: 900, draws: 0 },
  { name: 'that the hero has left takes no draw', x: -400, draw: 0, hp: 900, draws: 0 },
])('a hit in the smoke $name', ({ x = 0, types, draw, hp, draws }) => {
  const { battle, hero, use, pass, hit } = fightWith({ YanWuDan: [160, 5, 0, 0, 0, 0.3] });
  use();
  pass(0.6);
  hero.setPosition(x, 0);
  const drawn = fixDraws(battle, { 烟雾弹: draw });
  hit(100, types);
  expect([hero.hp, drawn.filter((name) => name === '烟雾弹').length]).toEqual([hp, draws]);
});

test('monsters strike the doll until it bursts', () => {
  const { battle, use, pass, addMonster } = fightWith({ ZuZhouWaWa: [600, 60, 1, 2, 300] }, { at: [[5000]] });
  const monster = addMonster(300);
  use();
  pass(6);
  // The empty map shows that the doll is gone, and the lost health that its end hurt the monster.
  expect([Object.keys(battle.zuZhouWaWaMap), monster.hp < monster.HP]).toEqual([[], true]);
});

test('the potion restores mana by the number turned, and the hero heals once for an animal that he kills', () => {
  const { hero, use, pass, addMonster } = fightWith(
    { HuanXingYaoShui: [200, 30, 0.05, 1] },
    { at: [[5000]], hero: { ATTACK: 1e4, RANGE: 180 } },
  );
  const monsters = [addMonster(110), addMonster(-900)];
  // Without speed the second monster stays far off, so just one of the two is turned and the mana
  // is that for one.
  monsters[1].updateBaseAttribute('SPEED', 0);
  hero.mp = 0;
  use();
  pass(0.7);
  expect([monsters.map((monster) => monster.getFSMState() === MONSTER_STATE.sheep), hero.mp]).toEqual([
    [true, false],
    5,
  ]);
  // Health is lowered only now, so that the kill's healing shows: 500 + 0.05 * 1000 = 550. A
  // second healing would give 600.
  hero.hp = 500;
  hero.attackGap = 0;
  pass(2);
  expect([monsters[0].bDead, hero.hp]).toEqual([true, 550]);
});

describe('the storm banner', () => {
  const BANNER = { FengBaoQiZhi: [300, 0.05, 2, 0.3, 0.2, 0.25] };
  const foes = { SPEED: 100, RAPID: 1 };
  // Gives undefined when the foe does not carry the debuff. Buff parameters are strings, hence the
  // quoted numbers in the expectations.
  const increaseOn = (foe: FightActor) => findBuff(foe, 'DebuffFengBaoInjuredIncrease')?.params[0];

  test.each([
    { count: 1, increase: '0.3' },
    { count: 2, increase: '0.2' },
    { count: 6, increase: '0.05' },
  ])('two of them over $count foes raise the damage by $increase', ({ count, increase }) => {
    const field = fightWith(BANNER, { foes, at: Array.from({ length: count }, () => [150]) });
    field.use();
    field.use();
    field.pass(0.1);
    const [foe] = field.foes;
    // The slowing counts once although two banners stand: 100 * (1 - 0.3) = 70, where applying it
    // twice would go lower.
    expect([increaseOn(foe), foe.SPEED, foe.RAPID]).toEqual([increase, 70, 0.8]);
  });

  test('it follows who leaves and who is destroyed, and shelters the hero while it stands', () => {
    const field = fightWith(BANNER, { foes, at: Array.from({ length: 6 }, () => [150]) });
    const { hero, use, pass, hit } = field;
    const [stays, leaves, falls] = field.foes;
    use();
    pass(0.1);
    leaves.setPosition(600, 0);
    falls.destroy();
    // The spy is set after destroy, so it records only whether the banner still reaches for the
    // buffs of a foe that is gone.
    const touched = vi.spyOn(falls.buffSystem, 'getBuff');
    pass(0.1);
    hit(100);
    // With two foes fewer the increase for the one who stays is 0.15 and not the 0.05 of six. The
    // sheltered hit costs 100 * (1 - 0.25) = 75, which leaves 925.
    expect([increaseOn(stays), increaseOn(leaves), leaves.SPEED, hero.hp]).toEqual([
      '0.15',
      undefined,
      100,
      925,
    ]);
    expect(touched).not.toHaveBeenCalled();
    // By now the banner's time is over, so the debuffs are lifted and the next hit costs the full
    // 100.
    pass(2);
    hit(100);
    expect([increaseOn(stays), stays.RAPID, hero.hp]).toEqual([undefined, 1, 825]);
  });
});

test('the totem serves the hero only while he stands by it, and keeps its clock meanwhile', () => {
  const { hero, use, pass } = fightWith({ ZhiYuTuTeng: [200, 0.1, 0.2, 9, 0.1, 0.3, 0.5] });
  hero.hp = 500;
  hero.mp = 0;
  use();
  pass(0.7);
  expect([hero.hp, hero.ANGER_LIMIT]).toEqual([500, 90]);
  hero.setPosition(-400, 0);
  pass(2);
  expect([hero.hp, hero.ANGER_LIMIT]).toEqual([500, 100]);
  hero.setPosition(0, 0);
  // The healing comes this soon after his return because the clock ran on during the two seconds
  // away, in which he got nothing.
  pass(0.4);
  expect([hero.hp, hero.mp]).toEqual([575, 30]);
});

describe('the pocket watch', () => {
  const WATCH = [0.1, 200, 2, 0.01, 0.15, 0.5, 1, 0.25, 1.5, 3];

  // The base is 0.1 of 1000 HP, and each whole percent lost adds 0.01: 355 counts as 35 percent,
  // so 100 + 350 = 450. Strengthening multiplies by 1.5, so (100 + 100) * 1.5 = 300. In the first
  // row the hit is 4.1 seconds old and still counts, since no later hit has pushed it out.
  test.each([
    { name: 'heals more for each whole percent just lost', hits: [355], hp: 100 + 450 },
    { name: 'forgets a hit that a later one finds too old', hits: [355, 100], hp: 100 + 200 },
    { name: 'heals more when strengthened', hits: [100], bStrengthen: true, hp: 100 + 300 },
  ])('$name', ({ hits, bStrengthen, hp }) => {
    const { hero, use, pass, hit } = fightWith({ HuiSuHuaiBiao: WATCH });
    for (const value of hits) {
      hit(value);
      pass(4.1);
    }
    hero.hp = 100;
    use(bStrengthen);
    expect(hero.hp).toBeCloseTo(hp);
  });

  test.each([
    { name: 'goes back four seconds', bNewRoom: false, x: -100 },
    { name: 'never goes back into the room before', bNewRoom: true, x: 50 },
  ])('$name, and blasts the spot that he leaves', ({ bNewRoom, x }) => {
    const { hero, foes, use, pass } = fightWith({ HuiSuHuaiBiao: WATCH }, { at: [[300], [-60, 190]] });
    for (const place of [-300, -100, 50]) {
      // Clearing before each move leaves no older place on record, so the last one, 50, is the
      // furthest he can go back to.
      if (bNewRoom) hero.skillSystem.clearAllSkillEff();
      hero.setPosition(place, 0);
      pass(2.5);
    }
    use();
    // He moves on between the use and the jump, so the spot that he leaves is 200. The foe at 300
    // is near it; the one at -60 is near -100, where he arrives in the first case, and must stay
    // unhurt.
    hero.setPosition(200, 0);
    pass(0.7);
    expect([hero.x, hero.RAPID, ...foes.map(({ x, HP, hp }) => [x, HP - hp]).sort()]).toEqual([
      x,
      1.5,
      [-60, 0],
      [300, 200],
    ]);
    pass(1);
    expect(hero.RAPID).toBe(1);
  });

  test('the doll saves the hero from his first death, the watch from his second, and nothing from his third', () => {
    const { battle, hero, pass, hit } = fightWith({
      HuiSuHuaiBiao: WATCH,
      ZuZhouWaWa: [300, 6, 8, 2, 160, 0.2],
    });
    pass(0.1);
    // The three deadly hits follow each other with no step between. The doll gives back 0.2 of
    // 1000 HP, the watch 0.25, although the watch is named first.
    const left = [1, 2, 3].map(() => {
      hit(5000);
      return hero.hp;
    });
    expect([left, Math.abs(hero.x), Object.values(battle.zuZhouWaWaMap).map(({ x }) => x)]).toEqual([
      [200, 250, 0],
      200,
      [0],
    ]);
  });
});
