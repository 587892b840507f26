/*
 * Runs the equipment operations of mgrEquipment against the game's server, without panels, and
 * checks the answers, the amounts and the pieces. Most tests start from asVeteran, which boots one
 * account with a fixed seed and hands out helpers to find a piece, ask an operation and read the
 * result. An operation that the client refuses returns its code at once; one that is sent reports
 * through its callback. Many tests finish with expectInStep, which restarts the game and compares
 * the client's old data with what a new login brings.
 */
import { expect, test } from 'vitest';
import { bootGame, RETURNING } from '../../tests/support/bootGame';
import { EQUIPMENT_ENTRY_STATE, EQUIPMENT_GEMSTONE_SLOT_STATE } from '../config/Const';
import { db } from '../config/db';
import { ERROR_CODE } from '../config/ERROR_CODE';
import type { EquipmentData } from './EquipmentData';
import { mainValueRange } from './equipmentAttributes';
import { makeEquipment } from './equipmentGenerator';

const { SUCCESS, FAILED, BREAKED } = ERROR_CODE;
const ENTRY = EQUIPMENT_ENTRY_STATE;
const HOLE = EQUIPMENT_GEMSTONE_SLOT_STATE;

/**
 * Boots the game and binds the helpers to its managers. They stay bound to that client, so after a
 * restart the managers have to be imported again.
 */
async function asVeteran() {
  const game = await bootGame({ account: 'veteran', seed: 1 });
  game.enter();
  const { mgrEquipment: gear } = await import('./mgrEquipment');
  const { mgrItems: items } = await import('../items/mgrItems');
  /** The first piece of this kind, worn or held, as its id and uuid. */
  const find = (itemId: string) => {
    // Looks among the worn pieces first, so a kind that is both worn and held gives the worn one.
    // A kind the account lacks throws here.
    const piece =
      gear.getWornPieces().find((worn) => worn.itemId === itemId) ?? items.getItemByItemId(itemId)!;
    // The pair is spread into the manager's calls, which take the item id and the uuid as their
    // first two arguments.
    return [itemId, piece.param.uuid as number] as const;
  };
  const paramOf = (ref: ReturnType<typeof find>) => gear.getEquipmentData(...ref)!.param;
  /** Waits for the answer, and then long enough for the link's limit. */
  const ask: typeof game.answerOf = (operation) => {
    const answer = game.answerOf(operation);
    game.host.advance(0.2);
    return answer;
  };
  /** What the client holds is what the server would send it at a new login. */
  const expectInStep = async () => {
    // Takes the managers as arguments because it is used for those before the restart and for
    // those after it. The clone fixes the values at the time of reading.
    const stateOf = (g: typeof gear, i: typeof items) =>
      structuredClone([
        g.getWearedEquipments(),
        g.quality2Amount,
        i.getItemsByFliter(({ itemId }) => !db.get_from_item_recover_db(itemId, true)),
      ]);
    // Must be read before the restart, since this is the side that the operations have changed
    // step by step.
    const before = stateOf(gear, items);
    await game.restart();
    game.enter();
    expect(
      stateOf((await import('./mgrEquipment')).mgrEquipment, (await import('../items/mgrItems')).mgrItems),
    ).toEqual(before);
    expect(game.errors).toEqual([]);
  };
  return { game, gear, items, find, paramOf, ask, expectInStep };
}

test('wearing swaps a piece with the worn one, and the red points follow', async () => {
  const { game, gear, items, find, ask, expectInStep } = await asVeteran();
  const [worn, better, tooHigh] = ['equip_ring_3', 'equip_ring_5', 'equip_headwear_6'].map(find);
  const used = gear.getUsedGridAmount();
  // Both are refused at once, without a callback: the worn ring is not in the bag to be put on,
  // and the headwear needs more than the role has reached.
  expect([gear.wearEquipment(...worn), gear.wearEquipment(...tooHigh)]).toEqual([
    ERROR_CODE.NOT_FOUND,
    ERROR_CODE.CONDITION_NOT_MEET,
  ]);
  // The server refuses a single time, so the same call fails first and then succeeds. This shows
  // that a failure leaves the piece wearable.
  game.server.troubles.set('equipment_wear', { refuse: true, times: 1 });
  expect(ask((done) => gear.wearEquipment(...better, done))).toEqual([FAILED]);
  expect(ask((done) => gear.wearEquipment(...better, done))).toEqual([SUCCESS]);
  // One piece leaves the bag and the replaced one enters it, so the used room stays the same.
  expect([
    gear.isEquipmentWeared(...better),
    !!items.getItemByItemIdUUID(...worn),
    gear.getUsedGridAmount(),
  ]).toEqual([true, true, used]);

  const weapon = find('equip_weapon_4');
  expect([gear.isHaveRedPoint(), gear.isShowInlayRedPoint(...weapon)]).toEqual([true, true]);
  expect(ask(gear.unWearAllEquipment)).toEqual([true]);
  // All eight worn pieces move to the bag and take room there. The hint for inlaying moves with
  // them, from the worn pieces to those in the bag.
  expect([gear.getUsedGridAmount(), gear.isHaveWaredEquipCanInlay(), gear.isHaveEquipCanInlay()]).toEqual([
    used + 8,
    false,
    true,
  ]);
  // Nothing is worn any more, so a second call has nothing to do and reports false.
  expect(ask(gear.unWearAllEquipment)).toEqual([false]);

  // Breaking down all the unlocked pieces leaves the locked ones. The weapon is among those left,
  // as it can still be worn below.
  const unlocked = items.getItemsByFliter(
    ({ itemId, param }) => db.get_from_equipment_db(itemId, true) && !param.lockState,
  );
  ask((done) => gear.breakEquipment(unlocked, done));
  // A place is empty and a piece for it is in the bag, so the point is lit until the weapon is put
  // on.
  expect(gear.isHaveRedPoint()).toBe(true);
  ask((done) => gear.wearEquipment(...weapon, done));
  expect(gear.isHaveRedPoint()).toBe(false);
  await expectInStep();
});

test('the level that a better piece needs lights its red point', async () => {
  // The ring is the role's only piece and nothing is worn, so its level limit is what keeps the
  // point dark at level 9.
  const ring = makeEquipment({ itemId: 'equip_ring_2', quality: 1 })!;
  const game = await bootGame({
    role: {
      ...RETURNING,
      mgrRole: { level: 9 },
      mgrEquipment: { wearedEquipments: {} },
      mgrItems: { itemDatas: { equip_ring_2: [ring], 6: [{ itemId: '6', amount: 1e6, param: null }] } },
    },
  });
  game.enter();
  const { mgrEquipment: gear } = await import('./mgrEquipment');
  const { mgrRole } = await import('../role/mgrRole');
  expect(gear.isHaveRedPoint()).toBe(false);
  // One level more is enough. Neither the ring nor the empty place has changed, so the point has
  // to be worked out again when the role's level changes.
  game.answerOf((done) => mgrRole.tryLevelUp(false, done));
  expect(gear.isHaveRedPoint()).toBe(true);
});

test('a break-down returns gems, and is refused as a whole for a locked or a worn piece', async () => {
  const { game, gear, items, find, ask, expectInStep } = await asVeteran();
  const stackOf = (itemId: string) => gear.getEquipmentData(...find(itemId))!;
  const withGem = stackOf('equip_weapon_gui_ying_shan_4');
  const used = gear.getUsedGridAmount();
  // Each round pairs a piece that could be broken down with one that spoils the request: a locked
  // one, a worn one, and the same piece listed twice.
  for (const kept of [stackOf('equip_weapon_bai_gui_ye_xing_7'), stackOf('equip_ring_3'), withGem])
    expect(ask((done) => gear.breakEquipment([withGem, kept], done))).toEqual([false, []]);
  // The room is unchanged after three refusals, so the good piece of each pair was kept as well.
  expect([gear.getUsedGridAmount(), game.tips.at(-1)]).toEqual([used, '装备分解失败']);

  const gems = items.getItemAmount('gem_1_2');
  const [, got] = ask<[boolean, unknown[]]>((done) => gear.breakEquipment([withGem], done));
  // The gem that was set in the piece is part of the reward, and the next check finds it in the
  // bag.
  expect(got).toContainEqual({ itemId: 'gem_1_2', amount: 1 });
  expect([gear.getUsedGridAmount(), items.getItemAmount('gem_1_2')]).toEqual([used - 1, gems + 1]);

  // A level limit of 3 is accepted and a quality limit of 99 is not, so the latter stays at 0.
  expect([ask((done) => gear.setLevelLimit(3, done)), ask((done) => gear.setQualityLimit(99, done))]).toEqual(
    [[true], [false]],
  );
  expect([gear.getLevelLimit(), gear.getQualityLimit()]).toEqual([3, 0]);
  await expectInStep();
});

test('enhancing pays for every attempt, once for a double tap, and ends at the top level', async () => {
  const { game, gear, items, find, paramOf, ask, expectInStep } = await asVeteran();
  const ring = find('equip_ring_5');
  // Two calls without waiting for an answer. The level ends at 1 and not 2, so the second call did
  // not count.
  gear.enhance(...ring);
  gear.enhance(...ring);
  game.host.advance(2);
  expect(paramOf(ring).enhanceLvl).toBe(1);

  const codes = new Set<unknown>();
  // Level 15 is the top for this ring. Failures keep the level, so the number of rounds is left to
  // chance.
  while (paramOf(ring).enhanceLvl < 15) {
    const [level, stones] = [paramOf(ring).enhanceLvl, items.getItemAmount('101')];
    const [ok, code] = ask((done) => gear.enhance(...ring, done));
    codes.add(code);
    // An attempt at level n costs n + 1 stones whether it succeeds or not: at level 4 it takes 5.
    // The first value stays true for a failed attempt, and only the code tells the two apart.
    expect([ok, paramOf(ring).enhanceLvl, items.getItemAmount('101')]).toEqual([
      true,
      level + Number(code === SUCCESS),
      stones - level - 1,
    ]);
  }
  // Both outcomes must have occurred, or the loop would not have shown that a failure costs stones
  // and keeps the level.
  expect(codes).toEqual(new Set([SUCCESS, FAILED]));
  expect([gear.enhance(...ring), gear.getHistoryMaxEnhanceLvl(...ring)]).toEqual([
    ERROR_CODE.HAVE_NO_NEXT_LEVEL,
    15,
  ]);
  await expectInStep();
});

test('a hole breaks at the last attempt that was promised, is repaired, and then takes one gem of a type', async () => {
  const { gear, items, find, paramOf, ask, expectInStep } = await asVeteran();
  const weapon = find('equip_weapon_4');
  const stone = db.get_from_equipment_bore_hole_stone_db('102')!;
  const { successRate } = stone;
  // A rate of 0 makes every attempt fail. The row is shared by whatever reads the table, so the
  // old rate is put back right after the attempts.
  stone.successRate = 0;
  // One attempt more than the promised number: with 2 failures left, the first two only fail and
  // the third breaks the hole.
  const attempts = Array.from(
    { length: gear.getHoleBreakLeftCount(...weapon) + 1 },
    () => ask((done) => gear.openHole(...weapon, '102', done))[1],
  );
  stone.successRate = successRate;
  expect(attempts).toEqual([FAILED, FAILED, BREAKED]);
  // The broken hole does not count as closed, so there is none to bore until it is repaired.
  expect(gear.openHole(...weapon, '104')).toBe(ERROR_CODE.FULL);
  // Item 101 is no material for a repair. The client lets the request through and the refusal
  // comes from the server.
  expect(ask((done) => gear.repairHole(...weapon, 2, '101', done))).toEqual([
    false,
    ERROR_CODE.SERVER_RESULT_FAILED,
  ]);
  expect(ask((done) => gear.repairHole(...weapon, 2, '204', done))).toEqual([true, SUCCESS]);
  expect(ask((done) => gear.openHole(...weapon, '104', done))).toEqual([true, SUCCESS]);
  expect(gear.getGemstoneSlotState(...weapon, 2)).toBe(HOLE.opened);

  const inlay = (index: number, gemId: string) =>
    ask((done) => gear.inlayGemstone(...weapon, index, gemId, done))[0];
  const replaced = items.getItemAmount('gem_1_3');
  // Hole 2 refuses gem_1_1 because hole 0 already holds a gem of that type, and gem_3_1 because
  // this part does not take it. Hole 0 itself accepts gem_1_1, since the gem that is being
  // replaced does not count.
  expect([inlay(2, 'gem_1_1'), inlay(2, 'gem_3_1'), inlay(2, 'gem_4_1'), inlay(0, 'gem_1_1')]).toEqual([
    false,
    false,
    true,
    true,
  ]);
  // The gem that was pushed out of hole 0 is back in the bag.
  expect(items.getItemAmount('gem_1_3')).toBe(replaced + 1);
  expect(ask((done) => gear.tryTakeOffGemstone(gear.getEquipmentData(...weapon)!, 0, done))).toEqual([true]);
  expect(paramOf(weapon).gemstoneSlots.map(({ gemstoneId }) => gemstoneId)).toEqual([null, null, 'gem_4_1']);
  await expectInStep();
});

test.each(['equip_weapon_4', 'equip_ring_5'])(
  '%s goes through refining, sealing, blasphemy and recasting',
  async (itemId) => {
    const { gear, find, paramOf, ask, expectInStep } = await asVeteran();
    const ref = find(itemId);
    const first = structuredClone(paramOf(ref));
    const done = [true, SUCCESS];
    expect(ask((end) => gear.refineEquipment(...ref, end))).toEqual(done);
    const [low, high] = mainValueRange(gear.getEquipmentData(...ref) as EquipmentData);
    // A refined value may have a fraction above the upper bound, so the limit is the bound plus
    // one, not included.
    expect(paramOf(ref).mainAttributeValue).toSatisfy(
      (value: number) => value !== first.mainAttributeValue && value >= low && value < high + 1,
    );

    expect(ask((end) => gear.sealEquipment(...ref, 1, end))).toEqual(done);
    expect(gear.recastEquipment(...ref)).toBe(ERROR_CODE.SEALING);
    expect(ask((end) => gear.blasphemyEquipment(...ref, 1, '112', end))).toEqual(done);
    // The first draw does not use up a fresh one, so three more succeed and the fourth is refused
    // by the client.
    for (let i = 0; i < 3; i++) expect(ask((end) => gear.reBlasphemyEquipment(...ref, 1, end))).toEqual(done);
    expect(gear.reBlasphemyEquipment(...ref, 1)).toBe(ERROR_CODE.MAX_BLASPHEMY_COUNT);
    const candidates = paramOf(ref).entrys[1].blasphemyEntryIds;
    // Blasphemy draws from entries marked for it, and stone 112 gives three of them.
    expect(candidates.map((id) => db.get_from_equipment_entry_db(id)?.bDuLingEntry)).toEqual([
      true,
      true,
      true,
    ]);
    expect(ask((end) => gear.confirmBlasphemyEntry(...ref, 1, 2, end))).toEqual(done);

    // The same call was refused while the entry was sealed. The confirmed candidate ends that
    // state, so it now goes through.
    expect(ask((end) => gear.recastEquipment(...ref, end))).toEqual(done);
    const { entrys } = paramOf(ref);
    // A recast keeps the number of entries and leaves the blasphemed one as it was confirmed.
    expect([entrys.length, entrys[1]]).toMatchObject([
      first.entrys.length,
      { id: candidates[2], state: ENTRY.blasphemyed },
    ]);
    // Without the blasphemed entry on both sides, what remains must differ, so the recast really
    // drew anew.
    expect(entrys.toSpliced(1, 1)).not.toEqual(first.entrys.toSpliced(1, 1));
    await expectInStep();
  },
);

test('an enchantment uses its material up, unless that is locked, and returns its gems', async () => {
  const { game, gear, items, find, paramOf, ask, expectInStep } = await asVeteran();
  const [base, material, locked, ring] = [
    'equip_weapon_4',
    'equip_weapon_gui_ying_shan_4',
    'equip_weapon_bai_gui_ye_xing_7',
    'equip_ring_5',
  ].map(find);
  expect(gear.enchant(...base, 0, ...ring)).toBe(ERROR_CODE.PART_UNUSUAL);
  // The locked material is refused without an error code, unlike the wrong part above.
  expect(ask((done) => gear.enchant(...base, 0, ...locked, done))).toEqual([false, undefined]);
  // Read before the enchantment, because the material and its entries are gone afterwards.
  const { vaildEntryIds } = gear.getEnchantVaildEntryIds(...base, 0, ...material);
  const gems = items.getItemAmount('gem_1_2');
  expect(ask((done) => gear.enchant(...base, 0, ...material, done))).toEqual([true, SUCCESS]);
  expect(vaildEntryIds).toContain(paramOf(base).enchantEntryIds[0]);
  expect([gear.getEquipmentData(...material), items.getItemAmount('gem_1_2')]).toEqual([null, gems + 1]);
  await expectInStep();

  // The check before this restarted the game, so the manager is imported anew and not taken from
  // the old helpers.
  const poor = (await import('./mgrEquipment')).mgrEquipment;
  (await import('../items/mgrItems')).mgrItems.addItemAmount('109', -500);
  // The operation stops for want of material and reports outcome 0, which is none of the four real
  // ones.
  expect(game.answerOf((done) => poor.corrupt(...base, done))).toEqual([
    false,
    ERROR_CODE.MATERIAL_NOT_ENOUGH,
    0,
  ]);
  expect(game.tips).toEqual(['【腐化之血】不足！']);
});

test('corruption closes the forge to a piece, and loses no gem', async () => {
  const { gear, items, ask, expectInStep } = await asVeteran();
  const isPiece = ({ itemId }: { itemId: string }) => db.get_from_equipment_db(itemId, true);
  const pieces = () => [...gear.getWornPieces(), ...(items.getItemsByFliter(isPiece) as EquipmentData[])];
  // Adds the loose gems to those set in pieces, so a gem that corruption moves from a hole to the
  // bag leaves the sum as it was.
  const gemCount = () =>
    Object.keys(db.get_gemstone_db()).reduce((sum, id) => sum + items.getItemAmount(id), 0) +
    pieces().flatMap(({ param }) => param.gemstoneSlots.filter(({ gemstoneId }) => gemstoneId)).length;
  const gems = gemCount();
  // The list is made before the loop, since each corruption takes its piece out of those that
  // still qualify.
  const fit = pieces().filter(({ itemId, param }) => gear.isCanCorrupt(itemId, param.uuid) === SUCCESS);
  // Guards against a loop over too few pieces, which would pass without showing much.
  expect(fit.length).toBeGreaterThan(5);
  for (const { itemId, param } of fit) {
    expect(ask((done) => gear.corrupt(itemId, param.uuid, done))).toEqual([
      true,
      SUCCESS,
      expect.toBeOneOf([1, 2, 3, 4]),
    ]);
    // The client already knows of the corruption and refuses by itself, so no answer has to be
    // awaited.
    expect(gear.enhance(itemId, param.uuid)).toBe(ERROR_CODE.ALREADY_CORRUPTED);
  }
  expect(gemCount()).toBe(gems);
  await expectInStep();
});
