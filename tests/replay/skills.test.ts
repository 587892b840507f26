/*
 * Fights whole battles with chosen skills, props and field objects, and checks both what happens
 * and that it happens alike in all forms. Spies on class prototypes listen to every battle in a
 * test, so one list tells of the live fight, then the logic-only one, then the verified one. Tests
 * therefore either take the first lines, or empty the list after the live fight and expect its
 * story twice more. The spies must be set before the first fight and are removed after each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Actor } from '../../src/battle/actors/Actor';
import type { FightActor } from '../../src/battle/actors/fight/FightActor';
import { Role } from '../../src/battle/actors/heroes/Role';
import type { MonsterBase } from '../../src/battle/actors/monsters/MonsterBase';
import { NormalMonster } from '../../src/battle/actors/monsters/NormalMonster';
import { fillBlow } from '../../src/battle/effects/blow';
import type { BaiGui } from '../../src/battle/effects/fieldobjects/BaiGui';
import type { DianHuoHua } from '../../src/battle/effects/fieldobjects/DianHuoHua';
import type { DuShe } from '../../src/battle/effects/fieldobjects/DuShe';
import type { DuWu } from '../../src/battle/effects/fieldobjects/DuWu';
import type { HuoKuLou } from '../../src/battle/effects/fieldobjects/HuoKuLou';
import { _GameContextDebuger } from '../../src/battle/runtime/_GameContextDebuger';
import type { PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import { WeaponSkill } from '../../src/battle/skills/hero/weapon/WeaponSkill';
import { MonsterCast } from '../../src/battle/skills/monsters/MonsterCast';
import { PropSystem } from '../../src/battle/skills/props/PropSystem';
import { SkillPropBase } from '../../src/battle/skills/props/SkillPropBase';
import { ROLE_STATE } from '../../src/config/Const';
import { db } from '../../src/config/db';
import { Skeleton } from '../../src/platform/engine/Skeleton';
import { fightLive, fightVerified, type LiveFight } from './fightForms';
import { firstDifference } from './firstDifference';
import { fightLogicOnly } from './rerun';
import { prepareSample, snapshotOf } from './sampleStage';

vi.setConfig({ testTimeout: 30_000 });

beforeEach(() => {
  for (const method of ['log', 'info', 'warn', 'error'] as const)
    vi.spyOn(console, method).mockImplementation(() => {});
  // Prepared for each test anew, as a test may change the tables: the one about gauges empties the
  // skills of all monsters.
  prepareSample();
  _GameContextDebuger.enable = true;
});
// Listeners left on the prototypes would otherwise pile up and run in the next test's battles.
afterEach(() => vi.restoreAllMocks());

/** Listens to a method of all objects of a class, before it runs. */
function before<T extends object>(
  prototype: T,
  method: keyof T,
  listen: (self: T, ...args: never[]) => void,
) {
  // Fetched before the spy takes its place; looked up later, it would be the spy calling itself.
  const own = prototype[method] as (...args: never[]) => unknown;
  vi.spyOn(prototype as Record<string, typeof own>, method as string).mockImplementation(function (
    this: T,
    ...args
  ) {
    listen(this, ...args);
    return own.apply(this, args);
  });
}

/** What the hero and the monsters do in a fight, told in the order in which it happens. */
function watch(): string[] {
  const told: string[] = [];
  const places = new Map<FightActor, number>();
  // Kept by hero, so that battles fought one after another do not mix their states.
  const states = new Map<Role, number>();
  before(Role.prototype, 'update', (hero) => {
    const last = states.get(hero);
    const state = hero.getFSMState();
    states.set(hero, state);
    // Only a change of state is told, with the gauges as they stand at the start of the update
    // that first sees it.
    if (state === last) return;
    const layers = hero.skillSystem.getSkillByEntryLogicId('SKILL_QI_REN')!.getQiRenLayer();
    const gauges = `${layers} layers, anger ${hero.anger}`;
    if (last === ROLE_STATE.ju_he_zhan) told.push(`slash done: ${gauges}`);
    if (last === ROLE_STATE.weapon_skill) told.push(`weapon skill done: ${gauges}`);
    if (state === ROLE_STATE.weapon_skill) told.push(`weapon skill: ${gauges}`);
  });
  const { doRefreshProp } = PropSystem.prototype;
  // `before` will not do here: the hand has to be compared on both sides of the call. A refresh
  // that deals the same hand is not told.
  vi.spyOn(PropSystem.prototype, 'doRefreshProp').mockImplementation(function (this: PropSystem) {
    const old = this.curPropIds.join();
    const bDone = doRefreshProp.call(this);
    if (this.curPropIds.join() !== old) told.push('new hand');
    return bDone;
  });
  before(Role.prototype, 'attackProcess', (_hero, _target, { factors }: { factors: { k: string }[] }) => {
    told.push(`blow of ${factors[0].k}`);
  });
  before(SkillPropBase.prototype, 'setPropParams', (prop, bStrengthen: boolean) => {
    told.push(`${bStrengthen ? 'strong ' : ''}${prop.constructor.name}`);
  });
  // Remembers where the monster stood when its cooldown was reset, for the blow to measure from.
  // From x 100 to 160 is 60, a leap; from 100 to 125 is 25, on the spot. Height does not count.
  before(MonsterCast.prototype, 'resetCd', ({ monster }) => void places.set(monster, monster.x));
  before(MonsterCast.prototype, 'skillBlow' as never, ({ entryId, monster }: MonsterCast) => {
    told.push(
      `${entryId} ${Math.abs(monster.x - places.get(monster)!) > 30 ? 'after a leap' : 'on the spot'}`,
    );
  });
  return told;
}

/** Fights the battle again from its recorded commands, and has it verified. */
function expectOneResult(snapshot: PlayerSnapShot, fight: LiveFight): void {
  // Fights two more battles, so listeners that are still in place hear everything twice again.
  expect(firstDifference(fight.lines, fightLogicOnly(snapshot, fight.commands).lines)).toBeNull();
  expect(fightVerified(snapshot, fight).refused).toBeNull();
}

const UP_TO_WEAPON_SKILL = [
  'slash done: 1 layers, anger 0',
  'slash done: 2 layers, anger 0',
  'weapon skill: 2 layers, anger 100',
];
const SPENT = 'weapon skill done: 0 layers, anger 0';

test.each([
  { name: 'spends them', bThrown: false, next: [SPENT] },
  {
    name: 'costs nothing when the hero is thrown out of it, and comes again',
    bThrown: true,
    next: ['weapon skill done: 2 layers, anger 100', 'weapon skill: 2 layers, anger 100', SPENT],
  },
])('slashes fill the gauges, and the weapon skill $name', ({ bThrown, next }) => {
  const snapshot = snapshotOf(2, { usingPropIds: [], propStarMap: {} });
  Object.assign(snapshot.roleBatchData.baseData, { ATTACK: 60, HP: 30000 });
  // Whatever the monsters of this stage can do, none of their skills comes in between.
  db.foreach_from_monster_prefab_db((_url, row) => {
    row.entryIds = [];
  });
  const told = watch();
  const thrown = new Set<FightActor>();
  before(WeaponSkill.prototype, 'startCast' as never, ({ role }: WeaponSkill) => {
    // Each hero is thrown once only, so that his second try can succeed. The three forms have
    // heroes of their own, and so each gets the same interruption.
    if (!bThrown || thrown.has(role)) return;
    thrown.add(role);
    const enemy = role.controller.findAttackEnemy(role, 1000)!;
    // The blow lands before `startCast` itself runs, and pushes the hero 100 to the left.
    enemy.attackProcess(role, fillBlow(enemy, { repelDistance: 100, repelDir: { x: -1, y: 0 } }));
  });

  expectOneResult(snapshot, fightLive(snapshot));

  const expected = [...UP_TO_WEAPON_SKILL, ...next];
  // The list holds all three battles; the cut keeps the beginning of the live one, 4 lines when
  // the skill succeeds at once and 6 when the hero is thrown.
  expect(told.filter((line) => /^(slash|weapon skill)/.test(line)).slice(0, expected.length)).toEqual(
    expected,
  );
});

test('in the sample stage skills fire, props are played by commands, and monsters leap', () => {
  const snapshot = snapshotOf(2, { propStarMap: { prop_1: 3, prop_2: 1, prop_3: 2, prop_9: 1 } });
  // Weak blows leave the monsters the time for their skills.
  Object.assign(snapshot.roleBatchData.baseData, { ATTACK: 25, HP: 30000, MP_RECOVER_SPEED: 20 });

  const told = watch();
  const fight = fightLive(snapshot, (battle) => {
    // Every 600 frames: a new hand at 100, strengthening at 300, then slot 0 played at 301, right
    // after the strengthening, and again at 500.
    const beat = battle.totalFrame % 600;
    if (beat === 100) battle.addPlayerDoRefreshPropCommand();
    if (beat === 300) battle.addPlayerTryStrengthenPropCommand();
    if (beat === 301 || beat === 500) battle.addPlayerUserPropCommand(0);
  });
  // Empties the very array that the spies write to, so that it then collects only the two replays.
  const live = told.splice(0);

  expectOneResult(snapshot, fight);
  expect(told).toEqual([...live, ...live]);
  expect(live).toEqual(
    expect.arrayContaining([
      'blow of normal',
      'blow of SkillTalentJuHeZhan',
      'blow of SkillWeaponShengLongJi5',
      'new hand',
      expect.stringMatching(/^Prop/),
      expect.stringMatching(/^strong Prop/),
      'SkillMonsterFeiPu after a leap',
      'SkillMonsterHouTiaoChongCi after a leap',
      'SkillMonsterXuLiZhongJi on the spot',
      'SkillMonsterZuoYouLianChui on the spot',
    ]),
  );
});

/** A prop's object with these parameters, at the enemy's feet. */
const prop =
  (propId: string, params: number[]): Summon =>
  (hero, enemy) =>
    hero.controller.addProp(hero, enemy.position, propId, {
      entryId: propId,
      params: params.map(String),
      bStrengthen: false,
      bCopy: false,
      getCopyDamageRatio: () => 0,
      getCopyRecoverRatio: () => 0,
    });

function link<T extends Actor>(key: string, at: FightActor, owner: FightActor): T {
  // `at` gives the place and `owner` the side: DianHuoHua appears at the enemy but belongs to the
  // hero, DuWu the other way round.
  const actor = owner.controller.addLinkActor<T>(owner, key)!;
  actor.setPosition(at.x, at.y);
  return actor;
}

type Summon = (hero: FightActor, enemy: MonsterBase) => unknown;

/**
 * Taken in turn, one at a time; after the fourteenth the first comes again.
 */
const SUMMONS: Summon[] = [
  prop('prop_4', [150, 100, 0.2, 0.1, 3, 2, 0.5]),
  prop('prop_5', [150, 0.2, 0, 5, 0.3]),
  prop('prop_6', [150, 100, 0.2, 0.1, 3, 0.4, 2, 0.5]),
  prop('prop_7', [150, 0.2, 0.8, 1, 0.1]),
  prop('prop_8', [150, 3, 0.2, 0.1, 1]),
  prop('prop_10', [150, 3, 3, 0.2, 200]),
  prop('prop_14', [150, 0, 0, 3]),
  prop('prop_15', [150, 0, 3]),
  (hero) => link<BaiGui>('BaiGui', hero, hero).setParams(0.2, 2),
  (hero, enemy) => link<DianHuoHua>('DianHuoHua', enemy, hero).setParams(0.2, hero.position),
  (hero) => link<DuShe>('DuShe', hero, hero).setParam(400, 3, 0.2, 0.5, 0.25),
  (hero) => link<HuoKuLou>('HuoKuLou', hero, hero).setParam(0.2, 150, 1),
  (hero, enemy) => link<DuWu>('DuWu', hero, enemy).start(3),
  (_hero, enemy) => enemy.becomeSheep(2),
];

test('whatever stands on the field acts the same with pictures and without', () => {
  const snapshot = snapshotOf(2, { usingPropIds: [], propStarMap: {} });
  Object.assign(snapshot.roleBatchData.baseData, { ATTACK: 60, HP: 30000 });
  const turns = new Map<Role, number>();
  // These summons are no player commands, so no record would bring them back. The listener makes
  // them in each form, and by frame number and position alone, or the forms would part.
  before(Role.prototype, 'update', (hero) => {
    const enemy = hero.controller.findAttackEnemy(hero, 400);
    // At most one summon every 45 frames; a turn without an enemy within 400 is not used up.
    if (!enemy || hero.controller.totalFrame % 45) return;
    const turn = turns.get(hero) ?? 0;
    turns.set(hero, turn + 1);
    SUMMONS[turn % SUMMONS.length](hero, enemy);
  });
  const reverts = vi.spyOn(NormalMonster.prototype, 'revert');
  const errors = vi.mocked(console.error);
  // Forgets what was logged during preparation, so that the check at the end sees only the
  // battles.
  errors.mockClear();
  const lacking = new Set<string>();
  // Collects clips that a skeleton is asked to play but does not have. A skeleton without data
  // gives undefined, not null, and is passed over.
  before(Skeleton.prototype, 'play', ({ skeletonData }, _track: number, clip: string) => {
    // What a prefab starts with is soon replaced.
    if (clip !== 'idle' && skeletonData?.findAnimation(clip) === null)
      lacking.add(`${skeletonData.path} ${clip}`);
  });

  expectOneResult(snapshot, fightLive(snapshot));

  // A Map keeps the order of insertion, and the live battle was fought first, so its hero is the
  // first key.
  const [live] = turns.keys();
  expect(Object.keys(live.controller.damageInfo)).toEqual(
    expect.arrayContaining([
      ...['MOLY_BALL', 'FREEZE_BALL', 'POISON_FRUIT', 'LIGHTNING_SPELL', 'DOLL'],
      ...['BAI_GUI', 'ELECTRIC_SPARK', 'SNAKE', 'FIRE_SKELETON', 'BURN', 'POISON', 'BREAK_ICE'],
    ]),
  );
  // Shows that a monster turned into a sheep also changed back within the battles.
  expect(reverts).toHaveBeenCalled();
  expect(errors.mock.calls).toEqual([]);
  expect([...lacking]).toEqual([]);
});
