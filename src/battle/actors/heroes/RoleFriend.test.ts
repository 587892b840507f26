/*
 * Runs small battles with a hero and an ally and checks when the ally follows, fights, leads on
 * and lets the battle end. The tests take their battle from pair, which leaves both fighters on
 * the same spot in wait; they then move, kill or tempt somebody and let ticks pass before looking
 * at states and positions.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { foe, HERO, heroBattle, heroOf, hiddenFoe } from '../../../../tests/support/heroBattle';
import { fightPos, room, run, snapOf } from '../../../../tests/support/plainBattle';
import { blow } from '../../../../tests/support/sampleFighter';
import { GAME_STATE, ROLE_STATE } from '../../../config/Const';
import { _ActorClassRegister } from '../../registry/_ActorClassRegister';
import type { FriendInfo } from '../../runtime/PlayerSnapShot';
import type { RoleFriend } from './RoleFriend';

const S = ROLE_STATE;

beforeEach(() => {
  for (const method of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, method).mockImplementation(() => {});
});

const friendInfo: FriendInfo = {
  batchData: { baseData: HERO, entryIds: [] },
  usingPropIds: [],
  profession: 1,
  equipmentDatas: {},
};

/** Hero and ally in the fight, with nobody to strike unless there are foes. */
function pair(foes = [hiddenFoe()], onEnd = () => {}) {
  const rooms = [room(fightPos(foes))];
  const stage = { ...snapOf({ rooms, onEnd }).curStageData!, friendInfo };
  const battle = heroBattle({ rooms, snap: { curStageData: stage } });
  run(battle, 2);
  const ally = battle.roleFriend as RoleFriend;
  const hero = heroOf(battle);
  hero.setPosition(-200, 0);
  run(battle, 4);
  hero.setPosition(0, 0);
  ally.setPosition(0, 0);
  // Both start from wait, so a state left over from the ticks above cannot decide what a test
  // sees.
  for (const fighter of [hero, ally]) fighter.setFSMState(S.wait);
  run(battle, 1);
  return { battle, hero, ally };
}

test('follows the hero once he is more than 200 away, and fast when far', () => {
  const { battle, hero, ally } = pair();
  hero.setPosition(200, 0);
  // A gap of exactly 200 is not enough, since the comparison is strict.
  expect(ally.getNextAutoState()).toBe(S.wait);
  hero.setPosition(1000, 0);
  run(battle, 3);
  const { x } = ally;
  run(battle, 1);
  // Four times his 300 a second, a little less for the way he has come.
  expect((ally.x - x) / (300 * battle._dt_)).toBeCloseTo(4, 0);
  run(battle, 200, () => ally.getFSMState() === S.wait);
  // He ends on the hero's own spot and not 200 short of it: the gap only starts the walk.
  expect([ally.x, ally.y]).toEqual([1000, 0]);
});

test.each(['hero', 'ally'] as const)(
  'a slash slows the battle for the %s beside another with the same',
  (who) => {
    _ActorClassRegister.init();
    const { battle, ...heroes } = pair([foe(150)]);
    // Both own the skill but one of them triggers it, so the other's copy must not disturb the
    // slowdown or its end.
    for (const { skillSystem } of [heroes.hero, heroes.ally]) skillSystem.createSkill('SkillTalentJuHeZhan');
    heroes[who].skillSystem.getSkillByEntryLogicId('SKILL_JU_HE_ZHAN')!.triggerJuHeZhan();
    run(battle, 20);
    expect(battle.timeScale).toBe(0.167);
    run(battle, 30);
    expect(battle.timeScale).toBe(1);
  },
);

test('a foe draws him from following', () => {
  const { battle, hero, ally } = pair();
  hero.setPosition(1000, 0);
  run(battle, 2);
  expect(ally.getFSMState()).toBe(S.follow);
  // The hero is still far away, but go_to_enemy stands above follow in the ally's ranking.
  battle.enemies.items[0].isCanSearch = () => true;
  run(battle, 2);
  expect(ally.getFSMState()).toBe(S.go_to_enemy);
});

test('leads on when the hero is dead, and only his death ends the battle', () => {
  const onEnd = vi.fn();
  const { battle, hero, ally } = pair([foe(400)], onEnd);
  const way = vi.spyOn(battle, 'getFSMState').mockReturnValue(GAME_STATE.enter_next_room);
  battle.enemies.items[0].isCanSearch = () => false;
  expect(ally.getNextAutoState()).toBe(S.wait);
  blow(hero, ally, { attackValue: 5000 });
  expect(ally.getNextAutoState()).toBe(S.go_to_end_pos);
  // The real state has to be back before the ticks run, or the battle would go on reporting
  // enter_next_room.
  way.mockRestore();
  run(battle, 120);
  expect([battle.bRoleDie, onEnd.mock.calls.length]).toEqual([true, 0]);
  blow(ally, ally, { attackValue: 5000 });
  run(battle, 120, () => onEnd.mock.calls.length > 0);
  expect([battle.bFriendDie, onEnd.mock.calls.length]).toEqual([true, 1]);
});
