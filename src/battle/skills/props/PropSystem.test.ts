/*
 * Checks a hero's hand of props inside a running battle: dealing, paying, strengthening, copying
 * and automatic play. `handOf` starts the battle, gives its hero a fresh hand, fixes the draws and
 * returns spies on uses and tips. The tests then compare the hand, its MP and the labels of the
 * draws made, since replays must repeat the same draws. Many expectations put several calls in one
 * array; these run from left to right, so their order is part of the test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { foe, HERO, heroBattle, heroOf } from '../../../../tests/support/heroBattle';
import { run } from '../../../../tests/support/plainBattle';
import { fixDraws } from '../../../../tests/support/sampleFighter';
import { ROLE_STATE } from '../../../config/Const';
import { MsgHandler } from '../../../core/bus/MsgHandler';
import { _ActorClassRegister } from '../../registry/_ActorClassRegister';
import { PropSystem } from './PropSystem';

const [HEAL, SHIELD, MANA, LAVA, PAGE] = ['prop_1', 'prop_2', 'prop_3', 'prop_4', 'prop_16'];
/**
 * Both labels must equal those that `PropSystem` passes to its draws, as the tests compare them
 * literally.
 */
const NEXT = '生成下一个道具';
const CARD = '刷新使用道具';

// Restoring comes first: it also removes the console mocks, which are then set anew.
beforeEach(() => {
  vi.restoreAllMocks();
  for (const method of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, method).mockImplementation(() => {});
  _ActorClassRegister.init();
});

interface Options {
  props?: (string | 0 | null)[];
  draws?: Record<string, number>;
  snap?: object;
  foeX?: number;
}

/** 100 MP at most; draws take the first choice unless they are given. Healing costs 30, a shield 35, mana 10. */
function handOf({ props = [HEAL, SHIELD], draws, snap, foeX = 600 }: Options = {}) {
  const battle = heroBattle({
    foes: [foe(foeX)],
    snap: {
      roleBatchData: { baseData: HERO, entryIds: ['PropXuePingLv1', 'PropLanPingLv1'] },
      propStarMap: Object.fromEntries([HEAL, SHIELD, MANA, LAVA, PAGE].map((id) => [id, 1])),
      propBaseConfig: { strengthenCost: 10 },
      ...snap,
    } as never,
  });
  run(battle, 6);
  const hero = heroOf(battle);
  const hand = Object.assign(new PropSystem(), { controller: battle, role: hero });
  hero.propSystem = hand;
  // The draws are fixed before `init`, which already draws; the spies come after it and see just
  // what the test does.
  const drawn = fixDraws(battle, draws, 0);
  hand.init(props);
  const uses = vi.spyOn(hero, 'useProp');
  const tips = vi.spyOn(battle.gameContext, 'mgrTip_showMsgTip');
  return { battle, hero, hand, drawn, uses, tips };
}

// Half of the 100 MP is given at the start, but nothing to an empty hand. A single prop needs no
// draw for the next one. With four props the hand takes three, and the next is the first that
// differs from slot 0, the shield.
test.each<{
  name: string;
  props: Options['props'];
  hand: string[];
  next?: string;
  mp: number;
  draws: string[];
}>([
  { name: 'no props', props: [0, null], hand: [], next: undefined, mp: 0, draws: [] },
  { name: 'one prop', props: [0, HEAL], hand: [HEAL], next: HEAL, mp: 50, draws: [CARD] },
  {
    name: 'more than fit',
    props: [HEAL, SHIELD, MANA, LAVA],
    hand: [HEAL, SHIELD, MANA],
    next: SHIELD,
    mp: 50,
    draws: [CARD, CARD, CARD, NEXT],
  },
])('the first hand of $name', ({ props, hand: expected, next, mp, draws }) => {
  const { hand, drawn } = handOf({ props });
  expect([hand.curPropIds, hand.nextPropId, hand.mp, drawn]).toEqual([expected, next, mp, draws]);
  expect(hand.doRefreshProp()).toBe(expected.length > 0);
});

test('a used prop makes room for the next one; equal props raise the price of a new hand', () => {
  const { hand, uses } = handOf();
  const messages = vi.spyOn(MsgHandler, 'sendMsg');
  expect([hand.getRefreshCostMp(), hand.tryUseProp(0)]).toEqual([5, true]);
  expect(uses).toHaveBeenCalledWith(HEAL, 1, false, false);
  // The shield waiting as next fills slot 0, and the new next must differ from it, so it is the
  // heal. Two equal shields raise the refresh price from 5 to 10, which takes the MP from 20 to 10
  // below.
  expect([hand.curPropIds, hand.nextPropId, hand.lastUsePropId]).toEqual([[SHIELD, SHIELD], HEAL, HEAL]);
  expect([hand.mp, hand.getRefreshCostMp()]).toEqual([20, 10]);
  expect(messages.mock.calls).toEqual([['MSG_REFRESH_KONG_BAI_PROP'], ['MSG_REFRESH_MP_COST']]);
  expect([hand.doRefreshProp(), hand.curPropIds, hand.mp]).toEqual([true, [HEAL, SHIELD], 10]);
});

// The word 'length' would read a number from the array if slots were not checked to be integers. A
// prop without a star row would be priced 0, so it is refused before its price is asked.
test.each<{ name: string; slot?: unknown; mp?: number; state?: ROLE_STATE; star?: number }>([
  { name: 'an empty slot', slot: 2 },
  { name: 'a slot between two', slot: 0.5 },
  { name: 'a slot before the first', slot: -1 },
  { name: 'a slot that is a word', slot: 'length' },
  { name: 'too little MP', mp: 29 },
  { name: 'the entrance of a boss', state: ROLE_STATE.wait_boss_show },
  { name: 'a star that no row has', star: 99 },
])('$name refuses the use', ({ slot = 0, mp = 50, state, star = 1 }) => {
  const { hand, hero, uses } = handOf({ snap: { propStarMap: { [HEAL]: star, [SHIELD]: 1 } } });
  hand.mp = mp;
  if (state !== undefined) vi.spyOn(hero, 'getFSMState').mockReturnValue(state);
  expect([hand.tryUseProp(slot as number), hand.mp, uses.mock.calls]).toEqual([false, mp, []]);
});

test('a throw during a throw costs nothing', () => {
  const { hand, battle } = handOf({ props: [LAVA] });
  hand.mp = 100;
  expect(hand.tryUseProp(0)).toBe(true);
  run(battle, 1);
  // The MP is read after the run, so the comparison covers the refused throw alone.
  const { mp } = hand;
  expect([hand.tryUseProp(0), hand.mp]).toEqual([false, mp]);
});

test('strengthening holds until the next use, and needs a price', () => {
  const { hand, uses, tips } = handOf();
  // Strengthening takes 10 of 50 MP, and the heal then costs 38 instead of 30. With 37 both calls
  // fail and the hand stays strengthened, so 38 is enough afterwards.
  expect([hand.tryStrength(), hand.mp, hand.getMpCost(HEAL)]).toEqual([true, 40, 38]);
  hand.mp = 37;
  expect([hand.tryStrength(), hand.mp, hand.tryUseProp(0)]).toEqual([false, 37, false]);
  expect(tips).toHaveBeenCalledWith('道具已强化，请先使用');
  hand.mp = 38;
  expect([hand.tryUseProp(0), hand.bStrengthenProp]).toEqual([true, false]);
  expect(uses).toHaveBeenCalledWith(HEAL, 1, true, false);
  const poor = handOf({ snap: { propBaseConfig: {} } }).hand;
  expect([poor.tryStrength(), poor.mp]).toEqual([false, 50]);
});

test('a refused throw, of which no re-run hears, leaves the discount', () => {
  const { hand } = handOf({ props: [LAVA, MANA] });
  hand.tryUseProp(0);
  hand.tryUseProp(1);
  // No battle step has run since the first throw, so the hero is still busy with it when lava is
  // put back into the slot.
  hand.curPropIds[0] = LAVA;
  hand.mp = 100;
  expect([hand.tryUseProp(0), hand.isCanReduceNextPropMpCost()]).toEqual([false, true]);
});

test('a blank page repeats the last prop at its price; without one it changes nothing', () => {
  const { hand, uses, tips } = handOf({ props: [PAGE, MANA] });
  hand.tryUseProp(1);
  expect([hand.isCanReduceNextPropMpCost(), hand.getMpCost(HEAL)]).toEqual([true, 27]);
  hand.lastUsePropId = undefined;
  // With nothing to repeat, the page costs 0 and passes the MP check, so it is the tip that stops
  // it, before the discount is spent.
  expect([hand.getMpCost(PAGE), hand.tryUseProp(0)]).toEqual([0, false]);
  expect(tips).toHaveBeenCalledWith('先使用其他道具后，空白书页才会复制！');
  expect(hand.isCanReduceNextPropMpCost()).toBe(true);
  hand.lastUsePropId = HEAL;
  expect([hand.tryUseProp(0), hand.lastUsePropId]).toEqual([true, HEAL]);
  expect(uses).toHaveBeenLastCalledWith(HEAL, 1, false, true);
});

// Useless props lead to a new hand, while an attack prop counts as useful even with nobody in
// range, so the hand waits without drawing. A strengthening draw of 0.5 means no, since only less
// than 0.5 strengthens.
test.each<{
  name: string;
  options: Options;
  prepare?: (field: ReturnType<typeof handOf>) => void;
  used?: string;
  draws: string[];
}>([
  { name: 'draws anew when nothing helps', options: { props: [HEAL] }, draws: [CARD] },
  {
    name: 'strengthens when the draw says so',
    options: { props: [HEAL] },
    prepare: ({ hero }) => {
      hero.hp = 500;
    },
    used: HEAL,
    draws: ['自动使用道具', '强化道具'],
  },
  { name: 'throws nothing at nobody', options: { props: [LAVA] }, draws: [] },
  {
    name: 'throws at who is near',
    options: { props: [LAVA], draws: { 强化道具: 0.5 }, foeX: -600 },
    used: LAVA,
    draws: ['自动使用道具', '强化道具'],
  },
  {
    name: 'does not draw for what has no price',
    options: { props: [LAVA], snap: { propBaseConfig: undefined }, foeX: -600 },
    used: LAVA,
    draws: ['自动使用道具'],
  },
])('by itself the hand $name', ({ options, prepare, used, draws }) => {
  const field = handOf(options);
  const { hand, hero, drawn, uses } = field;
  hand.mp = 99;
  prepare?.(field);
  hand.setAutoProp(true);
  drawn.length = 0;
  // 0.6 seconds are short of the one second between automatic steps; 0.4 more complete it.
  hand.tryUpdate(0.6);
  expect(drawn).toEqual([]);
  hand.tryUpdate(0.4);
  expect(drawn).toEqual(draws);
  expect(uses.mock.calls.map(([id]) => id)).toEqual(used ? [used] : []);
  hero.hp = 0;
  drawn.length = 0;
  hand.tryUpdate(9);
  expect(drawn).toEqual([]);
});
