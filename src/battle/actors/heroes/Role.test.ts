import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { foe, HERO, heroBattle, heroOf, hiddenFoe } from '../../../../tests/support/heroBattle';
import { fightPos, room, run } from '../../../../tests/support/plainBattle';
import { blow } from '../../../../tests/support/sampleFighter';
import { GAME_MODE, GAME_STATE, HURT_TYPE, ROLE_STATE } from '../../../config/Const';
import { db } from '../../../config/db';
import { links } from '../../../core/links';
import type { GameController } from '../../runtime/GameController';
import type { FightActor } from '../fight/FightActor';
import { BOX } from '../map/BOX';
import type { Role } from './Role';

const S = ROLE_STATE;
const nameOf = (state: number) => Object.entries(S).find(([, value]) => value === state)?.[0];

beforeEach(() => {
  for (const method of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, method).mockImplementation(() => {});
});
afterEach(() => {
  links.mgrFiringRange = undefined as never;
});

/** A hero in the fight, at (0, 0) and with nothing to do unless there are foes. */
function heroAt0(options: Parameters<typeof heroBattle>[0] = {}): { battle: GameController; hero: Role } {
  const battle = heroBattle({ foes: [hiddenFoe()], ...options });
  run(battle, 2);
  const hero = heroOf(battle);
  hero.setPosition(-200, 0);
  run(battle, 4);
  hero.setPosition(0, 0);
  hero.setFSMState(S.wait);
  return { battle, hero };
}

/** Runs, and answers the states that the hero went through. */
function statesOf(battle: GameController, steps: number, until?: () => boolean): (string | undefined)[] {
  const states: (string | undefined)[] = [];
  run(battle, steps, () => {
    const state = nameOf(heroOf(battle)?.getFSMState() ?? -1);
    if (state !== states.at(-1)) states.push(state);
    return until?.() ?? false;
  });
  return states;
}

const giveSkills = (hero: Role, skills: Record<string, object>) => {
  hero.skillSystem.getSkillByEntryLogicId = ((id: string) => skills[id]) as never;
};

test('walks to the fight, beats who comes, and leaves through every room', () => {
  const onEnd = vi.fn();
  const later = foe(0, 0, { state: 0, delayTime: 0.5 });
  const rooms = [room(fightPos([later])), room(fightPos([foe(0, 200)]))];
  const battle = heroBattle({ rooms, onEnd });
  const combo: number[] = [];
  let strike: unknown;
  const states = statesOf(battle, 3000, () => {
    const hero = heroOf(battle);
    if (hero && hero.comAttackDetection !== strike) combo.push(hero.normalAtkCount);
    strike = hero?.comAttackDetection;
    return onEnd.mock.calls.length > 0;
  });
  expect(states.slice(0, 3)).toEqual(['wait', 'go_to_fight_pos', 'go_to_enemy']);
  expect(states).toContain('go_to_end_pos');
  expect(combo.slice(0, 5)).toEqual([1, 2, 3, 4, 1]);
  expect([battle.killedMonsterNum, battle.curStageData.roomIdx, battle.bRoleDie]).toEqual([2, 1, false]);
});

describe('choosing', () => {
  test.each([
    { name: 'a foe in reach is struck', foes: [foe(150)], state: S.atk },
    { name: 'not in the cooldown', foes: [foe(150)], attackGap: 1, state: S.wait },
    { name: 'one too far up is walked to', foes: [foe(100, 60)], state: S.go_to_enemy },
    { name: 'a weapon skill comes before a strike', foes: [foe(150)], weapon: true, state: S.weapon_skill },
    { name: 'the way out comes last', field: GAME_STATE.enter_next_room, state: S.go_to_end_pos },
    { name: 'a boss takes all eyes', foes: [foe(150)], field: GAME_STATE.show_boss, state: S.wait_boss_show },
  ])(
    '$name',
    ({ foes = [hiddenFoe()], attackGap = 0, weapon = false, field = GAME_STATE.fighting, state }) => {
      const { battle, hero } = heroAt0({ foes });
      run(battle, 1);
      battle.getFSMState = () => field;
      hero.attackGap = attackGap;
      if (weapon) {
        hero.weaponSkillCfg = db.get_from_weapon_skill_db('weapon_skill_lie_di_zhan')!;
        giveSkills(hero, { SKILL_WU_QI_JING_TONG: {} });
        hero.getEntryObj = () => ({ isCanTrigger: () => true }) as never;
      }
      expect(nameOf(hero.getNextAutoState()!)).toBe(nameOf(state));
    },
  );
});

describe('the strike', () => {
  test('lunges up to its reach and hits', () => {
    const { battle, hero } = heroAt0({ foes: [foe(200)] });
    const [target] = battle.enemies.items;
    run(battle, 3);
    run(battle, 60, () => hero.getFSMState() !== S.atk);
    expect(hero.x).toBeCloseTo(200 - target.width / 2 - 100, 3);
    expect(target.hp).toBeLessThan(1000);
    expect(hero.anger).toBe(10);
    expect(battle.damageInfo[HURT_TYPE.NORMAL]).toBeGreaterThan(0);
  });

  test('goes on when the hero is thrown down in the middle of it', () => {
    const { battle, hero } = heroAt0({ foes: [foe(120)] });
    const [target] = battle.enemies.items;
    run(battle, 30, () => hero.getFSMState() === S.atk);
    blow(hero, target, { repelDistance: 50 });
    run(battle, 20);
    expect([nameOf(hero.getFSMState()), target.hp < 1000]).toEqual(['down', true]);
  });

  test('counts each blow towards the extra one, which comes first', () => {
    const { battle, hero } = heroAt0({ foes: [foe(120)] });
    giveSkills(hero, { SKILL_E_WAI_YI_JI: { tryTriggerExtraAtk: () => true } });
    const blows = vi.spyOn(hero, 'attackProcess');
    hero.doNormalAtk(battle.enemies.items[0], 1);
    hero.doNormalAtk(undefined, 1);
    expect([blows.mock.calls.length, hero.anger]).toEqual([4, 40]);
  });

  test('has three steps with two blades', () => {
    const { hero } = heroAt0();
    hero.normalAtkCount = 4;
    hero.bDoubleKnife = true;
    hero.startNormalAtk();
    expect([hero.normalAtkCount, hero.curAnimName]).toEqual([1, 'double_atk1']);
  });

  test('without its row hits nobody, is looked up once, and the combo goes on', () => {
    const { battle, hero } = heroAt0({ foes: [foe(120)], foeAttributes: { HP: 1e6 } });
    const rows = db.get_from_role_normal_atk_db;
    const lookUp = vi.spyOn(db, 'get_from_role_normal_atk_db');
    lookUp.mockImplementation((step, knife) => (step === 2 ? null : rows(step, knife)));
    const hits = new Set<number>();
    hero.doNormalAtk = () => void hits.add(hero.normalAtkCount);
    run(battle, 600);
    expect([[...hits], lookUp.mock.calls.filter(([step]) => step === 2).length]).toEqual([[1, 3, 4], 1]);
    lookUp.mockRestore();
  });

  test('of a skill finds the nearest ahead, or all', () => {
    const { battle, hero } = heroAt0({ foes: [foe(-40), foe(180), foe(90)] });
    const one: FightActor[] = [];
    const all: FightActor[] = [];
    run(battle, 1);
    hero.forward = 1;
    hero.attackDetection('GUI_YING_SHAN', hero.getNormalAtkParam(), one);
    hero.attackDetectionGroup('GUI_YING_SHAN', () => hero.getNormalAtkParam(), all);
    expect(one.map(({ x }) => x)).toEqual([90]);
    expect(all.map(({ x }) => x).sort()).toEqual([-40, 180, 90]);
  });
});

describe('being struck', () => {
  test('a push throws him back, he lies, rises and fights on', () => {
    const { battle, hero } = heroAt0();
    blow(hero, hero, { repelDistance: 90, repelDir: { x: -1, y: 0 }, downDuration: 2 });
    const start = battle._curTime_;
    const clips: string[] = [];
    run(battle, 400, () => {
      if (hero.getFSMState() !== S.down) return clips.length > 0;
      if (clips.at(-1) !== hero.curAnimName) clips.push(hero.curAnimName);
      // Another push does not lengthen his rest.
      if (hero.curAnimName === 'downidle') hero.downDuration = 99;
      return false;
    });
    expect(clips.filter((clip) => clip !== 'idle')).toEqual(['down1', 'down2', 'downidle', 'stand']);
    expect(battle._curTime_ - start).toBeCloseTo(0.3 + 0.3 + 2 + 0.6, 0);
    expect([Math.round(hero.x / 10), hero.forward, hero.hp]).toEqual([-9, 1, 999]);
  });

  test('he is not thrown over the edge', () => {
    const { battle, hero } = heroAt0();
    hero.setPosition(1180, 0);
    blow(hero, hero, { repelDistance: 300, repelDir: { x: 1, y: 0 } });
    run(battle, 40);
    expect(hero.x).toBeLessThanOrEqual(1200);
  });

  test('shields come first, and healing beyond the full fills them', () => {
    const { hero } = heroAt0();
    giveSkills(hero, { PROP_XUE_PING: { getShieldRatio: () => 0.5 } });
    hero.recoverHp(100);
    expect([hero.hp, hero.getShield()]).toEqual([1000, 50]);
    blow(hero, hero, { attackValue: 80 });
    expect([hero.hp, hero.getShield()]).toEqual([970, 0]);
  });

  test('his death ends the battle once its clip is over', () => {
    const onEnd = vi.fn();
    const { battle, hero } = heroAt0({ onEnd });
    blow(hero, hero, { attackValue: 5000 });
    run(battle, 60);
    expect([nameOf(hero.getFSMState()), battle.bRoleDie]).toEqual(['dead', false]);
    hero.recoverHp(500);
    run(battle, 60, () => onEnd.mock.calls.length > 0);
    expect([battle.bRoleDie, onEnd.mock.calls.length, hero.hp]).toEqual([true, 1, 0]);
  });
});

describe('props', () => {
  /** A hero whose hand holds one prop of each use, and what the props did. */
  function heroWithProps() {
    const { battle, hero } = heroAt0();
    const used: number[] = [];
    const skill = { setPropParams() {}, triggerSkill: () => used.push(battle.totalFrame) };
    hero.getEntryObj = () => skill as never;
    const ids = ['prop_1', 'prop_4'];
    hero.propSystem = {
      tryUpdate() {},
      tryUseProp: (slot: number) => hero.useProp(ids[slot], 1, false, false),
    } as never;
    return { battle, hero, used };
  }

  test('commands use them in their frame: a drink at once, a throw when it leaves the hand', () => {
    const { battle, hero, used } = heroWithProps();
    const frame = battle.totalFrame;
    battle.addPlayerCommand('UseProp', 0, frame + 5);
    battle.addPlayerCommand('UseProp', 1, frame + 10);
    battle.addPlayerCommand('UseProp', 1, frame + 15);
    const states = statesOf(battle, 60);
    expect(states).toContain('throw');
    expect(used).toHaveLength(2);
    expect(used[0]).toBe(frame + 5);
    // A clip of half a second, released at 32 %.
    expect(used[1] - frame - 10).toBeGreaterThan(0.16 * 60);
    expect(used[1] - frame - 10).toBeLessThan(0.16 * 60 + 5);
    expect(nameOf(hero.getFSMState())).toBe('wait');
  });

  test.each([
    { name: 'cut off', before: 5 },
    { name: 'replaced before it began', before: 0 },
  ])('a throw that is $name takes effect all the same, once', ({ before }) => {
    const { battle, hero, used } = heroWithProps();
    hero.useProp('prop_4', 1, false, false);
    run(battle, before);
    blow(hero, hero, { repelDistance: 10 });
    run(battle, 60);
    expect(used).toHaveLength(1);
  });

  test('a second throw in the same step is refused, so that neither is lost', () => {
    const { battle, hero, used } = heroWithProps();
    const taken = [0, 1].map(() => hero.useProp('prop_4', 1, false, false));
    run(battle, 60);
    expect([taken, used.length]).toEqual([[true, false], 1]);
  });

  test('in the middle of a skill there is no throw, only its effect', () => {
    const { battle, hero, used } = heroWithProps();
    hero.setFSMState(S.ju_he_zhan);
    run(battle, 1);
    hero.useProp('prop_4', 1, false, false);
    expect(used).toHaveLength(1);
    expect(hero.isThrowing).toBe(false);
  });
});

test('goes to a box and opens it when nobody is left to fight', () => {
  const { battle, hero } = heroAt0();
  const holder = battle.enemies.items[0];
  holder.monsterResultInfo = { idx: 3, dropItems: [{ itemId: 'coin_of_the_box', amount: 70 }] };
  const box = new BOX(holder, undefined as never);
  battle.initActorShow(box);
  box.setPosition(300, 50);
  run(battle, 3);
  expect(nameOf(hero.getFSMState())).toBe('go_to_box');
  run(battle, 300, () => hero.getFSMState() === S.wait);
  expect([hero.x, hero.y, nameOf(hero.getFSMState())]).toEqual([200, 50, 'wait']);
  run(battle, 60);
  expect(battle.accumulateDropItems).toContainEqual({ itemId: 'coin_of_the_box', amount: 70 });
});

test('a new preset shows its own figures', () => {
  const { battle, hero } = heroAt0();
  expect(hero.ATTACK).toBe(100);
  battle.gameContext.playerSnapShot.roleBatchData = { baseData: { ...HERO, ATTACK: 500 }, entryIds: [] };
  battle.overloadRoleBatchData();
  expect(hero.ATTACK).toBe(500);
});

test('the player of the training ground steers and strikes by himself', () => {
  const keys = { debugRoleLeft: true, debugRoleUp: true };
  links.mgrFiringRange = keys as never;
  const { battle, hero } = heroAt0({ mode: GAME_MODE.FIRING_RANGE, bOnlyLogic: false });
  run(battle, 10);
  expect([nameOf(hero.getFSMState()), hero.x < -30, hero.y > 30, hero.forward]).toEqual([
    'go_left',
    true,
    true,
    -1,
  ]);
  Object.assign(keys, { debugRoleLeft: false, debugRoleUp: false });
  hero.restNormalAtkCount = 2;
  expect(statesOf(battle, 150)).toEqual([
    'go_left',
    'atk',
    'wait',
    'atk',
    'wait',
    'retract_knife_back',
    'wait',
  ]);
  expect([hero.normalAtkCount, hero.bKnifeOut, hero.restNormalAtkCount]).toEqual([0, false, 0]);
});
